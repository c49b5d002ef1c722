using larkmoor.businesslogic.boat.controllers;

namespace larkmoor.businesslogic.inventory.models;

/// <summary>Goods of one kind in this game's stores.</summary>
public class LarkmoorStorageItemData(int itemID, long quantity) : StorageItemData(itemID, quantity)
{
    public override void loadAllItems()
    {
        if (!isEmpty)
            BoatManager.instance.loadAll(itemMeta!);
    }
}
