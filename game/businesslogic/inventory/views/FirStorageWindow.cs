using larkmoor.businesslogic.inventory.views.icons;

namespace larkmoor.businesslogic.inventory.views;

/// <summary>
/// The stores with departments and a search, for places that have a window of their own for them. It hides nothing, not even what is used up. No
/// name leads here.
/// </summary>
public sealed class FirStorageWindow : StorageWindow
{
    public override string windowName => "StorageWindow";
    protected override Type cardType => typeof(FirStorageWindowItemIcon);

    protected override bool isKeptHere(StorageItemData entry, ItemMeta item) => true;
}
