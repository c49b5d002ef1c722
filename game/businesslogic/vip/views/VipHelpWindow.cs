/*
 * Presents the player's VIP progress together with a horizontally scrolling panel of level cards.
 * initWindowResources builds the panel, the badge and the tooltip; onRefreshWindow then reloads
 * the cards and lets showProgress and showMissing fill in the rest. The figures come from
 * VipManager at each refresh, and the window keeps just the hint text and the first width of a
 * text field between refreshes.
 */
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.vip.controllers;
using larkmoor.businesslogic.vip.views.icons;

namespace larkmoor.businesslogic.vip.views;

/// <summary>What the levels beside the player's own are, how far he is, and what each of them brings.</summary>
public sealed class VipHelpWindow : UIWindow
{
    private const float POINT_PANEL_LEFT_OFFSET = 3;
    private const float POINT_PANEL_OFFSETX_SCALE_FOR_PERSIAN = -0.5f;
    private const float VIP_PROGRESS_MOVIE_MAX_WIDTH = 168;
    private const float BADGE_SIZE = 70;

    [Element("win_close_button")] private readonly IZephObject _closeButton = null!;
    [Element("win_arrow_button_left")] private readonly IZephObject _arrowLeft = null!;
    [Element("win_arrow_button_right")] private readonly IZephObject _arrowRight = null!;
    [Element("window_arrow_wood_bg_left")] private readonly IZephObject _arrowBackLeft = null!;
    [Element("window_arrow_wood_bg_right")] private readonly IZephObject _arrowBackRight = null!;
    [Element("progress_panel")] private readonly IZephObject _progress = null!;
    [Element("progress_panel/purple_vip_indicator")] private readonly IZephObject _filler = null!;
    [Element("progress_panel/TextProgress")] private readonly ITextFieldZephObject _progressText = null!;
    [Element("vip_icon_anchor")] private readonly IZephObject _badgeAnchor = null!;
    [Element("vip_wnd_title")] private readonly ITextFieldZephObject _title = null!;
    [Element] private readonly ITextFieldZephObject TextDescription = null!;
    [Element] private readonly IZephObject PointPanel = null!;
    [Element] private readonly ITextFieldZephObject TextToNextLevel = null!;
    [Element] private readonly ITextFieldZephObject TextToNextLevelCount = null!;
    [Element("panel_anchor")] private readonly IZephObject _levelsAnchor = null!;
    [Element] private readonly IZephObject PaginatorAnchor = null!;

    private InfiniteScrollablePanelBase _vipLevelPanel = null!;
    private VipControl _vipControl = null!;
    private string _progressHint = "";
    /// <summary>
    /// Width of the text field as laid out, read before a refresh can narrow it. showMissing widens
    /// the field to this again before measuring.
    /// </summary>
    private float _nextLevelRoom;

    private static VipManager vip => VipManager.instance;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        ButtonHelper.setupButton(_closeButton, closeWindowHandler);
        _title.text = GameContext.text["vipHelpWIndowTitle"];
        TextDescription.text = GameContext.text["vipHelpWindowDescription"];
        _vipLevelPanel = new(this, typeof(VipLevelItemIcon), Orientation.Horizontal, new Table(1, 2), 2, new Vec2(0, 2), new Vec2(420, 349));
        _vipLevelPanel.attachPanel(_levelsAnchor);
        _vipLevelPanel.attachArrows(_arrowLeft, _arrowRight);
        _vipLevelPanel.attachArrowsBackgrounds(_arrowBackLeft, _arrowBackRight);
        _vipLevelPanel.attachPaginator(new Paginator(PaginatorAnchor, typeof(PaginatorIcon), _vipLevelPanel, 2, 6));
        // With no progress callback and no floating gains, this badge merely mirrors the level;
        // VipControl still gives it the click and the hint.
        _vipControl = new VipControl(_badgeAnchor, null, BADGE_SIZE, BADGE_SIZE, showGuiDiff: false, withText: true);
        _nextLevelRoom = TextToNextLevel.width;
        UIAlignHelper.swapObjectsPositionsForPersianLanguage(TextToNextLevel, PointPanel, Vec2.zero, new Vec2(-30, 0));
        // The tooltip gets a function that reads the field, so a refresh changes the hint without
        // setting the tooltip again.
        setTooltip(_progress, () => _progressHint, Align.UpperLeft);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _vipLevelPanel.reloadPanelData(vip.levelEntities);
        _vipLevelPanel.refreshPageContent();
        showProgress();
        showMissing();
    }

    private void showProgress()
    {
        // progressPart is a share of the full bar: 0.5 gives a width of 84 out of 168.
        _filler.width = vip.progressPart * VIP_PROGRESS_MOVIE_MAX_WIDTH;
        _progressText.text = vip.progressText;
        _progressHint = StringHelper.Format(GameContext.text[vip.isLevelReached ? "vipReadyTooltip" : "vipProgressTooltip"], vip.currentLevelEntity?.titleText ?? "");
        // Without a current level entity the badge is given level 0, just as the hint above falls
        // back to an empty name.
        _vipControl.update(vip.shownExp, vip.currentLevelEntity?.level ?? 0);
    }

    private void showMissing()
    {
        // When isLevelReached holds there are no points left to ask for, so the panel and its
        // count disappear and the text switches to the message for the highest level.
        PointPanel.active = TextToNextLevelCount.active = !vip.isLevelReached;
        TextToNextLevel.text = GameContext.text[vip.isLevelReached ? "vipMaxLevelReached" : "vipHelpWndNextLevelDesc"];
        if (!vip.isLevelReached)
        {
            // The cast makes this a subtraction of whole numbers: 500 needed and 320 shown leave
            // 180.
            TextToNextLevelCount.text = LanguageHelper.counted((long)vip.vipExpToNextLevel - vip.shownExp, ObjectManager.getMetaByName(LarkmoorResourceNames.VIP_EXP)!);
        }
        bool isPersian = GameContext.text.isPersianLanguage;
        if (!isPersian)
        {
            TextToNextLevel.width = _nextLevelRoom; // or a longer text would shrink into the width of the last one
            // Shrinks the field to the measured text, so that its width can tell below where the
            // words end.
            TextToNextLevel.width = TextToNextLevel.boundsMaxSize.x;
        }
        // Adds up the text width, half the panel and the gap of 3: widths of 120 and 40 give an
        // offset of 143. For Persian the sum is multiplied by -0.5, so the same widths give -71.5
        // and the panel goes to the other side of the text's x. This has to follow the width
        // change above.
        PointPanel.x = TextToNextLevel.x
            + ((TextToNextLevel.width + (PointPanel.width * 0.5f) + POINT_PANEL_LEFT_OFFSET) * (isPersian ? POINT_PANEL_OFFSETX_SCALE_FOR_PERSIAN : 1));
        TextToNextLevelCount.x = PointPanel.x;
    }
}
