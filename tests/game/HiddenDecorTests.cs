using engine.core.managers.location;
using larkmoor.businesslogic.hidden.controllers;
using larkmoor.tests.deeds;

namespace larkmoor.tests;

/// <summary>What stands about on the farms of villagers is looked for, found and paid.</summary>
public sealed class HiddenDecorTests
{
    private static HiddenDecorGameManager game => HiddenDecorGameManager.instance;

    [Fact]
    public void EverythingOnTheListCanBeFoundAndIsPaidOnce()
    {
        using var server = new PlayedServer();
        server.Look(turn => turn.Farm.Purse["level"] = 10);
        using var farm = new PlayedFarm(server, new(new Random(1), 0, server.Answer));
        farm.Settle();
        Assert.Equal(6, game.allTasks!.Count);
        string[] neighbours = [.. farm.Game.neighborsManager.realNeighbours.Select(one => one.farmID)];
        Assert.NotEmpty(neighbours);
        foreach (string host in neighbours)
        {
            Trips.Sail(farm.Game, GameLocations.HOME, GameUser.get(host, host));
            farm.RunUntil(() => farm.Game.userManager.sceneOwner?.farmID == host && farm.Farm.World.isLoaded);
            farm.Settle();
            foreach (var task in game.allTasks.Where(task => task.isActive).ToArray())
            {
                while (task.isActive && farm.All<ObjectBase>().FirstOrDefault(obj => game.connectedTaskWithObject(obj) == task) is { } thing)
                {
                    game.clikOnDecor(thing, host);
                    farm.Settle();
                }
            }
            GameContext.windowsManager.closeAll(); // he was thanked for coming
            farm.Settle();
            Trips.Sail(farm.Game, null, farm.Game.userManager.player);
            farm.RunUntil(() => !farm.IsVisiting && farm.Farm.World.isLoaded);
            farm.Settle();
        }
        Assert.All(game.allTasks, task => Assert.True(task.canComplete, task.decor!.itemName));
        long coins = farm.Game.userManager.player.game_coins;
        foreach (var task in game.allTasks.ToArray())
        {
            game.completeHiddenTask(task);
            farm.Settle();
            game.completeHiddenTask(task);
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
}
