/*
 * Gives a wish place its farm look: a plus sign while free, the product's picture once taken.
 * WishPlaceIcon handles clicks, hints and deletion through the two views that this class names,
 * onMouseOverObject and picture.
 */
namespace larkmoor.businesslogic.wishlist.views.icons;

/// <summary>A place for a wish, on the farm.</summary>
public sealed class WishListIcon : WishPlaceIcon
{
    [Element("product_container_yellow_icon_bg")] private readonly IZephObject ProductContainerYellowIconBg = null!;
    [Element("product_container_yellow_icon_bg_text")] private readonly ITextFieldZephObject ProductContainerYellowIconBgText = null!;
    [Element("product_container_icon_bg")] private readonly IZephObject ProductContainerIconBg = null!;
    [Element("product_image")] private readonly PictureSlot ProductImage = null!;
    [Element("delete_red_x_button")] private readonly IZephObject DeleteButton = null!;

    public override string resourceClass => "WishItemIcon";
    public override string resourcePath => "windows/WishListIcon.json";
    public override IZephObject? onMouseOverObject => ProductContainerYellowIconBg;
    protected override PictureSlot picture => ProductImage;

    protected override void initResourcesIcon()
    {
        ProductContainerYellowIconBgText.text = "+";
        // Relies on onMouseOverObject and picture being bound, as setupPlace uses both without a
        // null check.
        setupPlace(DeleteButton, Align.LowerLeft, 0.3f, 1);
    }

    public override void onRefresh()
    {
        (ProductContainerYellowIconBg.active, ProductContainerIconBg.active) = (isEmpty, !isEmpty);
        // For a free place wish is null, so the slot is asked to show nothing instead of keeping
        // an earlier product.
        ProductImage.show(wish);
        base.onRefresh();
    }
}
