/*
 * Shows the picture of one wish: setup stores it and onRefresh loads its image, with a shadow, at
 * 35 by 35.
 */
namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>Something that a member would like to have.</summary>
public sealed class UnionWishListItemIcon : GameItemIconBase
{
    public static readonly Vec2 ICON_SIZE = new(35, 35);

    [Element] private readonly IZephObject ImageAnchor = null!;

    public UnionWishListItemData? data { get; private set; }

    public override IZephObject? imageHolder => ImageAnchor;

    public override void setup(object? data)
    {
        this.data = data as UnionWishListItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without a wish no picture is asked for, yet the base refresh below still runs.
        if (data != null)
            loadImage(data.iconBundleUrl(), ICON_SIZE.x, ICON_SIZE.y, notRemoveFromParentOnCache: true, needAddShadow: true);
        base.onRefresh();
    }
}
