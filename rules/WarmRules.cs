namespace engine.core.rules;

/// <summary>Warmth is lost in cold places, and comes back elsewhere.</summary>
public static class WarmRules
{
    public const int MAXIMUM = 30;

    /// <summary>Frozen hands hold no axe.</summary>
    public static bool canWork(long warm, bool isCold) => warm > 0 || !isCold;

    public static bool isCold(Json gameSettings, int locationId) =>
        gameSettings["kelvarn_locations_config"]["location"][$"{locationId}"].getBool("need_warm_clothes");
}
