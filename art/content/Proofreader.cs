using System.Text.RegularExpressions;

namespace larkmoor.art.content;

/// <summary>Finds in a text what slips in easily and what players would read as a fault of the game.</summary>
static partial class Proofreader
{
    /// <summary>Whoever shows an order or a neighbour's note doesn't know whether it speaks to a girl or a boy.</summary>
    static readonly string[] withoutMarkers = ["notes.json", "orders.json"];

    /// <param name="isOfThing">What a thing is called, and what it is, doesn't know either who reads it.</param>
    public static IEnumerable<string> Read(string key, string text, string file, bool isOfThing = false)
    {
        if (text.Contains("[sex:") && (isOfThing || withoutMarkers.Any(file.EndsWith))) yield return $"\"{key}\" is shown as it is written: say it without \"[sex:\".";
        else if (BadMarker().Match(text) is { Success: true } marker) yield return $"\"{marker.Value}\" in \"{key}\" should be \"[sex:she|he]\", with her word first.";
        if (Placeholder().Match(text) is { Success: true } raw) yield return $"Nothing fills \"{raw.Value}\" in \"{key}\".";
        if (Doubled().Match(text) is { Success: true } twice) yield return $"\"{twice.Value}\" in \"{key}\" is one word too many.";
        if (text.Contains("  ")) yield return $"\"{key}\" has two spaces in a row.";
        if (Label(key, text) is { } label) yield return label;
    }

    /// <summary>What is wrong with a goal that only names a thing, as a shopping list does. It shows when verb and name have come together, in every language.</summary>
    public static string? Label(string key, string text) =>
        Goal().IsMatch(key) && text.Contains(": ") ? $"\"{text}\" is a label. A goal says in a sentence what to do: give \"{key}\" a \"text\" of its own." : null;

    [GeneratedRegex(@"\[sex:(?!\w[^|\]]*\|[^|\]]*\])[^\]]*\]?")] private static partial Regex BadMarker();
    [GeneratedRegex(@"\{(things|kind|one|count)\}")] private static partial Regex Placeholder();
    [GeneratedRegex(@"\b(the|an?) (the|an?)\b|(?<!, )\b(der|die|das|den|dem|des|eine?[rnms]?|und|в|на|и|с|не) \3\b", RegexOptions.IgnoreCase)] private static partial Regex Doubled();
    [GeneratedRegex(@":goal_\d+_desk$")] private static partial Regex Goal();
}
