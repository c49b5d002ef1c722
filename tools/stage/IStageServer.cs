namespace larkmoor.stage;

/// <summary>The game's server as a script handles it.</summary>
public interface IStageServer : IDisposable
{
    /// <summary>Known before the first start, and the same after every one.</summary>
    Uri Address { get; }

    void Start();
    void Stop();

    /// <summary>Works on the next batches, but loses the answers.</summary>
    void Drop(int batches);

    /// <summary>Every answer comes later by this much.</summary>
    void Delay(TimeSpan time);

    /// <summary>The next answer is without content.</summary>
    void AnswerEmpty();

    /// <summary>The next answer is this error.</summary>
    void AnswerError(string text);

    /// <summary>Changes the stored farm.</summary>
    void Set(string path, string value);

    /// <summary>What the stored farm has at a path, null for nothing.</summary>
    string? State(string path);

    /// <summary>How many commands of that name have arrived since the start of the script.</summary>
    int CountReceived(string command);

    void MoveClock(TimeSpan time);
}
