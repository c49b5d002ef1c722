namespace larkmoor.managers.location;

/// <summary>Terraces under snow. Their ground is raised, so each has a plane for the pointer.</summary>
public class SnowIslandLocation() : IslandLocation(IslandLand.snowIsland)
{
    public static new readonly Vec2[] CAMERA_BOUNDS = polygon((15, 35), (15, 200), (170, 200), (180, 35));

    /// <summary>First and last column and row, and the height.</summary>
    private static readonly (float x1, float y1, float x2, float y2, float height)[] TERRACES =
        [(22, 124, 61, 164, 6), (21, 68, 40, 118, 8), (75, 150, 144, 181, 11)];

    public override Vec2[]? locationBounds => CAMERA_BOUNDS;
    protected override WaterWaves ownWaves => WaterWaves.LIVELY;

    protected override void addAdditionalMouseTracks() =>
        _mouseTrackingPlanes ??= [.. TERRACES.Select(terrace => makeMouseTrack(terrace.x1, terrace.y1, terrace.x2, terrace.y2, terrace.height))];
}
