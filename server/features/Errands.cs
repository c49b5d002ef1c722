namespace larkmoor.server.features;

/// <summary>
/// Small requests between the great stories. When nothing has been finished for a while, somebody
/// from the village wants something that can be done in a few minutes. The one who has waited longest comes first, and of those who
/// were never there the one who couldn't come much longer.
/// </summary>
public sealed class Errands : Feature
{
    const string Next = "next";
    const long Minute = 60_000;

    public override void Fill(FeatureBook book)
    {
        book.CatchUp += Bring;
        book.Listeners.Add(turn =>
        {
            if (turn.Farm.Part("errands").getLong(Next) <= turn.Now) Bring(turn);
        });
        book.Quests.Done += (turn, quest) =>
        {
            if (IsStory(quest)) Rest(turn);
        };
    }

    /// <summary>For a while nobody comes.</summary>
    static void Rest(Turn turn) => turn.Farm.Part("errands")[Next] = turn.Now + turn.Content.Settings["errands"].getInt("pause") * Minute;

    /// <summary>Achievements run by themselves, deeds have their own page, and what was invented its own board.</summary>
    static bool IsStory(PlayerQuest quest) => quest.record.achievement == null && !DailyDeeds.IsPart(quest.record) && quest.Invented == null;

    static void Bring(Turn turn)
    {
        var settings = turn.Content.Settings["errands"];
        if (!settings.isObject || Lessons.IsBeginner(turn)) return;
        turn.Farm.Part("errands")[Next] = turn.Now + Minute; // until then there is no use in looking again
        var quests = new PlayerQuests(turn);
        var errands = settings["quests"].ToDictionary(errand => errand[0].asText(), errand => (from: errand[1].asInt(), to: errand[2].asInt()));
        // Who is asked for something far away has time at home.
        var open = quests.Active.Where(quest => IsStory(quest) && quest.record.isAvailableForCurrentLocation("0")).ToList();
        var pace = new QuestPace(turn, quests);
        // Whoever has friends to invite or a house to build in his book, and leaves it there, would never be asked for anything again.
        if (open.Count >= settings.getInt("most_open") && open.Exists(quest => pace.Minutes(quest) < Pace.Never)) return;
        // At first one story follows another so quickly that there is no room for much more. Later each takes its time.
        bool isQuick = turn.level < settings.getInt("quick_until"), isEnough = open.Count >= settings.getInt("enough");
        if ((isEnough || (isQuick && open.Count >= settings.getInt("few"))) && open.Exists(quest => errands.ContainsKey(quest.record.qname ?? ""))) return;
        if (isEnough && isQuick && open.Exists(quest => pace.Minutes(quest) <= settings.getDouble("minutes"))) return;
        // The same request comes in several sizes, of which a farm gets the one that it has grown into.
        var next = turn.Content.Quests.Values.Where(quest => errands.TryGetValue(quest.qname ?? "", out var levels) && levels.from <= turn.level && turn.level <= levels.to)
            .Select(quest => quests.Find(quest.id)!).GroupBy(quest => quest.record.qname!).Where(sizes => !sizes.Any(quest => quest.isActiveTask))
            .OrderBy(sizes => sizes.Max(quest => quest.CompletedAt ?? 0)).ThenBy(sizes => errands[sizes.Key].to).ThenBy(sizes => Shuffled(turn, sizes.Min(quest => quest.record.id)))
            .Select(sizes => sizes.Where(quests.MayBeginAnew).MaxBy(quest => quest.record.id)).OfType<PlayerQuest>()
            .FirstOrDefault(quest => pace.Minutes(quest) <= settings.getDouble("minutes"));
        if (next != null) Quests.Begin(turn, quests, next);
    }

    /// <summary>On every farm in another order.</summary>
    static int Shuffled(Turn turn, int quest) => SharedRoll.value(turn.Farm.Id, "errands", quest, 0, 1000);
}
