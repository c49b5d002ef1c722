namespace larkmoor.ui.panel;

/// <summary>A number on the HUD that tells how much it has changed, and hops when it grows. The first one that it shows is no change.</summary>
internal sealed class HudCounter(IZephObject block)
{
    public const long UNINITIALIZED = -1;

    private const float BOUNCE_TIME = 0.4f;

    private readonly CounterChange _change = new(block);

    public long value { get; private set; } = UNINITIALIZED;
    public long maximum { get; private set; } = UNINITIALIZED;

    /// <returns>Whether there is anything new to write.</returns>
    public bool take(long now, long newMaximum = 0)
    {
        if (now == value && newMaximum == maximum)
            return false;
        if (value != UNINITIALIZED)
        {
            _change.tell(value, now);
            if (now > value)
                GuiTopPanel.bounceTween(block, BOUNCE_TIME);
        }
        (value, maximum) = (now, newMaximum);
        return true;
    }
}
