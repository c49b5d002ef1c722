namespace engine.core.tasks.customHandlers;

/// <summary>Stays with the player until one goal is reached.</summary>
public interface IGoalCustomHandlerBase
{
    bool isCompletedGoal { get; }
    bool isActivated { get; set; }
    void handle();

    /// <summary>The player asks once more.</summary>
    void handleAgain();
}
