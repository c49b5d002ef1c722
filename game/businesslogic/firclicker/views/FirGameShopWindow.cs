/*
 * Fits the general shop window to the park by overriding what GameShopWindow asks of it: the
 * layout, the departments, the card type, which shelves exist and how goods are ordered. It keeps
 * no state of its own, and the course of the window stays with the base class.
 */
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.shop.views;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>The whole shop as one sees it in the park.</summary>
public sealed class FirGameShopWindow : GameShopWindow
{
    private static readonly (string, string, string)[] DEPARTMENTS =
    [
        (GameShopDepartments.NEW_ITEMS, "NewShopCategory", "icon_new"), (GameShopDepartments.PREMIUM, "DollarShopCategory", "icon_coins_and_diamonds"),
        (LarkmoorResourceNames.SANTA_STAFF, "SantaStaffCategory", "santa_staff_tab"), (LarkmoorResourceNames.SNOWBALL, "SnowballCategory", "snowball_tab"),
        (LarkmoorResourceNames.CHRISTMAS_KEY, "ChristmasKeyCategory", "christmas_key_tab"), (GameShopDepartments.DECOR, "DecorShopCategory", "icon_decor"),
    ];

    public override string resourcePath => "windows/FirShopWindow.json";
    protected override (string, string, string)[] departments => DEPARTMENTS;
    protected override Type cardType => typeof(FirGameShopIcon);

    /// <summary>Coins are to be had at home.</summary>
    protected override bool hasShelf(string subDepartment) => subDepartment != GameShopSubDepartments.COINS;

    /// <summary>
    /// The department is not looked at, so new items, premium goods and decorations all follow the
    /// same order.
    /// </summary>
    protected override List<IShopItem> arrange(string department, List<IShopItem> items) => ShopShelf.sortOpenFirst(items);
}
