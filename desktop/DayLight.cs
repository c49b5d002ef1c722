namespace larkmoor.desktop;

/// <summary>The light of the hour: rosy in the morning, golden in the evening, and a night that is blue but never too dark to find one's hens.</summary>
static class DayLight
{
    static readonly Vector3 moon = new(.57f, .69f, 1.05f);

    /// <summary>Snow gives back what light there is, so that it is never darker than this.</summary>
    static readonly Vector3 snow = new(.76f, .82f, .96f);

    static readonly (float Hour, Vector3 Light)[] day =
    [
        (0, moon), (4.5f, moon), (6, new(1.05f, .91f, .92f)), (8, Vector3.One),
        (17.5f, Vector3.One), (19.5f, new(1.1f, .93f, .78f)), (20.6f, new(.93f, .78f, .92f)), (21.5f, new(.72f, .73f, 1.04f)), (22.5f, moon), (24, moon),
    ];

    public static Vector3 At(TimeSpan time, bool isSnowy) => isSnowy ? Vector3.Max(At(time), snow) : At(time);

    static Vector3 At(TimeSpan time)
    {
        float hour = (float)time.TotalHours;
        int next = Array.FindIndex(day, moment => moment.Hour > hour);
        var (from, to) = (day[next - 1], day[next]);
        return Vector3.Lerp(from.Light, to.Light, (hour - from.Hour) / (to.Hour - from.Hour));
    }
}
