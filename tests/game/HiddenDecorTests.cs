/*
 * Plays the search for hidden things from start to finish against one played server. Each
 * villager's farm is first visited in a session of its own, where the things of the active tasks
 * are clicked. A last session at home then claims the rewards and compares its coins with the
 * server's. What was found carries over between sessions through the server, so the visits must
 * come before the claims.
 */
using engine.core.managers.location;
using larkmoor.businesslogic.hidden.controllers;
using larkmoor.tests.deeds;

namespace larkmoor.tests;

/// <summary>What stands about on the farms of villagers is looked for, found and paid.</summary>
public sealed class HiddenDecorTests
{
    /// <summary>
    /// Asked for at each use, so a session never works with a manager kept from the one before.
    /// </summary>
    private static HiddenDecorGameManager game => HiddenDecorGameManager.instance;

    private static PlayedFarm Begin(PlayedServer server)
    {
        var farm = new PlayedFarm(server);
        farm.Settle();
        return farm;
    }

    [Fact]
    public void EverythingOnTheListCanBeFoundAndIsPaidOnce()
    {
        using var server = new PlayedServer();
        server.Change(turn => turn.Farm.Purse["level"] = 10);
        // The hosts are copied to an array inside Look, and the searching starts after that call
        // has returned.
        foreach (string host in server.Look(turn => larkmoor.server.features.Neighbours.Of(turn.Farm).ToArray())) Search(server, host);
        using var farm = Begin(server);
        Assert.Equal(6, game.allTasks!.Count);
        Assert.All(game.allTasks, task => Assert.True(task.canComplete, task.decor!.itemName));
        long coins = farm.Game.userManager.player.game_coins;
        for (int i = 0; i < 12; i++)
        {
            // With i / 2 the indices run 0, 0, 1, 1 up to 5, 5, so each of the six tasks is
            // claimed twice in a row. The count below must still be 6.
            game.completeHiddenTask(game.allTasks[i / 2]);
            farm.Settle();
        }
        Assert.True(game.commonTask!.canComplete);
        game.getCommonTaskReward();
        farm.Settle();
        Assert.Equal((true, 6), (game.commonTask.isCompleted, game.countCompleteTasks));
        Assert.True(farm.Game.userManager.player.game_coins > coins);
        Assert.Equal(farm.Game.userManager.player.game_coins, server.Look(turn => turn.Farm.Amount("coins")));
        // Tomorrow there is something else.
        farm.Wait(TimeSpan.FromDays(1));
        farm.RunUntil(() => game.countCompleteTasks == 0);
        Assert.Empty(server.Complaints);
    }

    private static void Search(PlayedServer server, string host)
    {
        using var farm = Begin(server);
        Trips.Sail(farm.Game, GameLocations.HOME, GameUser.get(host, host));
        farm.Settle();
        Assert.True(farm.IsVisiting);
        // A copy is walked, since clicks may change the list of tasks.
        foreach (var task in game.allTasks!.ToArray())
        {
            // The search for a task ends when it is no longer active or when nothing on this farm
            // belongs to it; the rest may stand on another host's farm.
            while (task.isActive && farm.All<ObjectBase>().FirstOrDefault(obj => game.connectedTaskWithObject(obj) == task) is { } thing)
            {
                game.clikOnDecor(thing, host);
                farm.Settle();
                Assert.False(farm.IsOver, "the game gave up");
            }
        }
    }
}
