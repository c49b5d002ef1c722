using engine.core.actionProcessor;
using engine.core.rules;
using larkmoor.gameobjects.objects;

namespace larkmoor.tests;

/// <summary>The shooting range: both sides count alike, and a miss ends the run.</summary>
public sealed class ShootingRangeTests
{
    [Fact]
    public void WhoShootsAndTakesHisPrizeHasTheSameOnBothSides()
    {
        using var server = new PlayedServer();
        server.Look(turn =>
        {
            turn.Farm.Purse["level"] = 10;
            turn.Storage["shooting_range_shot"] = 60;
            return true;
        });
        using var farm = new PlayedFarm(server, new(new Random(1), 0, server.Answer));
        var range = farm.All<ShootingRangeBase>().Single();
        range.executeSmartAction();
        farm.RunUntil(() => range.sequenceRollOfShots is { Count: > 0 });
        for (int shots = 0; shots < 45; shots++)
        {
            if (!range.canShoot)
            {
                range.shootingRangeTakeReward([], []);
                farm.Settle();
                Assert.Equal(0, range.shootingRangeScore);
                continue;
            }
            range.shootingRangeShoot();
            farm.Settle();
            farm.RunUntil(() => range.sequenceRollOfShots is { Count: > 0 });
        }
        Assert.Equal(range.shootingRangeScore, server.Look(turn => turn.Farm.Map.All.Single(it => it.Item.superClass == ShootingRules.CLASS).More.getInt("score")));
        Assert.Equal(range.currentShotAmmo, server.Look(turn => turn.Storage.getLong("shooting_range_shot")));
        Assert.Empty(server.Complaints);
        // It can be put away like everything else; what it doesn't know it says.
        Assert.True(range.objectActionStatus(farm.Queue, Command.ADD_ITEM_TO_SHED));
        Assert.Throws<ArgumentException>(() => range.objectActionStatus(farm.Queue, "bake"));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(7, 3)]
    [InlineData(10, 4)]
    public void AScoreReachesItsPrizes(int score, int reached) => Assert.Equal(reached, ShootingRules.reached([1, 3, 5, 10], score));
}
