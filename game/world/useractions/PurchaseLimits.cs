namespace larkmoor.world.useractions;

/// <summary>Whether a row of purchases goes on after the next one.</summary>
internal static class PurchaseLimits
{
    private static IFarmFacts farm => FarmFacts.instance;

    /// <summary>The copy that is about to be placed is the last one.</summary>
    public static bool isReachedWithNext(ItemMeta meta) => !farm.isMakingMaps
        && ((meta.limited != 0 && Limits.totalCountEverywhere(farm, meta) + 1 >= meta.limited)
            || (meta.pseudoLimited != 0 && farm.boughtOf(meta) + 1 >= meta.pseudoLimited)
            || (Limits.isLimitedByType(meta) && Limits.placedOfType(farm, meta) + 1 >= Limits.typeLimit(farm, meta)));

    /// <summary>The copy after the next one costs the same.</summary>
    public static bool keepsItsPrice(ItemMeta meta, string command)
    {
        int owned = WorldObjectsManager.instance.getWorldObjectsCountByTypeId(meta.id.ToString());
        var shop = GameContext.gameShopUtils;
        return shop.getPreprocessedAction(meta, command, owned + 1) == shop.getPreprocessedAction(meta, command, owned + 2);
    }
}
