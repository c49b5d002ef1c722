using engine.core.managers.location;

namespace engine.core.managers.inventory;

/// <summary>The barn: everything that is counted and not placed. There is room for any amount.</summary>
public abstract class StorageManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const string STORAGE_WINDOW_NAME = "StorageWindow";

    private const string OPEN = "open";

    internal static readonly CommandRow[] commands =
    [
        new(Command.SEND_STORAGE_ITEMS_HOME_FREE, action => manager.processLocalSendItemHomeFree(action)) { waits = true },
        new(Command.OPEN_RESOURCE_BOX, action => manager.processLocalOpenResourceBox(action)),
    ];

    private static StorageManager manager => GameContext.gameManager.storageManager;

    public Dictionary<int, StorageItemData> itemsStored { get; private set; } = [];

    /// <summary>All goods together. The server compares it with its own sum.</summary>
    public virtual long storageCurrentSize { get; protected set; }
    public long storageCurrentWeight => itemsStored.Values.Sum(entry => (entry.itemMeta?.weight ?? 0) * entry.quantity);

    public bool commonStorageEnabled => GameContext.dynamicConfig.gameSettings["common_storage_settings"].getBool("enabled");

    protected virtual string storageXMLName => "storage_data";

    public long getItemQuantity(int itemId) => itemsStored.GetValueOrDefault(itemId)?.quantity ?? 0;
    public bool hasItemInStorage(int itemId) => getItemQuantity(itemId) > 0;
    public bool isEnoughItem(int itemId, int required) => getItemQuantity(itemId) >= required;

    /// <summary>An entry of this game's kind, for whichever store or list.</summary>
    public abstract StorageItemData createStorageItemData(int itemId, long quantity);

    /// <param name="meta">What is put in.</param>
    /// <param name="quantity">Negative to take some out. Who asks for more than there is has to look first.</param>
    public void addItemToStorage(ItemMeta meta, long quantity)
    {
        set(meta.id, getItemQuantity(meta.id) + quantity);
        storageCurrentSize += quantity;
        onQuantityChanged(meta.id);
        GameContext.eventManager.dispatchOnStorageItemsUpdate();
    }

    /// <summary>Buildings of an island count what lies in its store.</summary>
    protected virtual void onQuantityChanged(int itemId) => BuildingProgressManager.instance.storageUpdated(itemId, (int)getItemQuantity(itemId));

    private void set(int itemId, long quantity)
    {
        if (quantity < 1)
            itemsStored.Remove(itemId);
        else if (itemsStored.TryGetValue(itemId, out var entry))
            entry.quantity = quantity;
        else
            itemsStored[itemId] = createStorageItemData(itemId, quantity);
    }

    /// <summary>Opens the window, with the item's name in its search.</summary>
    public void openStorageWindow(ItemMeta? meta = null) => GameContext.windowsManager.windowProvider.showWindow(
        STORAGE_WINDOW_NAME, meta == null ? null : new ParametersCollection { ["search_element"] = (meta.description ?? "").ToLowerInvariant() });

    // ---- from an island to the farm ----

    /// <summary>All there is of it.</summary>
    /// <returns>Whether it is on its way.</returns>
    public bool sendItemHomeFree(ItemMeta meta) =>
        GameContext.gameShopUtils.canMoveToFreeToHomeLocation(meta) && StoreCommands.send(Command.SEND_STORAGE_ITEMS_HOME_FREE, "item", meta, this);

    public void processLocalSendItemHomeFree(GameAction action)
    {
        if (itemsStored.GetValueOrDefault(StoreCommands.itemOf(action, "item")) is not { } entry)
        {
            action.skip();
            return;
        }
        storageCurrentSize -= entry.quantity;
        itemsStored.Remove(entry.itemID);
        GameContext.windowsManager?.refreshOpened();
    }

    // ---- boxes ----

    public bool canOpenOnLocations(ItemMeta meta) => Conditions.opensOn(meta, GameContext.gameManager.locationManager.currentLocation.id);

    public void openResourceBox(ItemMeta meta)
    {
        if (hasItemInStorage(meta.id))
            StoreCommands.send(Command.OPEN_RESOURCE_BOX, "itemID", meta, this);
    }

    /// <summary>The box itself is what it costs to open it.</summary>
    public void processLocalOpenResourceBox(GameAction action)
    {
        if (itemsStored.GetValueOrDefault(StoreCommands.itemOf(action, "itemID"))?.itemMeta is { } box && canOpenOnLocations(box))
            GameContext.gameManager.rewardManager.processActionRewards(box, box.dropRoot(), OPEN, action);
        else
            action.skip();
    }

    // ---- what the server says ----

    /// <summary>A full list replaces everything; a partial one changes what it names.</summary>
    public virtual void loadState(GameAction action)
    {
        if (StateManager.findElement(action, storageXMLName) is not { } element)
            return;
        bool all = element.attributes.find("all")?.value == "true";
        if (all)
        {
            itemsStored = [];
            storageCurrentSize = 0;
        }
        StateManager.readEach(storageXMLName, element.childrens, item =>
        {
            if (item.attributes.find("quantity")?.value is not { } text)
                return;
            int id = NumberHelper.IntParse(item.getAttribute("id").value!), quantity = NumberHelper.IntParse(text);
            storageCurrentSize += quantity - getItemQuantity(id);
            set(id, quantity);
        });
        if (!all)
            actionsAfterLoadState();
    }

    protected virtual void actionsAfterLoadState() => GameContext.eventManager.dispatchOnStorageItemsUpdate();
}
