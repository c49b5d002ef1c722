using System.Text.RegularExpressions;

namespace larkmoor.art.checks;

/// <summary>What the code answers to: the classes of things on the map, and the words that it asks for.</summary>
sealed partial class Sources
{
    static readonly string[] houses = ["rules", "framework", "enginebinding", "game", "server", "desktop"];

    readonly HashSet<string> classes = [], words = [];

    public Sources()
    {
        foreach (string path in houses.SelectMany(Files))
        {
            if (Path.GetRelativePath(Folders.Root, path).Replace('\\', '/').Contains("/gameobject")) classes.Add(Path.GetFileNameWithoutExtension(path).ToLowerInvariant());
            foreach (Match word in Word().Matches(File.ReadAllText(path))) words.Add(word.Groups[1].Value);
        }
    }

    public static IEnumerable<string> Files(string house) => Directory.GetFiles(Path.Combine(Folders.Root, house), "*.cs", SearchOption.AllDirectories);

    /// <summary>"garden_bed_base" is GardenBedBase.</summary>
    public bool HasClass(string name) => classes.Contains(name.Replace("_", ""));

    public bool HasWord(string name) => words.Contains(name);

    [GeneratedRegex("""
        "([a-zA-Z][\w]*)"
        """)]
    private static partial Regex Word();
}
