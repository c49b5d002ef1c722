/*
 * Tells a level's standing; DoublesLevelItemData.state never yields Undefined.
 */
namespace larkmoor.businesslogic.doubles.models.enums;

public enum DoublesLevelState
{
    Undefined,
    Active,
    Locked,
    Done,
}
