using engine.core.gameobject.objects.tasks;

namespace engine.core.tasks;

/// <summary>Whether there is help for a goal, and who gives it.</summary>
public abstract class TaskHelpController
{
    private static readonly string[] HELPLESS_ACTIONS = ["accept_request", "move_to_slot", "catch_buttefly"];

    /// <summary>For goals that name a help of their own.</summary>
    protected abstract ITaskHelpHandler customHandler { get; }

    public bool canProcess(TaskGoal goal) => GameContext.gameManager.tutorManager.isCompletedBaseTutor && goal.type switch
    {
        "location" or "unlock" or "barn" or "field" or "task" => true,
        "user" => goal.className is "invitees" or "neighbors" || goal.hasCustomTaskHelpHandler,
        "event" => !HELPLESS_ACTIONS.Contains(goal.action),
        _ => false,
    };

    public void process(TaskGoal goal)
    {
        if (canProcess(goal) && goal.hasCustomTaskHelpHandler)
            customHandler.handle(goal);
    }
}
