using System.Reflection;
using System.Text.RegularExpressions;
using engine.core.rules.cycle;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>Items against the fields that the game reads, and against everything that these fields name.</summary>
static partial class ItemChecks
{
    static readonly (string Key, Named What)[] named =
    [
        .. from field in typeof(ItemRecord).GetFields()
           let names = field.GetCustomAttribute<NamesAttribute>()
           where names != null
           select (field.Name, names.what),
    ];

    static readonly string[] plant = ["_1_1", "_1_2", "_1_3", "_2"];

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
            if (!known.Has(Named.Text, $"{name}:description") && !item.has("descriptionKey")) yield return At(known, name, "name", $"\"{name}\" needs a name.");
        }
    }

    public static IEnumerable<Fault> Names(Known known) =>
        from member in known.Content.Configuration.Items.members
        from field in named
        where member.Value.has(field.Key) && (field.What != Named.Class || !member.Value.getBool("pseudoItem")) // what is only counted has no object
        from name in member.Value.getText(field.Key).Split(':')[0].Split(',', StringSplitOptions.RemoveEmptyEntries)
        where !known.Has(field.What, name)
        select At(known, member.Key, field.Key, $"There is no {field.What.ToString().ToLowerInvariant()} \"{name}\" for the {field.Key} of \"{member.Key}\".");

    /// <summary>Without a zone a date is another moment on the player's machine than on that of the server.</summary>
    public static IEnumerable<Fault> Dates(Known known) =>
        from member in known.Content.Configuration.Items.members
        from key in (string[])["shoppableTimeStart", "shoppableTimeEnd"]
        where Lacks(member.Value.getText(key))
        select At(known, member.Key, key, $"The {key} of \"{member.Key}\" needs a zone: \"{member.Value.getText(key)}Z\".");

    static bool Lacks(string date) => date != "" && !Zone().IsMatch(date);

    [GeneratedRegex(@"(Z|GMT|[+-]\d\d:?\d\d)$")]
    private static partial Regex Zone();

    public static IEnumerable<Fault> Drops(Known known) =>
        from member in known.Content.Configuration.Items.members
        from state in member.Value["objectStates"]
        from tables in state["drop"].members
        from drop in tables.Value
        from entries in drop["items"]
        from name in entries.keys.Concat(entries.Select(entry => entry.getText("unlocker")).Where(unlocker => unlocker != ""))
        where !known.Has(Named.Item, name)
        select At(known, member.Key, tables.Key, $"There is no item \"{name}\" for the drop \"{tables.Key}\" of \"{member.Key}\".");

    public static IEnumerable<Fault> Models(Known known) =>
        from member in known.Content.Configuration.Items.members
        let model = member.Value.getText("modelName")
        where model != "" && member.Value.getText("modelType") != "type_2d"
        let item = new ItemRecord(member.Value)
        from ending in item.isSeed ? plant : FarmCycle.of(item)?.models ?? [""]
        where !known.Has(Named.Model, Path.GetFileName(model) + ending)
        select At(known, member.Key, "modelName", $"There is no model \"{model + ending}\" for \"{member.Key}\".");

    public static IEnumerable<Fault> Skins(Known known) =>
        from member in known.Content.Configuration.Items.members
        from skin in member.Value["customizeSkins"]
        let model = skin.getText("model_name")
        where model != "" && !known.Has(Named.Model, model)
        select At(known, member.Key, "skins", $"There is no model \"{model}\" for a look of \"{member.Key}\".");

    /// <summary>The farmer would strike with empty hands.</summary>
    public static IEnumerable<Fault> Tools(Known known) =>
        from member in known.Content.Configuration.Items.members
        let tool = member.Value.getText("avatarTool")
        where tool != "" && !known.Has(Named.Model, tool)
        select At(known, member.Key, "avatarTool", $"There is no tool \"{tool}\" for \"{member.Key}\".");

    /// <summary>
    /// Who waits, or is picked, needs the turns of its class; without them both sides would leave it as it is. What a helper with a barn
    /// of his own does there are the turns of others, and what goes with its first visitor may go by itself, too.
    /// </summary>
    public static IEnumerable<Fault> Turns(Known known) =>
        from member in known.Content.Configuration.Items.members
        let item = new ItemRecord(member.Value)
        where !item.pseudoItem && item.barnSize == 0 && FarmCycle.of(item) == null && item.objectStates.Any(state => (state.has("stage_length") && !item.removeOnBuild) || state["drop"].has("pick"))
        select At(known, member.Key, "states", $"\"{member.Key}\" has turns, but its class \"{item.superClass}\" has no farm cycle.");

    /// <summary>Whatever comes out of the shed begins anew, so that a wait could be ended there.</summary>
    public static IEnumerable<Fault> Waits(Known known) =>
        from member in known.Content.Configuration.Items.members
        let item = new ItemRecord(member.Value)
        where item.canPlaceToShed && FarmCycle.of(item) is not (null or BedCycle)
        select At(known, member.Key, "canPlaceToShed", $"\"{member.Key}\" would forget in the shed what it waits for.");

    /// <summary>Whoever wants a cow and buys a calf has to know how often it is fed until it is one.</summary>
    public static IEnumerable<Fault> Young(Known known) =>
        from item in known.Items
        where item.isChild
        from language in Languages.all
        let text = known.Content.Texts.Of($"{item.itemName}:descriptionText", Languages.column(language)) ?? ""
        where !text.Any(letter => char.GetNumericValue(letter) == item.needFeeds)
        select At(known, item.itemName, "text", $"The text of \"{item.itemName}\" has to say that it takes {item.needFeeds} feeds to grow: \"{text}\" ({language}).");

    internal static Fault At(Known known, string item, string key, string message)
    {
        var file = known.Content.Configuration.Origins[item];
        return new(file.Path, file.Line("items", item, key), message);
    }
}
