namespace larkmoor.server;

/// <summary>
/// One of the contests that follow each other since a Monday long ago. It runs until half a day before the next, is counted for two
/// hours, and then everybody has time to be proud.
/// </summary>
public readonly record struct Contest(string Key, Json Settings, int Number)
{
    public const int Waits = 2, Active = 1, Counts = 3;

    const long Hour = 3_600_000, Day = 24 * Hour, Rest = 12 * Hour, Counting = 2 * Hour;

    /// <summary>5 January 2026.</summary>
    const long First = 1_767_571_200_000;

    long Length => Settings.getInt("days") * Day;
    public long Start => First + (Number - 1) * Length;
    public long End => Start + Length - Rest;

    /// <summary>Under which a player's score is told.</summary>
    public string Attribute => Settings.getText("cka");

    /// <summary>Under which his best one is told. Only seasons have one, unless the content names it.</summary>
    public string? BestAttribute => Settings.getTextOrNull("best") ?? (Settings.getBool("is_season") ? Attribute + "_best" : null);
    public string Name => $"{Attribute}_{Number}";

    /// <summary>Under which players know it: the week of the year, or the season. We count on from year to year.</summary>
    public int OfYear => (ISOWeek.GetWeekOfYear(DateTimeOffset.FromUnixTimeMilliseconds(Start).UtcDateTime) - 1) / Math.Max(Settings.getInt("days") / 7, 1) + 1;

    /// <summary>What is gathered in it, if not always the same.</summary>
    public string? Product => Settings["products"] is { count: > 0 } all ? all[Number % all.count].asText() : null;

    public Contest Before => this with { Number = Number - 1 };
    public Contest Next => this with { Number = Number + 1 };

    public static Contest At(string key, Json settings, long now) =>
        new(key, settings, (int)(Math.Max(now - First, 0) / (settings.getInt("days") * Day)) + 1);

    /// <summary>What goes on now, and when that ends.</summary>
    public (int state, long until) StateAt(long now) => now < End ? (Active, End) : now < End + Counting ? (Counts, End + Counting) : (Waits, Next.Start);

    /// <summary>Everybody's place is known.</summary>
    public bool IsCounted(long now) => now >= End + Counting;

    /// <summary>The latest of which everybody's place is known.</summary>
    public Contest LastCounted(long now) => IsCounted(now) ? this : Before;
}
