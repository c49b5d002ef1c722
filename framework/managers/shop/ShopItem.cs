using engine.core.managers.cheats;
using engine.core.managers.inventory;
using engine.core.rules.cycle;

namespace engine.core.managers.shop;

/// <summary>One item of the configuration as the shop sells it, with what the server keeps of its purchases.</summary>
public abstract partial class ShopItem : GameItemIconBaseDataEntity, IShopItem
{
    public const string INFO_ITEM_BUY_COUNT_ATTR = "bc";
    public const string INFO_ITEM_NEXT_BUY_TIME_ATTR = "bt";
    public const string INFO_ITEM_OFFER_STATUS = "ios";
    public const string INFO_ITEM_OFFER_TIME = "ota";
    public const string INFO_JUST_STARTED_ATTR = "jsa";
    public const int UNDEFINED_OFFER_STATUS = 0;
    public const int ACTIVE_OFFER_STATUS = 1;
    public const int ROLLBACK_OFFER_STATUS = 2;
    public const int FINISHED_OFFER_STATUS = 3;

    /// <summary>Milliseconds in one unit of the wait between two purchases, which is counted in hours.</summary>
    public const int MINUTES = 3_600_000;

    private ResourceRequirements? _itemRequirements;
    private int _level = -1;
    private (long quantity, BuyInfoType kind) _askedFor = (1, BuyInfoType.DEFAULT);

    /// <param name="purchases">Of the shop's own entry, for a second card of the same item.</param>
    protected ShopItem(int itemId, ShopPurchases? purchases) : base(ObjectManager.getMetaById(itemId)) => this.purchases = purchases ?? new(meta);

    private static IFarmFacts farm => FarmFacts.instance;
    private static RewardManager rewards => GameContext.gameManager.rewardManager;
    private static GameShopUtils shop => GameContext.gameShopUtils;

    public ItemMeta meta => itemMeta!;
    public int id => meta.id;
    public string name => meta.itemName;
    public string? shopDepartment => meta.shopDepartment;
    public string? shopSubDepartment => meta.shopSubDepartment;
    public int sortOrder => meta.sortOrder;
    public virtual bool isNew => meta.newItem;
    public virtual bool extraItem => false;

    // ---- what a card shows ----

    public string? iconBundleUrl() => iconBundleUrl(null);
    public string? iconFullBundleUrl() => iconFullBundleUrl(null);
    public string? shopBanner => meta.shopBanner;
    public string? topSalesKey => meta.topSalesKey;
    public string? topSalesLabel => meta.topSalesLabel;
    public virtual string extraItemHelpText =>
        GameContext.text[meta.extraShopIconDescKey is { Length: > 0 } key ? key : "extraShopIconDescKeyDefault"];
    public string? iconName => meta.iconName;
    public string? iconNameFull => meta.iconNameFull;
    public string textTitle => string.IsNullOrEmpty(meta.panelTextKey) ? description : GameContext.text[meta.panelTextKey];

    public bool woodPanelBack => meta.woodPanelBack;
    public bool horizontalPanelText => meta.panelHorizontalText;
    public bool withWishButtons { get; set; }

    public string getTooltip
    {
        get
        {
            string text = $"{description}{(meta.showContentTooltip ? contents : "")}\n{descriptionText}{harvest}";
            var limited = meta.isSeed ? ObjectManager.getMetaByName("garden_bed") ?? meta : meta;
            if (!Limits.isLimitedByType(limited))
                return text + lockText;
            string limits = shop.getShopIconTooltipLimitCountByObjectType(limited);
            return text + (meta.isSeed ? $"\n\n{limited.description}:\n{limits.TrimStart()}" : limits) + lockText;
        }
    }

    /// <summary>What a seed or a building gives each time, and how long that takes: nobody should have to buy it to find out.</summary>
    private string harvest
    {
        get
        {
            if (!meta.isSeed && FarmCycle.of(meta) is not DecorCycle)
                return "";
            long time = meta.cycleTime;
            string gains = LanguageHelper.listed(
                from state in meta.objectStates
                from drop in state["drop"]["pick"]
                where !drop.has("roll") // what one may be lucky to find is a surprise
                from entries in drop["items"]
                from entry in entries.members
                let quantity = entry.Value.getInt("min_quantity")
                where quantity > 0 && entry.Key != ResourceNames.EXPERIENCE
                select LanguageHelper.getObjectsPluralFormWithQuantity(ObjectManager.getMetaByName(entry.Key)!, quantity));
            return time == 0 || gains == "" ? "" : "\n\n" + StringHelper.TryFormat(
                GameContext.text[meta.isSeed ? "shopSeedBrings" : "shopBuildingGives"], Date.getFormattedTimeTickString(time / 1000, DateFormattedTimeType.MISS_SEC).Trim(), gains);
        }
    }

    /// <summary>What a packet holds, a line for each thing.</summary>
    private string contents
    {
        get
        {
            string lines = string.Concat(itemRequirements?.getPositiveRewardsArray()
                .Select(gain => "\n" + LanguageHelper.getObjectsPluralFormWithQuantity(gain.meta!, (long)gain.requiredQuantity)) ?? []);
            return lines == "" ? "" : $"\n{GameContext.text["uiShopContentTooltip"]} {lines}";
        }
    }

    /// <summary>What opens it and what it costs then, when it waits for something that can be bought.</summary>
    private string lockText
    {
        get
        {
            if (unlockRequirements is not { } unlock)
                return isLevelEnough ? missingText : "";
            return "\n" + (unlock.getNegativeRewardsArray().FirstOrDefault() is { } key
                ? StringHelper.TryFormat(GameContext.text["shopItemLockedText"], inWords(key), inWords(itemRequirements?.getFirstMoneyCost()))
                : GameContext.text["shopItemLockedWithoutRequirements"]);
        }
    }

    /// <summary>Which materials are still to be found, and where they come from.</summary>
    private string missingText => string.Concat(
        from cost in itemRequirements?.getNegativeRewardsArray() ?? []
        where cost is { isEnoughForApply: false, meta: { currencyForShop: false } }
        select $"\n\n{cost.meta!.description} {cost.currentQuantity}/{-cost.requiredQuantity}\n{cost.meta.descriptionText}");

    protected static string inWords(RewardItem? cost) => cost is null ? "" : LanguageHelper.counted(-(long)cost.requiredQuantity, cost.meta!);

    // ---- whether it is on sale ----

    public virtual bool shoppable => meta.shoppable;
    public bool isAvailableForCurrentLocation => shop.isAvailableForCurrentLocation(meta);
    public bool isAvailableForCurrentNetwork => shop.isAvailableForCurrentNetwork(meta) && !shop.isDisabledForCurrentNetwork(meta);
    public bool isLevelEnough => farm.level >= level;
    public bool limitReached => meta.limited != 0 && Limits.totalCountEverywhere(farm, meta) >= meta.limited;
    public bool canViewNewItemInShopNow => GameShopUtils.isInATimeFrame(meta.shoppableNewItemTimeStart, meta.shoppableNewItemTimeEnd);

    public virtual bool canViewInShopNow => isOfferedNow && (!paymentItem || GameContext.apiManager.isStoreAvailable) && (CheatManager.isMakingMaps || isFreeAfford || shoppable);

    /// <summary>Whatever the card is for, it is for this player, here and now.</summary>
    protected bool isOfferedNow =>
        isAvailableForCurrentLocation && isAvailableForCurrentNetwork
        && (!meta.isTimeOffer || isActiveOfferStatus)
        && (!canGetForSurvey || GameContext.gameManager.rewardedVideoManager?.isAnySurveyAvailable == true)
        && (!isAdvertisingSubscription || shop.isAdAvailable(meta))
        && isLeftToSell
        && shop.getShowIfResult(meta) && !shop.getHideIfResult(meta)
        && isItsTime;

    private bool isLeftToSell => isRequiredForSellMet && !(meta.needHideOnLimited && (limitReached || !isEnoughByPseudoCount));
    private bool isItsTime => GameShopUtils.isInATimeFrame(meta.shoppableTimeStart, meta.shoppableTimeEnd);

    /// <summary>Sold only to who has so many of something else: its name and the number, with a colon between.</summary>
    private bool isRequiredForSellMet
    {
        get
        {
            if (meta.requiredForSell?.Split(':') is not [var needed, var count])
                return true;
            int owned = meta.pseudoLimited > 0
                ? GameContext.gameManager.gameShopManager?.getCurrentPseudoCount(ObjectManager.getMetaByName(needed)) ?? 0
                : farm.placed(needed);
            return owned >= NumberHelper.IntParse(count);
        }
    }

    /// <summary>The level from which it is sold. It never changes, so it is worked out once.</summary>
    public int level
    {
        get
        {
            if (_level < 0)
            {
                getBuyInfo(1, BuyInfoType.DEFAULT);
                _level = -(int)(_itemRequirements?.rewards.Find(entry => entry.meta?.itemName == "level")?.requiredQuantity ?? 0);
            }
            return _level;
        }
    }

    // ---- how many ----

    public long currentQuantity { get; set; } = -1;
    public long requiredQuantity { get; set; }

    /// <summary>How many of what is needed come with one of it: nobody wants thirty sacks because thirty bags are missing.</summary>
    public long packSize { get; set; } = 1;
    public long buyQuantity => (requiredQuantity - currentQuantity + packSize - 1) / packSize;

    // ---- its price, and why it can't be bought ----

    public virtual string defaultCreateActionName => Command.CREATE;
    public ResourceRequirements? unlockRequirements { get; private set; }
    public ResourceError? resError { get; private set; }
    public bool isFreeAfford => shop.isFreeAfford(meta);

    /// <summary>What one buys first: what opens it, as long as it is locked.</summary>
    public ItemMeta? buyMeta => unlockRequirements is null ? meta : itemRequirements?.firstUnlockerError?.meta;
    public bool isBuyedResPseudoItem => buyMeta?.pseudoItem == true;

    public ResourceRequirements? itemRequirements
    {
        get
        {
            if (_itemRequirements is null)
                getBuyInfo(1, BuyInfoType.DEFAULT);
            return _itemRequirements;
        }
        set => _itemRequirements = value;
    }

    public void getBuyInfo(long buyQuantity, BuyInfoType buyInfoType)
    {
        _askedFor = (buyQuantity, buyInfoType);
        resError = null;
        unlockRequirements = null;
        string command = buyInfoType switch
        {
            BuyInfoType.VIDEO => Command.CREATE_BY_VIDEO,
            BuyInfoType.SIMPLE => Command.CREATE,
            _ => defaultCreateActionName,
        };
        if (rewards.dropRootOf(meta) is { exists: true } drops)
            _itemRequirements = rewards.collectAllRequirements(drops, command, meta, buyQuantity);
        if (_itemRequirements is not { errors.Count: > 0 } requirements)
            return;
        if (requirements.firstUnlockerError is not { } locked)
        {
            resError = CheatManager.isMakingMaps ? null : requirements.getFirstNotMoneyError();
            return;
        }
        // Who has not reached the level hears of that first, whatever else is missing.
        var level = requirements.getLevelError();
        resError = level is null || level == locked ? locked : CheatManager.isMakingMaps ? null : level;
        if (locked.unlockerMeta is { } unlocker)
            unlockRequirements = rewards.collectAllRequirements(
                unlocker.dropRoot(), unlocker.canGetForAds && shop.isAdAvailable(unlocker) ? Command.CREATE_BY_VIDEO : Command.CREATE, unlocker);
    }

    /// <summary>As of now: since the price was shown, coins may have come or gone.</summary>
    public virtual bool canBuy()
    {
        getBuyInfo(_askedFor.quantity, _askedFor.kind);
        return itemRequirements is not { errors.Count: > 0 } || isFreeAfford || unlockRequirements is { errors.Count: 0 };
    }

    public abstract bool buy(bool processActionWindow, int buyQuantity, bool tryVideoCreate);

    // ---- films that pay for it ----

    public virtual bool isForRewardedVideo => false;
    public virtual bool canGetForAds => meta.canGetForAds && shop.isAdAvailable(meta);
    public virtual bool canGetForSurvey => meta.canGetForSurvey;
    public virtual bool rvCostAvailable => shop.isAdAvailable(meta) && GameContext.gameManager.rvMonetizationManager.rvCostAvailable(meta);
    public virtual string? trigger => null;
    public bool isAdvertisingSubscription => meta.isAdvertisingSubscription;
    public IReadOnlyList<string> advertisingSubscriptionTriggers => isAdvertisingSubscription ? meta.advertisingSubscriptionTriggersAsStringList : [];

    // ---- things sold only so often ----

    public ShopPurchases purchases { get; }
    public int pseudoLimited => meta.pseudoLimited;
    public int currentPseudoCount => purchases.count;
    public bool isEnoughByPseudoCount => meta.pseudoLimited <= 0 || currentPseudoCount < meta.pseudoLimited;
    public long nextBuyTimeLength => (long)meta.nextBuyTimeLength * MINUTES;
    public bool isLimitedByTime => meta.nextBuyTimeLength == 0 || !purchases.nextBuy.isUndefined;
    public long finishStatusNextBuyTime => purchases.nextBuy.evalSecondsToFinish;
    public ITickerObject nextBuyDeadline => purchases.nextBuy;

    public void applyNewPseudoBuy(int quantity)
    {
        if (meta.pseudoLimited != 0)
            purchases.add(quantity);
    }

    public void loadItemInfo(Json data) => purchases.load(data);
}
