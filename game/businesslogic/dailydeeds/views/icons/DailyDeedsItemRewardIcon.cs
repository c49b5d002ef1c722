/*
 * Shows one reward on a deed card and passes a click on to the callback that came with it.
 */
using engine.core.managers.dailydeeds;

namespace larkmoor.businesslogic.dailydeeds.views.icons;

/// <summary>What a deed brings. A click takes it.</summary>
public sealed class DailyDeedsItemRewardIcon : DailyDeedsRewardIconBase<DailyDeedRewardData>
{
    public override IZephObject onMouseOverObject => view;

    public override void onRefresh()
    {
        if (reward is not { } given)
        {
            Log.w("No data passed to DailyDeedsItemRewardIcon.", LogTag.UI);
            return;
        }
        show(given.itemMeta?.iconName, given.count, given.canBeTaken ? null : () => given.about);
        base.onRefresh();
    }

    /// <summary>
    /// No check is made here: the callback itself decides whether the deed can be taken.
    /// </summary>
    protected override void onMouseClick(IZephObject element, float x, float y) => reward?.onClickCallback?.Invoke(null);
}
