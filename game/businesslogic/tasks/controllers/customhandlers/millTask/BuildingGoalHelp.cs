using engine.core.gameobject.objects;
using engine.core.tasks.customHandlers;
using larkmoor.businesslogic.building.views;

namespace larkmoor.businesslogic.tasks.controllers.customhandlers.millTask;

/// <summary>Leads to a building that is still a ruin, and in its window to the button that builds it.</summary>
public sealed class BuildingGoalHelp(TaskBase task, TaskGoal goal, IGoalHelpResultListener listener) : ObjectGoalHelp(task, goal, listener)
{
    private BuildingWindow? _buildingWindow;

    /// <summary>Its window, when nothing lies over it and it has come to rest.</summary>
    private BuildingWindow? openedWindow =>
        GameContext.windowsManager.activeWindow is BuildingWindow { isOpened: true, isAnimationsCompleted: true } window && window.openedForBuilding == _object?.meta ? window : null;

    protected override ObjectBase? find() => ObjectManager.getAllBuildingsStages(_goal.className ?? "")
        .Select(stage => GameContext.world.objects.getFirstByItemName(stage.itemName)).FirstOrDefault(standing => standing != null);

    protected override void onStateChanged(float deltaTime)
    {
        if (openedWindow is var window && window != _buildingWindow)
        {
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
        base.onStateChanged(deltaTime);
    }

    public override void onComplete()
    {
        _buildingWindow?.resetAccentOnCompleteButton();
        _buildingWindow = null;
        base.onComplete();
    }
}
