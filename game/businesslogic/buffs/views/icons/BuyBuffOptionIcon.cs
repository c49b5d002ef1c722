/*
 * Draws one offer for a buff, with at most one of four buttons on view: activate, watch a film, or
 * pay with or without a currency picture. setup keeps the option, and onRefresh hands it to draw,
 * which hides the buttons and then picks one from the item's flags, the player's stock and the
 * store. initResourcesIcon has to run before the first draw, because drawPrice uses the text parts
 * and sizes made there. A press on a button goes through act, which closes the buff windows before
 * the deed itself runs.
 */
using engine.core.managers.buffs;
using engine.core.social.interfaces;

namespace larkmoor.businesslogic.buffs.views.icons;

/// <summary>A way to get a buff: for money, for a film, or one that the player has already.</summary>
public sealed class BuyBuffOptionIcon : GameItemIconBase
{
    private const float VIDEO_ICON_IMAGE_WIDTH = 74;
    private const float VIDEO_ICON_IMAGE_HEIGHT = 65;
    private const int FONT_SIZE_FOR_PERSIAN = 20;
    private const float PART_WIDTH = 1.09f;
    private const int SHORT = 60;
    private const float CURRENCY_SIZE = 65;

    [Element] private readonly IZephObject SeparatorImage = null!;
    [Element] private readonly ITextFieldZephObject TimeLabel = null!;
    [Element] private readonly ITextFieldZephObject TimeCounterLabel = null!;
    [Element] private readonly ITextFieldZephObject EffectLabel = null!;
    [Element] private readonly ITextFieldZephObject EffectValueLabel = null!;
    [Element] private readonly IZephObject BuyButton = null!;
    [Element("BuyButton/ImageAnchor")] private readonly IZephObject _currencyAnchor = null!;
    [Element("BuyButton/TextFieldsArea/FieldsContainer")] private readonly IZephObject _price = null!;
    [Element] private readonly IZephObject BuyButtonNoIcon = null!;
    [Element("BuyButtonNoIcon/TextFieldsArea/FieldsContainer")] private readonly IZephObject _priceNoIcon = null!;
    [Element("BuyButtonNoIcon/TextFieldsArea/FieldsContainer/TextSimpleView")] private readonly ITextFieldZephObject _simplePrice = null!;
    [Element] private readonly IZephObject VideoButton = null!;
    [Element("VideoButton/VideoIcon")] private readonly IZephObject VideoIcon = null!;
    [Element] private readonly IZephObject ActivateBuffButton = null!;

    private MultipartTextField _parts = null!;
    private MultipartTextField _partsNoIcon = null!;
    private ImageItem? _currency;
    private float _simpleHeight;
    private float _simpleWidth;
    private BuyBuffIconData? _buffData;

    private static BuffManager manager => GameContext.gameManager.buffManager!;
    private static bool isPersian => GameContext.text.isPersianLanguage;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        TimeLabel.text = GameContext.text["time"] + ":";
        EffectLabel.text = GameContext.text["effect"] + ":";
        (_simpleHeight, _simpleWidth) = (_simplePrice.height, _simplePrice.width);
        // Two fields are enough here, as drawPrice glues the currency to one of the two price
        // parts. The layout without a picture has a third, where the currency comes after them.
        _parts = new MultipartTextField(_price, 2, PART_WIDTH);
        _partsNoIcon = new MultipartTextField(_priceNoIcon, 3, PART_WIDTH);
        // In Persian caption and value change places. The right side of a tuple assignment is read
        // in full before either x is written, so no temporary is needed: a caption at 10 and a
        // counter at 100 become 90 and 10.
        if (isPersian)
        {
            _partsNoIcon.getTextFormat(1)?.size = FONT_SIZE_FOR_PERSIAN;
            (TimeLabel.x, TimeCounterLabel.x) = (TimeCounterLabel.x - 10, TimeLabel.x);
            (EffectLabel.x, EffectValueLabel.x) = (EffectValueLabel.x, EffectLabel.x + 20);
        }
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, VIDEO_ICON_IMAGE_WIDTH, VIDEO_ICON_IMAGE_HEIGHT, VideoIcon);
        clear();
    }

    public override void setup(object? data)
    {
        // Data of another type, null included, is logged and leaves _buffData as it was;
        // base.setup runs in both cases.
        if (data is BuyBuffIconData option)
            _buffData = option;
        else
            Log.w("Invalid data passed to BuyBuffOptionIcon.", LogTag._);
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Both the option and its item must be there. Otherwise nothing is redrawn, and the
        // buttons stay as they were, which is hidden if draw has not run yet.
        if (_buffData is { itemMeta: { } item } option)
            draw(option, item);
        base.onRefresh();
    }

    private void clear() => SeparatorImage.active = BuyButton.active = BuyButtonNoIcon.active = VideoButton.active = ActivateBuffButton.active = false;

    private void draw(BuyBuffIconData option, ItemMeta item)
    {
        clear();
        // Up to and including 60 the activation time is written as it is with the "m" text, so 45
        // gives 45 and that text. From 61 on the option's own figure in hours is used instead.
        TimeCounterLabel.text = item.timeActivation <= SHORT ? item.timeActivation + GameContext.text["m"] : option.activationDurationHours + GameContext.text["h"];
        EffectValueLabel.text = option.effect;
        // The separator stands between neighbours, so the icon with index 0 has none.
        SeparatorImage.active = iconIndex > 0;
        // The film flag wins over the price. Without it and without a payments wrapper no button
        // is shown at all.
        if (item.needShowVideoButton)
            drawFilm(item);
        else if (GameContext.apiManager.payments is { } store)
            drawPrice(option, store);
    }

    private void drawFilm(ItemMeta item)
    {
        // One piece in storage is enough to offer activation in place of the film, so the two
        // buttons exclude each other.
        bool hasOne = GameContext.gameManager.storageManager.getItemQuantity(item.id) > 0;
        (VideoButton.active, ActivateBuffButton.active) = (!hasOne, hasOne);
        if (hasOne)
            ButtonHelper.setupButton(ActivateBuffButton, () => act(() => manager.tryBuffActivate(item)), GameContext.text["btnActivate"]);
        else
            ButtonHelper.setupButton(VideoButton, () => act(() => GameContext.gameManager.rewardedVideoManager.viewAd(item.buffType!, null, null)), GameContext.text["btnVideoAd"]);
    }

    private void drawPrice(BuyBuffIconData option, IPaymentsApiWrapper store)
    {
        string[] price = LanguageHelper.getSplittedCurrency(option.cost);
        string currency = LanguageHelper.currencyBehind(option.cost);
        if (store.useCurrencyIconAsShopComponent)
        {
            // The currency goes behind the last part that has text: "4" and "99" put it after
            // "99", while "5" and an empty part put it after "5". This relies on the split giving
            // at least two parts.
            price[price[1].Length > 0 ? 1 : 0] += currency;
            ButtonHelper.setupButton(BuyButton, () => buy(option));
            _parts.setText(price);
            ImageItem.show(ref _currency, ResourcePaths.getItemUrl(store.currencyIcon, nameof(BuyBuffOptionIcon)), CURRENCY_SIZE, CURRENCY_SIZE, _currencyAnchor);
            BuyButton.active = true;
            return;
        }
        ButtonHelper.setupButton(BuyButtonNoIcon, () => buy(option), externalAction: true);
        // Persian writes the price as one text, the other languages as separate parts, so the mode
        // has to match the branch that follows.
        _partsNoIcon.switchMultiMode(!isPersian);
        // The new size comes from the one saved in initResourcesIcon and not from the present one;
        // otherwise each redraw would double the width again.
        if (isPersian)
        {
            (_simplePrice.width, _simplePrice.height) = (_simpleWidth * 2, _simpleHeight * 0.15f);
            _simplePrice.textFormat?.size = FONT_SIZE_FOR_PERSIAN;
            // Empty parts are dropped before joining, so "4" and "99" give 4.99 but "5" and an
            // empty part give 5 without a dot. The currency follows directly.
            _partsNoIcon.setTextSimple(string.Join('.', price.Where(static part => part.Length > 0)) + currency);
        }
        else
            _partsNoIcon.setText([.. price, currency]);
        BuyButtonNoIcon.active = true;
    }

    /// <summary>
    /// The windows close first in either case; without a paymentMeta or a payments set manager
    /// nothing further happens.
    /// </summary>
    private static void buy(BuyBuffIconData option) => act(() =>
    {
        if (option.paymentMeta is { } pack)
            GameContext.gameManager.paymentsSetManager?.addSetByItemAndInvoke(pack);
    });

    /// <summary>What comes next opens windows of its own.</summary>
    private static void act(Action deed)
    {
        // This has to come before the deed: in the other order it could close a buff window that
        // the deed has just opened.
        manager.closeAllBuffWindows();
        deed();
    }
}
