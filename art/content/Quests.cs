namespace larkmoor.art.content;

/// <summary>
/// A quest is written as one tells it: who asks for it, from which level, after what, and what is to be done, with a verb for each goal:
/// <code>"first_bread": { "id": 8, "character": "hedda", "level": 3, "after": "first_flour", "goal": [{ "make": "product_bread", "count": 2 }] }</code>
/// The game reads a record in which all of it is spelled out. The verbs stand in "verbs", and bring the goal's texts with them.
/// </summary>
public sealed class Quests(Json items, Texts texts, IReadOnlyDictionary<string, ContentFile> origins, ICollection<Fault> faults)
{
    /// <summary>Quests that ask for what isn't built yet, and those that come after them. They join the game with it.</summary>
    public HashSet<string> Future { get; } = [];

    static readonly (string Written, string Key)[] told = [("name", "name"), ("text", "descriptionText"), ("hint", "hint"), ("done", "completeText"), ("ahead", "ahead"), ("news", "news"), ("last_news", "last_news")];

    public void Write(Json quests, Json verbs, Json awaited)
    {
        while (quests.members.Where(quest => IsFuture(quest.Value, verbs, awaited)).Select(quest => quest.Key).FirstOrDefault() is { } name)
        {
            quests.remove(name);
            Future.Add(name);
        }
        var numbers = new Dictionary<int, string>();
        foreach (var (name, quest) in quests.members)
        {
            if (!numbers.TryAdd(quest.getInt("id"), name))
                Fault(name, "id", $"The quest \"{name}\" has the same id as \"{numbers[quest.getInt("id")]}\" in {origins[numbers[quest.getInt("id")]].Path}.");
            Default(quest, "qname", name);
            Default(quest, "superClass", "task_base");
            Default(quest, "availableOnLocations", "0");
            Default(quest, "autoStart", true);
            Default(quest, "videoSettings", Json.obj(("video_enable", true)));
            Default(quest, "showCounter", quest["goal"].count > 1);
            if (quest.has("level")) quest.arrayAt("require").add(Json.obj(("type", "user"), ("className", "level"), ("count", quest["level"])));
            foreach (string before in Before(quest))
            {
                if (!quests.has(before)) Fault(name, "after", $"There is no quest \"{before}\" after which \"{name}\" could come.");
                else quest.arrayAt("require").add(Json.obj(("type", "task"), ("action", "completed"), ("count", quests[before]["id"])));
            }
            // Only who has found all its pieces can be asked for a collection.
            foreach (string piece in items[quest.getText("whole")]["objectStates"][0]["drop"]["complete"].SelectMany(drop => drop["items"]).SelectMany(pieces => pieces.keys)) quest.arrayAt("require").add(Json.obj(("type", "barn"), ("className", piece), ("count", 1)));
            quest.remove("whole");
            if (quest.has("announced")) Announce(name, quest);
            quest.remove("level");
            quest.remove("after");
            foreach (var (written, key) in told) Tell(name, quest, written, key);
            quest["goal"] = Json.array(quest["goal"].Select((goal, i) => Goal(name, i, goal, verbs)), goal => goal);
            quest["reward"] = Configuration.DropTables(quest["reward"]);
            string hint = $"{name}:hint", tip = $"{name}:goal_0_tip";
            if (!texts.Has(hint) && texts.Has(tip)) texts.Add(hint, Json.array(Enumerable.Range(0, Languages.all.Length), language => texts.Of(tip, language)), origins[name], "tasks", name);
        }
    }

    /// <summary>What the story tells next hangs before everything else that is to be done, and wears the badge.</summary>
    public void PutInFront(Json quests, Json story)
    {
        var names = story.Select(quest => quest.asText()).ToHashSet();
        // Whatever has an order of its own hangs behind all that have none.
        foreach (var (_, quest) in quests.members.Where(quest => !names.Contains(quest.Key))) Default(quest, "sortOrder", quest["id"]);
        foreach (string name in names)
        {
            if (quests.has(name)) quests[name].set("important", true);
            else if (!Future.Contains(name)) faults.Add(new("resources/config/quests.json", 0, $"There is no quest \"{name}\" for the story."));
        }
    }

    /// <summary>A great quest begins, and may end, with a window of its own. What the quest says itself follows at once, so that the window has other news.</summary>
    static void Announce(string name, Json quest)
    {
        Default(quest, "illustrationPath", $"events/{quest.getText("announced")}.png");
        quest["titleEventKey"] = $"{name}:name";
        foreach (var (news, when, key) in new[] { ("news", "needShowStartPromoWindow", "descEventKey"), ("last_news", "needShowFinalPromoWindow", "finalSuccessfulEventKey") })
        {
            quest[when] = quest.has(news);
            if (quest.has(news)) quest[key] = $"{name}:{news}";
        }
        Default(quest, "important", true);
        quest.remove("announced");
    }

    static string[] Before(Json quest) => quest.getText("after").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    /// <param name="awaited">The items of which the story speaks already. A thing to make is awaited until a workshop makes it.</param>
    bool IsFuture(Json quest, Json verbs, Json awaited) =>
        Before(quest).Any(Future.Contains)
        || quest["goal"].SelectMany(goal => goal.members).Any(goal =>
            verbs[goal.Key].getText("needs", goal.Value.asText()) is var item
            && (goal.Key == "make" ? !items.Any(maker => maker["craftItems"].Any(made => made.asText() == item)) : !items.has(item) && awaited.Any(name => name.asText() == item)));

    /// <summary>
    /// What happens isn't counted before the quest begins. By then a ruin may be built up, a thing found out, and of what is limited there is no
    /// second one. And a building that was improved is another one, unless it counts for what it was.
    /// </summary>
    static bool MayBePassed(Json goal, Json about)
    {
        if (goal.has("needless_with")) return false;
        bool becomesAnother = about.getText("produceBuild") != "";
        if (goal.getText("type") == "field") return becomesAnother && about.getBool("isBuilding") && !about.getBool("needCountProduce");
        return goal.getText("type") == "event" && goal.getText("action") switch
        {
            "activate_building" or "remove" => becomesAnother,
            "create" => about.getInt("limited") == 1,
            "factory_collect_product" => about.getText("itemType") == "unlock",
            _ => false,
        };
    }

    /// <summary>Whether a verb's own sentence for a kind of things, or for what one workshop makes, is for this one.</summary>
    bool IsOf(string kind, string name, Json thing) =>
        thing.getBool(kind) || thing.getText("superClass") == kind || kind == name || items[kind]["craftItems"].Any(made => made.asText() == name);

    Json Goal(string quest, int index, Json written, Json verbs)
    {
        var goal = Json.obj();
        string? verb = written.keys.FirstOrDefault(verbs.has);
        if (verb != null)
        {
            foreach (var (key, value) in verbs[verb].members) goal.set(key, value.clone());
            goal.set(written[verb].isText ? "className" : "count", written[verb]);
            var thing = items[written[verb].asText()];
            if (goal["of"].members.FirstOrDefault(kind => IsOf(kind.Key, written[verb].asText(), thing)).Value is { } text) goal["text"] = text;
            if (written[verb].isText && !items.has(written[verb].asText())) Fault(quest, "goal", $"There is no item \"{written[verb].asText()}\" for a goal of \"{quest}\".");
        }
        foreach (var (key, value) in written.members)
            if (key != verb) goal.set(key, value.clone());
        foreach (string told in new[] { "needs", "of" }) goal.remove(told);
        Default(goal, "count", 1);
        string item = goal.getText("className");
        if (goal.has("needless_with") && !items.has(goal.getText("needless_with")))
            Fault(quest, "goal", $"There is no item \"{goal.getText("needless_with")}\" that makes a goal of \"{quest}\" needless.");
        if (MayBePassed(goal, items[item]))
            Fault(quest, "goal", $"\"{quest}\" asks for what may have been done to \"{item}\" before, and only once: the goal needs \"needless_with\", or a building that gets better \"needCountProduce\".");
        int count = goal.getInt("count");
        if (count > 1 && goal["text"][0].asText().Contains("{things}") && !Wording.HasForms(texts, item))
            Fault(quest, "goal", $"A goal of \"{quest}\" counts \"{item}\": its name needs four forms.");
        foreach (var (key, ending) in new[] { ("text", "desk"), ("tip", "tip") })
        {
            if (!goal.has(key)) continue;
            goal[key] = Json.array(goal[key].Select((text, language) => Wording.Fill(texts, text.asText(), item, count, language)), text => text);
            Tell(quest, goal, key, $"goal_{index}_{ending}");
        }
        return goal;
    }

    void Tell(string quest, Json from, string written, string key)
    {
        if (from.has(written)) texts.Add($"{quest}:{key}", from[written], origins[quest], "tasks", quest);
        from.remove(written);
    }

    /// <summary>Something wrong with a quest, with the place where it is written.</summary>
    public Fault At(string quest, string key, string message) =>
        origins.TryGetValue(quest, out var file) ? new(file.Path, file.Line("tasks", quest, key), message) : new("resources/config", 0, message);

    void Fault(string quest, string key, string message) => faults.Add(At(quest, key, message));

    static void Default(Json at, string key, Json value)
    {
        if (!at.has(key)) at.set(key, value);
    }
}
