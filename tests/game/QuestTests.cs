/*
 * Plays quests and orders in a PlayedFarm and checks that a PlayedServer remembers them alike.
 * Tests often prepare the server's data with Change, bring it into the game by a new start or by
 * the answer to a command, and wait with RunUntil for what should follow. StartAgain then replaces
 * the farm while the server stays, so what the new game shows is what was really kept. It also
 * fails on any complaint of the server, which makes it a check as well as a step.
 */
using engine.core.gameobject.objects;
using engine.core.ui.managers;
using larkmoor.actionprocessor;
using larkmoor.businesslogic.dialogs.views;
using larkmoor.businesslogic.levelup.controllers;
using larkmoor.businesslogic.orders.controllers;
using larkmoor.businesslogic.orders.models;
using larkmoor.server;
using larkmoor.server.features;
using larkmoor.utils;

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

    private PlayedFarm Start() => new(server);

    private void StartAgain()
    {
        // Commands still on their way must reach the server before the farm goes, or the new one
        // would show an older state.
        farm.Settle();
        farm.Dispose();
        farm = Start();
        Assert.True(server.Complaints.Count == 0, string.Join('\n', server.Complaints));
    }

    /// <summary>
    /// Looked up in the present farm at each call. A quest object kept over StartAgain would belong
    /// to the farm that is gone.
    /// </summary>
    private TaskBase Quest(string name) => farm.Farm.Manager.taskManager!.getTaskByName(name)!;
    /// <summary>
    /// Index 0 in the game is place "1" on the server and orderNumber 1 in the commands.
    /// </summary>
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

    /// <summary>Two ended with one stroke, and another command was quicker with one of them.</summary>
    [Fact]
    public void AQuestThatIsOverHoldsUpNoOther()
    {
        farm.RunUntil(() => Quest("ticket_seller").canCompleteTask);
        var tasks = farm.Farm.Manager.taskManager!;
        // One quest is ready and the other was completed before. The stale one must not keep
        // ticket_seller from ending, nor make the server complain.
        tasks.finishTasks([Quest("ticket_seller").taskId, tasks.allTasks.Values.First(task => task.isTaskCompleted).taskId], false);
        farm.RunUntil(() => Quest("ticket_seller").isTaskCompleted, 20);
        StartAgain();
        Assert.True(Quest("ticket_seller").isTaskCompleted);
    }

    [Fact]
    public void WhatWasReadIsntNewTomorrow()
    {
        farm.RunUntil(() => Quest("first_bed").isActiveTask);
        StartAgain();
        // A new start alone leaves the quest new. Only after the window was tracked may the next
        // start show it as read.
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
        server.Change(turn =>
        {
            // This changes the rules on the server only. The game has its own copy, which gets the
            // same value below; otherwise the two sides would reckon different prices.
            turn.Content.Quests[2].goalSkip = worth;
            turn.Storage["film_ticket"] = 5;
            turn.Farm.Part("quests_done")["1"] = turn.Now;
        });
        StartAgain();
        farm.RunUntil(() => Quest("bring_boots").isActiveTask);
        Quest("bring_boots").taskData.goalSkip = worth;
        // The goal costs 5 gold, and one film is worth 3, so it takes 2 films: one would cover
        // only 3 of the 5. Paying with 2 of the 5 tickets leaves the 3 that are checked at the
        // end.
        Assert.Equal((5L, 2), (Quest("bring_boots").goalUnlockCost(0), Quest("bring_boots").goalUnlockVideoCost(0)));
        Quest("bring_boots").unlockGoal(0, true);
        farm.RunUntil(() => Quest("bring_boots").canCompleteTask);
        StartAgain();
        Assert.Equal((true, 3), (Quest("bring_boots").isReadyGoal(0), tickets()));
    }

    [Fact]
    public void ASmallRequestComesWhileThePlayerPlays()
    {
        // The id of an active quest from 301 to 339 that isn't the former one, or 0 if there is
        // none. The limits themselves are left out.
        int Request(int former = 0) => farm.Farm.Manager.taskManager!.activeTasks.Values.FirstOrDefault(quest => quest.isActiveTask && quest.taskId is > 300 and < 340 && quest.taskId != former)?.taskId ?? 0;
        farm.RunUntil(() => Request() != 0);
        int first = Request();
        server.Change(turn =>
        {
            // All these quests count as opened before, so the next one can only be new if it is
            // made new when it comes.
            foreach (var quest in turn.Content.Quests.Values.Where(quest => quest.id is > 300 and < 340)) turn.Farm.Part("opened_quests")[quest.qname!] = true;
        });
        // Somebody was served long ago, and nobody has come since.
        server.Change(turn =>
        {
            turn.Farm.Part("quests").remove($"{first}");
            turn.Farm.Part("quests_done")[$"{first}"] = turn.Now;
            // With 0 the time for the next request has already come. The answer to save_game can
            // then bring it without a long wait.
            turn.Farm.Part("errands")["next"] = 0;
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
        // Done to the game's object alone, with no command for the server. Reload takes the
        // server's state, and the quest is open again.
        Quest("light_the_lamp").setTaskCompleted();
        farm.Reload();
        Assert.Equal((true, false), (Quest("first_bed").isActiveTask, Quest("light_the_lamp").isTaskCompleted));
    }

    /// <summary>The last quest of the story ends with a picture and a talk, and here with a new level as well.</summary>
    [Fact]
    public void ANewLevelKeepsNobodyFromTheEndOfTheStory()
    {
        var levels = farm.Farm.Manager.levelUpManager;
        server.Change(turn =>
        {
            // One point short, so that the reward of the quest itself lifts him to the next level
            // while the picture and the talk are due.
            turn.Farm.Purse["exp"] = levels.experienceToNextLevel - 1;
            turn.Farm.Part("opened_quests")["light_the_lamp"] = true;
            (turn.Storage["product_lamp_oil"], turn.Storage["product_bread"]) = (4, 60);
            turn.Farm.Part("quests").objectAt("90")["active"] = true;
        });
        StartAgain();
        int talk = Quest("light_the_lamp").taskData.completeDialog;
        Quest("light_the_lamp").completeQuest();
        farm.RunUntil(() => IsOpen("LevelUpWindow"));
        // The new level comes first and the other two have to wait. After that each closeAll makes
        // room for the next: the picture, then the talk.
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
        // Waits until the talk is the active window and not merely on its way, so that it is
        // really interrupted.
        farm.RunUntil(() => GameContext.windowsManager.activeWindow is AvatarMessageWindow);
        farm.Settle();
        if (byNewLevel)
        {
            var levels = farm.Farm.Manager.levelUpManager;
            // Set in the game only, which is enough to bring the level window over the talk.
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
        // The talk is open again and counts as started, but not as completed, whichever way it was
        // broken off.
        Assert.Equal((true, false), (talks.isStarted(talk), talks.isDialogCompleted(talk)));
    }

    private static bool IsOpen(string window) => GameContext.windowsManager.openedOrOpeningWindowNames.Contains(window);

    /// <summary>
    /// The change comes first and the goods after it, so what he is given fits the order as it then
    /// stands. The new start brings both into the game.
    /// </summary>
    private void PrepareOrder(Action<Turn, Json> change)
    {
        server.Change(turn =>
        {
            var order = turn.Farm.Part("orders").objectAt("places")["1"];
            change(turn, order);
            foreach (var good in order["items"]) turn.Give(turn.item(good.getInt("i"))!, good.getInt("c"));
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
        // Five gems on top, with their end in whole seconds while turn.Now is in milliseconds: the
        // extra ends 30 seconds from now.
        PrepareOrder((turn, order) => order["iatr"] = Json.obj(($"{turn.Item("gold").id}", Json.obj(("c", 5), ("t", turn.Now / 1000 + 30)))));
        Assert.NotEmpty(FirstOrder.additionalTimeRewards!);
        farm.RunUntil(() => FirstOrder.additionalTimeRewards == null);
        // The server must have dropped the extra too, or the new game would show it again.
        StartAgain();
        Assert.Null(FirstOrder.additionalTimeRewards);
        // Noted after the extra has run out. An equal sum at the end shows that the five gems
        // weren't paid, while the counter shows that the order was still counted.
        long gold = farm.Farm.Manager.userManager.player.premium;
        farm.Queue.enqueueAction(LarkmoorCommand.COMPLETE_ORDER, new URLVariables("orderNumber", "1"));
        StartAgain();
        Assert.Equal((1, gold), (Quest("late_orders").taskCounters[0], farm.Farm.Manager.userManager.player.premium));
    }

    // ---- what features bring ----

    private const string WHOLE_ANSWER = "get_user_data";

    /// <summary>
    /// Makes its own PlayerQuests from the farm's data, so it shows what the server has kept and
    /// not what the game believes.
    /// </summary>
    private PlayerQuest Invented(int id) => server.Look(turn => new PlayerQuests(turn).Find(id))!;

    /// <summary>Only this farm knows of it, also after a whole answer and tomorrow, until it is taken back.</summary>
    [Fact]
    public void AQuestMayBeInventedForAPlayer()
    {
        int id = 0;
        // Reads id when it is called. It stays 0 until Change has invented the quest, so Job is of
        // use only after that.
        TaskBase? Job() => farm.Farm.Manager.taskManager!.getTaskById(id);
        server.Change(turn => id = Quests.Invent(turn, Json.parse("""
            { "qname": "ticket_seller", "autoComplete": false, "hidden": true, "goal": [{ "type": "user", "className": "coins", "count": 5 }], "reward": { "complete": [{ "items": [{ "gold": { "min_quantity": 7 } }] }] } }
            """)).record.id);
        // The quest exists on the server alone so far, and the answer to this command carries it
        // into the running game.
        farm.Queue.enqueueAction("save_game");
        farm.RunUntil(() => Job() is LarkmoorDynamicTaskBase { isActiveTask: true, isNewTask: true });
        StartAgain();
        Assert.Equal((true, 5, true), (Job()!.canCompleteTask, Job()!.goalsTaskData[0].count, Job()!.taskData.hidden));
        long gold = farm.Farm.Manager.userManager.player.premium;
        Job()!.completeQuest();
        farm.Settle();
        Assert.Equal((gold + 7, true), (farm.Farm.Manager.userManager.player.premium, Invented(id).isTaskCompleted));
        server.Change(turn =>
        {
            Quests.Withdraw(turn, id);
        });
        farm.Queue.enqueueAction("save_game");
        farm.RunUntil(() => Job() == null);
        // Gone from the running game isn't enough: a new farm must not get it back from the
        // server.
        StartAgain();
        Assert.Null(Job());
    }

    /// <summary>On both sides: it can't begin before, brings a gem more, and other races with it.</summary>
    [Fact]
    public void AQuestOfARaceRunsWithIt()
    {
        // The functions given to the game and to the server both read this variable, so setting it
        // starts the race on both sides at once.
        string? running = null;
        var (begun, begunHere, heard) = (new List<string>(), new List<string>(), new List<string>());
        var quests = farm.Farm.Manager.taskManager!;
        quests.isSpeedrunActive = race => race == running;
        quests.tryStartSpeedrun = race =>
        {
            begunHere.Add(race);
            return true;
        };
        server.Quests.IsRaceActive = (_, race) => race == running;
        server.Quests.StartRace = (_, race) => begun.Add(race);
        server.Quests.Begun += (_, quest) => heard.Add($"{quest.record.qname} begins");
        server.Quests.Done += (_, quest) => heard.Add($"{quest.record.qname} is done");
        // Asks for the quest while no race runs. The server must refuse, whatever the game has
        // sent.
        farm.Queue.enqueueAction("task_accept", new URLVariables("task_ids", $"{Quest("in_the_race").taskId}"));
        farm.Settle();
        Assert.False(Quest("in_the_race").isActiveTask); // the server knows better
        running = "up_the_hill";
        farm.Queue.enqueueAction("save_game");
        farm.RunUntil(() => Quest("in_the_race").canCompleteTask);
        long gold = farm.Farm.Manager.userManager.player.premium;
        Quest("in_the_race").completeQuest();
        farm.Settle();
        // One gem more, and the same sum on both sides: a bonus given by only one of them would
        // fail here.
        Assert.Equal((gold + 1, gold + 1), (farm.Farm.Manager.userManager.player.premium, server.Look(turn => turn.Farm.Amount("gold"))));
        Assert.Equal(["with_it", "after_it"], begun);
        // Only the last two are compared, since the game may have tried other races before this
        // quest was begun and done.
        Assert.Equal(begun, begunHere.TakeLast(2));
        // Other quests of the farm may begin or end meanwhile, so only the lines of this one
        // count. Begin and end must come once each and in this order.
        Assert.Equal(["in_the_race begins", "in_the_race is done"], heard.Where(line => line.StartsWith("in_the_race", StringComparison.Ordinal)));
    }

    /// <summary>
    /// The game pairs opens at level 8, so 6 is too low and 9 is enough. The dog needs level 3, so
    /// 2 fails and 4 will do. Each row moves at most one of the two, which shows that the goals
    /// don't mix.
    /// </summary>
    [Theory]
    [InlineData(6, 2, false, false)]
    [InlineData(9, 2, true, false)]
    [InlineData(6, 4, false, true)]
    public void MiniGamesAndTheDogSayTheirLevels(int level, int dog, bool isOpen, bool isGrown)
    {
        server.Quests.MiniGames["pairs"] = _ => 8;
        server.Quests.LevelOfDog = _ => dog;
        var ready = server.Look(turn =>
        {
            turn.Farm.Purse["level"] = level;
            // The second class name isn't registered here. It must neither fulfil the goal nor
            // stop pairs from doing so.
            int id = Quests.Invent(turn, Json.parse("""{ "goal": [{ "type": "mechanic_level", "classNames": ["pairs", "a game to come"] }, { "type": "fir_clicker_dog_level_up", "count": 3 }] }""")).record.id;
            var quests = new PlayerQuests(turn);
            return (quests.Rules.isReady(quests.Find(id)!, 0), quests.Rules.isReady(quests.Find(id)!, 1));
        });
        Assert.Equal((isOpen, isGrown), ready);
    }

    [Fact]
    public void BothSidesKnowWhichLevelOpensEachGameOfTheMenu()
    {
        var games = LarkmoorMiniGamesHelper.instance;
        // The two sides keep these levels separately. A level changed on one of them only would
        // open a game in the menu that the quests still take for closed, or the other way round.
        Assert.All(games.getGamesData(), name => Assert.Equal(games.getManager(name).requiredLevel, server.Look(turn => new PlayerQuests(turn).unlockLevelOf(name))));
    }

    /// <summary>The one who asks for it hangs in front, as often as he needs it. Nobody else's order is lost.</summary>
    [Fact]
    public void WhatAQuestAsksForHangsOnTheBoard()
    {
        static string Goods(OrderDetailBase order) => string.Join(' ', order.orderItems.Select(good => $"{good.count} {good.itemMeta!.itemName}"));
        server.Change(turn =>
        {
            // Place 3 is set to wait for ten minutes, 600,000 milliseconds. The order that is
            // pushed from the front must turn up there, at index 2.
            turn.Farm.Part("orders")["places"]["3"].set("until", turn.Now + 600_000);
            turn.Farm.Purse["level"] = 9;
        });
        string before = Goods(FirstOrder);
        StartAgain();
        farm.RunUntil(() => Quest("doctors_orders").isActiveTask);
        farm.Settle();
        for (int done = 0; done < 2; done++)
        {
            farm.RunUntil(() => Goods(FirstOrder) == "2 wheat 1 carrot");
            Assert.Equal("doctor_plum", FirstOrder.character!.itemName);
            // Looked at in the first round only, when the doctor's order has just taken the front
            // place.
            if (done == 0) Assert.Equal(before, Goods(OrderManager.instance.ordersData[2]));
            farm.Queue.enqueueAction(LarkmoorCommand.COMPLETE_ORDER, new URLVariables("orderNumber", "1"));
            farm.Settle();
            Assert.Equal(done + 1, Quest("doctors_orders").taskCounters[0]);
        }
        // The quest has had its two orders, so the place must fill with something else.
        farm.RunUntil(() => !FirstOrder.isDeclined);
        Assert.NotEqual("2 wheat 1 carrot", Goods(FirstOrder));
        Assert.Empty(server.Complaints);
    }

    // ---- what outlives an answer ----

    /// <summary>However it was closed. Every trip and every new day makes all quests anew.</summary>
    [Fact]
    public void AnAnnouncementThatWasClosedStaysClosed()
    {
        server.Change(turn =>
        {
            foreach (string id in new[] { "1", "33", "38" }) turn.Farm.Part("quests_done")[id] = turn.Now;
            turn.Farm.Purse["level"] = 10;
        });
        StartAgain();
        // The condition also acts: as long as the announcement isn't there, it closes whatever is
        // open and lets him come home again, until its turn comes.
        farm.RunUntil(() =>
        {
            if (IsOpen("PromoTaskWindow")) return true;
            GameContext.windowsManager.closeAll(); // another one greets him first
            Greetings.instance.comeHome();
            return false;
        });
        GameContext.windowsManager.closeAll();
        farm.RunUntil(() => !IsOpen("PromoTaskWindow"));
        var before = Quest("first_bed");
        farm.Queue.enqueueAction(WHOLE_ANSWER);
        // A different object under the same name proves that the whole answer has made the quests
        // anew. Only then does it mean something that the announcement stays away.
        farm.RunUntil(() => Quest("first_bed") != before);
        farm.Settle();
        Assert.False(IsOpen("PromoTaskWindow"));
    }

    /// <summary>Its quest began where the lesson can't be given.</summary>
    [Fact]
    public void ALessonIsGivenWhenThePlayerComesHome()
    {
        // Made active on the server, so the game doesn't see it begin and finds it already running
        // when it starts. The lesson must be under way all the same.
        server.Change(turn => turn.Farm.Part("quests").objectAt("100")["active"] = true);
        StartAgain();
        Assert.Equal("rtt", farm.Farm.Manager.tutorManager.currentTutorInProgressType);
    }
}
