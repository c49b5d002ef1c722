namespace engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

/// <summary>Whether the bubble tells something, promises something, or wants something.</summary>
public enum ObjectBaseIconsTooltipType
{
    Notification = 0,
    Reward = 1,
    Ask = 2,
}
