/*
 * Has a random player enlarge an exchange stall or trade at it through Act. Prepare writes trades
 * and their yield into the content of three items. Promises names the daily swaps if a stall is
 * among what stands around the sensible player.
 */
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>The stall where some goods become others.</summary>
public sealed class ExchangePosts : TriedFeature
{
    public override double Share => 4;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        // The last case also matches null, so null must be caught before it. A stall that can be
        // built but misses the one chance in eight goes on to trade.
        switch (player.Pick(farm.Standing<ExchangePostBase>()))
        {
            case null: break;
            case { canBuild: true } post when player.Next(8) == 0: player.Do("larger stall", post.completeBuild); break;
            case var post:
                if (player.Pick(post.factoryCraftItemsData) is { } offer && offer.factoryLevel <= offer.currentLevel) player.Do("exchange", () => post.onBuyComplete(offer.itemMeta!.id, null, null));
                break;
        }
    }

    public override void Prepare(Json content)
    {
        foreach (string name in new[] { "speed_mixture", "water", "gold" })
        {
            var item = content["items_by_name"][name];
            // The lines below write into the first state, so an item without states gets one empty
            // state.
            if (!item.has("objectStates")) item["objectStates"] = Json.parse("[{}]");
            item["objectStates"][0].objectAt("drop").set("craft_stall", Json.parse($$"""[{ "exchanges_per_day": 2, "unlimited_exchange": {{(name == "water" ? "true" : "false")}}, "items": [{ "coins": { "min_quantity": -1 } }] }]"""))
                .set("collect_stall", Json.parse($$"""[{ "items": [{ "{{name}}": { "min_quantity": 1, "max_quantity": 3 } }] }]"""));
        }
    }

    public override IEnumerable<Promise> Promises => [new("swaps of the day", 1, turn => Promise.Today(turn, SensiblePlayer.around(turn).Any(it => it.Item.superClass == "exchange_post_base")))];
}
