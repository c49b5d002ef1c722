/*
 * Keeps goods in a hold stored by item name under the farm part "boat", and a level in the
 * player's record. Loading moves goods from storage or shed into the hold after BoatHere has found
 * the boat usable and the weight has been compared with capacity; unloading hands them back
 * through the turn's Give. A second record, "found_buildings", lists buildings by location number
 * and item id. Find and Replace write it, and Progress reads it to tell how much material lies at
 * each of those places.
 */
namespace larkmoor.server.features;

/// <summary>The hold of the player's boat, which comes along to every place.</summary>
public sealed class Boat : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Element("boat_data", (turn, answer) =>
        {
            answer.Begin("boat_data");
            answer.Attribute("all", "true");
            // An entry whose name has no item record is skipped here and weighs nothing in Weight,
            // but it stays in the hold.
            foreach (var (name, quantity) in Hold(turn).members)
                if (turn.item(name) is { } item) answer.Element("item", ("id", item.id.ToString(CultureInfo.InvariantCulture)), ("quantity", quantity.asText()));
            answer.End();
        });
        book.Element("boat_manager_data", turn => Json.obj(("bat", Level(turn))));
        book.Command("add_items_to_boat", Load);
        book.Command("remove_items_from_boat", Unload);
        book.Element("building_progress_data", Progress);
        book.Command("open_location_building", Find);
        book.Command("upgrade_boat", (turn, command) =>
        {
            var boat = BoatHere(turn, command);
            // Levels are raised one at a time, and the price is looked up by the level before the
            // step. If the highest were 3, a boat at 2 could still go up and one at 3 is refused.
            if (Level(turn) >= BoatRules.highestLevel(turn.Content.Settings)) throw new Refused($"{command.Name}: there is no larger one.");
            turn.Draw(command, BoatRules.upgrade(turn.Content.Settings, Level(turn)), "produce_build", boat);
            turn.Farm.Player["boat_level"] = Level(turn) + 1;
        });
    }

    /// <summary>What the buildings that the player has found on islands need, and how much of it lies there.</summary>
    static Json Progress(Turn turn)
    {
        var places = Json.obj();
        foreach (var (place, buildings) in Found(turn).members)
        {
            // The key is the number of the building's own place, so the stock is read there and
            // not where the player stands now.
            var store = turn.Store("storage", int.Parse(place, CultureInfo.InvariantCulture));
            var told = places.objectAt(place);
            foreach (string id in buildings.keys)
                if (turn.item(int.Parse(id, CultureInfo.InvariantCulture)) is { } building)
                    told[id] = Json.obj([.. BuildingMaterials.of(turn, building).Keys.Select(material => ($"{material}", (Json)store.getLong(turn.item(material)!.itemName)))]);
        }
        return places;
    }

    static Json Found(Turn turn) => turn.Farm.Part("found_buildings");

    /// <summary>
    /// Only a building at the place where the player is now, and not hidden by fog, can be
    /// recorded. Finding it again just sets the same mark.
    /// </summary>
    static void Find(Turn turn, Command command)
    {
        int place = command.Int("location"), id = command.Int("buildingID");
        if (place < 1 || place != turn.Farm.Location || turn.Farm.Map.On(place).FirstOrDefault(it => it.Item.id == id && it.Fog != FogState.Hidden) is not { } it)
            throw new Refused($"{command.Name}: there is no such building.");
        Replace(turn, null, it.Item);
    }

    /// <summary>A building of an island has become another one, or has gone.</summary>
    internal static void Replace(Turn turn, ItemRecord? former, ItemRecord? next)
    {
        if (turn.Farm.Location < 1) return;
        var here = Found(turn).objectAt($"{turn.Farm.Location}");
        // The former goes before the next is set, so a building replaced by one with the same id
        // stays listed.
        if (former != null) here.remove($"{former.id}");
        if (next?.viewBuildingInBoatWnd == true) here[$"{next.id}"] = true;
    }

    static Json Hold(Turn turn) => turn.Farm.Part("boat");
    static int Level(Turn turn) => turn.Farm.Player.getInt("boat_level");
    static long Weight(Turn turn) => Hold(turn).members.Sum(entry => entry.Value.asLong() * (turn.item(entry.Key)?.weight ?? 0));

    /// <summary>The game puts it wherever its record wants it, for those who may sail it.</summary>
    static ItemRecord BoatHere(Turn turn, Command command) =>
        turn.item(BoatRules.BOAT) is { } boat && boat.isAvailableForCurrentLocation($"{turn.Farm.Location}")
        && BoatRules.mayBeUsed(turn, boat.requiredLevel, boat.requiredTask) ? boat : throw new Refused($"{command.Name}: there is no boat.");

    /// <summary>
    /// Checks the whole list before the caller moves anything: it must not be empty, each quantity
    /// must be at least 1 and each item known. BoatHere is called only for its refusal.
    /// </summary>
    static List<(ItemRecord item, int quantity)> Goods(Turn turn, Command command)
    {
        BoatHere(turn, command);
        var goods = command.Quantities("items", most: 10_000);
        if (goods.Count == 0 || goods.Any(entry => entry.Value < 1 || turn.item(entry.Key) == null)) throw new Refused($"{command.Name}: nobody carries that.");
        return [.. goods.Select(entry => (turn.item(entry.Key)!, entry.Value))];
    }

    static void Load(Turn turn, Command command)
    {
        var goods = Goods(turn, command);
        // The whole load is weighed before the first item moves, and exactly full is allowed. The
        // cast comes before the multiplication, because 10,000 pieces of weight 300,000 make
        // 3,000,000,000, more than an int holds.
        if (Weight(turn) + goods.Sum(good => (long)good.item.weight * good.quantity) > BoatRules.capacity(turn, Level(turn))) throw new Refused($"{command.Name}: the boat would sink.");
        foreach (var (item, quantity) in goods)
        {
            // The answer has three values, and null means refusal. The full quantity is taken from
            // the one store chosen; it is not split between the two.
            var from = BoatRules.isInBarn(turn.Storage.getLong(item.itemName), turn.Shed.getLong(item.itemName), quantity) switch
            {
                true => turn.Storage,
                false => turn.Shed,
                _ => throw new Refused($"{command.Name}: there is not so much {item.itemName}."),
            };
            Turn.Change(from, item.itemName, -quantity);
            Turn.Change(Hold(turn), item.itemName, quantity);
            turn.Events.Add(("boat_load", item.itemName, turn.Farm.Location, quantity));
        }
    }

    static void Unload(Turn turn, Command command)
    {
        foreach (var (item, quantity) in Goods(turn, command))
        {
            if (Hold(turn).getLong(item.itemName) < quantity) throw new Refused($"{command.Name}: there is not so much {item.itemName} aboard.");
            Turn.Change(Hold(turn), item.itemName, -quantity);
            turn.Events.Add(("boat_unload", item.itemName, turn.Farm.Location, quantity));
            // Where the item opens on arrival, its contents are reported as unloaded besides the
            // item itself: 3 crates with 5 nails each add an event for 15 nails.
            if (Conditions.opensOn(item, turn.Farm.Location))
                foreach (var (inside, count) in turn.ContentOf(item)) turn.Events.Add(("boat_unload", inside, turn.Farm.Location, quantity * count));
            turn.Give(item, quantity);
        }
    }
}
