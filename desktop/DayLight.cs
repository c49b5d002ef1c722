namespace larkmoor.desktop;

/// <summary>The light of the hour: rosy in the morning, golden in the evening, and a night that is blue but never too dark to find one's hens.</summary>
static class DayLight
{
    static readonly Vector3 dusk = new(.93f, .78f, .92f), midwinter = new(.46f, .53f, .8f);

    public static readonly (float Hour, Vector3 Light)[] Green = Day(new(.57f, .69f, 1.05f));

    /// <summary>Snow gives back what light there is, and would be blue in that of a summer's night.</summary>
    public static readonly (float Hour, Vector3 Light)[] Snowy = Day(new(.8f, .84f, .93f));

    /// <summary>Where it is always winter, evening comes early, and among so many lamps the snow may be as blue as it likes.</summary>
    public static readonly (float Hour, Vector3 Light)[] Lamplit =
    [
        (0, midwinter), (6.5f, midwinter), (7.6f, new(.95f, .76f, .88f)), (8.8f, Vector3.One),
        (14.5f, Vector3.One), (16, new(1.12f, .9f, .76f)), (17, new(.79f, .74f, .88f)), (18.5f, midwinter), (24, midwinter),
    ];

    static (float Hour, Vector3 Light)[] Day(Vector3 moon) =>
    [
        (0, moon), (4.5f, moon), (6, new(1.05f, .91f, .92f)), (8, Vector3.One),
        (17.5f, Vector3.One), (19.5f, new(1.1f, .93f, .78f)), (20.6f, dusk), (21.5f, Vector3.Lerp(dusk, moon, .6f)), (22.5f, moon), (24, moon),
    ];

    public static Vector3 At(TimeSpan time, (float Hour, Vector3 Light)[] day)
    {
        double hour = time.TotalHours; // as a float the last moments of a day would be its end
        int next = Array.FindIndex(day, moment => moment.Hour > hour);
        var (from, to) = (day[next - 1], day[next]);
        return Vector3.Lerp(from.Light, to.Light, (float)(hour - from.Hour) / (to.Hour - from.Hour));
    }
}
