using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What he does who takes part in everything.</summary>
public sealed partial class SensiblePlayer
{
    /// <summary>All that one can have more of: means, goods, and what is open to him.</summary>
    public Dictionary<string, long> Belongings => look(turn => turn.Farm.Purse.members.Concat(turn.Store("storage", 0).members).Where(has => has.Value.isNumber)
        .Append(new("unlocked", turn.Farm.Unlocks.count)).Append(new("on the map", turn.Farm.Map.All.Count())).GroupBy(has => has.Key).ToDictionary(has => has.Key, has => has.Sum(one => one.Value.asLong())));

    /// <summary>Somebody changes something for him.</summary>
    public void Help(Action<Turn> help)
    {
        _turn = null;
        _farms.Work(_farm, help);
    }

    /// <summary>The next step of a building, with all that it costs as a present.</summary>
    public bool Build(int id)
    {
        Help(turn =>
        {
            foreach (var (name, count) in Price.all(turn.Farm.Map.Find(id)!.Item.dropRoot(), "produce_build").Where(part => part.count < 0))
                turn.Give(turn.Item(name), -(int)count);
        });
        return act(8, "complete_build", ("itemID", $"{id}"));
    }

    public bool TakeGarland() => look(server.features.Vip.IsGarlandDue) && act(8, "vip_level_up");

    /// <summary>Calls on some people, does something at each, and comes home.</summary>
    public bool GoRound(Func<Turn, IEnumerable<string>> hosts, Func<string, bool> deed) =>
        each(hosts, host => act(5, "change_user_field", ("view_friend_id", host)) && deed(host)) && act(5, "change_user_field", ("view_location_id", HOME));
}
