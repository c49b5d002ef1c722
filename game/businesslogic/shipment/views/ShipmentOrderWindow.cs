/*
 * Runs the window of one pier, which has two faces: a ship with its wishes and rewards, or the
 * wait for the next ship. initBeforeShow takes the order, and onRefreshWindow fetches it again by
 * pier id, closing the window if there is none. setUp switches between the faces and runs again
 * only when the pair in _shown no longer fits the order; prices, goods and loyalty are renewed at
 * each refresh. A countdown on the global timer drives the clock and closes the window when time
 * is up.
 */
using larkmoor.businesslogic.shipment.controllers;
using larkmoor.businesslogic.shipment.models;
using larkmoor.businesslogic.shipment.views.icons;

namespace larkmoor.businesslogic.shipment.views;

/// <summary>
/// One pier: who lies there and what he wants, or how long until the next one comes. The order is looked up at each refresh, since every
/// answer of the server brings new ones.
/// </summary>
public sealed partial class ShipmentOrderWindow : UIWindow
{
    public const string CAN_GIVE_URGENCY_REWARD_COLOR = "#218E3C";
    public const string CAN_NOT_GIVE_URGENCY_REWARD_COLOR = "#2192A6";
    public const float VIDEO_ICON_IMAGE_WIDTH = 74, VIDEO_ICON_IMAGE_HEIGHT = 65;
    public const float SPPED_UP_VIDEO_ICON_IMAGE_WIDTH = 75, SPPED_UP_VIDEO_ICON_IMAGE_HEIGHT = 75;

    private const float CUSTOMER_WIDTH = 450, CUSTOMER_HEIGHT = 700;
    private const float FADE_TIME = 1.5f;
    /// <summary>
    /// In seconds. It both hides the speed-up buttons and withdraws an open question about speeding
    /// up, so the two limits stay equal.
    /// </summary>
    private const int LAST_MINUTE = 60;

    /// <summary>Of each people's own colour.</summary>
    public static readonly Dictionary<string, string> LOYALTY_LEVEL_COLOR = new() { ["japanese"] = "#F43823", ["french"] = "#0065B3", ["fisherman"] = "#239FAA" };

    private static readonly Vec2 GOOD_CELL = new(170, 173);
    private static readonly Vec2 REWARD_CELL = new(119, 55);

    private ShipmentOrderItem? _shipmentOrder;
    private ScrollablePanelBase wndPanel = null!;
    private ScrollablePanelBase _rewardsPanel = null!;
    private ImageItem? _customerImage;
    /// <summary>
    /// Kept to tell whether the portrait already loaded is the one wanted again.
    /// </summary>
    private string? _customerUrl;
    /// <summary>
    /// Seconds on the clock, taken from the order at each refresh and lowered by one at each tick;
    /// -1 while no countdown runs.
    /// </summary>
    private long _tickTime = -1;
    private ProgressBarBase _loyaltyProgressBar = null!;
    private ImageItem? _imageSpeedUpCompleteDeclineVideoButtonIcon;

    /// <summary>What the window was set up for.</summary>
    private (int status, int customer) _shown;

    /// <summary>
    /// The id of the pier's order, by which the manager is asked for whatever lies there now; null
    /// before an order is given.
    /// </summary>
    public int? pier => _shipmentOrder?.orderID;

    private static ShipmentManager ships => ShipmentManager.instance;
    private static ShipmentLoyaltyManager loyalty => ShipmentLoyaltyManager.instance;
    private static LocalizationManager text => GameContext.text;
    private static ItemMeta gold => ObjectManager.getMetaByName(ResourceNames.PREMIUM_CURRENCY)!;

    /// <summary>A pier without a ship.</summary>
    private static bool isWaiting(ShipmentOrderItem order) => order.isDeclined || order.isCompleted;

    /// <summary>A ship can be asked to stay only when it is about to leave.</summary>
    private static bool isLastHour(ShipmentOrderItem order) => order.getStatusTime() < engine.core.rules.orders.ShipmentRules.LAST_HOUR;

    // ---- once ----

    /// <summary>By its pier, where another order may lie by then.</summary>
    public override Action? wayBack => pier is { } id ? () => ships.openPierWindowByID(id) : null;

    protected override void initWindowResources()
    {
        initButtons();
        // Loaded once, since this icon does not depend on the order.
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, VIDEO_ICON_IMAGE_WIDTH, VIDEO_ICON_IMAGE_HEIGHT, _videoIcon);
        UIAlignHelper.swapObjectsPositionsForPersianLanguage(WillLeavePierText, TimerMovie);
        UIAlignHelper.changeTextAlignForPersianLanguage(SalutationWordText, Align.MiddleRight);
        TextTitle.text = text["ShipmentOrderWindowTitle"];
        WillLeavePierText.text = text["ShipLeavesIn"];
        RewardsDescriptionText.text = text["ShipmentOrderRewardDesc"];
        // Four goods fill the table and the step is four, so the panel moves by whole pages.
        wndPanel = new ScrollablePanelBase(this, new Table(2, 2), 4);
        wndPanel.place<ShipmentOrderItemIcon>(ItemsAnchor, GOOD_CELL);
        _rewardsPanel = new ScrollablePanelBase(this, new Table(2, 3), 2) { centerByX = true, centerByY = true };
        _rewardsPanel.place<ShipmentRewardItemIcon>(RewardsAnchor, REWARD_CELL);
        _rewardsPanel.attachArrows(ScrollRewardsLeft, ScrollRewardsRight);
        _loyaltyProgressBar = new ProgressBarBase(LoyaltyProgressBar, true);
    }

    // ---- at each showing ----

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // There is no falling back to an earlier order here: without one in the parameters the
        // field becomes null, setUp is skipped and the next refresh closes the window.
        _shipmentOrder = parameters?.GetValueOrDefault("order") as ShipmentOrderItem;
        if (_shipmentOrder is { } order)
            setUp(order);
    }

    private void setUp(ShipmentOrderItem order)
    {
        // Noted first, so that onRefreshWindow can tell later whether this set-up still fits. A
        // missing customer counts as 0.
        _shown = (order.orderStatus, order.meta?.id ?? 0);
        // The two groups are switched as a whole before the details. showWaitState and the refresh
        // then hide single buttons again, so this has to come before them.
        foreach (var piece in _ofOrders)
            piece.active = !isWaiting(order);
        foreach (var piece in _ofPauses)
            piece.active = isWaiting(order);
        if (isWaiting(order))
            showWaitState();
        else
            showWorkState(order);
    }

    private void showWorkState(ShipmentOrderItem order)
    {
        // The same elements carry other words while waiting, so each face has to write all of its
        // texts again; the window can change from one to the other while it is open.
        WillLeavePierText.text = text["ShipLeavesIn"];
        SalutationWordText.text = LanguageHelper.replaceSelector(text[$"salutation_{order.meta?.itemName}_title"], "sex", 0);
        DescriptionText.text = LanguageHelper.replaceSelector(text[$"salutation_{order.meta?.itemName}_desc"], "sex", 0);
        TextTitle.text = text["ShipmentOrderWindowTitle"];
        LoyaltyDesc.text = text["ShipmentOrderLoyaltyDesc"];
        LoyaltyDesc.active = true;
        showCustomer(order.meta);
        // Given as a function because the urgency reward can run out while the window is open; the
        // text is chosen from the current order when it is needed. Without a customer it is empty.
        setTooltip(TimerMovie, () => _shipmentOrder is { meta: not null } shown ? text[shown.canGetUrgencyReward ? "ShipmentUrgencyTimeTooltip" : "ShipmentTimeTooltip"] : "", Align.UpperLeft, true);
    }

    private void showWaitState()
    {
        WillLeavePierText.text = text["TimeUntilShipArrival"];
        SalutationWordText.text = text["ShipIsAboutToArrive"];
        DescriptionText.text = text["NextTradeGuild"];
        TextTitle.text = text["WaitingForShip"];
        LoyaltyDesc.text = text["btnSpeeding"];
        // setUp has just switched on everything that belongs to the wait, and this takes the video
        // button away again where videos are not enabled.
        SpeedUpCompleteDeclineVideoButton.active = ships.isVideoEnable;
        // The picture is the same for all orders, so it is made once and kept.
        if (ships.isVideoEnable && _imageSpeedUpCompleteDeclineVideoButtonIcon == null)
        {
            ImageItem.show(
                ref _imageSpeedUpCompleteDeclineVideoButtonIcon, ResourcePaths.getItemBundleSpecificUrl(ObjectManager.getMetaByName(FilmFor.VIDEO_ITEM)?.iconName),
                SPPED_UP_VIDEO_ICON_IMAGE_WIDTH, SPPED_UP_VIDEO_ICON_IMAGE_HEIGHT, _speedUpVideoIcon);
        }
        // Removes the tooltip about the ship's departure, which has no meaning on an empty pier.
        resetTooltip(TimerMovie);
        showCustomer(ObjectManager.getMetaById(ships.speedUpCharacterId));
    }

    private void showCustomer(ItemMeta? who)
    {
        string? url = GameContext.charactersHelper.getCharacterIconURL(who!, IconType.Full);
        // The same portrait is not loaded again, only faded in anew. Another address replaces the
        // old picture, and then the fading waits until the new one has loaded.
        if (url == _customerUrl && _customerImage != null)
        {
            fadeIn();
            return;
        }
        _customerUrl = url;
        _customerImage = ImageItem.CreateIfNeedAndOldDestroy(_customerImage, url, CUSTOMER_WIDTH, CUSTOMER_HEIGHT, CustomerAnchor, onSuccess: _ => fadeIn());
    }

    private void fadeIn()
    {
        CustomerAnchor.alpha = 0;
        // An earlier fade may still be running, and two of them would set the same alpha against
        // each other.
        ZephTween.killAllOf(CustomerAnchor);
        ZephTween.to(CustomerAnchor, tween => CustomerAnchor.alpha = tween.getTweenValue(0, 1, ZephTween.EaseType.linear), FADE_TIME);
    }

    // ---- at each refresh ----

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (isClosing)
            return; // the order may be done, and the pier waiting already
        _shipmentOrder = _shipmentOrder == null ? null : ships.getOrder(_shipmentOrder.orderID);
        // The manager knows no order for this pier, or none was ever given: there is nothing to
        // show.
        if (_shipmentOrder is not { } order)
        {
            closeWindow();
            return;
        }
        // Two things can change under an open window: the status, as when an order is completed
        // and the wait begins, or the customer, as when another ship has the same status. Either
        // makes the pair differ; with both the same, texts and portrait stay and no new fade
        // starts.
        if ((order.orderStatus, order.meta?.id ?? 0) != _shown)
            setUp(order);
        if (order.getStatusTime() is > 0 and var seconds)
        {
            // Taken anew from the order at each refresh, which corrects any drift of the ticks.
            // countDown then takes one off at once, so 90 seconds left are first shown as 89.
            _tickTime = seconds;
            GlobalCountDownTimer.instance.addMeOnTick(TimerMovie, onCountDown);
            countDown();
        }
        else
        {
            endCountDown();
        }
        if (isWaiting(order))
            refreshWaitState(order);
        else
            refreshWorkState(order);
    }

    private void refreshWaitState(ShipmentOrderItem order)
    {
        ButtonHelper.setupButtonLabelWithImage(
            SpeedUpCompleteDeclinePremiumButton, $"{ships.getSpeedUpCompletedDeclinedPremiumCost(order)}", ResourcePaths.getItemBundleSpecificUrl(gold.iconName), SPEED_UP_ICON, SPEED_UP_ICON);
        var (item, cost) = videoPrice(order);
        // Shows the word for speeding up when the player has enough, otherwise how many he has of
        // how many are needed: 2 of 5 gives "2/5".
        ButtonHelper.setupButtonLabel(SpeedUpCompleteDeclineVideoButton, ships.canPay(item, cost) ? text["btnSpeeding"] : $"{GameContext.gameManager.storageManager.getItemQuantity(item)}/{cost}");
    }

    /// <summary>
    /// The one source of item and cost for both the label and the click, so they cannot disagree.
    /// </summary>
    private static (int item, int cost) videoPrice(ShipmentOrderItem order) => (ships.getSpeedUpCompletedDeclinedVideoItemId(order), ships.getSpeedUpCompletedDeclinedVideoCost(order));

    private void refreshWorkState(ShipmentOrderItem order)
    {
        fill(wndPanel, order.orderItemsData);
        fill(_rewardsPanel, order.rewardsData);
        ButtonHelper.setupButtonLabelWithImage(ButtonProlongation, $"{order.prolongationCost}", ResourcePaths.getItemBundleSpecificUrl(gold.iconName), PROLONGATION_ICON, PROLONGATION_ICON);
        if (order.meta is { } customer)
            showLoyalty(order, customer);
        // All four are switched off first, and the steps below turn on only what applies. Outside
        // the last hour none stays, with a free prolongation just that one, and otherwise the one
        // for gold with at most one of the two video buttons.
        ButtonFreeProlong.active = ButtonProlongation.active = VideoButton.active = SpeedUpForVideoButton.active = false;
        if (!isLastHour(order))
            return;
        if (ships.freeProlongAvailable)
        {
            ButtonFreeProlong.active = true;
            return;
        }
        ButtonProlongation.active = true;
        // Decides between the two video buttons: with enough items the player may spend them,
        // without enough he is offered the film. Both stay hidden where videos are not enabled.
        bool canPay = ships.canPay(ships.prolongationForVideoItemId, ships.prolongationForVideoCost);
        ButtonHelper.setupButtonLabelWithImage(
            SpeedUpForVideoButton, $"{ships.prolongationForVideoCost}", ResourcePaths.getItemBundleSpecificUrl(ObjectManager.getMetaById(ships.prolongationForVideoItemId).iconName), PROLONGATION_ICON, PROLONGATION_ICON);
        (SpeedUpForVideoButton.active, VideoButton.active) = (ships.isVideoEnable && canPay, ships.isVideoEnable && !canPay);
    }

    /// <summary>
    /// The lists can change in length between refreshes, so the page is reset before the new data
    /// goes in and the content is drawn last.
    /// </summary>
    private static void fill(ScrollablePanelBase panel, IReadOnlyList<object?> items)
    {
        panel.resetPage(false);
        panel.reloadPanelData(items);
        panel.refreshPageContent();
    }

    private void showLoyalty(ShipmentOrderItem order, ItemMeta customer)
    {
        // A customer of a group outside the table leaves the colour as it was.
        if (LOYALTY_LEVEL_COLOR.TryGetValue(customer.customerGroup ?? "", out string? color))
            TextLoyaltyLevel.color = color;
        // Each value rests on the one before: points give the level, and the level gives the next
        // threshold. A negative threshold means that there is no goal, and the bar is set with the
        // points alone.
        int points = loyalty.getLoyaltyPoints(order.factionName), level = loyalty.getLoyaltyLevel(points), next = loyalty.getLoyaltyNextLevelPoints(level);
        TextLoyaltyLevel.text = $"{level}";
        setTooltip(LoyaltyProgressBar, StringHelper.TryFormat(text["ShipmentLoyaltyLevelHelpTooltip"], $"{level}", $"{loyalty.getMaxLoyaltyLevel()}"), Align.UpperLeft);
        if (next < 0)
            _loyaltyProgressBar.init(points);
        else
            _loyaltyProgressBar.init(points, next);
        if (order.loyaltyPointsMeta is { } item)
            _loyaltyProgressBar.tryUpdateImage(item, LOYALTY_ICON, LOYALTY_ICON);
    }

    // ---- its time ----

    private void onCountDown(GameFrameTimer timer) => countDown();

    private void countDown()
    {
        // Called by the timer and also once by each refresh. Reaching 0 ends the countdown and
        // closes the window, so a time of 0 is never written.
        if (--_tickTime <= 0)
        {
            endCountDown();
            closeWindow();
            return;
        }
        // Asked again at each tick, since the reward for urgency depends on the order's present
        // state; with no order it counts as not urgent.
        bool isUrgent = _shipmentOrder?.canGetUrgencyReward == true;
        TimerMovie.active = WillLeavePierText.active = true;
        // Only the wait has speed-up buttons to hide in time. With a ship at the pier they are off
        // already and must not be switched on from here.
        if (_shipmentOrder is { } order && isWaiting(order))
            showHurrying();
        // In time for the urgency reward, the usual icon is hidden and the clock takes the other
        // colour.
        TimerIcon.active = !isUrgent;
        TextTime.color = isUrgent ? CAN_GIVE_URGENCY_REWARD_COLOR : CAN_NOT_GIVE_URGENCY_REWARD_COLOR;
        TextTime.text = Date.getFormattedTimeTickString(_tickTime, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY);
    }

    /// <summary>Nobody pays for the last minute.</summary>
    private void showHurrying()
    {
        // At 60 the buttons are still there and at 59 they go. They come back when a refresh
        // brings a longer time.
        LoyaltyDesc.active = SpeedUpCompleteDeclinePremiumButton.active = _tickTime >= LAST_MINUTE;
        SpeedUpCompleteDeclineVideoButton.active = _tickTime >= LAST_MINUTE && ships.isVideoEnable;
    }

    /// <summary>
    /// Also hides the clock and its caption, as there is no time left to show; stopCountDown alone
    /// leaves them in sight.
    /// </summary>
    private void endCountDown()
    {
        stopCountDown();
        TimerMovie.active = WillLeavePierText.active = false;
    }

    private void stopCountDown()
    {
        // Marks that no countdown runs. This method may be called more than once, for instance
        // when the time runs out and the window then closes.
        _tickTime = -1;
        GlobalCountDownTimer.instance.removeMeFromTick(TimerMovie, onCountDown);
    }

    protected override void onWindowClosing()
    {
        base.onWindowClosing();
        // The timer is global, so a closing window has to take its handler off. The clock is left
        // as it is, so that it does not vanish before the window does.
        stopCountDown();
    }
}
