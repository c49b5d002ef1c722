namespace engine.core.rules;

/// <summary>What a thing's record says of where the player keeps it, and how it gets home from elsewhere. Nobody decides that case by case.</summary>
public static class Belongings
{
    public static Keeping keepingOf(ItemRecord item) => item.itemType switch
    {
        "reward" => Keeping.Purse,
        "inventory" => item.pseudoItem ? Keeping.Barn : Keeping.Shed,
        "unlock" => Keeping.Keys,
        _ => Keeping.Nowhere,
    };

    /// <summary>Goods that can't travel by boat may be sent home for nothing. In a park without a boat that goes for the others too.</summary>
    public static bool goesHomeFree(ItemRecord item, int locationId) =>
        locationId != 0 && !goesByBoat(item, locationId) && Conditions.isNamed(item.freeTripFrom, locationId);

    /// <summary>Whether it ever comes home from there, for what is kept where it was got.</summary>
    public static bool getsHome(ItemRecord item, int locationId) => locationId == 0 || goesByBoat(item, locationId) || goesHomeFree(item, locationId);

    private static bool goesByBoat(ItemRecord item, int locationId) => item.canTrip && locationId != Conditions.CHRISTMAS_PARK;
}
