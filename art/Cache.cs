namespace larkmoor.art;

/// <summary>What earlier builds made, kept by the fingerprint of what made it.</summary>
static class Cache
{
    static readonly TimeSpan kept = TimeSpan.FromDays(14);
    static int made;

    /// <summary>How many things had to be made anew.</summary>
    public static int Made => made;

    public static byte[] Get(string fingerprint, Func<byte[]> make)
    {
        string path = Path.Combine(Folders.Cache, fingerprint);
        if (File.Exists(path))
        {
            if (File.GetLastWriteTimeUtc(path) < DateTime.UtcNow - kept / 2) File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
            return File.ReadAllBytes(path);
        }
        var content = make();
        Interlocked.Increment(ref made);
        // Two things that are made alike may be made at the same moment.
        string unfinished = $"{path}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        File.WriteAllBytes(unfinished, content);
        File.Move(unfinished, path, true);
        return content;
    }

    /// <summary>Forgets what no build has asked for in a long time.</summary>
    public static void Tidy()
    {
        foreach (var file in new DirectoryInfo(Folders.Cache).EnumerateFiles())
            if (file.LastWriteTimeUtc < DateTime.UtcNow - kept) file.Delete();
    }
}
