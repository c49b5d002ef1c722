/*
 * Carries one achievement reward to an icon, with its quantity cut to a whole number.
 */
namespace larkmoor.businesslogic.firclicker.models;

/// <summary>What an achievement brings.</summary>
public sealed class FirAchievementRewardIconData(RewardItem reward) : GameItemIconBaseDataEntity(reward.meta)
{
    public long rewardQuantity { get; } = (long)reward.requiredQuantity;
}
