namespace larkmoor.businesslogic.inventory.views.icons;

/// <summary>One kind of thing that the player has somewhere else than at home, whence it can always go on.</summary>
public sealed class FirStorageWindowItemIcon : StorageWindowItemIcon
{
    protected override Deed deedFor(ItemMeta item) => shop.canMoveToFreeToHomeLocation(item) ? Deed.sendHome : base.deedFor(item);

    protected override bool leadsToBoat(StorageItemData data, ItemMeta item) => shed.hasObjectInShed(item) || base.leadsToBoat(data, item);
}
