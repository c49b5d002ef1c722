using System.Collections.Concurrent;
using engine.core.utils.log;

namespace engine.core.utils;

/// <summary>The log of one area. It drops what is below the area's level before anything is made of it.</summary>
public class Logger
{
    private static readonly ConcurrentDictionary<LogTag, Logger> cache = new();

    private readonly LogLevel minLevel;
    private readonly LogTag tag;

    public Logger(LogTag tag)
    {
        this.tag = tag;
        minLevel = StaticConfig.logLevels.GetValueOrDefault(tag, StaticConfig.defaultLogLevel);
    }

    public static Logger get(LogTag tag) => cache.GetOrAdd(tag, static key => new Logger(key));

    public void debug(string message, params object?[] values) => render(message, LogLevel.DEBUG);
    public void info(string message, params object?[] values) => render(message, LogLevel.INFO);
    public void warn(string message, params object?[] values) => render(message, LogLevel.WARN);
    public void error(string message, params object?[] values) => render(message, LogLevel.ERROR);
    public void critical(string message, params object?[] values) => render(message, LogLevel.CRITICAL);

    public void render(string message, LogLevel level)
    {
        // Before there is a provider a message is lost, as nobody could read it.
        if (level >= minLevel && GameContext.logProvider is { } provider)
            provider.log(new LogRecord(message, level, tag));
    }
}
