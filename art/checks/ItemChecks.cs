using engine.core.rules;
using engine.core.rules.cycle;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>Items against the fields that the game reads, and against everything that these fields name.</summary>
static class ItemChecks
{
    /// <summary>What a field names. Several names are joined by commas.</summary>
    static readonly (Thing Thing, string[] Fields)[] named =
    [
        (Thing.Item,
        [
            "shopProduct", "feedProduct", "rewardItem", "otherRewardItems", "tooltipItem", "petHouse", "collectProduct", "produceOnClick", "ammo", "equivalent",
            "pointsName", "hideIfItem", "requiredUnlock", "mainReward", "produceBuild", "relatedSpreadObjectsPool",
        ]),
        (Thing.Icon,
        [
            "iconName", "iconNameFull", "bigIconName", "iconBigName", "iconNameWinterSeason", "iconNameSpringSeason", "iconNameValentinesSeason",
            "iconTaskpanelName", "iconTutorName", "iconTaskWindowName", "iconFullCharacter",
        ]),
        (Thing.Cursor, ["pickCursor", "multiPickCursor", "petPickCursor", "whistleCursor", "foodCursor", "chooseCursor", "customizeCursorTooltip"]),
        (Thing.Text,
        [
            "descriptionKey", "descriptionTextKey", "waitTextKey", "prepareTextKey", "waitRewardTextKey", "onSellOfferText", "customTitle", "emptyFactoryDesc",
            "btnCreate", "effectText", "panelTextKey", "taskMsgKey", "didozoSingleMessage", "extraShopIconDescKey", "topSalesKey",
        ]),
        (Thing.Sound, ["clickSounds", "workSounds", "ambientSounds"]),
    ];

    /// <summary>The model files that an object of a class asks for: its model's name and these endings.</summary>
    static readonly Dictionary<string, string[]> models = new()
    {
        ["garden_bed_base"] = ["", "_0", "_1"],
        ["plant"] = ["_1_1", "_1_2", "_1_3", "_2"],
        ["fruit_tree_base"] = ["_01", "_02", "_03", "_04"],
    };

    /// <summary>A misspelled key would be passed over in silence.</summary>
    public static IEnumerable<Fault> Keys(Known known)
    {
        var keys = RecordReader.keysOf(typeof(ItemRecord)).ToHashSet();
        var ids = new Dictionary<int, string>();
        foreach (var (name, item) in known.Content.Configuration.Items.members)
        {
            foreach (string key in item.keys)
                if (!keys.Contains(key)) yield return At(known, name, key, $"No item has a \"{key}\".");
            int id = item.getInt("id");
            if (id == 0 || !ids.TryAdd(id, name)) yield return At(known, name, "id", id == 0 ? $"\"{name}\" needs an id." : $"\"{ids[id]}\" has the same id.");
            if (!known.Has(Thing.Text, $"{name}:description") && !item.has("descriptionKey")) yield return At(known, name, "name", $"\"{name}\" needs a name.");
        }
    }

    public static IEnumerable<Fault> Names(Known known) =>
        from member in known.Content.Configuration.Items.members
        from field in named
        from key in field.Fields
        where member.Value.has(key)
        from name in member.Value.getText(key).Split(':')[0].Split(',', StringSplitOptions.RemoveEmptyEntries)
        where !known.Has(field.Thing, name)
        select At(known, member.Key, key, $"There is no {field.Thing.ToString().ToLowerInvariant()} \"{name}\" for the {key} of \"{member.Key}\".");

    public static IEnumerable<Fault> Drops(Known known) =>
        from member in known.Content.Configuration.Items.members
        from state in member.Value["objectStates"]
        from tables in state["drop"].members
        from drop in tables.Value
        from entries in drop["items"]
        from name in entries.keys.Concat(entries.Select(entry => entry.getText("unlocker")).Where(unlocker => unlocker != ""))
        where !known.Has(Thing.Item, name)
        select At(known, member.Key, tables.Key, $"There is no item \"{name}\" for the drop \"{tables.Key}\" of \"{member.Key}\".");

    public static IEnumerable<Fault> Models(Known known) =>
        from member in known.Content.Configuration.Items.members
        let model = member.Value.getText("modelName")
        where model != "" && member.Value.getText("modelType") != "type_2d"
        from ending in models.GetValueOrDefault(member.Value.getBool("isSeed") ? "plant" : member.Value.getText("superClass"), [""])
        where !known.Has(Thing.Model, model + ending)
        select At(known, member.Key, "modelName", $"There is no model \"{model + ending}\" for \"{member.Key}\".");

    /// <summary>Whatever comes out of the shed begins anew, so that a wait could be ended there.</summary>
    public static IEnumerable<Fault> Waits(Known known) =>
        from member in known.Content.Configuration.Items.members
        let item = new ItemRecord(member.Value)
        where item.canPlaceToShed && FarmCycle.of(item) is not (null or BedCycle)
        select At(known, member.Key, "canPlaceToShed", $"\"{member.Key}\" would forget in the shed what it waits for.");

    static Fault At(Known known, string item, string key, string message)
    {
        var file = known.Content.Configuration.Origins[item];
        return new(file.Path, file.Line("items", item, key), message);
    }
}
