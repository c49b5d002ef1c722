using engine.core.managers.transaction;
using engine.core.ui.managers;
using engine.core.ui.windows;

namespace engine.core.managers.rates;

/// <summary>
/// Contests that follow each other: the present one and the one before. The client counts down to what comes next and changes
/// the state by itself; the server says it anew with each answer.
/// </summary>
public abstract class ContestKeyItem : IQueuedActionObject
{
    public const int CONTEST_ACTIVE_STATUS = 1;
    public const int CONTEST_WAIT_STATUS = 2;
    public const int CONTEST_REWARD_STATUS = 3;
    public const int CONTEST_FINISHED_STATUS = 4;

    /// <summary>A contest that begins within so many seconds begins soon.</summary>
    public const long SOON = 7200;

    public const string INFO_CONTEST_STATE_ATTR = "its";
    public const string INFO_CONTEST_DATE_ATTR = "tda";
    public const string INFO_JUST_STARTED_ATTR = "jsa";
    public const string INFO_CONTEST_CLIENT_PREV_ID_ATTR = "tcpid";
    public const string INFO_CONTEST_CLIENT_ID_ATTR = "tid";
    public const string INFO_CONTEST_KEY_ATTR = "cka";
    public const string INFO_CONTEST_PRODUCT_ATTR = "cpa";
    public const string INFO_CONTEST_PREV_PRODUCT_ATTR = "cppa";
    public const string INFO_CONTEST_REWARDS_ATTR = "cra";
    public const string INFO_CONTEST_REWARD_DATA_ATTR = "itrd";

    private const string RECEIVED = "reward_receive";
    private const string CONTEST_KEY = "contest_key";

    /// <summary>One for all contests: those that change together are in the same window, and greet the player once.</summary>
    private const string GREETING = "contests";

    /// <summary>Seconds. The server's clock may be behind.</summary>
    private const long GRACE = 2;
    private const float CLAIM_TIME = 1;

    private static readonly Logger logger = Log.getLogger(LogTag.RATE);

    private Json? _customContestRewards;
    private string _rewardsTooltip = "";
    private long _tickTime = -1;
    private Json? _rewards;
    private readonly int _tickerId;
    private bool _justStarted;
    private int _showedWindowInState = -1;
    private int _rateStatus = CONTEST_ACTIVE_STATUS;
    private EntityTick? _contestTimer;

    protected ContestKeyItem(RateItem parentRateItem, string contestKey)
    {
        (this.parentRateItem, this.contestKey) = (parentRateItem, contestKey);
        _tickerId = parentRateItem.contests.Count;
    }

    /// <summary>Rewards are shown one after the other, whichever contests they are of.</summary>
    private sealed class RewardWindows
    {
        public readonly Dictionary<string, ContestKeyItem> waiting = [];
        public string? opened;
    }

    private static RewardWindows rewardWindows => GameRoot.single<RewardWindows>();
    private static bool isOnOwnFarm => GameContext.gameManager.userManager.player.isSceneOwner;
    private static long clientSeconds => GameRoot.current.clock.milliseconds / 1000;

    public RateItem parentRateItem { get; }
    public string contestKey { get; }
    protected string? _previousContestId { get; set; }
    protected string? _currentContestId { get; set; }
    protected int _previousContestNumber { get; private set; } = -1;
    protected int _currentContestNumber { get; private set; } = -1;
    public bool isSeason { get; private set; }
    public bool isWeek { get; private set; }
    public string? activeTitleKey { get; private set; }
    public string? previousTitleKey { get; private set; }

    public bool isActive => _rateStatus == CONTEST_ACTIVE_STATUS;
    public bool isWait => _rateStatus == CONTEST_WAIT_STATUS;
    public bool isRewardStatus => _rateStatus == CONTEST_REWARD_STATUS;
    public bool isCompleted => _rateStatus == CONTEST_FINISHED_STATUS;

    /// <summary>Seconds until the next state.</summary>
    public long finishStatusTime => _tickTime - clientSeconds;
    public bool isPreActive => isWait && finishStatusTime < SOON;
    public string activeTitle => title(activeTitleKey, _currentContestNumber);
    public string previousTitle => title(previousTitleKey, _previousContestNumber);
    public string tickerId => $"rate_item__{parentRateItem.rateKey}_{_tickerId}";
    public bool hasCustomerReward => _rewards is { } reward && reward.has(RECEIVED) && !reward.getBool(RECEIVED);
    public string getTimeString => Date.getFormattedTimeTickString(finishStatusTime, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN).Trim();

    public long timeForNextTick
    {
        get => _tickTime;
        set
        {
            _tickTime = value;
            updateTick();
        }
    }

    public abstract RateItem? previousContest { get; }
    public abstract RateItem? currentContest { get; }
    public abstract bool hasPreviousContest { get; }
    public abstract bool hasCurrentContest { get; }
    public abstract void loadCurrentContestInfo(Json record);
    public abstract void loadPreviousContestInfo(Json record);

    private string title(string? key, int number) =>
        key is not null ? GameContext.text[key] : StringHelper.Format(GameContext.text[isSeason ? "seasonContestButton1Text" : "tournamentWeekText"], $"{number}");

    // ---- what the server says ----

    public void loadContestItemInfo(Json record)
    {
        (activeTitleKey, previousTitleKey) = (textOf("active_title_key"), textOf("previous_title_key"));
        if (RateItem.isSet(record, INFO_CONTEST_STATE_ATTR))
            _rateStatus = record.getInt(INFO_CONTEST_STATE_ATTR);
        isSeason |= RateItem.isSet(record, "is_season");
        isWeek |= RateItem.isSet(record, "is_week");
        if (record.has(INFO_CONTEST_DATE_ATTR) && !record[INFO_CONTEST_DATE_ATTR].isNull)
            startContestTimer(record.getLong(INFO_CONTEST_DATE_ATTR));
        else
            stopContestTimer();
        _justStarted |= record[INFO_JUST_STARTED_ATTR] is { isText: true } started && started.asText() == "true";
        if (RateItem.isSet(record, INFO_CONTEST_CLIENT_PREV_ID_ATTR))
            _previousContestId = $"{_previousContestNumber = record.getInt(INFO_CONTEST_CLIENT_PREV_ID_ATTR)}";
        if (RateItem.isSet(record, INFO_CONTEST_CLIENT_ID_ATTR))
            _currentContestId = $"{_currentContestNumber = record.getInt(INFO_CONTEST_CLIENT_ID_ATTR)}";
        if (_previousContestId is not null)
            loadPreviousContestInfo(record);
        if (_currentContestId is not null || record.getInt(INFO_CONTEST_STATE_ATTR) == CONTEST_WAIT_STATUS)
            loadCurrentContestInfo(record);
        if (record.has(INFO_CONTEST_REWARDS_ATTR))
            (_rewardsTooltip, _customContestRewards) = ("", record[INFO_CONTEST_REWARDS_ATTR]);
        if (record.has(INFO_CONTEST_REWARD_DATA_ATTR))
            tryShowRewardWindow(record[INFO_CONTEST_REWARD_DATA_ATTR]);

        string? textOf(string key) => RateItem.isSet(record, key) ? record.getText(key) : null;
    }

    // ---- from state to state ----

    public void startContestTimer(long serverSeconds) =>
        timeForNextTick = serverSeconds - TimeManager.instance.currentServerTimeInMilliseconds() / 1000 + clientSeconds;

    public void stopContestTimer()
    {
        if (_tickTime <= 0)
            return;
        setContestTimerValue(0);
        _tickTime = -1;
    }

    public void updateTick()
    {
        if (_tickTime > 0)
            setContestTimerValue(_tickTime + GRACE);
    }

    public void setContestTimerValue(long seconds)
    {
        _contestTimer ??= new EntityTick(onTimer, tickerId, -1);
        if (seconds <= 0)
            _contestTimer.reset();
        else
            _contestTimer.updateTick(seconds * 1000, withForceUpdateTick: true);
    }

    private void onTimer()
    {
        _tickTime = -1;
        setNewState();
        if (GameContext.windowsManager.hasOpenedWindow(RateManager.WINDOW))
            (_showedWindowInState, _justStarted) = (_rateStatus, false); // he sees it there
        else if (!Greetings.instance.isWaiting(GREETING))
            Greetings.instance.show(GREETING, openRateWindow);
        GameContext.windowsManager.refreshOpened();
    }

    private void setNewState()
    {
        switch (_rateStatus)
        {
            case CONTEST_WAIT_STATUS: _rateStatus = CONTEST_ACTIVE_STATUS; break;
            case CONTEST_ACTIVE_STATUS: _rateStatus = CONTEST_REWARD_STATUS; break;
            case CONTEST_REWARD_STATUS: _rateStatus = CONTEST_FINISHED_STATUS; break;
            default: logger.warn($"Unknown contest status: {_rateStatus}"); break;
        }
    }

    private void openRateWindow()
    {
        if (GameContext.gameManager.tutorManager.tutorIsActive || _showedWindowInState == _rateStatus || !(isRewardStatus || _justStarted))
            return;
        _showedWindowInState = _rateStatus;
        var shown = isRewardStatus ? parentRateItem : currentContest ?? parentRateItem;
        if (!isRewardStatus)
            _justStarted = false;
        GameContext.gameManager.rateManager?.openRateWindow(shown);
    }

    // ---- what the player has won ----

    public Dictionary<string, int> getContestRewards => _rewards?["items"].members.ToDictionary(item => item.Key, item => item.Value.asInt()) ?? [];

    private void tryShowRewardWindow(Json reward)
    {
        _rewards = reward;
        if (!hasCustomerReward || !isOnOwnFarm || rewardWindows.opened == contestKey)
            return;
        rewardWindows.waiting[contestKey] = this;
        offerRewards();
    }

    private static void offerRewards() => Greetings.instance.showOwn("contest_rewards", showFirstReward);

    private static void showFirstReward()
    {
        while (rewardWindows is { opened: null, waiting.Count: > 0 } windows)
        {
            var (key, contest) = windows.waiting.First();
            windows.waiting.Remove(key);
            if (!contest.hasCustomerReward)
                continue; // taken meanwhile
            windows.opened = key;
            GameContext.windowsManager.windowProvider.showWindow("VisitFriendBonusWindow", new()
            {
                ["type"] = VisitFriendBonusWindowType.CONTEST_REWARD_TYPE, ["rewards"] = contest.getContestRewards,
                ["closeHandler"] = (Action<Dictionary<string, object>>)contest.receiveCustomerReward,
            });
        }
    }

    /// <summary>The window has gone. The next one comes after a second, whether or not there was something to take.</summary>
    public void receiveCustomerReward(Dictionary<string, object> clientParams)
    {
        TimerHelper.setTimeout(onGetReward, CLAIM_TIME, 1);
        if (!isOnOwnFarm || !hasCustomerReward)
            return;
        GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(
            Command.RECEIVE_CONTEST_REWARD, new URLVariables { ["rate_key"] = parentRateItem.rateKey, [CONTEST_KEY] = contestKey }, this, clientParams: clientParams);
    }

    private void onGetReward()
    {
        if (rewardWindows.opened == contestKey)
            rewardWindows.opened = null;
        if (rewardWindows.waiting.Count > 0)
            offerRewards();
    }

    internal static void forgetWindows()
    {
        rewardWindows.waiting.Clear();
        rewardWindows.opened = null;
    }

    public virtual void processLocalReceiveContestReward(GameAction action)
    {
        if (!isOnOwnFarm || !hasCustomerReward)
        {
            action.skip();
            return;
        }
        foreach (var (name, count) in getContestRewards)
        {
            if (ObjectManager.getMetaByName(name) is { } item)
                action.rewards.Add(new RewardItem(item, count, TransactionManager.CONTEST));
        }
        _rewards!.set(RECEIVED, true);
        action.urlVars[CONTEST_KEY] = contestKey;
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
    }

    // ---- what there is to win ----

    public string getCustomContentRewardsTooltip()
    {
        if (_customContestRewards is not { } bands)
            return GameContext.text["uiContestActiveTooltip"];
        if (_rewardsTooltip.Length > 0)
            return _rewardsTooltip;
        return _rewardsTooltip = GameContext.text["uiContestActiveTooltipText"] + string.Concat(bands.Select(band =>
        {
            var items = from item in band["items"]
                        let parts = item.asText().Split(' ')
                        let prize = ObjectManager.getMetaByName(parts[0])
                        where prize != null
                        select LanguageHelper.getObjectsPluralFormWithQuantity(prize, NumberHelper.LongParse(parts[1]));
            string from = band["place"].getText("min_quantity"), to = band["place"].getText("max_quantity");
            return "\n" + StringHelper.Format(GameContext.text["uiContestActiveTooltipReward"], from == to ? from : $"{from}-{to}", LanguageHelper.listed(items));
        }));
    }
}
