namespace engine.core.gameobject.generates;

/// <summary>What is fixed about the objects of the world.</summary>
public class WorldConfig
{
    /// <summary>Items that every farm has a place for, whether or not the server lists them.</summary>
    public static readonly int[] buildingPlaces =
        [150001, 150002, 150003, 150004, 150005, 150006, 150007, 150009, 150010, 150016, 150017, 150018, 150019, 150020];
}
