/*
 * Compares one translation with its source text and yields a sentence for each slip it finds, or
 * nothing. Read() first checks signs and the number of forms, then what holds for single
 * languages, then the habits of the locale, and at last passes the text to Proofreader. The checks
 * don't depend on each other, so one text can earn several sentences, but each check made here
 * names only its first find.
 */
using System.Text.RegularExpressions;
using larkmoor.art.content;

namespace larkmoor.art.languages;

/// <summary>Finds in a translation what a translator overlooks easily.</summary>
static partial class Reader
{
    /// <summary>A goal may say in its own way how many of what.</summary>
    static readonly string[] things = ["{things}", "{kind}", "{one}", "{count}"];

    /// <summary>A shorter text may well be the same in both languages.</summary>
    const int LongestAlike = 12;

    /// <summary>What readers of one language stumble over although each of its words is right.</summary>
    static readonly (string Locale, Regex Slip, string Advice)[] habits =
    [
        ("es_ES", Obscene(), "is obscene in half of the countries that speak Spanish: say \"recoger\", \"tomar\" or \"llevarse\""),
        ("es_ES", Unopened(), "needs its sign at the beginning, too"),
        ("fr_FR", Unspaced(), "needs a blank before its sign, and quotes need one inside that doesn't break (\\u00A0)"),
        ("fr_FR", CousinAlone(), "needs its article: \"le cousin Alwin\""),
        ("ja_JP", SpeltApart(), "is spelt in another way elsewhere: わたし, たまご, ぼうし, たんじょう日, 最後"),
        ("ja_JP", Stammering(), "reads like a slip of the pen: a comma or a Chinese character tells the words apart"),
        ("ja_JP", Breathless(), "needs a blank behind its sign"),
        ("ar_DZ", Arabic(), "is Arabic: Persian has its own ی and ک, and no blank behind \"می\""),
        ("it_IT", NotItalianQuote(), "isn't an Italian quotation mark: «so»"),
        ("lv_LV", NotLatvianQuote(), "isn't a Latvian quotation mark: „so”"),
    ];

    public static IEnumerable<string> Read(string locale, SourceText source, string text)
    {
        // Both are sets, so neither the order of signs nor how often one occurs matters.
        var (asked, given) = (Signs(source.English), Signs(text));
        if (asked.Except(given).FirstOrDefault() is { } lost) yield return $"{lost} got lost";
        if (given.Except(asked).FirstOrDefault() is { } strange) yield return $"{strange} isn't in the English text";
        // A text with "[sex:" counts as one form, however many bars it has. Otherwise an English
        // text of four forms needs three in "es_ES" and two in "ja_JP", and any other English text
        // needs one.
        int forms = text.Contains("[sex:") ? 1 : text.Split('|').Length, needed = NameForms.AreAskedFor(source.English) ? NameForms.In(locale) : 1;
        if (forms != needed) yield return $"{forms} forms, not {needed}";
        else if (needed > 1 && text.Split('|').Any(string.IsNullOrWhiteSpace)) yield return "an empty form";
        // Names and short words may stay: only a text of 13 or more characters with a blank in it
        // is reported, and not if the Russian one is the same, too.
        if (text == source.English && text.Length > LongestAlike && text.Contains(' ') && source.Russian != text) yield return "still English";
        // Signs are taken out first, or "{count}" would be reported as the Latin word "count".
        // Words that the Russian text also has in Latin letters may stay.
        if (locale is "ja_JP" or "ar_DZ" && Latin().Matches(Sign().Replace(text, "")).FirstOrDefault(word => word.Value != "OK" && !source.Russian.Contains(word.Value)) is { } latin) yield return $"\"{latin.Value}\" in Latin letters";
        if (locale == "lv_LV" && IsGoal(source) && !Duty().IsMatch(text)) yield return "a goal says what has to be done, as \"Jāsavāc olas\" does";
        // If one of the source languages uses "[sex:" itself, the translation may do so as well.
        if (text.Contains("[sex:") && !source.Told.Any(told => told.asText().Contains("[sex:")) && !IsSpoken(source)) yield return "\"[sex:\" is shown as it is written: say it without";
        foreach (var (_, slip, advice) in habits.Where(habit => habit.Locale == locale))
            if (slip.Match(text) is { Success: true } found) yield return $"\"{found.Value}\" {advice}";
        // Each way to say how many of what becomes a plain "X", so that the proofreader meets a
        // word there and not braces.
        foreach (string slip in Proofreader.Read("it", things.Aggregate(text, (left, thing) => left.Replace(thing, "X")), source.File)) yield return slip;
    }

    /// <summary>Whoever speaks to the player sees whom he has before him; what the game writes doesn't.</summary>
    static bool IsSpoken(SourceText source) =>
        (source.Thing.StartsWith("tasks ", StringComparison.Ordinal) && source.Field is "text" or "done" or "ahead") || source.Feature == "dialogs" || source.Thing == "tutorArchieLetterText";

    /// <summary>
    /// Field holds the keys below the first two, joined by blanks, so a "text" inside a "goal" ends
    /// with "goal text".
    /// </summary>
    static bool IsGoal(SourceText source) =>
        source.Field.EndsWith("goal text", StringComparison.Ordinal) || (source.Thing.StartsWith("verbs ", StringComparison.Ordinal) && !source.Field.EndsWith("tip", StringComparison.Ordinal));

    /// <summary>
    /// All entries of things count as "{things}", so "{count} {kind}" in English and "{one}" in the
    /// translation give equal sets.
    /// </summary>
    static HashSet<string> Signs(string text) => [.. Placeholder().Matches(text).Select(sign => things.Contains(sign.Value) ? things[0] : sign.Value)];

    [GeneratedRegex(@"\{\w+\}")] private static partial Regex Placeholder();
    [GeneratedRegex(@"\{\w+\}|\[sex:|\\n")] private static partial Regex Sign();
    /// <summary>
    /// A small letter has to follow, so "Jā" as a word of its own doesn't pass for a duty.
    /// </summary>
    [GeneratedRegex(@"\b[Jj]ā\p{Ll}")] private static partial Regex Duty();
    [GeneratedRegex("[A-Za-z]{2,}")] private static partial Regex Latin();
    /// <summary>
    /// The word boundary in front lets "recoger" pass, which the advice itself suggests.
    /// </summary>
    [GeneratedRegex(@"\bc[oó]g(e([rns]|d|mos)?|i(do|da|endo|ste|ó)|í)(l[aeo]s?)?\b", RegexOptions.IgnoreCase)] private static partial Regex Obscene();
    /// <summary>
    /// Without Multiline, ^ is the start of the whole text, so this finds a closing sign that no
    /// opening one precedes.
    /// </summary>
    [GeneratedRegex(@"^[^¿]*\?|^[^¡]*!")] private static partial Regex Unopened();
    /// <summary>
    /// The sign must end a word, so the colon in "10:30" passes.
    /// </summary>
    [GeneratedRegex(@"[^\s!?;:.…][!?;:](?=[\s»]|$)|«[^\u00A0]|[^\u00A0]»")] private static partial Regex Unspaced();
    [GeneratedRegex("私|卵|帽子|誕生日|さいご")] private static partial Regex SpeltApart();
    /// <summary>
    /// Exactly two は in a row are found; a laugh of three or more passes.
    /// </summary>
    [GeneratedRegex("(?<!は)はは(?!は)|にに")] private static partial Regex Stammering();
    [GeneratedRegex(@"[！？]\w")] private static partial Regex Breathless();
    [GeneratedRegex(@"[\u0643\u0649\u064A]|\bن?می ")] private static partial Regex Arabic();
    /// <summary>
    /// Only the capital C is looked for, so "le cousin Alwin" passes.
    /// </summary>
    [GeneratedRegex(@"\bCousin \w+(?=[ ,.])")] private static partial Regex CousinAlone();
    [GeneratedRegex("[\"„]")] private static partial Regex NotItalianQuote();
    [GeneratedRegex("[\"«»]")] private static partial Regex NotLatvianQuote();
}
