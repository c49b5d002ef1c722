using System.Text.RegularExpressions;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>Files and texts that the code asks for by name.</summary>
static partial class CodeChecks
{
    static readonly string[] houses = ["framework", "enginebinding", "game", "desktop"];

    public static IEnumerable<Fault> Files(Known known) => Find(known, Named.File, AssetName());

    public static IEnumerable<Fault> Texts(Known known) => Find(known, Named.Text, TextKey());

    static IEnumerable<Fault> Find(Known known, Named thing, Regex pattern) =>
        from house in houses
        from path in Sources.Files(house)
        from line in File.ReadLines(path).Index()
        from Match name in pattern.Matches(line.Item)
        where !known.Has(thing, name.Groups[1].Value)
        select new Fault(Path.GetRelativePath(Folders.Root, path), line.Index + 1, $"There is no {thing.ToString().ToLowerInvariant()} \"{name.Groups[1].Value}\".");

    /// <summary>A text that ends like a file of the package, and has no gap to be filled in.</summary>
    [GeneratedRegex("""
        "([\w/ .-]*\w\.(?:png|mp3|fbx|ttf|otf))"
        """)]
    private static partial Regex AssetName();

    /// <summary>A text that is asked for by its key alone: <c>GameContext.text["btnOk"]</c>. Those of messages look like no other word.</summary>
    [GeneratedRegex("""
        (?:\b[tT]exts?\??\["|"(?=msg[A-Z][a-z]+[A-Z]))([\w:]+)"
        """)]
    private static partial Regex TextKey();
}
