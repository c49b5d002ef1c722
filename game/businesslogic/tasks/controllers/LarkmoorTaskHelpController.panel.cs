/*
 * Fills the one shared data object behind the help panel on the farm's screen, and moves that
 * panel between alignments. getTaskHelpHudPanelData writes quest, goal and state into the
 * singleton and hands the same object back, so a caller holds live data that the next call
 * changes. The align methods store the new value first and then refresh the panel, if there is
 * one.
 */
using larkmoor.ui.panel.entities;

namespace larkmoor.businesslogic.tasks.controllers;

// What the farm's screen says of a goal that has help there.
public sealed partial class LarkmoorTaskHelpController
{
    private static TaskHelpHudPanelData panelData => TaskHelpHudPanelData.instance;

    /// <summary>Of the first running quest that has such a goal.</summary>
    public TaskHelpHudPanelData getTaskHelpHudPanelData()
    {
        var task = GameContext.gameManager?.taskManager?.activeTasks.Values
            .FirstOrDefault(task => task is { isActiveTask: true, isTaskCompleted: false, hasSpecialGoalHudHelp: true });
        if (task == null)
        {
            // Only the state is set here; this method does not clear the quest and goal of an
            // earlier call.
            panelData.state = TaskHelpHudPanelState.STATE_EMPTY;
            return panelData;
        }
        bool isReady = task.isReadyTask;
        panelData.setTask(task);
        // A ready quest shows its last goal, index 2 of 3, and not the one that has help.
        panelData.setGoal(isReady ? task.goalsCount - 1 : task.currentGoalWithSpecialHelp);
        panelData.state = isReady ? TaskHelpHudPanelState.STATE_COMPLETED
            : panelData.isHelpRunning ? TaskHelpHudPanelState.STATE_COLLAPSED : TaskHelpHudPanelState.STATE_TOGGLED;
        return panelData;
    }

    /// <summary>A drawer takes the room low on the screen.</summary>
    public void onBottomPanelOpened() => rearrange(TaskHelpHudPanelAlign.ALIGN_TOP_CENTER);
    public void onBottomPanelClosed() => rearrange(TaskHelpHudPanelAlign.ALIGN_BOTTOM_CENTER);

    private static void rearrange(TaskHelpHudPanelAlign align)
    {
        panelData.align = align;
        UIContext.taskHelpHudPanel?.rearrangeGuiPanel();
    }

    public void updateTaskHelpHudPanelAlign(TaskHelpHudPanelAlign newAlign)
    {
        panelData.align = newAlign;
        UIContext.taskHelpHudPanel?.updateGuiPanelsOnAction();
    }
}
