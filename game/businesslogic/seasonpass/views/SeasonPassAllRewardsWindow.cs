/*
 * Lists the season's rewards, as getAllRewardsData sums them up, in a scrolling table with arrows.
 * The panel is built once in initWindowResources, and each refresh asks the manager for the data
 * again, so the list follows the season without being rebuilt.
 */
using larkmoor.businesslogic.seasonpass.controllers;
using larkmoor.businesslogic.seasonpass.views.icons;

namespace larkmoor.businesslogic.seasonpass.views;

/// <summary>Everything that a season brings, added up.</summary>
public sealed class SeasonPassAllRewardsWindow : UIWindow
{
    private const int REWARDS_LIST_ROWS_COUNT = 2;
    private const int REWARDS_LIST_COLUMNS_COUNT = 5;

    private static readonly Vec2 REWARDS_LIST_ICON_SIZE = new(204, 203);
    private static readonly Vec2 REWARDS_LIST_CORRECTION = new(0, 0);

    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly ITextFieldZephObject WindowTitleText = null!;
    [Element] private readonly IZephObject RewardsListAnchor = null!;
    [Element] private readonly IZephObject RewardsListLeftArrow = null!;
    [Element] private readonly IZephObject RewardsListRightArrow = null!;

    private InfiniteScrollablePanelBase _rewards = null!;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        WindowTitleText.text = GameContext.text["allSeasonPassRewardsButtonLabel"];
        var table = new Table(REWARDS_LIST_ROWS_COUNT, REWARDS_LIST_COLUMNS_COUNT);
        // Two rows of five make ten cards. The argument after the table is read from the table
        // itself, so it follows when the two constants change.
        _rewards = new(this, typeof(SeasonPassRewardsListItemIcon), Orientation.Horizontal, table, table.itemsPerTable, REWARDS_LIST_CORRECTION, REWARDS_LIST_ICON_SIZE, centerByOrientation: true);
        _rewards.attachPanel(RewardsListAnchor);
        _rewards.attachArrows(RewardsListLeftArrow, RewardsListRightArrow);
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Loading only replaces the data; the call after it brings the cards up to date.
        _rewards.reloadPanelData(LarkmoorSeasonPassManager.instance.getAllRewardsData());
        _rewards.refreshPageContent();
    }
}
