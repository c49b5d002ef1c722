/*
 * Draws one reward with its picture and the quantity required; the base class gets the item and
 * the picture slot through the overridden properties.
 */
using larkmoor.businesslogic.minigames.views;

namespace larkmoor.businesslogic.bubbles.views.icons;

/// <summary>Something that the stars bring.</summary>
public sealed class BubblesRewardIcon : PuzzleRewardIcon
{
    [Element("ButtonPlus")] private readonly IZephObject _plus = null!;
    [Element("ImageBack/ImageAnchor")] private readonly PictureSlot _imageAnchor = null!;
    [Element("TextCount")] private readonly ITextFieldZephObject _textCount = null!;

    private RewardItem? reward => IconDataEntity as RewardItem;

    protected override PictureSlot picture => _imageAnchor;
    protected override ItemMeta? item => reward?.meta;

    public override void onRefresh()
    {
        // Data that isn't a RewardItem leaves the count untouched, but the base refresh still
        // runs.
        if (reward != null)
            show(_textCount, reward.requiredQuantity.ToString(CultureInfo.InvariantCulture), _plus);
        base.onRefresh();
    }
}
