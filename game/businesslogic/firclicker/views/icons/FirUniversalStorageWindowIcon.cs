/*
 * Shows one stored item with its quantity and the buttons for what can be done with it: set it up,
 * send it home or give it away. setup stores the item and onRefresh decides which buttons appear,
 * using canGoHome and canStand. The take and home handlers ask the same questions again before
 * they hand the item to StoredThing.
 */
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.inventory.controllers;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>Something that lies in the park: it can be set up here, or go home.</summary>
public sealed class FirUniversalStorageWindowIcon : GameItemIconBase
{
    [Element("Back")] private readonly IZephObject _back = null!;
    [Element("Back/ImageAnchor")] private readonly PictureSlot _iconAnchor = null!;
    [Element("TakeButton")] private readonly IZephObject _takeButton = null!;
    [Element("HomeButton")] private readonly IZephObject _homeButton = null!;
    [Element("GiftButton")] private readonly IZephObject _giftButton = null!;
    [Element("Back/ItemNameText")] private readonly ITextFieldZephObject _itemNameText = null!;
    [Element("Back/QuantityText")] private readonly ITextFieldZephObject _quantityText = null!;

    private StorageItemData? _storageItem;

    public override int? itemID => _storageItem?.itemID;
    protected override PictureSlot picture => _iconAnchor;

    private static bool canGoHome(ItemMeta item) => GameContext.gameShopUtils.canMoveToFreeToHomeLocation(item);

    /// <summary>What belongs to the farm can't stand here.</summary>
    private static bool canStand(ItemMeta item) =>
        GameContext.gameManager.shedManager!.hasObjectInShed(item) && item.isAvailableForCurrentLocation(GameContext.gameManager.locationManager.currentLocation.idAsString);

    protected override void initResourcesIcon()
    {
        ButtonHelper.setupButton(_takeButton, takeButton, GameContext.text["btnGet"]);
        ButtonHelper.setupButton(_homeButton, sendHomeButton, GameContext.text["btnHome"]);
        // Takes the item without a null check, relying on onRefresh to show this button only when
        // there is an item.
        ButtonHelper.setupButton(_giftButton, () => LarkmoorGiftManager.instance.openSendGiftWindow(_storageItem!.itemMeta!, null, false));
        // Receives the stored data at the time of showing, which may be null.
        setTooltip(_iconAnchor.view, () => StoredThing.tell(_storageItem), 1, align: Align.LowerLeft);
    }

    public override void setup(object? data)
    {
        _storageItem = data as StorageItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // The button states are reset outside the null check, so an emptied place keeps none of
        // the last item's buttons.
        _back.active = _storageItem != null;
        _takeButton.active = _homeButton.active = _giftButton.active = false;
        if (_storageItem?.itemMeta is { } item)
        {
            _itemNameText.text = item.description ?? "";
            _quantityText.text = $"{_storageItem.quantity}";
            _iconAnchor.show(item);
            // One answer sets both: an item that can go home is greyed and gets the home button.
            _iconAnchor.grey = _homeButton.active = canGoHome(item);
            _giftButton.active = LarkmoorGiftManager.instance.isGiftedItemOnCurrentLocation(item);
            // Going home takes precedence, so the two buttons never show together. An item that
            // can't go home gets this one only if it lies in the shed and is allowed at the
            // current location; if not, it gets neither.
            _takeButton.active = !_homeButton.active && canStand(item);
        }
        base.onRefresh();
    }

    private void takeButton()
    {
        // The shed or the location may have changed since the last refresh, so a click on an
        // outdated button ends here without effect.
        if (_storageItem?.itemMeta is { } item && canStand(item))
            StoredThing.place(item);
    }

    private void sendHomeButton()
    {
        // Like takeButton, checks the rule again at the click, not the state of the button.
        if (_storageItem?.itemMeta is { } item && canGoHome(item))
            StoredThing.sendHome(item);
    }
}
