namespace larkmoor.businesslogic.shootingrange.models;

/// <summary>A prize, and the score that it takes.</summary>
public sealed class ShootingRangeRewardMeta(Json jsonMeta)
{
    public Json jsonMeta { get; } = jsonMeta;
    public int requiredScore { get; } = jsonMeta.getInt("required_score");

    /// <summary>What it brings for certain.</summary>
    public List<RewardItem> certainRewards =>
        GameContext.gameManager.rewardManager.collectAllRequirements(jsonMeta, ShootingRules.REWARD).getPositiveRewardsArray();
}
