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

    /// <summary>When the present has been taken, something else may be said at that very moment.</summary>
    [Fact]
    public void TheLastWordsWaitUntilNobodyElseSpeaks()
    {
        var bonus = LarkmoorLocationBonusManager.instance;
        windows.Farm.Answer("""<location_data value='{"cla":2}'/><field></field>""");
        bonus.loadState(new Told("""<location_bonus_manager_data value='{"cbs":1}'/>"""));
        windows.Farm.Settle(() => windows.Manager.activeWindow != null && windows.Manager.isStill);
        for (int words = 0; words < 2; words++) windows.Click("dialogue_button_blue");
        Assert.True(bonus.isStateRewardComplete);
        LarkmoorWindowProvider.instance.showDidozoDialogWindow("And now the weather.");
        windows.Farm.Settle(() => windows.Manager.activeWindow != null && windows.Text("MessageBig/big_message") == GameContext.text["fennAshoreOrchard3"]);
    }
}
