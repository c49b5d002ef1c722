/*
 * Shows the hold and the materials for a location's buildings as two tabs over one weight bar.
 * initWindowResources creates both tabs, and initBeforeShow sets the location, fills the tab list
 * and selects a tab. The selection handler shows the matching part, commits the stash and sets the
 * part up with the location. Changes made in the materials tab wait in BoatManager's stash, which
 * is committed at each selection and at closing. While the window is in the scene, BoatManager
 * also follows changes of the stocks to trim that plan.
 */
using larkmoor.businesslogic.boat.controllers;
using larkmoor.businesslogic.boat.models;
using larkmoor.businesslogic.boat.views.icons;

namespace larkmoor.businesslogic.boat.views;

/// <summary>What lies in the hold, and what the buildings of an island still need. Changes are sent with the next tab, or at the end.</summary>
public sealed class LoadedProductsBoatWindow : UIWindow
{
    private const string ALL_ICON = "gui_locations_pack1/container_icon.png";
    private const string MATERIALS_ICON = "gui_locations_pack1/dock_yellow_hammer_icon.png";

    private static readonly Vec2 TAB = new(247, 61);

    [Element] private readonly ITextFieldZephObject TitleTextView = null!;
    [Element] private readonly IZephObject ButtonCloseView = null!;
    [Element] private readonly IZephObject ButtonReadyView = null!;
    [Element] private readonly IZephObject ProgressBarCargoView = null!;
    [Element] private readonly IZephObject TabsAnchor = null!;
    [Element] private readonly IZephObject TabAllProducts = null!;
    [Element] private readonly IZephObject TabOnlyMaterials = null!;

    /// <summary>
    /// No location until initBeforeShow has run.
    /// </summary>
    private int _openedForLocationID = -1;
    private WindowPart? _currentTab;
    private LoadedProductsAllTab _allTab = null!;
    private LoadedProductsBuildingsTab _buildingMaterialsTab = null!;
    private ScrollablePanelBase _tabs = null!;
    private ProgressBarBase _progressBarCargo = null!;

    private static BoatManager boat => BoatManager.instance;
    private static bool isCommon => GameContext.gameManager.storageManager.commonStorageEnabled;

    protected override void initWindowResources()
    {
        TitleTextView.text = GameContext.text[isCommon ? "UIHelpTitle" : "landingPierCargoHoldTitle"];
        ButtonHelper.setupButton(ButtonCloseView, closeWindowHandler);
        ButtonHelper.setupButton(ButtonReadyView, closeWindowHandler, GameContext.text["btnGood"]);
        _progressBarCargo = new ProgressBarBase(ProgressBarCargoView);
        _allTab = new LoadedProductsAllTab(this, TabAllProducts);
        _buildingMaterialsTab = new LoadedProductsBuildingsTab(this, TabOnlyMaterials);
        _tabs = new ScrollablePanelBase(this, new Table(1, 2), 1);
        _tabs.selectedIconHandlerCallback += _tabsSelectedIconHandlerCallback;
        _tabs.place<WindowCargoTabIcon>(TabsAnchor, TAB);
    }

    private List<WindowTabData> getTabData()
    {
        // A locked materials tab stays in the list and can tell why it is locked.
        bool isLocked = !hasMaterials(_openedForLocationID);
        var materials = new LoadedProductsTabData(GameContext.text["lpw_materialsTab"], MATERIALS_ICON, _buildingMaterialsTab, isLocked, getMeterialsTabLockedText);
        // The order matters to initBeforeShow, which selects by index: with common storage the
        // materials come first and an empty entry follows, otherwise they are second, after all
        // goods.
        return isCommon ? [materials, new WindowTabData()] : [new LoadedProductsTabData(GameContext.text["lpw_allTab"], ALL_ICON, _allTab), materials];
    }

    /// <summary>The player has seen what is to be built there.</summary>
    internal static bool hasMaterials(int place) => BuildingProgressManager.instance.buildingsInBoatWindow(place).Count > 0;

    internal static string getMeterialsTabLockedText() =>
        GameContext.text[GameContext.gameManager.locationManager.inHomeLocation ? "metrialsUnavailableTabText" : "materialsLocationMaterialsTabText"];

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // The location has to be known before getTabData asks for its buildings. A missing
        // parameter, or one that is no int, means home.
        _openedForLocationID = parameters?.GetValueOrDefault("location") as int? ?? GameLocations.HOME.id;
        _tabs.reloadPanelData(getTabData());
        _tabs.refreshPageContent();
        // Index 1 is the materials tab, taken only without common storage and when the place has
        // buildings. Index 0 is all goods, or the materials when storage is common.
        _tabs.objectsIcons![!isCommon && hasMaterials(_openedForLocationID) ? 1 : 0].setSelected(true);
        ProgressBarCargoView.active = !isCommon;
    }

    private void _tabsSelectedIconHandlerCallback(GameItemIconBase tab)
    {
        // The empty entry carries no WindowPart, so it leaves this null and both parts hidden.
        _currentTab = (tab.IconDataEntity as WindowTabData)?.data as WindowPart;
        _allTab.active = _currentTab == _allTab;
        _buildingMaterialsTab.active = _currentTab == _buildingMaterialsTab;
        // Sent before the next part is set up, so that a plan made in one tab isn't carried over
        // into the other.
        loadItemsToBoatFromStash();
        _currentTab?.setup(_openedForLocationID);
        onRefreshWindow();
    }

    private static void loadItemsToBoatFromStash()
    {
        if (boat.getStash.Count > 0)
            boat.commitStash();
    }

    protected override void onWindowClosing()
    {
        // The last chance to send the plan; without this, changes since the last tab selection
        // would stay in the stash.
        loadItemsToBoatFromStash();
        base.onWindowClosing();
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        // Paired with onWindowRemoveFromScene. BoatManager would otherwise go on trimming the
        // stash after the window has gone.
        boat.listenUpdatingStorageEvents();
    }

    protected override void onWindowRemoveFromScene()
    {
        boat.unsubscribeFromListeningStorageEvents();
        base.onWindowRemoveFromScene();
    }

    /// <summary>
    /// The bar adds the plan to the real weight, and planned unloading lowers it: 60 aboard with 10
    /// coming and 25 going shows 45.
    /// </summary>
    protected override void onRefreshWindow() => onWeightChanged();

    /// <summary>With all that is planned.</summary>
    public void onWeightChanged() => _progressBarCargo.updateProgress((int)boat.storageCurrentWeight + boat.getStashWeight, boat.storageMaxCapacity);
}
