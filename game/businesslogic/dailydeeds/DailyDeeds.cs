/*
 * Joins the deeds to the game in two steps: the manager is put into its slot, and at the start the
 * task manager gets its callbacks for opening, tracking and renewing deeds. Without a task manager
 * the callbacks are left out.
 */
using larkmoor.businesslogic.dailydeeds.controllers;

namespace larkmoor.businesslogic.dailydeeds;

/// <summary>Small deeds for the day and the week.</summary>
public sealed class DailyDeeds : GameFeature
{
    private static LarkmoorDailyDeedsManager deeds => LarkmoorDailyDeedsManager.instance;

    public override void fill(GameFeatures book)
    {
        book.slot(static game => game.dailyDeedsManager = deeds);
        book.start(static game =>
        {
            if (game.taskManager is not { } quests)
                return;
            quests.openDeeds = _ => deeds.openDailyDeedsWindow();
            quests.trackDeeds = static set =>
            {
                // A set that is not the daily one is taken for the weekly one.
                if (deeds.isDailyDeedsTask(set))
                    deeds.setCompletedDeedsAsTracked();
                else
                    deeds.setCompletedWeeklyDeedsAsTracked();
            };
            quests.onDeedsRenewed = static () =>
            {
                // Deeds are marked as new before the icon is refreshed, so that the icon can show
                // it.
                deeds.setAllDeedsAsNew();
                UIContext.currentTopHUD?.refreshDailyIcon();
            };
        });
    }
}
