namespace engine.core.managers.shop;

// What the shop has new at each level.
public abstract partial class GameShopUtils
{
    private static readonly string[] DEPARTMENTS_WITH_LEVELS = ["buildings", "common", "products", "farm", "decor", "other"];

    private Dictionary<int, Dictionary<int, int>>? itemsSplitOnLevel;

    /// <summary>By levels: the ids of the items that it opens, each with how often the shop lists it.</summary>
    public Dictionary<int, Dictionary<int, int>> getObjectsSplitOnLevel => itemsSplitOnLevel ??= splitOnLevel();

    private Dictionary<int, Dictionary<int, int>> splitOnLevel()
    {
        var levels = new Dictionary<int, Dictionary<int, int>>();
        var sold = DEPARTMENTS_WITH_LEVELS.SelectMany(name => GameContext.dynamicConfig.shopDepartments[name])
            .Select(id => ObjectManager.getMetaById(id.asInt())).Where(item => item is { shoppable: true });
        foreach (var item in sold.Concat(recipes))
        {
            if (levelOf(item) is not { } level)
                continue;
            if (!levels.TryGetValue(level, out var opened))
                levels[level] = opened = [];
            opened[item.id] = opened.GetValueOrDefault(item.id) + 1;
        }
        return levels;
    }

    /// <summary>What workshops make is never sold, and still news.</summary>
    private static IEnumerable<ItemMeta> recipes =>
        GameContext.dynamicConfig.allItemsById.Values.Where(item => item is { isProduct: true, isBuildingProduct: true, shoppable: false, requiredLevel: > 1 });

    private int? levelOf(ItemMeta item) => item.isProduct && getShowIfResult(item)
        ? item.requiredLevel
        : getRequiredLevel(item, Command.CREATE, 0, item) is < 0 and var level ? (int)-level : null;
}
