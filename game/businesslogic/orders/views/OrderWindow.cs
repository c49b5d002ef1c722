/*
 * Runs the order board's window: a list of places, the details of the chosen one, and the commands
 * that fill an order, decline it or shorten a wait. initWindowResources builds the panels that the
 * later steps fill, initBeforeShow takes the board, and onRefreshWindow reloads the list and leads
 * to updateOrder. That method blanks the details first and then shows either the wait for the next
 * order or the goods, rewards and speech. complete, decline and speedUp act on
 * _lastSelectedOrderData, so it has to match what is on the screen. _selectedOrder outlives the
 * blanking and tells updateOrder whether the same place is shown again.
 */
using larkmoor.businesslogic.orders.controllers;
using larkmoor.businesslogic.orders.models;
using larkmoor.businesslogic.orders.views.icons;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.utils;

namespace larkmoor.businesslogic.orders.views;

/// <summary>The order board: at the left who wants something, at the right what and why, and what he pays.</summary>
public sealed partial class OrderWindow : FramedWindow
{
    /// <summary>
    /// Put into _selectedOrder, it makes the next updateOrder take its order for a new one: the
    /// speech is made again and an open window of timed rewards closes.
    /// </summary>
    private const int NONE = int.MinValue;
    private const int ORDERS_IN_VIEW = 6;
    private const int REWARDS_IN_VIEW = 2;

    /// <summary>Of the beams along the edges of the screen.</summary>
    private const float LIST_PADDING = 36;
    private const float VIDEO_ICON_IMAGE_WIDTH = 113;
    private const float VIDEO_ICON_IMAGE_HEIGHT = 100;

    /// <summary>Persian begins at the right.</summary>
    private const float PERSIAN_LANGUAGE_REWARDS_TEXT_CORRECTION = 262;
    private const float CHARACTER_IMAGE_WIDTH = 290;
    private const float CHARACTER_IMAGE_HEIGHT = 628;

    private static readonly Vec2 ORDER_CELL = new(328, 115);
    private static readonly Vec2 REWARD_CELL = new(130, 70);
    private static readonly Vec2 GOOD_CELL = new(118, 118);
    private const float GOODS_ROOM = 416;
    private const float LARGEST_GOOD = 1.4f;
    private static readonly Table GOODS = new(2, 3);

    /// <summary>
    /// Stays from the last showing if the parameters bring no target.
    /// </summary>
    private TradePostBase? _orderBoard;
    /// <summary>
    /// hideAllDetails sets it to null, and complete, decline, speedUp and explainTimedRewards then
    /// do nothing. A waiting or an empty place is kept here, too.
    /// </summary>
    private OrderDetailBase? _lastSelectedOrderData;

    /// <summary>Whose speech was shown last, so that it isn't made twice.</summary>
    private int _selectedOrder = NONE;
    private ImageItem? _character;
    private InfiniteScrollablePanelBase _rewards = null!;
    private InfiniteScrollablePanelBase _timedRewards = null!;
    private ScrollablePanelBase _goods = null!;

    public override bool needHideOtherWindowsOnShow => true;

    /// <summary>Lessons scroll it, and find their order in it.</summary>
    public InfiniteScrollablePanelBase ordersPanel { get; private set; } = null!;

    private static OrderManager orders => OrderManager.instance;
    private static bool knowsTheGame => GameContext.gameManager.tutorManager.isCompletedBaseTutor;
    private static ActionsQueue queue => GameActionProcessor.instance.actionsQueue;

    protected override void initWindowResources()
    {
        ordersPanel = new(
            this, typeof(OrderItemIcon), Orientation.Vertical, new Table(ORDERS_IN_VIEW, 1), 1, new Vec2(0, 0), ORDER_CELL, fullScrollScreenByY: true,
            fullScreenPaddingY: (int)LIST_PADDING);
        ordersPanel.attachArrows(_ordersUp, _ordersDown);
        ordersPanel.attachPanel(OrdersAnchor);
        // A changed index reaches updateOrder through select. A refresh that finds its index still
        // valid changes nothing there, so onRefreshWindow calls updateOrder itself.
        ordersPanel.onSelectedDataIndexChanged += select;
        _rewards = rewardList(REWARDS_IN_VIEW, _rewardsAnchor);
        _rewards.attachArrows(_rewardsLeft, _rewardsRight);
        _timedRewards = rewardList(1, _timedRewardsAnchor);
        _timedRewards.scrollEnabled = false;
        _goods = new ScrollablePanelBase(this, GOODS) { centerByX = true, centerByY = true };
        _goods.place<OrderDetailItemIcon>(_goodsAnchor, GOOD_CELL);
        _goods.attachArrows(_goodsLeft, _goodsRight);
        initTexts();
        initButtons();
        frame()
            .pin(HeaderContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, 12, 12).dress();
    }

    private InfiniteScrollablePanelBase rewardList(int inView, IZephObject anchor)
    {
        var list = new InfiniteScrollablePanelBase(
            this, typeof(OrderDetailRewardItemIcon), Orientation.Horizontal, new Table(1, inView), inView, new Vec2(0, 0), REWARD_CELL, centerByOrientation: true);
        list.attachPanel(anchor);
        return list;
    }

    private void initTexts()
    {
        var text = GameContext.text;
        _rewardText.text = text["UIRewadWord"];
        UIAlignHelper.swapObjectPositionForPersianLanguage(_rewardText, PERSIAN_LANGUAGE_REWARDS_TEXT_CORRECTION);
        _waitText.text = text["UIOrderBoardWaitOrder"];
        _waitDescription.text = text["UIOrderBoardRefreshingOrder"];
        _speedUpText.text = text["UISpeedUpOrder"];
        orderBoardRewardDescription.text = text["orderBoardRewardDescription"];
        // Without a popups controller the timer just has no tooltip.
        GameContext.popupsController?.creatPopupText(_timedRewardsTimer, text["additionalRewardTimerTooltip"], Align.UpperLeft, 0).attachPopup(UIContext.popups);
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, VIDEO_ICON_IMAGE_WIDTH, VIDEO_ICON_IMAGE_HEIGHT, _videoIcon);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _completeButton.enable = knowsTheGame;
        _orderBoard = parameters?["target"] as TradePostBase ?? _orderBoard;
        _title.text = _orderBoard?.description ?? "";
        hideTooltipContainer();
        Stamp.active = false;
        _character = ImageItem.CreateIfNeedAndOldDestroy(
            _character, GameContext.charactersHelper.getCharacterIconURL(LarkmoorCharactersHelper.TASK_SUPPLIER_ID, IconType.Full), CHARACTER_IMAGE_WIDTH, CHARACTER_IMAGE_HEIGHT,
            _characterAnchor);
        _brushContainer.active = knowsTheGame && _orderBoard?.isCustomizeEnabled == true;
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        var places = orders.shownOrders;
        ordersPanel.reloadPanelData(places);
        ordersPanel.refreshPageContent();
        // The index can outlast its place: with 4 places left, 5 fails the second test, and -1
        // fails the first. Outside a lesson place 0 is then chosen and select goes on from there.
        // During a lesson, or with no places, the details stay blank.
        int chosen = ordersPanel.selectedDataIndex;
        if (chosen >= 0 && chosen < places.Count)
            updateOrder(places[chosen]);
        else if (!GameContext.gameManager.tutorManager.tutorIsActive && places.Count > 0)
            ordersPanel.selectedDataIndex = 0;
        else
            hideAllDetails();
    }

    private void select(int index)
    {
        // An index outside the list, -1 included, gives null, and the details stay as they are.
        if (orders.shownOrders.ElementAtOrDefault(index) is { } order)
            updateOrder(order);
    }

    // ---- one order ----

    public void hideAllDetails()
    {
        // Both count-downs have to stop here, or their end would still switch pieces on a place
        // that has been left. _selectedOrder and the window of timed rewards are not touched,
        // since updateOrder needs the one and decides about the other.
        CountDown.stop(_waitTimer);
        CountDown.stop(_timedRewardsTimer);
        _lastSelectedOrderData = null;
        foreach (var piece in (IZephObject[])[_frame, _orderPanel, _whoOrdered, _declineButton, _completeButton, _rewardText, _helper, _waitPanel, _speedUpText, _videoButton, SpeedUpForVideoButton, additionalRewardBackground, orderBoardRewardDescription])
            piece.active = false;
    }

    public void updateOrder(OrderDetailBase order)
    {
        hideAllDetails();
        // Has to follow hideAllDetails, which clears it.
        _lastSelectedOrderData = order;
        int former = _selectedOrder;
        _selectedOrder = order.id;
        // Whoever is reading what the same order still brings reads on.
        if (former != order.id || order.isDeclined || order.timeRewards.Count == 0)
            disableAdditionalRewardTimer();
        if (order.isDeclined)
        {
            hideTooltipContainer();
            showWaiting(order);
            showThanks(order, former != order.id);
            return;
        }
        if (order.isEmpty)
        {
            hideTooltipContainer();
            return;
        }
        showTimedRewards(order);
        _goods.reloadPanelData(order.itemsData);
        _goods.refreshPageContent();
        // Computed after the reload, so that the new goods are counted. With 2 icons 416 / 236 is
        // 1.76 and is cut to 1.4, with 3 it is 416 / 354 = 1.18, and with 4 it is 0.88 and is
        // raised to 1.
        float scale = Math.Clamp(GOODS_ROOM / (_goods.countVisiblesIcons * GOOD_CELL.x), 1, LARGEST_GOOD); // few of them are large
        _goodsAnchor.setScale(scale, scale, 1);
        _rewards.reloadPanelData(order.rewards, order.id);
        _rewards.refreshPageContent();
        foreach (var piece in (IZephObject[])[_frame, _orderPanel, _whoOrdered, _declineButton, _completeButton, _rewardText, _helper])
            piece.active = true;
        // The button is there even if goods are missing, for complete then tells which ones.
        _completeButton.showReady(order.isReady);
        _whoOrdered.text = order.character?.description ?? "";
        _speaker = order.character;
        _speechText.text = order.character?.descriptionText ?? "";
        _customer.show(order.character is { } customer ? GameContext.charactersHelper.getCharacterIconURL(customer, IconType.TaskWindow) : null);
        if (former != order.id || !_speech.active) // one that has just been written speaks, too
            showSpeech();
    }

    private void showWaiting(OrderDetailBase order)
    {
        _waitPanel.active = _whoOrdered.active = true;
        _whoOrdered.text = order.character?.description ?? "";
        // In the last 2 seconds of a wait no speeding up is offered, and the pieces for it stay
        // hidden as hideAllDetails left them.
        if (orders.isVideoEnable && order.canComeSooner)
        {
            // isCompleted chooses the price here and the command in speedUp, so the two choices
            // have to stay in step.
            var (item, cost) = order.isCompleted
                ? (orders.speedUpCompletedOrderForVideoItemId, orders.speedUpCompletedOrderForVideoCost)
                : (orders.speedUpDeclinedOrderForVideoItemId, orders.speedUpDeclinedOrderForVideoCost);
            // Even at a cost of 0 one item must be in the barn. Who has enough sees the button
            // that spends it, who hasn't sees the video button instead.
            bool canPay = GameContext.gameManager.storageManager.isEnoughItem(item, Math.Max(cost, 1));
            _speedUpText.active = true;
            SpeedUpForVideoButton.active = canPay;
            _videoButton.active = !canPay;
        }
        CountDown.start(_waitTimer, new Moment(order.newOrderTime), onEnd: () =>
        {
            _speedUpText.active = SpeedUpForVideoButton.active = _videoButton.active = false;
            // secondsToArrival is read when the count-down ends, not when it starts. If that is
            // 300 milliseconds early, the panel stays for 0.3 + 2 = 2.3 seconds more.
            TimerHelper.setTimeout(() => endWaiting(order), order.secondsToArrival, 1);
        });
    }

    private void endWaiting(OrderDetailBase order)
    {
        // hideAllDetails doesn't clear the timeout that leads here, so by now another place, or
        // none, may be chosen. Its panel must not be hidden by an old wait.
        if (_lastSelectedOrderData != order)
            return;
        // Whatever comes next in this place is a new order under the same id, and it should speak.
        _selectedOrder = NONE;
        _waitPanel.active = _whoOrdered.active = false;
    }

    // ---- more for who is quick ----

    private void showTimedRewards(OrderDetailBase order)
    {
        var end = order.quickUntil;
        // Less than a whole second left counts as over: with 999 milliseconds to go the general
        // description is shown. A null end, as a place without timed rewards has it, makes the
        // comparison false as well.
        bool isOpen = end?.milliseconds >= GameRoot.current.clock.milliseconds + 1000;
        additionalRewardBackground.active = isOpen;
        orderBoardRewardDescription.active = !isOpen;
        if (!isOpen)
            return;
        CountDown.start(_timedRewardsTimer, end!, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: disableAdditionalRewardTimer);
        _timedRewards.reloadPanelData(order.timeRewards, order.id);
        _timedRewards.refreshPageContent();
    }

    /// <summary>
    /// Ends the offer on the screen: as the count-down's end while the order stays in view, and
    /// from updateOrder right after the blanking.
    /// </summary>
    public void disableAdditionalRewardTimer()
    {
        CountDown.stop(_timedRewardsTimer);
        additionalRewardBackground.active = false;
        // The description takes the place of the timed rewards if an order is in view. After
        // hideAllDetails the frame is inactive, so the description stays hidden as well.
        orderBoardRewardDescription.active = _frame.active;
        if (GameContext.windowsManager.hasOpenedWindow(LarkmoorWindowProvider.AdditionalRewardWindow))
            LarkmoorWindowProvider.instance.closeWindow(LarkmoorWindowProvider.AdditionalRewardWindow);
    }

    private void explainTimedRewards()
    {
        // timeRewards is empty, not null, once the time has run out, hence the test of the count.
        // The key must be the one that AdditionalRewardWindow reads.
        if (_lastSelectedOrderData?.timeRewards is { Count: > 0 } rewards)
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.AdditionalRewardWindow, new() { ["additionalRewards"] = rewards });
    }

    // ---- what can be done ----

    private void complete()
    {
        if (_lastSelectedOrderData is not { } order)
            return;
        if (!order.isReady)
        {
            LarkmoorEnoughResourceInfoHelper.instance.showResourceMessage(order.requirements);
            return;
        }
        // Set before the command is sent, so that a refresh it brings about already finds the
        // place marked as new.
        _selectedOrder = NONE;
        // Taken before the command goes out: as soon as the place waits, character answers with
        // the unknown one.
        var (customer, gifts) = (order.character, wrapGifts());
        // The order is sent even if the customer is null; just the thanks, the gifts and the stamp
        // are left out then, as they are when the queue refuses the command.
        if (!queue.enqueueAction(LarkmoorCommand.COMPLETE_ORDER, numberOf(order), clientParams: _rewards.completeVisualParams()) || customer == null)
            return;
        _served = (order.id, customer);
        give(gifts);
        stamp();
    }

    private void decline()
    {
        if (_lastSelectedOrderData is not { } order)
            return;
        // The id belongs to the place and would match its next order, too, so isStillAsked
        // compares the character as well. The marks are changed after the player has agreed, not
        // when the question is put.
        GameContext.uiContext.askAreYouSure(GameContext.text["msgYouSureWantDeclineOrder"], () =>
        {
            _selectedOrder = NONE;
            if (_served?.place == order.id)
                _served = null; // nobody thanks for that
            queue.enqueueAction(LarkmoorCommand.DECLINE_ORDER, numberOf(order));
        }, isStillAsked: () => orders.ordersData.Exists(now => now.id == order.id && now.character == order.character));
    }

    private void speedUp()
    {
        if (_lastSelectedOrderData is { } order)
            queue.enqueueAction(order.isCompleted ? LarkmoorCommand.SPEED_UP_COMPLETED_ORDER : LarkmoorCommand.SPEED_UP_DECLINED_ORDER, numberOf(order));
    }

    private static URLVariables numberOf(OrderDetailBase order) => new("orderNumber", order.id.ToString(CultureInfo.InvariantCulture));
}
