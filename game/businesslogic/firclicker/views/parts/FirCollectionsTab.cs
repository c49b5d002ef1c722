/*
 * Lists the collections marked isFirClickerCollection as icons in a scrolled column of three rows,
 * with a FirPaginator that works on the same panel. The list is gathered once, in the constructor,
 * so a refresh redraws the page but takes no new ids from CollectionManager.
 */
using larkmoor.businesslogic.collections.controllers;
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.ui.controls.paginators;

namespace larkmoor.businesslogic.firclicker.views.parts;

/// <summary>Decorations that belong together.</summary>
public sealed class FirCollectionsTab : WindowPart
{
    /// <summary>
    /// Shared by the table, the panel and the paginator, so that they agree on how much one page
    /// holds.
    /// </summary>
    private const int ROWS = 3;

    private static readonly Vec2 CELL = new(817, 158);

    [Element("PaginatorAnchor")] private readonly IZephObject paginatorAnchor = null!;
    [Element] private readonly IZephObject collectionsPanelAnchor = null!;

    private readonly InfiniteScrollablePanelBase _collectionsPanel;

    public FirCollectionsTab(UIWindow parent, IZephObject view) : base(parent, view)
    {
        _collectionsPanel = new(parent, typeof(FirCollectionIcon), Orientation.Vertical, new Table(ROWS, 1), ROWS, new Vec2(0, 0), CELL);
        _collectionsPanel.attachPanel(collectionsPanelAnchor);
        _ = new FirPaginator(paginatorAnchor, _collectionsPanel, ROWS);
        _collectionsPanel.reloadPanelData([.. CollectionManager.instance.collections.Where(id => ObjectManager.getMetaById(id).isFirClickerCollection).Select(id => (object)id)]);
    }

    protected override bool needSubscribeForParentRefresh => false;

    public override void onRefresh() => _collectionsPanel.refreshPageContent();
}
