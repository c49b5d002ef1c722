/*
 * Keeps one race from its configuration to its end, with the stages, the deadline and the state.
 * loadConfig must run first, then loadData restores what the player had. The state goes from
 * undefined to active in start, to completed either in tryComplete when the last quest is done or
 * in processLocalTick when the time is up, and to closed in processLocalCloseSpeedrun. Time and
 * closing go through the action queue: onTick and closeSpeedRun only enqueue, and the processLocal
 * methods change the state.
 */
using engine.core.actionProcessor.interfaces;
using engine.core.managers.taskmanager;

namespace larkmoor.businesslogic.speedrun.models;

/// <summary>A race against the clock over a list of quests.</summary>
public sealed class SpeedrunTask(string name) : IQueuedActionObject, ISpeedrun
{
    public const string INFO_REWARDS_ATTR = "ira";
    public const string INFO_FINISH_TIME_ATTR = "ifta";
    public const string INFO_STATE_ATTR = "isa";
    public const string INFO_NAME_ATTR = "ina";

    public const int STATE_UNDEFINED = -100;
    public const int STATE_ACTIVE = 10;
    public const int STATE_COMPLETED = 20;
    public const int STATE_CLOSED = 30;

    private const long HOUR = 3_600_000;

    private List<int>? _taskIds;
    private List<SpeedrunRewardData>? _rewardsUIData;
    private List<int> _showInLocations = [];
    private string _panelIcon = "";
    private string _windowIcon = "";
    private string _mainRewardIcon = "";

    public string name { get; } = name;
    public Json config { get; private set; } = Json.empty;
    public List<SpeedrunReward> rewards { get; } = [];
    /// <summary>
    /// Read from config on first use and then kept, so config has to be set before anything asks.
    /// </summary>
    public List<int> taskIDs => _taskIds ??= [.. config["task_ids"].Select(id => id.asInt())];

    /// <summary>Milliseconds; -1 until the configuration is read.</summary>
    public long duration { get; private set; } = -1;

    /// <summary>The deadline in client time.</summary>
    public long tickTime { get; private set; }
    public EntityTick? timer { get; private set; }
    public string tickerID => "SpeedrunTask_" + name;
    public int state { get; private set; } = STATE_UNDEFINED;

    public void loadConfig(Json record)
    {
        config = record;
        // Stages follow the order of task_ids, and each takes its prize from the key of its quest,
        // such as task7 for id 7. They are appended, so a second call would double them.
        foreach (int id in taskIDs)
        {
            rewards.Add(new SpeedrunReward(name, id));
            rewards[^1].loadConfig(record["rewards"][$"task{id}"]);
        }
        (_panelIcon, _windowIcon, _mainRewardIcon) = (record.getText("panel_icon_name"), record.getText("icon_window_name"), record.getText("main_reward_icon_name"));
        // Configured in hours: 24 becomes 86,400,000.
        duration = record.getLong("duration") * HOUR;
        _showInLocations = [.. record["show_in_locations"].Select(id => id.asInt())];
    }

    /// <summary>The state comes last: a deadline that has passed already means something else before and after it.</summary>
    public void loadData(Json data)
    {
        // Ids that have no stage here are ignored.
        foreach (var id in data[INFO_REWARDS_ATTR])
            getRewardForTask(id.asInt())?.markReceived();
        if (data.has(INFO_FINISH_TIME_ATTR))
            arm(EntityTick.getTimeFromServerTime(data[INFO_FINISH_TIME_ATTR], 0));
        if (data.has(INFO_STATE_ATTR))
            state = data.getInt(INFO_STATE_ATTR);
    }

    // ---- its course ----

    public bool isUndefinedState => state == STATE_UNDEFINED;
    public bool canStart => isUndefinedState;
    public bool isActiveState => state == STATE_ACTIVE;
    public bool isCompletedState => state == STATE_COMPLETED;
    public bool isClosedState => state == STATE_CLOSED;
    public bool canComplete => getFirstNotCompletedTask == null && isActiveState;

    /// <summary>Nothing is left to be taken.</summary>
    public bool canClose => isCompletedState && !rewards.Exists(stage => stage.canReceiveReward);

    /// <summary>Quests that the game doesn't know count as done.</summary>
    public TaskBase? getFirstNotCompletedTask =>
        taskIDs.Select(id => GameContext.gameManager.taskManager!.getTaskById(id)).FirstOrDefault(task => task is { isTaskCompleted: false });

    /// <param name="leftTimeForParent">Of the campaign that brings the race along; a race has a time of its own.</param>
    public void start(long leftTimeForParent)
    {
        // Only a race in the undefined state starts, so one that runs, is completed or is closed
        // can't be given a new deadline here.
        if (!canStart)
            return;
        // Active before the timer is armed, since onTick ignores a tick in any other state.
        become(STATE_ACTIVE);
        arm(GameRoot.current.clock.milliseconds + duration);
    }

    /// <summary>The quest book has a clock on it for as long as one runs.</summary>
    private void become(int next)
    {
        state = next;
        UIContext.currentTopHUD?.refreshTasksIcon();
    }

    private void arm(long deadline)
    {
        // State can be loaded again for the same race; the old timer is reset so that it doesn't
        // run on beside the new one.
        timer?.reset();
        tickTime = deadline;
        timer = new EntityTick(onTick, tickerID, deadline);
    }

    private void onTick()
    {
        // Winning doesn't stop the timer, so it can still run out on a completed race; that tick
        // is dropped here.
        if (!isActiveState)
            return;
        timer?.stopCountDown();
        enqueue(LarkmoorCommand.SPEEDRUN_TICK);
    }

    public void tryComplete()
    {
        // The manager's checkTaskOnComplete calls this after each quest of a running race; while
        // others are open nothing changes.
        if (canComplete)
            become(STATE_COMPLETED);
    }

    public void closeSpeedRun() => enqueue(LarkmoorCommand.SPEEDRUN_CLOSE);

    private void enqueue(string command) =>
        GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, new URLVariables("speedrun", name), this);

    /// <summary>
    /// When the time is up the race is completed even with quests open. Stages won until then can
    /// still be taken, and canClose waits for that.
    /// </summary>
    public void processLocalTick() => become(STATE_COMPLETED);

    public void processLocalCloseSpeedrun(GameAction action)
    {
        // Only a completed race closes, so a second close command finds it closed already and is
        // skipped.
        if (action.urlVars.hasItem("speedrun") && isCompletedState)
            state = STATE_CLOSED;
        else
            action.skip();
    }

    // ---- what the player sees of it ----

    public string titleText => GameContext.text[config.getText("title_key")];
    public string headerText => GameContext.text[config.getText("desc_header_key")];
    public string descriptionText => GameContext.text[config.getText("desc_key")];
    public string getPanelIcon => ResourcePaths.getItemBundleSpecificUrl(_panelIcon)!;
    public string getWindowIcon => ResourcePaths.getItemBundleSpecificUrl(_windowIcon)!;
    public string getMainRewardIcon => ResourcePaths.getItemBundleSpecificUrl(_mainRewardIcon)!;

    /// <summary>Where the last stage ends that was won.</summary>
    public float currentProgressClean => rewards.Where(stage => stage.received || stage.canReceiveReward).Select(stage => stage.percent).DefaultIfEmpty().Max();
    /// <summary>
    /// With stages at 20, 50 and 100 and the first two won, this is 50; with none won it is 0.
    /// </summary>
    public int currentProgress => (int)currentProgressClean;
    public int maxProgress => 100;
    public string currentProgressOnGui => $"{currentProgress}%";

    public bool isVisibleOnLocation(int locationID) => _showInLocations.Contains(locationID);

    public SpeedrunReward? getRewardForTask(int taskID) => rewards.Find(stage => stage.taskID == taskID);

    /// <summary>Made once, for the window that asks first.</summary>
    public List<SpeedrunRewardData> getRewardsData(Action<SpeedrunRewardData> onIconClickCallback) =>
        _rewardsUIData ??= rewards.ConvertAll(stage => new SpeedrunRewardData(stage, onIconClickCallback));

    public void openWindow() => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.SpeedrunWindow, new ParametersCollection { ["speedrun"] = this });
}
