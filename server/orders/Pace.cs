using engine.core.rules.craft;
using engine.core.rules.cycle;

namespace larkmoor.server;

/// <summary>
/// How soon a player can have goods if he sets about it now, in minutes: what lies in his barn, what his beds, animals and trees
/// give, and what his workshops make of it.
/// </summary>
public sealed class Pace
{
    public const double Never = double.PositiveInfinity;

    const int Deepest = 4;

    readonly Turn turn;

    /// <summary>The barn at home, wherever the player is.</summary>
    readonly Json barn;
    readonly int beds;
    readonly Dictionary<string, List<(double Minutes, long Count)>> coming = [];
    readonly Dictionary<string, (double Minutes, long Count)> rounds = [];
    readonly Dictionary<string, (Recipe Recipe, double Busy, double Yield)> recipes = [];
    readonly Dictionary<(string, long, int), double> known = [];

    public Pace(Turn turn)
    {
        this.turn = turn;
        barn = turn.Store("storage", 0);
        foreach (var it in turn.Farm.Map.On(0))
        {
            double left = it.Deadline is { } end ? Math.Max(end - turn.Now, 0) / 60_000.0 : 0;
            switch (it.Item.superClass)
            {
                case "garden_bed_base":
                    beds++;
                    if (it.State is BedCycle.GROW or BedCycle.COMPLETED && turn.item(it.Extra) is { } crop) Comes(crop.itemName, left, Gain(crop.dropRoot(1), crop.itemName));
                    break;
                case "animal_base" when !it.Item.isChild:
                    Gives(it, AnimalCycle.COMPLETED, it.State == AnimalCycle.WAIT ? Length(it, AnimalCycle.PROCESSING) : left, Length(it, AnimalCycle.PROCESSING));
                    break;
                case "fruit_tree_base" when it.State != TreeCycle.WIZENED:
                    Gives(it, TreeCycle.COMPLETE, left + (it.State < TreeCycle.PROCESSING ? Length(it, TreeCycle.PROCESSING) : 0), Length(it, TreeCycle.PROCESSING));
                    break;
                case "pick_decor_base":
                    Gives(it, DecorCycle.WAIT, left, Length(it, DecorCycle.PREPARING));
                    break;
                case "factory_base":
                    Bakes(new Workshop(turn, it));
                    break;
            }
        }
    }

    static double Length(MapObject it, int state) => it.Item.stageTime(state) / 60_000.0;
    static long Gain(Json root, string name) => root["pick"].Sum(list => list["items"].Sum(items => items[name].getLong("min_quantity")));

    void Comes(string name, double minutes, long count)
    {
        if (count <= 0) return;
        if (!coming.TryGetValue(name, out var times)) coming[name] = times = [];
        times.Add((minutes, count));
    }

    void Gives(MapObject it, int ripe, double first, double round)
    {
        string name = it.Item.shopProduct ?? it.Item.pickTooltip ?? "";
        long count = Gain(it.Item.dropRoot(ripe), name);
        if (count <= 0) return;
        Comes(name, first, count);
        rounds[name] = (round, rounds.GetValueOrDefault(name).Count + count);
    }

    void Bakes(Workshop workshop)
    {
        double busy = 0;
        foreach (var slot in workshop.Line)
        {
            if (!slot.isFinished) busy = slot.deadline is { } end ? Math.Max(end - turn.Now, 0) / 60_000.0 : busy + Length(slot.recipe);
            Comes(slot.recipe.received, slot.isFinished ? 0 : busy, WorkshopRules.quantity(turn, workshop.Item, slot));
        }
        if (!workshop.HasRoom) busy = Math.Max(busy, 1);
        foreach (string name in workshop.Item.craftItems.Select(product => product.asText()))
        {
            if (turn.item(name) is { } product && WorkshopRules.isOpen(turn, product) && new Recipe(product, workshop.Item.itemName) is { exists: true } recipe)
                recipes.TryAdd(recipe.received, (recipe, busy, Math.Max(WorkshopRules.yield(turn, workshop.Item, recipe), 1)));
        }
    }

    double Length(Recipe recipe) => WorkshopRules.time(turn, recipe) / 60_000.0;

    public bool IsInBarn(ItemRecord item) => barn.getLong(item.itemName) > 0;

    public double Minutes(ItemRecord item, long count) => Minutes(item.itemName, count, 0);

    /// <summary>The same, if what lies in the barn doesn't count.</summary>
    public double Anew(ItemRecord item, long count) => Minutes(item.itemName, count + barn.getLong(item.itemName), 0);

    /// <summary>What one bed gives.</summary>
    public static long Harvest(ItemRecord seed) => Math.Max(Gain(seed.dropRoot(1), seed.itemName), 1);

    double Minutes(string name, long count, int depth)
    {
        long missing = count - barn.getLong(name);
        if (missing <= 0) return 0;
        if (depth > Deepest) return Never;
        if (known.TryGetValue((name, count, depth), out double found)) return found;
        known[(name, count, depth)] = Never; // whoever needs himself never begins
        return known[(name, count, depth)] = Math.Min(Math.Min(Waiting(name, missing), Growing(name, missing)), Making(name, missing, depth));
    }

    /// <summary>What is on its way; after that all who gave it give it again.</summary>
    double Waiting(string name, long missing)
    {
        double last = 0;
        foreach (var (minutes, count) in coming.GetValueOrDefault(name, []).OrderBy(time => time.Minutes))
        {
            last = minutes;
            if ((missing -= count) <= 0) return last;
        }
        return rounds.TryGetValue(name, out var round) ? last + (missing + round.Count - 1) / round.Count * round.Minutes : Never;
    }

    double Growing(string name, long missing)
    {
        if (beds == 0 || turn.item(name) is not { isSeed: true } seed || turn.variants.requiredLevel(seed) > turn.level) return Never;
        long harvest = Harvest(seed) * beds;
        return (missing + harvest - 1) / harvest * seed.stageTime(0) / 60_000.0;
    }

    double Making(string name, long missing, int depth)
    {
        if (!recipes.TryGetValue(name, out var way)) return Never;
        long times = (long)Math.Ceiling(missing / way.Yield);
        double parts = way.Recipe.root[way.Recipe.craftKey][0]["items"][0].members.Where(part => part.Key is not ("coins" or "level") && part.Value.getInt("min_quantity") < 0)
            .Select(part => Minutes(part.Key, -part.Value.getLong("min_quantity") * times, depth + 1)).DefaultIfEmpty(0).Max();
        return Math.Max(parts, way.Busy) + times * Length(way.Recipe);
    }
}
