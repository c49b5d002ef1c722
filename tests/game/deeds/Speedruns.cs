/*
 * Tries the races in two ways: Act lets the random player deal with one race that is active or
 * completed, while Promises hands finish to the sensible player. finish joins its halves with |,
 * so closing is tried even after a prize was taken, and its closing lambda ends in && false, so it
 * yields false whatever came of the order.
 */
using larkmoor.businesslogic.speedrun.controllers;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Races against the clock.</summary>
public sealed class Speedruns : TriedFeature
{
    public override double Share => .4;

    public override IEnumerable<string> News => ["speedrun_data"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        // Closing is considered only when no stage of the picked race has a prize ready, so one
        // call never does both.
        if (player.Pick(SpeedrunManager.instance.speedruns.Values.Where(race => race.isActiveState || race.isCompletedState)) is not { } race) return;
        if (player.Pick(race.rewards.Where(stage => stage.canReceiveReward)) is { } stage) player.Do("take a prize of a race", stage.receiveReward);
        else if (race.canClose) player.Do("close a race", race.closeSpeedRun);
    }

    /// <summary>
    /// The text names the races that have "isa", each with its month, so it changes when a month
    /// does; without such races it is null.
    /// </summary>
    public override IEnumerable<Promise> Promises => [new("races", 31, turn => string.Join(' ', races(turn).Where(race => race.Value.has("isa")).Select(race => $"{race.Key} {race.Value.getInt("month")}")) is { Length: > 0 } all ? all : null, finish)];

    private static IEnumerable<KeyValuePair<string, Json>> races(Turn turn) => turn.Farm.Part("speedruns").members;

    /// <summary>He takes the prizes of what he has done in time.</summary>
    private static bool finish(SensiblePlayer player) => player.each(turn => races(turn).Where(race => race.Value.has("isa")).SelectMany(race =>
            turn.Content.Settings["speedrun_config"]["events"].First(one => one.getText("name") == race.Key)["task_ids"].Select(id => (race.Key, id: id.asInt()))
                .Where(stage => new PlayerQuests(turn).Find(stage.id) is { isTaskCompleted: true, IsFailed: false } && !race.Value["ira"].Any(taken => taken.asInt() == stage.id))),
        stage => player.act(3, "receive_speedrun_reward", ("speedrun", stage.Key), ("task", $"{stage.id}")))
        | player.each(turn => races(turn).Where(race => race.Value.getInt("isa") == 20).Select(race => race.Key), race => player.act(2, "speedrun_close", ("speedrun", race)) && false);
}
