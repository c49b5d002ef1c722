using engine.core.actionProcessor;
using engine.core.gameobject.objects;
using engine.core.managers.location;
using engine.core.sound;
using larkmoor.actionprocessor;
using larkmoor.businesslogic.traveller.controllers;
using larkmoor.businesslogic.traveller.models;
using larkmoor.businesslogic.traveller.models.enums;
using larkmoor.server;
using larkmoor.tests.deeds;

namespace larkmoor.tests;

/// <summary>The traveller's journeys with the real server at the other end: whatever happens on the way, each is paid once, and nothing waits for ever.</summary>
public sealed class TravellerTests : IDisposable
{
    private readonly PlayedServer _server = new();
    private readonly PlayedFarm _farm;

    /// <summary>An element that answers lack.</summary>
    private string _leftOut = "";

    public TravellerTests()
    {
        _farm = new(_server, new(new Random(1), 0, request => _leftOut == "" ? _server.Answer(request) : _server.Answer(request)?.Replace(_leftOut, "nothing")));
        _farm.Run(2);
        season.startSeason();
        _farm.RunUntil(() => season.isSeasonActive && journeys.expeditionsData.Count > 0);
        closeWindows();
    }

    private static TravellerManager season => TravellerManager.instance;
    private static ExpeditionManager journeys => ExpeditionManager.instance;
    private static TravellerExpeditionBase first => journeys.getExpeditionById("preparatory")!;

    public void Dispose()
    {
        _farm.Dispose();
        _server.Dispose();
    }

    private void closeWindows()
    {
        _farm.CloseWindows();
        _farm.Settle();
    }

    private void choose(TravellerExpeditionBase journey)
    {
        journey.expeditionSelected();
        _farm.RunUntil(() => journey.isPreparing);
        _farm.Settle();
    }

    /// <summary>Whatever she asks for lies there.</summary>
    private void pack()
    {
        choose(first);
        for (int i = 0; i < 20 && first.isPreparing; i++)
        {
            var quest = first.ordersWindowData.Select(data => data.task).First(task => task is { isActiveTask: true })!;
            fulfil(quest);
            first.sendFor(LarkmoorCommand.COMPLETE_EXPEDITION_ORDER, quest.taskId);
            _farm.Settle();
        }
        Assert.Equal(TravellerExpeditionState.WAIT_TO_START, first.state);
    }

    private void fulfil(TaskBase quest)
    {
        _server.Change(turn =>
        {
            var goal = new PlayerQuests(turn).Find(quest.taskId)!;
            if (goal.Goals[0].hasBarnType) turn.Give(turn.Item(goal.Goals[0].className!), goal.Goals[0].count);
        });
        if (quest.isBarnGoal(0)) _farm.Game.storageManager.addItemToStorage(quest.goal(0)!.itemMeta!, quest.goalRequired(0));
        else quest.sendGoalIncCounter(0, 1);
        if (!quest.canCompleteTask) quest.unlockGoal(0);
    }

    /// <summary>The first journey on which she takes what the player likes to give her.</summary>
    private TravellerExpeditionBase chooseHarbour()
    {
        _server.Change(turn => turn.Farm.Part("traveller").set("until", turn.Now + 24 * 3600_000L)["expeditions"]["preparatory"].set("state", Expedition.Done));
        update();
        var journey = journeys.getExpeditionById("harbour")!;
        choose(journey);
        return journey;
    }

    private void update()
    {
        GameActionProcessor.instance.actionsQueue.enqueueAction(LarkmoorCommand.TRAVELLER_UPDATE);
        _farm.Settle();
    }

    private void setOut()
    {
        pack();
        first.startExpedition();
        _farm.RunUntil(() => first.isActive);
        _farm.Settle();
    }

    private int rewardWindows => GameContext.windowsManager.openedWindows.Count(window => window.windowName == TravellerWindowNames.REWARD_WINDOW);
    private long leagues => ((larkmoor.businesslogic.users.models.LarkmoorGameUser)_farm.Game.userManager.player).expeditionCoins;

    /// <summary>The journey ends while its reward is on show already: there is one window, and one payment.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AJourneyIsPaidOnce(bool isBought)
    {
        setOut();
        closeWindows();
        if (isBought) first.openFinishWindow(starts => first.speedUpFullExpedition(new URLVariables("source", "speed_up_button"), starts));
        _farm.Run(2);
        _farm.Wait(TimeSpan.FromMinutes(5));
        _farm.RunUntil(() => rewardWindows > 0);
        for (int i = 0; i < 3; i++) update();
        Assert.Equal(1, rewardWindows);
        closeWindows();
        _farm.Run(3);
        _farm.Settle();
        Assert.Equal((TravellerExpeditionState.FINISHED, 3L, 3L), (first.state, leagues, _server.Look(turn => turn.Farm.Amount("expedition_coins"))));
        Assert.Equal(0, rewardWindows);
    }

    /// <summary>What she tells is worth waiting for.</summary>
    [Fact]
    public void WhoeverReadsInHisBookReadsOn()
    {
        setOut();
        closeWindows();
        GameContext.windowsManager.showWindow(LarkmoorWindowProvider.TasksListWindow);
        _farm.Settle();
        _farm.Wait(TimeSpan.FromMinutes(5));
        _farm.Run(4);
        Assert.Equal(0, rewardWindows);
        closeWindows();
        _farm.AwaitWindow(TravellerWindowNames.REWARD_WINDOW);
    }

    /// <summary>As a window does that told of the journey before this one and closes late.</summary>
    [Fact]
    public void NobodyIsHomeBeforeTheTime()
    {
        setOut();
        _server.Complaints.Clear(); // of the goods that were laid there for her
        first.finishExpedition([]);
        _farm.Settle();
        Assert.True(first.isActive);
        Assert.Equal(0, leagues);
        Assert.Empty(_server.Complaints);
    }

    /// <summary>She is on her way home, and he asks again and again.</summary>
    [Fact]
    public void HerRadioPlaysOneSongAndGoesWithItsWindow()
    {
        Sounds.travellerLoop.load(static () => { });
        Assert.True(Patience.Until(() => Sounds.travellerLoop.isLoaded, _farm.Frame));
        setOut();
        _farm.Wait(TimeSpan.FromSeconds(70));
        _farm.AwaitWindow(TravellerWindowNames.ACTIVE_EXPEDITION);
        var windows = new FarmWindows(_farm.Farm);
        windows.Click("HurryButtonView");
        windows.Click("HurryButtonView");
        Assert.Single(Sounds.travellerLoop.activeChannels);
        closeWindows();
        windows.Rest();
        Assert.Empty(Sounds.travellerLoop.activeChannels);
    }

    /// <summary>He can't pay: the journey goes on and ends as if nothing had been.</summary>
    [Fact]
    public void WithoutGoldSheIsHomeWhenSheIsHome()
    {
        setOut();
        _farm.Game.userManager.player.premium = 0;
        first.speedUpFullExpedition(new URLVariables("source", "speed_up_button"), []);
        first.speedUpFullExpedition(new URLVariables("source", "speed_up_for_video_button"), []);
        Assert.True(first.isActive);
        closeWindows();
        _farm.Wait(TimeSpan.FromMinutes(5));
        _farm.RunUntil(() => rewardWindows == 1);
    }

    /// <summary>Two places count down side by side; on somebody else's farm nobody can ask, and at home it is asked again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EveryDeclinedWishIsFollowedByAnother(bool isAway)
    {
        var journey = chooseHarbour();
        var declined = journey.orders.Where(order => !order.isGolden).Take(2).ToList();
        int[] before = [.. declined.Select(order => order.taskId)];
        foreach (var order in declined)
        {
            journey.sendFor(LarkmoorCommand.DECLINE_EXPEDITION_TASK, order.taskId);
            _farm.Settle();
        }
        Assert.All(declined, order => Assert.True(order.isDeclined));
        closeWindows();
        if (isAway)
        {
            Trips.Sail(_farm.Game, GameLocations.HOME, GameUser.get(Person.Guide, Person.Guide));
            _farm.Settle();
        }
        _farm.Wait(TimeSpan.FromMinutes(61));
        _farm.Run(3);
        if (isAway) Trips.Sail(_farm.Game, null, _farm.Game.userManager.player);
        _farm.Settle();
        _farm.Run(3);
        _farm.Settle();
        Assert.DoesNotContain(journey.orders, order => before.Contains(order.taskId));
        Assert.All(journey.orders, order => Assert.Equal(TravellerExpeditionOrderState.ACTIVE, order.state));
        Assert.Equal(3, journey.ordersWindowData.Select(data => data.task!.taskData.descriptionText).Distinct().Count());
    }

    /// <summary>What she wished for lay there in time, and now he needs it elsewhere.</summary>
    [Fact]
    public void AGoldenWishThatStayedCanBeDeclinedToo()
    {
        var journey = chooseHarbour();
        _server.Change(turn => turn.Farm.Part("traveller")["expeditions"]["harbour"]["orders"][0].set("golden", turn.Now + 60_000L));
        update();
        var (wish, before) = (journey.orders[0], journey.orders[0].taskId);
        fulfil(journey.ordersWindowData[0].task!);
        closeWindows();
        _farm.Wait(TimeSpan.FromMinutes(2));
        _farm.Settle();
        Assert.Equal((before, false), (wish.taskId, wish.isGolden));
        journey.sendFor(LarkmoorCommand.DECLINE_EXPEDITION_TASK, before);
        _farm.Settle();
        _farm.Wait(TimeSpan.FromMinutes(61));
        _farm.Run(3);
        _farm.Settle();
        Assert.NotEqual(before, wish.taskId);
    }

    /// <summary>"Leave this wish out?" While he thinks, his farmer brings what she wished for.</summary>
    [Fact]
    public void NobodyLeavesOutAWishThatIsFulfilled()
    {
        var journey = chooseHarbour();
        pressInBasket("RejectButtonView");
        foreach (var quest in journey.ordersWindowData.Select(data => data.task!)) fulfil(quest);
        _farm.Run(3);
        Assert.False(isAsked());
    }

    /// <summary>"Another wish for 60 gems?" While he thinks, her season ends, and there won't be another.</summary>
    [Fact]
    public void NobodyPaysForAWishThatNeverComes()
    {
        var journey = chooseHarbour();
        _server.Change(turn => turn.Farm.Part("traveller").set("until", turn.Now + 600_000L));
        journey.sendFor(LarkmoorCommand.DECLINE_EXPEDITION_TASK, journey.ordersWindowData.First(data => data is { isGolden: false, task.canCompleteTask: false }).order.taskId);
        _farm.Settle();
        _farm.Game.userManager.player.premium = 100;
        pressInBasket("SpeedUpButtonView");
        _farm.Wait(TimeSpan.FromMinutes(10));
        _farm.Run(3);
        Assert.False(isAsked() || GameContext.windowsManager.hasOpenedWindow(TravellerWindowNames.PREPARE_EXPEDITION));
    }

    private static bool isAsked() => GameContext.windowsManager.hasOpenedWindow("MessageWindow");

    /// <summary>The first such button that he sees. It asks whether he means it.</summary>
    private void pressInBasket(string button)
    {
        _farm.AwaitWindow(TravellerWindowNames.PREPARE_EXPEDITION);
        var windows = new FarmWindows(_farm.Farm);
        _farm.RunUntil(() => seen(windows.Top.loadedView!) != null);
        windows.Click(seen(windows.Top.loadedView!)!);
        _farm.RunUntil(isAsked);

        IZephObject? seen(IZephObject element) =>
            !element.active ? null : element.name == button ? element : element.children.Select(seen).FirstOrDefault(child => child != null);
    }

    /// <summary>Something got ripe before the answer came, and she is left out of it. The next one tells of her, and then he sees what he waits for.</summary>
    [Theory]
    [InlineData("traveller_manager_data", LarkmoorWindowProvider.TasksListWindow)]
    [InlineData("expedition_manager_data", TravellerWindowNames.PREPARE_EXPEDITION)]
    public void WhatOneAnswerLeavesOutTheNextOneBrings(string element, string window)
    {
        bool isNewSeason = window == LarkmoorWindowProvider.TasksListWindow;
        if (isNewSeason) _server.Change(turn => turn.Farm.Part("traveller").set("state", 10).set("until", turn.Now));
        update();
        _leftOut = element;
        if (isNewSeason) season.startSeason();
        else first.expeditionSelected();
        _farm.Settle();
        closeWindows();
        _leftOut = "";
        update();
        _farm.AwaitWindow(window);
    }

    /// <summary>Its timer acts in the very millisecond.</summary>
    [Fact]
    public void ASeasonIsOverInTheMomentOfItsEnd()
    {
        _farm.Wait(TimeSpan.FromMilliseconds(season.seasonEnd.milliseconds - GameRoot.current.clock.milliseconds) - TimeSpan.FromSeconds(PlayedFarm.FrameTime));
        _farm.Run(5);
        Assert.True(GameContext.windowsManager.hasOpenedWindow("TravellerPromoWindow"));
    }

    /// <summary>He looks at her map when she comes home after the season's end, and then she says goodbye.</summary>
    [Fact]
    public void ASeasonLeavesNoEmptyMap()
    {
        season.tryOpenTravellerWindow();
        _farm.AwaitWindow(LarkmoorWindowProvider.TasksListWindow);
        _farm.Wait(TimeSpan.FromHours(1));
        season.tryOpenTravellerWindow();
        _farm.AwaitWindow("TravellerPromoWindow");
        GameContext.windowsManager.getOpenedWindowInstance("TravellerPromoWindow")!.closeWindow();
        _farm.RunUntil(() => !GameContext.windowsManager.hasOpenedWindow(LarkmoorWindowProvider.TasksListWindow));
        Assert.False(season.isSeasonActive);
    }

    /// <summary>Each time that she moors, the view goes out to her.</summary>
    [Fact]
    public void WhoStaysOnTheMapHasHisFarmBeforeHimWhenHeClosesIt()
    {
        _farm.Run(2);
        var camera = GameContext.world.controller.camera;
        var before = camera.getCurrentWorldCenterPosition();
        GameContext.windowsManager.showWindow(LarkmoorWindowProvider.TasksListWindow);
        _farm.Settle();
        for (int journey = 0; journey < 2; journey++)
        {
            season.sendAirshipOff();
            update();
        }
        closeWindows();
        _farm.Run(2);
        Assert.InRange(before.distanceTo(camera.getCurrentWorldCenterPosition()), 0, 1);
    }

    /// <summary>The server says no, for whatever reason: the player can choose again.</summary>
    [Fact]
    public void AJourneyThatWasRefusedCanBeChosenAgain()
    {
        _server.Change(turn => turn.Farm.Part("traveller")["expeditions"]["harbour"].set("state", Expedition.Prepared));
        first.expeditionSelected();
        _farm.Settle();
        Assert.True(first.isNotActive);
        _server.Change(turn => turn.Farm.Part("traveller")["expeditions"]["harbour"].set("state", Expedition.Untouched));
        choose(first);
        Assert.True(first.isPreparing);
    }

    /// <summary>The season is over while the player is somewhere else. There nobody speaks of it; at home its end is announced.</summary>
    [Fact]
    public void ASeasonEndsAtHome()
    {
        Trips.Sail(_farm.Game, GameLocations.HOME, GameUser.get(Person.Guide, Person.Guide));
        _farm.Settle();
        _farm.Wait(TimeSpan.FromHours(1));
        _farm.Run(3);
        Assert.DoesNotContain(GameContext.windowsManager.openedWindows, window => window.windowName is "TravellerPromoWindow" or "AvatarMessageWindow");
        Trips.Sail(_farm.Game, null, _farm.Game.userManager.player);
        closeWindows();
        GameActionProcessor.instance.actionsQueue.enqueueAction(LarkmoorCommand.TRAVELLER_UPDATE);
        _farm.AwaitWindow("TravellerPromoWindow");
        closeWindows();
        _farm.RunUntil(() => !season.isSeasonActive);
        Assert.Empty(journeys.expeditionsData);
    }

    [Theory]
    [InlineData(61, 2)]
    [InlineData(60, 1)]
    [InlineData(0, 0)]
    [InlineData(-300, 0)]
    public void AWaitThatIsOverCostsNothing(long left, int minutes) => Assert.Equal(minutes * season.speedUpGoldCost, season.priceOfWait(left));
}
