using System.Text.RegularExpressions;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>The same text in several languages.</summary>
static partial class TextChecks
{
    const int English = 0, German = 1, Russian = 2;

    /// <summary>A text with fewer places than there are words to fill in stays as it is, and the player reads "{0}".</summary>
    public static IEnumerable<Fault> Places(Known known) =>
        from key in known.Content.Texts.Keys
        let places = PlacesOf(known, key, English)
        from language in new[] { German, Russian }
        where !places.SetEquals(PlacesOf(known, key, language))
        select new Fault("resources/texts", 0, $"\"{key}\" has {string.Join(" ", places)} in English, and so it needs them in every language: \"{known.Content.Texts.Of(key, language)}\".");

    static HashSet<string> PlacesOf(Known known, string key, int language) => [.. Place().Matches(known.Content.Texts.Of(key, language) ?? "").Select(place => place.Value)];

    [GeneratedRegex(@"\{\d\}")] private static partial Regex Place();
}
