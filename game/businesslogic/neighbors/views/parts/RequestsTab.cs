/*
 * Shows requests in two subtabs, incoming and outgoing, which share one panel of cards. Selecting
 * a subtab calls onTabSelected, which stores the choice in _subTab and calls onRefresh to build
 * the matching list. The incoming list joins entries from two managers, and NeighboursWindowIcon
 * sorts out in its setup which type each card has received.
 */
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.neighbors.controllers;
using larkmoor.businesslogic.neighbors.views.icons;
using larkmoor.ui.controls.subtabs;

namespace larkmoor.businesslogic.neighbors.views.parts;

/// <summary>Who has asked the player, and whom he has asked.</summary>
public sealed class RequestsTab : WindowPart
{
    /// <summary>
    /// Matches the 3 by 2 table of the panel; the paginator would count pages wrongly if only one
    /// of them changed.
    /// </summary>
    private const int PER_PAGE = 6;
    private const int PAGE_DOTS = 5;

    [Element] private readonly ITextFieldZephObject TextTitle = null!;
    [Element] private readonly ITextFieldZephObject TextNothing = null!;
    [Element] private readonly IZephObject ButtonArrowLeft = null!;
    [Element] private readonly IZephObject ButtonArrowRight = null!;
    [Element] private readonly IZephObject AnchorSubTabs = null!;
    [Element] private readonly IZephObject AnchorItems = null!;
    [Element] private readonly IZephObject AnchorPaginator = null!;

    private readonly ScrollablePanelBase _requestsPanel;
    private readonly WindowSubTabs _subTabControl;
    /// <summary>
    /// Starts as UNDEFINED, the enum's zero value. That makes the first selection a change, so
    /// onTabSelected goes on to refresh; if IN were zero, selecting it first would be dropped as
    /// already chosen.
    /// </summary>
    private Tab _subTab;

    public enum Tab
    {
        UNDEFINED,
        IN,
        OUT,
    }

    private static LarkmoorNeighborsManager manager => LarkmoorNeighborsManager.instance;

    public RequestsTab(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        _requestsPanel = new ScrollablePanelBase(this, new Table(3, 2));
        _requestsPanel.place<NeighboursWindowIcon>(
            AnchorItems, new Vec2(NeighboursWindowIcon.WIDTH, NeighboursWindowIcon.HEIGHT), new Vec2(-214, NeighboursWindowIcon.HEIGHT));
        _requestsPanel.attachArrows(ButtonArrowLeft, ButtonArrowRight);
        _requestsPanel.attachPaginator(new Paginator(AnchorPaginator, typeof(PaginatorIcon), _requestsPanel, PER_PAGE, PAGE_DOTS));
        // IN stands first because initResources selects index 0. Its counter is a function, so the
        // number can be read anew from the manager.
        _subTabControl = new WindowSubTabs(
            AnchorSubTabs, onTabSelected,
            WindowSubTabData.counting(GameContext.text["nw_incoming"], Tab.IN, () => manager.waitingCount),
            new WindowSubTabData(GameContext.text["nw_outgoing"], Tab.OUT));
    }

    public override void initResources() => _subTabControl.select(0);

    private void onTabSelected(object? data)
    {
        // The type test comes first, which makes the cast after it valid. Choosing the current
        // subtab again does nothing.
        if (data is not (Tab.IN or Tab.OUT) || _subTab == (Tab)data)
            return;
        _subTab = (Tab)data;
        onRefresh();
    }

    public override void onRefresh()
    {
        // The element type is object because the incoming entries come from two sources. Before a
        // subtab is chosen the list is empty.
        List<object> shown = _subTab switch
        {
            Tab.IN => [.. manager.incomingRequests, .. GameContext.gameManager.notifyManager.receivedRequests],
            Tab.OUT => [.. manager.outgoingRequests],
            _ => [],
        };
        TextTitle.text = GameContext.text[_subTab == Tab.OUT ? "nw_outgoing_requests" : "nw_incoming_requests"];
        // The text is set even when there are entries, but it is seen only when the list is empty.
        // While an answer is awaited it speaks of loading and not of having no invitations.
        TextNothing.text = GameContext.text[manager.isWaitServerData ? "uiLoadingGameData" : "have_no_invitations"];
        TextNothing.active = shown.Count == 0;
        _subTabControl.refresh();
        _requestsPanel.reloadPanelData(shown, _subTab);
        _requestsPanel.refreshPageContent();
    }
}
