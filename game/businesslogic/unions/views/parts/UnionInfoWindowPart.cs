/*
 * Shows the player's clan with its emblem, summary and members, takes an id for an invitation, and
 * lets a member's role be changed. The role choice is one shared container that is moved beside a
 * member by showChangeUnionRoleContainer, which also remembers who it is for.
 * changeUnionMemberRole then works on that remembered member, so the container has to be opened
 * for somebody first. Scrolling, a changed member list and leaving the scene close the container,
 * as it would no longer stand beside the right person.
 */
using larkmoor.businesslogic.unions.views.icons;
using static engine.core.managers.unions.UnionUserStatus;

namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>The player's own clan and everybody in it.</summary>
public sealed class UnionInfoWindowPart : WindowPart
{
    private const int LONGEST_ID = 10;

    public static readonly Vec2 UNION_MEMBERS_LIST_ICON_SIZE = new(665, 113);
    public static readonly Table UNION_MEMBERS_LIST = new(4, 1);
    private static readonly Vec2 UNION_ROLES_LIST_ICON_SIZE = new(75, 75);
    private static readonly Table UNION_ROLES_LIST = new(1, 3);
    private const int SCROLL_UNION_ROLES_LIST_ICONS_COUNT = 2;

    [Element("")] private readonly UnionEmblemView _emblem = null!;
    [Element("", names = "UnionNameText=UnionInfoNameText UnionDescriptionText=UnionInfoDescriptionText")] private readonly UnionSummaryView _summary = null!;
    [Element("SendInvitationContainer/SendInvitationTitleText")] private readonly ITextFieldZephObject SendInvitationTitleText = null!;
    [Element("SendInvitationContainer/InputTextFieldPlaceholder")] private readonly IZephObject InputTextFieldPlaceholder = null!;
    [Element("SendInvitationContainer/InputTextFieldPlaceholderText")] private readonly ITextFieldZephObject InputTextFieldPlaceholderText = null!;
    [Element("SendInvitationContainer/InputTextField")] private readonly ITextFieldZephObject InputTextField = null!;
    [Element("SendInvitationContainer/ClearInputTextFieldButton")] private readonly IZephObject ClearInputTextFieldButton = null!;
    [Element("SendInvitationContainer/SendInvitationButton")] private readonly IZephObject SendInvitationButton = null!;
    [Element] private readonly IZephObject UnionMembersListAnchor = null!;
    [Element] private readonly IZephObject UnionMembersListTopArrow = null!;
    [Element] private readonly IZephObject UnionMembersListBottomArrow = null!;
    [Element] private readonly IZephObject ChangeUnionRoleContainer = null!;
    [Element("ChangeUnionRoleContainer/UnionRolesListAnchor")] private readonly IZephObject UnionRolesListAnchor = null!;
    [Element("ChangeUnionRoleContainer/UnionRolesListLeftArrow")] private readonly IZephObject UnionRolesListLeftArrow = null!;
    [Element("ChangeUnionRoleContainer/UnionRolesListRightArrow")] private readonly IZephObject UnionRolesListRightArrow = null!;

    private readonly UnionList _unionMembersList;
    private readonly TextInput _userShortIdTextInput;

    /// <summary>Whose role is being chosen, and what he is now.</summary>
    private string _lastUserId = "";
    private UnionUserStatus _lastUserRole;

    /// <summary>Farm ids of the members in the order of the list.</summary>
    private string[] _shownMembers = [];

    private static UnionManager manager => GameContext.gameManager.unionManager!;
    /// <summary>
    /// Worked out at each use, so it follows the present scale: 70 at a factor of 1, 105 at 1.5.
    /// </summary>
    private static float getChangeRoleContainerYOffset => 70 * GameContext.resolutionProvider.scaleFactor;

    public UnionInfoWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        _unionMembersList = new(
            parent, typeof(PlayerUnionMembersListItemIcon), Orientation.Vertical, UNION_MEMBERS_LIST, UNION_MEMBERS_LIST_ICON_SIZE, UnionMembersListAnchor, UnionMembersListTopArrow,
            UnionMembersListBottomArrow, onScroll: onScrollCallback);
        // Filled once from the manager's roles and not touched again by onRefresh, so no reference
        // is kept. Only the container around it is shown and hidden.
        new UnionList(
            parent, typeof(UnionRolesListItemIcon), Orientation.Horizontal, UNION_ROLES_LIST, UNION_ROLES_LIST_ICON_SIZE, UnionRolesListAnchor, UnionRolesListLeftArrow, UnionRolesListRightArrow,
            step: SCROLL_UNION_ROLES_LIST_ICONS_COUNT).show(manager.unionRolesDataList);
        ChangeUnionRoleContainer.active = false;
        _summary.explain();
        SendInvitationTitleText.text = GameContext.text["unionSendInvitationTitleText"];
        InputTextFieldPlaceholderText.text = GameContext.text["nw_enter_id_placeholder"];
        _userShortIdTextInput = new TextInput(InputTextField, InputTextFieldPlaceholder, ClearInputTextFieldButton, LONGEST_ID);
        // Enter and the button share one handler, so both read and clear the field in the same
        // way.
        _userShortIdTextInput.onEnter += _ => sendInvitationButtonClickHandler();
        ButtonHelper.setupButton(SendInvitationButton, sendInvitationButtonClickHandler);
    }

    public override void onRefresh()
    {
        // Without a clan there is nothing to draw, and what the view showed before is left as it
        // was.
        if (GameContext.gameManager.userManager.player.union is not { } union)
            return;
        var members = union.unionActiveUsers;
        string[] ids = [.. members.Select(member => member.farmID)];
        // The comparison minds the order as well as the ids: "a, b" turning into "b, a" closes the
        // choice, while a refresh with the same row of members leaves it open. The ids must be
        // stored only after this test.
        if (!ids.SequenceEqual(_shownMembers))
            ChangeUnionRoleContainer.active = false; // somebody else stands beside it now
        _shownMembers = ids;
        _emblem.show(union.emblem);
        _summary.show(union, members.Count);
        _unionMembersList.show(members.ConvertAll(member => new UnionMembersListItemData(member, union)), of: union);
    }

    private void sendInvitationButtonClickHandler()
    {
        // Taken before the field is cleared, as the typed text is gone after that.
        string id = GameContext.text.typedNumber(_userShortIdTextInput.text);
        _userShortIdTextInput.clear();
        manager.sendInviteToUnion(id, true);
    }

    // ---- roles ----

    public void onScrollCallback(float by) => ChangeUnionRoleContainer.active = false;

    /// <summary>Opens the choice beside a member; a second time closes it.</summary>
    public void showChangeUnionRoleContainer(Vec3 worldPosition, string userId, UnionUserStatus role)
    {
        var (x, y, z) = worldPosition;
        // Moved even when this call is about to close it, which does no harm as it is then hidden.
        ChangeUnionRoleContainer.setWorldPosition(x, y + getChangeRoleContainerYOffset, z);
        _lastUserRole = role;
        // Must run before _lastUserId is overwritten. If it is open for "7", a call for "7" closes
        // it, and a call for "8" leaves it open at the new place. If a scroll has closed it, a
        // call for "7" opens it again, because the second condition looks at whether it is
        // visible.
        ChangeUnionRoleContainer.active = userId != _lastUserId || !ChangeUnionRoleContainer.active;
        _lastUserId = userId;
    }

    protected override void onRemoveFromScene()
    {
        ChangeUnionRoleContainer.active = false;
        base.onRemoveFromScene();
    }

    public void changeUnionMemberRole(UnionUserStatus role)
    {
        // Closed first, so it goes away even when the role picked is the one the member already
        // has and nothing is asked.
        ChangeUnionRoleContainer.active = false;
        if (role == _lastUserRole)
            return;
        // Making somebody the owner has a question of its own. The other roles share one text,
        // with the description of the role put in.
        string question = role == UNION_USER_STATUS_OWNER
            ? GameContext.text["unionChangeUnionHeadText"] : StringHelper.TryFormat(GameContext.text["unionChangeMemberRoleText"], manager.getRoleDescription(role, true));
        // The id is copied to a local because the question is answered later, and by then the
        // field may name another member. The member is looked up only for the title, and if he is
        // no longer in the clan the name passed on is null.
        var (id, member) = (_lastUserId, GameContext.gameManager.userManager.player.union?.unionActiveUsers.Find(user => user.farmID == _lastUserId));
        GameContext.uiContext.askAreYouSure(
            question, () => manager.changeUnionMemberRole(id, role), titleText: LanguageHelper.getCorrectEditTextForDisplay(member?.fullName));
    }
}
