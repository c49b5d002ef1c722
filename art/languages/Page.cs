using System.Text;
using System.Text.RegularExpressions;
using larkmoor.art.content;

namespace larkmoor.art.languages;

/// <summary>
/// A file of texts that wait for their translator: what they belong to, the English text under its number, the German one for its tone, and what
/// there is to know about it:
/// <code>
/// ## tasks first_bed (Barnaby)
/// 12 Three beds
///     Drei Beete   [name]
/// </code>
/// </summary>
sealed partial class Page(string locale, Content content)
{
    /// <summary>Who says the texts of talks.</summary>
    readonly Dictionary<string, string> talks = content.Configuration.Items.SelectMany(item => item["messages"]).GroupBy(message => message.getText("text_key")).ToDictionary(told => told.Key, told => told.First().getText("character"));

    public string Write(IEnumerable<SourceText> texts)
    {
        var page = new StringBuilder();
        string feature = "", thing = "";
        foreach (var (number, text) in texts.Index())
        {
            if (feature != text.Feature) page.Append($"\n# {feature = text.Feature}\n");
            if (text.Field != "" && thing != text.Thing) page.Append($"## {thing = text.Thing}{(text.Speaker == "" ? "" : $" ({Name(text.Speaker)})")}\n");
            page.Append($"{number + 1} {OneLine(text.English)}\n    {OneLine(text.German)}   [{string.Join(", ", Notes(text))}]\n");
        }
        return page.ToString().TrimStart('\n');
    }

    IEnumerable<string> Notes(SourceText text)
    {
        yield return text.Field == "" ? text.Thing : text.Field;
        if (talks.TryGetValue(text.Thing, out string? speaker)) yield return $"{Name(speaker)} says it";
        if (NameForms.AreAskedFor(text.English)) yield return $"{NameForms.In(locale)} forms";
        if (NameForms.HasArticles(locale) && text.Field == "name" && content.Texts.Certain.Contains(text.English.Split('|')[0])) yield return "article";
    }

    /// <summary>What "default_character" stands for is the player himself.</summary>
    string Name(string speaker) => speaker == "default_character" ? "the player" : content.Texts.Of($"{speaker}:description", 0) ?? speaker;

    /// <summary>The texts of such a file by their numbers.</summary>
    public static Dictionary<string, (string English, string German)> Read(string page) =>
        Question().Matches(page).ToDictionary(text => text.Groups[1].Value, text => (text.Groups[2].Value.Replace("\\n", "\n"), text.Groups[3].Value.Replace("\\n", "\n")));

    static string OneLine(string text) => text.Replace("\n", "\\n");

    [GeneratedRegex(@"^(\d+) (.+)\n    (.+)   \[[^\[\]]*\]$", RegexOptions.Multiline)] private static partial Regex Question();
}
