/*
 * Plays whole days on a farm through Life and judges them by its complaints. The helper live runs
 * a given number of days, writes the table and hands back the complaints: the three-week test
 * wants none, the explicit Live only prints. KeepFarms drives a Life of its own and stores the
 * farm at chosen levels.
 */
using System.Globalization;
using larkmoor.art;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Whoever comes every evening finds something every evening.</summary>
[Trait("speed", "slow")]
public sealed class LifeTests(ITestOutputHelper output)
{
    private const int WEEKS = 3, EVERYTHING_IS_OPEN = 30;

    private static readonly Content _content = Content.Share(TriedContent.Own);

    [Fact]
    public void ThreeWeeksKeepTheirPromises()
    {
        using var player = new SensiblePlayer(_content, farm: KeptFarms.Latest(EVERYTHING_IS_OPEN)) { SessionsADay = 1, TakesPart = true };
        Assert.Empty(live(player, WEEKS * 7));
    }

    /// <summary>No test: tools/year prints the table of a long life.</summary>
    [Fact(Explicit = true)]
    public void Live()
    {
        using var player = new SensiblePlayer(_content) { SessionsADay = 2, TakesPart = true };
        live(player, int.Parse(Environment.GetEnvironmentVariable("DAYS") ?? "365", CultureInfo.InvariantCulture));
    }

    /// <summary>No test: tools/farms runs it when a version is finished.</summary>
    [Fact(Explicit = true)]
    public void KeepFarms()
    {
        using var player = new SensiblePlayer(_content) { SessionsADay = 2, TakesPart = true };
        var (life, farms) = (new Life(player), Json.obj());
        // Has to be set before the first day, since the farms are gathered only in this callback.
        // The loop below ends on their number, so it needs a rise to each level in LEVELS.
        player.HasRisen = () =>
        {
            if (KeptFarmTests.LEVELS.Contains(player.Level))
                farms.set($"{player.Level}", player.LeaveFarm());
        };
        while (farms.count < KeptFarmTests.LEVELS.Length)
            life.LiveOneDay();
        output.WriteLine(KeptFarms.Write(Path.Combine(Folders.Root, "tests", "farms"), farms));
    }

    private List<string> live(SensiblePlayer player, int days)
    {
        var life = new Life(player);
        while (life.Day < days)
            life.LiveOneDay();
        // Written before the complaints are returned, so the table is there also when the caller's
        // assertion fails.
        output.WriteLine($"level {player.Level} after {days} days\n{life}");
        foreach (var refused in player.Diary.Refused.OrderByDescending(one => one.Value).Take(25))
            output.WriteLine($"{refused.Value,6} times {refused.Key}");
        return [.. life.Complaints];
    }
}
