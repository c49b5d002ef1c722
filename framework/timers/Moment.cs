namespace engine.core.timers;

/// <summary>A deadline at which nothing happens by itself. Texts count down to it.</summary>
/// <param name="milliseconds">In client time.</param>
public sealed class Moment(long milliseconds) : ITickerObject
{
    public long milliseconds { get; } = milliseconds;
    public string tickerID => "";

    public void onTick()
    {
    }
}
