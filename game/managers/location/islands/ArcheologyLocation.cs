using engine.core.managers.location;

namespace larkmoor.managers.location;

/// <summary>The dig.</summary>
public class ArcheologyLocation(
    int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion> regions, List<WorldMapRegion> fogPathRegions)
    : IslandLocation(id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions)
{
    public static new readonly Vec2[] CAMERA_BOUNDS = polygon((110, 80), (110, 195), (140, 200), (215, 190), (215, 70));

    public override Vec2[]? locationBounds => CAMERA_BOUNDS;
    public override int needCalories => 15;
    public override Point? spawnFogPoint => new(186, 139);
    protected override Vec3 landPlace => new(144.16f, -0.01f, 190.37f);
    protected override Vec3 arrival => new(188, 138, 0);
    protected override WaterWaves ownWaves => WaterWaves.LIVELY;
}
