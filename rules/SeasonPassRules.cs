namespace engine.core.rules;

/// <summary>The ladder of a season. Game and server look its steps up alike.</summary>
public static class SeasonPassRules
{
    public const string REWARD = "reward";
    public const string GOLDEN_REWARD = "golden_reward";

    /// <summary>The list of a side of a step: that of the player's platform, when the step has one for it.</summary>
    public static string rewardKey(Json? step, string side, string gamePlatform) => step?.has(side + gamePlatform) == true ? side + gamePlatform : side;

    /// <summary>The step that is reached with just so many points.</summary>
    public static Json stepAt(Json season, long points) => season["rewards"].FirstOrDefault(step => step.getLong("points_count") == points) ?? Json.empty;
}
