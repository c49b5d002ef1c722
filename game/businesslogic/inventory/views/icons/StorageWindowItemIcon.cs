using engine.core.localization;
using larkmoor.world.useractions;

namespace larkmoor.businesslogic.inventory.views.icons;

/// <summary>One kind of thing that the player has, and what he can do with it here.</summary>
public sealed class StorageWindowItemIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 100;

    /// <summary>Without a button the picture stands lower, and larger.</summary>
    private const float LOWER = -24;
    private const float LARGER = 1.15f;

    [Element("content")] private readonly IZephObject _content = null!;
    [Element("anchor_image")] private readonly IZephObject _picture = null!;
    [Element("product_name")] private readonly ITextFieldZephObject _name = null!;
    [Element("product_contain_icon_bg")] private readonly IZephObject _card = null!;
    [Element("storage_white_icon")] private readonly IZephObject _quantity = null!;
    [Element("storage_white_icon_text")] private readonly ITextFieldZephObject _quantityText = null!;
    [Element("green_button")] private readonly IZephObject _placeButton = null!;
    [Element("gray_button")] private readonly IZephObject _homeButton = null!;
    [Element("green_button_small")] private readonly IZephObject _openButton = null!;
    [Element("store_level_paper_bg")] private readonly IZephObject _limit = null!;
    [Element("store_level_paper_bg_text")] private readonly ITextFieldZephObject _limitText = null!;
    [Element("additional_button_list_icon")] private readonly IZephObject _wishMark = null!;
    [Element("additional_button_gift_icon")] private readonly IZephObject _giftMark = null!;
    [Element("additional_button_help_icon")] private readonly IZephObject _helpMark = null!;
    [Element("additional_button_social_icon")] private readonly IZephObject _socialMark = null!;

    private StorageItemData? _data;
    private StateView<Deed> _deeds = null!;

    /// <summary>The one thing that can be done with it from here.</summary>
    private enum Deed
    {
        none,
        sendHome,
        place,
        noRoom,
        open,
    }

    public override string resourcePath => "windows/StorageWindowIcon.json";
    public override IZephObject imageHolder => _picture;
    public override IZephObject onMouseOverObject => _picture;
    public override int? itemID => _data?.itemID;

    private static GameShopUtils shop => GameContext.gameShopUtils;
    private static StorageManager storage => GameContext.gameManager.storageManager;
    private static ShedManager shed => GameContext.gameManager.shedManager!;

    protected override void initResourcesIcon()
    {
        _deeds = new((Deed.sendHome, [_homeButton]), (Deed.place, [_placeButton]), (Deed.noRoom, [_limit]), (Deed.open, [_openButton]));
        ButtonHelper.setupButton(_placeButton, (_, _, _) => place(), GameContext.text["btnGet"]);
        ButtonHelper.setupButton(_homeButton, (_, _, _) => sendHome(), GameContext.text["btnHome"]);
        ButtonHelper.setupButton(_openButton, (_, _, _) => storage.openResourceBox(_data!.itemMeta!), GameContext.text["btnOpen"]);
        _limitText.text = GameContext.text["limit_text_storage"];
    }

    public override void setup(object? data)
    {
        _data = data as StorageItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        var item = _data is { isEmpty: false } ? _data.itemMeta : null;
        _card.active = _picture.active = _name.active = _quantity.active = item != null;
        _deeds.show(item == null ? Deed.none : deedFor(item));
        bool isAlone = _deeds.current == Deed.none;
        _content.y = isAlone ? LOWER : 0;
        _content.scaleX = _content.scaleY = isAlone ? LARGER : 1;
        _helpMark.active = WishHelpPostGiftControl.getStatusHelpButtonVisibility(item);
        _wishMark.active = WishHelpPostGiftControl.getStatusWishButtonVisibility(item);
        _giftMark.active = WishHelpPostGiftControl.getStatusGiftButtonVisibility(item);
        _socialMark.active = WishHelpPostGiftControl.getStatusSocialButtonVisibility(item);
        if (item != null)
            draw(_data!, item);
        base.onRefresh();
    }

    private void draw(StorageItemData data, ItemMeta item)
    {
        _name.text = GameContext.gameManager.userManager.player.isDeveloper ? $"{data.description} {data.itemID}" : data.description;
        _quantityText.text = data.quantity.ToString(CultureInfo.InvariantCulture);
        loadImage(data.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
        if (_deeds.current == Deed.sendHome)
            imageItem?.applyGreyFilter();
        else
            imageItem?.deleteGreyFilter();
        string limit = shop.limitIsReached(item) ? "\n" + shop.limitReachedText(item) : "";
        setTooltip(_picture, $"{data.description}\n\n{data.descriptionText}{limit}", 0, false, Align.LowerLeft);
    }

    private static Deed deedFor(ItemMeta item)
    {
        if (shop.canMoveToFreeToHomeLocation(item))
            return storage.commonStorageEnabled ? Deed.none : Deed.sendHome;
        if (!shed.hasObjectInShed(item))
            return storage.canOpenOnLocations(item) ? Deed.open : Deed.none;
        if (shop.limitIsReached(item))
            return Deed.noRoom;
        return item.isAvailableForCurrentLocation(GameContext.gameManager.locationManager.currentLocation.idAsString) ? Deed.place : Deed.none;
    }

    /// <summary>The thing hangs in the player's hand, over the map.</summary>
    private void place()
    {
        if (!shed.hasObjectInShed(_data!.itemMeta!) || ObjectManager.getObjectBaseCacheById(_data.itemID) is not { } prototype)
            return;
        if (shop.limitIsReached(_data.itemMeta!))
        {
            GameContext.uiContext.showMessage(shop.limitReachedText(_data.itemMeta!));
            return;
        }
        GameContext.world.actionManager.setAction(new LarkmoorUserActionBuyTool(), prototype);
        LarkmoorWindowProvider.instance.closeWindow(LarkmoorWindowProvider.StorageWindow);
    }

    private void sendHome()
    {
        var item = _data!.itemMeta!;
        if (shed.hasObjectInShed(item) ? shed.sendShedItemsHomeFree(item) : storage.sendItemHomeFree(item))
            GameContext.uiContext.showMessage(GameContext.text["productSendedHome"]);
    }

    /// <summary>A tap on the picture tells more, and lets the player wish for it or give it away.</summary>
    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (_data is { isEmpty: false } data && (_helpMark.active || _wishMark.active || _giftMark.active || _socialMark.active))
            WishHelpPostGiftControl.Create(data.itemMeta, data.iconBundleUrl(), _card.getWorldPosition(), _helpMark.active, gift: data.quantity > 0);
    }

    public override bool onFilter(string text, object? data) =>
        data is StorageItemData { isEmpty: false, description: { Length: > 0 } name }
        && LanguageHelper.getCorrectDescriptionForFilter(name).ToLowerInvariant().Contains(text.ToLowerInvariant(), StringComparison.Ordinal);
}
