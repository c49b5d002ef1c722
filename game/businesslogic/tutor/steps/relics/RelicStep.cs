using larkmoor.businesslogic.relics.views;

namespace larkmoor.tutor.steps.relics;

/// <summary>
/// A step on the way to the relics. Whoever comes back in the middle of it, or closes a window too early, is led there again:
/// over the button, the large relic, and its page.
/// </summary>
public abstract class RelicStep : GuidedStep
{
    private const float OVER_THE_ARROW = 100;

    protected static RelicsCommonWindow? all => open<RelicsCommonWindow>(LarkmoorWindowProvider.RelicsCommonWindow);
    protected static RelicsCraftWindow? page => open<RelicsCraftWindow>(LarkmoorWindowProvider.RelicsCraftWindow);

    protected void leadToAll()
    {
        when(static () => UIContext.currentBottomHUD is not { isInitialized: true }, static () => { });
        otherwise(() =>
        {
            UIContext.currentBottomHUD!.accentOnRelicButtonAndLock();
            stage.finallyDo(static () => UIContext.currentBottomHUD?.resetAccentOnRelicButton());
            speak("tutor_relic_hud_button1", Align.MiddleCenter, OVER_THE_ARROW);
        });
    }

    /// <summary>An arrow at something that still moves would stay behind.</summary>
    protected void waitForWindows() => when(static () => all is { isStill: false } || page is { isStill: false }, static () => { });

    protected void leadToPage() => when(static () => all is not null, () =>
    {
        var window = all!;
        window.accentOnMainRelicAndLock();
        stage.finallyDo(window.resetAccentOnMainRelic);
        speak("tutor_relic_window1");
    });
}
