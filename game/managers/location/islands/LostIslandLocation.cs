namespace larkmoor.managers.location;

/// <summary>The island that is on no map.</summary>
public class LostIslandLocation(
    int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion> regions, List<WorldMapRegion> fogPathRegions)
    : IslandLocation(id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions)
{
    public static new readonly Vec2[] CAMERA_BOUNDS = polygon((10, -10), (9, 56), (21, 68), (82, 68), (82, -15), (45, -24));

    public override Vec2[]? locationBounds => CAMERA_BOUNDS;
    public override int needCalories => 20;
    public override Point? spawnFogPoint => new(56, 43);
    protected override Vec3 landPlace => new(106.3f, -0.01f, 67.5f);
    protected override Vec3 arrival => new(56, 43, 0);
}
