/*
 * Walks an unseen client through its windows, places and first lessons in each language, and
 * gathers texts that don't fit or are covered. Start writes the language into the settings and has
 * the server give the new farm the same one. Each test then brings up a screen, lets it settle and
 * calls Read or ReadBars, which pass what the audits find to Note. Note drops what onPurpose
 * excuses and keeps the rest in faults, which each test checks once at its end, so one run reports
 * all that it found.
 */
using engine.core.managers.location;
using engine.core.ui.managers;
using larkmoor.businesslogic.shop.views;
using larkmoor.managers;
using larkmoor.server;
using tamvik;

namespace larkmoor.tests;

/// <summary>Every text of the game fits where it stands, in every language.</summary>
[Trait("speed", "slow")]
public sealed class ReadableTests : ServedGame
{
    public static TheoryData<string> Spoken => [.. Languages.all];

    /// <summary>What lies there on purpose, as a part of what the audit says of it.</summary>
    private static readonly string[] onPurpose =
    [
        "ShadowLabel: under ", "LevelNumberShadow: under ", "level_text_shadow: under ", // a text's own
        // Buttons that take turns, in windows that nobody has told what they are about.
        "DoublesCompleteLevelWindow/panel/VideoButton/TextButton: under DoublesCompleteLevelWindow/panel/NextButton",
        "DoublesCompleteLevelWindow/panel/VideoButton/TextButton: under window/DoublesCompleteLevelWindow/panel/NextButton",
        "OfferActionCustomImageWindow/panel/GetButton/TextButton: under ", "OfferActionLionWindow/panel/GetButton/TextButton: under ",
        "ShipmentOrderWindow/panel/ButtonFreeProlong/TextButton: under ", "ShipmentOrderWindow/panel/RewardsDescriptionText: under ",
        "VideoBonusWindow/green_button/TextButton: under ",
        "/FindButton/TextButton: under ",
        "under pnlLeft/ChatButton/PopupNotificationsView/Ground", "under ChatButton/PopupNotificationsView/Ground", // gone in a moment
        "hud_time_reward_icon/TextButton: under ", // the time takes the word's place
        "GoalCounterContainer/CurrentCountLabel: under ", // they stand beside each other once somebody counts
        // With all that there is at once: what a card says in one state, and what covers it in another.
        "TranslateTooltipIcon: ", "/uiElfDescText: under ", "/uiNotEnoughElfText: under ", "/TimeBonusLabel: under ", "/store_level_paper_bg_text: under ",
        "/SaleImage", "/uiSpeedSearch: under ", "/leftToImproveCount: under ", "/LoadingLabel: under ", "/elfCount: under ", "/uiNoGiftsText: under ",
        "/TextFieldTime: under ", "/uiRewardsText: under ", "RewardItemName: under ", "/TakeRewardText: under ", "/taskNameText: under ",
        "EveryDailyGiftWindow/panel/desc_text", // a bubble while the finger rests on a day
    ];

    /// <summary>
    /// A set, so the same fault found again at the same place, as in both passes of Read, is told
    /// once.
    /// </summary>
    private readonly HashSet<string> faults = [];
    /// <summary>
    /// The id of the farm founded last, set by the handler in Start; EveryPlace needs it to move
    /// that farm on the server.
    /// </summary>
    private string farm = "";

    /// <param name="settings">Besides the language, which nobody can choose where a store sets it.</param>
    private UnseenGame Start(string language, int level = 1, params ReadOnlySpan<(string, Json)> settings)
    {
        // Written before the game is created, so the language is there when the client starts.
        File.WriteAllText(Path.Combine(home, TamvikServices.SETTINGS_FILE), Json.obj([("defaultClientLocale", language), .. settings]).toText());
        // Hooked up before the game exists, so that the founding of its farm isn't missed. The
        // inner assignment keeps the id and hands it on to Work.
        server.Farms.Founded += id => server.Farms.Work(farm = id, turn => (turn.Farm.Player["language"], turn.Farm.Purse["level"]) = (language, level));
        var game = new UnseenGame(server, home, clock);
        // Stops at once if the client speaks another language, since all later findings would be
        // about the wrong texts.
        Assert.Equal(language, GameContext.text.getUserLocale());
        return game;
    }

    /// <summary>Where no window is open.</summary>
    private void ReadBars(UnseenGame game, string where) => Read(game, where, UIContext.gui);

    /// <summary>As it is, and with the longest values that may ever stand there.</summary>
    private void Read(UnseenGame game, string? where, IZephObject? on = null)
    {
        // Without a given object the layer of the windows is read; ReadBars gives the bars
        // instead.
        var layer = (Element)(on ?? UIContext.window).rawData!;
        Note(where, TextAudit.Faults(game.Scene.Canvas!));
        Note(where, Covered());
        // Grown values stay for the rest of the method, so the text audit and the cover audit both
        // run a second time over them. If nothing grew, a second pass would only repeat the first.
        using var longest = new LongestValues(layer, false);
        if (!longest.Grown.Any()) return;
        Note(where, longest.Grown.SelectMany(TextAudit.Faults));
        Note(where, Covered());

        // The bars are audited as one whole, but windows one by one, so a window lying over
        // another isn't taken for a fault.
        IEnumerable<string> Covered() => on == UIContext.gui ? CoverAudit.Faults(layer) : layer.Children.OfType<Element>().SelectMany(window => CoverAudit.Faults(window));
    }

    /// <summary>
    /// The excuses are matched against the audit's own words, before the place is put in front.
    /// UnionWith runs through the findings at once, so lazy audits see the screen as it is at the
    /// call and not after the longest values are gone.
    /// </summary>
    private void Note(string? where, IEnumerable<string> found) =>
        faults.UnionWith(found.Where(fault => !onPurpose.Any(fault.Contains)).Select(fault => $"{where}: {fault}"));

    /// <summary>With all that is there only sometimes.</summary>
    private void ReadAll(string where)
    {
        // Without an active window there is nothing to grow, and the method leaves quietly.
        if (WindowsManager.instance.activeWindow?.view.rawData is not Element window) return;
        using var all = new LongestValues(window, true);
        Note($"{where} with all", CoverAudit.Faults(window, true));
    }

    /// <summary>
    /// Goes from plain windows to quests, quest cards, announcements, campaigns and the shop. Many
    /// screens are opened once and their labels then overwritten, which shows the other texts
    /// without opening the window again.
    /// </summary>
    [Theory]
    [MemberData(nameof(Spoken))]
    public void EveryWindow(string language)
    {
        // Films and packs bring buttons that are there only for some.
        (server.Farms.Films, server.Farms.TakesTestPayments) = (new HashSet<string> { ServerSettings.Everywhere }, true);
        using var game = Start(language, 25, ("standInFilms", "true"), ("standInPayments", "true"));
        game.Run(5);
        ReadBars(game, "farm");
        // Sorted by name, so that the windows come in the same order on each run.
        foreach (string name in GameFeatures.instance.windows.Keys.Order())
        {
            // A window that doesn't open is passed over; ReadAll looks at the others once more
            // with their occasional parts shown.
            if (game.Scene.OpenWindow(name, null)) Rest(name, ReadAll);
        }
        foreach (var quest in GameContext.gameManager.taskManager!.allTasks.Values.Where(quest => quest.isTask))
        {
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.TaskWindow, new() { ["task_id"] = quest.taskId });
            game.Run(.5);
            Read(game, quest.taskName);
            // The finished quest's words go into the window that is already open, and Rest reads
            // them as "done" before it closes it.
            if (WindowsManager.instance.activeWindow?.view.findChildByName("TaskDescriptionText") is ITextFieldZephObject speech) speech.text = quest.finishText;
            Rest(quest.taskName + " done");
        }
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.TasksListWindow);
        game.Run(1.5);
        // This one view serves as the card for all quests and goals: the title changes with the
        // quest, the goal line with each goal.
        var card = WindowsManager.instance.activeWindow!.view;
        foreach (var quest in GameContext.gameManager.taskManager!.allTasks.Values.Where(quest => quest.isTask))
        {
            ((ITextFieldZephObject)card.findChildByName("TitleLabel")!).text = quest.taskTitle;
            foreach (var goal in quest.goalsTaskData)
            {
                ((ITextFieldZephObject)card.findChildByName("GoalLabel")!).text = goal.description;
                // A short run after the change, so the new text is laid out before it is read.
                game.Run(.05);
                Read(game, $"card of {quest.taskName}, {goal.index}");
            }
        }
        Rest("quest list");
        foreach (var quest in GameContext.gameManager.taskManager!.allTasks.Values.Where(quest => quest.isNeedShowStartPromoWindow))
        {
            quest.openPromoTaskWindow();
            game.Run(1.5);
            Read(game, quest.taskName + " announced");
            // As with the tasks, the closing words replace the opening ones in the same window.
            if (WindowsManager.instance.activeWindow?.view.findChildByName("DescriptionLabel") is ITextFieldZephObject speech) speech.text = quest.promoFinalDesc;
            Rest(quest.taskName + " over");
        }
        foreach (var campaign in GameContext.gameManager.taskEventManager!.taskEvents.Values)
        {
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.PromoTaskEventWindow, new() { ["taskEvent"] = campaign });
            game.Run(1.5);
            Read(game, campaign.eventName);
            // Both endings are looked up by name, so a campaign "x" needs the texts "x:done" and
            // "x:missed".
            foreach (string end in (string[])["done", "missed"])
            {
                if (WindowsManager.instance.activeWindow?.view.findChildByName("DescriptionLabel") is ITextFieldZephObject speech) speech.text = GameContext.text[$"{campaign.eventName}:{end}"];
                game.Run(.1);
                Read(game, $"{campaign.eventName} {end}");
            }
            WindowsManager.instance.closeAll();
            // A campaign without a map of its own, null or empty, is shown on the common one.
            string map = string.IsNullOrEmpty(campaign.customTaskEventMap) ? LarkmoorWindowProvider.TaskEventMapWindow : LarkmoorWindowProvider.CustomTaskEventMapWindow;
            LarkmoorWindowProvider.instance.showWindow(map, new() { ["taskEvent"] = campaign });
            Rest(campaign.eventName + " map");
        }
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.GameShopWnd);
        game.Run(2);
        // Many goods share a shelf; Distinct leaves one visit for each pair of department and
        // shelf.
        foreach (var (department, shelf) in GameContext.gameManager.gameShopManager!.shopItems.Values.Select(item => (item.shopDepartment, item.shopSubDepartment)).Distinct())
        {
            (WindowsManager.instance.activeWindow as GameShopWindow)?.changeTabs(department, shelf);
            game.Run(.5);
            Read(game, $"shop {department} {shelf}");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        // Reads what is open and then closes it, in that order: 1.5 seconds to come to rest before
        // the reading, half a second to go away after it. ReadMore runs while the window is still
        // open.
        void Rest(string name, Action<string>? readMore = null)
        {
            game.Run(1.5);
            Read(game, name);
            readMore?.Invoke(name);
            WindowsManager.instance.closeAll();
            game.Run(.5);
        }
    }

    /// <summary>Islands differ in their names only.</summary>
    [Theory]
    [MemberData(nameof(Spoken))]
    public void EveryPlace(string language)
    {
        using var game = Start(language, 25);
        GoTo(IslandLand.all[0].id);
        // Only the first island is really visited; the names of the others are written into this
        // label one after another, which spares a reload for each.
        var name = (ITextFieldZephObject)UIContext.gui!.findChildByName("TextLocationNameView")!;
        foreach (var island in IslandLand.all)
        {
            name.text = GameLocations.getLocationById(island.id)!.description;
            ReadBars(game, name.text);
        }
        GoTo(Conditions.CHRISTMAS_PARK);
        var friend = GameUser.get(Person.Guide, Person.Guide);
        deeds.Trips.Sail(LarkmoorGameManager.instance, GameLocations.HOME, friend);
        Look("a friend's farm", () => LarkmoorGameManager.instance.userManager.sceneOwner == friend);
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        // The server's farm is moved first and the client reloaded after it, so the client finds
        // itself at the new place when it loads.
        void GoTo(int place)
        {
            server.Farms.Work(farm, turn => turn.Farm.Location = place);
            GameContext.game!.reloadGame(null, true, true);
            Look($"{place}", () => GameContext.gameManager.locationManager.currentLocation.id == place);
        }

        // Waits until the place is reached and its farm is in the scene, and fails with what is
        // still lacking. Windows that came up on arrival are closed before the bars are read.
        void Look(string where, Func<bool> isThere)
        {
            Assert.True(Patience.Until(() => isThere() && game.Scene.HasFarm, game.Frame), $"He never comes to {where}: {game.Scene.FarmLacks}");
            game.Run(1);
            WindowsManager.instance.closeAll();
            game.Run(.5);
            ReadBars(game, where);
        }
    }

    [Theory]
    [MemberData(nameof(Spoken))]
    public void TheFirstLessons(string language)
    {
        // Set before Start, so the farm is founded on a server that already leads beginners.
        server.Farms.LeadsBeginners = true;
        using var game = Start(language);
        var player = new LedPlayer(game);
        // Each call reads the screen before it tells whether the player is free, so the last
        // lesson is read too.
        player.Play(() =>
        {
            Read(game, LedPlayer.Lesson);
            return player.IsFree;
        });
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
