/*
 * Describes the nameless island through its land record, with clear waves and a six-cornered
 * outline handed out by locationBounds.
 */
namespace larkmoor.managers.location;

/// <summary>An island that waits for a name.</summary>
public class NamelessIslandLocation() : IslandLocation(IslandLand.namelessIsland)
{
    public static new readonly Vec2[] CAMERA_BOUNDS = polygon((5, -10), (-2, 76), (6, 88), (82, 68), (82, -15), (45, -24));

    public override Vec2[]? locationBounds => CAMERA_BOUNDS;
    protected override WaterWaves ownWaves => WaterWaves.CLEAR;
}
