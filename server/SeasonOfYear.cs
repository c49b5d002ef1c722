namespace larkmoor.server;

/// <summary>A season at its place in the calendar. They follow each other through the year, and come again.</summary>
/// <param name="Record">What the content says of it.</param>
/// <param name="Begin">Milliseconds.</param>
/// <param name="Next">When the one after it begins.</param>
public sealed record SeasonOfYear(Json Record, long Begin, long Next)
{
    /// <summary>Six weeks, and then a few days to look at what one has got.</summary>
    public const int Weeks = 6;

    public string Name => Record.getText("name");
    public long End => Begin + Weeks * 7 * Calendar.Day;

    /// <summary>The one that runs at a moment, or was the last to run.</summary>
    public static SeasonOfYear At(Content content, long moment)
    {
        int year = DateTimeOffset.FromUnixTimeMilliseconds(moment).Year;
        var all = (from when in new[] { year - 1, year, year + 1 }
                   from season in content.Settings["season_pass_settings"]["seasons"]
                   select (season, begin: Beginning(when, season.getText("from")))).OrderBy(one => one.begin).ToList();
        int last = all.FindLastIndex(one => one.begin <= moment);
        return new(all[last].season, all[last].begin, all[last + 1].begin);
    }

    static long Beginning(int year, string day) =>
        DateTimeOffset.ParseExact($"{year}-{day}", "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).ToUnixTimeMilliseconds();
}
