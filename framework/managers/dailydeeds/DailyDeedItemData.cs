/*
 * Ties a quest to its set and its goal index there, as DailyDeedsTask.getDeedsData hands them out.
 */
namespace engine.core.managers.dailydeeds;

/// <summary>One deed of a set.</summary>
public sealed class DailyDeedItemData(DailyDeedsTask parent, TaskBase deed, int index) : GameItemIconBaseDataEntity
{
    public TaskBase deedTask { get; } = deed;
    public int deedIndex { get; } = index;
    public DailyDeedsTask dailyDeedsParentTask { get; } = parent;
}
