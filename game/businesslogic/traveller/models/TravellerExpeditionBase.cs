/*
 * Keeps one expedition as the server last told it and as local commands have moved it on since.
 * The constructor builds a fixed set of orders with a window wrapper for each, and loadState
 * refills those same objects. A load resets everything, reads position and state, and goes on to
 * points, orders and finish time only when the data has points. The finish time is client
 * milliseconds, -1 when there is none, and the ticker counts down to it. Since the constructor
 * asks TravellerManager for the complexity bands, the settings must be readable by then.
 */
using engine.core.actionProcessor.interfaces;
using engine.core.rules.traveller;
using larkmoor.businesslogic.traveller.controllers;
using larkmoor.businesslogic.traveller.models.enums;

namespace larkmoor.businesslogic.traveller.models;

/// <summary>
/// An expedition: chosen, prepared by orders, waited for, and paid when she is home. What it knows of itself stands here; what
/// the player does about it stands in the files beside this one.
/// </summary>
public sealed partial class TravellerExpeditionBase : IQueuedActionObject
{
    public const string INFO_EXPEDITION_POSITION_ATTR = "ep";
    public const string INFO_EXPEDITION_CURRENT_STATE_ATTR = "iecs";
    public const string INFO_PREPARATORY_POINTS_ATTR = "ippa";
    public const string INFO_ORDERS_ATTR = "os";
    public const string INFO_EXPEDITION_TIME_FINISH_ATTR = "etf";
    public const string CASUAL_EXPEDITION_TYPE = TravellerRules.CASUAL;
    public const string GRAND_EXPEDITION_TYPE = TravellerRules.GRAND;
    public const string BONUS_EXPEDITION_TYPE = TravellerRules.BONUS;
    public const string PREPARATORY_EXPEDITION_TYPE = TravellerRules.PREPARATORY;
    public const int ORDERS_COUNT = TravellerRules.PLACES;
    public const int UNDEFINED_MAP_POSITION = -1;

    private const long UNSET = -1;

    private readonly Json _expeditionConfigData;
    private readonly EntityTick _ticker;
    private readonly string _type;
    private long _expeditionTimeFinish = UNSET;

    /// <summary>The player has chosen it, and the basket opens when the server has filled it with orders.</summary>
    private bool _isPreparingForOpenWindow;

    public TravellerExpeditionBase(string expeditionId, Json config)
    {
        (this.expeditionId, _expeditionConfigData, _type) = (expeditionId, config, config.getText("type"));
        orders = [.. Enumerable.Range(0, ORDERS_COUNT).Select(place => new TravellerExpeditionOrder(expeditionId, place))];
        ordersWindowData = orders.ConvertAll(order => new ExpeditionOrderWindowData(order, this));
        expeditionMainRewardIconUrl = config.getText("expedition_main_reward_icon");
        _ticker = new EntityTick(onTick, "TravellerExpedition_" + expeditionId, UNSET);
        long target = totalPreparationPoints();
        // Both ends count: with bands 0 to 100 and 101 to 200, a target of 100 falls in the first.
        // The list is sorted by maxPoints, so of two overlapping bands the one with the lower
        // maximum wins.
        complexity = TravellerManager.instance.getComplexityInfo().Find(band => band.minPoints <= target && target <= band.maxPoints);
    }

    public string expeditionId { get; }
    public TravellerExpeditionState state { get; private set; }
    public int expeditionInfoId { get; } = -1;
    public long currentPreparationPoints { get; private set; } = UNSET;

    /// <summary>The place of its marker in the settings' list.</summary>
    public int expeditionPositionIndex { get; private set; } = UNDEFINED_MAP_POSITION;
    public List<TravellerExpeditionOrder> orders { get; }
    public List<ExpeditionOrderWindowData> ordersWindowData { get; }
    public string expeditionMainRewardIconUrl { get; }

    /// <summary>None when the settings have no word for that much.</summary>
    public ExpeditionComplexity? complexity { get; }

    private static ExpeditionManager expeditions => ExpeditionManager.instance;
    private static long now => GameRoot.current.clock.milliseconds;

    // ---- what it is ----

    public string expeditionType => _type;
    public bool isCasual => _type == CASUAL_EXPEDITION_TYPE;
    public bool isGrand => _type == GRAND_EXPEDITION_TYPE;
    public bool isBonus => _type == BONUS_EXPEDITION_TYPE;
    public bool isPreparatory => _type == PREPARATORY_EXPEDITION_TYPE;
    public string description => GameContext.text[_expeditionConfigData.getText("name")];
    public string characterName => _expeditionConfigData.getText("character");
    public long totalPreparationPoints() => _expeditionConfigData.getInt("total_expedition_preparation_points");
    public long expeditionTotalTimeSec => TravellerRules.length(_expeditionConfigData);
    /// <summary>
    /// Found by reference in the manager's list, so this expedition must be listed there before a
    /// window is opened through it.
    /// </summary>
    public TravellerExpeditionWindowData windowData => expeditions.expeditionsData.Find(data => data.expeditionItem == this)!;

    /// <summary>
    /// Needs a known position: the index is -1 after a reset, and shouldBePlacedOnMap tells whether
    /// there is one.
    /// </summary>
    public Vec2 getIconPosition()
    {
        var place = expeditions.positionsListConfig[expeditionPositionIndex];
        return new(place.getInt("x"), place.getInt("y"));
    }

    public bool isInterstitialVideoEnable => GameContext.gameManager.rewardedVideoManager?.adInterstitialIsAvailableAndConfigAllows(
        GameContext.dynamicConfig.adsSettings["dynamic_task_ads_settings"], "video_enable") == true;

    // ---- how far it is ----

    public bool isNotActive => state == TravellerExpeditionState.NOT_ACTIVE;
    public bool isPreparing => state == TravellerExpeditionState.PREPARE;
    public bool isActive => state == TravellerExpeditionState.ACTIVE;
    public bool isFinished => state == TravellerExpeditionState.FINISHED;
    public bool canStart() => state == TravellerExpeditionState.WAIT_TO_START;
    public bool canStartPreparation() => isNotActive && (!isGrand || expeditions.commonExpeditionProgress.done);

    /// <summary>
    /// A preparatory expedition shows from the start, a bonus one after the grandiose expedition,
    /// and the others after the preparatory one.
    /// </summary>
    public bool canBeShown => isPreparatory || (isBonus ? expeditions.isGrandioseExpeditionFinished : expeditions.isPreparatoryExpeditionFinished);
    public bool shouldBePlacedOnMap => expeditionPositionIndex >= 0 && !(isBonus && isFinished);

    /// <summary>For whoever counts the journey down.</summary>
    public ITickerObject deadline => _ticker;
    /// <summary>
    /// Whole seconds, cut towards zero: 1500 ms left gives 1, and 999 ms gives 0, which the finish
    /// check already takes as home. Once the time is well past, it is negative.
    /// </summary>
    public long timeToFinishSec => _expeditionTimeFinish == UNSET ? UNSET : (_expeditionTimeFinish - now) / 1000;

    /// <summary>More than half of the way is still before her.</summary>
    public bool canSpeedUp() => TravellerRules.canHurry(expeditionTotalTimeSec, timeToFinishSec);

    // ---- what it brings ----

    public Json rewardsExpeditionConfigData => _expeditionConfigData[TravellerRules.REWARDS];

    /// <summary>
    /// Reads only the first rewards entry, whose items map a meta name to quantities, and shows the
    /// smallest. The payment itself is made from the same settings in processFinish.
    /// </summary>
    public List<RewardData> getRewards() =>
    [
        .. rewardsExpeditionConfigData[0]["items"].SelectMany(items => items.members)
            .Select(reward => new RewardData(ObjectManager.getMetaByName(reward.Key), reward.Value.getLong("min_quantity"))),
    ];

    public Dictionary<string, int> getRewardsForRewardWindow() => RewardData.countsOf(getRewards());

    // ---- reading ----

    public void loadState(Json data)
    {
        // Taken before the reset, which sets NOT_ACTIVE; the comparison at the end needs the state
        // that the player last saw.
        var before = state;
        resetState();
        expeditionPositionIndex = data.getInt(INFO_EXPEDITION_POSITION_ATTR, UNDEFINED_MAP_POSITION);
        state = (TravellerExpeditionState)data.getInt(INFO_EXPEDITION_CURRENT_STATE_ATTR, (int)state);
        // Without points the answer brings only position and state. Orders and times stay as
        // reset, and a window that waits to open goes on waiting.
        if (!data.has(INFO_PREPARATORY_POINTS_ATTR))
            return;
        currentPreparationPoints = data.getLong(INFO_PREPARATORY_POINTS_ATTR);
        for (int i = 0; i < orders.Count && data.has(INFO_ORDERS_ATTR); i++)
            orders[i].loadState(data[INFO_ORDERS_ATTR][i]);
        _expeditionTimeFinish = TimeManager.instance.toClientTime(data.getLong(INFO_EXPEDITION_TIME_FINISH_ATTR));
        // The reset stopped the ticker, so a journey under way must be armed again here, after its
        // finish time has been read.
        if (isActive)
            awaitReturn();
        // The window opens only for an expedition that the player chose and whose state this
        // answer changed, such as NOT_ACTIVE to PREPARE. The flag is cleared first, so the next
        // answer doesn't open it again.
        if (!_isPreparingForOpenWindow || state == before)
            return;
        _isPreparingForOpenWindow = false;
        windowData.showPrepareWindow();
    }

    /// <summary>
    /// The orders keep their taskId and state through this, so loading an unchanged state
    /// afterwards doesn't mark them as new.
    /// </summary>
    public void resetState()
    {
        (currentPreparationPoints, state, expeditionPositionIndex, _expeditionTimeFinish) = (UNSET, TravellerExpeditionState.NOT_ACTIVE, UNDEFINED_MAP_POSITION, UNSET);
        orders.ForEach(order => order.resetState());
        _ticker.reset();
    }

    /// <summary>Whatever was on its way is forgotten; the answer says how things are.</summary>
    public void onReload()
    {
        // If _isRewardShown stayed set, openFinishWindow would refuse to show the reward after the
        // reload.
        _isPreparingForOpenWindow = _isRewardShown = false;
        orders.ForEach(order => order.onReload());
    }
}
