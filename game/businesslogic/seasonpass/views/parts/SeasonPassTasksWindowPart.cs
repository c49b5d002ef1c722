/*
 * Shows the season's task groups in a horizontal scrolling panel with one row and two columns. The
 * constructor builds the panel and ties it to its anchor and arrows, and onRefresh fills it from
 * the season model of the SeasonPassWindow that owns this part. Scrolling hides the tooltip that a
 * group may have opened.
 */
using larkmoor.businesslogic.seasonpass.views.icons;

namespace larkmoor.businesslogic.seasonpass.views.parts;

/// <summary>The tasks of the day, and beside them those of each week.</summary>
public sealed class SeasonPassTasksWindowPart : WindowPart
{
    private const long WEEK = 7 * 24 * 3600;
    private const int ROWS_COUNT = 1;
    private const int COLUMNS_COUNT = 2;
    private const float PANEL_OFFSET_X = 22.7f;
    private const float PANEL_OFFSET_Y = -34.3f;
    private const float CELL_SIZE_X = 580;
    private const float CELL_SIZE_Y = 432.0001f;

    [Element] private readonly IZephObject TaskGroupPanelAnchor = null!;
    [Element] private readonly IZephObject TasksListLeftArrow = null!;
    [Element] private readonly IZephObject TasksListRightArrow = null!;

    private readonly InfiniteScrollablePanelBase _groups;

    public SeasonPassTasksWindowPart(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        _groups = new(
            parent, typeof(SeasonPassTaskGroupIcon), Orientation.Horizontal, new Table(ROWS_COUNT, COLUMNS_COUNT), COLUMNS_COUNT, new Vec2(PANEL_OFFSET_X, PANEL_OFFSET_Y),
            new Vec2(CELL_SIZE_X, CELL_SIZE_Y), maskViewPortShift: new Vec2(0, 0), onScroll: _ => window?.hideTooltip());
        _groups.attachPanel(TaskGroupPanelAnchor);
        _groups.attachArrows(TasksListLeftArrow, TasksListRightArrow);
    }

    protected override bool needSubscribeForParentRefresh => false;

    private SeasonPassWindow? window => parent as SeasonPassWindow;

    /// <summary>
    /// Without a SeasonPassWindow as parent, or without a season, the panel keeps what it had.
    /// </summary>
    public override void onRefresh()
    {
        if (window?.season is not { } season)
            return;
        // Handlers are set on the whole list, before filtering, so the groups lead to this
        // window's tooltip.
        foreach (var group in season.listSeasonsTaskModel)
            (group.mouseOverHandler, group.mouseOutHandler) = (window.showTooltip, window.hideTooltip);
        // With 604800 seconds left or fewer no further week can begin, so groups of future weeks
        // are dropped; at 604801 they still show.
        bool isLastWeek = season.tickEntity.evalSecondsToFinish <= WEEK;
        _groups.reloadPanelData(season.listSeasonsTaskModel.FindAll(group => !(isLastWeek && group.isWeeklyFuture)));
        _groups.refreshPageContent();
    }
}
