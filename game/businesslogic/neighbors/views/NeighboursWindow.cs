/*
 * Runs a window with three pages, for neighbours, requests and search, of which one is active at a
 * time. preinitWindowResources builds the pages and their tabs, and the later steps rely on _parts
 * and _tabs being filled there. Each tab icon carries its page; when one is selected, the callback
 * hands that page to open, which shows it, hides the others and refreshes it. The parameters can
 * ask for a certain tab or for a player to be pointed out in the search.
 */
using larkmoor.businesslogic.neighbors.controllers;
using larkmoor.businesslogic.neighbors.views.parts;
using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.neighbors.views;

/// <summary>Who is a neighbour, who would like to be, and where to find more.</summary>
public sealed class NeighboursWindow : UIWindow
{
    private const string CLUB = "friends_club_building1";

    [Element] private readonly ITextFieldZephObject TextTitle = null!;
    [Element] private readonly IZephObject ButtonClose = null!;
    [Element] private readonly IZephObject ButtonImprove = null!;
    [Element] private readonly IZephObject AnchorTabs = null!;
    [Element("BrushContainer")] private readonly IZephObject _brushContainerView = null!;
    [Element("BrushContainer/BrushButton")] private readonly IZephObject _brushButtonView = null!;
    [Element("neighbours")] private readonly IZephObject _neighboursView = null!;
    [Element("requests")] private readonly IZephObject _requestsView = null!;
    [Element("search")] private readonly IZephObject _searchView = null!;

    /// <summary>
    /// The order is that of the tab icons, not of the enum: TAB_NEIGHBOURS stands at 0 here, though
    /// its number is 2. select therefore looks the position up and doesn't cast the enum value.
    /// </summary>
    private (NeighboursWindowTabs tab, WindowPart part)[] _parts = [];
    private ScrollablePanelBase _tabs = null!;
    private SearchTab search = null!;

    private static LarkmoorNeighborsManager manager => LarkmoorNeighborsManager.instance;

    protected override void preinitWindowResources()
    {
        TextTitle.text = GameContext.text["nw_title"];
        ButtonHelper.setupButton(ButtonClose, closeWindowHandler);
        ButtonHelper.setupButton(ButtonImprove, onImproveClick, GameContext.text["btnImprove"]);
        ButtonHelper.setupButton(_brushButtonView, () => manager.friendsClubBuilding?.openCustomizeWindow(), GameContext.text["btnBrush"]);
        _parts =
        [
            (NeighboursWindowTabs.TAB_NEIGHBOURS, new NeighboursTab(this, _neighboursView)), (NeighboursWindowTabs.TAB_REQUESTS, new RequestsTab(this, _requestsView)),
            (NeighboursWindowTabs.TAB_SEARCH, search = new SearchTab(this, _searchView)),
        ];
        _tabs = new ScrollablePanelBase(this, new Table(1, _parts.Length), 1) { defaultData = new WindowTabData() };
        _tabs.place<WindowTabIcon>(AnchorTabs, new Vec2(186, 56));
        _tabs.selectedIconHandlerCallback += tab => open((tab.IconDataEntity as WindowTabData)?.data);
        // The titles are matched to the pages by position in _parts, so a change of order there
        // must be made here too, or a page ends up under another's title.
        _tabs.reloadPanelData(
        [
            new WindowTabData(GameContext.text["nw_tab_neighbours"], "tab_bar_icon_neighbor", _parts[0].part),
            new WindowTabData(GameContext.text["nw_tab_requests"], "tab_bar_icon_neighbor_notification", _parts[1].part),
            new WindowTabData(GameContext.text["nw_tab_search"], "tab_bar_icon_search_neighbor", _parts[2].part),
        ]);
        _tabs.refreshPageContent();
    }

    protected override void initWindowResources()
    {
        select(NeighboursWindowTabs.TAB_NEIGHBOURS);
        foreach (var (_, part) in _parts)
            part.initResources();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Without a club house the pattern doesn't match, and the brush is hidden just as for a
        // house that can't be customized.
        _brushContainerView.active = manager.friendsClubBuilding is { isCustomizeEnabled: true };
        // With neither key the selection is left as it is. A socialUID alone leads to the search,
        // because that is the default for a missing tab; together with another tab it is ignored.
        if (parameters?.ContainsKey("tab") != true && parameters?.ContainsKey("socialUID") != true)
            return;
        var wanted = parameters.Get("tab", NeighboursWindowTabs.TAB_SEARCH);
        select(wanted);
        if (wanted == NeighboursWindowTabs.TAB_SEARCH)
            search.accentOnItem(parameters.GetValueOrDefault("socialUID") as string);
    }

    /// <summary>
    /// The tab must have an entry in _parts: FindIndex gives -1 for one that hasn't, and that is no
    /// valid index.
    /// </summary>
    private void select(NeighboursWindowTabs tab) => _tabs.objectsIcons![Array.FindIndex(_parts, entry => entry.tab == tab)].setSelected(true);

    private void open(object? page)
    {
        // Pages are compared by reference, so null, or an object that is none of the three, hides
        // them all, and null is not refreshed.
        foreach (var (_, part) in _parts)
            part.active = part == page;
        (page as WindowPart)?.refresh();
    }

    protected override void onRefreshWindow()
    {
        _tabs.refreshPageContent();
        base.onRefreshWindow();
    }

    /// <summary>The club house makes room for more neighbours. Without one the player is led to where he can build it.</summary>
    private void onImproveClick()
    {
        // The first case that fits wins: a finished house is improved before a building site is
        // looked for, and only without both is the player led to create one. The message is left
        // for when the item itself isn't known.
        if (manager.friendsClubBuilding is FriendsClub club)
            club.improve();
        else if (manager.getFriendsClubBuildsite is { } site)
            site.executeSmartAction();
        else if (ObjectManager.getMetaByName(CLUB) is { } item)
            GameContext.gameManager.taskManager?.taskHelper.handleCreate(CLUB, item.about);
        else
            GameContext.uiContext.showMessage(GameContext.text["featureWillBeLater"]);
    }
}
