using engine.core.managers.taskmanager.entities;

namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>A step of a map that was drawn for one campaign.</summary>
public class CustomTaskEventMapStepIcon(IZephObject view) : EventMapStep(view)
{
    [Element] private readonly IZephObject PassedTaskImage = null!;
    [Element] private readonly IZephObject LockedTaskImage = null!;
    [Element] private readonly IZephObject ActiveTaskImage = null!;

    protected override IEnumerable<IZephObject> looksOf(TaskState state) => state switch
    {
        TaskState.locked => [LockedTaskImage],
        TaskState.active => [ActiveTaskImage],
        TaskState.completed => [PassedTaskImage],
        _ => [],
    };
}

/// <summary>The last one, with all that the way there brings.</summary>
public sealed class CustomTaskEventMapRewardStepIcon(IZephObject view) : CustomTaskEventMapStepIcon(view)
{
    [Element] private readonly EventMapRewards RewardsAnchor = null!;

    /// <summary>Its rewards say themselves what they are.</summary>
    public override void setTooltip(string tooltipText)
    {
    }

    public void updateRewardsData(IReadOnlyList<TaskEventRewardInfo> rewards) => RewardsAnchor.show(rewards, click);
}
