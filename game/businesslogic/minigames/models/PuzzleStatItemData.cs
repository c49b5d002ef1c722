namespace larkmoor.businesslogic.minigames.models;

/// <summary>How many the player has of something, and how many he can have.</summary>
public abstract class PuzzleStatItemData(ItemMeta item, long currentCount, long maxCount) : GameItemIconBaseDataEntity(item)
{
    public long currentCount { get; } = currentCount;
    public long maxCount { get; } = maxCount;
    public string? iconUrl => iconBundleUrl();
}
