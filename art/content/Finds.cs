namespace larkmoor.art.content;

/// <summary>
/// Small things that turn up at work are written once, with what they turn up in, and not with each of a hundred plants:
/// <code>"finds": { "pebbles": { "in": ["wild_stone"], "of": 40, "level": 5, "items": ["pebble_duck", "pebble_boot"] } }</code>
/// "in" names items, their task tags or their classes. Of so many harvests "of" them, one brings each of the items.
/// </summary>
static class Finds
{
    public static void Write(Json items, Json finds)
    {
        foreach (var (_, find) in finds.members)
        {
            var places = find["in"].Select(place => place.asText()).ToHashSet();
            foreach (var (name, item) in items.members)
            {
                if (!places.Contains(name) && !places.Contains(item.getText("superClass")) && !item["taskTags"].Any(tag => places.Contains(tag.asText()))) continue;
                foreach (var picked in item["objectStates"].Select(state => state["drop"]["pick"]).Where(IsHarvest)) picked.add(Drop(find));
            }
        }
    }

    /// <summary>Feeding an animal is a "pick", too, but brings nothing.</summary>
    static bool IsHarvest(Json drops) => drops.SelectMany(drop => drop["items"]).SelectMany(entries => entries.members).Any(entry => entry.Value.getFloat("min_quantity", 1) > 0);

    static Json Drop(Json find)
    {
        var entries = Json.obj();
        foreach (var item in find["items"])
        {
            int side = entries.count + 1;
            entries.set(item.asText(), Json.obj(("min_value", side), ("max_value", side), ("min_quantity", 1)));
        }
        return Json.obj(("roll", find["of"]), ("need_user_level", find["level"]), ("items", Json.array(entries)));
    }
}
