/*
 * Carries a quest from its first count to its end and its renewal. Methods such as
 * sendGoalIncCounter, unlockGoal, completeQuest and onTick only queue a command; the processLocal
 * method for that command then changes the state on this side. Amounts, readiness and prices come
 * from tasks.rules and QuestRules, which read the quest through its goals and counters. A goal is
 * reached by counting or by paying, and paying puts a special value in place of its counter. For
 * renewal, updateTick sets the timer, the timer queues the tick, and processLocalTaskTick clears
 * tickTime.
 */
using engine.core.managers.clustermanager;
using engine.core.managers.inventory;
using engine.core.rules.quests;

namespace engine.core.gameobject.objects;

// What moves a quest forward: counting, goals that are paid for, its end, and its renewal by the server.
public abstract partial class TaskBase
{
    /// <summary>How the books call what a quest costs.</summary>
    private const int TASK_ACTION = 90;

    /// <summary>The server needs a moment to renew it.</summary>
    internal const long TICK_DELAY = 1500;

    private static readonly Logger logger = Log.getLogger(LogTag.COMMANDS);

    private static ActionsQueue queue => GameActionProcessor.instance.actionsQueue;
    private static GameShopUtils shop => GameContext.gameShopUtils;

    // ---- counting ----

    public int goalRequired(int index) => goal(index) is { } it ? tasks.rules.required(it) : 0;
    public int goalRequiredMechanicLevel(GoalRecord goal) => tasks.rules.requiredMechanicLevel(goal);
    public virtual int calculateCountForGoal(int index) => hasGoal(index) ? tasks.rules.count(this, index) : 0;
    public bool isUnlockedCounter(int index) => QuestRules.isUnlocked(this, index);
    public bool isShouldBeSkipped(int index) => tasks.rules.isSkipped(this, index);
    public bool isReadyGoal(int index) => tasks.rules.isReady(this, index);
    public bool isReadyTask => tasks.rules.isReady(this);
    /// <summary>
    /// Before the start this counts fulfilled requirements, because the current list holds those.
    /// </summary>
    public int completnessTask => Enumerable.Range(0, currentTaskGoals.Count).Count(isReadyGoal);

    /// <summary>As windows show it: never more than is required.</summary>
    public int goalCurrent(int index)
    {
        // A quest that isn't active shows 0, whatever its counters hold.
        if (!isActiveTask)
            return 0;
        int count = calculateCountForGoal(index), required = goalRequired(index);
        // A required amount of 0 sets no limit: 7 of 5 is shown as 5, but 7 with nothing required
        // stays 7.
        return required == 0 ? count : Math.Min(count, required);
    }

    public static List<int> getInitialTaskCounters(IReadOnlyList<TaskGoal> goals) => QuestRules.initialCounters(goals);
    public List<int> getCurrentInitialTaskCounters() => getInitialTaskCounters(currentTaskGoals);
    /// <summary>
    /// Takes the goals whatever the state. A quest that is just beginning needs this, because it
    /// isn't active yet and the current list would still give counters for its requirements.
    /// </summary>
    public List<int> getGoalInitialTaskCounters() => getInitialTaskCounters(goalsTaskData);

    /// <summary>Decides whether something that happened counts for a goal, and counts it.</summary>
    public abstract void tryUpdateEventGoalCounter(
        TaskGoal goal, int counterIndex, string? objectName, string actionName, long count, int objectState, Dictionary<string, object>? prms);

    public void sendGoalIncCounter(int index, long increment)
    {
        int counter = QuestRules.counterOf(this, index);
        // Nothing is sent for an index without a goal, for a goal that was paid for, or for one
        // whose counter has reached its count.
        if (!hasGoal(index) || counter == UNLOCKED_GOAL_COUNTER_VALUE || counter >= currentTaskGoals[index].count)
            return;
        // "counter" names the goal by its index, and "expecting" carries the value before this
        // increment.
        var parameters = new URLVariables("task_id", idText) { ["counter"] = text(index), ["expecting"] = text(counter) };
        // An increment of 1 is left out, and processLocalGoalIncCounter reads a missing count as
        // 1.
        if (increment != 1)
            parameters["count"] = increment.ToString(CultureInfo.InvariantCulture);
        // Queued without the quest as its object: objectActionStatus doesn't know this command and
        // would throw.
        queue.enqueueAction(Command.TASK_GOAL_INC_COUNTER, parameters);
    }

    /// <summary>The live counter rises at once; the others hear of it when the goal is reached.</summary>
    public void processLocalGoalIncCounter(GameAction action)
    {
        // The copy is taken before the counter changes; keep this order, as payForGoal does too.
        var copy = taskModel.getCopy();
        int index = counterIn(action);
        int increment = action.urlVars["count"] is { } count ? NumberHelper.IntParse(count) : 1;
        QuestRules.setCounter(this, index, QuestRules.counterOf(this, index) + increment);
        // With 5 required, a step from 3 to 4 adds nothing to the action, and the step from 4 to 5
        // adds the copy.
        if (taskCounters[index] >= goalRequired(index))
            action.tasksModels.Add(copy);
    }

    /// <summary>
    /// The parameter holds the goal's index, not an amount, and has to be present in the action.
    /// </summary>
    private static int counterIn(GameAction action) => NumberHelper.IntParse(action.urlVars["counter"]!);
    private static string text(int number) => number.ToString(CultureInfo.InvariantCulture);

    // ---- goals that are paid for ----

    private static long priceOf(ItemRecord item) => shop.getPremiumCurrencyCost((ItemMeta)item, Command.CREATE);

    public long goalUnlockCost(int index) => tasks.rules.unlockCost(this, index, priceOf);
    public long goalBarnCost(int index) => tasks.rules.barnCost(this, index, priceOf);
    /// <summary>
    /// Worked out from the price in premium currency, so it changes along with that one.
    /// </summary>
    public int goalUnlockVideoCost(int index) => QuestRules.videoCost(taskData, goalUnlockCost(index));
    public int diamondsCountPerVideo => taskData.goalSkip[0].getInt("gold_per_video");

    public void unlockGoal(int index, bool byVideo = false)
    {
        // Only an unreached goal of a running quest can be paid for.
        if (goal(index) is not { } it || isTaskCompleted || !isActiveTask || calculateCountForGoal(index) >= goalRequired(index))
            return;
        // Video is asked first, so it also applies to barn goals. Otherwise a barn goal needs the
        // missing items bought, while any other goal has its counter unlocked.
        if (byVideo)
            unlockGoalByVideo(index);
        else if (it.hasBarnType)
            unlockBarnGoal(it, index);
        else
            queue.enqueueActionWithObject(Command.TASK_UNLOCK_COUNTER, new URLVariables("task_id", idText) { ["counter"] = text(index) }, this);
    }

    /// <summary>
    /// The same command as for premium currency, told apart by unlock_by_video; objectActionStatus
    /// counts both ways together, as it goes by the command's name.
    /// </summary>
    public void unlockGoalByVideo(int index) => queue.enqueueActionWithObject(
        Command.TASK_UNLOCK_COUNTER, new URLVariables("task_id", idText) { ["counter"] = text(index), ["unlock_by_video"] = "true" }, this);

    /// <summary>Buys what is missing; it lies in the barn then, where the goal counts it.</summary>
    public void unlockBarnGoal(TaskGoal goal, int index)
    {
        // With 10 required and 7 counted, 3 are bought.
        int missing = goalRequired(index) - calculateCountForGoal(index);
        if (goal.itemMeta is not { } item || missing < 1)
            return;
        long price = goalBarnCost(index);
        // A positive price is checked against premium currency. Otherwise the check is whether the
        // item can be bought in the missing quantity.
        if (!(price > 0 ? shop.isEnoughPremiumCurrency(price, true) : shop.isEnoughToBuy(item, Command.CREATE, true, 0, missing)))
            return;
        // The goal's counter isn't touched here. quest_source joins four parts with colons: the
        // command, the goal's type, its class and the unlock label.
        queue.enqueueAction(Command.CREATE, new URLVariables("className", item.itemName)
        {
            ["quantity"] = text(missing),
            ["quest_source"] = $"{Command.TASK_UNLOCK_COUNTER}:{getGoalUnlockStatsType(index)}:{getGoalUnlockStatsClass(index)}:{unlockLabel(index)}",
            ["premium_multiplier"] = goal.unlockCostMultiplier.ToString(CultureInfo.InvariantCulture),
        });
    }

    public void processLocalTaskUnlockCounter(GameAction action)
    {
        int index = counterIn(action);
        long price = goalUnlockCost(index);
        // The price is worked out anew from the present state and not taken from the action. Barn
        // goals are refused, since they are paid for by buying items.
        if (isBarnGoal(index) || price < 1 || !shop.isEnoughPremiumCurrency(price, true))
            action.skip();
        else
            payForGoal(action, index, ObjectManager.getMetaByName(ResourceNames.PREMIUM_CURRENCY)!, (int)price);
    }

    public void processLocalTaskUnlockCounterByVideo(GameAction action)
    {
        int index = counterIn(action), price = goalUnlockVideoCost(index);
        // The price is a number of ticket items here, looked for in storage. Without a video
        // manager or a configured ticket the action is skipped.
        if (price < 1 || videos?.skipGoalItem is not { } ticket || !GameContext.gameManager.storageManager.isEnoughItem(ticket.id, price))
            action.skip();
        else
            payForGoal(action, index, ticket, price);
    }

    /// <summary>
    /// Both ways of paying end here, after their callers have checked that the means suffice; this
    /// method doesn't check again.
    /// </summary>
    private void payForGoal(GameAction action, int index, ItemMeta means, int price)
    {
        // Payment is a reward with a negative amount: a price of 3 adds -3 of the item.
        action.rewards.Add(new RewardItem(means, -price, TASK_ACTION)
        {
            trackLabelStatsItem = unlockLabel(index),
            trackActionSource = $"{action.name}_{getGoalUnlockStatsType(index)}:{getGoalUnlockStatsClass(index)}",
        });
        var copy = taskModel.getCopy();
        // From now on the counter holds a mark and not an amount, and sendGoalIncCounter sends no
        // more for this goal.
        QuestRules.setCounter(this, index, UNLOCKED_GOAL_COUNTER_VALUE);
        action.tasksModels.Add(copy);
        GameContext.sound?.playSound(Sounds.speedUpWithPremium);
    }

    private string unlockLabel(int index) => QuestRules.unlockLabel(taskId, index);
    public string getGoalUnlockStatsType(int index) => goal(index)?.type ?? "other";
    public string getGoalUnlockStatsClass(int index) => goal(index)?.className ?? "other";

    // ---- its end ----

    /// <param name="dropParams">From where the rewards fly, by the ids of their items.</param>
    public void completeQuest(Dictionary<string, object>? dropParams = null)
    {
        // A call that comes too early leaves a warning in the log and queues nothing.
        if (!canCompleteTask)
        {
            logger.warn($"Task #{taskId} can't be completed now.");
            return;
        }
        queue.enqueueActionWithObject(Command.TASK_COMPLETE, new URLVariables("task_ids", idText), this, clientParams: dropParams);
    }

    /// <summary>What it held back of the fog opens.</summary>
    public virtual void processLocalTaskComplete(GameAction action) => ClusterManager.instance.removeCluster(taskId);

    /// <summary>What it brings, for display.</summary>
    public ResourceRequirements rewardTaskItems => GameContext.gameManager.rewardManager.collectAllRequirements(rewardsTaskData, QuestRules.COMPLETE);

    // ---- goals whose end the player has seen ----

    public void setCompletedTaskGoalsAsTracked()
    {
        // Goals marked here are passed over by getFirstGoalWaitingComplete, so hasCompletedGoals
        // turns false until another goal is reached.
        for (int i = 0; i < currentTaskGoals.Count; i++)
        {
            if (isReadyGoal(i))
                currentTaskGoals[i].isGoalAnimationTracked = true;
        }
    }

    public TaskGoal? getFirstGoalWaitingComplete()
    {
        var goals = currentTaskGoals;
        for (int i = 0; i < goals.Count; i++)
        {
            // The mark is tested first, which spares asking the rules about goals already seen.
            if (!goals[i].isGoalAnimationTracked && isReadyGoal(i))
                return goals[i];
        }
        return null;
    }

    public bool hasCompletedGoals => getFirstGoalWaitingComplete() != null;

    // ---- renewal ----

    public EntityTick taskTimer { get; }

    /// <summary>The moment that the timer waits for; -1 for none.</summary>
    public long tickTime { get; private set; } = -1;
    /// <summary>
    /// Holds the id, so that each quest's timer has a name of its own.
    /// </summary>
    public string tickerId => $"task_{taskId}_ticker";
    /// <summary>
    /// Negative once the moment has passed, and also when refreshTime is -1, so a quest without a
    /// renewal sets no timer.
    /// </summary>
    public long timeForNextTick => taskModel.refreshTime - GameRoot.current.clock.milliseconds;

    public void updateTick()
    {
        if (timeForNextTick > 0 && taskData.withTickTask)
        {
            // tickTime keeps the moment itself while the timer waits longer by TICK_DELAY: for a
            // refresh at 10000 it is set to 11500.
            tickTime = taskModel.refreshTime;
            taskTimer.updateTick(taskModel.refreshTime + TICK_DELAY, true);
        }
        else if (tickTime >= 0)
        {
            // Reached when there is nothing ahead to wait for; a tickTime of -1 means that no
            // timer was set, and then nothing is reset.
            taskTimer.reset();
        }
    }

    private void onTick()
    {
        // Asked again, because the record can be replaced while the timer runs.
        if (taskData.withTickTask)
            queue.enqueueActionWithObject(Command.TASK_TICK, new URLVariables("task_id", idText), this);
    }

    public void processLocalTaskTick(GameAction action)
    {
        // Marks that no moment is awaited, until updateTick finds a new refreshTime ahead.
        tickTime = -1;
        // Listeners hear of the renewal from daily deeds only.
        if (isDailyDeed)
            tasks.onDeedsRenewed?.Invoke();
    }
}
