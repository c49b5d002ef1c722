using engine.core.managers.location;

namespace engine.core.managers.taskmanager;

// Who listens for what happens, and what follows when a quest can start or end.
public abstract partial class TaskManager
{
    private const string EVENT = "event";

    /// <summary>Quests of whose end the player hears, each time once.</summary>
    private readonly HashSet<int> _ends = [];

    /// <summary>The goals that count what happens, by type.</summary>
    public Dictionary<string, List<TaskGoal>> listeningGoals { get; } = [];

    public void initListeningGoals()
    {
        activeTasks.Clear();
        listeningGoals.Clear();
        foreach (var (id, task) in allTasks)
        {
            if (task.isTaskCompleted || !task.isAvailableForCurrentLocation || !task.isAvailableForCurrentNetwork || !(task.isActiveTask || isTaskRefreshRequired(task)))
                continue;
            activeTasks[id] = task;
            for (int i = 0; i < task.currentTaskGoals.Count; i++)
                addGoalToListen(task, i);
        }
    }

    /// <summary>Whether a quest that hasn't started may be looked at: what came before it is done, and its game is open.</summary>
    public bool isTaskRefreshRequired(TaskBase task)
    {
        foreach (var goal in task.currentTaskGoals)
        {
            if (goal.hasMechanicLevelType && GameContext.gameManager.userManager.player.level < rules.requiredMechanicLevel(goal))
                return false;
            if (goal.hasTaskType && goal.action is { } action && action.Contains("completed", StringComparison.Ordinal)
                && !action.Contains("not_completed", StringComparison.Ordinal) && !isTaskCompleted(goal.count))
            {
                return false;
            }
        }
        return true;
    }

    public void addGoalToListen(TaskBase task, int index)
    {
        var goal = task.currentTaskGoals[index];
        bool isHere = !goal.hasLocationRestriction || goal.requiredLocationId == GameContext.gameManager.locationManager.currentLocation.id;
        if (!isHere || !goal.hasEventType || task.isUnlockedCounter(index))
            return;
        if (!listeningGoals.TryGetValue(EVENT, out var goals))
            listeningGoals[EVENT] = goals = [];
        goals.Add(goal);
    }

    // ---- what happens ----

    public void listenGameEvents(GameAction action)
    {
        if (action.events.Count == 0 || !listeningGoals.TryGetValue(EVENT, out var goals))
            return;
        // The queue may be idle: a goal's command then runs at once, and changes the list.
        var listening = goals.ToArray();
        foreach (var it in merge(action.events))
        {
            foreach (var goal in listening)
                getTaskById(goal.parentTaskId)?.tryUpdateEventGoalCounter(goal, goal.index, it.itemName, it.eventName, it.count, it.objectState, it.prms);
        }
    }

    private static List<TaskEvent> merge(List<TaskEvent> events)
    {
        var merged = new List<TaskEvent>();
        var known = new Dictionary<string, int>();
        foreach (var it in events)
        {
            if (it.prms == null && known.TryGetValue(it.getUniqKey, out int at))
            {
                merged[at] = new TaskEvent(it.eventName, it.itemName, it.objectState, merged[at].count + it.count);
                continue;
            }
            if (it.prms == null)
                known[it.getUniqKey] = merged.Count;
            merged.Add(it);
        }
        return merged;
    }

    /// <summary>Tells the quests of something that happens outside the map: a window was opened, a link was visited.</summary>
    public virtual void generateFakeEventAction(string eventName, string itemName)
    {
        if (GameContext.gameManager?.gameActionProcessor?.actionsQueue is { } queue)
        {
            queue.enqueueAction(
                Command.TASK_FAKE_EVENT_LISTEN, new URLVariables("eventName", eventName) { ["itemName"] = itemName },
                clientParams: new Dictionary<string, object> { ["targetManager"] = this });
        }
    }

    public virtual void fakeEventProcessLocal(GameAction action) =>
        action.events.Add(new TaskEvent(action.urlVars["eventName"]!, action.urlVars["itemName"], 0, 1));

    // ---- what follows ----

    public void updateActiveTasks(GameAction action, bool updated)
    {
        List<int> starting = [], ending = [];
        foreach (var task in activeTasks.Values.ToArray())
        {
            if (task.canStartTask() && (!task.taskData.onlyFirstRequestStart || action.urlVars["first_request"] != null))
                starting.Add(task.taskId);
            if (task.isTask)
                lookAt(task, ending);
            if (_isInitialized)
                updated |= task is { isHiddenTask: false, isDeed: false } && task.hasCompletedGoals; // others are shown by their own windows, if at all
            else if (task.isDeed)
                trackDeeds?.Invoke(task);
            else
                task.setCompletedTaskGoalsAsTracked(); // reached before this game began
        }
        if (starting.Count > 0)
        {
            startTasks(starting);
            return;
        }
        if (ending.Count > 0)
        {
            finishTasks(ending, false);
            return;
        }
        if (updated)
        {
            GameContext.windowsManager?.refreshOpened();
            UIContext.currentTopHUD?.refreshTasksIcon();
            UIContext.currentTopHUD?.refreshDailyIcon();
        }
        processTasksEvents?.Invoke();
        _isInitialized = true;
    }

    private void lookAt(TaskBase task, List<int> ending)
    {
        task.announce(isAtStart: !_isInitialized);
        if (!(task.taskData.autoComplete || task.taskData.autoOpenCompleteWindow))
            return;
        if (!task.canCompleteTask)
        {
            _ends.Remove(task.taskId);
            return;
        }
        if (task.taskData.autoComplete)
            ending.Add(task.taskId);
        if (task.taskData.autoOpenCompleteWindow && _ends.Add(task.taskId))
            TimerHelper.setTimeout(() => LocationManager.whenAshore(() => tellOfEnd(task.taskId)), 0, 1); // a frame later the trip that ends it has begun
    }

    /// <summary>Whoever has come to the end of a quest by setting out for another place hears of it there.</summary>
    private void tellOfEnd(int taskId)
    {
        if (getTaskById(taskId) is { canCompleteTask: true })
            openTaskWindow(taskId);
    }

    public void startTasks(IReadOnlyCollection<int> ids) => enqueue(Command.TASK_ACCEPT, ids, []);

    public void finishTasks(IReadOnlyCollection<int> ids, bool withAdsGold) =>
        enqueue(Command.TASK_COMPLETE, ids, new URLVariables("withAdsGold", withAdsGold ? "True" : "False"));

    private void enqueue(string command, IReadOnlyCollection<int> ids, URLVariables parameters)
    {
        parameters["task_ids"] = string.Join(',', ids.Select(id => id.ToString(CultureInfo.InvariantCulture)));
        GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, parameters, getTaskById(ids.First()));
    }

    /// <summary>Somebody has said what he wants; now the player sees it written down.</summary>
    public void openAfterDialog(TaskBase task)
    {
        if (task.isEventTask)
            openEventWindowAfterDialog?.Invoke(task);
        else
            task.openTaskWindowAfterDialog();
    }

    public void openTaskWindow(int taskId) =>
        GameContext.windowsManager.windowProvider.showWindow(TaskWindowNames.TASK_WINDOW_NAME, new() { ["task_id"] = taskId });
}
