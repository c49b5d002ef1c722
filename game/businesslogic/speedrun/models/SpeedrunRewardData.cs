/*
 * Wraps one stage for the icon panels: the prizes are turned into RewardData once, on
 * construction, so the stage must have read its configuration before, while tooltip and picture
 * are read from the stage on each call.
 */
namespace larkmoor.businesslogic.speedrun.models;

/// <summary>A stage as its icon shows it.</summary>
public sealed class SpeedrunRewardData(SpeedrunReward stage, Action<SpeedrunRewardData> onClickCallback) : GameItemIconBaseDataEntity
{
    public SpeedrunReward speedrunReward { get; } = stage;
    public List<RewardData> rewardsForStep { get; } = [.. (stage.rewards ?? []).Select(reward => new RewardData(reward.meta, (long)reward.requiredQuantity))];
    public Action<SpeedrunRewardData> onClickCallback { get; } = onClickCallback;

    public override string description => GameContext.text["UIRewardTaskMap"];
    public override string descriptionText => speedrunReward.tooltipText;
    public override string? iconBundleUrl(ItemMeta? meta = null) => speedrunReward.iconPath;
}
