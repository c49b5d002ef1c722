using engine.core.managers.location;

namespace larkmoor.managers.location;

/// <summary>An island that waits for a name.</summary>
public class NamelessIslandLocation(
    int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion> regions, List<WorldMapRegion> fogPathRegions)
    : IslandLocation(id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions)
{
    public static new readonly Vec2[] CAMERA_BOUNDS = polygon((5, -10), (-2, 76), (6, 88), (82, 68), (82, -15), (45, -24));

    public override Vec2[]? locationBounds => CAMERA_BOUNDS;
    public override int needCalories => 20;
    public override Point? spawnFogPoint => new(57, 43);
    protected override Vec3 landPlace => new(105, -0.01f, 65.5f);
    protected override Vec3 arrival => new(55, 43, 0);
    protected override WaterWaves ownWaves => WaterWaves.CLEAR;
}
