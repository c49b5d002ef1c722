using System.Text.RegularExpressions;

namespace larkmoor.art.content;

/// <summary>
/// Articles of Spanish, French and Italian. The ending of a name's first word mostly tells its gender; the words that it deceives about stand here.
/// </summary>
static partial class Romance
{
    /// <summary>"una cesta", "un'anatra", "une bougie".</summary>
    public static string A(string name, string locale) => locale switch
    {
        "es_ES" => (SpanishShe().IsMatch(name) ? "una " : "un ") + name,
        "fr_FR" => (FrenchShe().IsMatch(name) ? "une " : "un ") + name,
        _ => (ItalianShe().IsMatch(name) ? Vowel().IsMatch(name) ? "un'" : "una " : Heavy().IsMatch(name) ? "uno " : "un ") + name,
    };

    /// <summary>
    /// A translator writes an article as before a man's word: "Récolter du {kind}", "quel che danno i {kind}". It becomes that of the word: "des carottes", "le galline".
    /// </summary>
    public static string Fit(string text, string kind, string locale) => locale switch
    {
        "fr_FR" => text.Replace("du {kind}", (Many().IsMatch(kind) ? "des " : Vowel().IsMatch(kind) ? "de l'" : FrenchShe().IsMatch(kind) ? "de la " : "du ") + kind),
        "it_IT" => text.Replace(" i {kind}", (Women().IsMatch(kind) ? " le " : Vowel().IsMatch(kind) || Heavy().IsMatch(kind) ? " gli " : " i ") + kind),
        _ => text,
    };

    [GeneratedRegex(@"^(?!(mapa|día|planeta)\b)(\w*a|red|llave|flor|mano|nube|torre|\w+dad|(?!cami|avi)\w+ión)\b")] private static partial Regex SpanishShe();
    [GeneratedRegex(@"^(?!(\w+age|coffre|verre|livre|réverbère|trèfle|puzzle|parapluie|indice|tonique|énorme|arbre|beurre)\b)([\w-]*e|portion|fleur|clé|noix|souris|maison|boisson)\b")] private static partial Regex FrenchShe();
    [GeneratedRegex(@"^(?!lecca-)(\w*a|mano|chiave|nave|trave|rete|neve|luce|torre|\w+zione)\b")] private static partial Regex ItalianShe();
    [GeneratedRegex(@"^(?!maïs|bois)\w+[sx]\b")] private static partial Regex Many();
    [GeneratedRegex(@"^\w+e\b")] private static partial Regex Women();
    [GeneratedRegex("^[aeiouhéèêîôœ]")] private static partial Regex Vowel();
    [GeneratedRegex("^(s[^aeiou]|z|gn|ps)")] private static partial Regex Heavy();
}
