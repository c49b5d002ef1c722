namespace larkmoor.server.features;

/// <summary>
/// What films pay, where there are any. Nobody can prove that he has watched one, so what counts is the pause between two of them, and how
/// often there is something to watch one for. Each gets a number, and the same list here and at the player's; it is paid when he takes it.
/// </summary>
public sealed class Ads : Feature
{
    const string Element = "rewarded_video_manager_data", List = "view_rewards", Bonus = "additional_reward";
    const int BeforeBonus = 5, MostWaiting = 50;

    /// <summary>How the books call it. In contests it doesn't count.</summary>
    internal const int FilmReward = 400;

    /// <summary>The player's clock is his own, and after a restart he knows the last moment only to the second.</summary>
    const long Tolerance = 2000;

    /// <summary>A film that comes in between isn't reported, so the next one counts when it can have been watched.</summary>
    const long FilmLength = 15_000;

    /// <summary>The last film that was watched for something, until that is taken.</summary>
    const string Unused = "unused";

    const string Pace = "_pace";
    const int LongEvening = 60;

    public override void Fill(FeatureBook book)
    {
        // Where it is off, the game offers no film, and nobody watches one for nothing.
        book.Attribute("adv_enabled", turn => turn.ShowsFilms ? "true" : "false");
        book.Element(Element, (turn, answer) =>
        {
            var settings = Settings(turn);
            answer.Begin(Element);
            foreach (string name in new[] { "level_interstitial_adv", "config", "always_config", "button_icons", "enabled_for_players", "item_skip_goal_for_video" })
                if (settings.has(name)) answer.Attribute(name, settings[name].isObject ? settings[name].toText() : settings.getText(name));
            answer.Attribute("value", Tell(turn).toText());
            answer.End();
        });
        book.Command("register_ad_view", Register);
        book.Command("rewarded_video_receive_reward", Receive);
    }

    static Json Settings(Turn turn) => turn.Content.Settings["rewarded_videos"];
    static Json State(Turn turn) => turn.Farm.Part("films");
    static Json Lists(Turn turn, string trigger) =>
        Settings(turn)["config"][List][trigger] is { exists: true } list ? list : Settings(turn)["always_config"][List][trigger];

    static Json Tell(Turn turn)
    {
        var state = State(turn);
        var waiting = Json.obj([.. state["waiting"].members.Select(reward => (reward.Key, Json.obj(("rita", reward.Value))))]);
        return Json.obj(("lat", Math.Max(state.getLong("last"), NextOfDay(turn) - Pause(turn)) / 1000), ("sc", state.getInt("seen")), ("ra", Json.obj(("rita", waiting), ("lri", state.getInt("number")))));
    }

    static void Register(Turn turn, Command command)
    {
        string trigger = command.Text("trigger");
        if (command.Int("success") != 1) return;
        int id = command.Int("targetObjectDBID", -1);
        var target = turn.Farm.Map.Find(id);
        if (!turn.ShowsFilms || trigger == Bonus || !Lists(turn, trigger).exists || !IsTime(turn, trigger) || !IsOccasion(turn, trigger, id))
        {
            turn.TellAll();
            return;
        }
        var state = State(turn).set(Unused, trigger);
        int seen = state.getInt("seen") + 1, number = state.getInt("number") + 1;
        var rewards = Json.obj();
        if (target is { Item.preparedRewards: true })
        {
            Add(target.More[MapObject.Prepared]);
            turn.Farm.Map.Touch(target).More[MapObject.Prepared] = Json.obj();
        }
        Add(Lists(turn, trigger));
        var chance = Settings(turn)["always_config"]["view_random_rewards"][trigger];
        for (int i = chance.exists ? chance.getInt("repeat_reward_count", 1) : 0; i > 0; i--)
        {
            var rolled = turn.Roll(chance, List);
            if (rolled.Count == 0) break;
            foreach (var reward in rolled) Turn.Change(rewards, reward.item.itemName, (long)reward.requiredQuantity);
        }
        if (seen == BeforeBonus) Add(Lists(turn, Bonus));
        Add(Settings(turn)["always_config"]["view_default_rewards"]);
        var waiting = state.set("seen", seen).set("number", number).objectAt("waiting");
        waiting[Text(number)] = rewards;
        if (waiting.count > MostWaiting) waiting.remove(waiting.keys.First());

        void Add(Json list)
        {
            foreach (var (name, quantity) in list.members) Turn.Change(rewards, name, quantity.asLong());
        }
    }

    /// <summary>
    /// Whether films have paid for this: one that was reported for it and has paid for nothing else yet, or one that came in between. Each
    /// command that a film pays asks here.
    /// </summary>
    internal static bool HavePaid(Turn turn, string trigger)
    {
        if (!turn.ShowsFilms) return false;
        if (Purchases.SpareFilms(turn, trigger)) return true;
        if (!Lists(turn, trigger).exists) return IsTime(State(turn).objectAt("between"), trigger, turn, FilmLength);
        if (State(turn).getText(Unused) != trigger) return false;
        State(turn).remove(Unused);
        return true;
    }

    // ---- what is watched, and how often ----

    /// <summary>There is something to watch it for. A chest has one film, and what comes once a day has one a day.</summary>
    /// <param name="target">The thing that it was watched for; below 0 for any of its kind.</param>
    static bool IsOccasion(Turn turn, string trigger, int target)
    {
        if (turn.item(trigger) is { } thing && FilmedThings.Are(thing)) return FilmedThings.TakeAway(turn, thing, target);
        // Who is late with one and early with the next may have both on one evening.
        var often = Settings(turn)["occasions"][trigger];
        return !often.exists || IsTime(State(turn).objectAt("occasions"), trigger, turn.Arrived, StageLength.toMilliseconds(often.getText("in")) / often.getInt("times"), 2 * often.getInt("times"));
    }

    static bool IsTime(Turn turn, string trigger) => Settings(turn)["always_config"]["enabled_triggers"].Any(name => name.asText() == trigger)
        ? IsForNewLevel(turn, State(turn)) : IsTime(State(turn), "last", turn, Pause(turn));

    static long Pause(Turn turn) => Settings(turn)["config"].getInt("view_delay_sec") * 1000L;

    /// <summary>Only a program watches day and night. There are as many films a day as a long evening has, by the server's own clock.</summary>
    static int MostADay(Turn turn) => Settings(turn).getInt("most_a_day", LongEvening);

    /// <summary>For whoever has seen those of his day. For all others it is past.</summary>
    static long NextOfDay(Turn turn) => State(turn).getLong("last" + Pace) + Calendar.Day / MostADay(turn);

    static bool IsTime(Json films, string last, Turn turn, long pause) =>
        IsTime(films, last, turn.Now, pause, 1) && IsTime(films, last + Pace, turn.Arrived, Calendar.Day / MostADay(turn), MostADay(turn));

    /// <summary>One after each pause. Who has waited longer may have a few at once.</summary>
    static bool IsTime(Json films, string last, long now, long pause, int atOnce)
    {
        long moment = Math.Max(films.getLong(last), now - atOnce * pause) + pause;
        if (moment > now + Tolerance) return false;
        films[last] = moment;
        return true;
    }

    /// <summary>
    /// What is shown without a pause celebrates a new level, and each is new once. Some programs show it before they tell of the level, so
    /// the next one counts, too; and one rises as a regular guest as well.
    /// </summary>
    static bool IsForNewLevel(Turn turn, Json state)
    {
        foreach (string kind in (ReadOnlySpan<string>)["level", "vip_level"])
        {
            long reached = turn.Farm.Amount(kind), last = state.getLong(kind, reached - 1);
            if (last > reached) continue;
            state[kind] = Math.Max(last + 1, reached);
            return true;
        }
        return false;
    }

    static void Receive(Turn turn, Command command)
    {
        var state = State(turn);
        string number = Text(command.Int("reward_id"));
        if (!state["waiting"].has(number))
        {
            turn.TellAll();
            return;
        }
        if (state.getInt("seen") >= BeforeBonus) state["seen"] = 0;
        Pay(turn, state["waiting"][number]);
        state["waiting"].remove(number);
        if (NextOfDay(turn) > turn.Now + Pause(turn)) turn.Tell(Element); // his program offers none until then
        turn.Events.Add(("watch_bonus_video", "watch_video", 0, 1));
    }

    /// <summary>To who has bought himself free of films: what this one brings.</summary>
    internal static void PayWithoutFilm(Turn turn, string trigger) => Pay(turn, Lists(turn, trigger));

    static void Pay(Turn turn, Json rewards)
    {
        foreach (var (name, quantity) in rewards.members)
            turn.Rewards.Add(new Reward(turn.Item(name)) { requiredQuantity = quantity.asInt(), transactionType = FilmReward });
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
