namespace larkmoor.businesslogic.building.views.icons;

/// <summary>A material: how much of it there is and is needed, and a way to buy the rest where it is sold.</summary>
public sealed class BuildingWindowItemIcon : GameItemIconBase
{
    private const string COLOR_CUR_QUANTITY_ENOUGH = "#84A316";
    private const string COLOR_CUR_QUANTITY_NOT_ENOUGH = "#EA3213";
    private const float PICTURE_SIZE = 100;
    private const float CURRENCY_SIZE = 40;

    [Element] private readonly IZephObject ItemContainer = null!;
    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject curQuantityText = null!;
    [Element] private readonly ITextFieldZephObject reqQuantityText = null!;
    [Element] private readonly IZephObject DoneMovie = null!;
    [Element] private readonly IZephObject SignHelp = null!;
    [Element] private readonly IZephObject ButtonBuy = null!;
    [Element] private readonly IZephObject ButtonBuyWood = null!;

    private IShopItem? _shopItem;

    public override IZephObject imageHolder => ImageAnchor;
    public override IZephObject onMouseOverObject => ImageAnchor;
    private RewardItem? material => IconDataEntity as RewardItem;

    protected override void initResourcesIcon()
    {
        foreach (var button in (IZephObject[])[ButtonBuy, ButtonBuyWood])
            ButtonHelper.setupButton(button, (_, _, _) => _shopItem?.buy(true, 1, false), "");
    }

    public override void onRefresh()
    {
        ItemContainer.active = material != null;
        if (material is { meta: { } item } needed)
            draw(item, needed.currentQuantity, Math.Abs((long)needed.requiredQuantity));
        base.onRefresh();
    }

    private void draw(ItemMeta item, long owned, long required)
    {
        setTooltip(ImageAnchor, $"{item.description}\n{item.descriptionText}", align: Align.LowerLeft);
        loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE);
        bool isEnough = owned >= required;
        curQuantityText.text = NumberHelper.formatToShortForm(owned);
        curQuantityText.color = isEnough ? COLOR_CUR_QUANTITY_ENOUGH : COLOR_CUR_QUANTITY_NOT_ENOUGH;
        reqQuantityText.text = "/" + NumberHelper.formatToShortForm(required);
        UiLayoutHelper.centreRow(1, curQuantityText, reqQuantityText);
        DoneMovie.active = isEnough;
        ButtonBuy.active = ButtonBuyWood.active = false;
        _shopItem = GameContext.gameManager.gameShopManager!.createShopItem(item);
        (_shopItem.currentQuantity, _shopItem.requiredQuantity) = (owned, required);
        if (!isEnough && item.shoppable)
            offerRest(_shopItem);
        SignHelp.active = !isEnough && !ButtonBuy.active && !ButtonBuyWood.active && WishHelpPostGiftControl.isAnythingPossible(item);
    }

    private void offerRest(IShopItem offer)
    {
        offer.getBuyInfo(offer.buyQuantity, BuyInfoType.DEFAULT);
        if (offer.itemRequirements?.getFirstMoneyCost() is not { meta: { } currency } cost || currency.itemName == "wild_almond_from_martin")
            return;
        var button = currency.itemName is ResourceNames.GAME_COINS or ResourceNames.PREMIUM_CURRENCY ? ButtonBuy : ButtonBuyWood;
        button.active = true;
        ButtonHelper.setupButtonLabel(button, Math.Abs(cost.requiredQuantity).ToString(CultureInfo.InvariantCulture));
        ButtonHelper.setupButtonImage(button, ResourcePaths.getItemBundleSpecificUrl(currency.iconName)!, CURRENCY_SIZE, CURRENCY_SIZE);
    }

    /// <summary>A tap tells how to get it.</summary>
    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (material?.meta is { } item && WishHelpPostGiftControl.isAnythingPossible(item))
            WishHelpPostGiftControl.Create(item, ResourcePaths.getItemBundleSpecificUrl(item.iconName), ImageAnchor.getWorldPosition());
    }
}
