/*
 * Joins a quest's configured record, taskData, with its live state, taskModel, and answers from
 * the two what windows and quest rules ask. The constructor reads the record, builds the goals
 * from it, makes the timer and sets the state to its beginning. Goals and requirements are both
 * lists of TaskGoal made by makeGoals, and currentTaskGoals picks one of them by the state. An
 * index given to goal() therefore means a requirement before the start and a goal afterwards. Both
 * lists come through the test manager, so onAbTestLoad renews them once the player's variant is
 * known.
 */
using engine.core.managers.taskmanager;
using engine.core.rules.quests;

namespace engine.core.gameobject.objects;

/// <summary>
/// One quest: its record, how far the player is, its goals, and before it has started its requirements. Commands are
/// queued for it as for an object of the map.
/// </summary>
public abstract partial class TaskBase : IQueuedActionObject, IQuest
{
    public const int UNLOCKED_GOAL_COUNTER_VALUE = QuestRules.UNLOCKED_GOAL_COUNTER_VALUE;

    private const string DAILY_DEEDS = "DailyDeedsWindow";
    private const string WEEKLY_DEEDS = "WeeklyDeeds";

    /// <summary>
    /// One instance serves all quests without a configured record, so nothing may write to it.
    /// </summary>
    private static readonly TaskMeta EMPTY_META = new();
    /// <summary>
    /// The commands that objectActionStatus accepts; it throws for other names. A new command that
    /// is queued with the quest as its object must be added here.
    /// </summary>
    private static readonly string[] COMMANDS = [Command.TASK_ACCEPT, Command.TASK_COMPLETE, Command.TASK_UNLOCK_COUNTER, Command.TASK_TICK];

    /// <summary>
    /// Read once, from the record that the constructor obtained. While it is true, requirements
    /// gives an empty list without asking the test manager.
    /// </summary>
    private readonly bool _isTaskDataRequireNull;
    private List<TaskGoal>? _cachedRequirements;

    /// <summary>
    /// The order matters: taskId is read from taskModel, so the model has to exist before the
    /// record is looked up by id and before tickerId names the timer. obtainTaskData and
    /// setTaskData are virtual and run here before the body of a derived constructor, so an
    /// override can't rely on fields set there.
    /// </summary>
    protected TaskBase(int taskId)
    {
        taskModel = new TaskBaseModel(taskId);
        _taskData = obtainTaskData();
        _isTaskDataRequireNull = _taskData.require.isNull;
        setTaskData(null);
        taskTimer = new EntityTick(onTick, tickerId, -1);
        init();
    }

    /// <summary>As if it had never begun.</summary>
    public void init()
    {
        // Both marks of progress go before the counters are made: currentTaskGoals then gives the
        // requirements, and the new counters match that list in length and order.
        taskModel.isActiveTask = false;
        // -1 stands for no time; isTaskCompleted compares with exactly this value.
        taskModel.completedTaskTime = taskModel.workerCompletedTaskTime = taskModel.refreshTime = -1;
        taskModel.taskCounters = getCurrentInitialTaskCounters();
    }

    protected static TaskManager tasks => GameContext.gameManager.taskManager!;

    // ---- the record ----

    private TaskMeta _taskData;

    /// <summary>
    /// The constructor fills the field directly, so an overridden setter doesn't run then, but an
    /// overridden getter is already used when the goals are built.
    /// </summary>
    public virtual TaskMeta taskData { get => _taskData; set => _taskData = value; }
    TaskRecord IQuest.record => taskData;

    /// <summary>A quest that isn't configured has an empty one: no goals, and it never starts.</summary>
    protected virtual TaskMeta obtainTaskData() => GameContext.dynamicConfig.allTasksById.GetValueOrDefault(taskId, EMPTY_META);

    /// <summary>Builds the goals anew. Quests that the server defines take their record here.</summary>
    public virtual void setTaskData(TaskMeta? record)
    {
        // Goals and rewards are read from taskData, and the argument isn't used here. An override
        // that receives a record has to store it in taskData before it calls this one.
        rebuildGoals();
        rewardsTaskData = taskData.reward;
    }

    private void rebuildGoals()
    {
        // When the manager gives a null node the previous list stays, which at first is the empty
        // one.
        if (GameContext.gameManager.abtestManager.taskGoals(taskData) is { isNull: false } goals)
            goalsTaskData = makeGoals(goals);
    }

    /// <summary>
    /// The index is the goal's position in the record, and the same position finds its counter in
    /// taskCounters.
    /// </summary>
    private List<TaskGoal> makeGoals(Json goals) => [.. goals.Select((goal, index) => new TaskGoal(taskId, index, goal))];

    public string? taskName => taskData.qname;
    public string taskTitle => taskData.name ?? "";
    public string hintTask => taskData.hint ?? "";
    public string iconName => taskData.iconName ?? "";
    public bool needUseHelpWindow => taskData.useHelpWindow;
    public string? startTutorial => taskData.startTutorial;
    public string? speedrunNameLink => taskData.speedrunNameLink;
    public bool hasSpeedrunLink => !string.IsNullOrEmpty(speedrunNameLink);
    public string? startSpeedRunOnStart => taskData.startSpeedrunOnStart;
    public string? startSpeedRunOnComplete => taskData.startSpeedrunOnComplete;
    public bool isAchievement => !string.IsNullOrEmpty(taskData.achievement);
    public string? achievementTaskName => taskData.achievement;
    public bool isTask => !isAchievement;
    public bool isEventTask => !string.IsNullOrEmpty(taskData.activeOnEvent);
    public bool isSpeedRunTask => !string.IsNullOrEmpty(taskData.activeOnSpeedrun);
    public bool hasNotTaskGroup => string.IsNullOrEmpty(taskData.taskGroup);
    public bool isImportant => taskData.important;
    public bool mayNotBeAvailable => taskData.mayNotBeAvailable;
    public bool isNeedShowStartPromoWindow => taskData.needShowStartPromoWindow;
    public bool isNeedShowFinalPromoWindow => taskData.needShowFinalPromoWindow;
    public bool isDailyDeed => taskData.window == DAILY_DEEDS;
    public bool isWeeklyDeed => taskData.window == WEEKLY_DEEDS;
    public bool isDeed => isDailyDeed || isWeeklyDeed;

    public virtual bool needAnalytics => true;
    public string? completeTutorial => null;
    public string sharedRewardKey => "share_task_";
    public bool notImplemented => false;
    public bool completeTaskWithoutRewardWindow => false;
    /// <summary>
    /// Zero means that no order is configured: with newSortOrder 0 and id 412 the result is 412,
    /// with newSortOrder 5 it is 5.
    /// </summary>
    public virtual int sortOrder => taskData.newSortOrder != 0 ? taskData.newSortOrder : taskData.id;

    /// <inheritdoc cref="TaskManager.lasting"/>
    public T lasting<T>() where T : class, new() => tasks.lasting<T>(taskId);

    /// <summary>
    /// Kept through lasting under the quest's id. When the quest begins anew, begin calls
    /// forgetLasting for that id, so the closing window can be due again.
    /// </summary>
    private sealed class Announced
    {
        public bool end;
    }

    /// <summary>On the device: a quest may wait for weeks, and is announced once.</summary>
    private const string ANNOUNCED = "announced_quests";

    /// <summary>The player has closed the window that announces the quest, or its end.</summary>
    public bool isStartPromoActivated
    {
        // Only the presence of the key counts; the value stored under it isn't read.
        get => GameContext.localStorageProvider.getLocalStore(ANNOUNCED).has($"{taskId}");
        set
        {
            var announced = GameContext.localStorageProvider.getLocalStore(ANNOUNCED);
            // Without a change nothing is written to the device.
            if (value == announced.has($"{taskId}"))
                return;
            if (value)
                announced[$"{taskId}"] = true;
            else
                announced.remove($"{taskId}");
            GameContext.localStorageProvider.setLocalStore(ANNOUNCED, announced);
        }
    }

    public bool isFinalPromoActivated { get => lasting<Announced>().end; set => lasting<Announced>().end = value; }

    // ---- texts and pictures ----

    public abstract string? taskItemIcon { get; }
    public abstract string? taskDescriptionCharacterIcon { get; }
    public abstract string descriptionTaskText { get; }
    public abstract string finishText { get; }
    public abstract ItemMeta? character { get; }

    public string promoWindowTitle => textOf(taskData.titleEventKey);
    public string promoDescHeader => textOf(string.IsNullOrEmpty(taskData.descHeaderEventKey) ? "taskEventDescHeaderCommon" : taskData.descHeaderEventKey);
    public string promoDesc => textOf(taskData.descEventKey);
    public string promoFinalDesc => textOf(taskData.finalSuccessfulEventKey);

    /// <summary>
    /// A missing key gives an empty text and isn't looked up.
    /// </summary>
    private static string textOf(string? key) => string.IsNullOrEmpty(key) ? "" : GameContext.text[key];

    /// <summary>
    /// The picture of the group goes before the quest's own, and the common one is used when
    /// neither is configured.
    /// </summary>
    public string? illustrationPath => ResourcePaths.getTaskIllustrationUrl(
        !string.IsNullOrEmpty(taskData.taskGroupIllustration) ? taskData.taskGroupIllustration
        : !string.IsNullOrEmpty(taskData.illustrationPath) ? taskData.illustrationPath : "events/base.png");

    public string? goalIconPath(int index) => goal(index) switch
    {
        null => null,
        { isClickOnLinkType: true } link => ResourcePaths.getItemBundleSpecificUrl(tasks.getCorrectIconPathForTaskClickOnLink(link.className)),
        var other => iconOf(other),
    };

    /// <summary>
    /// The goal's own icon wins over that of its item.
    /// </summary>
    private static string? iconOf(TaskGoal goal) => ResourcePaths.getItemBundleSpecificUrl(goal.itemIconPath ?? goal.itemMeta?.iconName);

    /// <summary>
    /// Without goals the index is -1, for which goalIconPath gives null.
    /// </summary>
    public string? currentGoalIcon => goalIconPath(getFirstNotCompletedGoal());
    /// <summary>
    /// Reads the goals and not currentTaskGoals, so an achievement shows the same picture before
    /// its start, when the current list holds requirements.
    /// </summary>
    public string? achievementIconPath => goalsTaskData.Count == 0 ? null : iconOf(goalsTaskData[0]);

    // ---- state ----

    public TaskBaseModel taskModel { get; }
    public int taskId => taskModel.taskId;
    public bool isActiveTask => taskModel.isActiveTask;
    public bool isTaskCompleted => taskModel.completedTaskTime != -1;
    public int taskOrder => taskModel.taskOrder;
    public List<int> taskCounters => taskModel.taskCounters!;
    public bool isFailedTask => taskModel.failed;
    public bool isNewTask { get => taskModel.isNew; set => taskModel.isNew = value; }
    public bool isNewAndShouldBeAnimated { get => taskModel.isNewAndShouldBeAnimated; set => taskModel.isNewAndShouldBeAnimated = value; }

    /// <summary>
    /// Leaves isActiveTask as it is. From here on currentTaskGoals gives the goals even if the
    /// quest is no longer active.
    /// </summary>
    public void setTaskCompleted() => taskModel.completedTaskTime = GameRoot.current.clock.milliseconds;

    // ---- goals ----

    public List<TaskGoal> goalsTaskData { get; private set; } = [];

    /// <summary>The drop root of its rewards.</summary>
    public Json rewardsTaskData { get; private set; } = Json.empty;

    /// <summary>
    /// Built at the first reading and kept until onAbTestLoad drops it.
    /// </summary>
    public List<TaskGoal> requirements =>
        _isTaskDataRequireNull ? [] : _cachedRequirements ??= makeGoals(GameContext.gameManager.abtestManager.taskRequires(taskData));

    /// <summary>What is to be done now: the goals, and before the start the requirements.</summary>
    public List<TaskGoal> currentTaskGoals => isActiveTask || isTaskCompleted ? goalsTaskData : requirements;
    IReadOnlyList<GoalRecord> IQuest.currentGoals => currentTaskGoals;

    /// <summary>The player's variant of a test has become known.</summary>
    public void onAbTestLoad()
    {
        // Without a test in the record the variant can't change anything, and the lists stay.
        if (taskData.abtest.isNull)
            return;
        // Requirements are built again when next read, the goals at once.
        _cachedRequirements = null;
        rebuildGoals();
    }

    public IEnumerable<TaskGoal> parentTaskGoalsRequired => requirements.Where(goal => goal.hasTaskType);

    /// <summary>
    /// In a goal of the task type, count holds the id of another quest and not an amount: count 57
    /// asks for quest 57. An id that finds no quest is passed over, so null means that no known
    /// parent is unfinished.
    /// </summary>
    public TaskBase? firstNotCompletedParentTask =>
        parentTaskGoalsRequired.Select(goal => tasks.getTaskById(goal.count)).FirstOrDefault(task => task is { isTaskCompleted: false });

    public int goalsCount => goalsTaskData.Count;
    /// <summary>
    /// The cast turns a negative index into a huge number, -1 into 4294967295, so a single
    /// comparison refuses both ends of the range.
    /// </summary>
    public bool hasGoal(int index) => (uint)index < (uint)currentTaskGoals.Count;
    public TaskGoal? goal(int index) => hasGoal(index) ? currentTaskGoals[index] : null;
    public string goalDescription(int index) => goal(index)?.description ?? "";
    public string? goalClass(int index) => goal(index)?.className;
    public string? goalUniversalType(int index) => goal(index)?.universalType;
    public bool isBarnGoal(int index) => goal(index)?.hasBarnType == true;
    public bool isEventGoal(int index) => goal(index)?.hasEventType == true;
    public bool isUserGoal(int index) => goal(index)?.hasUserType == true;
    public bool isTaskGoal(int index) => goal(index)?.hasTaskType == true;
    public bool isLocationGoal(int index) => goal(index)?.hasLocationType == true;

    /// <summary>The last one when all are reached.</summary>
    public int getFirstNotCompletedGoal() => firstOrLast(index => !isReadyGoal(index));

    /// <summary>
    /// With three goals of which the first two don't fit, the result is 2, and it is also 2 when
    /// none fits. An empty list gives -1, which goal() answers with null.
    /// </summary>
    private int firstOrLast(Predicate<int> fits)
    {
        int count = currentTaskGoals.Count;
        for (int i = 0; i < count; i++)
        {
            if (fits(i))
                return i;
        }
        return count - 1;
    }

    // ---- help and requests ----

    public string? getGoalObjectHint(int index) => goal(index) switch
    {
        null => null,
        { helpText: { } key } => GameContext.text[key],
        { hasUniversalType: true } universal => universal.universalTypeHelpText,
        var other => other.tip ?? other.itemMeta?.descriptionText,
    };

    public bool isAskableGoal(int index) => goal(index)?.itemMeta?.requestable == true;

    /// <summary>Asks friends for what is missing.</summary>
    public void askGoalRequest(int index)
    {
        // An index out of range, or a goal without an item, sends nothing.
        if (goal(index) is { itemMeta: { } item } asked)
            GameContext.gameManager.notifyManager.sendGameRequest("ask_" + asked.className, parameters: new URLVariables("itemID", $"{item.id}"));
    }

    public bool hasSpecialGoalHudHelp => taskData.goalsWithHelp.count > 0;
    /// <summary>
    /// goalsWithHelp lists indices of goals. An entry that is no number reads as -1 and can't
    /// match, since hasGoal has already refused negative indices.
    /// </summary>
    public bool isGoalWithSpecialHudHelp(int index) => hasGoal(index) && taskData.goalsWithHelp.Any(helped => helped.asInt(-1) == index);
    /// <summary>
    /// Falls back to the last goal even if that one has no help, so a caller who needs to be sure
    /// has to ask isGoalWithSpecialHudHelp about the result.
    /// </summary>
    public int currentGoalWithSpecialHelp => firstOrLast(index => !isReadyGoal(index) && isGoalWithSpecialHudHelp(index));

    // ---- commands are queued for it ----

    /// <summary>Each of its commands waits only once.</summary>
    public virtual bool objectActionStatus(ActionsQueue queue, string commandName) => COMMANDS.Contains(commandName)
        ? queue.getQuantityCmdCountWithObject(this, commandName) == 0
        : throw new ArgumentException($"Unknown command: '{commandName}'");
}
