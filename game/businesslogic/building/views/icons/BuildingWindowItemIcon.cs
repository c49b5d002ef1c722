/*
 * Shows one building material with its owned and needed amounts, marks for ways to get it, and a
 * priced button when the shop can sell the rest. setup makes a shop offer from the same item and
 * amounts, and onRefresh draws from both, so setup has to come first. showStateItem decides
 * whether there is enough, and offerRest fills the one button that fits the currency. A buy button
 * uses the stored offer, while a tap on the icon opens WishHelpPostGiftControl and tells the
 * listeners.
 */
namespace larkmoor.businesslogic.building.views.icons;

/// <summary>A material: how much of it there is and is needed, and a way to buy the rest where it is sold.</summary>
public sealed class BuildingWindowItemIcon : GameItemIconBase
{
    private const string COLOR_CUR_QUANTITY_ENOUGH = "#84A316";
    private const string COLOR_CUR_QUANTITY_NOT_ENOUGH = "#EA3213";
    private const float PICTURE_SIZE = 100;
    private const float CURRENCY_SIZE = 40;

    // The question mark stands where a price would, and makes room for one.
    private static readonly (Vec2 place, float scale) HELP_BELOW = (new(0, -74), 1), HELP_IN_CORNER = (new(52, 92), 0.7f);

    [Element] private readonly IZephObject ItemContainer = null!;
    [Element] private readonly ITextFieldZephObject curQuantityText = null!;
    [Element] private readonly ITextFieldZephObject reqQuantityText = null!;
    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element("btnWish")] private readonly IZephObject ButtonWish = null!;
    [Element("btnGift")] private readonly IZephObject ButtonGift = null!;
    [Element("btnHelp")] private readonly IZephObject helpSign = null!;
    [Element("btnSocial")] private readonly IZephObject ButtonSocial = null!;
    [Element] private readonly IZephObject ButtonBuy = null!;
    [Element] private readonly IZephObject ButtonBuyCoins = null!;
    [Element] private readonly IZephObject ButtonBuyWood = null!;
    [Element] private readonly IZephObject DoneMovie = null!;

    private RewardItem? _rewardItem;
    /// <summary>
    /// Set whenever _rewardItem has an item, since setup fills both together. showStateItem counts
    /// on that when it passes the offer on.
    /// </summary>
    private IShopItem? _shopItem;

    /// <summary>The player looks at the ways to get a material.</summary>
    public event Action<ItemMeta>? whpgControlShowed;

    public WishHelpPostGiftControl? whpgControl { get; private set; }
    public override int? itemID => _rewardItem?.meta?.id;
    public override IZephObject imageHolder => ImageAnchor;
    public override IZephObject onMouseOverObject => ImageAnchor;

    protected override void initResourcesIcon()
    {
        DoneMovie.active = false;
        foreach (var button in (ReadOnlySpan<IZephObject>)[ButtonBuy, ButtonBuyCoins, ButtonBuyWood])
            ButtonHelper.setupButton(button, onBuyButtonHandler, "");
        foreach (var sign in (ReadOnlySpan<IZephObject>)[helpSign, ButtonWish, ButtonGift, ButtonSocial])
            ButtonHelper.setupButton(sign, () => sendMouseClick());
        UIAlignHelper.changeTextAlignForPersianLanguage(reqQuantityText, Align.UpperLeft);
    }

    public override void setup(object? data)
    {
        _rewardItem = data as RewardItem;
        // Cleared first, so that data without an item can't leave the last material's offer behind
        // the buy buttons.
        _shopItem = null;
        if (_rewardItem is { meta: { } item } needed)
        {
            // The offer takes over both amounts, the needed one without its sign: -8 becomes 8.
            _shopItem = GameContext.gameManager.gameShopManager!.createShopItem(item);
            (_shopItem.currentQuantity, _shopItem.requiredQuantity) = (needed.currentQuantity, (int)Math.Abs(needed.requiredQuantity));
        }
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Data without an item leaves the container hidden. showStateItem switches it on again.
        hideAll();
        if (_rewardItem is { meta: { } item } needed)
            showStateItem(item, needed.currentQuantity, Math.Abs((long)needed.requiredQuantity));
        base.onRefresh();
    }

    public void hideAll() => ItemContainer.active = false;

    private void showStateItem(ItemMeta item, long owned, long required)
    {
        ItemContainer.active = true;
        setTooltip(ImageAnchor, item.about, align: Align.LowerLeft);
        loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE);
        helpSign.active = WishHelpPostGiftControl.getStatusHelpButtonVisibility(item);
        ButtonWish.active = WishHelpPostGiftControl.getStatusWishButtonVisibility(item);
        ButtonGift.active = WishHelpPostGiftControl.getStatusGiftButtonVisibility(item);
        ButtonSocial.active = WishHelpPostGiftControl.getStatusSocialButtonVisibility(item);

        // Having exactly the needed amount is enough: 5 of 5 counts as done.
        bool isEnough = required <= owned;
        curQuantityText.text = NumberHelper.formatToShortForm(owned);
        curQuantityText.color = isEnough ? COLOR_CUR_QUANTITY_ENOUGH : COLOR_CUR_QUANTITY_NOT_ENOUGH;
        reqQuantityText.text = "/" + NumberHelper.formatToShortForm(required);
        UiLayoutHelper.centreRow(1, curQuantityText, reqQuantityText);
        // offerRest switches one button on and none off, so a button from the last draw has to be
        // cleared here.
        ButtonBuyWood.active = ButtonBuyCoins.active = ButtonBuy.active = false;
        DoneMovie.active = isEnough;
        // The order of the conditions matters, because offerRest also shows a button. It must not
        // run when there is enough, or when the item is a seed or isn't for sale.
        bool hasPrice = !isEnough && item is { shoppable: true, isSeed: false } && offerRest(_shopItem!);

        // The help mark takes the place below only when material is missing and no price is shown
        // there. Otherwise it goes to the corner at 0.7 of its size.
        var (place, scale) = isEnough || hasPrice ? HELP_IN_CORNER : HELP_BELOW;
        (helpSign.x, helpSign.y) = (place.x, place.y);
        helpSign.scaleX = helpSign.scaleY = scale;
    }

    private bool offerRest(IShopItem offer)
    {
        // The returned value isn't used. Keep the call ahead of the next line, which reads the
        // requirements of the same offer.
        offer.getBuyInfo(offer.buyQuantity, BuyInfoType.DEFAULT);
        // No button is shown when the offer has no money cost, or when its currency is this one
        // item. The help mark then stays below the icon.
        if (offer.itemRequirements?.getFirstMoneyCost() is not { meta: { } currency } cost || currency.itemName == LarkmoorResourceNames.WILD_ALMOND_FROM_MARTIN)
            return false;
        // Coins and the premium currency share one button; any other currency gets ButtonBuyWood.
        // The picture set below tells them apart.
        var button = currency.itemName is ResourceNames.GAME_COINS or ResourceNames.PREMIUM_CURRENCY ? ButtonBuy : ButtonBuyWood;
        button.active = true;
        ButtonHelper.setupButtonLabel(button, Math.Abs(cost.requiredQuantity).ToString(CultureInfo.InvariantCulture));
        ButtonHelper.setupButtonImage(button, ResourcePaths.getItemBundleSpecificUrl(currency.iconName)!, CURRENCY_SIZE, CURRENCY_SIZE);
        return true;
    }

    private void onBuyButtonHandler() => _shopItem?.buy(true, 1, false);

    /// <summary>A tap tells how to get it.</summary>
    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // Without an item, or with no way to get it, the tap does nothing and listeners hear
        // nothing.
        if (_rewardItem?.meta is not { } item || !WishHelpPostGiftControl.isAnythingPossible(item))
            return;
        // Stored before the event is raised, so a listener can already find the new control in
        // whpgControl.
        whpgControl = WishHelpPostGiftControl.Create(item, ResourcePaths.getItemBundleSpecificUrl(item.iconName), ImageAnchor.getWorldPosition());
        whpgControlShowed?.Invoke(item);
    }
}
