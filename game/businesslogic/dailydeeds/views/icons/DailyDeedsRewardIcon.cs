/*
 * Shows one item of a whole set's bonus, with its quantity and a tooltip.
 */
namespace larkmoor.businesslogic.dailydeeds.views.icons;

/// <summary>What a whole set brings.</summary>
public sealed class DailyDeedsRewardIcon : DailyDeedsRewardIconBase<RewardItem>
{
    public override void onRefresh()
    {
        // A reward without meta counts as no data.
        if (reward is not { meta: { } item })
        {
            Log.w("No data passed to DailyDeedsRewardIcon.", LogTag.UI);
            return;
        }
        show(item.iconName, (long)reward.requiredQuantity, () => item.about);
        base.onRefresh();
    }
}
