/*
 * Describes the winter park: its camera limits, its river waves, its effects and the invisible
 * planes that catch the pointer on raised ground. The planes are built from the GROUND table.
 * Effects start either when the model has just loaded or when an already loaded one is brought
 * back, and both paths let the base do its work first.
 */
using engine.core.world.camera3d;
using engine.core.world.display.visualEffects;

namespace larkmoor.managers.location;

/// <summary>The winter park: terraces above a river that doesn't freeze. Their raised ground, and the slopes between, catch the pointer.</summary>
public class FirTreeLocation(
    int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion> regions, List<WorldMapRegion> fogPathRegions)
    : LarkmoorLocation(id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions)
{
    /// <summary>
    /// These must stay above GROUND: static fields are initialised in textual order, and the table
    /// would otherwise take unset turns.
    /// </summary>
    private static readonly Vec3 LEVEL = new(0, 0, 0), FACING_US = new(-90, 0, 0), FACING_SIDEWAYS = new(0, 0, -90);

    /// <summary>
    /// Middles are x, height, z. The level plane 20 by 23 around (111, 3, 118.5) begins at z 118.5
    /// - 11.5 = 107, and there the upright plane 20 by 3 closes its front from height 0 to 3.
    /// </summary>
    private static readonly (float width, float height, Vec3 middle, Vec3 turn)[] GROUND =
    [
        (74, 73, new(42, 3, 117.5f), LEVEL), (24, 3, new(67, 1.5f, 81), FACING_SIDEWAYS), (3, 23, new(79, 1.5f, 92.5f), FACING_SIDEWAYS),
        (20, 23, new(111, 3, 118.5f), LEVEL), (20, 3, new(111, 1.5f, 107), FACING_US), (3, 23, new(121, 1.5f, 118.5f), FACING_US),
        (14, 9, new(94, 4, 116.5f), LEVEL), (14, 4, new(94, 2, 112), FACING_US), (4, 9, new(101, 2, 116.5f), FACING_SIDEWAYS),
        (13, 13, new(84.5f, 3, 97.5f), LEVEL), (13, 3, new(84.5f, 1.5f, 91), FACING_US), (3, 13, new(91, 1.5f, 97.5f), FACING_SIDEWAYS),
        (12, 6, new(97, 3, 107), LEVEL), (12, 3, new(97, 1.5f, 104), FACING_US), (3, 6, new(103, 1.5f, 107), FACING_SIDEWAYS),
        (8, 8, new(109, 3, 108), LEVEL), (8, 8, new(84, 3, 89), LEVEL),
    ];

    public override int initialCameraZoomIndex => 2;
    public override ZoomInfo[]? initialCameraZooms => [new(0, 15, 8), new(1, 15, 10), new(2, 15, 15), new(3, 15, 18), new(4, 15, 20), new(5, 15, 20)];
    /// <summary>
    /// Map y becomes world z, hence the changed order. A value that is set goes to the base and
    /// doesn't change what is read here.
    /// </summary>
    public override Vec3 backModelShift { get => new(ParkLand.middle.x, ParkLand.middle.height, ParkLand.middle.y); set => base.backModelShift = value; }
    /// <summary>
    /// A fixed polygon, so the bridge and cave rules of LarkmoorLocation don't apply here.
    /// </summary>
    public override Vec2[]? locationBounds => polygon((90, 76), (130, 105), (140, 93), (100, 63));
    public override Vec3 defaultPosition { get => new(109, 83, 0); set => base.defaultPosition = value; }
    public override WaterWaves waves => WaterWaves.RIVER;

    // ---- steam and snow, as long as somebody looks ----

    protected override void processLoadedModel(string modelUrl, object? data)
    {
        base.processLoadedModel(modelUrl, data);
        if (isCurrent)
            playLocationEffects(VisualEffectNames.ALWAYS);
    }

    public override void loadLocationModels()
    {
        // Asked before the base call, which may give the view a parent. It is false while no model
        // is loaded; then processLoadedModel starts the effects later.
        bool isThere = backgroundModel is { view.parent: null };
        base.loadLocationModels();
        if (isThere)
            playLocationEffects(VisualEffectNames.ALWAYS);
    }

    // ---- ground that catches the pointer ----

    protected override void addAdditionalMouseTracks() => _mouseTrackingPlanes ??= [.. GROUND.Select(part =>
    {
        // Runs only while _mouseTrackingPlanes is null, so a second call makes no further planes.
        var plane = GameContext.world.controller.createMouseTrackingPlane(WorldController.MOUSE_TRACKING_PLANE_NAME, part.width, part.height);
        plane.setPosition(part.middle);
        plane.setRotation(part.turn);
        return plane;
    })];
}
