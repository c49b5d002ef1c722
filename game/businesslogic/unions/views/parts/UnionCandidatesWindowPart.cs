/*
 * Lists the players waiting to enter the clan, with a sub-tab that counts the requests not yet
 * dealt with. The constructor builds the list and the tab control, and a chosen tab is kept in
 * _subTab before onRefresh redraws. A refresh takes the candidates from the union manager, shows
 * either the list or a text for an empty one, and then has the tab control refresh its count.
 */
using larkmoor.businesslogic.unions.views.icons;

namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>Who would like to come into the player's clan. All members have their say, and the owner decides.</summary>
public sealed class UnionCandidatesWindowPart : WindowPart, IAlignedPart
{
    private static readonly Vec2 CANDIDATES_LIST_ICON_SIZE = new(521, 89);
    private static readonly Table CANDIDATES_LIST = new(5, 1);

    [Element] private readonly IZephObject TabsContainer = null!;
    [Element("TabsContainer/TabAnchor")] private readonly IZephObject TabAnchor = null!;
    [Element] private readonly IZephObject CandidatesListAnchor = null!;
    [Element] private readonly IZephObject CandidatesListTopArrow = null!;
    [Element] private readonly IZephObject CandidatesListBottomArrow = null!;
    [Element] private readonly IZephObject NotFoundContainer = null!;
    [Element("NotFoundContainer/NotFoundText")] private readonly ITextFieldZephObject NotFoundText = null!;

    private readonly UnionList _candidatesList;
    private readonly UnionSubTabs _subTabControl;
    private SubTab _subTab;

    public enum SubTab
    {
        REQUESTS = 0,
        INVITATIONS = 1,
    }

    private static UnionManager manager => GameContext.gameManager.unionManager!;

    public UnionCandidatesWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        _candidatesList = new(
            parent, typeof(UnionCandidatesListItemIcon), Orientation.Vertical, CANDIDATES_LIST, CANDIDATES_LIST_ICON_SIZE, CandidatesListAnchor, CandidatesListTopArrow, CandidatesListBottomArrow, centred: false);
        // The manager gives the count as a string. Null or an empty string becomes 0 without being
        // parsed, and "3" becomes 3. The count is a function, so it can be asked for again after
        // the requests change.
        _subTabControl = new UnionSubTabs(
            TabAnchor, onSubTabSelected,
            new models.tabs.UnionWindowSubTabData(GameContext.text["requestsTabText"], SubTab.REQUESTS, () => manager.getUnprocessedRequests() is { Length: > 0 } count ? NumberHelper.IntParse(count) : 0));
    }

    private void onSubTabSelected(GameItemIconBase icon)
    {
        if (icon.IconDataEntity is null)
            return;
        // A value that is not a SubTab gives null, and then the present tab is kept and merely
        // drawn again.
        _subTab = UnionSubTabs.dataOf<SubTab>(icon) ?? _subTab;
        onRefresh();
    }

    public void alignPosition() => UiLayoutHelper.alignElementPosition(TabsContainer, ElementHorizontalPosition.Center, ElementVerticalPosition.TopCorner);

    public override void onRefresh()
    {
        _candidatesList.hide();
        // The data and the text for an empty list are chosen together, so the message fits the tab
        // shown.
        var (candidates, nothing) = _subTab == SubTab.REQUESTS
            ? (manager.candidatesRequestsData, "unionCandidatesRequestsEmptyText") : (manager.candidatesInvitationsData, "featureWillBeLater");
        NotFoundContainer.active = candidates.Count == 0;
        NotFoundText.text = GameContext.text[nothing];
        if (candidates.Count > 0)
            _candidatesList.show(candidates);
        // The field is null until the constructor of the tabs has returned, so the check lets a
        // refresh made during that time pass.
        _subTabControl?.refresh();
    }
}
