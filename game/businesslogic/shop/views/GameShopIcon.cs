using engine.core.managers.cheats;
using engine.core.extensions;
using engine.core.localization;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.businesslogic.shop.views;

/// <summary>
/// One card of the shop: the picture, how many there are and may be, and either a button with the price or the reason why
/// there is none.
/// </summary>
public class GameShopIcon : GameItemIconBase
{
    private const float SHOP_ICON_IMAGE_SIZE = 100;
    private const float STORED_IMAGE_SIZE = 40;
    private const float CURRENCY_SIZE = 65;
    private const float OWNED_CURRENCY_SIZE = 36;

    /// <summary>Room for the price that opens a lock.</summary>
    private const float LOCK_RISE = 60;

    /// <summary>How much of a picture is left behind a lock.</summary>
    private const float LOCKED_ALPHA = 0.6f;

    private const string ENOUGH_COLOR = "#714229";
    private const string LACKING_COLOR = "#e9300b";

    [Element] private readonly IZephObject product_container_white_redbg = null!;
    [Element] private readonly IZephObject product_container_locked = null!;
    [Element] private readonly IZephObject product_container_new = null!;
    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject TextItemName = null!;
    [Element] private readonly ITextFieldZephObject TextItemCount = null!;
    [Element] private readonly ITextFieldZephObject TextItemCountLimited = null!;
    [Element] private readonly ITextFieldZephObject TextFieldTime = null!;
    [Element] private readonly IZephObject TopIcon = null!;
    [Element] private readonly IZephObject BestIcon = null!;
    [Element] private readonly IZephObject OnceIcon = null!;
    [Element] private readonly IZephObject store_product_red_lable = null!;
    [Element] private readonly IZephObject store_product_blue_lable = null!;
    [Element] private readonly IZephObject store_product_yellow_lable = null!;
    [Element] private readonly IZephObject store_product_small_icon_bg = null!;
    [Element("store_product_small_icon_bg/AnchorImage")] private readonly IZephObject storedAnchor = null!;
    [Element] private readonly IZephObject yellow_button_with_icon = null!;
    [Element] private readonly IZephObject premium_button_with_icon = null!;
    [Element] private readonly IZephObject wood_button_with_icon = null!;
    [Element] private readonly IZephObject green_button = null!;
    [Element] private readonly IZephObject store_level_paper_bg = null!;
    [Element] private readonly IZephObject store_level_paper_bg2 = null!;
    [Element("store_level_paper_bg2/level_star_icon_store")] private readonly IZephObject levelStar = null!;
    [Element("store_level_paper_bg2/vip_level_icon")] private readonly IZephObject vipBadge = null!;
    [Element("store_level_paper_bg2/TextField2")] private readonly ITextFieldZephObject levelText = null!;
    [Element] private readonly IZephObject store_level_paper_bg3 = null!;
    [Element("store_level_paper_bg3/ImageAnchor")] private readonly IZephObject ownedAnchor = null!;
    [Element("store_level_paper_bg3/TextField2")] private readonly ITextFieldZephObject ownedText = null!;
    [Element] private readonly IZephObject store_level_paper_bg4 = null!;
    [Element] private readonly IZephObject red_lock_icon = null!;
    [Element] private readonly IZephObject btn_search = null!;
    [Element] private readonly IZephObject search_button_desc_bg = null!;

    private IShopItem? _shopItem;
    private ImageItem? storageProductImage;
    private ImageItem? _ownedImage;
    private IZephObject[] _extras = [];
    private float _lockY;

    public override string resourceClass => "GameShopIcon";
    public override int? itemID => _shopItem?.id;
    public override IZephObject? imageHolder => ImageAnchor;
    public override IZephObject? onMouseOverObject => ImageAnchor;

    private static GameShopUtils shop => GameContext.gameShopUtils;

    private IZephObject[] buttons => [yellow_button_with_icon, premium_button_with_icon, wood_button_with_icon, green_button];

    protected override void initResourcesIcon()
    {
        foreach (var button in buttons)
            ButtonHelper.setupButton(button, onBuyButtonHandler, "", externalAction: true);
        ButtonHelper.setupButton(btn_search, (_, _, _) => findOut());
        _lockY = store_level_paper_bg2.y;
        _extras =
        [
            .. buttons, btn_search, product_container_locked, product_container_new, TextItemCount, TextItemCountLimited, TextFieldTime, TopIcon, BestIcon, OnceIcon,
            store_product_red_lable, store_product_blue_lable, store_product_yellow_lable, store_product_small_icon_bg, store_level_paper_bg,
            store_level_paper_bg2, store_level_paper_bg3, store_level_paper_bg4, red_lock_icon, search_button_desc_bg,
        ];
    }

    public override void setup(object? data)
    {
        _shopItem = data as IShopItem;
        base.setup(data);
    }

    public override void onRefresh()
    {
        foreach (var extra in _extras)
            extra.active = false;
        CountDown.stop(TextFieldTime);
        if (_shopItem is { } item)
        {
            item.getBuyInfo(item.buyQuantity, BuyInfoType.DEFAULT);
            TextItemName.text = GameContext.gameManager.userManager.player.isDeveloper ? $"{item.description} {item.id}" : item.description;
            loadImage(item.iconBundleUrl(), SHOP_ICON_IMAGE_SIZE, SHOP_ICON_IMAGE_SIZE, notRemoveFromParentOnCache: true);
            imageItem?.deleteGreyFilter();
            ImageAnchor.alpha = 1;
            foreach (var area in (ReadOnlySpan<IZephObject>)[product_container_white_redbg, ImageAnchor]) // the picture hears clicks of its own
                setTooltip(area, () => item.getTooltip, 1, align: Align.LowerLeft);
            if (item.requiredQuantity > 0)
                showMissing(item);
            else
                showGoods(item);
        }
        base.onRefresh();
    }

    public override void onRemoveFromScene()
    {
        if (initialized)
            CountDown.stop(TextFieldTime);
        base.onRemoveFromScene();
    }

    private static void write(ITextFieldZephObject field, string text) => (field.text, field.active) = (text, true);

    /// <summary>Shows a label or a note with its text.</summary>
    private static void write(IZephObject plate, string text, string field = "TextField1")
    {
        plate.active = true;
        plate.getChild<ITextFieldZephObject>(field)!.text = text;
    }

    // ---- in the mini market ----

    /// <summary>How much there is of what is needed, and the price of the rest.</summary>
    private void showMissing(IShopItem item)
    {
        if (!item.isEnoughByPseudoCount)
        {
            showSoldOut(item);
            return;
        }
        bool isShort = item.currentQuantity < item.requiredQuantity;
        write(isShort ? TextItemCountLimited : TextItemCount, $"{item.currentQuantity}/{item.requiredQuantity}");
        if (isShort && (item.shoppable || CheatManager.isMakingMaps))
            showPrice(item.meta, item.itemRequirements);
        else if (isShort)
            btn_search.active = WishHelpPostGiftControl.getStatusHelpButtonVisibility(item.meta);
    }

    // ---- in the shop ----

    private void showGoods(IShopItem item)
    {
        showLabels(item);
        showStored(item);
        if (item.meta.showManyReward)
            write(TextItemCount, $"{(long)(item.itemRequirements?.getFirstMoneyReward()?.requiredQuantity ?? 0)}");
        if (!item.isEnoughByPseudoCount)
            showSoldOut(item);
        else if (showLimit(item))
            showOffer(item);
    }

    private void showLabels(IShopItem item)
    {
        if (ShopNews.isNews(item))
            product_container_new.active = true;
        if (item.shopBanner switch { "top" => TopIcon, "best" => BestIcon, "once" => OnceIcon, _ => null } is { } banner)
            write(banner, GameContext.text[item.shopBanner!], "TextField");
        if (!string.IsNullOrEmpty(item.topSalesKey))
            write(string.IsNullOrEmpty(item.topSalesLabel) ? store_product_red_lable : store_product_blue_lable, GameContext.text[item.topSalesKey]);
        if (item.saleSplash is { } sale)
            write(store_product_yellow_lable, sale);
    }

    /// <summary>How much of its harvest lies in the barn, so that nobody plants what he has plenty of.</summary>
    private void showStored(IShopItem item)
    {
        if (item.shopSubDepartment is not ("crops" or "trees"))
            return;
        if ((ObjectManager.getMetaByName(item.meta.shopProduct) ?? (item.meta.isSeed ? item.meta : null)) is not { } product)
            return;
        long quantity = GameContext.gameManager.storageManager.getItemQuantity(product.id);
        write(store_product_small_icon_bg, $"x{NumberHelper.formatToShortForm(quantity)}");
        setTooltip(store_product_small_icon_bg, StringHelper.TryFormat(GameContext.text["uiShedShopIconTitle"], $"{quantity}"), 1, align: Align.LowerLeft);
        storageProductImage = ImageItem.CreateIfNeedAndOldDestroy(
            storageProductImage, ResourcePaths.getItemBundleSpecificUrl(product.iconName), STORED_IMAGE_SIZE, STORED_IMAGE_SIZE, storedAnchor);
        UiLayoutHelper.centreRow(4, storedAnchor, store_product_small_icon_bg.getChild<ITextFieldZephObject>("TextField1")!);
    }

    private void showSoldOut(IShopItem item)
    {
        write(store_level_paper_bg, GameContext.text["uiLimitedShopItemTitile"]);
        if (!item.isLimitedByTime || item.finishStatusNextBuyTime < 1)
            return;
        TextItemCount.active = false;
        TextFieldTime.active = true;
        CountDown.start(TextFieldTime, item.nextBuyDeadline, onEnd: () => TextFieldTime.active = false);
    }

    /// <returns>False when there are enough of them already.</returns>
    private bool showLimit(IShopItem item)
    {
        if (store_product_small_icon_bg.active || shop.countOf(item.meta) is not var (count, limit))
            return true;
        if (count < limit)
        {
            write(TextItemCount, $"{count}/{limit}");
            return true;
        }
        write(TextItemCountLimited, $"{count}/{limit}");
        write(store_level_paper_bg, GameContext.text[limit == 0 && item.meta.isLimitedByUnionBuff() ? "limited_text_need_skill" : "limit_exceed_mes"]);
        return false;
    }

    private void showOffer(IShopItem item)
    {
        if (item.isFreeAfford)
            showGreenButton("btnGet");
        else if (item.resError is { } missing)
            showLock(item, missing);
        else if (item.extraItem)
            showHint(item.extraItemHelpText);
        else
            showPrice(item.meta, item.itemRequirements);
    }

    private void showHint(string text)
    {
        btn_search.active = true;
        write(search_button_desc_bg, text, "search_button_desc");
    }

    // ---- what keeps it from being sold ----

    /// <summary>Each lock tells by its own sign how it opens.</summary>
    private void showLock(IShopItem item, ResourceError missing)
    {
        TextItemCount.active = store_product_small_icon_bg.active = false;
        switch (missing.meta?.itemName)
        {
            case "level" or "vip_level":
                showLevelLock(item, missing);
                break;
            case "pseudo_unlock":
                raiseLock(true);
                showUnlockPrice(item);
                break;
            case "craftable_unlock":
                product_container_locked.active = true;
                raiseLock(false);
                write(store_level_paper_bg4, GameContext.text["craftableUnlockText"]);
                imageItem?.applyGreyFilter();
                break;
            default:
                write(search_button_desc_bg, $"{GameContext.text["requireItemsTip"]}\n{inWords(missing)}", "search_button_desc");
                break;
        }
    }

    private static string? inWords(ResourceError missing) => missing.meta is { itemType: not "field" } material
        ? LanguageHelper.getObjectsPluralFormWithQuantity(material, missing.requiredErrorQuantity)
        : missing.meta?.description;

    private void showLevelLock(IShopItem item, ResourceError missing)
    {
        product_container_locked.active = true;
        ImageAnchor.alpha = LOCKED_ALPHA;
        write(store_level_paper_bg2, StringHelper.TryFormat(GameContext.text["UIlevelAccessTitle"], "").Trim());
        levelText.text = $"{missing.requiredErrorQuantity}";
        levelStar.active = missing.meta!.itemName == "level";
        vipBadge.active = !levelStar.active;
        bool canBeOpened = levelStar.active && missing.unlockerName != null && item.unlockRequirements?.getNegativeRewardsArray().Count > 0;
        raiseLock(canBeOpened);
        if (canBeOpened)
            showUnlockPrice(item);
    }

    /// <summary>Above the price that opens it, if there is one.</summary>
    private void raiseLock(bool hasPrice)
    {
        red_lock_icon.active = true;
        store_level_paper_bg2.y = red_lock_icon.y = _lockY + (hasPrice ? LOCK_RISE : 0);
    }

    /// <summary>What opens it costs something itself, and is bought first.</summary>
    private void showUnlockPrice(IShopItem item)
    {
        if (item.itemRequirements?.firstUnlockerError?.unlockerMeta is { } unlocker)
            showPrice(unlocker, item.unlockRequirements);
    }

    // ---- what it costs ----

    private void showPrice(ItemMeta meta, ResourceRequirements? price)
    {
        if (price is null)
            return;
        if (shop.limitIsReached(meta))
        {
            write(store_level_paper_bg, shop.limitReachedText(meta));
            return;
        }
        if (price.getFirstMoneyCost() is not { meta: { } currency } cost)
        {
            showGreenButton(string.IsNullOrEmpty(GameContext.text[_shopItem!.meta.shopButtonText ?? ""]) ? "btnFree" : "btnHelp");
            return;
        }
        var button = currency.itemName switch
        {
            ResourceNames.GAME_COINS => yellow_button_with_icon,
            ResourceNames.PREMIUM_CURRENCY => premium_button_with_icon,
            _ => wood_button_with_icon,
        };
        button.active = true;
        ButtonHelper.setupButtonLabel(button, $"{-cost.requiredQuantity}");
        string? icon = ResourcePaths.getItemBundleSpecificUrl(currency.iconName);
        ButtonHelper.setupButtonImage(button, icon, CURRENCY_SIZE, CURRENCY_SIZE);
        if (button == wood_button_with_icon)
            showOwned(cost, icon);
    }

    /// <summary>Of a currency that the window doesn't show above.</summary>
    private void showOwned(RewardItem cost, string? icon)
    {
        write(store_level_paper_bg3, GameContext.text["youHaveText"]);
        ownedText.text = NumberHelper.formatToShortForm(cost.currentQuantity);
        ownedText.color = cost.isEnoughForApply ? ENOUGH_COLOR : LACKING_COLOR;
        ImageItem.show(ref _ownedImage, icon, OWNED_CURRENCY_SIZE, OWNED_CURRENCY_SIZE, ownedAnchor);
    }

    private void showGreenButton(string label)
    {
        green_button.active = true;
        ButtonHelper.setupButtonLabel(green_button, GameContext.text[label]);
    }

    // ---- clicks ----

    private void onBuyButtonHandler(IZephObject button, float x, float y) => processBuyItem(false);

    /// <summary>What else can be done about goods: find them, wish for them.</summary>
    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (_shopItem is { meta.isProduct: true } item)
            WishHelpPostGiftControl.Create(item.meta, item.iconBundleUrl(), ImageAnchor.getWorldPosition(), post: false, gift: false);
    }

    /// <summary>Leads to where goods come from that aren't sold, out of the mini market, too.</summary>
    private void findOut()
    {
        if (_shopItem is { requiredQuantity: > 0, extraItem: false } missing)
            GameContext.gameManager.taskManager?.taskHelper.handleObject(missing.meta.itemName, missing.description);
        else
            processBuyItem(false);
    }

    private void processBuyItem(bool tryVideoCreate)
    {
        if (_shopItem is not { } item || parentWindow is { isClosing: true })
            return; // a second tap, while the window goes
        if (item.buy(true, 1, tryVideoCreate))
            parentWindow?.closeWindow();
        else
            refresh();
    }
}
