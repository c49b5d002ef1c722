/*
 * Turns the name of a cursor into the address of its picture. The names are the constants below,
 * and tamvikIconNames is the list by which hasCursor tells a cursor from another name. getFullUrl
 * asks hasCursor first: a listed name goes through getPath, while an unlisted one is looked up as
 * an item and gives the address of that item's icon. When there is no such item, or its icon name
 * is empty, getPath builds the address after all, so an unlisted name still gets one.
 */
namespace engine.core.ui.controls;

/// <summary>The pictures of what a click will do: they follow the pointer, and stand on the buttons over an object.</summary>
public static class PredefinedActionCursors
{
    /// <summary>
    /// The value, not the constant's name, goes into the picture's path and is compared in
    /// hasCursor: SHOVEL leads to cursor_material_shovel.png. A new cursor has to be in
    /// tamvikIconNames too, or an item of the same name would take its place in getFullUrl.
    /// </summary>
    public const string EMPTY = "empty";
    public const string ROTATE = "rotate";
    public const string MOVE = "move";
    public const string SELL = "sell";
    public const string WATER = "water";
    public const string SHOVEL = "material_shovel";
    public const string PICKER = "material_picker";
    public const string SICKLE = "sickle";
    public const string AXE = "ax_game";
    public const string AXE_MULTI = "ax_multi_game";
    public const string HUMMER = "hammer";
    public const string BUCKET = "bucket";
    public const string HAND = "hand";
    public const string ANIMAL_FOOD = "animal_food";
    public const string BUTTERFLY_NET = "butterfly_net";
    public const string INVENTORY = "inventory";
    public const string GOLD = "gold";
    public const string SPEED_MIXTURE = "speed_mixture";
    public const string GOLD_KEY = "gold_key";
    public const string CHRISTMAS_KEY = "christmas_key";
    public const string LINEN = "linen";
    public const string POTATO = "potato";
    public const string SWEET_PEPPER = "sweet_pepper";
    public const string TOMATO = "tomato";
    public const string WHEAT = "wheat";
    public const string CARROT = "carrot";
    public const string WHITE_GRAPES = "white_grapes";
    public const string PRODUCT_CHICKEN_EGG = "product_chicken_egg";
    public const string PRODUCT_CHICKEN_FEED = "product_chicken_feed";
    public const string PRODUCT_COW_FEED = "product_cow_feed";
    public const string PRODUCT_COW_MILK = "product_cow_milk";
    public const string PRODUCT_GRAIN_MIXTURE = "product_grain_mixture";
    public const string PRODUCT_PIG_FEED = "product_pig_feed";
    public const string PRODUCT_TURKEY_FEED = "product_turkey_feed";
    public const string PRODUCT_HAIRBRUSH = "product_hairbrush";
    public const string BP_UNIVERSAL_BALL = "bp_universal_ball";
    public const string PRESENT = "christmas_present";
    public const string SNOWBALL = "snowball";
    public const string SANTA_STAFF = "santa_staff";
    public const string FIR_CANDY = "fir_candy";

    private const string ENDING = ".png";

    /// <summary>All cursors that have a picture.</summary>
    public static readonly IReadOnlyList<string> tamvikIconNames =
    [
        EMPTY, ROTATE, MOVE, SELL, WATER, SHOVEL, SICKLE, HUMMER, BUCKET, HAND, ANIMAL_FOOD, BUTTERFLY_NET, PICKER, AXE, AXE_MULTI, INVENTORY, GOLD,
        SPEED_MIXTURE, GOLD_KEY, CHRISTMAS_KEY, LINEN, POTATO, SWEET_PEPPER, TOMATO, WHEAT, CARROT, WHITE_GRAPES, PRODUCT_CHICKEN_EGG,
        PRODUCT_CHICKEN_FEED, PRODUCT_COW_FEED, PRODUCT_COW_MILK, PRODUCT_GRAIN_MIXTURE, PRODUCT_PIG_FEED, PRODUCT_TURKEY_FEED, PRODUCT_HAIRBRUSH,
        SANTA_STAFF, SNOWBALL, FIR_CANDY, BP_UNIVERSAL_BALL, PRESENT,
    ];

    /// <summary>
    /// The ending is cut off first because the list holds bare names: "sell" and "sell.png" both
    /// pass, "Sell" does not, and null gives false.
    /// </summary>
    public static bool hasCursor(string? name) => name != null && tamvikIconNames.Contains(name.Replace(ENDING, ""));

    public static string getPath(string name)
    {
        string path = "cursor_icons_pack/cursor_" + name;
        // A name that brings its ending gets no second one: "sell" and "sell.png" both give
        // cursor_icons_pack/cursor_sell.png.
        return path.Contains(ENDING) ? path : path + ENDING;
    }

    /// <summary>What has no cursor of its own may be an item, and then shows that.</summary>
    public static string? getFullUrl(string name) => !hasCursor(name) && ObjectManager.getMetaByName(name) is { iconName.Length: > 0 } item
        ? ResourcePaths.getItemBundleSpecificUrl(item.iconName)
        : ResourcePaths.getItemUrl(getPath(name), "CursorsgetFullUrl");
}
