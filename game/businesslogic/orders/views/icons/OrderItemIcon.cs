/*
 * Draws one place in the order list in whichever state its order is: empty, declined and waiting
 * for the next, or open with customer, goods and rewards. onRefresh first switches every piece off
 * and stops the quick-bonus countdown, then show lights only what the state needs, so an icon can
 * be given another order without traces of the last. Timers may end after such a change, so their
 * callbacks compare the order they started with to the one shown now. Clicks and hover only choose
 * the place or call OrderManager and the video manager.
 */
using larkmoor.businesslogic.orders.controllers;
using larkmoor.businesslogic.orders.models;

namespace larkmoor.businesslogic.orders.views.icons;

/// <summary>A place in the list of orders: who wants something, what it is and what he pays, or when the next one comes.</summary>
public sealed class OrderItemIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 100;
    private const float HOVER_SCALE = 1.05f;

    /// <summary>Of goods that aren't in the barn yet.</summary>
    private const float MISSING_ALPHA = 0.5f;

    /// <summary>Both signs at once stand one above the other.</summary>
    private const float APART = 25;

    private static readonly Vec2 REWARD_CELL = new(0, 40);

    /// <summary>A place that was just bought, until somebody's order hangs there.</summary>
    [Element] private readonly IZephObject ComingOrder = null!;
    [Element("image_holder")] private readonly IZephObject _picture = null!;
    [Element("quest_pers_circle_brown_bg")] private readonly IZephObject _circle = null!;
    [Element("secondary_white_paper_bg")] private readonly IZephObject _selected = null!;
    [Element("secondary_brown_paper_bg")] private readonly IZephObject _unselected = null!;
    [Element("done_icon")] private readonly IZephObject _done = null!;
    [Element("icon_clock_blue")] private readonly IZephObject _clock = null!;
    [Element("quest_task_icon")] private readonly IZephObject _waitingIcon = null!;
    [Element("store_level_paper_bg")] private readonly IZephObject _waitingBack = null!;
    [Element("timer_text")] private readonly ITextFieldZephObject _timer = null!;
    [Element] private readonly IZephObject RewardsAnchor = null!;
    [Element("Good{0}", count: 6)] private readonly PictureSlot[] _goods = null!;
    [Element] private readonly IZephObject VideoButton = null!;
    [Element("VideoButton/VideoIcon")] private readonly PictureSlot _ticket = null!;
    [Element] private readonly IZephObject ButtonAddSlot = null!;
    [Element] private readonly IZephObject SlotTimeLifePanel = null!;
    [Element("SlotTimeLifePanel/TimerText")] private readonly ITextFieldZephObject _placeTimer = null!;

    private ScrollablePanelBase _rewards = null!;
    /// <summary>
    /// Belongs to the order shown now. It is cleared at each refresh and when the icon leaves the
    /// scene, so an old countdown doesn't go on moving the signs.
    /// </summary>
    private DeadlineCountDown? _quickly;
    /// <summary>
    /// The heights from the layout, read once before anything moves the signs. Each shift is
    /// counted from these, so shifts don't add up.
    /// </summary>
    private float _doneHeight;
    private float _clockHeight;

    public OrderDetailBase? orderDetailsData => IconDataEntity as OrderDetailBase;
    public override IZephObject imageHolder => _picture;

    /// <summary>Places that are still empty have no icon.</summary>
    private int placeIndex => orders.ordersData.IndexOf(orderDetailsData!);
    public override IZephObject onMouseOverObject => view;

    private static OrderManager orders => OrderManager.instance;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        (_doneHeight, _clockHeight) = (_done.y, _clock.y);
        setTooltip(_clock, GameContext.text["additionalRewardOrderItemIconTooltip"]);
        // placeIndex is worked out at the click, so the button buys for the order the icon holds
        // then, not for the one it had when it was set up.
        ButtonHelper.setupButton(ButtonAddSlot, () => orders.addOrderPlaceByVideo(placeIndex), GameContext.text["btnAdd"]);
        ButtonHelper.setupButton(VideoButton, () => GameContext.gameManager.rewardedVideoManager?.viewInterstitialAd(orders.addNewOrderPlaceVideoItem, true));
        _rewards = new ScrollablePanelBase(this, new Table(2, 1));
        _rewards.place<OrderItemRewardIcon>(RewardsAnchor, REWARD_CELL, new Vec2(0, REWARD_CELL.y / 2));
    }

    public override void onRefresh()
    {
        // A piece added to the icon has to be added here as well, or it stays visible when the
        // state changes.
        foreach (var piece in (IZephObject[])[ComingOrder, _waitingIcon, _picture, _circle, _selected, _unselected, _done, _waitingBack, _timer, _clock, ButtonAddSlot, VideoButton, SlotTimeLifePanel])
            piece.active = false;
        RewardsAnchor.active = false;
        foreach (var place in _goods)
            place.active = false;
        _quickly?.clear();
        (_done.y, _clock.y) = (_doneHeight, _clockHeight);
        if (orderDetailsData is { } order)
            show(order);
        base.onRefresh();
    }

    private void show(OrderDetailBase order)
    {
        // This comes before the early return below, because an empty place can have a limited life
        // too.
        if (!order.isPlaceOrderLifeTimeUndefined)
            countPlaceDown(order);
        // A declined order is let through even when it is empty, since it still has its wait to
        // show.
        if (order is { isEmpty: true, isDeclined: false })
        {
            // An empty place can't be chosen and doesn't grow under the pointer, so any scale left
            // from hovering is undone here, along with the last customer's picture.
            loadedView?.setScale(1, 1, 1);
            removeImage();
            ComingOrder.active = orders.isBought(placeIndex);
            offerPlace();
            return;
        }
        showSelection();
        _circle.active = true;
        if (order.isDeclined)
            showWaiting(order);
        else
            showOrder(order);
    }

    private void showOrder(OrderDetailBase order)
    {
        if (order.character is { } customer)
        {
            _picture.active = true;
            loadImage(GameContext.charactersHelper.getCharacterIconURL(customer, IconType.TaskWindow), PICTURE_SIZE, PICTURE_SIZE);
            setTooltip(_picture, customer.about, 1, align: Align.LowerLeft);
        }
        RewardsAnchor.active = true;
        _rewards.reloadPanelData(order.rewards);
        _rewards.refreshPageContent();
        // Zip stops at the shorter of the two: an order of 3 goods fills 3 slots and the rest stay
        // off from onRefresh, while goods beyond the 6 slots aren't drawn.
        foreach (var (place, good) in _goods.Zip(order.itemsData))
        {
            place.active = true;
            place.show(good.itemMeta);
            place.view.alpha = good.isReady ? 1 : MISSING_ALPHA;
        }
        // Set before watchClock, whose callback reads it to decide whether the two signs must move
        // apart.
        _done.active = order.isReady;
        watchClock(order);
    }

    /// <summary>The clock stands there for as long as being quick pays.</summary>
    private void watchClock(OrderDetailBase order)
    {
        if (order.quickUntil is not { } end)
            return;
        // The field is set before the start, because the callback stops the countdown through it.
        _quickly = new DeadlineCountDown(end);
        _quickly.start(seconds =>
        {
            // Checked anew at each tick: the clock goes out when the icon has another order, when
            // the bonus is withdrawn, or when no seconds are left.
            _clock.active = orderDetailsData == order && order.quickUntil != null && seconds > 0;
            bool both = _done.active && _clock.active;
            // With both signs up they move 25 each in opposite directions, so 50 further apart
            // than in the layout; with one, it returns to its own height.
            _done.y = _doneHeight + (both ? APART : 0);
            _clock.y = _clockHeight - (both ? APART : 0);
            if (!_clock.active)
                _quickly?.stop();
        });
    }

    public override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        _quickly?.clear();
    }

    private void showWaiting(OrderDetailBase order)
    {
        _waitingBack.active = _waitingIcon.active = _timer.active = true;
        // When the countdown ends, a timeout based on secondsToArrival, read at that moment, still
        // has to pass before endWaiting. The timeout isn't kept and can't be cancelled from here,
        // so endWaiting checks the state itself.
        CountDown.start(_timer, new Moment(order.newOrderTime), onEnd: () => TimerHelper.setTimeout(() => endWaiting(order), order.secondsToArrival, 1));
    }

    private void endWaiting(OrderDetailBase order)
    {
        // The order may have changed during the wait, and only one that is still declined is
        // emptied. This is done even if the icon now shows another order, but then its pieces are
        // left alone.
        if (order.isDeclined)
            order.makeEmpty();
        if (orderDetailsData == order)
            _waitingBack.active = _timer.active = false;
    }

    private void countPlaceDown(OrderDetailBase order)
    {
        SlotTimeLifePanel.active = true;
        // The life is given in server seconds, so what remains is added to the local clock: an end
        // at 1000 with the server at 940 gives 59 seconds, or 59000 ms from now.
        long end = GameRoot.current.clock.milliseconds + (order.placeOrderLifeTime - 1 - TimeManager.instance.currentServerTimeInSeconds()) * 1000; // the second that runs isn't counted
        CountDown.start(_placeTimer, new Moment(end), DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: () => SlotTimeLifePanel.active = false);
    }

    private void offerPlace()
    {
        if (!orders.canAddTimeLimitedSlotByVideo(placeIndex))
            return;
        // Just one of the two buttons shows: adding the place when there are enough tickets,
        // otherwise watching a video to get one.
        ButtonAddSlot.active = orders.isEnoughVideoItemForAddSlot;
        VideoButton.active = !ButtonAddSlot.active;
        int ticket = orders.addNewOrderPlaceVideoItemId;
        // Owned against needed, such as "1/3".
        ButtonHelper.setupButtonLabel(VideoButton, $"{GameContext.gameManager.storageManager.getItemQuantity(ticket)}/{orders.addNewOrderPlaceCostByVideo}");
        _ticket.show(ObjectManager.getMetaById(ticket));
    }

    // ---- choosing it ----

    private void showSelection()
    {
        _selected.active = isSelected;
        _unselected.active = !isSelected;
    }

    public override void onSelect()
    {
        loadedView?.setScale(1, 1, 1);
        (_selected.active, _unselected.active) = (true, false);
    }

    public override void onUnSelect() => (_selected.active, _unselected.active) = (false, true);

    /// <summary>A lesson leads the player's hand to it.</summary>
    public void onTutorIconClick()
    {
        // This works only while the base tutorial runs, and it chooses the place without the
        // checks that a click makes.
        if (!GameContext.gameManager.tutorManager.isCompletedBaseTutor)
            setSelected(true);
    }

    protected override void onMouseOver(IZephObject element)
    {
        if (orderDetailsData is { isEmpty: false } && !isSelected)
            loadedView?.setScale(HOVER_SCALE, HOVER_SCALE, 1);
    }

    protected override void onMouseOut(IZephObject element) => loadedView?.setScale(1, 1, 1);

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // A declined place can be chosen though it is empty. A bare empty place and an icon
        // without an order match neither pattern.
        if (orderDetailsData is { isEmpty: false } or { isDeclined: true })
            setSelected(true);
    }
}
