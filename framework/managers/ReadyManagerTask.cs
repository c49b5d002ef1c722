namespace engine.core.managers;

/// <summary>Something to show when nothing else holds the player's eyes.</summary>
public sealed class ReadyManagerTask(string name) : IComparable<ReadyManagerTask>
{
    public string name { get; } = name;
    public int sortOrder { get; set; }
    public Action<ParametersCollection?>? onGameReadyAction { get; set; }
    public ParametersCollection? parameters { get; set; }

    public int CompareTo(ReadyManagerTask? other) => sortOrder.CompareTo(other?.sortOrder ?? int.MinValue);
}
