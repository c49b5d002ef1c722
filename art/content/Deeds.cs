namespace larkmoor.art.content;

/// <summary>
/// A set of deeds is written once, with the quests in it:
/// <code>"washing_day": { "id": 20100, "window": "DailyDeedsWindow", "level": 5, "name": [...], "text": [...], "done": [...], "brings": { "coins": 80 },
///   "deeds": { "lost_sock": { "picture": "🧦", "name": [...], "text": [...], "done": [...], "goal": [{ "mow": 3 }], "reward": { "coins": 15 } } } }</code>
/// The game knows three kinds of quests for it: the deeds; one that pays for all of them together; and one that holds them together, whose goals
/// name the others. That one is renewed by the server, and its last goal keeps it open until then.
/// </summary>
static class Deeds
{
    const string Weekly = "WeeklyDeeds";

    /// <param name="addQuest">Takes a quest that is still written as one tells it.</param>
    /// <param name="addPicture">Takes the picture of a deed by its name.</param>
    public static void Write(string name, Json written, Action<string, Json> addQuest, Action<string, string> addPicture)
    {
        int id = written.getInt("id");
        bool isWeekly = written.getText("window") == Weekly;
        var names = Json.array();
        foreach (var (deed, told) in written["deeds"].members)
        {
            int number = told.getInt("id", id + 2 + names.count);
            names.add(Json.obj(("type", "task"), ("action", "completed"), ("count", number)));
            var quest = told.clone().set("id", number).set("iconName", $"{deed}.png").set("mayNotBeAvailable", true).set("reward", Reward(told["reward"]));
            if (!told.has("level")) quest.set("level", written["level"]);
            addPicture(deed, told.getText("picture"));
            quest.remove("picture");
            addQuest(deed, Hidden(quest, isWeekly));
        }
        var main = Json.obj(
            ("id", id + 1), ("goal", names.clone()), ("reward", Reward(written["brings"])), (isWeekly ? "isFinalWeeklyDeedsTask" : "isFinalDailyDeedsTask", true),
            ("name", written["name"].clone()), ("text", written["text"].clone()), ("done", written["done"].clone()));
        addQuest($"{name}_whole", Hidden(main, isWeekly));
        names.add(Json.obj(("type", "task"), ("action", "completed"), ("count", id + 1)));
        names.add(Json.obj(("type", "event"), ("action", "task_tick")));
        addQuest(name, Json.obj(
            ("id", id), ("window", written["window"]), ("autoStart", false), ("withTickTask", true), ("level", written["level"]), ("goal", names), ("reward", Reward(written["brings"]))));
    }

    static Json Hidden(Json quest, bool isWeekly) =>
        quest.set("autoStart", false).set("hidden", true).set("isHiddenTask", true).set(isWeekly ? "weeklyRefresh" : "dailyRefresh", true);

    static Json Reward(Json items) => Json.obj(("complete", items.clone()));
}
