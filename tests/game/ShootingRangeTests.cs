/*
 * Plays the shooting range on a farm joined to a test server, then compares the score, the shots
 * left and the gold on both sides. Server state is changed before the farm is built on it, so the
 * farm starts from the prepared values. After each action the farm has to settle before either
 * side is read. One theory checks the prize thresholds alone, without a server.
 */
using engine.core.actionProcessor;

namespace larkmoor.tests;

/// <summary>The shooting range: both sides count alike, and a miss ends the run.</summary>
public sealed class ShootingRangeTests
{
    [Fact]
    public void WhoShootsAndTakesHisPrizeHasTheSameOnBothSides()
    {
        using var server = new PlayedServer();
        server.Change(turn =>
        {
            turn.Farm.Purse["level"] = 10;
            turn.Storage["shooting_range_shot"] = 60;
        });
        using var farm = new PlayedFarm(server);
        var range = farm.All<ShootingRangeBase>().Single();
        range.executeSmartAction();
        farm.RunUntil(() => range.sequenceRollOfShots is { Count: > 0 });
        for (int shots = 0; shots < 45; shots++)
        {
            // Once no shot is possible, this pass takes the reward instead, which puts the score
            // back to 0 for the next run. The 45 passes may thus hold several runs.
            if (!range.canShoot)
            {
                range.shootingRangeTakeReward([], []);
                farm.Settle();
                Assert.Equal(0, range.shootingRangeScore);
                continue;
            }
            range.shootingRangeShoot();
            farm.Settle();
            // The next shot needs its rolls, so the loop waits until a sequence is there again.
            farm.RunUntil(() => range.sequenceRollOfShots is { Count: > 0 });
        }
        Assert.Equal(range.shootingRangeScore, server.Look(turn => turn.Farm.Part("range").getInt("score")));
        Assert.Equal(range.currentShotAmmo, server.Look(turn => turn.Storage.getLong("shooting_range_shot")));
        Assert.Empty(server.Forgotten);
        Assert.Empty(server.Complaints);
        // It can be put away like everything else; what it doesn't know it says.
        Assert.True(range.objectActionStatus(farm.Queue, Command.ADD_ITEM_TO_SHED));
        Assert.Throws<ArgumentException>(() => range.objectActionStatus(farm.Queue, "bake"));
    }

    /// <summary>On a fair day whoever hits everything gets the first prize three times, on both sides; a day before he gets it once.</summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(-1, 1)]
    public void AtTheFairTheFirstPrizeIsWorthMore(int day, int times)
    {
        using var server = new PlayedServer();
        server.Clock.Move(server.Look(turn =>
        {
            const long length = 86_400_000;
            var fair = turn.Content.Settings["shooting_range_fair"];
            // Finds the next fair day strictly after today. With every 7, from 3 and today 12, the
            // remainder is 2, so next is 12 + 7 - 2 = 17, two whole periods after 3.
            long today = turn.Now / length, next = today + fair.getInt("every") - (today - fair.getInt("from")) % fair.getInt("every");
            return ((next + day) * length + length / 2 - turn.Now) / 1000;
        }));
        server.Change(turn =>
        {
            turn.Farm.Purse["level"] = 10;
            turn.Farm.Part("range")["score"] = 50;
        });
        using var farm = new PlayedFarm(server);
        var range = farm.All<ShootingRangeBase>().Single();
        long gold = farm.Game.userManager.player.premium;
        Assert.Equal((times, times > 1), (range.multiplierByPromotion, range.hasPromotion));
        range.shootingRangeTakeReward([], []);
        farm.Settle();
        // Only the 8 is multiplied: the purse grows by 26 at the fair and by 10 the day before.
        Assert.Equal(gold + 8 * times + 2, farm.Game.userManager.player.premium);
        Assert.Equal(farm.Game.userManager.player.premium, server.Look(turn => turn.Farm.Amount("gold")));
        Assert.Empty(server.Complaints);
    }

    /// <summary>
    /// Counts the thresholds not above the score: 7 passes 1, 3 and 5, and 10 reaches the last one
    /// exactly.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(7, 3)]
    [InlineData(10, 4)]
    public void AScoreReachesItsPrizes(int score, int reached) => Assert.Equal(reached, ShootingRules.reached([1, 3, 5, 10], score));
}
