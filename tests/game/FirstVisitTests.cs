using larkmoor.businesslogic.locationbonus.controllers;

namespace larkmoor.tests;

/// <summary>Somebody greets who comes ashore for the first time.</summary>
public sealed class FirstVisitTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public FirstVisitTests()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
    }

    public void Dispose() => windows.Dispose();

    /// <summary>Escape while it still loads.</summary>
    [Fact]
    public void WhoCallsTheGreetingOffHasHisPresentAllTheSame()
    {
        var bonus = Land();
        windows.Farm.Settle(windows.Manager.callOffOpening);
        windows.Farm.Run(1);
        Assert.Equal((true, false), (bonus.isStateRewardComplete, bonus.isDialogActive));
    }

    private LarkmoorLocationBonusManager Land()
    {
        windows.Farm.Answer("""<location_data value='{"cla":2}'/><field></field>""");
        LarkmoorLocationBonusManager.instance.loadState(new Told("""<location_bonus_manager_data value='{"cbs":1}'/>"""));
        return LarkmoorLocationBonusManager.instance;
    }

    /// <summary>When the present has been taken, something else may be said at that very moment.</summary>
    [Fact]
    public void TheLastWordsWaitUntilNobodyElseSpeaks()
    {
        var bonus = Land();
        windows.Farm.Settle(() => windows.Manager.activeWindow != null && windows.Manager.isStill);
        for (int words = 0; words < 2; words++) windows.Click("dialogue_button_blue");
        Assert.True(bonus.isStateRewardComplete);
        LarkmoorWindowProvider.instance.showDidozoDialogWindow("And now the weather.");
        windows.Farm.Settle(() => windows.Manager.activeWindow != null && windows.Text("MessageBig/big_message") == GameContext.text["fennAshoreOrchard3"]);
    }

    /// <summary>A journey or a message from the server sweeps the window away when he is somewhere else already.</summary>
    [Fact]
    public void WhoIsCalledAwayFromTheGreetingIsGreetedNextTime()
    {
        var bonus = Land();
        windows.Farm.Settle(() => windows.Manager.activeWindow != null && windows.Manager.isStill);
        windows.Farm.GoHome();
        windows.Manager.closeAll();
        windows.Rest();
        Assert.Equal((false, false), (bonus.isStateRewardComplete, bonus.isDialogActive));
        Land();
        windows.Farm.Settle(() => bonus.isDialogActive && windows.Manager.activeWindow != null);
    }

    /// <summary>The last words close whatever lies in their way, but for the screen that covers a trip.</summary>
    [Fact]
    public void WhoSetsOutAtOnceIsNotCalledBack()
    {
        var bonus = Land();
        windows.Farm.Settle(() => windows.Manager.activeWindow != null && windows.Manager.isStill);
        for (int words = 0; words < 2; words++) windows.Click("dialogue_button_blue");
        Assert.True(bonus.isStateRewardComplete);
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.FarmFriendLoaderWindow);
        windows.Farm.Run(3);
        Assert.Contains(LarkmoorWindowProvider.FarmFriendLoaderWindow, windows.Manager.openedOrOpeningWindowNames);
    }
}
