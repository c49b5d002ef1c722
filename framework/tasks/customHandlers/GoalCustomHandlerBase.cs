namespace engine.core.tasks.customHandlers;

public abstract class GoalCustomHandlerBase(TaskBase task, TaskGoal goal, IGoalHelpResultListener listener) : IGoalCustomHandlerBase
{
    protected TaskBase _task => task;
    protected TaskGoal _goal => goal;
    protected IGoalHelpResultListener _taskHandler => listener;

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
