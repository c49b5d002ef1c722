/*
 * Wraps one reward for an icon, with its quantity as a long.
 */
namespace larkmoor.businesslogic.doubles.models;

public sealed class DoublesRewardItemData(RewardItem reward) : GameItemIconBaseDataEntity(reward.meta)
{
    public long count { get; set; } = (long)reward.requiredQuantity;
    public string? iconUrl => iconBundleUrl();
}
