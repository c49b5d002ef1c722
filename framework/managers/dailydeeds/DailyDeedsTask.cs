using engine.core.managers.taskmanager;

namespace engine.core.managers.dailydeeds;

/// <summary>
/// The deeds of a day or a week. They are quests, held together by another one whose goals name them: first the deeds, then the quest that
/// pays for the whole set. Nothing is kept here, so what it says is always so.
/// </summary>
public sealed class DailyDeedsTask(TaskBase _dailyDeedsTask) : IDailyTask
{
    /// <summary>Only where the player's friends can be asked.</summary>
    private const int INVITE_DEED = 1000908;
    private const int GROWN_UP_DEED = 1000913;
    private const int GROWN_UP_LEVEL = 8;

    /// <summary>The goals behind the deeds: the main quest, and one that keeps the set open until it is renewed.</summary>
    private const int OTHER_GOALS = 2;

    private static TaskManager tasks => GameContext.gameManager.taskManager!;

    public string title => getMainTask()?.taskTitle ?? "";
    public string description => getMainTask()?.descriptionTaskText ?? "";
    public string finishText => getMainTask()?.finishText ?? "";
    public bool canComplete => getMainTask()?.canCompleteTask == true;
    public bool isCompleted => getMainTask()?.isTaskCompleted == true;
    public long refreshTime => _dailyDeedsTask.taskModel.refreshTime;
    public int totalDeedsCount => Math.Max(_dailyDeedsTask.goalsCount - OTHER_GOALS, 0);

    private IEnumerable<(TaskBase? deed, int index)> deeds => Enumerable.Range(0, totalDeedsCount).Select(index => (getDeedTaskByIndex(index), index));
    private IEnumerable<TaskBase> available => deeds.Select(it => it.deed).Where(isAvailableDeed).OfType<TaskBase>();

    public TaskBase? getDeedTaskByIndex(int goalIndex) => tasks.getTaskById(_dailyDeedsTask.goalRequired(goalIndex));

    public TaskBase? getMainTask() => getDeedTaskByIndex(totalDeedsCount);

    public bool isAvailableDeed(TaskBase? deed) => deed?.taskId switch
    {
        INVITE_DEED when GameContext.apiManager.social?.supportsFriendInvitationResult != true => false,
        GROWN_UP_DEED when GameContext.gameManager.userManager.player.level < GROWN_UP_LEVEL => false,
        _ => TaskBase.isTaskAvailable(deed),
    };

    public List<DailyDeedItemData> getDeedsData() => [.. deeds.Where(it => isAvailableDeed(it.deed)).Select(it => new DailyDeedItemData(this, it.deed!, it.index))];

    public int getAvailableDeedsCount() => available.Count();
    public int getCompletedDeedsCount() => available.Count(deed => deed.canCompleteTask || deed.isTaskCompleted);

    /// <summary>Those whose reward waits.</summary>
    public long getNotificationsCount() => available.Count(deed => deed.canCompleteTask);

    public List<RewardItem> getBonusRewardsData() => _dailyDeedsTask.rewardTaskItems.getPositiveRewardsArray();

    /// <param name="dropParams">From where the rewards fly, by the ids of their items.</param>
    public void tryComplete(Dictionary<string, object>? dropParams) => getMainTask()?.completeQuest(dropParams);

    // ---- what the player has seen ----

    public void setCompletedDeedAsTracked(int goalIndex)
    {
        var deed = getDeedTaskByIndex(goalIndex);
        if (!isAvailableDeed(deed) || deed!.canCompleteTask || deed.isTaskCompleted)
            _dailyDeedsTask.goal(goalIndex)?.isGoalAnimationTracked = true;
    }

    public void setCompletedDeedsAsTracked()
    {
        for (int i = 0; i < totalDeedsCount; i++)
            setCompletedDeedAsTracked(i);
    }

    public void setAllDeedsAsNew()
    {
        foreach (var (deed, _) in deeds)
            deed?.isNewTask = true;
    }
}
