namespace larkmoor.art.content;

/// <summary>
/// An achievement is written once, with the number that each of its medals asks for:
/// <code>"early_baker": { "id": 7100, "level": 3, "name": [...], "goal": { "make": "product_bread" }, "medals": [10, 60, 300] }</code>
/// The game knows a quest for each medal. Their rewards are alike for all achievements of a place, and stand here. A "text" says the whole of it,
/// with {0} for the number; what is "measured_by" something else than how often it happened says so.
/// </summary>
static class Achievements
{
    const string Park = "14", Often = "count";

    static readonly Json[] rewards = [Reward(("gold", 1), ("exp", 20), ("vip_exp", 20)), Reward(("gold", 3), ("exp", 80), ("vip_exp", 60)), Reward(("gold", 8), ("exp", 300), ("vip_exp", 160))];
    static readonly Json[] parkRewards = [Reward(("santa_staff", 20), ("fir_candy", 5)), Reward(("santa_staff", 150), ("fir_candy", 15)), Reward(("santa_staff", 800), ("fir_candy", 50))];

    /// <summary>For what is only a matter of coins, which an achievement says by "small".</summary>
    static readonly Json[] smallRewards = [Reward(("exp", 2), ("vip_exp", 5)), Reward(("exp", 8), ("vip_exp", 15)), Reward(("gold", 1), ("exp", 30), ("vip_exp", 40))];

    /// <summary>The farm and its islands, unless an achievement names other places as "availableOnLocations".</summary>
    static readonly string farm = string.Join(',', IslandLand.all.Select(island => island.id).Prepend(0));

    static Json Reward(params (string Item, Json Count)[] items) => Json.obj(items);

    /// <param name="addQuest">Takes a quest that is still written as one tells it.</param>
    public static void Write(string name, Json written, Action<string, Json> addQuest)
    {
        string? before = null;
        string place = written.getText("availableOnLocations", farm), measure = written.getText("measured_by", Often);
        foreach (var (i, count) in written["medals"].Index())
        {
            var goal = written["goal"].clone().set(measure, count);
            var quest = Json.obj(
                ("id", written.getInt("id") + i), ("achievement", name), ("iconName", $"achievements/medal_{i + 1}.png"), ("availableOnLocations", place), ("level", written["level"]), ("name", written["name"].clone()),
                ("goal", Json.array(goal)), ("reward", Json.obj(("complete", (place == Park ? parkRewards : written.getBool("small") ? smallRewards : rewards)[i].clone()))));
            // The game puts in how often. Everything else stands there already.
            if (written.has("text")) quest.set("text", Json.array(written["text"], text => measure == Often ? text.clone() : text.asText().Replace("{0}", count.asText())));
            if (before != null) quest.set("after", before);
            addQuest(before = $"{name}_{i + 1}", quest);
        }
    }
}
