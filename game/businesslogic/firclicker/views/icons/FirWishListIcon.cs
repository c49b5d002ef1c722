/*
 * Shows one wish place, either as an invitation to add something or as the wished item with a
 * button to remove it. The base class supplies isEmpty and wish; this class connects its remove
 * button through setupPlace and chooses in onRefresh which parts are seen.
 */
using larkmoor.businesslogic.wishlist.views.icons;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A place for a wish, in the park.</summary>
public sealed class FirWishListIcon : WishPlaceIcon
{
    [Element("Back")] private readonly IZephObject _backIcon = null!;
    [Element("RemoveItemButton")] private readonly IZephObject _removeItemButton = null!;
    [Element("ImageIcon")] private readonly PictureSlot _itemAnchor = null!;
    [Element("MaterialName")] private readonly ITextFieldZephObject _itemNameText = null!;
    [Element("UiAddText")] private readonly ITextFieldZephObject _uiAddText = null!;

    public override IZephObject? onMouseOverObject => _backIcon;
    protected override PictureSlot picture => _itemAnchor;

    protected override void initResourcesIcon()
    {
        _uiAddText.text = GameContext.text["btnAdd"];
        setupPlace(_removeItemButton, Align.UpperLeft);
    }

    public override void onRefresh()
    {
        _uiAddText.active = isEmpty;
        // The opposite of the line before, so the invitation and the item never show at once. Name
        // and picture are still written for an empty place, with an empty text and null, which
        // clears the last wish.
        _itemNameText.active = _itemAnchor.view.active = _removeItemButton.active = !isEmpty;
        _itemNameText.text = wish?.description ?? "";
        _itemAnchor.show(wish);
        base.onRefresh();
    }
}
