namespace engine.core.rules.cycle;

/// <summary>A command for an object, with the parameters that decide anything.</summary>
/// <param name="plantId">The seed that is planted.</param>
public readonly record struct FarmCommand(string name, int plantId = 0, int chops = 0)
{
    public const string PICK = "pick";
    public const string SPEED_UP_BY_GOLD = "speed_up_by_gold";
}
