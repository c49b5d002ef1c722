using engine.core.timers;
using larkmoor.businesslogic.unions.models.tabs;
using larkmoor.businesslogic.unions.views;

namespace larkmoor.tests;

public sealed class ClanWindowTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public void Dispose() => windows.Dispose();

    /// <summary>The window keeps its page, also while it is closed.</summary>
    [Fact]
    public void ThePointsOfTheDayCountDownOnlyWhileTheyAreSeen()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        GameContext.gameManager.userManager.player.unionId = "1";
        GameContext.gameManager.unionManager!.updateDayTimeTick.createTickFromNow(3600_000);
        int others = GlobalCountDownTimer.instance.currentListenersCount;
        Open(UnionWindowTabData.UNION_IMPROVEMENT_TAB_NAME);
        Assert.Equal(others + 1, GlobalCountDownTimer.instance.currentListenersCount);
        windows.Top.closeWindow();
        windows.Rest();
        Assert.Equal(others, GlobalCountDownTimer.instance.currentListenersCount);
        Open(null);
        Assert.Equal(others + 1, GlobalCountDownTimer.instance.currentListenersCount);
        ((UnionWindow)windows.Top).openTab(UnionWindowTabData.UNION_MAIL_TAB_NAME);
        Assert.Equal(others, GlobalCountDownTimer.instance.currentListenersCount);
    }

    private void Open(string? tab) => windows.Open(LarkmoorWindowProvider.UnionWindow, new() { ["tab"] = tab });
}
