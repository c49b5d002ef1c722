namespace larkmoor.tests;

/// <summary>The window of the deeds, which is drawn anew with every answer of the server.</summary>
public sealed class DeedsWindowTests : IDisposable
{
    private readonly PlayedServer _server = new();
    private readonly PlayedFarm _farm;
    private readonly FarmWindows _windows;

    public DeedsWindowTests()
    {
        _server.Look(turn => turn.Farm.Purse["level"] = 40);
        _farm = new(_server, new BadLine(new Random(1), 0, _server.Answer));
        _windows = new(_farm.Farm);
    }

    [Fact]
    public void TheTimeSaysOnceWhatItIs()
    {
        _farm.RunUntil(() => _farm.Game.dailyDeedsManager!.hasActiveDailyDeedsTask);
        _windows.Open(LarkmoorWindowProvider.DailyDeedsWindow);
        for (int i = 0; i < 3; i++) _windows.Manager.refreshOpened();
        _windows.PointAt(_windows.Find("StatusPanel/TimerPanel"));
        _farm.Run(2);
        Assert.Single(UIContext.popups.children);
    }

    [Fact]
    public void WhatIsHiddenTomorrowIsShownFromTheFirst()
    {
        var hidden = _farm.Game.hiddenDecorManager;
        _farm.RunUntil(() => hidden.allTasks?.Count > 4);
        _windows.Open(LarkmoorWindowProvider.DailyDeedsWindow);
        _windows.Click("WindowDailyTasksTabIcon1");
        _windows.Click("HiddenRightArrow");
        see(isAtStart: false);
        var today = hidden.allTasks;
        _farm.Wait(TimeSpan.FromDays(1));
        _farm.RunUntil(() => hidden.allTasks != today);
        see(isAtStart: true);

        void see(bool isAtStart)
        {
            _windows.Manager.closeAll();
            _windows.Rest();
            _windows.Open(LarkmoorWindowProvider.DailyDeedsWindow);
            _farm.Run(1);
            Assert.NotEqual(isAtStart, _windows.Find("HiddenLeftArrow").active);
        }
    }

    public void Dispose()
    {
        _farm.Dispose();
        _server.Dispose();
    }
}
