namespace engine.core.tasks;

/// <summary>Something to be done: a quest's goal, or one that a window makes to lead the player on.</summary>
public sealed class TaskGoal
{
    /// <summary>What kind of goal: "event", "task", "field", "user", "barn", "unlock" or "location".</summary>
    public required string type { get; init; }

    /// <summary>What is to be done, for events.</summary>
    public string? action { get; init; }

    /// <summary>The item that it is about.</summary>
    public string? className { get; init; }

    /// <summary>What a character says when nothing can be shown.</summary>
    public string tip { get; init; } = "";

    /// <summary>The name of the help that was written for this goal.</summary>
    public string? customTaskHelpHandlerName { get; init; }
    public bool hasCustomTaskHelpHandler => !string.IsNullOrEmpty(customTaskHelpHandlerName);
}
