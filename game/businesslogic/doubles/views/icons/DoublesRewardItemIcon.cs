using larkmoor.businesslogic.doubles.models;

namespace larkmoor.businesslogic.doubles.views.icons;

/// <summary>Something that a level brings.</summary>
public sealed class DoublesRewardItemIcon : GameItemIconBase
{
    [Element("ItemIconAnchor")] private readonly PictureSlot _itemIconAnchor = null!;
    [Element("ItemCounter")] private readonly ITextFieldZephObject _itemCounterLabel = null!;
    [Element("PlusIcon")] private readonly IZephObject _plusIcon = null!;

    private DoublesRewardItemData? reward => IconDataEntity as DoublesRewardItemData;

    protected override PictureSlot picture => _itemIconAnchor;
    public override int? itemID => reward?.itemMeta?.id;

    public override void onRefresh()
    {
        if (reward is not { } shown)
        {
            Log.e("No reward data returned from server for Doubles mini game.", LogTag.UI);
            return;
        }
        _itemIconAnchor.show(shown.iconUrl);
        _itemCounterLabel.text = $"x{shown.count}";
        _plusIcon.active = iconIndex > 0;
        setTooltip(_itemIconAnchor.view, shown.about, 1, align: Align.LowerLeft);
        base.onRefresh();
    }
}
