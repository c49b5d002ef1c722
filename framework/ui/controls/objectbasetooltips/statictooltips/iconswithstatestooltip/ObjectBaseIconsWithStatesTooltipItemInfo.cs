namespace engine.core.ui.controls.objectbasetooltips.statictooltips.iconswithstatestooltip;

/// <summary>An icon that shows whether there can be more of it.</summary>
public class ObjectBaseIconsWithStatesTooltipItemInfo(ItemMeta? meta, ObjectBase? relatedObject, bool limitReached, int index, ParametersCollection? prms)
    : TooltipEntity(meta, relatedObject, index, prms)
{
    public bool limitReached { get; set; } = limitReached;
}
