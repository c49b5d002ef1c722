namespace larkmoor.server.features;

/// <summary>Warmth goes in cold places, and comes back elsewhere.</summary>
public sealed class Warmth() : SteppingFeature("warm", "uw", "utew")
{
    public override void Fill(FeatureBook book)
    {
        base.Fill(book);
        book.Listeners.Add(Keep); // whoever has travelled gets warm, or cold, from his arrival on
    }

    protected override long Full(Turn turn) => WarmRules.MAXIMUM;
    protected override long StopsAt(Turn turn) => IsCold(turn) ? long.MaxValue : WarmRules.MAXIMUM;
    protected override long Interval(Turn turn) => turn.Content.Settings["warm_config"].getLong(IsCold(turn) ? "warm_tick_sub_interval" : "warm_tick_add_interval") * 1000;

    protected override Regeneration Until(Turn turn, Regeneration stored)
    {
        var (step, limit) = IsCold(turn) ? (-1, 0) : (1, WarmRules.MAXIMUM);
        // Whoever leaves the cold before it has taken anything brings its next step along.
        if ((limit - stored.amount) * step <= 0) return stored with { nextStep = null };
        var now = stored.until(turn.Now, step, limit, Interval(turn));
        return now.nextStep == null && (limit - now.amount) * step > 0 ? now with { nextStep = turn.Now + Interval(turn) } : now;
    }

    /// <summary>Whoever looks at somebody's farm stands on a warm one.</summary>
    static bool IsCold(Turn turn) => Trips.Visited(turn) == null && WarmRules.isCold(turn.Content.Settings, turn.Farm.Location);

    /// <summary>Whether the farmer can work where he is.</summary>
    public static bool Allows(Turn turn) => !IsCold(turn) || WarmRules.canWork(turn.resource(turn.Item("warm")), true);
}
