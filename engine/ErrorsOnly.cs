namespace tamvik;

/// <summary>What stands on the screen stays there, as long as nothing goes wrong.</summary>
public sealed class ErrorsOnly : ILogHandler
{
    public void Write(LogType type, object message)
    {
        if (type is not (LogType.Plain or LogType.Warning)) Console.Error.WriteLine(message);
    }
}
