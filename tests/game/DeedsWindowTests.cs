/*
 * Plays a farm against a played server and checks what the deeds window and its cards show after
 * redraws, a change of day and late answers. The constructor sets up the server, then the farm on
 * it, then the windows over that farm. Tests wait with RunUntil or Settle until the tasks have
 * arrived, and only then open windows or feed in answers of their own.
 */
using engine.core.managers.dailydeeds;
using engine.core.ui.utils;
using larkmoor.businesslogic.dailydeeds.views.icons;

namespace larkmoor.tests;

/// <summary>The window of the deeds, which is drawn anew with every answer of the server.</summary>
public sealed class DeedsWindowTests : IDisposable
{
    private readonly PlayedServer _server = new();
    private readonly PlayedFarm _farm;
    private readonly FarmWindows _windows;

    public DeedsWindowTests()
    {
        // The level has to be in the purse before the farm is created and loads from this server.
        _server.Change(turn => turn.Farm.Purse["level"] = 40);
        _farm = new(_server);
        _windows = new(_farm.Farm);
    }

    [Fact]
    public void TheTimeSaysOnceWhatItIs()
    {
        _farm.RunUntil(() => _farm.Game.dailyDeedsManager!.hasActiveDailyDeedsTask);
        _windows.Open(LarkmoorWindowProvider.DailyDeedsWindow);
        // Redraws the open window three times before pointing at the timer; a hint added again by
        // a redraw would show up as a second popup.
        for (int i = 0; i < 3; i++) _windows.Manager.refreshOpened();
        _windows.PointAt(_windows.Find("StatusPanel/TimerPanel"));
        _farm.Run(2);
        Assert.Single(UIContext.popups.children);
    }

    [Fact]
    public void WhatIsHiddenTomorrowIsShownFromTheFirst()
    {
        var hidden = _farm.Game.hiddenDecorManager;
        // While allTasks is null the comparison is false, so this waits for the list as well as
        // for its fifth entry.
        _farm.RunUntil(() => hidden.allTasks?.Count > 4);
        _windows.Open(LarkmoorWindowProvider.DailyDeedsWindow);
        _windows.Click("WindowDailyTasksTabIcon1");
        _windows.Click("HiddenRightArrow");
        see(isAtStart: false);
        // Kept so that the wait after the day's change can tell when another list has taken its
        // place.
        var today = hidden.allTasks;
        _farm.Wait(TimeSpan.FromDays(1));
        _farm.RunUntil(() => hidden.allTasks != today);
        see(isAtStart: true);

        void see(bool isAtStart)
        {
            // Closes everything and lets the windows rest, so that the place shown comes from a
            // fresh opening. The left arrow is active only when there is something before the page
            // shown, hence NotEqual: at the start it must be off.
            _windows.Manager.closeAll();
            _windows.Rest();
            _windows.Open(LarkmoorWindowProvider.DailyDeedsWindow);
            _farm.Run(1);
            Assert.NotEqual(isAtStart, _windows.Find("HiddenLeftArrow").active);
        }
    }

    /// <summary>He came home just as the day ended: what he was told of was over when it arrived.</summary>
    [Fact]
    public void DeedsOfADayThatIsOverAreAskedForAnew()
    {
        _farm.RunUntil(() => _farm.Game.dailyDeedsManager!.hasActiveDailyDeedsTask);
        _farm.Settle();
        var deed = _farm.Game.taskManager!.activeTasks.Values.First(task => task is { isActiveTask: true, taskData.withTickTask: true });
        // Batches heard up to here are skipped below, so an earlier task_tick can't satisfy the
        // test.
        int before = _server.Heard.Count;
        // The refresh time lies one second in the past, so the deed is already over when this
        // answer is loaded.
        _farm.Game.taskManager.loadState(new Told($"<tasks><task id='{deed.taskId}' refresh_time='{TimeManager.instance.currentServerTimeInSeconds() - 1}'/></tasks>"));
        _farm.Run(10);
        Assert.Contains(_server.Heard.Skip(before), batch => batch.Contains("task_tick"));
    }

    /// <summary>A card shows one deed after the other.</summary>
    [Fact]
    public void EachDeedsGainsAreShownFromTheFirst()
    {
        const string gains = """{"complete":[{"items":[{"coins":{"min_quantity":5},"exp":{"min_quantity":5},"gold":{"min_quantity":5}}]}]}""";
        int[] ids = [29900, 29901];
        // With three dollar signs only triple braces are filled in, which leaves the single braces
        // of the JSON as they are.
        _farm.Game.taskManager!.loadState(new Told($"<tasks>{string.Concat(ids.Select(id => $$$"""<task id='{{{id}}}' order='1' counters='0' dynamicTaskMeta='{"id":{{{id}}},"qname":"deed{{{id}}}","goal":[{"type":"user","className":"coins","count":5}],"reward":{{{gains}}}}'/>"""))}</tasks>"));
        var card = new DailyDeedsItemIcon();
        card.attachIcon(UIContext.gui);
        card.loadIcon();
        _farm.Farm.Settle(() => card.loadedView != null);
        var (left, right) = (card.loadedView!.findChildByName("LeftArrow")!, card.loadedView.findChildByName("RightArrow")!);
        // Both deeds go through the same card. The first round leaves it one gain further on, so
        // the second passes only if setup goes back to the first gain.
        foreach (var deed in ids.Select(id => _farm.Game.taskManager.getTaskById(id)!))
        {
            card.setup(new DailyDeedItemData(new DailyDeedsTask(deed), deed, 0));
            Assert.Equal((false, true), (left.active, right.active));
            ButtonHelper.getButton(right)!.onClick!(right, 0, 0);
            Assert.True(left.active);
        }
    }

    public void Dispose()
    {
        // The farm goes first, as it plays against the server.
        _farm.Dispose();
        _server.Dispose();
    }
}
