namespace engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

/// <summary>The items in the bubble over a map object.</summary>
public class ObjectBaseTooltipIconsDescriptor(List<TooltipItemInfo> items, bool isFrozen, ObjectBaseIconsTooltipType type)
{
    public List<TooltipItemInfo> items { get; set; } = items;

    /// <summary>It stays when the pointer leaves.</summary>
    public bool isFrozen { get; set; } = isFrozen;
    public ObjectBaseIconsTooltipType type { get; set; } = type;
}
