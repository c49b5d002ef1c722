using engine.core.rules.cycle;
using engine.core.rules.quests;

namespace larkmoor.server;

/// <summary>Chooses what a season asks of a farm: of everything that the player has by now, and of each kind of work a little.</summary>
sealed class SeasonTasks(Turn turn)
{
    const string Window = "SeasonPassWindow", Task = "task_id", Points = "season_pass_points";
    const int EachDay = 4, EachWeek = 6;

    /// <summary>Minutes within which a task can be done if one sets about it now.</summary>
    const double ForToday = 90, ForThisWeek = 24 * 60;

    /// <summary>So much of it has to grow on the meadow already; the rest comes back.</summary>
    const int EnoughWild = 8;

    /// <summary>The dice that decide what comes first, and how much of them whatever grows in his beds is ahead.</summary>
    const int Dice = 1_000_000, Ahead = Dice * 2 / 3;

    readonly PlayerQuests quests = new(turn);
    readonly Pace pace = new(turn);
    readonly HashSet<string?> growing = [.. turn.Farm.Map.On(0).Where(it => FarmCycle.of(it.Item) is BedCycle).Select(it => turn.item(it.Extra)?.itemName)];

    public Json ForDay(long day) => Begin(Choose(quest => quest.dailyRefresh, ForToday, $"{day}").Take(EachDay));

    /// <summary>The host's own wish comes first.</summary>
    /// <param name="weeks">Those that run already: nothing is asked for twice.</param>
    /// <param name="atOnce">Whoever comes late gets several weeks on one day, this one and the next: each has its share of what he can do.</param>
    public Json ForWeek(Json season, int week, Json weeks, int atOnce)
    {
        var running = weeks.SelectMany(set => set.Select(task => task.getInt(Task))).ToHashSet();
        var own = quests.Find(season["weeks"][week].asInt());
        var asked = running.Select(id => Thing(quests.Find(id)!)).ToHashSet();
        running.UnionWith(HostsTasks());
        // When all has been asked for, more of it is: of each thing the smaller number comes first.
        var others = Choose(quest => quest.weeklyRefresh && !running.Contains(quest.id), ForThisWeek, $"{season.getText("name")} {week}")
            .GroupBy(Thing).Select(same => same.MinBy(quest => quest.Goals[0].count)!).OrderBy(quest => asked.Contains(Thing(quest))).ToList();
        int share = (others.Count + atOnce - 1) / atOnce;
        return Begin((own != null && CanDo(own, ForThisWeek) ? others.Prepend(own) : others)
            .DistinctBy(Thing).Take(Math.Min(share + 1, EachWeek)));
    }

    static (string? Action, string? Of) Thing(PlayerQuest quest) => (quest.Goals[0].action, quest.Goals[0].className);

    HashSet<int> HostsTasks() => [.. turn.Content.Settings["season_pass_settings"]["seasons"].SelectMany(season => season["weeks"]).Select(task => task.asInt())];

    /// <summary>Another one takes the place of one that the player doesn't like, and what he has sent away or done today doesn't come back today. False when it is done already, or there is no other.</summary>
    public bool Change(Json set, string place)
    {
        var former = quests.Find(set[place].getInt(Task));
        var running = set.Select(task => task.getInt(Task)).ToHashSet();
        if (former is not { isActiveTask: true } || quests.Rules.canComplete(former)
            || Choose(quest => quest.dailyRefresh && !running.Contains(quest.id), ForToday, $"{turn.Farm.Rolls}").FirstOrDefault(quest => quest.CompletedAt is not { } end || end < turn.Now / Calendar.Day * Calendar.Day) is not { } other) return false;
        End(former);
        features.Quests.Begin(turn, quests, other);
        set[place] = Json.obj((Task, other.record.id));
        return true;
    }

    /// <summary>Their time is over. What is done counts, whether the player has said so or not.</summary>
    /// <param name="unfinished">Keeps how far the others are.</param>
    public void Close(Json set, Json? unfinished = null)
    {
        foreach (var quest in set.Select(task => quests.Find(task.getInt(Task))).OfType<PlayerQuest>().Where(quest => quest.isActiveTask))
        {
            if (quests.Rules.canComplete(quest))
            {
                turn.Give(turn.Item(Points), turn.GainsOf(quest.record.reward, QuestRules.COMPLETE).Where(gain => gain.item == Points).Sum(gain => gain.count));
                turn.Tell(Points);
            }
            else unfinished?.set($"{quest.record.id}", quests.StateOf(quest));
            End(quest);
        }
    }

    void End(PlayerQuest quest)
    {
        quests.Complete(quest);
        features.Quests.Announce(turn, quest.record.id);
    }

    Json Begin(IEnumerable<PlayerQuest> chosen)
    {
        var set = Json.obj();
        foreach (var (place, quest) in chosen.ToList().Index())
        {
            features.Quests.Begin(turn, quests, quest);
            set.set(place.ToString(CultureInfo.InvariantCulture), Json.obj((Task, quest.record.id)));
        }
        return set;
    }

    // ---- choosing ----

    /// <summary>One of each kind, then a second of each, in an order of this farm's own. What grows there is rather asked for than what doesn't.</summary>
    /// <param name="occasion">Each has another order.</param>
    IEnumerable<PlayerQuest> Choose(Predicate<TaskRecord> fits, double patience, string occasion) =>
        turn.Content.Quests.Values.Where(quest => quest.window == Window && fits(quest)).Select(quest => quests.Find(quest.id)!)
            .OrderBy(quest => SharedRoll.value(turn.Farm.Id, $"season {occasion}", quest.record.id, 0, Dice) - (growing.Contains(quest.Goals[0].className) ? Ahead : 0)).Where(quest => CanDo(quest, patience))
            .GroupBy(quest => quest.Goals[0].action + (turn.item(quest.Goals[0].className ?? "")?.isSeed)).SelectMany(kind => kind.Index()).OrderBy(one => one.Index).Select(one => one.Item);

    bool CanDo(PlayerQuest quest, double patience)
    {
        if (quest.isActiveTask || turn.level < LevelOf(quest)) return false;
        var goal = quest.Goals[0];
        return (goal.action, turn.item(goal.className ?? "")) switch
        {
            ("pick", { isSeed: true } seed) => pace.Anew(seed, goal.count * Pace.Harvest(seed)) <= patience,
            ("pick", { } giver) => turn.Farm.Map.Count(0, giver.itemName) > 0,
            ("remove", _) => turn.Farm.Map.On(0).Count(it => it.Item.taskTagsAsHash.Contains(goal.className!)) >= Math.Min(goal.count, EnoughWild),
            (_, { isProduct: true } product) => pace.Anew(product, goal.count) <= patience,
            _ => true,
        };
    }

    static int LevelOf(PlayerQuest quest) => quest.record.require.Where(need => need.getText("className") == "level").Select(need => need.getInt("count")).DefaultIfEmpty(1).Max();
}
