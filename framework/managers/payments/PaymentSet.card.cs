/*
 * Answers for a pack of the shop what a card asks of any item, so that packs can stand beside
 * ordinary goods. Many answers are fixed, because a pack has no such feature; setters with an
 * empty body accept a value and drop it. The rest comes from the item's meta, from the pack's
 * timers and from the counts of its sales. Two limits exist side by side: limitReached goes by
 * what the player owns, isEnoughByPseudoCount by how often the pack was sold.
 */
namespace engine.core.managers.payments;

// What a card of the shop asks of everything that it shows.
public partial class PaymentSet
{
    /// <summary>
    /// Made at the first use of purchases and kept from then on.
    /// </summary>
    private ShopPurchases? _purchases;

    /// <summary>
    /// The same for all packs, so it can't tell them apart; uniqItemID does that by the name.
    /// </summary>
    public int id => -1;
    public string name { get; } = name;
    public string uniqItemID => $"payment_set_{name}";

    /// <summary>The item with its picture and words. An unknown one has neither.</summary>
    public ItemMeta meta { get; } = ObjectManager.getMetaByName(name) ?? ObjectManager.getMetaById(-1);
    public string? shopDepartment => GameShopDepartments.PREMIUM;
    public string? shopSubDepartment => "special";
    public int sortOrder => 1001;
    public bool isNew => true;
    public bool extraItem => false;
    public int shopContainerFrame => 1;

    // ---- its looks ----

    public string iconName => string.IsNullOrEmpty(meta.iconName) ? "payment_sets/base.png" : meta.iconName;
    /// <summary>
    /// Goes through iconName, so a pack without a picture of its own gets the bundle of the base
    /// picture.
    /// </summary>
    public string? iconBundleUrl() => ResourcePaths.getItemBundleSpecificUrl(iconName);
    /// <summary>
    /// Throws instead of returning an empty address, so code that handles mixed items has to leave
    /// packs out before it asks.
    /// </summary>
    public string iconFullBundleUrl() => throw new NotSupportedException("A pack has no large picture.");
    /// <summary>
    /// Empty words in the meta count as missing, here and in descriptionText, so the card shows a
    /// general text instead of a blank.
    /// </summary>
    public string description => string.IsNullOrEmpty(meta.description) ? GameContext.text["uiPaymentSetTitle"] : meta.description;
    public string descriptionText => string.IsNullOrEmpty(meta.descriptionText) ? getTooltip : meta.descriptionText;
    public string getTooltip => GameContext.text["uiActionPaymentSetText"];
    public string textTitle => GameContext.text["uiPaymentSetTitle"];
    public string extraItemHelpText => GameContext.text["extraShopIconDescKeyDefault"];
    public string? shopBanner => meta.shopBanner;
    public string? topSalesKey => null;
    public string? topSalesLabel => null;
    public string? saleSplash => null;
    public string saleOfferText => "";
    public double saleOffer => 0;
    /// <summary>
    /// Null as long as the pack has no cost, since the VIP experience is looked up by the name of
    /// the cost.
    /// </summary>
    public string? vipSplash => paymentCost is { } cost ? PaymentsSetManager.getVipValueByName(cost) : null;
    public bool showManyReward => false;
    public bool showVipReward => false;
    public bool woodPanelBack => true;
    public bool horizontalPanelText => false;
    public bool withWishButtons { get => false; set { } }

    // ---- whether it is on sale ----

    public bool isAvailableForCurrentLocation => GameContext.gameManager.locationManager.inHomeLocation;
    public bool canViewNewItemInShopNow => true;
    public bool shoppable => true;
    /// <summary>
    /// A limit of 0 means none. With a limit of 3 the third one owned already reaches it.
    /// </summary>
    public bool limitReached => meta.limited != 0 && Limits.totalCountEverywhere(FarmFacts.instance, meta) >= meta.limited;
    /// <summary>
    /// One below the player's own level and moving with it, at level 12 it is 11, so a pack never
    /// appears as locked by level.
    /// </summary>
    public int level => GameContext.gameManager.userManager.player.level - 1;

    // ---- offers ----

    public bool inActionList => ACTION_GROUPS.Contains(paymentGroup);
    public bool needShopOpenButton => inActionList;
    public int offerPanelType { get; private set; }
    public bool firstPlace => false;
    public bool isOffer => true;
    /// <summary>
    /// A timeless pack is always on. Any other needs a finish time that is set and not yet past;
    /// without one it is off.
    /// </summary>
    public bool isActiveOfferStatus => _timeLess || _timeFinish is { isUndefined: false, isEllapsed: false };
    public ITickerObject offerDeadline => end;
    /// <summary>
    /// Also 0 for a pack without a finish time, so 0 alone doesn't say that the offer is over;
    /// isActiveOfferStatus does.
    /// </summary>
    public long finishStatusOfferTime => _timeFinish?.evalSecondsToFinish ?? 0;
    public bool needShowOffer { get => false; set { } }
    /// <summary>
    /// Reads and writes the state of _lastChance, so a value set here is kept, unlike that of
    /// needShowOffer.
    /// </summary>
    public bool lastChanceToBuy { get => _lastChance.isOn; set => _lastChance.isOn = value; }
    public bool forceWindowShowed => false;
    public void makeSpecificActionOnClick() => openSpecificShopWindow();
    public Json specialTooltipForObjects { get; private set; } = Json.empty;

    // ---- its price ----

    public long currentQuantity { get => -1; set { } }
    public long requiredQuantity { get => 0; set { } }
    public long buyQuantity => 1;
    public virtual string defaultCreateActionName => Command.CREATE;
    public bool paymentItem => true;
    /// <summary>
    /// The name of a cost and not an amount; the price is looked up by it for the platform in use.
    /// </summary>
    public string? paymentCost { get; private set; }

    /// <summary>
    /// Does nothing, as a pack has no resources to gather before it is bought.
    /// </summary>
    public void getBuyInfo(long buyQuantity, BuyInfoType buyInfoType)
    {
    }

    public ResourceRequirements? unlockRequirements => null;
    public ResourceError? resError => null;
    public bool isFreeAfford => false;
    /// <summary>
    /// Weighs no limits: whether the pack is sold out has to be asked of limitReached and
    /// isEnoughByPseudoCount.
    /// </summary>
    public bool canBuy() => true;
    public virtual bool isForRewardedVideo => false;
    public bool canGetForAds => false;
    public bool canGetForSurvey => false;
    public virtual bool rvCostAvailable => false;
    public virtual string? trigger => null;
    public bool isAdvertisingSubscription => false;
    public IReadOnlyList<string> advertisingSubscriptionTriggers => [];

    // ---- how often it is sold ----

    /// <summary>The server counts packs, and not as it counts the shop's items.</summary>
    public ShopPurchases purchases => _purchases ??= new(meta);
    public int pseudoLimited { get; private set; }
    /// <summary>
    /// Holds UNCOUNTED until a count is set.
    /// </summary>
    public int currentPseudoCount { get; private set; } = UNCOUNTED;
    /// <summary>
    /// True while there is something left. With a limit of 3, a count of 2 leaves one and a count
    /// of 3 none; a limit below 1 means no limit.
    /// </summary>
    public bool isEnoughByPseudoCount => pseudoLimited < 1 || currentPseudoCount < pseudoLimited;
    public bool isLimitedByTime => !_timeLess;
    public long finishStatusNextBuyTime => 0;
    public ITickerObject nextBuyDeadline => purchases.nextBuy;

    /// <summary>
    /// Left empty, so a purchase doesn't move currentPseudoCount here; the count is the server's.
    /// </summary>
    public void applyNewPseudoBuy(int quantity)
    {
    }
}
