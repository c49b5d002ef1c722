using System.Globalization;
using engine.core.utils.log;

namespace tamvikwrapper;

/// <summary>The game's log and the engine's are one: whoever listens hears both.</summary>
public sealed class TamvikLogProvider : ILogProvider
{
    private readonly TamvikLogHandler handler = new();

    public TamvikLogProvider()
    {
        handler.inject();
        handler.onMessage += record => onMessage?.Invoke(record);
    }

    public event Action<LogRecord>? onMessage;

    public void log(LogRecord record)
    {
        if (GameRoot.current.isOver)
            return;
        switch (record.level)
        {
            case LogLevel.DEBUG or LogLevel.INFO:
                EngineLog.Write(LogType.Plain, record);
                break;
            case LogLevel.WARN:
                EngineLog.Write(LogType.Warning, record);
                break;
            case LogLevel.ERROR or LogLevel.CRITICAL:
                EngineLog.Write(LogType.Error, record);
                break;
        }
    }

    /// <summary>Gives the engine its own log back.</summary>
    public void eject() => handler.eject();

    private sealed class TamvikLogHandler : ILogHandler
    {
        private const string FORMAT = "[{3:HH':'mm':'ss'.'fff}][{2}]<{1}>: {0}";

        private static readonly Dictionary<LogType, LogLevel> type2level = new()
        {
            [LogType.Warning] = LogLevel.WARN,
            [LogType.Plain] = LogLevel.INFO,
            [LogType.Error] = LogLevel.ERROR,
            [LogType.Exception] = LogLevel.CRITICAL,
            [LogType.Assertion] = LogLevel.ERROR,
        };

        private ILogHandler? _defaultHandler;

        public event Action<LogRecord>? onMessage;

        public void inject()
        {
            if (_defaultHandler != null)
                return;
            _defaultHandler = EngineLog.Handler;
            EngineLog.Handler = this;
        }

        public void eject()
        {
            if (_defaultHandler == null)
                return;
            EngineLog.Handler = _defaultHandler;
            _defaultHandler = null;
        }

        public void Write(LogType type, object message)
        {
            var record = message as LogRecord? ?? new LogRecord($"{message}", type2level[type], LogTag.TAMVIK);
            onMessage?.Invoke(record);
            _defaultHandler?.Write(type, type == LogType.Exception
                ? message
                : string.Format(CultureInfo.InvariantCulture, FORMAT, record.message, record.level, record.tag, record.time));
        }
    }
}
