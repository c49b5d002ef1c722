namespace larkmoor.businesslogic.bubbles.views.icons;

/// <summary>Something that the stars bring.</summary>
public sealed class BubblesRewardIcon : GameItemIconBase
{
    [Element("ButtonPlus")] private readonly IZephObject _plus = null!;
    [Element("ImageBack/ImageAnchor")] private readonly PictureSlot _imageAnchor = null!;
    [Element("TextCount")] private readonly ITextFieldZephObject _textCount = null!;

    private RewardItem? reward => IconDataEntity as RewardItem;

    protected override PictureSlot picture => _imageAnchor;
    public override int? itemID => reward?.meta?.id;

    public override void onRefresh()
    {
        if (reward is { meta: { } item } shown)
        {
            _textCount.text = shown.requiredQuantity.ToString(CultureInfo.InvariantCulture);
            _plus.active = iconIndex > 0;
            _imageAnchor.show(item);
            setTooltip(_imageAnchor.view, item.about, 1, align: Align.LowerLeft);
        }
        base.onRefresh();
    }
}
