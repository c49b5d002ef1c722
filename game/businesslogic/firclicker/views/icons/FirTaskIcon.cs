/*
 * Shows one order of the park as an empty slot, a wait for the next order, or a running task with
 * its progress. onRefresh first stops the countdown and hides the changing parts, then draw picks
 * one of the three and turns on what it needs. The name's height is settled last, since it depends
 * on what draw has made visible. Selecting the icon lights it and clears the order's new mark;
 * removal from the scene stops the countdown.
 */
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>An order on the park's board: how far it is, or when somebody else will want something.</summary>
public sealed class FirTaskIcon : FirCardIcon
{
    [Element] private readonly IZephObject iconContainer = null!;
    [Element("iconContainer/imageAnchor")] private readonly PictureSlot imageAnchor = null!;
    [Element] private readonly ITextFieldZephObject taskNameText = null!;
    [Element("timer")] private readonly IZephObject timerContainer = null!;
    [Element("timer/timerText")] private readonly ITextFieldZephObject timerText = null!;
    [Element] private readonly IZephObject progressBarContainer = null!;
    [Element("progressBarContainer/progressFill")] private readonly IZephObject progressFill = null!;
    [Element("progressBarContainer/progressText")] private readonly ITextFieldZephObject progressText = null!;
    [Element] private readonly IZephObject doneIcon = null!;
    [Element("warningIcon")] private readonly Plate newIcon = null!;
    [Element] private readonly IZephObject selectorLight = null!;

    private float _startProgressWidth;
    private float _nameOverBar;

    public FirTaskIconData? taskData { get; private set; }

    protected override PictureSlot picture => imageAnchor;

    /// <summary>
    /// Both values are the layout's own and have to be read before the first refresh, because
    /// onRefresh moves the name and fillTo works on the bar.
    /// </summary>
    protected override void initResourcesIcon() => (_startProgressWidth, _nameOverBar) = (progressFill.width, taskNameText.y);

    public override void setup(object? data)
    {
        taskData = data as FirTaskIconData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // A countdown from the previous data would otherwise go on writing into timerText and hide
        // the timer when it ended.
        CountDown.stop(timerText);
        // The selection light goes out here too; in this class only onSelect turns it on.
        timerContainer.active = progressBarContainer.active = doneIcon.active = iconContainer.active = selectorLight.active = false;
        newIcon.show(null);
        if (taskData is { } shown)
            draw(shown);
        taskNameText.y = timerContainer.active || progressBarContainer.active ? _nameOverBar : 0; // with nothing below it stands in the middle
        base.onRefresh();
    }

    private void draw(FirTaskIconData shown)
    {
        var quest = shown.task is { isTaskCompleted: true } ? null : shown.task; // the answer with the next one is on its way
        // Counts as having no orders if the slot is empty, or if no wait is running and the task
        // has no counters. A missing or completed task doesn't match the second test and goes on
        // to the next branch.
        if (shown.isEmptySlot || (!shown.needTimer && quest is { taskCounters.Count: 0 }))
        {
            taskNameText.text = GameContext.text["no_orders"];
        }
        else if (shown.needTimer || quest == null)
        {
            taskNameText.text = GameContext.text["fir_clicker_new_task_tooltip"];
            // Reached with needTimer false as well, when the task is missing or completed; then
            // only the text announcing a new order is shown.
            timerContainer.active = shown.needTimer;
            if (shown.needTimer)
                CountDown.start(timerText, new Moment(shown.order.refreshTime - 1000), onEnd: () => timerContainer.active = false);
        }
        else
        {
            taskNameText.text = shown.taskName;
            iconContainer.active = progressBarContainer.active = true;
            imageAnchor.show(shown.rewardIconPath);
            doneIcon.active = quest.canCompleteTask;
            newIcon.show(shown.needNewIcon ? "!" : null);
            setProgressbar(quest);
        }
    }

    private void setProgressbar(TaskBase quest)
    {
        // Only the first goal is shown, even if the task has more.
        int current = quest.goalCurrent(0), required = quest.goalRequired(0);
        progressText.text = $"{current}/{required}";
        // The cast keeps the fraction, so 3 of 12 fills a quarter of the bar. A requirement of 0
        // is raised to 1 to avoid dividing by zero.
        progressFill.fillTo(_startProgressWidth, (float)current / Math.Max(required, 1));
    }

    public override void onRemoveFromScene()
    {
        CountDown.stop(timerText);
        base.onRemoveFromScene();
    }

    /// <summary>Whoever looks at it knows it.</summary>
    public override void onSelect()
    {
        base.onSelect();
        selectorLight.active = true;
        // Cleared in the order itself, not just on this icon; without data nothing is written.
        taskData?.order.isNewOrder = false;
        newIcon.active = false;
    }

    public override void onUnSelect()
    {
        base.onUnSelect();
        selectorLight.active = false;
    }
}
