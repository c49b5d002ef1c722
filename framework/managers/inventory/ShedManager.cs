namespace engine.core.managers.inventory;

/// <summary>Objects of the map that the player has put away, counted by their kind.</summary>
public class ShedManager : StateManager, IQueuedActionObject
{
    private const string INFO_ITEM_IDS_ATTR = "shed_items";

    internal static readonly CommandRow[] commands =
    [
        new(Command.SEND_SHED_ITEMS_HOME_FREE, action => GameContext.gameManager.shedManager!.processLocalSendShedItemsHomeFree(action)) { waits = true },
    ];

    public Dictionary<int, StorageItemData> itemsStored { get; } = [];

    protected override string elementName => "shed_data";

    public long countObjectInShed(int itemId) => itemsStored.GetValueOrDefault(itemId)?.quantity ?? 0;
    public bool hasObjectInShed(ItemMeta meta) => countObjectInShed(meta.id) > 0;

    protected override void read(Json json)
    {
        itemsStored.Clear();
        readEach(elementName, json[INFO_ITEM_IDS_ATTR].members, entry =>
        {
            int id = int.Parse(entry.Key, CultureInfo.InvariantCulture);
            itemsStored[id] = makeEntry(id, entry.Value.asInt());
        });
    }

    private static StorageItemData makeEntry(int itemId, long quantity) => GameContext.gameManager.storageManager.createStorageItemData(itemId, quantity);

    /// <param name="meta">What is put in.</param>
    /// <param name="quantity">Negative to take some out.</param>
    public virtual void addItemToShed(ItemMeta meta, long quantity)
    {
        if (!itemsStored.TryGetValue(meta.id, out var entry))
            itemsStored[meta.id] = entry = makeEntry(meta.id, 0);
        entry.quantity += quantity;
        if (entry.quantity < 1)
            itemsStored.Remove(meta.id);
    }

    /// <summary>Takes one out. False when there is none.</summary>
    public virtual bool receiveItemFromShed(ItemMeta meta)
    {
        if (!hasObjectInShed(meta))
            return false;
        addItemToShed(meta, -1);
        return true;
    }

    /// <summary>From an island to the farm, all there are of it.</summary>
    /// <returns>Whether it is on its way.</returns>
    public bool sendShedItemsHomeFree(ItemMeta meta) =>
        GameContext.gameShopUtils.canMoveToFreeToHomeLocation(meta) && StoreCommands.send(Command.SEND_SHED_ITEMS_HOME_FREE, "item", meta, this);

    public void processLocalSendShedItemsHomeFree(GameAction action)
    {
        if (itemsStored.GetValueOrDefault(StoreCommands.itemOf(action, "item")) is not { quantity: > 0 } entry)
        {
            action.skip();
            return;
        }
        action.events.Add(new TaskEvent("send_home", entry.itemMeta?.itemName, 0, 1));
        itemsStored.Remove(entry.itemID);
        GameContext.windowsManager?.refreshOpened();
    }
}
