using engine.core.managers.compensations;
using engine.core.managers.gamepromomanager;

namespace larkmoor.tests.deeds;

/// <summary>What the game itself gives: chests for staying, for a fault, for looking at another game.</summary>
public sealed class Presents : TriedFeature
{
    public override double Share => .6;

    public override IEnumerable<string> News => ["time_reward_manager_data"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        var chests = farm.Game.timeRewardManager!;
        if (player.Pick(chests.checkpoints?.Keys ?? Enumerable.Empty<string>()) is { } chest) player.Do("open a chest", () => chests.getReward(chest));
        player.Do("take what is owed", CompensationsManager.instance.onGiveRewards);
        player.Do("look at another game", () => GamePromoManager.instance.receivePromoReward(new($",{player.Next(3)},Elsewhere,true,{player.Next(3)},,,,false,1,,".Split(','))));
    }
}
