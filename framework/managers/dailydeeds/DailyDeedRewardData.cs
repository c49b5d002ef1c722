namespace engine.core.managers.dailydeeds;

/// <summary>What a deed brings, and what happens when the player reaches for it.</summary>
public sealed class DailyDeedRewardData(ItemMeta? item, long count, bool canBeTaken, Action<Dictionary<string, object?>?>? onClickCallback) : GameItemIconBaseDataEntity(item)
{
    public long count { get; } = count;
    public bool canBeTaken { get; } = canBeTaken;
    public Action<Dictionary<string, object?>?>? onClickCallback { get; } = onClickCallback;
}
