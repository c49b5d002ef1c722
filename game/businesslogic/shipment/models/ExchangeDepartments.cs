namespace larkmoor.businesslogic.shipment.models;

/// <summary>Where an exchange post keeps its offers. Decorations have no tab of their own.</summary>
public static class ExchangeDepartments
{
    public const string
        DECOR = "decor", SPECIAL_DECOR = "special_decor", BOOST = "boost", COLLECTION = "collection", ENERGY = "energy", RESOURCES = "resources",
        PACKS = "packs";
}
