/*
 * Draws a possible reward from a FirGiftsRewardsIconData: its picture, its quantity or range, and
 * a tooltip.
 */
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>One thing that a gift box may hold.</summary>
public sealed class FirGiftRewardIcon : GameItemIconBase
{
    [Element] private readonly PictureSlot imageAnchor = null!;
    [Element] private readonly ITextFieldZephObject rewardQuantityText = null!;

    public override string resourceClass => "FirGiftWindowRewardIcon";
    /// <summary>
    /// Null when the cell holds no reward of the expected type.
    /// </summary>
    public override int? itemID => (IconDataEntity as FirGiftsRewardsIconData)?.itemMeta?.id;
    protected override PictureSlot picture => imageAnchor;

    public override void onRefresh()
    {
        if (IconDataEntity is FirGiftsRewardsIconData reward)
        {
            imageAnchor.show(reward.iconBundleUrl());
            // A maximum below 1 means a fixed quantity: 3 and 0 give "3", while 1 and 5 give
            // "1-5".
            rewardQuantityText.text = reward.maxQuantity < 1 ? $"{reward.minQuantity}" : $"{reward.minQuantity}-{reward.maxQuantity}";
            setTooltip(imageAnchor.view, reward.about, align: Align.LowerLeft);
        }
        base.onRefresh();
    }
}
