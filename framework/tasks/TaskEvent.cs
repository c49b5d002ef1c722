/*
 * Carries the data of one happening to whoever counts it; the properties take their values from
 * the constructor, unchecked, and have no setters.
 */
namespace engine.core.tasks;

/// <summary>Something happened that quests count.</summary>
public sealed class TaskEvent(string eventName, string? itemName, int objectState, int count, ParametersCollection? parameters = null)
{
    public string eventName { get; } = eventName;
    public string? itemName { get; } = itemName;
    public int objectState { get; } = objectState;
    public int count { get; } = count;
    public ParametersCollection? parameters { get; } = parameters;
}
