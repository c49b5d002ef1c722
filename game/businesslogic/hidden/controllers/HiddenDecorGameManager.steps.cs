/*
 * Carries out the queued commands of the search. Each step first checks that its task or timer is
 * in the right state and otherwise skips the action without changing anything. A find raises a
 * task's count, a full count makes it wait, and paying it completes it and moves the common task
 * on by one. Rewards and events are put into the action.
 */
using engine.core.analytics;
using larkmoor.businesslogic.hidden.models;
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.businesslogic.hidden.controllers;

// What its commands change here.
public sealed partial class HiddenDecorGameManager
{
    private const string FOUND_IN = "hidden_game";

    /// <summary>
    /// Without these a find is skipped. objectDBID isn't among them, as a missing one becomes -1
    /// below.
    /// </summary>
    private static readonly string[] FIND = ["taskId", "currentCountProgress", "decorTir", "decorID", "userFarmID"];

    /// <summary>
    /// The id serves as an index into allTasks. Text that is no number, a negative or too large
    /// value, or a missing list gives null, and the callers skip.
    /// </summary>
    private HiddenDecorTask? taskOf(GameAction action) =>
        NumberHelper.TryIntParse(action.urlVars["taskId"] ?? "", out int place) && place >= 0 && place < allTasks?.Count ? allTasks[place] : null;

    public void processLocalTakeInterimAward(GameAction action)
    {
        if (!FIND.All(action.urlVars.hasItem) || taskOf(action) is not { isActive: true, isCountFull: false } task)
        {
            action.skip();
            return;
        }
        task.progress();
        GameContext.sound?.playSound(task.isCountFull ? Sounds.someTaskCompleted : Sounds.taskDone);
        // Read after progress has raised the count, so 1 means that this was the first find.
        bool isFirst = task.currentCountProgress == 1;
        var rewards = GameContext.gameManager.rewardManager;
        rewards.processActionRewards(null, isFirst ? firstAwardDropRoot : lastAwardDropRoot, "tir_" + action.urlVars["decorTir"], action);
        var found = GameContext.world.objects.getById(NumberHelper.IntParse(action.urlVars["objectDBID"] ?? "-1"));
        // Comes after processActionRewards, so that the rewards it put into the action get the
        // found object as their target.
        foreach (var reward in action.rewards)
            (reward.dropParams.targetObject, reward.dropParams.isForStorageCollector) = (found, true);
        int decor = NumberHelper.IntParse(action.urlVars["decorID"]!);
        // A decoration counts as unique on the first find of a task, and only if its id hasn't
        // been counted before.
        if (!isFirst || uniqueDecorIds.Contains(decor))
            return;
        action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(LarkmoorResourceNames.HIDDEN_UNIQUE_DECORS), 1));
        uniqueDecorIds.Add(decor);
    }

    public void processLocalCompleteHiddenTask(GameAction action)
    {
        if (taskOf(action) is not { canComplete: true, isCountFull: true } task)
        {
            action.skip();
            return;
        }
        pay(action, task, "complete_hidden_task", $"{task.tirDecor}");
        // The common task has no find of its own; it counts completed tasks and starts waiting
        // when its number is reached.
        progressCommonTask();
    }

    public void progressCommonTask() => commonTask?.progress();

    public void processLocalGetCommonTaskReward(GameAction action)
    {
        if (commonTask is { canComplete: true } task)
            pay(action, task, "complete_common_hidden_task");
        else
            action.skip();
    }

    /// <summary>
    /// Taking the complete state makes canComplete false, so the same command coming again is
    /// skipped instead of paid twice.
    /// </summary>
    private static void pay(GameAction action, HiddenDecorTask task, string happened, string tier = "")
    {
        task.takeCompleteState();
        Analytics.trackHiddenGame(happened, tier);
        action.rewards.AddRange(task.taskReward);
        action.events.Add(new TaskEvent(happened, FOUND_IN, 0, 1));
    }

    public void processLocalResetTasks(GameAction action)
    {
        // Premium is checked again, since it may have been spent after the command was queued. A
        // cost of 5 becomes a reward of -5.
        if (GameContext.gameManager.userManager.player.premium < costResetTasks)
            action.skip();
        else
            action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(ResourceNames.PREMIUM_CURRENCY), -costResetTasks, LarkmoorTransactionManager.HIDDEN_DECOR_GAME_TRANS));
    }

    public void processLocalDayTick(GameAction action) => disarm(action, _updateDayTimeTick);
    public void processLocalWeekTick(GameAction action) => disarm(action, _updateWeekTimeTick);

    /// <summary>
    /// A timer that isn't set has nothing to reset, so its command is skipped.
    /// </summary>
    private static void disarm(GameAction action, EntityTick timer)
    {
        if (timer.isUndefined)
            action.skip();
        else
            timer.reset();
    }
}
