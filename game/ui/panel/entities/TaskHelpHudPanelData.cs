namespace larkmoor.ui.panel.entities;

/// <summary>The goal of which the farm's screen speaks. The help controller fills it, the card shows it.</summary>
public sealed class TaskHelpHudPanelData
{
    private TaskBase? _task;
    private int _taskGoalIndex;

    public TaskHelpHudPanelData() => GameRoot.onlyOne<TaskHelpHudPanelData>();

    public static TaskHelpHudPanelData instance => GameRoot.single<TaskHelpHudPanelData>();

    public TaskHelpHudPanelState state { get; set; } = TaskHelpHudPanelState.STATE_EMPTY;
    public TaskHelpHudPanelAlign align { get; set; } = TaskHelpHudPanelAlign.ALIGN_BOTTOM_CENTER;

    /// <summary>The player is being led to it.</summary>
    public bool isHelpRunning { get; set; }

    public int requiredQuantity => _task?.goalRequired(_taskGoalIndex) ?? 0;
    public int currentQuantity => _task?.goalCurrent(_taskGoalIndex) ?? 0;
    public string? iconPath => _task?.goalIconPath(_taskGoalIndex);
    public string description => _task?.goalDescription(_taskGoalIndex) ?? "";

    public void setTask(TaskBase task) => _task = task;
    public void setGoal(int index) => _taskGoalIndex = index;

    /// <summary>Who takes the rewards wants to see them: that is done in the quest's window.</summary>
    public void processComplete()
    {
    }

    public void processHelp()
    {
        if (_task?.goal(_taskGoalIndex) is { } goal)
            LarkmoorTaskHelpController.instance.process(goal);
    }
}
