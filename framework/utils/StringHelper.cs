namespace engine.core.utils;

/// <summary>Small work on texts.</summary>
public static class StringHelper
{
    /// <summary>What a timer shows that is not running.</summary>
    public const string STOPPED_TIME = "--:--";

    /// <summary>garden_bed becomes gardenBed, or GardenBed: the name of a class from its name in the configuration.</summary>
    public static string toCamelCase(string text, bool toUpperFirstChar)
    {
        var result = new StringBuilder(text.Length);
        bool upper = toUpperFirstChar;
        foreach (char c in text)
        {
            if (c != '_')
                result.Append(upper ? char.ToUpperInvariant(c) : c);
            upper = c == '_';
        }
        return result.ToString();
    }

    /// <summary>The characters from the start up to, but not including, the end; all the rest when there is no such end.</summary>
    public static string? substringInRange(string? text, int startIndex, int endIndex)
    {
        if (string.IsNullOrEmpty(text))
            return text;
        if (startIndex == endIndex)
            return "";
        return endIndex < startIndex || endIndex >= text.Length ? text[startIndex..] : text[startIndex..endIndex];
    }

    public static string toLowerInvariant(string text) => text.ToLower(CultureInfo.CurrentCulture);
    public static string toUpperInvariant(string text) => text.ToUpper(CultureInfo.CurrentCulture);
    public static string toLowerCurrentCulture(string text) => text.ToLower(CultureInfo.CurrentCulture);
    public static string toUpperCurrentCulture(string text) => text.ToUpper(CultureInfo.CurrentCulture);

    /// <summary>A size as the player is told it: 512B, 1.50KB, 1.50MB.</summary>
    public static string bytesToString(long bytes) => Math.Abs((double)bytes) switch
    {
        < 1024 => $"{bytes}B",
        < 1024 * 1024 => $"{bytes / 1024f:F2}KB",
        _ => $"{bytes / (1024f * 1024f):F2}MB",
    };

    public static string Format(string format, params string[] texts) => string.Format(CultureInfo.InvariantCulture, format, texts);

    /// <summary>Leaves a text alone that has fewer places than there are texts to fill in.</summary>
    public static string TryFormat(string format, params string[] texts)
    {
        int places = 0;
        for (int i = 0; i < texts.Length; i++)
            places += format.AsSpan().Count($"{{{i}}}");
        return texts.Length == 0 || places < texts.Length ? format : Format(format, texts);
    }

    public static string TryFormat(string format, long number) => TryFormat(format, number.ToString(CultureInfo.InvariantCulture));

    /// <summary>Breaks a text behind the word with which a line becomes long enough.</summary>
    public static string? createMultiLineString(string? text, int lineLength)
    {
        if (string.IsNullOrEmpty(text))
            return text;
        var result = new StringBuilder(text.Length + 8);
        int line = 0;
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            result.Append(word).Append(' ');
            line += word.Length + 1;
            if (line < lineLength)
                continue;
            result.Append('\n');
            line = 0;
        }
        return result.ToString();
    }

    /// <summary>Takes out what the server cannot keep: emoji and everything else beyond the basic plane.</summary>
    public static string deleteSurrogateSymbol(string text) => string.Concat(text.Where(c => !char.IsSurrogate(c)));
}
