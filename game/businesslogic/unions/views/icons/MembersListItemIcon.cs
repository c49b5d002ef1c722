/*
 * Draws the rows of a clan's member list, in one form for looking and one for managing the
 * player's own clan. The base class wires the info button and keeps the typed item in setup, and
 * the two subclasses add their own role button behaviour and fill the row in onRefresh. Button
 * handlers are wired once but read data when tapped, so they act on the member the row holds at
 * that moment.
 */
namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>A row with somebody of a clan.</summary>
public abstract class MembersListItemIcon : GameItemIconBase
{
    [Element("")] protected readonly MemberView _member = null!;
    [Element] protected readonly IZephObject DeleteMemberFromUnionButton = null!;
    [Element] private readonly IZephObject OpenMemberInfoWindowButton = null!;

    public UnionMembersListItemData? data { get; private set; }

    /// <summary>
    /// Names one fixed class instead of the running one, so both kinds of row load the same layout.
    /// </summary>
    public override string resourceClass => nameof(UnionMembersListItemIcon);

    protected static UnionManager manager => GameContext.gameManager.unionManager!;
    protected static engine.core.social.GameUser player => GameContext.gameManager.userManager.player;

    protected override void initResourcesIcon() => ButtonHelper.setupButton(OpenMemberInfoWindowButton, () => manager.openUserInfoWindow(data!.unionMember), "i");

    public override void setup(object? data)
    {
        // An item of another type becomes null here, which onRefresh in both subclasses takes as
        // nothing to draw. It is stored before base.setup so that anything started from there
        // already finds the new item.
        this.data = data as UnionMembersListItemData;
        base.setup(data);
    }
}

/// <summary>Of any clan: one only looks.</summary>
public sealed class UnionMembersListItemIcon : MembersListItemIcon
{
    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        UnionHelp.onClick(_member.role, () => manager.getRoleDescription(data!.unionMember.unionStatus, false));
    }

    public override void onRefresh()
    {
        // The shared layout has this button, but this row gives it no handler. It goes off before
        // the null check, so a row without a member does not show it either.
        DeleteMemberFromUnionButton.active = false;
        if (data?.unionMember is not { } member)
            return;
        // The second argument is true only if the player has a clan and the member's clan id
        // equals the player's.
        _member.show(member, player.hasUnion && member.uniqUnionID == player.uniqUnionID);
        base.onRefresh();
    }
}

/// <summary>Of the player's clan: who may, changes roles and puts somebody out.</summary>
public sealed class PlayerUnionMembersListItemIcon : MembersListItemIcon
{
    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        ButtonHelper.setupButton(_member.role, memberRoleButtonClickHandler);
        ButtonHelper.setupButton(DeleteMemberFromUnionButton, () => askToRemove(data!.unionMember));
    }

    public override void onRefresh()
    {
        if (data is not { unionMember: { } member, union: { } union })
            return;
        _member.show(member);
        // All three must hold: the list shows the player's present clan, the row is not the
        // player, and the player's rank reaches this member.
        DeleteMemberFromUnionButton.active = union.uniqUnionID == player.uniqUnionID && !member.isPlayer && mayManage(member);
        // Nobody can tap their own role. For others it stays enabled even without the right to
        // change it, and the handler then answers with a message.
        _member.role.enable = !member.isPlayer;
        base.onRefresh();
    }

    /// <summary>The list may have changed its order under the pointer, so the question names him.</summary>
    private static void askToRemove(engine.core.social.GameUser member) => GameContext.uiContext.askAreYouSure(
        StringHelper.TryFormat(GameContext.text["unionRemoveUserAskSure"], LanguageHelper.getCorrectEditTextForDisplay(member.fullName) ?? ""), () => manager.removeUserFromUnion(member));

    /// <summary>
    /// An owner may manage anyone, a CEO only beginners: a CEO who taps the role of an ordinary
    /// member is refused.
    /// </summary>
    private static bool mayManage(engine.core.social.GameUser member) => player.isUnionOwner || (player.isUnionCeo && member.isUnionBeginner);

    private void memberRoleButtonClickHandler()
    {
        // The right is checked at the tap, against the ranks as they are then, and not as they
        // were when the row was drawn.
        if (!mayManage(data!.unionMember))
            GameContext.uiContext.showMessage(GameContext.text["unionNotEnoughRights"]);
        else
            (parentWindow as UnionWindow)?.unionInfoWindowPart.showChangeUnionRoleContainer(_member.role.getWorldPosition(), data.unionMember.farmID, data.unionMember.unionStatus);
    }
}
