namespace larkmoor.businesslogic.shop.controllers;

/// <summary>In which order the cards of a shelf stand.</summary>
public static class ShopShelf
{
    /// <summary>As the configuration sorts them; those of the same place by the level that opens them.</summary>
    public static List<IShopItem> sort(IEnumerable<IShopItem> items) =>
        [.. items.OrderBy(item => item.sortOrder).ThenBy(item => lockLevel(item) ?? item.level)];

    /// <summary>What can be had first, in its place, and of one place the latest; then what is still locked, by the level that opens it.</summary>
    public static List<IShopItem> sortOpenFirst(IEnumerable<IShopItem> items) =>
    [
        .. items.OrderBy(item => item.resError != null).ThenBy(item => item.resError is null ? item.sortOrder : lockLevel(item) ?? item.meta.requiredLevel)
            .ThenByDescending(item => item.resError is null ? item.meta.requiredLevel : 0),
    ];

    /// <summary>
    /// Decorations: cheap ones first, one for coins and one for gems by turns, so that both purses find something on every
    /// page. What a later level opens comes last.
    /// </summary>
    public static List<IShopItem> sortDecor(IEnumerable<IShopItem> items)
    {
        var all = items.ToList();
        var locked = all.Where(item => lockLevel(item) != null).OrderBy(lockLevel).ThenBy(price).ThenBy(item => item.sortOrder);
        var piles = all.Where(item => lockLevel(item) == null && item.itemRequirements?.getFirstMoneyCost() != null)
            .GroupBy(item => item.itemRequirements!.getFirstMoneyCost()!.meta!.sortOrder).OrderBy(pile => pile.Key)
            .Select(pile => pile.OrderBy(price).ThenBy(item => item.isFreeAfford ? 0 : 1).ThenBy(item => item.sortOrder).ToList()).ToList();
        int highest = piles.Count == 0 ? 0 : piles.Max(pile => pile.Count);
        return [.. Enumerable.Range(0, highest).SelectMany(place => piles.Where(pile => place < pile.Count).Select(pile => pile[place])), .. locked];
    }

    private static long? lockLevel(IShopItem item) =>
        item.resError is { meta.itemName: "level" } error ? error.requiredErrorQuantity : null;

    private static float price(IShopItem item) => -(item.itemRequirements?.getFirstMoneyCost()?.requiredQuantity ?? 0);
}
