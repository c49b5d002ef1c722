using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.generates;

namespace engine.core.managers.inventory;

/// <summary>The barn: everything that is counted and not placed. There is room for any amount.</summary>
public class StorageManager : IGameUpdatePipeline
{
    public Dictionary<int, StorageItemData> itemsStored { get; private set; } = [];

    /// <summary>All goods together. The server compares it with its own sum.</summary>
    public virtual long storageCurrentSize { get; protected set; }
    public long storageCurrentWeight => itemsStored.Values.Sum(entry => (entry.itemMeta?.weight ?? 0) * entry.quantity);

    protected virtual string storageXMLName => "storage_data";

    public long getItemQuantity(int itemId) => itemsStored.GetValueOrDefault(itemId)?.quantity ?? 0;
    public bool hasItemInStorage(int itemId) => getItemQuantity(itemId) > 0;
    public bool isEnoughItem(int itemId, int required) => getItemQuantity(itemId) >= required;

    public virtual StorageItemData createStorageItemData(int itemId, long quantity) => new(itemId, quantity);

    /// <param name="meta">What is put in.</param>
    /// <param name="quantity">Negative to take some out. Who asks for more than there is has to look first.</param>
    public void addItemToStorage(ItemMeta meta, long quantity)
    {
        set(meta.id, getItemQuantity(meta.id) + quantity);
        storageCurrentSize += quantity;
        GameContext.eventManager.dispatchOnStorageItemsUpdate();
    }

    private void set(int itemId, long quantity)
    {
        if (quantity < 1)
            itemsStored.Remove(itemId);
        else if (itemsStored.TryGetValue(itemId, out var entry))
            entry.quantity = quantity;
        else
            itemsStored[itemId] = createStorageItemData(itemId, quantity);
    }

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
        foreach (var item in element.childrens)
        {
            if (item.attributes.find("quantity")?.value is not { } text)
                continue;
            int id = NumberHelper.IntParse(item.getAttribute("id").value!), quantity = NumberHelper.IntParse(text);
            storageCurrentSize += quantity - getItemQuantity(id);
            set(id, quantity);
        }
        if (!all)
            actionsAfterLoadState();
    }

    protected virtual void actionsAfterLoadState() => GameContext.eventManager.dispatchOnStorageItemsUpdate();
}
