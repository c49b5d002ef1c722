/*
 * Adds to a 3D location the rules of this game: how far the camera may go, how the bridge opens
 * tiles for walking, and what happens once the background model has loaded. Camera limits are
 * worked out anew at each read from the camera's position, its height and hasBridge. The same
 * hasBridge decides in updateRegionsPassability whether the way over the river is marked. A loaded
 * model is kept in any case, but shown and announced only if its place is the current one.
 */
using engine.core.world.camera3d;

namespace larkmoor.managers.location;

/// <summary>A place of this game. On the home farm the camera goes further once the bridge stands, and around the cave.</summary>
public class LarkmoorLocation : Location3D
{
    private const int BACKGROUND_FOREVER = -1;

    /// <summary>
    /// Corners are x and z on the ground. Polygons for the time without the bridge end at x 110;
    /// those declared here for the time with it reach x 170.
    /// </summary>
    public static readonly Vec2[] CAMERA_BOUNDS_WITHOUT_BRIDGE = polygon((2, -45), (1, 75), (45, 96), (110, 90), (110, -65));
    public static readonly Vec2[] CAMERA_BOUNDS_WITHOUT_BRIDGE_NARROW = polygon((2, -45), (1, 75), (45, 96), (110, 90), (110, -65));
    public static readonly Vec2[] CAMERA_BOUNDS_WITH_CAVE_WITHOUT_BRIDGE = polygon((2, -45), (1, 75), (65, 102), (110, 110), (110, -65));
    public static readonly Vec2[] CAMERA_BOUNDS_WITH_CAVE_WITHOUT_BRIDGE_NARROW =
        polygon((45, -45), (50, 85), (71, 126), (100, 120), (110, 70), (110, -65));
    public static readonly Vec2[] CAMERA_BOUNDS_WITH_CAVE = polygon((2, -45), (1, 75), (65, 102), (132, 103), (170, 110), (170, -65));
    public static readonly Vec2[] CAMERA_BOUNDS_WITH_CAVE_NARROW =
        polygon((45, -45), (50, 85), (71, 126), (100, 120), (132, 103), (170, 70), (170, -65));
    public static readonly Vec2[] CAMERA_BOUNDS_NARROW = polygon((15, -45), (1, 75), (45, 96), (170, 90), (170, -65));

    /// <summary>
    /// The two boxes around the cave share their x range and differ in z: 55 to 120 here, 60 to 135
    /// for the narrow one. The borders themselves lie outside.
    /// </summary>
    public const float CAMERA_BORDER_WITH_CAVE_X_MIN = 68;
    public const float CAMERA_BORDER_WITH_CAVE_X_MAX = 170;
    public const float CAMERA_BORDER_WITH_CAVE_Z_MIN = 55;
    public const float CAMERA_BORDER_WITH_CAVE_Z_MAX = 120;
    public const float CAMERA_BORDER_WITH_CAVE_NARROW_X_MIN = 68;
    public const float CAMERA_BORDER_WITH_CAVE_NARROW_X_MAX = 170;
    public const float CAMERA_BORDER_WITH_CAVE_NARROW_Z_MIN = 60;
    public const float CAMERA_BORDER_WITH_CAVE_NARROW_Z_MAX = 135;

    /// <summary>
    /// For configured places: LarkmoorLocationManager creates one empty and then calls loadState
    /// with its id.
    /// </summary>
    public LarkmoorLocation()
    {
    }

    public LarkmoorLocation(
        int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion> regions,
        List<WorldMapRegion> fogPathRegions)
        : base(id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions)
    {
    }

    protected static Vec2[] polygon(params (float x, float z)[] corners) => [.. corners.Select(corner => new Vec2(corner.x, corner.z))];

    // ---- how far the camera goes ----

    public override Vec2[]? locationBounds
    {
        get
        {
            // Bridge and cave matter only on the home farm; elsewhere the inherited bounds hold.
            if (!GameContext.gameManager.locationManager.inHomeLocation)
                return CAMERA_BOUNDS;
            var camera = GameContext.world.controller.camera;
            var (x, _, z) = camera.getPosition();
            bool bridge = hasBridge;
            // The narrow box is asked first and wins where the two overlap. At x 100, z 90 gives
            // the narrow polygon, while z 57 fails here and falls to the wider box below. Swapping
            // the checks would change the result at z 90.
            if (z is > CAMERA_BORDER_WITH_CAVE_NARROW_Z_MIN and < CAMERA_BORDER_WITH_CAVE_NARROW_Z_MAX
                && x is > CAMERA_BORDER_WITH_CAVE_NARROW_X_MIN and < CAMERA_BORDER_WITH_CAVE_NARROW_X_MAX)
            {
                return bridge ? CAMERA_BOUNDS_WITH_CAVE_NARROW : CAMERA_BOUNDS_WITH_CAVE_WITHOUT_BRIDGE_NARROW;
            }
            if (z is > CAMERA_BORDER_WITH_CAVE_Z_MIN and < CAMERA_BORDER_WITH_CAVE_Z_MAX
                && x is > CAMERA_BORDER_WITH_CAVE_X_MIN and < CAMERA_BORDER_WITH_CAVE_X_MAX)
            {
                return bridge ? CAMERA_BOUNDS_WITH_CAVE : CAMERA_BOUNDS_WITH_CAVE_WITHOUT_BRIDGE;
            }
            // Away from the cave, the camera's height chooses between narrow and wide bounds.
            if (!bridge)
                return camera.isCameraOnBuildingsViewHeight ? CAMERA_BOUNDS_WITHOUT_BRIDGE_NARROW : CAMERA_BOUNDS_WITHOUT_BRIDGE;
            return camera.isCameraOnBuildingsViewHeight ? CAMERA_BOUNDS_NARROW : CAMERA_BOUNDS;
        }
    }

    /// <summary>The way to the land behind the river.</summary>
    public static bool hasBridge => GameContext.gameManager != null && WorldObjectsManager.instance.getWorldObjectsCountByTypeId(HomeLand.BRIDGE) > 0;

    // ---- what its record says ----

    public string startSpeedrunName => locationConfig.getText("speedrun_name");
    /// <summary>
    /// LarkmoorLocationManager reads this on a trip that passes its checks. If the speedrun can't
    /// be started, it logs a warning and the trip goes on.
    /// </summary>
    public bool shouldStartSpeedrunOnFirstVisit => locationConfig.getBool("start_speedrun");

    /// <summary>The plate behind its name on the map of the world, and where the name stands on it.</summary>
    public string nameBgName => locationConfig.getText("name_bg_image_title") is { Length: > 0 } own
        ? own : GameContext.dynamicConfig.LocationConfig.getText("default_name_bg_image_title");
    /// <summary>
    /// The record holds the offset as a pair: x at index 0, y at index 1.
    /// </summary>
    public int nameTextOffsetX => locationConfig["name_text_offset"][0].asInt();
    public int nameTextOffsetY => locationConfig["name_text_offset"][1].asInt();

    /// <summary>Once the bridge stands, farmers take it instead of wading.</summary>
    public override void updateRegionsPassability()
    {
        // The tiles are marked before the base call, so the base update already finds them as way.
        if (this == GameLocations.HOME && hasBridge)
            openWayOverTheBridge();
        base.updateRegionsPassability();
    }

    private static void openWayOverTheBridge()
    {
        var map = GameContext.world.map;
        foreach (var part in HomeLand.wayOverTheBridge)
        {
            // The end is exclusive: a part at x 5 with width 3 covers 5, 6 and 7.
            for (int x = part.x; x < part.x + part.width; x++)
            {
                for (int y = part.y; y < part.y + part.height; y++)
                {
                    // Where the map gives no tile, the spot is passed over.
                    if (map.getTileSafe(x, y) is { } tile)
                    {
                        tile.isWay = true;
                        // Being marked as way isn't enough: isFreeForWalk, read after the mark is
                        // set, decides whether the pathfinder may use the tile. Without a
                        // pathfinder only the mark remains.
                        map.pathfinder?.setWalkable(tile, tile.isFreeForWalk);
                    }
                }
            }
        }
    }

    // ---- the land itself ----

    protected override void processLoadedModel(string modelUrl, object? data)
    {
        // Null or data of another type counts as a failed load: the handler is called, and neither
        // the model nor the loaded flag is set here.
        if (data is not ObjectBaseModel model)
        {
            onBackModelFailed();
            return;
        }
        backgroundModel = model;
        model.init(null);
        model.AnimationPlayer?.playRandomWithPattern("idle", BACKGROUND_FOREVER);
        _backgroundLoaded = true;
        _backgroundLoading = false;
        GameContext.gameManager.seasonsManager.deactivateSeasonsObjects(model.view);
        loadWorldShaders();
        // The player may have moved on while the model was loading. It stays stored and flagged as
        // loaded, but nothing is shown and no event is sent.
        if (!isCurrent)
            return;
        showBackModel();
        // With no queue, or a disabled one, the splash isn't hidden here and the camera stays put;
        // the loaded event below is sent all the same.
        if (GameActionProcessor.instance.actionsQueue is { enable: true })
        {
            GameContext.scene.hideSplash();
            lookAtArrival();
        }
        GameEventManager.instance.dispatchOnLocationLoaded();
    }

    /// <summary>Without an avatar nobody else says where to look.</summary>
    private static void lookAtArrival()
    {
        if (AvatarManager.instance.isAvatarExists)
            return;
        var camera = GameContext.world.controller.camera;
        // Default positions are map x, map y, height, while the world wants height in the middle:
        // the winter park's (109, 83, 0) becomes (109, 0, 83).
        var (x, y, height) = GameContext.gameManager.locationManager.currentLocation.defaultPosition;
        camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(x, height, y)), 0, whenDrag: CameraDragStrategy.IgnoreDrag);
    }
}
