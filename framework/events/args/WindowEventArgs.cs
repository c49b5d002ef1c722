namespace engine.core.events.args;

/// <summary>A window by its registered name, and what it is to be opened with.</summary>
public class WindowEventArgs(string windowName, ParametersCollection? parameters = null) : EventArgs
{
    public string windowName { get; } = windowName;
    public ParametersCollection? parameters { get; } = parameters;
}
