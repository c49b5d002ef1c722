/*
 * Shows the player's own requests to clans and the invitations he has got, one list at a time
 * under two sub-tabs, with a checkbox for whether clans may invite him. A chosen tab goes into
 * _subTab, and onRefresh picks the data, the list and the empty text that belong to it. The tab
 * control is refreshed last, so its counts follow the same data. alignPosition places the tabs and
 * the checkbox against the screen, using a padding measured once in the constructor.
 */
using larkmoor.businesslogic.unions.views.icons;

namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>Clans that the player has asked, and clans that have asked him.</summary>
public sealed class UnionMailWindowPart : WindowPart, IAlignedPart
{
    private const float HIGHLIGHT = 0.05f;

    private static readonly Table LIST = new(1, 4);
    private static readonly Vec2 REQUESTS_LIST_ICON_SIZE = new(248, 417);
    private static readonly Vec2 INVITATIONS_LIST_ICON_SIZE = new(253, 419);

    [Element] private readonly IZephObject TabsContainer = null!;
    [Element("TabsContainer/TabAnchor")] private readonly IZephObject TabAnchor = null!;
    [Element] private readonly IZephObject GeneralCountContainer = null!;
    [Element("GeneralCountContainer/GeneralCountText")] private readonly ITextFieldZephObject GeneralCountText = null!;
    [Element] private readonly IZephObject RequestsListAnchor = null!;
    [Element] private readonly IZephObject RequestsListLeftArrow = null!;
    [Element] private readonly IZephObject RequestsListRightArrow = null!;
    [Element] private readonly IZephObject InvitationsListAnchor = null!;
    [Element] private readonly IZephObject InvitationsListLeftArrow = null!;
    [Element] private readonly IZephObject InvitationsListRightArrow = null!;
    [Element] private readonly IZephObject NotFoundContainer = null!;
    [Element("NotFoundContainer/NotFoundText")] private readonly ITextFieldZephObject NotFoundText = null!;
    [Element] private readonly IZephObject AllowInviteCheckBox = null!;
    [Element("AllowInviteCheckBox/AllowInviteCheckBoxText")] private readonly ITextFieldZephObject AllowInviteCheckBoxText = null!;

    private readonly UnionList _requestsList;
    private readonly UnionList _invitationsList;
    private readonly UnionSubTabs _subTabControl;
    /// <summary>
    /// The distance of the checkbox from the bottom of the view as it was laid out. It is measured
    /// before alignPosition moves the checkbox, so aligning again gives the same place and the gap
    /// does not add up.
    /// </summary>
    private readonly float _allowInviteCheckBoxBottomPadding;
    private SubTab _subTab;

    public enum SubTab
    {
        REQUESTS = 0,
        INVITATIONS = 1,
    }

    private static UnionManager manager => GameContext.gameManager.unionManager!;
    /// <summary>
    /// Stands in an empty list when the manager has none, so the tab count and onRefresh can use
    /// Count without a null check. It is read anew at each use and so keeps up with the manager.
    /// </summary>
    private static IReadOnlyList<UnionRequestsListItemData> requests => manager.mailRequestsData ?? [];

    public UnionMailWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        _requestsList = new(
            parent, typeof(UnionRequestsListItemIcon), Orientation.Horizontal, LIST, REQUESTS_LIST_ICON_SIZE, RequestsListAnchor, RequestsListLeftArrow, RequestsListRightArrow);
        _invitationsList = new(
            parent, typeof(UnionInvitationsListItemIcon), Orientation.Horizontal, LIST, INVITATIONS_LIST_ICON_SIZE, InvitationsListAnchor, InvitationsListLeftArrow, InvitationsListRightArrow);
        // Each count is a function and not a number, so a later refresh of the tabs can ask for
        // the current one. Both lists exist by now, which the callback needs, since it ends in
        // onRefresh.
        _subTabControl = new UnionSubTabs(
            TabAnchor, onSubTabSelected, new(GameContext.text["requestsTabText"], SubTab.REQUESTS, () => requests.Count),
            new(GameContext.text["invitationsTabText"], SubTab.INVITATIONS, () => manager.mailInvitationsData.Count));
        var allowInvite = new Checkbox(AllowInviteCheckBox, GameContext.gameManager.userManager.player.availableAcceptUnionsInvitations, HIGHLIGHT);
        // Added after the checkbox has been given the player's present setting, so building it
        // cannot be reported to the manager as a change.
        allowInvite.onValueChanged += manager.changeUnionInvitationStatus;
        AllowInviteCheckBoxText.text = GameContext.text["allowInviteInUnionsText"];
        _allowInviteCheckBoxBottomPadding = UiLayoutHelper.calculateElementBottomPadding(AllowInviteCheckBox, view);
    }

    private void onSubTabSelected(GameItemIconBase icon)
    {
        // An icon without a tab value keeps the present tab, and the view is refreshed all the
        // same.
        _subTab = UnionSubTabs.dataOf<SubTab>(icon) ?? _subTab;
        onRefresh();
    }

    /// <summary>
    /// The checkbox keeps its horizontal place and is moved only up or down, to the bottom edge.
    /// The tabs are centred at the top.
    /// </summary>
    public void alignPosition()
    {
        // The paper is as high as the screen, and not as wide.
        UiLayoutHelper.alignElementPosition(
            AllowInviteCheckBox, ElementHorizontalPosition.NotChange, ElementVerticalPosition.BottomCorner, yCornerPadding: _allowInviteCheckBoxBottomPadding,
            useFixedSizePaddings: true);
        UiLayoutHelper.alignElementPosition(TabsContainer, ElementHorizontalPosition.Center, ElementVerticalPosition.TopCorner);
    }

    /// <summary>
    /// Items, list and empty text are chosen in one step, so they cannot come from different tabs.
    /// The cast gives both branches the common type of a read-only list of objects, which works
    /// because that interface is covariant for reference types.
    /// </summary>
    public override void onRefresh()
    {
        // Each tab has its own list object, so both are hidden before one is shown, or the other
        // would stay on the screen.
        _requestsList.hide();
        _invitationsList.hide();
        (IReadOnlyList<object> items, var list, string nothing) = _subTab == SubTab.REQUESTS
            ? ((IReadOnlyList<object>)requests, _requestsList, "unionMailRequestsEmptyText") : (manager.mailInvitationsData, _invitationsList, "unionMailInvitationsEmptyText");
        // Decides which of two containers is seen: the total when there are items, the not-found
        // text when there are none. Both texts are written either way, and with 0 items the total
        // is simply not visible.
        bool isEmpty = items.Count == 0;
        (GeneralCountContainer.active, NotFoundContainer.active) = (!isEmpty, isEmpty);
        GeneralCountText.text = StringHelper.TryFormat(GameContext.text["uiTotalCount"], items.Count);
        NotFoundText.text = GameContext.text[nothing];
        if (!isEmpty)
            list.show(items);
        // The null check is for a refresh that comes while the tabs are still being built, when
        // the field is not yet set.
        _subTabControl?.refresh();
    }
}
