/*
 * Gives EventMapWindow a fixed map whose steps and arrows are part of the window's own layout, so
 * nothing has to be loaded before it can be drawn or pointed at. Clicks on the steps go to the
 * base.
 */
using engine.core.managers.taskmanager.entities;
using larkmoor.businesslogic.tasks.views.icons;

namespace larkmoor.businesslogic.tasks.views;

/// <summary>The map with six steps and a great one at the end, over the picture of the quest that is next.</summary>
public sealed class TaskEventMapWindow : EventMapWindow
{
    private const int STEPS = 6;

    [Element("MapContainer/Step{0}", STEPS)] private readonly TaskEventMapStepIcon[] _steps = null!;
    [Element("MapContainer/Step{0}Path", STEPS)] private readonly TaskEventMapArrowIcon[] _arrows = null!;
    [Element("MapContainer/RewardPanel")] private readonly TaskEventMapRewardStepIcon _rewardStep = null!;

    /// <summary>
    /// Built at the first read, which must come after the elements are bound, and kept. Seven
    /// quests fill it with the last on the reward panel; with four, that panel shows the rewards
    /// but stays a locked step.
    /// </summary>
    protected override IReadOnlyList<EventMapStep> steps => field ??= [.. _steps, _rewardStep];
    /// <summary>
    /// The reward step has index 6 and no way behind it; skipping six leaves nothing, where an
    /// index would throw.
    /// </summary>
    protected override IEnumerable<TaskEventMapArrowIcon> arrowsBehind(int step) => _arrows.Skip(step).Take(1);
    protected override IZephObject? rewardPanel => _rewardStep.view;
    protected override void showRewards(IReadOnlyList<TaskEventRewardInfo> rewards) => _rewardStep.updateRewardsData(rewards, eventName);
    protected override string? hintOf(TaskBase task) => null;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        foreach (var step in steps)
            step.onClick += onTaskStepClick;
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        showRewardArrow();
    }

    /// <summary>There is room to say what the step will bring.</summary>
    protected override string tooltipOf(TaskBase task, TaskState state) =>
        state != TaskState.completed && ObjectManager.getMetaByName(task.taskData.itemOnMap) is { } item
            ? $"{base.tooltipOf(task, state)}\n{GameContext.text["taskEventMapWindowStepReward"]}\n{item.about}"
            : base.tooltipOf(task, state);
}
