/*
 * Builds the data the windows of the game of pairs show: levels, rewards, stats, helps, shop
 * places and pages of the rules. Levels, rewards, the offer of time and the rules are made on
 * first request and then kept, so callers share those objects. Stats, helps and shop offers are
 * made anew from the current counts, so a window has to ask again after a change. Each filled shop
 * offer carries one of the buy methods here, which its own callback runs only if there was room
 * when the offer was made.
 */
using larkmoor.businesslogic.doubles.models;
using larkmoor.businesslogic.doubles.models.enums;

namespace larkmoor.businesslogic.doubles.controllers;

// What the windows list.
public sealed partial class DoublesGameManager
{
    /// <summary>
    /// Number of pages; makeTutorial makes this many even if fewer texts are given.
    /// </summary>
    public const int TUTORIAL_TIPS_COUNT = 6;

    /// <summary>The last pages share a picture.</summary>
    private const int TUTORIAL_PICTURES = 4;

    private readonly string _pauseBoosterIconUrl = ResourcePaths.getGuiUrl("gui_items_pack4/minigame_icon_freeze.png");
    /// <summary>
    /// Keyed by the zero-based level.
    /// </summary>
    private readonly Dictionary<int, List<DoublesRewardItemData>> _rewardsItemsData = [];
    private List<DoublesLevelItemData>? _levelsItemsData;
    private List<DoublesTutorialItemData>? _tutorialItemsData;
    private DoublesBuyTimeData? _buyTimeData;

    /// <summary>
    /// The names asked for here must have a meta, since the result is used without a null check.
    /// </summary>
    private static ItemMeta item(string name) => ObjectManager.getMetaByName(name)!;
    private static ItemMeta livesItem => item(LarkmoorResourceNames.MINI_GAME_DOUBLE_LIVE);
    private static ItemMeta tipsItem => item(LarkmoorResourceNames.MINI_GAME_DOUBLE_TIP);
    private static ItemMeta pausesItem => item(LarkmoorResourceNames.MINI_GAME_DOUBLE_PAUSE);

    /// <summary>
    /// Numbers run from 1 to maxLevel. The list can be kept while the player advances, because each
    /// item works out its state from the manager's level whenever it is asked.
    /// </summary>
    public List<DoublesLevelItemData> getLevelsData() => _levelsItemsData ??= [.. Enumerable.Range(1, maxLevel).Select(number => new DoublesLevelItemData(this, number))];

    /// <summary>
    /// The index counts from 0: the item for level 1 asks for index 0, while getRewardsData passes
    /// level as it is.
    /// </summary>
    public ResourceRequirements rewardsForLevel(int index) => rewardManager.collectAllRequirements(levelsConfig[index], "rewards");

    /// <summary>What the level at hand brings; for the same level always the same list.</summary>
    public List<DoublesRewardItemData> getRewardsData()
    {
        // The list handed out is the kept one itself, so a caller that wants to add something must
        // copy it first, as the window of a finished level does.
        if (!_rewardsItemsData.TryGetValue(level, out var known))
            _rewardsItemsData[level] = known = rewardsForLevel(level).getPositiveRewardsArray().ConvertAll(reward => new DoublesRewardItemData(reward));
        return known;
    }

    public List<DoublesStatItemData> getStatsData() =>
        [new(livesItem, lives, maxLives), new(tipsItem, tips, maxTips), new(pausesItem, pauses, maxPauses)];

    // ---- helps ----

    public DoublesBoostItemData getFirstBoosterItemData() => new(tipsItem, ResourcePaths.getItemBundleSpecificUrl(tipsItem.iconName), tips, useTip);
    /// <summary>
    /// Its picture is a fixed one, whereas the tip's is found through the icon name in its meta.
    /// </summary>
    public DoublesBoostItemData getSecondBoosterItemData() => new(pausesItem, _pauseBoosterIconUrl, pauses, switchPause);
    /// <summary>
    /// The cost is read at the first call and stays in the kept object.
    /// </summary>
    public DoublesBuyTimeData getBuyTimeData() => _buyTimeData ??= new(buyTimeCost, BUY_TIME_SECONDS_COUNT);

    // ---- the small shop ----

    public List<DoublesShopItemData> getShopData() => [getEmptyShopData(), getLivesShopData(), getTipsShopData(), getEmptyShopData()];

    public DoublesShopItemData getEmptyShopData() => DoublesShopItemData.createEmptyItem();
    /// <summary>
    /// Room is judged now: with 2 of 3 lives the offer can be bought, with 3 of 3 its callback only
    /// shows the message about the maximum.
    /// </summary>
    public DoublesShopItemData getLivesShopData() => forMoney(livesItem, DoublesShopItemType.GameItem, lives < maxLives);
    public DoublesShopItemData getTipsShopData() => forMoney(tipsItem, DoublesShopItemType.Booster, tips < maxTips);
    public DoublesShopItemData getPausesShopData() => forMoney(pausesItem, DoublesShopItemType.Booster, pauses < maxPauses);
    public DoublesShopItemData getLivesAdvShopData() => forFilm(livesItem, DoublesShopItemType.GameItem, lives < maxLives, buyShopItemForShowAdvs);
    public DoublesShopItemData getLivesInterstitialShopData() => forFilm(livesItem, DoublesShopItemType.GameItem, lives < maxLives, buyShopItemForShowInterstitial);
    public DoublesShopItemData getTipsAdvShopData() => forFilm(tipsItem, DoublesShopItemType.Booster, tips < maxTips, buyShopItemForShowAdvs);
    public DoublesShopItemData getPausesAdvShopData() => forFilm(pausesItem, DoublesShopItemType.Booster, pauses < maxPauses, buyShopItemForShowAdvs);

    private DoublesShopItemData forMoney(ItemMeta item, DoublesShopItemType type, bool canBuy) =>
        new(item, type, DoublesShopItemBuyType.BuyForPremium, 1, canBuy, buyShopItemForMoney);

    private static DoublesShopItemData forFilm(ItemMeta item, DoublesShopItemType type, bool canBuy, Action<ItemMeta?> buy) =>
        new(item, type, DoublesShopItemBuyType.BuyForAdv, 1, canBuy, buy);

    /// <summary>
    /// Does nothing without an item or when isEnoughToBuy says no; otherwise it buys exactly one.
    /// </summary>
    public void buyShopItemForMoney(ItemMeta? item)
    {
        if (item != null && GameContext.gameShopUtils.isEnoughToBuy(item, "create", true))
            GameContext.gameShopUtils.buyPseudoItem(item, 1);
    }

    /// <summary>What a film for it brings is up to the films.</summary>
    public void buyShopItemForShowAdvs(ItemMeta? item) => films.viewAd(item!.itemName, null, null);

    /// <summary>
    /// Without an available interstitial nothing happens, and the player isn't told.
    /// </summary>
    public void buyShopItemForShowInterstitial(ItemMeta? item)
    {
        if (films.isAnyInterstitialAdvAvailable)
            films.viewInterstitialAd(item!.itemName, withReward: true);
    }

    // ---- the rules, page by page ----

    public List<DoublesTutorialItemData> getTutorialData() => _tutorialItemsData ??= makeTutorial(GameContext.text.getSequence("DoublesTutorDesc"));

    /// <summary>
    /// With 6 pages and 4 pictures, pages 0 to 3 show pictures 0 to 3, and pages 4 and 5 show
    /// picture 3 again. A page without a text gets an empty one instead of failing.
    /// </summary>
    private static List<DoublesTutorialItemData> makeTutorial(string[] texts) =>
        [.. Enumerable.Range(0, TUTORIAL_TIPS_COUNT).Select(page => new DoublesTutorialItemData(getTutorialImageUrl(Math.Min(page, TUTORIAL_PICTURES - 1)), texts.ElementAtOrDefault(page) ?? ""))];

    public static string getTutorialImageUrl(int index) => ResourcePaths.getItemUrl($"items_pack1/tutor{index}.png", "DoublesGamegetTutorialImageUrl");
}
