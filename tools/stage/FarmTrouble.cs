using larkmoor.server;

namespace larkmoor.stage;

/// <summary>What may befall the folder with the player's farm.</summary>
static class FarmTrouble
{
    public static void Make(string folder, string kind)
    {
        string file = Path.Combine(folder, "farms.db"), claim = Path.Combine(folder, "lock");
        switch (kind)
        {
            case "damaged":
                using (var stream = File.OpenWrite(file))
                {
                    stream.Position = stream.Length / 3;
                    stream.Write(new byte[stream.Length / 3]);
                }
                break;
            case "older":
                // Nothing of them can be read any more, and the newest copy takes their place.
                File.WriteAllBytes(file, new byte[4096]);
                FarmFolder.GoBackTo(folder, FarmFolder.BestCopyOf(folder)!.File);
                break;
            case "lost":
                File.Delete(file);
                break;
            case "closed":
                // Nobody can write to a directory as to a file, not even the owner of the machine.
                File.Delete(claim);
                Directory.CreateDirectory(claim);
                break;
            case "opened":
                Directory.Delete(claim);
                break;
            default:
                throw new StageBroken("damaged, older, lost, closed or opened", kind);
        }
    }
}
