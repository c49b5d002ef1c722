/*
 * Lays the dots out in one row and keeps them in step with the scroll panel of its paginator. The
 * table has room for maxPaginatorPoints dots, and update shows as many as are needed, marks the
 * current one and aligns the row. Dot counts and starts are worked out from the current item
 * quantity at each read, so they follow the list by themselves, but the visible dots change only
 * when update runs.
 */
namespace engine.core.ui.controls.paginator;

/// <summary>The dots. When there are more pages than dots, one stands for several pages.</summary>
public class PaginatorPanel : PanelBase
{
    private readonly Paginator _paginatorParent;
    private readonly int _maxPaginatorPoints;
    private readonly int _itemsPerPaginatorPage;
    private readonly bool _showSinglePageIcon;

    public PaginatorPanel(
        Paginator paginator, Type iconType, int itemsPerPaginatorPage, float iconWidth, float iconHeight, int maxPaginatorPoints, bool showSinglePageIcon = true,
        string name = "PaginatorPanel")
        : base(new Table(1, maxPaginatorPoints), name)
    {
        _paginatorParent = paginator;
        _maxPaginatorPoints = maxPaginatorPoints;
        _itemsPerPaginatorPage = itemsPerPaginatorPage;
        _showSinglePageIcon = showSinglePageIcon;
        centerByX = centerByY = true;
        setupCorrection(new Vec2(iconWidth, iconHeight), new Vec2(0, 1.5f));
        createPanelPage(iconType);
    }

    public PageDots dots => new(quantity, _itemsPerPaginatorPage, _maxPaginatorPoints);

    /// <summary>The dots that show.</summary>
    public int paginatorItemsPerPage => starts.Count;

    /// <summary>The first item behind each dot.</summary>
    public IReadOnlyList<int> starts => dots.starts(_paginatorParent.targetScroll.itemsPerPage);

    /// <summary>The items that one dot stands for.</summary>
    public int scrollItemsCount => dots.itemsPerDot;

    private int quantity => _paginatorParent.targetScroll.itemsQuantity;

    /// <summary>
    /// Where dots and pages don't match one to one, the page is ignored and the dot is found from
    /// the current scroll index, capped at the last dot.
    /// </summary>
    public int scrollablePanelPageToPaginatorPage(int page) =>
        dots.isOneForEachPage ? page : Math.Min(dots.dotOf(_paginatorParent.targetScroll.currentScrollIndex), starts.Count - 1);

    public void update(int currentScrollPage)
    {
        bool isOnePage = _itemsPerPaginatorPage >= quantity;
        // Leaves the dots untouched; ListOrEmpty, which asks for this, hides their whole element
        // instead.
        if (isOnePage && !_showSinglePageIcon)
            return;
        // Read before the loop, since setupIcon overwrites the states; -1 when no dot is hovered,
        // which matches no index.
        int over = objectsIcons!.FindLastIndex(icon => icon is PaginatorIcon { state: PaginatorIconState.Over });
        int shown = isOnePage ? 1 : paginatorItemsPerPage;
        int current = isOnePage ? 0 : scrollablePanelPageToPaginatorPage(currentScrollPage);
        for (int i = 0; i < objectsIcons.Count; i++)
        {
            var dot = (PaginatorIcon)objectsIcons[i];
            dot.visible = i < shown;
            if (i >= shown)
                continue;
            dot.setupIcon(_paginatorParent, i == over);
            dot.setSelected(i == current);
        }
        alignIcons();
    }
}
