/*
 * Joins the game's log with the engine's by putting a handler in front of the one that the engine
 * had. A record given to log goes into the engine's log and comes back through the handler's
 * Write, which raises onMessage and passes the message on to the handler before it. Providers of
 * several games thus form a chain, which eject mends.
 */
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
        // Once the game is over its records are dropped.
        if (GameRoot.current.isOver)
            return;
        switch (record.level)
        {
            // The record itself travels as the message, so a DEBUG record written as Plain still
            // reaches listeners as DEBUG.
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
        private static readonly Dictionary<LogType, LogLevel> type2level = new()
        {
            [LogType.Warning] = LogLevel.WARN,
            [LogType.Plain] = LogLevel.INFO,
            [LogType.Error] = LogLevel.ERROR,
            [LogType.Exception] = LogLevel.CRITICAL,
            [LogType.Assertion] = LogLevel.ERROR,
        };

        /// <summary>
        /// Shared by all handlers, because ejecting one may rewrite the link of another.
        /// </summary>
        private static readonly Lock _line = new();

        private ILogHandler? _defaultHandler;

        public event Action<LogRecord>? onMessage;

        public void inject()
        {
            lock (_line)
            {
                // A second injection could make the handler its own predecessor, and Write would
                // then call itself without end.
                if (_defaultHandler != null)
                    return;
                _defaultHandler = EngineLog.Handler;
                EngineLog.Handler = this;
            }
        }

        /// <summary>Of several games in one process any may end first: those who came after it go on with what was there before it.</summary>
        public void eject()
        {
            lock (_line)
            {
                if (_defaultHandler == null)
                    return;
                // With A injected before B, messages go from B to A to the engine's own. If A ends
                // first, B is linked straight to the engine's; if B ends first, A is in front
                // again.
                if (EngineLog.Handler == this)
                    EngineLog.Handler = _defaultHandler;
                else if (behind(EngineLog.Handler) is { } next)
                    next._defaultHandler = _defaultHandler;
                else
                    return;
                _defaultHandler = null;
            }
        }

        private TamvikLogHandler? behind(ILogHandler? first)
        {
            // Walks from the front towards older handlers and gives null as soon as a handler of
            // another type cuts the chain.
            var at = first as TamvikLogHandler;
            while (at != null && at._defaultHandler != this)
                at = at._defaultHandler as TamvikLogHandler;
            return at;
        }

        public void Write(LogType type, object message)
        {
            // The message may be a bare record, a Line from a handler further in front, or
            // anything else, which becomes text with a level from the table.
            var record = message as LogRecord? ?? (message as Line)?.record ?? new LogRecord($"{message}", type2level[type], LogTag.TAMVIK);
            onMessage?.Invoke(record);
            // Exceptions go on as they came; a Line that exists already is reused rather than
            // wrapped again.
            _defaultHandler?.Write(type, type == LogType.Exception ? message : message as Line ?? new Line(record));
        }
    }

    /// <summary>It becomes a text when somebody reads it.</summary>
    private sealed record Line(LogRecord record)
    {
        /// <summary>
        /// The numbers follow the arguments, not the order of reading: time is 3 and comes first.
        /// The message is an argument too, so braces in it do no harm.
        /// </summary>
        private const string FORMAT = "[{3:HH':'mm':'ss'.'fff}][{2}]<{1}>: {0}";

        public override string ToString() => string.Format(CultureInfo.InvariantCulture, FORMAT, record.message, record.level, record.tag, record.time);
    }
}
