using engine.core.tasks;
using larkmoor.businesslogic.tasks.models;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>Who leads the player to his goals on the farm.</summary>
public sealed partial class LarkmoorTaskHelpController : TaskHelpController
{
    public LarkmoorTaskHelpController()
    {
        _eventHandler = new LarkmoorTaskHelpEventHandler();
        _fieldHandler = new TaskHelpFieldHandler();
        _taskHandler = new LarkmoorTaskHelpTaskHandler();
        _userHandler = new TaskHelpUserHandler();
        _barnHandler = new TaskHelpBarnHandler();
        _unlockHandler = new TaskHelpUnlockHandler();
        _locationHandler = new LarkmoorTaskHelpLocationHandler();
        _customHandler = new LarkmoorTaskHelpCustomHandler(_eventHandler);
    }

    public static LarkmoorTaskHelpController instance => GameRoot.single<LarkmoorTaskHelpController>();

    // ---- what the HUD shows of it ----

    private static TaskHelpHudPanelData panel => TaskHelpHudPanelData.instance;

    /// <summary>A help in several steps is under way.</summary>
    public bool isHelpRunned => panel.isHelpRunning;

    public void onHelpRunned() => rearrange(static data => data.isHelpRunning = true);
    public void onHelpCompleted() => rearrange(static data => data.isHelpRunning = false);
    public void onBottomPanelOpened() => rearrange(static data => data.align = 1);
    public void onBottomPanelClosed() => rearrange(static data => data.align = 0);

    private static void rearrange(Action<TaskHelpHudPanelData> change)
    {
        change(panel);
        UIContext.taskHelpHudPanel?.rearrangeGuiPanel();
    }

    public void updateTaskHelpHudPanelAlign(int newAlign)
    {
        panel.align = newAlign;
        UIContext.taskHelpHudPanel?.updateGuiPanelsOnAction();
    }

    public TaskHelpHudPanelData getTaskHelpHudPanelData()
    {
        var quest = LarkmoorTaskManager.instance.activeTasks.Values.FirstOrDefault(task => task is { isActiveTask: true, isTaskCompleted: false, hasSpecialGoalHudHelp: true });
        if (quest == null)
            panel.state = TaskHelpHudPanelData.NOTHING;
        else if (quest.isReadyTask)
            (panel.task, panel.state, panel.taskGoalIndex) = (quest, TaskHelpHudPanelData.READY, quest.goalsCount - 1);
        else
            (panel.task, panel.state, panel.taskGoalIndex) = (quest, isHelpRunned ? TaskHelpHudPanelData.HELPING : TaskHelpHudPanelData.WAITING, quest.currentGoalWithSpecialHelp);
        return panel;
    }

    // ---- by kinds ----

    public override void handleEvent(TaskGoal goal) => _eventHandler.handle(goal);
    public override void handleField(TaskGoal goal) => _fieldHandler.handle(goal);
    protected override void sayTip(TaskGoal goal) => LarkmoorTaskHelper.say(string.IsNullOrEmpty(goal.tip) ? hintOf(goal) : goal.tip);
}
