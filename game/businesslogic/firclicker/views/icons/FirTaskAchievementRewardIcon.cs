/*
 * Shows one reward of an achievement as a picture with a count. setup stores the reward data, and
 * onRefresh, the tooltip and itemID all read it from that one field.
 */
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>What an achievement brings, and how much of it.</summary>
public sealed class FirTaskAchievementRewardIcon : GameItemIconBase
{
    [Element] private readonly PictureSlot imageAnchor = null!;
    [Element("rewardsCount")] private readonly ITextFieldZephObject rewardsCountText = null!;

    private FirAchievementRewardIconData? _reward;

    public override int? itemID => _reward?.itemMeta?.id;
    protected override PictureSlot picture => imageAnchor;

    protected override void initResourcesIcon() => setTooltip(imageAnchor.view, () => _reward?.descriptionText ?? "", align: Align.LowerLeft);

    public override void setup(object? data)
    {
        _reward = data as FirAchievementRewardIconData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without a reward the slot is given null and the count becomes an empty text, so nothing
        // remains from an earlier reward.
        imageAnchor.show(_reward?.iconBundleUrl());
        rewardsCountText.text = $"{_reward?.rewardQuantity}";
        base.onRefresh();
    }
}
