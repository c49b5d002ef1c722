/*
 * Holds one advantage of a level as four values that are fixed at construction, with no item given
 * to the base.
 */
namespace larkmoor.businesslogic.shipment.models;

/// <summary>Something that a level brings.</summary>
public sealed class FactionLevelAdvantageData(string masteryName, int type, int count, bool isLocked) : GameItemIconBaseDataEntity
{
    public string masteryName { get; } = masteryName;
    public int type { get; } = type;
    public int count { get; } = count;
    public bool isLocked { get; } = isLocked;
}
