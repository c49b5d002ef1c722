/*
 * Supplies the second key by which GameShopManager narrows a department: its isIn compares these
 * strings with an item's shopSubDepartment, and an empty key lets the whole department through.
 */
namespace engine.core.managers.shop;

/// <summary>The shelves within the departments.</summary>
public static class GameShopSubDepartments
{
    /// <summary>
    /// The comparison is exact and case-sensitive, so after a value changes here, items that still
    /// carry the old text drop off that shelf. A shelf is looked up together with its department:
    /// GOLD and COINS, for example, are opened under PREMIUM. COMMON has a second role under
    /// NEW_ITEMS, where isIn accepts it for new items of any shelf: a viewable new item with
    /// "garden" is found there under both "garden" and "common".
    /// </summary>
    public const string
        COMMON = "common", GARDEN = "garden", SPECIAL_DECOR = "special_decor", ROMANCE = "romance", LUCK = "luck", EXCHANGE = "exchange",
        TRAVELING = "traveling", SPRING = "spring", CHILDHOOD = "childhood", WINTER = "winter", SPOOKY = "spooky", HARVEST = "harvest",
        KIRINOGVU = "kirinogvu", EVENT_DECOR = "event_decor", TREES = "trees", DENSE_FORESTS = "dense_forests", ENERGY = "energy",
        OTHER_BUILDINGS = "other_buildings", ISLAND_MEMORIES = "island_memories", GRAMOPHONE = "gramophone", EASTER = "easter", TROPICS = "tropics",
        MOUNTAINS = "mountains", GUARAN = "guaran", SPIRIT = "spirit", SILENCE = "silence", HALLOWEEN = "halloween", TROPICS2 = "tropics2",
        VEGETABLES = "vegetables", WATCH = "watch", WHITE_WOLF_ISLAND = "white_wolf_island", NEWYEAR = "newyear", LOVE_CRISIS = "love_crisis",
        DSP_2022 = "dsp_2022", SUSPENSION = "suspension", RABBITHILL = "rabbithill", CARAMEL_BOOM = "caramel_boom", WARM_ISLAND_D = "warm_island_d",
        CROPS = "crops", FACTORIES = "factories", FACTORIES_X2 = "factories_x2", DECOR = "decor", PESOK = "pesok", KNG = "kng",
        TREASURES = "treasures", MISTY_HAZE = "misty_haze", PASSWORD_BARREL = "password_barrel", HOTLINE_EVENT = "hotline_event",
        CARETAKER = "caretaker", EVENT_CHICKENS = "event_chickens", DETECTIVE = "detective", FARMERS_THEATER = "farmers_theater",
        IN_SEARCH_OF_LOST_TIME_EVENT = "in_search_of_lost_time_event", SCHOOL_TIME = "school_time", ANIMALS = "animals", NATURE = "nature",
        VLADONYI = "vladonyi", GOLD = "gold", ISLANDS = "islands", THANKSGIVING_DAY = "thanksgiving_day", CHRISTMAS = "christmas",
        DRAGON_ISLAND = "dragon_island", COINS = "coins", OFFERS = "offers", ADVENTURES = "adventures", PACKS = "packs", CHESTS = "chests",
        MINI_GAMES_LIST = "mini_games_list", NORMAL = "normal", RARE = "rare", EXOTIC = "exotic", EPIC = "epic", HOME_PETS = "home_pets";
}
