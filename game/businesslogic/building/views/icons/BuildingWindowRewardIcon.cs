/*
 * Tells GainIcon which item and quantity to show, taken from ItemIconDataBase data, with no item
 * and 0 for anything else.
 */
using larkmoor.ui.icons;

namespace larkmoor.businesslogic.building.views.icons;

/// <summary>Something that a building step brings.</summary>
public sealed class BuildingWindowRewardIcon : GainIcon
{
    protected override (ItemMeta? item, long quantity) gain => IconDataEntity is ItemIconDataBase shown ? (shown.itemMeta, shown.quantity) : default;
}
