namespace engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

/// <summary>One icon of the bubble, with a short text such as a count.</summary>
public class TooltipItemInfo(ItemMeta? meta, string text = "", ObjectBase? relatedObject = null, int index = -1, ParametersCollection? prms = null)
    : TooltipEntity(meta, relatedObject, index, prms)
{
    public string text { get; set; } = text;
}
