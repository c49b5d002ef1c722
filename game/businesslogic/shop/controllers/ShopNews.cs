using engine.core.localstorage;

namespace larkmoor.businesslogic.shop.controllers;

/// <summary>
/// What the player's level has just opened. Cards of it shine until the next level; the badges of shelves only until the player
/// has looked.
/// </summary>
public static class ShopNews
{
    /// <summary>By shelves: the level at which the player last looked.</summary>
    private const string STORE = "shop_news";

    /// <summary>After so many a thing is no longer new, unless fewer than <see cref="FEWEST"/> have come since.</summary>
    private const int RECENT_LEVELS = 3;

    /// <summary>The shop opens on the new things, so that their shelf is never bare: not even at the last level, which opens nothing.</summary>
    private const int FEWEST = 6;

    private static int level => GameContext.gameManager.userManager.player.level;
    private static LocalStorageProvider storage => GameContext.localStorageProvider;

    /// <summary>A new farm has nothing old yet.</summary>
    public static bool isNews(IShopItem item) => level > 1 && item.level == level;

    /// <param name="item">A thing of the shop.</param>
    /// <param name="isAnnounced">It is new also to who can't have it yet.</param>
    public static bool isRecent(IShopItem item, bool isAnnounced) =>
        item.level >= LarkmoorGameShopManager.instance.newSince && (isAnnounced || (level > 1 && item.level <= level));

    /// <summary>The level from which on things are new to the player.</summary>
    public static int findNewSince(IEnumerable<IShopItem> items)
    {
        int[] last = [.. items.Where(static item => item.level > 1 && item.level <= level && item.canViewInShopNow).Select(static item => item.level).OrderDescending().Take(FEWEST)];
        return Math.Min(level - RECENT_LEVELS + 1, last.LastOrDefault(level));
    }

    /// <summary>How many things on shelves that the player hasn't looked at since; null without any.</summary>
    /// <param name="department">Only there; without it in the whole shop.</param>
    /// <param name="shelf">Only on that shelf of the department.</param>
    public static string? badge(string? department = null, string? shelf = null)
    {
        if (level < 2)
            return null;
        var news = GameContext.gameManager.gameShopManager!.shopItems.Values.Where(item =>
            (department ?? tabOf(item)) == tabOf(item) && (shelf ?? item.shopSubDepartment) == item.shopSubDepartment && isNews(item)).ToList();
        int unseen = news.Count == 0 ? 0 : countUnseen(news.Where(item => item.canViewInShopNow));
        return unseen == 0 ? null : unseen.ToString(CultureInfo.InvariantCulture);
    }

    public static int countUnseen(IEnumerable<IShopItem> items)
    {
        var seen = storage.getLocalStore(STORE);
        return items.Count(item => isNews(item) && seen.getInt(shelfOf(item)) != level);
    }

    public static void markSeen(IEnumerable<IShopItem> items)
    {
        var seen = storage.getLocalStore(STORE);
        foreach (var item in items.Where(isNews))
            seen.set(shelfOf(item), level);
        storage.setLocalStore(STORE, seen);
        UIContext.currentBottomHUD?.updateBadges();
    }

    /// <summary>Pets are sold at their houses. In the shop they stand only among the new things.</summary>
    private static string? tabOf(IShopItem item) => item.shopDepartment == GameShopSubDepartments.HOME_PETS ? GameShopDepartments.NEW_ITEMS : item.shopDepartment;

    private static string shelfOf(IShopItem item) => $"{item.shopDepartment}/{item.shopSubDepartment}";
}
