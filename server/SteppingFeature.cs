namespace larkmoor.server;

/// <summary>A resource that changes by itself, step by step, also while nobody plays.</summary>
/// <param name="resource">Its item. Its state is told as that name + "_data".</param>
/// <param name="amountKey">Under which the client reads how much there is.</param>
/// <param name="timeKey">Under which it reads when the next step is due.</param>
public abstract class SteppingFeature(string resource, string amountKey, string timeKey) : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Resources[resource] = new(
            turn => Read(turn).amount,
            (turn, quantity) => Write(turn, Read(turn).change(quantity, StopsAt(turn), turn.Now, Interval(turn))));
        book.Element(resource + "_data", turn =>
        {
            var state = Read(turn);
            var value = Json.obj((amountKey, state.amount));
            // The client counts seconds. One that has begun isn't over.
            if (state.nextStep is { } next) value.set(timeKey, (next + 999) / 1000);
            return value;
        });
        book.Passed += Keep;
    }

    /// <summary>What a new player has.</summary>
    protected abstract long Full(Turn turn);

    /// <summary>A gain up to here ends the steps.</summary>
    protected virtual long StopsAt(Turn turn) => Full(turn);

    /// <summary>Milliseconds between two steps.</summary>
    protected abstract long Interval(Turn turn);

    protected virtual Regeneration Until(Turn turn, Regeneration stored) => stored.until(turn.Now, 1, Full(turn), Interval(turn));

    protected void Keep(Turn turn) => Write(turn, Read(turn));

    /// <summary>As it is at this moment, with all that changed since.</summary>
    Regeneration Read(Turn turn)
    {
        var part = turn.Farm.Part(resource);
        return part.has("amount")
            ? Until(turn, new Regeneration(part.getLong("amount"), part.has("next") ? part.getLong("next") : null))
            : new Regeneration(Full(turn), null);
    }

    void Write(Turn turn, Regeneration state)
    {
        var part = turn.Farm.Part(resource);
        part["amount"] = state.amount;
        if (state.nextStep is { } next) part["next"] = next;
        else part.remove("next");
    }
}
