namespace engine.core.managers.dailydeeds;

/// <summary>Something that has to be done until a certain time, and then begins anew.</summary>
public interface IDailyTask
{
    string title { get; }
    string description { get; }
    string finishText { get; }
    bool canComplete { get; }
    bool isCompleted { get; }

    /// <summary>Milliseconds of this machine's clock.</summary>
    long refreshTime { get; }
    int totalDeedsCount { get; }
}
