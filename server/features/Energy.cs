using engine.core.rules;

namespace larkmoor.server.features;

/// <summary>Energy is spent by work and comes back by itself.</summary>
public sealed class Energy() : SteppingFeature("energy", "ue", "ute")
{
    public override void Fill(FeatureBook book)
    {
        book.EnergyLimit = turn => LevelRules.energyLimit(Config(turn), turn.level);
        base.Fill(book);
    }

    protected override long Full(Turn turn) => turn.maxEnergy;
    protected override long Interval(Turn turn) => Config(turn).getLong("energy_tick_interval") * 1000;

    static Json Config(Turn turn) => turn.Content.Settings["energy_config"] is { isArray: true } variants ? variants[0] : turn.Content.Settings["energy_config"];
}
