/*
 * Shows one of two lists of clan help, picked by two sub-tabs: what the other members need, or the
 * gifts. Choosing a tab stores it in _subTab and calls onRefresh, which hides both lists and fills
 * the chosen one from the union manager. The lists are built once in the constructor and reused at
 * each refresh, so a refresh from elsewhere redraws whichever tab was chosen last. Data is read
 * from the manager at that moment and not kept here.
 */
using larkmoor.businesslogic.unions.views.icons;

namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>What the others of the clan need, and what one can give them today.</summary>
public sealed class UnionAssistanceWindowPart : WindowPart, IAlignedPart
{
    private static readonly Vec2 UNION_MEMBERS_LIST_ICON_SIZE = new(510, 82);
    private static readonly Table UNION_MEMBERS_LIST = new(6, 2);
    private static readonly Vec2 UNION_GIFTS_LIST_ICON_SIZE = new(208, 220);
    private static readonly Table UNION_GIFTS_LIST = new(2, 4);

    [Element] private readonly IZephObject TabsContainer = null!;
    [Element("TabsContainer/TabAnchor")] private readonly IZephObject TabAnchor = null!;
    [Element] private readonly IZephObject UnionMembersListAnchor = null!;
    [Element] private readonly IZephObject UnionMembersListLeftArrow = null!;
    [Element] private readonly IZephObject UnionMembersListRightArrow = null!;
    [Element] private readonly IZephObject UnionGiftsHelpTextContainer = null!;
    [Element("UnionGiftsHelpTextContainer/UnionGiftsHelpText")] private readonly ITextFieldZephObject UnionGiftsHelpText = null!;
    [Element] private readonly IZephObject UnionGiftsListAnchor = null!;
    [Element] private readonly IZephObject UnionGiftsListLeftArrow = null!;
    [Element] private readonly IZephObject UnionGiftsListRightArrow = null!;
    [Element] private readonly IZephObject NotFoundContainer = null!;
    [Element] private readonly ITextFieldZephObject NotFoundText = null!;

    private readonly UnionList _unionMembersList;
    private readonly UnionList _unionGiftsList;
    /// <summary>
    /// Starts as REQUIRED_RESOURCES, the zero value, so a refresh before a tab is chosen shows the
    /// members' needs.
    /// </summary>
    private SubTab _subTab;

    public enum SubTab
    {
        REQUIRED_RESOURCES = 0,
        GIFTS = 1,
    }

    private static UnionManager manager => GameContext.gameManager.unionManager!;

    public UnionAssistanceWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        UnionGiftsHelpText.text = GameContext.text["unionGiftsHelpText"];
        NotFoundText.text = GameContext.text["noOtherMembersFoundText"];
        _unionMembersList = new(
            parent, typeof(UnionAssistanceMembersListItemIcon), Orientation.Horizontal, UNION_MEMBERS_LIST, UNION_MEMBERS_LIST_ICON_SIZE, UnionMembersListAnchor, UnionMembersListLeftArrow,
            UnionMembersListRightArrow, centred: false);
        _unionGiftsList = new(
            parent, typeof(UnionAssistanceGiftsListItemIcon), Orientation.Horizontal, UNION_GIFTS_LIST, UNION_GIFTS_LIST_ICON_SIZE, UnionGiftsListAnchor, UnionGiftsListLeftArrow, UnionGiftsListRightArrow);
        // Nothing here has to reach the tabs again, as they carry no counts to bring up to date,
        // so the object is not kept. They come after both lists because the callback leads to
        // onRefresh, which uses them.
        _ = new UnionSubTabs(
            TabAnchor, onSubTabSelected, new(GameContext.text["unionRequiredResourcesTabText"], SubTab.REQUIRED_RESOURCES), new(GameContext.text["unionGiftsTabText"], SubTab.GIFTS));
    }

    private void onSubTabSelected(GameItemIconBase icon)
    {
        // An icon that carries no tab value changes nothing: the old tab stays and no refresh is
        // made.
        if (UnionSubTabs.dataOf<SubTab>(icon) is not { } tab)
            return;
        _subTab = tab;
        onRefresh();
    }

    public void alignPosition() => UiLayoutHelper.alignElementPosition(TabsContainer, ElementHorizontalPosition.Center, ElementVerticalPosition.TopCorner);

    public override void onRefresh()
    {
        // Both are hidden before the choice is made, so the list of the tab just left cannot stay
        // under the new one.
        _unionMembersList.hide();
        _unionGiftsList.hide();
        bool isGifts = _subTab == SubTab.GIFTS;
        UnionGiftsHelpTextContainer.active = isGifts;
        NotFoundContainer.active = false;
        // The gifts are shown without a count check, so the not-found text belongs to the members
        // alone. The pattern below fails for null as well as for an empty collection, and both end
        // in that text.
        if (isGifts)
            _unionGiftsList.show(manager.unionAssistanceGiftsData);
        else if (manager.unionAssistanceMembersData is { Count: > 0 } members)
            _unionMembersList.show(members);
        else
            NotFoundContainer.active = true;
    }
}
