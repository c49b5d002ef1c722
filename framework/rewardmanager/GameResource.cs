namespace engine.core.rewardmanager;

/// <summary>
/// Something that is counted for the player: where its amount stands, and what a reward does to it. Each feature
/// registers its own with the reward manager.
/// </summary>
public sealed record GameResource(string name)
{
    public Func<long>? read { get; init; }

    /// <summary>Gets the reward and its whole quantity, below 0 for a cost.</summary>
    public Action<RewardItem, int>? add { get; init; }
}
