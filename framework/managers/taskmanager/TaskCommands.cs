/*
 * Ties the quest commands to their local steps, and to what is told once they are over. Accepting
 * and completing name several quests in task_ids and run through forEach, which first drops those
 * already served; counting and unlocking name one in task_id, and a tick carries its quest as the
 * target. The whenOver steps then raise the task manager's hooks, through which other features
 * hear of it.
 */
using engine.core.managers.clustermanager;

namespace engine.core.managers.taskmanager;

/// <summary>What the player does with quests.</summary>
public static class TaskCommands
{
    private const long TICK_PROGRESS_DELAY = 1500;
    private static readonly string[] QUESTS = ["tasks"];
    private static readonly Logger logger = Log.getLogger(LogTag.COMMANDS);

    internal static readonly CommandRow[] rows =
    [
        new(Command.TASK_ACCEPT, forEach(static task => !task.isActiveTask, static (task, action) => task.processLocalAcceptTask(action))) { waitsIf = bringsOrder, fetchesIf = bringsOffer, whenOver = tellOfBeginning, changes = QUESTS },
        new(Command.TASK_COMPLETE, forEach(static task => !task.isTaskCompleted, static (task, action) => task.processLocalTaskComplete(action))) { whenOver = tellWhoWaited },
        new(Command.TASK_FAKE_EVENT_LISTEN, listen),
        new(Command.TASK_GOAL_INC_COUNTER, count) { onFriendFarm = true, staysOnStop = true, repeats = true, changes = QUESTS },
        new(Command.TASK_TICK, action => (action.target as TaskBase)?.processLocalTaskTick(action))
        {
            staysOnStop = true, waits = true, progressDelay = TICK_PROGRESS_DELAY, changes = QUESTS,
        },
        new(Command.TASK_UNLOCK_COUNTER, unlock),
    ];

    private static TaskManager tasks => GameContext.gameManager.taskManager!;

    /// <summary>
    /// Ids without a quest drop out silently: of "12,99" only 12 is left if 99 is unknown. Each
    /// pass looks the quests up anew, so it finds the present objects even after they were
    /// recreated.
    /// </summary>
    private static IEnumerable<TaskBase> named(GameAction action) =>
        action.urlVars["task_ids"]!.Split(',').Select(id => tasks.getTaskById(NumberHelper.IntParse(id))).OfType<TaskBase>();

    /// <summary>Another command may have served some of them while this one waited. They skip it, and would keep the others from their turn.</summary>
    private static Action<GameAction> forEach(Predicate<TaskBase> isStillToDo, Action<TaskBase, GameAction> step) => action =>
    {
        var all = named(action).ToList();
        // Narrows only a mixed list: "4,7,9" with 7 already served becomes "4,9". If none is open
        // the list stays whole, so that the steps still run and can skip the command.
        if (all.FindAll(isStillToDo) is { Count: > 0 } open && open.Count < all.Count)
        {
            all = open;
            // The ids are read again by named when the command is over, so quests dropped here
            // aren't announced a second time.
            action.urlVars["task_ids"] = string.Join(',', open.Select(task => task.taskId.ToString(CultureInfo.InvariantCulture)));
        }
        foreach (var task in all)
            step(task, action);
    };

    private static void tellOfBeginning(GameAction action)
    {
        foreach (var task in named(action))
        {
            // Set before begun is raised, so that its listeners find it up to date.
            task.taskModel.isAhead = task.isReadyGoal(0);
            tasks.begun?.Invoke(task);
        }
    }

    private static void tellWhoWaited(GameAction action)
    {
        foreach (var task in named(action))
        {
            // The race is checked last, after the listeners of completed have had their turn.
            task.tryShowFinalPromo();
            tasks.completed?.Invoke(task, action);
            if (task.isSpeedRunTask)
                tasks.checkSpeedrun?.Invoke(task);
        }
    }

    /// <summary>The server writes an order for it, which the player has to see at once.</summary>
    private static bool bringsOrder(GameAction action) =>
        named(action).Any(task => task.goalsTaskData.Exists(goal => goal.hasOrder));

    /// <summary>What is sold a day at a time is sold for as long as a quest wants it, too.</summary>
    private static bool bringsOffer(GameAction action) =>
        named(action).Any(task => task.goalsTaskData.Exists(goal => ObjectManager.getMetaByName(goal.className) is { isTimeOffer: true }));

    /// <summary>Never leaves this machine.</summary>
    private static void listen(GameAction action)
    {
        (action.clientParams.GetValueOrDefault("targetManager") as ITaskFakeEvent)?.fakeEventProcessLocal(action);
        // Has to come after the fake event, whose copies in action.tasksModels it takes over and
        // clears.
        tasks.loadState(action);
        ClusterManager.instance.loadState(action);
        action.skip();
    }

    private static void count(GameAction action)
    {
        if (tasks.getTaskById(NumberHelper.IntParse(action.urlVars["task_id"]!)) is { } task)
        {
            task.processLocalGoalIncCounter(action);
            return;
        }
        // Unlike the lists of ids, a single unknown quest is logged and its command skipped.
        logger.warn($"Task with task_id = {action.urlVars["task_id"]} not found.");
        action.skip();
    }

    /// <summary>
    /// One of the two steps runs, never both; a missing unlock_by_video is turned into empty text,
    /// so that the parser gets no null.
    /// </summary>
    private static void unlock(GameAction action)
    {
        var task = tasks.getTaskById(NumberHelper.IntParse(action.urlVars["task_id"]!));
        if (NumberHelper.BoolParse(action.urlVars["unlock_by_video"] ?? ""))
            task?.processLocalTaskUnlockCounterByVideo(action);
        else
            task?.processLocalTaskUnlockCounter(action);
    }
}
