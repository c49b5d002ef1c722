/*
 * Carries the picture, text, number and callback of one choice. They are set when it is built;
 * imageUrl is worked out there from icon and may be null.
 */
namespace engine.core.ui.controls.objectbasetooltips.actiontooltips.buildingclicktooltip;

/// <summary>An action that a clicked building offers.</summary>
public class ObjectBaseBuildingClickTooltipItemInfo(string icon, string text, Action onClickAction, int quantityText)
{
    public Vec2 IMAGE_SIZE { get; } = new(75, 75);
    public string? imageUrl { get; } = ResourcePaths.getItemBundleSpecificUrl(icon);
    public string text { get; } = text;
    public int quantityText { get; } = quantityText;
    public Action onClickAction { get; } = onClickAction;
}
