using engine.core;
using engine.core.gameobject.objects;
using engine.core.rules;
using engine.core.utils;
using larkmoor.actionprocessor;
using larkmoor.businesslogic.dialogs.views;
using larkmoor.businesslogic.levelup.controllers;
using larkmoor.businesslogic.orders.controllers;
using larkmoor.businesslogic.orders.models;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Quests and orders of one farm, in the game and on its server.</summary>
public sealed class QuestTests : IDisposable
{
    private readonly PlayedServer server = new();
    private PlayedFarm farm;

    public QuestTests()
    {
        farm = Start();
        farm.Settle(); // some quests are done as soon as they begin
    }

    public void Dispose()
    {
        farm.Dispose();
        server.Dispose();
    }

    private PlayedFarm Start() => new(server, new BadLine(new Random(1), 0, server.Answer));

    private void StartAgain()
    {
        farm.Settle();
        farm.Dispose();
        farm = Start();
        Assert.True(server.Complaints.Count == 0, string.Join('\n', server.Complaints));
    }

    private TaskBase Quest(string name) => farm.Farm.Manager.taskManager!.getTaskByName(name)!;
    private static OrderDetailBase FirstOrder => OrderManager.instance.ordersData[0];

    [Fact]
    public void ATicketBringsItsQuest()
    {
        farm.RunUntil(() => Quest("ticket_seller").canCompleteTask);
        Assert.False(Quest("ticket_holders").isActiveTask);
        Quest("ticket_seller").completeQuest();
        farm.RunUntil(() => Quest("ticket_holders").isActiveTask);
        StartAgain();
        Assert.Equal((true, true), (Quest("ticket_seller").isTaskCompleted, Quest("ticket_holders").isActiveTask));
    }

    [Fact]
    public void WhatWasReadIsntNewTomorrow()
    {
        farm.RunUntil(() => Quest("first_bed").isActiveTask);
        StartAgain();
        Assert.True(Quest("first_bed").isNewTask);
        farm.Farm.Manager.analyticsManager.trackUniqueTaskOpenWindow("first_bed");
        StartAgain();
        Assert.False(Quest("first_bed").isNewTask);
    }

    [Fact]
    public void TicketsFromFilmsPayForAGoal()
    {
        var worth = Json.parse("""[{ "gold_per_video": 3 }]""");
        long tickets() => server.Look(turn => turn.Storage.getLong("film_ticket"));
        server.Look(turn =>
        {
            turn.Content.Quests[2].goalSkip = worth;
            turn.Storage["film_ticket"] = 5;
            return turn.Farm.Part("quests_done")["1"] = turn.Now;
        });
        StartAgain();
        farm.RunUntil(() => Quest("bring_boots").isActiveTask);
        Quest("bring_boots").taskData.goalSkip = worth;
        Assert.Equal((5L, 2), (Quest("bring_boots").goalUnlockCost(0), Quest("bring_boots").goalUnlockVideoCost(0)));
        Quest("bring_boots").unlockGoal(0, true);
        farm.RunUntil(() => Quest("bring_boots").canCompleteTask);
        StartAgain();
        Assert.Equal((true, 3), (Quest("bring_boots").isReadyGoal(0), tickets()));
    }

    [Fact]
    public void ASmallRequestComesWhileThePlayerPlays()
    {
        int Request(int former = 0) => farm.Farm.Manager.taskManager!.activeTasks.Values.FirstOrDefault(quest => quest.isActiveTask && quest.taskId is > 300 and < 340 && quest.taskId != former)?.taskId ?? 0;
        farm.RunUntil(() => Request() != 0);
        int first = Request();
        server.Look(turn =>
        {
            foreach (var quest in turn.Content.Quests.Values.Where(quest => quest.id is > 300 and < 340)) turn.Farm.Part("opened_quests")[quest.qname!] = true;
            return true;
        });
        // Somebody was served long ago, and nobody has come since.
        server.Look(turn =>
        {
            turn.Farm.Part("quests").remove($"{first}");
            turn.Farm.Part("quests_done")[$"{first}"] = turn.Now;
            return turn.Farm.Part("errands")["next"] = 0;
        });
        farm.Queue.enqueueAction("save_game");
        farm.RunUntil(() => Request(first) != 0);
        int second = Request(first);
        Assert.True(farm.Farm.Manager.taskManager!.getTaskById(second)!.isNewTask); // also for who has read it long ago
        StartAgain();
        Assert.True(farm.Farm.Manager.taskManager!.getTaskById(second)!.isActiveTask);
    }

    [Fact]
    public void WhatTheServerNeverHeardOfHasNeverHappened()
    {
        farm.RunUntil(() => Quest("first_bed").isActiveTask);
        farm.Settle();
        Quest("light_the_lamp").setTaskCompleted();
        farm.Reload();
        Assert.Equal((true, false), (Quest("first_bed").isActiveTask, Quest("light_the_lamp").isTaskCompleted));
    }

    /// <summary>The last quest of the story ends with a picture and a talk, and here with a new level as well.</summary>
    [Fact]
    public void ANewLevelKeepsNobodyFromTheEndOfTheStory()
    {
        var levels = farm.Farm.Manager.levelUpManager;
        server.Look(turn =>
        {
            turn.Farm.Purse["exp"] = levels.experienceToNextLevel - 1;
            turn.Farm.Part("opened_quests")["light_the_lamp"] = true;
            (turn.Storage["product_lamp_oil"], turn.Storage["product_bread"]) = (4, 60);
            return turn.Farm.Part("quests").objectAt("90")["active"] = true;
        });
        StartAgain();
        int talk = Quest("light_the_lamp").taskData.completeDialog;
        Quest("light_the_lamp").completeQuest();
        farm.RunUntil(() => IsOpen("LevelUpWindow"));
        Assert.Equal((false, false), (IsOpen("PromoTaskWindow"), IsOpen("AvatarMessageWindow")));
        farm.Queue.enqueueAction("level_up", new URLVariables("level", $"{levels.player.level}") { ["withAdsGold"] = "false" });
        GameContext.windowsManager.closeAll();
        farm.RunUntil(() => IsOpen("PromoTaskWindow"));
        GameContext.windowsManager.closeAll();
        farm.RunUntil(() => IsOpen("AvatarMessageWindow"));
        Assert.True(farm.Farm.Manager.dialogManager.isStarted(talk));
    }

    /// <summary>Neither a new level nor a new beginning of the game counts as having listened.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoWasInterruptedSaysItAgain(bool byNewLevel)
    {
        var talks = farm.Farm.Manager.dialogManager;
        int talk = Quest("light_the_lamp").taskData.completeDialog;
        GameContext.windowsManager.closeAll();
        talks.startDialog(talk);
        farm.RunUntil(() => GameContext.windowsManager.activeWindow is AvatarMessageWindow);
        farm.Settle();
        if (byNewLevel)
        {
            var levels = farm.Farm.Manager.levelUpManager;
            levels.player.exp = levels.experienceToNextLevel;
            farm.RunUntil(() => IsOpen("LevelUpWindow"));
            Assert.False(IsOpen("AvatarMessageWindow"));
            ((LarkmoorLevelUpManager)levels).endScene();
            GameContext.windowsManager.closeAll();
        }
        else
        {
            farm.Reload();
        }
        farm.RunUntil(() => IsOpen("AvatarMessageWindow"));
        Assert.Equal((true, false), (talks.isStarted(talk), talks.isDialogCompleted(talk)));
    }

    private static bool IsOpen(string window) => GameContext.windowsManager.openedOrOpeningWindowNames.Contains(window);

    private void PrepareOrder(Action<Turn, Json> change)
    {
        server.Look(turn =>
        {
            var order = turn.Farm.Part("orders").objectAt("places")["1"];
            change(turn, order);
            foreach (var good in order["items"]) turn.Give(turn.item(good.getInt("i"))!, good.getInt("c"));
            return true;
        });
        StartAgain();
    }

    [Fact]
    public void AQuestMayWaitForSomethingToHappen()
    {
        PrepareOrder((_, _) => { });
        Assert.False(Quest("after_an_order").isActiveTask);
        farm.Queue.enqueueAction(LarkmoorCommand.COMPLETE_ORDER, new URLVariables("orderNumber", "1"));
        farm.RunUntil(() => Quest("after_an_order").isActiveTask);
        StartAgain();
        Assert.True(Quest("after_an_order").isActiveTask);
    }

    [Fact]
    public void AnOrderAgainstTheClockCountsAsOneAlsoWhenItIsLate()
    {
        PrepareOrder((turn, order) => order["iatr"] = Json.obj(($"{turn.Item("gold").id}", Json.obj(("c", 5), ("t", turn.Now / 1000 + 30)))));
        Assert.NotEmpty(FirstOrder.additionalTimeRewards!);
        farm.RunUntil(() => FirstOrder.additionalTimeRewards == null);
        StartAgain();
        Assert.Null(FirstOrder.additionalTimeRewards);
        long gold = farm.Farm.Manager.userManager.player.premium;
        farm.Queue.enqueueAction(LarkmoorCommand.COMPLETE_ORDER, new URLVariables("orderNumber", "1"));
        StartAgain();
        Assert.Equal((1, gold), (Quest("late_orders").taskCounters[0], farm.Farm.Manager.userManager.player.premium));
    }
}
