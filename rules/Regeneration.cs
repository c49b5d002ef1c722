namespace engine.core.rules;

/// <summary>
/// Something that comes back by itself up to a limit, such as energy: its amount, and when the next step is due. The
/// next step is none while nothing comes back. All times are milliseconds of one clock.
/// </summary>
public readonly record struct Regeneration(long amount, long? nextStep)
{
    /// <summary>Spending or gaining. A running step keeps its time; at the limit, or above it, none runs.</summary>
    public Regeneration change(long by, long limit, long now, long interval)
    {
        long changed = amount + by;
        return new Regeneration(changed, changed >= limit ? null : nextStep ?? now + interval);
    }

    /// <summary>All steps that have come due, however long the player was away.</summary>
    /// <param name="step">What one step brings.</param>
    public Regeneration until(long now, long step, long limit, long interval)
    {
        if (nextStep is not { } next || next > now || interval <= 0)
            return this;
        long due = (now - next) / interval + 1;
        long needed = step <= 0 ? long.MaxValue : Math.Max((limit - amount + step - 1) / step, 1);
        return due >= needed
            ? new Regeneration(amount + needed * step, null)
            : new Regeneration(amount + due * step, next + due * interval);
    }
}
