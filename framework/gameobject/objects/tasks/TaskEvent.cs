namespace engine.core.gameobject.objects.tasks;

/// <summary>Something happened that quests count. Commands carry it.</summary>
public sealed class TaskEvent(string eventName, string? itemName, int objectState = 0, long count = 1, Dictionary<string, object>? prms = null)
{
    /// <summary>A parameter: the number of the only quest that may count it.</summary>
    public const string ONLY_FOR = "onlyFor";

    public string eventName { get; } = eventName;
    public string? itemName { get; } = itemName;
    public int objectState { get; } = objectState;
    public long count { get; } = count;

    /// <summary>What else there is to know. Such an event is never counted together with others.</summary>
    public Dictionary<string, object>? prms { get; } = prms;

    /// <summary>Events of one command that share it are one event with their counts together.</summary>
    public string getUniqKey => $"{eventName}_{itemName}_{objectState}";
}
