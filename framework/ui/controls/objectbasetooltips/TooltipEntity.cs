namespace engine.core.ui.controls.objectbasetooltips;

/// <summary>An item that is shown over a map object, and what its object should know when it is tapped.</summary>
public abstract class TooltipEntity(ItemMeta? meta, ObjectBase? relatedObject, int index, ParametersCollection? prms) : GameItemIconBaseDataEntity(meta)
{
    public ObjectBase? relatedObject { get; set; } = relatedObject;
    public int index { get; set; } = index;
    public ParametersCollection? prms { get; set; } = prms;

    public void setParam(string key, object? value) => (prms ??= [])[key] = value;
}
