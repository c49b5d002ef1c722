namespace larkmoor.art.content;

/// <summary>What comes every day is written for a small farm. On larger ones there is more of it, or nobody would open it any more.</summary>
static class Presents
{
    /// <summary>So many times as much, from a level on.</summary>
    static readonly (int Level, int Coins, int Goods)[] sizes = [(15, 3, 2), (30, 10, 3), (45, 20, 4)];

    /// <summary>One tonic ripens the dearest melon, so nobody needs more of them. From a level on there are so many buckets of water with each: all those trees are thirsty.</summary>
    const int Thirsty = 30, Buckets = 5;

    /// <summary>A chest shows so many things. What one more would be lies in the first chest of the day.</summary>
    const int Places = 3;

    public static void Grow(Json settings)
    {
        var calendar = settings["every_daily_gifts_settings"];
        foreach (var gift in calendar["daily_gifts"].Append(calendar["main_gift"][0]["drop"])) Grown(gift["reward"]);
        var chests = settings["time_reward_config"]["checkpoints"];
        foreach (var (_, chest) in chests.members)
            foreach (var (act, drops) in chest["rewards"].members) Grown(drops, chests.members.First().Value["rewards"][act]);
    }

    /// <summary>Drops can only say from which level on they count. So each brings what is missing to the next size.</summary>
    /// <param name="first">Takes what has no place in there.</param>
    static void Grown(Json drops, Json? first = null)
    {
        var written = drops.SelectMany(drop => drop["items"]).SelectMany(items => items.members).Select(entry => (Item: entry.Key, Count: entry.Value.getInt("min_quantity"))).ToList();
        var (coins, goods) = (1, 1);
        foreach (var size in sizes)
        {
            var more = written.Where(entry => entry is { Item: not ("gold" or "speed_mixture"), Count: > 0 })
                .Select(entry => (entry.Item, Json.obj(("min_quantity", entry.Count * (entry.Item == "coins" ? size.Coins - coins : size.Goods - goods))))).ToArray();
            if (more.Length > 0) drops.add(Json.obj(("need_user_level", size.Level), ("items", Json.array(Json.obj(more)))));
            (coins, goods) = (size.Coins, size.Goods);
        }
        int tonics = written.Where(entry => entry.Item == "speed_mixture").Sum(entry => entry.Count);
        var watered = written.Count(entry => entry.Count > 0) < Places ? drops : first ?? drops;
        if (tonics > 0) watered.add(Json.obj(("need_user_level", Thirsty), ("items", Json.array(Json.obj(("water", Json.obj(("min_quantity", tonics * Buckets))))))));
    }
}
