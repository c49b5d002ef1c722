/*
 * Shows no moments and merely waits until the HUD panels are initialized, no camera scene runs and
 * no landing window is open. Then it closes all windows and stops the queued actions before the
 * next step.
 */
namespace larkmoor.tutor.steps.relics;

/// <summary>Whatever the player was at comes to an end first.</summary>
public sealed class RelicsTutorStep1 : GuidedStep
{
    public override string id => "relic_tutor_step1_welcome";

    /// <summary>
    /// The right panel may be missing altogether, but the other two must exist.
    /// </summary>
    public static bool areBarsThere => UIContext.currentBottomHUD is { isInitialized: true } && UIContext.top is { isInitialized: true } && UIContext.currentRightPanel is null or { isInitialized: true };

    public override void onExecute()
    {
        stage.set(Bars.Home);
        until(static () => areBarsThere && !CameraScenes.instance.isOn && !TutorStage.isLanding);
    }

    public override void complete()
    {
        GameContext.windowsManager.closeAll();
        GameActionProcessor.instance.stopGameActions(null, false);
        base.complete();
    }
}
