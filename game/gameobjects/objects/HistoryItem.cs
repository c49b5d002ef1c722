namespace larkmoor.gameobjects.objects;

/// <summary>How often a product was exchanged today.</summary>
public sealed class HistoryItem(int itemId) : ICanProduce
{
    public int ItemID { get; } = itemId;
    public int Quantity { get; set; }

    public bool canProduce(int typeId) => false;
}
