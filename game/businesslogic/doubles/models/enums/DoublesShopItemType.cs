/*
 * Tells what a shop place holds; Empty marks one without item.
 */
namespace larkmoor.businesslogic.doubles.models.enums;

public enum DoublesShopItemType
{
    Undefined,
    Empty,
    GameItem,
    Booster,
}
