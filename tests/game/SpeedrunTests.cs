using larkmoor.businesslogic.speedrun.controllers;
using larkmoor.businesslogic.speedrun.models;

namespace larkmoor.tests;

/// <summary>Races against the clock, in the game and on its server.</summary>
public sealed class SpeedrunTests : IDisposable
{
    private const string Race = "race_with_lightning", Legs = "1201,1202,1203,1204";
    private const int Call = 1200;

    /// <summary>Of the first leg.</summary>
    private const string Prizes = "coins 60, speed_mixture 1";

    private readonly PlayedServer _server = new();
    private PlayedFarm? _farm;

    private static SpeedrunTask run => SpeedrunManager.instance.getByName(Race)!;

    private PlayedFarm Come(string moment)
    {
        _farm?.Settle();
        _farm?.Dispose();
        _server.Change(turn => turn.Farm.Purse["level"] = 10);
        _server.Clock.Move((DateTimeOffset.Parse(moment + "Z", System.Globalization.CultureInfo.InvariantCulture) - _server.Clock.GetUtcNow()).TotalSeconds);
        return _farm = new(_server);
    }

    private void Do(int quest)
    {
        _server.Change(turn => turn.Storage["carrot"] = 5);
        _farm!.Game.taskManager!.getTaskById(quest)!.taskModel.taskCounters = [99];
        _server.Change(turn => turn.Farm.Part("quests").objectAt($"{quest}")["counters"] = Json.array(99));
        _farm.Reload();
        _farm.RunUntil(() => _farm.Game.taskManager!.getTaskById(quest)!.canCompleteTask);
        _farm.Game.taskManager!.getTaskById(quest)!.completeQuest();
        _farm.Settle();
    }

    /// <summary>Each quest brings a gem while the race is on, and each stage its prize once. The last one ends it.</summary>
    [Fact]
    public void WhoIsQuickWinsAllOfIt()
    {
        var farm = Come("2031-03-03T12:00:00");
        Do(Call);
        farm.RunUntil(() => run.isActiveState && farm.Game.taskManager!.getTaskById(1201)!.isActiveTask);
        foreach (int leg in Legs.Split(',').Select(int.Parse))
        {
            farm.RunUntil(() => farm.Game.taskManager!.getTaskById(leg)!.isActiveTask);
            Do(leg);
        }
        Assert.True(run.isCompletedState);
        Assert.False(run.canClose);
        foreach (var stage in run.rewards)
        {
            stage.receiveReward();
            stage.receiveReward();
            farm.Settle();
        }
        run.closeSpeedRun();
        farm.Settle();
        Assert.True(run.isClosedState);
        Assert.Equal(4, _server.Look(turn => turn.Farm.Part("speedruns")[Race]["ira"].count));
        Assert.Empty(_server.Complaints);
        Come("2031-04-02T12:00:00");
        Assert.Equal((true, true, 0), (run.isUndefinedState, _farm!.Game.taskManager!.getTaskById(Call)!.isActiveTask, run.rewards.Count(stage => stage.received)));
    }

    /// <summary>A program that goes on would take the new race for the one that it has closed.</summary>
    [Fact]
    public void ItIsCalledWhenTheGameBeginsAndNotOnAVisit()
    {
        var farm = Come("2031-03-03T12:00:00");
        _server.Change(turn => turn.Farm.Part("speedruns")[Race].set("isa", SpeedrunTask.STATE_CLOSED).set("ira", Json.array(Legs.Split(','), leg => int.Parse(leg))));
        farm.Reload();
        farm.Wait(TimeSpan.FromDays(30));
        farm.Settle();
        farm.CallOnSomebody();
        Assert.Equal(SpeedrunTask.STATE_CLOSED, _server.Look(turn => turn.Farm.Part("speedruns")[Race].getInt("isa")));
        farm.Reload();
        Assert.Equal((true, true, 0), (run.isUndefinedState, farm.Game.taskManager!.getTaskById(Call)!.isActiveTask, run.rewards.Count(stage => stage.received)));
    }

    /// <summary>Whether the player is there or not, when the time is over the race is, and what he hasn't done is off his list.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ItEndsInTime(bool isThere)
    {
        var farm = Come("2031-03-03T12:00:00");
        Do(Call);
        farm.RunUntil(() => farm.Game.taskManager!.getTaskById(1201)!.isActiveTask);
        if (isThere) farm.Wait(TimeSpan.FromHours(25));
        else farm = Come("2031-03-05T12:00:00");
        farm.RunUntil(() => run.isCompletedState);
        farm.Settle();
        Assert.Equal((false, true), (farm.Game.taskManager!.isTaskCompletedSuccessfully(1201), farm.Game.taskManager.getTaskById(1201)!.isFailedTask));
        Assert.Equal(0, farm.Game.taskManager.activeTasks.Values.Count(task => task.isSpeedRunTask && task.isActiveTask));
        Assert.True(run.canClose);
        Assert.Empty(_server.Complaints);
    }

    /// <summary>Nobody has opened the last one in the book since it was over. What he has won in it is sent after him.</summary>
    [Fact]
    public void ARaceThatNobodyClosedMakesRoomForTheNext()
    {
        var farm = Come("2031-03-03T12:00:00");
        Do(Call);
        farm.RunUntil(() => farm.Game.taskManager!.getTaskById(1201)!.isActiveTask);
        Do(1201);
        Come("2031-03-05T12:00:00").RunUntil(() => run.isCompletedState);
        Come("2031-04-02T12:00:00").RunUntil(() => _farm!.Game.taskManager!.getTaskById(Call)!.isActiveTask);
        Assert.True(run.isUndefinedState);
        Assert.Equal(Prizes, Kept());
        Assert.Empty(_server.Complaints);
    }

    /// <summary>A leg only had to be handed in when the time was over. The book, where he reads of it, can't do that any more.</summary>
    [Fact]
    public void WhoClosesARaceLosesNoPrize()
    {
        var farm = Come("2031-03-03T12:00:00");
        Do(Call);
        farm.RunUntil(() => farm.Game.taskManager!.getTaskById(1201)!.isActiveTask);
        farm.Settle();
        _server.Change(turn => turn.Farm.Part("quests").objectAt("1201")["counters"] = Json.array(99));
        farm = Come("2031-03-05T12:00:00");
        farm.RunUntil(() => run.isCompletedState);
        run.closeSpeedRun();
        farm.Settle();
        Assert.True(run.isClosedState);
        Assert.Equal(Prizes, Kept());
        Come("2031-04-02T12:00:00");
        Assert.Equal(Prizes, Kept());
        Assert.Empty(_server.Complaints);
    }

    private string Kept() => _server.Look(turn => string.Join(", ", turn.Farm.Part("compensations")["owed"].Single(parcel => parcel.getText("mes") == "racePrizesKeptForYou")["rew"].Select(item => $"{item.getText("item_name")} {item.getInt("quantity")}")));

    /// <summary>However often he looks and closes the window again, there is one arrow, at what he hasn't seen.</summary>
    [Fact]
    public void TheArrowMovesOn()
    {
        var farm = Come("2031-03-03T12:00:00");
        Do(Call);
        farm.RunUntil(() => run.isActiveState);
        var windows = new FarmWindows(farm.Farm);
        foreach (int place in (int[])[0, 2, 1])
        {
            foreach (var stage in run.rewards) stage.isViewedByPlayer = stage != run.rewards[place];
            windows.Open(LarkmoorWindowProvider.SpeedrunWindow, new() { ["speedrun"] = run });
            farm.Farm.Settle(() => Arrows().Length > 0);
            Assert.Equal(windows.Find($"SpeedrunSmallRewardIcon{place}/ImageAnchor").getWorldPosition().x, Assert.Single(Arrows()).getWorldPosition().x, 1f);
            windows.Top.closeWindow();
            windows.Rest();
        }
    }

    /// <summary>He presses OK at once, and is told of a prize that lies there still. What he takes after the game was loaded anew, he takes once.</summary>
    [Fact]
    public void APrizeThatIsLeftIsTakenOnce()
    {
        var farm = Come("2031-03-03T12:00:00");
        Do(Call);
        farm.RunUntil(() => farm.Game.taskManager!.getTaskById(1201)!.isActiveTask);
        Do(1201);
        var windows = new FarmWindows(farm.Farm);
        windows.Manager.closeAll();
        windows.Rest();
        farm.Wait(TimeSpan.FromHours(25));
        farm.RunUntil(() => run.isCompletedState);
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.SpeedrunWindow, new() { ["speedrun"] = run });
        farm.Farm.Settle(() => windows.Manager.activeWindow is { isOpened: true, windowName: LarkmoorWindowProvider.SpeedrunWindow });
        var race = windows.Top;
        race.closeWindow();
        farm.Farm.Settle(() => !race.windowRoot.active && windows.Manager.isStill);
        Assert.Empty(Arrows());
        windows.Top.closeWindow();
        farm.Farm.Settle(() => Arrows().Length == 1);
        farm.Reload();
        Assert.False(race.isOpened);
        Assert.False(windows.Manager.hasOpenedWindow("AvatarMessageWindow")); // nobody has closed anything
        run.rewards[0].receiveReward();
        farm.Settle();
        Assert.True(run.canClose);
        Assert.Empty(_server.Complaints);
    }

    private static IZephObject[] Arrows() => [.. UIContext.staticsGui.children.Where(child => child.name == "PointArrowRoot" && child.active)];

    public void Dispose()
    {
        _farm?.Dispose();
        _server.Dispose();
    }
}
