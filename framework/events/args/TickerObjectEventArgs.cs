namespace engine.core.events.args;

/// <summary>A ticker that was armed for a moment to come, or reset.</summary>
public class TickerObjectEventArgs(ITickerObject ticker) : EventArgs
{
    public ITickerObject ticker { get; } = ticker;
}
