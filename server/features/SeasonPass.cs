namespace larkmoor.server.features;

/// <summary>
/// A season of six weeks with tasks for each day and each week, and a ladder to which their points lead. The player's program says when a day or
/// the season is over; what passes while he is away passes here. Tasks that are done and not handed in count all the same.
/// </summary>
public sealed class SeasonPass : Feature
{
    const string Element = "season_pass_data", Points = "season_pass_points", Turns = "season_turns", Change = "change_task_requirements", Forgotten = "seasonKeptForYou";
    const string Name = "season", Began = "began", Ends = "ends", Next = "next", IsOver = "over", DayEnds = "day_ends", Today = "today", Weeks = "weeks", Gold = "gold", Taken = "taken", Unfinished = "unfinished";

    /// <summary>The season from which he came to this one. When it was a clock that took him here, he goes back to it, and finds this one again in its time.</summary>
    const string Aside = "aside";

    /// <summary>What is to be announced: a season, and the end of one; and since when he has been told. Up to the known moment there is nothing new to him.</summary>
    const string Start = "start", Finish = "finish", IsTold = "told", Known = "known";

    /// <summary>Whoever doesn't say for so long that a day is over hears it from us.</summary>
    const long Late = 10 * 60 * 1000;

    /// <summary>An answer that met newer play is asked for again. Whoever hears the same twice so soon shows it once.</summary>
    const long Heard = 60 * 1000;

    /// <summary>What he did in the old season may still be on its way.</summary>
    const long OnTheWay = 10_000;

    public override void Fill(FeatureBook book)
    {
        book.Count("season_pass_points");
        book.Element(Element, Tell);
        book.CatchUp += turn =>
        {
            ForgetTold(turn);
            Look(turn, 0);
        };
        book.Passed += turn =>
        {
            ForgetTold(turn);
            var state = State(turn);
            long due = Math.Min(state.getBool(IsOver) ? long.MaxValue : state.getLong(DayEnds, long.MaxValue), state.getLong(Next, long.MaxValue));
            if (due < turn.Now - Late || IsAheadOfTime(turn)) LookAndTell(turn, 0);
        };
        book.Listeners.Add(turn =>
        {
            if (turn.HasReachedLevel && IsOpen(turn) && !State(turn).has(Name)) LookAndTell(turn, 0);
        });
        book.Inbox.Letter(Turns, (turn, _) => LookAndTell(turn, 0));
        book.Command("season_pass_refresh_data", (turn, _) => LookAndTell(turn, Turn.ClocksDiffer));
        book.Command("season_pass_take_reward", TakeReward);
        book.Command("season_pass_complete_daily_task", (turn, command) => Complete(turn, command, State(turn)[Today]));
        book.Command("season_pass_complete_weekly_task", (turn, command) => Complete(turn, command, [.. State(turn)[Weeks]]));
        book.Command("season_pass_change_daily_task", ChangeTask);
        book.Command("activate_gold_season_pass", Activate);
        book.Cheats["add_season_pass_points"] = (turn, command) =>
            turn.Rewards.Add(new Reward(turn.Item(Points)) { requiredQuantity = Math.Clamp(command.Long("quantity"), -turn.Farm.Amount(Points), 1_000_000) });
    }

    static Json Settings(Turn turn) => turn.Content.Settings["season_pass_settings"];
    static Json State(Turn turn) => turn.Farm.Part("season_pass");
    static Json Season(Turn turn) => Settings(turn)["seasons"][State(turn).getText(Name)];
    static bool IsOpen(Turn turn) => Settings(turn)["seasons"].count > 0 && !Lessons.IsBeginner(turn) && turn.level >= SeasonOfYear.At(turn.Content, turn.Now).Record.getInt("level");
    static string Key(long number) => number.ToString(CultureInfo.InvariantCulture);

    // ---- time ----

    static void LookAndTell(Turn turn, long early)
    {
        Look(turn, early);
        turn.Tell(Element);
        turn.Tell(Points);
    }

    /// <summary>No player's clock is that far ahead: it was this machine's own.</summary>
    static bool IsAhead(Turn turn, long moment) => moment > turn.Now + Turn.ClocksDiffer;

    static bool IsAheadOfTime(Turn turn) => State(turn) is var state
        && (IsAhead(turn, state.getLong(Began)) || (state.getBool(IsOver) && IsAhead(turn, state.getLong(Ends))) || IsAhead(turn, state.getLong(DayEnds) - Calendar.Day));

    /// <summary>Turns the pages that are over. No page is ever turned back by a player's clock.</summary>
    static void Look(Turn turn, long early)
    {
        if (!IsOpen(turn)) return;
        var state = State(turn);
        long now = turn.Now + early;
        var season = SeasonOfYear.At(turn.Content, now);
        if (season.Begin > state.getLong(Began) || IsAhead(turn, state.getLong(Began))) TurnTo(turn, season, now);
        if (season.Begin == state.getLong(Began)) state.set(Ends, season.End).set(Next, season.Next);
        if (state.getBool(IsOver) && IsAhead(turn, state.getLong(Ends))) GoOn(turn);
        if (IsAhead(turn, state.getLong(DayEnds) - Calendar.Day)) state[DayEnds] = Calendar.EndOfDay(turn.Now);
        if (!state.getBool(IsOver) && now >= state.getLong(Ends)) End(turn);
        if (state.getBool(IsOver)) return;
        var tasks = new SeasonTasks(turn);
        if (now >= state.getLong(DayEnds))
        {
            tasks.Close(state[Today]);
            state.set(Today, tasks.ForDay(now / Calendar.Day)).set(DayEnds, Calendar.EndOfDay(now));
        }
        int begun = (int)Math.Min((now - state.getLong(Began)) / (7 * Calendar.Day) + 1, SeasonOfYear.Weeks);
        for (int week = state[Weeks].count; week < begun; week++) state.arrayAt(Weeks).add(tasks.ForWeek(Season(turn), week, state[Weeks], begun - week));
    }

    static void TurnTo(Turn turn, SeasonOfYear season, long now)
    {
        var state = State(turn);
        if (!state.getBool(IsOver)) CloseAll(turn);
        if (season.Begin > state.getLong(Began)) KeepRewards(turn);
        var (left, next) = (state.clone().set(IsOver, true).set(Points, turn.Farm.Amount(Points)), state[Aside]);
        foreach (string old in new[] { Aside, Known, Start, Finish, IsTold }) left.remove(old);
        bool isNew = season.Begin > state.getLong(Began);
        foreach (string old in new[] { IsOver, DayEnds, Today, Weeks, Gold, Taken, Unfinished, Start, Finish, IsTold }) state.remove(old);
        if (next.getLong(Began) != season.Begin) next = Json.obj((Name, season.Name), (Began, season.Begin), (Ends, season.End), (Next, season.Next));
        foreach (var (key, value) in next.members.Where(member => member.Key != Points)) state[key] = value;
        if (left.has(Name)) state[Aside] = left;
        turn.Farm.Purse[Points] = next.getLong(Points);
        turn.Tell(Points);
        if (now >= season.End) state[IsOver] = true; // he was away for all of it
        else if (isNew && season.End > state.getLong(Known)) state[Start] = true;
    }

    /// <summary>It had ended before its time.</summary>
    static void GoOn(Turn turn)
    {
        var state = State(turn);
        new PlayerQuests(turn).GoOn(state[Unfinished]);
        foreach (string old in new[] { IsOver, Unfinished, Finish, IsTold }) state.remove(old);
    }

    static void End(Turn turn)
    {
        var state = State(turn);
        CloseAll(turn);
        state.set(IsOver, true).remove(IsTold);
        if (!HasToTake(turn)) return; // the farewell speaks of what lies ready
        if (state.getLong(Next) > state.getLong(Known)) state[Finish] = state[Name];
        // While there is something to take, no clock runs at the player's.
        turn.Send(turn.Farm.Id, Turns, Json.obj(), state.getLong(Next) + OnTheWay);
    }

    static void CloseAll(Turn turn)
    {
        var tasks = new SeasonTasks(turn);
        foreach (var set in State(turn)[Weeks].Append(State(turn)[Today])) tasks.Close(set, State(turn).objectAt(Unfinished));
    }

    // ---- telling ----

    static void ForgetTold(Turn turn)
    {
        var state = State(turn);
        if (!state.has(IsTold) || Math.Abs(turn.Now - state.getLong(IsTold)) <= Heard) return;
        foreach (string told in new[] { Start, Finish, IsTold }) state.remove(told);
    }

    static Json? Tell(Turn turn)
    {
        if (Settings(turn)["seasons"].count == 0) return null;
        var state = State(turn);
        var told = Json.obj(("gspa", state.getBool(Gold)), ("rca", state.objectAt(Taken).clone()));
        if (!IsOpen(turn) || !state.has(Name)) return told.set("ina", SeasonOfYear.At(turn.Content, turn.Now).Name).set("csa", 50);
        bool isOver = state.getBool(IsOver), hasToTake = isOver && HasToTake(turn);
        // Whoever says goodbye does so himself, and only then the next host looks in.
        bool isNextHosts = isOver && !hasToTake && !state.has(Finish);
        told.set("ina", isNextHosts ? SeasonOfYear.At(turn.Content, state.getLong(Next)).Name : state.getText(Name)).set("csa", hasToTake ? 30 : isOver ? 20 : 10);
        told.set("tea", state.getLong(Ends) / 1000).set("tsa", state.getLong(Next) / 1000).set("itndta", isOver ? 0 : state.getLong(DayEnds) / 1000);
        // Each week stands on its own page, the latest first. What stands at the very front is no page.
        told.set("idti", state[Today].clone()).set("iptia", Json.obj(("periods", Json.array([Json.obj(), .. state[Weeks].Reverse().Select(week => week.clone())]))));
        if (state.has(Start)) told.set("nspwa", true);
        if (state.has(Finish)) told.set("nsfpwa", true).set("fsn", state[Finish]);
        // Hosts greet at home only. For whoever is away it stays news.
        if ((state.has(Start) || state.has(Finish)) && !state.has(IsTold) && turn.Farm.Location == 0) state[IsTold] = turn.Now;
        return told;
    }

    // ---- the ladder ----

    static string Side(Turn turn, Json step, bool isGolden) =>
        SeasonPassRules.rewardKey(step, isGolden ? SeasonPassRules.GOLDEN_REWARD : SeasonPassRules.REWARD, turn.Farm.Player.getText("game_platform"));

    static bool CanTake(Turn turn, Json step, bool isGolden, bool hasGold) =>
        step.exists && step.getLong("points_count") <= turn.Farm.Amount(Points) && (hasGold || !isGolden)
        && !State(turn)[Taken][step.getText("points_count")].has(Side(turn, step, isGolden));

    /// <summary>Whoever has the key of the golden pass can still turn it.</summary>
    static bool HasToTake(Turn turn)
    {
        bool hasGold = State(turn).getBool(Gold) || turn.Store("storage", 0).getLong(GoldKey(turn).itemName) > 0;
        return Season(turn)["rewards"].Any(step => CanTake(turn, step, false, hasGold) || CanTake(turn, step, true, hasGold));
    }

    /// <summary>What he has earned and not taken is sent after him. What works at once would be over before he looks.</summary>
    static void KeepRewards(Turn turn)
    {
        bool hasGold = State(turn).getBool(Gold);
        var kept = new List<(string item, int count)>();
        foreach (var step in Season(turn)["rewards"])
        {
            foreach (bool isGolden in (ReadOnlySpan<bool>)[false, true])
            {
                if (!CanTake(turn, step, isGolden, hasGold)) continue;
                string side = Side(turn, step, isGolden);
                MarkTaken(turn, step.getInt("points_count"), side);
                kept.AddRange(turn.GainsOf(step, side).Where(gain => !turn.Item(gain.item).dynamicBuff));
            }
        }
        Compensations.Owe(turn, Forgotten, kept);
    }

    static void MarkTaken(Turn turn, int points, string side) => State(turn).objectAt(Taken).objectAt(Key(points)).set(side, "True");

    /// <summary>What can't be taken is from a season that has passed meanwhile, or a lie; both hear how it is.</summary>
    static void TakeReward(Turn turn, Command command)
    {
        var state = State(turn);
        bool isGolden = command.Text("isGolden").Equals("true", StringComparison.OrdinalIgnoreCase);
        var step = SeasonPassRules.stepAt(Season(turn), command.Int("rewardPoints"));
        if (!CanTake(turn, step, isGolden, state.getBool(Gold)))
        {
            turn.TellAll();
            return;
        }
        string side = Side(turn, step, isGolden);
        turn.Draw(command, step, side);
        MarkTaken(turn, command.Int("rewardPoints"), side);
        if (state.getBool(IsOver)) turn.Tell(Element); // it may have been the last
    }

    // ---- tasks ----

    static void Complete(Turn turn, Command command, params ReadOnlySpan<Json> sets)
    {
        bool isInPlace = false;
        foreach (var set in sets) isInPlace |= set[Key(command.Int("task_number"))].getInt("task_id") == command.Int("task_id");
        if (!isInPlace || State(turn).getBool(IsOver) || !Quests.Complete(turn, command, command.Int("task_id"))) turn.TellAll();
    }

    static void ChangeTask(Turn turn, Command command)
    {
        var today = State(turn)[Today];
        string place = Key(command.Int("task_number"));
        turn.Tell(Element);
        if (!today.has(place) || !new SeasonTasks(turn).Change(today, place))
        {
            turn.TellAll();
            return;
        }
        turn.Draw(command, Settings(turn), Change);
    }

    // ---- the golden pass ----

    static ItemRecord GoldKey(Turn turn) => turn.item(Settings(turn).getInt("gold_season_pass_key_id"))!;

    static void Activate(Turn turn, Command command)
    {
        var key = GoldKey(turn);
        bool isForNothing = State(turn).getBool(IsOver) && !HasToTake(turn);
        if (!State(turn).has(Name) || State(turn).getBool(Gold) || turn.stored(key) < 1 || isForNothing)
        {
            turn.TellAll();
            return;
        }
        turn.Give(key, -1);
        State(turn)[Gold] = true;
    }
}
