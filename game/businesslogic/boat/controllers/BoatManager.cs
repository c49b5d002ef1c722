/*
 * Keeps the boat's stock, its upgrade level and the plan of what to load or unload. Windows gather
 * signed changes in the stash, and commitStash turns them into commands; other requests go
 * straight to addItemsToBoat or removeItemsFromBoat. Either way send only queues an action, and
 * the stock stays as it is until a processLocal method runs with that action. These methods read
 * the item list back from its text, check it again, and then apply it or skip the action. Capacity
 * follows the upgrade level that loadState reads.
 */
using larkmoor.businesslogic.inventory.controllers;

namespace larkmoor.businesslogic.boat.controllers;

/// <summary>The boat's hold: goods between the farm and the islands. What the player plans to load and unload is stashed until he is sure.</summary>
public class BoatManager : LarkmoorStorageManager
{
    public const string INFO_BOAT_UPGRADE_ATTR = "bat";

    private const string LOAD = "boat_load";
    private const string UNLOAD = "boat_unload";

    /// <summary>
    /// Item id to planned change, above 0 for aboard and below 0 for ashore. An entry may also come
    /// to rest at 0, and then neither direction picks it up.
    /// </summary>
    private readonly Dictionary<int, int> _stash = [];
    private int _boatUpgradeLevel;

    public static new BoatManager instance => GameRoot.single<BoatManager>();

    private static StorageManager barn => GameContext.gameManager.storageManager;
    private static ShedManager shed => GameContext.gameManager.shedManager!;
    private static IFarmFacts farm => FarmFacts.instance;
    private static Json settings => GameContext.dynamicConfig.gameSettings;

    protected override string storageXMLName => "boat_data";

    // ---- the boat ----

    public BuildingBase? boatBuilding => GameContext.world?.objects.getFirstByItemName(BoatRules.BOAT) as BuildingBase;
    public int boatLevel => _boatUpgradeLevel;
    public bool isBoatLevelMax => _boatUpgradeLevel >= BoatRules.highestLevel(settings);
    public int storageMaxCapacity => BoatRules.capacity(farm, _boatUpgradeLevel);

    /// <summary>Nobody loads a boat that isn't there.</summary>
    public bool canUseBoat => boatBuilding is { } boat && BoatRules.mayBeUsed(farm, boat.meta.requiredLevel, boat.meta.requiredTask);

    public override void loadState(GameAction action)
    {
        base.loadState(action);
        if (StateManager.findValue(action, "boat_manager_data") is { } value)
            _boatUpgradeLevel = value.getInt(INFO_BOAT_UPGRADE_ATTR);
    }

    protected override void actionsAfterLoadState()
    {
    }

    protected override void onQuantityChanged(int itemId)
    {
    }

    // ---- what is planned ----

    public IReadOnlyDictionary<int, int> getStash => _stash;
    public int getStashQuantity(int itemID) => _stash.GetValueOrDefault(itemID);
    /// <summary>
    /// Planned unloading counts as negative weight: 3 more of a thing that weighs 5 and 2 fewer of
    /// one that weighs 4 give 15 - 8 = 7.
    /// </summary>
    public int getStashWeight => _stash.Sum(entry => ObjectManager.getMetaById(entry.Key).weight * entry.Value);
    public Dictionary<int, int> getItemsToAddFromStash => _stash.Where(entry => entry.Value > 0).ToDictionary();
    /// <summary>
    /// The sign is turned, so that both commands carry positive counts: a planned -4 becomes 4 to
    /// remove.
    /// </summary>
    public Dictionary<int, int> getItemsToRemoveFromStash => _stash.Where(entry => entry.Value < 0).ToDictionary(entry => entry.Key, entry => -entry.Value);

    /// <summary>
    /// Steps add up: +3 and then -1 leave 2. Neither stock nor capacity is checked here.
    /// </summary>
    public void addToStash(int itemID, int quantity) => _stash[itemID] = getStashQuantity(itemID) + quantity;

    public void emptyStash() => _stash.Clear();

    /// <summary>What goes ashore makes room for what comes aboard.</summary>
    public void commitStash()
    {
        // Both are new dictionaries, so emptying the stash below doesn't touch them.
        var (coming, going) = (getItemsToAddFromStash, getItemsToRemoveFromStash);
        emptyStash();
        // Asked while the leaving goods are still counted in the hold, so they are passed along to
        // be subtracted. With 90 of 100 in use, 30 going and 35 coming, 90 - 30 + 35 = 95 fits.
        bool fits = canAddItems(coming, going);
        // Unloading is queued first, because the local step for loading checks the weight again
        // without knowing what was to leave.
        if (going.Count > 0)
            removeItemsFromBoat(going);
        if (coming.Count > 0)
            send(LarkmoorCommand.ADD_ITEMS_TO_BOAT, coming, fits);
    }

    // ---- loading and unloading ----

    /// <param name="leaving">What goes ashore first, and makes room.</param>
    public bool canAddItems(Dictionary<int, int> items, Dictionary<int, int>? leaving = null)
    {
        // Counted in long, so that large quantities times weight don't overflow. A leaving item
        // that is unknown weighs nothing here.
        long weight = storageCurrentWeight - (leaving?.Sum(entry => (long)(farm.item(entry.Key)?.weight ?? 0) * entry.Value) ?? 0);
        foreach (var (id, quantity) in items)
        {
            // A null from isInBarn refuses the whole list, as does an unknown item. True and false
            // tell the local step whether to take the goods from the barn or from the shed.
            if (farm.item(id) is not { } item || BoatRules.isInBarn(barn.getItemQuantity(id), shed.countObjectInShed(id), quantity) == null)
                return false;
            weight += (long)item.weight * quantity;
        }
        return weight <= storageMaxCapacity;
    }

    /// <summary>
    /// An empty list passes; the local step is what turns it away.
    /// </summary>
    public bool canRemoveItems(Dictionary<int, int> items) => items.All(entry => farm.item(entry.Key) != null && getItemQuantity(entry.Key) >= entry.Value);

    public void addItemsToBoat(Dictionary<int, int> itemsToAdd) => send(LarkmoorCommand.ADD_ITEMS_TO_BOAT, itemsToAdd, canAddItems(itemsToAdd));

    public void removeItemsFromBoat(Dictionary<int, int> itemsToRemove) =>
        send(LarkmoorCommand.REMOVE_ITEMS_FROM_BOAT, itemsToRemove, canRemoveItems(itemsToRemove));

    private void send(string command, Dictionary<int, int> items, bool isPossible)
    {
        // A request that can't be met is dropped without a word. The items travel as text, which
        // the processLocal methods read back.
        if (isPossible && canUseBoat)
            GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, new URLVariables("items", itemsHashToString(items)), this);
    }

    /// <summary>As much of the barn's goods as fits.</summary>
    public void load(IEnumerable<StorageItemData> goods)
    {
        // The quantity is taken from the barn at this moment and not from the entry, and the entry
        // must have its itemMeta.
        var packed = BoatRules.pack(goods.Select(entry => ((ItemRecord)entry.itemMeta!, barn.getItemQuantity(entry.itemID))), freeWeight);
        if (packed.Count > 0)
            addItemsToBoat(packed);
    }

    /// <summary>As much of one kind as fits.</summary>
    public void loadAll(ItemMeta item)
    {
        int count = BoatRules.fitting(item, barn.getItemQuantity(item.id), freeWeight);
        if (count > 0)
            addItemsToBoat(new() { [item.id] = count });
    }

    /// <summary>Asks how many of it go aboard, or ashore.</summary>
    public void openLoadWindowForItem(int itemID) => LarkmoorWindowProvider.instance.showWindow(
        LarkmoorWindowProvider.LocationProductLoadWindow, new ParametersCollection { ["itemMeta"] = ObjectManager.getMetaById(itemID) });

    /// <summary>
    /// Only what is really aboard counts; planned changes in the stash are left out.
    /// </summary>
    private long freeWeight => storageMaxCapacity - storageCurrentWeight;

    public void removeAllItems()
    {
        if (itemsStored.Count > 0)
            removeItemsFromBoat(itemsStored.ToDictionary(entry => entry.Key, entry => (int)entry.Value.quantity));
    }

    public static string itemsHashToString(Dictionary<int, int> items) => QuantityList.write(items);
    public static Dictionary<int, int> itemsStringToHash(string? items) => QuantityList.read(items);

    // ---- the local steps ----

    public void processLocalAddItemsToBoat(GameAction action)
    {
        var items = itemsStringToHash(action.urlVars["items"]);
        // Checked again, because stock and weight may have changed while the action waited in the
        // queue. All items are checked before the first one moves, so a refused list leaves
        // nothing half done.
        if (items.Count == 0 || !canAddItems(items) || !canUseBoat)
        {
            action.skip();
            return;
        }
        foreach (var (id, quantity) in items)
        {
            var item = ObjectManager.getMetaById(id);
            // The same question as in canAddItems, so each kind comes whole from one place: from
            // the barn on true, otherwise from the shed.
            if (BoatRules.isInBarn(barn.getItemQuantity(id), shed.countObjectInShed(id), quantity) == true)
                barn.addItemToStorage(item, -quantity);
            else
                shed.addItemToShed(item, -quantity);
            addItemToStorage(item, quantity);
            action.events.Add(new TaskEvent(LOAD, item.itemName, farm.locationId, quantity));
        }
    }

    public void processLocalRemoveItemsFromBoat(GameAction action)
    {
        var items = itemsStringToHash(action.urlVars["items"]);
        // The same second check as for loading: by now the hold may have less than was asked for.
        if (items.Count == 0 || !canRemoveItems(items) || !canUseBoat)
        {
            action.skip();
            return;
        }
        foreach (var (id, quantity) in items)
        {
            var item = ObjectManager.getMetaById(id);
            addItemToStorage(item, -quantity);
            action.events.Add(new TaskEvent(UNLOAD, item.itemName, farm.locationId, quantity));
            if (barn.canOpenOnLocations(item))
                tellContent(action, item, quantity);
            // The goods reach the player as a reward of the action; nothing is added to the barn
            // directly here.
            action.rewards.Add(new RewardItem(item, quantity)
            {
                withCreateEventAfterApply = false, dropParams = new DropParams { screenDrop = true, visualizeNegative = true, needSplitDrop = true },
            });
        }
    }

    /// <summary>What is surely in a box that is unpacked here has been brought, too.</summary>
    private static void tellContent(GameAction action, ItemMeta box, int quantity)
    {
        // The content counts once for each box: 2 boxes with 5 of a thing each report 10.
        foreach (var inside in GameContext.gameManager.rewardManager.collectAllRequirements(box.dropRoot(), "open").getPositiveRewardsArray())
            action.events.Add(new TaskEvent(UNLOAD, inside.meta!.itemName, farm.locationId, quantity * (int)inside.requiredQuantity));
    }

    public void processLocalUpgradeBoat(GameAction action)
    {
        if (boatBuilding is not { canBuild: true } boat || farm.level < boat.meta.requiredLevel || !boat.isReadyToBuild || isBoatLevelMax)
        {
            action.skip();
            return;
        }
        // The step is looked up by the level before the upgrade, and the analytics name uses it
        // too, so the level may only rise at the end. Going from 2 to 3 applies the step for 2.
        GameContext.gameManager.rewardManager.processActionRewards(boat.meta, BoatRules.upgrade(settings, _boatUpgradeLevel), "produce_build", action);
        engine.core.analytics.Analytics.trackItemChangeOnField($"{boat.itemName}{_boatUpgradeLevel}", LarkmoorCommand.COMPLETE_BUILD);
        GameContext.sound?.playSound(engine.core.sound.Sounds.getByName("something_improve"));
        _boatUpgradeLevel++;
    }

    // ---- windows that watch it ----

    public void listenUpdatingStorageEvents()
    {
        // Removing first keeps a single subscription when this is called twice; removing a handler
        // that isn't there does nothing.
        unsubscribeFromListeningStorageEvents();
        GameContext.eventManager.onStorageItemsUpdate += checkOnStorageUpdated;
    }

    public void unsubscribeFromListeningStorageEvents() => GameContext.eventManager.onStorageItemsUpdate -= checkOnStorageUpdated;

    /// <summary>What is planned and no longer there can't be loaded.</summary>
    private void checkOnStorageUpdated()
    {
        // Runs over a copy, so writing to the stash inside the loop is allowed. The larger of the
        // two stocks is the limit and not their sum, since one kind is taken from one place: 10
        // planned with 4 in the barn and 6 in the shed become 6.
        foreach (var (id, quantity) in getItemsToAddFromStash)
            _stash[id] = (int)Math.Min(quantity, Math.Max(barn.getItemQuantity(id), shed.countObjectInShed(id)));
    }
}
