using engine.core.managers.location;

namespace larkmoor.managers.location;

/// <summary>Where lost ships end.</summary>
public class IslandLostShipsLocation(
    int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion> regions, List<WorldMapRegion> fogPathRegions)
    : IslandLocation(id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions)
{
    public static new readonly Vec2[] CAMERA_BOUNDS = polygon((5, -10), (5, 125), (135, 125), (135, -15), (75, -24));

    public override Vec2[]? locationBounds => CAMERA_BOUNDS;
    public override int needCalories => 20;
    public override Point? spawnFogPoint => new(91, 47);
    protected override Vec3 landPlace => new(13, -0.01f, 68);
    protected override Vec3 arrival => new(90, 47, 0);
    protected override WaterWaves ownWaves => WaterWaves.STORMY;
}
