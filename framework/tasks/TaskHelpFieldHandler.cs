namespace engine.core.tasks;

/// <summary>For things that have to stand on the map.</summary>
public sealed class TaskHelpFieldHandler : ITaskHelpHandler
{
    public bool handle(TaskGoal goal)
    {
        GameContext.gameManager.taskManager!.taskHelper.handleField(goal.className ?? "", !goal.textHelpBlocked, goal.tip);
        return true;
    }
}
