namespace engine.core.managers.seasonpass;

/// <summary>A step of the ladder: what it brings to everybody, and what to who has the golden pass.</summary>
public sealed class SeasonPassPairRewardItemData(
    int rewardPointsQuantity, int leftBorderRewardPoints, int rightBorderRewardPoints, RewardItem? goldenReward, RewardItem? reward,
    Action<string, string, IZephObject>? mouseOverHandler, Action? mouseOutHandler, string correctRewardActionName, string correctGoldenRewardActionName)
    : GameItemIconBaseDataEntity
{
    public int rewardPointsQuantity { get; } = rewardPointsQuantity;

    /// <summary>Half the way from and to the steps beside it.</summary>
    public int leftBorderRewardPoints { get; } = leftBorderRewardPoints;
    public int rightBorderRewardPoints { get; } = rightBorderRewardPoints;
    public RewardItem? goldenReward { get; } = goldenReward;
    public RewardItem? reward { get; } = reward;
    public string correctRewardActionName { get; } = correctRewardActionName;
    public string correctGoldenRewardActionName { get; } = correctGoldenRewardActionName;

    /// <inheritdoc cref="SeasonTaskModel.mouseOverHandler"/>
    public Action<string, string, IZephObject>? mouseOverHandler { get; set; } = mouseOverHandler;
    public Action? mouseOutHandler { get; set; } = mouseOutHandler;
}
