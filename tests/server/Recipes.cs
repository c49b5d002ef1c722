using engine.core.rules.craft;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>How everything is made, as a cook has it in his head.</summary>
public sealed class Recipes
{
    private readonly Dictionary<string, Way> _ways = [];
    private readonly Dictionary<string, double> _worth = [];

    public sealed record Way(ItemRecord product, string workshop, double seconds, int yield, IReadOnlyList<(string name, int count)> parts);

    public Recipes(Turn turn)
    {
        foreach (var workshop in turn.Content.Items.byName.Values.Where(item => item.superClass == "factory_base"))
        {
            foreach (string name in workshop.craftItems.Select(made => made.asText()))
            {
                var recipe = new Recipe(turn.Item(name), workshop.itemName);
                if (recipe.exists && !_ways.ContainsKey(recipe.received))
                    _ways[recipe.received] = new(recipe.product, workshop.itemName, recipe.time() / 1000.0, Math.Max((int)WorkshopRules.yield(turn, workshop, recipe), 1), [.. recipe.root[recipe.craftKey][0]["items"][0].members.Select(part => (part.Key, (int)-part.Value.getFloat("min_quantity"))).Where(part => part.Item2 > 0)]);
            }
        }
        foreach (var item in turn.Content.Items.byName.Values)
            _worth[item.itemName] = Price.of(item.dropRoot(), "sell", "coins");
        workshops = [.. turn.Content.Items.byName.Values.Where(item => item is { superClass: "factory_base", shoppable: true })];
    }

    /// <summary>All that the shop has.</summary>
    public IReadOnlyList<ItemRecord> workshops { get; }

    public Way? of(string name) => _ways.GetValueOrDefault(name);
    public IEnumerable<Way> all => _ways.Values;

    /// <summary>Coins that somebody from the village pays for one.</summary>
    public double worth(string name) => _worth.GetValueOrDefault(name);

    /// <summary>What they would pay for all that went into it, as it came from field and stable.</summary>
    public double raw(string name) => of(name) is { } way ? way.parts.Sum(part => part.count * raw(part.name)) / way.yield : worth(name);
}
