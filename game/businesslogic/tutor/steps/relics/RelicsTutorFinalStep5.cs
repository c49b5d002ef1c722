/*
 * Explains the relic page, waits until the player closes it, and then ends the whole relic
 * tutorial. A player without the page open is led back through the relic window or the HUD button.
 */
using engine.core.analytics;

namespace larkmoor.tutor.steps.relics;

/// <summary>What it takes, what it brings, and back to the farm.</summary>
public sealed class RelicsTutorFinalStep5 : RelicStep
{
    private const int PROGRESS = 4;
    private const int LAST_WORD = 230006;
    private const float BELOW_THE_PARTS = -255;

    private bool _hasRead;

    public override string id => "tutor_relic_step4_window";

    public override void onExecute()
    {
        _hasRead = false;
        stage.set(Bars.Home);
        // The page may be closed when the step begins, so its absence alone proves nothing: it
        // must have been shown once, which sets _hasRead, and then be gone.
        until(() => _hasRead && page is null);
        // Stands before the other moments because the first that holds wins, and nothing may be
        // pointed at while a window moves.
        waitForWindows();
        when(static () => page is not null, () =>
        {
            var window = page!;
            _hasRead = true;
            window.accentOnCloseAndLock();
            stage.finallyDo(window.resetAccentOnClose);
            speak("tutor_relic_window2", Align.MiddleCenter, BELOW_THE_PARTS);
        });
        leadToPage();
        leadToAll();
    }

    public override void complete()
    {
        base.complete();
        GameContext.windowsManager.closeAllOfType(LarkmoorWindowProvider.RelicsCommonWindow);
        GameContext.gameManager.dialogManager.startDialog(LAST_WORD);
        // Gives back the bars and the map, which clear alone would leave held.
        stage.strike();
        Analytics.sendEventProgress(PROGRESS);
    }
}
