namespace engine.core.rules;

/// <summary>Why a command can't be paid for or isn't allowed: an item, how many are needed (or allowed), and how many there are.</summary>
public sealed record Shortage(int code, ItemRecord item, long required, long current, string? unlockerName = null)
{
    public const int INSUFFICIENT_RESOURCE = 1;
    public const int WRONG_RESOURCE = 2;
    public const int LIMIT_IS_REACHED = 3;
    public const int NEED_DEPENDENCY_OBJECT = 4;
    public const int NEED_MODE_POWER = 5;
    public const int PSEUDO_LIMIT_IS_REACHED = 6;
}
