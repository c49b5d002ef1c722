namespace larkmoor.businesslogic.inventory.views;

/// <summary>The stores with departments and a search, for places that have a window of their own for them. No name leads here.</summary>
public sealed class FirStorageWindow : StorageWindow
{
    public override string windowName => "StorageWindow";
}
