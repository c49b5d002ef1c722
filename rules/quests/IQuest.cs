namespace engine.core.rules.quests;

/// <summary>A quest of a player as the rules see it: what it asks for now, and how far he is.</summary>
public interface IQuest
{
    TaskRecord record { get; }

    /// <summary>The goals once it has started, before that its requirements.</summary>
    IReadOnlyList<GoalRecord> currentGoals { get; }

    /// <summary>One for each of the current goals.</summary>
    List<int> taskCounters { get; }
    bool isActiveTask { get; }
    bool isTaskCompleted { get; }
}
