namespace engine.core.managers.shop;

/// <summary>A second card of an item. It sells nothing, but leads the player to where the item is made.</summary>
public abstract class ShopItemExtra(int itemId, ShopPurchases? purchases) : ShopItem(itemId, purchases)
{
    public override bool extraItem => true;

    /// <summary>Where it is made.</summary>
    public string? baseShopName => meta.baseShop;
    public ItemMeta? baseShopMeta => ObjectManager.getMetaByName(baseShopName);

    public override bool canBuy() => false;

    /// <summary>Until the player has one, and while the place where it is made can be had or stands on the map.</summary>
    public override bool canViewInShopNow => isOfferedNow && !isFreeAfford
        && (baseShopMeta is not { } place || GameContext.gameShopUtils.getShowIfResult(place) || GameContext.world.objects.getObjectsByItemName(place.itemName).Any());
}
