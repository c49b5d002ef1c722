namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>A help that is one step: a row among those that were written for single goals.</summary>
/// <param name="help">Answers whether it took the goal.</param>
public sealed class GoalHelp(Func<TaskGoal, bool> help) : ITaskHelpHandler
{
    public bool handle(TaskGoal goal) => help(goal);

    /// <summary>The guide says the goal's tip, the windows close, and then he shows it.</summary>
    public static GoalHelp tipFirst(Action<TaskGoal> guidance) => new(goal =>
    {
        LarkmoorTaskHelpEventHandler.afterTip(
            goal,
            () =>
            {
                GameContext.windowsManager.closeAll();
                guidance(goal);
            });
        return true;
    });

    /// <summary>There is nothing to see but what the guide says.</summary>
    public static GoalHelp onlyTip { get; } = new(static goal =>
    {
        LarkmoorTaskHelper.say(goal.tip);
        return true;
    });
}
