using engine.core.managers.ads;
using engine.core.managers.inventory;

namespace engine.core.managers.shop;

/// <summary>
/// What the commands of items cost and yield, and whether the player can pay. A price is no field of an item: it is what the
/// drop table of the command takes.
/// </summary>
public abstract partial class GameShopUtils
{
    public const int MAX_PREMIUM_COST = Prices.MAX_PREMIUM_COST;
    public const int TYPE_PREMIUM_CURRENCY = 0;
    public const int TYPE_COINS = 1;

    /// <summary>Of waits in whole seconds: windows ask every second, for every row.</summary>
    private readonly Dictionary<double, int> hashablePremiumCurrencyCost = [];

    private static RewardManager rewards => GameContext.gameManager.rewardManager;
    private static GameUser player => GameContext.gameManager.userManager.player;
    private static EnoughResourceInfoHelper? router => GameContext.enoughResourceInfoHelper;

    // ---- what a command costs and yields ----

    /// <summary>None when the item has no drops in that state.</summary>
    public ResourceRequirements? getResourceRequirements(ItemMeta? objInfo, string command, int state = 0) => requirements(objInfo, command, state, objInfo);

    /// <summary>The sum of one resource: below 0 for a price, above 0 for a gain.</summary>
    /// <param name="producedItem">Whose copies count, for prices that change with their number.</param>
    public long getCountByResourceName(string resName, ItemMeta? objInfo, string command, int state = 0, ItemMeta? producedItem = null) =>
        requirements(objInfo, command, state, producedItem)?.rewards.Where(entry => entry.meta?.itemName == resName).Sum(entry => (long)entry.requiredQuantity) ?? 0;

    /// <summary>Unlike the others it is above 0 for a price.</summary>
    public long getPremiumCurrencyCost(ItemMeta? objInfo, string command, int state = 0, ItemMeta? producedItem = null) =>
        -getCountByResourceName(ResourceNames.PREMIUM_CURRENCY, objInfo, command, state, producedItem);

    public long getCoinsCost(ItemMeta? objInfo, string command, int state = 0, ItemMeta? producedItem = null) =>
        getCountByResourceName(ResourceNames.GAME_COINS, objInfo, command, state, producedItem);

    public long getRequiredLevel(ItemMeta? objInfo, string command, int state = 0, ItemMeta? producedItem = null) =>
        getCountByResourceName(ResourceNames.LEVEL, objInfo, command, state, producedItem);

    public long getSellExpInfo(ItemMeta? objInfo, string command, int state = 0, ItemMeta? producedItem = null) =>
        getCountByResourceName(ResourceNames.EXPERIENCE, objInfo, command, state, producedItem);

    /// <summary>The list that holds for so many copies. Two prices are the same when their names are.</summary>
    public string getPreprocessedAction(ItemMeta itemMeta, string command, int quantityInstanceCount, int state = 0) =>
        rewards.getPreprocessedAction(itemMeta.dropRoot(state), command, quantityInstanceCount);

    /// <summary>The item that a command is about, among all that it yields.</summary>
    public ItemMeta? getSingleReward(ItemMeta objInfo, string command, int state = 0) =>
        ObjectManager.getMetaByName(objInfo.collectProduct) ?? getResourceRequirements(objInfo, command, state)?.rewards.FirstOrDefault()?.meta;

    /// <summary>The first thing in the way that the player can buy himself free of.</summary>
    public ResourceError? unlockOfItem(ItemMeta item, string action) => requirements(item, action, 0, null)?.firstUnlockerError;

    public bool isCostInGameForShop(ItemMeta meta) => meta.currencyForShop;

    private static ResourceRequirements? requirements(ItemMeta? item, string command, int state, ItemMeta? producedItem) =>
        item?.dropRoot(state) is { exists: true } drops ? rewards.collectAllRequirements(drops, command, producedItem) : null;

    // ---- whether the player can pay; with showMessage he hears what is missing ----

    public bool isEnoughPremiumCurrency(long currencyRequired, bool showMessage) =>
        isEnough(ResourceNames.PREMIUM_CURRENCY, player.premium, currencyRequired, showMessage);

    public bool isEnoughCoins(int coinsRequired, bool showMessage) => isEnough(ResourceNames.GAME_COINS, player.game_coins, coinsRequired, showMessage);

    protected static bool isEnough(string currency, long balance, long required, bool showMessage)
    {
        if (balance < required && showMessage)
            router?.showResourceMessage([new ResourceError(ResourceError.INSUFFICIENT_RESOURCE, ObjectManager.getMetaByName(currency), required, balance)]);
        return balance >= required;
    }

    /// <summary>One lies in the shed and is placed from there.</summary>
    public bool isFreeAfford(ItemMeta itemMeta) => GameContext.gameManager.shedManager?.hasObjectInShed(itemMeta) == true;

    public bool isEnoughToBuy(ItemMeta itemMeta, string command, bool showMessage = false, int state = 0, long quantity = 1)
    {
        // One that was put away can be placed for nothing, but it doesn't pay for another one to be made.
        if (command is Command.CREATE or Command.CREATE_BY_VIDEO or Command.RV_CREATE && isFreeAfford(itemMeta))
            return true;
        if (GameContext.gameManager.paymentsRewardsStorageManager?.isInProcessOfBuy(itemMeta.itemName) == true)
            return false; // it was paid for, and only has to be opened
        var errors = rewards.collectAllRequirements(rewards.dropRootOf(itemMeta, state), command, itemMeta, quantity).errors;
        if (errors.Count > 0 && showMessage)
            router?.showResourceMessage(errors, message: itemMeta.description);
        return errors.Count == 0;
    }

    /// <summary>Buys what never stands on the map.</summary>
    /// <param name="tryVideoCreate">Pays with a film, if there is one to watch.</param>
    /// <returns>Whether the command was taken.</returns>
    public bool buyPseudoItem(ItemMeta meta, long quantity, bool tryVideoCreate = false)
    {
        string command = tryVideoCreate && isAdAvailable(meta) ? Command.CREATE_BY_VIDEO : Command.CREATE;
        quantity = Math.Max(Limits.stillSold(FarmFacts.instance, meta, quantity), 1); // when there are none, he hears why
        return meta.pseudoItem && isEnoughToBuy(meta, command, true, 0, quantity)
            && GameActionProcessor.instance.actionsQueue.enqueueAction(
                command, new URLVariables { ["className"] = meta.itemName, ["quantity"] = quantity.ToString(System.Globalization.CultureInfo.InvariantCulture) });
    }

    /// <summary>A film of the kind that pays for this item.</summary>
    public bool isAdAvailable(ItemMeta meta) =>
        GameContext.gameManager.rewardedVideoManager?.getAdIsAvailable(meta.adsType == RewardedVideoManager.INTERSTITIAL) == true;

    // ---- what waiting costs, in premium currency ----

    /// <param name="time">Seconds.</param>
    public int getSpeedPremiumCurrencyCost(float time)
    {
        if (time < 1)
            return 0;
        double seconds = Math.Ceiling((double)time);
        if (!hashablePremiumCurrencyCost.TryGetValue(seconds, out int cost) && (cost = Prices.speedUp(time)) < MAX_PREMIUM_COST)
            hashablePremiumCurrencyCost[seconds] = cost;
        return cost;
    }

    public int speedUpGoldCost(long secondsRemaining, int minuteGoldCost) => Prices.byMinute(secondsRemaining, minuteGoldCost);

    public int speedUpGoldCost(long secondsRemaining, float minuteGoldCost) => Prices.byMinute(secondsRemaining, minuteGoldCost);

    // ---- texts ----

    public string getDescription(ItemMeta? itemMeta) => itemMeta?.description ?? "";
    public string getDescriptionText(ItemMeta? itemMeta) => itemMeta?.descriptionText ?? "";

    /// <summary>The question before something is sold, with all that the player gets for it.</summary>
    /// <param name="amount">How many are sold together.</param>
    public string getSellObjectMessage(ItemMeta itemMeta, int state, int amount)
    {
        var text = GameContext.text;
        string[] gains =
        [
            .. requirements(itemMeta, Command.SELL, state, null)?.getPositiveRewardsArray()
                .Select(gain => LanguageHelper.getObjectsPluralFormWithQuantity(gain.meta!, (long)gain.requiredQuantity)) ?? [],
        ];
        string question = string.IsNullOrEmpty(itemMeta.onSellOfferText) ? "" : text[itemMeta.onSellOfferText];
        if (question == "")
            question = StringHelper.TryFormat(text[gains.Length > 0 ? "msgYouSureWantSellObject" : "msgYouSureWantRemoveObject"], getDescription(itemMeta));
        if (gains.Length == 0)
            return question;
        string pieces = amount > 1
            ? " " + StringHelper.TryFormat(text["storageInQuantity"], $"{amount} {LanguageHelper.getPluralForm(amount, [text["items_plural1"], text["items_plural2"], text["items_plural3"]])}")
            : "";
        return $"{question} {text["you_will_receive"]} {LanguageHelper.listed(gains)}{pieces}{(text.isJapaneseLanguage ? "。" : ".")}";
    }
}
