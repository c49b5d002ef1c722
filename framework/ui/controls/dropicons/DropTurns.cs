namespace engine.core.ui.controls.dropicons;

/// <summary>Icons for one place leave one after the other. After a pause the next one leaves at once.</summary>
internal sealed class DropTurns
{
    private readonly Dictionary<object, long> _lastTimes = new(ReferenceEqualityComparer.Instance);

    /// <summary>Seconds until it is an icon's turn, which it takes by asking.</summary>
    public float next(object line, float delay)
    {
        long now = GameRoot.current.clock.milliseconds, spacing = (long)(delay * 1000);
        long turn = _lastTimes.TryGetValue(line, out long last) && now - last <= spacing ? last + spacing : now;
        _lastTimes[line] = turn;
        return (turn - now) / 1000f;
    }
}
