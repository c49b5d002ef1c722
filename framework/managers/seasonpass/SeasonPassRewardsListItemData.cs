namespace engine.core.managers.seasonpass;

/// <summary>All that a season brings of one thing, on one side of the ladder.</summary>
public sealed class SeasonPassRewardsListItemData(ItemMeta? item, long quantity, bool canTakeReward, bool isGoldReward) : GameItemIconBaseDataEntity(item)
{
    public long quantity { get; set; } = quantity;
    public bool canTakeReward { get; } = canTakeReward;
    public bool isGoldReward { get; } = isGoldReward;
}
