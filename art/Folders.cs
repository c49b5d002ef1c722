namespace larkmoor.art;

/// <summary>Where things lie, seen from the built program: the repository is the first folder upwards that holds the solution.</summary>
public static class Folders
{
    public static readonly string Root = FindRoot();
    public static readonly string Build = Path.Combine(Root, "build");

    /// <summary>What was made before, by the fingerprint of what made it.</summary>
    public static readonly string Cache = Directory.CreateDirectory(Path.Combine(Build, "cache", "art")).FullName;

    static string FindRoot()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "larkmoor.slnx"))) return folder.FullName;
        throw new DirectoryNotFoundException("The art program works only inside the repository.");
    }
}
