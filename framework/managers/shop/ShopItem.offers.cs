/*
 * Lets an item be sold as a timed offer or for real money. Offer status, deadline and last chance
 * are read from and written to the purchases object, which a second card of the same item may
 * share, so a change through one card shows on the other. A click passes through
 * makeSpecificActionOnClick to the window, while the sale texts are worked out from the configured
 * percentage and the current price.
 */
using engine.core.managers.payments;

namespace engine.core.managers.shop;

// What is there for a time or for money.
public abstract partial class ShopItem
{
    private const int FREE = -100;

    /// <summary>What is free now cost as much as this pack.</summary>
    private const string COST_OF_FREE = "cost4";
    private const string USUAL_WINDOW = "OfferWithDecorActionWindow";

    private static readonly string[] OWN_WINDOWS = ["OfferActionCustomImageWindow", "OfferActionLionWindow", "OfferPayQuestActionWindow"];

    public string uniqItemID => $"shop_item_{id}";
    public bool inActionList => meta.inActionList;
    public int offerPanelType => meta.offerPanelType;
    public virtual bool firstPlace => meta.firstPlace;
    public virtual bool forceWindowShowed => meta.forceWindowShowed;
    public bool needShopOpenButton => meta.needShopOpenButton;
    public Json specialTooltipForObjects => meta.specialTooltipForObjects;

    // ---- how long ----

    public bool isOffer => meta.isTimeOffer;
    public bool isActiveOfferStatus => purchases.isOfferActive;
    public bool isUndefinedOfferStatus => purchases.offerStatus == UNDEFINED_OFFER_STATUS;
    public bool isOfferOnRollbackStatus => purchases.offerStatus == ROLLBACK_OFFER_STATUS;
    public bool isOfferOnFinishedStatus => purchases.offerStatus == FINISHED_OFFER_STATUS;
    public int availableOfferCount => meta.limited - currentPseudoCount;
    public ITickerObject offerDeadline => purchases.offerEnd;
    public long finishStatusOfferTime => purchases.offerEnd.evalSecondsToFinish;
    public bool needShowOffer { get => purchases.hasJustBegun; set => purchases.hasJustBegun = value; }
    /// <summary>
    /// Setting true starts the extra time from the present moment; setting false resets it.
    /// </summary>
    public bool lastChanceToBuy { get => purchases.lastChance.isOn; set => purchases.lastChance.isOn = value; }

    // ---- its window ----

    public bool canShowOfferWindowNow =>
        !GameContext.gameManager.tutorManager.tutorIsActive && isAvailableForCurrentLocation
        && (isFreeAfford || meta.shoppable)
        && (!isOffer || isActiveOfferStatus || lastChanceToBuy)
        && isLeftToSell && shop.getShowIfResult(meta) && isItsTime
        && inActionList && (meta.canGetForAds || meta.canGetForSurvey || canBuy());

    public virtual void makeSpecificActionOnClick() => openSpecificShopWindow();

    public virtual void openSpecificShopWindow()
    {
        if (!inActionList && !needShopOpenButton)
            return;
        // A missing or unlisted window name falls back to the usual window.
        string window = OWN_WINDOWS.Contains(meta.offerWindowName) ? meta.offerWindowName! : USUAL_WINDOW;
        GameContext.windowsManager.windowProvider.showWindow(window, new ParametersCollection { ["shopItem"] = this });
    }

    // ---- money ----

    public bool paymentItem => meta.paymentItem;
    public string? paymentCost => GameContext.gameManager.abtestManager.paymentCost(meta);
    public bool showManyReward => meta.showManyReward;
    public bool showVipReward => meta.showVipReward;
    public string? vipSplash => meta.paymentCost is null || meta.noVipSplash ? null : PaymentsSetManager.getVipValueByName(meta.paymentCost);

    /// <summary>
    /// Negative numbers bring their own minus sign: 25 gives "+25%", -20 gives "-20%".
    /// </summary>
    public string? saleSplash => meta.saleSplash switch
    {
        0 => null,
        > 0 => $"+{meta.saleSplash}%",
        _ => $"{meta.saleSplash}%",
    };

    /// <summary>The price before the sale; 0 where there is no sale to work it out from.</summary>
    public double saleOffer => meta.saleSplash is 0 or FREE || paymentCost is not { } cost ? 0 : priceOf(cost) / ((meta.saleSplash / 100.0) + 1);

    /// <summary>
    /// A sale without a payment cost also ends in the last branch, as a plain number.
    /// </summary>
    public string saleOfferText => meta.saleSplash == 0 ? ""
        : meta.saleSplash != FREE && paymentCost is not null ? LanguageHelper.formatCurrency(saleOffer)
        : priceOf(COST_OF_FREE).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Gives 0 as long as there is no payments object.
    /// </summary>
    private static float priceOf(string cost) => GameContext.apiManager.payments?.getExchangedCurrency(cost, 1) ?? 0;
}
