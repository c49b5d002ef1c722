using engine.core.gameobject.objects;
using engine.core.tasks;
using engine.core.tasks.customHandlers;

namespace larkmoor.businesslogic.tasks.controllers.customhandlers.millTask;

/// <summary>An arrow stands over the closest thing that the goal is about.</summary>
public class ObjectGoalHelp(TaskBase task, TaskGoal goal, IGoalHelpResultListener listener) : GoalCustomHandlerBase(task, goal, listener)
{
    private const float CAMERA_TIME = 1;
    private const float CAMERA_TIME_AGAIN = 0.5f;

    protected ObjectBase? _object { get; private set; }

    protected override void onHandle()
    {
        accent(CAMERA_TIME);
        GameContext.framesListener.onUpdate += onStateChanged;
    }

    public override void handleAgain() => accent(CAMERA_TIME_AGAIN);

    protected virtual ObjectBase? find() =>
        TaskHelper.getClosestObject(GameContext.world.objects.getObjectsByTaskTag(_goal.className ?? "")) ?? GameContext.world.objects.getFirstByItemName(_goal.className ?? "");

    /// <summary>The arrow comes when the camera has arrived, if there is still something to do.</summary>
    private void accent(float time)
    {
        hideArrow();
        if (_object is not { destroyed: false })
            _object = find();
        if (_object is not { } there)
            return;
        TaskHelper.hasGuided = true;
        GameContext.world.controller.camera.centerCameraOnObject(
            there, time,
            () =>
            {
                if (isActivated && !isCompletedGoal)
                    showArrow();
            });
    }

    protected void showArrow()
    {
        if (_object is { destroyed: false } there)
            there.objectUI?.showPointArrow();
    }

    protected void hideArrow()
    {
        if (_object is { destroyed: false } there)
            there.objectUI?.hidePointArrow();
    }

    protected virtual void onStateChanged(float deltaTime)
    {
        if (isCompletedGoal)
            onComplete();
    }

    public override void onComplete()
    {
        GameContext.framesListener.onUpdate -= onStateChanged;
        hideArrow();
        base.onComplete();
    }
}
