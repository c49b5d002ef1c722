/*
 * Runs the park's workshop window with its four tabs, and sends on to the factory what the player
 * does there. The tab strip holds one icon for each part, and selecting an icon leads through
 * showTab, which activates that part and refreshes it. Opened with a decorName, the window waits
 * for its refresh before it turns to the decor tab and picks out that piece; otherwise it opens on
 * the tab asked for, or on the collections. Starting, cancelling and collecting a product work out
 * the flight of the pictures first and then call the factory.
 */
using engine.core.managers.drop;
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.businesslogic.firclicker.views.parts;
using larkmoor.businesslogic.firclicker.views.tabs;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>The park's workshop: what belongs together, what is being made, what could be, and of what.</summary>
public sealed class FirFactoryWindow : ParkWindow
{
    private const float FLIGHT_TIME = 0.3f;
    private const float BELOW_TAB = 15;

    private static readonly Vec2 TAB_CELL = new(178, 48);
    private static readonly Vec3 INGREDIENT_SIZE = new(75, 75, 0), SMALL_SIZE = new(40, 40, 0), COLLECTED_SIZE = new(30, 30, 0);

    [Element("wndTitleText")] private readonly ITextFieldZephObject windowTitle = null!;
    [Element] private readonly IZephObject closeButton = null!;
    [Element("helpBtn")] private readonly IZephObject helpAnchor = null!;
    [Element("helpBtn/questionMark")] private readonly ITextFieldZephObject helpQuestionMark = null!;
    [Element("tabsBtnAnchor")] private readonly IZephObject tabsPanelAnchor = null!;
    [Element("collections_part_anchor")] private readonly FirCollectionsTab _collectionsTab = null!;
    [Element("craft_part_anchor")] private readonly FirCraftTab _craftTab = null!;
    [Element("all_decor_part_anchor")] private readonly FirAllDecorTab _allDecorTab = null!;
    [Element("materials_part_anchor")] private readonly FirMaterialsTab _materialsTab = null!;

    /// <summary>
    /// Its icons are reached by the number of a Tabs value, so the order of its data has to stay
    /// that of the enum.
    /// </summary>
    private ScrollablePanelBase _tabsPanel = null!;
    private WindowPart? _currentTab;
    /// <summary>
    /// The decoration still to be looked up, or null. findDecorPartIcon clears it, so that later
    /// refreshes do not pull the player back to the decor tab.
    /// </summary>
    private string? _searchName;

    /// <summary>
    /// The values are used as places in the tab strip: CRAFT is 1 and so the second icon. A new tab
    /// needs its value, its entry in the strip and its place in parts.
    /// </summary>
    public enum Tabs
    {
        COLLECTIONS,
        CRAFT,
        DECOR,
        MATERIALS,
    }

    /// <summary>Something that is missing in a collection could be made now.</summary>
    public bool warningIconVisability { get; set; }

    private WindowPart[] parts => [_collectionsTab, _craftTab, _allDecorTab, _materialsTab];

    protected override void initWindowResources()
    {
        base.initWindowResources();
        setupFrame(closeButton, helpAnchor, "helpFCFactoryWindow1", "helpFCFactoryWindow2", "helpFCFactoryWindow3", "helpFCFactoryWindow4");
        windowTitle.text = GameContext.text["firClickerFactoryWindowTitle"];
        helpQuestionMark.text = "?";
        _tabsPanel = new ScrollablePanelBase(this, new Table(1, parts.Length));
        _tabsPanel.selectedIconHandlerCallback += showTab;
        _tabsPanel.place<FirTabIcon>(tabsPanelAnchor, TAB_CELL);
        _tabsPanel.reloadPanelData(
        [
            new FirTabData(GameContext.text["collectionsTitle"], _collectionsTab, isNew: () => warningIconVisability),
            new FirTabData(GameContext.text["tabCraft"], _craftTab), new FirTabData(GameContext.text["tabAllDecors"], _allDecorTab),
            new FirTabData(GameContext.text["tabMaterials"], _materialsTab),
        ]);
    }

    // ---- its tabs ----

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Comes first, because select reaches into objectsIcons and needs the icons to be there.
        _tabsPanel.refreshPageContent();
        _searchName = parameters?.GetValueOrDefault("decorName") as string;
        // With a decorName the choice of tab is left to onRefreshWindow. A Tab parameter that is
        // missing or of another type means the collections.
        if (parameters?.ContainsKey("decorName") != true)
            select(parameters?.GetValueOrDefault("Tab") is Tabs tab ? tab : Tabs.COLLECTIONS);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Lowered before the parts are refreshed, so that a warning from the last time does not
        // linger. The strip is drawn after them, because its first tab reads the flag through
        // isNew.
        warningIconVisability = false;
        foreach (var part in parts)
            part.refresh();
        _tabsPanel.refreshPageContent();
        if (!string.IsNullOrEmpty(_searchName))
            findDecorPartIcon(_searchName, null);
    }

    private void select(Tabs tab) => _tabsPanel.objectsIcons![(int)tab].setSelected(true);

    private void showTab(GameItemIconBase tab)
    {
        var chosen = (tab as FirTabIcon)?.TabDataEntity?.data as WindowPart;
        if (chosen == _currentTab)
            return; // the strip was only drawn anew
        // Set before the loop, which compares each part with it, so that exactly the chosen part
        // becomes active.
        _currentTab = chosen;
        foreach (var part in parts)
            part.active = part == _currentTab;
        _currentTab?.refresh();
    }

    public void openAllDecorTab() => select(Tabs.DECOR);

    /// <summary>Leads from a part of a collection to what one makes for it.</summary>
    public void findDecorPartIcon(string decorName, FirCollectionPartIcon? icon)
    {
        // The tab comes first: showTab refreshes it, and the piece is then sought in what has just
        // been drawn.
        select(Tabs.DECOR);
        _allDecorTab.selectByName(decorName);
        _searchName = null;
    }

    // ---- what the player does there ----

    private IZephObject tabView(Tabs tab) => _tabsPanel.objectsIcons![(int)tab].view;

    public void onStartCreate(FirDecorCraftIcon icon, ItemMeta meta, IZephObject startDropObj)
    {
        _craftTab.getFreeQueueIcon();
        // Hands over one flight for each ingredient and, as the last one, that of the product to
        // the craft tab. Without a factory nothing is started.
        park.firFactory?.startCreateProduct(meta, [.. DropHelper.riseFrom(icon.ingredientsPanel.objectsIcons!, INGREDIENT_SIZE), flyToCraft(startDropObj)]);
    }

    private DropParams flyToCraft(IZephObject from)
    {
        var flight = getWindowVisualParams(from, tabView(Tabs.CRAFT), INGREDIENT_SIZE, SMALL_SIZE);
        flight.duration = FLIGHT_TIME;
        return flight;
    }

    public void onCancelCraft(FirQueueIcon icon)
    {
        // An empty place in the queue, or one without a picture, has nothing to cancel.
        if (icon is not { queueItem: { factory: { } factory } slot, imageHolder: { } picture })
            return;
        GameContext.uiSettings?.becomeAnother(icon.view); // the next piece moves up, and may be of the same kind
        var (x, y, z) = tabView(Tabs.DECOR).getWorldPosition();
        // No target view is given, so the end point is set by hand on the next line: 15 units,
        // scaled to the screen, below the decor tab. The flight is measured before the removal,
        // while the picture still shows the cancelled piece.
        var flight = getWindowVisualParams(picture, null, new Vec3(picture.width, picture.height, 0), SMALL_SIZE);
        (flight.endPoint, flight.dropDelay) = (new Vec3(x, y - ScreenHelper.getScaledValue(BELOW_TAB), z), FLIGHT_TIME);
        factory.removeFromQueue(slot, flight, null);
    }

    public void collectDecor(FirQueueIcon icon)
    {
        // Only a finished product can be collected; a click on one still being made, or on an
        // empty place, does nothing.
        if (icon.queueItem is not { isFinished: true, factory: { } factory } slot)
            return;
        factory.collectProduct(slot, new DropParams(icon.imageHolder!.getWorldPosition(), null, SMALL_SIZE, COLLECTED_SIZE));
        // Comes after the collection, and is told which factory it was by its objectDBID.
        GameContext.gameManager.buffManager?.tryFactoryCollectTrigger(factory.objectDBID);
    }
}
