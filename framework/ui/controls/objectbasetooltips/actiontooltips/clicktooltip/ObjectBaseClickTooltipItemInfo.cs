namespace engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

/// <summary>An action that a clicked object offers. Chosen, it is done to every object that the finger passes.</summary>
public class ObjectBaseClickTooltipItemInfo(
    long quantity, bool showLabel, string iconCursorName, float iconWidth, float iconHeight, Action<ObjectBase> onOverAction, bool isEnabled)
    : ObjectBaseActionTooltipItemInfo(quantity, showLabel, iconCursorName, iconWidth, iconHeight, isEnabled)
{
    public Action<ObjectBase> onOverAction { get; } = onOverAction;
}
