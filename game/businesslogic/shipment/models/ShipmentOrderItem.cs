/*
 * Keeps the order of one pier through its whole round. loadObjectInfo fills it from the server's
 * data; completeOrder and declineOrder empty it and start the pause before the next ship. One
 * timer serves both the order's own time and that pause, and when it ends, onTick queues a command
 * instead of changing the order itself. Rewards and costs are worked out at each read from the
 * goods, the faction and the settings of the order's type, so they need the goods to be still
 * there.
 */
using engine.core.actionProcessor.interfaces;
using engine.core.rules.orders;
using larkmoor.businesslogic.shipment.controllers;

namespace larkmoor.businesslogic.shipment.models;

/// <summary>What a ship at a pier asks for. When it has sailed, the pier waits for the next one.</summary>
public sealed class ShipmentOrderItem : IQueuedActionObject
{
    public const string INFO_OBJECT_ID_ATTR = "id";
    public const string INFO_META_ID_ATTR = "mi";
    public const string INFO_ITEMS_ATTR = "is";
    public const string INFO_TIME_ATTR = "t";
    public const string INFO_TYPE_ATTR = "tp";
    public const string INFO_ADDITIONAL_REWARD_ATTR = "ara";

    public const int STATUS_DEFAULT = ShipmentRules.WAITING;
    public const int STATUS_DECLINED = ShipmentRules.DECLINED;
    public const int STATUS_COMPLETED = ShipmentRules.COMPLETED;

    private const string TICKER = "ShipmentCustomerItem_";

    /// <summary>Milliseconds that the client leaves the server to be there first.</summary>
    private const long LATER = 3000;

    /// <summary>
    /// Filled at the first use of Config, and dropped when loadObjectInfo reads a type.
    /// </summary>
    private Json? _cachedConfig;
    private int _customerID = -1;

    /// <summary>
    /// Null until a time is first set and again after destroyOrder; an order that is read without a
    /// time keeps it, but reset.
    /// </summary>
    public EntityTick? orderTick { get; private set; }

    /// <summary>The server's second in which the next ship comes; -1 while one is here.</summary>
    public long timeToRefresh { get; private set; }
    public int orderStatus { get; private set; }
    public bool isCompleted => orderStatus == STATUS_COMPLETED;
    public bool isDeclined => orderStatus == STATUS_DECLINED;

    /// <summary>The number of its pier.</summary>
    public int orderID { get => _customerID; set => _customerID = value; }
    /// <summary>
    /// Outlives destroyOrder, so Config still answers for this type while the pier is waiting.
    /// </summary>
    public int orderBaseType { get; set; }

    /// <summary>Who asks.</summary>
    public ItemMeta? meta { get; set; }
    public List<ShipmentOrderPartItem>? orderItems { get; set; }

    /// <summary>What it brings besides, by item name and in its order.</summary>
    public Dictionary<string, long>? additionalRewards { get; set; }

    private static ShipmentManager manager => ShipmentManager.instance;
    private static long serverSeconds => TimeManager.instance.currentServerTimeInSeconds();

    // ---- reading ----

    public void loadObjectInfo(Json order)
    {
        // A field that is absent keeps its old value, so a partial answer changes just what it
        // names. Type and cached settings change together, or Config would go on answering for the
        // old type.
        if (order.has(INFO_TYPE_ATTR))
            (orderBaseType, _cachedConfig) = (order.getInt(INFO_TYPE_ATTR), null);
        orderID = order.getInt(INFO_OBJECT_ID_ATTR, orderID);
        if (order.has(INFO_META_ID_ATTR))
            meta = ObjectManager.getMetaById(order.getInt(INFO_META_ID_ATTR));
        if (order.has(INFO_ITEMS_ATTR))
            orderItems = [.. order[INFO_ITEMS_ATTR].Select(part => new ShipmentOrderPartItem(part))];
        if (order.has(INFO_ADDITIONAL_REWARD_ATTR))
            additionalRewards = order[INFO_ADDITIONAL_REWARD_ATTR].members.ToDictionary(reward => reward.Key, reward => (long)reward.Value.asInt());
        // Unlike the fields above, this is overwritten even when absent: -1 then says that a ship
        // is here.
        timeToRefresh = order.getLong("time_to_refresh", -1);
        orderStatus = order.getInt("order_status");
        // The timer comes last: what has passed already fires at once, and has to meet the whole order.
        if (order.has("time_to_refresh"))
            createOrderTick(timeToRefresh);
        else if (order.has(INFO_TIME_ATTR))
            createOrderTick(order.getLong(INFO_TIME_ATTR));
        else
            orderTick?.reset();
    }

    // ---- its time ----

    /// <param name="serverTime">In seconds.</param>
    public void createOrderTick(long serverTime)
    {
        // The timer is made once and then restarted. Its name takes orderID at that moment, so the
        // pier's number has to be set before.
        orderTick ??= new EntityTick(onTick, TICKER + orderID.ToString(CultureInfo.InvariantCulture), -1);
        orderTick.createTickFromServerTime(serverTime, LATER, true);
    }

    public void onTick() => GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(
        LarkmoorCommand.SHIPMENT_ORDER_TICK, new URLVariables("orderID", orderID.ToString(CultureInfo.InvariantCulture)), this);

    /// <summary>Whole seconds; 0 when nothing runs.</summary>
    public long getStatusTime() => orderTick is { isUndefined: false } ? orderTick.evalSecondsToFinish : 0;

    /// <summary>
    /// In milliseconds, while changeTimeToRefresh takes seconds. It moves the running timer alone
    /// and leaves timeToRefresh as it was; without a timer nothing happens.
    /// </summary>
    public void addTime(long milliseconds) => orderTick?.appendToCurrentTick(milliseconds);

    /// <summary>
    /// A negative difference brings the next ship nearer: 1000 and -300 give 700, and the timer is
    /// set anew. It needs a pause to be running, since -1 is no time to add to.
    /// </summary>
    public void changeTimeToRefresh(long difference)
    {
        timeToRefresh += difference;
        createOrderTick(timeToRefresh);
    }

    // ---- its end ----

    public void completeOrder() => leave(STATUS_COMPLETED, manager.getCompletedTime);
    public void declineOrder() => leave(STATUS_DECLINED, manager.getDeclinedTime);

    /// <summary>
    /// The old order and its timer go first, as destroyOrder would otherwise drop the timer of the
    /// new pause. At second 1000 a pause of 600 sets timeToRefresh to 1600.
    /// </summary>
    private void leave(int status, long pause)
    {
        destroyOrder();
        orderStatus = status;
        timeToRefresh = serverSeconds + pause;
        createOrderTick(timeToRefresh);
    }

    public void destroyOrder()
    {
        // Reset while it can still be reached; createOrderTick makes a new timer afterwards.
        orderTick?.reset();
        orderTick = null;
        (orderItems, meta, additionalRewards) = (null, null, null);
    }

    // ---- who asks ----

    public string factionName => meta == null ? "" : ShipmentRules.faction(meta);
    public ItemMeta? loyaltyPointsMeta => ObjectManager.getMetaByName(meta?.pointsName);
    public int boatID => ObjectManager.getMetaByName(factionName)?.boatId ?? 0;

    // ---- what its type says ----

    /// <summary>Empty for a type that isn't configured: such a ship costs nothing, and nobody steals from it.</summary>
    public Json Config => _cachedConfig ??= ShipmentRules.orderType(manager.config, orderBaseType);

    public bool canGetUrgencyReward => manager.isTradersTutorCompleted && ShipmentRules.isUrgent(Config, getStatusTime());
    /// <summary>
    /// The price depends on the number of prolongations counted for the order's type, not for this
    /// one order.
    /// </summary>
    public long prolongationCost => ShipmentRules.prolongationCost(Config, manager.prologationsCount(orderBaseType));

    /// <summary>In seconds.</summary>
    public long prolongationTime => ShipmentRules.prolongationTime(Config);

    public int pirateChance => Config.getInt("theft_chance");
    /// <summary>
    /// The setting is a pair, lowest and highest: [1, 3] makes steal roll between 1 and 3 lockets.
    /// </summary>
    public int minPirateLockets => Config["theft_reward"][0].asInt();
    public int maxPirateLockets => Config["theft_reward"][1].asInt();
    public Json pirateChests => Config["pirate_chests"];

    // ---- what it is worth ----

    private List<ShipmentOrderPartItem> parts => orderItems ?? [];

    /// <summary>
    /// Points times quantity, summed: 10 goods of 5 points and 4 of 3 points make 62. The cast
    /// comes before the product, so that it is counted in long.
    /// </summary>
    public long loyaltyReward => parts.Sum(part => (long)part.itemMeta!.shipmentCustomerPoints * part.requiredQuantity);

    /// <summary>In the coins of the trade league.</summary>
    public long coinsReward =>
        parts.Sum(part => ShipmentRules.sale(part.itemMeta!).Where(sale => sale.name == ShipmentRules.TRADE_COINS).Sum(sale => (long)sale.quantity * part.requiredQuantity));

    /// <summary>
    /// The fraction is cut off, not rounded: a penalty of 0.25 on 130 coins is 32.5 and costs 32.
    /// </summary>
    public int coinsDeclineCost => (int)(manager.getDecilnePenalty(factionName) * coinsReward);
    public int loyaltyDeclineCost => (int)(manager.getDecilnePenalty(factionName) * loyaltyReward);

    public List<ShipmentOrderData> orderItemsData => parts.ConvertAll(part => new ShipmentOrderData(part));

    /// <summary>All that it pays, as the player gets it.</summary>
    public List<ShipmentRewardData> rewardsData
    {
        get
        {
            // Without goods nothing is paid, not even the additional rewards.
            if (parts.Count == 0)
                return [];
            // A list, not a dictionary, so that items stay in the order in which the goods first
            // bring them.
            var sums = new List<(ItemMeta item, long sum)>();
            foreach (var part in parts)
            {
                // The multiplier already brings in the quantity of the good, so what comes back is
                // for all of it and isn't multiplied again below.
                foreach (var reward in GameContext.gameManager.rewardManager.collectAllRequirements(part.itemMeta!.dropRoot(), ShipmentRules.SELL, multiplier: part.requiredQuantity).rewards)
                {
                    int at = sums.FindIndex(entry => entry.item.id == reward.meta!.id);
                    long paid = manager.withBonuses(reward.meta!.itemName, (int)reward.requiredQuantity, factionName); // each good is paid, and rounded, by itself
                    if (at < 0)
                        sums.Add((reward.meta, paid));
                    else
                        sums[at] = (reward.meta, sums[at].sum + paid);
                }
            }
            // Additional rewards follow as they are, without bonuses and without being merged into
            // the sums above.
            return
            [
                .. sums.Select(entry => new ShipmentRewardData(entry.item, entry.sum)),
                .. (additionalRewards ?? []).Select(reward => new ShipmentRewardData(reward.Key, reward.Value)),
            ];
        }
    }

    /// <summary>
    /// Builds the whole rewardsData for one look, and gives 0 for an item that isn't in it.
    /// </summary>
    public long getRewardQuantity(ItemMeta item) => ShipmentRewardData.getReward(item, rewardsData)?.Quantity ?? 0;
}
