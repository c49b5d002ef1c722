/*
 * Carries an order from the player's deed to its effect. Methods such as completeOrder or
 * prolongateOrder check the deed and queue a command with the order's id; the matching
 * processLocal method finds the order again, checks once more and either skips the action or
 * applies it. Prices and goods mostly go onto action.rewards, taken as negative quantities, while
 * loyalty points and video items are changed at once. Filling or declining leaves the order in the
 * list for its pause, which can be shortened; processLocalOrderTick finally removes it.
 */
using engine.core.analytics;
using engine.core.rules.orders;
using larkmoor.businesslogic.shipment.models;
using larkmoor.businesslogic.shipment.views;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.businesslogic.shipment.controllers;

// The life of an order: it is filled, or its ship is sent away, or asked to stay. Each deed asks first, and is looked at again when it
// is applied, since meanwhile the ship may have left.
public sealed partial class ShipmentManager
{
    public const string SPEED_UP_BUTTON = "speed_up_button";
    /// <summary>
    /// Also sent as the source of a prolongation. Only this value means payment by video; any other
    /// one, or none, takes the free or premium way.
    /// </summary>
    public const string SPEED_UP_FOR_VIDEO_BUTTON = "speed_up_for_video_button";

    private const string ORDER = "orderID", SOURCE = "source", BY_VIDEO = "byVideo";
    private const string PAYMENT_SET = "shipment_pay_set_pier";

    /// <summary>The window has asked before; only coins that went meanwhile are missing here. It is the same in all languages.</summary>
    private const string NOT_ENOUGH_TRADE_COINS = "Необходимо {0} монет торговой лиги.";
    private const int PLAIN = -1;

    /// <summary>Takes an offer away that was made for a ship.</summary>
    public Action<string>? removePaymentSet { get; set; }

    private static ItemMeta gold => ObjectManager.getMetaByName(ResourceNames.PREMIUM_CURRENCY)!;
    private static long tradeCoins => ((users.models.LarkmoorGameUser)GameContext.gameManager.userManager.player).shipmentTopPoints;

    /// <summary>
    /// A missing or unreadable id gives null, just like an order that has gone, so callers need a
    /// single check before they skip.
    /// </summary>
    private ShipmentOrderItem? orderOf(GameAction action) => int.TryParse(action.urlVars[ORDER], out int id) ? getOrder(id) : null;

    /// <summary>
    /// Each command carries the order's id as text, which orderOf parses again. The optional name
    /// and value add one more field, such as the source or byVideo.
    /// </summary>
    private bool send(string command, ShipmentOrderItem order, string? name = null, string? value = null, Dictionary<string, object>? clientParams = null)
    {
        var fields = new URLVariables(ORDER, order.orderID.ToString(CultureInfo.InvariantCulture));
        if (name != null)
            fields[name] = value;
        return queue.enqueueActionWithObject(command, fields, this, clientParams: clientParams);
    }

    // ---- what an order pays ----

    public int processItemRewardOnLoyaltyBonus(string itemName, int quantity, string factionName) =>
        ShipmentRules.withLoyalty(itemName, quantity, loyaltyManager.loyaltyLevelsConfig, loyaltyManager.levelOf(factionName));

    public int processItemRewardOnVipBonus(string itemName, int quantity) => ShipmentRules.withRank(farm, itemName, quantity);
    public int processCoinsRewardOnUnionBuffBonus(string itemName, int quantity) => ShipmentRules.withClan(farm, itemName, quantity);

    /// <summary>
    /// Loyalty comes first, then rank, then clan. Each step works on the whole number the last one
    /// returned, so changing the order can change the result.
    /// </summary>
    public int withBonuses(string itemName, int quantity, string factionName) =>
        processCoinsRewardOnUnionBuffBonus(itemName, processItemRewardOnVipBonus(itemName, processItemRewardOnLoyaltyBonus(itemName, quantity, factionName)));

    public float getDecilnePenalty(string factionName) => ShipmentRules.declinePenalty(config, loyaltyManager.loyaltyLevelsConfig, loyaltyManager.levelOf(factionName));

    // ---- filling it ----

    public bool canCompleteOrder(ShipmentOrderItem? order, bool withMessages)
    {
        if (order == null)
            return false;
        var missing = (order.orderItems ?? []).FindAll(part => !part.isEnoughAtBarn)
            .ConvertAll(part => new ResourceError(ResourceError.INSUFFICIENT_RESOURCE, part.itemMeta, part.requiredQuantity, part.barnCount));
        if (missing.Count > 0 && withMessages)
            LarkmoorEnoughResourceInfoHelper.instance.showResWindow(missing, EnoughResourceInfoHelperType.TYPE_RES);
        return missing.Count == 0;
    }

    public void completeOrder(ShipmentOrderItem order, Dictionary<string, object>? clientParams)
    {
        if (canCompleteOrder(order, false))
            send(LarkmoorCommand.SHIPMENT_COMPLETE_ORDER, order, clientParams: clientParams);
    }

    public void processLocalCompleteOrder(GameAction action)
    {
        if (orderOf(action) is not { isDeclined: false, isCompleted: false, meta: { } customer } order)
        {
            action.skip();
            return;
        }
        // A chance of 30 means that a roll of 30 or less brings the pirates. Before the traders'
        // tutorial is done no roll is made at all, and until the pirate one is done the chance
        // comes from the settings. The roll precedes the check of goods, so pirates can strike
        // even when the barn is short.
        if (isTradersTutorCompleted && farm.roll(1, 100, ShipmentRules.ROLLS) <= (_pirateTutorCompleted ? order.pirateChance : config.getInt("pirate_tutor_chance")))
        {
            steal(action, order);
            return;
        }
        if (!canCompleteOrder(order, false))
        {
            action.skip();
            return;
        }
        _boatsController.sailAwayBoat(order.orderID);
        // Parts are sold one after another, and each may raise the loyalty level, so a later part
        // can be paid at a better level than an earlier one.
        foreach (var part in order.orderItems ?? [])
            sell(action, order, part);
        // These extras are added as they stand, without loyalty, rank or clan bonuses; a fraction
        // is cut off.
        foreach (var (name, quantity) in order.additionalRewards ?? [])
            action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(name), (int)quantity, LarkmoorTransactionManager.SHIPMENT));
        if (order.canGetUrgencyReward)
        {
            // Set on the action before its rewards are processed, so the action is already marked
            // as urgent by then.
            action.urlVars[ShipmentRules.URGENT] = "true";
            GameContext.gameManager.rewardManager.processActionRewards(null, order.Config, "urgency_reward", action);
            windows.showDidozoDialogWindow(GameContext.text["shipmentUrgencyRewardDesc"]);
        }
        closeOffers(order);
        action.events.Add(new TaskEvent("ship_order_complete", customer.itemName, 0, 1));
        // The order is not taken out of the list here, since the speed-up command must still find
        // it by its id.
        order.completeOrder();
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
        GameContext.sound?.playSound(Sounds.shipmentOrderComplete, 0, -1, 0);
    }

    private void sell(GameAction action, ShipmentOrderItem order, ShipmentOrderPartItem part)
    {
        var (good, count, faction) = (part.itemMeta!, part.requiredQuantity, order.factionName);
        // The price is multiplied by the count before the bonuses: 5 coins for each of 12 goods go
        // in once as 60, not twelve times as 5. This runs before points are given, so the part is
        // paid at the level held until now.
        foreach (var (name, quantity) in ShipmentRules.sale(good))
            action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(name), withBonuses(name, quantity * count, faction), PLAIN));
        // At a level that can grow no further no points are added, but the goods are still sold.
        if (loyaltyManager.canGiveLoyaltyReward(faction))
        {
            int before = loyaltyManager.levelOf(faction);
            loyaltyManager.giveLoyaltyPoints(order.meta!.pointsName ?? "", good.shipmentCustomerPoints * count);
            int after = loyaltyManager.levelOf(faction);
            // Raised once per part, even if its points lift the farm by two levels at once.
            if (after > before)
            {
                action.events.Add(new TaskEvent("loyalty_level_up", "shipment", 0, 1));
                Analytics.trackShipmentLoyaltyLevel(faction, after);
            }
        }
        takeGoods(action, part);
    }

    private static void takeGoods(GameAction action, ShipmentOrderPartItem part)
    {
        // Goods leave as a reward with a negative quantity: 12 required pieces become -12.
        action.rewards.Add(new RewardItem(part.itemMeta, -part.requiredQuantity, PLAIN));
        Analytics.trackEvent(part.itemMeta!.itemName, "shipment_give_product", part.requiredQuantity);
    }

    /// <summary>Whatever was open for this ship closes with it. Who looks at another pier goes on looking.</summary>
    private void closeOffers(ShipmentOrderItem order)
    {
        if (shipmentOrderWindow is ShipmentOrderWindow { pier: var shown } window && shown == order.orderID)
            window.closeWindow();
        // For order 2 the name is "shipment_pay_set_pier2". Without a handler nothing is removed.
        removePaymentSet?.Invoke(PAYMENT_SET + order.orderID.ToString(CultureInfo.InvariantCulture));
    }

    // ---- sending the ship away ----

    public void declineOrderByCoins(ShipmentOrderItem? order)
    {
        if (order is { meta: not null } && tradeCoins >= order.coinsDeclineCost)
            send(LarkmoorCommand.SHIPMENT_DECLINE_ORDER_BY_COINS, order);
    }

    public void declineOrderByLoyalty(ShipmentOrderItem? order)
    {
        if (order is { meta: not null } && mayPayLoyalty(order))
            send(LarkmoorCommand.SHIPMENT_DECLINE_ORDER_BY_LOYALTY, order);
    }

    /// <summary>
    /// Compares the points held now with the price; used both before sending and when the command
    /// is applied.
    /// </summary>
    private bool mayPayLoyalty(ShipmentOrderItem order) =>
        LoyaltyRules.mayPay(loyaltyManager.loyaltyLevelsConfig, loyaltyManager.getLoyaltyPoints(order.factionName), order.loyaltyDeclineCost);

    /// <summary>
    /// Null also while the traders' tutorial is unfinished, so both ways of declining are skipped
    /// until then.
    /// </summary>
    private ShipmentOrderItem? orderToDecline(GameAction action) =>
        isTradersTutorCompleted && orderOf(action) is { isDeclined: false, isCompleted: false } order ? order : null;

    public void processLocalDeclineOrderByCoins(GameAction action)
    {
        if (orderToDecline(action) is not { } order)
        {
            action.skip();
            return;
        }
        int price = order.coinsDeclineCost;
        // Coins may have been spent while the command waited in the queue, so here the player gets
        // a message, unlike with loyalty.
        if (tradeCoins < price)
        {
            windows.showDidozoDialogWindow(string.Format(CultureInfo.InvariantCulture, NOT_ENOUGH_TRADE_COINS, price));
            action.skip();
            return;
        }
        action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(ShipmentRules.TRADE_COINS), -price, PLAIN));
        decline(order);
    }

    public void processLocalDeclineOrderByLoyalty(GameAction action)
    {
        if (orderToDecline(action) is not { } order || !mayPayLoyalty(order))
        {
            action.skip();
            return;
        }
        // Points are taken from the loyalty manager directly, not through action.rewards as the
        // coins are.
        loyaltyManager.giveLoyaltyPoints(order.loyaltyPointsMeta?.itemName ?? "", -order.loyaltyDeclineCost);
        decline(order);
    }

    /// <summary>
    /// Shared end of both ways to decline, called only after the price is taken. It gives the
    /// player no rewards.
    /// </summary>
    private void decline(ShipmentOrderItem order)
    {
        _boatsController.sailAwayBoat(order.orderID);
        closeOffers(order);
        order.declineOrder();
    }

    // ---- asking it to stay ----

    public void prolongateOrder(ShipmentOrderItem? order, string source)
    {
        // An order whose status time has reached LAST_HOUR cannot be prolonged; only values below
        // it pass.
        if (order == null || order.getStatusTime() >= ShipmentRules.LAST_HOUR || !mayPay(order, source, true))
            return;
        send(LarkmoorCommand.SHIPMENT_PROLONGATE_ORDER, order, SOURCE, source);
    }

    /// <summary>
    /// Paying by video never uses up a free prolongation. On the other way a free one is tried
    /// first, so the premium balance is looked at, and its message shown, only when none is left.
    /// </summary>
    private bool mayPay(ShipmentOrderItem order, string source, bool withMessage) => source == SPEED_UP_FOR_VIDEO_BUTTON
        ? canPay(prolongationForVideoItemId, prolongationForVideoCost)
        : freeProlongAvailable || GameContext.gameShopUtils.isEnoughPremiumCurrency(order.prolongationCost, withMessage);

    /// <summary>Films are paid for with what they bring.</summary>
    public bool canPay(int videoItem, int cost) => videoItem > 0 && barn.isEnoughItem(videoItem, Math.Max(cost, 1));

    public void processLocalProlongateOrder(GameAction action)
    {
        string source = action.urlVars[SOURCE] ?? "";
        if (orderOf(action) is not { isDeclined: false, isCompleted: false, orderTick: not null } order || order.getStatusTime() >= ShipmentRules.LAST_HOUR || !mayPay(order, source, false))
        {
            action.skip();
            return;
        }
        // The branches follow the same order as mayPay, so what is charged is what was checked.
        // With one free prolongation a day, the first raises the daily count to 1; the next costs
        // gold and raises the history of its order type, leaving the daily count alone.
        if (source == SPEED_UP_FOR_VIDEO_BUTTON)
        {
            barn.addItemToStorage(ObjectManager.getMetaById(prolongationForVideoItemId), -prolongationForVideoCost);
        }
        else if (freeProlongAvailable)
        {
            _freeProlongatesToday++;
        }
        else
        {
            action.rewards.Add(new RewardItem(gold, -(int)order.prolongationCost, LarkmoorTransactionManager.SHIPMENT));
            _prolongationHistory[keyOf(order.orderBaseType)] = prologationsCount(order.orderBaseType) + 1;
        }
        // addTime gets the setting multiplied by 1000: 3600 is passed as 3600000.
        order.addTime(order.prolongationTime * 1000);
    }

    // ---- waiting less for the next one ----

    public void speedUpCompletedShipmentOrder(ShipmentOrderItem? order, bool byVideo)
    {
        // ToString gives "True" or "False"; speedUp lowers the case before it compares.
        if (order is { isCompleted: true })
            send(LarkmoorCommand.SPEED_UP_COMPLETED_SHIPMENT_ORDER, order, BY_VIDEO, byVideo.ToString());
    }

    public void speedUpDeclinedShipmentOrder(ShipmentOrderItem? order, bool byVideo)
    {
        if (order is { isDeclined: true })
            send(LarkmoorCommand.SPEED_UP_DECLINED_SHIPMENT_ORDER, order, BY_VIDEO, byVideo.ToString());
    }

    public void processLocalSpeedUpCompletedShipmentOrder(GameAction action) =>
        speedUp(action, ShipmentOrderItem.STATUS_COMPLETED, LarkmoorTransactionManager.SPEED_UP_COMPLETED_SHIPMENT_ORDER);

    public void processLocalSpeedUpDeclinedShipmentOrder(GameAction action) =>
        speedUp(action, ShipmentOrderItem.STATUS_DECLINED, LarkmoorTransactionManager.SPEED_UP_DECLINED_SHIPMENT_ORDER);

    /// <summary>
    /// Serves both pauses. The status must be the one the command was meant for, so a filled order
    /// cannot be sped up by the command for declined ones.
    /// </summary>
    private void speedUp(GameAction action, int status, int transactionType)
    {
        if (orderOf(action) is not { } order || order.orderStatus != status)
        {
            action.skip();
            return;
        }
        // A missing field counts as no video, so the price is then asked in premium currency.
        if (action.urlVars[BY_VIDEO]?.ToLowerInvariant() == "true")
        {
            var (item, cost) = (getSpeedUpCompletedDeclinedVideoItemId(order), getSpeedUpCompletedDeclinedVideoCost(order));
            if (!canPay(item, cost))
            {
                action.skip();
                return;
            }
            barn.addItemToStorage(ObjectManager.getMetaById(item), -cost);
        }
        else
        {
            int price = getSpeedUpCompletedDeclinedPremiumCost(order);
            // Here the balance check is made with its message on, while applying a prolongation
            // keeps it silent.
            if (!GameContext.gameShopUtils.isEnoughPremiumCurrency(price, true))
            {
                action.skip();
                return;
            }
            action.rewards.Add(new RewardItem(gold, -price, transactionType));
        }
        // Negative, to bring the refresh nearer, and not multiplied by 1000 as the time for
        // addTime is. A setting of 600 is passed as -600.
        order.changeTimeToRefresh(-getSpeedUpCompletedDeclinedTimeSec(order));
        GameContext.windowsManager.refreshOpened();
    }

    // ---- time ----

    /// <summary>The ship has waited long enough, or the pier has.</summary>
    public void processLocalOrderTick(GameAction action)
    {
        // The action carries the order object itself, not its id. An order replaced by a newly
        // read state is no longer in the list, so its late tick cannot remove the new order at the
        // same pier.
        if (action.target is not ShipmentOrderItem order || _orders?.Contains(order) != true)
        {
            action.skip();
            return;
        }
        _boatsController.sailAwayBoat(order.orderID);
        // From here getOrder finds nothing for this pier, so a tap on it reports an empty pier
        // until a new state brings an order.
        _orders.Remove(order);
        closeOffers(order);
        order.destroyOrder();
    }

    /// <summary>
    /// Clears both counters together, so the day's free prolongations are available again and the
    /// count of paid ones starts at 0 for each order type.
    /// </summary>
    public void processLocalDayTick()
    {
        _prolongationHistory = [];
        _freeProlongatesToday = 0;
    }
}
