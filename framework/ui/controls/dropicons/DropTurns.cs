using System.Runtime.CompilerServices;

namespace engine.core.ui.controls.dropicons;

/// <summary>Icons for one place leave one after the other. After a pause the next one leaves at once.</summary>
internal sealed class DropTurns
{
    private readonly ConditionalWeakTable<object, StrongBox<long?>> _lastTimes = [];

    /// <summary>Seconds until it is an icon's turn, which it takes by asking.</summary>
    /// <param name="line">Whom those that leave one after the other have in common. It isn't kept alive.</param>
    /// <param name="delay">Seconds between two of them. None for an icon that waits for nobody; the line begins anew behind it.</param>
    public float next(object line, float? delay)
    {
        long now = (long)GameRoot.current.clock.GetElapsedTime(0).TotalMilliseconds; // measured: the time of day may be put right meanwhile
        long spacing = (long)((delay ?? 0) * 1000);
        var last = _lastTimes.GetValue(line, static _ => new());
        long turn = delay != null && now - last.Value <= spacing ? last.Value!.Value + spacing : now;
        last.Value = turn;
        return (turn - now) / 1000f;
    }
}
