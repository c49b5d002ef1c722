namespace larkmoor.server.features;

/// <summary>
/// Every day the player gets a list of decorations to look for on the farms of his neighbours. All of them stand there: the list is made of what
/// the neighbours have, players and villagers alike.
/// </summary>
public sealed class Hidden : Feature
{
    const string Element = "hidden_data", Unique = "hidden_unique_decors", Kept = "deedsKeptForYou";

    /// <summary>How the books call what is found, and what a new list costs.</summary>
    const int Books = 360;

    const int Active = 0, Waiting = 1, Complete = 2;

    /// <summary>So many neighbours are asked what they have, and what one of them has more often is a fence or a hedge.</summary>
    const int MostAsked = 4, MostAlike = 4;

    /// <summary>A new list can be bought when so many are done.</summary>
    const int DoneForNew = 6;

    static readonly string[] Kinds = ["decor_object_base", "pick_decor_base", "present_factory"];

    public override void Fill(FeatureBook book)
    {
        book.Element(Element, Tell);
        book.Count("hidden_decor_points");
        book.Resources[Unique] = new(turn => Part(turn).getInt("unique"), (turn, quantity) => Part(turn)["unique"] = Part(turn).getInt("unique") + quantity);
        book.CatchUp += turn => Look(turn, 0);
        book.Listeners.Add(turn =>
        {
            if (turn.HasReachedLevel) Look(turn, 0);
        });
        book.Command("hidden_click_on_decor", Find);
        book.Command("hidden_complete_task", (turn, command) => With(turn, command, Waiting, task => Pay(turn, task, "complete_hidden_task")));
        book.Command("hidden_complete_common_task", (turn, command) =>
        {
            if (Part(turn)["common"] is var common && common.getInt("tsa") == Waiting) Pay(turn, common, "complete_common_hidden_task");
            else turn.TellAll();
        });
        book.Command("hidden_reset_tasks", Renew);
        foreach (string tick in new[] { "hidden_day_tick", "hidden_week_tick" })
            book.Command(tick, (turn, _) =>
            {
                Look(turn, Turn.ClocksDiffer);
                turn.Tell(Element);
            });
    }

    /// <summary>Tasks are kept as the client reads them.</summary>
    static Json Part(Turn turn) => turn.Farm.Part("hidden");
    static Json Settings(Turn turn) => turn.variants.section("abtesthiddendecor", turn.Content.Settings["hidden_decor_game_settings"]);

    /// <summary>Always all of it: what is missing stops a clock there, or forgets who was given something.</summary>
    static void Tell(Turn turn, AnswerWriter answer)
    {
        var part = Part(turn);
        if (!part.has("tasks")) return;
        var tasks = Json.obj();
        foreach (var task in part["tasks"]) tasks.set($"{tasks.count}", task.clone());
        var gifts = turn.Content.Items.byName.Values.Where(item => item.giftForHidden).Select(item => item.id).Order();
        answer.Element(Element, ("value", Json.obj(
            ("tda", tasks), ("udta", part.getLong("day")), ("uwta", part.getLong("week")), ("cta", part["common"].clone()), ("crta", Settings(turn).getInt("new_list_costs")),
            ("nida", string.Join(',', Gifts.LeftSomethingAt(turn))), ("gfna", string.Join(',', gifts)), ("udca", part.getInt("unique")), ("udia", part["found"].isArray ? part["found"].clone() : Json.array())).toText()));
    }

    // ---- what there is to look for ----

    static void Look(Turn turn, long early)
    {
        var part = Part(turn);
        // Who has begun goes on whatever level it takes today: a client whose list has ended asks for the next until it gets one.
        if (!part.has("tasks") && turn.level < Settings(turn).getInt("required_level")) return;
        long now = turn.Now + early;
        if (Begins(turn, "week", now, Calendar.EndOfWeek(now), Calendar.Week, "unique", "found")) part.set("unique", 0).set("found", Json.array());
        if (Begins(turn, "day", now, Calendar.EndOfDay(now), Calendar.Day, "tasks", "common")) Deal(turn);
    }

    /// <summary>Whether there is a new day or week. One that a clock which was ahead had ended goes on as it was.</summary>
    static bool Begins(Turn turn, string period, long now, long end, long length, params string[] pages)
    {
        var part = Part(turn);
        long last = part.getLong(period) * 1000;
        if (!Calendar.IsOver(turn, now, last, length)) return false;
        KeepRewards(turn, part);
        var aside = part.objectAt("aside").objectAt(period);
        if (last > 0) Calendar.LayAside(aside, last, Json.obj([.. pages.Select(page => (page, part[page].clone()))]));
        part[period] = end / 1000;
        var earlier = Calendar.TakeBack(aside, end);
        foreach (var (page, before) in earlier.members) part[page] = before;
        if (earlier.exists) turn.Tell(Element);
        return !earlier.exists;
    }

    static void Deal(Turn turn)
    {
        var part = Part(turn);
        KeepRewards(turn, part);
        var settings = Settings(turn);
        part["deals"] = part.getInt("deals") + 1;
        var chance = new Random(SharedRoll.value(turn.Farm.Id, "hidden", part.getInt("deals"), 0, int.MaxValue));
        var found = Decorations(turn, chance).ToArray();
        chance.Shuffle(found);
        part["tasks"] = Json.array(found.Take(settings.getInt("tasks")).Select((item, place) => (item, place)), one =>
        {
            int tier = Math.Clamp(1 + one.item.requiredLevel / 8, 1, 3);
            return Task(one.item.id, one.place, tier, 1 + one.place % 3, settings["rewards_of_tiers"][$"tir_{tier}"]);
        });
        part["common"] = Task(0, 0, 0, Math.Min(settings.getInt("enough"), part["tasks"].count), settings["reward_of_all"]);
        turn.Tell(Element);
    }

    static Json Task(int item, int id, int tier, int needed, Json reward) => Json.obj(
        ("item", item), ("id", id), ("tir", tier), ("tra", reward.clone()), ("ga", Json.obj(("ccpa", 0), ("mcpa", needed))), ("tsa", Active));

    /// <summary>What was found and not taken is owed to the player: nobody has to be awake at midnight.</summary>
    static void KeepRewards(Turn turn, Json part)
    {
        List<Json> kept = [];
        Close(part["tasks"]);
        CountDone(part); // they may have been all that it takes
        Close([part["common"]]);
        Compensations.Owe(turn, Kept, kept.SelectMany(task => task["tra"].members).Select(item => (item.Key, item.Value.asInt())));

        void Close(IEnumerable<Json> tasks)
        {
            foreach (var task in tasks.Where(task => task.exists && task.getInt("tsa") == Waiting))
            {
                task["tsa"] = Complete;
                kept.Add(task);
            }
        }
    }

    /// <summary>What stands about on the farms of some neighbours. Who has none yet may look at what others have.</summary>
    static IEnumerable<ItemRecord> Decorations(Turn turn, Random chance)
    {
        string[] hosts = [.. Neighbours.Of(turn.Farm).Where(turn.People.Exists)];
        if (hosts.Length == 0) hosts = [.. turn.People.Villagers.All.Select(villager => villager.Id)];
        chance.Shuffle(hosts);
        return hosts.Take(MostAsked).SelectMany(host => On(turn, host).GroupBy(item => item).Where(same => same.Count() <= MostAlike).Select(same => same.Key)).DistinctBy(item => item.modelName);
    }

    static IEnumerable<ItemRecord> On(Turn turn, string host) => turn.Visit(host).Farm.Map.On(0).Select(it => it.Item)
        .Where(item => Kinds.Contains(item.superClass) && item is { hiddenDecor: not -1, passable: false, modelName.Length: > 0, iconName.Length: > 0 });

    // ---- finding ----

    static void With(Turn turn, Command command, int state, Action<Json> step)
    {
        var task = Part(turn)["tasks"][command.Int("taskId")];
        if (task.exists && task.getInt("tsa") == state) step(task);
        else turn.TellAll();
    }

    static void Find(Turn turn, Command command) => With(turn, command, Active, task =>
    {
        string host = command.Text("userFarmID");
        var (wanted, tapped) = (turn.item(task.getInt("item")), turn.item(command.Int("decorID")));
        if (!Neighbours.Know(turn.Farm, host) || Trips.Visited(turn) != host || tapped == null || tapped.modelName != wanted?.modelName || !On(turn, host).Contains(tapped))
        {
            turn.TellAll();
            return;
        }
        var goal = task["ga"];
        goal["ccpa"] = goal.getInt("ccpa") + 1;
        if (goal.getInt("ccpa") >= goal.getInt("mcpa")) task["tsa"] = Waiting;
        bool isFirst = goal.getInt("ccpa") == 1;
        turn.Cause = (Books, "");
        turn.Draw(command, Settings(turn)[isFirst ? "tir_first_awards" : "tir_last_awards"], $"tir_{task.getInt("tir")}");
        var found = Part(turn).arrayAt("found");
        if (!isFirst || found.Any(id => id.asInt() == tapped.id)) return;
        found.add(tapped.id);
        turn.Rewards.Add(new Reward(turn.Item(Unique)) { requiredQuantity = 1 });
    });

    static void Pay(Turn turn, Json task, string happened)
    {
        task["tsa"] = Complete;
        foreach (var (name, quantity) in task["tra"].members)
            turn.Rewards.Add(new Reward(turn.Item(name)) { requiredQuantity = quantity.asInt(), transactionType = Books, cause = "" });
        turn.Events.Add((happened, "hidden_game", 0, 1));
        CountDone(Part(turn));
    }

    /// <summary>There is something more for who has found most of them.</summary>
    static void CountDone(Json part)
    {
        var common = part["common"];
        if (!common.exists || common.getInt("tsa") != Active) return;
        var goal = common["ga"];
        goal["ccpa"] = Math.Min(part["tasks"].Count(task => task.getInt("tsa") == Complete), goal.getInt("mcpa"));
        if (goal.getInt("ccpa") > 0 && goal.getInt("ccpa") == goal.getInt("mcpa")) common["tsa"] = Waiting; // neighbours may have nothing to look for
    }

    static void Renew(Turn turn, Command command)
    {
        var part = Part(turn);
        int price = Settings(turn).getInt("new_list_costs");
        if ((part["common"].getInt("tsa") != Complete && part["tasks"].Count(task => task.getInt("tsa") == Complete) < DoneForNew) || turn.Farm.Amount("gold") < price)
        {
            turn.TellAll();
            return;
        }
        turn.Rewards.Add(new Reward(turn.Item("gold")) { requiredQuantity = -price, transactionType = Books, cause = "" });
        Deal(turn);
    }
}
