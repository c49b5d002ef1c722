using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What he does who takes part in everything.</summary>
public sealed partial class SensiblePlayer
{
    /// <summary>All that one can have more of: means, goods, and what is open to him.</summary>
    public Dictionary<string, long> Belongings => look(turn => turn.Farm.Purse.members.Concat(turn.Store("storage", 0).members).Where(has => has.Value.isNumber)
        .Append(new("unlocked", turn.Farm.Unlocks.count)).Append(new("on the map", turn.Farm.Map.All.Count())).GroupBy(has => has.Key).ToDictionary(has => has.Key, has => has.Sum(one => one.Value.asLong())));

    /// <summary>Takes the rewards of all quests of a kind that are done.</summary>
    /// <returns>Whether there was one.</returns>
    public bool HandIn(Func<TaskRecord, bool> kind) =>
        each(turn => new PlayerQuests(turn) is var quests ? quests.Active.Where(quest => kind(quest.record) && quests.Rules.canComplete(quest)).Select(quest => quest.record.id) : [],
            id => act(3, "task_complete", ("task_ids", $"{id}")));

    /// <summary>Goes somewhere, does something there, and comes home.</summary>
    public bool Visit(string field, string where, Func<bool> deed)
    {
        bool didSomething = act(5, "change_user_field", (field, where)) && deed();
        act(5, "change_user_field", ("view_location_id", HOME));
        return didSomething;
    }
}
