namespace larkmoor.server;

/// <summary>
/// What somebody has had for which contest. When a clock was ahead, he may have been paid before its end: for the place that he has then he only
/// gets what is still missing.
/// </summary>
static class PaidPrizes
{
    /// <summary>More than can end on one evening.</summary>
    const int Most = 40;

    public static Json Missing(Json paid, string contest, Json prize) =>
        Json.obj([.. prize.members.Select(item => (item.Key, Left: item.Value.asLong() - paid[contest].getLong(item.Key))).Where(item => item.Left > 0).Select(item => (item.Key, (Json)item.Left))]);

    public static void Add(Json paid, string contest, Json prize)
    {
        var had = paid.objectAt(contest);
        foreach (var (item, count) in prize.members) had[item] = had.getLong(item) + count.asLong();
        while (paid.count > Most) paid.remove(paid.keys.First());
    }
}
