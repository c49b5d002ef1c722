using engine.core.ui.controls.paginator;

namespace larkmoor.ui.controls.paginators;

/// <summary>The park's pages are numbered snowballs between two arrows, which stand as far apart as there are pages.</summary>
public sealed class FirPaginator : Paginator
{
    public const float PANEL_ICON_WIDTH = 62;
    public const float PANEL_ICON_HEIGHT = 58;
    private const int MOST_POINTS = 8;

    private readonly IZephObject arrowLeft;
    private readonly IZephObject arrowRight;

    /// <param name="area">Holds the arrows, too.</param>
    public FirPaginator(IZephObject area, InfiniteScrollablePanelBase list, int itemsPerPage, int mostPoints = MOST_POINTS)
        : base(area, list, hasBorders: false, paginator => new FirPaginatorPanel(paginator, itemsPerPage, mostPoints))
    {
        (arrowLeft, arrowRight) = (area.getChild("paginator_arrow_left")!, area.getChild("paginator_arrow_right")!);
        list.attachPaginator(this);
        list.attachArrows(arrowLeft, arrowRight);
    }

    public override void update(int currentScrollPage)
    {
        base.update(currentScrollPage);
        arrowLeft.x = -(paginatorBack.width + arrowLeft.width) / 2;
        arrowRight.x = (paginatorBack.width + arrowRight.width) / 2;
    }
}
