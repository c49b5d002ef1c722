/*
 * Shows one wished item of a friend beside the stock the player holds, and offers to send it or to
 * buy it. The wish is kept by setup, onRefresh chooses between the full and the empty container
 * and between the two buttons, and the click handlers read the same _wish afterwards. Whether the
 * player is at home is checked only in the handlers, so a visible button may still answer with a
 * notification.
 */
namespace larkmoor.businesslogic.neighbors.views.icons;

/// <summary>Something that a friend wishes for, and the button that sends it to him.</summary>
public sealed class PreloaderFarmFriendIcon : GameItemIconBase
{
    private const float TOOLTIP_DELAY = 1;
    private const float GEM = 50;
    /// <summary>
    /// The highest number of a tutor's message. Random.Next leaves out its upper bound, so help
    /// passes EXCUSES + 1 and gets 1 to 6.
    /// </summary>
    private const int EXCUSES = 6;

    [Element] private readonly IZephObject ContainerFull = null!;
    [Element] private readonly IZephObject ContainerEmpty = null!;
    [Element] private readonly IZephObject ButtonBuyPremium = null!;
    [Element] private readonly IZephObject ButtonHelp = null!;
    [Element] private readonly PictureSlot ProductImageAnchor = null!;
    [Element] private readonly IZephObject IconStorageRed = null!;
    [Element] private readonly IZephObject IconStorageWhite = null!;
    [Element] private readonly ITextFieldZephObject TextStorageRed = null!;
    [Element] private readonly ITextFieldZephObject TextStorageWhite = null!;
    [Element] private readonly ITextFieldZephObject TextEmpty = null!;

    private PreloaderFarmFriendIconData? _wish;

    protected override PictureSlot picture => ProductImageAnchor;

    private static GameShopUtils shop => GameContext.gameShopUtils;
    private static bool isAtHome => GameContext.gameManager.userManager is { } users && users.sceneOwner == users.player;

    protected override void initResourcesIcon()
    {
        TextEmpty.text = GameContext.text["emptyWord"];
        ButtonHelper.setupButton(ButtonHelp, help, GameContext.text["btnHelpHelp"]);
        ButtonHelper.setupPremiumButton(ButtonBuyPremium, (_, _, _) => buy(), 0, GEM, GEM);
        setTooltip(ContainerEmpty, () => GameContext.text["wishListTitle"], TOOLTIP_DELAY, align: Align.LowerLeft);
        // The text is given as a function that reads _wish, so it can follow the card when setup
        // hands it another wish.
        setTooltip(ProductImageAnchor.view, () => _wish?.itemMeta?.about ?? "", TOOLTIP_DELAY, align: Align.LowerLeft);
    }

    public override void setup(object? data)
    {
        _wish = data as PreloaderFarmFriendIconData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Null both when the card has no data and when its data is a place without a wish; either
        // way the empty container shows.
        var item = _wish?.itemMeta;
        (ContainerFull.active, ContainerEmpty.active) = (item != null, item is null);
        ProductImageAnchor.show(item);
        if (item != null)
        {
            // The property asks the storage at each reading, so one local value keeps icons, text
            // and buttons in agreement. With 0 the red pair shows "0" and help is hidden; with 3
            // the white pair shows "3" and help appears, while buying is hidden.
            long has = _wish!.storageQuantity;
            IconStorageRed.active = TextStorageRed.active = has < 1;
            IconStorageWhite.active = TextStorageWhite.active = ButtonHelp.active = has > 0;
            TextStorageRed.text = TextStorageWhite.text = $"{has}";
            double price = shop.getPremiumCurrencyCost(item, Command.CREATE);
            // What grows has no price. One sows it.
            ButtonBuyPremium.active = has < 1 && price > 0 && shop.isShoppableItem(item) && shop.isAvailableForCurrentLocation(item);
            ButtonHelper.setupButtonLabel(ButtonBuyPremium, $"{price}");
        }
        base.onRefresh();
    }

    /// <summary>
    /// The stock is checked again at the click, since it may have changed after the last refresh.
    /// If nothing is left, or there is no wish, the click ends without a message. Past that branch
    /// _wish can't be null, which the last one relies on.
    /// </summary>
    private void help()
    {
        if (!isAtHome)
            GameContext.uiContext.showSingleNotification(GameContext.text["youCanHelpOnlyAtHome"]);
        else if (_wish is not { itemMeta: { } item, friend: var friend, storageQuantity: > 0 })
            return;
        else if (friend.isTutor)
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text[$"didozo_gift_mes_{GameRoot.current.random.Next(1, EXCUSES + 1)}_day"]);
        else
            GameContext.gameManager.giftManager.openSendGiftWindow(item, friend, _wish.isOpenFromUnion);
    }

    /// <summary>
    /// The item is held in a local, so the confirmation buys the one that was asked about even if
    /// the card shows another wish by then. The price in the question is worked out at the click,
    /// not taken from the label.
    /// </summary>
    private void buy()
    {
        if (!isAtHome)
            GameContext.uiContext.showSingleNotification(GameContext.text["youCanBuyItemsOnlyAtHome"]);
        else if (_wish?.itemMeta is { } item)
            GameContext.uiContext.askAreYouSure(
                StringHelper.TryFormat(GameContext.text["msgAreYouSureBuy"], "", item.description ?? "", LanguageHelper.inGems(shop.getPremiumCurrencyCost(item, Command.CREATE))),
                () => shop.buyPseudoItem(item, 1));
    }
}
