/*
 * Ties one quest goal to a listener: handle() runs the subclass's onHandle() once, and
 * onComplete() reports to the listener.
 */
namespace engine.core.tasks.customHandlers;

public abstract class GoalCustomHandlerBase(TaskBase task, TaskGoal goal, IGoalHelpResultListener listener) : IGoalCustomHandlerBase
{
    /// <summary>Looked up each time: the server may have had all quests made anew.</summary>
    protected TaskBase _task => GameContext.gameManager.taskManager?.getTaskById(task.taskId) ?? task;
    protected TaskGoal _goal => goal;
    protected IGoalHelpResultListener _taskHandler => listener;

    /// <summary>
    /// Asks the current task by the goal's index, so a goal object kept from a replaced task still
    /// works.
    /// </summary>
    public bool isCompletedGoal => _task.isTaskCompleted || _task.isReadyGoal(goal.index);
    public bool isActivated { get; set; }

    /// <summary>Begins once.</summary>
    public void handle()
    {
        if (isActivated)
            return;
        // Set before onHandle(), so a handle() call from within it returns at once.
        isActivated = true;
        onHandle();
    }

    protected abstract void onHandle();

    public virtual void handleAgain()
    {
    }

    public virtual void onComplete() => listener.onGoalCompleteHandler();
}
