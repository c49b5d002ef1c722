/*
 * Builds the list of achievements from the task manager's quests, where the tasks that share an
 * achievement name are the steps of one achievement.
 */
using engine.core.managers.achievements;
using larkmoor.businesslogic.achievements.models;

namespace larkmoor.businesslogic.achievements.controllers;

public sealed class LarkmoorAchievementManager : AchievementManager
{
    public LarkmoorAchievementManager() => GameRoot.onlyOne<LarkmoorAchievementManager>();

    public static LarkmoorAchievementManager instance => GameRoot.single<LarkmoorAchievementManager>();

    public override void recreateAchievementData()
    {
        // The task manager must exist by now; the list can't be built without it.
        var quests = GameContext.gameManager.taskManager!;
        // Ids without a matching task drop out. TakeWhile cuts the chain at the first step that
        // can't be watched: if that is the second of four, one step remains. A step that is
        // unavailable on the current network is left out alone, and later ones stay. Achievements
        // left without steps vanish, and the rest are sorted by required level.
        achievementsData =
        [
            .. quests.achievementTaskIdsByName.Values
                .Select(ids => ids.Select(id => quests.getTaskById(id)).OfType<TaskBase>().TakeWhile(canBeWatched).Where(task => task.isAvailableForCurrentNetwork).ToList())
                .Where(steps => steps.Count > 0)
                .Select(steps => new LarkmoorAchievementIconData(steps))
                .OrderBy(achievement => achievement.requiredLevel),
        ];
    }
}
