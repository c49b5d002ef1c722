namespace engine.core.managers.shop;

/// <summary>The departments of all shops: of the farm, the avatar's wardrobe and the winter park.</summary>
public static class GameShopDepartments
{
    public const string
        NEW_ITEMS = "new_items", PREMIUM = "premium", DECOR = "decor", BUILDINGS = "buildings", OTHER = "other", FARM = "farm", COMMON = "common",
        WILD_ANIMAL = "wild_animal", PRODUCTS = "products", LOLITA = "lolita", UNLOCKS = "unlocks", WORKERS = "workers", SNOWBALL = "snowball",
        CHRISTMAS_KEY = "christmas_key", SANTA_STAFF = "santa_staff", WARM = "warm", CHARACTERS = "characters", MINI_GAMES = "mini_games",
        HEAD = "head", SHOES = "shoes", GLOVES = "gloves", CLOTHES = "clothes", LEGS = "legs", ACCESSORIES = "accessories", BELT = "belt";
}
