namespace engine.core.rules;

/// <summary>Whom a player has asked to come. Only his network knows whether he did, so each friend counts once, and a few a day.</summary>
public static class InvitationRules
{
    private const long DAY = 86_400_000;
    private const int MOST_A_DAY = 5;
    private const int MOST_KEPT = 300;

    /// <param name="counted">The day on which each has counted, by his id in the network. Whoever counts now is added.</param>
    /// <param name="now">In milliseconds.</param>
    /// <returns>How many of them count now.</returns>
    public static int count(Json counted, IEnumerable<string> ids, long now)
    {
        long today = now / DAY;
        int left = Math.Max(MOST_A_DAY - counted.Count(day => day.asLong() == today), 0);
        string[] fresh = [.. ids.Distinct().Where(id => id != "" && !counted.has(id)).Take(left)];
        foreach (string id in fresh)
            counted[id] = today;
        while (counted.count > MOST_KEPT)
            counted.removeAt(0);
        return fresh.Length;
    }
}
