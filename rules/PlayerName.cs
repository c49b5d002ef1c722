namespace engine.core.rules;

/// <summary>How a player calls himself. A blank parts his first name from his last one, which may have several words.</summary>
public static class PlayerName
{
    public const int LONGEST = 100;

    private const char BLANK = ' ';
    private const char TIE = '\u00A0';

    /// <summary>Nothing of it would be lost, as it stands while the player writes.</summary>
    public static bool fits(string name) => name.Length <= LONGEST && !name.EndsWith("  ", StringComparison.Ordinal);

    /// <summary>"Ben the Bear" is Ben by his first name. What would split the rest again doesn't break.</summary>
    public static string inTwo(string name)
    {
        string plain = name.Replace(TIE, BLANK).Trim(BLANK);
        int last = plain.IndexOf(BLANK) + 1;
        return plain[..last] + plain[last..].Replace(BLANK, TIE);
    }
}
