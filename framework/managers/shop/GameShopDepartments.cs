namespace engine.core.managers.shop;

/// <summary>The departments that code asks for by name.</summary>
public static class GameShopDepartments
{
    public const string NEW_ITEMS = "new_items";
    public const string PREMIUM = "premium";
    public const string FARM = "farm";
    public const string BUILDINGS = "buildings";
    public const string DECOR = "decor";
    public const string OTHER = "other";

    /// <summary>The part of a department that holds everything.</summary>
    public const string COMMON = "common";
}
