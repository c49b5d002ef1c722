namespace larkmoor.server.features;

/// <summary>
/// Chests that open by the time that the player spends here. It is counted by this server's clock, from one sign of him to the next, and a
/// long silence counts no more than the pause between two signs. A day that ends waits until he has taken what has opened in it.
/// </summary>
public sealed class TimeReward : Feature
{
    const string Element = "time_reward_manager_data", Double = "double_checkpoint_reward", Reward = "get_reward", RewardForFilm = "get_reward_for_ad";
    const long Day = 24 * 60 * 60;
    const int GoldReward = 400;

    /// <summary>A timer is never early, but the answer that set it took its time.</summary>
    const long Tolerance = 5;

    public override void Fill(FeatureBook book)
    {
        book.Element(Element, turn => Chests(turn).Any() ? Tell(turn) : null);
        book.BeginsAtLevel(Element, turn => Settings(turn).getInt("required_level"));
        book.CatchUp += turn =>
        {
            State(turn)["seen"] = turn.Now;
            Renew(turn, 0);
        };
        book.Passed += Count;
        book.Command("time_reward_ping", (_, _) => { }); // that it has come is all
        book.Command("time_reward_refresh", (turn, _) =>
        {
            Renew(turn, Turn.ClocksDiffer / 1000);
            turn.Tell(Element);
        });
        book.Command("time_reward_get_reward", Take);
    }

    static Json Settings(Turn turn) => turn.Content.Settings["time_reward_config"];
    static Json State(Turn turn) => turn.Farm.Part("chests");
    static Json Taken(Turn turn) => State(turn).objectAt("taken");
    static IEnumerable<KeyValuePair<string, Json>> Chests(Turn turn) => Settings(turn)["checkpoints"].members.OrderBy(chest => chest.Value.getInt("sort_order"));

    static void Count(Turn turn)
    {
        if (!Chests(turn).Any()) return;
        var state = State(turn);
        // Who begins a game was away until now.
        bool isPlaying = state.has("seen") && !(turn.Deed is { } deed && Batch.IsLoading(deed));
        long most = StageLength.toMilliseconds(Settings(turn).getText("ping_interval")) + Tolerance * 1000;
        if (isPlaying) state["played"] = state.getLong("played") + Math.Clamp(turn.Now - state.getLong("seen"), 0, most);
        state["seen"] = turn.Now;
    }

    static bool IsOpen(Turn turn, string name)
    {
        long needed = 0;
        foreach (var (chest, config) in Chests(turn))
        {
            needed += StageLength.toMilliseconds(config.getText("duration"));
            if (chest == name) return State(turn).getLong("played") + Tolerance * 1000 >= needed;
        }
        return false;
    }

    static void Renew(Turn turn, long early)
    {
        var state = State(turn);
        long today = (turn.Now / 1000 + early) / Day;
        if (!state.has("day")) state["day"] = today;
        if (state.getLong("day") >= today || Chests(turn).Any(chest => IsOpen(turn, chest.Key) && !Taken(turn).has(chest.Key))) return;
        state.set("day", today).set("played", 0).remove("taken");
    }

    static Json Tell(Turn turn) => Json.obj(
        ("itig", State(turn).getLong("played") / 1000),
        ("ic", Json.obj([.. Chests(turn).Select(chest => (chest.Key, Json.obj(("ics", Taken(turn).has(chest.Key) ? 1 : 0))))])),
        ("irut", (State(turn).getLong("day", turn.Now / 1000 / Day) + 1) * Day));

    static void Take(Turn turn, Command command)
    {
        string name = command.Text("checkpoint_name");
        if (turn.level < Settings(turn).getInt("required_level") || !IsOpen(turn, name) || Taken(turn).has(name))
        {
            turn.TellAll();
            return;
        }
        Taken(turn)[name] = true;
        bool isDoubled = turn.item(Double) is { } marker && turn.stored(marker) > 0;
        turn.Cause = (GoldReward, name);
        turn.Draw(command, Settings(turn)["checkpoints"][name]["rewards"], isDoubled ? RewardForFilm : Reward);
        turn.Events.Add(("get_time_session_reward", "time_session_reward", 0, 1));
    }
}
