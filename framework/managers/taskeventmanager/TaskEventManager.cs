/*
 * Keeps the campaigns by name, makes them from the configuration on first use, and brings server
 * answers, commands and window requests to them. loadState finds the element of an answer and
 * leaves its reading to a subclass. The commands handled here get their campaign from findOrSkip,
 * which skips the action if the campaign is unknown or in the wrong state. Finishing pays first,
 * then resets the campaign and takes its quests from the active ones. Promo and map windows open
 * through show.
 */
using engine.core.managers.taskmanager;
using engine.core.managers.transaction;
using engine.core.ui.managers;

namespace engine.core.managers.taskeventmanager;

/// <summary>All campaigns of the game: what the server says of them, what the player does with them, and their windows.</summary>
public abstract class TaskEventManager : IGameUpdatePipeline
{
    /// <summary>With the configuration's version behind it, the element of the answers that speaks of these campaigns.</summary>
    public const string ELEMENT = "task_event_data";
    private const string STORAGE_WINDOW = "StorageWindow";

    protected static readonly Logger logger = Log.getLogger(LogTag.COMMANDS);

    /// <summary>
    /// May still be empty; read it through taskEvents, which fills it.
    /// </summary>
    private readonly Dictionary<string, TaskEventBase> _taskEvents = [];

    /// <summary>By name, in the order of the configuration. They are made when that is there.</summary>
    public Dictionary<string, TaskEventBase> taskEvents
    {
        get
        {
            // Empty counts as not loaded, so reads that come before the configuration try again
            // each time. Once a single campaign is in, nothing here rebuilds them, even if the
            // configuration changes.
            if (_taskEvents.Count == 0)
                loadTaskEvents();
            return _taskEvents;
        }
    }

    /// <summary>
    /// Read anew on each call, so version and prices follow the present configuration, unlike
    /// campaigns that are already made.
    /// </summary>
    private static Json settings => GameContext.dynamicConfig?.EventSettings ?? Json.empty;

    public string eventConfigVersion => settings.getText("config_version");
    public Json eventInfo => settings["events"];
    public Json additionTimeParams => settings["add_event_time"];
    public bool isVideoEnable => GameContext.gameManager.rewardedVideoManager?.adIsAvailableAndConfigAllows(settings, "video_enable") == true;

    public long maxWaitTimeToShowPromoOnFinish =>
        settings.getText("max_wait_time_to_show_promo_on_finish") is { Length: > 0 } time ? StageLength.toMilliseconds(time) : 0;

    // ---- what the game says ----

    protected abstract TaskEventBase createTaskEventBaseItem(Json record);
    /// <summary>
    /// Bound to the start command. An implementation has to check the campaign's state itself, for
    /// which findOrSkip is there.
    /// </summary>
    public abstract void processLocalTaskStartEvent(GameAction action);
    public abstract void loadEventsData(XmlElement element);

    private void loadTaskEvents()
    {
        foreach (var record in eventInfo)
        {
            var made = createTaskEventBaseItem(record);
            // If two records give the same eventName, the later one replaces the earlier.
            _taskEvents[made.eventName] = made;
        }
    }

    public virtual void loadState(GameAction action)
    {
        // The version is part of the element's name: with version "7" only "task_event_data7" is
        // read, and an answer for another version changes nothing.
        if (StateManager.findElement(action, ELEMENT + eventConfigVersion) is { } element)
            loadEventsData(element);
    }

    // ---- questions ----

    public TaskEventBase? getEventByName(string? name) => name == null ? null : taskEvents.GetValueOrDefault(name);
    public bool hasEventWithName(string name) => taskEvents.ContainsKey(name);
    /// <summary>
    /// An unknown name counts as false here and in the next two questions, not as an error.
    /// </summary>
    public bool isActiveEvent(string name) => getEventByName(name)?.isActive == true;
    public bool isCompleteEvent(string name) => getEventByName(name)?.isCompleteEvent == true;
    public bool isInEventTime(string name) => getEventByName(name)?.isInEventTime == true;
    public List<TaskEventBase> activeEvents => [.. taskEvents.Values.Where(it => it.isActive)];
    public TaskEventBase? firstEventWithReward(string itemName) => activeEvents.Find(it => it.rewardItem?.itemName == itemName);
    public bool checkOnActiveEvents(Json names) => names.Any(name => isActiveEvent(name.asText()));

    /// <summary>One that was begun anew runs.</summary>
    public bool isRestartedNumberExceeded => activeEvents.Exists(it => it.isEventRestarted);

    /// <summary>Campaigns whose present quest is new or can be finished.</summary>
    public long getTaskEventsCountRequiredAttention() =>
        taskEvents.Values.Count(it => it.needShowIcon && it.getCurrentActiveTask() is { isRequiredAttention: true });

    public void processTasksEvents()
    {
        // activeEvents is a fresh list, so a campaign that stops being active in this loop doesn't
        // disturb it.
        foreach (var running in activeEvents)
            running.tryCompleteEvent();
    }

    /// <summary>What more time costs, or none for an offer that there isn't.</summary>
    public RewardItem? additionTimeCost(int costIndex) =>
        costIndex >= 0 && additionTimeParams[costIndex] is { exists: true } price && ObjectManager.getMetaByName(price.getText("item")) is { } item
            ? new RewardItem(item, -price.getInt("count"), TransactionManager.ADD_TASK_EVENT_TIME)
            : null;

    // ---- what the player does ----

    /// <summary>The campaign of a command, if it is still as far as the command needs.</summary>
    protected TaskEventBase? findOrSkip(GameAction action, Predicate<TaskEventBase> isSo)
    {
        var named = getEventByName(action.urlVars["event_name"]);
        if (named != null && isSo(named))
            return named;
        // The action is already skipped when a caller gets null, so the caller only has to return.
        action.skip();
        return null;
    }

    /// <summary>
    /// A campaign that is neither on promo nor blocked makes the tick skip, and nothing is reset.
    /// </summary>
    public void processLocalTaskEventTick(GameAction action) => findOrSkip(action, it => it.isOnPromo || it.isBlocked)?.resetEventData();

    public void processLocalTaskAddTime(GameAction action)
    {
        // Serves only as a check; the price doesn't depend on which campaign it is.
        if (findOrSkip(action, it => it.isActive) == null)
            return;
        var cost = additionTimeCost(NumberHelper.IntParse(action.urlVars["cost_index"]!));
        if (cost is { isEnoughForApply: true })
        {
            // The price is a reward with a negative count: a configured count of 5 is added as -5,
            // in the same list as gains.
            action.rewards.Add(cost);
            return;
        }
        // Told only when there is a price that the player can't pay. A cost_index of -1 gives no
        // price, and is skipped without a word.
        if (cost != null)
            GameContext.uiContext.showErrorMessage(GameContext.text["no_resources"]);
        action.skip();
    }

    public void processLocalTaskFinishEvent(GameAction action)
    {
        if (findOrSkip(action, it => it.isWaitForFinish) is not { } ended)
            return;
        // Paid for each ended campaign, won or not; a complete one gets "complete_event" from the
        // same root on top.
        pay(action, ended.finishRewardsRoot, "ensure_reward");
        if (ended.isCompleteEvent)
        {
            pay(action, ended.finishRewardsRoot, "complete_event");
            if (ended.autoOpenRewardWindow)
                GameContext.windowsManager?.windowProvider.showWindow(STORAGE_WINDOW, new() { ["search_element"] = ended.rewardItem?.description });
        }
        // Has to follow the payments and the reward window, which read the campaign's completion
        // and rewards; a reset before them could change what they find.
        ended.resetEventData();
        // This also marks the quests as completed, so the windows are refreshed only afterwards.
        GameContext.gameManager.taskManager!.removeTasksFromActive(ended.eventTasks);
        GameContext.windowsManager?.refreshOpened();
        Analytics.trackQuestEvent(ended.eventName, "finish", null);
    }

    protected static void pay(GameAction action, Json root, string dropAction) =>
        GameContext.gameManager.rewardManager.processActionRewards(null, root, dropAction, action);

    // ---- windows ----

    public void openPromoTaskEventWindow(TaskEventBase taskEvent) => show(TaskWindowNames.PROMO_TASK_EVENT_WINDOW_NAME, taskEvent);

    /// <summary>
    /// The order decides: promo or waiting to start comes first, then the end, then running. A
    /// running campaign whose click starts a dialog opens no map here; openEventWindowAfterDialog
    /// does that later. In other states nothing opens, and accentOnReward matters only for the map.
    /// </summary>
    public void openEventWindow(TaskEventBase taskEvent, bool accentOnReward = false)
    {
        if (taskEvent.isOnPromo || taskEvent.isWaitToStart)
            openPromoTaskEventWindow(taskEvent);
        else if (taskEvent.isWaitForFinish)
            taskEvent.tellEnd();
        else if (taskEvent.isActive && !(taskEvent.startDialogByClick && taskEvent.tryStartDialog()))
            openMap(taskEvent, accentOnReward);
    }

    /// <summary>Somebody has said what it is about.</summary>
    public void openEventWindowAfterDialog(TaskBase task)
    {
        // Asked again, because the campaign may have ended during the dialog. A quest without a
        // campaign has no name to look up, and opens nothing.
        if (getEventByName(task.taskData.activeOnEvent) is { isActive: true } running)
            openMap(running, false);
    }

    private static void openMap(TaskEventBase taskEvent, bool accentOnReward) => show(
        string.IsNullOrEmpty(taskEvent.customTaskEventMap) ? TaskWindowNames.TASK_EVENT_MAP_WINDOW_NAME : TaskWindowNames.CUSTOM_TASK_EVENT_MAP_WINDOW_NAME,
        taskEvent, accentOnReward);

    private static void show(string window, TaskEventBase taskEvent, bool accentOnReward = false)
    {
        var parameters = new ParametersCollection { ["taskEvent"] = taskEvent };
        // The key is left out when no arrow is wanted, rather than set to false.
        if (accentOnReward)
            parameters["showRewardArrow"] = true;
        // The parameters are fixed now, but the windows manager is looked up only when the
        // callback runs.
        FarmView.whenSeen(() => GameContext.windowsManager.windowProvider.showWindow(window, parameters));
    }
}
