namespace engine.core.ui.controls.objectbasetooltips.statictooltips.iconswithstatestooltip;

/// <summary>The icon that stands over an object with limits.</summary>
public class ObjectBaseIconsWithStatesTooltipDescriptor(ObjectBaseIconsWithStatesTooltipItemInfo itemInfo)
{
    public ObjectBaseIconsWithStatesTooltipItemInfo itemInfo { get; set; } = itemInfo;
}
