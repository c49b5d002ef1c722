namespace engine.core.ui.managers;

/// <summary>
/// Which offers open their window by themselves: at the start one of them, later those that are new, and each a last time when it
/// ends.
/// </summary>
public sealed class OfferShowManager : IReloadable
{
    public const int MAX_FORCE_SHOWED_WINDOWS = 1;

    private readonly List<IShopItem> _offers = [];
    private readonly HashSet<string> _showedOffers = [];
    private readonly Dictionary<IShopItem, UIWindow> _windows = [];

    public OfferShowManager()
    {
        GameRoot.onlyOne<OfferShowManager>();
        GameContext.eventManager.onGameWakeUp += onGameWakeUp;
        GameContext.eventManager.onPaymentsApiWrapperInitialized += onPaymentsApiWrapperInitialized;
    }

    public static OfferShowManager instance => GameRoot.single<OfferShowManager>();

    /// <summary>Windows that tried to open by themselves since the game began or woke up.</summary>
    public int countShowed { get; private set; }

    /// <summary>Where nobody sells anything, nothing presses itself on the player.</summary>
    private static bool isStoreReady => GameContext.apiManager is { isStoreAvailable: true, payments.initialized: true };
    private bool isOneLeft => countShowed < MAX_FORCE_SHOWED_WINDOWS;

    // ---- what is on offer ----

    public void addOffer(IShopItem offer, bool isFirstIniting)
    {
        int known = _offers.FindIndex(one => one.uniqItemID == offer.uniqItemID);
        if (known >= 0)
        {
            _offers[known] = offer;
            return;
        }
        _offers.Add(offer);
        if (isStoreReady && (!isFirstIniting || offer.forceWindowShowed || isOneLeft || offer.firstPlace))
            tryShow(offer);
    }

    public void removeOffer(IShopItem offer, bool withLastChance)
    {
        if (_offers.RemoveAll(one => one.uniqItemID == offer.uniqItemID) == 0)
            return;
        _showedOffers.Remove(offer.uniqItemID);
        if (withLastChance)
            showOffer(offer);
    }

    /// <summary>Its time is over, whichever of its cards stands here.</summary>
    public void endOffer(string uniqItemID)
    {
        if (_offers.Find(one => one.uniqItemID == uniqItemID) is { } offer)
            removeOffer(offer, withLastChance: true);
    }

    /// <summary>The server has told of these anew. What it doesn't name any more can't be had.</summary>
    public void replace<T>(IReadOnlyCollection<T> offers) where T : IShopItem
    {
        foreach (var gone in _offers.FindAll(one => one is T && !offers.Any(offer => offer.uniqItemID == one.uniqItemID)))
            removeOffer(gone, withLastChance: false);
        for (int i = 0; i < _offers.Count; i++)
            _offers[i] = offers.FirstOrDefault(offer => offer.uniqItemID == _offers[i].uniqItemID) ?? _offers[i];
    }

    // ---- its window ----

    private void tryShow(IShopItem offer)
    {
        countShowed++;
        showOffer(offer);
    }

    public void showOffer(IShopItem offer)
    {
        if (GameContext.gameManager.cheatManager.hideOfferMode || _windows.ContainsKey(offer) || _showedOffers.Contains(offer.uniqItemID) || !offer.canShowOfferWindowNow)
            return;
        _showedOffers.Add(offer.uniqItemID);
        Greetings.instance.show(offer.uniqItemID, () => openWindow(offer));
    }

    /// <summary>While it waited, the server may have told of the offer anew, or taken it back. Only a last chance is for what has gone.</summary>
    private void openWindow(IShopItem waiting)
    {
        var present = waiting.lastChanceToBuy ? waiting : _offers.Find(one => one.uniqItemID == waiting.uniqItemID);
        if (present is not { canShowOfferWindowNow: true } offer)
            return;
        offer.openSpecificShopWindow();
        Analytics.trackOffer(offer.name, "open_window_from_start");
    }

    /// <summary>As the server has told of it last. None when it can't be had any more.</summary>
    public IShopItem? findAgain(IShopItem former) =>
        (_offers.Find(one => one.uniqItemID == former.uniqItemID) ?? GameContext.gameManager.gameShopManager?.getShopItemByName(former.meta?.itemName)) is { canViewInShopNow: true } offer
            ? offer : null;

    public void openWindowCallback(IShopItem item, UIWindow wnd) => _windows.TryAdd(item, wnd);
    public void closeWindowCallback(IShopItem item) => _windows.Remove(item);

    // ---- again ----

    public void resetShowedOffers()
    {
        _showedOffers.Clear();
        countShowed = 0;
    }

    public void onReload() => resetShowedOffers();

    private void onGameWakeUp(long pauseLengthMs)
    {
        if (!GameContext.apiManager.isStoreAvailable || pauseLengthMs < GameContext.apiManager.platform.reshowOffersAfterUnfocusDelaySec * 1000)
            return;
        resetShowedOffers();
        _offers.ToList().ForEach(showAgain);
    }

    private void showAgain(IShopItem offer)
    {
        if (offer.forceWindowShowed || isOneLeft)
            tryShow(offer);
    }

    private void onPaymentsApiWrapperInitialized()
    {
        foreach (var offer in _offers.ToList())
        {
            Log.i($"OfferShowManager->onPaymentsApiWrapperInitialized {offer.uniqItemID}------{isStoreReady}----------{offer.forceWindowShowed}-----{countShowed}", LogTag._);
            showAgain(offer);
        }
    }
}
