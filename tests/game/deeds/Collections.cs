/*
 * The promise needs a collection that can be paid for in full; its key joins the set's name with
 * the day, and keeping it looks the set up again and exchanges one.
 */
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Whole collections are handed in.</summary>
public sealed class Collections : TriedFeature
{
    public override IEnumerable<Promise> Promises => [new("a whole collection", 7, turn => whole(turn) is { } set ? $"{set.itemName} {Promise.Today(turn)}" : null,
        player => player.act(5, "exchange_collection", ("collection_id", $"{player.look(whole)!.id}"), ("quantity", "1")))];

    private static ItemRecord? whole(Turn turn) => turn.Content.Items.byId.Values.FirstOrDefault(item => item.isCollection && turn.CanPay(item.dropRoot(), "complete"));
}
