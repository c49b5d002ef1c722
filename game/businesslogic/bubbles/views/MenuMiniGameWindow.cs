/*
 * Lists the mini-games as cards in an endless horizontal row, with a clock that counts down to the
 * end of the day. The list is built once and gets its data at each refresh, which also registers
 * the clock on the global timer; removal from the scene takes it off again. Each tick compares the
 * player's end of day with now, asks for the new day's data when it is over, and redraws the
 * clock.
 */
using larkmoor.businesslogic.bubbles.views.icons;
using larkmoor.utils;

namespace larkmoor.businesslogic.bubbles.views;

/// <summary>What there is to play, a card for each game.</summary>
public sealed class MenuMiniGameWindow : FramedWindow
{
    private const int GAME_ROWS_COUNT = 1, GAME_COLUMNS_IN_ROW = 3, TASK_ITEM_PADDING = 40;

    private static readonly Vec2 TASK_ITEM_SIZE = new(360, 442), TASKS_LIST_OFFSET = new(0, 0);

    [Element] private readonly IZephObject LeftArrow = null!;
    [Element] private readonly IZephObject TasksAnchor = null!;
    [Element] private readonly IZephObject RightArrow = null!;
    [Element] private readonly IZephObject HeaderContainer = null!;
    [Element("HeaderContainer/HeaderTitleLabel")] private readonly ITextFieldZephObject HeaderTitleLabel = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly ITextFieldZephObject MenuMiniGamesText = null!;
    [Element] private readonly IZephObject TimerPanel = null!;
    [Element("TimerPanel/RefreshText")] private readonly ITextFieldZephObject RefreshText = null!;
    [Element("TimerPanel/RefreshTimer")] private readonly ITextFieldZephObject RefreshTimer = null!;

    private InfiniteScrollablePanelBase _tasksList = null!;
    /// <summary>
    /// Remembers that the request for the current end of day has gone out. A tick that finds a day
    /// still running clears it.
    /// </summary>
    private bool _isDayAskedFor;

    /// <summary>
    /// An undefined tick counts as none, so callers have only null to deal with.
    /// </summary>
    private static EntityTick? endOfDay => GameContext.gameManager.userManager.player.endOfDayTick is { isUndefined: false } end ? end : null;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        HeaderTitleLabel.text = GameContext.text["MiniGamesText"];
        MenuMiniGamesText.text = GameContext.text["MenuMiniGameText"];
        RefreshText.text = GameContext.text["MiniGamesRefreshText"];
        ButtonHelper.setupSilentButton(CloseButton, closeWindowHandler);
        // One row of three cards. Each cell is the card plus the padding, 360 + 40 wide and 442 +
        // 40 high, so a page takes 1200 by 482.
        _tasksList = new InfiniteScrollablePanelBase(
            this, typeof(MiniGameIcon), Orientation.Horizontal, new Table(GAME_ROWS_COUNT, GAME_COLUMNS_IN_ROW), GAME_COLUMNS_IN_ROW, TASKS_LIST_OFFSET,
            TASK_ITEM_SIZE + new Vec2(TASK_ITEM_PADDING, TASK_ITEM_PADDING), centerByOrientation: true); // over the whole screen no arrow would lead to a fourth
        _tasksList.attachPanel(TasksAnchor);
        _tasksList.attachArrows(LeftArrow, RightArrow);
        frame()
            .pin(HeaderContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner)
            .pin(LeftArrow, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.NotChange)
            .pin(RightArrow, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.NotChange).dress();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // The clock is set before the window is seen, as the first tick comes only later and the
        // text may be from the last showing.
        showTime();
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _tasksList.reloadPanelData(LarkmoorMiniGamesHelper.instance.getGamesData());
        _tasksList.refreshPageContent();
        // Registered under TimerPanel, not under the window, so the removal below has to name the
        // same owner.
        GlobalCountDownTimer.instance.addMeOnTick(TimerPanel, onDayTickHandler);
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        GlobalCountDownTimer.instance.removeMeFromTick(TimerPanel, onDayTickHandler);
    }

    /// <summary>The server is asked once for the new day, and its answer brings the next end.</summary>
    private void onDayTickHandler(GameFrameTimer timer)
    {
        // A missing end counts as over, just like one that has passed.
        bool isOver = endOfDay is not { isEllapsed: false };
        // The first tick after the end asks and the following ones don't, as the flag is set by
        // then. When the new end arrives, isOver becomes false, the flag falls, and the next day
        // can be asked for in its turn.
        if (isOver && !_isDayAskedFor)
            GameContext.gameManager.userManager.refreshDayData();
        _isDayAskedFor = isOver;
        showTime();
    }

    /// <summary>
    /// No end, or one already passed, shows as zero and never as a negative time.
    /// </summary>
    private void showTime() =>
        RefreshTimer.text = Date.getFormattedTimeTickString(Math.Max(0, endOfDay?.evalSecondsToFinish ?? 0), DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN);
}
