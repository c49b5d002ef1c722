/*
 * Points at the relic button until the relic window opens; without an initialized bottom HUD it
 * completes at once, and RelicsTutorStep4 leads there instead.
 */
namespace larkmoor.tutor.steps.relics;

/// <summary>Where the relics are.</summary>
public sealed class RelicsTutorStep3 : RelicStep
{
    public override string id => "tutor_relic_step2_window";
    public override bool canExecute => UIContext.currentBottomHUD is { isInitialized: true };

    public override void onExecute()
    {
        stage.set(Bars.Home);
        until(static () => all is not null);
        leadToAll();
    }
}
