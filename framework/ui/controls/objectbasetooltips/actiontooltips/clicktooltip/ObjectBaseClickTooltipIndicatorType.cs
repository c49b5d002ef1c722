namespace engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

/// <summary>What a bar under a clicked object measures.</summary>
public enum ObjectBaseClickTooltipIndicatorType
{
    Time = 0,
    Count = 1,
}
