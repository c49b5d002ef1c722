using System.Text.RegularExpressions;

namespace larkmoor.art.content;

/// <summary>Names of things in the form that a sentence needs. The languages are those of <see cref="Languages.all"/>.</summary>
public static partial class Wording
{
    const int InEnglish = 0, InGerman = 1, InRussian = 2;
    static readonly string[] endings = ["", "2", "5"];
    static readonly int inLatvian = Languages.column("lv_LV"), inJapanese = Languages.column("ja_JP");

    /// <summary>
    /// "{things}" is how many of what ("3 loaves of bread", "an apple"), "{kind}" is what in general ("carrots"), "{one}" a certain one ("the mill").
    /// </summary>
    public static string Fill(Texts texts, string text, string item, int count, int language)
    {
        string key = $"{item}:description", name = texts.Of(key, language) ?? item;
        // "Marisol's camp" begins with her in Latvian, too.
        if (language != inLatvian || !IsOwned().IsMatch(texts.Of(key, InEnglish) ?? "")) name = Small(name, language);
        if (text.Contains("{one}") || (text.Contains("{things}") && !HasForms(texts, item))) texts.Certain.Add(texts.Of(key, InEnglish) ?? item);
        string Form(string ending) => texts.Of($"{item}:descriptionAcc{ending}", language) ?? name;
        string counted = Form(Ending(count, language));
        string things = language > InRussian && !HasForms(texts, item) ? texts.Article(key, language) + name
            : count == 1 || !HasForms(texts, item) ? Single(language == inJapanese ? name : Form(""), language)
            : language > InRussian ? WordForms.counted(count, counted, Languages.all[language])
            : $"{count} {(language == InRussian && counted == Form("") ? Russian.Object(counted) : counted)}";
        // Asked for by number, Japanese things come first: "パンを3個", not "3個のパンを".
        if (language == inJapanese && HasForms(texts, item) && count > 1 && CountedBy().Match(counted) is { Success: true } by)
            text = text.Replace("{things}を", $"{name}を{count}{by.Value}");
        // A carrot is one of many carrots, but corn comes in ears, and nobody harvests ears.
        string kind = language == InRussian ? Russian.Object(name) : Form("") == name ? Form("5") : name;
        string one = language switch { InEnglish => Certain(name), InGerman => German.The(name), _ => texts.Article(key, language) + name };
        string filled = Romance.Fit(text, kind, Languages.all[language]).Replace("{things}", things).Replace("{one}", one).Replace("{kind}", kind).Replace("{count}", $"{count}");
        return char.ToUpperInvariant(filled[0]) + filled[1..];
    }

    /// <summary>Whether it can be said how many of it there are.</summary>
    public static bool HasForms(Texts texts, string item) => texts.Has($"{item}:descriptionAcc5");

    /// <summary>The form of a name that goes with a number.</summary>
    static string Ending(int count, int language) =>
        language == InRussian ? endings[WordForms.slavic(count)] : language == inLatvian ? endings[WordForms.latvian(count)] : count == 1 ? "" : "5";

    /// <summary>Nobody says "1 cow" of a cow.</summary>
    static string Single(string name, int language) => Languages.all[language] switch
    {
        "de_DE" => German.A(name),
        "ru_RU" => Russian.Object(name),
        "es_ES" or "fr_FR" or "it_IT" => Romance.A(name, Languages.all[language]),
        "ar_DZ" => $"یک {name}",
        "lv_LV" or "ja_JP" => name,
        _ when HasArticle().IsMatch(name) || IsOwned().IsMatch(name) => name,
        _ => SoundsOpen().IsMatch(name) ? $"an {name}" : $"a {name}",
    };

    static string Certain(string name) => IsOwned().IsMatch(name) ? name : $"the {HasArticle().Replace(name, "")}";

    static string Small(string name, int language) =>
        language == InGerman ? German.Small(name)
        : name == "" || IsOwned().IsMatch(name) ? name
        : char.ToLowerInvariant(name[0]) + name[1..];

    [GeneratedRegex("^.{1,3}?(?=の)")] private static partial Regex CountedBy();
    [GeneratedRegex("^(the|an?) ")] private static partial Regex HasArticle();
    [GeneratedRegex("^([aeio]|u(?!ni|s))")] private static partial Regex SoundsOpen();
    [GeneratedRegex(@"^\p{Lu}\w*'s? ")] private static partial Regex IsOwned();
}
