/*
 * Opens the chests that playing time earns, and takes compensations and rewards for other games.
 * Act does so through the client's managers. Live and the promise share open, which sends a
 * command for each chest that ready yields; Live does this for chests of an earlier day and asks
 * for a refresh only after open has succeeded.
 */
using engine.core.managers.compensations;
using engine.core.managers.gamepromomanager;
using larkmoor.server;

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
        // Split keeps the empty fields, so this makes twelve strings, and each must stay at its
        // position.
        player.Do("look at another game", () => GamePromoManager.instance.receivePromoReward(new($",{player.Next(3)},Elsewhere,true,{player.Next(3)},,,,false,1,,".Split(','))));
    }

    public override IEnumerable<Promise> Promises => [new("chests for staying", 1, turn => ready(turn).Any() ? $"{turn.Farm.Part("chests").getInt("day")}" : null, open)];

    /// <summary>One that opened last night still stands there, and keeps those of the new day away.</summary>
    public override bool Live(SensiblePlayer player) => player.TakesPart && player.look(turn => turn.Farm.Part("chests").getInt("day") < turn.Now / 1000 / 86_400) && open(player) && player.act(0, "time_reward_refresh");

    private static bool open(SensiblePlayer player) => player.each(ready, chest => player.act(2, "time_reward_get_reward", ("checkpoint_name", chest)));

    private static IEnumerable<string> ready(Turn turn)
    {
        // Durations add up in sort order: with chests of 5 and 10 minutes the second is ready
        // after 15 minutes of play. A chest already taken still counts towards the sum.
        double needed = 0;
        foreach (var (chest, config) in turn.Content.Settings["time_reward_config"]["checkpoints"].members.OrderBy(chest => chest.Value.getInt("sort_order")))
        {
            needed += StageLength.toMilliseconds(config.getText("duration"));
            if (turn.Farm.Part("chests").getLong("played") >= needed && !turn.Farm.Part("chests")["taken"].has(chest))
                yield return chest;
        }
    }
}
