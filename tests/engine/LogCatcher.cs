using tamvik;

namespace larkmoor.tests;

/// <summary>Keeps what is written to the engine's log while a test runs. Tests run side by side, so lines of others may be among them.</summary>
public sealed class LogCatcher : IDisposable
{
    readonly List<(LogType Type, object Message)> lines = [];

    public LogCatcher() => EngineLog.Written += Keep;

    public IReadOnlyList<(LogType Type, object Message)> Lines
    {
        get { lock (lines) return [.. lines]; }
    }

    public IEnumerable<Exception> Exceptions => Lines.Select(line => line.Message).OfType<Exception>();

    public void Dispose() => EngineLog.Written -= Keep;

    void Keep(LogType type, object message)
    {
        lock (lines) lines.Add((type, message));
    }
}
