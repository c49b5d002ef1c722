namespace engine.core.tasks;

/// <summary>For what the player himself has to be or have: friends are found among the neighbours.</summary>
public sealed class TaskHelpUserHandler : ITaskHelpHandler
{
    public bool handle(TaskGoal goal)
    {
        if (goal.className is "invitees" or "neighbors")
            TaskHelper.open("NeighboursWindow");
        return true;
    }
}
