/*
 * Changes the shop's content before a game starts: two new items go up for sale, and two existing
 * ones get lists of alternative prices. Prepare edits the content tree it is given in place, and
 * Equip sets the payment platform on the player of one farm.
 */
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Things that are sold once, for money and for gems, and prices that are tried out: in the shop alone, and nowhere else.</summary>
public sealed class Payments : TriedFeature
{
    public override void Equip(Turn turn) => turn.Farm.Player["payment_platform"] = "_AN_"; // as the login would say

    public override void Prepare(Json content)
    {
        var items = content["items_by_name"];
        // A negative quantity is taken and a positive one given: tried_chest costs 5 gold and
        // brings 700 coins.
        foreach (var (name, changes) in Json.parse("""
            {
              "tried_pass": { "id": 29091, "pseudoLimited": 1, "canDiscount": false, "abtest": { "prices": [
                { "payment_cost": "cost2", "object_states": [{ "drop": { "create": [{ "items": [{ "gold": { "min_quantity": 30 } }] }] } }] },
                { "payment_cost": "cost3", "object_states": [{ "drop": { "create": [{ "items": [{ "gold": { "min_quantity": 40 } }] }] } }] }] } },
              "tried_chest": { "id": 29092, "pseudoLimited": 1, "paymentItem": false, "paymentCost": "", "objectStates": [{ "drop": { "create": [{ "items": [{ "gold": { "min_quantity": -5 }, "coins": { "min_quantity": 700 } }] }] } }] }
            }
            """).members)
        {
            // The keys above replace those of the clone whole, without merging, and whatever they
            // don't name stays as gems_pocket has it.
            var item = items["gems_pocket"].clone().set("itemName", name);
            foreach (var (key, value) in changes.members) item[key] = value.clone();
            items[name] = item;
            // Read after the overrides, so the department lists 29091 and 29092 and not the id of
            // gems_pocket.
            content["shop_departments"]["premium"].add(item["id"].clone());
        }
        items["boat_building"]["abtest"] = Json.parse("""{ "prices": [{ "required_level": 90 }, { "required_level": 91 }] }""");
        items["cinema_parcel"]["abtest"] = Json.parse("""{ "prices": [{ "object_states": [{ "drop": { "create": [{ "items": [{ "gold": { "min_quantity": -7 }, "speed_mixture": { "min_quantity": 2 } }] }] } }] }] }""");
    }
}
