namespace engine.core.rules;

/// <summary>
/// What a player gets while variants are tried out on different players. Each player has a number per test; the
/// configuration lists the variants: of a whole section, or of single values of an item, a quest or a place.
/// </summary>
/// <param name="numberOf">The player's variant in a test; 0 for whoever is in none.</param>
public sealed class Variants(Func<string, int> numberOf)
{
    public const string ENERGY_LIMIT = "abtestenergylimit";
    public const string LEVEL_UP = "abtestlevelup";

    /// <summary>For players who are in no test.</summary>
    public static readonly Variants first = new(static _ => 0);

    /// <summary>A section that is a list holds variants; any other is the same for all.</summary>
    public Json section(string test, Json section)
    {
        if (section.isObject)
            return section;
        var own = section[numberOf(test)];
        return own.isObject ? own : section[0].isObject ? section[0] : Json.empty;
    }

    /// <summary>
    /// What the player's variant changes, out of the lists by test; empty for nothing. With several tests the first in the
    /// alphabet counts in which the player has another variant than the first one.
    /// </summary>
    public Json of(Json abtest)
    {
        if (abtest.count == 0)
            return Json.empty;
        string test = testOf([.. abtest.keys.Order(StringComparer.InvariantCulture)]);
        var own = abtest[test][numberIn(test, abtest[test].count)];
        return own.isObject ? own : Json.empty;
    }

    /// <summary>Which of several tests counts.</summary>
    /// <param name="ordered">In the order of the alphabet.</param>
    public string testOf(IReadOnlyList<string> ordered) => ordered.FirstOrDefault(name => numberOf(name) > 0, ordered[0]);

    /// <summary>The player's variant of so many; the first in place of one that there isn't.</summary>
    public int numberIn(string test, int count) => numberOf(test) is var number && number < count ? number : 0;

    public int level(ItemRecord item) => of(item.abtest).getInt("level") is > 0 and var level ? level : item.level;
    public int requiredLevel(ItemRecord item) => of(item.abtest).getInt("required_level") is > 0 and var level ? level : item.requiredLevel;

    /// <summary>Of a place or another section of the configuration.</summary>
    public int requiredLevel(Json config) => of(config["abtest"]).getInt("required_level") is > 0 and var level ? level : config.getInt("required_level");

    /// <summary>A name out of "many_costs"; none for what isn't sold for money.</summary>
    public string? paymentCost(ItemRecord item) => of(item.abtest).getText("payment_cost") is { Length: > 0 } own ? own : item.paymentCost;

    public Json objectStates(ItemRecord item) => of(item.abtest)["object_states"] is { exists: true } own ? own : item.objectStates;

    /// <summary>The drop tables by which an item is bought and shown.</summary>
    public Json dropRoot(ItemRecord item, int state = 0) => objectStates(item)[Math.Max(state, 0)]["drop"];
}
