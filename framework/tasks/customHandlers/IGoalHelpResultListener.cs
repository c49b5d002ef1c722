namespace engine.core.tasks.customHandlers;

/// <summary>Leads through a whole quest, and hears how its goals go.</summary>
public interface IGoalHelpResultListener
{
    void onGoalCompleteHandler();
    void onGoalFailedHandler();
}
