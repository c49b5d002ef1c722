using engine.core.tasks.customHandlers;

namespace larkmoor.businesslogic.tasks.controllers.customhandlers.millTask;

/// <summary>Leads to the old mill, shows in its window how one asks for what is missing, and then to where that lies about.</summary>
public sealed class Task6Handler : ITaskHelpHandler, IGoalHelpResultListener
{
    private const int LAST = 2;

    private IGoalCustomHandlerBase[] _goals = [];
    private IGoalCustomHandlerBase? _activeHandler;

    private static LarkmoorTaskHelpController controller => LarkmoorTaskHelpController.instance;

    public bool handle(TaskGoal goal)
    {
        // Made before anything else: the first request may come while another help runs.
        if (_goals.Length == 0 && LarkmoorTaskManager.instance.getTaskById(goal.parentTaskId) is { } task)
            _goals = [new ObjectGoalHelp(task, task.goal(0)!, this, LAST), new Task6Goal1Handler(task, task.goal(1)!, this, LAST), new ObjectGoalHelp(task, task.goal(LAST)!, this)];
        if (_activeHandler != null)
        {
            if (!controller.isHelpRunned)
                controller.onHelpRunned(); // another help has ended meanwhile
            _activeHandler.handleAgain();
            return true;
        }
        controller.onHelpRunned(); // goals that are done already end it again at once
        checkGoals();
        GameContext.uiContext.updateGuiPanelsOnAction();
        return true;
    }

    private void checkGoals()
    {
        bool isFirstPartDone = _goals[0].isCompletedGoal && _goals[1].isCompletedGoal;
        var next = isFirstPartDone ? null : _goals.Take(LAST).FirstOrDefault(goal => !goal.isActivated);
        next ??= _goals[LAST].isActivated ? null : _goals[LAST];
        if (next != null)
        {
            _activeHandler = next; // handling may end it at once
            next.handle();
        }
        else if (Array.TrueForAll(_goals, goal => goal.isCompletedGoal))
        {
            end();
        }
    }

    public void onGoalCompleteHandler()
    {
        if (_goals[0].isActivated && _goals[1].isActivated && !_goals[LAST].isActivated)
            end(); // the next request goes on with the last goal
        else
            checkGoals();
    }

    public void onGoalFailedHandler()
    {
        foreach (var goal in _goals)
            goal.isActivated = false;
        _activeHandler = null;
        checkGoals();
    }

    private void end()
    {
        _activeHandler = null;
        Task3HelpHandlerUtils.returnDidozoToStartPos();
        controller.onHelpCompleted();
        GameContext.uiContext.updateGuiPanelsOnAction();
    }
}
