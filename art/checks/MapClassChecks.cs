using System.Text.RegularExpressions;
using engine.core.rules.craft;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>
/// Things on the map whose commands the server would refuse. It takes many commands for things of one class only; who derives a class
/// from that one sends the same commands under another name.
/// </summary>
static partial class MapClassChecks
{
    /// <summary>What this one sends, it sends for things that wait, and those have a farm cycle.</summary>
    const string Any = "ObjectBase";

    static readonly string[] places = ["framework", "game"];

    public static IEnumerable<Fault> Commands(Known known)
    {
        var files = places.SelectMany(Sources.Files).Where(path => path.Contains("gameobject")).ToLookup(Sources.ClassOf, File.ReadAllText, StringComparer.OrdinalIgnoreCase);
        var forAll = Sources.Files("server").SelectMany(path => ForAll().Matches(File.ReadAllText(path)).Select(match => known.Code.TextOf(match.Groups[1].Value, Sources.ClassOf(path)))).ToHashSet();
        foreach (var (name, source) in known.Content.Configuration.Items.members)
        {
            string superClass = source.getText("superClass");
            if (source.getText("itemType") != "field" || known.Code.IsKnownThere(superClass) || WorkshopRules.hasLine(new(source))) continue; // workshops are known by their records
            for (string? type = superClass.Replace("_", ""); type is not (null or Any); type = files[type].Select(code => Above().Match(code)).FirstOrDefault(above => above.Success)?.Groups[1].Value)
                foreach (Match sent in files[type].SelectMany(code => Sent().Matches(code)))
                    if (known.Code.TextOf(sent.Groups[1].Value, type) is var command && !forAll.Contains(command))
                        yield return ItemChecks.At(known, name, "superClass", $"\"{name}\" sends \"{command}\", and no feature of the server knows its class \"{superClass}\".");
        }
    }

    [GeneratedRegex("""
        \benqueue\(([\w.]+)
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Sent();

    [GeneratedRegex("""
        \bclass[ ]\w+(?:\([^)]*\))?[ ]:[ ](\w+)
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Above();

    /// <summary>A command that isn't followed by a class.</summary>
    [GeneratedRegex("""
        \bbook\.Command\(([\w."]+),[ ](?:\w+\)|\()
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex ForAll();
}
