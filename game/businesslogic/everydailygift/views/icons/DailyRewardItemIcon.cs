/*
 * Shows one reward with its picture, count and tooltip, both in the bubbles of the days and in
 * that of the chest.
 */
namespace larkmoor.businesslogic.everydailygift.views.icons;

/// <summary>Something that a day brings.</summary>
public sealed class DailyRewardItemIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 70;

    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element("Text")] private readonly ITextFieldZephObject TextItemCount = null!;

    public override IZephObject imageHolder => ImageAnchor;
    public RewardItem? rewardItem => IconDataEntity as RewardItem;

    public override void onRefresh()
    {
        // A cell without a reward, or whose reward has no meta, ends here, before the base is
        // refreshed.
        if (rewardItem is not { meta: { } item } reward)
            return;
        setTooltip(ImageAnchor, item.description ?? "", align: Align.LowerLeft);
        loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE);
        // The escape is the Cyrillic letter that looks like an x, used as a times sign before the
        // count.
        TextItemCount.text = "\u0445" + NumberHelper.formatToShortForm((long)reward.requiredQuantity);
        base.onRefresh();
    }
}
