/*
 * Runs the help for a quest with three goals, one handler each. handle builds the handlers, and
 * checkGoals starts the first unfinished one or repeats it if it is already active. When a goal
 * reports completion the help ends, and the next goal waits for another request.
 */
using engine.core.tasks.customHandlers;

namespace larkmoor.businesslogic.tasks.controllers.customhandlers.millTask;

/// <summary>Leads through the quest of the old mill: wood, stone, and then the mill itself. Each request helps with what comes next.</summary>
public sealed class Task206Handler : ITaskHelpHandler, IGoalHelpResultListener
{
    private IGoalCustomHandlerBase[] _goals = [];

    public bool handle(TaskGoal goal)
    {
        // Built once and kept, since isActivated must last between requests. If the task isn't
        // found the array stays empty and checkGoals ends the help.
        if (_goals.Length == 0 && LarkmoorTaskManager.instance.getTaskById(goal.parentTaskId) is { } task)
            _goals = [new ObjectGoalHelp(task, task.goal(0)!, this), new ObjectGoalHelp(task, task.goal(1)!, this), new Task206Goal2Handler(task, task.goal(2)!, this)];
        checkGoals();
        return true;
    }

    private void checkGoals()
    {
        if (Array.Find(_goals, goal => !goal.isCompletedGoal) is not { } next)
            end();
        else if (next.isActivated)
            next.handleAgain();
        else
            next.handle();
    }

    public void onGoalCompleteHandler()
    {
        Task3HelpHandlerUtils.returnDidozoToStartPos();
        end();
    }

    public void onGoalFailedHandler()
    {
    }

    private static void end()
    {
        LarkmoorTaskHelpController.instance.onHelpCompleted();
        GameContext.uiContext.updateGuiPanelsOnAction();
    }
}
