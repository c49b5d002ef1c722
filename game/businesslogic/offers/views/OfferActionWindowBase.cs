using engine.core.ui.panel;
using larkmoor.businesslogic.offers.models;
using larkmoor.businesslogic.offers.views.icons;
using larkmoor.businesslogic.offers.views.parts;

namespace larkmoor.businesslogic.offers.views;

/// <summary>A pack with its goods in a row.</summary>
public class OfferActionWindowBase : OfferWindow
{
    private const int PANEL_BORDERS = 4;
    private const int ITEMS_PER_ROW = 4;
    private const int ROWS_COUNT = 1;
    private const float PICTURE_SIZE = 120;

    private static readonly Vec2 CELL = new(172, 192);

    [Element("discount_yellow_lable/sale_text")] private readonly ITextFieldZephObject _saleText = null!;
    [Element("win_close_button_01")] private readonly IZephObject _closeButton = null!;
    [Element("window_title")] private readonly ITextFieldZephObject _title = null!;
    [Element("offer_icon_anchor")] private readonly IZephObject? _iconAnchor = null;
    [Element("product_container_white_redbg/special_offer_text")] private readonly ITextFieldZephObject? _special = null;
    [Element("product_container_white_redbg/description_text")] private readonly ITextFieldZephObject? _description = null;
    [Element("time_limited_text")] private readonly ITextFieldZephObject _limited = null!;
    [Element("store_level_paper_bg")] private readonly IZephObject _timer = null!;
    [Element("store_level_paper_bg/timer_text")] private readonly ITextFieldZephObject _timerText = null!;
    [Element("premium_button_big")] private readonly IZephObject _buyButton = null!;
    [Element("premium_button_big/promo_product_vip_lable")] private readonly Plate _vip = null!;
    [Element("premium_button_big/OldPriceSplash")] private readonly Plate _oldPrice = null!;
    [Element("premium_button_big/currency_anchor")] private readonly IZephObject _currency = null!;
    [Element("premium_button_big/product_discount_icon")] private readonly Plate _discount = null!;
    [Element("premium_button_big/buy_text_container/fields_container")] private readonly IZephObject _priceTexts = null!;
    [Element] private readonly IZephObject ArrowLeftItems = null!;
    [Element] private readonly IZephObject ArrowRightItems = null!;
    [Element("window_arrow_wood_bg_left")] private readonly IZephObject _arrowBackLeft = null!;
    [Element("window_arrow_wood_bg_right")] private readonly IZephObject _arrowBackRight = null!;
    [Element("tab_bar_red_stamping")] private readonly IZephObject _goodsAnchor = null!;

    private OfferPrice? _price;
    private InfiniteScrollablePanelBase _offerRewardsPanel = null!;
    private ImageItem? _offerItemIcon;

    public override string windowName => LarkmoorWindowProvider.OfferActionWindowBase;
    public override string resourcePath => GameContext.gameManager.seasonsManager.giveOfferActionWindowBase();

    protected override IZephObject closeButton => _closeButton;
    protected override IZephObject buyButton => _buyButton;
    protected override ITextFieldZephObject title => _title;
    protected override Plate discount => _discount;
    protected override Plate vipPoints => _vip;
    protected override Plate? oldPrice => _oldPrice;
    protected override IZephObject timerPlate => _timer;
    protected override ITextFieldZephObject timerText => _timerText;
    protected override OfferPrice price => _price ??= new(_priceTexts, _currency);
    protected IZephObject goodsAnchor => _goodsAnchor;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _saleText.text = GameContext.text["uiActionTextName"];
        _special?.text = GameContext.text["uiSpecialOfferWindowTitle2"];
        _limited.text = GameContext.text["uiActionTextNameLimited"];
        _offerRewardsPanel = new(
            this, typeof(OfferActionWindowBaseIcon), Orientation.Horizontal, new Table(ROWS_COUNT, ITEMS_PER_ROW), 1, new Vec2(0, -2), CELL, centerByOrientation: true);
        _offerRewardsPanel.attachPanel(_goodsAnchor);
        _offerRewardsPanel.attachArrows(ArrowLeftItems, ArrowRightItems);
        _offerRewardsPanel.attachArrowsBackgrounds(_arrowBackLeft, _arrowBackRight);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _description?.text = _shopItem?.descriptionText ?? "";
        if (_iconAnchor is not null)
            ImageItem.show(ref _offerItemIcon, _shopItem?.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE, _iconAnchor);
        _offerRewardsPanel.scrollAtDataIndex(0);
    }

    protected override void showGoods(IShopItem offer)
    {
        var goods = gainsOf(offer).ConvertAll(gain => new OfferIconData(gain, buyQuantity));
        fill(_offerRewardsPanel, goods);
        _goodsAnchor.width = (Math.Min(goods.Count, ITEMS_PER_ROW) * CELL.x) + PANEL_BORDERS;
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _limited.active = _timer.active;
    }
}
