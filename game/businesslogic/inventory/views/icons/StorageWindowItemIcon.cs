using System.Globalization;
using engine.core;
using engine.core.gameobject.core;
using engine.core.interfaces;
using engine.core.managers.inventory;
using engine.core.ui;
using engine.core.ui.icons.bases;
using engine.core.ui.layout;
using engine.core.ui.utils;
using larkmoor.ui.windows;
using larkmoor.world.useractions;

namespace larkmoor.businesslogic.inventory.views.icons;

/// <summary>One kind of thing that the player has, and what he can do with it here.</summary>
public sealed class StorageWindowItemIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 100;

    [Element("anchor_image")] private readonly IZephObject _picture = null!;
    [Element("product_name")] private readonly ITextFieldZephObject _name = null!;
    [Element("product_contain_icon_bg")] private readonly IZephObject _card = null!;
    [Element("storage_white_icon")] private readonly IZephObject _quantity = null!;
    [Element("storage_white_icon_text")] private readonly ITextFieldZephObject _quantityText = null!;
    [Element("green_button")] private readonly IZephObject _placeButton = null!;
    [Element("store_level_paper_bg")] private readonly IZephObject _limit = null!;
    [Element("store_level_paper_bg_text")] private readonly ITextFieldZephObject _limitText = null!;

    private StorageItemData? _data;

    public override string resourcePath => "windows/StorageWindowIcon.json";
    public override IZephObject imageHolder => _picture;
    public override IZephObject onMouseOverObject => _picture;
    public override int? itemID => _data?.itemID;

    private bool isInShed => _data is { isEmpty: false, itemMeta: { } item } && GameContext.gameManager.shedManager!.hasObjectInShed(item);

    protected override void initResourcesIcon()
    {
        ButtonHelper.setupButton(_placeButton, (_, _, _) => place(), GameContext.text["btnGet"]);
        _limitText.text = GameContext.text["limit_text_storage"];
    }

    public override void setup(object? data)
    {
        _data = data as StorageItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        bool isFull = _data is { isEmpty: false, itemMeta: not null };
        _card.active = _picture.active = _name.active = _quantity.active = isFull;
        _placeButton.active = _limit.active = false;
        if (isFull)
            draw(_data!);
        base.onRefresh();
    }

    private void draw(StorageItemData data)
    {
        _name.text = data.description;
        _quantityText.text = data.quantity.ToString(CultureInfo.InvariantCulture);
        loadImage(data.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
        setTooltip(_picture, $"{data.description}\n\n{data.descriptionText}", 0, false, Align.LowerLeft);
        if (!isInShed)
            return;
        bool isLimitReached = GameContext.gameShopUtils?.getDependencyObjectStatus(data.itemMeta!) == false;
        _limit.active = isLimitReached;
        _placeButton.active = !isLimitReached;
    }

    /// <summary>The thing hangs in the player's hand, over the map.</summary>
    private void place()
    {
        if (!isInShed || ObjectManager.getObjectBaseCacheById(_data!.itemID) is not { } prototype)
            return;
        GameContext.world.actionManager.setAction(new LarkmoorUserActionBuyTool(), prototype);
        LarkmoorWindowProvider.instance.closeWindow(LarkmoorWindowProvider.StorageWindow);
    }

    public override bool onFilter(string text, object? data) =>
        data is StorageItemData { isEmpty: false, description: { Length: > 0 } name }
        && name.ToLowerInvariant().Contains(text.ToLowerInvariant(), StringComparison.Ordinal);
}
