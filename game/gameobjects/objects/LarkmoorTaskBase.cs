/*
 * Carries a farm quest from its acceptance through goal counting to its rewards, and supplies the
 * texts and icons shown for it. Game events reach tryUpdateEventGoalCounter, which sends an
 * increment for a goal they meet. Completion pays the rewards, attaches a finished copy of the
 * quest's record to the action and then hands over to the base. Accepting, rewarding and
 * completing can each start a speedrun, named in the quest's data.
 */
using engine.core.managers.taskmanager;
using engine.core.rules.quests;
using larkmoor.businesslogic;
using larkmoor.businesslogic.transactions.controllers;
using larkmoor.utils;

namespace larkmoor.gameobjects.objects;

/// <summary>A quest of the farm: who asks for it, and what happens around it.</summary>
public class LarkmoorTaskBase(int taskId) : TaskBase(taskId)
{
    /// <summary>Quests with a place of their own in the list stand below all others.</summary>
    private const int SORTED = 100_000_000;

    /// <summary>
    /// An explicit order of 5 becomes -99,999,995, which keeps it apart from quests sorted by their
    /// id. Values below 1 count as not set.
    /// </summary>
    public override int sortOrder => taskData.sortOrder >= 1 ? taskData.sortOrder - SORTED : taskId;

    public override ItemMeta? character =>
        string.IsNullOrWhiteSpace(taskData.character) ? null : GameContext.charactersHelper.getCharacterByName(taskData.character);

    /// <summary>
    /// Without a character the quest's own icon is used, whereas the large picture below falls back
    /// to the common task supplier.
    /// </summary>
    public override string? taskItemIcon => character is { } asking
        ? GameContext.charactersHelper.getCharacterIconURL(asking, IconType.TaskWindow)
        : ResourcePaths.getItemBundleSpecificUrl(iconName);

    public override string? taskDescriptionCharacterIcon =>
        GameContext.charactersHelper.getCharacterIconURL(character ?? GameContext.charactersHelper.taskSupplier, IconType.Full);

    public override string descriptionTaskText => LarkmoorLanguageHelper.replaceSelectorForCurrentGender(ahead ?? taskData.descriptionText ?? "", "sex");

    /// <summary>Who has done already what the quest begins with may hear something else.</summary>
    private string? ahead
    {
        get
        {
            // For a quest named "q1" the text key is "q1:ahead". A missing or empty text gives
            // null, and descriptionTaskText then takes the usual description.
            string key = $"{taskName}:ahead";
            return taskModel.isAhead && GameContext.text.getItemFromText(key, true) is { Length: > 0 } text ? text : null;
        }
    }

    public override string finishText => LarkmoorLanguageHelper.replaceSelectorForCurrentGender(taskData.completeText ?? "", "sex");

    // ---- starting ----

    public override bool canStartTask() => (!isSpeedRunTask || tasks.isSpeedrunActive(taskData.activeOnSpeedrun!)) && base.canStartTask();

    public override void processLocalAcceptTask(GameAction action)
    {
        // A quest that is already active skips the action, so a repeated accept neither runs the
        // base again nor starts the speedrun twice.
        if (isActiveTask)
        {
            action.skip();
            return;
        }
        base.processLocalAcceptTask(action);
        tryStartSpeedRun();
    }

    public override void onApplyTaskReward(GameAction action)
    {
        base.onApplyTaskReward(action);
        tryStartSpeedRun();
    }

    /// <summary>The race against the clock that begins together with the quest.</summary>
    public void tryStartSpeedRun() => tryStartSpeedRun(startSpeedRunOnStart);

    private void tryStartSpeedRun(string? name)
    {
        // No name means no speedrun, which is quite usual. A name that can't be started is logged
        // and the quest goes on.
        if (!string.IsNullOrEmpty(name) && !tasks.tryStartSpeedrun(name))
            Log.w("unknow speedrun to start in task " + taskName, LogTag.COMMANDS);
    }

    // ---- counting ----

    public override void tryUpdateEventGoalCounter(
        TaskGoal goal, int counterIndex, string? objectName, string actionName, long count, int objectState, Dictionary<string, object>? prms)
    {
        // An event may be meant for one quest alone; without that parameter it counts for
        // whichever quest's goal it meets.
        if (prms?.GetValueOrDefault(TaskEvent.ONLY_FOR) is int quest && quest != taskId)
            return;
        // Null when the event carries no order or one of another type; isMetBy is then given null.
        var order = prms?.GetValueOrDefault("orderItems") as IReadOnlyCollection<KeyValuePair<string, int>>;
        if (goal.isMetBy(actionName, objectName, ObjectManager.getMetaByName(objectName), objectState, order))
            sendGoalIncCounter(counterIndex, count);
    }

    // ---- the end ----

    public override void processLocalTaskComplete(GameAction action)
    {
        // Guards the rewards below: a second completion would pay them again.
        if (isTaskCompleted)
        {
            action.skip();
            return;
        }
        // Paid before the speedrun for completion is started, because the extra reward depends on
        // which speedrun is active at this point.
        payRewards(action);
        var copy = taskModel.getCopy();
        // The finished state is written to the copy, which travels with the action; the base call
        // at the end receives the action with it already attached.
        copy.isActiveTask = false;
        copy.completedTaskTime = GameRoot.current.clock.milliseconds;
        tryAnalyticsTrackQuest("complete");
        tryAnalyticsTrackQuestEvent("complete");
        if (taskData.completeDialog > 0)
            GameContext.gameManager.dialogManager.startDialog(taskData.completeDialog);
        // The last id in the group's list decides, not the number of quests done: in a group 11,
        // 12, 13 it is quest 13 that closes both map windows.
        if (!hasNotTaskGroup && tasks.getTaskIdsByGroupName(taskData.taskGroup)[^1] == taskId)
        {
            GameContext.windowsManager.closeAllOfType(TaskWindowNames.TASK_EVENT_MAP_WINDOW_NAME);
            GameContext.windowsManager.closeAllOfType(TaskWindowNames.CUSTOM_TASK_EVENT_MAP_WINDOW_NAME);
        }
        tryStartSpeedRun(startSpeedRunOnComplete);
        // Quests that were waiting for this one to be shown are marked new, so that the panel can
        // sort them as such.
        foreach (var hidden in tasks.activeTasks.Values.Where(task => task.isActiveTask && task.taskData.showIfCompleted == taskId))
            hidden.taskModel.isNewForPanelSort = true;
        if (taskData.isFinalDailyDeedsTask)
            action.events.Add(new TaskEvent("complete_daily_task", taskData.name, 0, 1));
        action.tasksModels.Add(copy);
        base.processLocalTaskComplete(action);
    }

    /// <summary>For the whole, and for each goal that the player has reached himself.</summary>
    private void payRewards(GameAction action)
    {
        var rewards = GameContext.gameManager.rewardManager;
        rewards.processActionRewards(null, rewardsTaskData, QuestRules.COMPLETE, action);
        // One piece of premium currency on top, if the speedrun this quest belongs to is still
        // running.
        if (isSpeedRunTask && tasks.isSpeedrunActive(taskData.activeOnSpeedrun!))
            action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(LarkmoorResourceNames.PREMIUM_CURRENCY)!, 1, LarkmoorTransactionManager.SPEEDRUN_TASK_COMPLETE));
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
        for (int i = 0; i < goalsCount; i++)
        {
            string key = QuestRules.rewardKeyOf(i);
            // A goal pays when it has a reward entry of its own and was neither unlocked nor
            // marked to be skipped; the others leave the loop without a reward.
            if (!isUnlockedCounter(i) && rewardsTaskData.has(key) && !isShouldBeSkipped(i))
                rewards.processActionRewards(null, rewardsTaskData, key, action);
        }
    }
}
