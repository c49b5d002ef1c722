namespace engine.core.ui.managers.queue;

/// <summary>A window that waits for its turn, and what it is to be shown with.</summary>
public sealed class WindowQueueEntity(UIWindow window, ParametersCollection? parameters)
{
    public UIWindow window { get; } = window;
    public ParametersCollection? parameters { get; } = parameters;

    public override bool Equals(object? obj) =>
        obj is WindowQueueEntity other && other.window.GetType() == window.GetType() && Equals(parameters, other.parameters);

    public override int GetHashCode() => window.GetType().GetHashCode();
}
