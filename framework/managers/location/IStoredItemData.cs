namespace engine.core.managers.location;

/// <summary>A row in the lists of what lies in the barn and on the boat.</summary>
public interface IStoredItemData
{
    ItemMeta? itemMeta { get; }
    int currentQuantity { get; }
    int totalWeight { get; }
    int direction { get; }
    string description { get; }
    string descriptionText { get; }
    string? iconBundleUrl(ItemMeta? meta = null);
    void loadAllItems();
}
