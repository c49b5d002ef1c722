/*
 * Handles theft by pirates, from the stolen order to the payment of the chest's loot. steal takes
 * the goods, files their worth under the order's type in _pirateChestRewards, and puts a chest in
 * the world. Opening a chest moves the oldest loot of that type to _openedChests; a window shows
 * it, and closing the window queues the command that pays and dequeues it. A chest and its loot
 * share nothing but the order type, so their numbers have to agree, which checkChestReward
 * compares. The server's state replaces both collections through readChests and readOpenedChests.
 */
using engine.core.events.args;
using engine.core.managers.random;
using engine.core.rules.orders;
using engine.core.ui.managers;
using engine.core.ui.windows;
using larkmoor.businesslogic.shipment.models;
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.businesslogic.shipment.controllers;

// Pirates take the cargo and leave a chest with what it was worth, and something of their own for the trouble.
public sealed partial class ShipmentManager
{
    /// <summary>What was in the chests that the player has opened; the first is on show, and is paid when its window closes.</summary>
    private readonly Queue<List<ShipmentRewardData>> _openedChests = new();

    /// <summary>Those whose windows have closed are being paid: the next one is on show.</summary>
    private List<ShipmentRewardData>? _pirateCurrentReward =>
        _openedChests.ElementAtOrDefault(queue.getQuantityCmdCountWithObject(this, LarkmoorCommand.SHIPMENT_GET_PIRATE_CHEST_REWARD));

    private void readChests(Json chests)
    {
        // A new list each time, because loadState appends: reading into the old entries would
        // double the loot.
        _pirateChestRewards = [];
        foreach (var (type, sets) in chests.members)
        {
            var chest = new ShipmentPirateChestRewardItem(NumberHelper.IntParse(type));
            chest.loadState(sets);
            _pirateChestRewards.Add(chest);
        }
    }

    /// <summary>
    /// The first set goes ahead of the others, so it is the one on show. Empty sets are dropped: an
    /// empty first and two full others make a queue of two.
    /// </summary>
    private void readOpenedChests(Json first, Json others)
    {
        _openedChests.Clear();
        foreach (var set in others.Prepend(first).Where(set => set.count > 0))
            _openedChests.Enqueue(ShipmentRewardData.read(set));
        // Windows come when all have read the answer.
        if (_openedChests.Count > 0)
            GameContext.gameManager.whenAllHaveRead(() => Greetings.instance.showOwn("pirate_chest", tryShowPirateChestReward));
    }

    /// <summary>
    /// A type without an entry gets one that is already in the list, so loot that steal adds to it
    /// is kept. An entry without loot counts as none for those who look for a reward.
    /// </summary>
    private ShipmentPirateChestRewardItem chestOf(int orderType)
    {
        _pirateChestRewards ??= [];
        if (ShipmentPirateChestRewardItem.getPirateChestRewardItem(orderType, _pirateChestRewards) is not { } chest)
            _pirateChestRewards.Add(chest = new ShipmentPirateChestRewardItem(orderType));
        return chest;
    }

    // ---- a theft ----

    private void steal(GameAction action, ShipmentOrderItem order)
    {
        var chest = chestOf(order.orderBaseType);
        // Asked before goods, loot or order are touched, so a refused theft takes nothing.
        if (!canCompleteOrder(order, false))
        {
            action.skip();
            return;
        }
        var loot = new List<ShipmentRewardData>();
        foreach (var part in order.orderItems ?? [])
        {
            // Of all that a sale pays, just coins and experience go into the chest.
            foreach (var (name, quantity) in ShipmentRules.sale(part.itemMeta!).Where(sale => sale.name is LoyaltyRules.COINS or LoyaltyRules.EXPERIENCE))
            {
                // One entry for each item, shared by all goods of the order. It starts at 0, so
                // the first good and the later ones are added in the same way.
                if (ShipmentRewardData.getReward(name, loot) is not { } entry)
                    loot.Add(entry = new ShipmentRewardData(name, 0));
                // Bonuses are worked out for each good by itself: 3 of a good that sells for 20 go
                // in as 60, and the result joins the sum.
                entry.Quantity += withBonuses(name, part.requiredQuantity * quantity, order.factionName);
            }
            takeGoods(action, part);
        }
        loot.Add(new ShipmentRewardData(ShipmentRules.LOCKET, farm.roll(order.minPirateLockets, order.maxPirateLockets, ShipmentRules.ROLLS)));
        chest.Rewards.Add(loot);
        closeOffers(order);
        leaveChest(action, order);
        // This has to come before completeOrder, which sets the order's meta and goods to null.
        action.events.Add(new TaskEvent("ship_order_complete", order.meta!.itemName, 0, 1));
        showPirates(order.orderID);
        _pirateTutorCompleted = true;
        order.completeOrder();
    }

    private void leaveChest(GameAction action, ShipmentOrderItem order)
    {
        // The roll gets the first and the last index as its bounds: 0 and 2 for three names.
        var names = order.pirateChests;
        if (ObjectManager.getMetaByName(names[farm.roll(0, names.count - 1, ShipmentRules.ROLLS)].asText()) is not { } kind)
            return;
        // The query runs anew for each place that chestPlace asks about, and looks at pirate
        // chests alone, not at other objects.
        var chests = GameContext.world.objects.objects.Values.OfType<PirateGroundChestBase>();
        var (x, y, z) = ShipmentRules.chestPlace(config, order.orderID, (x, y) => chests.Any(chest => (chest.x, chest.y) == (x, y)));
        GameContext.world.put(action, kind, x, y, z, prepare: chest => chest.onModelLoaded += show);

        // Runs once, when the model is there, and takes itself off the event so that a later load
        // doesn't place the chest again.
        void show(ObjectBase chest)
        {
            chest.onModelLoaded -= show;
            chest.loadPosition(0, x, y, z, 1);
            chest.updateStatus();
        }
    }

    private void showPirates(int pier)
    {
        int lesson = config.getInt("pirate_tutor_task");
        var quests = GameContext.gameManager.taskManager;
        // The mark has to be set before the dialog can close, since releaseBoat sends away only a
        // captured ship.
        _boatsController.captureBoatByPirates(pier);
        // As long as the lesson is neither active nor completed, a theft starts it instead of the
        // dialog. No closing dialog will release the ship then, so it is sent off here.
        if (quests != null && !quests.isTaskActive(lesson) && !quests.isTaskCompleted(lesson))
        {
            quests.startTasks([lesson]);
            _boatsController.sailAwayBoat(pier);
            return;
        }
        // What he says is nobody's business but the player's.
        var words = config["pirate_messages"];
        // With 4 messages a draw of 0.5 gives index 2; a draw of 1.0 would give 4, which Min
        // brings back to 3.
        int which = Math.Min(words.count - 1, (int)(RandomManager.instance.getUnsafeRandom() * words.count));
        windows.showPirateDialogWindow(GameContext.text[words[which].asText()], config.getInt("pirate_character_id"), () => _boatsController.releaseBoat(pier));
    }

    // ---- a chest is opened ----

    public bool hasChestReward(ItemMeta chest) =>
        ShipmentPirateChestRewardItem.getPirateChestRewardItem(chest.shipmentOrderType, _pirateChestRewards) is { Rewards.Count: > 0 };

    /// <summary>The oldest loot of its kind is in it.</summary>
    public void onChestCompleteBuild(GameAction action, ItemMeta chest)
    {
        if (ShipmentPirateChestRewardItem.getPirateChestRewardItem(chest.shipmentOrderType, _pirateChestRewards) is not { Rewards.Count: > 0 } loot)
        {
            action.skip();
            return;
        }
        // It joins the end of the queue. If an earlier chest is still unpaid, that one stays on
        // show and this one waits behind it.
        _openedChests.Enqueue(loot.Rewards[0]);
        loot.Rewards.RemoveAt(0);
        tryShowPirateChestReward();
    }

    public void tryShowPirateChestReward()
    {
        // On a friend's farm it can't be taken. The answer that brings the player home tells of it again.
        if (_pirateCurrentReward is not { } reward || !GameContext.gameManager.userManager.player.isSceneOwner)
            return;
        if (GameContext.windowsManager.hasOpenedWindow(VISIT_FRIENDS_WINDOW_NAME))
        {
            // Taken off before it is put on, so that several calls while the window is open leave
            // one subscription, not many.
            GameEventManager.instance.OnWindowClosed -= closeWindowHandler;
            GameEventManager.instance.OnWindowClosed += closeWindowHandler;
            return;
        }
        GameEventManager.instance.dispatchOpenWindow(new(VISIT_FRIENDS_WINDOW_NAME, new()
        {
            ["type"] = VisitFriendBonusWindowType.SHIPMENT_PIRATE_CHEST_TYPE,
            ["rewards"] = convertPirateChestRewards(reward),
            ["closeHandler"] = (Action<Dictionary<string, object>>)getPirateChestReward,
        }));
    }

    private void closeWindowHandler(WindowEventArgs closed, UIWindow window)
    {
        if (closed.windowName != VISIT_FRIENDS_WINDOW_NAME)
            return;
        // Unsubscribed before the next try, which may subscribe again; the other way round, that
        // new subscription would be lost.
        GameEventManager.instance.OnWindowClosed -= closeWindowHandler;
        tryShowPirateChestReward();
    }

    /// <summary>
    /// Entries of the same item are added up: 5 and 7 of one item are shown as 12.
    /// </summary>
    public static Dictionary<string, int> convertPirateChestRewards(List<ShipmentRewardData> rewards)
    {
        var sums = new Dictionary<string, int>();
        foreach (var reward in rewards)
            sums[reward.ItemName] = sums.GetValueOrDefault(reward.ItemName) + (int)reward.Quantity;
        return sums;
    }

    public void getPirateChestReward(Dictionary<string, object> clientParams)
    {
        if (_pirateCurrentReward == null)
            return;
        // Queued before the next try, because _pirateCurrentReward counts these commands: with two
        // opened chests and one command waiting, the index is 1 and the second chest is shown.
        queue.enqueueActionWithObject(LarkmoorCommand.SHIPMENT_GET_PIRATE_CHEST_REWARD, [], this, clientParams: clientParams);
        tryShowPirateChestReward(); // others may have been opened meanwhile
    }

    public void processLocalGetPirateChestReward(GameAction action)
    {
        // Pays the head of the queue, so commands and chests are matched by their order alone.
        // With nothing left to pay, the action is skipped.
        if (!_openedChests.TryDequeue(out var rewards))
        {
            action.skip();
            return;
        }
        action.rewards.AddRange(rewards.Select(reward => new RewardItem(reward.itemMeta, (int)reward.Quantity, LarkmoorTransactionManager.SHIPMENT)));
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
    }

    // ---- chests and loot have to be as many ----

    public void checkChestReward(ItemMeta chest)
    {
        if (ShipmentPirateChestRewardItem.getPirateChestRewardItem(chest.shipmentOrderType, _pirateChestRewards) is not { } loot)
            return;
        // Chests in the world and in the shed count together: 2 standing and 1 stored against 2
        // sets of loot is 3 to 2, and the server is asked.
        long count = WorldObjectsManager.instance.getTotalObjectsCountByTypeId(chest.id, false, true) + (GameContext.gameManager.shedManager?.countObjectInShed(chest.id) ?? 0);
        if (count != loot.Rewards.Count)
        {
            queue.enqueueActionWithObject(LarkmoorCommand.CHECK_PIRATE_CHEST_REWARDS, new URLVariables("chestID", chest.id.ToString(CultureInfo.InvariantCulture))
            {
                ["countChest"] = count.ToString(CultureInfo.InvariantCulture),
            }, null);
        }
    }

    /// <summary>Only the server can know what has become of the rest.</summary>
    public void processLocalCheckPirateChestRewards(GameAction action)
    {
        // Compared again with the loot as it is when the command runs; if the numbers agree by
        // now, or the type has no entry, the action is skipped.
        var chest = ObjectManager.getMetaById(NumberHelper.IntParse(action.urlVars["chestID"] ?? "0"));
        if (ShipmentPirateChestRewardItem.getPirateChestRewardItem(chest.shipmentOrderType, _pirateChestRewards) is not { } loot
            || loot.Rewards.Count == NumberHelper.IntParse(action.urlVars["countChest"] ?? "0"))
            action.skip();
    }
}
