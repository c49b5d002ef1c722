/*
 * Describes Patrick's island through its land record, with clear waves and a rectangular camera
 * outline, 45 to 150 by 100 to 215.
 */
namespace larkmoor.managers.location;

/// <summary>The island of the clover.</summary>
public class PatrickIslandLocation() : IslandLocation(IslandLand.patrickIsland)
{
    public static new readonly Vec2[] CAMERA_BOUNDS = polygon((45, 100), (45, 215), (150, 215), (150, 100));

    public override Vec2[]? locationBounds => CAMERA_BOUNDS;
    protected override WaterWaves ownWaves => WaterWaves.CLEAR;
}
