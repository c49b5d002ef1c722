using engine.core.managers.location;

namespace larkmoor.managers.location;

/// <summary>Terraces under snow. Their ground is raised, so each has a plane for the pointer.</summary>
public class SnowIslandLocation(
    int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion> regions, List<WorldMapRegion> fogPathRegions)
    : IslandLocation(id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions)
{
    public static new readonly Vec2[] CAMERA_BOUNDS = polygon((15, 35), (15, 200), (170, 200), (180, 35));

    /// <summary>First and last column and row, and the height.</summary>
    private static readonly (float x1, float y1, float x2, float y2, float height)[] TERRACES =
        [(22, 124, 61, 164, 6), (21, 68, 40, 118, 8), (75, 150, 144, 181, 11)];

    private List<IZephObject>? _mouseTrackingPlanes;
    private bool _mouseTrackingPlanesEnabled;

    public override Vec2[]? locationBounds => CAMERA_BOUNDS;
    public override int needCalories => 15;
    public override Point? spawnFogPoint => new(137, 79);
    protected override Vec3 landPlace => new(100, -0.1f, 90.63f);
    protected override Vec3 arrival => new(135, 80, 0);
    protected override WaterWaves ownWaves => WaterWaves.LIVELY;

    protected override void addAdditionalMouseTracks() =>
        _mouseTrackingPlanes ??= [.. TERRACES.Select(terrace => makeMouseTrack(terrace.x1, terrace.y1, terrace.x2, terrace.y2, terrace.height))];

    protected override void enableAdditionalMouseTracks()
    {
        if (_mouseTrackingPlanesEnabled)
            return;
        _mouseTrackingPlanesEnabled = true;
        enableMouseTracks(_mouseTrackingPlanes ?? []);
    }

    public override void destroy()
    {
        base.destroy();
        disableMouseTracks(_mouseTrackingPlanes);
        _mouseTrackingPlanesEnabled = false;
    }
}
