/*
 * Shows the picture of a reward, its quantity and a tooltip about the item. Data goes through
 * setup to the base class and is read back by rewardItem, which is null for another type;
 * onRefresh then warns and draws nothing. Subclasses can change the picture size and the tooltip
 * without touching the refresh.
 */
namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>Something that a quest brings, and how much of it.</summary>
public class TaskRewardItemIcon : GameItemIconBase
{
    [Element] private readonly IZephObject ItemIconAnchor = null!;
    [Element] private readonly ITextFieldZephObject ItemQuantityLabel = null!;

    protected virtual float ITEM_ICON_WIDTH => 45;
    protected virtual float ITEM_ICON_HEIGHT => 45;

    public RewardItem? rewardItem => IconDataEntity as RewardItem;
    public override int? itemID => rewardItem?.meta?.id;
    public override IZephObject imageHolder => ItemIconAnchor;

    public override void setup(object? data)
    {
        if (data is RewardItem)
            base.setup(data);
        else
            Log.w("Invalid data passed to TaskRewardItemIcon.", LogTag.UI);
    }

    public override void onRefresh()
    {
        if (rewardItem?.meta is not { } item)
        {
            Log.w("No data passed to TaskRewardItemIcon.", LogTag.UI);
            return;
        }
        loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), ITEM_ICON_WIDTH, ITEM_ICON_HEIGHT);
        // The cast drops a fraction before the number is shortened, so 2.7 would read +2.
        ItemQuantityLabel.text = "+" + NumberHelper.formatToShortForm((long)rewardItem.requiredQuantity);
        setTooltip(item);
        base.onRefresh();
    }

    protected virtual void setTooltip(ItemMeta item) => setTooltip(view, item.about, align: Align.LowerLeft);
}
