namespace engine.core.ui.controls.objectbasetooltips.statictooltips.timerstooltip;

/// <summary>A bar over an object that fills with the time.</summary>
public class ObjectBaseTimersTooltipDescriptor(float progressBarFillValue, long secondToFinish)
{
    public float progressBarFillValue { get; set; } = progressBarFillValue;
    public long secondToFinish { get; set; } = secondToFinish;
}
