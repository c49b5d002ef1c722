namespace engine.core.ui.controls.objectbasetooltips.actiontooltips;

/// <summary>One button over a map object.</summary>
public class ObjectBaseActionTooltipItemInfo(long quantity, bool showLabel, string iconCursorName, float iconWidth, float iconHeight, bool isEnabled)
{
    public long quantity { get; } = quantity;
    public bool showLabel { get; } = showLabel;

    /// <summary>A name of the cursor table; the cursor looks like the button.</summary>
    public string iconCursorName { get; } = iconCursorName;
    public float iconWidth { get; } = iconWidth;
    public float iconHeight { get; } = iconHeight;
    public bool isEnabled { get; } = isEnabled;

    /// <summary>The number is what it costs the farmer in energy.</summary>
    public bool takesEnergy { get; set; }
}
