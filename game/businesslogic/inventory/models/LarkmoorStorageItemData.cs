namespace larkmoor.businesslogic.inventory.models;

/// <summary>Goods of one kind in this game's stores.</summary>
public class LarkmoorStorageItemData(int itemID, long quantity) : StorageItemData(itemID, quantity)
{
    /// <summary>There is no boat yet that could take them.</summary>
    public override void loadAllItems()
    {
    }
}
