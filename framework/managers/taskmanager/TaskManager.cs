using engine.core.managers.clustermanager;
using engine.core.managers.taskmanager.entities;
using engine.core.rules.quests;
using engine.core.tasks;

namespace engine.core.managers.taskmanager;

/// <summary>
/// All quests of the game, and what moves them: the server's state, the commands of the player, and what happens on the
/// farm. Quests are made from the configuration, or from records that the server sends.
/// </summary>
public abstract partial class TaskManager : IGameUpdatePipeline, IQuestBook, ITaskFakeEvent
{
    private static readonly Logger logger = Log.getLogger(LogTag.COMMANDS);

    private readonly Dictionary<string, List<int>> _eventsTaskIdsByName = [];
    private readonly Dictionary<string, List<int>> _speedrunTaskIdsByName = [];
    private readonly Dictionary<(int taskId, Type kind), object> _lasting = [];
    private bool _tasksCreated;
    private bool _isInitialized;
    private int _maxTaskOrder;

    protected TaskManager() => rules = new QuestRules(FarmFacts.instance, this);

    public QuestRules rules { get; }

    /// <summary>Those that listen for progress: running ones, and those that may start.</summary>
    public Dictionary<int, TaskBase> activeTasks { get; } = [];
    public Dictionary<int, TaskBase> allTasks { get; } = [];
    public Dictionary<string, TaskBase> allTasksByName { get; } = [];
    public Dictionary<string, List<int>> achievementTaskIdsByName { get; } = [];

    /// <summary>A quest that starts here stands before the smallest that there was.</summary>
    public int minTaskOrder { get; private set; } = int.MaxValue;

    // ---- what the game says ----

    public abstract TaskHelper taskHelper { get; }

    /// <summary>The class of the rows of its quest list.</summary>
    public abstract Type taskItemDataClassType { get; }

    /// <summary>The class of a quest, by the one that its record names.</summary>
    public abstract string getCorrectTaskClassName(string taskClassName);

    // ---- what other features bring ----

    /// <summary>Shows the deeds of the day or the week, of which this is one.</summary>
    public Action<TaskBase>? openDeeds { get; set; }

    /// <summary>What has been done of a set of deeds before this game began is nothing new.</summary>
    public Action<TaskBase>? trackDeeds { get; set; }

    /// <summary>The deeds of a new day are there.</summary>
    public Action? onDeedsRenewed { get; set; }

    /// <summary>A race against the clock, of which quests are part.</summary>
    public Func<string, bool> isSpeedrunActive { get; set; } = static _ => false;

    /// <summary>Starts a race by its name; false when there is none.</summary>
    public Func<string, bool> tryStartSpeedrun { get; set; } = static _ => false;

    /// <summary>A race by its name, for those who show it.</summary>
    public Func<string, ISpeedrun?> getSpeedrun { get; set; } = static _ => null;

    /// <summary>Looks whether the race of a quest is won with it. The command that completed it is over by then.</summary>
    public Action<TaskBase>? checkSpeedrun { get; set; }

    /// <summary>A campaign by its name, for texts that speak of it.</summary>
    public Func<string, string> getEventTitle { get; set; } = static _ => "";

    /// <summary>Shows the campaign of a quest of which somebody has just spoken.</summary>
    public Action<TaskBase>? openEventWindowAfterDialog { get; set; }

    /// <summary>The campaigns that the quest list shows, before all quests.</summary>
    public Func<IEnumerable<TasksListItemData>> getEventRows { get; set; } = static () => [];

    /// <summary>Campaigns look whether they are complete.</summary>
    public Action? processTasksEvents { get; set; }

    /// <summary>How far the dog of the winter park has come, of whose level a kind of goal speaks.</summary>
    public Func<int?> levelOfDog { get; set; } = static () => null;

    /// <summary>A quest has begun, and counts what happens. Who knows that it has happened already says so once more.</summary>
    public Action<TaskBase>? begun { get; set; }

    /// <summary>A quest is done, and counts as done by now. Potions and places that waited for it hear of it last.</summary>
    public Action<TaskBase, GameAction>? completed { get; set; }

    // ---- state ----

    /// <summary>Takes an answer, or what a command has done here.</summary>
    public virtual void loadState(GameAction action)
    {
        bool updated = true, isTold = action.xml?.hasElementWithTag("tasks") == true;
        if (!_tasksCreated && !(isTold && asksForAll(action.xml!.getFirstElementWithTagName("tasks"))))
            recreateTaskClasses();
        if (isTold)
        {
            loadServerData(action);
        }
        else if (action.tasksModels.Count > 0)
        {
            // A command's copies count once, right after its local step. The answer comes with the same command.
            var models = action.tasksModels.ToArray();
            action.tasksModels.Clear();
            reInitTasksInfoModels(models);
        }
        else
        {
            updated = false;
        }
        listenGameEvents(action);
        if (GameContext.gameManager.userManager.sceneOwner is { isPlayer: true })
            updateActiveTasks(action, updated);
    }

    public void recreateTaskClasses()
    {
        _tasksCreated = true;
        GameContext.gameManager.achievementManager?.achievementsData = []; // they hold the old ones
        foreach (var task in allTasks.Values)
            task.taskTimer.dirtReset(); // it would ask for the renewal of a quest that is gone
        foreach (var index in (System.Collections.IDictionary[])[allTasks, allTasksByName, achievementTaskIdsByName, _eventsTaskIdsByName, _speedrunTaskIdsByName, activeTasks])
            index.Clear();
        logger.info("Recreating tasks started...");
        _isInitialized = false;
        _ends.Clear();
        var created = GameContext.gameManager.userManager.player?.createdAt;
        foreach (var (id, record) in GameContext.dynamicConfig.allTasksById)
        {
            if (created != null && !record.isAvailableForUsersCreatedAt(created))
                continue;
            if (createTaskObject(record.superClass, id) is not { } task)
                continue;
            register(task);
            if (task.isAchievement)
                listUnder(achievementTaskIdsByName, task.achievementTaskName!, task);
            if (task.isEventTask)
                listUnder(_eventsTaskIdsByName, record.activeOnEvent!, task);
            if (task.isSpeedRunTask)
                listUnder(_speedrunTaskIdsByName, record.activeOnSpeedrun!, task);
        }
        ClusterManager.instance.needRecreateClusterData = true;
        logger.info("Recreating tasks finished...");
    }

    private TaskBase? createTaskObject(string? superClass, int id) => string.IsNullOrEmpty(superClass)
        ? null
        : ObjectManager.createTaskObject(getCorrectTaskClassName(superClass), id);

    private void register(TaskBase task)
    {
        allTasks[task.taskId] = task;
        allTasksByName[task.taskName ?? ""] = task;
    }

    private static void listUnder(Dictionary<string, List<int>> index, string name, TaskBase task)
    {
        if (!index.TryGetValue(name, out var ids))
            index[name] = ids = [];
        ids.Add(task.taskId);
    }

    /// <summary>
    /// What the screen knows of a quest, and the server doesn't: an announcement that was closed, a game that runs. Each whole answer makes all
    /// quests anew; this is kept by the quest's number until it begins again, or goes.
    /// </summary>
    public T lasting<T>(int taskId) where T : class, new()
    {
        if (!_lasting.TryGetValue((taskId, typeof(T)), out object? kept))
            _lasting[(taskId, typeof(T))] = kept = new T();
        return (T)kept;
    }

    public void forgetLasting(int taskId)
    {
        foreach (var key in _lasting.Keys.Where(key => key.taskId == taskId).ToArray())
            _lasting.Remove(key);
    }

    // ---- the server's word ----

    public void loadServerData(GameAction action)
    {
        var element = action.xml!.getFirstElementWithTagName("tasks");
        if (asksForAll(element))
            recreateTaskClasses();
        if (textOf(element, "tasks_ids_to_remove") is { } ids)
            removeTasks([.. ids.Split(',').Select(NumberHelper.IntParse)]);
        logger.info("reInitTasksInfoByXml started...");
        reInitTasksInfoByXml(element);
        logger.info("reInitTasksInfoByXml end...");
        logger.info("initListeningGoals started...");
        initListeningGoals();
        logger.info("initListeningGoals end...");
    }

    private static bool asksForAll(XmlElement element) => textOf(element, "need_full_refresh") == "true";

    private static string? textOf(XmlElement element, string name) => element.hasAttribute(name) ? element.getAttribute(name).value ?? "" : null;

    public void reInitTasksInfoByXml(XmlElement element)
    {
        if (!element.hasChildWithName("task"))
            return;
        foreach (var task in element.getChildsByName("task"))
            reInitTaskInfoByXml(task);
        GameEventManager.instance.dispatchOnTasksUpdated();
    }

    public void reInitTaskInfoByXml(XmlElement element)
    {
        int id = NumberHelper.IntParse(element.getAttribute("id").value!);
        if (textOf(element, "dynamicTaskMeta") is { Length: > 0 } record)
            addTask(dynamicTaskMeta(record));
        if (findOrWarn(id) is not { } task)
            return;
        task.taskModel.loadFromXml(element);
        task.updateTick();
        // What was over before the answer came sets no timer, and nobody else would ask for the next one.
        if (task is { isActiveTask: true, taskData.withTickTask: true, taskModel.refreshTime: > 0, timeForNextTick: <= 0 })
            task.taskTimer.createTickFromNow(TaskBase.TICK_DELAY);
        noteOrder(task);
        removeTrackedStateForTask(task);
    }

    private TaskBase? findOrWarn(int id)
    {
        var task = getTaskById(id);
        if (task == null)
            logger.warn($"Mismatch task ID: {id}");
        return task;
    }

    private void noteOrder(TaskBase task)
    {
        minTaskOrder = Math.Min(minTaskOrder, task.taskOrder);
        _maxTaskOrder = Math.Max(_maxTaskOrder, task.taskOrder);
    }

    /// <summary>The server's keys are written with underscores; what it leaves out comes from the template.</summary>
    public TaskMeta dynamicTaskMeta(string text)
    {
        var record = new TaskMeta(mergeTaskDataWithDefault(camelizedTaskMeta(Json.parse(text))));
        GameContext.text.translateTask(record);
        return record;
    }

    public static Json camelizedTaskMeta(Json record)
    {
        var renamed = Json.obj();
        foreach (var (key, value) in record.members)
            renamed.set(StringHelper.toCamelCase(key, false), value);
        return renamed;
    }

    public Json mergeTaskDataWithDefault(Json record)
    {
        var merged = getTaskById(TaskRecord.DYNAMIC_TEMPLATE_ID)?.taskData.toJSON() ?? Json.obj();
        foreach (var (key, value) in record.members)
            merged.set(key, value);
        return merged;
    }

    public void addTask(TaskMeta record)
    {
        if (createTaskObject(record.superClass, record.id) is not { } task)
            return;
        getTaskById(record.id)?.taskTimer.dirtReset();
        task.setTaskData(record);
        register(task);
    }

    // ---- what commands did ----

    public void reInitTasksInfoModels(IReadOnlyList<TaskBaseModel>? models)
    {
        foreach (var model in models ?? [])
            reInitTaskInfoModel(model);
        if (models != null)
            GameEventManager.instance.dispatchOnTasksUpdated();
        initListeningGoals();
    }

    public void reInitTaskInfoModel(TaskBaseModel model)
    {
        if (findOrWarn(model.taskId) is not { } task)
            return;
        task.taskModel.loadFromModel(model);
        noteOrder(task);
        removeTrackedStateForTask(task);
    }

    /// <summary>What has been reached by the new state is shown once more.</summary>
    public static void removeTrackedStateForTask(TaskBase task) => task.goalsTaskData.ForEach(goal => goal.isGoalAnimationTracked = false);

    // ---- leaving ----

    public void removeTasks(IEnumerable<int> ids)
    {
        foreach (int id in ids)
        {
            forgetLasting(id);
            if (!allTasks.Remove(id, out var task))
                continue;
            task.taskTimer.dirtReset();
            activeTasks.Remove(id);
            if (getTaskByName(task.taskName) == task) // others may share its texts
                allTasksByName.Remove(task.taskName!);
            ClusterManager.instance.removeCluster(id);
        }
    }

    /// <summary>A campaign is over.</summary>
    public void removeTasksFromActive(IEnumerable<string> ids)
    {
        foreach (int id in ids.Select(NumberHelper.IntParse))
        {
            activeTasks.Remove(id);
            getTaskById(id)?.setTaskCompleted();
        }
        ui.UIContext.currentTopHUD?.refreshTasksIcon();
    }

    /// <summary>A reward that is a quest: the one that it names begins.</summary>
    public void applyTaskReward(ItemMeta item, GameAction action) => getTaskByName(item.questName)?.onApplyTaskReward(action);

    /// <summary>The player's variants are known only now, and quests were made before.</summary>
    public void onAbTestsManagerStateLoad()
    {
        foreach (var task in allTasks.Values)
            task.onAbTestLoad();
    }

    // ---- looking up ----

    public TaskBase? getTaskById(int id) => allTasks.GetValueOrDefault(id);
    public bool hasTaskWithId(int id) => allTasks.ContainsKey(id);
    public TaskBase? getTaskByName(string? name) => name == null ? null : allTasksByName.GetValueOrDefault(name);
    public bool hasTaskWithName(string name) => allTasksByName.ContainsKey(name);
    public bool isTaskCompleted(int id) => getTaskById(id)?.isTaskCompleted == true;
    public bool isTaskCompletedSuccessfully(int id) => getTaskById(id) is { isTaskCompleted: true, isFailedTask: false };
    public bool isTaskActive(int id) => getTaskById(id)?.isActiveTask == true;
    public List<int> getEventTaskIdsByName(string name) => _eventsTaskIdsByName.GetValueOrDefault(name) ?? [];
    public List<int> getSpeedrunTaskIdsByName(string name) => _speedrunTaskIdsByName[name];
    public string getTitle(int taskId) => getTaskById(taskId)?.taskTitle ?? "";

    IQuest? IQuestBook.findQuest(int id) => getTaskById(id);
    int IQuestBook.countUnlocks(string? tag) => GameContext.gameManager.unlocksManager.getUnlocksWithTaskTag(tag ?? "");
    int? IQuestBook.unlockLevelOf(string miniGame) => GameContext.miniGamesHelper.getManager(miniGame)?.requiredLevel;
    int? IQuestBook.levelOfDog => levelOfDog();
}
