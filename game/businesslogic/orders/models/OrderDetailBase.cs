using larkmoor.businesslogic.orders.controllers;
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.businesslogic.orders.models;

/// <summary>A place on the order board: an order that can be filled, one that somebody is still writing, or nothing.</summary>
public sealed class OrderDetailBase : GameItemIconBaseDataEntity
{
    public const string INFO_ADDITIONAL_REWARD_ATTR = "iar";
    public const string INFO_ADDITIONAL_TIME_REWARD_ATTR = "iatr";
    public const int READY = 0;
    public const int DECLINED = 1;
    public const int IS_EMPTY = 2;

    /// <summary>All answers have been read by then.</summary>
    private const float TICKER_DELAY = 1.5f;

    /// <summary>An order needs a moment to arrive, on a slow line a longer one.</summary>
    private const float ARRIVAL = 2;

    /// <summary>In milliseconds. No count-down ends earlier than this.</summary>
    private const long LAST_MOMENT = 2000;

    private readonly List<OrderItemBase> _orderItems = [];
    private ItemMeta? _character = unknownCharacter;
    private long _timeToRefresh = -1;
    private int _rewardDeleteTime;
    private string? _tickerStart;

    private static ItemMeta? unknownCharacter => ObjectManager.getMetaByName("unknown_character");

    public int id { get; private set; }
    public IReadOnlyList<OrderItemBase> orderItems => _orderItems;
    public List<OrderItemBase> itemsData => [.. _orderItems];

    /// <summary>The server's second at which a bought place ends; below 0 for one that stays.</summary>
    public long placeOrderLifeTime { get; set; } = -1;
    public bool isPlaceOrderLifeTimeUndefined => placeOrderLifeTime < 0;
    public List<RewardItem> additionalRewards { get; private set; } = [];

    /// <summary>None once their time has run out.</summary>
    public List<RewardItem>? additionalTimeRewards { get; set; } = [];
    public int orderStatus { get; private set; }

    /// <summary>The place waits because its order was filled.</summary>
    public bool isCompleted { get; private set; }

    /// <summary>Counts down to the end of the timed rewards.</summary>
    public EntityTick? tickerAdditionalReward { get; private set; }
    public string tickerIDAdditionalReward => $"OrderBoardAdditionalReward{id}";

    // ---- what the place is ----

    public bool isEmpty => orderStatus == IS_EMPTY || _orderItems.Count == 0;
    public bool isDeclined => _timeToRefresh != -1;
    public bool isReady => !isDeclined && _orderItems.Count > 0 && _orderItems.TrueForAll(item => item.isReady);

    /// <summary>Nobody knows who will write the next order.</summary>
    public ItemMeta? character => isDeclined ? unknownCharacter : _character;

    /// <summary>The moment of the next order, in client time. Setting it makes the place wait.</summary>
    public long newOrderTime
    {
        get => _timeToRefresh;
        set => (_timeToRefresh, orderStatus) = (value, DECLINED);
    }

    public void changeTimeToRefresh(long difference) => _timeToRefresh += difference;

    /// <summary>Seconds until the next order is there. So long the clock stands in its place, and no gap: count-downs end a little early.</summary>
    public float secondsToArrival => Math.Max(newOrderTime - GameRoot.current.clock.milliseconds, 0) / 1000f + ARRIVAL;

    /// <summary>Nobody pays for the last moment.</summary>
    public bool canComeSooner => newOrderTime - GameRoot.current.clock.milliseconds >= LAST_MOMENT;

    public static OrderDetailBase createEmpty() => new OrderDetailBase().makeEmpty();

    public OrderDetailBase makeEmpty()
    {
        _timeToRefresh = -1;
        _orderItems.Clear();
        orderStatus = IS_EMPTY;
        _character = unknownCharacter;
        return this;
    }

    // ---- its goods ----

    public void addOrderItem(int itemId, int count) => _orderItems.Add(new OrderItemBase(itemId, count));
    public int getOrderRequiredQuantity(int index) => _orderItems[index].count;
    public int getOrderItemID(int index) => _orderItems[index].itemID;
    public int getItemIndex(OrderItemBase item) => _orderItems.IndexOf(item);
    public OrderItemBase? firstNotReadyItem => (isReady ? null : _orderItems.Find(item => !item.isReady)) ?? _orderItems.FirstOrDefault();

    /// <summary>What is missing.</summary>
    public List<ResourceError> requirements =>
        [.. _orderItems.Where(item => !item.isReady).Select(item => new ResourceError(ResourceError.INSUFFICIENT_RESOURCE, item.itemMeta, item.count, item.userCount))];

    // ---- what it pays ----

    public float sellCoinsInfo => sum(GameContext.gameShopUtils.getCoinsCost, OrderManager.instance.coinMult, "sell");
    public float sellExpInfo => sum(GameContext.gameShopUtils.getSellExpInfo, OrderManager.instance.expMult, "sell_reward");

    /// <summary>Each good is paid by itself.</summary>
    private float sum(Func<ItemMeta?, string, int, ItemMeta?, long> perUnit, float multiplier, string list) =>
        _orderItems.Sum(item => MathF.Ceiling(multiplier * (Math.Abs(perUnit(item.itemMeta, list, 0, null)) * item.count)));

    public List<OrderRewardsInfo> rewards =>
    [
        .. additionalRewards.Select(reward => new OrderRewardsInfo(reward.meta!.id, reward.requiredQuantity, false)),
        new(ObjectManager.getMetaByName(LarkmoorResourceNames.GAME_COINS)!.id, sellCoinsInfo, false),
        new(ObjectManager.getMetaByName(LarkmoorResourceNames.EXPERIENCE)!.id, sellExpInfo, false),
    ];

    public List<OrderRewardsInfo> timeRewards =>
        [.. (additionalTimeRewards ?? []).Select(reward => new OrderRewardsInfo(reward.meta!.id, reward.requiredQuantity, rewardDeleteTime > 0))];

    // ---- reading ----

    public OrderDetailBase loadFromJSON(Json order)
    {
        if (!order["n"].isNull)
            _character = ObjectManager.getMetaById(order.getInt("n"));
        if (!order["items"].isNull)
        {
            foreach (var good in order["items"])
                addOrderItem(good.getInt("i"), good.getInt("c"));
            orderStatus = READY;
        }
        id = order.getInt("id", id);
        if (!order[INFO_ADDITIONAL_REWARD_ATTR].isNull)
            additionalRewards = readRewards(order[INFO_ADDITIONAL_REWARD_ATTR]);
        if (!order[INFO_ADDITIONAL_TIME_REWARD_ATTR].isNull)
        {
            additionalTimeRewards = readRewards(order[INFO_ADDITIONAL_TIME_REWARD_ATTR]);
            foreach (var reward in order[INFO_ADDITIONAL_TIME_REWARD_ATTR])
                rewardDeleteTime = reward.getInt("t", -1);
        }
        if (order.has("late"))
            additionalTimeRewards = null;
        if (!order["time_to_refresh"].isNull)
            newOrderTime = EntityTick.getTimeFromServerTime(order["time_to_refresh"], 0);
        isCompleted = !order["is_completed"].isNull;
        return this;
    }

    private static List<RewardItem> readRewards(Json rewards)
    {
        var read = new List<RewardItem>();
        foreach (var (key, reward) in rewards.members)
        {
            var item = ObjectManager.getMetaById(NumberHelper.IntParse(key));
            read.Add(new RewardItem(item, reward.getInt("c"), item.itemName == LarkmoorResourceNames.PREMIUM_CURRENCY ? LarkmoorTransactionManager.ADDITIONAL_REWARD_ORDER : -1));
        }
        return read;
    }

    // ---- rewards for who is quick ----

    /// <summary>In the server's seconds.</summary>
    public int rewardDeleteTime
    {
        get => _rewardDeleteTime;
        set
        {
            _rewardDeleteTime = value;
            if (value > 0 && tickerAdditionalReward == null && _tickerStart == null)
                _tickerStart = TimerHelper.setTimeout(startTicker, TICKER_DELAY, 1);
        }
    }

    /// <summary>Until when being quick pays. Who looks at the board knows it at once; the ticker begins a moment after each answer.</summary>
    public Moment? quickUntil => !isDeclined && additionalTimeRewards is { Count: > 0 } ? new(TimeManager.instance.toClientTime(rewardDeleteTime)) : null;

    /// <summary>The command looks at the server's whole seconds. A hair too early it would change nothing, and nobody would ask again.</summary>
    private const long SECOND_IS_OVER = 500;

    /// <summary>The deadline asks for it, not the seconds on the screen: those reach 0 a little early.</summary>
    private void startTicker()
    {
        _tickerStart = null;
        tickerAdditionalReward = new EntityTick(onRewardsEnd, tickerIDAdditionalReward, -1);
        tickerAdditionalReward.createTickFromServerTime(rewardDeleteTime, SECOND_IS_OVER, true);
    }

    private void onRewardsEnd()
    {
        if (!isEmpty && !isDeclined)
        {
            GameActionProcessor.instance.actionsQueue.enqueueAction(
                LarkmoorCommand.REMOVE_ADDITIONAL_REWARD, new URLVariables("orderNumber", id.ToString(CultureInfo.InvariantCulture)));
        }
        tickerAdditionalReward?.reset();
    }

    /// <summary>The order is gone, and its timers with it.</summary>
    public void reset()
    {
        TimerHelper.clearTimeout(_tickerStart);
        _tickerStart = null;
        tickerAdditionalReward?.reset();
    }
}
