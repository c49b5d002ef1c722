namespace engine.core.localization.utilities;

/// <summary>
/// Joins the letters of Arabic script for a renderer that only puts sign beside sign from left to right: each letter takes
/// the form that its neighbours ask for, and the line is turned round, all but the numbers and foreign words in it.
/// </summary>
internal static class ArabicLetters
{
    private const char LAM = '\u0644';
    private const char TATWEEL = '\u0640';

    /// <summary>The letter's form for standing alone. Those for the end, the beginning and the middle of a word follow it.</summary>
    private static readonly Dictionary<char, char> FORMS = new()
    {
        ['\u0621'] = '\uFE80', ['\u0622'] = '\uFE81', ['\u0623'] = '\uFE83', ['\u0624'] = '\uFE85', ['\u0625'] = '\uFE87', ['\u0626'] = '\uFE89',
        ['\u0627'] = '\uFE8D', ['\u0628'] = '\uFE8F', ['\u0629'] = '\uFE93', ['\u062A'] = '\uFE95', ['\u062B'] = '\uFE99', ['\u062C'] = '\uFE9D',
        ['\u062D'] = '\uFEA1', ['\u062E'] = '\uFEA5', ['\u062F'] = '\uFEA9', ['\u0630'] = '\uFEAB', ['\u0631'] = '\uFEAD', ['\u0632'] = '\uFEAF',
        ['\u0633'] = '\uFEB1', ['\u0634'] = '\uFEB5', ['\u0635'] = '\uFEB9', ['\u0636'] = '\uFEBD', ['\u0637'] = '\uFEC1', ['\u0638'] = '\uFEC5',
        ['\u0639'] = '\uFEC9', ['\u063A'] = '\uFECD', ['\u0641'] = '\uFED1', ['\u0642'] = '\uFED5', ['\u0643'] = '\uFED9', ['\u0644'] = '\uFEDD',
        ['\u0645'] = '\uFEE1', ['\u0646'] = '\uFEE5', ['\u0647'] = '\uFEE9', ['\u0648'] = '\uFEED', ['\u0649'] = '\uFEEF', ['\u064A'] = '\uFEF1',
        ['\u067E'] = '\uFB56', ['\u0686'] = '\uFB7A', ['\u0698'] = '\uFB8A', ['\u06A9'] = '\uFB8E', ['\u06AF'] = '\uFB92', ['\u06CC'] = '\uFBFC',
    };

    /// <summary>After these the next letter begins anew.</summary>
    private const string ENDING = "\u0622\u0623\u0624\u0625\u0627\u0629\u062F\u0630\u0631\u0632\u0648\u0649\u0698";

    private const string STANDS_ALONE = "\u0621";

    /// <summary>Lam and one of these letters are one sign.</summary>
    private static readonly Dictionary<char, char> WITH_LAM = new()
    {
        ['\u0622'] = '\uFEF5', ['\u0623'] = '\uFEF7', ['\u0625'] = '\uFEF9', ['\u0627'] = '\uFEFB',
    };

    /// <param name="ownDigits">Writes ASCII digits as Arabic-Indic ones.</param>
    public static string join(string text, bool ownDigits) => string.Join('\n', text.Split('\n').Select(line => turnRound(shape(line, ownDigits))));

    private static string shape(string line, bool ownDigits)
    {
        string letters = string.Concat(line.Where(c => !isMark(c)));
        var shaped = new StringBuilder(letters.Length);
        for (int i = 0; i < letters.Length; i++)
        {
            char letter = letters[i];
            if (ownDigits && char.IsAsciiDigit(letter))
            {
                shaped.Append((char)(letter - '0' + '\u0660'));
                continue;
            }
            if (!FORMS.TryGetValue(letter, out char alone))
            {
                shaped.Append(letter);
                continue;
            }
            bool joinsBack = i > 0 && reachesOn(letters[i - 1]) && !STANDS_ALONE.Contains(letter);
            if (letter == LAM && i + 1 < letters.Length && WITH_LAM.TryGetValue(letters[i + 1], out char ligature))
            {
                shaped.Append((char)(ligature + (joinsBack ? 1 : 0)));
                i++;
                continue;
            }
            bool joinsOn = reachesOn(letter) && i + 1 < letters.Length && reachesBack(letters[i + 1]);
            shaped.Append((char)(alone + (joinsBack ? 1 : 0) + (joinsOn ? 2 : 0)));
        }
        return shaped.ToString();
    }

    /// <summary>The small signs above and below the letters.</summary>
    private static bool isMark(char c) => c is (>= '\u064B' and <= '\u065F') or '\u0670';

    private static bool reachesOn(char letter) => letter == TATWEEL || (FORMS.ContainsKey(letter) && !ENDING.Contains(letter) && !STANDS_ALONE.Contains(letter));

    private static bool reachesBack(char letter) => letter == TATWEEL || (FORMS.ContainsKey(letter) && !STANDS_ALONE.Contains(letter));

    /// <summary>Numbers and foreign words keep their order; what stands between two of them stays between them.</summary>
    private static string turnRound(string line)
    {
        if (!line.Any(isArabic))
            return line;
        var turned = new StringBuilder(line.Length);
        for (int end = line.Length; end > 0;)
        {
            if (!keepsOrder(line[end - 1]))
            {
                turned.Append(Utilities.FixBracket(line[--end]));
                continue;
            }
            int start = end - 1;
            for (int at = start - 1; at >= 0 && !isArabic(line[at]); at--)
            {
                if (keepsOrder(line[at]))
                    start = at;
            }
            turned.Append(line, start, end - start);
            end = start;
        }
        return turned.ToString();
    }

    private static bool isArabic(char c) => c is (>= '\uFB50' and <= '\uFDFF') or (>= '\uFE70' and <= '\uFEFF') or TATWEEL;

    private static bool keepsOrder(char c) => !isArabic(c) && char.IsLetterOrDigit(c);
}
