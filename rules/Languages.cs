namespace engine.core.rules;

/// <summary>
/// The languages of the game, in the order in which a text is told in them. The first ones stand beside what they name; of the others each
/// has a folder in resources/languages.
/// </summary>
public static class Languages
{
    public static readonly string[] beside = ["en_US", "de_DE", "ru_RU"];

    public static readonly string[] all = [.. beside, "lv_LV", "ja_JP", "it_IT", "fr_FR", "es_ES", "ar_DZ"];

    /// <summary>Those that a player can choose, as they call themselves. Another one joins them when it is whole: half in one language and half in another is worse than all in English. Persian is the language of a store, which sets it.</summary>
    public static readonly IReadOnlyDictionary<string, string> offered = new Dictionary<string, string> { ["en_US"] = "English", ["de_DE"] = "Deutsch", ["ru_RU"] = "Русский", ["es_ES"] = "Español", ["fr_FR"] = "Français", ["it_IT"] = "Italiano", ["lv_LV"] = "Latviešu", ["ja_JP"] = "日本語" };

    /// <param name="language">"de_DE" or "de". What the game doesn't speak is English.</param>
    public static int column(string language) => Math.Max(0, Array.FindIndex(all, locale => language.StartsWith(locale[..2], StringComparison.Ordinal)));
}
