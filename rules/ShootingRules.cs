namespace engine.core.rules;

/// <summary>What a shot at the fair is worth, and which prizes a score has reached.</summary>
public static class ShootingRules
{
    public const string CLASS = "shooting_range_base";
    public const string SHOOT = "shooting_range_shoot";
    public const string REWARD = "reward";

    /// <summary>The further somebody is, the smaller the target. Nothing in the table is a miss.</summary>
    public static int points(ItemRecord range, int score, int roll)
    {
        var tier = range.shootingScores.members.Select(entry => (limit: int.TryParse(entry.Key, out int limit) ? limit : -1, bands: entry.Value))
            .Where(entry => entry.limit >= score).OrderBy(entry => entry.limit).FirstOrDefault();
        return tier.bands?.FirstOrDefault(band => band.getInt("min_value") <= roll && roll <= band.getInt("max_value"), Json.empty).getInt("score") ?? 0;
    }

    /// <summary>A miss ends the run, once there is something to lose.</summary>
    public static bool canShoot(ItemRecord range, int score, int lastScore, int rolls) => rolls > 0 && score < range.maxScore && (lastScore != 0 || score == 0);

    public static List<Json> prizes(ItemRecord range) => [.. range.shootingRewards.OrderBy(prize => prize.getInt("required_score"))];

    /// <summary>How many of the prizes a score reaches. The last one is drawn with luck, the one before it without.</summary>
    public static int reached(IReadOnlyList<int> requiredScores, int score) => requiredScores.TakeWhile(required => required <= score).Count();
}
