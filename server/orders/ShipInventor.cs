using engine.core.rules.orders;

namespace larkmoor.server;

/// <summary>
/// Invents who comes by ship and what he wants: nothing that this player can't make while the ship stays, also if he comes by only
/// twice meanwhile, and rather what his people are fond of.
/// </summary>
public sealed class ShipInventor
{
    /// <summary>More pieces of one thing are no pleasure, neither to make nor to count.</summary>
    const int MostPieces = 24;

    /// <summary>By how much rather a trader asks for what his people like and for what he smells in the barn, and the less gladly for what somebody else asks for already.</summary>
    const double Liked = 3, AtHand = 2, AskedElsewhere = .15;

    /// <summary>Of the time that a ship stays, the player isn't there for most.</summary>
    const int Absent = 6;

    /// <summary>Minutes. Of all ships in the bay, one at least can be filled before he goes.</summary>
    const double Soon = 10;

    /// <summary>Up to here, types of orders are for everybody; the others for friends.</summary>
    const int Everybodys = 2;

    readonly Turn turn;
    readonly Json settings, wishes;
    readonly List<Good> goods;
    readonly Pace pace;
    readonly Random random;
    readonly int number;

    public ShipInventor(Turn turn)
    {
        this.turn = turn;
        settings = ShipmentRules.config(turn);
        wishes = turn.Content.Settings["ship_wishes"];
        goods = [.. Good.All(turn).Where(good => ShipmentRules.sale(good.Item).Any())];
        pace = new Pace(turn);
        number = turn.Farm.Part("shipment").getInt("invented") + 1;
        turn.Farm.Part("shipment")["invented"] = number;
        random = new Random(SharedRoll.value(turn.Farm.Id, "shipment", number, 0, int.MaxValue - 1));
    }

    /// <param name="orders">Those of the other piers.</param>
    /// <param name="left">The one that sailed from this pier without its goods. The next one rather wants something else.</param>
    public Json Invent(IReadOnlyCollection<Json> orders, Json left)
    {
        var people = People(orders);
        var crew = people["crew"];
        var customer = turn.Item(crew[number / wishes["peoples"].count % crew.count].asText());
        int friendship = LoyaltyRules.level(LoyaltyRules.levels(turn), turn.Farm.Part("shipment")["loyalty"].getInt(customer.pointsName ?? ""));
        var type = Type(friendship);
        var order = Json.obj(("tp", type["id"]), ("mi", customer.id), ("is", Json.array()));
        var wanted = number == 1 ? [.. wishes["first"].members.Select(good => (turn.Item(good.Key), good.Value.asLong()))] : Choose(people["likes"], type, orders, left);
        foreach (var (item, count) in wanted) order["is"].add(Json.obj(("oid", item.id), ("oiq", count)));
        if (Keepsake(people["keepsakes"], friendship) is { } keepsake) order["ara"] = Json.obj((keepsake, 1));
        order["until"] = (turn.Now / 1000 + type.getLong("time") * 60) * 1000;
        return order;
    }

    /// <summary>They take turns, and of one people there is never more than one ship in the bay.</summary>
    Json People(IReadOnlyCollection<Json> orders)
    {
        var here = orders.Select(order => turn.item(order.getInt("mi"))?.customerGroup).ToHashSet();
        var all = wishes["peoples"];
        return Enumerable.Range(number - 1, all.count).Select(next => all[next % all.count]).FirstOrDefault(people => !here.Contains(people.getText("group")), all[0]);
    }

    /// <summary>Friends come with long lists. Whoever is new to it gets short ones.</summary>
    Json Type(int friendship)
    {
        var types = settings["base_order_types"];
        if (!turn.isQuestCompleted(settings.getInt("traders_tutor_last_task"))) return types[0];
        var won = LoyaltyRules.levels(turn).Take(friendship + 1).Select(level => level["mastery"]["order_type"].getInt("type")).ToHashSet();
        Json[] open = [.. types.Where(type => type.getInt("id") <= Everybodys || won.Contains(type.getInt("id")))];
        return open[random.Next(open.Length)];
    }

    List<(ItemRecord, long)> Choose(Json liked, Json type, IReadOnlyCollection<Json> orders, Json left)
    {
        bool hasHeap = goods.Exists(IsHeap);
        int kinds = Math.Max(type.getInt("id") + random.Next(2), hasHeap ? 2 : 1);
        double patience = orders.Any(IsSoonFilled) ? type.getDouble("time") / Absent / kinds : Soon;
        var asked = orders.Append(left).SelectMany(order => order["is"]).Select(good => good.getInt("oid"))
            .Concat(turn.Farm.Part("orders")["places"].SelectMany(order => order["items"]).Select(good => good.getInt("i"))).ToHashSet();
        var likes = liked.Select(name => name.asText()).ToHashSet();
        var near = goods.FindAll(good => pace.Minutes(good.Item, 1) <= patience) is { Count: > 0 } soon ? soon : goods;
        var likely = near.OrderByDescending(good => random.NextDouble() * (1 + good.Item.requiredLevel / 8d) * (good.Item.isBuildingProduct ? 2.5 : 1)
            * (likes.Contains(good.Item.itemName) ? Liked : 1) * (pace.IsInBarn(good.Item) ? AtHand : 1) * (asked.Contains(good.Item.id) ? AskedElsewhere : 1)).ToList();
        // Half of it is done as soon as the ship is in: the first thing lies in the barn, and what takes work comes on top.
        var wanted = likely.Where(IsHeap).Take(1).Union(likely).Take(kinds).ToList();
        double worth = (60 + 16 * turn.level) * (1 + type.getInt("id")) * (.8 + random.NextDouble() * .4);
        return [.. wanted.Select(good =>
        {
            // What lies about in heaps costs nobody any work, and is no way to get rich.
            long count = Math.Clamp((long)(worth / wanted.Count / (IsHeap(good) ? 2 : 1) / good.Pay), 1, MostPieces);
            while (count > 1 && pace.Minutes(good.Item, count) > patience) count--;
            return (good.Item, count);
        })];
    }

    bool IsHeap(Good good) => turn.Store("storage", 0).getLong(good.Item.itemName) >= MostPieces;

    bool IsSoonFilled(Json order) => order["is"].count > 0 && order["is"].All(good => pace.Minutes(turn.item(good.getInt("oid"))!, good.getInt("oiq")) <= Soon);

    /// <summary>Something that only friends are given. Every second ship has one aboard.</summary>
    string? Keepsake(Json keepsakes, int friendship)
    {
        string[] known = [.. keepsakes.Take(friendship * 2).Select(name => name.asText())];
        return known.Length > 0 && random.Next(2) == 0 ? known[random.Next(known.Length)] : null;
    }
}
