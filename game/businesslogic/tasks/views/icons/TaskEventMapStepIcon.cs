using engine.core.managers.taskmanager.entities;

namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>A step of the map that all campaigns without one of their own share. Its number shows where the player is.</summary>
public class TaskEventMapStepIcon(IZephObject view) : EventMapStep(view)
{
    [Element] private readonly IZephObject DoneImage = null!;
    [Element] private readonly IZephObject LockImage = null!;
    [Element] private readonly ITextFieldZephObject NumberLabel = null!;
    [Element] private readonly ITextFieldZephObject NumberShadowLabel = null!;

    protected override IEnumerable<IZephObject> looksOf(TaskState state) => state switch
    {
        TaskState.locked => [LockImage],
        TaskState.active => [NumberLabel, NumberShadowLabel],
        TaskState.completed => [DoneImage],
        _ => [],
    };

    public override void setStepNumber(int stepNumber)
    {
        base.setStepNumber(stepNumber);
        NumberLabel.text = NumberShadowLabel.text = $"{stepNumber}";
    }
}

/// <summary>The last one, with all that the way there brings.</summary>
public sealed class TaskEventMapRewardStepIcon : TaskEventMapStepIcon
{
    [Element] private readonly IZephObject HighlightImage = null!;
    [Element] private readonly IZephObject LeftArrow = null!;
    [Element] private readonly IZephObject RightArrow = null!;
    [Element] private readonly EventMapRewards RewardsAnchor = null!;

    public TaskEventMapRewardStepIcon(IZephObject view) : base(view) => RewardsAnchor.attachArrows(LeftArrow, RightArrow);

    protected override IEnumerable<IZephObject> looksOf(TaskState state) =>
        state == TaskState.active ? [.. base.looksOf(state), HighlightImage] : base.looksOf(state);

    /// <summary>Its rewards say themselves what they are.</summary>
    public override void setTooltip(string tooltipText)
    {
    }

    public void updateRewardsData(IReadOnlyList<TaskEventRewardInfo> rewards, string campaign = "") => RewardsAnchor.show(rewards, click, campaign);
}
