namespace engine.core.ui.controls.paginator;

/// <summary>The row of dots under a list: one for each page, on a plate that is as wide as the row.</summary>
public class Paginator : IPaginator
{
    private const float PANEL_ICON_WIDTH = 33;
    private const float PANEL_ICON_HEIGHT = 33;
    private const int DOTS_IN_LAYOUT = 5;
    private const float LEAST_WIDTH = 45;

    private readonly PaginatorPanel _panelItems;
    protected readonly IZephObject paginatorBack;
    private readonly IZephObject? paginatorLeftBorder;
    private readonly IZephObject? paginatorRightBorder;
    private readonly float backSizePerPage;
    private readonly float leftPaginatorBorderShiftX;
    private readonly float rightPaginatorBorderShiftX;

    /// <param name="paginatorArea">Holds "paginator_window_wood_bg_center", five dots wide, and the ends of the plate.</param>
    /// <param name="iconType">The class of the dots.</param>
    /// <param name="targetScroll">The list. It has to be given the paginator as well.</param>
    /// <param name="itemsPerPage">How many items a dot stands for.</param>
    /// <param name="maxPaginatorPoints">The most dots.</param>
    /// <param name="hasBorders">The plate has ends of its own.</param>
    /// <param name="showSinglePageIcon">A dot shows even when everything is in view.</param>
    public Paginator(
        IZephObject paginatorArea, Type iconType, IPaginatorTarget targetScroll, int itemsPerPage, int maxPaginatorPoints, bool hasBorders = true,
        bool showSinglePageIcon = true, float iconWidth = PANEL_ICON_WIDTH, float iconHeight = PANEL_ICON_HEIGHT)
        : this(paginatorArea, targetScroll, hasBorders, paginator =>
            new PaginatorPanel(paginator, iconType, itemsPerPage, iconWidth, iconHeight, maxPaginatorPoints, showSinglePageIcon))
    {
    }

    /// <param name="makePanel">Dots of one's own.</param>
    protected Paginator(IZephObject paginatorArea, IPaginatorTarget targetScroll, bool hasBorders, Func<Paginator, PaginatorPanel> makePanel)
    {
        this.targetScroll = targetScroll;
        paginatorBack = paginatorArea.getChild("paginator_window_wood_bg_center")!;
        backSizePerPage = paginatorBack.width / DOTS_IN_LAYOUT;
        if (hasBorders)
        {
            paginatorLeftBorder = paginatorArea.getChild("paginator_window_wood_bg_left")!;
            paginatorRightBorder = paginatorArea.getChild("paginator_window_wood_bg_right")!;
            rightPaginatorBorderShiftX = paginatorRightBorder.x - paginatorBack.width / 2;
            leftPaginatorBorderShiftX = paginatorLeftBorder.x + paginatorBack.width / 2;
        }
        _panelItems = makePanel(this);
        paginatorBack.addChild(_panelItems.view);
    }

    public IPaginatorTarget targetScroll { get; }

    public virtual void update(int currentScrollPage)
    {
        _panelItems.update(currentScrollPage);
        paginatorBack.width = Math.Max(backSizePerPage * Math.Max(_panelItems.paginatorItemsPerPage, 1), LEAST_WIDTH);
        paginatorRightBorder?.x = paginatorBack.width / 2 + rightPaginatorBorderShiftX;
        paginatorLeftBorder?.x = leftPaginatorBorderShiftX - paginatorBack.width / 2;
    }

    /// <summary>Brings the first whole page of a dot into view.</summary>
    public void setScrollPage(int dotIndex) => targetScroll.scrollAtDataIndex(getScrollIndex(dotIndex));

    public int getScrollIndex(int dotIndex) => _panelItems.starts.ElementAtOrDefault(dotIndex);

    /// <summary>The page to which a dot leads.</summary>
    public string getPageNumText(int dotIndex) => $"{getScrollIndex(dotIndex) / Math.Max(1, targetScroll.itemsPerPage) + 1}";
}
