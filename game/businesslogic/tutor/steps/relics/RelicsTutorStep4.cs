namespace larkmoor.tutor.steps.relics;

/// <summary>The large one in the middle has a page of its own.</summary>
public sealed class RelicsTutorStep4 : RelicStep
{
    public override string id => "tutor_relic_step3_window";

    public override void onExecute()
    {
        stage.set(Bars.Home);
        until(static () => page is not null);
        waitForWindows();
        leadToPage();
        leadToAll();
    }
}
