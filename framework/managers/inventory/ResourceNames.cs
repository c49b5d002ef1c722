namespace engine.core.managers.inventory;

/// <summary>The names of everything that is counted and has no place on the map.</summary>
public class ResourceNames
{
    public const string GAME_COINS = "coins";
    public const string PREMIUM_CURRENCY = "gold";
    public const string EXPERIENCE = "exp";
    public const string LEVEL = "level";
    public const string DAY_IN_GAME = "day_in_game";
    public const string NEIGHBORS = "neighbors";
    public const string VIP_EXP = "vip_exp";
    public const string VIP_LEVEL = "vip_level";
    public const string REWARDED_VIDEO_ITEM = "rewarded_video_item";
    public const string RANDOM_PRESENT = "random_present";
    public const string ACHIEVEMENT_COMPLETED = "achievement_completed";
    public const string UNION_LIKE = "union_like";
    public const string SEASON_PASS_POINTS = "season_pass_points";

    private sealed class Names : List<string>
    {
        public Names() => AddRange(
        [
            GAME_COINS, PREMIUM_CURRENCY, EXPERIENCE, LEVEL, NEIGHBORS, REWARDED_VIDEO_ITEM, RANDOM_PRESENT, DAY_IN_GAME,
            ACHIEVEMENT_COMPLETED, UNION_LIKE, SEASON_PASS_POINTS,
        ]);
    }

    /// <summary>Those that the framework knows, and those that the game adds at its start.</summary>
    public static List<string> ALL => GameRoot.single<Names>();
}
