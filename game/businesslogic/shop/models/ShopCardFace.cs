using engine.core.managers.cheats;
using engine.core.extensions;
using engine.core.managers.rvmonetization.controllers;

namespace larkmoor.businesslogic.shop.models;

/// <summary>
/// What a card says of the thing that it sells, beside its picture and name: how many there are, and a price or the reason why
/// there is none. Whoever draws a card of another dress draws the same.
/// </summary>
public sealed class ShopCardFace
{
    /// <summary>How many there are, or come at once.</summary>
    public string? count { get; private set; }

    /// <summary>The same when it is too few, or all that there may be.</summary>
    public string? countAtLimit { get; private set; }

    /// <summary>What a plant brings; the barn's amount of it keeps the player from planting what he has plenty of.</summary>
    public ItemMeta? harvest { get; private set; }

    /// <summary>Why it isn't for sale.</summary>
    public string? notice { get; private set; }

    /// <summary>When it will be again.</summary>
    public ITickerObject? soldAgain { get; private set; }

    /// <summary>The level that opens it, of the player or of his club.</summary>
    public ResourceError? levelLock { get; private set; }

    /// <summary>It is made, not bought.</summary>
    public bool isCraftLocked { get; private set; }
    public bool isLocked { get; private set; }

    /// <summary>What else has to be there first, or what a click leads to.</summary>
    public string? hint { get; private set; }
    public bool canSearch { get; private set; }

    /// <summary>For the thing itself, or for what opens its lock.</summary>
    public RewardItem? price { get; private set; }

    /// <summary>What a pack costs in money, and the sign of that money where the store has one.</summary>
    public string? money { get; private set; }
    public string? moneySign { get; private set; }

    /// <summary>In a sale there are more gems in it.</summary>
    public string? countInSale { get; private set; }

    /// <summary>The text of the button when there is nothing to pay.</summary>
    public string? freeButton { get; private set; }

    /// <summary>That button pays with what films have brought.</summary>
    public bool isPaidWithFilms { get; private set; }

    /// <summary>The text of the button for a film, what the film brings, and what it is watched for.</summary>
    public (string text, ItemMeta? brings, string trigger)? film { get; private set; }

    /// <summary>How many films have been watched for it, of those that buy it.</summary>
    public string? filmsForOffer { get; private set; }

    /// <summary>The key to its lock, when films pay for that.</summary>
    public ItemMeta? keyForFilms { get; private set; }

    private static GameShopUtils shop => GameContext.gameShopUtils;
    private static LocalizationManager text => GameContext.text;

    /// <param name="item">With its price worked out just now.</param>
    public static ShopCardFace of(IShopItem item)
    {
        var face = new ShopCardFace();
        if (item.requiredQuantity > 0)
            face.tellMissing(item);
        else
            face.tellGoods(item);
        return face;
    }

    // ---- in the mini market ----

    /// <summary>How much there is of what is needed, and the price of the rest.</summary>
    private void tellMissing(IShopItem item)
    {
        if (!item.isEnoughByPseudoCount)
        {
            tellSoldOut(item);
            return;
        }
        string has = $"{item.currentQuantity}/{item.requiredQuantity}";
        if (item.currentQuantity >= item.requiredQuantity)
        {
            count = has;
            return;
        }
        countAtLimit = has;
        if (item.canGetForAds && tellFilm(item.meta, gain => $"{gain.currentQuantity}/{gain.currentQuantity + gain.requiredQuantity}"))
            return;
        // Seeds are sold by the bed, and bring nothing into the barn.
        if ((item.shoppable && !item.meta.isSeed) || CheatManager.isMakingMaps)
            tellPrice(item, item.meta, item.itemRequirements);
        else
            canSearch = WishHelpPostGiftControl.getStatusHelpButtonVisibility(item.meta);
    }

    // ---- in the shop ----

    private void tellGoods(IShopItem item)
    {
        if (item.shopSubDepartment is "crops" or "trees")
            harvest = ObjectManager.getMetaByName(item.meta.shopProduct) ?? (item.meta.isSeed ? item.meta : null);
        if (item.meta.showManyReward)
        {
            var held = item.itemRequirements?.getFirstMoneyReward() ?? item.itemRequirements?.getPositiveRewardsArray().FirstOrDefault();
            long usual = (long)(held?.requiredQuantity ?? 0);
            count = $"{usual}";
            if (GameContext.gameManager.paymentsSetManager is { } packs && packs.canDiscountPaySet(item.meta.itemName))
                countInSale = $"{(long)(packs.discountMultiplierByAction * usual)}";
        }
        if (item.showVipReward)
            count = $"{(long)(item.itemRequirements?.getFirstVipReward()?.requiredQuantity ?? 0)}";
        if (!item.isEnoughByPseudoCount)
            tellSoldOut(item);
        else if (tellLimit(item))
            tellOffer(item);
    }

    private void tellSoldOut(IShopItem item)
    {
        notice = text["uiLimitedShopItemTitile"];
        if (!item.isLimitedByTime || item.finishStatusNextBuyTime < 1)
            return;
        count = null;
        soldAgain = item.nextBuyDeadline;
    }

    /// <returns>False when there are enough of them already.</returns>
    private bool tellLimit(IShopItem item)
    {
        if (harvest != null || shop.countOf(item.meta) is not var (placed, limit))
            return true;
        if (placed < limit)
        {
            count = $"{placed}/{limit}";
            return true;
        }
        if (limit == 0 && shop.levelOfFirst(item.meta) is { } first)
        {
            // What it needs besides may open later still.
            tellLock(item, item.resError is { meta.itemName: "level" } own && own.requiredErrorQuantity > first.requiredErrorQuantity ? own : first);
            return false;
        }
        countAtLimit = $"{placed}/{limit}";
        notice = text[limit == 0 && item.meta.isLimitedByUnionBuff() ? "limited_text_need_skill" : "limit_exceed_mes"];
        return false;
    }

    private void tellOffer(IShopItem item)
    {
        if (item.isFreeAfford)
            freeButton = text["btnGet"];
        else if (item.resError is { } missing)
            tellLock(item, missing);
        else if (item.extraItem)
            (canSearch, hint) = (true, item.extraItemHelpText);
        else if (item.needShopOpenButton)
            freeButton = text["btnOpen"];
        else if ((item.trigger ?? (item.meta.needShowVideoButton && item.itemRequirements?.getFirstMoneyCost() is null ? FilmFor.ENERGY : null)) is { } trigger)
            film = (text["btnVideoAd"], null, trigger);
        else if (item.isForRewardedVideo ? item.canBuy() : item.canGetForAds && shop.isEnoughToBuy(item.meta, Command.CREATE_BY_VIDEO))
            (freeButton, isPaidWithFilms) = (text["btnGet2"], true);
        else
            tellPrice(item, item.meta, item.itemRequirements);
    }

    // ---- what keeps it from being sold ----

    /// <summary>Each lock tells by its own sign how it opens.</summary>
    private void tellLock(IShopItem item, ResourceError missing)
    {
        (count, harvest) = (null, null);
        string? key = missing.meta?.itemName;
        isLocked = key is "level" or "vip_level" or "pseudo_unlock" or "craftable_unlock";
        isCraftLocked = key == "craftable_unlock";
        levelLock = key is "level" or "vip_level" ? missing : null;
        if (missing.code == ResourceError.NEED_DEPENDENCY_OBJECT && GameContext.world.objects.getFirstByTypeID(item.meta.dependencyObjectType) is PetHouseBase house)
            hint = house.fullText;
        else if (!isLocked)
            hint = $"{text["requireItemsTip"]}\n{inWords(item, missing)}";
        else if (key == "pseudo_unlock" || (key == "level" && missing.unlockerName != null && item.unlockRequirements?.getNegativeRewardsArray().Count > 0))
            tellUnlockPrice(item);
    }

    /// <summary>
    /// Who lacks one material wants to know the whole price, and not to come back for the next one. How much of it he has shows what is missing.
    /// </summary>
    private static string? inWords(IShopItem item, ResourceError missing) => missing.meta?.itemType == "field"
        ? missing.meta.description
        : LanguageHelper.listed(item.itemRequirements!.getNegativeRewardsArray().Where(cost => cost.meta is { itemName: not "level" })
            .OrderBy(cost => cost.meta!.currencyForShop).Select(progress));

    private static string progress(RewardItem cost)
    {
        long needed = (long)-cost.requiredQuantity;
        return $"{cost.meta!.description}\u00A0{Math.Min(cost.currentQuantity, needed)}/{needed}"; // on one line
    }

    /// <summary>What opens it costs something itself, and is bought first.</summary>
    private void tellUnlockPrice(IShopItem item)
    {
        if (item.itemRequirements?.firstUnlockerError?.unlockerMeta is not { } unlocker)
            return;
        if (unlocker.canGetForAds && shop.isAdAvailable(unlocker) && tellFilm(unlocker, item.unlockRequirements, "btnOpen"))
            keyForFilms = unlocker;
        else
            tellPrice(item, unlocker, item.unlockRequirements);
    }

    // ---- what it costs ----

    private void tellPrice(IShopItem item, ItemMeta sold, ResourceRequirements? costs)
    {
        if (item.paymentItem)
        {
            var living = StaticConfig.monetizationType;
            bool isForFilms = living != MonetizationType.IAP && tellFilms(item, sold);
            if (!isForFilms || living == MonetizationType.MIXED)
                tellMoney(item.paymentCost ?? "");
            return;
        }
        if (costs is null)
            return;
        if (shop.limitIsReached(sold))
            notice = shop.limitReachedText(sold);
        else if (item.isForRewardedVideo)
            tellFilm(sold);
        else if (costs.getFirstMoneyCost() is { meta: { } currency } cost)
        {
            price = currency.itemName == LarkmoorResourceNames.WILD_ALMOND_FROM_MARTIN ? null : cost; // Martin trades them himself
            tellFilms(item, sold);
        }
        else
            freeButton = text[string.IsNullOrEmpty(text[item.meta.shopButtonText ?? ""]) ? "btnFree" : "btnHelp"];
    }

    private void tellMoney(string cost)
    {
        if (GameContext.apiManager.payments is not { } store)
            return;
        float amount = store.getExchangedCurrency(cost, 1);
        moneySign = store is { useCurrencyIconAsShopComponent: true, currencyIcon: { } icon } ? ResourcePaths.getItemBundleSpecificUrl(icon) : null;
        money = LanguageHelper.formatCurrency(amount) + LanguageHelper.currencyBehind(amount);
    }

    // ---- films ----

    private static RVMonetizationManager offers => GameContext.gameManager.rvMonetizationManager;

    /// <returns>False when it isn't had for films.</returns>
    private bool tellFilms(IShopItem item, ItemMeta sold)
    {
        if (!item.rvCostAvailable)
            return item.canGetForAds && tellFilm(sold);
        filmsForOffer = $"{offers.currentViewedAdQuantityForOffer(sold)}/{offers.requiredViewedAdQuantityForOffer(sold)}";
        return true;
    }

    /// <summary>The thing itself for films, and how many of it come at once.</summary>
    /// <param name="inWords">Says how many.</param>
    /// <returns>False when films don't pay for it.</returns>
    private bool tellFilm(ItemMeta sold, Func<RewardItem, string>? inWords = null)
    {
        var costs = shop.getResourceRequirements(sold, Command.CREATE_BY_VIDEO);
        if (!tellFilm(sold, costs, "btnGet2"))
            return false;
        if (costs!.getPositiveRewardsArray().Find(gain => gain.meta is { itemName: not ResourceNames.EXPERIENCE }) is { } gain)
            (count, countAtLimit) = (inWords?.Invoke(gain) ?? $"{gain.requiredQuantity}", null);
        return true;
    }

    /// <summary>What films have to bring first, or with all of it the thing itself.</summary>
    /// <returns>False when films don't pay for it.</returns>
    private bool tellFilm(ItemMeta sold, ResourceRequirements? costs, string take)
    {
        if (FilmPrice.of(costs) is not { } price)
            return false;
        if (price.isPaid)
            (freeButton, isPaidWithFilms) = (text[take], true);
        else
            film = (price.text, price.brings, FilmPrice.triggerOf(sold));
        return true;
    }
}
