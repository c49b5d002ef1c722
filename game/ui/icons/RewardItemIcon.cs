/*
 * Draws the reward that it gets as IconDataEntity: a refresh reads its meta and hides the view if
 * that is missing. Subclasses can change the picture's size and the hint without touching the
 * refresh.
 */
namespace larkmoor.ui.icons;

/// <summary>A reward: its picture and how much of it there is.</summary>
public class RewardItemIcon : GameItemIconBase
{
    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element("Text")] private readonly ITextFieldZephObject TextItemCount = null!;

    protected virtual float pictureSize => 50;
    protected virtual string hint(ItemMeta item) => item.description ?? "";

    public RewardItem? rewardItem => IconDataEntity as RewardItem;
    public override int? itemID => rewardItem?.meta?.id;
    public override IZephObject imageHolder => ImageAnchor;

    public override void onRefresh()
    {
        var item = rewardItem?.meta;
        view.active = item != null;
        loadImage(ResourcePaths.getItemBundleSpecificUrl(item?.iconName), pictureSize, pictureSize);
        // The cast drops a fraction, should there be one; a missing reward counts as 0.
        TextItemCount.text = "+" + NumberHelper.formatToShortForm((long)(rewardItem?.requiredQuantity ?? 0));
        setTooltip(ImageAnchor, item is null ? null : () => hint(item), 1, align: Align.LowerLeft);
        base.onRefresh();
    }
}
