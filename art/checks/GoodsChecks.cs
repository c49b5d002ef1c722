using System.Globalization;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>Whether everything that one can get is of use: somebody counts it, it comes home, and whatever is asked for can be had.</summary>
static class GoodsChecks
{
    const int Home = 0;

    /// <summary>What is no more than a number needs somebody who keeps that number, in the game and on the server.</summary>
    public static IEnumerable<Fault> Counted(Known known) =>
        from gain in Gained(known)
        where Belongings.keepingOf(gain.Item) == Keeping.Purse
        from side in new[] { (Name: "the game", Counts: known.Code.CountedHere), (Name: "the server", Counts: known.Code.CountedThere) }
        where !side.Counts.Contains(gain.Item.itemName)
        select At(known, gain.Of, gain.Item.itemName, $"\"{gain.Of}\" gives \"{gain.Item.itemName}\", and nobody counts that in {side.Name}.");

    /// <summary>And what somebody counts mustn't lie in a barn, where that number never looks.</summary>
    public static IEnumerable<Fault> Misplaced(Known known) =>
        from item in known.Items
        where known.Code.CountedHere.Contains(item.itemName) && Belongings.keepingOf(item) != Keeping.Purse
        select ItemChecks.At(known, item.itemName, "itemType", $"The game counts \"{item.itemName}\" for the player wherever he is: its itemType is \"reward\".");

    /// <summary>What comes by itself is named by its number, which may have gone to somebody else.</summary>
    public static IEnumerable<Fault> Spreading(Known known) =>
        from pool in Pools(known)
        from id in SpreadRecord.listOf(pool.Ids)
        where !known.Items.Any(item => item.id.ToString(CultureInfo.InvariantCulture) == id && item.spreadRotations != null)
        select new Fault("resources/config", 0, $"\"{pool.Of}\" spreads {id}, which is nothing that can lie about: it has no \"spreadRotations\".");

    static IEnumerable<(string Of, string? Ids)> Pools(Known known) =>
        [
            .. from place in known.Content.Configuration.Document["game_settings"]["spread_config"].members
               from kind in place.Value["spread_types"].members
               let record = RecordReader.make<SpreadRecord>(kind.Value)
               from ids in new[] { record.pool, record.winterPool }
               select (kind.Key, ids),
            .. from item in known.Items select (item.itemName, item.relatedSpreadObjectsPool),
        ];

    /// <summary>Who asks where a good comes from is told this.</summary>
    public static IEnumerable<Fault> Texts(Known known) =>
        from item in known.Items
        where item.isProduct && !known.Content.Texts.Has($"{item.itemName}:descriptionText")
        select ItemChecks.At(known, item.itemName, item.itemName, $"\"{item.itemName}\" needs a \"text\" that says what it is or where it comes from.");

    /// <summary>Each place has a barn and a shed of its own, and most things are wanted at home.</summary>
    public static IEnumerable<Fault> WaysHome(Known known) =>
        from item in Gained(known).Select(gain => gain.Item).Concat(known.Items.Where(item => item.canPlaceToShed)).DistinctBy(item => item.itemName)
        where item.canPlaceToShed || Belongings.keepingOf(item) is Keeping.Barn or Keeping.Shed
        let place = Places(known).Where(place => MayBeGotAt(item, place) && !IsOfUse(item, place)).Append(Home).First(place => place == Home || !Belongings.getsHome(item, place))
        where place != Home
        select ItemChecks.At(known, item.itemName, item.itemName, $"\"{item.itemName}\" stays for ever where it is got, in place {place}: it needs {(item.canTrip ? "" : "\"canTrip\" or ")}\"freeTripFrom\".");

    /// <summary>Friends send what somebody wishes for. It has to come where it is of use, as nothing else takes it there.</summary>
    public static IEnumerable<Fault> Parcels(Known known) =>
        from item in known.Items
        where item.giftFromBarn && int.TryParse(item.canBeGotAtLocations, out int place) && item.giftOnLocation != place && !Belongings.getsHome(item, place)
        select ItemChecks.At(
            known, item.itemName, item.itemName, $"\"{item.itemName}\" can be wished for in place {item.canBeGotAtLocations}, and arrives in place {item.giftOnLocation}: it needs \"giftOnLocation\": {item.canBeGotAtLocations}.");

    /// <summary>What can be got in one place only isn't promised where one may stand in another.</summary>
    public static IEnumerable<Fault> Promises(Known known)
    {
        var quests = known.Content.Configuration.Document["tasks_by_id"].ToLookup(quest => quest.getText("qname"), quest => quest.getText("availableOnLocations"));
        return from gain in known.Dealings.All
               where gain.IsGain && quests.Contains(gain.Of) && known.Has(Named.Item, gain.Item)
               let place = new ItemRecord(known.Content.Configuration.Items[gain.Item]).canBeGotAtLocations
               where int.TryParse(place, out _) && !quests[gain.Of].Contains(place)
               select At(known, gain.Of, gain.Item, $"\"{gain.Of}\" can be handed in elsewhere, but \"{gain.Item}\" is only given in place {place}.");
    }

    /// <summary>Recipes, relics, albums, offers and orders ask only for what something gives; and what is built away from home, for what gets there.</summary>
    public static IEnumerable<Fault> Wants(Known known)
    {
        var asked = from deal in known.Dealings.All
                    where !deal.IsGain
                    select (deal.Of, Item: deal.Unlocker != "" ? deal.Unlocker : deal.Item);
        var goals = from quest in known.Content.Configuration.Document["tasks_by_id"]
                    from goal in quest["goal"]
                    where goal.getText("type") == "barn"
                    select (Of: quest.getText("qname"), Item: goal.getText("className"));
        foreach (var (of, name) in asked.Concat(goals).Distinct())
        {
            if (!known.Has(Named.Item, name)) continue; // others speak of that
            var item = new ItemRecord(known.Content.Configuration.Items[name]);
            if (Belongings.keepingOf(item) == Keeping.Nowhere || name == "vip_level") continue; // that is reached with points
            if (!known.Dealings.Gains.Contains(name)) yield return At(known, of, name, $"\"{of}\" asks for \"{name}\", which nothing gives.");
            else if (Belongings.keepingOf(item) is Keeping.Barn or Keeping.Shed && !item.canTrip && IslandOf(known, of) is { } island && !known.Dealings.Gains[name].Any(gain => IslandOf(known, gain.Of) == island))
                yield return At(known, of, name, $"\"{of}\" stands in place {island} and asks for \"{name}\", which doesn't get there.");
        }
    }

    /// <summary>The one place away from home where a thing stands, if there is just one.</summary>
    static string? IslandOf(Known known, string name) =>
        known.Content.Configuration.Items[name].getText("availableOnLocations") is var places && int.TryParse(places, out int place) && place != Home ? places : null;

    /// <summary>What belongs to a single place may stay there.</summary>
    static bool MayBeGotAt(ItemRecord item, int place) =>
        item.canBeGotAtLocations is null or "" || (!int.TryParse(item.canBeGotAtLocations, out _) && Conditions.isNamed(item.canBeGotAtLocations, place));

    static bool IsOfUse(ItemRecord item, int place) => Conditions.opensOn(item, place) || (item.isBuff && BuffRules.workAt(place));

    static IEnumerable<int> Places(Known known) =>
        known.Content.Configuration.Document["game_settings"]["kelvarn_locations_config"]["location"].keys.Select(place => int.Parse(place, CultureInfo.InvariantCulture)).Where(place => place != Home);

    static IEnumerable<(ItemRecord Item, string Of)> Gained(Known known) =>
        from gains in known.Dealings.Gains
        where known.Has(Named.Item, gains.Key)
        select (new ItemRecord(known.Content.Configuration.Items[gains.Key]), gains.First().Of);

    /// <summary>An item says itself where it is written; quests and settings are looked for.</summary>
    static Fault At(Known known, string of, string item, string message)
    {
        if (known.Has(Named.Item, of)) return ItemChecks.At(known, of, item, message);
        var file = known.Content.Configuration.Files.FirstOrDefault(file => file.Line(of) > 1) ?? known.Content.Configuration.Files.First();
        return new(file.Path, file.Line(of, item), message);
    }
}
