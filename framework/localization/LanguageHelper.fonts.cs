using System.Text.RegularExpressions;

namespace engine.core.localization;

/// <summary>Which font a text gets in each language, and what players wrote in a script of their own.</summary>
public partial class LanguageHelper
{
    /// <summary>Stands at the end of what a player wrote in Persian: it is shown as it is, not shaped again.</summary>
    public const string SPECIAL_SYMBOL_FOR_PERSIAN = ".ntr.";

    public static readonly Regex ONLY_NUMBERS_AND_PUNCTUATION_REGEXP = new(@"^[.,\/0-9\s]+$");
    private static readonly Regex SIGN_AFTER_WORD = new(@"(?<=[\p{L}\p{N}])(?=[:!?]( |$)|%)");

    /// <summary>All fonts of the game, below the place of its assets.</summary>
    public static readonly IReadOnlyList<string> currentGameFonts =
    [
        PLAIN, BOLD, JAPANESE, PERSIAN, "/font/Montserrat-Regular.ttf", "/font/Montserrat-Medium.ttf", "/font/Montserrat-SemiBold.ttf",
        "/font/NotoSerif-Regular.ttf", "/font/NotoSerif-Bold.ttf", "/font/Roboto-Medium.ttf", "/font/SourceSansPro-Regular.ttf",
        "/font/SourceSansPro-SemiBold.ttf",
    ];

    private const string PLAIN = "/font/TAHOMA.ttf";
    private const string BOLD = "/font/Tahoma-Bold-Ex.otf";
    private const string JAPANESE = "/font/KosugiMaru-Regular.ttf";
    private const string PERSIAN = "/font/DiodrumArabic-Medium.ttf";
    private const string ID_LABEL = "Ваш ID:";
    private const int BOLD_STYLE = 1;

    private static LocalizationManager texts => GameContext.text;

    /// <summary>Gives a text's format the font that can write the language.</summary>
    /// <param name="designText">What the layout gives the element.</param>
    public static TextFormat applyCurrentFontForUserLocale(string locale, TextFormat format, string designText)
    {
        if (locale == "ar_DZ" && !ArabicFont(designText))
        {
            if (format.style != BOLD_STYLE)
                (format.font, format.lineSpacing) = (PERSIAN, 1.1f);
        }
        else if (locale == "ja_JP" && hasLanguageSpecificText(designText))
        {
            if (isBold(format.font))
                (format.font, format.style) = (JAPANESE, BOLD_STYLE);
            else if (isPlain(format.font))
                format.font = JAPANESE;
        }
        else if (format.style == BOLD_STYLE && isPlain(format.font))
        {
            format.font = BOLD;
        }
        return format;
    }

    /// <summary>The line with the player's id keeps its Latin font.</summary>
    public static bool ArabicFont(string? text) => text?.Contains(ID_LABEL) == true;

    public static TextFormat getChatFontForLocale(string locale, string text, TextFormat format)
    {
        if (locale == "ja_JP")
            return applyCurrentFontForUserLocale(locale, format, text);
        format.font = PLAIN;
        return format;
    }

    public static string getCorrectFont(string fontPath) => GameContext.apiManager is { platform: not null, isJapanNetwork: true } ? JAPANESE : fontPath;

    public static bool hasLanguageSpecificText(string? text) => !string.IsNullOrEmpty(text) && !ONLY_NUMBERS_AND_PUNCTUATION_REGEXP.IsMatch(text);

    private static bool isPlain(string? font) => font is PLAIN or "TAHOMA";
    private static bool isBold(string? font) => font is BOLD or "Tahoma-Bold-Ex";

    /// <summary>French has a blank before these signs, also in what the program puts together: "Fait : 3/4", "À savoir !", "5 %".</summary>
    public static string punctuate(string text) =>
        text.AsSpan().ContainsAny(":!?%") && texts is { isFrenchLanguage: true } ? SIGN_AFTER_WORD.Replace(text, "\u00A0") : text;

    // ---- Persian, and what players wrote ----

    /// <summary>The text as it is read: labels join the letters and turn the line by themselves, and one turned before would stand backwards.</summary>
    public static string getPersianText(string text) => text;

    public static string getCorrectTextForChatMessage(string text) => texts.isPersianLanguage ? getPersianText(text) : texts.PersianToEnglish(text);

    /// <summary>An item's name as a player types it to find the item.</summary>
    public static string getCorrectDescriptionForFilter(string text) => texts.isPersianLanguage ? getPersianText(text).Replace("_", "") : text;

    /// <summary>Whether what a player types is in one of the names.</summary>
    public static bool isNamed(string text, params IEnumerable<string?> names) =>
        TypedName.isIn(getCorrectDescriptionForFilter(text), names.OfType<string>().Select(getCorrectDescriptionForFilter));

    public static string getCorrectEditTextForSave(string text) => texts.isPersianLanguage ? text + SPECIAL_SYMBOL_FOR_PERSIAN : text;

    /// <summary>The sign is for programs alone, whatever language the reader has.</summary>
    public static string? getCorrectEditTextForDisplay(string? text) => text?.Replace(SPECIAL_SYMBOL_FOR_PERSIAN, "");

    /// <summary>A field that shows what a player wrote leaves it as it is.</summary>
    public static void setCorrectNotTranslatedProperty(ITextFieldZephObject? field, string? text)
    {
        if (!string.IsNullOrEmpty(text))
            field?.notTranslate = text.Contains(SPECIAL_SYMBOL_FOR_PERSIAN);
    }
}
