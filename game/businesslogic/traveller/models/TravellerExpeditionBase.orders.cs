/*
 * Asks the server about the orders in the basket and applies the answers to completing or
 * declining a quest locally, finding each order by its task id. Completing adds the order's points
 * and then either ends the preparation or may leave the place waiting for its next quest. A
 * command that no longer fits the current state is skipped and changes nothing.
 */
using engine.core.rules.traveller;
using larkmoor.businesslogic.traveller.models.enums;
using larkmoor.businesslogic.traveller.views;

namespace larkmoor.businesslogic.traveller.models;

// What fills the basket: three orders at a time, each of them a quest.
public sealed partial class TravellerExpeditionBase
{
    public TravellerExpeditionOrder? getOrderByTaskId(int taskId) => orders.Find(order => order.taskId == taskId);
    public TravellerExpeditionOrder? getOrderById(int taskId) => getOrderByTaskId(taskId);
    /// <summary>
    /// Counts quests ready to be handed in, not those already paid; an order without a quest has a
    /// null task and doesn't match.
    /// </summary>
    public int completedOrdersCount() => ordersWindowData.Count(data => data.task is { isActiveTask: true, canCompleteTask: true });

    // ---- what is asked of the server ----

    public bool refreshDeclinedExpeditionTask(int taskID) => sendFor(LarkmoorCommand.REFRESH_DECLINED_EXPEDITION_TASK, taskID);
    public bool goldenTaskTick(int taskID) => sendFor(LarkmoorCommand.EXPEDITION_GOLDEN_TASK_TICK, taskID);

    public void speedUpDeclineExpeditionTask(int taskID, string source) =>
        send(LarkmoorCommand.SPEED_UP_DECLINE_EXPEDITION_TASK, new URLVariables("task_id", text(taskID)) { ["source"] = source });

    /// <summary>
    /// Bound to the order and not to the expedition, so the order's own onEndProcessAction can let
    /// it ask again after a drop. False means that the queue didn't take it.
    /// </summary>
    internal bool sendFor(string command, int taskId) =>
        GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, new URLVariables("task_id", text(taskId)), getOrderByTaskId(taskId));

    private static string text(int number) => number.ToString(CultureInfo.InvariantCulture);

    // ---- what commands do here ----

    public void processLocalCompleteExpeditionOrder(GameAction action)
    {
        int taskId = NumberHelper.IntParse(action.urlVars["task_id"]!);
        if (GameContext.gameManager.taskManager?.getTaskById(taskId) is not { canCompleteTask: true, isTaskCompleted: false } quest || getOrderByTaskId(taskId) is not { } order)
        {
            action.skip();
            return;
        }
        order.state = TravellerExpeditionOrderState.FINISHED;
        currentPreparationPoints += order.preparationPoints;
        if (GameContext.windowsManager.getOpenedWindowInstance(TravellerWindowNames.PREPARE_EXPEDITION) is TravellerPrepareWindow window)
            action.rewards.Add(window.takePseudoTimeReward(order.preparationPoints));
        // With 80 points gathered, a target of 100 and an order worth 20, the sum reaches 100 and
        // preparation ends. Below the target, isRefilled judges by the orders still ACTIVE; this
        // one was set to FINISHED above and isn't counted.
        if (currentPreparationPoints >= totalPreparationPoints())
            completePreparing();
        else if (TravellerRules.isRefilled(orders.Where(other => other.state == TravellerExpeditionOrderState.ACTIVE).Sum(other => other.preparationPoints), totalPreparationPoints()))
            order.state = TravellerExpeditionOrderState.WAIT_FOR_INFO;
        action.events.Add(new TaskEvent("expedition_task_complete", expeditionId, 0, 1));
        quest.processLocalTaskComplete(action);
    }

    public void processLocalDeclineTask(GameAction action)
    {
        // Declining sets only a time and leaves the state ACTIVE, so the isDeclined check is what
        // stops a second decline from starting the wait anew.
        if (getOrderByTaskId(NumberHelper.IntParse(action.urlVars["task_id"]!)) is { state: TravellerExpeditionOrderState.ACTIVE, isGolden: false, isDeclined: false } order && !expeditions.needManualTaskData)
            order.decline();
        else
            action.skip();
    }
}
