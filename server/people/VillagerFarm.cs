namespace larkmoor.server;

/// <summary>
/// The farms of the coast, for whoever comes to see them: lots along a street, of which the neighbour has taken one after the other
/// out of the woods. His craft decides what he begins with, and nobody goes on as the others do; the lots are drawn in the content.
/// </summary>
static class VillagerFarm
{
    const int Width = 13, Height = 11, Street = 30, Wide = 2;

    /// <summary>Where lots begin, those first that lie next to the place where visitors arrive.</summary>
    static readonly (int x, int y)[] lots =
    [
        (16, 23), (33, 23), (16, 11), (33, 11), (16, 35), (33, 35), (2, 23), (46, 23), (2, 11), (46, 11), (16, 47), (33, 47), (2, 35), (46, 35),
    ];

    static readonly string[] woods = ["pine_1", "pine_2", "pine_3", "tree_1", "tree_2", "tree_3", "birch_1", "birch_2", "birch_3"];
    static readonly string[] undergrowth = ["bush_1", "bush_2", "stone_1", "stone_2", "stump_1", "log_1", "fern_1", "grass_2", "flowers_1", "mushrooms_1"];

    /// <summary>Builds him his farm as it is by now.</summary>
    /// <param name="visit">An empty farm.</param>
    public static void Build(Turn visit, Villager villager)
    {
        visit.Farm.Purse["level"] = villager.LevelAt(visit.Now);
        string home = villager.Fate("house", 0).Next(2) == 0 ? "house" : "cottage";
        var wanted = visit.Content.Document["villagers"]["crafts"][villager.Craft]["builds"].Select(name => name.asText()).ToArray();
        var plan = villager.Fate("plan", 0);
        plan.Shuffle(wanted.AsSpan(1));
        // The first year is the hardest, as everywhere.
        int built = Math.Clamp(2 + villager.LevelAt(visit.Now) / 2, 2, lots.Length);
        Build(visit, villager.Fate("woods", 0), [home, .. wanted.Take(built - 1)], [.. lots.Chunk(2).SelectMany(sides => plan.Next(2) == 0 ? sides : sides.Reverse())]);
    }

    /// <summary>The guide never built much. He looks after a gate.</summary>
    public static void BuildForGuide(Turn visit) => Build(visit, new Random(1), ["gate", "stones", "meadow", "small field", "garden"], lots);

    static void Build(Turn visit, Random chance, string[] drawings, (int x, int y)[] places)
    {
        Json all = visit.Content.Document["villagers"]["lots"], known = visit.Content.Settings["new_farm"]["map"]["signs"];
        var taken = new HashSet<(int, int)>();
        foreach (var (name, (x, y)) in drawings.Zip(places))
        {
            var lot = Json.obj(("left", x), ("near", y), ("signs", all["signs"]), ("meanings", known), ("rows", all["drawings"][name]));
            foreach (var start in StartingFarm.objects(lot)) visit.Lay(start, 0);
            for (int i = 0; i < Width * Height; i++) taken.Add((x + i % Width, y + i / Width));
        }
        Pave(visit, places.Take(drawings.Length).ToArray(), taken);
        foreach (int y in Enumerable.Range(HomeLand.farm.y, HomeLand.farm.height))
        {
            foreach (int x in Enumerable.Range(HomeLand.farm.x, HomeLand.farm.width))
            {
                // The wood grows thicker where nobody lives.
                double here = chance.NextDouble(), wild = y > 58 || x is < 2 or > 58 ? .11 : .075;
                if (here < wild && !taken.Contains((x, y))) Put(visit, here < wild * .7 ? woods[chance.Next(woods.Length)] : undergrowth[chance.Next(undergrowth.Length)], x, y);
            }
        }
    }

    /// <summary>The street, and the ways to the lots that don't lie on it.</summary>
    static void Pave(Turn visit, (int x, int y)[] used, HashSet<(int, int)> taken)
    {
        int end = used.Max(lot => lot.y) + Height;
        for (int y = HomeLand.farm.y; y < end; y++)
        {
            for (int x = Street; x < Street + Wide; x++) Put(visit, "road_1", x, y);
            if (y % 6 == 2) Put(visit, "lamp", y % 12 == 2 ? Street - 1 : Street + Wide, y);
        }
        foreach (int row in used.Where(lot => lot.y > 11).Select(lot => lot.y - 1).Distinct())
        {
            int from = used.Where(lot => lot.y - 1 == row).Min(lot => lot.x), to = used.Where(lot => lot.y - 1 == row).Max(lot => lot.x) + Width;
            for (int x = from + Width / 2; x < to - Width / 2; x++)
                if (x is < Street or >= Street + Wide) Put(visit, "road_1", x, row);
        }
        // Nothing grows beside a street.
        for (int y = HomeLand.farm.y; y < end + 2; y++)
            for (int x = Street - 1; x <= Street + Wide; x++) taken.Add((x, y));
        foreach (var (x, y) in used)
            for (int i = -1; i <= Width; i++) taken.Add((x + i, y - 1));
    }

    static void Put(Turn visit, string item, int x, int y) => visit.Lay(visit.Item(item), 0, new(x, y));
}
