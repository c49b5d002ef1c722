namespace engine.core.managers.shop;

/// <summary>Which command a price is asked for.</summary>
public enum BuyInfoType
{
    DEFAULT,
    SIMPLE,
    VIDEO,
}

/// <summary>Anything that the shop has a card for.</summary>
public interface IShopItem
{
    int id { get; }
    string name { get; }
    ItemMeta meta { get; }
    string? shopDepartment { get; }
    string? shopSubDepartment { get; }
    int sortOrder { get; }

    /// <summary>By which offers that were shown are remembered.</summary>
    string uniqItemID { get; }
    bool isNew { get; }

    /// <summary>It isn't sold: the click shows where it is made.</summary>
    bool extraItem { get; }

    // ---- what a card shows ----

    string? iconBundleUrl();
    string? iconFullBundleUrl();
    string description { get; }
    string descriptionText { get; }
    string getTooltip { get; }

    /// <summary>"top", "best" or "once".</summary>
    string? shopBanner { get; }

    /// <summary>The text of the label at the card's edge, which is red unless the item names another label.</summary>
    string? topSalesKey { get; }
    string? topSalesLabel { get; }
    string extraItemHelpText { get; }

    /// <summary>Over an offer on the HUD.</summary>
    string textTitle { get; }

    /// <summary>By how much more or cheaper it is, and what it cost before.</summary>
    string? saleSplash { get; }
    string saleOfferText { get; }
    double saleOffer { get; }
    string? vipSplash { get; }
    bool showManyReward { get; }
    bool showVipReward { get; }
    bool woodPanelBack { get; }
    bool horizontalPanelText { get; }
    bool withWishButtons { get; set; }

    // ---- whether it is on sale ----

    bool isAvailableForCurrentLocation { get; }

    bool canViewInShopNow { get; }
    bool canViewNewItemInShopNow { get; }
    bool shoppable { get; }

    bool limitReached { get; }
    int level { get; }

    // ---- offers ----

    /// <summary>An offer that the HUD shows, too; in which of its panels, and whether it stands first there.</summary>
    bool inActionList { get; }
    int offerPanelType { get; }
    bool firstPlace { get; }

    /// <summary>It is there only for a time, which the server opens.</summary>
    bool isOffer { get; }
    bool isActiveOfferStatus { get; }

    /// <summary>When the offer is over; in the past for one without an end.</summary>
    ITickerObject offerDeadline { get; }
    long finishStatusOfferTime { get; }

    /// <summary>It has just begun, or just ended: then it may be shown once more.</summary>
    bool needShowOffer { get; set; }
    bool lastChanceToBuy { get; set; }

    bool needShopOpenButton { get; }
    bool forceWindowShowed { get; }
    bool canShowOfferWindowNow { get; }
    void makeSpecificActionOnClick();
    void openSpecificShopWindow();

    /// <summary>The objects of the map over which it is advertised.</summary>
    Json specialTooltipForObjects { get; }

    // ---- how many ----

    /// <summary>What the player has of it; set by windows that sell what is missing.</summary>
    long currentQuantity { get; set; }
    long requiredQuantity { get; set; }
    long buyQuantity { get; }

    // ---- its price, and why it can't be bought ----

    string defaultCreateActionName { get; }

    /// <summary>It is sold for money, under the name of this cost.</summary>
    bool paymentItem { get; }
    string? paymentCost { get; }

    /// <summary>Works price and obstacles out anew.</summary>
    void getBuyInfo(long buyQuantity, BuyInfoType buyInfoType);
    ResourceRequirements? itemRequirements { get; set; }
    ResourceRequirements? unlockRequirements { get; }

    /// <summary>The one obstacle that a card names. Being short of money is none: the card then shows the price.</summary>
    ResourceError? resError { get; }

    /// <summary>One lies in the shed and is placed from there.</summary>
    bool isFreeAfford { get; }
    bool canBuy();

    /// <returns>Whether the click has led somewhere, so that the shop can close.</returns>
    bool buy(bool processActionWindow, int buyQuantity, bool tryVideoCreate);

    /// <summary>Its price is a film, and there is one to watch.</summary>
    bool isForRewardedVideo { get; }

    /// <summary>A film is another way to pay for it, and there is one.</summary>
    bool canGetForAds { get; }
    bool canGetForSurvey { get; }

    /// <summary>Several films pay for it.</summary>
    bool rvCostAvailable { get; }

    /// <summary>Under which name its films are counted.</summary>
    string? trigger { get; }
    bool isAdvertisingSubscription { get; }
    IReadOnlyList<string> advertisingSubscriptionTriggers { get; }

    // ---- things sold only so often ----

    ShopPurchases purchases { get; }
    int pseudoLimited { get; }
    bool isEnoughByPseudoCount { get; }
    int currentPseudoCount { get; }
    bool isLimitedByTime { get; }
    long finishStatusNextBuyTime { get; }
    ITickerObject nextBuyDeadline { get; }
    void applyNewPseudoBuy(int quantity);
    void loadItemInfo(Json data);
}
