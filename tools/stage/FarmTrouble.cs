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
                throw new StageBroken("damaged, lost, closed or opened", kind);
        }
    }
}
