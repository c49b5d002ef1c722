namespace larkmoor.server.features;

/// <summary>
/// What films pay. Nobody can prove that he has watched one, so what counts is the pause between two of them. Each gets a number, and the
/// same list here and at the player's; it is paid when he takes it.
/// </summary>
public sealed class Ads : Feature
{
    const string Element = "rewarded_video_manager_data", List = "view_rewards", Bonus = "additional_reward";
    const int BeforeBonus = 5, FilmReward = 400, MostWaiting = 50, MostAtOnce = 20;

    /// <summary>The player's clock is his own, and after a restart he knows the last moment only to the second.</summary>
    const long Tolerance = 2000;

    public override void Fill(FeatureBook book)
    {
        book.Element(Element, (turn, answer) =>
        {
            var settings = Settings(turn);
            answer.Begin(Element);
            foreach (string name in new[] { "level_interstitial_adv", "config", "always_config", "button_icons", "item_skip_goal_for_video" })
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
        return Json.obj(("lat", state.getLong("last") / 1000), ("sc", state.getInt("seen")), ("ra", Json.obj(("rita", waiting), ("lri", state.getInt("number")))));
    }

    static void Register(Turn turn, Command command)
    {
        string trigger = command.Text("trigger");
        if (command.Int("success") != 1) return;
        var state = State(turn);
        if (Settings(turn)["always_config"]["enabled_triggers"].Any(name => name.asText() == trigger))
        {
            if (!IsForNewLevel(turn, state))
            {
                turn.TellAll();
                return;
            }
        }
        else
        {
            long pause = Settings(turn)["config"].getInt("view_delay_sec") * 1000L;
            // By the server's own clock, too: nobody comes back from a day away with the films of a day.
            long pace = Math.Max(state.getLong("pace"), turn.Arrived - MostAtOnce * pause) + pause;
            if (state.getLong("last") + pause > turn.Now + Tolerance || pace > turn.Arrived + Tolerance)
            {
                turn.TellAll();
                return;
            }
            state.set("last", turn.Now).set("pace", pace);
        }
        if (trigger == FilmOffers.Trigger) FilmOffers.Watched(turn);
        int seen = state.getInt("seen") + 1, number = state.getInt("number") + 1;
        var rewards = Json.obj();
        if (turn.Farm.Map.Find(command.Int("targetObjectDBID", -1)) is { Item.preparedRewards: true } target)
        {
            Add(target.More[MapObject.Prepared]);
            turn.Farm.Map.Touch(target).More[MapObject.Prepared] = Json.obj(); // the thing goes with the player's next word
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
