/*
 * The promise names the items whose time offer is running and whose limit isn't reached, joined
 * with spaces, or is null when there are none.
 */
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>The shop has something for a day.</summary>
public sealed class DayOffers : TriedFeature
{
    public override IEnumerable<Promise> Promises => [new("offer of the day", 1, turn => string.Join(' ', turn.Content.Items.byName.Values
        .Where(item => item is { isTimeOffer: true, shoppable: true } && server.features.DayOffers.EndOf(turn, item, turn.Now) != null && !Limits.isReached(turn, item)).Select(item => item.itemName)) is { Length: > 0 } all ? all : null)];
}
