/*
 * Turns one pack record from the server into something the shop can show, time and sell.
 * PaymentsSetManager makes a new object for a pack it is told of and calls loadItemInfo before
 * handing it on, because contents, price, audience and deadline come from there. A deadline starts
 * a tick through setTime; when it runs out, finish asks the manager whether this object still
 * counts, and onTick then withdraws the offer. buy either opens the offer window or passes the
 * pack to the manager, which has the server prepare the purchase before the store opens.
 */
using engine.core.managers.specialtooltipmanager;
using engine.core.managers.transaction;
using engine.core.ui.managers;

namespace engine.core.managers.payments;

/// <summary>A pack that is sold for money, as the server offers it to this player.</summary>
public partial class PaymentSet(string name) : IShopItem
{
    /// <summary>
    /// PaymentsRewardsStorageManager reads the contents of a paid pack under this same key, so
    /// offers and stored packs must keep one format.
    /// </summary>
    public const string INFO_PAYMENT_SET_ITEMS_ATTR = "si";
    public const string INFO_PAYMENT_SET_COST_ATTR = "sc";
    public const string INFO_PAYMENT_SET_INVISIBLE_ATTR = "pv";
    public const string INFO_PAYMENT_SET_ITEM_ATTR = "sii";
    public const string INFO_PAYMENT_SET_PAYER_SETTINGS_ATTR = "pset";
    public const string INFO_BOUGHT_QUANTITY_ATTR = "ibqa";
    public const string INFO_PSEUDO_LIMITED_ATTR = "spl";
    public const string INFO_PAYMENT_SET_GROUP_ATTR = "sg";
    public const string INFO_PAYMENT_SET_START_TIME_ATTR = "stt";
    public const string INFO_PAYMENT_SET_TIME_ATTR = "st";
    public const string INFO_PAYMENT_SET_OFFER_PANEl_TYPE_ATTR = "psopt";
    public const string INFO_PAYMENT_SET_SPECIAL_TOOLTIP_TYPE_ATTR = "psstt";

    /// <summary>
    /// A currentPseudoCount of -1 means purchases are not counted; from 0 upwards buy adds to it.
    /// </summary>
    private const int UNCOUNTED = -1;

    private static readonly string[] ACTION_GROUPS = ["today_set", "shipment_set", "bubble_pop_set"];

    private readonly LastChance _lastChance = new($"PaymentSet_{name}LastChance");
    private EntityTick? _timeFinish;
    private Json _payerSettings = Json.empty;
    private bool _timeLess;
    private ResourceRequirements? _resourceRequirements;

    protected static PaymentsSetManager paymentsSetManager => GameContext.gameManager.paymentsSetManager!;

    /// <summary>Of a promotion, by which name it is asked for.</summary>
    public virtual string promotionName => name;
    public string tickerID => $"PaymentSet_{name}";
    public List<(int id, long count)> items { get; private set; } = [];
    public string paymentGroup { get; private set; } = "default";
    public bool isTimeless => _timeLess;
    public bool isVisible { get; private set; }
    /// <summary>
    /// Reads 0 while no tick has been made, as for a timeless pack, so 0 is no moment in time.
    /// </summary>
    public long timeFinish => _timeFinish?.milliseconds ?? 0;
    /// <summary>
    /// Filled by the manager when the server has prepared a purchase, and emptied again when the
    /// balance is refreshed.
    /// </summary>
    public string developerPayloadId { get; set; } = "";
    private string? _itemOwnerName;

    /// <summary>The item for whose sake the server has made the pack.</summary>
    public ItemMeta? getItemOwner => ObjectManager.getMetaByName(_itemOwnerName);

    /// <summary>
    /// The price on the current payment platform times the quantity: a price of 5 and a quantity of
    /// 3 give 15.
    /// </summary>
    public int getCostValue(int quantity) => PaymentsSetManager.getCostValueByName(paymentCost ?? "", quantity);
    public string? getServiceValue => PaymentsSetManager.getServiceValueByName(paymentCost ?? "");
    public Json rewardRoot => PaymentsSetManager.getRewardRoot(paymentCost ?? "");

    public string getPaymentTitle =>
        string.Join(",", items.Select(item => LanguageHelper.getObjectsPluralFormWithQuantity(ObjectManager.getMetaById(item.id), item.count)));

    // ---- what the server says ----

    public void loadItemInfo(Json data)
    {
        items = [.. PackRules.contents(data.getText(INFO_PAYMENT_SET_ITEMS_ATTR))];
        paymentCost = data.getTextOrNull(INFO_PAYMENT_SET_COST_ATTR);
        // Presence alone decides: a value of false or 0 under this key hides the pack too. It is
        // then left off the shop shelf, but canViewInShopNow does not look at it.
        isVisible = !isPresent(INFO_PAYMENT_SET_INVISIBLE_ATTR);
        _itemOwnerName = data.getTextOrNull(INFO_PAYMENT_SET_ITEM_ATTR);
        _payerSettings = data[INFO_PAYMENT_SET_PAYER_SETTINGS_ATTR];
        if (isPresent(INFO_BOUGHT_QUANTITY_ATTR))
            currentPseudoCount = data.getInt(INFO_BOUGHT_QUANTITY_ATTR);
        // Must follow the bought quantity, which it keeps. With a limit and no quantity sent, -1
        // is raised to 0, so counting begins; a quantity of 2 stays 2.
        if (isPresent(INFO_PSEUDO_LIMITED_ATTR))
            (pseudoLimited, currentPseudoCount) = (data.getInt(INFO_PSEUDO_LIMITED_ATTR), Math.Max(currentPseudoCount, 0));
        if (isPresent(INFO_PAYMENT_SET_GROUP_ATTR))
            paymentGroup = data.getText(INFO_PAYMENT_SET_GROUP_ATTR);
        _timeLess = !isPresent(INFO_PAYMENT_SET_TIME_ATTR);
        // The server names the end in seconds on its own clock, and setTime wants the milliseconds
        // left. An end of 1060 with the server at 1000000 ms gives 60000.
        if (!_timeLess)
            setTime((data.getLong(INFO_PAYMENT_SET_TIME_ATTR) * 1000) - TimeManager.instance.currentServerTimeInMilliseconds());
        offerPanelType = data.getInt(INFO_PAYMENT_SET_OFFER_PANEl_TYPE_ATTR);
        specialTooltipForObjects = data[INFO_PAYMENT_SET_SPECIAL_TOOLTIP_TYPE_ATTR];

        // A key that holds a JSON null counts as absent, so the earlier or default value stays.
        bool isPresent(string key) => data.has(key) && !data[key].isNull;
    }

    /// <summary>What is in the box is no offer: nothing of it ends, and no timer of the real pack is touched.</summary>
    public static PaymentSet ofStored(string name, Json record)
    {
        // Works on a copy, so the caller's record keeps its end time. Without that key
        // loadItemInfo never calls setTime, and no tick arises under the ID that the pack on sale
        // shares.
        var stored = record.clone();
        stored.remove(INFO_PAYMENT_SET_TIME_ATTR);
        var pack = new PaymentSet(name);
        pack.loadItemInfo(stored);
        return pack;
    }

    public void setTime(long millisecondsToTick)
    {
        // With 0 or less left no tick is started; 1 is the shortest that runs.
        if (millisecondsToTick < 1)
            end.reset();
        else
            end.createTickFromNow(millisecondsToTick);
    }

    /// <summary>
    /// Made at first need. The ID comes from the name alone, so two objects for the same pack share
    /// it, while the callback belongs to this object.
    /// </summary>
    private EntityTick end => _timeFinish ??= new EntityTick(finish, tickerID + "TimeFinish", -1);

    /// <summary>A pack that the server has withdrawn or replaced meanwhile has nothing to say any more.</summary>
    private void finish()
    {
        // A new answer with pack data empties the manager's lists, yet the tick of an old object
        // may still run out. The search is for the object, not its name, so a successor does not
        // vouch for it.
        if (paymentsSetManager.holds(this))
            onTick();
    }

    /// <summary>It is over.</summary>
    public virtual void onTick()
    {
        // timeFinish is read from the tick, so it is handed on before the tick is reset. The pack
        // stays in the manager's lists, where lastChanceToBuy can still let it be seen.
        _lastChance.begin(timeFinish);
        _timeFinish?.reset();
        OfferShowManager.instance.removeOffer(this, withLastChance: true);
        SpecialTooltipManager.instance.deleteItem(this);
        // Offer and tooltip are taken out first, so that what is redrawn from here on no longer
        // finds them.
        UIContext.refreshOffersPanels();
        SpecialTooltipManager.instance.refreshSpecialTooltip();
        GameContext.windowsManager.refreshOpened();
    }

    // ---- for whom it is ----

    /// <summary>Without settings it is for everybody, and with none that fits for nobody.</summary>
    public bool hasPayerStartOptionMatches
    {
        get
        {
            var payer = PayerManager.instance;
            // One match is enough: with only "not_a_payer" set to true, a player who never paid
            // passes and a payer does not.
            return !_payerSettings.isObject
                || is_("not_a_payer", !payer.isPayer) || is_("active_payer", payer.isActivePayer)
                || is_("week_one_two", payer.isPayer1to2WeekAgo) || is_("week_two_three", payer.isPayer2to3WeekAgo) || is_("week_three_four", payer.isPayer3to4WeekAgo)
                || is_("month_one_two", payer.isPayer1to2MonthAgo) || is_("month_two_three", payer.isPayer2to3MonthAgo) || is_("month_three", payer.isPayer3MonthAgo);

            bool is_(string segment, bool isIn) => isIn && _payerSettings.getBool(segment);
        }
    }

    /// <summary>
    /// The deadline may have passed if the last chance still runs; the other conditions must hold
    /// in either case.
    /// </summary>
    public bool canViewInShopNow =>
        GameContext.apiManager.isStoreAvailable && isAvailableForCurrentLocation && hasPayerStartOptionMatches && (isActiveOfferStatus || lastChanceToBuy) && isEnoughByPseudoCount && inActionList;

    public bool canShowOfferWindowNow => !GameContext.gameManager.tutorManager.tutorIsActive && canViewInShopNow;

    public void openSpecificShopWindow()
    {
        if (canShowOfferWindowNow)
            GameContext.windowsManager.windowProvider.showWindow("OfferActionWindowBase", new() { ["shopItem"] = this, ["windowType"] = OfferWindowType.Products });
    }

    // ---- buying it ----

    public ResourceRequirements? itemRequirements
    {
        // Built from items at the first reading and then kept, so loadItemInfo has to come before
        // it.
        get => _resourceRequirements ??= new(
            [.. items.Select(item => new RewardItem(ObjectManager.getMetaById(item.id), (int)item.count, TransactionManager.CREATE_PAYMENT_TRANSACTION))], [], null);
        set { }
    }

    /// <summary>From a card an offer opens its window first; there one buys it.</summary>
    public bool buy(bool processActionWindow, int buyQuantity, bool tryVideoCreate)
    {
        // The offer window calls again with processActionWindow false to get past this. True means
        // the click was dealt with, not that anything was paid.
        if (inActionList && processActionWindow)
        {
            openSpecificShopWindow();
            return true;
        }
        // isTillOpen tells the player itself when the store is not ready. It comes before the
        // count, so such an attempt uses up nothing.
        if (!paymentsSetManager.isTillOpen())
            return false;
        // Counted at once, before server or store have answered: 2 bought and 3 more make 5, while
        // -1 stays -1.
        if (currentPseudoCount > UNCOUNTED)
            currentPseudoCount += buyQuantity;
        // Only queues the request; the store's box opens once the server's answer names this pack.
        paymentsSetManager.invokePaymentInstance(this, buyQuantity);
        return true;
    }
}
