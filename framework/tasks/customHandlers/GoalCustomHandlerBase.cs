using engine.core.gameobject.objects;

namespace engine.core.tasks.customHandlers;

public abstract class GoalCustomHandlerBase(TaskBase task, TaskGoal goal, IGoalHelpResultListener listener) : IGoalCustomHandlerBase
{
    protected TaskGoal _goal => goal;

    public bool isCompletedGoal => task.isTaskCompleted || task.isReadyGoal(goal.index);
    public bool isActivated { get; set; }

    /// <summary>Begins once.</summary>
    public void handle()
    {
        if (isActivated)
            return;
        isActivated = true;
        onHandle();
    }

    protected abstract void onHandle();

    public virtual void handleAgain()
    {
    }

    public virtual void onComplete() => listener.onGoalCompleteHandler();
}
