using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>Beds that lie fallow while their farmer is away for long have to be dug before he can sow again.</summary>
public sealed class WildBeds : Feature
{
    const string Tended = "tended", Away = "away", Fallow = "fallow";
    const long LongAway = 8 * 3_600_000;
    const int OneOf = 3;
    const int Most = 3;

    public override void Fill(FeatureBook book)
    {
        book.Passed += turn =>
        {
            var player = turn.Farm.Player;
            player[Away] = turn.Now - player.getLong(Tended, turn.Now);
            player[Tended] = turn.Now;
        };
        book.CatchUp += turn =>
        {
            if (AwayFor(turn) < LongAway) return;
            var fallow = turn.Farm.Map.All.Where(it => FarmCycle.of(it.Item) is BedCycle && it.State == BedCycle.WAIT).ToArray();
            new Random(turn.Farm.Rolls).Shuffle(fallow);
            foreach (var bed in fallow.Take(Math.Min(fallow.Length / OneOf, Most))) turn.Farm.Map.Touch(bed).State = BedCycle.DIRTY;
        };
    }

    /// <summary>How long the farmer was away, told once: an answer may get lost, and he come back twice.</summary>
    static long AwayFor(Turn turn)
    {
        var player = turn.Farm.Player;
        if (player.getLong(Fallow) == player.getLong(Tended)) return 0;
        player[Fallow] = player.getLong(Tended);
        return player.getLong(Away);
    }
}
