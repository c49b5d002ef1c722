using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>
/// What was cleared comes back while the farmer is away, slowly and not beside what he has put up: there is always wood and
/// stone to be had, and something to find after a night. Who plays on for hours and has cleared everything gets a little by "spread_config".
/// </summary>
public sealed class Meadow : Feature
{
    const string Name = "meadow", Grown = "meadow_grown", Seen = "home_seen";
    const int Home = 0;
    const long Minute = 60_000;
    const int Tries = 40;

    public override void Fill(FeatureBook book)
    {
        book.Begin += turn => turn.Farm.Player[Grown] = turn.Now;
        book.Before += (turn, command) =>
        {
            if (turn.Farm.Location == Home && !Batch.IsArrival(command)) turn.Farm.Player[Seen] = turn.Now;
        };
        book.CatchUp += Grow;
    }

    static void Grow(Turn turn)
    {
        var (settings, player) = (turn.Content.Settings[Name], turn.Farm.Player);
        if (turn.Farm.Location != Home || !settings.isObject) return;
        long away = turn.Now - player.getLong(Seen, player.getLong(Grown));
        player[Seen] = turn.Now;
        if (away < settings.getInt("away") * Minute) return;
        long minutes = (turn.Now - player.getLong(Grown)) / Minute;
        int count = (int)Math.Min(minutes / settings.getInt("minutes"), settings.getInt("most_at_once"));
        player[Grown] = turn.Now;
        var random = new Random(turn.Farm.Rolls + (int)minutes);
        var inUse = InUse(turn);
        var here = turn.Farm.Map.On(Home).Where(it => HomeLand.farm.contains(it.X, it.Y)).CountBy(it => it.Item.itemName).ToDictionary(); // over the bridge nothing comes back
        for (; count > 0; count--)
        {
            var (name, share) = settings["grows"].members.Select(kind => (kind.Key, here.GetValueOrDefault(kind.Key) / kind.Value.asDouble())).MinBy(kind => kind.Item2);
            if (share >= 1) return;
            var item = turn.Item(name);
            if (turn.FindRoom(item, Places(random).Where(place => !inUse.Contains(place))) is not var (x, y)) continue;
            turn.Put(item, x, y);
            here[name] = here.GetValueOrDefault(name) + 1;
        }
    }

    /// <summary>The tiles of everything that isn't wild, and those around them.</summary>
    static HashSet<(int x, int y)> InUse(Turn turn)
    {
        var tiles = new HashSet<(int, int)>();
        foreach (var it in turn.Farm.Map.On(0).Where(it => FarmCycle.of(it.Item) is not WildCycle))
        {
            var area = it.Area;
            for (int x = area.x - 1; x <= area.x + area.width; x++)
                for (int y = area.y - 1; y <= area.y + area.height; y++) tiles.Add((x, y));
        }
        return tiles;
    }

    static IEnumerable<(int x, int y)> Places(Random random)
    {
        var land = HomeLand.farm;
        for (int i = 0; i < Tries; i++) yield return (land.x + random.Next(land.width), land.y + random.Next(land.height));
    }
}
