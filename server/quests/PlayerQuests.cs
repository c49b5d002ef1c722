using engine.core.rules.quests;

namespace larkmoor.server;

/// <summary>
/// All quests of a player, as the rules ask for them: those of the content, and those that were invented for him alone. Running ones and
/// finished ones are kept apart: the latter only grow.
/// </summary>
public sealed class PlayerQuests : IQuestBook
{
    /// <summary>Nearly all of the content's numbers are smaller.</summary>
    const int FirstInvented = 1_000_000;

    readonly Turn turn;
    readonly Dictionary<int, PlayerQuest?> found = [];

    public PlayerQuests(Turn turn) => (this.turn, Rules) = (turn, new QuestRules(turn, this));

    public QuestRules Rules { get; }

    Json Running => field ??= turn.Farm.Part("quests");
    Json Done => field ??= turn.Farm.Part("quests_done");
    Json Failed => field ??= turn.Farm.Part("quests_failed");

    /// <summary>The records of invented quests, by number, and the last number that was given.</summary>
    Json Invented => field ??= turn.Farm.Part("invented_quests");

    /// <summary>Of the others there are hundreds, and every command asks.</summary>
    public IEnumerable<PlayerQuest> Active => Running.members.Where(entry => entry.Value.getBool("active")).Select(entry => entry.Key).ToArray()
        .Select(id => Find(int.Parse(id, CultureInfo.InvariantCulture))).OfType<PlayerQuest>().Where(quest => quest.isActiveTask);

    /// <summary>Those that begin when something has happened often enough.</summary>
    public IEnumerable<PlayerQuest> Waiting => turn.Content.AwaitingEvents.Where(id => !Done.has(Key(id))).Select(Find).OfType<PlayerQuest>().Where(quest => !quest.isActiveTask);

    public IEnumerable<PlayerQuest> Known => Done.keys.Concat(Running.keys.Where(id => !Done.has(id))).ToArray()
        .Select(id => Find(int.Parse(id, CultureInfo.InvariantCulture))).OfType<PlayerQuest>().Where(quest => quest.isActiveTask || quest.isTaskCompleted);

    public PlayerQuest? Find(int id)
    {
        if (found.TryGetValue(id, out var known)) return known;
        string key = Key(id);
        var invented = id < FirstInvented ? Json.empty : Invented[key];
        if ((invented.exists ? turn.Content.Invent(invented) : turn.Content.Quests.GetValueOrDefault(id)) is not { } record) return found[id] = null;
        // Nothing is written down for a quest before something happens with it.
        var part = Running[key] is { isObject: true } kept ? kept : turn.Content.AwaitingEvents.Contains(id) && !Done.has(key) ? Running.objectAt(key) : Json.obj();
        return found[id] = new PlayerQuest(turn, record, part, Done.has(key) ? Done.getLong(key) : null) { Invented = invented.exists ? invented : null, IsFailed = Failed.has(key) };
    }

    /// <summary>What it asks for before it begins is there, whether or not it was done before.</summary>
    public bool MayBeginAnew(PlayerQuest quest) => Rules.mayBegin(new PlayerQuest(turn, quest.record, Json.obj(), null));

    static string Key(int id) => id.ToString(CultureInfo.InvariantCulture);

    /// <summary>It was there once. The client may not have heard yet that it is gone.</summary>
    public bool WasInvented(int id) => id >= FirstInvented && id <= Invented.getInt("last");

    /// <inheritdoc cref="features.Quests.Invent"/>
    public PlayerQuest Invent(Json record)
    {
        int id = Math.Max(Invented.getInt("last") + 1, FirstInvented);
        while (turn.Content.Quests.ContainsKey(id)) id++;
        Invented.set("last", id).set(Key(id), record.clone().set("id", id));
        found.Remove(id);
        return Start(Find(id)!);
    }

    /// <summary>From its first goal on, whatever was before.</summary>
    public PlayerQuest Start(PlayerQuest quest)
    {
        int order = Running.members.Select(entry => entry.Value.getInt("order")).DefaultIfEmpty(0).Min() - 1;
        string key = Key(quest.record.id);
        Running[key] = Json.obj();
        Done.remove(key);
        Failed.remove(key);
        found.Remove(quest.record.id);
        var begun = Find(quest.record.id)!;
        begun.Start(order);
        if (Rules.isReady(begun, 0)) begun.IsAhead = true;
        turn.Quests.Begin(turn, begun);
        return begun;
    }

    public void Complete(PlayerQuest quest)
    {
        string key = Key(quest.record.id);
        Running.remove(key);
        Done[key] = turn.Now;
        found.Remove(quest.record.id);
    }

    /// <summary>It is over, and there is nothing for it.</summary>
    public void Fail(PlayerQuest quest)
    {
        Complete(quest);
        Failed[Key(quest.record.id)] = true;
    }

    /// <summary>How far it is, for <see cref="GoOn"/>.</summary>
    public Json StateOf(PlayerQuest quest) => Running[Key(quest.record.id)].clone();

    /// <summary>They were ended too early.</summary>
    /// <param name="unfinished">How far each was, by its number.</param>
    public void GoOn(Json unfinished)
    {
        foreach (var (id, state) in unfinished.members)
        {
            foreach (var part in new[] { Done, Failed }) part.remove(id);
            Running[id] = state.clone();
            found.Remove(int.Parse(id, CultureInfo.InvariantCulture));
        }
        turn.Tell("tasks");
    }

    /// <summary>As if they had never been.</summary>
    public void Forget(IEnumerable<string> ids)
    {
        bool wereThere = false;
        foreach (string id in ids)
        {
            foreach (var part in new[] { Running, Done, Failed }) wereThere |= part.remove(id);
            found.Remove(int.Parse(id, CultureInfo.InvariantCulture));
        }
        if (wereThere) turn.Tell("tasks"); // which takes back what the player has counted meanwhile
    }

    /// <inheritdoc cref="features.Quests.Withdraw"/>
    public void Withdraw(int id)
    {
        foreach (var part in new[] { Running, Done, Invented }) part.remove(Key(id));
        found.Remove(id);
    }

    public IQuest? findQuest(int id) => Find(id);
    public int countUnlocks(string? tag) => turn.Farm.Unlocks.keys.Count(id => turn.item(int.Parse(id, CultureInfo.InvariantCulture))?.taskTagsAsHash.Contains(tag ?? "") == true);

    public int? unlockLevelOf(string miniGame) => turn.Quests.MiniGames.GetValueOrDefault(miniGame)?.Invoke(turn);
    public int? levelOfDog => turn.Quests.LevelOfDog(turn);
}
