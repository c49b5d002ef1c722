using engine.core.rules.craft;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What he needs for others and for himself, and what has to be sown and made for it. The first wish comes first.</summary>
public sealed class Wishes
{
    private const int A_BED_GIVES = 2, DEEPEST = 5;

    private readonly Turn _turn;
    private readonly Recipes _recipes;
    private readonly Dictionary<string, int> _wanted = [], _coming = [];

    /// <summary>Beds to sow, products to make, and wild things and farm buildings that matter now.</summary>
    public OrderedDictionary<string, int> Sow { get; } = [];
    public OrderedDictionary<string, int> Make { get; } = [];
    public HashSet<string> Materials { get; } = [];
    public HashSet<string> ToBuy { get; } = [];

    /// <summary>Somebody on an island counts on him, and on the strength that he has left.</summary>
    public bool IsAwaited { get; }

    /// <summary>The pier whose ship he means to fill. He saves for one at a time, and that is the one that can be filled first.</summary>
    public string? Ship { get; }

    /// <summary>What is made for a quest may take what is kept for it.</summary>
    public HashSet<string> ForQuests { get; } = [];

    /// <summary>What is made for that ship may take what others wait for, but for quests.</summary>
    private readonly HashSet<string> _forShip = [];
    private readonly Dictionary<string, int> _promised;

    /// <summary>What somebody from the village waits for isn't baked into something else.</summary>
    public Dictionary<string, int> Ordered { get; } = [];

    /// <summary>Goods that quests and buildings wait for; the rest is for sale.</summary>
    public Dictionary<string, int> Kept { get; } = [];

    public Wishes(Turn turn, PlayerQuests quests, Recipes recipes)
    {
        (_turn, _recipes) = (turn, recipes);
        foreach (var it in SensiblePlayer.around(turn))
        {
            if (it.Item.superClass == "garden_bed_base" && it.State != engine.core.rules.cycle.BedCycle.WAIT && turn.item(it.Extra) is { } crop)
                add(_coming, crop.itemName, A_BED_GIVES);
            if (it.Item.superClass == "factory_base")
            {
                foreach (var slot in new Workshop(turn, it).Line)
                    add(_coming, slot.recipe.received, recipes.of(slot.recipe.received)?.yield ?? 1);
            }
        }
        foreach (var quest in quests.Active.OrderBy(quest => quest.record.id))
        {
            for (int i = 0; i < quest.Goals.Count; i++)
            {
                if (!quests.Rules.isReady(quest, i))
                    follow(quest.Goals[i], quest.Goals[i].count - quests.Rules.count(quest, i));
            }
        }
        IsAwaited = quests.Active.Any(quest => int.TryParse(quest.record.availableOnLocations, out int island) && island > 0 && server.features.Trips.IsOpen(turn, island));
        ForQuests.UnionWith(Make.Keys);
        _promised = new(Kept);
        if (nearest() is { } ship)
        {
            Ship = ship.Key;
            foreach (var (item, count) in goods(ship.Value))
            {
                keepParts(item.itemName, count - (int)turn.stored(item) - _coming.GetValueOrDefault(item.itemName));
                want(item.itemName, count);
                add(Kept, item.itemName, count);
            }
            _forShip.UnionWith(Make.Keys);
        }
        foreach (var price in buildings())
            foreach (var (name, count) in price.Where(part => part.count < 0 && part.name is not "coins"))
            {
                if (turn.Item(name).isWildProduct && turn.Storage.getLong(name) < -count)
                    Materials.Add(name);
                add(Kept, name, -count);
                want(name, -count);
            }
        foreach (string feed in SensiblePlayer.around(turn).Select(it => it.Item.feedProduct).OfType<string>().Distinct())
            want(feed, 8);
        foreach (var good in turn.Farm.Part("shipment")["orders"].members.SelectMany(ship => ship.Value["is"]))
        {
            want(turn.item(good.getInt("oid"))!.itemName, good.getInt("oiq"));
            add(Ordered, turn.item(good.getInt("oid"))!.itemName, good.getInt("oiq"));
        }
        foreach (var order in turn.Farm.Part("orders")["places"].Where(order => !order.has("until")).OrderBy(order => order["items"].Sum(good => good.getInt("c"))))
            foreach (var good in order["items"])
            {
                want(turn.item(good.getInt("i"))!.itemName, good.getInt("c"));
                add(Ordered, turn.item(good.getInt("i"))!.itemName, good.getInt("c"));
            }
    }

    /// <summary>So much of a part stays in the barn when something is made of it.</summary>
    public int KeptFrom(string product, string part) =>
        ForQuests.Contains(product) ? 0 : _forShip.Contains(product) ? _promised.GetValueOrDefault(part) : Kept.GetValueOrDefault(part) + Ordered.GetValueOrDefault(part);

    /// <summary>So much of a good doesn't go aboard.</summary>
    public int KeptFromShip(string pier, string good) => pier == Ship ? _promised.GetValueOrDefault(good) : Kept.GetValueOrDefault(good);

    private IEnumerable<(ItemRecord item, int count)> goods(Json order) => order["is"].Select(good => (_turn.item(good.getInt("oid"))!, good.getInt("oiq")));

    private KeyValuePair<string, Json>? nearest()
    {
        var here = _turn.Farm.Part("shipment")["orders"].members.Where(order => !order.Value.has("order_status")).ToList();
        if (here.Count == 0)
            return null;
        var pace = new Pace(_turn);
        return here.MinBy(order => goods(order.Value).Max(good => pace.Minutes(good.item, good.count)));
    }

    private void follow(GoalRecord goal, int missing)
    {
        string name = goal.className ?? "";
        switch (goal)
        {
            case { action: "factory_collect_product" }:
                // What lies in the barn was made too early to count.
                int anew = missing - _coming.GetValueOrDefault(name);
                keepParts(name, anew);
                make(name, anew, 0);
                break;
            case { type: "barn" }:
                keepParts(name, goal.count - (int)_turn.Storage.getLong(name) - _coming.GetValueOrDefault(name));
                want(name, goal.count);
                add(Kept, name, goal.count);
                break;
            case { type: "field" } or { action: "create" }:
                ToBuy.Add(name);
                break;
            case { action: "remove" }:
                Materials.Add(name);
                break;
            case { action: "pick", maxState: 0 }:
                add(Sow, name, missing);
                break;
            case { action: "pick" } when _turn.item(name) is { isSeed: true }:
                add(Sow, name, Math.Max(missing - _coming.GetValueOrDefault(name) / A_BED_GIVES, 0));
                break;
        }
    }

    private void keepParts(string name, int missing)
    {
        if (missing <= 0 || _recipes.of(name) is not { } way)
            return;
        foreach (var (part, count) in way.parts)
            add(Kept, part, count * ((missing + way.yield - 1) / way.yield));
    }

    /// <summary>The next workshop, and ruins that wait for their turn.</summary>
    private IEnumerable<List<(string name, int count)>> buildings() =>
        _recipes.workshops.Where(item => item.requiredLevel <= _turn.level && _turn.placedByName(item.itemName) == 0).Select(item => Price.all(item.dropRoot(), "create").ToList())
            .Concat(SensiblePlayer.around(_turn).Where(it => it.Item is { superClass: "building_base" or "factory_helper_base", produceBuild: not null } && it.Item.requiredLevel <= _turn.level).Select(it => Price.all(it.Item.dropRoot(), "produce_build").ToList()))
            .Concat(deeds.Shipment.Quay(_turn).Select(place => Price.all(place.dropRoot(), "produce_build").ToList()));

    private void want(string name, int count, int depth = 0)
    {
        int have = (int)_turn.Storage.getLong(name) + _coming.GetValueOrDefault(name), before = _wanted.GetValueOrDefault(name);
        _wanted[name] = before + count;
        int missing = Math.Min(count, before + count - have);
        if (missing <= 0 || _turn.item(name) is not { } item || _turn.variants.requiredLevel(item) > _turn.level)
            return;
        if (item.isSeed)
            add(Sow, name, (missing + A_BED_GIVES - 1) / A_BED_GIVES);
        else
            make(name, missing, depth);
    }

    private void make(string name, int missing, int depth)
    {
        if (missing <= 0 || depth > DEEPEST || _recipes.of(name) is not { } way || !WorkshopRules.isOpen(_turn, way.product))
            return;
        int times = (missing + way.yield - 1) / way.yield;
        foreach (var (part, count) in way.parts)
            want(part, count * times, depth + 1);
        add(Make, name, times);
    }

    private static void add(IDictionary<string, int> amounts, string name, int by)
    {
        if (by > 0)
            amounts[name] = (amounts.TryGetValue(name, out int before) ? before : 0) + by;
    }
}
