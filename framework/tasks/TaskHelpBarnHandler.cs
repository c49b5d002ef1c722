namespace engine.core.tasks;

/// <summary>For things that have to lie in the barn.</summary>
public sealed class TaskHelpBarnHandler : ITaskHelpHandler
{
    public bool handle(TaskGoal goal)
    {
        GameContext.gameManager.taskManager!.taskHelper.handleObject(goal.className ?? "", goal.tip, goal.textHelpBlocked);
        return true;
    }
}
