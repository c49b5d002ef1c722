/*
 * Shows one consumable of the Doubles game as a picture with a count beside its maximum, and a
 * tooltip about it. Each refresh rewrites everything from the data entity; if that is of another
 * kind, an error is logged and the cell stays as it was.
 */
using larkmoor.businesslogic.doubles.models;

namespace larkmoor.businesslogic.doubles.views.icons;

/// <summary>Something that is used up in the game, and how much of it there is.</summary>
public sealed class DoublesStatItemIcon : GameItemIconBase
{
    private const string COLOR_HAS_ITEM = "#5c3826ff", COLOR_NO_ITEM = "#fc2e36ff";

    [Element("IconAnchor")] private readonly PictureSlot _itemIconAnchor = null!;
    [Element("CurrentCounter")] private readonly ITextFieldZephObject _currentCountLabel = null!;
    [Element("MaximalCounter")] private readonly ITextFieldZephObject _maxCountLabel = null!;

    protected override PictureSlot picture => _itemIconAnchor;

    public override void onRefresh()
    {
        if (IconDataEntity is not DoublesStatItemData shown)
        {
            Log.e("No stats data returned from server for Doubles mini game.", LogTag.UI);
            return;
        }
        _itemIconAnchor.show(shown.iconUrl);
        // The slash belongs to this label, so 2 of 5 is "2" in one field and "/5" in the other,
        // and only the first changes colour.
        _maxCountLabel.text = $"/{shown.maxCount}";
        _currentCountLabel.text = $"{shown.currentCount}";
        _currentCountLabel.color = shown.currentCount == 0 ? COLOR_NO_ITEM : COLOR_HAS_ITEM;
        setTooltip(_itemIconAnchor.view, shown.about, 1, align: Align.LowerLeft);
        base.onRefresh();
    }
}
