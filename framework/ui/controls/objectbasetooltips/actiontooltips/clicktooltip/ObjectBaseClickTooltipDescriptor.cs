namespace engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

/// <summary>What a clicked object offers to do, and how far it is.</summary>
public class ObjectBaseClickTooltipDescriptor(
    List<ObjectBaseClickTooltipItemInfo> items,
    ObjectBaseClickTooltipIndicatorDescriptor? firstIndicatorDescriptor = null,
    ObjectBaseClickTooltipIndicatorDescriptor? secondIndicatorDescriptor = null)
{
    public List<ObjectBaseClickTooltipItemInfo> items { get; } = items;

    /// <summary>Its button lies on the object, so that the finger that presses it rests there and can go on.</summary>
    public bool isHeld { get; init; }

    /// <summary>Its buttons end a wait for something that the player pays with.</summary>
    public bool buysTime { get; init; }

    public ObjectBaseClickTooltipIndicatorDescriptor? firstIndicatorDescriptor { get; } = firstIndicatorDescriptor;
    public ObjectBaseClickTooltipIndicatorDescriptor? secondIndicatorDescriptor { get; } = secondIndicatorDescriptor;
}
