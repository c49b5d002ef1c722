/*
 * Shows one kind of stored goods and passes the player's clicks on to the boat's code. The base
 * class keeps the data and does the common drawing, while the subclasses name their own elements
 * through the abstract properties and may extend draw. setup takes the data, and onRefresh calls
 * draw only when there is some, else it hides the icon. The buttons are tied in initResourcesIcon
 * to chooseQuantity or moveAll, which work on whatever data the icon holds at the click.
 */
using larkmoor.businesslogic.boat.controllers;

namespace larkmoor.businesslogic.boat.views.icons;

/// <summary>Goods of one kind that lie at the pier or in the hold.</summary>
public abstract class StoredGoodsIcon : GameItemIconBase
{
    private IStoredItemData? _data;

    /// <summary>
    /// These three let layouts with differently named elements share one draw method.
    /// </summary>
    protected abstract ITextFieldZephObject nameText { get; }
    protected abstract ITextFieldZephObject countText { get; }
    protected abstract ITextFieldZephObject weightText { get; }

    public override void setup(object? data)
    {
        // Anything that is not stored goods becomes null, and onRefresh then hides the icon.
        _data = data as IStoredItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        view.active = _data != null;
        if (_data is { } goods)
            draw(goods);
        base.onRefresh();
    }

    protected virtual void draw(IStoredItemData goods)
    {
        nameText.text = goods.description;
        countText.text = goods.currentQuantity.ToString(CultureInfo.InvariantCulture);
        weightText.text = goods.totalWeight.ToString(CultureInfo.InvariantCulture);
        picture!.show(goods.itemMeta);
        setTooltip(picture!.view, goods.descriptionText, align: Align.LowerLeft);
    }

    /// <summary>
    /// Passes only the item's id; the amount is not settled here. It needs data with an item, so it
    /// is meant for a visible icon.
    /// </summary>
    protected void chooseQuantity() => BoatManager.instance.openLoadWindowForItem(_data!.itemMeta!.id);

    /// <summary>
    /// The data knows which way its goods go, so one button serves both sides. Without data nothing
    /// happens.
    /// </summary>
    protected void moveAll() => _data?.loadAllItems();
}

/// <summary>On both sides of the pier: a button moves all of it across.</summary>
public sealed class LoadGoodIcon : StoredGoodsIcon
{
    [Element] private readonly PictureSlot ImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject NameGood = null!;
    [Element] private readonly ITextFieldZephObject TextCount = null!;
    [Element] private readonly ITextFieldZephObject TextWeight = null!;
    [Element] private readonly IZephObject LoadGoodButton = null!;
    [Element] private readonly IZephObject LoadAllGoodsButton = null!;
    [Element("LoadAllGoodsButton/ArrowLeft")] private readonly IZephObject _arrow = null!;

    protected override PictureSlot picture => ImageAnchor;
    protected override ITextFieldZephObject nameText => NameGood;
    protected override ITextFieldZephObject countText => TextCount;
    protected override ITextFieldZephObject weightText => TextWeight;

    protected override void initResourcesIcon()
    {
        ButtonHelper.setupButton(LoadGoodButton, chooseQuantity);
        ButtonHelper.setupButton(LoadAllGoodsButton, moveAll);
    }

    protected override void draw(IStoredItemData goods)
    {
        base.draw(goods);
        // One arrow picture serves both directions: -1 mirrors it. The other case must set 1
        // again, or an icon that is given goods of the other side would keep the mirrored arrow.
        _arrow.scaleX = goods.direction == 1 ? -1 : 1;
    }
}

/// <summary>In the list of all that the boat carries.</summary>
public sealed class LoadedProductIcon : StoredGoodsIcon
{
    [Element] private readonly PictureSlot ImageAnchorView = null!;
    [Element] private readonly ITextFieldZephObject TextItemNameView = null!;
    [Element] private readonly ITextFieldZephObject TextCountView = null!;
    [Element] private readonly ITextFieldZephObject TextWeightView = null!;
    [Element] private readonly IZephObject ButtonLoadUnloadView = null!;

    /// <summary>
    /// Kept from the last draw, because the base class holds its data privately and the click
    /// handler below needs the item.
    /// </summary>
    private ItemMeta? _item;

    protected override PictureSlot picture => ImageAnchorView;
    protected override ITextFieldZephObject nameText => TextItemNameView;
    protected override ITextFieldZephObject countText => TextCountView;
    protected override ITextFieldZephObject weightText => TextWeightView;

    /// <summary>
    /// Here there is only the way through choosing an amount; moving everything at once is left to
    /// LoadGoodIcon.
    /// </summary>
    protected override void initResourcesIcon() => ButtonHelper.setupButton(ButtonLoadUnloadView, chooseQuantity);

    protected override void draw(IStoredItemData goods)
    {
        base.draw(goods);
        _item = goods.itemMeta;
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => WishHelpPostGiftControl.Create(
        _item, GameItemIconBaseDataEntity.pictureOf(_item), picture.view.getWorldPosition(), WishHelpPostGiftControl.getStatusHelpButtonVisibility(_item),
        WishHelpPostGiftControl.getStatusSocialButtonVisibility(_item), WishHelpPostGiftControl.getStatusWishButtonVisibility(_item), false);
}
