namespace engine.core.ui.controls.objectbasetooltips.actiontooltips.movetooltip;

/// <summary>Whether the object that is placed stood on the farm before.</summary>
public enum ObjectBaseMoveTooltipType
{
    OnHold = 0,
    OnBuy = 1,
}
