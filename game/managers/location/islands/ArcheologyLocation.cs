/*
 * Describes the archeology island by handing its land data to IslandLocation and adding a
 * five-cornered camera outline and lively waves.
 */
namespace larkmoor.managers.location;

/// <summary>The dig.</summary>
public class ArcheologyLocation() : IslandLocation(IslandLand.archeology)
{
    public static new readonly Vec2[] CAMERA_BOUNDS = polygon((110, 80), (110, 195), (140, 200), (215, 190), (215, 70));

    public override Vec2[]? locationBounds => CAMERA_BOUNDS;
    protected override WaterWaves ownWaves => WaterWaves.LIVELY;
}
