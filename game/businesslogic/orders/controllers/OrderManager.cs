/*
 * Holds the places of the order board and carries out the player's commands on them. loadState
 * rebuilds the orders and the places had by video from an answer, then sets a single tick to the
 * earliest moment when something is due; that tick queues ORDER_BOARD_TICK. The processLocal
 * methods check the order first, and either skip the action or change the orders, the storage and
 * the board view. Server time is counted in seconds here and client time in milliseconds, so the
 * two mustn't be mixed.
 */
using engine.core.managers.ads;
using engine.core.rules.orders;
using larkmoor.businesslogic.orders.models;

namespace larkmoor.businesslogic.orders.controllers;

/// <summary>The order board. The server writes the orders; here they are filled, thrown away and waited for.</summary>
public sealed class OrderManager : IGameUpdatePipeline, IReloadable
{
    public const string INFO_ORDER_PLACES_BY_VIDEO = "iopbv";

    private const string BOARD = "order_data";
    private const string CONFIG = "order_board_config";
    private const uint REFUSED = 0xFF0000;

    /// <summary>
    /// One tick serves the whole board, so it has to stand at the earliest moment of all; loadState
    /// and refreshAt see to that.
    /// </summary>
    private readonly EntityTick _fasterTickEntity;
    /// <summary>
    /// Null until a board has been read; ordersData is empty and the board view isn't drawn until
    /// then.
    /// </summary>
    private List<OrderDetailBase>? _orderData;
    /// <summary>
    /// When each place had by video ends, in server seconds, soonest first. The pairing with places
    /// in loadState and the removal in processLocalTick both rely on that order.
    /// </summary>
    private List<long> _orderPlacesByVideo = [];

    public OrderManager()
    {
        _fasterTickEntity = new EntityTick(updateOrderData, "OrderManager_fasterTick", -1);
        // What lies in the barn may decide whether an order can be filled, so the board is drawn
        // again when it changes.
        GameEventManager.instance.onStorageItemsUpdate += updateOrderBoardView;
    }

    public static OrderManager instance => GameRoot.single<OrderManager>();

    private static StorageManager barn => GameContext.gameManager.storageManager;
    private static RewardedVideoManager? videos => GameContext.gameManager.rewardedVideoManager;
    private static long serverSeconds => TimeManager.instance.currentServerTimeInSeconds();
    /// <summary>
    /// The clock for newOrderTime and the tick; ends of video places have to be converted to it.
    /// </summary>
    private static long clientTime => GameRoot.current.clock.milliseconds;

    // ---- the settings ----

    private static Json config => GameContext.dynamicConfig.gameSettings[CONFIG];

    public int defaultOrderPlaceCount => config.getInt("default_order_place_count");
    public int getMaxOrdersPerLevel => OrderRules.maxPlaces(config, GameContext.gameManager.userManager.player.level);
    public long newOrderPlaceLifeTime => config.getLong("new_order_place_life_time");
    public string addNewOrderPlaceVideoItem => config.getText("add_new_order_place_video_item");
    public int addNewOrderPlaceVideoItemId => idOf("add_new_order_place_video_item");
    public int addNewOrderPlaceCostByVideo => config.getInt("add_new_order_place_cost_by_video");
    public int speedUpDeclinedOrderForVideoItemId => idOf("speed_up_declined_order_for_video_item");
    public int speedUpDeclinedOrderForVideoCost => config.getInt("speed_up_declined_order_for_video_cost");
    public long speedUpDeclinedOrderTime => config.getLong("speed_up_declined_order_time");
    public int speedUpCompletedOrderForVideoItemId => idOf("speed_up_completed_order_for_video_item");
    public int speedUpCompletedOrderForVideoCost => config.getInt("speed_up_completed_order_for_video_cost");
    public long speedUpCompletedOrderTime => config.getLong("speed_up_completed_order_time");
    public long getCompletedTime => OrderRules.completedTime(config);
    public long getDeclinedTime => OrderRules.declinedTime(config);
    public bool isVideoEnable => videos?.adIsAvailableAndConfigAllows(config, "video_enable") == true;
    public bool isInterstitialVideoEnable => videos?.adInterstitialIsAvailableAndConfigAllows(config, "video_enable") == true;

    /// <summary>
    /// Gives 0 when the settings name no known item.
    /// </summary>
    private static int idOf(string key) => ObjectManager.getMetaByName(config.getText(key))?.id ?? 0;

    // ---- the places ----

    public List<OrderDetailBase> ordersData => _orderData ?? [];
    /// <summary>
    /// As places are counted from 0, this is also the index of the first one not in use.
    /// </summary>
    public int currentOrdersCount => Math.Min(defaultOrderPlaceCount + _orderPlacesByVideo.Count, OrderRules.PLACES);

    /// <summary>Those that the player's level fills, those that he has for a while, and one that he could have.</summary>
    public List<OrderDetailBase> shownOrders =>
        [.. ordersData.Where((order, index) => isBought(index) || (index < currentOrdersCount ? order.id > 0 : canAddTimeLimitedSlotByVideo(index)))];

    /// <summary>
    /// With 5 default places and 2 by video, indexes 5 and 6 are bought, and 7 is the one that
    /// could be added.
    /// </summary>
    public bool isBought(int index) => index >= defaultOrderPlaceCount && index < currentOrdersCount;

    public int activeOrdersCount => ordersData.Count(order => !order.isEmpty);
    public bool isTickTimeUndefined => _fasterTickEntity.isUndefined;
    public bool isEnoughVideoItemForAddSlot => barn.isEnoughItem(addNewOrderPlaceVideoItemId, addNewOrderPlaceCostByVideo);

    /// <summary>What clans and potions add to the pay.</summary>
    public float coinMult => ((IFarmFacts)FarmFacts.instance).factor(OrderRules.COINS);
    public float expMult => ((IFarmFacts)FarmFacts.instance).factor(OrderRules.EXPERIENCE);

    /// <summary>The first place that isn't in use can be had for a while.</summary>
    public bool canAddTimeLimitedSlotByVideo(int index) => isInterstitialVideoEnable && index == currentOrdersCount && currentOrdersCount < getMaxOrdersPerLevel;

    /// <summary>
    /// Commands count orders from 1 and the list from 0. A number outside the list gives null,
    /// which the callers turn down like an order in the wrong state.
    /// </summary>
    private OrderDetailBase? orderIn(GameAction action) => ordersData.ElementAtOrDefault(NumberHelper.IntParse(action.urlVars["orderNumber"]!) - 1);

    // ---- reading ----

    public void loadState(GameAction action)
    {
        if (StateManager.findElement(action, BOARD) is not { } element)
            return;
        // Read before the orders, because currentOrdersCount depends on it further down.
        if (element.hasAttribute("order_manager_data"))
            _orderPlacesByVideo = [.. Json.parse(element.getAttribute("order_manager_data").value ?? "")[INFO_ORDER_PLACES_BY_VIDEO].Select(end => end.asLong()).Order()];
        if (!element.hasAttribute("value"))
            return;
        // The old orders and the tick are cleared before the list is replaced, so that nothing set
        // for them remains.
        _fasterTickEntity.reset();
        _orderData?.ForEach(order => order.reset());
        var places = Json.parse(element.getAttribute("value").value ?? "");
        // A missing key becomes an empty order, so the list has exactly OrderRules.PLACES entries
        // and order number n stays at index n - 1.
        _orderData = [.. Enumerable.Range(1, OrderRules.PLACES).Select(number => $"{number}")
            .Select(key => places[key].isNull ? OrderDetailBase.createEmpty() : new OrderDetailBase().loadFromJSON(places[key]))];
        // The earliest new order, or -1 when none is awaited.
        long next = _orderData.Where(order => order.newOrderTime > 0).Select(order => order.newOrderTime).DefaultIfEmpty(-1).Min();
        // The place that ends soonest is the last one in use: with 5 default places and 2 ends,
        // index 6 gets the first end and index 5 the second.
        for (int i = 0; i < _orderPlacesByVideo.Count && currentOrdersCount - 1 - i >= 0; i++)
            _orderData[currentOrdersCount - 1 - i].placeOrderLifeTime = _orderPlacesByVideo[i];
        if (_orderPlacesByVideo.Count > 0)
        {
            // From server seconds to client milliseconds: an end of 1060 when the server says 1000
            // lies 60000 ahead of clientTime.
            long end = clientTime + (_orderPlacesByVideo[0] - serverSeconds) * 1000;
            next = next < 0 ? end : Math.Min(next, end);
        }
        updateOrderBoardView();
        if (next != -1)
            GameContext.gameManager.whenAllHaveRead(() => _fasterTickEntity.updateTick(next, true));
    }

    public void onReload()
    {
        _orderData?.ForEach(order => order.reset());
        _fasterTickEntity.reset();
        orderBoardView = null;
    }

    /// <summary>Something on the board is due.</summary>
    private static void updateOrderData() => GameActionProcessor.instance.actionsQueue.enqueueAction(LarkmoorCommand.ORDER_BOARD_TICK);

    /// <summary>
    /// Moves the tick only forward in time. With it at 5000, a moment of 8000 changes nothing and
    /// 3000 takes its place.
    /// </summary>
    private void refreshAt(long moment)
    {
        if (_fasterTickEntity.isUndefined || moment < _fasterTickEntity.milliseconds)
            _fasterTickEntity.updateTick(moment, true);
    }

    // ---- the board on the map ----

    /// <summary>None while no post stands there.</summary>
    public TradePostBase? orderBoardView { get; private set; }

    public void attachOrderBoard(TradePostBase board)
    {
        orderBoardView = board;
        updateOrderBoardView();
    }

    /// <summary>
    /// Only the current board is let go, so a late call for an earlier one doesn't drop its
    /// successor.
    /// </summary>
    public void detachOrderBoard(ObjectBase board)
    {
        if (orderBoardView == board)
            orderBoardView = null;
    }

    /// <summary>
    /// Needs both orders and a board. loadState and attachOrderBoard each call it, so whichever
    /// comes second draws.
    /// </summary>
    public void updateOrderBoardView()
    {
        if (_orderData != null)
            orderBoardView?.initOrdersDisplay(_orderData.ConvertAll(order => order.isReady));
    }

    /// <summary>
    /// For an order that isn't in the right state: the player is told so at the board. Where items
    /// are lacking, the action is only skipped.
    /// </summary>
    private void refuse(GameAction action)
    {
        action.skip();
        orderBoardView?.popup(GameContext.text["nothing_to_do"], REFUSED);
    }

    // ---- filling an order ----

    public void processLocalCompleteOrder(GameAction action)
    {
        if (orderIn(action) is not { isReady: true } order)
        {
            refuse(action);
            return;
        }
        // Copied into an array now, because the event needs the goods and the order is emptied
        // before this method ends.
        var goods = order.orderItems.Select(good => KeyValuePair.Create(good.itemMeta!.itemName, good.count)).ToArray();
        var rewards = GameContext.gameManager.rewardManager;
        foreach (var good in order.orderItems)
        {
            // These variables are the input of the reward calls below and are overwritten for each
            // good, so they must be set before those calls; after the loop quantity goes back to
            // 1.
            action.urlVars["quantity"] = good.count.ToString(CultureInfo.InvariantCulture);
            action.urlVars["className"] = good.itemMeta!.itemName;
            action.urlVars["coinsMult"] = coinMult.ToString(CultureInfo.InvariantCulture);
            action.urlVars["expMult"] = expMult.ToString(CultureInfo.InvariantCulture);
            var root = rewards.dropRootOf(good.itemMeta);
            rewards.processActionRewards(good.itemMeta, root, OrderRules.SELL, action);
            rewards.processActionRewards(null, root, OrderRules.SELL_REWARD, action);
        }
        action.rewards.AddRange(order.additionalRewards);
        action.rewards.AddRange(order.additionalTimeRewards ?? []);
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
        action.urlVars["quantity"] = "1";
        string customer = order.character?.itemName ?? "";
        action.events.Add(new TaskEvent("order_complete", customer, prms: new() { ["orderItems"] = goods }));
        action.events.Add(new TaskEvent(order.additionalTimeRewards is { Count: 0 } ? "base_order_complete" : "time_order_complete", customer));
        GameContext.sound?.playSound(engine.core.sound.Sounds.coinsTradePostCollect);
        // Rewards and events have taken what they need from the order by now; emptying it sooner
        // would lose the customer and the goods.
        order.reset();
        order.makeEmpty();
        completeOrderTriggers();
        order.newOrderTime = clientTime + getCompletedTime;
        refreshAt(order.newOrderTime);
        updateOrderBoardView();
    }

    /// <summary>A potion may wait for orders that are filled; it shows itself at the board.</summary>
    public Action<ObjectBase>? orderCompleteTrigger { get; set; }

    public void completeOrderTriggers()
    {
        if (orderBoardView is { } board)
            orderCompleteTrigger?.Invoke(board);
    }

    // ---- throwing one away ----

    public void processLocalDeclinedOrder(GameAction action)
    {
        if (orderIn(action) is not { isEmpty: false, isDeclined: false } order)
        {
            refuse(action);
            return;
        }
        // Unlike a filled order, this one isn't made empty; it only gets the time at which the
        // next one comes.
        order.reset();
        order.newOrderTime = clientTime + getDeclinedTime;
        refreshAt(order.newOrderTime);
        updateOrderBoardView();
    }

    public void processLocalRemoveAdditionalReward(GameAction action)
    {
        // Too early, or with nothing left to remove, the command is skipped without a word to the
        // player. The null set below makes a repeated command end here as well.
        if (orderIn(action) is not { additionalTimeRewards: not null, isEmpty: false, isDeclined: false } order || serverSeconds < order.rewardDeleteTime)
        {
            action.skip();
            return;
        }
        order.additionalTimeRewards = null;
        updateOrderBoardView();
    }

    // ---- waiting less ----

    public void processLocalSpeedUpDeclinedOrder(GameAction action) => speedUp(
        action, orderIn(action) is { isDeclined: true } order ? order : null, speedUpDeclinedOrderForVideoItemId, speedUpDeclinedOrderForVideoCost, speedUpDeclinedOrderTime);

    /// <summary>
    /// An order that waits after being filled carries both flags, so the check for declined ones
    /// would accept it too; the command decides which price and time apply.
    /// </summary>
    public void processLocalSpeedUpCompletedOrder(GameAction action) => speedUp(
        action, orderIn(action) is { isDeclined: true, isCompleted: true } order ? order : null, speedUpCompletedOrderForVideoItemId, speedUpCompletedOrderForVideoCost,
        speedUpCompletedOrderTime);

    private void speedUp(GameAction action, OrderDetailBase? order, int itemId, int cost, long time)
    {
        if (order == null)
        {
            refuse(action);
            return;
        }
        // With a cost of 0 one such item must still be in the barn, though none is taken.
        if (!barn.isEnoughItem(itemId, Math.Max(cost, 1)))
        {
            action.skip();
            return;
        }
        barn.addItemToStorage(ObjectManager.getMetaById(itemId), -cost);
        // The time is negated to bring the new order nearer; open windows are then refreshed to
        // show it.
        order.changeTimeToRefresh(-time);
        GameContext.windowsManager.refreshOpened();
    }

    // ---- one more place ----

    public void addOrderPlaceByVideo(int orderNumber) => GameActionProcessor.instance.actionsQueue.enqueueAction(
        LarkmoorCommand.ADD_ORDER_PLACE_BY_VIDEO, new URLVariables("orderNumber", orderNumber.ToString(CultureInfo.InvariantCulture)));

    public void processLocalAddOrderPlaceByVideo(GameAction action)
    {
        // Checked when the command runs, since the ad, the places or the items may have changed
        // after it was queued.
        if (!canAddTimeLimitedSlotByVideo(NumberHelper.IntParse(action.urlVars["orderNumber"]!)) || !isEnoughVideoItemForAddSlot)
        {
            action.skip();
            return;
        }
        barn.addItemToStorage(ObjectManager.getMetaById(addNewOrderPlaceVideoItemId), -addNewOrderPlaceCostByVideo);
        // The end is in server seconds: at 1000 with a life time of 3600 it is 4600. It goes last,
        // behind places that were taken earlier.
        _orderPlacesByVideo.Add(serverSeconds + newOrderPlaceLifeTime);
    }

    public void processLocalTick()
    {
        // The first entry ends soonest, so while it lasts the others do too. Taking it out also
        // lowers currentOrdersCount, unless that is held at OrderRules.PLACES.
        if (_orderPlacesByVideo.Count > 0 && _orderPlacesByVideo[0] < serverSeconds)
            _orderPlacesByVideo.RemoveAt(0);
    }
}
