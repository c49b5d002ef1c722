/*
 * Handles ships, the places on the quay and pirates' chests. Act makes one random move through the
 * client's shipment manager. Live works by commands in a fixed order: it builds on the quay, lets
 * due orders tick, loads ships, opens chests and then swaps goods at the exchange post. Quay keeps
 * its list of building places per content, so that only the level and what already stands are
 * checked at each look. Prepare and Equip make sure there are affordable sites and two piers from
 * the start.
 */
using System.Runtime.CompilerServices;
using engine.core.rules.orders;
using larkmoor.businesslogic.shipment.controllers;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Ships at the piers, whoever sails them, and what pirates leave.</summary>
public sealed class Shipment : TriedFeature
{
    /// <summary>
    /// TradersHouse is the one building Quay accepts by id and not by class. Swap is how many
    /// shipment_top_points Live waits for before it goes to the exchange post.
    /// </summary>
    private const int TradersHouse = 30141, Swap = 8;

    public override double Share => 10;

    public override IEnumerable<string> News => ["shipment_manager_data"];
    public override IEnumerable<string> Figures => [@"shipment_\w+"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        if (!farm.Game.places.inHomeLocation) return;
        var ships = ShipmentManager.instance;
        bool flip = player.Next(2) == 0;
        // While a chest stands there, a third of the turns go to it, a sixth to the reward below
        // and half to the ships. Without one no draw is made here, and a quarter go to the reward.
        if (player.Pick(farm.Standing<ObjectBase>().Where(obj => obj is PirateGroundChestBase or PirateWaterChestBase)) is { } chest && player.Next(3) == 0)
        {
            if (chest is PirateGroundChestBase { canBuild: true } full && flip) player.Do("open a pirates' chest", full.completeBuild);
            else player.Do("tap a chest", () => chest.executeSmartAction());
            return;
        }
        if (player.Next(4) == 0)
        {
            player.Do("take what was in a chest", () => ships.getPirateChestReward([]));
            return;
        }
        // Finished and declined orders are caught first, so the later cases see only the rest. A
        // ship that can be loaded is always loaded; of the others one in five is sent away and
        // four are asked to stay. The flip drawn above chooses the way of paying.
        switch (player.Pick(ships.orders))
        {
            case null: break;
            case { isCompleted: true } pause: player.Do("hurry a ship", () => ships.speedUpCompletedShipmentOrder(pause, flip)); break;
            case { isDeclined: true } pause: player.Do("call a ship back", () => ships.speedUpDeclinedShipmentOrder(pause, flip)); break;
            case var order when ships.canCompleteOrder(order, false): player.Do("load a ship", () => ships.completeOrder(order, null)); break;
            case var order when player.Next(5) == 0:
                if (flip) player.Do("send a ship away for coins", () => ships.declineOrderByCoins(order));
                else player.Do("send a ship away for friendship", () => ships.declineOrderByLoyalty(order));
                break;
            case var order: player.Do("ask a ship to stay", () => ships.prolongateOrder(order, flip ? ShipmentManager.SPEED_UP_BUTTON : ShipmentManager.SPEED_UP_FOR_VIDEO_BUTTON)); break;
        }
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        // An order may lack its item or its goods; the pier is still written down, with those
        // words left out.
        foreach (var order in ShipmentManager.instance.orders)
            state.Add($"pier {order.orderID}", $"{order.orderStatus} {order.meta?.itemName} {string.Join(' ', (order.orderItems ?? []).Select(good => $"{good.requiredQuantity} {good.itemMeta?.itemName}"))}", order.orderTick);
        foreach (var people in ShipmentManager.instance.factionsData) state.Add("friends at sea " + people.name, people.currentPoints);
    }

    /// <summary>The next ship was only just coming, or the sea brought something while he was away.</summary>
    public override bool Excuses(FarmChange change, Absence absence) =>
        change.IsNew && (change.Name.StartsWith("pier ", StringComparison.Ordinal) || change.After.what.StartsWith("pirate_chest_adrift", StringComparison.Ordinal));

    /// <summary>Piers for everybody, small wishes, and pirates behind every second ship.</summary>
    public override void Prepare(Json content)
    {
        var items = content["items_by_name"];
        // These are the sites to build on, at level 1 and for two coins, the kind of price canPay
        // weighs.
        foreach (string site in new[] { "trade_pier_1_old", "trade_pier_2_old", "trade_pier_3_old", "exchange_post_old", "pirate_chest_1", "pirate_chest_2", "pirate_chest_3" })
            items[site].set("requiredLevel", 1)["objectStates"][0]["drop"].set("produce_build", TriedContent.Price("coins", 2));
        foreach (var (name, item) in items.members)
        {
            var pay = item["objectStates"][0]["drop"]["sell"][0]["items"][0];
            // Only an item whose first sale entry names the item itself is changed: a price of 3
            // coins becomes 120.
            if (pay.has(name)) pay["coins"]["min_quantity"] = pay["coins"]["min_quantity"].asInt() * 40;
        }
        // This must come before the settings, which need the new quest's id as the last task of
        // the traders' tutorial. It asks for level 1 and completes by itself.
        var met = TriedContent.AddQuest(content, """[{ "type": "user", "className": "level", "count": 1 }]""").set("qname", "met_traders").set("autoComplete", true);
        var settings = content["game_settings"]["shipment_manager_config"].set("completed_time", 300).set("declined_time", 600).set("traders_tutor_last_task", met["id"].clone());
        foreach (var type in settings["base_order_types"]) type.set("time", 90).set("theft_chance", 50);
    }

    public override void Equip(Turn turn)
    {
        foreach (var (pier, x, y) in new[] { ("trade_pier_1", 10, -20), ("trade_pier_3", 37, -25) })
            turn.Lay(turn.Item(pier), 0, new(x, y));
    }

    // ---- who plays as people do ----

    private static readonly ConditionalWeakTable<Content, List<ItemRecord>> _quays = [];

    /// <summary>Places on the quay on which nothing stands yet.</summary>
    public static IEnumerable<ItemRecord> Quay(Turn turn) => _quays.GetValue(turn.Content, content => [.. content.Items.byId.Values.Where(place => place is { buildingPlace: true, produceBuild.Length: > 0 }
        && content.Items.byName[place.produceBuild] is { superClass: "shipment_pier_object_base" or "exchange_post_base" } or { id: TradersHouse })])
        .Where(place => place.requiredLevel <= turn.level && Limits.countWithFutureStages(turn, place) == 0);

    /// <summary>
    /// A part that is given and not taken passes. A cost must be covered by the resource or by the
    /// storage alone, not by both together: with 3 in one and 4 in the other, a price of 5 can't be
    /// paid.
    /// </summary>
    private static bool canPay(Turn turn, ItemRecord item) =>
        Price.all(item.dropRoot(), "produce_build").All(part => part.count >= 0 || Math.Max(turn.resource(turn.Item(part.name)), turn.stored(turn.Item(part.name))) >= -part.count);

    /// <summary>He builds what he can on the quay, and fills the holds of the ships.</summary>
    public override bool Live(SensiblePlayer player)
    {
        // A place on the quay is named by its type with an itemID of -1, while a chest further
        // down is named by its own id.
        bool didSomething = player.each(turn => Quay(turn).Where(place => canPay(turn, place)).Select(place => place.id), id => player.act(8, "complete_build", ("itemID", "-1"), ("typeID", $"{id}")));
        // Orders whose time has run out are moved on first, so that the loading below sees the
        // ships that are there now.
        didSomething |= player.each(turn => orders(turn).Where(order => order.Value.getLong("until") <= turn.Now).Select(order => order.Key), pier => player.act(0, "shipment_order_tick", ("orderID", pier)));
        // Each load takes goods from the storage, so the next pier is sought afresh after
        // reconsidering. A good counts only beyond what is kept for others: with 10 stored and 4
        // kept, a wish for 6 can be met and one for 7 can't. A refused command ends the loop, or
        // the same pier would come up again without end.
        while (player.look(turn => filled(player, turn)) is { } pier && player.earn("ships", 6, "shipment_complete_order", ("orderID", pier), ("urgent", "true")))
        {
            didSomething = true;
            player.reconsider();
        }
        // The reward is asked for only once the chest has been built.
        didSomething |= player.each(turn => SensiblePlayer.around(turn).Where(it => it.Item.superClass == "pirate_ground_chest_base" && canPay(turn, it.Item)).Select(it => it.Id), id =>
            player.act(4, "complete_build", ("itemID", $"{id}")) && player.earn("ships", 3, "shipment_get_pirate_chest_reward"));
        // Null both when the points are too few and when no exchange post is near, and either way
        // nothing is swapped.
        var post = player.look(turn => turn.Farm.Amount("shipment_top_points") < Swap ? null : SensiblePlayer.around(turn).FirstOrDefault(it => it.Item.superClass == "exchange_post_base"));
        return didSomething | (post != null && player.act(3, "exchange_product", ("itemID", $"{post.Id}"), ("productID", player.look(turn => $"{turn.Item("swap_wood").id}"))));
    }

    /// <summary>A pier whose ship can be filled with what he doesn't keep for anybody else.</summary>
    private static string? filled(SensiblePlayer player, Turn turn) => orders(turn).Where(order => !order.Value.has("order_status") && order.Value["is"].All(good => turn.item(good.getInt("oid")) is { } item
        && (order.Key == player.wishes.Ship || !player.wishes.ForQuests.Contains(item.itemName)) && turn.stored(item) >= good.getInt("oiq") + player.wishes.KeptFromShip(order.Key, item.itemName))).Select(order => order.Key).FirstOrDefault();

    /// <summary>
    /// One goal about a pirate_chest is enough to rule out the whole quest.
    /// </summary>
    public override bool IsForHim(Content content, TaskRecord quest) => !quest.goal.Any(goal => goal.getText("className") == "pirate_chest");

    /// <summary>In the evening the pier is empty again whose ship he has filled.</summary>
    public override IEnumerable<Promise> Promises =>
    [
        new("a ship at the pier", 3, turn => orders(turn).Any(order => !order.Value.has("order_status")) ? $"{turn.Farm.Part("shipment").getInt("invented")}" : null,
            player => player.look(turn => orders(turn).Any(order => order.Value.getInt("order_status") == ShipmentRules.COMPLETED))) { IsPaidElsewhere = true },
    ];

    /// <summary>
    /// The key is the pier, sent as orderID. An order without an order_status is a ship that still
    /// waits for its load; filled and the promise both rely on that.
    /// </summary>
    private static IEnumerable<KeyValuePair<string, Json>> orders(Turn turn) => turn.Farm.Part("shipment")["orders"].members;
}
