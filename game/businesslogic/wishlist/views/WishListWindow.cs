/*
 * Shows the wished item's picture and the places it can be put in. WishesWindow holds the item and
 * fills the places, while this class supplies the texts, the close button, the WishListIcon places
 * and the picture from which a new wish takes off.
 */
using larkmoor.businesslogic.wishlist.views.icons;

namespace larkmoor.businesslogic.wishlist.views;

/// <summary>Four places for wishes, one of which the new one may take.</summary>
public sealed class WishListWindow : WishesWindow
{
    private const float CELL = 160;

    [Element("wish_list_text")] private readonly ITextFieldZephObject WindowTitle = null!;
    [Element("green_button_big")] private readonly IZephObject CloseButton = null!;
    [Element("green_button_big_text")] private readonly ITextFieldZephObject CloseButtonText = null!;
    [Element("image_small_icon")] private readonly PictureSlot ImageSmallIcon = null!;

    public override IZephObject wishPicture => ImageSmallIcon.view;

    protected override void initWindowResources()
    {
        WindowTitle.text = GameContext.text["uiWishListWindowTitle"];
        CloseButtonText.text = GameContext.text["btnReady"];
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        makePlaces<WishListIcon>(loadedView, new Vec2(CELL, CELL), new Vec2(-82, 74));
    }

    protected override void initBeforeShow()
    {
        // The base call must come first, because it sets the wishItem that the next line may need.
        // An "imageUrl" parameter that is a string wins over the item's own picture.
        base.initBeforeShow();
        ImageSmallIcon.show(parameters?.GetValueOrDefault("imageUrl") as string ?? GameItemIconBaseDataEntity.pictureOf(wishItem));
    }
}
