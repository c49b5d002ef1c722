using engine.core.actionProcessor.interfaces;
using engine.core.rules.traveller;
using larkmoor.businesslogic.traveller.controllers;
using larkmoor.businesslogic.traveller.models.enums;

namespace larkmoor.businesslogic.traveller.models;

/// <summary>One of the three places in the basket. It holds one quest at a time, which only the server chooses.</summary>
public sealed class TravellerExpeditionOrder : IQueuedActionObject
{
    public const string INFO_ORDER_TASK_ID_ATTR = "otid";
    public const string INFO_ORDER_SLOT_STATE_ATTR = "oss";
    public const string INFO_ORDER_TASK_SUBTYPE_ATTR = "ots";
    public const string INFO_ORDER_PREPARATION_POINTS_ATTR = "opp";
    public const string INFO_ORDER_GOLDEN_TASK_TIME_ATTR = "ogtt";
    public const string INFO_ORDER_DECLINE_TASK_TIME_ATTR = "odtt";
    public const string INFO_ORDER_DIFFICULTY_ATTR = "od";

    private const string MYSTERY = "mystery_order";
    private const long UNSET = -1;

    private readonly EntityTick _ticker;
    private TravellerExpeditionOrderState _state;
    private int _lastTickedTaskId = -1;

    /// <param name="expeditionId">Its expedition.</param>
    /// <param name="place">Of the three. Each counts down for itself.</param>
    public TravellerExpeditionOrder(string expeditionId, int place) => _ticker = new EntityTick(onTick, $"TravellerExpeditionOrder_{expeditionId}_{place}", UNSET);

    public int taskId { get; private set; } = -1;

    public TravellerExpeditionOrderState state
    {
        get => _state;
        set
        {
            isNew |= value != _state;
            _state = value;
        }
    }

    public string taskSubtype { get; private set; } = "";

    /// <summary>Client time at which the quest of a golden place runs out.</summary>
    public long goldenTaskTime { get; private set; } = UNSET;

    /// <summary>Client time until which a declined place stays empty.</summary>
    public long declineTaskTime { get; private set; } = UNSET;
    public long preparationPoints { get; private set; } = UNSET;

    /// <summary>No window has shown it as it is now.</summary>
    public bool isNew { get; set; } = true;

    public bool isGolden => goldenTaskTime >= 0;
    public bool isDeclined => declineTaskTime >= 0;

    /// <summary>For whoever counts either of them down.</summary>
    public ITickerObject deadline => _ticker;
    public long timeToGoldenTick => (goldenTaskTime - now) / 1000;
    public long timeToDecline => (declineTaskTime - now) / 1000;
    public bool isMysteryOrder => taskSubtype == MYSTERY;

    private static long now => GameRoot.current.clock.milliseconds;

    public void loadState(Json data)
    {
        resetState();
        taskId = data.getInt(INFO_ORDER_TASK_ID_ATTR);
        state = (TravellerExpeditionOrderState)data.getInt(INFO_ORDER_SLOT_STATE_ATTR);
        taskSubtype = data.getText(INFO_ORDER_TASK_SUBTYPE_ATTR);
        preparationPoints = data.getLong(INFO_ORDER_PREPARATION_POINTS_ATTR);
        goldenTaskTime = TimeManager.instance.toClientTime(data.getLong(INFO_ORDER_GOLDEN_TASK_TIME_ATTR));
        declineTaskTime = TimeManager.instance.toClientTime(data.getLong(INFO_ORDER_DECLINE_TASK_TIME_ATTR));
        if (isGolden || isDeclined)
            _ticker.updateTick(isGolden ? goldenTaskTime : declineTaskTime, withForceUpdateTick: true);
        else
            _lastTickedTaskId = -1; // a golden one that stays may still be declined
    }

    public void resetState()
    {
        _ticker.reset();
        declineTaskTime = preparationPoints = goldenTaskTime = UNSET;
    }

    /// <summary>The next answer brings the place anew, and may ask for it once more.</summary>
    public void onReload() => _lastTickedTaskId = -1;

    /// <summary>Asks for another quest, once for each. What the queue doesn't take is asked again with the next answer.</summary>
    public void onTick()
    {
        if (taskId == _lastTickedTaskId || ExpeditionManager.instance.getExpeditionByTaskId(taskId) is not { } expedition)
            return;
        _lastTickedTaskId = taskId;
        bool isTaken = true;
        if (isDeclined)
            isTaken = expedition.refreshDeclinedExpeditionTask(taskId);
        if (isGolden)
            isTaken &= expedition.goldenTaskTick(taskId);
        if (!isTaken)
            _lastTickedTaskId = -1;
    }

    void IQueuedActionObject.onEndProcessAction(GameAction action)
    {
        if (action.dropped)
            _lastTickedTaskId = -1;
    }

    // ---- what commands do here ----

    public void processLocalGoldTaskTick(GameAction action) => (state, goldenTaskTime) = (TravellerExpeditionOrderState.WAIT_FOR_INFO, UNSET);

    public void processLocalRefreshDeclinedExpeditionTask(GameAction action)
    {
        if (isDeclined)
            awaitNext();
        else
            action.skip();
    }

    public void processLocalSpeedUpDeclineExpeditionTask(GameAction action)
    {
        long left = timeToDecline;
        if (!isDeclined || !TravellerManager.instance.payForWait(action, left))
        {
            action.skip();
            return;
        }
        action.urlVars["time_to_decline"] = left.ToString(CultureInfo.InvariantCulture);
        awaitNext();
    }

    private void awaitNext() => (state, declineTaskTime) = (TravellerExpeditionOrderState.WAIT_FOR_INFO, UNSET);

    /// <summary>It stays empty for a while; the next answer counts that down.</summary>
    internal void decline() => declineTaskTime = now + TravellerRules.DECLINED;
}
