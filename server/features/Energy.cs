namespace larkmoor.server.features;

/// <summary>Energy is spent by work and comes back by itself.</summary>
public sealed class Energy() : SteppingFeature("energy", "ue", "ute")
{
    protected override long Full(Turn turn) => turn.maxEnergy;
    protected override long Interval(Turn turn) => EnergyRules.interval(turn) * 1000L;
    protected override Regeneration Until(Turn turn, Regeneration stored) => stored.until(turn.Now, EnergyRules.step(turn), Full(turn), Interval(turn));
}
