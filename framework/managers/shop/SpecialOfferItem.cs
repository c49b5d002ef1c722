namespace engine.core.managers.shop;

/// <summary>One offer on the HUD: what it shows, and who opens its window.</summary>
/// <param name="opener">The manager that it comes from.</param>
/// <param name="ownName">Tells it from the opener's other offers.</param>
/// <param name="imagePath">The address of its picture.</param>
/// <param name="title">What stands over it.</param>
/// <param name="text">What stands in it.</param>
/// <param name="shopItem">What it sells, if that is one thing.</param>
public class SpecialOfferItem(IWindowLinkedObject opener, string ownName, string? imagePath, string title, string text, IShopItem? shopItem)
{
    public IWindowLinkedObject windowOpener { get; } = opener;
    public IShopItem? offerItemParams { get; } = shopItem;
    public string? imagePath { get; } = imagePath;
    public string descriptionTitle { get; } = title;
    public string descriptionText { get; } = text;
    public string name => windowOpener.name + ownName;
    public bool horizontalTitle => offerItemParams is ShopItem { meta.panelHorizontalText: true };

    /// <summary>Where on the HUD it belongs.</summary>
    public int offerPanelType => offerItemParams?.offerPanelType ?? 0;

    /// <summary>Drawn on a wooden board.</summary>
    public bool withWoodBack { get; set; }

    /// <summary>Seconds until it is over, for offers that end.</summary>
    public long finishStatusOfferTime { get; set; }
}
