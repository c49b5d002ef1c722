namespace engine.core.interfaces;

/// <summary>How grave a message is.</summary>
public enum LogLevel
{
    DEBUG,
    INFO,
    WARN,
    ERROR,
    CRITICAL,
}
