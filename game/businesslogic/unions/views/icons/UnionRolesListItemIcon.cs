/*
 * Shows the picture of a role and, when clicked, asks the clan window to give that role to a
 * member. The click first checks the player's own rank, and a role he may not give ends in a
 * message.
 */
namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>A role that a member can be given.</summary>
public sealed class UnionRolesListItemIcon : GameItemIconBase
{
    private const float RAISED = 1.1f;

    public static readonly Vec2 ICON_SIZE = new(75, 75);

    [Element] private readonly IZephObject RoleAnchor = null!;

    private UnionRoleData? _data;

    public override IZephObject? imageHolder => RoleAnchor;
    public override IZephObject? onMouseOverObject => view;

    public override void setup(object? data)
    {
        _data = data as UnionRoleData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without data, or for a role that has no picture, nothing is loaded, but the base refresh
        // still runs.
        if (_data != null && UnionPictures.role(_data.role) is { } picture)
            loadImage(picture, ICON_SIZE.x, ICON_SIZE.y, notRemoveFromParentOnCache: true);
        base.onRefresh();
    }

    protected override void onMouseOver(IZephObject element) => element.setScale(RAISED, RAISED, 1);

    protected override void onMouseOut(IZephObject element) => element.setScale(1, 1, 1);

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (_data is not { role: var role })
            return;
        // A player with isUnionCeo can pass on only UNION_USER_STATUS_USER. For players without
        // that flag no role is held back here.
        if (GameContext.gameManager.userManager.player.isUnionCeo && role != UnionUserStatus.UNION_USER_STATUS_USER)
            GameContext.uiContext.showMessage(GameContext.text["unionNotEnoughRights"]);
        else
            (parentWindow as UnionWindow)?.unionInfoWindowPart.changeUnionMemberRole(role);
    }
}
