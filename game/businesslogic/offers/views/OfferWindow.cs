using engine.core.analytics;
using engine.core.managers.rvmonetization.controllers;
using engine.core.ui.managers;
using larkmoor.businesslogic.offers.views.parts;
using larkmoor.ui.controls;

namespace larkmoor.businesslogic.offers.views;

/// <summary>
/// The window of one offer: what is in it, what it costs and has cost, and how long it is there. When that time is over it closes by
/// itself, unless it is shown for the last time. Each kind of window brings its own picture of this.
/// </summary>
public abstract class OfferWindow : UIWindow
{
    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly ITextFieldZephObject TitleText = null!;
    [Element] private readonly Plate Discount = null!;
    [Element] private readonly Plate VIP = null!;
    [Element] private readonly Plate OldPrice = null!;
    [Element] private readonly IZephObject TimerBg = null!;
    [Element("TimerBg/TimerText")] private readonly ITextFieldZephObject _timerText = null!;
    [Element] private readonly IZephObject PremiumButton = null!;
    [Element("PremiumButton/TextButtonFieldContainer")] private readonly IZephObject _priceTexts = null!;
    [Element("PremiumButton/TextButtonFieldContainerJp")] private readonly IZephObject? _japaneseTexts = null;
    [Element("PremiumButton/CurrencyAnchor")] private readonly IZephObject _currency = null!;
    [Element] private readonly IZephObject? PublisherButton = null;
    [Element] private readonly FilmButton RVMonetizationButton = null!;
    [Element] private readonly IZephObject? ArrowLeftItems = null;
    [Element] private readonly IZephObject? ArrowRightItems = null;
    [Element("window_arrow_wood_bg_left")] private readonly IZephObject? _arrowBackLeft = null;
    [Element("window_arrow_wood_bg_right")] private readonly IZephObject? _arrowBackRight = null;

    private OfferPrice _price = null!;
    private float _buttonPlace;
    private bool _wasForSale;

    /// <summary>Its last chance is in use, and lasts until that is done.</summary>
    private bool _isTaken;

    public override int windowDisplayPriority => 5;
    public override bool cacheable => false;

    protected IShopItem? _shopItem { get; private set; }
    protected static int buyQuantity => 1;
    protected bool isTimed => TimerBg.active;

    private static RVMonetizationManager films => GameContext.gameManager.rvMonetizationManager;

    // ---- what differs from window to window ----

    protected virtual string titleText(IShopItem offer) => offer.description;

    /// <summary>What it has cost, where that is told.</summary>
    protected virtual string? oldPriceText(IShopItem offer) => offer.saleOfferText;

    /// <summary>Where it stands.</summary>
    protected virtual Plate oldPrice => OldPrice;

    /// <summary>Some are good for as long as the shop has them.</summary>
    protected virtual bool staysOpen(IShopItem offer) => offer.lastChanceToBuy;

    /// <summary>How the game earns its money here.</summary>
    protected virtual MonetizationType monetization => StaticConfig.monetizationType;

    /// <summary>How the button hops to be seen; it stands still without.</summary>
    protected virtual ParametersCollection? buttonHops => null;

    /// <summary>Films can pay for what costs coins, too.</summary>
    protected virtual bool takesFilmsForCoins => false;

    protected virtual MixiPrice mixiPrice => new(correction: 0.68f, textHeight: 30);

    /// <summary>What holds the price on its button.</summary>
    protected virtual IZephObject priceContainer => _priceTexts;

    /// <summary>Fills in what this kind of offer shows beside its price.</summary>
    protected abstract void showGoods(IShopItem offer);

    /// <summary>A row of goods, as many at a time as there are columns.</summary>
    protected InfiniteScrollablePanelBase makeGoods(Type iconType, int columns, Vec2 at, Vec2 cell, IZephObject anchor)
    {
        var made = new InfiniteScrollablePanelBase(this, iconType, Orientation.Horizontal, new Table(1, columns), 1, at, cell, centerByOrientation: true);
        made.attachPanel(anchor);
        made.attachArrows(ArrowLeftItems, ArrowRightItems);
        made.attachArrowsBackgrounds(_arrowBackLeft, _arrowBackRight);
        return made;
    }

    // ---- showing it ----

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _price = makePrice();
        _buttonPlace = PremiumButton.x;
        ButtonHelper.setupButton(CloseButton, (_, _, _) => closeWindow());
        if (PublisherButton is not null)
            setupPublisherButton(PublisherButton);
        ButtonHelper.setupButton(PremiumButton, (_, _, _) => buy(), externalAction: true, useJumpScaleJumpAnimation: buttonHops != null, animationParameters: buttonHops);
        ButtonHelper.setupButton(
            RVMonetizationButton.view, (_, _, _) => films.onRVMonetizationButtonClick(_shopItem?.meta, () => closeWindow()), externalAction: true, useJumpScaleJumpAnimation: true);
    }

    /// <summary>Two of the stores in Japan have rules of their own for how a price looks.</summary>
    private OfferPrice makePrice()
    {
        bool hasOwnPlace = GameContext.apiManager.isJapanMBNetwork && _japaneseTexts is not null;
        _priceTexts.active = !hasOwnPlace;
        _japaneseTexts?.active = hasOwnPlace;
        return hasOwnPlace ? new OfferPrice(_japaneseTexts!, _currency)
            : GameContext.apiManager.isJapanMXNetwork ? OfferPrice.afterCurrency(_priceTexts, _currency, priceContainer, mixiPrice)
            : new OfferPrice(_priceTexts, _currency);
    }

    protected override void initBeforeShow()
    {
        _shopItem = parameters?.GetValueOrDefault("shopItem") as IShopItem;
        _wasForSale = _isTaken = false;
        if (_shopItem is not null)
            Analytics.trackWindowOpen($"{windowName}:{_shopItem.name}", "open");
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (_shopItem is not { } offer)
            return;
        showGoods(offer);
        Discount.show(offer.saleSplash);
        VIP.show(string.IsNullOrEmpty(offer.vipSplash) ? null : $"+{NumberHelper.IntParse(offer.vipSplash)}");
        _price.show(offer);
        OldPrice.active = false;
        oldPrice.show(_price.isPrice && !string.IsNullOrEmpty(offer.saleOfferText) ? oldPriceText(offer) : null);
        showButtons(offer);
        TitleText.text = offer.lastChanceToBuy ? GameContext.text["lastChanceToBuy"] : titleText(offer);
        showTime(offer);
        leaveWhenSold(offer);
    }

    /// <summary>Some are bought without a word of their own, and then there is nothing more to sell here.</summary>
    private void leaveWhenSold(IShopItem offer)
    {
        if (_wasForSale && !offer.canViewInShopNow && !staysOpen(offer))
            closeWindow();
        _wasForSale = offer.canViewInShopNow;
    }

    private void showTime(IShopItem offer)
    {
        TimerBg.active = offer.isOffer && offer is { isActiveOfferStatus: true, isAdvertisingSubscription: false, finishStatusOfferTime: > 1 };
        if (TimerBg.active)
            CountDown.start(_timerText, offer.offerDeadline, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN, onEnd: () => TimerBg.active = false);
        else if (offer.isOffer && !offer.isActiveOfferStatus && !staysOpen(offer))
            closeWindow();
    }

    // ---- its buttons ----

    /// <summary>Money, films or both: it depends on what the offer takes and on what the game lives on here.</summary>
    protected virtual void showButtons(IShopItem offer)
    {
        bool isForFilms = offer.rvCostAvailable && (offer.paymentItem ? monetization is MonetizationType.RV or MonetizationType.MIXED : takesFilmsForCoins);
        bool isForMoney = offer.paymentItem ? monetization is MonetizationType.IAP or MonetizationType.MIXED || (monetization == MonetizationType.RV && !isForFilms)
            : !isForFilms || _price.isPrice;
        showButtons(isForMoney, isForFilms ? $"{films.currentViewedAdQuantityForOffer(offer.meta)}/{films.requiredViewedAdQuantityForOffer(offer.meta)}" : null);
    }

    /// <param name="isForMoney">Or for coins, or for nothing.</param>
    /// <param name="films">So many of so many that pay for it.</param>
    protected void showButtons(bool isForMoney, string? films)
    {
        PremiumButton.active = isForMoney;
        RVMonetizationButton.show(films);
        PremiumButton.x = RVMonetizationButton.view.x = _buttonPlace;
        if (isForMoney && films != null)
            standSideBySide(PremiumButton, RVMonetizationButton.view);
    }

    protected virtual void standSideBySide(IZephObject money, IZephObject films)
    {
        money.x += money.width / 2;
        films.x -= films.width / 2;
    }

    protected void buy()
    {
        if (_shopItem is not { } offer)
            return;
        offer.getBuyInfo(offer.buyQuantity, BuyInfoType.SIMPLE);
        _isTaken = offer.buy(false, buyQuantity, false) || offer.lastChanceToBuy;
        if (_isTaken)
            closeWindow();
    }

    // ---- on the screen ----

    protected override void onWindowAddToScene()
    {
        if (_shopItem is not null)
            OfferShowManager.instance.openWindowCallback(_shopItem, this);
        base.onWindowAddToScene();
    }

    protected override void onWindowRemoveFromScene()
    {
        // However it has gone, it isn't open any more.
        if (_shopItem is not null)
            OfferShowManager.instance.closeWindowCallback(_shopItem);
        if (!_isTaken && _shopItem is { lastChanceToBuy: true } offer)
        {
            offer.lastChanceToBuy = false;
            UIContext.refreshOffersPanels();
        }
        base.onWindowRemoveFromScene();
    }

    /// <summary>All that one gets, in the order in which the offer names it.</summary>
    protected static List<RewardItem> gainsOf(IShopItem offer) => offer.itemRequirements?.getPositiveRewardsArray() ?? [];

    protected void fill(InfiniteScrollablePanelBase list, IReadOnlyList<object?> goods)
    {
        list.reloadPanelData(goods, _shopItem);
        list.refreshPageContent();
    }
}
