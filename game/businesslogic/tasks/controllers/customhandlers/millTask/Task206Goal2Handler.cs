using engine.core.tasks.customHandlers;
using larkmoor.businesslogic.building.views;

namespace larkmoor.businesslogic.tasks.controllers.customhandlers.millTask;

/// <summary>Leads to a building that is still a ruin, and in its window to the button that builds it.</summary>
public sealed class Task206Goal2Handler(TaskBase task, TaskGoal goal, IGoalHelpResultListener listener) : ObjectGoalHelp(task, goal, listener)
{
    private BuildingWindow? _buildingWindow;

    protected override ObjectBase? find() => findStage(_goal.className);

    protected override void follow()
    {
        // Only while nothing lies over it.
        var window = GameContext.windowsManager.activeWindow as BuildingWindow;
        if (window?.isReadyFor(_object) != true)
            window = null;
        if (window == _buildingWindow)
            return;
        _buildingWindow?.resetAccentOnCompleteButton();
        _buildingWindow = window;
        if (window == null)
        {
            showArrow();
        }
        else
        {
            hideArrow();
            window.accentOnCompleteButton();
        }
    }

    public override void onComplete()
    {
        _buildingWindow?.resetAccentOnCompleteButton();
        _buildingWindow = null;
        base.onComplete();
    }
}
