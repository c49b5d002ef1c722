/*
 * Runs the ship trade: the farm's "shipment" part holds one entry per pier, either a ship's order
 * or a pause with an order_status, and both run out at "until", in milliseconds. A tick from the
 * client, or CatchUp, hands a run-out entry to Send, which puts a new order in its place.
 * Complete, Decline and Prolong reach a ship through Asked, and Leave turns its order into the
 * next pause. Stolen loot waits under "chests" by order type, moves to "opened" with its chest,
 * and is paid out from there, first in, first out.
 */
using engine.core.rules.orders;

namespace larkmoor.server.features;

/// <summary>
/// Merchant ships. Each pier has an order, or the moment at which the next ship comes; a new one comes only when the client has said
/// that the old one is gone. What pirates take lies in chests until the player opens them.
/// </summary>
public sealed class Shipment : Feature
{
    const string Data = "shipment_manager_data", Chest = "pirate_ground_chest_base", Floating = "pirate_water_chest_base";

    /// <summary>The client's clock may go a little before ours.</summary>
    const long Tolerance = 2000;

    /// <summary>The client leaves us so much time to be there before it.</summary>
    const long Later = 3000;

    /// <summary>A ship that came within this time is still on its way in.</summary>
    const long Arriving = 120_000;

    /// <summary>Seconds from a new pier to the first sail on the horizon.</summary>
    const int FirstShip = 5;

    const int Home = 0;

    public override void Fill(FeatureBook book)
    {
        book.Element(Data, Tell);
        book.Count(ShipmentRules.TRADE_COINS);
        book.Resources["shipment_loyalty_level_any_faction"] = new(BestFriendship, (_, _) => { });

        book.Made += (turn, it) =>
        {
            // Pier gives -1 for whatever is no pier. A pier that already has an entry keeps it, so
            // putting one up again does not start its wait anew.
            if (Pier(turn, it.Item) is not (>= 0 and var pier) || Orders(turn).has(Key(pier))) return;
            Orders(turn)[Key(pier)] = Pause(turn, ShipmentRules.COMPLETED, FirstShip);
            turn.Tell(Data);
        };
        book.CatchUp += turn =>
        {
            // Send writes into the same object, so the loop runs over a copy. An entry with until
            // 100000 is replaced here from 103000 on, which leaves the client time to send its own
            // tick first.
            foreach (var (pier, order) in Orders(turn).members.ToArray())
                if (order.getLong("until") + Later <= turn.Now) Send(turn, int.Parse(pier, CultureInfo.InvariantCulture));
            EndDay(turn);
            // No deadline counts as 0 here, so such a chest goes at once. This has to come before
            // Drift, which lays nothing while a chest of its kind still floats but marks the day
            // as used all the same.
            foreach (var drifted in turn.Farm.Map.On(Home).Where(it => it.Item.superClass == Floating && (it.Deadline ?? 0) <= turn.Now).ToArray()) turn.Farm.Map.Remove(drifted);
            Drift(turn);
        };

        book.Command("shipment_complete_order", Complete);
        book.Command("shipment_decline_order_by_coins", (turn, command) => Decline(turn, command, (order, price) =>
        {
            // The balance is looked at first because Reward only notes the change, here a negative
            // one, and refuses nothing.
            if (turn.Farm.Amount(ShipmentRules.TRADE_COINS) < price(order.Trade)) return false;
            Reward(turn, ShipmentRules.TRADE_COINS, -price(order.Trade));
            return true;
        }));
        book.Command("shipment_decline_order_by_loyalty", (turn, command) => Decline(turn, command, (order, price) =>
        {
            if (!LoyaltyRules.mayPay(LoyaltyRules.levels(turn), order.Points, price(order.Loyalty))) return false;
            order.Points -= price(order.Loyalty);
            return true;
        }));
        book.Command("shipment_prolongate_order", Prolong);
        book.Command("speed_up_completed_shipment_order", (turn, command) => SpeedUp(turn, command, ShipmentRules.COMPLETED, "completed", 241));
        book.Command("speed_up_declined_shipment_order", (turn, command) => SpeedUp(turn, command, ShipmentRules.DECLINED, "declined", 242));
        book.Command("shipment_order_tick", (turn, command) =>
        {
            int pier = command.Int("orderID");
            // Here the tolerance works the other way round from CatchUp: with until 100000 a tick
            // is accepted from 98000 on. One that comes earlier brings no ship, but the client is
            // told the state again.
            if (Orders(turn)[Key(pier)] is { isObject: true } order && order.getLong("until") <= turn.Now + Tolerance) Send(turn, pier);
            turn.Tell(Data);
        });
        book.Command("shipment_day_tick", (turn, _) =>
        {
            EndDay(turn, Tolerance);
            turn.Tell(Data);
        });

        book.Command("complete_build", Chest, Open);
        book.Command("shipment_get_pirate_chest_reward", (turn, _) =>
        {
            // Hands over one set per command, the first in the list. With nothing opened the
            // client only gets the state again.
            var opened = Part(turn).arrayAt("opened");
            if (opened.count == 0)
            {
                turn.Tell(Data);
                return;
            }
            foreach (var (name, quantity) in opened[0].members) Reward(turn, name, quantity.asInt(), ShipmentTransaction);
            opened.removeAt(0);
        });
        book.Command("check_pirate_chest_rewards", Check);
        book.Command("tick", Floating, (turn, _, it) =>
        {
            // A comparison with null is false, so a chest without a deadline stays when the client
            // ticks it.
            if (it.Deadline <= turn.Now + Tolerance) Field.Remove(turn, it);
        });
    }

    const int ShipmentTransaction = 240;

    // ---- the state ----

    static Json Part(Turn turn) => turn.Farm.Part("shipment");
    static Json Orders(Turn turn) => Part(turn).objectAt("orders");
    static string Key(int number) => number.ToString(CultureInfo.InvariantCulture);
    /// <summary>
    /// The place in piers_ids is the pier's number and the key of its order, so a change in the
    /// order of that list would give saved orders to other piers.
    /// </summary>
    static int Pier(Turn turn, ItemRecord item) => ShipmentRules.config(turn)["piers_ids"].Select(id => id.asInt()).ToList().IndexOf(item.id);

    static void Tell(Turn turn, AnswerWriter answer)
    {
        var part = Part(turn);
        var value = Json.obj(
            ("os", Json.array(Orders(turn).members, Told)), ("dut", DayEnd(turn) / 1000), ("pot", part.objectAt("paid")), ("lda", part.objectAt("loyalty")), ("pcra", part.objectAt("chests")),
            ("cpra", part["opened"].count > 0 ? part["opened"][0] : Json.obj()), ("cpran", Json.array(part["opened"].Skip(1), set => set)), ("fpa", part.getInt("free")), ("ptc", part.getBool("pirates")));
        // Ships that came less than two minutes ago are named apart: one from 100 seconds ago is
        // listed, one from 130 seconds ago is not.
        var coming = Json.array(Orders(turn).members.Where(order => order.Value.getLong("came") > turn.Now - Arriving), order => int.Parse(order.Key, CultureInfo.InvariantCulture));
        if (coming.count > 0) answer.Element(Data, ("value", value.toText()), ("create_ships", coming.toText()));
        else answer.Element(Data, ("value", value.toText()));
    }

    /// <summary>An order as the client reads it.</summary>
    static Json Told(KeyValuePair<string, Json> order)
    {
        // The times are taken out of a copy, since the stored order still needs them.
        var told = order.Value.clone();
        told["id"] = int.Parse(order.Key, CultureInfo.InvariantCulture);
        // The same moment goes out in seconds under two names: time_to_refresh for a pause, t for
        // a ship.
        told[order.Value.has("order_status") ? "time_to_refresh" : "t"] = order.Value.getLong("until") / 1000;
        told.remove("until");
        told.remove("came");
        return told;
    }

    /// <summary>A pier without a ship. Its times are whole seconds, as the client counts them.</summary>
    static Json Pause(Turn turn, int status, long seconds) => Json.obj(("order_status", status), ("until", (turn.Now / 1000 + seconds) * 1000));

    static void Send(Turn turn, int pier)
    {
        var orders = Orders(turn);
        // The inventor gets the entries of the other piers and the one that is about to be
        // replaced, so the old entry must still be there when it is called.
        orders[Key(pier)] = new ShipInventor(turn).Invent([.. orders.members.Where(other => other.Key != Key(pier)).Select(other => other.Value)], orders[Key(pier)]).set("came", turn.Now);
    }

    static long DayEnd(Turn turn)
    {
        // The end of the day is stored when first asked for and stays until EndDay moves it;
        // otherwise it would move on with the clock and never be reached.
        if (!Part(turn).has("day")) Part(turn)["day"] = Calendar.EndOfDay(turn.Now);
        return Part(turn).getLong("day");
    }

    static void EndDay(Turn turn, long early = 0)
    {
        if (DayEnd(turn) > turn.Now + early) return;
        // The early time counts here too. A tick one second before the day ends would otherwise
        // get the end of the same day again, and the counts would be cleared twice.
        Part(turn)["day"] = Calendar.EndOfDay(turn.Now + early);
        // Both count prolongations of the day: "paid" by order type, which sets the price of the
        // next one, and "free" those that cost nothing.
        Part(turn).remove("paid");
        Part(turn).remove("free");
    }

    /// <summary>
    /// Max throws on an empty sequence, so the 0 stands for a player who has no loyalty points with
    /// anybody yet.
    /// </summary>
    static long BestFriendship(Turn turn) => Friendships(turn).Append(0).Max();

    /// <summary>How good a friend of each people the player is.</summary>
    internal static IEnumerable<long> Friendships(Turn turn) =>
        Part(turn).objectAt("loyalty").members.Select(people => (long)LoyaltyRules.level(LoyaltyRules.levels(turn), people.Value.asInt()));

    /// <summary>
    /// A negative quantity takes away. Nothing is checked here, so callers make sure beforehand
    /// that the player has enough.
    /// </summary>
    static void Reward(Turn turn, string name, int quantity, int type = -1) => turn.Rewards.Add(new Reward(turn.Item(name)) { requiredQuantity = quantity, transactionType = type });

    /// <summary>An order whose ship is here.</summary>
    sealed class Ship(Turn turn, int pier, Json order)
    {
        public int Pier => pier;
        public ItemRecord Customer { get; } = turn.item(order.getInt("mi"))!;
        public Json Type { get; } = ShipmentRules.orderType(ShipmentRules.config(turn), order.getInt("tp"));
        public (ItemRecord Item, int Count)[] Goods { get; } = [.. order["is"].Select(good => (turn.item(good.getInt("oid"))!, good.getInt("oiq")))];
        public Json Extra => order["ara"];
        public string TypeKey => Key(order.getInt("tp"));
        public bool IsReady => Array.TrueForAll(Goods, good => turn.stored(good.Item) >= good.Count);
        /// <summary>
        /// Includes the three seconds of Later: with until 63000 and the clock at 60000 it gives 6,
        /// not 3.
        /// </summary>
        public long SecondsLeft => (order.getLong("until") + Later - turn.Now) / 1000;
        /// <summary>
        /// What the whole load would bring in trade coins, before bonuses: 30 pieces at 2 coins
        /// each make 60. Decline takes its price from this.
        /// </summary>
        public int Trade => Goods.Sum(good => ShipmentRules.sale(good.Item).Where(sale => sale.name == ShipmentRules.TRADE_COINS).Sum(sale => sale.quantity * good.Count));
        public int Loyalty => Goods.Sum(good => good.Item.shipmentCustomerPoints * good.Count);
        public int Level => LoyaltyRules.level(LoyaltyRules.levels(turn), Points);

        /// <summary>
        /// Reads and writes the stored loyalty directly, so Level changes as soon as points are
        /// added or paid.
        /// </summary>
        public int Points
        {
            get => Part(turn).objectAt("loyalty").getInt(Customer.pointsName ?? "");
            set => Part(turn).objectAt("loyalty")[Customer.pointsName ?? ""] = value;
        }

        /// <summary>
        /// Counts from the old end and not from now, so the time that was left is not lost.
        /// </summary>
        public void Stay(long seconds) => order["until"] = order.getLong("until") + seconds * 1000;
        /// <summary>
        /// Puts a pause in place of the order. This object still holds the old order afterwards,
        /// and a later Stay would change nothing that is stored, so leaving comes last.
        /// </summary>
        public void Leave(int status, string pause) => Orders(turn)[Key(pier)] = Pause(turn, status, ShipmentRules.config(turn).getLong(pause));
    }

    /// <summary>
    /// The orderID of a command is the number of the pier. Null means that there is no entry or
    /// only a pause.
    /// </summary>
    static Ship? Asked(Turn turn, Command command) =>
        Orders(turn)[Key(command.Int("orderID"))] is { isObject: true } order && !order.has("order_status") ? new(turn, command.Int("orderID"), order) : null;

    static bool KnowsTraders(Turn turn) => turn.isQuestCompleted(ShipmentRules.config(turn).getInt("traders_tutor_last_task"));

    // ---- filled ones ----

    static void Complete(Turn turn, Command command)
    {
        if (Asked(turn, command) is not { } ship)
        {
            turn.TellAll();
            return;
        }
        // Before the tutorial quest is done nothing is rolled and nothing stolen. With a
        // theft_chance of 20 the rolls 1 to 20 lose the load; until the first theft
        // pirate_tutor_chance is used instead. The roll comes before the look at the goods, so an
        // order that is not ready uses one up as well.
        bool isStolen = KnowsTraders(turn)
            && turn.roll(1, 100, ShipmentRules.ROLLS) <= (Part(turn).getBool("pirates") ? ship.Type.getInt("theft_chance") : ShipmentRules.config(turn).getInt("pirate_tutor_chance"));
        if (!ship.IsReady)
        {
            turn.TellAll();
            return;
        }
        // Either way the goods are gone, the order counts as completed for the quests and the pier
        // gets the same pause.
        if (isStolen) Steal(turn, ship);
        else Sell(turn, command, ship);
        turn.Events.Add(("ship_order_complete", ship.Customer.itemName, 0, 1));
        ship.Leave(ShipmentRules.COMPLETED, "completed_time");
    }

    static void Sell(Turn turn, Command command, Ship ship)
    {
        foreach (var (item, count) in ship.Goods)
        {
            foreach (var (name, quantity) in ShipmentRules.sale(item)) Reward(turn, name, ShipmentRules.withBonuses(turn, name, quantity * count, ship.Level));
            // Read anew for each good: the points of one may raise the level, and the next is then
            // sold with the bonuses of the new level.
            int level = ship.Level;
            if (LoyaltyRules.mayGrow(turn, level)) ship.Points += item.shipmentCustomerPoints * count;
            if (ship.Level > level) turn.Events.Add(("loyalty_level_up", "shipment", 0, 1));
            Reward(turn, item.itemName, -count);
        }
        foreach (var (name, quantity) in ship.Extra.members) Reward(turn, name, quantity.asInt(), ShipmentTransaction);
        // The client has to claim the urgency and our own count has to agree, with the allowed
        // difference of the clocks added in seconds.
        if (KnowsTraders(turn) && command.Text(ShipmentRules.URGENT) == "true" && ShipmentRules.isUrgent(ship.Type, ship.SecondsLeft + Turn.ClocksDiffer / 1000))
            turn.Draw(command, ship.Type, "urgency_reward");
    }

    static void Steal(Turn turn, Ship ship)
    {
        var loot = Json.obj();
        foreach (var (item, count) in ship.Goods)
        {
            // Only these two parts of the sale go into the loot, added up over all goods: 100 and
            // 50 coins make one entry of 150. No loyalty points are given.
            foreach (var (name, quantity) in ShipmentRules.sale(item).Where(sale => sale.name is LoyaltyRules.COINS or LoyaltyRules.EXPERIENCE))
                loot[name] = loot.getInt(name) + ShipmentRules.withBonuses(turn, name, quantity * count, ship.Level);
            Reward(turn, item.itemName, -count);
        }
        loot[ShipmentRules.LOCKET] = turn.roll(ship.Type["theft_reward"][0].asInt(), ship.Type["theft_reward"][1].asInt(), ShipmentRules.ROLLS);
        // Stored by the type of the order. Open and Check look it up by the chest's
        // shipmentOrderType, so the chests named for a type must carry the same number.
        Part(turn).objectAt("chests").arrayAt(ship.TypeKey).add(loot);

        var kinds = ship.Type["pirate_chests"];
        var chest = turn.Item(kinds[turn.roll(0, kinds.count - 1, ShipmentRules.ROLLS)].asText());
        // The test tells chestPlace which spots already have a chest; height plays no part in it.
        var (x, y, z) = ShipmentRules.chestPlace(ShipmentRules.config(turn), ship.Pier, (x, y) => turn.Farm.Map.On(Home).Any(it => it.Item.superClass == Chest && (it.X, it.Y) == (x, y)));
        turn.Lay(chest, Home, new(x, y, z));

        // The first theft sets the flag for good: it invites to the pirate quest, switches
        // Complete to the chance of the order type and lets Drift begin.
        if (Part(turn).getBool("pirates")) return;
        Part(turn)["pirates"] = true;
        Quests.Invite(turn, ShipmentRules.config(turn).getInt("pirate_tutor_task"));
    }

    // ---- sending away, and asking to stay ----

    static void Decline(Turn turn, Command command, Func<Ship, Func<int, int>, bool> pay)
    {
        // The payment is tried last, because pay already takes the points or coins when it
        // succeeds. The price is cut to a whole number: a penalty of 0.25 on a worth of 30 costs
        // 7.
        if (KnowsTraders(turn) && Asked(turn, command) is { } ship
            && pay(ship, worth => (int)(ShipmentRules.declinePenalty(ShipmentRules.config(turn), LoyaltyRules.levels(turn), ship.Level) * worth)))
            ship.Leave(ShipmentRules.DECLINED, "declined_time");
        else turn.TellAll();
    }

    static void Prolong(Turn turn, Command command)
    {
        var settings = ShipmentRules.config(turn);
        // A ship can be asked to stay only near its end; two seconds are allowed for the client's
        // clock.
        if (Asked(turn, command) is not { } ship || ship.SecondsLeft >= ShipmentRules.LAST_HOUR + Tolerance / 1000)
        {
            turn.TellAll();
            return;
        }
        if (command.Text("source") == "speed_up_for_video_button")
        {
            if (!Pay(turn, settings.getText("prolongation_for_video_item"), settings.getInt("prolongation_for_video_cost"))) return;
        }
        else if (Part(turn).getInt("free") < turn.added(ShipmentRules.FREE_PROLONGATIONS))
        {
            Part(turn)["free"] = Part(turn).getInt("free") + 1;
        }
        else
        {
            var paid = Part(turn).objectAt("paid");
            // The price depends on how many were paid today for this type, so it is worked out
            // before the count goes up. Without enough gold neither the count nor the ship's time
            // changes.
            if (!PayGold(turn, (int)ShipmentRules.prolongationCost(ship.Type, paid.getInt(ship.TypeKey)), ShipmentTransaction)) return;
            paid[ship.TypeKey] = paid.getInt(ship.TypeKey) + 1;
        }
        ship.Stay(ShipmentRules.prolongationTime(ship.Type));
    }

    static void SpeedUp(Turn turn, Command command, int status, string kind, int transaction)
    {
        var settings = ShipmentRules.config(turn);
        if (Orders(turn)[Key(command.Int("orderID"))] is not { isObject: true } order || order.getInt("order_status") != status)
        {
            turn.TellAll();
            return;
        }
        bool isPaid = command.Text("byVideo").Equals("true", StringComparison.OrdinalIgnoreCase)
            ? Pay(turn, settings.getText($"speed_up_{kind}_order_for_video_item"), settings.getInt($"speed_up_{kind}_order_for_video_cost"))
            : PayGold(turn, settings.getInt($"speed_up_{kind}_order_for_premium_cost"), transaction);
        // Only brings the end nearer. The next ship still comes through the tick or CatchUp, at
        // once if the end now lies in the past.
        if (isPaid) order["until"] = order.getLong("until") - settings.getLong($"speed_up_{kind}_order_time") * 1000;
    }

    static bool Pay(Turn turn, string name, int cost)
    {
        // A failed payment has already told the client everything, so callers simply stop.
        if (turn.Take(name, cost)) return true;
        turn.TellAll();
        return false;
    }

    static bool PayGold(Turn turn, int price, int transaction)
    {
        if (turn.Farm.Amount("gold") >= price)
        {
            Reward(turn, "gold", -price, transaction);
            return true;
        }
        turn.TellAll();
        return false;
    }

    // ---- chests ----

    /// <summary>An empty one can't be opened: its loot was never ours to give twice.</summary>
    static void Open(Turn turn, Command command, MapObject it)
    {
        var loot = Part(turn).objectAt("chests").arrayAt(Key(it.Item.shipmentOrderType));
        if (loot.count == 0)
        {
            turn.TellAll();
            return;
        }
        Buildings.Complete(turn, command, it);
        // A chest that still stands was not opened, so its loot stays where it is.
        if (turn.Farm.Map.Find(it.Id) != null) return;
        Part(turn).arrayAt("opened").add(loot[0]);
        loot.removeAt(0);
    }

    /// <summary>Somebody counts more loot than chests, or fewer. What has no chest any more is handed over, and what has no loot goes.</summary>
    static void Check(Turn turn, Command command)
    {
        if (turn.item(command.Int("chestID")) is not { superClass: Chest } kind) throw new Refused($"{command.Name}: that is no chest.");
        var loot = Part(turn).objectAt("chests").arrayAt(Key(kind.shipmentOrderType));
        // With three chests and one loot the last two chests go. With one chest and three loots
        // the first two loots move to "opened", and one stays for the chest.
        var chests = turn.Farm.Map.On(Home).Where(it => it.Item.superClass == Chest && it.Item.shipmentOrderType == kind.shipmentOrderType).ToList();
        foreach (var empty in chests.Skip(loot.count))
        {
            turn.Farm.Map.Remove(empty);
            turn.TellAll();
        }
        while (loot.count > chests.Count)
        {
            Part(turn).arrayAt("opened").add(loot[0]);
            loot.removeAt(0);
        }
        turn.Tell(Data);
    }

    /// <summary>Pirates are careless. Who has met them finds a chest in the water now and then.</summary>
    static void Drift(Turn turn)
    {
        var settings = turn.Content.Settings["ship_wishes"]["driftwood"];
        long today = turn.Now / Calendar.Day;
        if (!Part(turn).getBool("pirates") || Calendar.IsToday(turn, Part(turn).getLong("drifted")) || turn.item(settings.getText("chest")) is not { } item) return;
        // Set before the look at the map: a chest that still floats there uses up today's chance,
        // too.
        Part(turn)["drifted"] = turn.Now;
        if (turn.Farm.Map.On(Home).Any(it => it.Item == item)) return;
        // The place is drawn from the farm's id and the number of the day. It is written as "x:y",
        // so "12:40" means x 12 and y 40.
        string[] place = settings["places"][SharedRoll.value(turn.Farm.Id, "drift", (int)today, 0, settings["places"].count - 1)].asText().Split(':');
        turn.Lay(item, Home, new(int.Parse(place[0], CultureInfo.InvariantCulture), int.Parse(place[1], CultureInfo.InvariantCulture)));
    }
}
