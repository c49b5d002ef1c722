/*
 * Works out which products this workshop offers, with what each takes, gives and how long it
 * lasts. Names listed in the meta become products, are filtered and sorted by level, and then pass
 * through getItemsDataArray, which cuts the list off after the next level that opens something.
 * Craft and collect names, both built on craftMarker, select the matching part of a product's drop
 * root. Parts of a relic take the same way, only from another source.
 */
using engine.core.rules.craft;
using larkmoor.businesslogic.factory.models;
using larkmoor.businesslogic.relics.models;

namespace larkmoor.gameobjects.objects;

// What it can make, and what that takes and gives.
public partial class FactoryBase
{
    /// <summary>From here on a level is only for things that nobody reaches.</summary>
    private const int UNREACHABLE_LEVEL = 1000;

    /// <summary>The name under which products keep their recipes for this place.</summary>
    protected virtual string craftMarker => WorkshopRules.markerOf(meta);

    public virtual string get_craft_name => CRAFT_INDICATOR + craftMarker;
    public virtual string get_collect_name => COLLECT_INDICATOR + craftMarker;
    public float craftableTimeMultiplier => farm.factor(WorkshopRules.TIME);

    public Recipe recipeOf(ItemMeta product) => new(product, craftMarker);

    /// <summary>Milliseconds.</summary>
    public long getCraftableTime(ItemMeta product) => WorkshopRules.time(farm, recipeOf(product));

    public ResourceRequirements getRewardsByCraftItem(ItemMeta product) => rewards.collectAllRequirements(product.dropRoot(), get_collect_name, meta);

    public ResourceRequirements getIngredientByCraftItem(ItemMeta product) => rewards.collectAllRequirements(product.dropRoot(), get_craft_name, meta);

    public bool isItemLimitReached(ItemMeta product) => WorkshopRules.isLimitReached(farm, meta, product, items);

    public virtual bool canProduce(int productId) => GameContext.gameShopUtils.getFactoryProduceItem(typeId, productId);

    // ---- the list of recipes ----

    public virtual List<FactoryBaseRecipeData> factoryCraftItemsData
    {
        get
        {
            var shop = GameContext.gameShopUtils;
            // A name that leads to no ItemMeta drops out in OfType, so the sort and the recipes
            // below never meet a null.
            List<ItemMeta> products =
            [
                .. meta.craftItems.Select(name => ObjectManager.getMetaByName(name.asText())).OfType<ItemMeta>()
                    .Where(item => shop.getShowIfResult(item) || shop.isNeededByBuildingResult(item)),
            ];
            // Must come before getItemsDataArray, which takes the first level above the player's
            // as the next one and so relies on ascending levels.
            products.Sort(sortFactoryRecipeHelper);
            return getItemsDataArray(products);
        }
    }

    /// <summary>The parts of a relic that are made here and are still missing.</summary>
    public List<FactoryBaseRecipeData> getRelicsCraftData(ItemMeta relic)
    {
        // What creating the relic costs are its negative rewards; the sign is turned round for
        // RelicItem, and only parts with a recipe for this workshop and room under their limit go
        // on.
        List<ItemMeta> parts =
        [
            .. rewards.collectAllRequirements(relic.dropRoot(), Command.CREATE).getNegativeRewardsArray()
                .Where(part => new RelicItem(part.meta!.itemName, (long)-part.requiredQuantity).isActive)
                .Select(part => part.meta!)
                .Where(part => part.dropRoot().has(get_craft_name) && !isItemLimitReached(part) && GameContext.gameShopUtils.getShowIfResult(part)),
        ];
        parts.Sort(sortFactoryRecipeHelper);
        return getItemsDataArray(parts);
    }

    /// <summary>All that the player may make, and what the next level opens.</summary>
    public virtual List<FactoryBaseRecipeData> getItemsDataArray(List<ItemMeta> products)
    {
        int level = farm.level;
        int? next = null;
        var shown = new List<FactoryBaseRecipeData>();
        foreach (var product in products)
        {
            int needed = levelOf(product);
            // Only the first level above the player's is kept. At level 5, products of levels 3,
            // 7, 7 and 9 set next to 7: the 3 and both 7s are shown, the 9 is not. A negative
            // level is never shown.
            if (needed > level && needed < UNREACHABLE_LEVEL)
                next ??= needed;
            if (needed == next || (needed >= 0 && needed <= level))
                shown.Add(new(false, product, getRewardsByCraftItem(product), getIngredientByCraftItem(product), getCraftableTime(product), needed));
        }
        // The list is ordered anew for display: false sorts before true, so entries locked by an
        // unlock go last, then required level and name decide.
        shown.Sort(sortFactoryRecipeDataHelper);
        return shown;
    }

    private static int levelOf(ItemMeta product) => GameContext.gameShopUtils.correctActiveEventLevel(product);

    /// <summary>
    /// The id breaks ties between products of one level, since List.Sort does not keep equal
    /// elements in their order.
    /// </summary>
    public int sortFactoryRecipeHelper(ItemMeta one, ItemMeta other) => (levelOf(one), one.id).CompareTo((levelOf(other), other.id));

    public int sortFactoryRecipeDataHelper(FactoryBaseRecipeData one, FactoryBaseRecipeData other)
    {
        int order = (one.IsLockedByUnlock, one.itemMeta!.requiredLevel).CompareTo((other.IsLockedByUnlock, other.itemMeta!.requiredLevel));
        return order != 0 ? order : string.Compare(one.itemMeta.itemName, other.itemMeta.itemName, StringComparison.InvariantCulture);
    }
}
