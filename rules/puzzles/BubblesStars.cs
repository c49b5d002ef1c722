namespace engine.core.rules.puzzles;

/// <summary>How well a game of bubbles went: the fewer are left, the more stars there are.</summary>
public static class BubblesStars
{
    private const int GOOD = 2, MANY_POINTS = 1000;

    private static readonly string[] KEYS = ["reward1", "reward2", "reward3"];

    /// <summary>From one to three; -1 when the settings know nothing of so many.</summary>
    public static int of(Json tiers, int left)
    {
        for (int stars = 1; stars <= KEYS.Length; stars++)
        {
            var range = rangeOf(tiers, stars - 1);
            if (range.getInt("min") <= left && left <= range.getInt("max"))
                return stars;
        }
        return -1;
    }

    public static Json rangeOf(Json tiers, int tier) => tiers[tier][KEYS[tier]][0]["range"];

    /// <summary>Where it stands what the stars bring.</summary>
    public static (Json root, string key) prize(Json tiers, int left)
    {
        int stars = of(tiers, left);
        return stars < 0 ? (Json.obj(), "") : (tiers[stars - 1], KEYS[stars - 1]);
    }

    /// <summary>What quests hear of a game.</summary>
    /// <param name="gained">The points that it brought before its last move.</param>
    public static IEnumerable<string> events(Json tiers, int left, long gained)
    {
        yield return "complete_bubbles_game";
        yield return "play_mini_game";
        if (of(tiers, left) >= GOOD)
            yield return "get_two_stars";
        if (gained >= MANY_POINTS)
            yield return "over_1000_points";
    }
}
