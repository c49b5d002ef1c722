namespace larkmoor.server.features;

/// <summary>
/// What comes to the farm by itself. The client chooses a thing of the pool and a place for it; when it is time, how many there may be
/// and whether one can lie there is worked out here once more.
/// </summary>
public sealed class Spread : Feature
{
    const string Part = "spread";

    public override void Fill(FeatureBook book)
    {
        book.Element("spread_data", turn => Config(turn) is var config && config.getBool("enabled")
            ? Json.obj(("it", Json.obj([.. config["spread_types"].members.Select(kind => (kind.Key, Json.obj(("nst", Next(turn, kind.Key) / 1000))))])))
            : null);
        book.CatchUp += Melt;
        book.CatchUp += DriftOn;
        // What waits for a level may have been due long ago. The player's program only looks when it hears of it.
        book.Listeners.Add(turn =>
        {
            if (turn.HasReachedLevel) turn.Tell("spread_data");
        });
        book.Command("spread_item_create", Come);
        book.Command("create_item_by_spread_tool", Fill);
    }

    static Json Config(Turn turn) => SpreadRecord.at(turn.Content.Settings, turn.Farm.Location);
    static Json Times(Turn turn) => turn.Farm.Part(Part).objectAt($"{turn.Farm.Location}");

    /// <summary>The first one is there as soon as somebody looks.</summary>
    static long Next(Turn turn, string kind) => Times(turn).getLong(kind, turn.Now);

    static void Come(Turn turn, Command command)
    {
        string kind = command.Text("spreadType");
        var config = Config(turn);
        if (!config.getBool("enabled") || !config["spread_types"].has(kind)) throw new Refused($"{command.Name}: nothing like that comes here.");
        var record = RecordReader.make<SpreadRecord>(config["spread_types"][kind]);
        var plan = PlanOf(turn, record);
        long late = turn.Now - Next(turn, kind);
        int count = command.Int("spreadCount", 0), standing = turn.Farm.Map.On(turn.Farm.Location).Count(it => IsOf(plan.kin, it.Item));
        int most = record.randomPos ? 1 : Math.Max(1, record.missed(Math.Max(late, 0) + Turn.ClocksDiffer, plan.maxCount > 0 ? plan.maxCount - standing : null));
        if (!record.enabled || turn.level < record.level || late < -Turn.ClocksDiffer || count > most || (plan.maxCount >= 0 && count > 0 && standing + count > plan.maxCount))
        {
            for (int number = 0; number < Math.Min(count, plan.x.Length); number++) turn.Farm.NextObjectId();
            turn.TellAll();
            return;
        }
        for (int number = 1; number <= count; number++)
        {
            if (Put(turn, command, number, record, plan)) continue;
            turn.Farm.NextObjectId(); // the client gave it one, and speaks of others by theirs
            turn.TellAll();
        }
        Times(turn)[kind] = turn.Now + record.interval;
    }

    static void Melt(Turn turn)
    {
        if (IsWinter(turn)) return;
        string[] melting = [.. Config(turn)["spread_types"].Select(RecordReader.make<SpreadRecord>).Where(record => record.melts).SelectMany(record => SpreadRecord.listOf(record.winterPool))];
        foreach (var it in turn.Farm.Map.On(turn.Farm.Location).Where(it => IsOf(melting, it.Item)).ToArray()) turn.Farm.Map.Remove(it);
    }

    /// <summary>A frozen chest could once get stuck behind the workshop, where nobody sees it, and kept others from coming.</summary>
    static void DriftOn(Turn turn)
    {
        foreach (var it in turn.Farm.Map.On(Conditions.CHRISTMAS_PARK).Where(it => it.Item.itemName == "frozen_chest" && (it.X, it.Y) == (114, 99)).ToArray()) turn.Farm.Map.Remove(it);
    }

    static bool IsWinter(Turn turn) => turn.season == "winter_season";

    static bool IsOf(string[] ids, ItemRecord item) => ids.Contains($"{item.id}");

    static SpreadPlan PlanOf(Turn turn, SpreadRecord record)
    {
        var plan = SpreadPlan.of(record, IsWinter(turn) && record.winterPool != null ? record.winterPool : record.pool);
        if (string.IsNullOrEmpty(record.anchor)) return plan;
        return plan.around(turn.Farm.Map.On(turn.Farm.Location).FirstOrDefault(it => it.Item.itemName == record.anchor) is { } found ? (found.Item, found.X, found.Y) : null);
    }

    static bool Put(Turn turn, Command command, int number, SpreadRecord record, SpreadPlan plan)
    {
        if (turn.item(command.Int($"spreadItem{number}")) is not { } item || !IsOf(plan.pool, item)) return false;
        int x = command.Int($"x{number}"), y = command.Int($"y{number}");
        if (record.randomPos)
        {
            if (!turn.CanPlace(item, x, y) || !IsIn(turn, record.regions, x, y)) return false;
            turn.Lay(item, turn.Farm.Location, new(x, y, HeightAt(turn, x, y), RotationOf(command, number, item)), item.defaultSpreadState >= 0 ? item.defaultSpreadState : null);
            return true;
        }
        var here = turn.Farm.Map.On(turn.Farm.Location);
        int place = plan.hasPlaces ? Enumerable.Range(0, plan.x.Length).FirstOrDefault(i => plan.placeAt(i) is var at && (at.x, at.y) == (x, y), -1) : -1;
        if (place < 0 || here.Any(it => IsOf(plan.kin, it.Item) && (it.X, it.Y) == (x, y)) || (turn.Farm.Location != 0 && here.Any(it => it.Area.contains(x, y)))) return false;
        turn.Lay(item, turn.Farm.Location, new(x, y, plan.placeAt(place).z, RotationOf(command, number, item)));
        return true;
    }

    /// <summary>One of those that its record allows.</summary>
    static int RotationOf(Command command, int number, ItemRecord item) =>
        command.Has($"rotation{number}") && SpreadRecord.listOf(item.spreadRotations).Contains(command.Text($"rotation{number}")) ? command.Int($"rotation{number}") : 0;

    static LandRow[] GroundOf(Turn turn) => IslandLand.of(turn.Farm.Location, turn.Content.Settings)?.ground ?? [];

    /// <summary>The ground at home is flat.</summary>
    static float HeightAt(Turn turn, int x, int y) => Array.FindLast(GroundOf(turn), row => row.contains(x, y))?.height ?? 0;

    /// <summary>Regions have names on islands only; at home all of the land is one.</summary>
    static bool IsIn(Turn turn, Json regions, int x, int y) =>
        regions.count == 0 || GroundOf(turn) is not { Length: > 0 } ground || Array.Exists(ground, row => row.contains(x, y) && regions.Any(name => name.asText() == row.name));

    // ---- for developers ----

    const int MostAtOnce = 201;

    static void Fill(Turn turn, Command command)
    {
        if (!turn.isDeveloper) throw new Refused($"{command.Name}: this is for developers.");
        string[] names = [.. Config(turn)["location_spread_tool_config"]["items"].Select(entry => entry.asText().Split(',')[0])];
        int last = Math.Min(command.Int("spreadCount", -1), MostAtOnce - 1);
        for (int number = 0; number <= last; number++)
        {
            if (turn.item(command.Int($"spreadItem{number}")) is not { } item || !names.Contains(item.itemName)) throw new Refused($"{command.Name}: not for this place.");
            int x = command.Int($"x{number}"), y = command.Int($"y{number}");
            if (turn.CanPlace(item, x, y)) turn.Lay(item, turn.Farm.Location, new(x, y, HeightAt(turn, x, y), RotationOf(command, number, item)), 1);
        }
        turn.TellAll(); // with the numbers that they have here
    }
}
