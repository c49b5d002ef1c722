/*
 * Shows one of four states of the rewarded video: none available, preview, success or failure.
 * initWindowResources builds the two panels once; at each showing initBeforeShow takes the state,
 * the rewards and the handlers from the parameters, and onRefreshWindow draws them. The buttons
 * call the accept or discard handler, and removal from the scene calls the close handler. Handlers
 * are fetched through take, so each one that is handed in runs at most once from its field.
 */
using engine.core.managers.ads;
using engine.core.ui.windows;
using larkmoor.businesslogic.ads.views.icons;
using larkmoor.businesslogic.orders.models;
using static engine.core.ui.windows.VisitFriendBonusWindowType;

namespace larkmoor.businesslogic.ads.views;

/// <summary>The cinema: what a film will pay, what it has paid, and that there is none today. The same window goes on from one to the next.</summary>
public sealed class AdmobCinemaWindow : UIWindow
{
    /// <summary>
    /// The tab icons compare what getTabData sends with constants of their own in
    /// AdmobCinemaWindowTabIcon, so the numbers must be the same in both classes.
    /// </summary>
    public const int ICON_STATE_LOCKED = 0;
    public const int ICON_STATE_ACTIVE = 1;
    public const int ICON_STATE_DONE = 2;
    public const int REWARDS_LIST_ITEMS_ROWS = 1;
    public const int REWARDS_LIST_ITEMS_COLUMNS = 5;
    public const int REWARDS_LIST_SCROLL_ITEMS_COUNT = 1;

    /// <summary>The films up to the bonus, and the bonus.</summary>
    private const int STEPS = RewardedVideoManager.NUMBER_VIDEOS_BEFORE_REWARD + 1;

    public static readonly Vec2 REWARDS_LIST_ITEM_CELL_SIZE = new(70, 90);
    public static readonly Vec2 REWARDS_LIST_OFFSET = new(0, 0);

    private static readonly Vec2 STEP_CELL = new(85, 52);

    [Element("CloseButton")] private readonly IZephObject _closeButtonView = null!;
    [Element("RateButton")] private readonly IZephObject _rateButtonView = null!;
    [Element("ShopButton")] private readonly IZephObject _shopButtonView = null!;
    [Element("TimerPanel")] private readonly IZephObject _timerPanelView = null!;
    [Element("TextWindowTitle")] private readonly ITextFieldZephObject _textWindowTitleView = null!;
    [Element("CinemaDescription")] private readonly ITextFieldZephObject _cinemaDescriptionView = null!;
    [Element("CinemaDescriptionCenterText")] private readonly ITextFieldZephObject _cinemaDescriptionCenterTextView = null!;
    [Element("RewardTitle")] private readonly ITextFieldZephObject _rewardTitleView = null!;
    [Element("WatchTVButtonLocked")] private readonly IZephObject _watchTVButtonLockedView = null!;
    [Element("WatchTVButton")] private readonly IZephObject _watchTVButtonView = null!;
    [Element("Angela/AngelaActive")] private readonly IZephObject _angelaActiveView = null!;
    [Element("Angela/AngelaFailed")] private readonly IZephObject _angelaFailedView = null!;
    [Element("Angela/AngelaSuccess")] private readonly IZephObject _angelaSuccessView = null!;
    [Element("PnlTop")] private readonly IZephObject _panelTopView = null!;
    [Element("OrnamentLineTop")] private readonly IZephObject _ornamentLineTopView = null!;
    [Element("Left")] private readonly IZephObject _leftView = null!;
    [Element("Right")] private readonly IZephObject _rightView = null!;
    [Element("WindowFrame/LeftUpFrame")] private readonly IZephObject _leftUpFrameView = null!;
    [Element("WindowFrame/LeftDownFrame")] private readonly IZephObject _leftDownFrameView = null!;
    [Element("WindowFrame/RightUpFrame")] private readonly IZephObject _rightUpFrameView = null!;
    [Element("WindowFrame/RightDownFrame")] private readonly IZephObject _rightDownFrameView = null!;
    [Element("TabAnchor")] private readonly IZephObject _tabAnchorView = null!;
    [Element("RewardAnchor")] private readonly IZephObject _rewardAnchorView = null!;
    [Element("RewardArrowLeft")] private readonly IZephObject _rewardArrowLeftView = null!;
    [Element("RewardArrowRight")] private readonly IZephObject _rewardArrowRightView = null!;

    /// <summary>
    /// Both panels are null until initWindowResources has run.
    /// </summary>
    private InfiniteScrollablePanelBase _tabPanel = null!;
    private InfiniteScrollablePanelBase _rewardPanel = null!;
    private List<OrderRewardsInfo> _rewards = [];
    /// <summary>
    /// Outlives a showing: parameters that name no type leave it as it was.
    /// </summary>
    private VisitFriendBonusWindowType _state;
    /// <summary>
    /// The three handlers are replaced at each showing that brings parameters, and are null once
    /// they have been used or the window has gone.
    /// </summary>
    private Action? _closeHandler;
    private Action? _acceptHandler;
    private Action? _discardHandler;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _textWindowTitleView.text = GameContext.text["cinemaWindowTitle"];
        _rewardTitleView.text = GameContext.text["CinemaWindowRewardsTitle"];
        _tabPanel = new(
            this, typeof(AdmobCinemaWindowTabIcon), Orientation.Horizontal, new Table(1, STEPS), STEPS - 1, new Vec2(0, 0), STEP_CELL, centerByOrientation: true);
        _tabPanel.attachPanel(_tabAnchorView);
        // The table has a column for each step, so there is nothing to scroll to.
        _tabPanel.scrollEnabled = false;
        _rewardPanel = new(
            this, typeof(AdmobCinemaWindowRewardIcon), Orientation.Horizontal, new Table(REWARDS_LIST_ITEMS_ROWS, REWARDS_LIST_ITEMS_COLUMNS), REWARDS_LIST_SCROLL_ITEMS_COUNT,
            REWARDS_LIST_OFFSET, REWARDS_LIST_ITEM_CELL_SIZE, centerByOrientation: true);
        _rewardPanel.attachPanel(_rewardAnchorView);
        _rewardPanel.attachArrows(_rewardArrowLeftView, _rewardArrowRightView);
    }

    /// <summary>The hall fills the screen's width; above and below it, the frame takes what is left.</summary>
    public override void alignWindowPosition()
    {
        var screen = GameContext.resolutionProvider;
        // The height left over is shared between top and bottom: a screen of 1000 with a hall of
        // 700 gives beams of 150. The half width is cut to a whole number, so 1921 gives 960, and
        // the two sides stand at -480 and 480.
        float beam = (screen.screenScaleHeight - _leftView.height) * 0.5f, half = (int)(screen.screenScaleWidth * 0.5f);
        (_leftView.width, _rightView.width) = (half, half);
        (_leftView.x, _rightView.x) = (-half * 0.5f, half * 0.5f);
        foreach (var (piece, side, edge) in ((IZephObject, ElementHorizontalPosition, ElementVerticalPosition)[])
        [
            (_leftUpFrameView, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.TopCorner),
            (_rightUpFrameView, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner),
            (_leftDownFrameView, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.BottomCorner),
            (_rightDownFrameView, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.BottomCorner),
        ])
        {
            // The height is set before the piece is aligned, so that it is placed at its final
            // size.
            piece.height = beam;
            UiLayoutHelper.alignElementPosition(piece, side, edge, 0, 0);
            UiLayoutHelper.stretchHorizontallyToParentCenter(piece);
        }
        base.alignWindowPosition();
    }

    // ---- at each showing ----

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Without parameters the state and rewards of the showing before stay, and no handlers or
        // buttons are set.
        if (parameters is not { } given)
            return;
        _state = given.Get("type", _state);
        // Names that ObjectManager doesn't know are left out. Items marked notShowInRewards are
        // dropped only on success, so a preview or a failure still lists them. No rewards at all
        // gives an empty list.
        _rewards =
        [
            .. from reward in given.Get<Dictionary<string, int>?>("rewards", null) ?? []
               let item = ObjectManager.getMetaByName(reward.Key)
               where item != null && !(_state == REWARDED_VIDEO_TYPE_SUCCESS && item.notShowInRewards)
               select new OrderRewardsInfo(item.id, reward.Value, false),
        ];
        // A handler that is missing, or isn't an Action, becomes null, so one left from an earlier
        // showing can't run for this one.
        _closeHandler = given.GetValueOrDefault("closeHandler") as Action;
        _acceptHandler = given.GetValueOrDefault("acceptHandler") as Action;
        _discardHandler = given.GetValueOrDefault("discardHandler") as Action;
        // Needed at each showing, since removal from the scene cleans both buttons up.
        ButtonHelper.setupButton(_closeButtonView, onCloseWindow);
        ButtonHelper.setupButton(_watchTVButtonView, onWatchVideo);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // The cases below only switch views on. Without this, what the last state showed would
        // stay, as when a preview turns into a success.
        resetAll();
        switch (_state)
        {
            // Has no close button and no rewards; the one way on is the main button.
            case NONE_REWARDED_VIDEO_TYPE:
                _ornamentLineTopView.active = true;
                show(_angelaActiveView, _cinemaDescriptionCenterTextView, "videoAdsNotAvailable", "btnContinue");
                break;
            // The close button stays off here too, so the player leaves by the main button, which
            // runs the accept handler.
            case REWARDED_VIDEO_TYPE_SUCCESS:
                showRewards();
                show(_angelaSuccessView, _cinemaDescriptionView, "RewardedVideoRewardDesc", "btnContinue");
                break;
            case REWARDED_VIDEO_TYPE_FAIL:
                _closeButtonView.active = true;
                showRewards();
                show(_angelaFailedView, _cinemaDescriptionView, "RewardedVideoRewardFailedDesc", "btnContinue");
                break;
            // The only state in which the main button doesn't close the window by itself.
            case REWARDED_VIDEO_PREVIEW:
                _closeButtonView.active = true;
                showRewards();
                show(_angelaActiveView, _cinemaDescriptionView, "RewardedVideoRewardPreviewDesc", "btnLookAt");
                break;
        }
        // Both panels are loaded in every state, also when their anchors are hidden, so they never
        // hold data from an earlier one.
        _tabPanel.reloadPanelData(getTabData());
        _tabPanel.refreshPageContent();
        _rewardPanel.reloadPanelData(_rewards, _rewards);
        _rewardPanel.refreshPageContent();
    }

    private void resetAll()
    {
        foreach (var piece in (IZephObject[])
        [
            _rateButtonView, _shopButtonView, _closeButtonView, _ornamentLineTopView, _watchTVButtonLockedView, _panelTopView, _cinemaDescriptionView,
            _cinemaDescriptionCenterTextView, _tabAnchorView, _rewardTitleView, _rewardAnchorView, _timerPanelView, _angelaActiveView, _angelaFailedView, _angelaSuccessView,
        ])
            piece.active = false;
        _rewardArrowLeftView.active = _rewardArrowRightView.active = false;
    }

    private void showRewards() => _tabAnchorView.active = _rewardTitleView.active = _rewardAnchorView.active = true;

    /// <summary>
    /// The three states with a film and the one without share this: they differ in the figure, in
    /// which of the two description fields is used, and in the keys of the texts.
    /// </summary>
    private void show(IZephObject hostess, ITextFieldZephObject description, string text, string button)
    {
        hostess.active = description.active = true;
        description.text = GameContext.text[text];
        ButtonHelper.setupButtonLabel(_watchTVButtonView, GameContext.text[button]);
    }

    /// <summary>How far it is to the bonus.</summary>
    private static List<object?> getTabData()
    {
        // With 2 films seen, steps 0 and 1 are done, step 2 is active and the rest are locked.
        // Once the count reaches NUMBER_VIDEOS_BEFORE_REWARD, the bonus itself is the active step.
        int seen = GameContext.gameManager.rewardedVideoManager.successCounter;
        return [.. Enumerable.Range(0, STEPS).Select(step => (object?)(step == seen ? ICON_STATE_ACTIVE : step < seen ? ICON_STATE_DONE : ICON_STATE_LOCKED))];
    }

    // ---- what the player says to it ----

    private void onCloseWindow()
    {
        // Runs before the window closes, because removal sets this handler to null without calling
        // it. The close handler still follows on removal.
        take(ref _discardHandler)?.Invoke();
        closeWindow();
    }

    private void onWatchVideo()
    {
        bool isPreview = _state == REWARDED_VIDEO_PREVIEW; // the film itself may have changed it
        take(ref _acceptHandler)?.Invoke();
        // After a preview the window stays, so that it can go on to the result; in the other
        // states the button ends it.
        if (!isPreview)
            closeWindow();
    }

    /// <summary>
    /// Reads the parameters and not the field, since _closeHandler is only filled in
    /// initBeforeShow. So the caller is told of the end even when the window didn't appear.
    /// </summary>
    protected override void onNeverShown() => parameters?.Get<Action?>("closeHandler", null)?.Invoke();

    protected override void onWindowRemoveFromScene()
    {
        // Closing calls only this one; accept and discard are dropped, because they belong to
        // buttons that are now cleaned up.
        take(ref _closeHandler)?.Invoke();
        (_acceptHandler, _discardHandler) = (null, null);
        ButtonHelper.cleanUpButton(_closeButtonView);
        ButtonHelper.cleanUpButton(_watchTVButtonView);
        base.onWindowRemoveFromScene();
    }

    /// <summary>
    /// Empties the field before the handler is called. A second press then finds null, and a
    /// handler that shows this window again doesn't have its new handlers wiped after it returns.
    /// </summary>
    private static Action? take(ref Action? handler)
    {
        var taken = handler;
        handler = null;
        return taken;
    }
}
