/*
 * Plays the game against the in-memory server with a reward already earned, and counts how often
 * the server hears it taken. Each row of a table says how to lay one reward, which window shows it
 * and which command or quest takes it. One test sends each row through every way of losing a
 * window; the others let a window fall due while the player's hand is full and expect it only
 * afterwards. All of them poll isThere, which clears other windows as it looks. Rewards are laid
 * on the server, so a running game needs a reload or an answer to learn of them.
 */
using engine.core.managers.location;
using larkmoor.businesslogic.bubbles.controllers;
using larkmoor.businesslogic.doubles.controllers;
using larkmoor.businesslogic.groupgiftmanager.controllers;
using larkmoor.managers;
using larkmoor.server;
using larkmoor.tests.deeds;
using larkmoor.world.useractions;

namespace larkmoor.tests;

/// <summary>
/// All windows with something in them, and every way in which one can go. The player has it then, once; or the window comes again, and he
/// has it afterwards.
/// </summary>
public sealed class PresentTests
{
    /// <summary>
    /// Tried in this order on one farm, so each way starts from what the one before it left. Only
    /// Reload and Trip may leave any present untaken at first; after the others only a question
    /// may.
    /// </summary>
    private enum Way { Button, Cross, Escape, Swept, Reload, Trip }

    /// <param name="Window">It comes when the farm is loaded.</param>
    /// <param name="Button">Takes what is in it.</param>
    /// <param name="Command">By which the server hears of it; or the quest.</param>
    /// <param name="Lay">What the player has earned, as the server knows it.</param>
    private sealed record Present(string Window, string Button, string Command, Action<Turn> Lay)
    {
        /// <summary>For what he asks for himself, or hears of some other day.</summary>
        public Action? Open { get; init; }

        /// <summary>Who closes it is asked again when he comes again.</summary>
        public bool IsQuestion { get; init; }
    }

    /// <summary>
    /// Both the name of the invented quest and the Command of its row, so that row is counted
    /// through Quests.Done.
    /// </summary>
    private const string Quest = "ticket_seller";

    /// <summary>
    /// Several rows share this window and button, so seeing the window doesn't prove which reward
    /// is in it; the count of the command does.
    /// </summary>
    private const string Bonus = LarkmoorWindowProvider.VisitFriendBonusWindow, Green = "green_button";

    /// <summary>
    /// Commands must differ, since rows are looked up with Single. Lay runs again for every way on
    /// the same farm, so it has to restore the present after it was taken: hence the VIP level goes
    /// back to 0 and "taken" is removed.
    /// </summary>
    private static readonly Present[] All =
    [
        new(LarkmoorWindowProvider.DoublesCompleteLevelWindow, "panel/NextButton", "doubles_take_rewards", turn => finish(turn, "doubles"))
        {
            Open = () => DoublesGameManager.instance.openCurrentStateWindow(),
        },
        new(LarkmoorWindowProvider.BubblesFinishWindow, "ButtonTake", "bubbles_take_rewards", turn => finish(turn, "bubbles"))
        {
            Open = () => BubblesGameManager.instance.openCurrentStateWindow(),
        },
        new(LarkmoorWindowProvider.LevelUpWindow, "CloseButton", "level_up", turn => turn.Farm.Purse["exp"] = new LevelRules(turn.Content.Settings).threshold(turn.level)),
        new(LarkmoorWindowProvider.VipLevelUpWindow, "red_wood_button_shadow", "vip_level_up", turn => turn.Farm.Purse.set("vip_level", 0).set("vip_exp", VipRules.threshold(turn.Content.Settings["vip_settings"], 1))),
        new(LarkmoorWindowProvider.TimeRewardWindowReceiveRewardWindow, "MiddleTakeButton", "time_reward_get_reward", turn => turn.Farm.Part("chests").set("played", 999_999_999).remove("taken"))
        {
            Open = () => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.TimeRewardWindowReceiveRewardWindow, new() { ["checkpointName"] = GameContext.dynamicConfig.gameSettings["time_reward_config"]["checkpoints"].keys.First() }),
        },
        new(Bonus, Green, "receive_contest_reward", turn => turn.Farm.Part("rates").objectAt("won")["coins_week"] = Json.parse("""{ "number": 1, "items": { "coins": 5 } }""")),
        new(Bonus, Green, "receive_union_contest_reward", turn => turn.Farm.Part("clan").objectAt("won")[$"cup{turn.Now}"] = Json.parse("""{ "reward_receive": false, "items": { "coins": 5 }, "place": 2 }""")),
        new(Bonus, Green, "shipment_get_pirate_chest_reward", turn => turn.Farm.Part("shipment")["opened"] = Json.parse("""[{ "coins": 5 }]""")),
        new(Bonus, Green, "give_group_present", turn => turn.Farm.Part("group_present")["items"] = Json.parse("""[{ "name": "coins", "count": 5 }]"""))
        {
            Open = () => LarkmoorGroupLinkManager.instance.showRewardWindow(),
        },
        new(Bonus, Green, "expedition_finish", turn =>
        {
            string season = turn.Content.Settings["traveller_seasons"].keys.First();
            // The season's end lies 999,999,999 ms ahead, over eleven days, so it is still running
            // when the expedition comes home. The empty object drops the expedition of the way
            // before.
            turn.Farm.Part("traveller").set("state", 20).set("season", season).set("until", turn.Now + 999_999_999).set("current", "preparatory").set("expeditions", Json.obj());
            // Due five seconds ago, so it is already over when the game loads.
            _ = new Expedition(turn, season, "preparatory", turn.Farm.Part("traveller")["expeditions"].objectAt("preparatory")) { State = Expedition.Away, Points = 1, Until = turn.Now - 5000 };
        }),
        new(LarkmoorWindowProvider.TaskWindow, "OkButton", Quest, turn => larkmoor.server.features.Quests.Invent(turn, Json.parse($$"""{ "qname": "{{Quest}}", "autoComplete": false, "goal": [{ "type": "user", "className": "coins", "count": 5 }], "reward": { "complete": [{ "items": [{ "coins": { "min_quantity": 7 } }] }] } }""")))
        {
            // The id is looked up only on opening, by name. The quest can be completed at once: it
            // wants 5 coins and the farm starts with 10,000.
            Open = () => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.TaskWindow, new() { ["task_id"] = LarkmoorGameManager.instance.taskManager!.activeTasks.Values.First(quest => quest.taskName == Quest && quest.canCompleteTask).taskId }),
        },
        new(Bonus, Green, "compensation_reward", turn => turn.Farm.Part("compensations").objectAt("owed")["1"] = Json.parse("""{ "c_id": "1", "lf": "-1", "mes": "deedsKeptForYou", "rew": [{ "item_name": "coins", "quantity": 5 }] }"""))
        {
            IsQuestion = true,
        },
        new(Bonus, Green, "use_payment", turn => turn.Farm.Part("payments").objectAt("box")[$"{turn.Now}"] = Json.parse($$"""{ "name": "pack", "quantity": 1, "set": { "si": "{{turn.Item("wheat").id}},5" } }""")),
        new(LarkmoorWindowProvider.PromoTaskEventWindow, "PlayButton", "task_event_finish", turn =>
        {
            var fair = turn.Content.Campaigns.Single(campaign => campaign.name == "fair_in_boxes");
            // The clock counts milliseconds and these fields seconds: the campaign begins now and
            // has 9999 seconds left, about two and three quarter hours.
            turn.Farm.Part("campaigns")[fair.name] = Json.obj(("iecs", TaskEventState.STATE_ACTIVE), ("ets", turn.Now / 1000), ("etf", turn.Now / 1000 + 9999), ("tet", turn.Now / 1000 + 9999));
            foreach (string quest in fair.eventTasks) turn.Farm.Part("quests_done")[quest] = turn.Now;
        }),
        new(LarkmoorWindowProvider.AdmobCinemaWindow, "WatchTVButton", "rewarded_video_receive_reward", turn => turn.Farm.Part("films").set("number", 7).objectAt("waiting")["7"] = Json.parse("""{ "coins": 5 }""")),
    ];

    /// <summary>
    /// The puzzle's name is also that of its part of the farm. Values are set, not added, so
    /// repeating it for each way changes nothing more.
    /// </summary>
    private static void finish(Turn turn, string puzzle)
    {
        turn.Farm.Purse["level"] = 12;
        turn.Farm.Part(puzzle).set("status", 200);
    }

    /// <summary>
    /// Only the names are handed to the theory, since a row holds delegates, which can't be
    /// serialised into separate test cases.
    /// </summary>
    public static TheoryData<string> Commands => [.. All.Select(present => present.Command)];

    [Theory]
    [MemberData(nameof(Commands))]
    public void HoweverItsWindowGoesThePlayerHasIt(string command)
    {
        var present = All.Single(one => one.Command == command);
        using var server = new PlayedServer { Sells = true };
        int taken = 0;
        // A row names either a command or a quest, so both handlers feed one counter.
        server.Features.Before += (_, heard) => taken += heard.Name == command ? 1 : 0;
        server.Quests.Done += (_, quest) => taken += quest.record.qname == command ? 1 : 0;
        // The initializer runs after the constructor, so during the first load campaign windows
        // are still put away; nothing has been laid by then.
        using var farm = new PlayedFarm(server) { ReadsEnds = true };
        var windows = new FarmWindows(farm.Farm);
        foreach (var way in Enum.GetValues<Way>())
        {
            taken = 0;
            farm.Settle();
            server.Change(turn =>
            {
                present.Lay(turn);
            });
            farm.Reload();
            see();
            leave(way);
            // A second chance, by the button. A compensation closed with the cross, for example,
            // has taken 0, is asked again after a reload, and then counts 1. For any other row a
            // cross that takes nothing fails below.
            if (taken == 0 && (way is Way.Reload or Way.Trip || present.IsQuestion))
            {
                if (present.IsQuestion) farm.Reload();
                see();
                leave(Way.Button);
            }
            Assert.True(taken == 1, $"{way}: taken {taken} times");
        }

        // Windows load from the disk in real time, so this waits by patience and not by a number
        // of frames.
        void see() =>
            Assert.True(Patience.Until(() => isThere(present), farm.Frame), $"{present.Window} doesn't come: {string.Join(", ", GameContext.windowsManager.openedOrOpeningWindowNames)}");

        void leave(Way way)
        {
            switch (way)
            {
                case Way.Button: windows.Click(windows.Find(present.Button)); break;
                case Way.Cross when windows.Top.loadedView!.findChildByName("CloseButton") is { active: true } cross: windows.Click(cross); break;
                case Way.Swept: GameContext.windowsManager.closeAll(); break; // as by a message from the server
                // A Cross gets here only when the top window has no active CloseButton; it then
                // does the same as Escape.
                case Way.Cross or Way.Escape: GameContext.apiManager.platform.handleBackButtonClick(); break;
                case Way.Reload: farm.Reload(); break;
                case Way.Trip:
                    Trips.Sail(farm.Game, GameLocations.HOME, GameUser.get(Person.Guide, Person.Guide));
                    farm.Settle();
                    GameContext.windowsManager.closeAll(); // there nothing can be taken
                    farm.Run(4);
                    Trips.Sail(farm.Game, null, farm.Game.userManager.player);
                    break;
            }
            // Settle can return without playing a frame if nothing is queued yet, so eight frames
            // first let the closing window send its command.
            farm.Run(4);
            farm.Settle();
        }
    }

    /// <summary>What else comes up is put away.</summary>
    private static bool isThere(Present present)
    {
        // Takes at most one step per call and is meant to be polled. While a window is still being
        // fetched it touches nothing, and after opening or closing one it answers false, so the
        // next call looks afresh.
        var open = GameContext.windowsManager;
        if (!open.isStill) return false;
        if (open.activeWindow is not { } top)
        {
            if (!open.isAnyAskedFor) present.Open?.Invoke(); // some wait for their turn
        }
        else if (top.windowName == present.Window) return true;
        else top.closeWindow();
        return false;
    }

    /// <summary>What comes while he plays waits until he has put down what he holds.</summary>
    [Theory]
    [InlineData("receive_contest_reward")]
    [InlineData("receive_union_contest_reward")]
    [InlineData("compensation_reward")]
    [InlineData("expedition_finish")]
    [InlineData("shipment_get_pirate_chest_reward")]
    [InlineData("rewarded_video_receive_reward")]
    public void NothingIsTakenOutOfHisHand(string command)
    {
        // None of these rows has an Open, so isThere can't call the window up itself: it comes
        // only through the news.
        var present = All.Single(one => one.Command == command);
        waitsForHisHand(present, farm =>
        {
            farm.Server.Change(turn =>
            {
                present.Lay(turn);
                turn.Farm.Rolls += 7; // so that all is told anew
            });
            farm.Game.places.changeUserCombo("3");
        });
    }

    /// <summary>Nor for a great quest's last picture.</summary>
    [Fact]
    public void NobodyIsCalledAwayFromHisWork() =>
        waitsForHisHand(new(LarkmoorWindowProvider.PromoTaskWindow, "", "", _ => { }), farm => farm.Game.taskManager!.getTaskByName("light_the_lamp")!.tryShowFinalPromo());

    /// <summary>
    /// The present's window must stay away while the hand is full and come once it is free. Without
    /// the second half, a window that never comes at all would pass.
    /// </summary>
    private static void waitsForHisHand(Present present, Action<PlayedFarm> happens)
    {
        using var server = new PlayedServer();
        using var farm = new PlayedFarm(server);
        farm.Run(4);
        farm.Settle();
        // Whatever greeted the player at the start goes first, and what follows from closing it
        // gets four seconds.
        GameContext.windowsManager.closeAll();
        farm.Run(4);
        var hand = farm.Farm.World.actionManager;
        ((LarkmoorWorldUserActionManager)hand).setMoveAction();
        happens(farm);
        farm.Settle();
        farm.Run(6);
        // Were the hand free by now, the window's absence would prove nothing.
        Assert.False(hand.isHandFree);
        Assert.DoesNotContain(present.Window, GameContext.windowsManager.openedOrOpeningWindowNames);
        hand.setDefaultAction();
        farm.RunUntil(() => isThere(present));
    }
}
