/*
 * Turns what the player does with a season into named commands on the shared action queue and
 * applies their effects locally. Methods such as takeReward only enqueue; when a command runs, the
 * table leads it to its processLocal handler, which does the changing. Parameters travel as text
 * in urlVars, so the keys written at enqueueing must match those read in the handler. Conditions
 * may have changed while a command waited, so most handlers test them again and call action.skip()
 * when they no longer hold.
 */
using engine.core.managers.inventory;

namespace engine.core.managers.seasonpass;

// What the player does with a season, and what comes of it here until the server has answered.
public abstract partial class SeasonPassManager
{
    /// <summary>
    /// Serves both as the isGolden parameter and as the mark in completedRewards, which
    /// isRewardCompleted reads with BoolParse, so it must stay a text that parses as true.
    /// </summary>
    private const string TAKEN = "True";

    /// <summary>
    /// The lambdas look up pass only when a command runs, so the table can be built before a
    /// manager exists.
    /// </summary>
    public static readonly CommandRow[] commands =
    [
        new(Command.SEASON_PASS_TAKE_REWARD, action => pass.processLocalTakeReward(action)) { waits = true },
        new(Command.SEASON_PASS_COMPLETE_DAILY_TASK, action => pass.processLocalDailyCompleteTask(action)),
        new(Command.SEASON_PASS_COMPLETE_WEEKLY_TASK, action => pass.processLocalWeeklyCompleteTask(action)),
        new(Command.SEASON_PASS_CHANGE_DAILY_TASK, action => pass.processLocalChangeDailyTask(action)) { waits = true, once = true, progressDelay = 1 },
        new(Command.ACTIVATE_GOLD_SEASON_PASS, action => pass.processLocalActivateGoldSeasonPass(action)) { waits = true },
        new(Command.SEASON_PASS_REFRESH_DATA, action => pass.processLocalRefreshClientData(action)) { waits = true, progressDelay = 500 },
    ];

    private static ActionsQueue queue => GameActionProcessor.instance.actionsQueue;

    /// <summary>A task that is being handed in isn't handed in again.</summary>
    public virtual bool objectActionStatus(ActionsQueue queue, string commandName) => commandName switch
    {
        Command.SEASON_PASS_COMPLETE_DAILY_TASK or Command.SEASON_PASS_COMPLETE_WEEKLY_TASK => queue.getQuantityCmdCountWithObject(this, commandName) == 0,
        _ => throw new ArgumentException("Unknown command: " + commandName),
    };

    public void processLocalRefreshClientData(GameAction action)
    {
        // Several refreshes may be queued before the first runs; the later ones find the season
        // already undefined and are skipped.
        if (seasonCurrentModel.isSeasonUndefined)
            action.skip();
        else
            seasonCurrentModel.setUndefinedState();
    }

    // ---- the ladder ----

    public void takeReward(int rewardPoints, bool isGolden) =>
        queue.enqueueAction(Command.SEASON_PASS_TAKE_REWARD, new URLVariables("rewardPoints", text(rewardPoints)) { ["isGolden"] = isGolden ? TAKEN : "False" });

    public void processLocalTakeReward(GameAction action)
    {
        int points = NumberHelper.IntParse(action.urlVars["rewardPoints"]!);
        if (GameContext.gameManager.userManager.player.seasonPassPoints < points)
        {
            action.skip();
            return;
        }
        var step = SeasonPassRules.stepAt(seasons[seasonCurrentModel.name], points);
        // Too few points merely skip the command, but a points value that matches no step throws.
        if (!step.exists)
            throw new KeyNotFoundException($"The season \"{seasonCurrentModel.name}\" has no step at {points} points.");
        string key = NumberHelper.BoolParse(action.urlVars["isGolden"] ?? "") ? getCorrectGoldenRewardAction(step) : getCorrectRewardAction(step);
        // Presence of the key is enough, whatever its value. Marks lie under the step's points and
        // then the side's key, so taking one side at 100 points doesn't use up the other.
        if (completedRewards[text(points)].has(key))
        {
            action.skip();
            return;
        }
        // What begins to work at once only the server can begin.
        if (gainOf(step, key) is not { meta.dynamicBuff: true })
        {
            // A side without a gain comes here too, since the pattern fails to match null.
            rewards.processActionRewards(null, step, key, action);
            processDropAnimation(action.rewards, null, needSetEndPos: false);
        }
        // Set even when the reward was left to the server, so a second take queued meanwhile is
        // skipped.
        completedRewards.objectAt(text(points)).set(key, TAKEN);
    }

    // ---- tasks ----

    public void completeDailyTask(int taskNumber, TaskBase task) => complete(Command.SEASON_PASS_COMPLETE_DAILY_TASK, taskNumber, task);
    public void completeWeeklyTask(int taskNumber, TaskBase task) => complete(Command.SEASON_PASS_COMPLETE_WEEKLY_TASK, taskNumber, task);

    /// <summary>
    /// Passes this as the queue object, which objectActionStatus counts by: pending commands are
    /// told apart by manager and command name, not by task.
    /// </summary>
    private void complete(string command, int taskNumber, TaskBase task)
    {
        if (task is { canCompleteTask: true, isTaskCompleted: false })
            queue.enqueueActionWithObject(command, new URLVariables("task_number", text(taskNumber)) { ["task_id"] = text(task.taskId) }, this);
    }

    public void processLocalDailyCompleteTask(GameAction action)
    {
        if (processLocalCompleteTask(action))
            Analytics.trackEvent("daily_finish", EVENT, 1, payerSegment);
    }

    public void processLocalWeeklyCompleteTask(GameAction action)
    {
        if (!processLocalCompleteTask(action))
            return;
        Analytics.trackEvent("weekly_finish", EVENT, 1, payerSegment);
        // The one at hand counts as completed when its command is over.
        var all = seasonCurrentModel.listSeasonsTaskModel.Where(group => group.isWeekly).SelectMany(group => group.tasks).ToList();
        // With 12 weekly places and 11 completed, 11 + 1 == 12 reports the finish. A place without
        // a quest counts in the total but never as completed, so it holds the report back.
        if (all.Count(place => place.task?.isTaskCompleted == true) + 1 == all.Count)
            Analytics.trackEvent("finish", EVENT, 1, payerSegment);
    }

    /// <summary>
    /// False means the command was skipped, and the callers then send no analytics.
    /// </summary>
    private bool processLocalCompleteTask(GameAction action)
    {
        if (GameContext.gameManager.taskManager?.getTaskById(NumberHelper.IntParse(action.urlVars["task_id"]!)) is not { canCompleteTask: true, isTaskCompleted: false } task)
        {
            action.skip();
            return false;
        }
        task.processLocalTaskComplete(action);
        processDropAnimation(action.rewards, ResourceNames.SEASON_PASS_POINTS, needSetEndPos: true);
        return true;
    }

    public void changeDailyTask(int taskNumber) => queue.enqueueAction(Command.SEASON_PASS_CHANGE_DAILY_TASK, new URLVariables("task_number", text(taskNumber)));

    /// <summary>
    /// Handles the same settings entry that changeTaskRequirements reads; the replacement task
    /// isn't chosen here.
    /// </summary>
    public void processLocalChangeDailyTask(GameAction action) => rewards.processActionRewards(null, SeasonsPassSettings, CHANGE_TASK, action);

    // ---- the golden pass ----

    public void activateGoldSeasonPass()
    {
        if (canActiveGoldSeasonPass)
            queue.enqueueAction(Command.ACTIVATE_GOLD_SEASON_PASS);
    }

    public void processLocalActivateGoldSeasonPass(GameAction action)
    {
        // An earlier activation in the queue may have used up the last key.
        if (!canActiveGoldSeasonPass)
        {
            action.skip();
            return;
        }
        GameContext.gameManager.storageManager.addItemToStorage(ObjectManager.getMetaById(goldSeasonPassKeyId), -1);
        isGoldSeasonPass = true;
    }

    /// <summary>
    /// Buys the pack only; isGoldSeasonPass changes later, through activation with a key or through
    /// loadState.
    /// </summary>
    public void buyGoldSeasonPass()
    {
        GameContext.windowsManager.closeAllOfType("BuyGoldSeasonPassWindow");
        goldSeasonPassPackShopItem.buy(processActionWindow: true, 1, tryVideoCreate: false);
    }
}
