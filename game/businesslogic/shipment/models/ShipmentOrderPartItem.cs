/*
 * Reads one good of an order from the server's data, with the item's meta going to the base. The
 * barn is asked at each read, so isEnoughAtBarn follows the stock and needs an item that has a
 * meta.
 */
namespace larkmoor.businesslogic.shipment.models;

/// <summary>A good that a ship asks for.</summary>
public sealed class ShipmentOrderPartItem(Json part) : GameItemIconBaseDataEntity(ObjectManager.getMetaById(part.getInt(INFO_ORDER_ITEM_ID_ATTR)))
{
    public const string INFO_ORDER_ITEM_ID_ATTR = "oid";
    public const string INFO_ORDER_ITEM_QUANTITY_ATTR = "oiq";
    public const string INFO_ORDER_ITEM_FRIEND_ATTR = "fha";

    public int requiredQuantity { get; set; } = part.getInt(INFO_ORDER_ITEM_QUANTITY_ATTR);
    public bool friendHelped { get; set; } = part.getBool(INFO_ORDER_ITEM_FRIEND_ATTR);
    public long barnCount => GameContext.gameManager.storageManager.getItemQuantity(itemMeta!.id);
    public bool isEnoughAtBarn => barnCount >= requiredQuantity;
}
