using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>Beds that lie fallow while their farmer is away for long have to be dug before he can sow again.</summary>
public sealed class WildBeds : Feature
{
    const string Tended = "tended", Away = "away";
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
            if (turn.Farm.Player.getLong(Away) < LongAway) return;
            turn.Farm.Player[Away] = 0; // the answer may get lost, and he come back twice
            var fallow = turn.Farm.Map.All.Where(it => it.Item.superClass == "garden_bed_base" && it.State == BedCycle.WAIT).ToArray();
            new Random(turn.Farm.Rolls).Shuffle(fallow);
            foreach (var bed in fallow.Take(Math.Min(fallow.Length / OneOf, Most))) turn.Farm.Map.Touch(bed).State = BedCycle.DIRTY;
        };
    }
}
