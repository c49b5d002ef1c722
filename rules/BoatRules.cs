namespace engine.core.rules;

/// <summary>The hold of the player's boat: what goes into it, and how it grows.</summary>
public static class BoatRules
{
    public const string BOAT = "boat_building";

    /// <summary>What potions add to its room.</summary>
    public const string CAPACITY = "boat_capacity_buff";

    public static Json upgrade(Json settings, int level) => settings["boat_settings"]["upgrades"][level];

    public static int highestLevel(Json settings) => settings["boat_settings"]["upgrades"].count - 1;

    /// <summary>In weight. It doesn't matter where the boat lies.</summary>
    public static int capacity(IFarmFacts farm, int level) => upgrade(farm.gameSettings, level).getInt("barn_size") + (int)farm.added(CAPACITY);

    /// <summary>It comes along to every place that its record names, for those who may sail it.</summary>
    public static bool mayBeUsed(IFarmFacts farm, int requiredLevel, int requiredTask) =>
        farm.level >= requiredLevel && (requiredTask < 1 || farm.isQuestCompleted(requiredTask));

    /// <summary>Whether all of it lies in the barn, or else in the shed. Nothing is taken from both.</summary>
    public static bool? isInBarn(long inBarn, long inShed, long wanted) => inBarn >= wanted ? true : inShed >= wanted ? false : null;

    /// <summary>How many of one kind still fit.</summary>
    public static int fitting(ItemRecord item, long quantity, long free) => free < 0 ? 0 : (int)(item.weight > 0 ? Math.Min(quantity, free / item.weight) : quantity);

    /// <summary>As much as fits, the heaviest first.</summary>
    /// <returns>Quantities by the numbers of the items.</returns>
    public static Dictionary<int, int> pack(IEnumerable<(ItemRecord item, long quantity)> goods, long free)
    {
        var packed = new Dictionary<int, int>();
        foreach (var (item, quantity) in goods.OrderByDescending(one => one.item.weight))
        {
            // With no room left not even a feather goes aboard after the first.
            int count = item.weight == 0 && free == 0 ? (int)Math.Min(quantity, 1) : fitting(item, quantity, free);
            if (count < 1)
                continue;
            packed[item.id] = count;
            free -= count * item.weight;
        }
        return packed;
    }
}
