namespace larkmoor.server;

/// <summary>
/// Days and weeks, which change at midnight everywhere. Of what happened on a day its moment is kept: it goes back with a clock that was ahead
/// (<see cref="SetBack"/>). What a wrong clock has ended before its time goes on: whoever turns a page lays the old one aside.
/// </summary>
static class Calendar
{
    public const long Day = 86_400_000, Week = 7 * Day;

    /// <summary>The first of January 1970 was a Thursday, and weeks begin on Mondays.</summary>
    const long FirstMonday = 4 * Day;

    /// <summary>Nobody's clock is put right after more pages than that.</summary>
    const int MostAside = 3;

    /// <param name="kept">The moment. Older farms have the number of the day instead.</param>
    public static bool IsToday(PlaceTurn turn, long kept) => DayOf(kept) == turn.Now / Day;

    /// <inheritdoc cref="IsToday"/>
    public static long DayOf(long kept) => kept < Day ? kept : kept / Day;

    public static long EndOfDay(long moment) => (moment / Day + 1) * Day;

    public static long EndOfWeek(long moment) => (moment - FirstMonday) / Week * Week + FirstMonday + Week;

    /// <summary>It is over, or it began while the clock was ahead. No player's own clock is as far ahead as that.</summary>
    /// <param name="now">By the player's clock.</param>
    public static bool IsOver(PlaceTurn turn, long now, long end, long length) => end <= now || end - length > turn.Now + Turn.ClocksDiffer;

    public static void LayAside(Json pages, long end, Json page)
    {
        pages[Key(end)] = page;
        while (pages.count > MostAside) pages.remove(pages.keys.First());
    }

    /// <returns>The page that ends then, if it was begun before. Nothing for a new one.</returns>
    public static Json TakeBack(Json pages, long end)
    {
        var page = pages[Key(end)];
        pages.remove(Key(end));
        return page;
    }

    static string Key(long end) => end.ToString(CultureInfo.InvariantCulture);
}
