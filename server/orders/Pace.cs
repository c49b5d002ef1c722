/*
 * On construction it walks map 0 once, noting what is due and when, what recurs, and which recipes
 * the workshops offer and how long their lines are busy. Minutes answers from these notes: 0 when
 * the barn covers the count, otherwise the quickest of Waiting, Growing and Making. Making calls
 * Minutes again for each ingredient, one level deeper. Results are cached and delays count from
 * the moment of construction, so an instance describes one state of the farm.
 */
using engine.core.rules.craft;
using engine.core.rules.cycle;

namespace larkmoor.server;

/// <summary>
/// How soon a player can have goods if he sets about it now, in minutes: what lies in his barn, what his beds, animals and trees
/// give, and what his workshops make of it.
/// </summary>
public sealed class Pace
{
    /// <summary>
    /// Infinity loses in Math.Min and survives Math.Max and addition, so one unobtainable
    /// ingredient rules out its recipe without a special check.
    /// </summary>
    public const double Never = double.PositiveInfinity;

    const int Deepest = 4;

    readonly Turn turn;

    /// <summary>The barn at home, wherever the player is.</summary>
    readonly Json barn;
    readonly int beds;
    readonly Dictionary<string, List<(double Minutes, long Count)>> coming = [];
    readonly Dictionary<string, (double Minutes, long Count)> rounds = [];
    readonly Dictionary<string, (Recipe Recipe, double Busy, ItemRecord Workshop)> recipes = [];
    readonly Dictionary<Recipe, float> yields = [];
    /// <summary>
    /// Depth belongs to the key because the same request may still be solvable near the top and be
    /// cut off further down.
    /// </summary>
    readonly Dictionary<(string, long, int), double> known = [];

    public Pace(Turn turn)
    {
        this.turn = turn;
        barn = turn.Store("storage", 0);
        foreach (var it in turn.Farm.Map.On(0))
        {
            var cycle = FarmCycle.of(it.Item);
            if (cycle is BedCycle) beds++;
            if (cycle?.brings(turn, it.At(turn.Now)) is { } yield) Gives(yield);
            if (WorkshopRules.hasLine(it.Item) && !ResearchRules.isHouse(it.Item)) Bakes(new Workshop(turn, it));
        }
    }

    void Comes(string name, double minutes, long count)
    {
        if (count <= 0) return;
        if (!coming.TryGetValue(name, out var times)) coming[name] = times = [];
        times.Add((minutes, count));
    }

    void Gives(Yield yield)
    {
        Comes(yield.product, yield.wait / 60_000.0, yield.count);
        // Counts add up over all givers of a product: two that give 3 each make a round of 6.
        // Without a round there is no entry, and Waiting ends with what is already due.
        if (yield.round > 0) rounds[yield.product] = (yield.round / 60_000.0, rounds.GetValueOrDefault(yield.product).Count + yield.count);
    }

    void Bakes(Workshop workshop)
    {
        double busy = 0;
        foreach (var slot in workshop.Line)
        {
            // A slot with a deadline sets the time left; one without is queued behind it and adds
            // its length. With 5 minutes left and a queued recipe of 10, goods come at 5 and 15.
            if (!slot.isFinished) busy = slot.deadline is { } end ? Math.Max(end - turn.Now, 0) / 60_000.0 : busy + Length(slot.recipe);
            Comes(slot.recipe.received, slot.isFinished ? 0 : busy, (int)(YieldOf(slot.recipe, workshop.Item) * slot.times));
        }
        // A full line delays new work by at least a minute, even if all its slots are finished.
        if (!workshop.HasRoom) busy = Math.Max(busy, 1);
        foreach (string name in workshop.Item.craftItems.Select(product => product.asText()))
        {
            if (turn.item(name) is { } product && WorkshopRules.isOpen(turn, product) && new Recipe(product, workshop.Item.itemName) is { exists: true } recipe)
                recipes.TryAdd(recipe.received, (recipe, busy, workshop.Item));
        }
    }

    double Length(Recipe recipe) => WorkshopRules.time(turn, recipe) / 60_000.0;

    float YieldOf(Recipe recipe, ItemRecord workshop) => yields.TryGetValue(recipe, out float known) ? known : yields[recipe] = WorkshopRules.yield(turn, workshop, recipe);

    public bool IsInBarn(ItemRecord item) => barn.getLong(item.itemName) > 0;

    public double Minutes(ItemRecord item, long count) => Minutes(item.itemName, count, 0);

    /// <summary>The same, if what lies in the barn doesn't count.</summary>
    public double Anew(ItemRecord item, long count) => Minutes(item.itemName, count + barn.getLong(item.itemName), 0);

    /// <summary>What one bed gives.</summary>
    public static long Harvest(ItemRecord seed) => Math.Max(BedCycle.harvest(seed), 1);

    double Minutes(string name, long count, int depth)
    {
        long missing = count - barn.getLong(name);
        if (missing <= 0) return 0;
        // Checked after the barn, so an ingredient five levels down still counts if it is in
        // stock.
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
        // Rounds are rounded up: 5 missing at 2 a round take 3 rounds after the last delivery.
        return rounds.TryGetValue(name, out var round) ? last + (missing + round.Count - 1) / round.Count * round.Minutes : Never;
    }

    double Growing(string name, long missing)
    {
        if (beds == 0 || turn.item(name) is not { isSeed: true } seed || turn.variants.requiredLevel(seed) > turn.level) return Never;
        long harvest = Harvest(seed) * beds;
        // All beds are taken as sown together: 4 beds giving 3 each cover 20 missing in 2 sowings.
        return (missing + harvest - 1) / harvest * seed.stageTime(0) / 60_000.0;
    }

    double Making(string name, long missing, int depth)
    {
        if (!recipes.TryGetValue(name, out var way)) return Never;
        long times = (long)Math.Ceiling(missing / (double)Math.Max(YieldOf(way.Recipe, way.Workshop), 1));
        // Ingredients have negative quantities: -2 for 3 batches asks for 6. They are awaited side
        // by side, so the slowest decides.
        double parts = way.Recipe.root[way.Recipe.craftKey][0]["items"][0].members.Where(part => part.Key is not ("coins" or "level") && part.Value.getInt("min_quantity") < 0)
            .Select(part => Minutes(part.Key, -part.Value.getLong("min_quantity") * times, depth + 1)).DefaultIfEmpty(0).Max();
        // Waiting for ingredients and for the line overlap; the batches then run one after
        // another.
        return Math.Max(parts, way.Busy) + times * Length(way.Recipe);
    }
}
