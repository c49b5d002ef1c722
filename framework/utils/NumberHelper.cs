namespace engine.core.utils;

/// <summary>Short number texts, durations of the configuration, and the parsers that every reader of state uses.</summary>
public static class NumberHelper
{
    private static readonly string[] SizeSuffixes = ["bytes", "KB", "MB", "GB", "TB", "PB", "EB", "ZB", "YB"];

    /// <summary>A number as the HUD shows it: 999, 1K, 12.3K, 2.5M. It is cut, never rounded up to what the player hasn't got.</summary>
    public static string formatToShortForm(long value) => value switch
    {
        <= 999 => value.ToString(CultureInfo.InvariantCulture),
        <= 999_999 => formatNumber(value / 1000.0, "K"),
        _ => formatNumber(value / 1_000_000.0, "M"),
    };

    public static string formatNumber(double value, string suffix)
    {
        double tenths = Math.Truncate(value * 10);
        return (tenths / 10).ToString(tenths % 10 == 0 ? "F0" : "F1", CultureInfo.InvariantCulture) + suffix;
    }

    /// <summary>Milliseconds of a duration such as 90s, 30m, 2h or 1d; a plain number counts hours.</summary>
    public static long stageLengthToTime(string text) => StageLength.toMilliseconds(text);

    /// <summary>A byte count in its largest fitting unit.</summary>
    public static string sizeSuffix(long value, int decimalPlaces = 1)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(decimalPlaces);
        if (value < 0)
            return "-" + (value == long.MinValue ? "8.0 EB" : sizeSuffix(-value));

        int unit = 0;
        decimal size = value;
        while (Math.Round(size, decimalPlaces) >= 1000)
        {
            size /= 1024;
            unit++;
        }
        return size.ToString("N" + decimalPlaces, CultureInfo.InvariantCulture) + " " + SizeSuffixes[unit];
    }

    public static int IntParse(string text) => int.Parse(text.Trim(), CultureInfo.InvariantCulture);
    public static uint UIntParse(string text) => uint.Parse(text.Trim(), CultureInfo.InvariantCulture);
    public static long LongParse(string text) => long.Parse(text.Trim(), CultureInfo.InvariantCulture);

    public static bool TryIntParse(string text, out int value) =>
        int.TryParse(text.Trim(), NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    /// <summary>For what players type, who may do so with Persian digits.</summary>
    public static int IntParseWithPersianSymbols(string text) =>
        IntParse(GameContext.text.isPersianLanguage ? GameContext.text.PersianToEnglish(text.Trim()) : text);

    public static float FloatParse(string text) => float.Parse(text.Trim(), CultureInfo.InvariantCulture);
    public static double DoubleParse(string text) => double.Parse(text.Trim(), CultureInfo.InvariantCulture);

    /// <summary>Only "true", in any case and without blanks around it, is true.</summary>
    public static bool BoolParse(string text) => text.ToLowerInvariant() == "true";

    /// <summary>Hexadecimal digits, with or without 0x before them.</summary>
    public static uint UIntParseHex(string text) =>
        uint.Parse(text.Trim().Replace("x", ""), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);

    /// <summary>Carries a value from one range over to another.</summary>
    public static long ConvertRange(long origMin, long origMax, long newMin, long newMax, long origValue) =>
        (long)((double)(newMax - newMin) / (origMax - origMin) * (origValue - origMin) + newMin);

    public static float ConvertRange(float origMin, float origMax, float newMin, float newMax, float origValue) =>
        (origValue - origMin) * ((newMax - newMin) / (origMax - origMin)) + newMin;

    public static double restrict(double value, double min, double max) => value < min ? min : value > max ? max : value;
    public static float restrict(float value, float min, float max) => value < min ? min : value > max ? max : value;
}
