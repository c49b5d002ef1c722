/*
 * Offers the golden pass with a scrolling row of what it brings, its price and the time left in
 * the season. initWindowResources builds the list, the price display and the buttons, and
 * onRefreshWindow then fills them from the season manager. Each refresh therefore needs _rewards
 * and _price to be in place already. Buying is handed to the manager, and the window itself keeps
 * no record of the purchase.
 */
using larkmoor.businesslogic.offers.views.parts;
using larkmoor.businesslogic.seasonpass.controllers;
using larkmoor.businesslogic.seasonpass.views.icons;

namespace larkmoor.businesslogic.seasonpass.views;

/// <summary>Sells the golden pass.</summary>
public sealed class BuyGoldSeasonPassWindow : UIWindow
{
    private const int REWARDS_LIST_ROWS_COUNT = 1;
    private const int REWARDS_LIST_COLUMNS_COUNT = 4;
    private const float CORRECTION_FACTOR_MIXI = 0.78f;
    private const float TEXTFIELDPART_HEIGHT_MIXI = 40;

    private static readonly Vec2 REWARDS_LIST_ICON_SIZE = new(272, 264);
    private static readonly Vec2 REWARDS_LIST_CORRECTION = new(0, 0);

    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly ITextFieldZephObject WindowTitleText = null!;
    [Element] private readonly IZephObject RewardsListAnchor = null!;
    [Element] private readonly IZephObject RewardsListRightArrowBackground = null!;
    [Element] private readonly IZephObject RewardsListRightArrow = null!;
    [Element] private readonly IZephObject RewardsListLeftArrowBackground = null!;
    [Element] private readonly IZephObject RewardsListLeftArrow = null!;
    [Element] private readonly ITextFieldZephObject BuyPassDescriptionText = null!;
    [Element] private readonly ITextFieldZephObject TimerDescriptionText = null!;
    [Element] private readonly ITextFieldZephObject TimerText = null!;
    [Element("premium_button_big")] private readonly IZephObject _buy = null!;
    [Element("premium_button_big/fields_container")] private readonly IZephObject _priceTexts = null!;
    [Element("premium_button_big/currency_anchor")] private readonly IZephObject _currency = null!;
    [Element("premium_button_big/OldPriceSplash")] private readonly Plate _oldPrice = null!;
    [Element("premium_button_big/product_discount_icon")] private readonly IZephObject _discountIcon = null!;
    [Element("premium_button_big/text_discount")] private readonly ITextFieldZephObject _discount = null!;

    private InfiniteScrollablePanelBase _rewards = null!;
    private OfferPrice _price = null!;

    private static LarkmoorSeasonPassManager pass => LarkmoorSeasonPassManager.instance;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        WindowTitleText.text = GameContext.text["buyGoldSeasonPassWindowTitleText"];
        BuyPassDescriptionText.text = GameContext.text["buyGoldSeasonPassMotivationText"];
        TimerDescriptionText.text = StringHelper.TryFormat(GameContext.text["timeRemaining"], "");
        // The layout of the price is settled once, while the window is built; showPrice afterwards
        // treats both kinds alike.
        _price = GameContext.apiManager.isJapanMXNetwork
            ? OfferPrice.afterCurrency(_priceTexts, _currency, _priceTexts, new(CORRECTION_FACTOR_MIXI, TEXTFIELDPART_HEIGHT_MIXI))
            : new(_priceTexts, _currency);
        _rewards = new(
            this, typeof(GoldSeasonPassRewardItemIcon), Orientation.Horizontal, new Table(REWARDS_LIST_ROWS_COUNT, REWARDS_LIST_COLUMNS_COUNT), REWARDS_LIST_COLUMNS_COUNT, REWARDS_LIST_CORRECTION,
            REWARDS_LIST_ICON_SIZE, centerByOrientation: true);
        _rewards.attachPanel(RewardsListAnchor);
        _rewards.attachArrows(RewardsListLeftArrow, RewardsListRightArrow);
        _rewards.attachArrowsBackgrounds(RewardsListLeftArrowBackground, RewardsListRightArrowBackground);
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(_buy, (_, _, _) => pass.buyGoldSeasonPass(), externalAction: true);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // New data goes in before the page is drawn again, or the cards would still show the old
        // list.
        _rewards.reloadPanelData(pass.getBuyGoldSeasonPassData());
        _rewards.refreshPageContent();
        showPrice(pass.goldSeasonPassPackShopItem);
        var season = pass.seasonCurrentModel;
        // Stopped on each refresh, whatever the season's state: a countdown left from an earlier
        // refresh would otherwise go on writing over the "00:00" of a season that is no longer
        // active.
        CountDown.stop(TimerText);
        if (season.isSeasonActive)
            CountDown.start(
                TimerText, season.tickEntity, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: () => TimerText.text = StringHelper.TryFormat(season.descWaitKey, "00:00"));
        else
            TimerText.text = "00:00";
    }

    private void showPrice(IShopItem pack)
    {
        // Comes before the last line of this method, which asks _price.isPrice about the pack now
        // shown.
        _price.show(pack);
        _priceTexts.active = pack.paymentItem || pack.meta.objectStates.count > 0; // what brings nothing isn't free either
        // True only for a pack paid with money where the payments exist and don't use a currency
        // icon. If payments is null the pattern doesn't match, so the result is false and the
        // discount may appear.
        bool isPlainMoney = pack.paymentItem && GameContext.apiManager.payments is { useCurrencyIconAsShopComponent: false };
        // Both discount elements go together: a pack with the splash "-20%" shows them, unless it
        // is sold for plain money; a null or empty splash hides them.
        _discountIcon.active = _discount.active = !isPlainMoney && !string.IsNullOrEmpty(pack.saleSplash);
        _discount.text = pack.saleSplash ?? "";
        // The old price needs a real price beside it to compare with, so it gets null when isPrice
        // is false.
        _oldPrice.show(!isPlainMoney && _price.isPrice ? pack.saleOfferText : null);
    }
}
