using larkmoor.businesslogic.doubles.models.enums;

namespace larkmoor.businesslogic.doubles.models;

/// <summary>What the small shop beside a level offers.</summary>
public sealed class DoublesShopItemData : GameItemIconBaseDataEntity
{
    private static readonly DoublesShopItemData EMPTY = new(null, DoublesShopItemType.Empty, DoublesShopItemBuyType.BuyForPremium, 0, false, static _ => { });

    /// <param name="item">None for an empty place.</param>
    /// <param name="type">How it is shown.</param>
    /// <param name="buyType">How it is paid.</param>
    /// <param name="count">How many one gets.</param>
    /// <param name="canBuy">The player has room for it.</param>
    /// <param name="buy">Buys it.</param>
    public DoublesShopItemData(ItemMeta? item, DoublesShopItemType type, DoublesShopItemBuyType buyType, long count, bool canBuy, Action<ItemMeta?> buy) : base(item)
    {
        (this.type, this.buyType, this.count, this.canBuy) = (type, buyType, count, canBuy);
        price = item != null && buyType == DoublesShopItemBuyType.BuyForPremium ? GameContext.gameShopUtils.getPremiumCurrencyCost(item, "create") : 0;
        buyCallback = () =>
        {
            if (canBuy)
                buy(item);
            else
                LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["DoublesMaximumNumberItems"]);
        };
    }

    public DoublesShopItemType type { get; }
    public string title => description;
    public string descripion => descriptionText;
    public long count { get; }
    public string iconUrl => itemMeta == null ? "" : iconBundleUrl() ?? "";
    public bool canBuy { get; }
    public long price { get; }
    public DoublesShopItemBuyType buyType { get; }
    public Action buyCallback { get; }

    public static DoublesShopItemData createEmptyItem() => EMPTY;
}
