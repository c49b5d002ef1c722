namespace larkmoor.businesslogic.orders.models;

/// <summary>Something that an order pays.</summary>
/// <param name="isTemporary">Only for who is quick.</param>
public sealed class OrderRewardsInfo(int itemID, float quantity, bool isTemporary) : GameItemIconBaseDataEntity(ObjectManager.getMetaById(itemID))
{
    public int itemID { get; } = itemID;
    public float quantity { get; } = quantity;
    public bool isTemporary { get; } = isTemporary;
}
