namespace larkmoor.server.features;

/// <summary>
/// Small deeds for each day and each week. The sets stand in the content, each with a story of its own, and which one comes follows from the day.
/// What was done and not taken when the day ended is owed to the player: nobody has to be awake at midnight.
/// </summary>
public sealed class DailyDeeds : Feature
{
    const string Daily = "DailyDeedsWindow", Weekly = "WeeklyDeeds", Kept = "deedsKeptForYou";
    const string Ends = "ends", Aside = "aside";

    /// <summary>The goals of a set behind its deeds: the quest that pays for the whole, and one that keeps the set open.</summary>
    const int OtherGoals = 2;

    public override void Fill(FeatureBook book)
    {
        book.CatchUp += turn => Look(turn, 0);
        book.Listeners.Add(turn =>
        {
            // A new level may bring the first set. Anything may open a deed in one that runs: a house, or the last piece of a collection.
            if (turn.HasReachedLevel) Look(turn, 0);
            Open(turn);
        });
    }

    internal static bool IsSet(TaskRecord quest) => quest.window is Daily or Weekly;

    /// <summary>Everything that belongs to deeds and is no quest of the story.</summary>
    internal static bool IsPart(TaskRecord quest) => IsSet(quest) || quest.dailyRefresh || quest.weeklyRefresh;

    /// <summary>The player's clock says that a set is over.</summary>
    internal static void Renew(Turn turn) => Look(turn, Turn.ClocksDiffer);

    static void Look(Turn turn, long early)
    {
        if (Lessons.IsBeginner(turn)) return;
        Look(turn, early, Daily);
        Look(turn, early, Weekly);
    }

    static void Look(Turn turn, long early, string window)
    {
        var quests = new PlayerQuests(turn);
        var running = quests.Active.FirstOrDefault(quest => quest.record.window == window);
        long now = turn.Now + early;
        var (end, length) = window == Daily ? (Calendar.EndOfDay(now), Calendar.Day) : (Calendar.EndOfWeek(now), Calendar.Week);
        var kept = turn.Farm.Part("deeds").objectAt(window);
        long ends = kept.getLong(Ends, running?.Renewal ?? 0);
        if (running != null && !Calendar.IsOver(turn, now, ends, length))
        {
            if (running.Renewal != ends) running.Renewal = ends; // it went back with the clock
            return;
        }
        if (running != null) Calendar.LayAside(kept.objectAt(Aside), ends, Close(turn, quests, running));
        kept[Ends] = end;
        if (Calendar.TakeBack(kept[Aside], end) is { exists: true } earlier)
        {
            quests.GoOn(earlier);
            return;
        }
        // A set comes in several sizes, of which a farm gets the largest that it has grown into.
        var sets = turn.Content.Quests.Values.Where(quest => quest.window == window).Select(quest => quests.Find(quest.id)!).GroupBy(set => set.record.qname)
            .Select(sizes => (Set: sizes.Where(quests.MayBeginAnew).MaxBy(set => set.record.id), LastDone: sizes.Max(set => set.CompletedAt))).Where(story => story.Set != null).ToList();
        if (sets.Count == 0) return;
        // New ones come first; then whatever has rested for a while comes round again, in another order each time and on each farm.
        var next = sets.OrderBy(story => story.LastDone ?? 0).Take((sets.Count + 1) / 2)
            .MinBy(story => (story.LastDone != null, SharedRoll.value(turn.Farm.Id, $"{window} {end - length}", story.Set!.record.id, 0, 10_000))).Set!;
        var deeds = Parts(quests, next);
        Quests.Begin(turn, quests, next);
        quests.Find(next.record.id)!.Renewal = end;
        Quests.Begin(turn, quests, deeds[^1]);
        var open = deeds[..^1].ToLookup(quests.MayBeginAnew);
        quests.Forget(open[false].Select(deed => $"{deed.record.id}")); // that it was done the last time doesn't count
        foreach (var deed in open[true]) Quests.Begin(turn, quests, deed);
    }

    /// <summary>The deeds of a set, and last the quest that pays for them together.</summary>
    static List<PlayerQuest> Parts(PlayerQuests quests, PlayerQuest set) =>
        [.. set.Goals.Take(set.Goals.Count - OtherGoals + 1).Select(goal => quests.Find(goal.count)).OfType<PlayerQuest>()];

    /// <returns>How far he was with the others.</returns>
    static Json Close(Turn turn, PlayerQuests quests, PlayerQuest set)
    {
        var parts = Parts(quests, set);
        bool IsDone(PlayerQuest deed) => deed.isTaskCompleted || quests.Rules.canComplete(deed);
        // Who has done all of it has earned the whole, too, whether he has said so or not.
        var earned = parts[..^1].Where(quests.Rules.canComplete).ToList();
        if (parts[^1].isActiveTask && parts[..^1].TrueForAll(deed => IsDone(deed) || !quests.Rules.isAvailable(deed))) earned.Add(parts[^1]);
        var owed = earned.SelectMany(part => turn.GainsOf(part.record.reward, "complete")).ToList();
        var unfinished = Json.obj([.. parts.Where(part => part.isActiveTask).Except(earned).Append(set).Select(part => ($"{part.record.id}", quests.StateOf(part)))]);
        foreach (var part in parts.Where(part => part.isActiveTask).Append(set).ToList())
        {
            quests.Complete(part);
            Quests.Announce(turn, part.record.id);
        }
        Compensations.Owe(turn, Kept, owed);
        return unfinished;
    }

    static void Open(Turn turn)
    {
        var quests = new PlayerQuests(turn);
        var opened = quests.Active.Where(quest => IsSet(quest.record)).SelectMany(set => Parts(quests, set))
            .Where(deed => !deed.isActiveTask && !deed.isTaskCompleted && quests.Rules.mayBegin(deed)).ToList();
        opened.ForEach(deed => Quests.Begin(turn, quests, deed));
    }
}
