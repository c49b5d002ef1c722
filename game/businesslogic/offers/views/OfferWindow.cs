using engine.core.analytics;
using engine.core.managers.rvmonetization.controllers;
using engine.core.ui.managers;
using engine.core.ui.panel;
using larkmoor.businesslogic.offers.views.parts;
using larkmoor.ui.controls;

namespace larkmoor.businesslogic.offers.views;

/// <summary>
/// The window of one offer: what is in it, what it costs and has cost, and how long it is there. When that time is over it closes by
/// itself, unless it is shown for the last time. Each kind of window brings its own picture of this.
/// </summary>
public abstract class OfferWindow : UIWindow
{
    protected const int PRIORITY = 5;

    public override int windowDisplayPriority => PRIORITY;
    public override bool cacheable => false;

    [Element] private readonly FilmButton RVMonetizationButton = null!;

    protected IShopItem? _shopItem { get; private set; }
    protected static int buyQuantity => 1;

    // ---- where the layout has what ----

    protected abstract IZephObject closeButton { get; }
    protected abstract IZephObject buyButton { get; }
    protected abstract ITextFieldZephObject? title { get; }
    protected abstract Plate discount { get; }
    protected abstract Plate vipPoints { get; }
    protected abstract Plate? oldPrice { get; }
    protected abstract IZephObject timerPlate { get; }
    protected abstract ITextFieldZephObject timerText { get; }
    protected abstract OfferPrice price { get; }

    protected virtual string oldPriceText(IShopItem offer) => offer.saleOfferText;
    protected virtual string titleText(IShopItem offer) => offer.description;

    /// <summary>Some are good for as long as the shop has them.</summary>
    protected virtual bool staysOpen(IShopItem offer) => offer.lastChanceToBuy;

    /// <summary>Fills in what this kind of offer shows beside its price.</summary>
    protected abstract void showGoods(IShopItem offer);

    // ---- showing it ----

    protected override void initWindowResources()
    {
        base.initWindowResources();
        ButtonHelper.setupButton(closeButton, (_, _, _) => leave());
        ButtonHelper.setupButton(buyButton, (_, _, _) => buy(), externalAction: true);
        ButtonHelper.setupButton(RVMonetizationButton.view, (_, _, _) => films.onRVMonetizationButtonClick(_shopItem?.meta, () => closeWindow()), externalAction: true);
    }

    protected override void initBeforeShow()
    {
        _shopItem = parameters?.GetValueOrDefault("shopItem") as IShopItem;
        if (_shopItem is not null)
            Analytics.trackWindowOpen($"{windowName}:{_shopItem.name}", "open");
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (_shopItem is not { } offer)
            return;
        showGoods(offer);
        discount.show(offer.saleSplash);
        vipPoints.show(string.IsNullOrEmpty(offer.vipSplash) ? null : $"+{NumberHelper.IntParse(offer.vipSplash)}");
        oldPrice?.show(string.IsNullOrEmpty(offer.saleOfferText) ? null : oldPriceText(offer));
        price.show(offer);
        RVMonetizationButton.show(isForFilms(offer) ? $"{films.currentViewedAdQuantityForOffer(offer.meta)}/{films.requiredViewedAdQuantityForOffer(offer.meta)}" : null);
        title?.text = offer.lastChanceToBuy ? GameContext.text["lastChanceToBuy"] : titleText(offer);
        showTime(offer);
    }

    private static RVMonetizationManager films => GameContext.gameManager.rvMonetizationManager;

    /// <summary>So many films pay for it, too. Where money is taken, what is sold for money costs money.</summary>
    private static bool isForFilms(IShopItem offer) => offer.rvCostAvailable && (!offer.paymentItem || StaticConfig.monetizationType != MonetizationType.IAP);

    private void showTime(IShopItem offer)
    {
        timerPlate.active = offer.isOffer && offer is { isActiveOfferStatus: true, finishStatusOfferTime: > 1 };
        if (timerPlate.active)
            CountDown.start(timerText, offer.offerDeadline, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN, onEnd: () => timerPlate.active = false);
        else if (offer.isOffer && !offer.isActiveOfferStatus && !staysOpen(offer))
            leave();
    }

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
        base.onWindowRemoveFromScene();
    }

    // ---- what the player does ----

    private void leave()
    {
        if (_shopItem is { lastChanceToBuy: true } offer)
        {
            offer.lastChanceToBuy = false;
            UIContext.refreshOffersPanels();
        }
        closeWindow();
    }

    private void buy()
    {
        if (_shopItem is not { } offer)
            return;
        offer.getBuyInfo(offer.buyQuantity, BuyInfoType.SIMPLE);
        if (offer.buy(false, buyQuantity, false) || offer.lastChanceToBuy)
            closeWindow();
    }

    /// <summary>All that one gets, in the order in which the offer names it.</summary>
    protected static List<RewardItem> gainsOf(IShopItem offer) => offer.itemRequirements?.getPositiveRewardsArray() ?? [];

    protected static void fill(InfiniteScrollablePanelBase list, IReadOnlyList<object?> goods)
    {
        list.reloadPanelData(goods);
        list.refreshPageContent();
    }
}
