/*
 * Hooks the achievements into the game in two stages: the manager goes into its slot before the
 * rest of the game stands, and the page of the tasks window is added once all managers are there.
 */
using larkmoor.businesslogic.achievements.controllers;
using larkmoor.businesslogic.achievements.views.part;
using larkmoor.businesslogic.tasks.models;
using larkmoor.businesslogic.tasks.models.tabs;

namespace larkmoor.businesslogic.achievements;

/// <summary>Medals for what players like to do anyway.</summary>
public sealed class Achievements : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(static game => game.achievementManager = LarkmoorAchievementManager.instance);
        // Setting by key replaces a page already held under this tab name instead of failing. The
        // attention count is passed as a method, so it can be asked afresh.
        book.start(static _ => LarkmoorTaskManager.instance.pages[WindowTasksTabData.ACHIEVEMENTS_TAB_NAME] = new TasksListPage(
            static (window, view) => new AchievementsWindowPart(window, view), LarkmoorAchievementManager.instance.getAchievementsCountRequiredAttention, static () => true));
    }
}
