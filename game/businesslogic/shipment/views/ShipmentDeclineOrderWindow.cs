/*
 * Lets the player send a ship away, paying with trade coins or with loyalty points of the
 * customer's faction. initBeforeShow takes the order from the window's parameters and fills both
 * prices and both progress bars; onRefreshWindow looks the order up again by its id and closes the
 * window when that order or its customer is gone. Each pay button checks the balance first, then
 * closes the window and hands the order to ShipmentManager. Payment by loyalty may first wait for
 * the bar's animation, and _isLeaving blocks both buttons and holds the bar still for refreshes
 * meanwhile.
 */
using larkmoor.businesslogic.shipment.controllers;
using larkmoor.businesslogic.shipment.models;
using larkmoor.businesslogic.users.models;

namespace larkmoor.businesslogic.shipment.views;

/// <summary>A ship is sent away without its cargo. That costs coins of the league, or some of its people's friendship.</summary>
public sealed class ShipmentDeclineOrderWindow : UIWindow
{
    private const float COINS_ICON = 60, LOYALTY_ICON = 50, BAR_ICON = 56;
    private const float CUSTOMER_WIDTH = 219, CUSTOMER_HEIGHT = 224;
    private const string COINS = engine.core.rules.orders.ShipmentRules.TRADE_COINS;

    [Element] private readonly ITextFieldZephObject TextTitle = null!;
    [Element] private readonly ITextFieldZephObject TextDescription = null!;
    [Element] private readonly IZephObject ButtonClose = null!;
    [Element] private readonly IZephObject ButtonByCoins = null!;
    [Element] private readonly IZephObject ButtonByLoyalty = null!;
    [Element] private readonly IZephObject ButtonByVideo = null!;
    [Element] private readonly IZephObject CharacterImageAnchor = null!;
    [Element] private readonly IZephObject ProgressBarCoins = null!;
    [Element] private readonly IZephObject ProgressBarLoyality = null!;

    private ShipmentOrderItem? _shipmentOrder;
    private ProgressBarBase _loyaltyProgressBar = null!;
    private ProgressBarBase _coinsProgressBar = null!;
    private ImageItem? _traderImage;

    /// <summary>The player has paid with friendship: the ship leaves as soon as the bar has shown it.</summary>
    private bool _isLeaving;

    private static ShipmentManager ships => ShipmentManager.instance;
    private static ShipmentLoyaltyManager loyalty => ShipmentLoyaltyManager.instance;
    /// <summary>
    /// Read from the player at each use, so the price check at the click sees the balance of that
    /// moment and not the one drawn at showing.
    /// </summary>
    private static int tradeCoins => (int)((LarkmoorGameUser)GameContext.gameManager.userManager.player).shipmentTopPoints;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _loyaltyProgressBar = new ProgressBarBase(ProgressBarLoyality, true);
        _coinsProgressBar = new ProgressBarBase(ProgressBarCoins, true);
        TextTitle.text = GameContext.text["ShipmentDeclineWndTitle"];
        TextDescription.text = GameContext.text["ShipmentDeclineWndDesc"];
        ButtonHelper.setupButton(ButtonClose, closeWindowHandler);
        ButtonHelper.setupButton(ButtonByCoins, declineByCoins);
        ButtonHelper.setupButton(ButtonByLoyalty, declineByLoyalty);
        // It gets no handler here, so it is hidden for as long as the window lives.
        ButtonByVideo.active = false;
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Set by a payment with loyalty and cleared only here; without this a window shown again
        // would ignore both buttons.
        _isLeaving = false;
        // When the parameters hold no order, the one from the last showing is kept.
        _shipmentOrder = parameters?.GetValueOrDefault("order") as ShipmentOrderItem ?? _shipmentOrder;
        // An order without a customer has nothing to draw, so prices, bars and portrait are left
        // alone.
        if (_shipmentOrder is not { meta: { } customer } order)
            return;
        var coins = ObjectManager.getMetaByName(COINS)!;
        ButtonHelper.setupButtonLabelWithImage(ButtonByCoins, $"{order.coinsDeclineCost}", ResourcePaths.getItemBundleSpecificUrl(coins.iconName), COINS_ICON, COINS_ICON);
        // The price is the bar's goal only while it is out of reach: 3 coins against a price of 5
        // give init(3, 5), while 8 coins give init(8) with no goal.
        if (tradeCoins < order.coinsDeclineCost)
            _coinsProgressBar.init(tradeCoins, order.coinsDeclineCost);
        else
            _coinsProgressBar.init(tradeCoins);
        _coinsProgressBar.tryUpdateImage(coins, BAR_ICON, BAR_ICON);
        var (points, next) = friendship(order);
        // A negative threshold is taken as no further level, so the bar gets the points alone.
        if (next < 0)
            _loyaltyProgressBar.init(points);
        else
            _loyaltyProgressBar.init(points, next);
        if (order.loyaltyPointsMeta is { } item)
        {
            ButtonHelper.setupButtonLabelWithImage(ButtonByLoyalty, $"{order.loyaltyDeclineCost}", ResourcePaths.getItemBundleSpecificUrl(item.iconName), LOYALTY_ICON, LOYALTY_ICON);
            _loyaltyProgressBar.tryUpdateImage(item, BAR_ICON, BAR_ICON);
        }
        ImageItem.show(ref _traderImage, ResourcePaths.getItemBundleSpecificUrl(customer.iconTutorName), CUSTOMER_WIDTH, CUSTOMER_HEIGHT, CharacterImageAnchor);
        setTooltip(CharacterImageAnchor, customer.about, Align.UpperLeft);
    }

    /// <summary>
    /// The level is worked out from the points, and the threshold of the next level from that
    /// level; next is negative when there is no goal to show.
    /// </summary>
    private static (int points, int next) friendship(ShipmentOrderItem order)
    {
        int points = loyalty.getLoyaltyPoints(order.factionName);
        return (points, loyalty.getLoyaltyNextLevelPoints(loyalty.getLoyaltyLevel(points)));
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (_shipmentOrder == null)
            return;
        // The ship may have left, or another one has come: then there is nothing to send away.
        int customer = _shipmentOrder.meta?.id ?? 0;
        // The customer's id has to be read before this line replaces the order. It is 0 when the
        // old order had no customer, and then the comparison below is skipped.
        _shipmentOrder = ships.getOrder(_shipmentOrder.orderID);
        if (_shipmentOrder is not { meta: { } asked } order || (customer != 0 && asked.id != customer))
        {
            closeWindow();
            return;
        }
        // While the ship is leaving, the price is not yet taken from the points, so drawing them
        // again would push the bar back up.
        if (!_isLeaving)
        {
            var (points, next) = friendship(order);
            moveLoyalty(points, next);
        }
        ButtonHelper.setupButtonLabel(ButtonByCoins, $"{order.coinsDeclineCost}");
        ButtonHelper.setupButtonLabel(ButtonByLoyalty, $"{order.loyaltyDeclineCost}");
    }

    private void moveLoyalty(int points, int next)
    {
        if (next < 0)
            _loyaltyProgressBar.init(points);
        else
            _loyaltyProgressBar.updateProgress(points, next);
    }

    private void declineByCoins()
    {
        if (_isLeaving || _shipmentOrder is not { meta: not null } order)
            return;
        if (tradeCoins < order.coinsDeclineCost)
        {
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["notEnoughTradeCoinsMessage"]);
            return;
        }
        // The order is held in a local, so closing the window cannot change which one is declined.
        closeWindow();
        ships.declineOrderByCoins(order);
    }

    private void declineByLoyalty()
    {
        if (_isLeaving || _shipmentOrder is not { meta: not null } order)
            return;
        int price = order.loyaltyDeclineCost;
        var (points, next) = friendship(order);
        // Loyalty may be spent only down to the start of the present level. If that level starts
        // at 100 and the player has 120, a price of 20 leaves 100 and passes, while 30 leaves 90
        // and is refused.
        if (points - price < loyalty.getLoyaltyCurrentLevelStartPoints(loyalty.getLoyaltyLevel(points)))
        {
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["notEnoughLoyaltyMessage"]);
            return;
        }
        _isLeaving = true;
        // The check above keeps the level, so the threshold found for the old points still fits
        // the lowered ones.
        moveLoyalty(points - price, next);
        string? timeout = null;
        // The wait is for the bar's movement. A price of 0 moves nothing, and without a next level
        // moveLoyalty sets the bar by init instead of updateProgress, so in both cases the delay
        // is 0.
        TimerHelper.runAfter(price > 0 && next >= 0 ? ProgressBarBase.ANIMATION_SECONDS : 0, decline, ref timeout);

        // The points are spent here and not at the click, for the order that was captured then.
        void decline()
        {
            closeWindow();
            ships.declineOrderByLoyalty(order);
        }
    }
}
