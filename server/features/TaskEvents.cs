using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>
/// Campaigns: quests that are bound to a time. One comes with its days of the year, another one when the player has come far enough.
/// He begins it, has so many days for it, and gets something for the attempt and more for the whole.
/// </summary>
public sealed class TaskEvents : Feature
{
    /// <summary>How the books call what a campaign brings, and what more time for it costs.</summary>
    const int TaskEventAction = 95, AddTime = 170;

    const string Element = "task_event_data";
    const long SecondsOfDay = 86_400;

    /// <summary>The end of a campaign that isn't bound to a season, as long as the player hasn't begun it. Then it is on for as long as he has.</summary>
    const int OpenEnd = int.MaxValue;

    /// <summary>How often he has done it all. The main prize is another one each time.</summary>
    const string Won = "won";

    public override void Fill(FeatureBook book)
    {
        book.Element(Element, Tell);
        book.CatchUp += Look;
        book.Listeners.Add(turn =>
        {
            if (turn.HasReachedLevel) Look(turn);
        });
        book.Quests.Done += (turn, quest) =>
        {
            if (turn.Content.Campaigns.Any(campaign => campaign.afterQuest == quest.record.id)) Look(turn);
        };
        book.Command("task_event_start", (turn, command) => With(turn, command, state => state.getInt("iecs") == TaskEventState.STATE_CAN_START, (_, _, campaign, state) =>
        {
            if (campaign.beginsAt(turn.Farm.Location)) Start(turn, command, campaign, state);
            else turn.TellAll();
        }));
        book.Command("task_event_tick", (turn, command) => With(turn, command, state => state.getInt("iecs") is TaskEventState.STATE_PROMO or TaskEventState.STATE_BLOCKED, Pass));
        book.Command("task_event_add_time", (turn, command) => With(turn, command, IsActive, Prolong));
        book.Command("task_event_finish", (turn, command) => With(turn, command, IsActive, Finish));
        book.Command("rovadu_chronicles_event_start", (turn, command) => With(
            turn, command, state => state.getInt("icsa") == TaskEventState.STATE_READY_TO_RESTART && !Known(turn).Any(it => IsActive(it.State) && IsRestarted(it.State)), StartAgain));
        book.Command("rovadu_chronicles_skip_timer", (turn, command) => With(turn, command, state => state.getInt("iecs") == TaskEventState.STATE_BLOCKED, Skip));
        book.Quests.IsEventActive = (turn, name) => IsActive(turn.Farm.Part("campaigns")[name]);
        book.Quests.MayBegin.Add((turn, quest) => string.IsNullOrEmpty(quest.activeOnEvent) || turn.isEventActive(quest.activeOnEvent));
    }

    // ---- how far they are ----

    /// <summary>It is kept as the client reads it, with all times in seconds.</summary>
    static Json StateOf(Turn turn, TaskEventRecord campaign) => turn.Farm.Part("campaigns").objectAt(campaign.name);

    static IEnumerable<(TaskEventRecord Campaign, Json State)> Known(Turn turn) =>
        turn.Content.Campaigns.Where(campaign => turn.Farm.Part("campaigns").has(campaign.name)).Select(campaign => (campaign, StateOf(turn, campaign)));

    static bool IsActive(Json state) => state.getInt("iecs") == TaskEventState.STATE_ACTIVE;

    /// <summary>Its days have come, whether or not the player takes part.</summary>
    internal static bool IsItsTime(Turn turn, string name) => turn.Farm.Part("campaigns")[name] is { exists: true } state && state.getLong("etf") != OpenEnd
        && state.getLong("ets") * 1000 <= turn.Now + Turn.ClocksDiffer && turn.Now - Turn.ClocksDiffer <= state.getLong("etf") * 1000;

    /// <summary>Its days are over, whatever came of it.</summary>
    internal static bool IsPast(Turn turn, string name) => turn.Farm.Part("campaigns")[name].getLong("etf") is > 0 and var end && end * 1000 + Turn.ClocksDiffer < turn.Now;

    /// <summary>It is over, or the player sees its end already and has only to say so.</summary>
    internal static bool MayEnd(Turn turn, string name) => turn.Farm.Part("campaigns")[name] is var state && (!IsActive(state) || IsOver(turn, state)
        || turn.Content.Campaigns.FirstOrDefault(it => it.name == name) is { } campaign && Quests(new PlayerQuests(turn), campaign).All(quest => quest.isTaskCompleted));

    /// <summary>The second at which it ends for the player, if that is tomorrow and he hasn't done it all.</summary>
    internal static long? LastDay(Turn turn, string name) =>
        turn.Farm.Part("campaigns")[name] is var state && IsActive(state) && !MayEnd(turn, name) && state.getLong("tet") is var end && end / SecondsOfDay == Now(turn) / SecondsOfDay + 1 ? end : null;

    static bool IsOver(Turn turn, Json state) => state.getLong("tet") * 1000 <= turn.Now + Turn.ClocksDiffer;

    static bool IsRestarted(Json state) => state.getInt("icsa") == TaskEventState.STATE_RESTART;

    static long Now(Turn turn) => turn.Now / 1000;
    static long Seconds(string length) => StageLength.toMilliseconds(length) / 1000;

    static IEnumerable<PlayerQuest> Quests(PlayerQuests quests, TaskEventRecord campaign) =>
        campaign.eventTasks.Select(id => quests.Find(int.Parse(id, CultureInfo.InvariantCulture))).OfType<PlayerQuest>();

    static void Tell(Turn turn, AnswerWriter answer)
    {
        var told = Json.obj();
        var quests = new PlayerQuests(turn);
        foreach (var (campaign, state) in Known(turn))
            told.set(campaign.name, AsKnown(turn, WithItsDays(state)).set("tcl", Json.array(Quests(quests, campaign).Where(quest => quest.isTaskCompleted), quest => quest.record.id)));
        if (told.count > 0) answer.Element(Element + turn.Content.Settings["task_events_config"].getText("config_version"), ("value", told.toText()));
    }

    /// <summary>
    /// Whoever begins to play hears of one that has run out as if it ran. His program then sees its end, and puts all maps away with it; so it must see that only once,
    /// or he could open no other campaign's map before he has read it.
    /// </summary>
    static Json AsKnown(Turn turn, Json state) =>
        IsActive(state) && !turn.IsLoaded && state.getLong("tet") <= Now(turn) ? state.set("iecs", TaskEventState.STATE_WAIT_FOR_FINISH) : state;

    static Json WithItsDays(Json state) => state.getLong("etf") == OpenEnd ? Json.obj([.. state.members.Where(it => it.Key is not ("ets" or "etf")).Select(it => (it.Key, it.Value.clone()))]) : state.clone();

    /// <summary>Does what a command asks for, if the campaign is where the client thinks. Its quests and its time may have come to an end meanwhile.</summary>
    static void With(Turn turn, Command command, Predicate<Json> isSo, Action<Turn, Command, TaskEventRecord, Json> step)
    {
        var campaign = turn.Content.Campaigns.FirstOrDefault(it => it.name == command.Text("event_name")) ?? throw new Refused($"{command.Name}: there is no such campaign.");
        var state = StateOf(turn, campaign);
        foreach (var (_, known) in Known(turn)) known.remove("iejs"); // what has begun before has been seen
        if (isSo(state)) step(turn, command, campaign, state);
        else turn.TellAll();
        turn.Tell(Element);
    }

    // ---- when they come ----

    static void Look(Turn turn)
    {
        foreach (var campaign in turn.Content.Campaigns)
        {
            var kept = turn.Farm.Part("campaigns")[campaign.name];
            string before = kept.toText();
            Look(turn, campaign, kept);
            if (turn.Farm.Part("campaigns")[campaign.name].toText() != before) turn.Tell(Element);
        }
    }

    static void Look(Turn turn, TaskEventRecord campaign, Json kept)
    {
        if (kept.exists) kept.remove("iejs");
        long now = Now(turn);
        long length = Seconds(campaign.lasts);
        var (from, until) = DaysOf(campaign, now);
        if (campaign.from == null && kept.getLong("ets") > now) kept["ets"] = now; // the clock was ahead when it came
        switch (kept.getInt("iecs"))
        {
            case TaskEventState.STATE_PROMO or TaskEventState.STATE_CAN_START when now < kept.getLong("ets") - Seconds(campaign.announced):
                if (kept.has(Won)) kept.set("iecs", TaskEventState.STATE_COMPLETED).set("again", kept["ets"]).remove("tet");
                else turn.Farm.Part("campaigns").remove(campaign.name);
                break;
            case TaskEventState.STATE_ACTIVE: // the player sees its end when he comes back
                SetEnd(campaign, kept);
                break;
            case TaskEventState.STATE_BLOCKED:
                if (kept.getLong("tet") <= now) Rested(kept);
                break;
            case TaskEventState.STATE_PROMO or TaskEventState.STATE_CAN_START when kept.getLong("etf") >= now + length:
                if (kept.getLong("ets") <= now) Open(kept);
                else kept.set("iecs", TaskEventState.STATE_PROMO).set("tet", kept["ets"]);
                break;
            case TaskEventState.STATE_PROMO or TaskEventState.STATE_CAN_START:
                kept.set("iecs", TaskEventState.STATE_UNDEFINED).remove("tet");
                break;
            case TaskEventState.STATE_UNDEFINED when kept.getLong("etf") >= now + length && kept.getInt("icsa") == 0:
                Open(kept); // the clock was ahead when it passed by
                break;
            case TaskEventState.STATE_COMPLETED when campaign.returns is { } rest && !kept.has(Won) && kept.getLong("etf") > from:
                kept.set(Won, 1).set("again", now + Seconds(rest)); // won when it didn't return yet
                break;
            default:
                long start = Math.Max(from, kept.getLong("again"));
                bool wasThere = campaign.from == null ? kept.has("etf") : kept.getLong("etf") > from;
                if ((wasThere && !kept.has("again")) || turn.level < campaign.fromLevel || now < start - Seconds(campaign.announced)) break;
                if (until < Math.Max(now, start) + length) break; // nobody is called for what is nearly over
                if (campaign.afterQuest > 0 && new PlayerQuests(turn).Find(campaign.afterQuest)?.isTaskCompleted != true) break;
                new PlayerQuests(turn).Forget(campaign.eventTasks);
                var state = StateOf(turn, campaign);
                state.set("iecs", TaskEventState.STATE_PROMO).set("ets", start).set("etf", until).set("tet", start).remove("again");
                if (start <= now) Open(state);
                break;
        }
    }

    /// <summary>Its days this year, or what is left of last year's. A campaign that isn't bound to a season can begin at any time.</summary>
    static (long From, long Until) DaysOf(TaskEventRecord campaign, long now)
    {
        if (campaign.from == null || campaign.until == null) return (now, OpenEnd);
        for (int year = DateTimeOffset.FromUnixTimeSeconds(now).Year - 1; ; year++)
        {
            long from = Day(year, campaign.from), until = Day(year, campaign.until);
            if (until <= from) until = Day(year + 1, campaign.until);
            if (until > now) return (from, until);
        }

        static long Day(int year, string day) =>
            DateTimeOffset.ParseExact($"{year:0000}-{day}", "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).ToUnixTimeSeconds();
    }

    /// <summary>One without days of its own is there for as long as the player has for it.</summary>
    static void SetEnd(TaskEventRecord campaign, Json state)
    {
        if (campaign.from == null && state.has("tet")) state["etf"] = state["tet"];
    }

    static void Open(Json state) => state.set("iecs", TaskEventState.STATE_CAN_START).remove("tet");

    static void Rested(Json state) => state.set("iecs", TaskEventState.STATE_UNDEFINED).set("icsa", TaskEventState.STATE_READY_TO_RESTART).remove("tet");

    // ---- what the player does ----

    static void Start(Turn turn, Command command, TaskEventRecord campaign, Json state)
    {
        foreach (var place in campaign.specialBuldings)
        {
            var (item, x, y) = (turn.Item(place.getText("itemName")), place.getInt("x"), place.getInt("y"));
            // At the second attempt it may stand there still. What was in it by then is kept for him: it closes again.
            if (!turn.Farm.Map.On(turn.Farm.Location).Any(it => it.Item == item && (it.X, it.Y) == (x, y)))
                turn.Lay(item, turn.Farm.Location, new(x, y, place.getFloat("z"), place.getInt("rotation")));
            else if (item.superClass == CampaignCycle.CLASS)
                Compensations.Owe(turn, $"{item.itemName}:descriptionText", turn.GainsOf(item.dropRoot(CampaignCycle.REWARD), "pick"));
        }
        turn.Cause = (TaskEventAction, $"start {campaign.name}.");
        if (campaign.startRewardsRoot.exists) turn.Draw(command, campaign.startRewardsRoot, "start_event");
        features.Quests.StartRace(turn, campaign.speedrun);
        Run(turn, state, Seconds(campaign.lasts));
        SetEnd(campaign, state);
        Trips.Bring(turn, campaign.name);
        state.remove("iejs"); // whoever has pressed the button sees the map, and who has closed the window sees his farm
    }

    /// <summary>The time runs from now on, and the player sees the map.</summary>
    static void Run(Turn turn, Json state, long seconds) =>
        state.set("iecs", TaskEventState.STATE_ACTIVE).set("tet", Now(turn) + seconds).set("iejs", true);

    static void Pass(Turn turn, Command command, TaskEventRecord campaign, Json state)
    {
        if (state.getLong("tet") * 1000 > turn.Now + Turn.ClocksDiffer) return;
        if (state.getInt("iecs") == TaskEventState.STATE_BLOCKED) Rested(state);
        else Open(state);
    }

    static void Prolong(Turn turn, Command command, TaskEventRecord campaign, Json state)
    {
        var price = turn.Content.Settings["task_events_config"]["add_event_time"][command.Int("cost_index")];
        if (!price.exists) throw new Refused($"{command.Name}: time isn't sold like that.");
        var item = turn.Item(price.getText("item"));
        if (Quantities.owned(turn, item) < price.getInt("count"))
        {
            turn.TellAll();
            return;
        }
        turn.Rewards.Add(new Reward(item) { requiredQuantity = -price.getInt("count"), transactionType = AddTime, cause = $"taskName: {campaign.name}." });
        state["tet"] = Math.Max(state.getLong("tet"), Now(turn)) + Seconds(price.getText("time"));
        SetEnd(campaign, state);
    }

    static void Finish(Turn turn, Command command, TaskEventRecord campaign, Json state)
    {
        var quests = new PlayerQuests(turn);
        bool isComplete = Quests(quests, campaign).All(quest => quest.isTaskCompleted);
        if (!isComplete && !IsOver(turn, state))
        {
            turn.TellAll();
            return;
        }
        turn.Cause = (TaskEventAction, $"complete {campaign.name}.");
        int wins = state.getInt(Won);
        var rewards = campaign.after(wins).finishRewardsRoot;
        turn.Draw(command, rewards, "ensure_reward");
        if (isComplete)
        {
            turn.Draw(command, rewards, "complete_event");
            state[Won] = wins + 1;
        }
        foreach (var quest in Quests(quests, campaign).Where(quest => !quest.isTaskCompleted).ToArray()) quests.Complete(quest);
        state.set("iecs", isComplete ? TaskEventState.STATE_COMPLETED : TaskEventState.STATE_FAILED).set("icsa", 0).remove("tet");
        if (campaign.isRovaduChronicles) state.set("iecs", TaskEventState.STATE_BLOCKED).set("tet", Now(turn) + campaign.blockTime / 1000);
        else if ((isComplete ? campaign.returns : campaign.again) is { } rest) state["again"] = Now(turn) + Seconds(rest);
    }

    // ---- campaigns that one can begin anew ----

    static void StartAgain(Turn turn, Command command, TaskEventRecord campaign, Json state)
    {
        var quests = new PlayerQuests(turn);
        turn.Draw(command, campaign.startPrice, TaskEventRecord.activationPriceKey(Quests(quests, campaign).Count(quest => quest.isTaskCompleted)));
        if (turn.level < campaign.level) throw new Refused($"{command.Name}: needs level {campaign.level}.");
        quests.Forget(campaign.eventTasks);
        Run(turn, state, campaign.eventDuration / 1000);
        state["icsa"] = TaskEventState.STATE_RESTART;
    }

    static void Skip(Turn turn, Command command, TaskEventRecord campaign, Json state)
    {
        turn.Draw(command, campaign.startPrice, "skip_price");
        Rested(state);
    }
}
