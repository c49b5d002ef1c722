namespace larkmoor.businesslogic.orders.models;

/// <summary>A good that an order asks for.</summary>
public sealed class OrderItemBase(int itemID, int count) : GameItemIconBaseDataEntity(ObjectManager.getMetaById(itemID))
{
    public int itemID { get; } = itemID;
    public int count { get; } = count;

    private static StorageManager barn => GameContext.gameManager.storageManager;

    public bool isReady => barn.isEnoughItem(itemID, count);
    public long userCount => barn.getItemQuantity(itemID);

    /// <summary>How many are still missing.</summary>
    public long requiredQuantity => Math.Max(count - userCount, 0);
}
