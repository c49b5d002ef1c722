/*
 * Shows one part of a relic with its picture, its count and a button to make it. setup turns the
 * data into a RelicItem, and onRefresh draws from both: the RelicItem answers for the state, the
 * data for the numbers. A click on the icon explains why a part can't be made, while the button
 * leads to the workshop or to the shop.
 */
using larkmoor.businesslogic.relics.models;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.businesslogic.relics.views.icons;

/// <summary>A part of a relic. Some have to turn up, others can be made.</summary>
public sealed class RelicPartItemIcon : GameItemIconBase
{
    private const string WORKSHOP = "farmhouse_factory";
    private const float PICTURE_SIZE = 100;

    [Element("ButtonMake")] private readonly IZephObject _buttonMake = null!;
    [Element("AnchorImage")] private readonly IZephObject _anchorImage = null!;
    [Element("IconDone")] private readonly IZephObject _iconDone = null!;
    [Element("TextCurrentQuantity")] private readonly ITextFieldZephObject _textCurrentQuantity = null!;
    [Element("TextRequiredQuantity")] private readonly ITextFieldZephObject _textRequiredQuantity = null!;

    private RelicPartItemData? _data;
    private RelicItem? _relicItem;

    public override string resourceClass => "RelicPartIcon";
    public override IZephObject imageHolder => _anchorImage;
    public override IZephObject onMouseOverObject => _anchorImage;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        ButtonHelper.setupButton(_buttonMake, make, GameContext.text["btnDo"]);
    }

    public override void setup(object? data)
    {
        _data = data as RelicPartItemData;
        // Made before base.setup so that a refresh from there on finds it. It is null when the
        // data is of another type or has no item meta, and then drawing and clicks do nothing.
        _relicItem = _data?.itemMeta is { } item ? new RelicItem(item.itemName, _data.requiredQuantity) : null;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_relicItem is { } part)
            draw(part);
        base.onRefresh();
    }

    private void draw(RelicItem part)
    {
        bool isActive = part.isActive, isDone = part.isCompleted;
        _iconDone.active = isDone;
        _textCurrentQuantity.active = _textRequiredQuantity.active = isActive;
        // The counts show for every active part, the button only for an active one that can be
        // crafted.
        _buttonMake.active = isActive && part.canBeCrafted;
        _textCurrentQuantity.text = $"{_data!.currentQuantity}";
        _textRequiredQuantity.text = $"/{_data.requiredQuantity}";
        loadImage(_data.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
        setTooltip(_anchorImage, () => $"{part.itemMeta.description}\n{part.descriptionText}", 1, align: Align.LowerLeft);
        // Only a part that is neither active nor done turns grey. The filter is also taken off
        // explicitly, because the same icon can be drawn again after the state has changed.
        if (isActive || isDone)
            imageItem?.deleteGreyFilter();
        else
            imageItem?.applyGreyFilter();
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // A part that can be made now has its button for that, so the click stays silent.
        if (_relicItem is { } part && !(part.isActive && part.canBeCrafted))
            part.showLockedMessage();
    }

    private void make()
    {
        if (GameContext.world.objects.getFirstByItemName(WORKSHOP) is { } workshop)
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.FactoryWindow, new() { ["target"] = workshop, ["opened_for_relic"] = _data?.parentRelic });
        else // it has to be built first
            TaskHelper.openShopOn(WORKSHOP);
    }

    public override void destroy()
    {
        ButtonHelper.cleanUpButton(_buttonMake);
        base.destroy();
    }
}
