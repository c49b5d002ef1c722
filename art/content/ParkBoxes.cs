namespace larkmoor.art.content;

/// <summary>
/// A box of the winter park holds more each time the player improves it, and one thing by chance: how many of it, and how often in a hundred.
/// <code>"surprise": { "fir_lights": [2, 45], "merry_elf": [1, 55] }</code>
/// </summary>
static class ParkBoxes
{
    const int Levels = 21;

    static readonly Dictionary<string, Func<int, (string Good, int Least, int Most)[]>> contents = new()
    {
        ["fir_small_gift_box"] = level => [("santa_staff", 10 + 2 * level, 16 + 4 * level), ("snowball", 3 + level / 2, 5 + level), ("fir_timber", 1, 1)],
        ["fir_big_gift_box"] = level => [("santa_staff", 50 + 8 * level, 70 + 14 * level), ("fir_timber", 1, 2 + level / 4), ("fir_candy", 4 + level / 2, 6 + level)],
        ["fir_tremendous_gift_box"] = level => [("santa_staff", 300 + 30 * level, 400 + 50 * level), ("fir_lights", 3, 5 + level / 3), ("christmas_key", 2, 3 + level / 4)],
    };

    public static void Fill(string name, Json item)
    {
        var surprise = Surprise(item["surprise"]);
        var state = Json.obj();
        for (int level = 1; level <= Levels; level++)
        {
            var items = Json.obj((name, -1));
            foreach (var (good, least, most) in contents[name](level)) items.set(good, least == most ? least : $"{least}..{most}");
            state.set($"level_{level}", Json.array([Json.obj(("items", items)), surprise.clone()]));
        }
        item.set("states", Json.array([state])).remove("surprise");
    }

    static Json Surprise(Json written)
    {
        var items = Json.obj();
        int last = 0;
        foreach (var (good, luck) in written.members)
            items.set(good, Json.obj(("min_quantity", luck[0]), ("min_value", last + 1), ("max_value", last += luck[1].asInt())));
        return Json.obj(("roll", last), ("items", items));
    }
}
