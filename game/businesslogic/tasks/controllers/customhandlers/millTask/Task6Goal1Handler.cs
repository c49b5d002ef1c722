using engine.core.tasks.customHandlers;
using larkmoor.businesslogic.building.views;

namespace larkmoor.businesslogic.tasks.controllers.customhandlers.millTask;

/// <summary>Waits for the player in the window of a ruin, and shows him there a material, and then where to ask for it.</summary>
/// <param name="goal">Names the material, and the building in "target_building".</param>
public sealed class Task6Goal1Handler(TaskBase task, TaskGoal goal, IGoalHelpResultListener listener, int overtakenBy) : ObjectGoalHelp(task, goal, listener, overtakenBy)
{
    private BuildingWindow? _buildingWindow;
    private WishHelpPostGiftControl? _whpgControl;

    private static BuildingWindow? openWindow => GameContext.windowsManager.getOpenedWindowInstance(LarkmoorWindowProvider.BuildingWindow) as BuildingWindow;

    /// <summary>The ways to get the material, when the player looks at them.</summary>
    private WishHelpPostGiftControl? openControl =>
        WishHelpPostGiftControl.control is { active: true, initialized: true } control && control.itemMeta == _goal.itemMeta ? control : null;

    protected override ObjectBase? find() => findStage(_goal.targetBuilding);

    protected override void begin()
    {
    }

    public override void handleAgain()
    {
        if (openWindow == null)
            base.handleAgain();
    }

    protected override void follow()
    {
        if (_buildingWindow == null)
        {
            if (openWindow is not { } opened || !opened.isReadyFor(find()))
                return;
            hideArrow();
            _buildingWindow = opened;
        }
        else if (openWindow != _buildingWindow)
        {
            leaveWindow();
            stop();
            _taskHandler.onGoalFailedHandler();
            return;
        }
        if (openControl is var control && control != _whpgControl)
        {
            _whpgControl = control;
            control?.accentOnHelpButton();
        }
        if (control != null || GameContext.windowsManager.activeWindow != _buildingWindow)
            _buildingWindow.resetAccentOnItem();
        else if (_buildingWindow.accentedIcon == null)
            _buildingWindow.accentOnItem(_goal.itemMeta);
    }

    private void leaveWindow()
    {
        _buildingWindow?.resetAccentOnItem();
        _whpgControl?.resetAccent();
        (_buildingWindow, _whpgControl) = (null, null);
    }

    public override void onComplete()
    {
        if (_buildingWindow != null)
            GameContext.windowsManager.closeAllOfType(LarkmoorWindowProvider.BuildingWindow); // what answers the player stays
        leaveWindow();
        base.onComplete();
    }
}
