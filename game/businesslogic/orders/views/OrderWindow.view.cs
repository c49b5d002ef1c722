/*
 * Binds the window's elements, wires its buttons, lays out the order list with its arrows, and
 * decides when the speech bubble appears. showSpeech shows the bubble at once in an open window;
 * otherwise it leaves a mark in _shouldShowTooltipAnim, which onWindowAddToScene picks up. Taking
 * the window off the scene clears the selection and hides the bubble. The selected order, the
 * order board and the click handlers are shared with the rest of the class.
 */
using engine.core.ui.utils.buttonanimations;

namespace larkmoor.businesslogic.orders.views;

// Its elements, where they stand on the screen, and the bubble that grows out of the speaker.
public sealed partial class OrderWindow
{
    [Element("central_panel_order")] private readonly IZephObject _orderPanel = null!;
    [Element("central_panel_wait")] private readonly IZephObject _waitPanel = null!;
    [Element("product_containers")] private readonly IZephObject _frame = null!;
    [Element("product_containers/GoodsAnchor")] private readonly IZephObject _goodsAnchor = null!;
    [Element("product_containers/RewardsAnchor")] private readonly IZephObject _rewardsAnchor = null!;
    [Element("big_didozo_image")] private readonly IZephObject _helper = null!;
    [Element("big_didozo_image/CharacterAnchor")] private readonly IZephObject _characterAnchor = null!;
    [Element("didozo_replic_popup")] private readonly SpeechBubble _speech = null!;
    /// <summary>
    /// Handed to the bubble each time it is shown, so it has to be set before showSpeech or
    /// showTooltipContainer runs. It may be null.
    /// </summary>
    private ItemMeta? _speaker;
    [Element("didozo_replic_popup/farm_order_description")] private readonly ITextFieldZephObject _speechText = null!;
    [Element("didozo_replic_popup/Customer/CustomerAnchor")] private readonly PictureSlot _customer = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element("tp_red_button_cancel_order")] private readonly IZephObject _declineButton = null!;
    [Element("tp_yellow_button_order")] private readonly IZephObject _completeButton = null!;
    [Element("reward_text")] private readonly ITextFieldZephObject _rewardText = null!;
    [Element("farm_order_text")] private readonly ITextFieldZephObject _whoOrdered = null!;
    [Element("central_panel_wait/order_wait_text")] private readonly ITextFieldZephObject _waitText = null!;
    [Element("central_panel_wait/order_wait_description")] private readonly ITextFieldZephObject _waitDescription = null!;
    [Element("central_panel_wait/timer_text")] private readonly ITextFieldZephObject _waitTimer = null!;
    [Element("central_panel_wait/SpeedUpOrderText")] private readonly ITextFieldZephObject _speedUpText = null!;
    [Element("central_panel_wait/VideoButton")] private readonly IZephObject _videoButton = null!;
    [Element("central_panel_wait/VideoButton/VideoIcon")] private readonly IZephObject _videoIcon = null!;
    [Element] private readonly IZephObject SpeedUpForVideoButton = null!;
    [Element] private readonly IZephObject HeaderContainer = null!;
    [Element("HeaderContainer/HeaderTitleLabel")] private readonly ITextFieldZephObject _title = null!;
    [Element("HeaderContainer/BrushContainer")] private readonly IZephObject _brushContainer = null!;
    [Element("HeaderContainer/BrushContainer/BrushButton")] private readonly IZephObject _brushButton = null!;
    [Element] private readonly IZephObject OrdersAnchor = null!;
    [Element] private readonly IZephObject TopArrow = null!;
    [Element] private readonly IZephObject BottomArrow = null!;
    [Element("TopArrow/tab_bar_arrow_button_yellow_up1")] private readonly IZephObject _ordersUp = null!;
    [Element("BottomArrow/tab_bar_arrow_button_yellow_down1")] private readonly IZephObject _ordersDown = null!;
    [Element("reward_arrow_left")] private readonly IZephObject _rewardsLeft = null!;
    [Element("reward_arrow_right")] private readonly IZephObject _rewardsRight = null!;
    [Element("arrow_left")] private readonly IZephObject _goodsLeft = null!;
    [Element("arrow_right")] private readonly IZephObject _goodsRight = null!;
    [Element] private readonly IZephObject additionalRewardBackground = null!;
    [Element("additionalRewardBackground/RewardAnchor")] private readonly IZephObject _timedRewardsAnchor = null!;
    [Element("additionalRewardBackground/blue_button")] private readonly IZephObject _timedRewardsHelp = null!;
    [Element("additionalRewardBackground/add_reward_timer")] private readonly ITextFieldZephObject _timedRewardsTimer = null!;
    [Element] private readonly ITextFieldZephObject orderBoardRewardDescription = null!;

    private const float ARROW_GAP = 8;

    /// <summary>Below the header and its button.</summary>
    private const float ARROW_PADDING = 68;

    /// <summary>
    /// True while a speech waits for the window to come on the scene. showTooltipContainer clears
    /// it, so one request is shown once.
    /// </summary>
    private bool _shouldShowTooltipAnim;

    private void initButtons()
    {
        var text = GameContext.text;
        ButtonHelper.setupSilentButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(_declineButton, decline);
        setTooltip(_declineButton, text["orderDeclineTooltip"]);
        ButtonHelper.setupButton(_completeButton, complete, text["btnCompleteOrder"], animation: ButtonSpringAnimation.instance);
        ButtonHelper.setupButton(_videoButton, watch, text["btnVideoAd"]);
        ButtonHelper.setupButton(SpeedUpForVideoButton, speedUp, text["btnSpeeding"]);
        ButtonHelper.setupButton(_timedRewardsHelp, explainTimedRewards);
        // The board is looked up at the click, not when the button is set up, so it may be
        // assigned later. Without a board the click does nothing.
        ButtonHelper.setupButton(_brushButton, () => _orderBoard?.openCustomizeWindow(), text["btnBrush"]);
    }

    /// <summary>
    /// A completed order takes the interstitial and any other the ordinary video. With no order
    /// selected the comparison with true fails, so that case goes to the ordinary video too.
    /// Without a video manager nothing is played.
    /// </summary>
    private void watch()
    {
        if (_lastSelectedOrderData?.isCompleted == true)
            GameContext.gameManager.rewardedVideoManager?.viewInterstitialAd(FilmFor.TIME_ESSENCE_INTERSTITIAL, true);
        else
            GameContext.gameManager.rewardedVideoManager?.viewAd(FilmFor.TIME_ESSENCE, null, null);
    }

    public override void alignWindowPosition()
    {
        // The base places the window first, and the elements are then set against the screen's
        // edges. The left safe area is added to the 24 of margin, so a notch there doesn't cover
        // the list.
        base.alignWindowPosition();
        UiLayoutHelper.alignElementPosition(OrdersAnchor, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.NotChange, 24 + UiLayoutHelper.leftSafeScreenShift, 0, true);
        UiLayoutHelper.alignElementPosition(TopArrow, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, ARROW_PADDING, true);
        UiLayoutHelper.alignElementPosition(BottomArrow, ElementHorizontalPosition.NotChange, ElementVerticalPosition.BottomCorner, 0, ARROW_PADDING, true);
        // This reads OrdersAnchor.x, so it must come after the list has been aligned. Half of both
        // widths plus the gap is the distance between the two: with a list 200 wide at x 100 and
        // an arrow 40 wide, the arrows stand at 100 + 120 + 8 = 228. Both arrows share that x, and
        // BottomArrow is placed by TopArrow's width.
        TopArrow.x = BottomArrow.x = OrdersAnchor.x + (OrdersAnchor.width + TopArrow.width) / 2 + ARROW_GAP;
    }

    // ---- the speech ----

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        // Shows the speech that showSpeech had to put off because the window wasn't open yet.
        if (_shouldShowTooltipAnim)
            showTooltipContainer();
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        // Nothing stays selected once the window has gone, and the bubble is hidden with it. A
        // speech still marked as waiting keeps its mark, because hiding doesn't touch the flag.
        _selectedOrder = NONE;
        hideTooltipContainer();
    }

    public void hideTooltipContainer() => _speech.hide();

    public void showTooltipContainer()
    {
        // The mark goes before the bubble is shown, so a later return to the scene doesn't show
        // the same speech again.
        _shouldShowTooltipAnim = false;
        _speech.show(_speaker);
    }

    private void showSpeech()
    {
        // The old bubble is hidden first, so a new speaker's words don't appear in a bubble left
        // standing from the last one. In a closed window this leaves it hidden until
        // onWindowAddToScene.
        hideTooltipContainer();
        _shouldShowTooltipAnim = !isOpened;
        if (isOpened)
            showTooltipContainer();
    }
}
