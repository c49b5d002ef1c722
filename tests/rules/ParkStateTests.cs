/*
 * Checks the sums of the winter park against a small configuration: levels of the park, its charm,
 * its dog, its elves and its gift boxes. A private subclass gives the abstract state its
 * configuration and lets a test set experience and charm directly. The constructor reads an empty
 * state first, so each test begins with a new park and changes what it needs. Most cases lie just
 * below and just on a threshold, where a wrong comparison shows.
 */
using engine.core.rules.park;

namespace larkmoor.tests;

/// <summary>Both sides of the winter park count by these numbers.</summary>
public class ParkStateTests
{
    private const int BOX = ParkState.FIR_SMALL_GIFT;

    /// <summary>
    /// Four thresholds for the park make four levels. The box has two levels, at 10 and at 30, and
    /// only two elves are known here; tests rely on "friendly_elf" not being among them.
    /// </summary>
    private readonly TriedPark _park = new(Json.parse("""
        {
          "exp_for_level_up": [0, 100, 250, 500],
          "gifts": [{ "id": 70845, "max_level": 2, "clicks_for_level": "10,30" }],
          "reward_dog_level": ["5,40", "10,90"],
          "elfs": { "merry_elf": { "time_to_search": "10m", "rewards": [{ "name": "santa_staff" }, { "name": "snowball", "count": 3 }] }, "elf_with_present": {} }
        }
        """));

    /// <summary>
    /// xUnit makes a new instance for each case, so no case sees what another did to the park.
    /// </summary>
    public ParkStateTests() => _park.read(Json.obj());

    private sealed class TriedPark(Json config) : ParkState
    {
        /// <summary>
        /// Returned by the two overrides below, so a test can set them without earning anything.
        /// </summary>
        public long exp, charm;
        public override Json config { get; } = config;
        protected override long firExp => exp;
        protected override long attractivenessExp => charm;
    }

    [Fact]
    public void WhatIsNotToldIsAsInANewPark()
    {
        // Only some keys are told. The others take the values of a new park: 5 keys, 200
        // snowballs, level 1. A moment comes in seconds and is kept in milliseconds, so 12 becomes
        // 12,000.
        _park.read(Json.parse("""{ "ss": 7, "dntp": 12, "ime": { "ic": 3, "is": 0 } }"""));
        Assert.Equal((7, 5, 200, 1, 0), (_park.santaStaff, _park.christmasKey, _park.snowball, _park.locationLevel, _park.dogExp));
        Assert.Equal(12_000, _park.dogNextTickPlay);
        Assert.Equal((1, 1), (_park.getElfLevel("merry_elf"), _park.getElfLevel("elf_with_present")));
        // An elf of whom there are no copies has level 1 all the same, but he can't be sent.
        Assert.False(_park.sendElf(ParkState.INFO_ELF_WITH_PRESENT, 0), "nobody has him");
        var told = _park.write();
        _park.read(told);
        // What is written, read and written again must be the same text, or a state would change
        // each time it is stored.
        Assert.Equal($"{told}", $"{_park.write()}");
    }

    /// <summary>
    /// The level is the number of thresholds reached: 499 has passed 0, 100 and 250, which makes 3.
    /// Beyond the last one it stays at 4.
    /// </summary>
    [Theory]
    [InlineData(99, 1)]
    [InlineData(100, 2)]
    [InlineData(499, 3)]
    [InlineData(500, 4)]
    [InlineData(9999, 4)]
    public void ExperienceMakesThePark(long exp, int level) => Assert.Equal(level, _park.locationLevelForExp(exp));

    [Fact]
    public void EachLevelBringsItsPresent()
    {
        (_park.locationLevel, _park.exp) = (2, 600);
        Assert.Equal(["level_gift", "level_gift"], _park.raiseLocation());
        Assert.Equal(3, _park.locationLevel);
        // A second call with the same experience brings nothing, so no present is given twice.
        Assert.Empty(_park.raiseLocation());
    }

    [Theory]
    [InlineData(74, 0)]
    [InlineData(75, 1)]
    [InlineData(174, 1)]
    [InlineData(175, 2)]
    [InlineData(625, 5)]
    public void CharmHasLevels(long charm, int level)
    {
        _park.charm = charm;
        Assert.Equal(level, _park.getAttractivenessLevelByExp());
        // The maximum of a level is the first value of the next. For 75 points that means level 1,
        // which runs from 75 to 175 - 1.
        Assert.InRange(charm, level == 0 ? 0 : _park.maxAttractivenessExpForLevel(level - 1), _park.maxAttractivenessExpForLevel(level) - 1);
    }

    /// <summary>
    /// Level 2 runs from 5 up to and including 10; level 3 begins at 11.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(4, 1)]
    [InlineData(5, 2)]
    [InlineData(10, 2)]
    [InlineData(11, 3)]
    public void TheDogLearns(long exp, int level) => Assert.Equal(level, _park.levelDog(exp));

    /// <summary>
    /// An elf missing from the configuration costs nothing and brings nothing, whatever his level
    /// and the bonus.
    /// </summary>
    [Theory]
    [InlineData("merry_elf", 1, 0, 100, 13)]
    [InlineData("elf_with_present", 8, 0, 540, 90)] // 108.5 goes to the even neighbour
    [InlineData("merry_elf", 1, 20, 115, 15)]
    [InlineData("friendly_elf", 9, 20, 0, 0)]
    public void ElvesHaveTheirPrice(string elf, int level, int bonus, int price, int staff)
    {
        // The level is written straight into the elf's own node, which is found by his name on the
        // server and not by the one in the configuration.
        _park.elfs[_park.getElfServerNameString(elf)].set(ParkState.INFO_LEVEL, level);
        _park.elfBonus = bonus;
        Assert.Equal((price, staff), (_park.getElfSpeedUpCost(elf), _park.getElfRewardStaffCount(elf)));
    }

    /// <summary>For each five minutes that have begun.</summary>
    [Theory]
    [InlineData(600, 100)]
    [InlineData(301, 100)]
    [InlineData(300, 50)]
    [InlineData(1, 50)]
    [InlineData(0, 0)]
    public void WhoIsNearlyBackCostsLess(long seconds, int price) => Assert.Equal(price, _park.elfSpeedUpPrice("merry_elf", seconds));

    /// <summary>
    /// Three copies make level 2 and seven make level 3; one fewer isn't enough.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 1)]
    [InlineData(3, 2)]
    [InlineData(6, 2)]
    [InlineData(7, 3)]
    public void CopiesRaiseAnElf(int count, int level)
    {
        _park.elfs[ParkState.INFO_MERRY_ELF].set(ParkState.INFO_COUNT, count);
        Assert.Equal(level, _park.getElfLevelByCount("merry_elf"));
        Assert.InRange(count, level == 1 ? 0 : _park.getCountElfsByLevel(level - 1), _park.getCountElfsByLevel(level) - 1);
    }

    /// <summary>At the top there is no next threshold to ask for.</summary>
    [Fact]
    public void ABoxGetsAsGoodAsItGets()
    {
        _park.smallGiftExp = 29;
        // The parts of a tuple are worked out from left to right, so the second call sees what the
        // first one did. 29 points reach 10 but not 30: one step and no more.
        Assert.Equal((true, false, 1), (_park.improveGift(BOX), _park.improveGift(BOX), _park.smallGiftLevel));
        _park.smallGiftExp = 9999;
        // Level 2 is the highest, so the second call says no however many points there are. The
        // list of gifts is numbered from one, hence level_3 for level 2.
        Assert.Equal((true, false, "level_3"), (_park.improveGift(BOX), _park.improveGift(BOX), _park.giftList(BOX)));
        Assert.Equal(30, _park.giftExpForLevel(BOX, 2));
    }
}
