using engine.core.utils.log;

namespace engine.core.interfaces;

/// <summary>Where log records go, and where those of the engine come from.</summary>
public interface ILogProvider
{
    void log(LogRecord record);

    /// <summary>Every record, on the thread that wrote it.</summary>
    event Action<LogRecord>? onMessage;
}
