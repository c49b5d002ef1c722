namespace engine.core.tasks;

/// <summary>Leads the player to where a goal can be reached.</summary>
public interface ITaskHelpHandler
{
    /// <returns>Whether it took the goal.</returns>
    bool handle(TaskGoal goal);
}
