/*
 * Pages through a location's buildings, one at a time, and lists the materials of the one in view.
 * onSetup stores the location and goes back to the first page; onRefresh reloads the buildings and
 * then calls onBuildingChanged, which also runs when the page is turned and rebuilds the
 * materials. Each material row calls onWeightChanged after a step, so that the rows and the
 * window's weight bar are redrawn.
 */
using larkmoor.businesslogic.boat.models;
using larkmoor.businesslogic.boat.views.icons;

namespace larkmoor.businesslogic.boat.views;

/// <summary>The buildings of an island one by one, and the materials that each of them needs.</summary>
public sealed class LoadedProductsBuildingsTab : WindowPart
{
    private static readonly Vec2 BUILDING_CELL = new(330, 251);

    [Element] private readonly IZephObject BuildingsPanelAnchorView = null!;
    [Element] private readonly IZephObject MaterialsPanelAnchorView = null!;
    [Element] private readonly IZephObject ArrowTopView = null!;
    [Element] private readonly IZephObject ArrowDownView = null!;
    [Element] private readonly IZephObject ArrowLeftView = null!;
    [Element] private readonly IZephObject ArrowRightView = null!;

    private readonly InfiniteScrollablePanelBase _itemsPanel;
    private readonly InfiniteScrollablePanelBase _buildingsPanel;
    private int _locationID = -1;
    /// <summary>
    /// The building in view, kept so that a refresh shows the same building's materials again.
    /// </summary>
    private int _page;

    public LoadedProductsBuildingsTab(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        bool isCommon = GameContext.gameManager.storageManager.commonStorageEnabled;
        // Chosen once, in the constructor: common storage gets an icon without loading and a grid
        // of 2 by 3, otherwise there is one line of 3 taller cells.
        _itemsPanel = isCommon
            ? new(this, typeof(BoatBuildingProductNoLoadIcon), Orientation.Vertical, new Table(2, 3), 3, new Vec2(0, 15), new Vec2(180, 205))
            : new(this, typeof(BoatBuildingProductIcon), Orientation.Vertical, new Table(1, 3), 3, new Vec2(0, 0), new Vec2(180, 428));
        _itemsPanel.attachPanel(MaterialsPanelAnchorView);
        _itemsPanel.attachArrows(ArrowTopView, ArrowDownView);
        _buildingsPanel = new(this, typeof(LoadedProductsBuildingIcon), Orientation.Horizontal, new Table(1, 1), 1, new Vec2(0, 0), BUILDING_CELL);
        _buildingsPanel.attachPanel(BuildingsPanelAnchorView);
        _buildingsPanel.attachArrows(ArrowLeftView, ArrowRightView);
        _buildingsPanel.onPanelPageChanged += onBuildingChanged;
    }

    protected override void onSetup(object? data)
    {
        _locationID = data as int? ?? -1;
        _buildingsPanel.resetPage();
        _page = 0;
    }

    public override void onRefresh()
    {
        _buildingsPanel.reloadPanelData(getBuildingsData());
        _buildingsPanel.refreshPageContent();
        // Called directly, so that the materials are rebuilt even when no page was turned.
        onBuildingChanged(_page);
    }

    private List<LoadedProductsBuildingData> getBuildingsData() =>
        BuildingProgressManager.instance.buildingsInBoatWindow(_locationID).ConvertAll(id => new LoadedProductsBuildingData(id));

    private void onBuildingChanged(int pageIndex)
    {
        _page = pageIndex;
        // The pair stays equal while the same building is refreshed and differs as soon as the
        // location or the page does.
        _itemsPanel.reloadPanelData(getItemsPanelData(pageIndex), (_locationID, pageIndex));
        _itemsPanel.refreshPageContent();
    }

    private List<LocationBuildingProductData> getItemsPanelData(int pageIndex)
    {
        var buildings = getBuildingsData();
        // The list is read anew and may be shorter than the page suggests: index 1 with a single
        // building left gives no rows, just as an empty list or an unknown location does.
        if (pageIndex < 0 || pageIndex >= buildings.Count || GameLocations.getLocationById(_locationID) is not { } place)
            return [];
        var building = buildings[pageIndex];
        // Only requirements of the type "inventory" become rows. The rows are new each time, but
        // planned amounts survive, since they lie in the boat's stash.
        return
        [
            .. building.getRequiredMaterials(_locationID).Where(id => ObjectManager.getMetaById(id).itemType == "inventory")
                .Select(id => new LocationBuildingProductData(id, building.buildingID, place, onWeightChanged)),
        ];
    }

    /// <summary>What one takes of one thing, another has no room for.</summary>
    private void onWeightChanged()
    {
        // A refresh is enough here without new data, because the rows work out their numbers at
        // each read.
        _itemsPanel.refreshPageContent();
        (parent as LoadedProductsBoatWindow)?.onWeightChanged();
    }
}
