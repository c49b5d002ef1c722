/*
 * Checks the rules that count: prices for waiting, amounts that change with time, levels and
 * experience, limits on objects, shared tiles and turning. The cases are mostly chosen at both
 * sides of a border. Time is passed in as a number, so nothing here depends on a clock.
 */
namespace larkmoor.tests;

public class CountingRulesTests
{
    /// <summary>
    /// The upper end of a span still has the lower price: 585 seconds cost 2 and 585.2 cost 3. Less
    /// than a second is free, and from 70201 seconds on the price is seen to stay at 20, even for a
    /// million.
    /// </summary>
    [Theory]
    [InlineData(0.99, 0)]
    [InlineData(1, 2)]
    [InlineData(585, 2)]
    [InlineData(585.2, 3)]
    [InlineData(1560, 3)]
    [InlineData(1561, 4)]
    [InlineData(70200, 19)]
    [InlineData(70201, 20)]
    [InlineData(1e6, 20)]
    public void WaitingHasItsPrice(double seconds, int gold) => Assert.Equal(gold, Prices.speedUp(seconds));

    /// <summary>
    /// Minutes are rounded up before the price is applied: 61 seconds are two minutes, so 2 * 3 =
    /// 6, and 2 * 0.3 = 0.6 becomes 1.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 0)]
    [InlineData(61, 3, 6)]
    [InlineData(61, 0.3f, 1)]
    public void AMinuteBegunIsPaid(long seconds, float gold, int price) => Assert.Equal(price, Prices.byMinute(seconds, gold));

    /// <summary>Amount and next step before, what happens, and both after; a step comes every 120, the limit is 50.</summary>
    [Theory]
    [InlineData(50, -1, "-5", 45, 2000)]
    [InlineData(45, 1050, "-5", 40, 1050)]
    [InlineData(49, 1050, "+5", 54, -1)]
    [InlineData(40, 1001, "until", 40, 1001)]
    [InlineData(40, 1000, "until", 41, 1120)]
    [InlineData(40, 700, "until", 43, 1060)]
    [InlineData(48, 700, "until", 50, -1)]
    public void EnergyComesBack(long amount, long next, string what, long expected, long expectedNext)
    {
        // In the rows -1 stands for no step pending. Until 1000, a step due at 700 is followed by
        // those at 820 and 940, which turns 40 into 43 and leaves 1060. A step due exactly at 1000
        // counts. Reaching 50 ends the steps, while a gift may go beyond it, as 49 + 5 = 54.
        var energy = new Regeneration(amount, next < 0 ? null : next);
        energy = what == "until" ? energy.until(1000, 1, 50, 120) : energy.change(long.Parse(what), 50, 1000, 120);
        Assert.Equal((expected, expectedNext), (energy.amount, energy.nextStep ?? -1));
    }

    /// <summary>In the cold it goes, one by one, and never below nothing.</summary>
    [Theory]
    [InlineData(3, 1000, 2, 1120)]
    [InlineData(3, 500, 0, -1)]
    [InlineData(40, 880, 38, 1120)]
    [InlineData(0, 900, 0, -1)]
    public void WarmthIsLost(long amount, long next, long expected, long expectedNext)
    {
        // The same rule runs downwards with a step of -1 and 0 as the limit. From 880 the steps at
        // 880 and 1000 take 40 to 38; from 500 three steps are enough to reach 0, and no next one
        // is set.
        var warmth = new Regeneration(amount, next).until(1000, -1, 0, 120);
        Assert.Equal((expected, expectedNext), (warmth.amount, warmth.nextStep ?? -1));
    }

    [Fact]
    public void LevelsRiseWithExperience()
    {
        var levels = new LevelRules(Json.parse("""{"levels":[0,10,20]}"""));
        // The table holds the experience for single levels and the threshold is their sum: 10,
        // then 10 + 20 = 30. Level 4 lies two beyond the table, and each of those adds 300000.
        Assert.Equal([10L, 30L, 30L + 2 * 300000], new[] { 1, 2, 4 }.Select(levels.threshold));
        Assert.Equal((2, 30L), (levels.maxLevel, levels.maxExperience));
        Assert.True(levels.canLevelUp(1, 10));
        Assert.False(levels.canLevelUp(1, 9));
        // Beyond the last level of the table no amount of experience helps.
        Assert.False(levels.canLevelUp(3, 1_000_000));
        // An entry is "from level, limit", and the last one reached counts: level 9 still has 50,
        // level 10 has 70.
        Assert.Equal([50, 70, 100], new[] { 9, 10, 25 }.Select(level => LevelRules.energyLimit(Json.parse("""{"max_energy_sets":["1,50","10,70","20,100"]}"""), level)));
    }

    /// <summary>An island is no second farm: what stands there counts at home, too.</summary>
    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(1, 1, true)]
    [InlineData(0, 2, true)]
    public void LimitsCountOverAllPlaces(int here, int elsewhere, bool isReached)
    {
        var farm = new FarmStub { level = 5 };
        var tower = farm.add("""{"id":1,"itemName":"tower","limited":2}""");
        // The tower is limited by its own count, found under its id, and the hive by the count of
        // its kind. Both limits are 2, so the same numbers must give the same answer for both.
        var hive = farm.add("""{"id":2,"itemName":"hive","objectTypeLimit":{"name":"apiary","count":["1,2"]}}""");
        (farm.counts["1"], farm.counts["elsewhere:1"]) = (farm.counts["apiary"], farm.counts["elsewhere:apiary"]) = (here, elsewhere);
        Assert.Equal((isReached, isReached), (Limits.isReached(farm, tower), Limits.isReached(farm, hive)));
    }

    [Theory]
    [InlineData("[]", "[]", 0, "fence", false)]
    [InlineData("""["all"]""", "[]", 0, "rug", true)]
    [InlineData("""["all"]""", """["rug"]""", 0, "rug", false)]
    [InlineData("""["decor"]""", "[]", 0, "rug", true)]
    [InlineData("""["self"]""", "[]", 0, "rug", false)]
    [InlineData("""["self"]""", "[]", 0, "table", true)]
    [InlineData("""["all"]""", "[]", 1, "rug", false)]
    public void SomeThingsShareTheirTiles(string with, string without, int most, string comes, bool allowed)
    {
        var table = new ItemRecord(Json.parse($$"""{"itemName":"table","connectingWith":{{with}},"notConnectingWith":{{without}},"maxConnectingTile":{{most}},"width":2,"height":2}"""));
        var other = comes == "table" ? table : new ItemRecord(Json.parse($$"""{"itemName":"{{comes}}","taskTags":["decor"],"width":1,"height":3}"""));
        // The other thing comes one tile further on, so it covers two of the table's four tiles.
        // That is why a most of 1 refuses the rug, while 0 sets no limit.
        var standing = new Placement.Placed(1, table, Footprint.of(table, 0, 0, 0));
        Assert.Equal(allowed, Placement.mayShare(standing, new(2, other, Footprint.of(other, 1, 0, 0))));
        // Two things on exactly the same area are refused, even where "self" is allowed.
        Assert.False(Placement.mayShare(standing, new(2, table, standing.area)));
    }

    /// <summary>
    /// Zero is part of the round even when the list leaves it out: with "90" alone it goes from 0
    /// to 90 and back. A rotation that isn't listed, such as 45, leads to 0.
    /// </summary>
    [Theory]
    [InlineData(270, "0,90,180,270", 0)]
    [InlineData(45, "0,90,180,270", 0)]
    [InlineData(0, "90", 90)]
    [InlineData(90, "90", 0)]
    [InlineData(180, "s90", 90)]
    public void ObjectsTurnAsTheyMay(int rotation, string allowed, int next) => Assert.Equal(next, Footprint.next(rotation, allowed));
}
