/*
 * Turns achievement quests into what the player sees: icons, medals, rewards and the number on the
 * badge. The list in achievementsData is built on demand by recreateAchievementData, which a
 * subclass supplies. Medals are worked out from the state of each quest at every call, and the
 * badge count reads the task manager's active quests, not that list. Completing a quest may first
 * show a film.
 */
using engine.core.managers.achievements.uidata;

namespace engine.core.managers.achievements;

/// <summary>
/// Achievements are quests that belong together; the server knows no others. Here they become the list that the player sees.
/// </summary>
public abstract class AchievementManager : IQueuedActionObject
{
    /// <summary>
    /// Goes in right after the first slash of the icon's path: medals/star.png becomes
    /// medals/gold_star.png. A path without a slash gets it at the very front.
    /// </summary>
    public const string GOLD_PATH_PREFIX = "gold_";
    public const string BROWN_PATH_PREFIX = "brown_";

    /// <summary>For watching films, and so only where there are any.</summary>
    public const string ACHIEVEMENT_CINEMA_FAN = "achievement_cinema_fan";

    public List<AchievementIconData> achievementsData
    {
        get
        {
            if (field.Count == 0)
                recreateAchievementData();
            // Read again after the rebuild, so a list that was newly assigned there is the one
            // returned. If the rebuild finds nothing, the next read tries again.
            return field;
        }
        // Assigning an empty list makes the next read rebuild it.
        set;
    } = [];

    /// <summary>
    /// Has to fill or assign achievementsData. It must not read the property while the list is
    /// empty, since the getter would call it again without end.
    /// </summary>
    public abstract void recreateAchievementData();

    /// <summary>
    /// A quest without a name, or with any other name, passes. Only the cinema quest needs a video
    /// manager that has films available.
    /// </summary>
    protected static bool canBeWatched(TaskBase task) =>
        task.taskName?.Contains(ACHIEVEMENT_CINEMA_FAN, StringComparison.Ordinal) != true || GameContext.gameManager.rewardedVideoManager is { adIsAvailable: true };

    // ---- medals ----

    public List<AchievementTaskIconData> getAchievementTasksImageIconData(AchievementIconData achievement) =>
        achievement.achievementsTasks.ConvertAll(task => medal(achievement, task, task == achievement.achievementsTasks[^1]));

    private static AchievementTaskIconData medal(AchievementIconData achievement, TaskBase task, bool isLast)
    {
        string path = task.iconName;
        // Stays like this, with the plain picture, for a quest that is neither completed nor
        // active. The last medal of an achievement is the gold one.
        var state = isLast ? AchievementTaskIconDataState.DISABLED_GOLD : AchievementTaskIconDataState.DISABLED_SIMPLE;
        if (task.isTaskCompleted)
            (path, state) = (marked(path, GOLD_PATH_PREFIX), isLast ? AchievementTaskIconDataState.COMPLETED_GOLD : AchievementTaskIconDataState.COMPLETED_SIMPLE);
        if (task.isActiveTask)
            (path, state) = (marked(path, BROWN_PATH_PREFIX), isLast ? AchievementTaskIconDataState.ACTIVE_GOLD : AchievementTaskIconDataState.ACTIVE_SIMPLE);
        string url = ResourcePaths.getGuiUrl(path);
        // The last medal and the active one are drawn at 64 by 66, the others at 51 by 53.
        return isLast || task.isActiveTask
            ? new(achievement.iconBigImageWidth, achievement.iconBigImageHeight, url, task, state)
            : new(achievement.iconImageWidth, achievement.iconImageHeight, url, task, state);
    }

    /// <summary>The file's name tells its colour, its folder doesn't.</summary>
    private static string marked(string path, string prefix) => path.Insert(path.IndexOf('/') + 1, prefix);

    // ---- rewards ----

    public List<ItemMeta> getTaskRewards(TaskBase task) => [.. task.rewardTaskItems.getPositiveRewardsArray().Select(reward => reward.meta).OfType<ItemMeta>()];

    /// <param name="dropParams">From where the rewards fly, by the ids of their items.</param>
    public void tryCompleteCurrentTask(TaskBase task, Dictionary<string, object> dropParams)
    {
        if (!task.canCompleteTask)
            return;
        // The same callback is passed in both places, so the quest is completed whichever of them
        // the film calls. Without a film it is completed at once.
        if (task.isInterstitialVideoEnable && GameContext.gameManager.rewardedVideoManager is { isAnyInterstitialAdvAvailable: true } films)
            films.viewInterstitialAd(FilmInBetween.ACHIEVEMENT, false, complete, complete);
        else
            complete();

        void complete() => task.completeQuest(dropParams);
    }

    /// <summary>Those that count for the badge. Each medal counts, not each achievement.</summary>
    public List<TaskBase> activeAchievementTasks =>
        [.. GameContext.gameManager.taskManager!.activeTasks.Values.Where(task => task is { isHiddenTask: false, isAchievement: true, isActiveTask: true, isEventTask: false, canBeShown: true } && canBeWatched(task))];

    /// <summary>
    /// Narrower than the list it counts: a quest that is still running is active but doesn't ask
    /// for attention until it can be completed.
    /// </summary>
    public long getAchievementsCountRequiredAttention() => activeAchievementTasks.Count(task => task.canCompleteTask);
}
