using engine.core.managers;
using engine.core.managers.taskeventmanager;
using engine.core.managers.taskmanager;
using engine.core.managers.taskmanager.entities;
using engine.core.ui.managers;
using static engine.core.rules.TaskEventState;

namespace engine.core.gameobject.objects.tasks;

/// <summary>
/// A campaign: quests that share a name, a time, a map and a reward. The server says how far it is; between a command and its answer it
/// has no state.
/// </summary>
public abstract class TaskEventBase
{
    private const string DEFAULT_ILLUSTRATION = "events/base.png";
    private const int PROMO_ORDER = 1;
    private const long NONE = -1;

    private readonly TaskEventRecord _first;
    private TaskEventRecord _record; // as it is this time
    private readonly EntityTick _eventTimer;
    private int _eventStatus;
    private int _restartStatus;
    private int _completedTasks;
    private bool _isMapWanted;

    protected TaskEventBase(Json eventInfo)
    {
        this.eventInfo = eventInfo;
        _record = _first = RecordReader.make<TaskEventRecord>(eventInfo);
        specialBuldings = [.. _record.specialBuldings.Select(place => new TaskEventSpecialBuilding(place))];
        _eventTimer = new EntityTick(onEventTimerComplete, tickerId, NONE);
    }

    public static TaskEventManager taskEventManager => GameContext.gameManager.taskEventManager!;
    private static TaskManager tasks => GameContext.gameManager.taskManager!;

    // ---- what it is ----

    public Json eventInfo { get; }
    public string eventName => _record.name;
    public string? customTaskEventMap => _record.customTaskEventMap;
    public ItemMeta? rewardItem => ObjectManager.getMetaByName(_record.rewardItem);
    public bool autoOpenRewardWindow => _record.autoOpenRewardWindow;
    public List<TaskEventSpecialBuilding> specialBuldings { get; }
    public string[] eventTasks => _record.eventTasks;
    public int eventTasksCount => eventTasks.Length;
    public int startDialogId => _record.startDialog;
    public bool startDialogByClick => _record.startDialogByClick;
    public string speedrun => _record.speedrun;
    public Json finishRewardsRoot => _record.finishRewardsRoot;
    public bool hasStartRewards => _record.startReward.exists;
    public Json? startRewardsRoot => hasStartRewards ? _record.startRewardsRoot : null;

    public string eventTitle => textOf(_record.titleKey);
    public string eventDescHeader => textOf(_record.descHeaderKey ?? "taskEventDescHeaderCommon");
    public string eventDesc => textOf(_record.descKey);
    public string eventFinalText => textOf(isCompleteEvent ? _record.finalSuccessfulKey : _record.finalFailedKey);

    private static string textOf(string? key) => string.IsNullOrEmpty(key) ? "" : GameContext.text[key];

    public string? defaultIllustrationPath => ResourcePaths.getTaskIllustrationUrl(DEFAULT_ILLUSTRATION);
    public string? illustrationPath => _record.illustrationPath is { } path ? ResourcePaths.getTaskIllustrationUrl(path) : defaultIllustrationPath;

    /// <summary>Its own picture, or else the face of who speaks for it.</summary>
    public string eventIcon => _record switch
    {
        { iconName: { } icon } => ResourcePaths.getFileStaticUrl(icon),
        { character: { } who } when GameContext.charactersHelper.getCharacterByName(who) is { } meta => GameContext.charactersHelper.getCharacterIconURL(meta, IconType.TaskWindow) ?? "",
        _ => "",
    };

    public string? taskDescriptionCharacterIcon => getFirstTask()?.taskDescriptionCharacterIcon;

    // ---- how far it is ----

    public bool isUndefinedState => _eventStatus == STATE_UNDEFINED;
    public bool isWaitToStart => _eventStatus == STATE_CAN_START;
    public bool isActive => _eventStatus == STATE_ACTIVE;
    public bool isOnPromo => _eventStatus == STATE_PROMO;
    public bool isWaitForFinish => _eventStatus == STATE_WAIT_FOR_FINISH;
    public bool isSuccessFinish => _eventStatus == STATE_COMPLETED;
    public bool isBlocked => _eventStatus == STATE_BLOCKED;

    public long getTimeStart { get; private set; } = NONE;
    public long getTimeFinish { get; private set; } = NONE;

    /// <summary>When its timer ends, in client time.</summary>
    public long tickTime { get; private set; }
    public string tickerId => "TaskEventBase_" + eventName;

    /// <summary>One for the campaign's whole life, so that whoever counts it down hears of more time.</summary>
    public EntityTick? timer => _eventTimer.isUndefined ? null : _eventTimer;

    public bool isTimerElapsed => tickTime <= 0 || !isActive || _eventTimer.isEllapsed;

    public bool isInEventTime
    {
        get
        {
            long now = GameRoot.current.clock.milliseconds;
            return getTimeStart >= 0 && getTimeFinish >= 0 && getTimeStart <= now && now <= getTimeFinish;
        }
    }

    public bool isTaskForCurrentLocation =>
        !_record.locations.exists || _record.locations.Any(id => id.asText() == GameContext.gameManager.locationManager.currentLocation.id.ToString(CultureInfo.InvariantCulture));

    public bool needShowIcon => (_eventStatus is STATE_ACTIVE or STATE_PROMO || canBeginHere) && isTaskForCurrentLocation;

    private bool canBeginHere => isWaitToStart && _record.beginsAt(GameContext.gameManager.locationManager.currentLocation.id);

    public void loadData(Json state)
    {
        _record = _first.after(state.getInt("won"));
        getTimeStart = TimeManager.instance.toClientTime(state.getLong("ets"));
        getTimeFinish = TimeManager.instance.toClientTime(state.getLong("etf"));
        // The player is told of its end when its own time is up here. On a visit nothing falls due, and the server may be a little ahead.
        // Once he has read it, an earlier answer may still speak of it.
        if (!(isActive || isUndefinedState) || state.getInt("iecs") != STATE_WAIT_FOR_FINISH)
            _eventStatus = state.getInt("iecs");
        _restartStatus = state.getInt("icsa");
        _completedTasks = state["tcl"].count;
        if (state.has("tet"))
        {
            tickTime = TimeManager.instance.toClientTime(state.getLong("tet"));
            // Whether it ends well the quests know, who read the answer later.
            GameContext.gameManager.whenAllHaveRead(() => _eventTimer.updateTick(tickTime, true));
        }
        if (isWaitToStart)
            GameContext.gameManager.readyManager.tryProcessTask($"open_promo_{eventName}_window", PROMO_ORDER, _ => Greetings.instance.show(eventName, showPromo));
        if (state.getBool("iejs") || (isActive && _isMapWanted))
            GameContext.gameManager.whenAllHaveRead(() => taskEventManager.openEventWindow(this));
        _isMapWanted &= isWaitToStart; // answers to what was done before may come first
    }

    private void showPromo()
    {
        if (canBeginHere)
            taskEventManager.openPromoTaskEventWindow(this);
    }

    /// <summary>The server's answer brings the new state.</summary>
    public void resetEventData()
    {
        _eventStatus = _restartStatus = STATE_UNDEFINED;
        tickTime = NONE;
    }

    // ---- its quests ----

    private IEnumerable<TaskBase?> quests => tasks.getEventTaskIdsByName(eventName).Select(tasks.getTaskById);

    public bool isCompleteEvent => quests.Any() && quests.All(task => task is { isTaskCompleted: true });

    public TaskBase? getFirstTask() => quests.FirstOrDefault();
    public TaskBase? getCurrentActiveTask() => quests.FirstOrDefault(task => task is { isActiveTask: true });

    /// <summary>Counted from 1.</summary>
    public int getCurrentActiveTaskNumber() => Math.Max(1, quests.TakeWhile(task => task is { isActiveTask: true } or { isTaskCompleted: true }).Count());

    public List<TaskEventRewardInfo> rewardsData =>
        _record.mainRewards is { } promised ? TaskEventRewardInfo.listOf(promised) : tasks.getTaskGroupRewardsData([.. tasks.getEventTaskIdsByName(eventName).Order()]);

    // ---- its end ----

    public void tryCompleteEvent()
    {
        if (isCompleteEvent)
            finishEvent();
    }

    public void finishEvent()
    {
        stop();
        taskEventManager.openPromoTaskEventWindow(this);
        GameContext.windowsManager?.refreshOpened();
    }

    /// <summary>Whoever was away for long has missed the end of several: he hears of one an evening, unless he asks for it in the book.</summary>
    private void runOut()
    {
        stop();
        Greetings.instance.show($"{eventName}_end", tellEnd);
        GameContext.windowsManager?.refreshOpened();
    }

    public void tellEnd()
    {
        if (!isWaitForFinish)
            return;
        // The last step may only have to be handed in, and then he has won.
        if (getCurrentActiveTask() is { canCompleteTask: true } done)
            done.completeQuest();
        taskEventManager.openPromoTaskEventWindow(this);
    }

    private void stop()
    {
        tickTime = NONE;
        _eventStatus = STATE_WAIT_FOR_FINISH;
        _eventTimer.clearCountDown();
        var windows = GameContext.windowsManager;
        windows?.closeAllOfType(TaskWindowNames.TASK_EVENT_MAP_WINDOW_NAME);
        windows?.closeAllOfType(TaskWindowNames.CUSTOM_TASK_EVENT_MAP_WINDOW_NAME);
    }

    private void onEventTimerComplete()
    {
        switch (_eventStatus)
        {
            case STATE_ACTIVE:
                runOut();
                break;
            case STATE_BLOCKED:
                GameContext.windowsManager?.closeAllOfType(TaskWindowNames.BUY_EVENT_WINDOW_NAME);
                goto case STATE_PROMO;
            case STATE_PROMO:
                enqueue(Command.TASK_EVENT_TICK);
                break;
        }
    }

    /// <summary>The player can't wait to see the way.</summary>
    public void showMapWhenBegun() => _isMapWanted = canBeginHere;

    /// <summary>The player has read that it can begin, or how it ended.</summary>
    public void onClosePromoWindow()
    {
        if (canBeginHere)
            enqueue(Command.TASK_EVENT_START);
        if (!isWaitForFinish)
            return;
        if (isCompleteEvent)
        {
            var parameters = new URLVariables();
            foreach (var (key, value) in eventInfo.members)
                parameters[key] = value.asText();
            GameContext.gameManager.notifyManager?.sendGameRequest("event_complete_post", GameContext.gameManager.userManager.player, parameters: parameters);
        }
        enqueue(Command.TASK_EVENT_FINISH);
    }

    public void addTimeToEvent(int costIndex)
    {
        var cost = taskEventManager.additionTimeCost(costIndex);
        if (cost is { isEnoughForApply: true })
            enqueue(Command.TASK_EVENT_ADD_TIME, ("cost_index", costIndex.ToString(CultureInfo.InvariantCulture)));
        else
            GameContext.uiContext.showErrorMessage(StringHelper.TryFormat(GameContext.text["not_enough_gold"], $"{-(cost?.requiredQuantity ?? 0)}"));
    }

    protected void enqueue(string command, params ReadOnlySpan<(string key, string value)> more)
    {
        var parameters = new URLVariables("event_name", eventName);
        foreach (var (key, value) in more)
            parameters[key] = value;
        GameActionProcessor.instance.actionsQueue.enqueueAction(command, parameters);
    }

    /// <summary>A talk that the player hasn't heard comes before the map.</summary>
    public bool tryStartDialog()
    {
        var dialogs = GameContext.gameManager.dialogManager;
        if (startDialogId <= 0 || GameContext.gameManager.cheatManager?.disabledDialogsMode == true
            || dialogs.isDialogCompleted(startDialogId) || dialogs.isWaitForStart(startDialogId) || dialogs.isStarted(startDialogId))
        {
            return false;
        }
        dialogs.startDialog(startDialogId);
        return true;
    }

    // ---- a campaign that one can begin anew ----

    public bool isRovaduChronicles => _record.isRovaduChronicles;
    public bool isReadyToRestart => _restartStatus == STATE_READY_TO_RESTART;
    public bool isEventRestarted => _restartStatus == STATE_RESTART;
    public bool rovaduStartFromFirstTask => _record.chronicles.getBool("start_from_first_task");
    public string? rovaduChroniclesIllustrationPath => _record.illustrationPath == null
        ? defaultIllustrationPath
        : ResourcePaths.getTaskIllustrationUrl(_record.chronicles.getText("rovadu_chronicles_illustration"));

    public string shortEventDesc => textOf(_record.chronicles.getTextOrNull("short_desc_event_key"));

    /// <summary>Milliseconds of rest, and seconds of one run.</summary>
    public long getTimerDuration => _record.blockTime;
    public long eventDuration => _record.eventDuration / 1000;
    public Json startPriceEventItems => _record.startPrice;
    public int requiredLevel => _record.level;
    public string activationPriceKey => TaskEventRecord.activationPriceKey(_completedTasks);

    public bool canRestart => GameContext.gameManager.userManager.player.level >= requiredLevel && priceOf(activationPriceKey).errors.Count == 0;
    public bool isCanToSkipBlockTimer => priceOf(SKIP_PRICE).errors.Count == 0;
    public List<RewardItem> activationResourcesData => collectStartPriceResourcesData(activationPriceKey);
    public List<RewardItem> timerResourcesData => collectStartPriceResourcesData(SKIP_PRICE);

    public const string SKIP_PRICE = "skip_price";

    private ResourceRequirements priceOf(string action) => GameContext.gameManager.rewardManager.collectAllRequirements(startPriceEventItems, action);

    /// <summary>What it costs. A level that the player has reached costs nothing.</summary>
    public List<RewardItem> collectStartPriceResourcesData(string action) =>
        [.. priceOf(action).getNegativeRewardsArray().Where(cost => cost.meta?.itemName != "level" || !cost.isEnoughForApply)];

    public bool checkProhibitionTerms() => _record.prohibitionTerms.All(tryPassNotOnFieldProhibition);

    /// <summary>Looks whether something stands in the way, and shows it.</summary>
    protected abstract bool tryPassNotOnFieldProhibition(Json term);
}
