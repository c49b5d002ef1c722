/*
 * Fits the general shop to the farm: it makes the farm's own kinds of shop items, orders the
 * sub-departments and tells from which level on items count as new. That level is remembered in
 * _new and worked out again only when the player's level or location has changed.
 */
using engine.core.managers.location;
using larkmoor.businesslogic.shop.models;

namespace larkmoor.businesslogic.shop.controllers;

/// <summary>The farm's shop.</summary>
public sealed class LarkmoorGameShopManager : GameShopManager
{
    /// <summary>Names that aren't here stand with those at 0.</summary>
    private static readonly Dictionary<string, int> SUB_DEPARTMENTS_ORDER = new()
    {
        ["common"] = -1, ["crops"] = 0, ["animals"] = 1, ["trees"] = 2,
        ["gold"] = 0, ["coins"] = 1, ["offers"] = 2, ["nature"] = 1,
        ["energy"] = -6, ["chests"] = -5, ["adventures"] = -4, ["packs"] = -3, ["exchange"] = -2, ["islands"] = -1,
        ["factories"] = 0, ["factories_x2"] = 4, ["other_buildings"] = 5,
        ["garden"] = -9, ["traveling"] = -8, ["childhood"] = -7, ["luck"] = -6, ["romance"] = -5, ["harvest"] = -4, ["spring"] = -3,
        ["spooky"] = -2, ["winter"] = -1,
    };

    public static LarkmoorGameShopManager instance => GameRoot.single<LarkmoorGameShopManager>();

    /// <summary>
    /// The answer together with the level and place it was worked out for; null until somebody
    /// first asks.
    /// </summary>
    private (int level, Location? place, int since)? _new;

    /// <summary>The level from which on things are new. Each card asks for it, so it is worked out once for a level and a place.</summary>
    public int newSince
    {
        get
        {
            var (level, place) = (GameContext.gameManager.userManager.player.level, GameContext.gameManager.locationManager.currentLocation);
            // Going from level 7 to 8 misses the stored entry and searches all shop items again;
            // the next card at level 8 takes the stored number. A change in the shop items alone
            // doesn't renew it.
            if (_new is not { } known || known.level != level || known.place != place)
                _new = known = (level, place, ShopNews.findNewSince(shopItems.Values));
            return known.since;
        }
    }

    /// <summary>
    /// These three decide which class stands behind a card, so a new kind of item needs its class
    /// made here.
    /// </summary>
    protected override IShopItem createShopItem(int itemId, ShopPurchases? purchases) => new LarkmoorShopItem(itemId, purchases);
    protected override IShopItem createShopItemVideo(int itemId, ShopPurchases? purchases) => new LarkmoorShopItemForVideoCurrency(itemId, purchases);
    protected override IShopItem createShopItemExtra(int itemId, ShopPurchases? purchases) => new LarkmoorShopItemExtra(itemId, purchases);

    /// <summary>
    /// "garden" gives -9, while an unlisted name or null gives 0, the same as "crops". Negative
    /// numbers are thus needed to tell a shelf apart from unlisted ones on that side.
    /// </summary>
    public override int getSubDepartmentSortOrder(string? subDepartment) => SUB_DEPARTMENTS_ORDER.GetValueOrDefault(subDepartment ?? "");

    public List<IShopItem> getShopCropItems() => getShopItemsByDepartments(GameShopDepartments.FARM, GameShopSubDepartments.CROPS);
}
