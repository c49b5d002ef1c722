using System.Globalization;
using engine.core.rules.cycle;

namespace engine.core.rules;

/// <summary>How many of an item, or of a kind of object, a player may have, and how many there are.</summary>
public static class Limits
{
    // ---- counting ----

    /// <summary>The stages that a building still grows through, nearest first. Stages that lead back to one already seen end the list.</summary>
    public static List<ItemRecord> futureStages(IFarmFacts farm, ItemRecord item)
    {
        var stages = new List<ItemRecord>();
        for (var at = item; at is { needCountProduce: true, produceBuild.Length: > 0 };)
        {
            var next = farm.item(at.produceBuild);
            if (next == null || next.id == item.id || stages.Contains(next))
                break;
            stages.Add(next);
            at = next;
        }
        return stages;
    }

    public static int countWithFutureStages(IFarmFacts farm, ItemRecord item) =>
        placed(farm, item) + futureStages(farm, item).Sum(stage => placed(farm, stage));

    /// <summary>All that counts as this item: itself, its equivalent, its further types and its later stages, and what is being created right now.</summary>
    public static int totalCount(IFarmFacts farm, ItemRecord item, bool withCreations = true, bool withStages = true) =>
        totalCount(farm, item, farm.placed, withCreations, withStages);

    /// <summary>The same on all locations together, as limits count: an island isn't another farm.</summary>
    public static int totalCountEverywhere(IFarmFacts farm, ItemRecord item) => totalCount(farm, item, key => everywhere(farm, key), true, true);

    private static int everywhere(IFarmFacts farm, string key) => farm.placed(key) + farm.placedElsewhere(key);

    private static int totalCount(IFarmFacts farm, ItemRecord item, Func<string, int> placed, bool withCreations, bool withStages)
    {
        int total = count(item);
        if (withStages)
            total += futureStages(farm, item).Sum(count);
        return total;

        int count(ItemRecord one)
        {
            int found = own(one);
            if (one.equivalent is { Length: > 0 } && farm.item(one.equivalent) is { } equivalent)
                found += own(equivalent);
            return found + (one.objectTypes ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Sum(placed);
        }

        int own(ItemRecord one) => placed(keyOf(one)) + (withCreations ? farm.beingCreated(one.itemName) : 0);
    }

    /// <summary>The number for "create": the copies there are, and the one that is wanted.</summary>
    public static int instanceCount(IFarmFacts farm, ItemRecord? item) => item == null ? 1 : countWithFutureStages(farm, item) + 1;

    private static int placed(IFarmFacts farm, ItemRecord item) => farm.placed(keyOf(item));

    private static string keyOf(ItemRecord item) => item.id.ToString(CultureInfo.InvariantCulture);

    // ---- limits of a kind of object ----

    public static bool isLimitedByType(ItemRecord item) =>
        item.objectTypeLimit.has("union_buff_dependency") || item.objectTypeLimit["count"].count > 0;

    /// <summary>The limit at the player's level, or by the clan's improvement; 0 without one.</summary>
    public static int typeLimit(IFarmFacts farm, ItemRecord item)
    {
        string improvement = item.objectTypeLimit.getText("union_buff_dependency");
        if (improvement != "")
            return farm.clanEffect(improvement);
        int limit = 0;
        foreach (var (level, count) in steps(item))
        {
            if (level > farm.level)
                break;
            limit = count + clanBonus(farm, item);
        }
        return limit;
    }

    /// <summary>The next level that raises the limit, and the limit from then on; none when it rises no more.</summary>
    public static (int level, int count)? nextTypeLimit(IFarmFacts farm, ItemRecord item)
    {
        foreach (var (level, count) in steps(item))
        {
            if (level > farm.level)
                return (level, count + clanBonus(farm, item));
        }
        return null;
    }

    public static int placedOfType(IFarmFacts farm, ItemRecord item) => everywhere(farm, item.objectTypeLimit.getText("name"));

    /// <summary>What a clan adds to the limit of animals and fruit trees.</summary>
    public static int clanBonus(IFarmFacts farm, ItemRecord item) => FarmCycle.of(item)?.clanSkill is { } skill ? farm.clanEffect(skill) : 0;

    private static IEnumerable<(int level, int count)> steps(ItemRecord item)
    {
        foreach (var entry in item.objectTypeLimit["count"])
        {
            string[] pair = entry.asText().Split(',');
            yield return (int.Parse(pair[0], CultureInfo.InvariantCulture), int.Parse(pair[1], CultureInfo.InvariantCulture));
        }
    }

    // ---- may another one be made? ----

    /// <summary>How many of so many pieces are still sold to the player.</summary>
    public static long stillSold(IFarmFacts farm, ItemRecord item, long asked) => item.pseudoLimited > 0 ? Math.Min(asked, item.pseudoLimited - farm.boughtOf(item)) : asked;

    /// <summary>What shops and tools ask before they offer an item: no further one fits.</summary>
    public static bool isReached(IFarmFacts farm, ItemRecord item) => !farm.isMakingMaps
        && ((isLimitedByType(item) && placedOfType(farm, item) >= typeLimit(farm, item))
            || (item.limited != 0 && totalCountEverywhere(farm, item) >= item.limited));

    /// <summary>What forbids a creation that is under way. It counts itself, so the last one allowed just reaches the limit.</summary>
    public static IEnumerable<Shortage> onCreate(IFarmFacts farm, ItemRecord item)
    {
        if (farm.isMakingMaps)
            yield break;
        if (item.limited != 0 && totalCountEverywhere(farm, item) is var total && total > item.limited)
        {
            yield return new Shortage(Shortage.LIMIT_IS_REACHED, item, item.limited, total);
        }
        else if (item.pseudoLimited != 0 && farm.boughtOf(item) is var bought && bought >= item.pseudoLimited)
        {
            yield return new Shortage(Shortage.PSEUDO_LIMIT_IS_REACHED, item, item.pseudoLimited, bought);
        }
        else if (item.dependencyObjectType != 0 && !farm.isDependencyMet(item))
            yield return new Shortage(Shortage.NEED_DEPENDENCY_OBJECT, farm.item(item.dependencyObjectType) ?? item, 1, 0);
        if (isLimitedByType(item) && placedOfType(farm, item) is var placed && typeLimit(farm, item) is var limit && placed >= limit)
            yield return new Shortage(Shortage.LIMIT_IS_REACHED, item, limit, placed);
    }
}
