using engine.core.rules.cycle;
using engine.core.rules.orders;

namespace larkmoor.server;

/// <summary>Something that somebody may ask this player for, and the coins that one piece brings in the village.</summary>
sealed record Good(ItemRecord Item, long Pay)
{
    /// <summary>What this player can bring: it lies in his barn, or something on his farm gives it. Wood and stone he needs himself.</summary>
    public static List<Good> All(Turn turn)
    {
        var farm = turn.Farm.Map.On(0).Select(it => it.Item).Distinct().ToList();
        bool hasBeds = farm.Exists(item => FarmCycle.of(item) is BedCycle);
        var stored = turn.Store("storage", 0);
        var known = farm.Select(item => item.shopProduct).OfType<string>().Concat(stored.keys).ToHashSet();
        if (hasBeds) known.UnionWith(turn.Content.Items.byName.Values.Where(item => item.isSeed && turn.variants.requiredLevel(item) <= turn.level).Select(item => item.itemName));
        turn.AddMakeable(known);
        return
        [
            .. from name in known.Order(StringComparer.Ordinal)
               let item = turn.item(name)
               where item is { pseudoItem: true, isBaseMaterial: false }
               let pay = PayFor(turn, item)
               where pay > 0
               select new Good(item, pay),
        ];
    }

    /// <summary>What has no price is never asked for.</summary>
    static long PayFor(Turn turn, ItemRecord item)
    {
        var list = turn.variants.dropRoot(item)[OrderRules.SELL];
        return list.isArray && list.Any(drop => drop["items"].Any(items => items[item.itemName].getInt("min_quantity") < 0))
            ? list.Sum(drop => drop["items"].Sum(items => items["coins"].getLong("min_quantity"))) : 0;
    }
}
