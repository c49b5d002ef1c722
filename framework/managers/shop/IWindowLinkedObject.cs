namespace engine.core.managers.shop;

/// <summary>A manager whose offers the HUD shows, each leading to its window.</summary>
public interface IWindowLinkedObject
{
    /// <summary>Opens the window for one offer, given the item that the offer stands for.</summary>
    void openWindow(object? data);

    /// <summary>A second source of the same name is not shown.</summary>
    string name { get; }
    IEnumerable<SpecialOfferItem> itemsData { get; }
}
