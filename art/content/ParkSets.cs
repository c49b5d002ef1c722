namespace larkmoor.art.content;

/// <summary>
/// Four decorations of the winter park that belong together are written once, with what each takes in the workshop:
/// <code>"winter_tea": { "name": [...], "text": [...], "gold": 3, "parts": { "park_teacup": { "name": [...], "text": [...], "takes": { "fir_timber": 2 }, "time": "10m", "charm": 12 } } }</code>
/// The game knows five things for it: the decoration; a sign that the player has made it; the collection, to which the signs belong; and a trophy.
/// </summary>
static class ParkSets
{
    const int FirstId = 73_000, Step = 10;

    /// <param name="addItem">Takes an item as one writes it.</param>
    public static void Write(Json sets, Json workshop, Json collections, Action<string, Json> addItem)
    {
        int id = FirstId;
        foreach (var (name, set) in sets.members)
        {
            int own = id;
            string picture = $"decor/{set["parts"].keys.First()}/{set["parts"].keys.First()}";
            var whole = Json.obj();
            foreach (var (decor, part) in set["parts"].members)
            {
                string sign = $"{decor}_made";
                whole.set(sign, -1);
                addItem(decor, Json.obj(
                    ("like", "park_decor"), ("itemType", "inventory"), ("id", ++own), ("modelName", decor), ("icon", $"decor/{decor}/{decor}"), ("name", part["name"]), ("text", part["text"]), ("shoppable", false),
                    ("collectProduct", decor), ("requiredLevel", set.getInt("level", 22)), ("taskTags", Json.array("fir_clicker_decor_tag"))));
                addItem(sign, Json.obj(
                    ("itemType", "unlock"), ("superClass", "product"), ("pseudoItem", true), ("noDrop", true), ("availableOnLocations", "14"), ("firClickerCollectionPart", true), ("id", own + 4), ("icon", $"decor/{decor}/{decor}"),
                    ("name", part["name"]), ("text", part["text"]), ("collectProduct", decor)));
                int charm = part.getInt("charm");
                workshop.objectAt("makes").set(decor, Json.obj(
                    ("takes", part["takes"]), ("time", part["time"]), ("allow_remove_from_queue_in_craft_state", true),
                    ("gives", Json.obj((decor, 1), (sign, 1), ("attractiveness_exp", charm), ("create_decor_attractiveness", charm), ("fir_exp", 3)))));
            }
            string trophy = $"{name}_trophy";
            addItem(trophy, Json.obj(
                ("itemType", "unlock"), ("superClass", "product"), ("pseudoItem", true), ("availableOnLocations", "14"), ("id", own + 5), ("icon", picture), ("name", set["name"]), ("text", set["text"])));
            addItem(name, Json.obj(
                ("like", "collection"), ("id", id), ("icon", picture), ("isFirClickerCollection", true), ("availableOnLocations", "14"), ("rewardItem", trophy), ("name", set["name"]), ("text", set["text"]),
                ("states", Json.array(Json.obj(("complete", whole), ("complete_rewards", Json.obj(("gold", set["gold"]), (trophy, 1), ("fir_exp", 20))))))));
            collections.add(id);
            id += Step;
        }
    }
}
