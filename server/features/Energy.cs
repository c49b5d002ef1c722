using engine.core.rules;

namespace larkmoor.server.features;

/// <summary>Energy is spent by work and comes back by itself.</summary>
public sealed class Energy : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.EnergyLimit = turn => LevelRules.energyLimit(Config(turn), turn.level);
        book.Resources["energy"] = new(
            turn => Read(turn).amount,
            (turn, quantity) => Write(turn, Read(turn).change(quantity, turn.maxEnergy, turn.Now, Interval(turn))));
        book.Element("energy_data", turn =>
        {
            var energy = Read(turn);
            var value = Json.obj(("ue", energy.amount));
            // The client counts seconds. One that has begun isn't over.
            if (energy.nextStep is { } next) value.set("ute", (next + 999) / 1000);
            return value;
        });
        book.Passed += turn => Write(turn, Read(turn));
        book.Begin += turn => Write(turn, new Regeneration(turn.maxEnergy, null));
    }

    static Json Config(Turn turn) => turn.Content.Settings["energy_config"] is { isArray: true } variants ? variants[0] : turn.Content.Settings["energy_config"];

    static long Interval(Turn turn) => Config(turn).getLong("energy_tick_interval") * 1000;

    /// <summary>As it is at this moment, with all that came back since.</summary>
    static Regeneration Read(Turn turn)
    {
        var part = turn.Farm.Part("energy");
        var stored = new Regeneration(part.getLong("amount"), part.has("next") ? part.getLong("next") : null);
        return stored.until(turn.Now, 1, turn.maxEnergy, Interval(turn));
    }

    static void Write(Turn turn, Regeneration energy)
    {
        var part = turn.Farm.Part("energy");
        part["amount"] = energy.amount;
        if (energy.nextStep is { } next) part["next"] = next;
        else part.remove("next");
    }
}
