using engine.core.rules.park;
using System.Text.RegularExpressions;

namespace larkmoor.art.checks;

/// <summary>What the code answers to: the classes of things on the map, and the words that it asks for.</summary>
sealed partial class Sources
{
    static readonly string[] houses = ["rules", "framework", "enginebinding", "game", "server", "desktop"];

    readonly HashSet<string> classes = [], words = [], there = [];
    readonly Dictionary<string, string> constants = [];

    /// <summary>What the game and its server count for the player, by name.</summary>
    public IReadOnlySet<string> CountedHere { get; }
    public IReadOnlySet<string> CountedThere { get; }

    public Sources()
    {
        foreach (var (house, path) in houses.SelectMany(house => Files(house).Select(path => (house, path))))
        {
            if (Path.GetRelativePath(Folders.Root, path).Replace('\\', '/').Contains("/gameobject")) classes.Add(Path.GetFileNameWithoutExtension(path).ToLowerInvariant());
            string code = File.ReadAllText(path);
            bool isThere = house is "rules" or "server";
            foreach (Match word in Word().Matches(code))
            {
                words.Add(word.Groups[1].Value);
                if (isThere) there.Add(word.Groups[1].Value);
            }
            foreach (Match constant in Constant().Matches(code))
            {
                var (name, text) = (constant.Groups[1].Value, constant.Groups[2].Value);
                constants[$"{ClassOf(path)}.{name}"] = text;
                constants.TryAdd(name, text); // for whoever has it from a class above
            }
        }
        var ofThePark = ParkResource.all.Select(resource => resource.item);
        CountedHere = Names(CountHere(), "framework", "game").Union(ofThePark).ToHashSet();
        CountedThere = Names(CountThere(), "server").Union(ofThePark).ToHashSet();
    }

    public static IEnumerable<string> Files(string house) => Directory.GetFiles(Path.Combine(Folders.Root, house), "*.cs", SearchOption.AllDirectories);

    /// <summary>"garden_bed_base" is GardenBedBase.</summary>
    public bool HasClass(string name) => classes.Contains(name.Replace("_", ""));

    /// <summary>What a pattern finds, be it a text or a constant.</summary>
    HashSet<string> Names(Regex pattern, params string[] houses) =>
    [
        .. from path in houses.SelectMany(Files)
           from Match match in pattern.Matches(File.ReadAllText(path))
           select TextOf(match.Groups[1].Value, ClassOf(path)),
    ];

    /// <summary>What a text or the name of a constant says in a class.</summary>
    public string TextOf(string name, string inClass) =>
        name.StartsWith('"') ? name.Trim('"')
        : constants.GetValueOrDefault(name.Contains('.') ? name : $"{inClass}.{name}") ?? constants.GetValueOrDefault(name[(name.LastIndexOf('.') + 1)..], name);

    /// <summary>A class may have several files: "FactoryBase.commands.cs".</summary>
    public static string ClassOf(string path) => Path.GetFileName(path).Split('.')[0];

    public bool HasWord(string name) => words.Contains(name);

    /// <summary>The server speaks of it, or the rules that it shares with the game.</summary>
    public bool IsKnownThere(string name) => there.Contains(name);

    [GeneratedRegex("""
        "([a-zA-Z][\w]*)"
        """)]
    private static partial Regex Word();

    [GeneratedRegex("""
        (?:const string|(?<=const string [^;]*),) (\w+) = "(\w+)"
        """)]
    private static partial Regex Constant();

    /// <summary>A resource that can only be read takes nothing.</summary>
    [GeneratedRegex("""
        \b(?:counter|score|(?:register|resource)\(new)\(([\w."]+)(?:, static user|\)\s*\{[^;]*?\badd =)
        """)]
    private static partial Regex CountHere();

    [GeneratedRegex("""
        (?:\bbook\.Count\(|\bbook\.Resources\[|\bSteppingFeature\(|\bnew Supply\()([\w."]+)
        """)]
    private static partial Regex CountThere();
}
