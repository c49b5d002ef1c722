/*
 * Offers a post's daily exchanges, carries them out and starts the count afresh each day. The
 * window's button reaches onBuyComplete and then exchangeProduct, which may show a film and queues
 * EXCHANGE_PRODUCT; when that command's turn comes, processLocalExchangeProduct checks again,
 * takes the ingredients, gives the rewards and raises the count in _historyData. The offers and
 * the limit check both read that list. The daily doTick empties it and reopens the window if it is
 * open. A successor takes over list and deadline through inheritObjectInfo, which must run before
 * its onObjectCreated to have an effect on the timer.
 */
using engine.core.events.args;
using engine.core.rules.craft;
using engine.core.xml;
using larkmoor.businesslogic.exchangepost.models;

namespace larkmoor.gameobjects.objects;

/// <summary>A post at which goods are given for others, each so often a day.</summary>
public class ExchangePostBase(int typeId) : BuildingBase(typeId), ICanProduce
{
    public const string SHIPMENT_EXCHANGE_WINDOW_NAME = "ExchangeWindow";
    public const string INFO_HISTORY_ITEM_ID_ATTR = "i";
    public const string INFO_HISTORY_QUANTITY_ATTR = "q";

    private const string HISTORY = "history_data";
    private const string NEGATIVES = "negatives", POSITIVES = "positives";
    /// <summary>
    /// In milliseconds: 24 * 60 * 60 * 1000.
    /// </summary>
    private const long DAY = 86_400_000;
    private const long NONE = -1;

    /// <summary>
    /// Deadline handed over by the building this one replaces. It is used once, in onObjectCreated,
    /// and then set back to NONE.
    /// </summary>
    private long _inheritedTickMs = NONE;

    public static readonly CommandRow[] commands =
    [
        new(LarkmoorCommand.EXCHANGE_PRODUCT, action =>
        {
            if (action.objectOnMap is ExchangePostBase post)
                post.processLocalExchangeProduct(action);
            else
                action.skip();
        }) { onObject = true, repeats = true },
    ];

    /// <summary>
    /// What was exchanged since the last daily tick. A product without an entry counts as 0.
    /// </summary>
    private List<HistoryItem> _historyData = [];

    public override string? actionCursor => null;
    private string craftName => "craft_" + meta.craftMarker;
    private string collectName => "collect_" + meta.craftMarker;

    private Recipe recipeOf(ItemMeta product) => new(product, meta.craftMarker ?? "");

    // ---- what it gives ----

    public List<ExchangeItem> factoryCraftItemsData
    {
        // Built anew at each read, so limits and counts are those of the moment. Keys of
        // exchangeItems are levels and values are lists of names: "3" with two known names gives
        // up to two offers with factoryLevel 3. Levels are not filtered here; an offer carries
        // both factoryLevel and currentLevel.
        get
        {
            var offers = new List<ExchangeItem>();
            foreach (var (level, names) in meta.exchangeItems.members)
            {
                foreach (var name in names)
                {
                    // An unknown name is logged and passed over, so one bad entry does not cost
                    // the post its other offers.
                    if (ObjectManager.getMetaByName(name.asText()) is not { } product)
                        Log.e("null " + name.asText(), LogTag.WORLD);
                    else if (!GameContext.gameShopUtils.isDisabledForCurrentNetwork(product) && GameContext.gameShopUtils.getShowIfResult(product))
                        offers.Add(offer(product, NumberHelper.IntParse(level)));
                }
            }
            return offers;
        }
    }

    private ExchangeItem offer(ItemMeta product, int level) => new(product, this)
    {
        rewards = getRewardsByCraftItem(product),
        ingredients = getIngredientByCraftItem(product),
        userLevel = GameContext.gameShopUtils.correctActiveEventLevel(product),
        factoryLevel = level,
        currentLevel = meta.currentBuildStep,
        exchangesMax = getExchangesPerDay(product),
        exchangesCompleted = getCompletedExchangesToday(product.id),
        isUnlimited = isUnlimitedExchange(product),
    };

    /// <summary>
    /// Gains and costs lie under the same product root in two lists: with the craftMarker "x" they
    /// are "collect_x" for what is given and "craft_x" for what is taken.
    /// </summary>
    public ResourceRequirements getRewardsByCraftItem(ItemMeta craftItem) => rewards.collectAllRequirements(craftItem.dropRoot(), collectName);
    public ResourceRequirements getIngredientByCraftItem(ItemMeta craftItem) => rewards.collectAllRequirements(craftItem.dropRoot(), craftName);
    public int getExchangesPerDay(ItemMeta productMeta) => WorkshopRules.exchangesPerDay(farm, recipeOf(productMeta));
    public bool isUnlimitedExchange(ItemMeta productMeta) => recipeOf(productMeta).isUnlimited;
    public HistoryItem? getHistory(int productID) => _historyData.Find(entry => entry.ItemID == productID);
    public int getCompletedExchangesToday(int productID) => getHistory(productID)?.Quantity ?? 0;
    /// <summary>
    /// True for whatever is on offer, even when today's count is used up; mayExchange answers for
    /// that.
    /// </summary>
    public bool canProduce(int productId) => factoryCraftItemsData.Exists(offer => offer.itemMeta!.id == productId);

    private bool mayExchange(ItemMeta product) => WorkshopRules.mayExchange(farm, recipeOf(product), getCompletedExchangesToday(product.id));

    // ---- exchanging ----

    /// <summary>The window's button, after its own questions.</summary>
    public void onBuyComplete(int itemId, DropParams? dropNegativeParams, DropParams? dropPositiveParams)
    {
        if (ObjectManager.getMetaById(itemId) is { } product && mayExchange(product) && getIngredientByCraftItem(product).errors.Count == 0)
            exchangeProduct(itemId, dropNegativeParams, dropPositiveParams);
    }

    public void exchangeProduct(int productID, DropParams? dropNegativeParams, DropParams? dropPositiveParams)
    {
        // The id is compared once more, so a meta that carries another id than the one asked for
        // is refused.
        if (ObjectManager.getMetaById(productID) is not { } product || product.id != productID || !mayExchange(product))
            return;
        // The same send is passed for both outcomes of the film, so the exchange goes on however
        // the film ends.
        if (isInterstitialVideoEnable && GameContext.gameManager.rewardedVideoManager is { isAnyInterstitialAdvAvailable: true } films)
            films.viewInterstitialAd(FilmInBetween.EXCHANGE, false, send, send);
        else
            send();

        void send()
        {
            // A flight that is null is left out of the table; the lookup in
            // processLocalExchangeProduct then yields null as well.
            var flights = new Dictionary<string, object>();
            if (dropNegativeParams != null)
                flights[NEGATIVES] = dropNegativeParams;
            if (dropPositiveParams != null)
                flights[POSITIVES] = dropPositiveParams;
            enqueue(LarkmoorCommand.EXCHANGE_PRODUCT, flights, ("productID", productID));
        }
    }

    public void processLocalExchangeProduct(GameAction action)
    {
        int id = action.urlVars.getInt("productID");
        // Asked again because other exchanges may have been applied while this one waited. With a
        // limit of 3 and 2 done, two requests made at once both pass exchangeProduct, but the
        // second is skipped here.
        if (ObjectManager.getMetaById(id) is not { } product || product.id != id || !mayExchange(product))
        {
            action.skip();
            return;
        }
        rewards.processActionRewards(meta, product.dropRoot(), craftName, action, dropParams: action.clientParams.GetValueOrDefault(NEGATIVES) as DropParams);
        rewards.processActionRewards(meta, product.dropRoot(), collectName, action, dropParams: action.clientParams.GetValueOrDefault(POSITIVES) as DropParams);
        action.events.Add(new TaskEvent("exchange_create", product.itemName, 0, 1));
        // The first exchange of a product since the tick makes its entry; the increment below then
        // counts it like any later one.
        if (getHistory(id) is not { } today)
            _historyData.Add(today = new HistoryItem(id));
        today.Quantity++;
    }

    // ---- a day ----

    public override void loadObjectInfo(XmlElement element)
    {
        // A missing or empty attribute means that nothing was exchanged yet. From [{"i":12,"q":3}]
        // getCompletedExchangesToday(12) returns 3.
        _historyData = element.attributes.find(HISTORY)?.value is { Length: > 0 } told
            ? [.. Json.parse(told).Select(entry => new HistoryItem(entry.getInt(INFO_HISTORY_ITEM_ID_ATTR)) { Quantity = entry.getInt(INFO_HISTORY_QUANTITY_ATTR) })]
            : [];
        base.loadObjectInfo(element);
    }

    public override void onObjectCreated()
    {
        base.onObjectCreated();
        // An inherited deadline wins, so a replaced building goes on with the day it was in.
        // Otherwise a missing, undefined or run-out timer is set to one millisecond past the end
        // of the day: with 5,000 ms left, to 5,001. A timer that still runs is left as it is.
        if (_inheritedTickMs > 0)
            timerForNextTick?.updateTick(_inheritedTickMs, withForceUpdateTick: true);
        else if (timerForNextTick is null or { isUndefined: true } || millisecondsToFinish <= 0)
            updateTick(Date.EndOfDay.milliseconds - Date.now.milliseconds + 1);
        _inheritedTickMs = NONE;
    }

    public override bool doTick(GameAction action)
    {
        // Emptied before the window is opened again, so that the offers it asks for start from
        // zero.
        _historyData.Clear();
        updateTick(DAY);
        reopenWindow();
        return true;
    }

    public override void inheritObjectInfo(ObjectBase successor)
    {
        base.inheritObjectInfo(successor);
        // The successor gets the same list and not a copy: what one of the two adds or clears, the
        // other sees.
        if (successor is ExchangePostBase post)
            (post._historyData, post._inheritedTickMs) = (_historyData, deadline);
    }

    // ---- its window ----

    public override void executeSmartActionInner(ParametersCollection? parameters) =>
        GameEventManager.instance.dispatchOpenWindow(new(SHIPMENT_EXCHANGE_WINDOW_NAME, new() { ["target"] = this }));

    public UIWindow? getOpenedWindow => GameContext.windowsManager?.getOpenedWindowInstance(SHIPMENT_EXCHANGE_WINDOW_NAME);

    public override void completeBuild()
    {
        base.completeBuild();
        getOpenedWindow?.closeWindow();
    }

    /// <summary>What it shows is of yesterday.</summary>
    public void reopenWindow()
    {
        if (getOpenedWindow is not { } window)
            return;
        // Subscribed before closing, or the event of this very close could be missed.
        GameEventManager.instance.OnWindowClosed += onCloseWindow;
        window.closeWindow();
    }

    private void onCloseWindow(WindowEventArgs eventArgs, UIWindow window)
    {
        // The close of some other window leaves the subscription in place, so it goes on waiting
        // for the right one.
        if (eventArgs.windowName != SHIPMENT_EXCHANGE_WINDOW_NAME)
            return;
        // Given up before the window opens again; otherwise the player's own closing would bring
        // it back.
        GameEventManager.instance.OnWindowClosed -= onCloseWindow;
        executeSmartActionInner(null);
    }
}
