/*
 * Draws one cell of the storage window: at most one main action for its item, and a boat button
 * when the item may be loaded. setup keeps the data, onRefresh hands a filled cell to draw, and
 * draw asks deedFor for the action and leadsToBoat for the boat, then sets buttons, picture and
 * marks from the answers. The handlers made in initResourcesIcon read _data when tapped, so they
 * act on whatever item the cell holds by then. A subclass changes the offer by overriding deedFor
 * and leadsToBoat.
 */
using larkmoor.businesslogic.boat.controllers;
using larkmoor.businesslogic.inventory.controllers;

namespace larkmoor.businesslogic.inventory.views.icons;

/// <summary>One kind of thing that the player has, and what he can do with it here.</summary>
public class StorageWindowItemIcon : GameItemIconBase
{
    /// <summary>Without a button the picture stands lower, and larger.</summary>
    private const float LOWER = -24;
    private const float LARGER = 1.15f;

    /// <summary>The place of the button beside the one to the boat.</summary>
    private const float ASIDE = -24;

    [Element("", names = "ImageAnchor=anchor_image Text=storage_white_icon_text MarkWish=additional_button_list_icon "
        + "MarkGift=additional_button_gift_icon MarkHelp=additional_button_help_icon MarkPost=additional_button_social_icon")]
    private readonly ItemCell _goods = null!;
    [Element("content")] private readonly IZephObject _content = null!;
    [Element] private readonly IZephObject? Rays = null;
    [Element("product_name")] private readonly Plate _name = null!;
    [Element("green_button")] private readonly IZephObject _placeButton = null!;
    [Element("purple_button")] private readonly IZephObject _useButton = null!;
    [Element("gray_button")] private readonly IZephObject _homeButton = null!;
    [Element("green_button_small")] private readonly IZephObject _openButton = null!;
    [Element("blue_button_small")] private readonly IZephObject _loadButton = null!;
    [Element("store_level_paper_bg")] private readonly Plate _limit = null!;

    private StorageItemData? _data;
    private StateView<Deed> _deeds = null!;

    /// <summary>The one thing that can be done with it from here.</summary>
    protected enum Deed
    {
        none,
        sendHome,
        place,
        use,
        noRoom,
        open,
    }

    public override string resourcePath => "windows/StorageWindowIcon.json";
    public override string resourceClass => nameof(StorageWindowItemIcon);
    public override int? itemID => _data?.itemID;
    public ItemMeta? item => _data?.itemMeta;
    public IZephObject? AdditionalButtonGiftIcon => _goods.giftMark;
    protected override PictureSlot picture => _goods.picture;

    protected static GameShopUtils shop => GameContext.gameShopUtils;
    private static StorageManager storage => GameContext.gameManager.storageManager;
    private static engine.core.managers.buffs.BuffManager? buffs => GameContext.gameManager.buffManager;
    protected static ShedManager shed => GameContext.gameManager.shedManager!;

    protected override void initResourcesIcon()
    {
        // Deed.none has no entry, so no view belongs to it. The boat button is left out because it
        // can stand beside the open button as well as alone.
        _deeds = new((Deed.sendHome, [_homeButton]), (Deed.place, [_placeButton]), (Deed.use, [_useButton]), (Deed.noRoom, [_limit.view]), (Deed.open, [_openButton]));
        ButtonHelper.setupButton(_placeButton, take, GameContext.text["btnGet"]);
        ButtonHelper.setupButton(_homeButton, () => StoredThing.sendHome(_data!.itemMeta!), GameContext.text["btnHome"]);
        ButtonHelper.setupButton(_openButton, () => storage.openResourceBox(_data!.itemMeta!), GameContext.text["btnOpen"]);
        ButtonHelper.setupButton(_loadButton, load);
        _limit.show(GameContext.text["limit_text_storage"]);
        _goods.tooltip = null;
        setTooltip(_goods.picture.view, () => StoredThing.tell(_data), align: Align.LowerLeft);
    }

    public override void setup(object? data)
    {
        // Anything but StorageItemData becomes null, and the cell then counts as empty. The field
        // is set before the base runs, so that itemID and item already tell of the new thing.
        _data = data as StorageItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        _goods.active = _data is { isEmpty: false };
        if (_goods.active)
            draw(_data!, _data!.itemMeta!);
        base.onRefresh();
    }

    private void draw(StorageItemData data, ItemMeta item)
    {
        _deeds.show(deedFor(item));
        // Text and action depend on the item, so this button is set up at each drawing and not
        // once with the others. deedFor gives Deed.use only when buffs is not null, which is what
        // the ! relies on.
        if (_deeds.current == Deed.use)
            ButtonHelper.setupButton(_useButton, () => buffs!.tryBuffActivate(item), buffs!.getActivateButtonText(item));
        Rays?.active = _deeds.current == Deed.open; // something is in it
        // The pattern is closed before the &&, so this reads (none or open) and leadsToBoat. A
        // cell with place, use, sendHome or noRoom has no boat button, whatever leadsToBoat would
        // say.
        _loadButton.active = _deeds.current is Deed.none or Deed.open && leadsToBoat(data, item);
        _openButton.x = _loadButton.active ? ASIDE : 0;
        // Both outcomes are written out below, since the same cell may be drawn again for another
        // item and would otherwise keep the larger picture.
        bool isAlone = _deeds.current == Deed.none && !_loadButton.active;
        _content.y = isAlone ? LOWER : 0;
        _content.scaleX = _content.scaleY = isAlone ? LARGER : 1;
        _name.show(GameContext.gameManager.userManager.player.isDeveloper ? $"{data.description} {data.itemID}" : data.description);
        _goods.showOwned(item, data.quantity);
        _goods.picture.grey = _deeds.current == Deed.sendHome;
        // A buff loses the Help flag here, and onMouseClick passes on whether this same mark still
        // has it.
        _goods.mark = item.isBuff ? ItemCell.possible(item) & ~ItemCell.Mark.Help : ItemCell.possible(item);
    }

    /// <summary>
    /// The first test that fits decides, so their order is a rule: what can go home is not looked
    /// up in the shed, and what lies in the shed is not treated as a buff or a box.
    /// </summary>
    protected virtual Deed deedFor(ItemMeta item)
    {
        if (shop.canMoveToFreeToHomeLocation(item))
            return storage.commonStorageEnabled ? Deed.none : Deed.sendHome;
        if (shed.hasObjectInShed(item))
        {
            // The limit comes before the place: a thing at its limit shows the plate even where it
            // could not stand. Below the limit, the wrong location gives none, which still leaves
            // room for the boat button.
            return shop.limitIsReached(item) ? Deed.noRoom
                : item.isAvailableForCurrentLocation(GameContext.gameManager.locationManager.currentLocation.idAsString) ? Deed.place : Deed.none;
        }
        // Without a buff manager both comparisons with true fail, and the answer is none.
        if (item.isBuff)
            return buffs?.getCanActivate(item) == true || buffs?.getCanProlong(item) == true ? Deed.use : Deed.none;
        return storage.canOpenOnLocations(item) ? Deed.open : Deed.none;
    }

    protected virtual bool leadsToBoat(StorageItemData data, ItemMeta item) => canLoad(data, item);

    private void take()
    {
        (parentWindow as StorageWindow)?.goesOn = true;
        StoredThing.place(_data!.itemMeta!);
    }

    private void load()
    {
        // Asked again at the tap, because the boat, the storage and the open places may have
        // changed since the cell was drawn.
        if (canLoad(_data!, _data!.itemMeta!))
            BoatManager.instance.openLoadWindowForItem(_data.itemID);
    }

    /// <summary>The same window takes out what lies in the hold, also while there is nowhere to go.</summary>
    private static bool canLoad(StorageItemData data, ItemMeta item) =>
        item is { canTrip: true, isBuff: false } && !storage.commonStorageEnabled && BoatManager.instance.canUseBoat
        && (hasDestination || BoatManager.instance.getItemQuantity(data.itemID) > 0) && (storage.hasItemInStorage(data.itemID) || shed.hasObjectInShed(item));

    /// <summary>The boat comes some levels before the first island.</summary>
    private static bool hasDestination => GameLocations.LOCATIONS.Exists(static place => place is { id: > -1, isOpen: true } && place.id != GameContext.gameManager.locationManager.currentLocation.id);

    /// <summary>A tap on the picture tells more, and lets the player wish for it or give it away.</summary>
    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // An empty cell does not answer. With a quantity of 0 the control still opens, but without
        // the gift.
        if (_data is { isEmpty: false } data)
            WishHelpPostGiftControl.Create(data.itemMeta, data.iconBundleUrl(), _goods.view.getWorldPosition(), _goods.mark.HasFlag(ItemCell.Mark.Help), gift: data.quantity > 0);
    }

    /// <summary>
    /// Data that is empty, or lacks a description or metadata, matches no search.
    /// </summary>
    public override bool onFilter(string text, object? data) =>
        data is StorageItemData { isEmpty: false, description: { Length: > 0 } name, itemMeta: { } item }
        && LanguageHelper.isNamed(text, name, item.descriptionAcc, item.descriptionAcc2, item.descriptionAcc5);
}
