using engine.core.rules.traveller;

namespace larkmoor.server.features;

/// <summary>
/// The traveller comes as soon as she has her camp, and stays for a season: a route with expeditions, for each of which the player fills
/// her basket. Seasons follow each other, and end only when the player has said so, since she may still be on her way.
/// </summary>
public sealed class Traveller : Feature
{
    const string SeasonElement = "traveller_manager_data", ExpeditionsElement = "expedition_manager_data", PartName = "traveller";

    /// <summary>States of the season.</summary>
    const int Absent = 0, Coming = 10, Here = 20;

    const string Preparatory = "preparatory", Grandiose = "grandiose", FirstBonus = "bonus_1";

    /// <summary>How the books of gold call a shorter wait, and what she brings home.</summary>
    const int SpeedUp = 100, Journey = 10040;

    /// <summary>So long before it a season is announced.</summary>
    const long Soon = 10 * 60_000;

    /// <summary>The client's clock may go a little before ours.</summary>
    const long Tolerance = 2000;

    public override void Fill(FeatureBook book)
    {
        book.Element(SeasonElement, TellSeason);
        book.Element(ExpeditionsElement, turn => Part(turn).getInt("state") != Here ? null : Json.obj(
            ("ieci", Part(turn).getText("current")), ("iea", Json.obj([.. All(turn).Select(expedition => (expedition.Id, expedition.Tell()))]))));
        book.Count("expedition_coins");
        book.CatchUp += turn =>
        {
            Announce(turn);
            // Whatever waited for its hour has had it.
            if (Current(turn) is not { State: Expedition.Prepared } current) return;
            for (int place = 0; place < current.Orders.count; place++)
            {
                if (IsOver(turn, current.Orders[place], "golden", 0)) EndGolden(turn, current, place);
                else if (IsOver(turn, current.Orders[place], "declined", 0)) Renew(turn, current, place);
            }
        };
        book.Listeners.Add(turn =>
        {
            if (Part(turn).getInt("state") == Coming && Announce(turn)) Tell(turn);
        });

        book.Quests.Done += (turn, quest) =>
        {
            if (quest.Invented != null) Pack(turn, quest.record.id);
        };

        book.Command("traveller_update", (turn, _) =>
        {
            Announce(turn);
            Tell(turn);
        });
        book.Command("traveller_start", Always(Start));
        book.Command("traveller_finish", Always((turn, _) => Finish(turn)));
        book.Command("expedition_selected", Always(Choose));
        book.Command("expedition_start", Always((turn, _) => Leave(turn)));
        book.Command("expedition_finish", Always((turn, command) =>
        {
            if (Current(turn) is { State: Expedition.Away } journey && journey.Until <= turn.Now + Tolerance) Return(turn, command, journey);
            else turn.TellAll(); // it has been paid there already
        }));
        book.Command("speed_up_expedition", (turn, _) =>
        {
            if (Current(turn) is { State: Expedition.Away } journey && TravellerRules.canHurry(journey.Length, journey.SecondsLeft + Turn.ClocksDiffer / 1000)) journey.Until -= TravellerRules.hurry(journey.Length) * 1000;
            else Tell(turn);
        });
        book.Command("speed_up_expedition_by_video", (turn, _) =>
        {
            if (Current(turn) is { State: Expedition.Away } journey && Ads.HavePaid(turn, "speed_up_expedition")) journey.Until -= TravellerRules.FILM;
            else Tell(turn);
        });
        book.Command("speed_up_full_expedition", Always((turn, command) =>
        {
            if (Current(turn) is { State: Expedition.Away } journey && Pay(turn, command, "time_to_finish", journey.SecondsLeft)) Return(turn, command, journey);
            else turn.TellAll();
        }));
        book.Command("complete_expedition_order", Always(Fill));
        book.Command("decline_expedition_task", OnOrder((turn, _, expedition, place) =>
        {
            var order = expedition.Orders[place];
            if (order.getInt("state") == Expedition.Open && !order.has("golden") && !order.has("declined") && !IsManual(turn, expedition))
                order["declined"] = (turn.Now + TravellerRules.DECLINED) / 1000 * 1000;
        }));
        book.Command("refresh_declined_expedition_task", OnOrder((turn, _, expedition, place) =>
        {
            if (IsOver(turn, expedition.Orders[place], "declined", Tolerance)) Renew(turn, expedition, place);
        }));
        book.Command("expedition_golden_task_tick", OnOrder((turn, _, expedition, place) =>
        {
            if (IsOver(turn, expedition.Orders[place], "golden", Tolerance)) EndGolden(turn, expedition, place);
        }));
        book.Command("speed_up_decline_expedition_task", OnOrder((turn, command, expedition, place) =>
        {
            var order = expedition.Orders[place];
            if (order.has("declined") && Pay(turn, command, "time_to_decline", (order.getLong("declined") - turn.Now) / 1000)) Renew(turn, expedition, place);
            else turn.TellAll();
        }));
        book.Cheats["end_traveller_wait"] = (turn, _) => EndWait(turn);
    }

    // ---- the state ----

    static Json Part(Turn turn) => turn.Farm.Part(PartName);
    static Json Config(Turn turn) => TravellerRules.config(turn);
    static Json Seasons(Turn turn) => turn.Content.Settings["traveller_seasons"];
    static string SeasonOf(Turn turn) => Part(turn).getText("season");
    static Expedition Find(Turn turn, string id) => new(turn, SeasonOf(turn), id, Part(turn).objectAt("expeditions").objectAt(id));
    static IEnumerable<Expedition> All(Turn turn) => Part(turn)["expeditions"].keys.ToArray().Select(id => Find(turn, id));
    static Expedition? Current(Turn turn) => Part(turn)["expeditions"].has(Part(turn).getText("current")) ? Find(turn, Part(turn).getText("current")) : null;
    static bool IsManual(Turn turn, Expedition expedition) => Config(turn)["common_config"]["manual_expeditions"].Any(id => id.asText() == expedition.Id);
    static bool IsOver(Turn turn, Json order, string wait, long early) => order.has(wait) && order.getLong(wait) <= turn.Now + early;

    static bool HasCamp(Turn turn) => turn.item(Config(turn)["common_config"]["building"].getText("completed")) is { } camp && turn.Farm.Map.Count(0, $"{camp.id}") > 0;

    /// <summary>Both pieces belong together.</summary>
    static void Tell(Turn turn)
    {
        turn.Tell(SeasonElement);
        turn.Tell(ExpeditionsElement);
    }

    /// <summary>Whatever comes of it, the player hears how things stand.</summary>
    static Action<Turn, Command> Always(Action<Turn, Command> apply) => (turn, command) =>
    {
        apply(turn, command);
        Tell(turn);
    };

    /// <summary>For an order of the basket that is being filled. One that is gone means that the player's state is older than ours.</summary>
    static Action<Turn, Command> OnOrder(Action<Turn, Command, Expedition, int> apply) => Always((turn, command) =>
    {
        if (Current(turn) is not { State: Expedition.Prepared } expedition) return;
        int place = expedition.Orders.ToList().FindIndex(order => order.getInt("task") == command.Int("task_id"));
        if (place >= 0) apply(turn, command, expedition, place);
    });

    static Json? TellSeason(Turn turn)
    {
        var part = Part(turn);
        bool isAnnounced = part.getInt("state") != Coming || part.getBool("announced");
        var told = Json.obj(("ifcs", isAnnounced ? part.getInt("state") : Absent));
        if (part.getInt("state") == Absent || !isAnnounced) return told;
        told.set("ifci", SeasonOf(turn)).set("ismr", Seasons(turn)[SeasonOf(turn)].getText("main_reward"));
        return told.set(part.getInt("state") == Coming ? "ets" : "etf", part.getLong("until") / 1000);
    }

    // ---- seasons ----

    /// <summary>Her first season begins when she has her camp. True when there is something new to say.</summary>
    static bool Announce(Turn turn)
    {
        var part = Part(turn);
        if (!part.has("state") && HasCamp(turn)) Await(turn, 0, turn.Now);
        if (part.getInt("state") != Coming || part.getBool("announced") || part.getLong("until") > turn.Now + Soon) return false;
        part["announced"] = true;
        return true;
    }

    static void Await(Turn turn, int number, long start)
    {
        var seasons = Seasons(turn).keys.ToList();
        Part(turn).set("state", Coming).set("number", number).set("season", seasons[number % seasons.Count]).set("until", start / 1000 * 1000).set("announced", false).remove("expeditions");
        Part(turn).remove("current");
    }

    static void Start(Turn turn, Command command)
    {
        var part = Part(turn);
        if (part.getInt("state") != Coming || !part.getBool("announced") || command.Text("season_id") != SeasonOf(turn)) return;
        part.set("state", Here).set("until", (turn.Now + StageLength.toMilliseconds(Seasons(turn)[SeasonOf(turn)].getText("lasts"))) / 1000 * 1000);
        foreach (string id in Config(turn)["seasons_data"][SeasonOf(turn)]["expeditions_config"].keys) Add(turn, id == TravellerRules.BONUS ? FirstBonus : id);
    }

    /// <summary>Its marker gets the first place on the map that is free. An extra journey leaves its own when it is over.</summary>
    static void Add(Turn turn, string id)
    {
        int[] taken = [.. All(turn).Where(other => other is not { Type: TravellerRules.BONUS, State: Expedition.Done }).Select(other => other.Place)];
        Part(turn).objectAt("expeditions").set(id, Json.obj(("place", Enumerable.Range(0, Config(turn)["common_config"]["positions_list"].count).Except(taken).FirstOrDefault())));
    }

    /// <summary>Not before she is back.</summary>
    static void Finish(Turn turn)
    {
        if (Part(turn).getInt("state") != Here || Part(turn).getLong("until") > turn.Now + Tolerance || Current(turn) is { State: Expedition.Away }) return;
        if (Current(turn) is { } unfinished) Forget(turn, unfinished);
        Await(turn, Part(turn).getInt("number") + 1, turn.Now + StageLength.toMilliseconds(turn.Content.Settings["traveller_orders"].getText("pause")));
    }

    /// <summary>For those who build the game: whatever one waits for is over.</summary>
    static void EndWait(Turn turn)
    {
        if (Current(turn) is { State: Expedition.Away } journey) journey.Until = turn.Now / 1000 * 1000;
        else if (Part(turn).has("until")) Part(turn)["until"] = turn.Now / 1000 * 1000;
        Announce(turn);
    }

    // ---- an expedition ----

    static void Choose(Turn turn, Command command)
    {
        string id = command.Text("expedition_id");
        if (Part(turn).getInt("state") != Here || !Part(turn)["expeditions"].has(id) || All(turn).Any(other => other.IsChosen) || !IsOpen(turn, Find(turn, id))) return;
        var expedition = Find(turn, id);
        (expedition.State, expedition.Points) = (Expedition.Prepared, 0);
        Part(turn)["current"] = id;
        while (expedition.Orders.count > 0) expedition.Orders.removeAt(0); // of an earlier journey
        for (int place = 0; place < TravellerRules.PLACES; place++)
        {
            expedition.Orders.add(Json.obj());
            Renew(turn, expedition, place);
        }
    }

    /// <summary>One after the other: the first flight over the bay, the route, the great journey, and then whatever comes.</summary>
    static bool IsOpen(Turn turn, Expedition expedition) => expedition.State == Expedition.Untouched && expedition.Type switch
    {
        TravellerRules.PREPARATORY => true,
        TravellerRules.CASUAL => IsDone(turn, Preparatory),
        TravellerRules.GRAND => IsDone(turn, Preparatory) && All(turn).All(other => other.Type != TravellerRules.CASUAL || other.State == Expedition.Done),
        _ => IsDone(turn, Grandiose),
    };

    static bool IsDone(Turn turn, string id) => Find(turn, id).State == Expedition.Done;

    /// <summary>Another order takes the place of one that is done or gone.</summary>
    static void Renew(Turn turn, Expedition expedition, int place)
    {
        var quests = new PlayerQuests(turn);
        var others = expedition.Orders.Select(order => quests.Find(order.getInt("task"))).OfType<PlayerQuest>().ToList(); // nor is it the old one once more
        if (expedition.Orders[place].getInt("task") is > 0 and var old) Quests.Withdraw(turn, old);
        expedition.Orders[place] = new PackingList(turn).Invent(place, IsManual(turn, expedition), others);
    }

    /// <summary>What is done by then waits for her, also while the player is elsewhere.</summary>
    static void EndGolden(Turn turn, Expedition expedition, int place)
    {
        var order = expedition.Orders[place];
        var quests = new PlayerQuests(turn);
        bool IsAtHome(GoalRecord goal) => goal.hasBarnType && turn.Store("storage", 0).getLong(goal.className!) >= goal.count;
        if (quests.Find(order.getInt("task")) is { } quest && (quests.Rules.canComplete(quest) || quest.Goals.All(IsAtHome))) order.remove("golden");
        else Renew(turn, expedition, place);
    }

    static void Forget(Turn turn, Expedition expedition)
    {
        foreach (var order in expedition.Orders) Quests.Withdraw(turn, order.getInt("task"));
    }

    static void Fill(Turn turn, Command command)
    {
        if (Current(turn)?.OrderOf(command.Int("task_id")) != null && Quests.Complete(turn, command, command.Int("task_id"))) turn.Events.Add((command.Name, "", 0, 1));
        else turn.TellAll();
    }

    /// <summary>Its quest is done, by whatever way.</summary>
    static void Pack(Turn turn, int task)
    {
        if (Current(turn) is not { State: Expedition.Prepared } expedition || expedition.OrderOf(task) is not { } order || order.getInt("state") != Expedition.Open) return;
        Tell(turn);
        turn.Events.Add(("expedition_task_complete", expedition.Id, 0, 1));
        order.set("state", Expedition.Filled).remove("declined");
        order.remove("golden");
        expedition.Points += order.getLong("points");
        long offered = expedition.Orders.Where(other => other.getInt("state") == Expedition.Open).Sum(other => other.getLong("points"));
        if (expedition.Points >= expedition.Target) expedition.State = Expedition.Packed;
        else if (TravellerRules.isRefilled(offered, expedition.Target)) Renew(turn, expedition, expedition.Orders.ToList().IndexOf(order));
    }

    static void Leave(Turn turn)
    {
        if (Current(turn) is not { State: Expedition.Packed } expedition) return;
        Forget(turn, expedition);
        (expedition.State, expedition.Until) = (Expedition.Away, (turn.Now / 1000 + expedition.Length) * 1000);
        turn.Events.Add(("expedition_start", "", 0, 1));
    }

    static void Return(Turn turn, Command command, Expedition journey)
    {
        turn.Cause = (Journey, "");
        turn.Draw(command, journey.Record, TravellerRules.REWARDS);
        turn.Events.Add(("expedition_finish", "", 0, 1));
        journey.State = Expedition.Done;
        Part(turn).remove("current");
        if (journey.Type == TravellerRules.BONUS) Add(turn, $"{TravellerRules.BONUS}_{All(turn).Count(other => other.Type == TravellerRules.BONUS) + 1}");
    }

    /// <summary>For the rest of a wait, in gold or in what films bring. False when he can't.</summary>
    /// <param name="shown">The field with the seconds that he saw. His clock may differ by some, and the price by a piece of gold.</param>
    static bool Pay(Turn turn, Command command, string shown, long secondsLeft)
    {
        if (command.Has(shown) && Math.Abs(command.Long(shown) - secondsLeft) <= Turn.ClocksDiffer / 1000) secondsLeft = command.Long(shown);
        var common = Config(turn)["common_config"];
        bool isByFilm = command.Text("source") == TravellerRules.FILM_SOURCE;
        var means = turn.Item(isByFilm ? common.getText("speed_up_for_video_item") : "gold");
        int price = isByFilm ? common.getInt("speed_up_for_video_cost") : TravellerRules.price(Config(turn), secondsLeft);
        if (Quantities.owned(turn, means) < price) return false;
        turn.Rewards.Add(new Reward(means) { requiredQuantity = -price, transactionType = SpeedUp });
        return true;
    }
}
