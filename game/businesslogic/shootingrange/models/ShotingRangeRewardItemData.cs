namespace larkmoor.businesslogic.shootingrange.models;

/// <summary>A prize as its icon shows it; without one the cell is empty.</summary>
public sealed class ShotingRangeRewardItemData(ShootingRangeRewardMeta? shootingRangeRewardMeta = null) : GameItemIconBaseDataEntity
{
    public ShootingRangeRewardMeta? shootingRangeRewardMeta { get; } = shootingRangeRewardMeta;
    public RewardItem? reward { get; } = shootingRangeRewardMeta?.certainRewards.FirstOrDefault();
    public int requiredScore => shootingRangeRewardMeta?.requiredScore ?? 0;
    public int? itemID => reward?.meta?.id;
}
