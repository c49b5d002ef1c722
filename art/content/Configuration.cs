using System.Globalization;
using engine.core.rules.cycle;
using larkmoor.art.icons;

namespace larkmoor.art.content;

/// <summary>
/// Puts the files of resources/config together to the one document that the game and its server read. A file has these members,
/// and those of <see cref="takenOver"/>, which the document has, too:
/// "templates", from which items take what they don't say themselves; "items"; "settings"; "tasks", with the "verbs" of their goals, the things "awaited" by them, and those that tell the "story"; "campaigns"; "contests"; "achievements"; "buffs"; "relics"; "park"; "park_sets"; "park_orders"; "pairs"; "models"; "deeds"; "speedruns"; "journeys"; "season pass"; "road"; "finds"; "tills".
/// </summary>
public sealed class Configuration
{
    /// <summary>They come into the document as they are. Whatever else a file has is misspelt.</summary>
    static readonly string[] takenOver = ["all_factions", "collection_items", "server_texts", "small_talk", "sticker_items", "villagers"];

    readonly ICollection<Fault> faults;
    readonly Texts texts;
    readonly Dictionary<string, Json> templates = [];
    readonly Dictionary<string, ContentFile> origins = [];
    readonly Json verbs = Json.obj(), awaited = Json.array(), story = Json.array(), finds = Json.obj(), tills = Json.obj();
    Seasons? seasons;

    public IReadOnlyCollection<ContentFile> Files { get; }
    public Json Document { get; } = Json.obj();

    /// <summary>Where each item comes from, for whoever finds something wrong in it.</summary>
    public Dictionary<string, ContentFile> Origins { get; } = [];

    /// <summary>How the picture of each item comes about.</summary>
    public Dictionary<string, string> Icons { get; } = [];

    /// <summary>The same for pictures that belong to no item, by their path: those of deeds, which are scenes, and of races.</summary>
    public Dictionary<string, (string Recipe, bool IsScene, ContentFile File, string[] Where)> Pictures { get; } = [];

    public Json Items => Document["items_by_name"];

    public Quests Quests { get; }

    /// <summary>What opens at each level, for those who write the game.</summary>
    public Json Road { get; } = Json.obj();

    /// <summary>The winter park's own workshop.</summary>
    const string FirWorkshop = "fir_open_sign_shop_red_roof";

    public Configuration(IReadOnlyCollection<ContentFile> files, Texts texts, ICollection<Fault> faults)
    {
        (Files, this.texts, this.faults) = (files, texts, faults);
        foreach (string part in new[] { "items_by_name", "tasks_by_id", "game_settings", "models_meta", "optimized_task_tags" }) Document.objectAt(part);
        foreach (var file in files)
            foreach (var (name, template) in file.Root["templates"].members)
                if (!templates.TryAdd(name, template)) faults.Add(new(file.Path, file.Line("templates", name), $"There is another template called \"{name}\"."));
        foreach (var file in files) Read(file);
        Recipes.Write(Items, (name, message) => faults.Add(new(Origins[name].Path, Origins[name].Line("items", name, "makes"), message)));
        Finds.Write(Items, finds);
        Tills.Write(Document["game_settings"]["payments_settings"]["many_costs"], tills);
        seasons?.Write(Road, Document["game_settings"].objectAt("season_pass_settings"), (quest, told) => AddQuest(quest, told, files.First(file => file.Root.has("season pass"))));
        Quests = new(Items, texts, origins, faults);
        Quests.Write(Document["tasks_by_id"], verbs, awaited);
        Deeds.Grow(Document["tasks_by_id"], (larger, deed) => origins.TryAdd(larger, origins[deed]));
        Presents.Grow(Document["game_settings"]);
        Luck.Add(Document["tasks_by_id"]);
        Errands.Grow(Document["tasks_by_id"], Document["game_settings"]["errands"]["quests"], (dearer, errand) => origins.TryAdd(dearer, origins[errand]));
        seasons?.Remark();
        Quests.PutInFront(Document["tasks_by_id"], story);
        AddIndexes();
    }

    void Read(ContentFile file)
    {
        foreach (var (part, content) in file.Root.members)
        {
            switch (part)
            {
                case "templates": break;
                case "items": foreach (var (name, item) in content.members) AddItem(name, item, file); break;
                case "road": Merge(Road, content, file); break;
                case "story": foreach (var quest in content) story.add(quest); break;
                case "awaited": foreach (var name in content) awaited.add(name); break;
                case "verbs": Merge(verbs, content, file); break;
                case "finds": Merge(finds, content, file); break;
                case "tills": Merge(tills, content, file); break;
                case "tasks":
                    foreach (string quest in content.keys) origins.TryAdd(quest, file);
                    Merge(Document["tasks_by_id"], content, file);
                    break;
                case "achievements":
                    foreach (var (name, achievement) in content.members)
                        Achievements.Write(name, achievement, AddOwnQuest);
                    break;
                case "buffs":
                    foreach (var (kind, buff) in content.members)
                    {
                        Document.arrayAt("all_buff_types").add(Buffs.Write(kind, buff, (name, item) =>
                        {
                            texts.Add($"{name}:descriptionTextLocked", buff["locked"], file);
                            AddItem(name, item, file);
                        }));
                    }
                    break;
                case "relics": Relics.Write(content, Document["game_settings"], texts, file, AddOwnItem); break;
                case "park": ParkStages.Write(content, Document["game_settings"], AddOwnItem); break;
                case "park_sets": ParkSets.Write(content, Items[FirWorkshop], Document.arrayAt("collection_items"), AddOwnItem); break;
                case "park_orders":
                    ParkOrders.Write(content, Document["game_settings"].objectAt("fir_clicker_order_config"), AddOwnQuest);
                    break;
                case "pairs": Pairs.Write(content, Document["game_settings"], (level, message) => faults.Add(new(file.Path, file.Line("pairs", level), message))); break;
                case "campaigns":
                    foreach (var (name, campaign) in content.members)
                        new Campaigns(texts).Write(name, campaign, file, Document["game_settings"].objectAt("task_events_config").arrayAt("events"), AddOwnQuest);
                    break;
                case "speedruns":
                    foreach (var (name, race) in content.members)
                        new Speedruns(texts, file).Write(name, race, Document["game_settings"].objectAt("speedrun_config").arrayAt("events"), AddOwnQuest, (path, picture) => Pictures.Add(path, (picture, false, file, ["speedruns", name])));
                    break;
                case "deeds":
                    foreach (var (name, set) in content.members)
                    {
                        Deeds.Write(name, set, AddOwnQuest, (deed, picture) => Pictures.Add($"daily/{deed}", (picture, true, file, ["deeds", deed, "picture"])));
                    }
                    break;
                case "journeys": foreach (var (season, written) in content.members) Journeys.Write(season, written, Document["game_settings"], texts, file); break;
                case "season pass": seasons = new(content, file, Items, texts); break;
                case "contests": foreach (var (rate, contest) in content.members) ClanContests.Write(rate, contest, Document["game_settings"].objectAt("unions_contest_rate_settings").arrayAt("rates_data")); break;
                case "settings": Merge(Document["game_settings"], content, file); break;
                case "wardrobe":
                    foreach (var (tab, pieces) in content.members)
                        Clothes.Write(tab, pieces, Document["game_settings"].objectAt("new_farm").arrayAt("wardrobe"), AddOwnItem);
                    break;
                case "models": Merge(Document["models_meta"], content, file); break;
                case var known when takenOver.Contains(known): Merge(Document, Json.obj((part, content)), file); break;
                default: faults.Add(new(file.Path, file.Line(part), $"Nobody knows what \"{part}\" is. Quests are \"tasks\"; Configuration.Read names all parts that a file can have.")); break;
            }
        }

        void AddOwnItem(string name, Json item) => AddItem(name, item, file);
        void AddOwnQuest(string name, Json quest) => AddQuest(name, quest, file);
    }

    /// <summary>Objects grow together and lists grow longer, so that each feature keeps its own piece.</summary>
    void Merge(Json into, Json from, ContentFile file)
    {
        foreach (var (key, value) in from.members)
        {
            var present = into[key];
            if (!present.exists) into.set(key, value.clone());
            else if (present.isObject && value.isObject) Merge(present, value, file);
            else if (present.isArray && value.isArray) foreach (var item in value) present.add(item.clone());
            else faults.Add(new(file.Path, file.Line(key), $"Another file says something else about \"{key}\"."));
        }
    }

    void AddQuest(string name, Json written, ContentFile file)
    {
        if (!origins.TryAdd(name, file)) faults.Add(new(file.Path, file.Line(name), $"There is another quest called \"{name}\" in {origins[name].Path}."));
        Document["tasks_by_id"].set(name, written);
    }

    void AddItem(string name, Json written, ContentFile file)
    {
        if (!Origins.TryAdd(name, file))
        {
            faults.Add(new(file.Path, file.Line("items", name), $"There is another item called \"{name}\" in {Origins[name].Path}."));
            return;
        }
        var item = Json.obj(("itemName", name));
        for (string? template = written.getTextOrNull("like"); template != null; template = templates[template].getTextOrNull("like"))
        {
            if (!templates.TryGetValue(template, out var above))
            {
                faults.Add(new(file.Path, file.Line("items", name, "like"), $"There is no template \"{template}\"."));
                break;
            }
            foreach (var (key, value) in above.members)
                if (!item.has(key) && !written.has(key)) item.set(key, value.clone());
        }
        foreach (var (key, value) in written.members) item.set(key, value.clone());
        item.remove("like");
        if (item.has("requiredLevel") && !item.has("level")) item.set("level", item["requiredLevel"]);
        TakeTexts(name, item, file);
        string picture = $"{Path.GetFileNameWithoutExtension(file.Path)}/{name}";
        if (item.getTextOrNull("icon") is { } icon)
        {
            Icons.Add(name, icon);
            item.set("iconName", picture + ".png").remove("icon");
        }
        foreach (var (season, model) in item["dress"].members)
        {
            Pictures.Add($"{picture}_{season}", (model.asText(), false, file, ["items", name, "dress"]));
            item.set($"iconName{season}Season", $"{picture}_{season}.png").set($"modelName{season}Season", Path.GetFileName(model.asText()));
        }
        item.remove("dress");
        if (item.has("dressedAs")) Characters.Dress(item);
        if (item.has("portrait")) Characters.Portray(item);
        if (item.has("skins")) Looks.Write(name, item, (skin, its) => AddItem(skin, its, file));
        if (item.has("worth")) AddWorth(name, item);
        if (item.has("surprise")) ParkBoxes.Fill(name, item);
        if (item.has("states"))
        {
            item["objectStates"] = Json.array(item["states"], State);
            item.remove("states");
        }
        if (item.has("rewards")) item["rewards"] = DropTables(item["rewards"]);
        Items.set(name, item);
    }

    /// <summary>"name": the name, or the name and its forms for 1, 2 and 5 of a thing: "Carrot|carrot|carrots|carrots". "text": what it is. "thanks": what a villager says who got what he ordered.</summary>
    void TakeTexts(string name, Json item, ContentFile file)
    {
        if (item.has("text")) texts.Add($"{name}:descriptionText", item["text"], file, "items", name);
        if (item.has("thanks")) texts.Add($"{name}:thanks", item["thanks"], file, "items", name);
        if (item.has("name"))
        {
            var forms = item["name"].Select(text => text.asText().Split('|')).ToArray();
            string[] keys = ["description", "descriptionAcc", "descriptionAcc2", "descriptionAcc5"];
            int count = forms.Max(form => form.Length);
            if (count is not (1 or 4) || forms.Any(form => form.Length != count))
                faults.Add(new(file.Path, file.Line("items", name, "name"), $"The name of \"{name}\" needs one form or four in each language."));
            else for (int i = 0; i < count; i++) texts.Add($"{name}:{keys[i]}", Json.array(forms, form => form[i]), file, "items", name);
        }
        foreach (string written in new[] { "text", "thanks", "name" }) item.remove(written);
    }

    /// <summary>
    /// "worth": the coins and the experience that an order pays for one of it. Ships have come from far away and pay half as much
    /// again, in coins of their league besides; and their people remember it.
    /// </summary>
    static void AddWorth(string name, Json item)
    {
        var states = Json.array(item["states"], state => state.clone()); // a template's states belong to all
        if (states.count == 0) states.add(Json.obj());
        states[0].set("sell", Json.obj((name, -1), ("coins", item["worth"][0]))).set("sell_reward", Json.obj(("exp", item["worth"][1])));
        int coins = item["worth"][0].asInt(), exp = item["worth"][1].asInt();
        states[0].set("shipment_sell", Json.obj(("coins", coins * 3 / 2), ("exp", Math.Max(1, exp * 5 / 4)), ("shipment_top_points", 1 + coins / 50)));
        if (!item.has("shipmentCustomerPoints")) item.set("shipmentCustomerPoints", 1 + coins / 20);
        item.set("states", states).remove("worth");
    }

    /// <summary>
    /// A state is written as its time, its other properties, and what each command costs and gives in it:
    /// <code>{ "time": "30s", "pick": { "coins": -2, "exp": 1 } }</code>
    /// </summary>
    static Json State(Json written)
    {
        var state = Json.obj();
        var drops = Json.obj();
        foreach (var (key, value) in written.members)
        {
            if (key == "time") state.set("stage_length", value.asText());
            else (value.isObject || value.isArray ? drops : state).set(key, value);
        }
        if (drops.count > 0) state.set("drop", DropTables(drops));
        return state;
    }

    /// <summary>The level from which a thing is sold is part of its price, so that game and server ask for it alike.</summary>
    static void AskForLevel(Json item, int level)
    {
        var prices = item["objectStates"][0];
        if (!prices.exists) return;
        var create = prices.objectAt("drop").arrayAt("create");
        if (create.count == 0) create.add(Drop(Json.obj(("items", Json.obj()))));
        var price = create[0]["items"][0];
        if (!price.has("level")) price.set("level", Json.obj(("min_quantity", -level)));
    }

    /// <summary>Several chops at once cost and give what as many single ones do.</summary>
    void AddCombos(Json item)
    {
        var lists = Document["game_settings"]["combo_settings"]["pick"];
        foreach (var state in item["objectStates"])
        {
            if (!state["drop"].has("pick")) continue;
            foreach (var (size, list) in lists.members)
            {
                if (state["drop"].has(list.asText())) continue;
                var drops = state["drop"]["pick"].clone();
                foreach (var (_, quantity) in drops.SelectMany(drop => drop["items"]).SelectMany(entries => entries.members))
                    foreach (string bound in new[] { "min_quantity", "max_quantity" })
                        if (quantity.has(bound)) quantity.set(bound, quantity.getInt(bound) * int.Parse(size, CultureInfo.InvariantCulture));
                state["drop"].set(list.asText(), drops);
            }
        }
    }

    /// <summary>A pet that clears something brings what the farmer would get, and takes the energy for it from itself.</summary>
    static void AddPetPicks(Json item)
    {
        foreach (var state in item["objectStates"])
        {
            if (!state["drop"].has("pick") || state["drop"].has("pet_pick")) continue;
            var drops = state["drop"]["pick"].clone();
            foreach (var entries in drops.SelectMany(drop => drop["items"])) entries.remove("energy");
            state["drop"].set("pet_pick", drops);
        }
    }

    internal static Json DropTables(Json written)
    {
        var tables = Json.obj();
        foreach (var (command, drops) in written.members) tables.set(command, drops.isArray ? Json.array(drops, Drop) : Json.array(Drop(Json.obj(("items", drops)))));
        return tables;
    }

    static Json Drop(Json written)
    {
        var drop = written.clone();
        if (drop["items"].isObject) drop["items"] = Json.array(Entries(drop["items"]));
        else if (drop["items"].isArray) drop["items"] = Json.array(drop["items"], Entries);
        return drop;
    }

    /// <summary>A quantity is a number, a range like "2..5", or an object with everything else that a drop can say.</summary>
    static Json Entries(Json written)
    {
        var entries = Json.obj();
        foreach (var (item, quantity) in written.members)
        {
            if (quantity.isNumber) entries.set(item, Json.obj(("min_quantity", quantity)));
            else if (quantity.isText && quantity.asText().Split("..") is [var low, var high])
                entries.set(item, Json.obj(("min_quantity", Number(low)), ("max_quantity", Number(high))));
            else entries.set(item, quantity);
        }
        return entries;
    }

    static Json Number(string text) => double.Parse(text, CultureInfo.InvariantCulture) is var number && number == (int)number ? (int)number : number;

    /// <summary>Lists that only repeat what the items say, so that the game needs no search.</summary>
    void AddIndexes()
    {
        var tags = Document["optimized_task_tags"];
        foreach (var source in Items)
        {
            var item = new ItemRecord(source);
            if (item is { shoppable: true, requiredLevel: > 1 }) AskForLevel(source, item.requiredLevel);
            if (FarmCycle.of(item) is WildCycle) AddPetPicks(source);
            if (item.needChops > 1) AddCombos(source);
            foreach (string tag in item.taskTagsAsList) tags.arrayAt(tag).add(item.itemName);
            if (item.shoppable || item.needExtraShopIcon) Document.objectAt("shop_departments").arrayAt(item.shopDepartment ?? "other").add(item.id);
            if (item.isProduct) Document.arrayAt("all_products_items").add(item.id);
            if (item.freeGift) Document.arrayAt("free_gift_items").add(item.id);
            if (item.itemType == "unlock") Document.arrayAt("all_unlocks").add(item.id);
            if (item.paymentItem) Document.objectAt("server_texts").set(item.itemName, Json.array(Enumerable.Range(0, Languages.all.Length), language => texts.Of($"{item.itemName}:description", language) ?? "")); // portals ask the server what they sell
        }
    }
}
