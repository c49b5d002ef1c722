namespace larkmoor.server.features;

/// <summary>A whole collection, handed in for what it is worth.</summary>
public sealed class Collections : Feature
{
    /// <summary>Nobody finds more of them.</summary>
    const int MostAtOnce = 1000;

    public override void Fill(FeatureBook book) => book.Command("exchange_collection", (turn, command) =>
    {
        if (turn.item(command.Int("collection_id")) is not { isCollection: true } collection || command.Int("quantity") is not (> 0 and <= MostAtOnce))
            throw new Refused($"{command.Name}: that is no collection.");
        int quantity = command.Int("quantity");
        turn.Draw(command, collection.dropRoot(), "complete", multiplier: quantity);
        turn.Draw(command, collection.dropRoot(), "complete_rewards", collection, multiplier: quantity);
    });
}
