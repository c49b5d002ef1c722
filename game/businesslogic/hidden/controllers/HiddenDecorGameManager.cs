/*
 * Keeps the state of the decoration search and turns what the player does into queued commands.
 * loadState fills the tasks, timers and lists; clikOnDecor, completeHiddenTask,
 * getCommonTaskReward and resetTasks then check that a step is allowed and only enqueue it.
 * Progress and rewards change later, when the processLocal methods of this class carry the command
 * out and test the conditions again. A neighbour's gift goes another way, through
 * LarkmoorGiftManager, and comes back in processLocalGiveGiftToUser.
 */
using engine.core.actionProcessor.interfaces;
using engine.core.managers.ads;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.hidden.models;
using larkmoor.configs;

namespace larkmoor.businesslogic.hidden.controllers;

/// <summary>The search for decorations on the farms of neighbours: what is looked for today, and what has been found.</summary>
public sealed partial class HiddenDecorGameManager : IGameUpdatePipeline, IQueuedActionObject
{
    /// <summary>
    /// Hidden registers the reader under this name and loadState looks for the same one; the names
    /// below are keys inside that element.
    /// </summary>
    public const string ELEMENT = "hidden_data";
    public const string INFO_TASKS_DATA_ATTR = "tda";
    public const string INFO_UPDATE_DAY_TIME_ATTR = "udta";
    public const string INFO_UPDATE_WEEK_TIME_ATTR = "uwta";
    public const string INFO_COMMON_TASK_ATTR = "cta";
    public const string INFO_COST_RESET_TASKS_ATTR = "crta";
    public const string INFO_NEIGHBORS_IDS_ATTR = "nida";
    public const string INFO_GIFTS_FOR_NEIGHBORS_ATTR = "gfna";
    public const string INFO_UNIQUE_DECOR_COUNT_ATTR = "udca";
    public const string INFO_UNIQUE_DECOR_IDS_ATTR = "udia";

    /// <summary>Milliseconds for which the server may be late.</summary>
    public const long TIMER_EXTRA_TIME_VALUE = 3000;

    /// <summary>So many have to be done before a new list can be bought, if they aren't enough for the whole.</summary>
    private const int DONE_FOR_RESET = 6;
    private const string GAME = "hidden_decor_game";
    private const string VIDEO = "video_enable";

    private readonly EntityTick _updateDayTimeTick;
    private readonly EntityTick _updateWeekTimeTick;

    public HiddenDecorGameManager()
    {
        // The timer's callback only queues a command; the timer itself is reset in
        // processLocalDayTick. The weekly one works alike.
        _updateDayTimeTick = new(() => enqueue(LarkmoorCommand.HIDDEN_DAY_TICK), "HiddenDecorGameManager_dayTick", -1) { goesOnVisits = true };
        _updateWeekTimeTick = new(() => enqueue(LarkmoorCommand.HIDDEN_WEEK_TICK), "HiddenDecorGameManager_weekTick", -1) { goesOnVisits = true };
    }

    public static HiddenDecorGameManager instance => GameRoot.single<HiddenDecorGameManager>();

    // ---- what is looked for ----

    public List<HiddenDecorTask>? allTasks { get; private set; }

    /// <summary>Counts how many of the others are done.</summary>
    public HiddenDecorTask? commonTask { get; private set; }

    /// <summary>Those who were given something already.</summary>
    public List<string> neighborsIDs { get; private set; } = [];
    public List<int> giftsForNeighbors { get; private set; } = [];
    public List<int> uniqueDecorIds { get; private set; } = [];
    public int uniqueDecorCount { get; private set; }
    /// <summary>
    /// Length of the last task list that wasn't empty; each task reports it as its totalDeedsCount.
    /// </summary>
    public int hiddenTasksCount { get; private set; }

    /// <summary>In premium currency.</summary>
    public int costResetTasks { get; private set; }

    /// <summary>
    /// Counts tasks whose reward has been taken. Those that are found but not yet paid are in
    /// countWaitingTasks.
    /// </summary>
    public int countCompleteTasks => allTasks?.Count(task => task.isCompleted) ?? 0;
    public int countWaitingTasks => allTasks?.Count(task => task.canComplete) ?? 0;

    /// <summary>
    /// Adds to the present count, whereas loadState replaces it. Hidden hands this method to the
    /// resource, so a reward of that resource ends here.
    /// </summary>
    public void addUniqueDecor(int quantity) => uniqueDecorCount += quantity;

    public void loadState(GameAction action)
    {
        // An action without this element leaves the whole state as it is.
        if (StateManager.findValue(action, ELEMENT) is not { } data)
            return;
        // Tasks lie under their place as text: a count of 3 reads "0", "1" and "2", and a place
        // that doesn't exist is passed over. The order matters, because taskOf later uses the task
        // id as an index into this list.
        if (data[INFO_TASKS_DATA_ATTR] is { exists: true } tasks)
            allTasks = [.. Enumerable.Range(0, tasks.count).Select(place => tasks[$"{place}"]).Where(task => task.exists).Select(read)];
        if (allTasks?.Count > 0)
            hiddenTasksCount = allTasks.Count;
        _updateDayTimeTick.follow(data[INFO_UPDATE_DAY_TIME_ATTR], TIMER_EXTRA_TIME_VALUE);
        _updateWeekTimeTick.follow(data[INFO_UPDATE_WEEK_TIME_ATTR], TIMER_EXTRA_TIME_VALUE);
        if (data.has(INFO_COMMON_TASK_ATTR))
            commonTask = read(data[INFO_COMMON_TASK_ATTR]);
        // A missing key keeps the old cost, as the current value is the default.
        costResetTasks = data.getInt(INFO_COST_RESET_TASKS_ATTR, costResetTasks);
        // Unlike the other lists, this one is emptied when its key is missing.
        neighborsIDs = data.has(INFO_NEIGHBORS_IDS_ATTR) ? [.. data.getText(INFO_NEIGHBORS_IDS_ATTR).Split(',')] : [];
        // Empty pieces are dropped before parsing, so "12,,15" gives 12 and 15.
        if (data.has(INFO_GIFTS_FOR_NEIGHBORS_ATTR))
            giftsForNeighbors = [.. data.getText(INFO_GIFTS_FOR_NEIGHBORS_ATTR).Split(',', StringSplitOptions.RemoveEmptyEntries).Select(NumberHelper.IntParse)];
        uniqueDecorCount = data.getInt(INFO_UNIQUE_DECOR_COUNT_ATTR, uniqueDecorCount);
        if (data.has(INFO_UNIQUE_DECOR_IDS_ATTR))
            uniqueDecorIds = [.. data[INFO_UNIQUE_DECOR_IDS_ATTR].Select(id => id.asInt())];
        UIContext.currentTopHUD?.refreshDailyIcon();

        // Makes a new task at each load, because loadInfo appends rewards to those a task already
        // has.
        static HiddenDecorTask read(Json info)
        {
            var task = new HiddenDecorTask();
            task.loadInfo(info);
            return task;
        }
    }

    // ---- who may play ----

    public Json config => GameContext.gameManager.abtestManager.abtestHiddenDecorWrap(LarkmoorDynamicConfig.instance.HiddenDecorGameSettings);
    public ItemMeta? gameMeta => ObjectManager.getMetaByName(GAME);
    public int requiredLevelToPlay => config.getInt("required_level");
    /// <summary>
    /// Without the game's meta or a player the search is closed, whatever the level.
    /// </summary>
    public bool isEnoughLevelToPlay => gameMeta != null && GameContext.gameManager.userManager.player is { } player && player.level >= requiredLevelToPlay;
    public string getLockedMessage() => StringHelper.TryFormat(GameContext.text["hiddenTabLockNew"], $"{requiredLevelToPlay}");

    private static RewardedVideoManager? films => GameContext.gameManager.rewardedVideoManager;
    public bool isVideoEnable => films?.adIsAvailableAndConfigAllows(config, VIDEO) == true;
    public bool isInterstitialVideoEnable => films?.adInterstitialIsAvailableAndConfigAllows(config, VIDEO) == true;

    // ---- finding ----

    /// <summary>What the first find of a task brings, and what each later one does. Neither changes while the game runs.</summary>
    public Json firstAwardDropRoot => field ??= config["tir_first_awards"];
    /// <summary>
    /// The first reading goes through config with its A/B wrapping and is kept; later readings
    /// don't ask config again.
    /// </summary>
    public Json lastAwardDropRoot => field ??= config["tir_last_awards"];

    /// <summary>What looks alike counts.</summary>
    public HiddenDecorTask? connectedTaskWithObject(ObjectBase obj) => allTasks?.Find(task => isFor(task, obj));

    /// <summary>Of all that is still looked for, what stands on the farm that is on show.</summary>
    public IEnumerable<ItemMeta> soughtHere
    {
        get
        {
            // Waiting and completed tasks are left out, and so is an active one whose count is
            // full. A level that is too low or a missing list gives an empty result.
            if (!isEnoughLevelToPlay || allTasks?.FindAll(static task => task is { isActive: true, isCountFull: false }) is not { Count: > 0 } sought)
                return [];
            // The models on the farm are gathered once, when the property is read. The filter
            // below runs as the caller goes through the result, but against this set.
            var looks = GameContext.world.objects.objects.Values.Select(obj => obj.meta.modelName).ToHashSet();
            return sought.Select(task => task.decor).OfType<ItemMeta>().Where(decor => looks.Contains(decor.modelName));
        }
    }

    /// <summary>
    /// Compares models, not ids: two items with different ids and one model both count for the
    /// task.
    /// </summary>
    private static bool isFor(HiddenDecorTask task, ObjectBase obj) => task.decor?.modelName == obj.meta.modelName;

    /// <summary>How far the search for it is; none when nobody looks for it.</summary>
    public ObjectBaseClickTooltipDescriptor? getDecorClickTooltipDescriptor(ObjectBase decor) => connectedTaskWithObject(decor) is { } task
        ? new([], ObjectBaseClickTooltipIndicatorDescriptor.forCounter(
            task.currentCountProgress, task.maxCountProgress, decor.description, ResourcePaths.getItemBundleSpecificUrl("tabs/icon_hidden_game.png")))
        : null;

    /// <summary>The player taps something on a neighbour's farm.</summary>
    public void clikOnDecor(ObjectBase? obj, string userFarmId)
    {
        if (obj == null || !isEnoughLevelToPlay || allTasks == null)
            return;
        // Several tasks may look for the same model, and each gets a command of its own.
        // connectedTaskWithObject, by contrast, gives only the first.
        foreach (var task in allTasks.Where(task => isFor(task, obj) && !task.isCountFull))
            takeInterimAward(task, obj, userFarmId);
    }

    private void takeInterimAward(HiddenDecorTask task, ObjectBase obj, string userFarmId)
    {
        // The caller's filter doesn't look at the state, so tasks that aren't active are stopped
        // here.
        if (!task.isActive || task.isCountFull)
            return;
        // Only the first find of a task can bring the neighbour a gift. This is asked before the
        // command is queued, since carrying it out raises the count.
        if (task.currentCountProgress == 0)
            giveGiftToUser(userFarmId);
        // The count sent is the one before this find. decorTir chooses the reward entry later: a
        // tirDecor of 2 leads to "tir_2".
        enqueue(LarkmoorCommand.HIDDEN_CLICK_ON_DECOR, new()
        {
            ["taskId"] = $"{task.taskId}", ["currentCountProgress"] = $"{task.currentCountProgress}", ["decorTir"] = $"{task.tirDecor}",
            ["objectDBID"] = $"{obj.objectDBID}", ["decorID"] = $"{obj.meta.id}", ["userFarmID"] = userFarmId,
        });
    }

    /// <summary>Who has something that is worth a search finds something, too.</summary>
    private void giveGiftToUser(string userFarmId)
    {
        // A neighbour in neighborsIDs gets nothing more, and without a list of gifts nobody does.
        // The id isn't added here but in processLocalGiveGiftToUser.
        if (userFarmId == "" || neighborsIDs.Contains(userFarmId) || giftsForNeighbors.Count == 0)
            return;
        int chosen = giftsForNeighbors[new Random().Next(Math.Max(1, giftsForNeighbors.Count - 1))];
        LarkmoorGiftManager.instance.sendHiddenGiftToUser(ObjectManager.getMetaById(chosen), userFarmId);
    }

    /// <summary>
    /// Needs friendID in the action. From here on giveGiftToUser passes this neighbour over.
    /// </summary>
    public void processLocalGiveGiftToUser(GameAction action) => neighborsIDs.Add(action.urlVars["friendID"]!);

    // ---- rewards ----

    public void completeHiddenTask(HiddenDecorTask task)
    {
        // The task must be waiting for its reward and have its full count;
        // processLocalCompleteHiddenTask asks for the same.
        if (!task.canComplete || !task.isCountFull)
            return;
        // With an interstitial available, complete is handed over for both callbacks, so the
        // reward doesn't hang on which of them is called. Without one it is queued at once.
        if (films is { } shown && isInterstitialVideoEnable)
            shown.viewInterstitialAd(FilmInBetween.FOUND_THING, false, complete, complete);
        else
            complete();

        void complete() => enqueue(LarkmoorCommand.HIDDEN_COMPLETE_TASK, new("taskId", $"{task.taskId}"));
    }

    public void getCommonTaskReward()
    {
        if (commonTask is { canComplete: true })
            enqueue(LarkmoorCommand.HIDDEN_COMPLETE_COMMON_TASK);
    }

    /// <summary>Almost everything is found.</summary>
    public bool canResetTasks => commonTask is { isCompleted: true } || countCompleteTasks >= DONE_FOR_RESET;

    public void resetTasks()
    {
        // What was done is tested before the money. Five completed tasks aren't enough while the
        // common task is unfinished; six are. The price is taken only in processLocalResetTasks.
        if (canResetTasks && GameContext.gameShopUtils.isEnoughPremiumCurrency(costResetTasks, true))
            enqueue(LarkmoorCommand.HIDDEN_RESET_TASKS);
    }

    /// <summary>
    /// The one way into the action queue for this class; it passes itself along as the object the
    /// action belongs to.
    /// </summary>
    private void enqueue(string command, URLVariables? parameters = null) =>
        GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, parameters, this);
}
