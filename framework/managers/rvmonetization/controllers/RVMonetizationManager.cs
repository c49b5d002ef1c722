using engine.core.managers.ads;
using engine.core.managers.specialtooltipmanager;

namespace engine.core.managers.rvmonetization.controllers;

/// <summary>Offers that are paid for with films: each film watched for one counts, and with enough of them the next click buys it.</summary>
public sealed class RVMonetizationManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const string INFO_AD_VIEWS_DATA = "avd";

    private const string ELEMENT = "rv_monetization_manager_data";
    private const string OFFER_NAME = "offer_name";

    public static readonly CommandRow[] commands =
    [
        new(Command.RV_MONETIZATION_AD_VIEW_SUCCESS, action => instance.processLocalAdViewSuccess(action))
        {
            onFriendFarm = true, staysOnStop = true, // the view may count only when the player has set out for somewhere else
        },
        new(Command.RV_OFFER_BUY, action => instance.processLocalBuy(action)),
    ];

    /// <summary>By the names of offers: the films that were watched for them.</summary>
    private readonly Dictionary<string, int> adViewsData = [];

    public RVMonetizationManager() => GameRoot.onlyOne<RVMonetizationManager>("Attempt to reinitialise singleton.");

    public static RVMonetizationManager instance => GameRoot.single<RVMonetizationManager>();

    private static RewardedVideoManager films => GameContext.gameManager.rewardedVideoManager;

    public void loadState(GameAction action)
    {
        if (StateManager.findValue(action, ELEMENT)?[INFO_AD_VIEWS_DATA] is not { exists: true } counted)
            return;
        adViewsData.Clear();
        foreach (var (offer, views) in counted.members)
            adViewsData[offer] = views.asInt();
    }

    // ---- what it costs ----

    public bool rvCostAvailable(ItemMeta? offer) => requiredViewedAdQuantityForOffer(offer) != -1;

    /// <summary>-1 for what films can't buy.</summary>
    public int requiredViewedAdQuantityForOffer(ItemMeta? offer) =>
        GameContext.gameShopUtils.getResourceRequirements(offer, Command.RV_CREATE)?.getFirstMoneyCost() is { } cost ? (int)-cost.requiredQuantity : -1;

    public int currentViewedAdQuantityForOffer(ItemMeta? offer) => offer is null ? -1 : adViewsData.GetValueOrDefault(offer.itemName);

    // ---- films and purchases ----

    /// <param name="onPurchase">Once it is bought, and not after a film.</param>
    public void onRVMonetizationButtonClick(ItemMeta? offer, Action? onPurchase)
    {
        if (offer is null)
            return;
        if (currentViewedAdQuantityForOffer(offer) < requiredViewedAdQuantityForOffer(offer))
        {
            films.viewAd(FilmFor.OFFER, () => adViewSuccess(offer.itemName), null);
            return;
        }
        buy(offer.itemName);
        onPurchase?.Invoke();
    }

    public void adViewSuccess(string offerName) => queue(Command.RV_MONETIZATION_AD_VIEW_SUCCESS, offerName);
    public void buy(string offerName) => queue(Command.RV_OFFER_BUY, offerName);

    private static void queue(string command, string offerName) =>
        GameActionProcessor.instance.actionsQueue.enqueueAction(command, new URLVariables(OFFER_NAME, offerName));

    public void processLocalAdViewSuccess(GameAction action)
    {
        if (action.urlVars[OFFER_NAME] is not { } offer)
        {
            action.skip();
            return;
        }
        adViewsData[offer] = adViewsData.GetValueOrDefault(offer) + 1;
        if (films.isHaveAdvertisingSubscriptionFor(FilmFor.OFFER))
            films.rewardsController.payWithoutFilm(FilmFor.OFFER, action); // the offer is paid with it
        Analytics.trackEvent("ad_viewed_for_" + offer, FilmFor.OFFER, 1);
    }

    public void processLocalBuy(GameAction action)
    {
        if (ObjectManager.getMetaByName(action.urlVars[OFFER_NAME]) is not { } offer)
        {
            action.skip();
            return;
        }
        GameContext.gameManager.rewardManager.processActionRewards(offer, offer.dropRoot(), Command.RV_CREATE, action);
        adViewsData[offer.itemName] = 0;
        GameContext.gameManager.gameShopManager?.shopItems.GetValueOrDefault(offer.id)?.applyNewPseudoBuy(1);
        UIContext.refreshOffersPanels();
        SpecialTooltipManager.instance.refreshSpecialTooltip();
        Analytics.trackEvent(offer.itemName + "_buyed", FilmFor.OFFER, 1);
    }

    public bool objectActionStatus(ActionsQueue queue, string commandName) => queue.getQuantityCmdCountWithObject(this, commandName) == 0;

    public void onStartProcessAction(GameAction action)
    {
    }

    public void onEndProcessAction(GameAction action)
    {
    }
}
