using engine.core.rules.orders;

namespace larkmoor.server.features;

/// <summary>
/// The order board. What people want is invented here, and only what this player can have within the hour. A place is an order,
/// or the moment at which the next one is written.
/// </summary>
public sealed class Orders : Feature
{
    /// <summary>How the history of gold calls what an order brings besides.</summary>
    const int AdditionalReward = 370;

    /// <summary>The client's clock may go a little before ours.</summary>
    const long Tolerance = 2000;

    const string Board = "trade_post";

    /// <summary>The moment from which somebody waits, and whether he has asked twice. Only the server needs them.</summary>
    const string Since = "since", Again = "again";

    /// <summary>After that he asks in other words, or doesn't wait any longer.</summary>
    const long Patience = 3 * Calendar.Day;

    /// <summary>So many tiles in a square are looked at for a place.</summary>
    const int Reach = 40;

    public override void Fill(FeatureBook book)
    {
        book.Element("order_data", (turn, answer) => answer.Element(
            "order_data", ("order_manager_data", Json.obj(("iopbv", Bought(turn))).toText()), ("value", Json.obj([.. Places(turn).members.Select(place => (place.Key, Told(place.Value)))]).toText())));
        book.Begin += Fill;
        book.Loaded += LetGo;
        book.CatchUp += Fill;
        book.CatchUp += Raise;
        book.Listeners.Add(turn =>
        {
            if (!turn.HasReachedLevel) return;
            int before = Places(turn).count;
            Fill(turn);
            if (Places(turn).count > before) turn.Tell("order_data");
        });
        book.Quests.Begun += (turn, quest) =>
        {
            if (quest.Goals.Any(goal => goal.hasOrder)) MakeRoom(turn);
        };
        book.Command("complete_order", Complete);
        book.Command("decline_order", (turn, command) =>
        {
            if (Asked(turn, command) is not { } order || Waits(order)) { turn.Tell("order_data"); return; }
            order.set("until", turn.Now + OrderRules.declinedTime(OrderRules.config(turn))).remove("done");
        });
        book.Command("order_board_tick", (turn, _) =>
        {
            Fill(turn, Tolerance);
            turn.Tell("order_data");
        });
        book.Command("remove_additional_reward", (turn, command) =>
        {
            if (Asked(turn, command) is not { } order || order["iatr"].count == 0 || order["iatr"].Any(reward => reward.getLong("t") * 1000 > turn.Now + Turn.ClocksDiffer)) return;
            order.remove("iatr");
            order["late"] = 1; // whoever fills it has still filled an order against the clock
        });
        book.Command("speed_up_declined_order", (turn, command) => SpeedUp(turn, command, "declined"));
        book.Command("speed_up_completed_order", (turn, command) => SpeedUp(turn, command, "completed"));
        book.Command("add_order_place_by_video", AddPlace);
    }

    static Json Places(Turn turn) => turn.Farm.Part("orders").objectAt("places");

    /// <summary>The seconds at which bought places end.</summary>
    static Json Bought(Turn turn) => turn.Farm.Part("orders").arrayAt("bought");

    static bool Waits(Json order) => order.has("until");
    static Json? Asked(Turn turn, Command command) => Places(turn)[$"{command.Int("orderNumber")}"] is { isObject: true } order ? order : null;

    /// <summary>An order as the client reads it.</summary>
    static Json Told(Json order)
    {
        var told = order.clone();
        told.remove(Since);
        told.remove(Again);
        if (!Waits(order)) return told;
        told["time_to_refresh"] = (order.getLong("until") + 999) / 1000;
        if (order.getBool("done")) told["is_completed"] = 1;
        return told;
    }

    /// <summary>
    /// A farm that is older than the board finds it where new ones have it, or as near to that as there is room. It can't be
    /// bought, sold or put away.
    /// </summary>
    static void Raise(Turn turn)
    {
        if (turn.Farm.Location != 0 || turn.placedByName(Board) > 0) return;
        if (StartingFarm.objects(turn.Content.Settings["new_farm"]["map"]).FirstOrDefault(start => start.getText("item") == Board) is not { } start) return;
        var board = turn.Item(Board);
        int rotation = start.getInt("rotation");
        if (turn.FindRoom(board, start.getInt("x"), start.getInt("y"), Reach, rotation) is var (x, y)) turn.Put(board, x, y, rotation);
    }

    // ---- new ones ----

    static void Fill(Turn turn) => Fill(turn, 0);

    static void Fill(Turn turn, long early)
    {
        var settings = OrderRules.config(turn);
        if (!settings.isObject) return;
        var bought = Bought(turn);
        while (bought.count > 0 && bought[0].asLong() * 1000 <= turn.Now + early) bought.removeAt(0);
        int plain = OrderRules.plainPlaces(settings, turn.level), most = settings.getInt("default_order_place_count");
        var places = Places(turn);
        OrderInventor? inventor = null;
        for (int number = 1; number <= OrderRules.PLACES; number++)
        {
            string key = number.ToString(CultureInfo.InvariantCulture);
            if (number > plain && (number <= most || number > most + bought.count)) places.remove(key);
            else if (!places.has(key) || (Waits(places[key]) && places[key].getLong("until") <= turn.Now + early)) places[key] = (inventor ??= new(turn)).Invent(number, places).set(Since, turn.Now);
        }
    }

    /// <summary>
    /// While the player is away, whoever can't be helped makes room for others. Who has more than coins to offer asks a second time, and
    /// who can be helped says it anew.
    /// </summary>
    static void LetGo(Turn turn)
    {
        if (Lessons.IsBeginner(turn)) return;
        var barn = turn.Store("storage", 0);
        var places = Places(turn);
        OrderInventor? inventor = null;
        foreach (var (number, order) in places.members.Where(place => !Waits(place.Value)).ToArray())
        {
            if (!order.has(Since)) order[Since] = turn.Now;
            if (turn.Now - order.getLong(Since) < Patience) continue;
            inventor ??= new(turn);
            bool canBeFilled = order["items"].count > 0 && order["items"].All(good => turn.item(good.getInt("i")) is { } item && barn.getLong(item.itemName) >= good.getInt("c"));
            if (!canBeFilled && (order["iar"].count == 0 || order.getBool(Again)))
            {
                places.remove(number);
                places[number] = inventor.Invent(order.getInt("id"), places).set(Since, turn.Now);
                continue;
            }
            inventor.SayAnew(order);
            order.set(Since, turn.Now).set(Again, true);
        }
    }

    /// <summary>
    /// A quest that asks for an order has it in front. Whoever wanted something there moves on to where nobody does. On a full board
    /// the last one goes who has no more than coins to offer, or else the last.
    /// </summary>
    static void MakeRoom(Turn turn)
    {
        var places = Places(turn);
        if (places["1"] is { isObject: true } first && !Waits(first))
        {
            var dispensable = places.OrderBy(order => order["iar"].count > 0).ThenByDescending(order => order.getInt("id"));
            int free = places.Where(Waits).Concat(dispensable).First().getInt("id");
            places[$"{free}"] = first.set("id", free);
        }
        places.remove("1");
        Fill(turn);
        turn.Tell("order_data");
    }

    // ---- filled ones ----

    static void Complete(Turn turn, Command command)
    {
        if (Asked(turn, command) is not { } order || Waits(order) || order["items"].count == 0) { turn.TellAll(); return; }
        var goods = order["items"].Select(good => (item: turn.item(good.getInt("i"))!, count: good.getInt("c"))).ToArray();
        // The player may have filled the one that hung there before.
        if (goods.Any(good => turn.stored(good.item) < good.count) || command.Text("className", goods[^1].item.itemName) != goods[^1].item.itemName) { turn.TellAll(); return; }
        turn.CoinsFactor = turn.factor(OrderRules.COINS);
        turn.ExperienceFactor = turn.factor(OrderRules.EXPERIENCE);
        foreach (var (item, count) in goods)
        {
            var root = turn.variants.dropRoot(item);
            turn.Draw(command, root, OrderRules.SELL, item, 0, count);
            turn.Draw(command, root, OrderRules.SELL_REWARD, null, 0, count);
        }
        // A bonus is there until the player's program says that its time is over.
        foreach (var (id, reward) in order["iar"].members.Concat(order["iatr"].members.Where(bonus => bonus.Value.getLong("t") * 1000 > turn.Now - Turn.ClocksDiffer)))
            turn.Rewards.Add(new Reward(turn.item(int.Parse(id, CultureInfo.InvariantCulture))!) { requiredQuantity = reward.getInt("c"), transactionType = AdditionalReward });
        turn.Delivered = [.. goods.Select(good => KeyValuePair.Create(good.item.itemName, good.count))];
        string? customer = turn.item(order.getInt("n"))?.itemName;
        turn.Events.Add(("order_complete", customer, 0, 1));
        turn.Events.Add((order["iatr"].count == 0 && !order.getBool("late") ? "base_order_complete" : "time_order_complete", customer, 0, 1));
        int done = turn.Farm.Part("orders").getInt("done") + 1;
        turn.Farm.Part("orders")["done"] = done;
        Places(turn)[$"{order.getInt("id")}"] = Json.obj(("id", order["id"]), ("until", turn.Now + OrderRules.completedTime(OrderRules.config(turn))), ("done", true));
        turn.Tell("order_data");
    }

    // ---- waiting less, and more places ----

    static void SpeedUp(Turn turn, Command command, string kind)
    {
        var settings = OrderRules.config(turn);
        if (Asked(turn, command) is { } order && Waits(order) && (kind == "declined" || order.getBool("done"))
            && turn.Take(settings.getText($"speed_up_{kind}_order_for_video_item"), settings.getInt($"speed_up_{kind}_order_for_video_cost")))
        {
            order["until"] = order.getLong("until") - settings.getLong($"speed_up_{kind}_order_time");
            Fill(turn);
        }
        turn.Tell("order_data");
    }

    static void AddPlace(Turn turn, Command command)
    {
        var settings = OrderRules.config(turn);
        int count = settings.getInt("default_order_place_count") + Bought(turn).count;
        if (command.Int("orderNumber") == count && count < OrderRules.maxPlaces(settings, turn.level)
            && turn.Take(settings.getText("add_new_order_place_video_item"), settings.getInt("add_new_order_place_cost_by_video")))
        {
            Bought(turn).add(turn.Now / 1000 + settings.getLong("new_order_place_life_time"));
            Fill(turn);
        }
        turn.Tell("order_data");
    }
}
