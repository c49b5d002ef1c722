namespace larkmoor.server.features;

/// <summary>
/// The calendar of gifts: one for each day on which the player comes, whichever days those are, and a large one at the end.
/// Then it begins anew. Days change by the server's clock, so that no clock of a player gives a gift twice.
/// </summary>
public sealed class EveryDailyGift : Feature
{
    const string Element = "every_daily_gift_data", Reward = "reward";
    const long Day = 24 * 60 * 60;

    const int Daily = 0, Main = 1, Waits = 2, CanTake = 3;

    public override void Fill(FeatureBook book)
    {
        book.Element(Element, turn => Gifts(turn).count == 0 ? null : Tell(turn));
        book.BeginsAtLevel(Element, turn => Settings(turn).getInt("required_level"));
        book.CatchUp += turn =>
        {
            Look(turn, 0);
            // While the large gift waits no midnight comes, and the calendar opens by itself only for who has taken nothing.
            if (!State(turn).has("next")) State(turn).remove("taken");
        };
        book.Command("every_daily_gift_tick", (turn, _) =>
        {
            Look(turn, Turn.ClocksDiffer / 1000);
            turn.Tell(Element);
        });
        book.Command("try_take_daily_gift", (turn, command) =>
        {
            if (turn.level < Settings(turn).getInt("required_level") || State(turn).getBool("taken") || IsMain(turn)) throw new Refused($"{command.Name}: today's gift is taken.");
            turn.Draw(command, Gifts(turn)[Number(turn) - 1], Reward);
            if (Number(turn) == Gifts(turn).count) State(turn).set("main", true).set("taken", true);
            else
            {
                State(turn)["day"] = Number(turn) + 1;
                Wait(turn);
            }
            turn.Tell(Element);
        });
        book.Command("try_take_main_daily_gift", (turn, command) =>
        {
            if (!IsMain(turn) || State(turn).getBool("main_taken")) throw new Refused($"{command.Name}: it isn't time for it.");
            turn.Draw(command, Settings(turn)["main_gift"][0]["drop"], Reward);
            State(turn)["main_taken"] = true;
            Wait(turn);
            turn.Tell(Element);
        });
    }

    static Json Settings(Turn turn) => turn.Content.Settings["every_daily_gifts_settings"];
    static Json Gifts(Turn turn) => Settings(turn)["daily_gifts"];
    static Json State(Turn turn) => turn.Farm.Part("daily_gifts");
    static int Number(Turn turn) => Math.Clamp(State(turn).getInt("day", 1), 1, Gifts(turn).count);
    static bool IsMain(Turn turn) => State(turn).getBool("main");

    static Json Tell(Turn turn)
    {
        var state = State(turn);
        var told = Json.obj(
            ("wgt", state.getBool("taken")), ("mgt", state.getBool("main_taken")), ("gda", Number(turn)), ("dgs", IsMain(turn) ? Main : Daily), ("cgs", state.has("next") ? Waits : CanTake));
        return state.has("next") ? told.set("udt", state["next"]) : told;
    }

    /// <summary>Until midnight. A day that began early by the client's clock ends with its own midnight.</summary>
    static void Wait(Turn turn) => State(turn).set("taken", true).set("next", (Math.Max(turn.Now / 1000, State(turn).getLong("began")) / Day + 1) * Day);

    static void Look(Turn turn, long early)
    {
        var state = State(turn);
        if (!state.has("next") || state.getLong("next") > turn.Now / 1000 + early) return;
        state["began"] = early > 0 ? state.getLong("next") : 0;
        foreach (string key in state.getBool("main_taken") ? new[] { "next", "taken", "main", "main_taken", "day" } : ["next", "taken"]) state.remove(key);
    }
}
