namespace engine.core.ui.icons.bases;

/// <summary>So many of an item.</summary>
public class ItemIconDataBase(ItemMeta? itemMeta, long quantity) : GameItemIconBaseDataEntity(itemMeta)
{
    public long quantity { get; set; } = quantity;
}
