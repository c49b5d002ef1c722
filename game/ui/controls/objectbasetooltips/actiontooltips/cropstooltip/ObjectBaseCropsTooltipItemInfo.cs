/*
 * Holds what a card shows and what its press hands on: count, cursor, icon size and enabled state
 * go to the base class, while crop id, cost and bed position are kept here as read-only values.
 */
using engine.core.ui.controls.objectbasetooltips.actiontooltips;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

/// <summary>A crop to plant, or a present to post.</summary>
public class ObjectBaseCropsTooltipItemInfo(int cropId, long countInShed, long cost, Vec3 gardenBedWorldPos, string cropCursorName, bool isEnabled)
    : ObjectBaseActionTooltipItemInfo(countInShed, true, cropCursorName, ACTION_ICON_WIDTH, ACTION_ICON_HEIGHT, isEnabled)
{
    public const float ACTION_ICON_WIDTH = 75;
    public const float ACTION_ICON_HEIGHT = 75;

    public int cropId { get; } = cropId;
    public long cost { get; } = cost;
    public Vec3 gardenBedWorldPos { get; } = gardenBedWorldPos;
}
