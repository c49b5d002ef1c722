using System.Text.RegularExpressions;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>Files that the code asks for by name.</summary>
static partial class CodeChecks
{
    static readonly string[] houses = ["framework", "enginebinding", "game", "desktop"];

    public static IEnumerable<Fault> Files(Known known) =>
        from house in houses
        from path in Directory.GetFiles(Path.Combine(Folders.Root, house), "*.cs", SearchOption.AllDirectories)
        from line in File.ReadLines(path).Index()
        from Match name in AssetName().Matches(line.Item)
        where !known.Has(Thing.File, name.Groups[1].Value)
        select new Fault(Path.GetRelativePath(Folders.Root, path), line.Index + 1, $"There is no \"{name.Groups[1].Value}\".");

    /// <summary>A text that ends like a file of the package, and has no gap to be filled in.</summary>
    [GeneratedRegex("""
        "([\w/ .-]*\w\.(?:png|mp3|fbx|ttf|otf))"
        """)]
    private static partial Regex AssetName();
}
