namespace engine.core.rules;

/// <summary>
/// Something that changes by itself up or down to a limit, such as energy: its amount, and when the next step is due. The
/// next step is none while nothing changes. All times are milliseconds of one clock.
/// </summary>
public readonly record struct Regeneration(long amount, long? nextStep)
{
    /// <summary>Spending or gaining. A running step keeps its time; at the limit, or above it, none runs.</summary>
    public Regeneration change(long by, long limit, long now, long interval)
    {
        long changed = amount + by;
        return new Regeneration(changed, changed >= limit ? null : nextStep ?? now + wait(now, interval));
    }

    /// <summary>Until the first step. It comes on a whole second, since the server tells no others: both sides count the same energy at every moment.</summary>
    public static long wait(long now, long interval) => interval + (1000 - (now + interval) % 1000) % 1000;

    /// <summary>All steps that have come due, however long the player was away.</summary>
    /// <param name="step">What one step brings; negative for what it takes.</param>
    public Regeneration until(long now, long step, long limit, long interval)
    {
        if (nextStep is not { } next || next > now || interval <= 0 || step == 0)
            return this;
        long due = (now - next) / interval + 1;
        long needed = Math.Max((limit - amount + step - Math.Sign(step)) / step, 1);
        if (due < needed)
            return new Regeneration(amount + due * step, next + due * interval);
        long reached = amount + needed * step;
        return new Regeneration(step < 0 ? Math.Max(reached, limit) : reached, null);
    }
}
