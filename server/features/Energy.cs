namespace larkmoor.server.features;

/// <summary>Energy is spent by work and comes back by itself.</summary>
public sealed class Energy() : SteppingFeature("energy", "ue", "ute")
{
    protected override long Full(Turn turn) => turn.maxEnergy;
    protected override long Interval(Turn turn) => EnergyRules.interval(turn) * 1000L;

    /// <summary>What raised the limit may have ended meanwhile, or work elsewhere only: then a step that was due brings nothing.</summary>
    protected override Regeneration Until(Turn turn, Regeneration stored)
    {
        if (!(stored.nextStep <= turn.Now)) return stored; // with nearly every command
        return stored.amount >= Full(turn) ? stored with { nextStep = null } : stored.until(turn.Now, EnergyRules.step(turn), Full(turn), Interval(turn));
    }
}
