namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

/// <summary>One card of the list, and who hears of it when it is pressed.</summary>
public sealed class ObjectBaseCropsTooltipIconInfo(ObjectBaseCropsTooltipItemInfo itemData, Action<ObjectBaseCropsTooltipItemInfo>? onItemClickAction)
{
    public ObjectBaseCropsTooltipItemInfo itemData { get; } = itemData;
    public Action<ObjectBaseCropsTooltipItemInfo>? onItemClickAction { get; } = onItemClickAction;
}
