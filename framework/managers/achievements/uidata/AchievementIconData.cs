using engine.core.tasks;

namespace engine.core.managers.achievements.uidata;

/// <summary>An achievement: quests of one kind, each of which asks for more than the one before and brings a medal.</summary>
/// <param name="achievementsTasks">At least one, in their order.</param>
public class AchievementIconData(List<TaskBase> achievementsTasks)
{
    public const float ICON_IMAGE_WIDTH = 51;
    public const float ICON_IMAGE_HEIGHT = 53;
    public const float BIG_ICON_IMAGE_WIDTH = 64;
    public const float BIG_ICON_IMAGE_HEIGHT = 66;

    private const string LEVEL = "level";

    public List<TaskBase> achievementsTasks { get; } = achievementsTasks;
    public int requiredLevel { get; set; } = achievementsTasks[0].requirements.Find(goal => goal.className == LEVEL)?.count ?? 0;

    /// <summary>Its card tells what is to be done.</summary>
    public bool isNeedHelp { get; set; }
    public AchievementTaskState state { get; set; } = AchievementTaskState.ACTIVE;

    public float iconImageWidth => ICON_IMAGE_WIDTH;
    public float iconImageHeight => ICON_IMAGE_HEIGHT;
    public float iconBigImageWidth => BIG_ICON_IMAGE_WIDTH;
    public float iconBigImageHeight => BIG_ICON_IMAGE_HEIGHT;

    public string name => getCurrentTask().taskTitle;
    public int requireGoalCount => getCurrentTask().goalRequired(0);
    public int currentGoalCount => getCurrentTask().goalCurrent(0);
    public bool isAvailbaleForLocation => getFirstTask().isAvailableForCurrentLocation;

    /// <summary>The number ends its line, so that the eye finds it.</summary>
    public string goalDescription
    {
        get
        {
            string count = requireGoalCount.ToString(CultureInfo.InvariantCulture);
            return getCurrentTask().goalDescription(0).Replace(count + " ", count + "\n", StringComparison.Ordinal);
        }
    }

    public TaskBase getFirstTask() => achievementsTasks[0];

    /// <summary>The one that runs; the last when all are done, the first when none has begun.</summary>
    public TaskBase getCurrentTask()
    {
        int running = achievementsTasks.FindIndex(task => task.isActiveTask);
        var seen = running < 0 ? achievementsTasks : achievementsTasks[..(running + 1)];
        return seen.TrueForAll(task => task.isTaskCompleted) ? achievementsTasks[^1] : achievementsTasks[Math.Max(running, 0)];
    }

    public void updateCurrentTaskState()
    {
        var task = getCurrentTask();
        if (isNeedHelp)
            state = task.isActiveTask ? AchievementTaskState.NEED_HELP : AchievementTaskState.LOCKED_NEED_HELP;
        else if (task.isActiveTask || task.canCompleteTask)
            state = AchievementTaskState.ACTIVE;
        else if (task.isTaskCompleted)
            state = AchievementTaskState.COMPLETE;
        else if (!task.canStartTask())
            state = AchievementTaskState.LOCKED;
    }

    /// <summary>The level or the quest that opens it.</summary>
    public string getAchievementRequiredText()
    {
        if (getCurrentTask().currentTaskGoals.FirstOrDefault() is not { } goal)
            return "";
        if (goal.action == "task")
            return TaskHelper.questFirst(goal.count);
        return goal.className == LEVEL ? StringHelper.Format(GameContext.text["not_enough_level"], $"{goal.count}") : "";
    }
}
