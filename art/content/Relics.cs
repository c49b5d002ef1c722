namespace larkmoor.art.content;

/// <summary>
/// A relic is written once, with its parts and with what it brings:
/// <code>"relic_spoon": { "id": 44001, "level": 13, "parts": { "spoon_bowl": 1 }, "brings": { "coins": 300, "long_spoon": 1 }, "then": { "gold": 2 }, ... }</code>
/// "keepsake" is the best of what it brings. That comes when the relic is whole, and what stands under "then" on a further tap, once.
/// "waiting" says what it was, "locked" why it can't be begun yet. The first relic of a file is the large one of its set.
/// </summary>
static class Relics
{
    /// <param name="addItem">Takes an item as one writes it.</param>
    public static void Write(Json relics, Json settings, Texts texts, ContentFile file, Action<string, Json> addItem)
    {
        string? main = null;
        var others = Json.array();
        foreach (var (name, written) in relics.members)
        {
            if (main == null) main = name;
            else others.add(name);
            var create = Json.obj();
            foreach (var (part, quantity) in written["parts"].members) create.set(part, -quantity.asInt());
            foreach (var (item, quantity) in written["brings"].members) create.set(item, quantity);
            create.set(name, 1);
            string keepsake = written.getText("keepsake");
            addItem(name, Json.obj(
                ("like", "relic"), ("id", written["id"]), ("requiredLevel", written["level"]), ("requiredDialog", written.getInt("requiredDialog")), ("icon", written["icon"]), ("iconBigName", $"relics/{name}.png"), ("mainReward", keepsake),
                ("name", written["name"]), ("text", written["text"]), ("states", Json.array(Json.obj(("create", create), ("rewards", written["brings"].clone()))))));
            texts.Add($"{name}:descriptionTextScroll", written["text"], file);
            texts.Add($"{name}:descriptionTextInprogress", written["waiting"], file);
            texts.Add($"{name}:descriptionTextLocked", written["locked"], file);
            settings.objectAt("relic_bonuses").set(name, Json.obj(("alias", name), ("instant_reward", Configuration.DropTables(Json.obj(("all", written["then"])))["all"])));
        }
        if (main != null) settings.arrayAt("relics_sets_options").add(Json.obj(("name", Path.GetFileNameWithoutExtension(file.Path)), ("name_key", "uiRelicsCraftTitle"), ("main_relic", main), ("additional_relics", others)));
    }
}
