namespace larkmoor.server.features;

/// <summary>
/// Who is whose neighbour. Whether two are is for the farm to say that was asked: it owns the relation, tells the other one of every
/// change, and answers him when he takes his request back or leaves. So both always end up with the same, whatever happens at once.
/// Villagers have no farm that could say anything; for them this one decides alone, by their habits.
/// </summary>
public sealed class Neighbours : Feature
{
    /// <summary>As the client numbers them.</summary>
    enum Status { None = -1, OfNetwork = 0, Friends = 1, AsksUs = 2, WeAsked = 3 }

    const string Letter = "neighbour", Ask = "ask", Withdraw = "withdraw", End = "end", Decided = "decided", SaidYes = "neighbour_said_yes";
    const long Minute = 60_000, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>Where one has been told off, it is mentioned for as long.</summary>
    const long Remembered = 7 * Day;
    const int MostRequests = 50, MostRemembered = 100, MostSuggested = 3, FirstFriends = 2, MostVillagersAsking = 2;

    /// <summary>A transaction of neighbours in the books of gold.</summary>
    const int Books = 250;

    public override void Fill(FeatureBook book)
    {
        book.Element("neighbours_data", turn => Json.obj(("pns", Slots(turn)), ("tlbu", Part(turn).getLong("until") / 1000)));
        book.Element("friends", Tell);
        book.BeginsAtLevel("friends", _ => Visits.FromLevel);
        book.Element("invitable_neighbours", TellSuggested);
        book.Attribute("can_be_invited", turn => CanBeInvited(Part(turn)) ? "true" : "false");
        book.Resources["neighbors"] = new(turn => Of(turn.Farm).Count(), (_, _) => { });
        book.Figures.add(NeighbourRules.LIMIT, turn => NeighbourRules.club(turn)?.additionNeighboursLimit ?? 0);

        book.Begin += Welcome;
        book.CatchUp += Welcome;
        book.Passed += LetVillagersAct;

        Command(book, "send_neighbourhood_request", Send);
        Command(book, "accept_neighbourhood_request", Accept);
        Command(book, "reject_neighbourhood_request", (turn, who) => EndAsked(turn, who, Status.AsksUs));
        Command(book, "cancel_neighbourhood_request", (turn, who) => EndAsked(turn, who, Status.WeAsked));
        Command(book, "remove_neighbour", (turn, who) => EndAsked(turn, who, Status.Friends));
        book.Command("buy_neighbors_slot", BuySlot);

        book.Inbox.Question(Letter, Answer);
        book.Inbox.Reply(Letter, Hear);

        book.Command("update_invitable_list", Suggest);
        book.Command("speed_up_invitable_refresh", (turn, command) =>
        {
            turn.Cause = (Books, "");
            turn.Rewards.Add(Gold(turn, -NeighbourRules.configOf(turn).getInt("speed_up_cost"), command));
            Changed(turn);
        });
        book.Command("set_invitable_flag", (turn, command) => Part(turn)["hidden"] = command.Text("new_value") != "true");
        book.List("invitable_neighbours.xml", Candidates);
    }

    // ---- what others ask ----

    /// <summary>Ids of those who are neighbours now: players and villagers.</summary>
    public static IEnumerable<string> Of(Farm farm) => All(farm.Part(Letter + "s")).Where(one => one.status == Status.Friends).Select(one => one.id);

    /// <summary>In the game, or in a network.</summary>
    public static bool Are(Farm farm, string id) => StatusOf(farm.Part(Letter + "s"), id) == Status.Friends || NetworkFriends.Are(farm, id);

    /// <summary>They are neighbours, or were until lately: the player's program may not have heard of the end.</summary>
    public static bool Know(Farm farm, string id) => Are(farm, id) || farm.Part(Letter + "s")["ended"].has(id);

    internal static bool CanBeInvited(Json part) => !part.getBool("hidden");

    static Json Part(Turn turn) => turn.Farm.Part(Letter + "s");
    static int Slots(Turn turn) => Part(turn).getInt("slots");
    static IEnumerable<(string id, Status status)> All(Json part) => part["with"].members.Select(one => (one.Key, (Status)one.Value.getInt("s")));
    static Status StatusOf(Json part, string id) => part["with"].has(id) ? (Status)part["with"][id].getInt("s") : Status.None;
    static bool IsOurs(Json part, string id) => part["with"][id].getBool("ours");

    static bool HasRoom(Turn turn) =>
        All(Part(turn)).Count(one => one.status is Status.Friends or Status.WeAsked) < NeighbourRules.limit(turn, Slots(turn));

    /// <param name="ours">We were asked, so that we have the say.</param>
    static void Set(Turn turn, string id, Status status, bool ours)
    {
        var part = Part(turn);
        if (status == Status.None)
        {
            if (!part["with"].has(id)) return;
            part["with"].remove(id);
            turn.Forget(id, SaidYes);
            var ended = part.objectAt("ended");
            ended[id] = turn.Now;
            if (ended.count > MostRemembered) ended.remove(ended.keys.First());
        }
        else
        {
            // Villagers say yes to everybody. Of a player one wants to know.
            if (status == Status.Friends && StatusOf(part, id) == Status.WeAsked && turn.People.Villagers.Find(id) == null && turn.People.Find(id, turn.Now) is { } friend)
                turn.Mention(id, SaidYes, ("{name}", friend.Name));
            part.objectAt("with")[id] = Json.obj(("s", (int)status), ("ours", ours));
            part["ended"].remove(id);
        }
        Changed(turn);
    }

    static void Changed(Turn turn)
    {
        turn.Tell(Letter + "s_data");
        turn.Tell("friends");
        turn.Tell(Gifts.Element); // whose presents wait for one in return
    }

    // ---- telling ----

    static void Tell(Turn turn, AnswerWriter answer)
    {
        var people = new Acquaintances(turn);
        var part = Part(turn);
        foreach (string old in part["ended"].members.Where(one => turn.Now - one.Value.asLong() > Remembered).Select(one => one.Key).ToArray()) part["ended"].remove(old);
        answer.Begin("friends");
        Write(Person.Guide, null);
        foreach (var (id, status) in All(part)) Write(id, status);
        string[] ofNetwork = [.. NetworkFriends.Of(turn.Farm).Where(id => StatusOf(part, id) == Status.None)];
        foreach (string id in ofNetwork) Write(id, Status.OfNetwork);
        // Those who were neighbours, and others whose presents still lie in the mailbox.
        foreach (string id in part["ended"].keys.Union(Gifts.SendersTo(turn)).Except(ofNetwork).Except(All(part).Select(static one => one.Item1)).Except([Person.Guide])) Write(id, Status.None);
        answer.End();

        void Write(string id, Status? status)
        {
            if (people.Find(id) is not { } person) return;
            answer.Begin("friend");
            person.Write(answer);
            if (status is { } known) answer.Attribute("neighbour_status", (int)known);
            answer.Attribute("visit_reward_available", Visits.IsAwaited(turn, person) ? "true" : "false");
            if (status is (Status.Friends or Status.OfNetwork) && Requests.Of(turn, id) is { } asked) answer.Attribute("requests", asked);
            answer.End();
        }
    }

    // ---- what the player does ----

    static void Command(FeatureBook book, string name, Action<Turn, string> apply) => book.Command(name, (turn, command) =>
    {
        // Whatever comes of it, the client waits for these.
        Changed(turn);
        apply(turn, command.Text("short_id")); // he may have typed anything
    });

    static void Send(Turn turn, string who)
    {
        if (who == turn.Farm.Id)
        {
            turn.Message("unable_self_invite");
        }
        else if (who == Person.Guide || !turn.People.Exists(who))
        {
            turn.Message("neighbour_id_not_found");
        }
        else if (StatusOf(Part(turn), who) == Status.AsksUs)
        {
            Accept(turn, who); // he was quicker, and both want it
            if (StatusOf(Part(turn), who) != Status.Friends) return;
            turn.Events.Add(("send_neighbourhood_request", "neighbours_manager", 0, 1));
            turn.Message("neighbour_request_accepted");
        }
        else if (StatusOf(Part(turn), who) == Status.None && HasRoom(turn))
        {
            Set(turn, who, Status.WeAsked, ours: false);
            turn.Events.Add(("send_neighbourhood_request", "neighbours_manager", 0, 1));
            if (turn.People.Villagers.Find(who) is { } villager) Part(turn)["with"][who]["at"] = WhenHeAnswers(turn, villager);
            else turn.Ask(who, Letter, Json.obj(("do", Ask)));
            turn.Message("neighbour_request_sent");
        }
    }

    static void Accept(Turn turn, string who)
    {
        if (StatusOf(Part(turn), who) != Status.AsksUs)
        {
            turn.Message("neighbour_request_cancelled");
            return;
        }
        if (!HasRoom(turn)) return;
        Set(turn, who, Status.Friends, ours: true);
        Decide(turn, who);
    }

    /// <summary>Ends what there is between the two: a request of his, one of ours, or the neighbourship.</summary>
    static void EndAsked(Turn turn, string who, Status present)
    {
        var part = Part(turn);
        if (StatusOf(part, who) != present) return;
        bool isVillager = turn.People.Villagers.Find(who) != null;
        if (IsOurs(part, who) || isVillager)
        {
            Set(turn, who, Status.None, ours: true);
            if (!isVillager) Decide(turn, who);
        }
        else
        {
            turn.Ask(who, Letter, Json.obj(("do", present == Status.WeAsked ? Withdraw : End)));
        }
    }

    /// <summary>Tells the one who once asked us how things stand now.</summary>
    static void Decide(Turn turn, string who)
    {
        if (turn.People.Villagers.Find(who) == null) turn.Ask(who, Letter, Json.obj(("do", Decided), ("s", (int)StatusOf(Part(turn), who))));
    }

    static void BuySlot(Turn turn, Command command)
    {
        int bought = Slots(turn);
        // A program that has forgotten its last purchase takes this for another one, at another price. It hears how things are.
        if (bought >= NeighbourRules.slotsAt(turn, NeighbourRules.clubLevel(NeighbourRules.club(turn)?.itemName)) || !turn.CanPay(NeighbourRules.nextSlot(turn, bought), "price"))
        {
            turn.TellAll();
            return;
        }
        turn.Cause = (Books, "");
        turn.Draw(command, NeighbourRules.nextSlot(turn, bought), "price");
        Part(turn)["slots"] = bought + 1;
    }

    static Reward Gold(Turn turn, int quantity, Command command)
    {
        if (turn.Farm.Amount("gold") < -quantity) throw new Refused($"{command.Name}: costs {-quantity} gold.");
        return new Reward(turn.Item("gold")) { requiredQuantity = quantity, transactionType = Books };
    }

    // ---- what players write to each other ----

    /// <returns>What we are to him now. He takes it over when the say is ours.</returns>
    static Json Answer(Turn turn, Letter letter)
    {
        var part = Part(turn);
        var present = StatusOf(part, letter.From);
        bool ours = IsOurs(part, letter.From);
        switch (letter.Content.getText("do"))
        {
            case Ask when present == Status.None:
                string[] asking = [.. All(part).Where(one => one.status == Status.AsksUs).Select(one => one.id)];
                if (asking.Length >= MostRequests && LeastKnown(turn, asking) is { } stranger) // who asks now may be the friend for whom the player waits
                {
                    Set(turn, stranger, Status.None, ours: true);
                    Decide(turn, stranger);
                }
                Set(turn, letter.From, Status.AsksUs, ours: true);
                break;
            // Both asked at once, and so both want it. The younger farm has the say.
            case Ask when present == Status.WeAsked && long.Parse(turn.Farm.Id) > long.Parse(letter.From):
                Set(turn, letter.From, Status.Friends, ours: true);
                break;
            case Withdraw when ours && present == Status.AsksUs:
            case End when ours:
                Set(turn, letter.From, Status.None, ours: true);
                break;
            case Decided when !ours && present != Status.None:
                Set(turn, letter.From, (Status)letter.Content.getInt("s"), ours: false);
                break;
        }
        var now = StatusOf(part, letter.From);
        return Json.obj(("ours", IsOurs(part, letter.From)), ("s", (int)(now == Status.AsksUs ? Status.WeAsked : now)));
    }

    /// <summary>Accounts that were made to fill the list are young, and nobody has played on them.</summary>
    static string? LeastKnown(Turn turn, IEnumerable<string> people) =>
        people.OrderBy(id => turn.People.Find(id, turn.Now)?.Level).ThenByDescending(id => long.Parse(id, CultureInfo.InvariantCulture)).FirstOrDefault();

    static void Hear(Turn turn, Letter reply)
    {
        var part = Part(turn);
        Changed(turn);
        if (IsOurs(part, reply.From) || StatusOf(part, reply.From) == Status.None) return;
        if (reply.Content.getBool("ours")) Set(turn, reply.From, (Status)reply.Content.getInt("s"), ours: false);
        // His farm remembers our yes, and ours went back to a copy that doesn't.
        else if (StatusOf(part, reply.From) == Status.WeAsked && (Status)reply.Content.getInt("s") == Status.Friends) Set(turn, reply.From, Status.Friends, ours: true);
        // Unless he has asked us at the same time: then his question decides it.
        else if (reply.Refusal != null || (Status)reply.Content.getInt("s") != Status.WeAsked) Set(turn, reply.From, Status.None, ours: false);
    }

    // ---- villagers ----

    /// <summary>Nobody begins alone on this coast.</summary>
    static void Welcome(Turn turn)
    {
        var part = Part(turn);
        if (part.getBool("welcomed") || turn.People.Villagers.All.Count == 0) return;
        part["welcomed"] = true;
        var chance = new Random(Villagers.Hash("welcome " + turn.Farm.Id));
        foreach (var villager in turn.People.Villagers.Settled.OrderBy(one => one.LevelAt(turn.Now) / 4).ThenBy(_ => chance.Next()).Take(FirstFriends))
            Set(turn, villager.Id, Status.Friends, ours: true);
    }

    static long WhenHeAnswers(Turn turn, Villager villager) =>
        villager.WhenAwake(turn.Now + (long)(Minute * (1 + villager.Fate("answer to " + turn.Farm.Id, turn.Now / Day).NextDouble() * 12)));

    static void LetVillagersAct(Turn turn)
    {
        var part = Part(turn);
        if (turn.Now < part.getLong("next")) return;
        foreach (string id in part["with"].members.Where(one => one.Value.has("at") && one.Value.getLong("at") <= turn.Now).Select(one => one.Key).ToArray())
            Set(turn, id, Status.Friends, ours: true);
        AskNow(turn, part);
        part["next"] = turn.Now + Minute / 2;
    }

    /// <summary>Now and then somebody of the coast would like to be a neighbour, too.</summary>
    static void AskNow(Turn turn, Json part)
    {
        long today = turn.Now / Day;
        if (Calendar.IsToday(turn, part.getLong("asked")) || turn.level < 3) return;
        var villagers = turn.People.Villagers;
        if (villagers.All.Count == 0 || All(part).Count(one => one.status == Status.AsksUs && villagers.Find(one.id) != null) >= MostVillagersAsking || !HasRoom(turn)) return;
        var chance = new Random(Villagers.Hash($"{turn.Farm.Id} asked {today}"));
        var one = villagers.Settled[chance.Next(villagers.Settled.Count)];
        if (!one.IsAwake(turn.Now)) return;
        part["asked"] = turn.Now;
        if (chance.Next(2) == 0 && StatusOf(part, one.Id) == Status.None && !part["ended"].has(one.Id)) Set(turn, one.Id, Status.AsksUs, ours: true);
    }

    // ---- those whom one could ask ----

    /// <summary>With so many to choose from nobody misses the villagers.</summary>
    const int EnoughToMeet = 20;

    /// <summary>The list from which every program draws its suggestions.</summary>
    static void Candidates(People people, long now, AnswerWriter answer)
    {
        string[] players = [.. people.LatelyHere(now)];
        // Three are drawn from the list. Friends who don't know each other's farms yet would be lost among villagers, who only fill it up.
        int others = EnoughToMeet - players.Length;
        if (others > MostSuggested && FewestStrangers(people, players, now) is > 0 and var strangers) others = Math.Max(MostSuggested - strangers, 0);
        var villagers = people.Villagers.All.OrderBy(one => one.Fate("would like to meet somebody", now / (Hour / 2)).Next()).Take(others);
        answer.Begin("game_users");
        foreach (string id in players.Concat(villagers.Select(one => one.Id))) answer.Element("user", ("farm_id", id));
        answer.End();
    }

    /// <summary>How many players there are to meet for whoever has the fewest; 0 when all know each other.</summary>
    static int FewestStrangers(People people, string[] players, long now) =>
        people.PlayersWith(Letter + "s", EnoughToMeet, now).Where(one => players.Contains(one.who.Id))
            .Select(one => players.Count(other => other != one.who.Id && !one.part["with"].has(other))).Where(strangers => strangers > 0).DefaultIfEmpty().Min();

    static void Suggest(Turn turn, Command command)
    {
        string[] picked = command.Ids("selected_ids");
        if (picked.Length > MostSuggested) throw new Refused($"{command.Name}: too many.");
        Part(turn)["suggested"] = Json.array(picked.Where(id => id != turn.Farm.Id && turn.People.Exists(id)), id => id);
        Part(turn)["until"] = turn.Now + StageLength.toMilliseconds(NeighbourRules.configOf(turn).getText("invitable_update_timeout"));
        Changed(turn);
        turn.Tell("invitable_neighbours");
    }

    static void TellSuggested(Turn turn, AnswerWriter answer)
    {
        if (Part(turn)["suggested"].count == 0) return; // an empty list would make the client ask for another at once
        var people = new Acquaintances(turn);
        answer.Begin("invitable_neighbours");
        foreach (var id in Part(turn)["suggested"])
        {
            // Whoever has hidden himself since isn't looked up by somebody who knows his number.
            if (people.Find(id.asText()) is not { CanBeInvited: true } person) continue;
            answer.Begin("user");
            person.Write(answer);
            answer.End();
        }
        answer.End();
    }
}
