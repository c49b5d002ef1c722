namespace larkmoor.server.features;

/// <summary>
/// Islands that are there only while a campaign runs, or until the player has said goodbye to them. Once he isn't there any more, all that
/// he left there comes home.
/// </summary>
public sealed partial class Trips
{
    static IEnumerable<int> Passing(Turn turn) =>
        turn.Content.Settings["kelvarn_locations_config"]["location"].members.Where(place => place.Value.has(Campaign)).Select(place => int.Parse(place.Key, CultureInfo.InvariantCulture));

    const string Campaign = "required_event";

    /// <summary>What has passed by once comes again as nobody has touched it, even to who hasn't seen it leave.</summary>
    internal static void Bring(Turn turn, string campaign)
    {
        foreach (int id in Passing(turn).Where(id => PlaceOf(turn, id).getText(Campaign) == campaign))
        {
            turn.Farm.Part("closing").remove(Key(id));
            BringHome(turn, id);
            if (IsLaid(turn, id)) LayAnew(turn, id);
        }
    }

    static void SeeOff(Turn turn)
    {
        var closing = turn.Farm.Part("closing");
        foreach (int id in Passing(turn))
        {
            if (turn.Farm.Location == id) continue;
            if (!closing.has(Key(id)) && TaskEvents.IsPast(turn, PlaceOf(turn, id).getText(Campaign))) closing[Key(id)] = turn.Now / 1000 - 1;
            if (closing.getLong(Key(id)) is > 0 and var end && end * 1000 < turn.Now) BringHome(turn, id);
        }
    }

    static void BringHome(Turn turn, int id)
    {
        foreach (var it in turn.Farm.Map.On(id).Where(it => it.Item.canPlaceToShed || it.Item.sell).ToArray())
        {
            turn.Farm.Map.Remove(it);
            Turn.Change(turn.Store("shed", id), it.Item.itemName, 1);
        }
        foreach (string name in new[] { "storage", "shed" }) Carry(turn, name, id, _ => true);
    }

    /// <summary>What the boat doesn't load comes along by itself, but for what he can buy there, and build.</summary>
    static void BringFinds(Turn turn, int id)
    {
        Carry(turn, "storage", id, name => turn.item(name) is { } item && (item.superClass == "box" || item.isBuff || Belongings.goesHomeFree(item, id)));
        Carry(turn, "shed", id, name => turn.item(name) is { } item && Belongings.goesHomeFree(item, id) && !(item.shoppable && item.isAvailableForCurrentLocation(Key(id))));
    }

    static void Carry(Turn turn, string store, int id, Predicate<string> isTaken)
    {
        var left = turn.Store(store, id);
        var home = turn.Store(store, Home);
        if (left == home) return;
        foreach (var (item, count) in left.members.Where(entry => isTaken(entry.Key)).ToArray())
        {
            Turn.Change(home, item, count.asLong());
            left.remove(item);
        }
    }
}
