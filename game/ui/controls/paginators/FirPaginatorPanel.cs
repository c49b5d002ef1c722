using engine.core.ui.controls.paginator;

namespace larkmoor.ui.controls.paginators;

/// <summary>The row of numbered snowballs.</summary>
public sealed class FirPaginatorPanel(Paginator paginator, int itemsPerPaginatorPage, int maxPaginatorPoints) : PaginatorPanel(
    paginator, typeof(FirPaginatorIcon), itemsPerPaginatorPage, FirPaginator.PANEL_ICON_WIDTH, FirPaginator.PANEL_ICON_HEIGHT, maxPaginatorPoints,
    name: nameof(FirPaginatorPanel));
