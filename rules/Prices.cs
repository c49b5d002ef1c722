namespace engine.core.rules;

/// <summary>What waiting costs in premium currency.</summary>
public static class Prices
{
    public const int MAX_PREMIUM_COST = 20;

    /// <summary>For the end of a wait. The longer it is, the less a further hour costs, up to a highest price.</summary>
    public static int speedUp(double seconds)
    {
        if (seconds < 1)
            return 0;
        double root = Math.Sqrt(2 * 1560 * Math.Ceiling(seconds) + 608400);
        return (int)Math.Min(Math.Ceiling((root - 780) / 780) + 1, MAX_PREMIUM_COST);
    }

    /// <summary>For each minute begun.</summary>
    public static int byMinute(long seconds, int goldPerMinute) => goldPerMinute * (int)Math.Ceiling(seconds / 60.0);

    /// <summary>The same at a broken price, rounded up in the end.</summary>
    public static int byMinute(long seconds, float goldPerMinute) =>
        (int)Math.Ceiling((float)(Math.Ceiling(seconds / 60.0) * goldPerMinute));
}
