/*
 * Shows one shop item with its name, picture, amount, extras and the buttons that fit it. setup
 * stores the item; onRefresh hides the whole view if there is none, and otherwise has ShopCardFace
 * work out what the card says and draw put it into the controls. The buying buttons share
 * processBuyItem, while the search button leads to the workshop for decorations and to the task
 * helper for other items. Both handlers read _shopItem at the click, so they act on the item set
 * last.
 */
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.shop.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>Something for sale in the park: a currency, a decoration, or what is just missing.</summary>
public sealed class FirUniversalShopWindowIcon : GameItemIconBase
{
    [Element("Back")] private readonly IZephObject _back = null!;
    [Element("Back/ItemNameText")] private readonly ITextFieldZephObject _itemNameText = null!;
    [Element("Back/QuantityText")] private readonly Plate _quantityText = null!;
    [Element("Back/ImageAnchor")] private readonly PictureSlot _imageAnchor = null!;
    [Element("Back/BonusSphere")] private readonly IZephObject _bonusSphere = null!;
    [Element("BonusSphere/BonusQuantityText")] private readonly ITextFieldZephObject _bonusQuantityText = null!;
    [Element("BonusSphere/UIBonusText")] private readonly ITextFieldZephObject _uiBonusText = null!;
    [Element] private readonly IZephObject FirGiftIcon = null!;
    [Element] private readonly IZephObject AttractivenessIcon = null!;
    [Element] private readonly ITextFieldZephObject AttractivenessText = null!;
    [Element] private readonly Plate FreeButton = null!;
    [Element] private readonly PriceLabel PremiumBuyButtonWithIcon = null!;
    [Element] private readonly PriceLabel BuyButtonWithIcon = null!;
    [Element] private readonly PriceLabel PremiumBuyButton = null!;
    [Element] private readonly IZephObject FindButton = null!;
    [Element] private readonly IZephObject VideoButton = null!;

    /// <summary>Two buttons, one under the other.</summary>
    private const float BUTTON_DROP = 44;

    private IShopItem? _shopItem;
    private float _buttonY;

    public override int? itemID => _shopItem?.id;
    protected override PictureSlot picture => _imageAnchor;

    protected override void initResourcesIcon()
    {
        // All four lead to the same purchase; they differ only in how the price is shown.
        foreach (ElementControl button in (ElementControl[])[PremiumBuyButtonWithIcon, BuyButtonWithIcon, PremiumBuyButton, FreeButton])
            ButtonHelper.setupButton(button.view, processBuyItem, externalAction: true);
        ButtonHelper.setupButton(FindButton, findItemInAFactory, GameContext.text["UISearchWatermark"], externalAction: true);
        _uiBonusText.text = GameContext.text["uiBonus"];
        // The layout's own height, kept because draw moves the button and must start from the same
        // place each time.
        _buttonY = FindButton.y;
        UIAlignHelper.changeLineSpacingForJapaneseLanguage(_itemNameText, 1);
        setTooltip(_back, () => _shopItem?.getTooltip ?? "", 1, align: Align.LowerLeft);
    }

    public override void setup(object? data)
    {
        _shopItem = data as IShopItem;
        base.setup(data);
    }

    public override void onRefresh()
    {
        VideoButton.active = false;
        loadedView!.active = _shopItem != null;
        if (_shopItem is { } item)
        {
            // The result is dropped; the call comes before ShopCardFace.of takes the item.
            item.getBuyInfo(item.buyQuantity, BuyInfoType.DEFAULT);
            draw(item, ShopCardFace.of(item));
        }
        base.onRefresh();
    }

    private void draw(IShopItem item, ShopCardFace face)
    {
        _itemNameText.text = item.description;
        _imageAnchor.show(item.iconBundleUrl());
        // The first text that exists wins: a notice, then the count at its limit, then the plain
        // count.
        _quantityText.show(face.notice ?? face.countAtLimit ?? face.count);
        FreeButton.show(face.freeButton);
        // Two controls stand for the money price, one with a sign and one without. The unused one
        // is hidden explicitly, since an earlier item may have left it visible.
        var (sold, other) = face.moneySign is null ? (PremiumBuyButton, PremiumBuyButtonWithIcon) : (PremiumBuyButtonWithIcon, PremiumBuyButton);
        sold.show(face.money, face.moneySign);
        other.active = false;
        BuyButtonWithIcon.active = face.price != null;
        // Besides canSearch, a decoration of which at least 1 is required can be searched for if
        // it has an item price or isn't sold at all. One that is shoppable but has no such price
        // gets the button only through canSearch.
        FindButton.active = face.canSearch || (item is { requiredQuantity: >= 1, shopDepartment: GameShopDepartments.DECOR } && (face.price != null || !item.shoppable));
        // With an item price the buy button is visible too, so the search button is set 44 lower
        // in y; at a layout height of 200 it goes to 156. Without a price it returns to 200.
        FindButton.y = _buttonY - (face.price is null ? 0 : BUTTON_DROP);
        if (face.price is { } price)
        {
            // The price is held as a negative requirement, so the sign is turned: -30 is shown as
            // 30, and the button looks ready once the player has at least 30.
            BuyButtonWithIcon.show(price.meta, (long)-price.requiredQuantity);
            BuyButtonWithIcon.view.showReady(price.currentQuantity >= -price.requiredQuantity);
        }
        var extras = FirDecorExtras.of(item);
        FirGiftIcon.active = extras.hasBox;
        AttractivenessIcon.active = AttractivenessText.active = extras.charm != "";
        AttractivenessText.text = extras.charm;
        // A null or empty splash hides the sphere, and the text is still written so that no old
        // bonus stays in it.
        _bonusSphere.active = !string.IsNullOrEmpty(item.saleSplash);
        _bonusQuantityText.text = item.saleSplash ?? "";
    }

    /// <summary>A decoration has to be set up; everything else is just there.</summary>
    private void processBuyItem()
    {
        // Closes the window only if buy returned true and the window is at its decorations; after
        // a failed purchase, or in another department, it stays open.
        if (_shopItem?.buy(true, 1, false) == true && parentWindow is FirUniversalShopWindow { currentDepartment: GameShopDepartments.DECOR } window)
            window.closeWindow();
    }

    /// <summary>Decorations are made in the park's workshop. Of all else one hears where it comes from.</summary>
    private void findItemInAFactory()
    {
        if (_shopItem is { shopDepartment: GameShopDepartments.DECOR } decor)
        {
            // The shop closes before the workshop opens, and the decoration's name goes along as
            // decorName.
            parentWindow?.closeWindow();
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.FirFactoryWnd, new() { ["decorName"] = decor.name });
        }
        else if (_shopItem?.meta is { } missing)
        {
            // Used for items outside the decoration department; without an item, its meta or a
            // task manager, nothing happens.
            GameContext.gameManager.taskManager?.taskHelper.handleObject(missing.itemName, missing.about);
        }
    }
}
