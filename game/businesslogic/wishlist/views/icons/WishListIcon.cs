using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.wishlist.views.icons;

/// <summary>A place for a wish.</summary>
public sealed class WishListIcon : GameItemIconBase
{
    private const float UNDER_POINTER = 1.1f;

    [Element("product_container_yellow_icon_bg")] private readonly IZephObject ProductContainerYellowIconBg = null!;
    [Element("product_container_yellow_icon_bg_text")] private readonly ITextFieldZephObject ProductContainerYellowIconBgText = null!;
    [Element("product_container_icon_bg")] private readonly IZephObject ProductContainerIconBg = null!;
    [Element("product_image")] private readonly PictureSlot ProductImage = null!;
    [Element("delete_red_x_button")] private readonly IZephObject DeleteButton = null!;

    private int _itemID = GiftRules.NO_WISH;

    public override string resourceClass => "WishItemIcon";
    public override string resourcePath => "windows/WishListIcon.json";
    public override IZephObject? onMouseOverObject => ProductContainerYellowIconBg;
    protected override PictureSlot picture => ProductImage;
    public bool isEmpty => _itemID == GiftRules.NO_WISH;

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;
    private WishListWindow window => (WishListWindow)parentWindow!;

    protected override void initResourcesIcon()
    {
        ProductContainerYellowIconBgText.text = "+";
        ButtonHelper.setupButton(DeleteButton, delete);
        setTooltip(ProductContainerYellowIconBg, () => StringHelper.TryFormat(GameContext.text["uiWishListtAddHelpTitle"], window.wishItem?.description ?? ""), 0.3f, align: Align.LowerLeft);
        setTooltip(ProductImage.view, () => ObjectManager.getMetaById(_itemID) is { } wish ? wish.about : "", 1, align: Align.LowerLeft);
    }

    public override void setup(object? data)
    {
        _itemID = data as int? ?? GiftRules.NO_WISH;
        base.setup(data);
    }

    public override void onRefresh()
    {
        (ProductContainerYellowIconBg.active, ProductContainerIconBg.active) = (isEmpty, !isEmpty);
        ProductImage.show(isEmpty ? null : ObjectManager.getMetaById(_itemID));
        base.onRefresh();
    }

    protected override void onMouseOver(IZephObject element) => scale(isEmpty ? UNDER_POINTER : 1);
    protected override void onMouseOut(IZephObject element) => scale(1);

    private void scale(float size) => ProductContainerYellowIconBg.setScale(size, size, 1);

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (!isEmpty || window.wishItem is not { } item)
            return;
        scale(1);
        gifts.setFlight(window.wishPicture, ProductContainerYellowIconBg, 45, 75);
        gifts.addWishItem(item, iconIndex);
    }

    private void delete()
    {
        var (picture, size) = (ProductImage.view, ProductImage.view.width);
        gifts.setFlight(picture, null, size, size / 2);
        var (x, y, z) = picture.getWorldPosition();
        gifts.endPoint = new Vec3(x + size / 2, y + size / 2, z);
        gifts.deleteWishItem(iconIndex);
    }
}
