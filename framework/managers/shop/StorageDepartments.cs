namespace engine.core.managers.shop;

/// <summary>The shelves of the barn.</summary>
public static class StorageDepartments
{
    public const string PREMIUM = "premium", CRAFT = "craft", DECOR = "decor", BUILDINGS = "buildings", HARVEST = "harvest", MISC = "misc";
}
