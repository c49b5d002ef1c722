/*
 * Announces a season that is waited for, running, just started or finished, with the texts of its
 * currentUIState. refresh writes them and, where time matters, starts the countdown on the
 * season's own tickEntity, which calls onTickHandler until less than a second is left. The
 * countdown belongs to the model and not to the window, so it is stopped before each new text and
 * when the window leaves the scene.
 */
using engine.core.managers.seasonpass;
using larkmoor.businesslogic.seasonpass.controllers;
using larkmoor.businesslogic.tasks.views;

namespace larkmoor.businesslogic.seasonpass.views;

/// <summary>A season begins, is over, or is still to come.</summary>
public sealed class SeasonPassPromoWindow() : PromoWindow<SeasonModel>("seasonModel")
{
    private const string NO_TIME = "00:00";

    protected override void initWindowResources()
    {
        base.initWindowResources();
        screenFrame.dress();
    }

    protected override void announce(SeasonModel subject) => announce("", "", "", subject.IllustrationPath, subject.taskDescriptionCharacterIcon);

    protected override void refresh(SeasonModel subject)
    {
        // Without this, a tick from an earlier state could overwrite the text of a season that has
        // started or finished.
        subject.tickEntity.stopCountDown();
        switch (subject.currentUIState)
        {
            case SeasonModel.PROMO_UI_STATE_WAIT or SeasonModel.PROMO_UI_STATE_ACTIVE:
                write(subject.titleKey, subject.descHeaderKey, subject.descWaitKey);
                // Fills the text with "00:00" until the first tick comes. It must stand before
                // startCountDown: a value below 1 also stops the countdown, and in the other order
                // would end the one just begun.
                onTickHandler(0);
                subject.tickEntity.startCountDown(onTickHandler);
                break;
            case SeasonModel.PROMO_UI_STATE_STARTED:
                write(subject.titleKey, subject.descHeaderKey, $"{subject.descStartKey}\n{timeLeft(subject)}");
                break;
            case SeasonModel.PROMO_UI_STATE_FINISHED:
                write(subject.titleKey, subject.descHeaderKey, subject.descFailedKey);
                break;
        }
    }

    /// <summary>Whoever comes late hears of "six weeks", too.</summary>
    private static string timeLeft(SeasonModel season) => StringHelper.TryFormat(
        GameContext.text["timeRemaining"], Date.getFormattedTimeTickString(season.tickEntity.evalSecondsToFinish, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY));

    private void onTickHandler(long seconds)
    {
        if (subject is not { } season)
            return;
        if (seconds < 1)
            season.tickEntity.stopCountDown();
        write(StringHelper.TryFormat(season.descWaitKey, seconds < 1 ? NO_TIME : Date.getFormattedTimeTickString(seconds, DateFormattedTimeType.DEFAULT)));
    }

    protected override void play()
    {
        base.play();
        // Asks the manager for the season of this moment, not the subject announced, and goes on
        // to the season window only if that one is active. No tab is passed, so it opens at the
        // tasks.
        var season = LarkmoorSeasonPassManager.instance.seasonCurrentModel;
        if (season.isSeasonActive)
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.SeasonPassWindow, new() { ["seasonModel"] = season });
    }

    /// <summary>Between two seasons this is all that there is to see of them: whoever was asked to look has looked.</summary>
    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        if (subject is { isSeasonWait: true })
            GameContext.gameManager.taskManager?.generateFakeEventAction("open_window", LarkmoorWindowProvider.SeasonPassWindow);
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        subject?.tickEntity.stopCountDown();
    }
}
