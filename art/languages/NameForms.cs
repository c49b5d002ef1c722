using System.Text.RegularExpressions;

namespace larkmoor.art.languages;

/// <summary>
/// What is counted has four forms: alone, for 1, for 2 and for 5 of it. A translator writes as many as his language has: "Zanahoria|zanahoria|zanahorias",
/// "ニンジン|本のニンジン". And since a sentence may speak of "the mill", he puts the article before its name: "(el) Molino".
/// </summary>
static partial class NameForms
{
    const int All = 4;

    /// <summary>Alone, and as they are counted.</summary>
    public static int In(string locale) => locale switch
    {
        "lv_LV" => All,
        "ja_JP" or "ar_DZ" => 2,
        _ => 3,
    };

    public static bool HasArticles(string locale) => locale is "it_IT" or "fr_FR" or "es_ES";

    public static bool AreAskedFor(string english) => !english.Contains("[sex:") && english.Split('|').Length == All;

    /// <summary>The last form is that of all further numbers.</summary>
    public static string Complete(string translated, string english)
    {
        if (!AreAskedFor(english)) return translated;
        string[] forms = translated.Split('|');
        return string.Join('|', Enumerable.Range(0, All).Select(form => forms[Math.Min(form, forms.Length - 1)]));
    }

    /// <summary>"(el) Molino": "Molino", and "el ". French and Italian leave no space after an apostrophe.</summary>
    public static (string Name, string Article) Split(string name) =>
        Article().Match(name) is { Success: true } found ? (name[found.Length..], found.Groups[1].Value is [.., '\'' or '’'] article ? article : $"{found.Groups[1].Value} ") : (name, "");

    [GeneratedRegex(@"^\((\p{Ll}{1,3}['’]?)\) ?(?=\S)")] private static partial Regex Article();
}
