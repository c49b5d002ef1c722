namespace engine.core.ui.controls.objectbasetooltips.statictooltips.specialtooltip;

/// <summary>What the shop offers over an object.</summary>
public class ObjectBaseSpecialTooltipDescriptor(List<IShopItem> items, bool isFrozen)
{
    public List<IShopItem> items { get; set; } = items;
    public bool isFrozen { get; set; } = isFrozen;
}
