/*
 * Describes one kind of goods aboard for the windows; quantity and weight are read from
 * BoatManager at each access, so an existing row follows the hold.
 */
using larkmoor.businesslogic.boat.controllers;

namespace larkmoor.businesslogic.boat.models;

/// <summary>Goods of one kind in the hold.</summary>
public sealed class LoadedProductItemData(int itemID) : GameItemIconBaseDataEntity(ObjectManager.getMetaById(itemID)), IStoredItemData
{
    public int currentQuantity => (int)BoatManager.instance.getItemQuantity(itemID);
    public int totalWeight => currentQuantity * itemMeta!.weight;
    public int direction => 1;

    /// <summary>
    /// Sends the whole quantity ashore, not aboard.
    /// </summary>
    public void loadAllItems() => BoatManager.instance.removeItemsFromBoat(new() { [itemID] = currentQuantity });

    public static List<LoadedProductItemData> all => [.. BoatManager.instance.itemsStored.Keys.Select(id => new LoadedProductItemData(id))];
}
