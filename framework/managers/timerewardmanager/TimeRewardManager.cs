/*
 * Counts playing time towards a row of chests and hands out what is in them. loadState takes over
 * the server's time and chest states and starts a ping; when its tick ends, a queued command adds
 * the ping's seconds to timeInGame and starts the next, until the whole row can be opened.
 * getReward queues the taking of a chest, and processLocalGetReward checks again before it marks
 * and pays. The HUD button is redrawn from the same state through onHUDUpdated, which has to be
 * given a wrapper once before the other methods can refresh it.
 */
using engine.core.managers.transaction;
using engine.core.ui.controls;

namespace engine.core.managers.timerewardmanager;

/// <summary>
/// Chests for the time that the player spends here, a row of them each day. The server counts the time; between its answers pings
/// count it here, so that the next chest opens to the second. A new day begins when the last chest of the old one has been taken.
/// </summary>
public abstract class TimeRewardManager : IGameUpdatePipeline
{
    /// <summary>
    /// Keys that loadState reads: "ics" lies inside each member of "ic", the others directly in the
    /// state.
    /// </summary>
    public const string INFO_TIME_IN_GAME_ATTR = "itig";
    public const string INFO_CHECKPOINTS_ATTR = "ic";
    public const string INFO_CHECKPOINT_STATE_ATTR = "ics";
    public const string INFO_REWARDS_UPDATE_TIME_ATTR = "irut";
    /// <summary>
    /// The two states kept in checkpoints. Zero is also what a lookup yields for a name that isn't
    /// there, so an unknown chest counts as not taken.
    /// </summary>
    public const int DONT_GET_REWARD = 0;
    public const int GET_REWARD = 1;
    public const string TIME_REWARD_WINDOW = "TimeRewardWindow";
    public const string RECEIVE_REWARD_WINDOW = "TimeRewardWindowReceiveRewardWindow";

    private const string STATE = "time_reward_manager_data";
    private const string DOUBLE = "double_checkpoint_reward";
    /// <summary>
    /// Names of the two reward variants; the chosen one decides which gains of a chest's "rewards"
    /// are paid.
    /// </summary>
    private const string REWARD = "get_reward";
    private const string REWARD_FOR_AD = "get_reward_for_ad";
    private const long EXTRA_TIME = 3000;
    /// <summary>
    /// Milliseconds. A shorter ping would add nothing, since lastPingTime / 1000 drops the
    /// fraction.
    /// </summary>
    private const long SHORTEST_PING = 1000;

    /// <summary>
    /// The lambdas look up chests when a command runs, so this static table can be built before the
    /// manager exists.
    /// </summary>
    public static readonly CommandRow[] commands =
    [
        new(Command.TIME_REWARD_PING, action => chests.processLocalTimeRewardPing(action)) { staysOnStop = true, onFriendFarm = true },
        new(Command.TIME_REWARD_REFRESH, action => chests.processLocalTimeRewardRefresh(action)) { staysOnStop = true, waits = true, onFriendFarm = true },
        new(Command.TIME_REWARD_GET_REWARD, action => chests.processLocalGetReward(action)) { onFriendFarm = true },
    ];

    private Dictionary<string, long>? _requiredTimes;
    private long _allCheckpointsDuration = -1;
    protected ImageItem? _guiIcon;
    private long _timeRewardTick = -1;
    /// <summary>
    /// The wrapper last given to onHUDUpdated, kept so that state changes and the countdown can
    /// redraw the button; while it is null they draw nothing.
    /// </summary>
    protected TimeRewardHudIconWrapper? _hudIconWrapper;

    /// <summary>When the day's row is over.</summary>
    public EntityTick? endOfDayTick { get; set; }
    public EntityTick? pingTimeTick { get; set; }

    /// <summary>Seconds of this day, up to the last ping.</summary>
    public long timeInGame { get; set; } = -1;

    /// <summary>The milliseconds that the running ping stands for.</summary>
    public long lastPingTime { get; set; } = -1;

    /// <summary>Whether each chest is taken, in the order in which they are shown; none before the server has told of them.</summary>
    public OrderedDictionary<string, int>? checkpoints { get; set; }

    private static TimeRewardManager chests => GameContext.gameManager.timeRewardManager!;
    private static RewardManager rewards => GameContext.gameManager.rewardManager;

    // ---- the configuration ----

    public static Json timeRewardConfig => GameContext.dynamicConfig.TimeRewardConfig;

    public Json checkpointsConfig => timeRewardConfig["checkpoints"];
    public bool enabled => timeRewardConfig.getBool("enabled");
    public int requiredLevel => timeRewardConfig.getInt("required_level");
    public bool isAvailableOnNetworks => !SocialNetworksHelper.isDisabledOnNetworks(timeRewardConfig["disabled_on_networks"]);
    public long pingTimeConfig => NumberHelper.stageLengthToTime(timeRewardConfig.getText("ping_interval"));
    public string hudIcon => timeRewardConfig.getText("hud_icon");
    public int hudIconWidth => timeRewardConfig.getInt("hud_icon_width");
    public int hudIconHeight => timeRewardConfig.getInt("hud_icon_height");
    /// <summary>
    /// Without a loaded player the level is null and the comparison false, so the chests stay off.
    /// </summary>
    public bool isEnableTimeRewards => enabled && GameContext.gameManager.userManager?.player?.level >= requiredLevel && isAvailableOnNetworks;
    public bool isVideoEnable => GameContext.gameManager.rewardedVideoManager?.adIsAvailableAndConfigAllows(timeRewardConfig, "video_enable") == true;
    public bool isInterstitialVideoEnable => GameContext.gameManager.rewardedVideoManager?.adInterstitialIsAvailableAndConfigAllows(timeRewardConfig, "video_enable") == true;

    // ---- the chests ----

    public string getCheckpointDurationByName(string name) => checkpointsConfig[name].getText("duration");

    /// <summary>
    /// In whole seconds, the unit of timeInGame; the parsed length is in milliseconds.
    /// </summary>
    public long getCheckpointDuration(string name) => NumberHelper.stageLengthToTime(getCheckpointDurationByName(name)) / 1000;

    public Json getRewardByName(string name) => checkpointsConfig[name]["rewards"];

    /// <summary>Counted from the day's first second.</summary>
    public long requiredTimeInGameForCheckpoint(string name)
    {
        // Adds up the durations in sort_order once and keeps the sums: chests of 60, 120 and 300
        // seconds open at 60, 180 and 480. The configuration isn't read again after that.
        if (_requiredTimes == null)
        {
            _requiredTimes = [];
            long sum = 0;
            foreach (var (checkpoint, _) in checkpointsConfig.members.OrderBy(entry => entry.Value.getInt("sort_order")))
                _requiredTimes[checkpoint] = sum += getCheckpointDuration(checkpoint);
        }
        // A chest that isn't configured gets a time that can't be reached, so canGetReward refuses
        // it.
        return _requiredTimes.GetValueOrDefault(name, long.MaxValue);
    }

    public long allCheckpointsDuration
    {
        get
        {
            // A sum below 1 isn't treated as cached. Before the row is known the result is 0, and
            // a later call adds up again once checkpoints is filled.
            if (_allCheckpointsDuration < 1)
                _allCheckpointsDuration = checkpoints?.Keys.Sum(getCheckpointDuration) ?? 0;
            return _allCheckpointsDuration;
        }
    }

    public bool canGetReward(string name) => timeInGame >= requiredTimeInGameForCheckpoint(name);
    /// <summary>
    /// While no row is known the duration is 0, so this is already true at timeInGame 0; ask for
    /// checkpoints as well where that matters.
    /// </summary>
    public bool canGetAllCheckpoints => timeInGame >= allCheckpointsDuration;
    public bool isAwardReceived(string name) => checkpoints?.GetValueOrDefault(name) == GET_REWARD;
    /// <summary>
    /// An empty row counts as received, a missing one doesn't.
    /// </summary>
    public bool isAllCheckpointsReceived => checkpoints?.Values.All(state => state == GET_REWARD) == true;
    public bool hasUnreceivedReward => checkpoints?.Any(entry => entry.Value == DONT_GET_REWARD && canGetReward(entry.Key)) == true;

    /// <summary>
    /// The first chest in the shown order whose time hasn't come, whether or not earlier ones were
    /// taken; null when there is none.
    /// </summary>
    private string? nextCheckpoint => checkpoints?.Keys.FirstOrDefault(name => !canGetReward(name));

    public bool isActiveCheckpoint(string name) => nextCheckpoint == name;
    public long getDurationActiveCheckpoint => nextCheckpoint is { } next ? getCheckpointDuration(next) : 0;

    /// <summary>Seconds until the next chest opens. They go by although the time itself grows only with the pings.</summary>
    public long timeToReceiveReward
    {
        get
        {
            if (canGetAllCheckpoints || nextCheckpoint is not { } next)
                return 0;
            // The part of the running ping that has gone by isn't in timeInGame yet, so it is
            // subtracted here. With a chest due at 300, timeInGame 240 and 45 seconds left of a
            // 60-second ping, the result is 300 - 240 + 45 - 60 = 45.
            long correction = pingTimeTick is { isUndefined: false } ping ? ping.evalSecondsToFinish - lastPingTime / 1000 : 0;
            return Math.Max(requiredTimeInGameForCheckpoint(next) - timeInGame + correction, 0);
        }
    }

    /// <summary>A film has been watched for twice as much.</summary>
    public bool isWatchedAd => ObjectManager.getMetaByName(DOUBLE) is { } marker && GameContext.gameManager.storageManager.isEnoughItem(marker.id, 1);

    private string rewardAction => isWatchedAd ? REWARD_FOR_AD : REWARD;

    /// <summary>What is surely in it.</summary>
    public List<RewardItem> rewardsOf(string name, bool doubled) =>
        rewards.collectAllRequirements(getRewardByName(name), doubled ? REWARD_FOR_AD : REWARD).getWholeGains();

    // ---- state ----

    public virtual void loadState(GameAction action)
    {
        // Leaves all fields as they were when the feature is off or the answer says nothing of it.
        if (!isEnableTimeRewards || StateManager.findValue(action, STATE) is not { isObject: true } state)
            return;
        // An answer without the time keeps the present one, and one without chests keeps the
        // present row.
        timeInGame = state.getLong(INFO_TIME_IN_GAME_ATTR, timeInGame);
        if (state.has(INFO_CHECKPOINTS_ATTR))
        {
            checkpoints = [];
            foreach (var (name, checkpoint) in state[INFO_CHECKPOINTS_ATTR].members)
            {
                // Chests that the configuration doesn't know are left out, because durations and
                // rewards are looked up there by name.
                if (checkpointsConfig.has(name))
                    checkpoints[name] = checkpoint.getInt(INFO_CHECKPOINT_STATE_ATTR);
            }
        }
        endOfDayTick?.follow(state[INFO_REWARDS_UPDATE_TIME_ATTR], EXTRA_TIME);
        // Comes after time and row are set, since the length of the ping is worked out from both.
        if (!canGetAllCheckpoints)
            startPingTimer();
        onHUDUpdated(_hudIconWrapper);
    }

    // ---- the time goes by ----

    private void startPingTimer()
    {
        // Has to come before timeToReceiveReward is read, which would otherwise correct by the old
        // ping.
        pingTimeTick?.reset();
        // Ends the ping when the next chest is due, if that is sooner than the configured
        // interval: with 60 seconds configured and 25 left, it lasts 25000 milliseconds. With
        // nothing left it still lasts SHORTEST_PING.
        lastPingTime = Math.Max(SHORTEST_PING, Math.Min(pingTimeConfig, timeToReceiveReward * 1000));
        pingTimeTick?.createTickFromNow(lastPingTime);
    }

    /// <summary>A trip has cleared the schedule, and the player's time goes on.</summary>
    public void goOnCounting()
    {
        // Hands the tick its own milliseconds and leaves lastPingTime alone; startPingTimer would
        // begin a new ping and lose the seconds not yet counted.
        if (pingTimeTick is { isUndefined: false } ping)
            ping.updateTick(ping.milliseconds, withForceUpdateTick: true);
    }

    /// <summary>
    /// Just queues the command; timeInGame grows when processLocalTimeRewardPing runs.
    /// </summary>
    protected void onPingTimeTick() => timeRewardPing();

    private static void timeRewardPing() => GameActionProcessor.instance.actionsQueue.enqueueAction(Command.TIME_REWARD_PING);

    /// <summary>An answer may have brought the time anew while this waited for it, on a trip for instance: then it has been counted.</summary>
    public void processLocalTimeRewardPing(GameAction action)
    {
        // A tick that is still running means that loadState has started a new ping since this
        // command was queued; adding lastPingTime now would count seconds that haven't passed.
        if (pingTimeTick is { isUndefined: false, isEllapsed: false })
        {
            action.skip();
            return;
        }
        timeInGame += lastPingTime / 1000;
        if (!canGetAllCheckpoints)
            startPingTimer();
    }

    protected void onEndOfDayTick()
    {
        // With chests still to take, the old day stays. processLocalGetReward calls this again
        // after each taking, so the refresh follows the last one.
        if (!isAllCheckpointsReceived)
            return;
        GameContext.windowsManager.closeAllOfType(TIME_REWARD_WINDOW);
        GameContext.windowsManager.closeAllOfType(RECEIVE_REWARD_WINDOW);
        enqueRefresh();
    }

    private static void enqueRefresh() => GameActionProcessor.instance.actionsQueue.enqueueAction(Command.TIME_REWARD_REFRESH);

    /// <summary>The answer brings the new day.</summary>
    public void processLocalTimeRewardRefresh(GameAction action)
    {
    }

    // ---- taking one ----

    private bool canTake(string? name) => name != null && isEnableTimeRewards && checkpoints?.ContainsKey(name) == true && canGetReward(name) && !isAwardReceived(name);

    /// <summary>
    /// Queues the taking and changes no chest itself; a name that is null, unknown, too early or
    /// already taken is ignored.
    /// </summary>
    public void getReward(string? checkpointName)
    {
        if (!canTake(checkpointName))
            return;
        GameActionProcessor.instance.actionsQueue.enqueueAction(
            Command.TIME_REWARD_GET_REWARD, new URLVariables("checkpoint_name", checkpointName!) { ["action_name"] = rewardAction });
        onHUDUpdated(_hudIconWrapper);
    }

    public void processLocalGetReward(GameAction action)
    {
        // Checked again because the state can change while the command waits: of two queued for
        // the same chest, the second finds it taken and is skipped.
        if (action.urlVars["checkpoint_name"] is not { } name || !canTake(name))
        {
            action.skip();
            return;
        }
        // Marked before the end-of-day check below, which has to see this chest as received.
        checkpoints![name] = GET_REWARD;
        rewards.processActionRewards(null, getRewardByName(name), rewardAction, action);
        action.events.Add(new TaskEvent("get_time_session_reward", "time_session_reward", 0, 1));
        action.bookPremium(TransactionManager.REWARDED_VIDEO_REWARD);
        Analytics.trackTimeRewardGetReward(name);
        // The day may have ended while a chest was still waiting.
        if (endOfDayTick is { isUndefined: false, isEllapsed: true })
            onEndOfDayTick();
    }

    // ---- its window and its button ----

    public void openTimeRewardWindow()
    {
        if (isEnableTimeRewards && checkpoints != null)
            GameContext.windowsManager.windowProvider.showWindow(TIME_REWARD_WINDOW);
    }

    /// <summary>Shows the picture on the button.</summary>
    public abstract void loadDailyGiftIcon();

    public void onHUDUpdated(TimeRewardHudIconWrapper? wrapper)
    {
        if (wrapper == null)
            return;
        // Kept even when the button ends up hidden, so that a later loadState can show it.
        _hudIconWrapper = wrapper;
        wrapper.visible = false;
        loadDailyGiftIcon();
        // Taken off first, so that repeated calls don't register the countdown twice and a hidden
        // button doesn't go on ticking.
        if (wrapper.TimerText is { } listener)
            GlobalCountDownTimer.instance.removeMeFromTick(listener, updateTimeRewardIconTimer);
        bool isShown = isEnableTimeRewards && checkpoints != null && !isAllCheckpointsReceived;
        if (isShown)
        {
            wrapper.visible = true;
            wrapper.hideAll();
            // Once the last chest's time has come there is nothing to count down to, and the
            // button shows at most its badge.
            if (!canGetAllCheckpoints && wrapper.TimerText is { } timer)
            {
                GlobalCountDownTimer.instance.addMeOnTick(timer, updateTimeRewardIconTimer);
                writeTime(timeToReceiveReward);
                wrapper.TimeReward?.active = true;
            }
            if (hasUnreceivedReward)
                wrapper.RedBadgeTimeReward?.active = true;
        }
        UIContext.currentTopHUD?.rearrangeGuiPanel();
    }

    private void updateTimeRewardIconTimer(GameFrameTimer? timer)
    {
        _timeRewardTick = timeToReceiveReward;
        // The countdown has run out: a full redraw moves on to the next chest or drops the timer.
        // If the ping isn't counted yet, the redraw registers the countdown again and the next
        // tick looks anew.
        if (_timeRewardTick < 1)
        {
            onHUDUpdated(_hudIconWrapper);
            return;
        }
        if (hasUnreceivedReward)
            _hudIconWrapper?.RedBadgeTimeReward?.active = true;
        writeTime(_timeRewardTick);
    }

    private void writeTime(long seconds) => _hudIconWrapper?.TimerText?.text = Date.getFormattedTimeTickString(seconds, DateFormattedTimeType.DEFAULT);
}
