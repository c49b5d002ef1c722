using engine.core.managers.location;

namespace larkmoor.managers.location;

/// <summary>The island of the clover.</summary>
public class PatrickIslandLocation(
    int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion> regions, List<WorldMapRegion> fogPathRegions)
    : IslandLocation(id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions)
{
    public static new readonly Vec2[] CAMERA_BOUNDS = polygon((45, 100), (45, 215), (150, 215), (150, 100));

    public override Vec2[]? locationBounds => CAMERA_BOUNDS;
    public override int needCalories => 5;
    public override Point? spawnFogPoint => new(110, 176);
    protected override Vec3 landPlace => new(161.4f, -0.01f, 197.7f);
    protected override Vec3 arrival => new(111, 176, 0);
    protected override WaterWaves ownWaves => WaterWaves.CLEAR;
}
