/*
 * Pays for complete collections through two draws on the collection's own drop root, "complete"
 * and then "complete_rewards". Exchange does so for many at once, while CompleteParkSet first
 * checks unlocked parts and the trophy.
 */
namespace larkmoor.server.features;

/// <summary>A whole collection, handed in for what it is worth.</summary>
public sealed class Collections : Feature
{
    /// <summary>Nobody finds more of them.</summary>
    const int MostAtOnce = 1000;

    public override void Fill(FeatureBook book)
    {
        book.Command("exchange_collection", Exchange);
        book.Command("complete_fir_collection", CompleteParkSet);
    }

    static void Exchange(Turn turn, Command command)
    {
        // Checked before either draw, since the quantity multiplies both: 1 to 1000 pass, 0 and
        // 1001 are refused.
        if (turn.item(command.Int("collection_id")) is not { isCollection: true } collection || command.Int("quantity") is not (> 0 and <= MostAtOnce))
            throw new Refused($"{command.Name}: that is no collection.");
        int quantity = command.Int("quantity");
        turn.Draw(command, collection.dropRoot(), "complete", multiplier: quantity);
        turn.Draw(command, collection.dropRoot(), "complete_rewards", collection, multiplier: quantity);
    }

    /// <summary>A set of the park's decorations: it stays with the player, so it pays only once.</summary>
    static void CompleteParkSet(Turn turn, Command command)
    {
        if (turn.item(command.Int("collection_id")) is not { isFirClickerCollection: true } whole || turn.item(whole.rewardItem ?? "") is not { } trophy || command.Int("quantity") != 1)
            throw new Refused($"{command.Name}: that is no set of the park.");
        // An owned trophy or a missing part is answered with the full state instead of a refusal,
        // and nothing is drawn. A part name that no item bears counts as missing.
        if (turn.isUnlocked(trophy.id) || !PartsOf(whole).All(part => turn.item(part) is { } sign && turn.isUnlocked(sign.id)))
        {
            turn.TellAll();
            return;
        }
        turn.Draw(command, whole.dropRoot(), "complete", multiplier: 1);
        turn.Draw(command, whole.dropRoot(), "complete_rewards", whole, multiplier: 1);
    }

    /// <summary>
    /// The names are the keys inside "items" of each drop under "complete", the same entry that is
    /// drawn afterwards.
    /// </summary>
    static IEnumerable<string> PartsOf(ItemRecord whole) => whole.dropRoot()["complete"].SelectMany(drop => drop["items"]).SelectMany(part => part.keys);
}
