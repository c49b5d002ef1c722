using System.Globalization;

namespace engine.core.rules;

/// <summary>How the configuration writes durations: a number and one letter, "90s", "30m", "2h", "1d"; without a letter it counts hours.</summary>
public static class StageLength
{
    private const long HOUR = 3_600_000;

    private static readonly (char letter, long milliseconds)[] UNITS = [('s', 1000), ('m', 60_000), ('h', HOUR), ('d', 24 * HOUR)];

    public static long toMilliseconds(string text)
    {
        foreach (var (letter, milliseconds) in UNITS)
        {
            if (text.Contains(letter))
                return parse(text.Replace(letter, ' ')) * milliseconds;
        }
        return parse(text) * HOUR;
    }

    private static long parse(string text) => int.Parse(text.Trim(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
}
