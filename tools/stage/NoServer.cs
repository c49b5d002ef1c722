/*
 * Stands in where no server runs: starting, stopping, moving the clock and disposing do nothing,
 * and whatever would need a server to act or answer throws StageBroken.
 */
namespace larkmoor.stage;

/// <summary>For scenes that play without a server.</summary>
public sealed class NoServer : IStageServer
{
    public Uri Address { get; } = new("http://127.0.0.1:9");
    public void Start() { }
    public void Stop() { }
    public void Drop(int batches) => throw None();
    public void Delay(TimeSpan time) => throw None();
    public void AnswerEmpty() => throw None();
    public void AnswerError(string text) => throw None();
    public void Set(string path, string value) => throw None();
    public string? State(string path) => throw None();
    public int CountReceived(string command) => throw None();
    public void MoveClock(TimeSpan time) { }
    public void Dispose() { }

    /// <summary>
    /// Thrown instead of waited for, as no further try would bring a server.
    /// </summary>
    static StageBroken None() => new("a server", "none");
}
