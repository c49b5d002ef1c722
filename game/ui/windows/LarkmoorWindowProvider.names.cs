/*
 * Gives each window the string under which it is registered and opened, so that callers share one
 * spelling. The value counts and not the constant's name, and the two differ in places: it has to
 * match the key under which a feature brings its window. Three lists choose from these names:
 * passingWindows, windowsForTheWay and, at the end of this part, the windows to preload. A new
 * window belongs in a list only if it needs that treatment.
 */
namespace larkmoor.ui.windows;

// The names of all windows, by the features that they belong to.
public sealed partial class LarkmoorWindowProvider
{
    // ---- the player ----

    public const string YearWindow = "YearWindow";

    // ---- the farm ----

    public const string PetsShopWindow = "PetsShopWindow";

    // ---- workshops ----

    public const string FactoryHelperWindow = "FactoryHelperWindow";
    /// <summary>
    /// Preloaded, like FactoryHelperWindow and FactoryWindow; the other names of this group are
    /// not.
    /// </summary>
    public const string BuildingWindow = "BuildingWindow";
    public const string FactoryWindow = "FactoryWindow";
    public const string FactoryDraftsmanWindow = "FactoryDraftsmanWindow";
    public const string DecorDescriptionWindow = "DecorDescriptionWindow";
    public const string PickDecorDescriptionWindow = "PickDecorDescriptionWindow";

    // ---- rewards, barn and orders ----

    public const string VisitFriendBonusWindow = "VisitFriendBonusWindow";
    /// <summary>
    /// Treated as passing and allowed on the way like VisitFriendBonusWindow, but only that one is
    /// preloaded.
    /// </summary>
    public const string VisitFriendBonusSpecialWindow = "VisitFriendBonusSpecialWindow";
    /// <summary>
    /// Serves both rewards and purchases for a film; the "type" parameter tells it which. Open it
    /// through showVideoDialogWindow or a method that leads there, so that all its keys are filled.
    /// </summary>
    public const string VideoBonusWindow = "VideoBonusWindow";
    public const string StorageWindow = "StorageWindow";
    public const string LevelUpWindow = "LevelUpWindow";
    public const string OrderWindow = "OrderWindow";
    public const string TransactionWindow = "TransactionWindow";
    /// <summary>
    /// Passing, but not allowed on the way.
    /// </summary>
    public const string AdditionalRewardWindow = "AdditionalRewardWindow";

    // ---- quests ----

    public const string TasksListWindow = "TasksListWindow";
    public const string TaskWindow = "TaskWindow";
    public const string TaskEventMapWindow = "TaskEventMapWindow";
    /// <summary>
    /// Not preloaded, unlike TaskEventMapWindow.
    /// </summary>
    public const string CustomTaskEventMapWindow = "CustomTaskEventMapWindow";
    /// <summary>
    /// This and PromoTaskWindow are the passing windows among the quests; the lists and maps are
    /// not.
    /// </summary>
    public const string PromoTaskEventWindow = "PromoTaskEventWindow";
    public const string PromoTaskWindow = "PromoTaskWindow";

    // ---- travel ----

    public const string PreloaderFarmFriendWindow = "PreloaderFarmFriendWindow";
    /// <summary>
    /// Not to be confused with PreloaderFarmFriendWindow, which a click on a friend opens with the
    /// "friend" parameter. Only this one is passing and allowed on the way.
    /// </summary>
    public const string FarmFriendLoaderWindow = "FarmFriendLoaderWindow";
    public const string LocationWindow = "LocationWindow";
    public const string LocationFoodWindow = "LocationFoodWindow";
    public const string LocationProductLoadWindow = "LocationProductLoadWindow";
    public const string LoadedProductsBoatWindow = "LoadedProductsBoatWindow";
    public const string LocationWindowGoHome = "LocationWindowGoHome";
    public const string LocationMapWindow = "LocationMapWindow";
    /// <summary>
    /// With LocationCloseWindow, the passing part of the location windows.
    /// </summary>
    public const string LocationCompleteWindow = "LocationCompleteWindow";
    public const string LocationCloseWindow = "LocationCloseWindow";
    public const string LoadGoodsWindow = "LoadGoodsWindow";

    // ---- everywhere ----

    public const string MessageWindow = "MessageWindow";
    public const string AvatarMessageWindow = "AvatarMessageWindow";
    /// <summary>
    /// Passing and allowed on the way, yet not preloaded.
    /// </summary>
    public const string LoaderWindow = "LoaderWindow";
    public const string SettingsWindow = "SettingsWindow";
    /// <summary>
    /// Stands in all three lists, as do MessageWindow, AvatarMessageWindow, TutorialWindow and
    /// VisitFriendBonusWindow. Renaming such a constant touches each list.
    /// </summary>
    public const string SelectFarmWindow = "SelectFarmWindow";
    public const string AppPromoOfferWindow = "AppPromoOfferWindow";
    public const string NameAndGenderWindow = "NameAndGenderWindow";
    public const string NotifySettingsWindow = "NotifySettingsWindow";
    /// <summary>
    /// In none of the three lists.
    /// </summary>
    public const string CreditsWindow = "CreditsWindow";
    /// <summary>
    /// Preloaded as well as passing. Since it may be built long before it is seen, it reads its
    /// games at each refresh.
    /// </summary>
    public const string GamePromoWindow = "GamePromoWindow";

    // ---- tutorial ----

    public const string LetterWindow = "LetterWindow";
    public const string TutorialWindow = "TutorialWindow";
    public const string ToolsHelpWindow = "ToolsHelpWindow";

    // ---- shop ----

    public const string GameShopWnd = "GameShopWindow";
    /// <summary>
    /// The constant is shortened, the value is not: "MiniMarketWindow" is the key. GameShopWnd
    /// above follows the same pattern.
    /// </summary>
    public const string MiniMarketWnd = "MiniMarketWindow";
    public const string CustomizeWindow = "CustomizeWindow";
    public const string CustomizeBuildingWindow = "CustomizeBuildingWindow";
    public const string AvatarCustomizationWindow = "AvatarCustomizationWindow";

    // ---- payments ----

    public const string VipHelpWnd = "VipHelpWindow";
    /// <summary>
    /// Both preloaded and passing, like LevelUpWindow.
    /// </summary>
    public const string VipLevelUpWindow = "VipLevelUpWindow";
    /// <summary>
    /// Preloaded under its own name like the special offers below, so it is a key in its own right.
    /// </summary>
    public const string OfferActionWindowBase = "OfferActionWindowBase";
    public const string OfferWithDecorActionWindow = "OfferWithDecorActionWindow";
    public const string OfferPayQuestActionWindow = "OfferPayQuestActionWindow";
    public const string OfferActionCustomImageWindow = "OfferActionCustomImageWindow";
    /// <summary>
    /// The one offer of this group that is not preloaded.
    /// </summary>
    public const string OfferActionLionWindow = "OfferActionLionWindow";

    // ---- neighbours and mail ----

    public const string GiftFreeWindow = "GiftFreeWindow";
    public const string GiftSendWindow = "GiftSendWindow";
    public const string MailNewsWindow = "MailNewsWindow";
    public const string WishListWindow = "WishListWindow";
    /// <summary>
    /// Three names differ only in their words: GiftFreeWindow, GiftSendWindow and this one. Each is
    /// a key of its own, and all three are preloaded.
    /// </summary>
    public const string GiftFreeSendWindow = "GiftFreeSendWindow";
    public const string NeighboursWindow = "NeighboursWindow";
    public const string GiftsHelpWindow = "GiftsHelpWindow";

    // ---- clans ----

    public const string UnionWindow = "UnionWindow";
    public const string EditUnionNameAndDescriptionWindow = "EditUnionNameAndDescriptionWindow";
    public const string UnionSearchOptionsWindow = "UnionSearchOptionsWindow";
    public const string UnionInfoWindow = "UnionInfoWindow";
    public const string UserInfoWindow = "UserInfoWindow";

    // ---- chat ----

    public const string ChatWindow = "ChatWindow";
    public const string BuyStickersWindow = "BuyStickersWindow";
    public const string ChatUserActionsWindow = "ChatUserActionsWindow";

    // ---- collections and rates ----

    public const string RateWindow = "RateWindow";
    public const string CollectionsWindow = "CollectionsWindow";
    /// <summary>
    /// Preloaded together with RelicsCraftWindow; the windows for buffs are not.
    /// </summary>
    public const string RelicsCommonWindow = "RelicsCommonWindow";
    public const string RelicsCraftWindow = "RelicsCraftWindow";
    public const string BuffListWindow = "BuffListWindow";
    public const string BuyBuffWindow = "BuyBuffWindow";
    public const string BestSeasonRateWindow = "BestSeasonRateWindow";

    /// <summary>A part of a window, which nobody opens by itself.</summary>
    public const string AchievementsWindowPart = "AchievementsWindowPart";

    // ---- daily things ----

    public const string DailyDeedsWindow = "DailyDeedsWindow";
    /// <summary>
    /// The value has a word more than the constant, so a search for the constant's name does not
    /// find the key.
    /// </summary>
    public const string DailyGiftWindow = "EveryDailyGiftWindow";
    public const string TimeRewardWindow = "TimeRewardWindow";
    /// <summary>
    /// Passing, while TimeRewardWindow itself is not.
    /// </summary>
    public const string TimeRewardWindowReceiveRewardWindow = "TimeRewardWindowReceiveRewardWindow";

    // ---- season pass ----

    public const string SeasonPassPromoWindow = "SeasonPassPromoWindow";
    public const string SeasonPassWindow = "SeasonPassWindow";
    /// <summary>
    /// Like the pass itself and its purchase, in none of the lists; of this group only the promo
    /// window is passing.
    /// </summary>
    public const string SeasonPassAllRewardsWindow = "SeasonPassAllRewardsWindow";
    public const string BuyGoldSeasonPassWindow = "BuyGoldSeasonPassWindow";

    // ---- films ----

    public const string AdmobCinemaWindow = "AdmobCinemaWindow";
    /// <summary>
    /// Passing like AdmobCinemaWindow, and like it not preloaded.
    /// </summary>
    public const string MidrollWindow = "MidrollWindow";

    // ---- the park ----

    public const string FirAttractivenessWindow = "FirAttractivenessWindow";
    public const string FirGiftWindow = "FirGiftWindow";
    /// <summary>
    /// Constant and value are spelt differently; the key is "FirElfWindow".
    /// </summary>
    public const string FirElfWinfow = "FirElfWindow";
    public const string FirFactoryWnd = "FirFactoryWindow";
    public const string FirTaskAchievementWindow = "FirTaskAchievementWindow";
    public const string FirDogWindow = "FirDogWindow";
    /// <summary>
    /// The key has a capital W, "FirTaskWindow". A string typed after the constant's spelling would
    /// be another key.
    /// </summary>
    public const string FirTaskwindow = "FirTaskWindow";
    public const string FirBuildingWindow = "FirBuildingWindow";

    // ---- windows of the park ----

    public const string FirGameShopWindow = "FirGameShopWindow";
    /// <summary>
    /// The prefix keeps the park's windows apart from the farm's: "FirStorageWindow" and
    /// "StorageWindow" are two keys and can have two makers. None of the park's windows is
    /// preloaded.
    /// </summary>
    public const string FirStorageWindow = "FirStorageWindow";
    /// <summary>
    /// Here too the value, "FirMailWindow", is spelt otherwise than the constant.
    /// </summary>
    public const string FirMailWIndow = "FirMailWindow";
    public const string FirGiftSendWindow = "FirGiftSendWindow";
    public const string FirWishListWindow = "FirWishListWindow";
    public const string FirSettingsWindow = "FirSettingsWindow";
    public const string FirUniversalShopWindow = "FirUniversalShopWindow";
    public const string FirMiniMarketWindow = "FirMiniMarketWindow";

    // ---- puzzles ----

    public const string DoublesWindow = "DoublesWindow";
    public const string DoublesStartGameWindow = "DoublesStartGameWindow";
    public const string DoublesCompleteLevelWindow = "DoublesCompleteLevelWindow";
    public const string DoublesTutorialWindow = "DoublesTutorialWindow";
    public const string BubblesStartAndBoostBuyWindow = "BubblesStartAndBoostBuyWindow";
    public const string BubblesStartWindow = "BubblesStartWindow";
    public const string BubblesFinishWindow = "BubblesFinishWindow";
    public const string BubblesWindow = "BubblesWindow";
    public const string BubblesCraftWindow = "BubblesCraftWindow";
    public const string BubblesHelpAndCombWindow = "BubblesHelpAndCombWindow";
    /// <summary>
    /// Preloaded with the other Bubbles windows, but the only one of them that is not passing.
    /// </summary>
    public const string BubblesBuildingUnlockWindow = "BubblesBuildingUnlockWindow";
    /// <summary>
    /// Preloaded, but not passing, unlike the puzzles' own windows.
    /// </summary>
    public const string MenuMiniGameWindow = "MenuMiniGameWindow";

    // ---- sea trade ----

    public const string ShipmentOrderWindow = "ShipmentOrderWindow";
    public const string ShipmentLoyaltyWindow = "ShipmentLoyaltyWindow";
    public const string ExchangeWindow = "ExchangeWindow";
    public const string ShipmentDeclineOrderWindow = "ShipmentDeclineOrderWindow";

    // ---- expeditions ----

    public const string TravellerMapWindow = "TravellerMapWindow";
    public const string TravellerPrepareWindow = "TravellerPrepareWindow";
    public const string TravellerStartExpeditionWindow = "TravellerStartExpeditionWindow";
    public const string TravellerExpeditionWindow = "TravellerExpeditionWindow";
    /// <summary>
    /// The only passing window of the expeditions.
    /// </summary>
    public const string TravellerPromoWindow = "TravellerPromoWindow";

    // ---- small events ----

    public const string SpeedrunWindow = "SpeedrunWindow";
    /// <summary>
    /// Preloaded, while SpeedrunWindow is not.
    /// </summary>
    public const string ShootingRangeWindow = "ShootingRangeWindow";

    // ---- for developers ----

    public const string CheatWindow = "CheatWindow";

    // ---- built while the game loads ----

    private static readonly string[] _preloaded =
    [
        MessageWindow, AvatarMessageWindow, VisitFriendBonusWindow, StorageWindow, RateWindow, WishListWindow, GameShopWnd, MiniMarketWnd,
        PetsShopWindow, VipLevelUpWindow, VipHelpWnd, LevelUpWindow, FactoryHelperWindow, CollectionsWindow, OrderWindow, GiftFreeWindow,
        GiftSendWindow, GiftFreeSendWindow, MailNewsWindow, BuildingWindow, FactoryWindow, NeighboursWindow, DoublesWindow, DoublesStartGameWindow,
        DoublesCompleteLevelWindow, DoublesTutorialWindow, BubblesStartWindow, BubblesStartAndBoostBuyWindow, BubblesCraftWindow, BubblesWindow,
        BubblesFinishWindow, BubblesHelpAndCombWindow, BubblesBuildingUnlockWindow, MenuMiniGameWindow, TasksListWindow, TaskWindow,
        TaskEventMapWindow, OfferActionWindowBase, OfferWithDecorActionWindow, OfferPayQuestActionWindow, OfferActionCustomImageWindow,
        SettingsWindow, RelicsCommonWindow, RelicsCraftWindow, LetterWindow, TutorialWindow, SelectFarmWindow, NameAndGenderWindow, CustomizeWindow,
        ShootingRangeWindow, GamePromoWindow,
    ];
}
