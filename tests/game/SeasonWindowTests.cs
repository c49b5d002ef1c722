/*
 * Feeds hand-written season states to the season pass manager and checks first the model that
 * comes of them, then the windows that show it. Tell is the way in for nearly all tests: it wraps
 * a state number and extra JSON as a server answer and loads it. The window tests open the season
 * window on that model, or let openWindow choose, and then look at the live view. The farm's
 * managers are set up once per test, in the constructor, before any state is told.
 */
using engine.core.analytics;
using engine.core.managers.seasonpass;
using larkmoor.businesslogic.seasonpass.controllers;
using larkmoor.businesslogic.seasonpass.views;

namespace larkmoor.tests;

/// <summary>What the game makes of the server's word about a season, and what its windows do with it.</summary>
public sealed class SeasonWindowTests : IDisposable
{
    private const string Season = "great_airing";

    private readonly FarmWindows windows = new();

    public SeasonWindowTests()
    {
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
    }

    public void Dispose() => windows.Dispose();

    private static LarkmoorSeasonPassManager Pass => LarkmoorSeasonPassManager.instance;
    private static SeasonModel Model => Pass.seasonCurrentModel;
    /// <summary>
    /// In seconds, as the times in the told state are.
    /// </summary>
    private static long Now => TimeManager.instance.currentServerTimeInMilliseconds() / 1000;

    /// <summary>
    /// The JSON stands inside a single-quoted attribute, so what is added may hold no single quote,
    /// and it must begin with a comma because it follows the last field directly.
    /// </summary>
    private static void Tell(int state, string more = "") => Pass.loadState(new Told(
        $"<season_pass_data value='{{\"ina\":\"{Season}\",\"csa\":{state},\"tea\":{Now + 7200},\"tsa\":{Now + 7200},\"itndta\":{Now + 3600}{more}}}'/>"));

    [Fact]
    public void StepsMeetHalfwayBetweenTheirPoints()
    {
        var step = (int points) => Json.obj(("points_count", points), ("reward", Configuration("coins")), ("golden_reward", Configuration("gold")));
        Model.loadConfigDataFromHash(Json.obj(("rewards", Json.array(step(0), step(100), step(300)))));
        // A border lies midway between neighbours: 50 between 0 and 100, 200 between 100 and 300.
        // The first step has nothing before it and begins at its own 0. The last has nothing after
        // it and reaches as far beyond 300 as its left border lies before it, to 400.
        Assert.Equal([(0, 50), (50, 200), (200, 400)], Model.rewardsData.Select(it => (it.leftBorderRewardPoints, it.rightBorderRewardPoints)));
        Assert.Equal(("coins", "gold"), (Model.rewardsData[1].reward!.meta!.itemName, Model.rewardsData[1].goldenReward!.meta!.itemName));

        static Json Configuration(string item) => Json.parse($$"""[{ "items": [{ "{{item}}": { "min_quantity": 1 } }] }]""");
    }

    [Fact]
    public void TheFirstPeriodIsNoPageAndTheFutureHasSixPlaces()
    {
        // The state names tasks by id alone, so the tasks have to exist for the taskName below to
        // be found.
        windows.Farm.Manager.taskManager!.recreateTaskClasses();
        Tell(10, ""","idti":{"0":{"task_id":500004}},"iptia":{"periods":[{},{"2":{"task_id":600004}},{}]}""");
        // One daily group comes from "idti". Of the three periods the first is dropped, the second
        // has one task and the third none. A last group of six empty places is added behind them.
        Assert.Equal([(true, 1), (false, 1), (false, 0), (false, 6)], Model.listSeasonsTaskModel.Select(group => (group.isDaily, group.tasks.Count)));
        // The task's number is its key in the period, 2, and not its place in the list, 0.
        Assert.Equal((2, "season_week_chop"), (Model.listSeasonsTaskModel[1].tasks[0].taskNumber, Model.listSeasonsTaskModel[1].tasks[0].task?.taskName));
        Assert.All(Model.listSeasonsTaskModel[^1].tasks, place => Assert.True(place.isEmpty));
    }

    [Fact]
    public void AnAnswerKeepsThePassAndTellsWhatWasTaken()
    {
        Tell(10, ",\"gspa\":true,\"rca\":{\"20\":{\"reward\":\"True\"}}");
        // The plain and the golden reward of one step are taken separately; only the plain one is
        // in the answer.
        Assert.True(Pass.isRewardCompleted(20, false, "", ""));
        Assert.False(Pass.isRewardCompleted(20, true, "", ""));
        // An answer that says nothing of either field leaves the gold pass as it was but empties
        // the taken rewards. The pass goes only when "gspa" is there and false.
        Tell(10);
        Assert.Equal((true, false), (Pass.isGoldSeasonPass, Pass.isRewardCompleted(20, false, "", "")));
        Tell(10, ",\"gspa\":false");
        Assert.False(Pass.isGoldSeasonPass);
    }

    /// <summary>The first step is where everybody begins.</summary>
    [Theory]
    [InlineData(0, 20, "")]
    [InlineData(45, 4, "")]
    [InlineData(45, 5, "season_pass:level:2")]
    [InlineData(0, 2400, "season_pass:level:30")]
    public void WhoReachesAStepIsCounted(long points, long more, string told)
    {
        var heard = new List<string>();
        Analytics.addCore(Stub.Make<IAnalyticPlatform>(("isSupported", true), ("newDesignEvent", (string name, float _) => heard.Add(name))));
        Tell(10);
        // The points before the gain are set by hand and the gain is passed on; their sum decides.
        // 45 and 4 make 49 and tell nothing, 45 and 5 make 50 and tell level 2. The jump from 0 to
        // 2400 tells level 30 alone, not those it passed.
        windows.Farm.Manager.userManager.player.seasonPassPoints = points;
        Pass.onAddSeasonPassPointsSuccess(more);
        Assert.Equal(told, string.Join(' ', heard));
    }

    /// <summary>Both tell the same moment, each by itself.</summary>
    [Fact]
    public void TheSeasonsClockGoesOnBehindTheWindowThatSellsThePass()
    {
        Tell(10);
        var season = windows.Open(LarkmoorWindowProvider.SeasonPassWindow, new() { ["seasonModel"] = Model });
        // Kept from the season window's own view, because the window opened next lies on top of
        // it.
        var clock = (ITextFieldZephObject)season.loadedView.findChildByName("SeasonPassTimerText")!;
        windows.Open(LarkmoorWindowProvider.BuyGoldSeasonPassWindow);
        string before = clock.text;
        windows.Farm.Run(3);
        Assert.NotEqual(before, clock.text);
        windows.Click("CloseButton");
        before = clock.text;
        windows.Farm.Run(3);
        Assert.NotEqual(before, clock.text);
    }

    [Theory]
    [InlineData(SeasonPassWindow.SYMBOLS_LIMIT_FOR_TOOLTIP, "Tooltip", "Tooltip2")]
    [InlineData(SeasonPassWindow.SYMBOLS_LIMIT_FOR_TOOLTIP + 1, "Tooltip2", "Tooltip")]
    public void WhatIsLongStandsOnALargerSheetBesideWhatItIsAbout(int length, string shown, string hidden)
    {
        Tell(10);
        var season = (SeasonPassWindow)windows.Open(LarkmoorWindowProvider.SeasonPassWindow, new() { ["seasonModel"] = Model });
        var (sheet, other) = (season.loadedView.findChildByName(shown)!, season.loadedView.findChildByName(hidden)!);
        foreach (string about in new[] { "CloseButton", "TabsAnchor", "TaskGroupPanelAnchor" })
        {
            var it = season.loadedView.findChildByName(about)!;
            season.showTooltip(new string('a', length), "1/2", it);
            Assert.Equal((true, false), (sheet.active, other.active));
            // Centre to centre, the two must be half of both heights apart, less one unit for
            // rounding: a sheet of 100 beside a button of 40 needs at least 69. So the sheet never
            // covers what it explains.
            Assert.True(MathF.Abs(sheet.getWorldPosition().y - it.getWorldPosition().y) >= (sheet.height + it.height) / 2 - 1, about);
            Assert.True(sheet.y + sheet.height / 2 <= GameContext.resolutionProvider.screenScaleHeight / 2, about);
        }
    }

    [Fact]
    public void TheArrowAtTheKeyGoesWithTheWindow()
    {
        Tell(10);
        var season = (SeasonPassWindow)windows.Open(LarkmoorWindowProvider.SeasonPassWindow, new() { ["seasonModel"] = Model });
        season.pointAtKey();
        Assert.True(IsPointing());
        season.closeWindow();
        // Closing takes some frames, so the arrow is looked for only once the window is gone and
        // nothing moves.
        windows.Farm.Settle(() => !season.isOpened && windows.Manager.isStill);
        Assert.False(IsPointing());

        static bool IsPointing() => UIContext.root.findChildByName("PointArrowRoot") is { } arrow && IsSeen(arrow);
        // An arrow can be active itself and still be hidden by a parent, so the whole way up to
        // the root is checked; past the root there is nothing left to hide it.
        static bool IsSeen(IZephObject? element) => element is null || element.activeInHierarchy && IsSeen(element.parent);
    }

    [Fact]
    public void WhenItIsOverOnlyTheLadderOpens()
    {
        Tell(30);
        Pass.openWindow();
        windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == LarkmoorWindowProvider.SeasonPassWindow && windows.Manager.isStill);
        var season = windows.Top;
        Assert.True(season.loadedView.findChildByName("RewardsContainer")!.active);
        windows.Click("SeasonPassWindowTabIcon0");
        // The click on the task tab leaves the rewards in place and brings up another window
        // instead.
        Assert.True(season.loadedView.findChildByName("RewardsContainer")!.active);
        Assert.NotEqual(season, windows.Top); // somebody says why
    }

    [Theory]
    [InlineData(20, LarkmoorWindowProvider.SeasonPassPromoWindow)]
    [InlineData(10, LarkmoorWindowProvider.SeasonPassWindow)]
    [InlineData(0, null)]
    public void TheButtonOpensWhatThereIsToSee(int state, string? window)
    {
        Tell(state);
        Pass.openWindow();
        // In state 0 no window is expected, so there is none to wait for; the game just comes to
        // rest before the look.
        windows.Rest();
        Assert.Equal(window, windows.Manager.activeWindow?.windowName);
    }
}
