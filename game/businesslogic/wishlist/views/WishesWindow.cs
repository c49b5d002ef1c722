/*
 * Holds the item to be wished for and a two by two panel of places showing the current wishes. A
 * derived window calls makePlaces during its setup, before the first refresh uses the panel. Each
 * refresh reads the wishes anew from LarkmoorGiftManager.
 */
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.wishlist.views;

/// <summary>Something to wish for, and four places for wishes.</summary>
public abstract class WishesWindow : UIWindow
{
    private ScrollablePanelBase _places = null!;

    public ItemMeta? wishItem { get; private set; }

    /// <summary>From here a new wish flies to its place.</summary>
    public abstract IZephObject wishPicture { get; }

    protected void makePlaces<TIcon>(IZephObject anchor, Vec2 cell, Vec2 correction) where TIcon : GameItemIconBase, new()
    {
        _places = new ScrollablePanelBase(this, new Table(2, 2));
        _places.place<TIcon>(anchor, cell, correction);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Opened without a "wishItem" parameter, the window keeps the item of its last showing.
        wishItem = parameters?.GetValueOrDefault("wishItem") as ItemMeta ?? wishItem;
    }

    protected override void onRefreshWindow()
    {
        // The ids are boxed as objects for the panel; WishPlaceIcon.setup unboxes them.
        _places.reloadPanelData([.. LarkmoorGiftManager.instance.wishItems.Select(id => (object)id)]);
        _places.refreshPageContent();
        base.onRefreshWindow();
    }
}
