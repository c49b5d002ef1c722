namespace engine.core.managers.shop;

/// <summary>Sells nothing: a film can be watched here, and pays by itself.</summary>
public sealed class ShopItemVideo(int itemId, ShopPurchases? purchases) : ShopItem(itemId, purchases)
{
    public const string ITEM_NAME = "rewarded_video_item";

    public override bool isForRewardedVideo => true;
    public override string trigger => FilmFor.SHOP;

    /// <summary>While a film can be watched, and the last one is long enough ago.</summary>
    public override bool canViewInShopNow => GameContext.gameManager.rewardedVideoManager.canViewAd;

    public override bool canBuy() => false;

    public override bool buy(bool processActionWindow, int buyQuantity, bool tryVideoCreate)
    {
        bool canView = canViewInShopNow;
        if (canView)
            GameContext.gameManager.rewardedVideoManager.viewAd(trigger, null, null);
        return canView;
    }
}
