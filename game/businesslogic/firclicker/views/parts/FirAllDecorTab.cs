/*
 * Lists the decorations in a scrolling, paged panel and shows the chosen one in a second panel of
 * a single cell. The selected index of the list is the only record of the choice: its change event
 * calls select, which copies that entry into the single cell. onRefresh reloads the list and keeps
 * a selection or starts with the first entry, and selectByName lets a caller choose one by item
 * name.
 */
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.ui.controls.paginators;

namespace larkmoor.businesslogic.firclicker.views.parts;

/// <summary>All that the workshop can make, and beside it the one that the player has chosen.</summary>
public sealed class FirAllDecorTab : WindowPart
{
    /// <summary>
    /// Rows times columns gives a page of 12, and the panel and the paginator are both given that
    /// number, so they have to change together.
    /// </summary>
    private const int ROWS = 3;
    private const int COLUMNS = 4;

    private static readonly Vec2 CELL = new(148, 156);

    [Element("panel_back/collection_panel_anchor")] private readonly IZephObject collectionItemsPanelAnchor = null!;
    [Element("panel_back/PaginatorAnchor")] private readonly IZephObject paginatorAnchor = null!;
    [Element("select_back")] private readonly IZephObject leftPanelBack = null!;

    private readonly InfiniteScrollablePanelBase _collectionsDecor;
    private readonly ScrollablePanelBase _selectedDecorPanel;

    public FirAllDecorTab(UIWindow parent, IZephObject view) : base(parent, view)
    {
        _selectedDecorPanel = new ScrollablePanelBase(parent, new Table(1, 1));
        _selectedDecorPanel.place<FirDecorCraftIcon>(leftPanelBack, new Vec2(0, 0));
        _collectionsDecor = new(parent, typeof(FirDecorIcon), Orientation.Vertical, new Table(ROWS, COLUMNS), ROWS * COLUMNS, new Vec2(0, 0), CELL);
        _collectionsDecor.attachPanel(collectionItemsPanelAnchor);
        // Compares by item name instead of by object, so an entry from one call of
        // FirDecorData.all() can be matched with one from another.
        _collectionsDecor.onScrollAtDataFilterCallback += static (wanted, decor) =>
            wanted is FirDecorData one && decor is FirDecorData other && one.itemMeta?.itemName == other.itemMeta?.itemName;
        _collectionsDecor.onSelectedDataIndexChanged += select;
        _ = new FirPaginator(paginatorAnchor, _collectionsDecor, ROWS * COLUMNS);
    }

    protected override bool needSubscribeForParentRefresh => false;

    private void select(int index)
    {
        // An index outside the list gives null, so the single cell is reloaded with an empty entry
        // instead of failing.
        _selectedDecorPanel.reloadPanelData([_collectionsDecor.itemsData.ElementAtOrDefault(index)]);
        _selectedDecorPanel.refreshPageContent();
    }

    public override void onRefresh()
    {
        _collectionsDecor.reloadPanelData(FirDecorData.all());
        _collectionsDecor.refreshPageContent();
        // A kept index doesn't change, so select is called directly to bring the new data into the
        // single cell. With nothing selected, setting the index to 0 leaves that to the change
        // event; an empty list does neither.
        if (_collectionsDecor.selectedDataIndex >= 0)
            select(_collectionsDecor.selectedDataIndex);
        else if (_collectionsDecor.itemsQuantity > 0)
            _collectionsDecor.selectedDataIndex = 0;
    }

    public void selectByName(string decor)
    {
        // A name that isn't found leaves the present selection as it is.
        if (FirDecorData.all().Find(data => data.itemMeta?.itemName == decor) is { } found)
            _collectionsDecor.findDataAndSelect(found);
    }
}
