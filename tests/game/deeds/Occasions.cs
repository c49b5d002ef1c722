using System.Globalization;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>What is there only as long as something else goes on: goods, boxes that a fair leaves behind, and an island that passes by.</summary>
public sealed class Occasions : TriedFeature
{
    /// <summary>The fair stays away in winter, and the island comes when nobody else calls.</summary>
    private const int SEASON = 120;

    public override IEnumerable<Promise> Promises =>
    [
        new("sold for a time", SEASON, turn => string.Join(' ', turn.Content.Items.byName.Values.Where(item => item.shoppable && (item.showIf ?? item.showIfTaskGroup ?? item.shoppableTimeEnd) != null
            && item.requiredLevel <= turn.level && server.features.DayOffers.IsOn(turn, item) && Conditions.isSold(turn, item)).Select(item => item.itemName)) is { Length: > 0 } all ? all : null),
        new("boxes to clear away", SEASON, turn => leftOvers(turn).Select(it => $"{it.Id}").FirstOrDefault(), player => player.look(turn => !leftOvers(turn).Any())) { IsPaidElsewhere = true },
        new("passing island", SEASON, turn => passing(turn).Select(it => it.since).FirstOrDefault(), player => player.each(turn => passing(turn).Select(it => it.island), player.CallAt)),
    ];

    private static IEnumerable<MapObject> leftOvers(Turn turn) => turn.Farm.Map.On(0).Where(it => it.Item is { superClass: "building_base", removeOnBuild: true });

    private static IEnumerable<(IslandLand island, string since)> passing(Turn turn) =>
        from place in turn.Content.Settings["kelvarn_locations_config"]["location"].members
        let campaign = turn.Farm.Part("campaigns")[place.Value.getText("required_event")]
        where campaign.getInt("iecs") == TaskEventState.STATE_ACTIVE && campaign.getLong("tet") * 1000 > turn.Now
        select (IslandLand.of(int.Parse(place.Key, CultureInfo.InvariantCulture), turn.Content.Settings)!, campaign.getText("ets"));
}
