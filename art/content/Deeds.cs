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
    const string Daily = "DailyDeedsWindow", Weekly = "WeeklyDeeds";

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
            ("id", id), ("window", written["window"]), ("autoStart", false), ("withTickTask", true), ("level", written["level"]), ("after", written.getText("after")), ("goal", names),
            ("reward", Reward(written["brings"]))));
    }

    /// <summary>
    /// What fills an evening on a small farm is done in a minute on a large one, and paid with what lies in its pockets. So each set comes in
    /// several sizes, which share their texts: more beds and animals, and more for it. What grows wild isn't more there.
    /// </summary>
    static readonly (int Level, int Times, int Coins, int Stars)[] sizes = [(13, 2, 3, 4), (21, 2, 4, 5), (30, 3, 4, 8), (45, 4, 8, 16)];

    /// <summary>The numbers of the larger ones begin so far behind those of the written ones.</summary>
    const int BetweenSizes = 200;

    /// <param name="quests">All quests, as the game reads them.</param>
    /// <param name="isLike">Hears of what a quest is another size.</param>
    public static void Grow(Json quests, Action<string, string> isLike)
    {
        foreach (var (name, set) in quests.members.Where(quest => quest.Value.getText("window") is Daily or Weekly && LevelOf(quest.Value) < sizes[0].Level).ToArray())
        {
            var numbers = set["goal"].Where(goal => goal.getText("type") == "task").Select(goal => goal.getInt("count")).Append(set.getInt("id")).ToHashSet();
            var parts = quests.members.Where(quest => numbers.Contains(quest.Value.getInt("id"))).ToArray();
            for (int i = 0; i < sizes.Length; i++)
            {
                foreach (var (part, quest) in parts)
                {
                    string larger = $"{part}_{sizes[i].Level}";
                    quests.set(larger, Grown(quest, sizes[i], (i + 1) * BetweenSizes));
                    isLike(larger, part);
                }
            }
        }
    }

    static int LevelOf(Json quest) => quest["require"].FirstOrDefault(IsLevel)?.getInt("count") ?? 0;

    static bool IsLevel(Json requirement) => requirement.getText("className") == "level";

    static Json Grown(Json quest, (int Level, int Times, int Coins, int Stars) size, int further)
    {
        var grown = quest.clone().set("id", quest.getInt("id") + further);
        foreach (var level in grown["require"].Where(IsLevel)) level.set("count", size.Level);
        foreach (var goal in grown["goal"])
        {
            if (goal.getText("type") == "task") goal.set("count", goal.getInt("count") + further);
            if (goal.getText("action") == "pick") goal.set("count", goal.getInt("count") * size.Times);
        }
        foreach (var (item, entry) in grown["reward"]["complete"].SelectMany(drop => drop["items"]).SelectMany(items => items.members))
            entry.set("min_quantity", entry.getInt("min_quantity", 1) * item switch { "coins" => size.Coins, "exp" => size.Stars, "gold" or "speed_mixture" => 1, _ => size.Times });
        return grown;
    }

    static Json Hidden(Json quest, bool isWeekly) =>
        quest.set("autoStart", false).set("hidden", true).set("isHiddenTask", true).set(isWeekly ? "weeklyRefresh" : "dailyRefresh", true);

    static Json Reward(Json items) => Json.obj(("complete", items.clone()));
}
