namespace larkmoor.server.features;

/// <summary>
/// Races against the clock. A few times a month somebody asks whether the player takes part; whoever says yes has so many hours for some quests, and each
/// of them has a prize of its own.
/// </summary>
public sealed class Speedruns : Feature
{
    /// <summary>How the books call the prize of a stage.</summary>
    const int StageAction = 410;

    const int Active = 10, Completed = 20, Closed = 30;
    const string Element = "speedrun_data", Forgotten = "racePrizesKeptForYou", Unfinished = "unfinished", Paid = "paid";

    /// <summary>The month in which the player was asked last, the one before it, and what his race is called by: a clock that is ahead begins races that are still to come.</summary>
    const string Month = "month", MonthBefore = "month_before", Edition = "edition";

    /// <summary>What the client reads of each.</summary>
    static readonly string[] Told = ["ira", "ifta", "isa"];

    /// <summary>Prizes of some months. It only matters as long as a clock may still be put right.</summary>
    const int MostPaid = 40;

    public override void Fill(FeatureBook book)
    {
        book.Element(Element, Tell);
        book.CatchUp += EndThoseThatAreOver;
        book.Loaded += CallThoseThatComeAgain;
        book.Command("speedrun_tick", (turn, command) => With(turn, command, Tick));
        book.Command("receive_speedrun_reward", (turn, command) => With(turn, command, Reward));
        book.Command("speedrun_close", (turn, command) => With(turn, command, Close));
        book.Quests.IsRaceActive = (turn, name) => Kept(turn)[name].getInt("isa") == Active;
        book.Quests.StartRace = Start;
        book.Quests.Done += (turn, quest) =>
        {
            if (quest.record.activeOnSpeedrun is { Length: > 0 } name && Kept(turn)[name] is var state && state.getInt("isa") == Active
                && Quests(turn, Race(turn, name)).All(it => it.isTaskCompleted)) state["isa"] = Completed;
        };
    }

    // ---- how far they are ----

    static Json Kept(Turn turn) => turn.Farm.Part("speedruns");

    static Json Races(Turn turn) => turn.Content.Settings["speedrun_config"]["events"];
    static Json Race(Turn turn, string name) => Races(turn).FirstOrDefault(race => race.getText("name") == name, Json.empty);

    static PlayerQuest[] Quests(Turn turn, Json race) =>
        new PlayerQuests(turn) is var quests ? [.. race["task_ids"].Select(id => quests.Find(id.asInt())).OfType<PlayerQuest>()] : [];

    static void Tell(Turn turn, AnswerWriter answer)
    {
        var told = Json.obj();
        foreach (var (name, state) in Kept(turn).members)
            if (state.has("isa")) told.set(name, Json.obj([.. Told.Where(state.has).Select(it => (it, state[it].clone()))]));
        answer.Element(Element, ("value", Json.obj(("iea", told)).toText()));
    }

    static void With(Turn turn, Command command, Action<Turn, Command, Json, Json> step)
    {
        var race = Race(turn, command.Text("speedrun"));
        if (!race.exists) throw new Refused($"{command.Name}: there is no such race.");
        step(turn, command, race, Kept(turn).objectAt(race.getText("name")));
    }

    // ---- when they come ----

    static void EndThoseThatAreOver(Turn turn)
    {
        foreach (var race in Races(turn))
        {
            var state = Kept(turn)[race.getText("name")];
            if (state.getLong("ifta") > Finish(turn, race)) state["ifta"] = Finish(turn, race); // it began while the clock was ahead
            if (state.getInt("isa") == Active && state.getLong("ifta") * 1000 <= turn.Now) End(turn, race, state);
            else if (state.getInt("isa") == Completed && state.has(Unfinished) && state.getLong("ifta") * 1000 > turn.Now + Turn.ClocksDiffer) GoOn(turn, state);
        }
    }

    /// <summary>In seconds, of a race that begins now.</summary>
    static long Finish(Turn turn, Json race) => turn.Now / 1000 + race.getLong("duration") * 60 * 60;

    /// <summary>Only a program that has forgotten the last race, with all that was taken in it, sees the new one.</summary>
    static void CallThoseThatComeAgain(Turn turn)
    {
        var today = DateTimeOffset.FromUnixTimeMilliseconds(turn.Now);
        int month = today.Year * 12 + today.Month;
        foreach (var race in Races(turn))
        {
            var state = Kept(turn).objectAt(race.getText("name"));
            if (state.getInt(Month) > month) state[Month] = state.getInt(MonthBefore); // the clock was ahead
            if (!race.has("call") || state.getInt("isa") == Active) continue;
            bool isItsTime = race.getInt("from") <= today.Day && today.Day <= race.getInt("until") && turn.level >= race.getInt("level");
            if (isItsTime && state.getInt(Month) != month)
            {
                KeepPrizes(turn, race, state);
                Call(turn, race, state.set(MonthBefore, state.getInt(Month)).set(Month, month).set(Edition, $"{today:yyyy-MM}"));
            }
            else if (!isItsTime && !state.has("isa") && state.has(Month))
            {
                Forget(turn, race);
                state.remove(Month);
            }
        }
    }

    /// <summary>Who closes it, or is called to the next one, may have left prizes, or a leg that only had to be handed in.</summary>
    static void KeepPrizes(Turn turn, Json race, Json state)
    {
        if (state.getInt("isa") != Completed) return;
        var quests = new PlayerQuests(turn);
        var won = Quests(turn, race).Where(quest => HasPrize(quest, state) || (quest.isActiveTask && quests.Rules.canComplete(quest))).Where(quest => MarkPaid(state, quest.record.id)).ToList();
        Compensations.Owe(turn, Forgotten, won.SelectMany(quest => turn.GainsOf(race["rewards"][$"task{quest.record.id}"], "receive_speedrun_reward")));
    }

    static bool HasPrize(PlayerQuest quest, Json state) =>
        quest is { isTaskCompleted: true, IsFailed: false } && state.has("isa") && !state["ira"].Any(taken => taken.asInt() == quest.record.id);

    /// <summary>False when he has had it: who was called too early, by a clock that was ahead, is called once more when it is time.</summary>
    static bool MarkPaid(Json state, int leg)
    {
        var paid = state.objectAt(Paid);
        string prize = $"{leg} of {state.getText(Edition)}";
        if (paid.has(prize)) return false;
        paid[prize] = true;
        while (paid.count > MostPaid) paid.remove(paid.keys.First());
        return true;
    }

    static void Call(Turn turn, Json race, Json state)
    {
        foreach (string kept in Told.Append(Unfinished)) state.remove(kept);
        Forget(turn, race);
        var quests = new PlayerQuests(turn);
        features.Quests.Begin(turn, quests, quests.Find(race.getInt("call"))!);
    }

    static void Forget(Turn turn, Json race) =>
        new PlayerQuests(turn).Forget(race["task_ids"].Append(race["call"]).Select(id => id.asInt().ToString(CultureInfo.InvariantCulture)));

    static void Start(Turn turn, string name)
    {
        var race = Race(turn, name);
        var state = Kept(turn).objectAt(name);
        if (race.exists && !state.has("isa"))
            state.set("isa", Active).set("ifta", Finish(turn, race)).set("ira", Json.array());
    }

    // ---- how they end ----

    /// <summary>What is left undone has failed. What only waits for a word from the player still counts.</summary>
    static void End(Turn turn, Json race, Json state)
    {
        state["isa"] = Completed;
        var quests = new PlayerQuests(turn);
        var unfinished = state.objectAt(Unfinished);
        foreach (var quest in Quests(turn, race).Where(quest => quest.isActiveTask && !quests.Rules.canComplete(quest)))
        {
            unfinished.set($"{quest.record.id}", quests.StateOf(quest));
            quests.Fail(quest);
            features.Quests.Announce(turn, quest.record.id);
        }
    }

    /// <summary>A clock that was ahead had ended it.</summary>
    static void GoOn(Turn turn, Json state)
    {
        new PlayerQuests(turn).GoOn(state[Unfinished]);
        state.set("isa", Active).remove(Unfinished);
        turn.Tell(Element);
    }

    static void Tick(Turn turn, Command command, Json race, Json state)
    {
        if (state.getInt("isa") == Active && state.getLong("ifta") * 1000 <= turn.Now + Turn.ClocksDiffer) End(turn, race, state);
        turn.Tell(Element);
    }

    static void Reward(Turn turn, Command command, Json race, Json state)
    {
        int task = command.Int("task");
        if (!Array.Exists(Quests(turn, race), quest => quest.record.id == task && HasPrize(quest, state)))
        {
            turn.TellAll();
            return;
        }
        state.arrayAt("ira").add(task);
        if (!MarkPaid(state, task))
        {
            turn.TellAll();
            return;
        }
        turn.Cause = (StageAction, $"speedrun_name: {race.getText("name")}, task: {task}.");
        turn.Draw(command, race["rewards"][$"task{task}"], command.Name);
    }

    static void Close(Turn turn, Command command, Json race, Json state)
    {
        KeepPrizes(turn, race, state);
        if (state.getInt("isa") == Completed) state["isa"] = Closed;
        else turn.Tell(Element);
    }
}
