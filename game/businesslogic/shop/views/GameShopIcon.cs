using engine.core;
using engine.core.extensions;
using engine.core.gameobject.core;
using engine.core.interfaces;
using engine.core.managers.inventory;
using engine.core.managers.shop;
using engine.core.resources;
using engine.core.rewardmanager;
using engine.core.ui;
using engine.core.ui.controls;
using engine.core.ui.icons.bases;
using engine.core.ui.layout;
using engine.core.ui.utils;
using engine.core.utils;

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

    [Element] private readonly IZephObject product_container_white_redbg = null!;
    [Element] private readonly IZephObject product_container_locked = null!;
    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject TextItemName = null!;
    [Element] private readonly ITextFieldZephObject TextItemCount = null!;
    [Element] private readonly ITextFieldZephObject TextItemCountLimited = null!;
    [Element] private readonly ITextFieldZephObject TextFieldTime = null!;
    [Element] private readonly IZephObject store_product_yellow_lable = null!;
    [Element("store_product_yellow_lable/TextField1")] private readonly ITextFieldZephObject saleText = null!;
    [Element] private readonly IZephObject store_product_small_icon_bg = null!;
    [Element("store_product_small_icon_bg/AnchorImage")] private readonly IZephObject storedAnchor = null!;
    [Element("store_product_small_icon_bg/TextField1")] private readonly ITextFieldZephObject storedText = null!;
    [Element] private readonly IZephObject yellow_button_with_icon = null!;
    [Element] private readonly IZephObject premium_button_with_icon = null!;
    [Element] private readonly IZephObject wood_button_with_icon = null!;
    [Element] private readonly IZephObject green_button = null!;
    [Element] private readonly IZephObject store_level_paper_bg = null!;
    [Element("store_level_paper_bg/TextField1")] private readonly ITextFieldZephObject paperText = null!;
    [Element] private readonly IZephObject store_level_paper_bg2 = null!;
    [Element("store_level_paper_bg2/TextField2")] private readonly ITextFieldZephObject levelText = null!;
    [Element] private readonly IZephObject red_lock_icon = null!;

    private IShopItem? _shopItem;
    private ImageItem? storageProductImage;

    public override string resourceClass => "GameShopIcon";
    public override int? itemID => _shopItem?.id;
    public override IZephObject? imageHolder => ImageAnchor;
    public override IZephObject? onMouseOverObject => ImageAnchor;

    private static GameShopUtils shop => GameContext.gameShopUtils;

    private IZephObject[] buttons => [yellow_button_with_icon, premium_button_with_icon, wood_button_with_icon, green_button];

    /// <summary>Everything that only some cards show.</summary>
    private IZephObject[] extras =>
    [
        .. buttons, product_container_locked, TextItemCount, TextItemCountLimited, TextFieldTime, store_product_yellow_lable,
        store_product_small_icon_bg, store_level_paper_bg, store_level_paper_bg2, red_lock_icon,
    ];

    protected override void initResourcesIcon()
    {
        foreach (var button in buttons)
            ButtonHelper.setupButton(button, onBuyButtonHandler, "", externalAction: true);
    }

    public override void setup(object? data)
    {
        _shopItem = data as IShopItem;
        base.setup(data);
    }

    public override void onRefresh()
    {
        foreach (var extra in extras)
            extra.active = false;
        CountDown.stop(TextFieldTime);
        if (_shopItem is { } item)
        {
            item.getBuyInfo(item.buyQuantity, BuyInfoType.DEFAULT);
            TextItemName.text = item.description;
            loadImage(item.iconBundleUrl(), SHOP_ICON_IMAGE_SIZE, SHOP_ICON_IMAGE_SIZE, notRemoveFromParentOnCache: true);
            setTooltip(product_container_white_redbg, () => item.getTooltip, 1, align: Align.LowerLeft);
            showSale(item);
            showStored(item);
            if (!item.isEnoughByPseudoCount)
                showSoldOut(item);
            else if (item.requiredQuantity != 0)
                showMissing(item);
            else
                showOffer(item);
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

    private void showSale(IShopItem item)
    {
        store_product_yellow_lable.active = item.saleSplash != null;
        saleText.text = item.saleSplash ?? "";
    }

    /// <summary>How much of its harvest lies in the barn, so that nobody plants what he has plenty of.</summary>
    private void showStored(IShopItem item)
    {
        if (item.shopSubDepartment is not ("crops" or "trees"))
            return;
        if ((ObjectManager.getMetaByName(item.meta.shopProduct) ?? (item.meta.isSeed ? item.meta : null)) is not { } product)
            return;
        store_product_small_icon_bg.active = true;
        storedText.text = $"x{NumberHelper.formatToShortForm(GameContext.gameManager.storageManager.getItemQuantity(product.id))}";
        storageProductImage = ImageItem.CreateIfNeedAndOldDestroy(
            storageProductImage, ResourcePaths.getItemBundleSpecificUrl(product.iconName), STORED_IMAGE_SIZE, STORED_IMAGE_SIZE, storedAnchor);
    }

    private void showSoldOut(IShopItem item)
    {
        store_level_paper_bg.active = true;
        paperText.text = GameContext.text["uiLimitedShopItemTitile"];
        if (item.finishStatusNextBuyTime < 1)
            return;
        TextFieldTime.active = true;
        CountDown.start(TextFieldTime, item.nextBuyDeadline, onEnd: () => TextFieldTime.active = false);
    }

    /// <summary>In the mini market: how much there is of what is needed, and the price of the rest.</summary>
    private void showMissing(IShopItem item)
    {
        store_product_small_icon_bg.active = false;
        bool isShort = item.currentQuantity < item.requiredQuantity;
        write(isShort ? TextItemCountLimited : TextItemCount, $"{item.currentQuantity}/{item.requiredQuantity}");
        if (isShort && item.shoppable)
            showPrice(item.itemRequirements);
    }

    private void showOffer(IShopItem item)
    {
        if (!showLimit(item))
            return;
        if (item.isFreeAfford)
            showGreenButton("btnGet");
        else if (item.resError is { } missing)
            showLock(missing);
        else
            showPrice(item.itemRequirements);
    }

    /// <returns>False when there are enough of them already.</returns>
    private bool showLimit(IShopItem item)
    {
        if (store_product_small_icon_bg.active || shop.countOf(item.meta) is not var (count, limit))
            return true;
        if (count < limit || item.isFreeAfford)
        {
            write(TextItemCount, $"{count}/{limit}");
            return true;
        }
        write(TextItemCountLimited, $"{count}/{limit}");
        store_level_paper_bg.active = true;
        paperText.text = GameContext.text[limit == 0 && item.meta.isLimitedByUnionBuff() ? "limited_text_need_skill" : "limit_exceed_mes"];
        return false;
    }

    private void showLock(ResourceError missing)
    {
        TextItemCount.active = store_product_small_icon_bg.active = false;
        product_container_locked.active = red_lock_icon.active = true;
        if (missing.meta?.itemName == "level")
        {
            store_level_paper_bg2.active = true;
            levelText.text = $"{GameContext.text["level"]} {missing.requiredErrorQuantity}";
            return;
        }
        store_level_paper_bg.active = true;
        paperText.text = $"{GameContext.text["requireItemsTip"]}\n{missing.meta?.description}";
    }

    private void showPrice(ResourceRequirements? price)
    {
        if (price?.getFirstMoneyCost() is not { meta: { } currency } cost)
        {
            showGreenButton("btnFree");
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
        if (ResourcePaths.getItemBundleSpecificUrl(currency.iconName) is { } icon)
            ButtonHelper.setupButtonImage(button, icon, CURRENCY_SIZE, CURRENCY_SIZE);
    }

    private void showGreenButton(string label)
    {
        green_button.active = true;
        ButtonHelper.setupButtonLabel(green_button, GameContext.text[label]);
    }

    private void onBuyButtonHandler(IZephObject button, float x, float y) => processBuyItem(false);

    /// <summary>What else can be done about goods: find them, wish for them.</summary>
    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (_shopItem is { meta.isProduct: true } item)
            WishHelpPostGiftControl.Create(item.meta, item.iconBundleUrl(), ImageAnchor.getWorldPosition(), post: false, gift: false);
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
