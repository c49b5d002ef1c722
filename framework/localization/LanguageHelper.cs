using System.Text.RegularExpressions;

namespace engine.core.localization;

/// <summary>The rules of languages that a text needs after it was looked up.</summary>
public partial class LanguageHelper
{
    private const string RUSSIAN = "ru_RU";
    private const string LATVIAN = "lv_LV";

    // ---- how many of a thing ----

    /// <summary>The form of a word that a number asks for, of three: for 1, for 2, for 5.</summary>
    public static string getPluralForm(long number, string?[] forms, string @default = "")
    {
        string? locale = GameContext.text?.getUserLocale();
        if (locale == LATVIAN)
            return forms[WordForms.latvian(number)] ?? @default;
        if (forms[1] == forms[2] && forms[1] != null && locale != RUSSIAN)
            return (number == 1 ? forms[0] : forms[2]) ?? @default; // a language of two forms says "51 gems"
        return forms[WordForms.slavic(number)] ?? @default;
    }

    public static string getObjectsPluralForm(ItemMeta item, long amount) =>
        hasPluralForm(item) ? getPluralForm(amount, [item.descriptionAcc, item.descriptionAcc2, item.descriptionAcc5]) : item.description ?? "";

    public static string getObjectsPluralFormWithQuantity(ItemMeta item, long amount)
    {
        string name = getObjectsPluralForm(item, amount);
        if (hasPluralForm(item))
            return amount < 1 ? name : WordForms.counted(amount, name, GameContext.text.getUserLocale());
        return amount < 2 ? name : $"{name} ({amount}{GameContext.text["countShortWord"]})";
    }

    /// <summary>The number always stands there, also for none and for what was spent.</summary>
    public static string counted(long amount, ItemMeta item) =>
        WordForms.counted(amount, getObjectsPluralForm(item, Math.Abs(amount)), GameContext.text.getUserLocale());

    /// <summary>As <see cref="getPluralForm"/>, for forms in the order 1, 5, 2.</summary>
    public static string selectWordForm(int value, string[] forms) => forms[getWordForm(value) - 1];

    /// <summary>1 for one thing, 2 for many, 3 for a few.</summary>
    public static int getWordForm(int amount)
    {
        if (amount is >= 10 and <= 14 || amount % 100 is >= 10 and <= 14)
            return 2;
        return (amount % 10) switch
        {
            1 => 1,
            >= 2 and <= 4 => 3,
            _ => 2,
        };
    }

    public static bool hasPluralForm(ItemMeta item) =>
        !string.IsNullOrEmpty(item.descriptionAcc) && !string.IsNullOrEmpty(item.descriptionAcc2) && !string.IsNullOrEmpty(item.descriptionAcc5);

    /// <summary>With the comma of the player's language between them.</summary>
    public static string listed(IEnumerable<string?> things)
    {
        var texts = GameContext.text;
        return string.Join(texts.isJapaneseLanguage ? "、" : texts.isPersianLanguage ? "، " : ", ", things);
    }

    // ---- how a text begins ----

    public static string capitalize(string text) => char.ToUpperInvariant(text[0]) + text[1..];

    /// <summary>A noun keeps its capital: the same as <see cref="capitalize"/>.</summary>
    public static string decapitalize(string text) => capitalize(text);

    // ---- variants within a text ----

    /// <summary>Takes one variant out of every group such as [sex:she|he].</summary>
    public static string replaceSelector(string text, string selector, int index) =>
        Regex.Replace(text, $@"\[{selector}:(.+?)\]", group => group.Groups[1].Value.Split('|')[index]);

    public static string replaceSelectorForGender(string text, int gender) => replaceSelector(text, "sex", gender == 1 ? 1 : 0);
}
