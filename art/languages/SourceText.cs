using System.Text.RegularExpressions;
using larkmoor.art.content;

namespace larkmoor.art.languages;

/// <summary>A text as it is written beside what it names, in all <see cref="Languages.beside"/>.</summary>
/// <param name="File">Where it stands: "resources/config/quests.json".</param>
/// <param name="Thing">What it belongs to: "tasks first_flour".</param>
/// <param name="Field">What it says of it: "name", "goal text".</param>
/// <param name="Speaker">Who says it, if that stands there.</param>
public sealed partial record SourceText(string File, string Thing, string Field, string Speaker, Json Told)
{
    /// <summary>What one meets first is translated first, so that the names of things stand when the stories speak of them.</summary>
    static readonly string[] first =
        ["characters", "crops", "animals", "trees", "goods", "resources", "workshops", "buildings", "ruins", "wild", "common", "buttons", "tutorial", "dialogs", "farm", "hud", "quests", "orders", "shop", "settings"];

    /// <summary>What only developers see.</summary>
    static readonly string[] hidden = ["cheats"];

    static readonly string[] speakers = ["character", "host"];

    public string Feature => Path.GetFileNameWithoutExtension(File);
    public string English => Told[0].asText();
    public string German => Told[1].asText();
    public string Russian => Told[2].asText();

    /// <summary>Every text of the game that is to be translated, once, feature by feature.</summary>
    public static List<SourceText> All()
    {
        var faults = new List<Fault>(); // named by who reads the files for the game
        return [.. ContentFile.All("config", faults).Concat(ContentFile.All("texts", faults)).SelectMany(In)
            .Where(text => !hidden.Contains(text.Feature))
            .OrderBy(text => Array.IndexOf(first, text.Feature) is >= 0 and var place ? place : first.Length).ThenBy(text => text.Feature, StringComparer.Ordinal)
            .DistinctBy(text => (text.English, text.German))];
    }

    /// <summary>All texts of a file, in their order.</summary>
    public static IEnumerable<SourceText> In(ContentFile file) => In(file.Path, file.Root, [], "");

    static IEnumerable<SourceText> In(string file, Json node, string[] path, string speaker)
    {
        if (node.isObject) speaker = speakers.Select(key => node.getText(key)).FirstOrDefault(name => name != "", speaker);
        if (IsText(node, file.StartsWith("resources/texts", StringComparison.Ordinal))) return [new(file, string.Join(' ', path.Take(2)), string.Join(' ', path.Skip(2)), speaker, node)];
        return node.isObject ? node.members.SelectMany(member => In(file, member.Value, [.. path, member.Key], speaker)) : node.SelectMany(item => In(file, item, path, speaker));
    }

    /// <summary>Three names of things are a list like three languages, but none of them is Russian.</summary>
    static bool IsText(Json node, bool isAllTexts) =>
        node.isArray && node.count == Languages.beside.Length && node.All(text => text.isText)
        && (Cyrillic().IsMatch(node[2].asText()) || (isAllTexts && node[0].asText() != node[1].asText()));

    [GeneratedRegex(@"\p{IsCyrillic}")] private static partial Regex Cyrillic();
}
