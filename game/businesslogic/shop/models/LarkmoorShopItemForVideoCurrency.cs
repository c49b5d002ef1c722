namespace larkmoor.businesslogic.shop.models;

/// <summary>Paid for with a film while there is one to watch, and with money otherwise.</summary>
public class LarkmoorShopItemForVideoCurrency(int itemId, ShopPurchases? purchases) : LarkmoorShopItem(itemId, purchases)
{
    public override string defaultCreateActionName => canGetForAds ? Command.CREATE_BY_VIDEO : Command.CREATE;
    public override bool isForRewardedVideo => canGetForAds;
    public override bool canGetForAds => GameContext.gameShopUtils.isAdAvailable(meta);

    /// <summary>An item that is sold both ways has another card for its price.</summary>
    public override bool canViewInShopNow =>
        (canGetForAds || (!meta.dontShowWhenVideoDisable && meta.itemTypeCreating.count < 2)) && base.canViewInShopNow;

    protected override bool buyPseudoItem(ItemMeta meta, long quantity, bool tryVideoCreate) =>
        GameContext.gameShopUtils.buyPseudoItem(meta, quantity, canGetForAds);
}
