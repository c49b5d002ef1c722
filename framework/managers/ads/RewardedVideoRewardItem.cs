namespace engine.core.managers.ads;

/// <summary>What a film pays. One that was only previewed has the id -1.</summary>
public sealed class RewardedVideoRewardItem(int id)
{
    public int id { get; set; } = id;
    public List<RewardData> items { get; private set; } = [];

    /// <summary>What windows show: an item that comes twice, once.</summary>
    public Dictionary<string, int> visitFriendsBonusWindowData => RewardData.countsOf(items);

    public void loadState(Json rewards) => items = RewardedVideoRewardsController.listOf(rewards);

    public void loadState(List<RewardData> rewards) => items = rewards;
}
