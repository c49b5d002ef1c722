using System.Text.RegularExpressions;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>
/// Sounds that were made and that nobody plays. Somebody asks for a sound by its field in the game's table, by its name in the code or in
/// the content, or by a name that is put together from an item's and a word: "speech_" and "hedda".
/// </summary>
static partial class SoundChecks
{
    const string Table = "framework/sound/Sounds.cs", List = "resources/waiting.json";

    static readonly string[] houses = ["framework", "enginebinding", "game", "desktop"];

    public static IEnumerable<Fault> Unheard(Known known)
    {
        string table = File.ReadAllText(Path.Combine(Folders.Root, Table));
        var fields = Entry().Matches(table).ToDictionary(entry => entry.Groups[1].Value, entry => entry.Groups[2].Value);
        foreach (Match list in First().Matches(table)) fields[list.Groups[1].Value] = fields[list.Groups[2].Value];
        var asked = world.Descriptions.Sounds.ToHashSet();
        foreach (string path in houses.SelectMany(Sources.Files).Where(path => Path.GetRelativePath(Folders.Root, path).Replace('\\', '/') != Table))
        {
            string code = File.ReadAllText(path);
            foreach (Match use in Use().Matches(code)) asked.Add(fields.GetValueOrDefault(use.Groups[1].Value, ""));
            foreach (Match word in Word().Matches(code)) asked.Add(word.Groups[1].Value);
        }
        Collect(known.Content.Configuration.Document, asked);

        var reasons = new ContentFile(List, File.ReadAllText(Path.Combine(Folders.Root, List)), []);
        var waiting = reasons.Root["sounds"].SelectMany(names => names).Select(name => name.asText()).ToHashSet();
        var unheard = known.Sounds.Where(name => !asked.Contains(name) && !IsPutTogether(name)).ToHashSet();
        foreach (string name in unheard.Except(waiting)) yield return new("art/sounds", 0, $"Nobody plays \"{name}\". If it has to wait, {List} says for what.");
        foreach (string name in waiting.Except(unheard)) yield return new(List, reasons.Line("sounds", name), $"\"{name}\" waits no longer.");

        bool IsPutTogether(string name) => asked.Any(word =>
            (word.EndsWith('_') && name.StartsWith(word, StringComparison.Ordinal) && (known.Has(Named.Item, name[word.Length..]) || asked.Contains(name[word.Length..])))
            || (word.StartsWith('_') && name.EndsWith(word, StringComparison.Ordinal) && known.Has(Named.Item, name[..^word.Length])));
    }

    static void Collect(Json part, HashSet<string> names)
    {
        if (part.isText) names.UnionWith(part.asText().Split(','));
        foreach (var value in part) Collect(value, names);
    }

    /// <summary><c>lowMusic = add("low_music")</c></summary>
    [GeneratedRegex("""
        (\w+) = add\("(\w+)"
        """)]
    private static partial Regex Entry();

    /// <summary>Of a list only the first plays: <c>defaultAmbientList = [gameAmbient1, ...</c></summary>
    [GeneratedRegex("""
        (\w+) = \[(\w+)
        """)]
    private static partial Regex First();

    [GeneratedRegex("""
        \bSounds\.(\w+)
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Use();

    [GeneratedRegex("""
        "(\w+)"
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Word();
}
