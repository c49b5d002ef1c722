using engine.core.rules.orders;

namespace larkmoor.server;

/// <summary>
/// Invents what somebody in the village wants: out of goods that the player has or can have within the hour, as much as fits his
/// level. Two or three orders on the board can always be filled soon, and now and then there is a great one to look forward to.
/// </summary>
public sealed class OrderInventor
{
    const int EasyOrders = 3, GreatOneIn = 9;

    /// <summary>Minutes within which a player can have what is asked.</summary>
    const double Soon = 8, Today = 60;

    /// <summary>Coins of an order for which there is a flower, once no more stars are needed.</summary>
    const int Flowers = 50;

    /// <summary>Nobody writes for 1234 pieces.</summary>
    const int RoundNumber = 50;

    readonly Turn turn;
    readonly Json settings;
    readonly Random random;
    readonly List<Good> goods;
    readonly Pace pace;
    readonly Dictionary<(int Item, double Patience), long> possible = [];

    public OrderInventor(Turn turn)
    {
        this.turn = turn;
        settings = OrderRules.config(turn);
        random = new Random(SharedRoll.value(turn.Farm.Id, "orders", turn.Farm.Part("orders").getInt("invented"), 0, int.MaxValue - 1));
        pace = new Pace(turn);
        goods = Good.All(turn);
    }

    public Json Invent(int number, Json board)
    {
        turn.Farm.Part("orders")["invented"] = turn.Farm.Part("orders").getInt("invented") + 1;
        if ((First(number) ?? ForQuest(number, board) ?? Wagonload(number, board)) is { } asked) return asked;
        var order = Json.obj(("id", number), ("n", Customer(board)), ("items", Json.obj()));
        if (goods.Count == 0) return order;
        bool isEasy = board.members.Count(place => place.Key != $"{number}" && IsEasy(place.Value)) < EasyOrders;
        bool isGreat = !isEasy && turn.level > 3 && random.Next(GreatOneIn) == 0;
        double patience = isEasy ? Soon : isGreat ? Pace.Never : Today;
        long worth = Worth(isEasy, isGreat);
        var wanted = Choose(board, patience, worth, isEasy ? 1 + random.Next(2) : isGreat ? 3 + random.Next(2) : 1 + random.Next(Math.Min(3, 1 + turn.level / 3)));
        foreach (var good in wanted)
            order["items"][$"{order["items"].count}"] = Json.obj(("i", good.Item.id), ("c", Count(good, worth / wanted.Count, patience, isGreat ? 2 : 1)));
        if (isGreat) Add(order, "gold", 1);
        if (turn.level > new LevelRules(turn.Content.Settings).maxLevel) Add(order, "vip_exp", Math.Max(worth / Flowers, 1)); // stars have nowhere to go
        else if (turn.level > 2 && random.Next(6) == 0) Hurry(order);
        return order;
    }

    /// <summary>Whoever still waits for the same asks in other words, unless a quest knows him by these.</summary>
    public void SayAnew(Json order)
    {
        if (turn.item(order.getInt("n")) is not { } person || new PlayerQuests(turn).Active.Any(quest => quest.Goals.Any(goal => goal.hasOrder))) return;
        var words = settings["customers"].Select(name => turn.Item(name.asText())).Where(customer => customer.iconName == person.iconName && customer != person).ToList();
        if (words.Count > 0) order["n"] = Say(words);
    }

    /// <summary>The first one of a new farm is written in the settings: the player learns by it how it goes.</summary>
    Json? First(int number)
    {
        var first = settings[features.Lessons.IsBeginner(turn) ? "lesson_order" : "first_order"];
        if (number != 1 || !first.isObject || turn.Farm.Part("orders").getBool("begun")) return null;
        turn.Farm.Part("orders")["begun"] = true;
        return Write(number, turn.Item(first.getText("customer")).id, first["items"].members.Select(good => (good.Key, good.Value.asInt())));
    }

    /// <summary>What a running quest asks for comes before what anybody else wants, until it has been brought often enough.</summary>
    Json? ForQuest(int number, Json board)
    {
        var quests = new PlayerQuests(turn);
        var open = from quest in quests.Active
                   from goal in quest.Goals
                   where goal.hasOrder && !quests.Rules.isReady(quest, goal.index)
                   let order = Write(number, Customer(board, goal), goal.orderItems.Select(good => (good.Key, good.Value)))
                   where !board.Any(other => !other.has("until") && other["items"].toText() == order["items"].toText())
                   select order;
        return open.FirstOrDefault();
    }

    /// <summary>Now and then somebody needs a whole wagon of what heaps up in the barn, and has something rare for it. One at a time.</summary>
    Json? Wagonload(int number, Json board)
    {
        var wagons = settings["wagonloads"];
        if (ForLevel(wagons["sizes"]) is not { } size || board.Any(order => wagons["customers"].Any(name => turn.Item(name.asText()).id == order.getInt("n")))) return null;
        var heaps = goods.FindAll(good => turn.Storage.getLong(good.Item.itemName) >= size.getLong("heap"));
        if (heaps.Count == 0 || random.Next(size.getInt("one_in")) > 0) return null;
        int sent = turn.Farm.Part("orders").getInt("wagonloads");
        turn.Farm.Part("orders")["wagonloads"] = sent + 1;
        var good = heaps[random.Next(heaps.Count)];
        // A wagon of tomatoes is smaller than one of wheat: the coins shouldn't be why one waits for it.
        long count = Math.Min(turn.Storage.getLong(good.Item.itemName) / 2, Worth(false, true) * size.getLong("great_orders") / good.Pay);
        count = Math.Clamp(count / RoundNumber * RoundNumber, RoundNumber, size.getLong("most"));
        var order = Write(number, turn.Item(wagons["customers"][sent % wagons["customers"].count].asText()).id, [(good.Item.itemName, (int)count)]);
        var thanks = size["thanks"].Skip(sent % size["thanks"].count).Concat(size["thanks"]);
        foreach (var (item, many) in (thanks.FirstOrDefault(gift => !gift.keys.Any(HasKeepsake)) ?? Json.empty).members) Add(order, item, many.asLong());
        return order;
    }

    /// <summary>Nobody is glad of a second one.</summary>
    bool HasKeepsake(string name) => turn.Item(name) is { pseudoItem: false } keepsake && turn.placedByName(name) + turn.stored(keepsake) > 0;

    /// <summary>The last entry that the player has reached.</summary>
    Json? ForLevel(Json sizes) => sizes.LastOrDefault(size => size.getInt("level") <= turn.level);

    Json Write(int number, int customer, IEnumerable<(string Name, int Count)> goods) =>
        Json.obj(("id", number), ("n", customer), ("items", Json.obj([.. goods.Select((good, i) => ($"{i}", Json.obj(("i", turn.Item(good.Name).id), ("c", good.Count))))])));

    bool IsEasy(Json order) => !order.has("until") && order["items"].count > 0
        && order["items"].All(good => turn.item(good.getInt("i")) is { } item && pace.Minutes(item, good.getInt("c")) <= Soon);

    void Add(Json order, string reward, long count) => order.objectAt("iar")[$"{turn.Item(reward).id}"] = Json.obj(("c", count));

    /// <summary>How many of it are worth so much, as far as they can be had in time.</summary>
    long Count(Good good, long worth, double patience, int hands = 1) =>
        Math.Clamp(worth / good.Pay, 1, Math.Min((good.Item.isSeed ? 10 + turn.level / 2 : 10) * hands, Possible(good, patience)));

    long Possible(Good good, double patience)
    {
        if (possible.TryGetValue((good.Item.id, patience), out long known)) return known;
        long count = 1, most = 2 * (10 + turn.level / 2);
        while (count < most)
        {
            long half = (count + most + 1) / 2; // more never takes less time
            if (pace.Minutes(good.Item, half) > patience) most = half - 1;
            else count = half;
        }
        return possible[(good.Item.id, patience)] = count;
    }

    /// <summary>No good twice, and rather none that somebody else asks for. What is made, and what came to the farm lately, is what the player wants to show. Small orders grow up with him: nobody writes for a handful of eggs to a large farm.</summary>
    List<Good> Choose(Json board, double patience, long worth, int kinds)
    {
        var asked = board.SelectMany(order => order["items"]).Select(good => good.getInt("i")).ToHashSet();
        var from = goods.Where(good => pace.Minutes(good.Item, 1) <= patience).ToList() is { Count: > 0 } near ? near : goods;
        var pays = from.ToDictionary(good => good, good => good.Pay * Count(good, worth / kinds, patience));
        long least = Math.Min(worth / kinds, pays.Values.Max()) / 3;
        from = from.FindAll(good => pays[good] >= least);
        return [.. from.OrderByDescending(good => random.NextDouble() * (1 + good.Item.requiredLevel / 10d) * (good.Item.isBuildingProduct ? 2 : 1) * (asked.Contains(good.Item.id) ? .2 : 1)).Take(kinds)];
    }

    /// <summary>In coins. Later on it is the number of orders that grows.</summary>
    long Worth(bool isEasy, bool isGreat) => (long)((35 + 11 * Math.Min(turn.level, 18) + 5 * Math.Max(turn.level - 18, 0)) * (isGreat ? 3.2 : isEasy ? .7 : 1.2) * (.75 + random.NextDouble() / 2));

    /// <summary>Somebody is in a hurry, and grateful.</summary>
    void Hurry(Json order)
    {
        if (ForLevel(settings["thanks"]) is not { } thanks) return;
        int count = random.Next(thanks.getInt("least"), thanks.getInt("most") + 1);
        order["iatr"] = Json.obj(($"{turn.Item(thanks.getText("item")).id}", Json.obj(("c", count), ("t", turn.Now / 1000 + settings.getInt("thanks_time")))));
    }

    /// <summary>Nobody writes two orders at once, and what was said longest ago is said next.</summary>
    /// <param name="goal">May want it of somebody in particular.</param>
    int Customer(Json board, GoalRecord? goal = null)
    {
        if (turn.item(goal?.className ?? "") is { } wanted) return wanted.id;
        var known = settings["customers"].Select(name => turn.Item(name.asText())).ToList();
        if (goal != null && known.FindAll(customer => goal.isAbout(customer.itemName, customer)) is { Count: > 0 } meant) known = meant;
        // One person has several things to say.
        var busy = board.Select(order => turn.item(order.getInt("n"))?.iconName).ToHashSet();
        var free = known.FindAll(customer => !busy.Contains(customer.iconName));
        return Say(free.Count > 0 ? free : known);
    }

    int Say(List<ItemRecord> customers)
    {
        var said = turn.Farm.Part("orders").objectAt("said");
        var oldest = customers.GroupBy(customer => said.getInt($"{customer.id}")).MinBy(told => told.Key)!.ToList();
        int next = oldest[random.Next(oldest.Count)].id;
        said[$"{next}"] = turn.Farm.Part("orders").getInt("invented");
        return next;
    }
}
