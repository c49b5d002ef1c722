/*
 * Keeps the client's picture of the piers: orders, daily prolongation counters, chest rewards and
 * the ships on view. An answer from the server enters through loadState, which has read replace
 * the data and then showShips bring the boats in line with it. One number ties everything
 * together: the index of a pier in the piers_ids setting is also the id of its order and the key
 * of its boat. Taps on a pier end in openWindow or in a message. The day tick only queues a
 * command, and the counters change when that command is processed.
 */
using engine.core.actionProcessor.interfaces;
using engine.core.rules.orders;
using larkmoor.businesslogic.shipment.models;
using larkmoor.configs;

namespace larkmoor.businesslogic.shipment.controllers;

/// <summary>
/// Merchant ships at the piers of the home farm. What the server has told stands here; what the player does about the orders and
/// what pirates make of them stands in the files beside this one.
/// </summary>
public sealed partial class ShipmentManager : IGameUpdatePipeline, IQueuedActionObject, IReloadable
{
    public const string SHIPMENT_WINDOW_NAME = "ShipmentOrderWindow";
    public const string VISIT_FRIENDS_WINDOW_NAME = "VisitFriendBonusWindow";

    public const string INFO_ORDERS_ATTR = "os";
    public const string INFO_DAY_UPDATE_TIME_ATTR = "dut";
    public const string INFO_PROLONGATED_ORDER_TYPES_ATTR = "pot";
    public const string INFO_LOYALTY_DATA_ATTR = "lda";
    public const string INFO_PIRATE_CHEST_REWARDS_ATTR = "pcra";
    public const string INFO_CURRENT_PIRATE_REWARD_ATTR = "cpra";
    public const string INFO_FREE_PROLONGATES_ATTR = "fpa";
    public const string INFO_PIRATE_TUTOR_COMPLETED = "ptc";

    /// <summary>Only the server uses it.</summary>
    public const string INFO_IS_FIRST_TRACKED_LOYALTY_LEVEL = "iftll";

    /// <summary>Rewards of further chests that were opened while one was on show.</summary>
    private const string INFO_NEXT_PIRATE_REWARDS_ATTR = "cpran";

    private const string DATA = "shipment_manager_data";
    /// <summary>
    /// An attribute beside "value" on the same element, not a key inside the state's JSON.
    /// </summary>
    private const string COMING = "create_ships";

    private readonly EntityTick _dayTick;
    private readonly TradersBoatsController _boatsController;
    /// <summary>
    /// Null until a state with orders has been read; readers therefore go through orders, getOrder
    /// or a null check.
    /// </summary>
    private List<ShipmentOrderItem>? _orders;
    private Dictionary<string, int> _prolongationHistory = [];
    private List<ShipmentPirateChestRewardItem>? _pirateChestRewards = [];
    private int _freeProlongatesToday;
    private bool _pirateTutorCompleted;

    public ShipmentManager()
    {
        _dayTick = new EntityTick(onTick, "ShipmentManagerTicker", -1);
        _boatsController = new TradersBoatsController(this);
    }

    public static ShipmentManager instance => GameRoot.single<ShipmentManager>();

    private static IFarmFacts farm => FarmFacts.instance;
    private static StorageManager barn => GameContext.gameManager.storageManager;
    private static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;
    private static ActionsQueue queue => GameActionProcessor.instance.actionsQueue;

    // ---- who is there ----

    public TradersBoatsController boatsController => _boatsController;
    public ShipmentLoyaltyManager loyaltyManager => ShipmentLoyaltyManager.instance;
    public UIWindow? shipmentOrderWindow => GameContext.windowsManager?.getOpenedWindowInstance(SHIPMENT_WINDOW_NAME);

    public IReadOnlyList<ShipmentOrderItem> orders => _orders ?? [];
    public ShipmentOrderItem? getOrder(int orderId) => _orders?.Find(order => order.orderID == orderId);

    public ObjectBase? firstPier => getPier(0);

    /// <summary>The first at which somebody waits for goods, or else the first of all.</summary>
    public ObjectBase? pierWithShip => _orders?.Find(static order => order is { isDeclined: false, isCompleted: false }) is { } order ? getPier(order.orderID) : firstPier;

    /// <summary>
    /// Null for an unknown type or one with an empty name. Otherwise it is the first object in the
    /// world with that item name.
    /// </summary>
    private ObjectBase? getPier(int number) => ObjectManager.getMetaById(config["piers_ids"][number].asInt()) is { itemName.Length: > 0 } pier
        ? GameContext.world.objects.getFirstByItemName(pier.itemName) : null;

    /// <summary>The number of a pier; below 0 for anything else.</summary>
    private int pierOf(int typeId) => config["piers_ids"].Select(id => id.asInt()).ToList().IndexOf(typeId);

    public bool isPier(string? itemName) => ObjectManager.getMetaByName(itemName) is { } item && pierOf(item.id) >= 0;

    /// <summary>The peoples of traders, as their window shows them.</summary>
    public List<FactionItem> factionsData => [.. LarkmoorDynamicConfig.instance.FactionLoyaltySettings["factions"].Select(id => new FactionItem(id.asInt()))];

    // ---- the settings ----

    public Json config => LarkmoorDynamicConfig.instance.ShipmentSettings;
    public bool isVideoEnable => GameContext.gameManager.rewardedVideoManager?.adIsAvailableAndConfigAllows(config, "video_enable") == true;
    public int speedUpCharacterId => config.getInt("speed_up_character_id");
    /// <summary>
    /// False while there is no task manager. Until it is true, pirates cannot steal an order and no
    /// ship can be sent away.
    /// </summary>
    public bool isTradersTutorCompleted => GameContext.gameManager.taskManager?.isTaskCompleted(config.getInt("traders_tutor_last_task")) == true;

    /// <summary>
    /// The cast cuts off a fraction, so a bonus of 2.9 gives 2 free prolongations.
    /// </summary>
    public int maxFreeProlongatesPerDay => (int)farm.added(ShipmentRules.FREE_PROLONGATIONS);
    /// <summary>
    /// With a maximum of 2, counts 0 and 1 are still free and count 2 is not.
    /// </summary>
    public bool freeProlongAvailable => _freeProlongatesToday < maxFreeProlongatesPerDay;
    /// <summary>
    /// On the client this grows only when a prolongation is paid for in premium currency, not for
    /// free or video ones. A type without a record gives 0.
    /// </summary>
    public int prologationsCount(int orderType) => _prolongationHistory.GetValueOrDefault(keyOf(orderType));

    public int prolongationForVideoItemId => idOf("prolongation_for_video_item");
    public int prolongationForVideoCost => config.getInt("prolongation_for_video_cost");

    public int speedUpCompletedOrderTime => config.getInt("speed_up_completed_order_time");
    public int speedUpCompletedOrderForPremiumCost => config.getInt("speed_up_completed_order_for_premium_cost");
    public int speedUpCompletedOrderForVideoItemId => idOf("speed_up_completed_order_for_video_item");
    public int speedUpCompletedOrderForVideoCost => config.getInt("speed_up_completed_order_for_video_cost");
    public int speedUpDeclinedOrderTime => config.getInt("speed_up_declined_order_time");
    public int speedUpDeclinedOrderForPremiumCost => config.getInt("speed_up_declined_order_for_premium_cost");
    public int speedUpDeclinedOrderForVideoItemId => idOf("speed_up_declined_order_for_video_item");
    public int speedUpDeclinedOrderForVideoCost => config.getInt("speed_up_declined_order_for_video_cost");
    public long getCompletedTime => config.getLong("completed_time");
    public long getDeclinedTime => config.getLong("declined_time");

    public int getSpeedUpCompletedDeclinedTimeSec(ShipmentOrderItem order) => ofPause(order, speedUpCompletedOrderTime, speedUpDeclinedOrderTime);
    public int getSpeedUpCompletedDeclinedPremiumCost(ShipmentOrderItem order) => ofPause(order, speedUpCompletedOrderForPremiumCost, speedUpDeclinedOrderForPremiumCost);
    public int getSpeedUpCompletedDeclinedVideoItemId(ShipmentOrderItem order) => ofPause(order, speedUpCompletedOrderForVideoItemId, speedUpDeclinedOrderForVideoItemId);
    public int getSpeedUpCompletedDeclinedVideoCost(ShipmentOrderItem order) => ofPause(order, speedUpCompletedOrderForVideoCost, speedUpDeclinedOrderForVideoCost);

    /// <summary>
    /// The pause after a filled order and the one after a declined order have separate settings. A
    /// ship that still waits gets -1, which canPay refuses as an item id.
    /// </summary>
    private static int ofPause(ShipmentOrderItem order, int completed, int declined) => order.isCompleted ? completed : order.isDeclined ? declined : -1;

    /// <summary>0 for an item that nobody has.</summary>
    private int idOf(string key) => ObjectManager.getMetaByName(config.getText(key))?.id ?? 0;

    private static string keyOf(int orderType) => orderType.ToString(CultureInfo.InvariantCulture);

    // ---- reading ----

    public void loadState(GameAction action)
    {
        // An answer without shipment data, or without its value, leaves orders and ships as they
        // are.
        if (StateManager.findElement(action, DATA) is not { } element || !element.hasAttribute("value"))
            return;
        read(Json.parse(element.getAttribute("value").value ?? ""));
        // Runs after read, because it compares the new orders with the boats already there.
        showShips(element.hasAttribute(COMING) ? Json.parse(element.getAttribute(COMING).value ?? "") : Json.empty);
    }

    /// <summary>
    /// Keys are short, and a part that the state leaves out mostly keeps its old value, so an
    /// answer may carry only some of them. The prolongation history is the exception: it is built
    /// anew on each read.
    /// </summary>
    private void read(Json state)
    {
        if (state.has(INFO_ORDERS_ATTR))
        {
            // Ticks of the old orders are reset before the list is dropped. A tick command already
            // queued for one of them is skipped later, since processLocalOrderTick looks for its
            // order in the new list.
            _orders?.ForEach(order => order.orderTick?.reset());
            // The list is filled with blank orders first, so _orders already has its new length
            // while each order loads its own entry: order 0 from entry 0, and so on.
            _orders = [.. state[INFO_ORDERS_ATTR].Select(_ => new ShipmentOrderItem())];
            for (int i = 0; i < _orders.Count; i++)
                _orders[i].loadObjectInfo(state[INFO_ORDERS_ATTR][i]);
        }
        if (state.has(INFO_DAY_UPDATE_TIME_ATTR))
            _dayTick.createTickFromServerTime(state[INFO_DAY_UPDATE_TIME_ATTR], 0, true);
        _prolongationHistory = state[INFO_PROLONGATED_ORDER_TYPES_ATTR].members.ToDictionary(type => type.Key, type => type.Value.asInt());
        // Loyalty points belong to the loyalty manager; people not named in this object keep
        // theirs.
        if (state.has(INFO_LOYALTY_DATA_ATTR))
            loyaltyManager.loadState(state[INFO_LOYALTY_DATA_ATTR]);
        if (state.has(INFO_PIRATE_CHEST_REWARDS_ATTR))
            readChests(state[INFO_PIRATE_CHEST_REWARDS_ATTR]);
        if (state.has(INFO_CURRENT_PIRATE_REWARD_ATTR))
            readOpenedChests(state[INFO_CURRENT_PIRATE_REWARD_ATTR], state[INFO_NEXT_PIRATE_REWARDS_ATTR]);
        // The present count is the fallback, so a state without this key does not give free
        // prolongations back.
        _freeProlongatesToday = state.getInt(INFO_FREE_PROLONGATES_ATTR, _freeProlongatesToday);
        _pirateTutorCompleted = state.getBool(INFO_PIRATE_TUTOR_COMPLETED, _pirateTutorCompleted);
    }

    /// <param name="coming">Piers whose ships are only just arriving.</param>
    private void showShips(Json coming)
    {
        // Boats exist only on the home farm. Elsewhere the orders are still kept, but nothing is
        // drawn for them.
        if (!GameContext.gameManager.locationManager.isAtHome)
        {
            _boatsController.destroyAllShips();
            return;
        }
        // Only waiting orders without a boat get one, so reading the state twice does not put a
        // second ship at a pier.
        foreach (var order in orders.Where(order => order is { isDeclined: false, isCompleted: false } && _boatsController.getBoatById(keyOf(order.orderID)) == null))
        {
            // A pier named in the coming list gets a ship that sails in; at the others it already
            // stands. With coming [1] and orders 0 and 1, only the ship of order 1 arrives.
            if (coming.Any(pier => pier.asInt() == order.orderID))
                _boatsController.addBoatToDock(order.orderID, order.boatID);
            else
                _boatsController.addAlreadyStandBoat(order.orderID, order.boatID);
        }
    }

    /// <summary>The player looks at another place.</summary>
    public void onFieldChanged()
    {
        // Coming home adds no ships here; showShips does that when the next state is loaded.
        if (!GameContext.gameManager.locationManager.isAtHome)
            _boatsController.destroyAllShips();
    }

    /// <summary>All objects of the world are gone, and the answer will bring the ships back.</summary>
    public void onReload()
    {
        _boatsController.destroyAllShips();
        _openedChests.Clear();
    }

    /// <summary>
    /// Nothing is reset yet: the counters are cleared in processLocalDayTick once the queue gets to
    /// the command.
    /// </summary>
    public void onTick() => queue.enqueueActionWithObject(LarkmoorCommand.SHIPMENT_DAY_TICK, null, null);

    // ---- a tap on a pier or a ship ----

    public void openPierWindow(int pierTypeId)
    {
        // Turns the type of the tapped object into the pier's index, which is the order id. If
        // piers_ids were [40, 41, 42], type 41 would give 1 and type 99 would give -1.
        int pier = pierOf(pierTypeId);
        // Three outcomes: no order means an empty pier, a ship still docking or already leaving
        // gets its own message, and only otherwise does the window open. A filled or declined
        // order also opens it, once its ship has gone.
        if (getOrder(pier) is not { } order)
            windows.showDidozoDialogWindow(GameContext.text["pierIsEmptyText"]);
        else if (_boatsController.getBoatById(keyOf(pier)) is var ship && (_boatsController.isDocking(ship) || _boatsController.isSailingAway(ship)))
            windows.showDidozoDialogWindow(GameContext.text["msgEmptyPier"]);
        else
            openWindow(order);
    }

    /// <summary>
    /// Takes the order id directly and does not look at the boat, so the window opens even while
    /// the ship is moving.
    /// </summary>
    public void openPierWindowByID(int orderId)
    {
        if (getOrder(orderId) is { } order)
            openWindow(order);
        else
            windows.showDidozoDialogWindow(GameContext.text["pierIsEmptyText"]);
    }

    private static void openWindow(ShipmentOrderItem order) => GameEventManager.instance.dispatchOpenWindow(new(SHIPMENT_WINDOW_NAME, new() { ["order"] = order }));
}
