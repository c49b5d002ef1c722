namespace engine.core.managers.ads;

/// <summary>
/// Films that pay a reward, films that come in between, and surveys. Features ask here whether they may offer one, and show it for a
/// trigger: the name of what it is watched for. Where there are none, nothing is offered, and everything goes on without.
/// </summary>
public partial class RewardedVideoManager : IGameUpdatePipeline
{
    public const int ADS_CHECK_DELAY_SECONDS = 60;
    public const string INFO_LAST_AD_TIME_ATTR = "lat";
    public const string INFO_SUCCESS_COUNTER = "sc";

    /// <summary>The last of so many films pays a bonus.</summary>
    public const int NUMBER_VIDEOS_BEFORE_REWARD = 5;
    public const string REWARDED_VIDEO = "rewardedvideo";

    /// <summary>The other kind of film: it comes in between, and pays only where it is said so.</summary>
    public const string INTERSTITIAL = "interstitial";

    private const string ELEMENT = "rewarded_video_manager_data";

    private static readonly Logger logger = Log.getLogger(LogTag.PLATFORM);

    private readonly AdKind _video = new(static () => platform?.ads?.video);
    private readonly AdKind _interstitial = new(static () => platform?.ads?.interstitial);
    private readonly AdKind _survey = new(static () => platform?.survey?.surveys);

    private EntityTick? _ticker;
    private int _minViewDelaySeconds = -1;
    private long _lastViewTimeMs = -1;
    private long _lastCheckAdsTimeMs = -1;

    /// <summary>When the network was asked, and after its answer how long that took.</summary>
    private long _timeStartAdsQuery = -1;
    private int _requiredLevel;
    private int _requiredInterstitialLevel;
    private List<string> _alwaysEnabledTriggers = [];

    private static IPlatformApiWrapper? platform => GameContext.apiManager?.platform;
    private static GameUser? player => GameContext.gameManager?.userManager?.player;
    private static long now => GameRoot.current.clock.milliseconds;

    public RewardedVideoRewardsController rewardsController { get; private set; } = null!;

    /// <summary>Since the last bonus.</summary>
    public int successCounter { get; set; }

    /// <summary>What is earned with films and skips a goal of a quest.</summary>
    public string? itemSkipGoalForVideo { get; private set; }

    /// <summary>The farms for which a portal's page shows films.</summary>
    public IReadOnlyDictionary<string, string>? enabledForPlayersAsDict { get; private set; }

    /// <summary>The pictures of the buttons for films, by season.</summary>
    public Json? buttonIcons { get; private set; }

    public IReadOnlyList<string> alwaysEnabledTriggers => _alwaysEnabledTriggers;
    public long lastViewTimeMs => _lastViewTimeMs;
    public string tickerID => "RewardedVideoManager";
    public string tickerMidrollID => "MidrollAdvertising";

    protected void initController()
    {
        _ticker = new EntityTick(onTimerTick, tickerID, -1);
        _tickerMidroll = new EntityTick(onMidrollTick, tickerMidrollID, -1);
        rewardsController = new(this);
    }

    // ---- whether one can be offered ----

    public bool isEnabledRewardedVideo => StaticConfig.enabledRewardedVideo;
    public bool isLevelEnough => player?.level >= _requiredLevel;
    public bool isLevelInterstitialEnough => player?.level >= _requiredInterstitialLevel;
    public bool adIsAvailable => isOffered && isLevelEnough;
    public bool adInterstitialIsAvailable => isOffered && isLevelInterstitialEnough;

    private bool isOffered => _video.isSupported && isEnabledRewardedVideo && player is { advEnabled: true };

    /// <summary>Films of this kind are shown on this device.</summary>
    public virtual bool getAdIsAvailable(bool isInterstitial) => isInterstitial ? adInterstitialIsAvailable : adIsAvailable;

    /// <summary>What the configuration says about a film here. Where it says nothing at all, nothing is against it.</summary>
    public bool videoAvailableAndConfigsAllows(Json? root, string keyChild) =>
        root is not { isNull: false } || root.getBool(SocialNetworksHelper.getKeyForPaymentPlatform(root, keyChild));

    public virtual bool adIsAvailableAndConfigAllows(Json? root, string keyChild) => adIsAvailable && videoAvailableAndConfigsAllows(root, keyChild);

    public virtual bool adInterstitialIsAvailableAndConfigAllows(Json? root, string keyChild) =>
        adInterstitialIsAvailable && videoAvailableAndConfigsAllows(root, keyChild);

    /// <summary>There is one, and nothing keeps it from being shown now.</summary>
    public virtual bool isAnyAdvAvailable => adIsAvailable && _video.isFree;
    public bool isAnyAdvAvailableAndConfigAllows(bool configAllows) => isAnyAdvAvailable && configAllows;
    public virtual bool isAnyInterstitialAdvAvailable => adInterstitialIsAvailable && _interstitial.isFree;
    public bool isAnyInterstitialAdvAvailableAndConfigAllows(bool configAllows) => isAnyInterstitialAdvAvailable && configAllows;
    public bool isAnySurveyAvailable => adIsAvailable && _survey.isFree;

    /// <summary>As <see cref="isAnyAdvAvailable"/>, and the last one is long enough ago to pay again.</summary>
    public virtual bool canViewAd => isAnyAdvAvailable && nowGtNextViewTime;
    public bool nowGtNextViewTime => minNextViewTimeMs < now;
    public long minNextViewTimeMs => _lastViewTimeMs + _minViewDelaySeconds * 1000L;
    public long minNextCheckTimeMs => _lastCheckAdsTimeMs + ADS_CHECK_DELAY_SECONDS * 1000;

    private bool isAlwaysEnabled(string trigger) => _alwaysEnabledTriggers.Contains(trigger);

    /// <summary>Bought in the shop: who has it gets what the film is for without watching one.</summary>
    public bool isHaveAdvertisingSubscriptionFor(string? trigger)
    {
        if (trigger == null || GameContext.gameManager?.gameShopManager is not { } shop)
            return false;
        foreach (var item in shop.advertisingSubscriptionItems.Values)
        {
            if (item.isEnoughByPseudoCount || !item.isLimitedByTime || !item.advertisingSubscriptionTriggers.Contains(trigger))
                continue;
            logger.info($"Found subscription for {trigger} -- skip advertising");
            return true;
        }
        return false;
    }

    /// <summary>What has been earned to skip goals with.</summary>
    public long currentVideoItems => skipGoalItem is { } ticket ? GameContext.gameManager.storageManager.getItemQuantity(ticket.id) : 0;

    public ItemMeta? skipGoalItem => string.IsNullOrEmpty(itemSkipGoalForVideo) ? null : ObjectManager.getMetaByName(itemSkipGoalForVideo);

    // ---- asking the networks ----

    private void setupCheckTimer()
    {
        if (_video.isSupported && !_video.isQuerying)
            _ticker?.updateTick(minNextCheckTimeMs, withForceUpdateTick: true);
    }

    private void onTimerTick()
    {
        queryRewardAds(null);
        queryInterstitialAds(null);
        querySurvey(null);
    }

    public void queryRewardAds(Action? onComplete)
    {
        if (_video.isQuerying)
            return;
        if (_timeStartAdsQuery == -1 || _video.isReady)
            _timeStartAdsQuery = now;
        logger.debug("checking for reward video ads availability");
        _video.query(() =>
        {
            if (_video.isReady)
                _timeStartAdsQuery = now - _timeStartAdsQuery;
            _lastCheckAdsTimeMs = now;
            setupCheckTimer();
            GameContext.windowsManager?.refreshOpened();
            GameEventManager.instance.dispatchOnAdsStateChanged();
            onComplete?.Invoke();
        });
    }

    public void queryInterstitialAds(Action? onComplete) => query(_interstitial, "checking for interstitial video ads availability", onComplete);

    public void querySurvey(Action? onComplete) => query(_survey, "checking for survey availability", onComplete);

    private static void query(AdKind kind, string what, Action? onComplete)
    {
        if (kind.isQuerying)
            return;
        logger.debug(what);
        kind.query(() =>
        {
            GameContext.windowsManager?.refreshOpened();
            onComplete?.Invoke();
        });
    }

    /// <summary>Asks the network unless it is known that there is one.</summary>
    public void advForcedUpdate(Action? onComplete)
    {
        if (isAnyAdvAvailable)
        {
            onComplete?.Invoke();
            return;
        }
        _timeStartAdsQuery = -1;
        queryRewardAds(onComplete);
        GameContext.windowsManager?.refreshOpened();
    }

    public void advInterstitialForcedUpdate(Action? onComplete) => update(isAnyInterstitialAdvAvailable, queryInterstitialAds, onComplete);

    public void surveyForcedUpdate(Action? onComplete) => update(isAnySurveyAvailable, querySurvey, onComplete);

    private static void update(bool isKnown, Action<Action?> query, Action? onComplete)
    {
        if (isKnown)
        {
            onComplete?.Invoke();
            return;
        }
        query(onComplete);
        GameContext.windowsManager?.refreshOpened();
    }

    // ---- what the server says ----

    public virtual void loadState(GameAction action)
    {
        if (StateManager.findElement(action, ELEMENT) is not { } element)
            return;
        rewardsController.clearConfig();
        if (text("level_interstitial_adv") is { } level)
            _requiredInterstitialLevel = NumberHelper.IntParse(level);
        if (json("config") is { } config)
        {
            _minViewDelaySeconds = config.getInt("view_delay_sec", -1);
            rewardsController.loadConfig(config["view_rewards"]);
            _requiredLevel = config.getInt("required_level");
        }
        if (json("always_config") is { } always)
        {
            _alwaysEnabledTriggers = [.. always["enabled_triggers"].Select(trigger => trigger.asText())];
            rewardsController.loadConfig(always["view_rewards"]);
            rewardsController.loadConfigRandomRewards(always["view_random_rewards"]);
            rewardsController.loadConfigDefaultRewards(always["view_default_rewards"]);
        }
        buttonIcons = json("button_icons") ?? buttonIcons;
        if (enabledForPlayersAsDict is not { Count: > 0 } && text("enabled_for_players") is { Length: > 0 } farms)
            enabledForPlayersAsDict = farms.Split(',').Distinct().ToDictionary(farm => farm);
        itemSkipGoalForVideo = text("item_skip_goal_for_video") ?? itemSkipGoalForVideo;
        if (json("value") is { } value)
        {
            long last = value.getLong(INFO_LAST_AD_TIME_ATTR);
            _lastViewTimeMs = last < 1 ? -1 : TimeManager.instance.toClientTime(last);
            successCounter = value.getInt(INFO_SUCCESS_COUNTER, successCounter);
            setupCheckTimer();
            rewardsController.loadState(value);
            GameEventManager.instance.dispatchOnAdsStateChanged();
        }
        startMidrolls();

        string? text(string name) => element.hasAttribute(name) ? element.getAttribute(name).value ?? "" : null;
        Json? json(string name) => text(name) is { } written ? Json.parse(written) : null;
    }

    /// <summary>The game is loaded anew: what was on the screen is gone.</summary>
    public virtual void onReload()
    {
        foreach (var kind in (AdKind[])[_video, _interstitial, _survey])
            kind.reset();
        isRewardVideoOpened = isInterstitialVideoOpened = isSurveyOpened = false;
        (_onRegisterViewCallback, _targetObjectDBID) = (null, -1);
        rewardsController?.onReload();
    }
}
