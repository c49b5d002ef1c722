namespace engine.core.gameobject.generates;

/// <summary>What is fixed about the objects of the world.</summary>
public class WorldConfig
{
    /// <summary>Items with a class of their own, whatever their record says.</summary>
    public static readonly Dictionary<int, string> classesById = new()
    {
        [150004] = "BoatBuilding",
        [30376] = "ExpeditionBuilding4",
        [150001] = "LandingPier",
        [150003] = "LandingPierSmall",
        [30067] = "LighthouseFactory",
        [30141] = "SeaTradersHouse",
        [30660] = "TravellerAirship",
    };

    /// <summary>Items that every farm has a place for, whether or not the server lists them.</summary>
    public static readonly int[] buildingPlaces =
        [150001, 150002, 150003, 150004, 150005, 150006, 150007, 150009, 150010, 150016, 150017, 150018, 150019, 150020];
}
