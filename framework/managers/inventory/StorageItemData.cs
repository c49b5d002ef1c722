using engine.core.managers.location;

namespace engine.core.managers.inventory;

/// <summary>Goods of one kind that lie in a store. Without an id it is an empty place in a list.</summary>
public abstract class StorageItemData(int itemID, long quantity)
    : GameItemIconBaseDataEntity(itemID < 0 ? null : ObjectManager.getMetaById(itemID)), IStoredItemData
{
    public int itemID { get; } = itemID;
    public long quantity { get; set; } = quantity;
    public bool isEmpty => itemID < 0;

    /// <summary>What the barn holds of it, whichever store this entry is of.</summary>
    public virtual int currentQuantity => isEmpty ? 0 : (int)GameContext.gameManager.storageManager.getItemQuantity(itemID);
    public virtual int totalWeight => isEmpty ? 0 : currentQuantity * itemMeta!.weight;

    /// <summary>Where its arrow points in lists of cargo: 0 for onto the boat.</summary>
    public virtual int direction => 0;

    /// <summary>As much of it as the boat can carry.</summary>
    public abstract void loadAllItems();
}
