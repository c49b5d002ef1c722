/*
 * Decides whether a goal gets help, picks a handler by the goal's custom help or its type, and
 * falls back to a tip. The handlers' return values are ignored: process clears
 * TaskHelper.hasGuided, runs lead, and calls sayTip if the flag is still false. So a handler that
 * shows something must see that the flag is set.
 */
namespace engine.core.tasks;

/// <summary>Whether there is help for a goal, and who gives it. Nobody who asks is left without an answer.</summary>
public abstract class TaskHelpController
{
    /// <summary>
    /// Nothing in this class sets these fields, so a derived class must do it before process runs,
    /// or the call to a handler throws.
    /// </summary>
    protected ITaskHelpHandler _eventHandler = null!;
    protected ITaskHelpHandler _fieldHandler = null!;
    protected ITaskHelpHandler _taskHandler = null!;
    protected ITaskHelpHandler _userHandler = null!;
    protected ITaskHelpHandler _barnHandler = null!;
    protected ITaskHelpHandler _customHandler = null!;
    protected ITaskHelpHandler _unlockHandler = null!;
    protected ITaskHelpHandler _locationHandler = null!;

    public bool canProcess(TaskGoal goal) => GameContext.gameManager.tutorManager.isCompletedBaseTutor && goal.hasHelp;

    public void process(TaskGoal goal)
    {
        // A refused goal leaves everything alone: the flag keeps its value and the camera goes on.
        if (!canProcess(goal))
            return;
        TaskHelper.hasGuided = false;
        GameContext.world.controller.haltCamera(); // it may still be on its way to what he asked for before
        lead(goal);
        if (!TaskHelper.hasGuided)
            sayTip(goal);
    }

    private void lead(TaskGoal goal)
    {
        // Custom help wins over the type: an "event" goal that names one never reaches
        // handleEvent.
        if (goal.hasCustomTaskHelpHandler)
        {
            handleCustom(goal);
            return;
        }
        if (goal.onlyTextHelp && hintOf(goal) is { Length: > 0 } hint)
        {
            TaskHelper.hasGuided = true;
            MessageBoxUtil.showMessage(hint);
        }
        // A type not listed here is treated like "location".
        Action<TaskGoal> handle = goal.type switch
        {
            "event" => handleEvent,
            "task" => handleTask,
            "field" => handleField,
            "user" => handleUser,
            "barn" => handleBarn,
            "unlock" => handleUnlock,
            _ => handleLocation,
        };
        handle(goal);
    }

    /// <summary>What the goal's quest says about it.</summary>
    protected static string? hintOf(TaskGoal goal) =>
        GameContext.gameManager.taskManager?.getTaskById(goal.parentTaskId)?.getGoalObjectHint(goal.index) ?? goal.tip ?? goal.itemMeta?.descriptionText;

    /// <summary>There was nothing to lead to.</summary>
    protected abstract void sayTip(TaskGoal goal);

    public abstract void handleEvent(TaskGoal goal);
    public abstract void handleField(TaskGoal goal);
    public void handleCustom(TaskGoal goal) => _customHandler.handle(goal);
    public void handleTask(TaskGoal goal) => _taskHandler.handle(goal);
    public void handleUser(TaskGoal goal) => _userHandler.handle(goal);
    public void handleBarn(TaskGoal goal) => _barnHandler.handle(goal);
    public void handleUnlock(TaskGoal goal) => _unlockHandler.handle(goal);
    public void handleLocation(TaskGoal goal) => _locationHandler.handle(goal);
}
