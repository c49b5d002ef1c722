namespace larkmoor.managers.location;

/// <summary>The island that is on no map.</summary>
public class LostIslandLocation() : IslandLocation(IslandLand.lostIsland)
{
    public static new readonly Vec2[] CAMERA_BOUNDS = polygon((10, -10), (9, 56), (21, 68), (82, 68), (82, -15), (45, -24));

    public override Vec2[]? locationBounds => CAMERA_BOUNDS;
}
