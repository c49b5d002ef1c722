namespace larkmoor.art.content;

/// <summary>
/// An achievement is written once, with the number that each of its medals asks for:
/// <code>"early_baker": { "id": 7100, "level": 3, "name": [...], "goal": { "make": "product_bread" }, "medals": [10, 60, 300] }</code>
/// The game knows a quest for each medal. Their rewards are alike for all achievements, and stand here.
/// </summary>
static class Achievements
{
    static readonly (int Gold, int Exp, int Flowers)[] rewards = [(1, 20, 20), (3, 80, 60), (8, 300, 160)];

    /// <summary>For what is only a matter of coins, which an achievement says by "small".</summary>
    static readonly (int Gold, int Exp, int Flowers)[] smallRewards = [(0, 2, 5), (0, 8, 15), (1, 30, 40)];

    /// <summary>The farm and its islands, unless an achievement names other places as "availableOnLocations".</summary>
    static readonly string farm = string.Join(',', IslandLand.all.Select(island => island.id).Prepend(0));

    /// <param name="addQuest">Takes a quest that is still written as one tells it.</param>
    public static void Write(string name, Json written, Action<string, Json> addQuest)
    {
        string? before = null;
        foreach (var (i, count) in written["medals"].Index())
        {
            var (gold, exp, flowers) = (written.getBool("small") ? smallRewards : rewards)[i];
            var quest = Json.obj(
                ("id", written.getInt("id") + i), ("achievement", name), ("iconName", $"achievements/medal_{i + 1}.png"), ("availableOnLocations", written.getText("availableOnLocations", farm)), ("level", written["level"]), ("name", written["name"].clone()),
                ("goal", Json.array(written["goal"].clone().set("count", count))), ("reward", Json.obj(("complete", gold > 0 ? Json.obj(("gold", gold), ("exp", exp), ("vip_exp", flowers)) : Json.obj(("exp", exp), ("vip_exp", flowers))))));
            if (before != null) quest.set("after", before);
            addQuest(before = $"{name}_{i + 1}", quest);
        }
    }
}
