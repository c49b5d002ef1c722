/*
 * Keeps the order board: a fixed row of slots, the count of completed orders and the bonus that
 * grows with it. loadState fills them from the server's answer, and the processLocal methods carry
 * out queued commands on the slot whose index the command names. An order is completed or
 * declined, waits for refreshTime, and is then refreshed as new; manual orders skip the wait and
 * can't be declined. A command that no longer fits its slot is skipped.
 */
using engine.core.rules.park;
using larkmoor.businesslogic.transactions.controllers;
using larkmoor.configs;

namespace larkmoor.businesslogic.firclicker.controllers;

/// <summary>The order board of the winter park. Who wants what is the server's business.</summary>
public sealed class FirClickerOrderManager : IGameUpdatePipeline
{
    public static FirClickerOrderManager instance => GameRoot.single<FirClickerOrderManager>();

    /// <summary>
    /// Read once and then kept, while the other settings are looked up at each call.
    /// </summary>
    private Json? _manualTasksConfig;

    /// <summary>
    /// The position in this list is the order's index, used by commands and by the server's list
    /// alike, so slots must not be moved or removed.
    /// </summary>
    public List<FirClickerOrder> orders { get; } = [.. Enumerable.Range(0, ParkBoard.TASKS_NUMBER).Select(index => new FirClickerOrder(index))];

    /// <summary>Which of the first place's orders comes next, counted from 1.</summary>
    public int nextManualListIndex { get; private set; } = 1;
    public int completedOrdersCount { get; private set; }
    public int tasksBonus { get; private set; } = -1;

    private static ActionsQueue queue => GameActionProcessor.instance.actionsQueue;

    // ---- settings ----

    public Json config => LarkmoorDynamicConfig.instance.FirClickerOrderGameSettings;
    public Json manualTasksConfig => _manualTasksConfig ??= config["manual_tasks"];
    public int declineCost => config.getInt("decline_cost");

    /// <summary>Milliseconds until somebody else wants something.</summary>
    public long refreshTime => NumberHelper.stageLengthToTime(config.getText("refresh_time"));
    /// <summary>
    /// As the index counts from 1, three manual orders are over when it reaches 4.
    /// </summary>
    public bool isManualOrdersOver => manualTasksConfig.count < nextManualListIndex;

    // ---- state ----

    public void loadState(GameAction action)
    {
        // An answer without board data leaves everything as it was.
        if (StateManager.findValue(action, "fir_clicker_order_manager_data") is not { } told)
            return;
        nextManualListIndex = told.getInt(ParkBoard.INFO_NEXT_MANUAL_LIST_INDEX, nextManualListIndex);
        completedOrdersCount = told.getInt(ParkBoard.INFO_COMPLETED_ORDERS_COUNT, completedOrdersCount);
        foreach (var (index, order) in told[ParkBoard.INFO_ORDERS_ATTR].Index())
            orders[index].loadState(order);
        tasksBonus = told.getInt(ParkBoard.INFO_TASKS_BONUS);
    }

    void IReloadable.onReload() => orders.ForEach(order => order.forget());

    // ---- for the bar above ----

    public bool canCompleteOrders => orders.Exists(order => order is { isWaitForRefresh: false, task: { canCompleteTask: true, taskCounters.Count: > 0 } });
    public bool hasNewOrders => orders.Exists(order => order.isNewOrder);

    // ---- what many orders bring ----

    public int getCompleteOrdersCountForNextTasksBonus() => ParkBoard.ordersForNextBonus(tasksBonus);

    /// <summary>Grows by one step at most each time it is asked.</summary>
    public int getTaskBonus()
    {
        if (completedOrdersCount >= getCompleteOrdersCountForNextTasksBonus())
        {
            // Raised here before the command is queued, so the next call already compares with the
            // next threshold. After a long absence it may take several calls to catch up.
            tasksBonus += ParkBoard.BONUS_STEP;
            queue.enqueueAction(LarkmoorCommand.ADD_TASKS_BONUS);
        }
        return tasksBonus;
    }

    // ---- doing it ----

    private FirClickerOrder orderOf(GameAction action) => orders[NumberHelper.IntParse(action.urlVars[FirClickerOrder.ORDER_INDEX]!)];

    public void processLocalCompleteOrder(GameAction action)
    {
        var order = orderOf(action);
        var quest = GameContext.gameManager.taskManager!.getTaskById(order.taskId)!;
        // The quest must be completable and not completed yet, and the slot must not be waiting;
        // otherwise a second command for the same order would count twice.
        if (!quest.canCompleteTask || quest.isTaskCompleted || order.isWaitForRefresh)
        {
            action.skip();
            return;
        }
        quest.processLocalTaskComplete(action);
        // A manual order is followed by the next one at once. Any other slot stays empty until the
        // present time plus refreshTime, both in milliseconds.
        if (order.needManualTaskData)
            order.isNewOrder = true;
        else
            order.refreshTime = GameRoot.current.clock.milliseconds + refreshTime;
        // Counted before the event is added, so achievements that read the total find this order
        // in it.
        completedOrdersCount++;
        action.events.Add(new TaskEvent(FirClickerManager.ORDER_COMPLETE, ""));
    }

    public void processLocalDeclineOrder(GameAction action)
    {
        var order = orderOf(action);
        // Only an active order that isn't manual can be declined.
        if (order.slotState != ParkBoard.ACTIVE_STATE || order.needManualTaskData)
        {
            action.skip();
            return;
        }
        order.slotState = ParkBoard.WAIT_FOR_INFO_STATE;
        order.refreshTime = GameRoot.current.clock.milliseconds + refreshTime;
        // The negative quantity makes this a charge.
        action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(ResourceNames.PREMIUM_CURRENCY)!, -declineCost, LarkmoorTransactionManager.DECLINE_ORDER));
    }

    public void processLocalRefreshOrder(GameAction action)
    {
        var order = orderOf(action);
        if (!order.isWaitForRefresh)
        {
            action.skip();
            return;
        }
        order.slotState = ParkBoard.FINISHED_STATE;
        // Clears the time set by completing or declining, so that the slot no longer has one to
        // wait for.
        order.refreshTime = -1;
        order.isNewOrder = true;
    }
}
