namespace engine.core.utils;

/// <summary>Writes messages, each with its area. A message is used as it stands: whoever writes it formats it.</summary>
public static class Log
{
    public static void d(string message, LogTag tag) => Logger.get(tag).debug(message);
    public static void i(string message, LogTag tag) => Logger.get(tag).info(message);
    public static void w(string message, LogTag tag) => Logger.get(tag).warn(message);
    public static void e(string message, LogTag tag) => Logger.get(tag).error(message);
    public static void c(string message, LogTag tag) => Logger.get(tag).critical(message);

    /// <summary>For classes that log much and keep their logger.</summary>
    public static Logger getLogger(LogTag tag) => Logger.get(tag);
}
