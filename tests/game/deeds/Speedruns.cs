using larkmoor.businesslogic.speedrun.controllers;

namespace larkmoor.tests.deeds;

/// <summary>Races against the clock.</summary>
public sealed class Speedruns : TriedFeature
{
    public override double Share => .4;

    public override IEnumerable<string> News => ["speedrun_data"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        if (player.Pick(SpeedrunManager.instance.speedruns.Values.Where(race => race.isActiveState || race.isCompletedState)) is not { } race) return;
        if (player.Pick(race.rewards.Where(stage => stage.canReceiveReward)) is { } stage) player.Do("take a prize of a race", stage.receiveReward);
        else if (race.canClose) player.Do("close a race", race.closeSpeedRun);
    }
}
