using engine.core.rules.park;
using larkmoor.businesslogic.firclicker.controllers;

namespace larkmoor.gameobjects.objects;

/// <summary>A place on the park's order board, and the quest that hangs there.</summary>
public sealed class FirClickerOrder
{
    public const string ORDER_INDEX = "order_index";

    /// <summary>Milliseconds after which a place that still waits asks once more.</summary>
    private const long PATIENCE = 4000;

    private readonly EntityTick _refreshTimer;

    /// <summary>The quest for whose successor the server was asked last.</summary>
    private int _lastTickedTaskId = -1;

    public FirClickerOrder(int slotIndex)
    {
        this.slotIndex = slotIndex;
        _refreshTimer = new EntityTick(onTick, $"firClickerOrder_{slotIndex}", -1);
    }

    public int slotIndex { get; }
    public int taskId { get; private set; } = -1;
    public string? subtypeName { get; private set; }
    public int slotState { get; set; }

    /// <summary>In client time; -1 when nothing is awaited.</summary>
    public long refreshTime { get; set; } = -1;

    /// <summary>The player hasn't looked at it yet.</summary>
    public bool isNewOrder { get; set; }

    private static FirClickerOrderManager board => FirClickerOrderManager.instance;
    private static ActionsQueue queue => GameActionProcessor.instance.actionsQueue;
    private static long now => GameRoot.current.clock.milliseconds;

    private URLVariables place => new(ORDER_INDEX, $"{slotIndex}");

    public bool needManualTaskData => slotIndex == 0;
    public bool isWaitForRefresh => refreshTime >= 0;
    public long timeToRefresh => (refreshTime - now) / 1000;
    public LarkmoorDynamicTaskBase? task => GameContext.gameManager.taskManager?.getTaskById(taskId) as LarkmoorDynamicTaskBase;
    public bool isNoOrdersForThisSlot => needManualTaskData && task is null or { isTaskCompleted: true } && board.isManualOrdersOver;

    // ---- state ----

    public void loadState(Json told)
    {
        resetState();
        taskId = told.getInt(ParkBoard.INFO_ORDER_TASK_ID_ATTR);
        subtypeName = told.getText(ParkBoard.INFO_ORDER_TASK_SUBTYPE_ATTR);
        slotState = told.getInt(ParkBoard.INFO_ORDER_SLOT_STATE_ATTR);
        if (told.has(ParkBoard.INFO_ORDER_TIME_REFRESH_ATTR))
            refreshTime = TimeManager.instance.toClientTime(told.getLong(ParkBoard.INFO_ORDER_TIME_REFRESH_ATTR));
        if (!isWaitForRefresh || needManualTaskData)
            return;
        // An answer that still shows it waiting may have crossed the question.
        _refreshTimer.updateTick(_lastTickedTaskId == taskId ? Math.Max(refreshTime, now + PATIENCE) : refreshTime, withForceUpdateTick: true);
    }

    public void resetState()
    {
        _refreshTimer.reset();
        refreshTime = -1;
    }

    /// <summary>The game begins anew, and nothing that was asked is under way any more.</summary>
    public void forget() => _lastTickedTaskId = -1;

    /// <summary>Asks for the next order, once while that is on its way. Nobody tells when a command is lost, so it looks again.</summary>
    private void onTick()
    {
        if (isWaitForRefresh && queue.countWithParameter(ORDER_INDEX, $"{slotIndex}", LarkmoorCommand.FIR_CLICKER_REFRESH_ORDER) == 0)
        {
            _lastTickedTaskId = taskId;
            if (!queue.enqueueAction(LarkmoorCommand.FIR_CLICKER_REFRESH_ORDER, place))
                forget();
        }
        if (isWaitForRefresh)
            _refreshTimer.createTickFromNow(PATIENCE);
    }

    // ---- what the player does ----

    public void completeOrder()
    {
        if (task is { canCompleteTask: true })
            queue.enqueueAction(LarkmoorCommand.FIR_CLICKER_COMPLETE_ORDER, place);
    }

    public void declineOrder()
    {
        if (slotState != ParkBoard.ACTIVE_STATE)
            return;
        if (GameContext.gameManager.userManager.player.premium >= board.declineCost)
            queue.enqueueAction(LarkmoorCommand.FIR_CLICKER_DECLINE_ORDER, place);
        else
            GameContext.uiContext.showMessage(StringHelper.TryFormat(GameContext.text["not_enough_gold"], $"{board.declineCost}"));
    }
}
