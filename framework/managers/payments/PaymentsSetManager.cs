using engine.core.managers.specialtooltipmanager;
using engine.core.ui.managers;

namespace engine.core.managers.payments;

/// <summary>The packs that are sold for money, and how one buys them.</summary>
public abstract partial class PaymentsSetManager : IGameUpdatePipeline, IQueuedActionObject, IWindowLinkedObject
{
    public const string INFO_PAYMENT_ITEMS_DATA_ATTR = "pitd";
    public const string INFO_PAYMENT_INSTANCE_ATTR = "pi";
    public const string INFO_PAYMENT_NAME_ATTR = "pn";
    public const string INFO_PAYMENT_QUANTITY_ATTR = "pq";
    public const string INFO_DEVELOPER_PAYLOAD_ID_ATTR = "dplid";
    public const string INFO_PAYMENT_LAST_PURCHASE_ID = "pid";

    private const string STATE = "payments_set_data";

    /// <summary>A pattern of the configuration may not hold the game up.</summary>
    protected static readonly TimeSpan PATIENCE = TimeSpan.FromSeconds(1);

    private static readonly Logger logger = Log.getLogger(LogTag.PAYMENTS);

    private bool is_first_offer_initing = true;

    /// <summary>By their names, in the order in which the server named them.</summary>
    public Dictionary<string, PaymentSet> paymentSetItems { get; private set; } = [];

    /// <summary>By the names of their kinds.</summary>
    public Dictionary<string, PaymentSet> paymentSetPromotionItems { get; private set; } = [];

    /// <summary>By which a store recognises a purchase that the server has worked off already.</summary>
    public string lastPurchaseUniqueId { get; set; } = "0";

    /// <summary>The server has answered since the game began, or since a purchase has failed.</summary>
    public bool initialized { get; private set; }
    public event Action? onReneitilized;

    protected abstract PaymentSetDiscount createDiscount(string name, float multiplier);

    // ---- what the server offers ----

    public void loadState(GameAction action)
    {
        if (StateManager.findValue(action, STATE) is { } data)
        {
            resetPaymentSets();
            foreach (var (name, record) in data[INFO_PAYMENT_ITEMS_DATA_ATTR].members)
                loadPaySet(name, record);
            OfferShowManager.instance.replace<PaymentSet>(paymentSetItems.Values);
            showPromotions();
            openPrepared(data);
            lastPurchaseUniqueId = data.getText(INFO_PAYMENT_LAST_PURCHASE_ID, "0");
        }
        if (action.xml?.hasElementWithTag(STATE) == true)
        {
            UIContext.addDataSourceInPanels(this);
            UIContext.refreshOffersPanels();
            SpecialTooltipManager.instance.refreshSpecialTooltip();
        }
        if (initialized)
            return;
        initialized = true;
        onReneitilized?.Invoke();
    }

    private void loadPaySet(string name, Json record)
    {
        if (GameContext.apiManager.socialPlatform == SocialPlatform.GD)
            return;
        var set = tryCreatePromotion(name) is { } promotion ? paymentSetPromotionItems[promotion.promotionName] = promotion : paymentSetItems[name] = new PaymentSet(name);
        set.loadItemInfo(record);
        SpecialTooltipManager.instance.addItem(set);
    }

    /// <summary>The name of a promotion says what it is, and by how much.</summary>
    protected virtual PaymentSet? tryCreatePromotion(string name) =>
        match("discount_action_pattern", name) is { } multiplier ? createDiscount(name, NumberHelper.FloatParse(multiplier)) : null;

    protected static string? match(string pattern, string name) =>
        GameContext.dynamicConfig.PaymentsSettings.getTextOrNull(pattern) is { Length: > 0 } written
        && System.Text.RegularExpressions.Regex.Match(name, written, System.Text.RegularExpressions.RegexOptions.None, PATIENCE).Groups is { Count: > 1 } groups
        && groups[1].Value is { Length: > 0 } value ? value : null;

    /// <summary>What shows elsewhere that something is going on.</summary>
    protected virtual void showPromotions()
    {
    }

    public void resetPaymentSets() => (paymentSetItems, paymentSetPromotionItems) = ([], []);
    public void resetInitizalization() => initialized = false;
    public bool holds(PaymentSet set) => paymentSetItems.ContainsValue(set) || paymentSetPromotionItems.ContainsValue(set);

    /// <summary>It can't be had any more.</summary>
    public void removeSet(string name)
    {
        if (!paymentSetItems.Remove(name, out var set))
            return;
        OfferShowManager.instance.removeOffer(set, withLastChance: false);
        if (GameContext.windowsManager.getOpenedWindowInstance("OfferActionCounterWnd") is { } window)
            window.closeWindow();
        UIContext.refreshOffersPanels();
        SpecialTooltipManager.instance.refreshSpecialTooltip();
    }

    /// <summary>For the shelf of the shop, under numbers that no item has.</summary>
    public Dictionary<int, IShopItem> sortedActivePaymentSetItems =>
        paymentSetItems.Values.Select((set, place) => (set, key: -1 - place)).Where(one => one.set is { isActiveOfferStatus: true, isVisible: true })
            .ToDictionary(one => one.key, one => (IShopItem)one.set);

    // ---- a sale ----

    public PaymentSetDiscount? discountAction => paymentSetPromotionItems.GetValueOrDefault(PaymentSetDiscount.PROMOTION_NAME) as PaymentSetDiscount;
    public float discountMultiplierByAction => discountAction?.discountMultiplier ?? 1;
    public long getTimeToFinishSale => discountAction?.finishStatusOfferTime ?? -1;
    public bool canDiscountPaySet(string paySetName) => discountAction != null && ObjectManager.getMetaByName(paySetName)?.canDiscount == true;
    public void resetDiscountAction() => paymentSetPromotionItems.Remove(PaymentSetDiscount.PROMOTION_NAME);
    public void removePromotion(string name) => paymentSetPromotionItems.Remove(name);

    // ---- offers on the HUD ----

    public string name => "PaymentsSets";

    public IEnumerable<SpecialOfferItem> itemsData
    {
        get
        {
            var shown = paymentSetItems.Values.Where(set => set.canViewInShopNow).ToList();
            foreach (var set in shown)
                OfferShowManager.instance.addOffer(set, is_first_offer_initing);
            is_first_offer_initing = false;
            return shown.ConvertAll(set => new SpecialOfferItem(this, set.name, set.iconBundleUrl(), set.textTitle, "", set));
        }
    }

    public void openWindow(object? data) => (data as IShopItem)?.openSpecificShopWindow();
}
