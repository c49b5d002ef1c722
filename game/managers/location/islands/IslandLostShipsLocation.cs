/*
 * Describes the island of lost ships through its land record, with stormy waves and a camera
 * outline that reaches into negative rows.
 */
namespace larkmoor.managers.location;

/// <summary>Where lost ships end.</summary>
public class IslandLostShipsLocation() : IslandLocation(IslandLand.lostShips)
{
    public static new readonly Vec2[] CAMERA_BOUNDS = polygon((5, -10), (5, 125), (135, 125), (135, -15), (75, -24));

    public override Vec2[]? locationBounds => CAMERA_BOUNDS;
    protected override WaterWaves ownWaves => WaterWaves.STORMY;
}
