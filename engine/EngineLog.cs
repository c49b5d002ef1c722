namespace tamvik;

public enum LogType { Plain, Warning, Error, Assertion, Exception }

/// <summary>Where the lines of the log end up.</summary>
public interface ILogHandler
{
    /// <summary>An exception comes as the object itself, everything else as text or as a record of the one who writes it.</summary>
    void Write(LogType type, object message);
}

/// <summary>The log of the engine and of all that stands on it. Who wants to see every line puts a handler in front of the present one.</summary>
public static class EngineLog
{
    public static ILogHandler Handler { get; set; } = new ConsoleLog();

    /// <summary>What is less than this doesn't come onto the screen. Other handlers still hear everything.</summary>
    public static LogType Least { get; set; } = LogType.Plain;

    /// <summary>Every line, for those who only listen. Comes on the thread that writes.</summary>
    public static event Action<LogType, object>? Written;

    public static void Write(Exception error) => Write(LogType.Exception, error);

    public static void Write(LogType type, object message)
    {
        Written?.Invoke(type, message);
        Handler.Write(type, message);
    }

    sealed class ConsoleLog : ILogHandler
    {
        public void Write(LogType type, object message)
        {
            if (type >= Least) (type >= LogType.Error ? Console.Error : Console.Out).WriteLine(message);
        }
    }
}
