using System.Text.RegularExpressions;

namespace engine.core.localization.utilities;

/// <summary>Prepares texts that run from right to left for labels that can only write from left to right.</summary>
public static partial class Utilities
{
    private const char ARABIC_YEH = '\u064A';
    private const char FARSI_YEH = '\u06CC';
    private const char ZERO_WIDTH_NON_JOINER = '\u200C';

    /// <summary>From this code on letters are treated as if they might run from right to left.</summary>
    private const int FIRST_RTL_CODE = 1000;

    public static string? Persian(string? text) => text == null ? null : shape(text, ownDigits: true);

    /// <summary>As <see cref="Persian"/>, with the digits as they are.</summary>
    public static string? RevertPersian(string? text) => text == null ? null : shape(text, ownDigits: false);

    public static string? CleanForPersian(string? text) => text?.Replace(ARABIC_YEH, FARSI_YEH);

    public static bool HasRtl(string text) => text.Any(c => c >= FIRST_RTL_CODE);

    public static bool IsRtl(string? text) => !string.IsNullOrEmpty(text) && text[0] > FIRST_RTL_CODE;

    public static bool IsNullOrEmpty(string? text) => string.IsNullOrEmpty(text);

    private static string shape(string text, bool ownDigits) => string.Concat(
        ArabicLetters.join(CleanForPersian(text)!, ownDigits)
            .Where(c => c != ZERO_WIDTH_NON_JOINER)
            .Select(c => c is >= '\u0660' and <= '\u0669' ? (char)(c - '\u0660' + '\u06F0') : c));

    // ---- numbers and brackets in a line that was turned round ----

    /// <summary>Turns numbers with their brackets round, and the numbers alone back.</summary>
    public static string? FixSymbolsOrder(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return text;
        string turned = reverseAll(text, Regex.Matches(text, @"[\d,'(',')','\[','\]','{','}']+"));
        return reverseAll(turned, Regex.Matches(turned, @"\d+"));
    }

    /// <summary>Turns each number round with the one sign before and behind it.</summary>
    public static string? FixSymbolsOrder2(string? text) =>
        string.IsNullOrEmpty(text) ? text : FixBrackets(reverseAll(text, Regex.Matches(text, @"['(',')','\[','\]','{','}']?[\d]+['(',')','\[','\]','{','}']?")));

    public static string? FixBrackets(string? text) => string.IsNullOrEmpty(text) ? text : string.Concat(text.Select(FixBracket));

    public static char FixBracket(char bracket) => bracket switch
    {
        '(' => ')',
        ')' => '(',
        '[' => ']',
        ']' => '[',
        '{' => '}',
        '}' => '{',
        _ => bracket,
    };

    private static string reverseAll(string text, MatchCollection matches)
    {
        foreach (Match match in matches)
            text = text.Replace(match.Value, string.Concat(match.Value.Reverse()));
        return text;
    }
}
