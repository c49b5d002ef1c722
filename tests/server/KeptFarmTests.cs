/*
 * Lays out farms that earlier versions kept and checks that nothing of them changes or gets lost,
 * and that they can still be played. Each kept file is a test case of its own, and each level in
 * it gets a new store and a clock set to the moment of that farm.
 */
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Who has played with an earlier version goes on with this one.</summary>
public sealed class KeptFarmTests
{
    public static readonly int[] LEVELS = [8, 12, 18, 25, 30, 45];

    /// <summary>So many of them the first versions kept.</summary>
    private const int FIRST = 5;

    private static readonly Content _content = Content.Share(TriedContent.Own);

    public static TheoryData<string> Versions => [.. KeptFarms.Files.Select(file => Path.GetFileName(file))];

    [Theory, MemberData(nameof(Versions))]
    public void FarmsOfEarlierVersionsOpen(string version)
    {
        var kept = KeptFarms.Read(KeptFarms.Files.Single(file => Path.GetFileName(file) == version));
        // Files hold the first levels of LEVELS in this order. One with three farms would still be
        // compared with five, and fail.
        Assert.Equal(LEVELS.Take(Math.Max(kept.count, FIRST)).Select(level => $"{level}"), kept.keys);
        foreach (string level in kept.keys)
        {
            using var store = new FarmStore(null);
            var clock = new ManualClock();
            clock.Move((KeptFarms.MomentOf(kept[level]) - clock.GetUtcNow()).TotalSeconds);
            var farms = new Farms(store, _content, new FeatureBook(), "salt", clock);
            string farm = farms.Found();
            farms.LayOut(farm, kept[level]);
            var laidOut = farms.Copy(farm);
            // Features that came since then have nothing there yet.
            foreach (string since in laidOut["parts"].keys.Except(kept[level]["parts"].keys).ToList())
            {
                // A part unknown to the kept farm must be empty; it is then removed, so that the
                // texts below can be equal.
                Assert.Equal(0, laidOut["parts"][since].count);
                laidOut["parts"].remove(since);
            }
            Assert.Equal(kept[level].toText(), laidOut.toText());

            var lost = kept[level]["objects"].keys.Where(id => farms.Work(farm, turn => turn.Farm.Map.Find(int.Parse(id)) == null));
            Assert.Empty(lost);
            // The moves add up: the farm is opened after 0, 1 and 101 days.
            foreach (int days in new[] { 0, 1, 100 })
            {
                clock.Move(days * 24 * 3600);
                string answer = farms.Play(farm, new Batch(new Dictionary<string, string> { ["command"] = "get_user_data" }))!;
                Assert.DoesNotContain("<error>", answer);
                Assert.Equal(level, $"{farms.Work(farm, turn => turn.level)}");
            }
        }
    }
}
