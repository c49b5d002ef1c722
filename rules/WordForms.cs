namespace engine.core.rules;

/// <summary>Which of the three forms of a word goes with a number, that for 1, for 2 or for 5, and how the two stand together.</summary>
public static class WordForms
{
    public static int slavic(long number) => number % 100 is >= 11 and <= 14 ? 2 : (number % 10) switch
    {
        1 => 0,
        2 or 3 or 4 => 1,
        _ => 2,
    };

    /// <summary>21 is like 1, and all of 10 to 20 like 0.</summary>
    public static int latvian(long number) => number % 100 is >= 11 and <= 19 ? 2 : (number % 10) switch
    {
        1 => 0,
        0 => 2,
        _ => 1,
    };

    /// <summary>"3 loaves of bread". Japanese counts without a gap.</summary>
    public static string counted(long number, string form, string? locale) => locale == "ja_JP" ? $"{number}{form}" : $"{number} {form}";
}
