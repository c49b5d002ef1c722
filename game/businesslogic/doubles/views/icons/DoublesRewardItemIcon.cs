/*
 * Draws one reward of a level, with its picture, its count and a plus sign that joins it to the
 * reward before it.
 */
using larkmoor.businesslogic.doubles.models;
using larkmoor.businesslogic.minigames.views;

namespace larkmoor.businesslogic.doubles.views.icons;

/// <summary>Something that a level brings.</summary>
public sealed class DoublesRewardItemIcon : PuzzleRewardIcon
{
    [Element("ItemIconAnchor")] private readonly PictureSlot _itemIconAnchor = null!;
    [Element("ItemCounter")] private readonly ITextFieldZephObject _itemCounterLabel = null!;
    [Element("PlusIcon")] private readonly IZephObject _plusIcon = null!;

    private DoublesRewardItemData? reward => IconDataEntity as DoublesRewardItemData;

    protected override PictureSlot picture => _itemIconAnchor;
    protected override ItemMeta? item => reward?.itemMeta;

    public override void onRefresh()
    {
        if (reward is not { } shown)
        {
            Log.e("No reward data returned from server for Doubles mini game.", LogTag.UI);
            return;
        }
        show(_itemCounterLabel, $"x{shown.count}", _plusIcon);
        // Comes after show, which is handed the plus icon too, so that this choice stands. With
        // four items to a page, icons 0 and 4 have no plus, 1 to 3 do.
        _plusIcon.active = iconIndex % infiniteScroll!.itemsPerPage > 0; // the edge of a page would cut it
        base.onRefresh();
    }
}
