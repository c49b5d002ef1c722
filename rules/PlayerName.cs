namespace engine.core.rules;

/// <summary>How a player can call himself: by a first and a last name, with one blank between them.</summary>
public static class PlayerName
{
    public const int LONGEST = 100;

    /// <summary>Nothing of it would be lost, as it stands while the player writes.</summary>
    public static bool fits(string name) => name.Length <= LONGEST && !name.EndsWith("  ", StringComparison.Ordinal) && name.Trim(' ').Count(letter => letter == ' ') < 2;
}
