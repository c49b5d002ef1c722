/*
 * Shows a clan member together with the items on his wish list, and a button that leads to his
 * farm. initResourcesIcon builds the small wish list once, and each onRefresh fills it again for
 * the member now in the row. The button handlers read data at the tap, so they follow the row when
 * it gets another member.
 */
using larkmoor.businesslogic.users.models;

namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>Somebody of the clan, and what he is short of.</summary>
public sealed class UnionAssistanceMembersListItemIcon : GameItemIconBase
{
    private static readonly Vec2 WISH_LIST_ICON_SIZE = new(43, 35);
    private static readonly Table WISH_LIST = new(1, 4);

    [Element("")] private readonly MemberView _member = null!;
    [Element] private readonly IZephObject WishListAnchor = null!;
    [Element] private readonly IZephObject SendHelpButton = null!;

    private ScrollablePanelBase _wishList = null!;

    public UnionAssistanceMembersListItemData? data { get; private set; }

    protected override void initResourcesIcon()
    {
        _wishList = new ScrollablePanelBase(this, WISH_LIST, 1);
        _wishList.place<UnionWishListItemIcon>(WishListAnchor, WISH_LIST_ICON_SIZE);
        UnionHelp.onClick(_member.role, () => GameContext.gameManager.unionManager!.getRoleDescription(data!.unionMember.unionStatus, false));
        ButtonHelper.setupButton(SendHelpButton, () => LarkmoorWindowProvider.instance.showWindow(
            LarkmoorWindowProvider.PreloaderFarmFriendWindow, new ParametersCollection { ["friend"] = data!.unionMember, ["isOpenFromUnion"] = true }));
    }

    public override void setup(object? data)
    {
        this.data = data as UnionAssistanceMembersListItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without a member the row is left as it is, and the base refresh is skipped too.
        if (data?.unionMember is not { } member)
            return;
        _member.show(member);
        // Ids of 0 or below and ids without item meta are dropped; duplicates stay. If only 12 has
        // meta, the wishes 0, 12, 12, 99 give two entries for 12. A member who is not a
        // LarkmoorGameUser, or whose wishes are null, gets an empty list, which also clears the
        // wishes of the member before.
        _wishList.reloadPanelData([.. ((member as LarkmoorGameUser)?.wishItems ?? []).Where(id => id > 0 && ObjectManager.hasItemMeta(id)).Select(id => new UnionWishListItemData(id, member))]);
        _wishList.refreshPageContent();
        base.onRefresh();
    }
}
