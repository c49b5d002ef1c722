namespace engine.core.rules.craft;

/// <summary>How long a workshop's line may be, what a further place costs, and what hurrying costs.</summary>
public static class WorkshopRules
{
    // Figures, to which features may add.
    public const string SLOTS = "add_craft_slot_buff";
    public const string TIME = "craft_buff";
    public const string EXCHANGES = "exchanges";

    public const string IMPROVE_SLOT = "improve_slot";
    public const string IMPROVE_BY_VIDEO = "improve_by_video";

    /// <summary>How the price lists of further places begin.</summary>
    public const string IMPROVE_INDICATOR = "improve_";

    private const int SECONDS_A_UNIT = 60;

    /// <summary>The price lists of bought places, one after the other.</summary>
    private static readonly string[] IMPROVE_ACTIONS_POSTFIX = ["x4", "x5", "x6", "x7", "x8", "x9", "x10"];

    /// <summary>Small workshops sell their third place already.</summary>
    private static readonly string[] IMPROVE_SMALL_POSTFIX = ["x3", .. IMPROVE_ACTIONS_POSTFIX];

    /// <summary>Products are made there, one after the other. What a workshop is stands in its record, whatever its class is called.</summary>
    public static bool hasLine(ItemRecord item) => item.productsInCraft > 0;

    /// <summary>Under which products keep their recipes for a workshop: its own name, unless several of its kind share one.</summary>
    public static string markerOf(ItemRecord workshop) => string.IsNullOrEmpty(workshop.factoryTag) ? workshop.itemName : workshop.factoryTag;

    public static long time(IFarmFacts farm, Recipe recipe) => recipe.time(farm.factor(TIME));

    // ---- places ----

    /// <param name="bought">Places that the player has bought for this workshop.</param>
    /// <param name="timeLimited">Places that he has for a while.</param>
    public static int lineSize(IFarmFacts farm, ItemRecord workshop, int bought, int timeLimited) =>
        workshop.minQueue + bought + (int)farm.added(SLOTS) + timeLimited;

    /// <summary>The names of its price lists for further places.</summary>
    public static IReadOnlyList<string> improvePostfixes(ItemRecord workshop) =>
        workshop.dropRoot().has(IMPROVE_INDICATOR + IMPROVE_SMALL_POSTFIX[0]) ? IMPROVE_SMALL_POSTFIX : IMPROVE_ACTIONS_POSTFIX;

    /// <summary>There is another place to buy, and it has a price.</summary>
    public static bool canImprove(IFarmFacts farm, ItemRecord workshop, int bought, int timeLimited) =>
        lineSize(farm, workshop, bought, timeLimited) < workshop.maxImproves && bought < improvePostfixes(workshop).Count;

    /// <summary>The price list of the next place; only for a workshop that can have one.</summary>
    public static string improveKey(ItemRecord workshop, int bought) => IMPROVE_INDICATOR + improvePostfixes(workshop)[bought];

    // ---- products ----

    /// <summary>The player's level is high enough for it.</summary>
    public static bool isOpen(IFarmFacts farm, ItemRecord product) => Conditions.levelFor(farm, product) <= farm.level;

    /// <summary>How much of the product is collected when the recipe was made once.</summary>
    public static float yield(IFarmFacts farm, ItemRecord workshop, Recipe recipe)
    {
        var request = new DropRequest(recipe.root, recipe.collectKey) { producer = workshop, includeRandom = false };
        string received = recipe.received;
        return new DropRules<Reward>(farm, static item => new Reward(item)).collect(request).Find(gain => gain.item.itemName == received)?.requiredQuantity ?? 0;
    }

    public static int quantity(IFarmFacts farm, ItemRecord workshop, ICraftSlot slot) => (int)(yield(farm, workshop, slot.recipe) * slot.times);

    /// <summary>With what lies in the barn and what the line will give, the player has all that he may have of it.</summary>
    public static bool isLimitReached(IFarmFacts farm, ItemRecord workshop, ItemRecord product, IEnumerable<ICraftSlot> line) =>
        product.limited >= 1
        && farm.stored(product) + line.Where(slot => slot.recipe.product.id == product.id).Sum(slot => quantity(farm, workshop, slot)) >= product.limited;

    // ---- exchanging ----

    /// <summary>How often a day a post gives the product; the player's rank may add to it.</summary>
    public static int exchangesPerDay(IFarmFacts farm, Recipe recipe) => recipe.exchangesPerDay + (int)farm.added(EXCHANGES);

    public static bool mayExchange(IFarmFacts farm, Recipe recipe, int today) => recipe.isUnlimited || today < exchangesPerDay(farm, recipe);

    // ---- hurrying ----

    /// <summary>How often the unit price is paid: for each minute begun.</summary>
    public static long speedUpUnits(long secondsLeft) => (Math.Max(secondsLeft, 0) + SECONDS_A_UNIT - 1) / SECONDS_A_UNIT;
}
