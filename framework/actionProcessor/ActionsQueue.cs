namespace engine.core.actionProcessor;

/// <summary>
/// All commands of the game, one after another in the order in which they were queued. An idle queue runs a command
/// before it returns to the caller; what is queued inside a command waits until that one has ended.
/// </summary>
public abstract class ActionsQueue
{
    protected static readonly Logger logger = Log.getLogger(LogTag.COMMANDS);

    private List<GameAction> _actionQueue = [];
    private readonly CommandCounts _counts = new();

    /// <summary>The last of each wish that is taken once.</summary>
    private readonly Dictionary<string, GameAction> _wishes = [];
    private bool _running;

    /// <summary>While false nothing is taken.</summary>
    public bool enable { get; set; }

    /// <summary>The command at work.</summary>
    public GameAction? actionInSync { get; private set; }

    /// <summary>Nothing is under way: not at work, not waiting, not with the avatar.</summary>
    public bool isIdle => _counts.count(null, null, null, null) == 0;

    /// <returns>
    /// Whether the queue took the command. A command that acts on the game's state runs its local step before this
    /// returns, unless another one is at work.
    /// </returns>
    public bool enqueueActionWithObject(
        string command, URLVariables? urlVars, IQueuedActionObject? target, int delay = 0, Dictionary<string, object>? clientParams = null,
        string controller = Controller.PROCESS)
    {
        var parameters = urlVars?.copy() ?? [];
        parameters["command"] = command;
        logger.info($"try enqueue Command: {command}");
        if (!enable)
            return refuse($"skip command {command} due to queue is disabled");

        var users = GameContext.gameManager?.userManager;
        bool onFriendFarm = users?.sceneOwner is { isPlayer: false };
        if (onFriendFarm)
        {
            parameters["view_friend_id"] = users!.sceneOwner!.farmID;
            parameters["is_friend"] = GameContext.gameManager!.neighborsManager?.isNeighbor(users.sceneOwner) == true ? "true" : "false";
        }
        if (target != null && !target.objectActionStatus(this, command))
            return refuse($"rejected as duplicate!!!!{command}");
        if (target is ObjectBase { inProcessRemoving: true })
            return refuse($"Object in process removing!!!!{command}");

        var action = GameActions.getAction(command);
        if (action == null)
        {
            logger.error($"undefined such action {command}");
            return false;
        }
        if (onFriendFarm && !action.isAllowedOnFriendFarm)
            return refuse($"not allowed action on friend farm {command}");
        if (action.isFrozen)
            return refuse($"is frozen action! {command}");

        var locations = GameContext.gameManager?.locationManager;
        if (locations is { inUndefinedLocation: false, currentLocation: { } location })
            parameters["command_location_number"] = location.idAsString;
        prepare(action, controller, parameters, target, clientParams);
        if (action.check() is { } objection)
        {
            if (objection != "")
                MessageBoxUtil.showMessage(objection);
            return refuse($"not allowed now: {command}");
        }
        if (action.once)
        {
            string wish = parameters.ToString();
            if (_wishes.GetValueOrDefault(wish) is { cleared: false })
                return refuse($"not answered yet: {command}");
            _wishes[wish] = action;
        }

        addAction(action);
        if (target is ObjectBase worked)
            StepGuard.run(worked.updateQueueFilters);
        processQueue();
        return true;
    }

    public bool enqueueAction(
        string command, URLVariables? urlVars = null, string controller = Controller.PROCESS, Dictionary<string, object>? clientParams = null) =>
        enqueueActionWithObject(command, urlVars, null, 0, clientParams, controller);

    private static bool refuse(string reason)
    {
        logger.info(reason);
        return false;
    }

    /// <summary>Hands a command what it works with, and this queue's handlers of its end.</summary>
    protected void prepare(
        GameAction action, string controller, URLVariables parameters, IQueuedActionObject? target, Dictionary<string, object>? clientParams) =>
        action.init(controller, parameters, target, clientParams, onEndSync, onEndSyncBeforeResponse, onEndSyncAfterResponse);

    public virtual void addAction(GameAction action)
    {
        _actionQueue.Add(action);
        _counts.add(action);
        tellAdded();
        StepGuard.run(action.onActionAdded);
    }

    /// <summary>Listeners count what is under way. One that fails keeps no command from its turn.</summary>
    protected void tellAdded() => StepGuard.run(() => GameEventManager.instance.dispatchOnCommandAddedToQueue(this));

    protected void tellRemoved() => StepGuard.run(() => GameEventManager.instance.dispatchOnCommandRemovedFromQueue(this));

    public virtual void processQueue()
    {
        // The end of a command comes back here. The loop below goes on with the next one, however many wait.
        if (_running)
            return;
        _running = true;
        try
        {
            while (!GameActionProcessor.instance.isHeld && actionInSync == null && _actionQueue.Count > 0)
                start(_actionQueue[0]);
        }
        finally
        {
            _running = false;
        }
    }

    /// <summary>The program ends: what outlives everything else has its turn now, whatever answer it waits for.</summary>
    public void processWhatStays()
    {
        while (actionInSync == null && _actionQueue.Find(action => !action.clearOnStop) is { } action)
            start(action);
    }

    private void start(GameAction action)
    {
        _actionQueue.Remove(action);
        actionInSync = action;
        logger.info($"process queue start command: {action.name}");
        try
        {
            tellRemoved();
            StepGuard.run(action.onStartProcessAction);
            GameActionProcessor.instance.startSync(action);
        }
        catch (Exception error)
        {
            logger.error($"command {action.name} broke off: {error}");
        }
        // Whatever happened to it, one command never keeps the others from their turn.
        if (actionInSync == action)
            onEndSync();
    }

    private void onEndSync()
    {
        var ended = actionInSync;
        actionInSync = null;
        onEndSyncAfterResponse(ended);
    }

    private void onEndSyncBeforeResponse()
    {
        if (actionInSync is { } sent)
            _counts.remove(sent);
        actionInSync = null;
        processQueue();
    }

    private void onEndSyncAfterResponse(GameAction? action)
    {
        if (action == null)
        {
            logger.warn("onEndSync was called, but there is no action in sync now");
            return;
        }
        logger.info($"process queue finish {(action.needServerSyncRequest ? "sync request " : "")}command: {action.name}");
        _counts.remove(action);
        StepGuard.run(action.onEndProcessAction);
        action.clear(false);
        processQueue();
    }

    /// <summary>Drops what waits: everything, or what doesn't outlive a failure and what is of the failed command's name.</summary>
    public virtual void clear(bool full, GameAction? failedAction = null)
    {
        dropWaiting(action => full || action.clearOnStop || action.name == failedAction?.name, true);
        processQueue();
        tellRemoved();
    }

    public virtual void removeCommandsForObject(IQueuedActionObject obj, bool withStopAnimation, bool removeCurrentActiveMoveCommand = true)
    {
        dropWaiting(action => action.target == obj, withStopAnimation);
        tellRemoved();
    }

    // A dropped command may queue others as it ends, so the list is a new one before the first hears of it.
    private void dropWaiting(Func<GameAction, bool> isDropped, bool withStopAnimation)
    {
        var dropped = _actionQueue.FindAll(action => isDropped(action));
        _actionQueue = _actionQueue.FindAll(action => !isDropped(action));
        foreach (var action in dropped)
            drop(action, withStopAnimation);
    }

    /// <summary>The command is under way in a list of its own.</summary>
    protected void count(GameAction action) => _counts.add(action);

    protected void uncount(GameAction action) => _counts.remove(action);

    protected void drop(GameAction action, bool withStopAnimation)
    {
        _counts.remove(action);
        action.clear(withStopAnimation);
    }

    public void dispose() => clear(false);

    /// <summary>Whether another command of that name may be queued for the object.</summary>
    public abstract bool getObjectActionStatus(IQueuedActionObject obj, string actionName);

    // ---- what is under way: waiting, at work, or with the avatar ----

    /// <summary>Any command for the object.</summary>
    public bool objectInQueue(IQueuedActionObject obj) => _counts.count(null, obj, null, null) > 0;

    public int getObjectTotalCommands(IQueuedActionObject obj) => _counts.count(null, obj, null, null);

    public int getQuantityCmdCountWithObject(IQueuedActionObject obj, string commandName) => _counts.count(commandName, obj, null, null);

    /// <summary>Of a number that the waiting commands for an object carry.</summary>
    public int sumOfParameter(IQueuedActionObject obj, string commandName, string parameter) =>
        objectInQueue(obj) ? getCommandsWithObject(obj, commandName).Sum(action => NumberHelper.IntParse(action.urlVars[parameter] ?? "0")) : 0;

    /// <summary>Creations of an item kind.</summary>
    public int getClassCommandsCount(ItemMeta meta) => countWithParameter("className", meta.itemName);

    /// <summary>Commands, of one name or of any, with that value of a parameter.</summary>
    public int countWithParameter(string parameter, string? value, string? commandName = null) =>
        _counts.count(commandName, null, parameter, value);

    public int countByName(string commandName) => _counts.count(commandName, null, null, null);

    /// <summary>The commands of that name, the one at work first. Their parameters may be read.</summary>
    public virtual List<GameAction> getCommandsByName(string commandName)
    {
        var found = _actionQueue.FindAll(action => action.name == commandName);
        if (actionInSync?.name == commandName)
            found.Insert(0, actionInSync);
        return found;
    }

    /// <summary>The waiting commands of that name for that object, oldest first.</summary>
    public virtual List<GameAction> getCommandsWithObject(IQueuedActionObject obj, string commandName) =>
        _actionQueue.FindAll(action => action.target == obj && action.name == commandName);

    public virtual int countCommandsInQueueByFilter(Func<GameAction, bool> predicate) =>
        _actionQueue.Count(predicate) + (actionInSync != null && predicate(actionInSync) ? 1 : 0);

    /// <summary>Waiting commands for which the avatar has to go somewhere.</summary>
    public virtual int countMoveCommands => _actionQueue.Count(action => action.target is ObjectBase obj && obj.isMoveCommandForObject(action));

    protected static string text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
