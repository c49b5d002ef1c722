namespace larkmoor.server.features;

/// <summary>What a farm keeps of its player's talk: whom he doesn't want to read, where he talks, and whether he may. The talk itself is at <see cref="ChatServer"/>.</summary>
public sealed class Chat : Feature
{
    public const string Name = "chat";
    const string Element = "chat_manager_data", Letter = "chat report", Ban = "chat ban", Default = "default";
    const long Second = 1000, Day = 86_400 * Second;
    const int MostBlocked = 500, LongestReport = 10_000, MostReports = 20;
    const long LongestSilence = 366 * Day / Second;

    /// <summary>So many players have to complain of somebody within a day until he is asked to be silent for a while.</summary>
    const int Complaints = 3;

    /// <summary>Whose complaint counts has lived here for a while: accounts are made quickly.</summary>
    const int FromLevel = 8;

    public override void Fill(FeatureBook book)
    {
        book.Element(Element, turn => Json.obj(
            ("ibua", Json.array(Part(turn)["blocked"].keys, id => id)), ("icla", Part(turn).getText("language", Default)), ("irta", Part(turn).getText("room", Default))));
        book.Attribute("chat_blocked", turn => Part(turn).getBool("banned") ? "true" : "false");
        book.Attribute("chat_timeout_end_date", turn => Part(turn).getLong("silent") is > 0 and var until ? ((until + Second - 1) / Second).ToString(CultureInfo.InvariantCulture) : null);
        // The client forgets it with every answer that doesn't say it again.
        book.Passed += turn =>
        {
            if (Part(turn).getLong("silent") > turn.Now) turn.Tell("chat_timeout_end_date");
        };
        book.CatchUp += EndSilence;
        book.Command("remove_chat_timeout", (turn, _) => EndSilence(turn));

        book.Command("block_user_in_chat", (turn, command) =>
        {
            string who = command.Text("uid");
            if (!turn.People.Exists(who) || who == turn.Farm.Id) throw new Gone($"{command.Name}: there is no such player.");
            if (Part(turn)["blocked"].count >= MostBlocked) turn.Tell(Element);
            else Part(turn).objectAt("blocked")[who] = true;
        });
        book.Command("unblock_users_in_chat", (turn, command) =>
        {
            foreach (string who in command.Ids("ids")) Part(turn)["blocked"].remove(who);
        });
        book.Command("change_default_chat_settings", (turn, command) =>
        {
            string language = command.Text("language"), room = command.Text("roomType");
            if (!ChatServer.HasRoom(turn.Content, language, room)) throw new Refused($"{command.Name}: there is no such room.");
            (Part(turn)["language"], Part(turn)["room"]) = (language, room);
        });
        book.Command("report_chat_user", (turn, command) =>
        {
            string who = command.Text("userId");
            if (!IsOtherPlayer(turn, who)) return;
            var part = Part(turn);
            bool counts = turn.level >= FromLevel && turn.Now - part.getLong("complained") >= Day;
            if (counts) part["complained"] = turn.Now;
            turn.Send(who, Letter, Json.obj(
                ("type", command.Text("reportType")), ("room", command.Text("roomId")), ("messages", command.Text("messages", most: LongestReport)), ("at", turn.Now), ("counts", counts)));
        });
        book.Inbox.Letter(Letter, Hear);

        book.Cheats["permanent_block"] = (turn, command) => Silence(turn, command, null);
        book.Cheats["give_timeout"] = (turn, command) => Silence(turn, command, Math.Clamp(command.Long("timeoutTime"), 0, LongestSilence));
        book.Inbox.Letter(Ban, (turn, letter) =>
        {
            if (letter.Content.has("seconds"))
            {
                Part(turn)["silent"] = turn.Now + (letter.Content.getLong("seconds") * Second);
                turn.Tell("chat_timeout_end_date");
                return;
            }
            Part(turn)["banned"] = true;
            turn.Tell("chat_blocked");
        });
    }

    /// <summary>By whoever looks after the server. Without an end it is for good.</summary>
    static void Silence(Turn turn, Command command, long? seconds)
    {
        string who = command.Text(command.Has("server_id") ? "server_id" : "userId");
        if (IsOtherPlayer(turn, who)) turn.Send(who, Ban, seconds is { } some ? Json.obj(("seconds", some)) : Json.obj());
    }

    static bool IsOtherPlayer(Turn turn, string who) => turn.People.Exists(who) && turn.People.Villagers.Find(who) == null && who != Person.Guide && who != turn.Farm.Id;

    static Json Part(Turn turn) => turn.Farm.Part(Name);

    /// <summary>The player's last program has gone. What others say from now on is new to him when he comes again.</summary>
    internal static long Leave(Turn turn)
    {
        Part(turn)["left"] = turn.Now;
        return turn.Now;
    }

    /// <summary>Null for who has never been there.</summary>
    internal static long? LeftAt(Turn turn) => Part(turn).has("left") ? Part(turn).getLong("left") : null;

    /// <summary>Before its end nobody can take it back himself.</summary>
    static void EndSilence(Turn turn)
    {
        if (Part(turn).getLong("silent") > turn.Now) return;
        Part(turn).remove("silent");
    }

    /// <summary>Complaints are kept for whoever looks after the server. Several at once help by themselves, if they count.</summary>
    static void Hear(Turn turn, Letter letter)
    {
        var reports = Part(turn).objectAt("reports");
        string place = reports.has(letter.From) || reports.count < MostReports ? letter.From : reports.members.FirstOrDefault(one => !Counts(one.Value)).Key ?? reports.keys.First();
        if (Counts(reports[place]) && !Counts(letter.Content)) return;
        reports.remove(place);
        reports[letter.From] = letter.Content;
        var fresh = reports.Where(Counts).ToArray();
        if (fresh.Length < Complaints || Part(turn).getLong("silent") > turn.Now) return;
        foreach (var report in fresh) report["done"] = true; // nobody is silenced twice for the same
        Part(turn)["silent"] = turn.Now + StageLength.toMilliseconds(turn.Content.Settings["chat_config"]["default_timeout_times"][0].asText());
        turn.Tell("chat_timeout_end_date");

        // Those of earlier versions all did.
        bool Counts(Json one) => one.getBool("counts", true) && !one.getBool("done") && turn.Now - one.getLong("at") < Day;
    }
}
