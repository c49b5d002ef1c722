/*
 * Lets the player fill or clear a place in a WishesWindow. setup stores the item id, on which
 * isEmpty and wish depend. Clicks and the delete button prepare a flight in LarkmoorGiftManager
 * and then change the list there, with iconIndex telling which place is meant.
 */
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.wishlist.views.icons;

/// <summary>A place for a wish: a click on a free one makes the wish.</summary>
public abstract class WishPlaceIcon : GameItemIconBase
{
    private const float UNDER_POINTER = 1.1f;

    private int _itemID = GiftRules.NO_WISH;

    protected bool isEmpty => _itemID == GiftRules.NO_WISH;
    protected ItemMeta? wish => isEmpty ? null : ObjectManager.getMetaById(_itemID);

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;
    /// <summary>
    /// The cast requires a WishesWindow as parent; in another window it would throw.
    /// </summary>
    private WishesWindow window => (WishesWindow)parentWindow!;

    protected void setupPlace(IZephObject delete, Align align, float hintDelay = 0, float tooltipDelay = 0)
    {
        // The parameter hides the method of the same name, so "this." is needed to reach the
        // method.
        ButtonHelper.setupButton(delete, this.delete);
        setTooltip(
            onMouseOverObject!, () => isEmpty ? StringHelper.TryFormat(GameContext.text["uiWishListtAddHelpTitle"], window.wishItem?.description ?? "") : "", hintDelay, align: align);
        setTooltip(picture!.view, () => wish?.about ?? "", tooltipDelay, align: align);
    }

    public override void setup(object? data)
    {
        // Null or data that is not an int makes the place free.
        _itemID = data as int? ?? GiftRules.NO_WISH;
        base.setup(data);
    }

    protected override void onMouseOver(IZephObject element) => scale(isEmpty ? UNDER_POINTER : 1);
    protected override void onMouseOut(IZephObject element) => scale(1);

    private void scale(float size) => onMouseOverObject!.setScale(size, size, 1);

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // A taken place ignores the click, and so does a free one when the window has no item to
        // wish for.
        if (!isEmpty || window.wishItem is not { } item)
            return;
        // Undoes the growth under the pointer before the place is filled.
        scale(1);
        gifts.setFlight(window.wishPicture, onMouseOverObject, 45, 75);
        gifts.addWishItem(item, iconIndex);
    }

    private void delete()
    {
        var (place, size) = (picture!.view, picture.view.width);
        gifts.setFlight(place, null, size, size / 2);
        var (x, y, z) = place.getWorldPosition();
        float half = ScreenHelper.getScaledValue(size / 2);
        // The flight has no target view, so its end is given as a point: the place's position
        // moved by half its width on both axes, scaled to the screen. A width of 80 gives 40
        // before scaling. It is set before the deletion is requested.
        gifts.endPoint = new Vec3(x + half, y + half, z);
        gifts.deleteWishItem(iconIndex);
    }
}
