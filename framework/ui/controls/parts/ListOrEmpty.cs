using engine.core.ui.controls.paginator;
using engine.core.ui.panel;

namespace engine.core.ui.controls.parts;

/// <summary>A list page by page with its arrows, its dots and a search, or a text when there is nothing in it.</summary>
public class ListOrEmpty(IZephObject view) : ElementControl(view)
{
    private const int MOST_DOTS = 10;

    [Element] private readonly IZephObject ListAnchor = null!;
    [Element] private readonly IZephObject? LeftArrow = null;
    [Element] private readonly IZephObject? RightArrow = null;
    [Element] private readonly IZephObject? PageDots = null;
    [Element] private readonly ITextFieldZephObject? TextSearch = null;
    [Element] private readonly IZephObject? Placeholder = null;
    [Element] private readonly IZephObject? ButtonClear = null;
    [Element] private readonly IZephObject? TextEmpty = null;

    public ScrollablePanelBase panel { get; private set; } = null!;

    /// <param name="host">The window, part or icon that the list stands in.</param>
    /// <param name="iconType">The class of the icons.</param>
    /// <param name="tableSize">Rows and columns of a page, which has its middle at "ListAnchor".</param>
    public void init(IParentPanel? host, Type iconType, Table tableSize, Vec2 cellSize)
    {
        panel = new ScrollablePanelBase(host, tableSize);
        panel.attachPanel(ListAnchor);
        panel.setupCorrection(cellSize, new Vec2(cellSize.x * (1 - tableSize.column) / 2, cellSize.y * (tableSize.row - 1) / 2));
        panel.createPanelPage(iconType);
        panel.attachArrows(LeftArrow, RightArrow);
        if (PageDots != null)
            panel.attachPaginator(new Paginator(PageDots, typeof(PaginatorIcon), panel, tableSize.itemsPerTable, MOST_DOTS, showSinglePageIcon: false));
        if (TextSearch != null)
            panel.applySearchMovie(new TextInput(TextSearch, Placeholder, ButtonClear), () => panel.resetPage());
    }

    public void show(IReadOnlyList<object?> items)
    {
        panel.reloadPanelData(items);
        panel.refreshPageContent();
        TextEmpty?.active = items.Count == 0;
        PageDots?.active = items.Count > panel.itemsPerPage;
    }
}
