namespace larkmoor.art.content;

/// <summary>
/// A race against the clock is written with its quests. Somebody asks for the first one, its "call", and with that the race begins; the legs follow each other:
/// <code>"race_with_lightning": { "title": [...], "header": [...], "text": [...], "picture": "🐌", "level": 10, "from": 1, "until": 14, "hours": 24,
///   "call": { a quest }, "legs": { "to_the_gate": { a quest, "at": 25, "prize": { "coins": 60 }, "picture": "🥕" } } }</code>
/// "from" and "until" are days of each month, "at" is how far along the way a leg ends, in percent.
/// A race without a "call" begins when somebody comes to the place that names it as its "speedrun_name"; "seen" are the numbers of the places where it is on the list.
/// </summary>
sealed class Speedruns(Texts texts, ContentFile file)
{
    /// <param name="events">Where the game reads them.</param>
    /// <param name="addQuest">Takes a quest that is still written as one tells it.</param>
    /// <param name="addPicture">Takes a picture by its name.</param>
    public void Write(string name, Json written, Json events, Action<string, Json> addQuest, Action<string, string> addPicture)
    {
        var (ids, stages) = (Json.array(), Json.obj());
        string? before = written.has("call") ? $"{name}_call" : null;
        if (before != null) addQuest(before, written["call"].clone().set("autoStart", false).set("startSpeedrunOnComplete", name));
        foreach (var (leg, told) in written["legs"].members)
        {
            var quest = told.clone().set("activeOnSpeedrun", name);
            if (before != null) quest.set("after", before);
            foreach (string own in new[] { "at", "prize", "picture" }) quest.remove(own);
            addQuest(leg, quest);
            addPicture($"speedruns/{leg}", told.getText("picture"));
            ids.add(told["id"]);
            stages.set($"task{told.getInt("id")}", Configuration.DropTables(Json.obj(("receive_speedrun_reward", told["prize"])))
                .set("icon_path", $"speedruns/{leg}.png").set("tooltip_key", $"{leg}:name").set("percent", told["at"]));
            before = leg;
        }
        addPicture($"speedruns/{name}", written.getText("picture"));
        var race = Json.obj(("name", name), ("task_ids", ids), ("rewards", stages), ("duration", written["hours"]), ("show_in_locations", written.has("seen") ? written["seen"] : Json.array(Json.parse("0"))));
        foreach (string key in new[] { "panel_icon_name", "icon_window_name", "main_reward_icon_name" }) race.set(key, $"speedruns/{name}.png");
        if (written.has("call")) race.set("call", written["call"]["id"]).set("from", written["from"]).set("until", written["until"]).set("level", written["level"]);
        foreach (var (own, key) in new[] { ("title", "title_key"), ("header", "desc_header_key"), ("text", "desc_key") })
        {
            texts.Add($"{name}:{own}", written[own], file, "speedruns", name);
            race.set(key, $"{name}:{own}");
        }
        events.add(race);
    }
}
