/*
 * Fills the offer window for the layouts that share the part names in NAMES: a row of goods, the
 * offer's icon and description, and painted winter titles. OfferWindow leads: initWindowResources
 * builds the row and arranges the parts for the language, initBeforeShow sets what belongs to the
 * offer, and a refresh calls showGoods and showButtons. Derived windows reach the row and the icon
 * through goodsAnchor and iconAnchor and switch them in their own initBeforeShow.
 */
using larkmoor.businesslogic.offers.models;
using larkmoor.businesslogic.offers.views.icons;
using larkmoor.businesslogic.offers.views.parts;

namespace larkmoor.businesslogic.offers.views;

/// <summary>A pack with its goods in a row.</summary>
[ElementNames(NAMES)]
public class OfferActionWindowBase : OfferWindow
{
    /// <summary>What the layouts of this family call the parts that all offers have.</summary>
    protected const string NAMES = "CloseButton=win_close_button_01 TitleText=window_title Discount=product_discount_icon VIP=promo_product_vip_lable OldPrice=OldPriceSplash "
        + "TimerBg=store_level_paper_bg TimerBg/TimerText=store_level_paper_bg/timer_text PremiumButton=premium_button_big "
        + "PremiumButton/TextButtonFieldContainer=premium_button_big/fields_container PremiumButton/TextButtonFieldContainerJp=premium_button_big/fields_container_jp "
        + "PremiumButton/CurrencyAnchor=premium_button_big/currency_anchor";

    private const int PANEL_BORDERS = 4;
    private const int ITEMS_PER_ROW = 4;
    private const float PICTURE_SIZE = 120;
    private const int PERSIAN_LANGUAGE_TIMER_CORRECTION = 40;
    private const int PERSIAN_LANGUAGE_TIMER_DESCR_CORRECTION = -133;
    private const int PERSIAN_LANGUAGE_DESCR_CORRECTION = 10;
    private const int JAPANESE_LANGUAGE_DESC_TEXT_FONT_SIZE = 24;
    private const float JAPANESE_LANGUAGE_DESC_TEXT_HEIGHT_CORRECTION = 20;
    private const float JAPANESE_LANGUAGE_DESC_TEXT_TITLE_OFFSET_Y = 15;
    private const float JAPANESE_LANGUAGE_TIMER_OFFSET_Y = -10;

    /// <summary>
    /// Used both to lay out the row and to work out the width of its anchor, so the two stay in
    /// step.
    /// </summary>
    private static readonly Vec2 CELL = new(172, 192);

    /// <summary>
    /// Parts set to null! are used without a test and must be in the layout; the nullable ones may
    /// be missing.
    /// </summary>
    [Element("discount_yellow_lable/sale_text")] private readonly ITextFieldZephObject _saleText = null!;
    [Element("offer_icon_anchor")] private readonly IZephObject? _iconAnchor = null;
    [Element("product_container_white_redbg/special_offer_text")] private readonly ITextFieldZephObject? _special = null;
    [Element("product_container_white_redbg/description_text")] private readonly ITextFieldZephObject? _description = null;
    [Element("time_limited_text")] private readonly ITextFieldZephObject _limited = null!;
    [Element("store_level_paper_bg")] private readonly IZephObject _timer = null!;
    [Element("RVMonetizationButton/VipPanel")] private readonly Plate _filmsVip = null!;
    [Element("RVMonetizationButton/DiscountPanel")] private readonly Plate _filmsDiscount = null!;
    [Element("premium_button_big/buy_text_container")] private readonly IZephObject _priceContainer = null!;
    [Element("premium_button_big/promo_product_vip_lable")] private readonly IZephObject _vipLabel = null!;
    /// <summary>
    /// Despite the element's name this holds the row of goods, and its width follows their number.
    /// </summary>
    [Element("tab_bar_red_stamping")] private readonly IZephObject _goodsAnchor = null!;

    // What winter writes over its offers is painted, in each language anew.
    [Element] private readonly IZephObject? WinterTitleRu = null, WinterTitleDe = null, WinterTitleLv = null, WinterTitleEn = null, WinterTitleJp = null;
    [Element] private readonly IZephObject? WinterDesc = null, WinterDesc_jp = null;

    private InfiniteScrollablePanelBase _offerRewardsPanel = null!;
    private ImageItem? _offerItemIcon;

    /// <summary>
    /// The seasons manager picks the layout, so parts of one season can be absent in another.
    /// </summary>
    public override string resourcePath => GameContext.gameManager.seasonsManager.giveOfferActionWindowBase();

    /// <summary>
    /// This and priceContainer only matter where isJapanMXNetwork is set and makePrice hands them
    /// to OfferPrice.afterCurrency.
    /// </summary>
    protected override MixiPrice mixiPrice => new(correction: 0.95f, textHeight: 30, Align.MiddleCenter, gap: 0.25f);
    protected override IZephObject priceContainer => _priceContainer;
    protected IZephObject goodsAnchor => _goodsAnchor;
    protected IZephObject? iconAnchor => _iconAnchor;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _saleText.setWrapAndFitText(GameContext.text["uiActionTextName"]);
        _special?.text = GameContext.text["uiSpecialOfferWindowTitle2"];
        _limited.text = GameContext.text["uiActionTextNameLimited"];
        // Four columns are in sight; further goods are reached with the arrows that makeGoods
        // attaches.
        _offerRewardsPanel = makeGoods(typeof(OfferActionWindowBaseIcon), ITEMS_PER_ROW, new Vec2(0, -2), CELL, _goodsAnchor);
        arrangeForLanguage();
    }

    /// <summary>
    /// Belongs to the set-up, not to a refresh: new sizes are worked out from the present ones, so
    /// a second run would add the corrections again, such as 40 to the timer's width.
    /// </summary>
    private void arrangeForLanguage()
    {
        UIAlignHelper.swapObjectsPositionsForPersianLanguage(_limited, _timer, new Vec2(-20, 0));
        UIAlignHelper.changeObjectSizeForPersianLanguage(_timer, _timer.height, _timer.width + PERSIAN_LANGUAGE_TIMER_CORRECTION);
        UIAlignHelper.swapObjectPositionForPersianLanguage(_limited, PERSIAN_LANGUAGE_TIMER_DESCR_CORRECTION);
        UIAlignHelper.swapObjectPositionForPersianLanguage(_description, 0, PERSIAN_LANGUAGE_DESCR_CORRECTION);
        UIAlignHelper.swapObjectPositionForPersianLanguage(_special, 0, PERSIAN_LANGUAGE_DESCR_CORRECTION);
        UIAlignHelper.changeFontSizeForJapaneseLanguage(_description, JAPANESE_LANGUAGE_DESC_TEXT_FONT_SIZE, forcedChangeMinSize: true);
        // The test is for reading the sizes here. The helper takes the height first, then the
        // width.
        if (_description is not null)
            UIAlignHelper.changeObjectSizeForJapaneseLanguage(_description, _description.height + JAPANESE_LANGUAGE_DESC_TEXT_HEIGHT_CORRECTION, _description.width);
        UIAlignHelper.swapObjectPositionForJapaneseLanguage(_special, 0, JAPANESE_LANGUAGE_DESC_TEXT_TITLE_OFFSET_Y);
        UIAlignHelper.swapObjectPositionForJapaneseLanguage(_limited, 0, JAPANESE_LANGUAGE_TIMER_OFFSET_Y);
        UIAlignHelper.swapObjectPositionForJapaneseLanguage(_timer, 0, JAPANESE_LANGUAGE_TIMER_OFFSET_Y);
    }

    private void showWinterPictures()
    {
        string locale = GameContext.text.getUserLocale();
        // Any locale not named here gets the English title.
        var title = locale switch { "ru_RU" => WinterTitleRu, "de_DE" => WinterTitleDe, "lv_LV" => WinterTitleLv, "ja_JP" => WinterTitleJp, _ => WinterTitleEn };
        // Compares with the chosen picture, not with the locale: if the layout lacks the one for
        // ja_JP, title is null, the other pictures go off and the written title below comes back.
        foreach (var one in new[] { WinterTitleRu, WinterTitleDe, WinterTitleLv, WinterTitleEn, WinterTitleJp })
            one?.active = one == title;
        _special?.active = title is null;
        // Unlike the title, the description falls back to the common picture when the Japanese one
        // is missing.
        bool isJapanese = locale == "ja_JP" && WinterDesc_jp is not null;
        WinterDesc?.active = !isJapanese;
        WinterDesc_jp?.active = isJapanese;
    }

    protected override void initBeforeShow()
    {
        // Sets _shopItem, which the lines below read; without an offer the description is empty.
        base.initBeforeShow();
        _description?.text = _shopItem?.descriptionText ?? "";
        showWinterPictures();
        if (_iconAnchor is not null)
            ImageItem.show(ref _offerItemIcon, _shopItem?.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE, _iconAnchor);
    }

    protected override void showGoods(IShopItem offer)
    {
        var goods = gainsOf(offer).ConvertAll(gain => new OfferIconData(gain, buyQuantity));
        fill(_offerRewardsPanel, goods);
        // Two goods make 2 * 172 + 4 = 348; four or more make 692, as no more than four are in
        // sight.
        _goodsAnchor.width = (Math.Min(goods.Count, ITEMS_PER_ROW) * CELL.x) + PANEL_BORDERS;
    }

    protected override void showButtons(IShopItem offer)
    {
        base.showButtons(offer);
        // These plates sit on the film button and repeat the VIP bonus and the discount there. The
        // bonus is shortened, while OfferWindow writes it in full on its own plate.
        _filmsVip.show(string.IsNullOrEmpty(offer.vipSplash) ? null : "+" + NumberHelper.formatToShortForm(NumberHelper.IntParse(offer.vipSplash)));
        _filmsDiscount.show(offer.saleSplash);
    }

    protected override void standSideBySide(IZephObject money, IZephObject films)
    {
        base.standSideBySide(money, films);
        // On top of the base's half width the film button moves on by the width of the VIP label,
        // which belongs to the money button. With a film button of 200 and a label of 50 that
        // makes 150.
        films.x -= _vipLabel.width;
    }

    protected override void onRefreshWindow()
    {
        // Comes first because showTime, called in there, switches the timer that isTimed reads.
        base.onRefreshWindow();
        _limited.active = isTimed;
    }
}
