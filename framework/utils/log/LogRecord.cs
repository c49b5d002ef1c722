/*
 * Holds one log message with its level, tag and time as an immutable value, and formats it
 * independently of the device's culture.
 */
namespace engine.core.utils.log;

/// <summary>One message of the log.</summary>
public readonly struct LogRecord(string message, LogLevel level, LogTag tag, DateTime time)
{
    /// <summary>
    /// The numbers follow the argument order in ToString, not the printed order: time is argument 3
    /// but comes first.
    /// </summary>
    public const string DEFAULT_FORMAT = "[{3:yyyy'-'MM'-'dd'T'HH':'mm':'ss'.'fff}][{2}]<{1}>: {0}";

    public readonly DateTime time = time;
    public readonly string message = message;
    public readonly LogTag tag = tag;
    public readonly LogLevel level = level;

    public LogRecord(string message, LogLevel level, LogTag tag) : this(message, level, tag, GameRoot.current.clock.GetLocalNow().DateTime)
    {
    }

    public override string ToString() => string.Format(CultureInfo.InvariantCulture, DEFAULT_FORMAT, message, level, tag, time);
}
