/*
 * Tells how an offer is paid; only BuyForPremium gets a price.
 */
namespace larkmoor.businesslogic.doubles.models.enums;

public enum DoublesShopItemBuyType
{
    BuyForAdv,
    BuyForPremium,
}
