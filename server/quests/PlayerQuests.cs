using System.Globalization;
using engine.core.rules;
using engine.core.rules.quests;

namespace larkmoor.server;

/// <summary>All quests of a player, as the rules ask for them. Running ones and finished ones are kept apart: the latter only grow.</summary>
public sealed class PlayerQuests : IQuestBook
{
    readonly Turn turn;
    readonly Dictionary<int, PlayerQuest?> found = [];

    public PlayerQuests(Turn turn) => (this.turn, Rules) = (turn, new QuestRules(turn, this));

    public QuestRules Rules { get; }

    Json Running => turn.Farm.Part("quests");
    Json Done => turn.Farm.Part("quests_done");

    public IEnumerable<PlayerQuest> Active => Running.keys.ToArray().Select(id => Find(int.Parse(id, CultureInfo.InvariantCulture))).OfType<PlayerQuest>().Where(quest => quest.isActiveTask);

    /// <summary>Those that begin when something has happened often enough.</summary>
    public IEnumerable<PlayerQuest> Waiting => turn.Content.AwaitingEvents.Select(Find).OfType<PlayerQuest>().Where(quest => !quest.isActiveTask && !quest.isTaskCompleted);

    public IEnumerable<PlayerQuest> Known => Done.keys.Concat(Running.keys.Where(id => !Done.has(id))).ToArray()
        .Select(id => Find(int.Parse(id, CultureInfo.InvariantCulture))).OfType<PlayerQuest>().Where(quest => quest.isActiveTask || quest.isTaskCompleted);

    public PlayerQuest? Find(int id)
    {
        if (found.TryGetValue(id, out var known)) return known;
        if (!turn.Content.Quests.TryGetValue(id, out var record)) return found[id] = null;
        string key = id.ToString(CultureInfo.InvariantCulture);
        // Nothing is written down for a quest before something happens with it.
        var part = Running[key] is { isObject: true } kept ? kept : turn.Content.AwaitingEvents.Contains(id) && !Done.has(key) ? Running.objectAt(key) : Json.obj();
        return found[id] = new PlayerQuest(turn, record, part, Done.has(key) ? Done.getLong(key) : null);
    }

    public void Start(PlayerQuest quest)
    {
        int order = Running.members.Select(entry => entry.Value.getInt("order")).DefaultIfEmpty(0).Min() - 1;
        string key = quest.record.id.ToString(CultureInfo.InvariantCulture);
        Running[key] = Json.obj();
        Done.remove(key);
        found.Remove(quest.record.id);
        Find(quest.record.id)!.Start(order);
    }

    public void Complete(PlayerQuest quest)
    {
        string key = quest.record.id.ToString(CultureInfo.InvariantCulture);
        Running.remove(key);
        Done[key] = turn.Now;
        found.Remove(quest.record.id);
    }

    /// <summary>As if they had never been.</summary>
    public void Forget(IEnumerable<string> ids)
    {
        foreach (string id in ids)
        {
            Running.remove(id);
            Done.remove(id);
            found.Remove(int.Parse(id, CultureInfo.InvariantCulture));
        }
        turn.Tell("tasks");
    }

    public IQuest? findQuest(int id) => Find(id);
    public int countUnlocks(string? tag) => turn.Farm.Unlocks.keys.Count(id => turn.item(int.Parse(id, CultureInfo.InvariantCulture))?.taskTagsAsHash.Contains(tag ?? "") == true);

    /// <summary>None is there yet.</summary>
    public int? unlockLevelOf(string miniGame) => null;
}
