/*
 * Shows the best season results of one rating as a scrolling list, with the player's own best
 * above it. initBeforeShow turns the rate key from the window's parameters into the name of the
 * best-season item and looks that up in LarkmoorRateManager. Each refresh then asks the item to
 * load if needed and shows either its top users or a message that there are none.
 */
using engine.core.managers.rates;
using larkmoor.businesslogic.rates.controllers;
using larkmoor.businesslogic.rates.views.icons;

namespace larkmoor.businesslogic.rates.views;

/// <summary>The best that anybody has done in a season.</summary>
public sealed class BestSeasonRateWindow : FramedWindow
{
    private const int TOP_USERS_LIST_ROWS_COUNT = 4;
    private const int TOP_USERS_LIST_COLUMNS_COUNT = 1;
    private const int SCROLL_TOP_USERS_LIST_ICONS_COUNT = 4;

    private static readonly Vec2 TOP_USERS_LIST_ICON_SIZE = new(760, 100);
    private static readonly Vec2 TOP_USERS_LIST_CORRECTION = new(0, 0);

    [Element] private readonly IZephObject WindowTitleContainer = null!;
    [Element("WindowTitleContainer/WindowTitleText")] private readonly ITextFieldZephObject WindowTitleText = null!;
    [Element] private readonly IZephObject RightTopButtonsContainer = null!;
    [Element("RightTopButtonsContainer/CloseButton")] private readonly IZephObject CloseButton = null!;
    [Element("RightTopButtonsContainer/HelpButton")] private readonly IZephObject HelpButton = null!;
    [Element("UserScoreTextContainer/UserScoreText")] private readonly ITextFieldZephObject UserScoreText = null!;
    [Element] private readonly IZephObject TopUsersListAnchor = null!;
    [Element] private readonly IZephObject TopUsersListTopArrow = null!;
    [Element] private readonly IZephObject TopUsersListBottomArrow = null!;
    [Element] private readonly IZephObject NotFoundContainer = null!;
    [Element("NotFoundContainer/NotFoundText")] private readonly ITextFieldZephObject NotFoundText = null!;

    private InfiniteScrollablePanelBase _topUsersList = null!;
    /// <summary>
    /// Stays null when no key was given or no best-season item has that name; the window then shows
    /// a score of 0 and the empty message.
    /// </summary>
    private RateItem? _rateItem;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        WindowTitleText.text = GameContext.text["bestSeasonsResults"];
        // The handler does nothing, and each refresh hides the button.
        ButtonHelper.setupButton(HelpButton, static () => { });
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        _topUsersList = new(
            this, typeof(BestSeasonRateUserItemIcon), Orientation.Vertical, new Table(TOP_USERS_LIST_ROWS_COUNT, TOP_USERS_LIST_COLUMNS_COUNT),
            SCROLL_TOP_USERS_LIST_ICONS_COUNT, TOP_USERS_LIST_CORRECTION, TOP_USERS_LIST_ICON_SIZE);
        _topUsersList.attachPanel(TopUsersListAnchor);
        _topUsersList.attachArrows(TopUsersListTopArrow, TopUsersListBottomArrow);
        frame();
        screenFrame.pin(WindowTitleContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner);
        screenFrame.pin(RightTopButtonsContainer, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // RateWindow passes null here when it has no rating selected, which ends in this return as
        // well.
        if (parameters?.GetValueOrDefault(RateManager.paramRateKeyId) is not string key)
            return;
        // The caller passes the ordinary key, not the item's name: "mini_game_double_points"
        // becomes "mini_game_points_season_best".
        string best = LarkmoorRateManager.bestSeasonOf(key);
        _rateItem = LarkmoorRateManager.instance.bestSeasonsRateItems.Find(item => item.rateName == best);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _rateItem?.loadIfNeeded();
        HelpButton.active = false;
        // No contest is given; the true flag makes RateScores accept a key that ends in
        // "_season_best" and read the best-season attribute.
        long score = _rateItem?.getCurrentUserScore(GameContext.gameManager.userManager.player, null, true) ?? 0;
        UserScoreText.text = StringHelper.Format(GameContext.text["rateWindowYourScore"], $"{score}");
        // False for a null item as well as for an empty list, so past the return below _rateItem
        // cannot be null.
        bool isThere = _rateItem is { rateTopUsers.Count: > 0 };
        // The arrows are switched along with the anchor, since they are elements of their own.
        TopUsersListAnchor.active = TopUsersListTopArrow.active = TopUsersListBottomArrow.active = isThere;
        NotFoundContainer.active = !isThere;
        NotFoundText.text = GameContext.text["uiTopEmptyWord"];
        if (!isThere)
            return;
        _topUsersList.reloadPanelData(_rateItem!.rateTopUsers, _rateItem);
        _topUsersList.refreshPageContent();
    }
}
