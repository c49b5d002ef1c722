using engine.core.tasks.customHandlers;

namespace larkmoor.businesslogic.tasks.controllers.customhandlers.millTask;

/// <summary>An arrow stands over the closest thing that the goal is about.</summary>
/// <param name="overtakenBy">A later goal; whoever has reached it needs no help with this one, and this one counts as done.</param>
public class ObjectGoalHelp(TaskBase task, TaskGoal goal, IGoalHelpResultListener listener, int overtakenBy = -1) : GoalCustomHandlerBase(task, goal, listener)
{
    private const float CAMERA_TIME = 1;
    private const float CAMERA_TIME_AGAIN = 0.5f;

    protected ObjectBase? _object { get; private set; }

    protected sealed override void onHandle()
    {
        if (overtake() || isCompletedGoal)
        {
            onComplete();
            return;
        }
        begin();
        GameContext.framesListener.onUpdate += onStateChanged;
    }

    protected virtual void begin() => accent(CAMERA_TIME);

    public override void handleAgain() => accent(CAMERA_TIME_AGAIN);

    protected virtual ObjectBase? find() =>
        TaskHelper.getClosestObject(GameContext.world.objects.getObjectsByTaskTag(_goal.className ?? "")) ?? GameContext.world.objects.getFirstByItemName(_goal.className ?? "");

    protected static ObjectBase? findStage(string? building) => ObjectManager.getAllBuildingsStages(building ?? "")
        .Select(stage => GameContext.world.objects.getFirstByItemName(stage.itemName)).FirstOrDefault(standing => standing != null);

    /// <summary>The arrow comes when the camera has arrived, if there is still something to do.</summary>
    private void accent(float time)
    {
        hideArrow();
        if (_object is not { destroyed: false })
            _object = find();
        if (_object is not { } there)
            return;
        TaskHelper.begin(there);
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

    private bool overtake()
    {
        if (overtakenBy < 0 || !_task.isReadyGoal(overtakenBy))
            return false;
        if (!isCompletedGoal)
            LarkmoorTaskManager.instance.generateFakeEventAction(_goal.action ?? "", _goal.className ?? "");
        return true;
    }

    private void onStateChanged(float deltaTime)
    {
        overtake();
        if (isCompletedGoal)
            onComplete();
        else
            follow();
    }

    /// <summary>Called in every frame while there is something to do.</summary>
    protected virtual void follow()
    {
    }

    protected void stop()
    {
        GameContext.framesListener.onUpdate -= onStateChanged;
        hideArrow();
    }

    public override void onComplete()
    {
        stop();
        base.onComplete();
    }
}
