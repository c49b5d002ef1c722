namespace larkmoor.tests;

/// <summary>The window of the deeds, which is drawn anew with every answer of the server.</summary>
public sealed class DeedsWindowTests : IDisposable
{
    private readonly PlayedServer _server = new();
    private readonly PlayedFarm _farm;
    private readonly FarmWindows _windows;

    public DeedsWindowTests()
    {
        _server.Look(turn => turn.Farm.Purse["level"] = 10);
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

    public void Dispose()
    {
        _farm.Dispose();
        _server.Dispose();
    }
}
