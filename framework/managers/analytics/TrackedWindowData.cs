namespace engine.core.managers.analytics;

/// <summary>A quest whose window was opened before.</summary>
public sealed class TrackedWindowData(string windowName)
{
    public string windowName { get; } = windowName;
}
