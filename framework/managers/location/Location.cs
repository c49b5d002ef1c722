/*
 * Describes one map: its size, the regions that can be walked on, its fog, its camera and where
 * the avatar arrives. A location is filled either by the long constructor, with values from code,
 * or by loadState, from the configuration entry of its id. Regions that weren't handed over are
 * read from that entry when first asked for, and reading them also completes the fog regions.
 * After something was built, updateRegionsPassability brings the map, the objects and the ground
 * up to date.
 */
using engine.core.world.camera3d;

namespace engine.core.managers.location;

/// <summary>A map that the player can be on: the farm, an island, an event's park.</summary>
public abstract partial class Location
{
    private const int MERGE_SIZE = 20;
    private const int DEFAULT_ZOOM_STEP = 3;

    /// <summary>
    /// Null means not read yet: the regions property then fills it from the configuration and keeps
    /// the result.
    /// </summary>
    private List<WorldMapRegion>? _regions;
    private List<WorldMapRegion>? _fogPathRegions;
    private List<Vec3[]>? _fogTileBounds;

    /// <summary>
    /// Leaves the id at 0 and the map without a size until initialize or loadState is called.
    /// </summary>
    protected Location()
    {
    }

    protected Location(
        int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion>? regions,
        List<WorldMapRegion>? fogPathRegions, float isometricTileWidthInPixel = 200, float isometricTileHeightInPixel = 100,
        List<WorldMapRegion>? fogTileRegions = null, bool isometric = false, Point? spawnFogPoint = null) =>
        initialize(
            id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions, isometricTileWidthInPixel, isometricTileHeightInPixel, fogTileRegions,
            isometric, spawnFogPoint);

    /// <summary>The polygon that the camera looks into, in ground coordinates.</summary>
    public Vec2[] CAMERA_BOUNDS { get; protected set; } = [new(2, -45), new(-12, 75), new(45, 96), new(170, 90), new(170, -65)];

    public int id { get; private set; }
    /// <summary>
    /// Has to change together with id, because locationConfig looks up its entry by this text.
    /// </summary>
    public string idAsString { get; private set; } = "0";

    /// <summary>Also the stem of its files and texts.</summary>
    public string name { get; private set; } = "";
    public int worldSizeX { get; private set; }
    public int worldSizeY { get; private set; }
    public int tileSize => 1;
    public bool isometric { get; private set; }
    public float isometricTileWidthInPixel { get; private set; }
    public float isometricTileHeightInPixel { get; private set; }
    public List<WorldMapRegion> mapObjects { get; private set; } = [];

    /// <summary>Regions whose tiles carry fog.</summary>
    public List<WorldMapRegion>? fogTileRegions { get; private set; }

    public ZoomInfo[]? cameraZooms { get; protected set; }
    public virtual int initialCameraZoomIndex => DEFAULT_ZOOM_STEP;
    public virtual ZoomInfo[]? initialCameraZooms => cameraZooms;
    public virtual Vec2[]? locationBounds => null;
    public virtual Vec3 cameraStartPoint => new(45, 20, 0);
    public virtual Vec3 backModelShift { get; set; } = new(29.15f, -0.01f, 40.63f);

    /// <summary>Tile x, tile y and height at which the avatar arrives.</summary>
    public virtual Vec3 defaultPosition { get; set; } = new(29, 8, 0);

    /// <summary>Snow lies here all year.</summary>
    public virtual bool isWinter => false;

    /// <summary>Friends may help here.</summary>
    public virtual bool canFieldHelp => true;

    /// <summary>Food that the trip takes.</summary>
    public virtual int needCalories { get; set; }

    /// <summary>Where the fog begins to open.</summary>
    public virtual Point? spawnFogPoint { get; private set; }

    /// <summary>
    /// Empty as long as there is no dynamic configuration. What is read from it depends on
    /// idAsString being set before.
    /// </summary>
    public Json locationConfig => GameContext.dynamicConfig?.LocationConfig["location"][idAsString] ?? Json.empty;

    protected void initialize(
        int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion>? regions,
        List<WorldMapRegion>? fogPathRegions, float isometricTileWidthInPixel, float isometricTileHeightInPixel, List<WorldMapRegion>? fogTileRegions,
        bool isometric, Point? spawnFogPoint)
    {
        (this.id, idAsString, this.name) = (id, id.ToString(CultureInfo.InvariantCulture), name);
        (this.worldSizeX, this.worldSizeY, mapObjects) = (worldSizeX, worldSizeY, mapSource);
        (this.isometric, this.isometricTileWidthInPixel, this.isometricTileHeightInPixel) = (isometric, isometricTileWidthInPixel, isometricTileHeightInPixel);
        (_regions, _fogPathRegions, this.fogTileRegions, this.spawnFogPoint) = (regions, fogPathRegions, fogTileRegions, spawnFogPoint);
        // Comes after the assignments above, since the zone is clipped to the world's size and
        // added to the fog path regions. Without regions this step waits until the regions
        // property reads them.
        if (regions != null)
            addFogPassableZone(regions);
    }

    // ---- regions ----

    /// <summary>Where one may walk and build.</summary>
    public List<WorldMapRegion> regions
    {
        get
        {
            // The first reading does more than fill the list: it also appends the passable zone to
            // fogPathRegions and gives fogTileRegions a value if it has none. For a location from
            // the configuration, both are complete only after that.
            if (_regions == null)
            {
                _regions = WorldMapRegion.of(locationConfig["regions"].Select(text => LandRow.read(text.asText(), false)));
                addFogPassableZone(_regions);
            }
            return _regions;
        }
    }

    /// <summary>The walls that fog doesn't pass, and last the zone in which it opens.</summary>
    public List<WorldMapRegion> fogPathRegions =>
        _fogPathRegions ??= WorldMapRegion.of(locationConfig["fog_wall_regions"].Select(text => LandRow.read(text.asText(), true)));

    private void addFogPassableZone(List<WorldMapRegion> regions)
    {
        // The start values lose against any region on the map, so the result is the smallest
        // rectangle around them all. Regions from (2, 3) to (10, 8) and from (8, 1) to (20, 6)
        // give one from (2, 1) to (20, 8).
        int left = int.MaxValue, top = int.MaxValue, right = -1, bottom = -1;
        foreach (var region in regions)
        {
            var area = region.clippedTo(worldSizeX, worldSizeY);
            (left, top) = (Math.Min(left, area.left), Math.Min(top, area.top));
            (right, bottom) = (Math.Max(right, area.right), Math.Max(bottom, area.bottom));
        }
        // Without any region the start values would remain and make a rectangle turned inside out.
        // The zone goes into the very list that was handed to the constructor, if there was one.
        if (regions.Count > 0)
            fogPathRegions.Add(new WorldMapRegion("fog_passable_zone", left, top, right, bottom));
        // The same list, not a copy: the tiles under fog then include the passable zone, and later
        // additions show in both.
        fogTileRegions ??= fogPathRegions;
    }

    public bool isInGameRegion(int x, int y, int tolerance = 0) => regions.Exists(region => region.contains(x, y, tolerance));

    /// <summary>The corners of all ground under fog, and then of all ground that one may walk on, at its height. None where there is no fog.</summary>
    public List<Vec3[]>? fogTileBounds => fogTileRegions == null ? null : _fogTileBounds ??= [.. fogTileRegions.Concat(regions).Select(region => new Vec3[]
    {
        new(region.left, region.top, region.mapElevation), new(region.left, region.bottom, region.mapElevation),
        new(region.right, region.bottom, region.mapElevation), new(region.right, region.top, region.mapElevation),
    })];

    /// <summary>Opens and closes the ground that depends on what was built.</summary>
    public virtual void updateRegionsPassability()
    {
        // Regions of other kinds keep their passability and are passed over.
        foreach (var region in regions.OfType<WorldDynamicMapRegion>())
        {
            region.updatePassable();
            GameContext.world.map.updateDynamicRegion(region);
        }
        // A loop of its own, so that each object shows its reach only after all regions have been
        // updated.
        foreach (var obj in GameContext.world.objects.objects.Values)
            obj.showReach();
        showGround();
    }

    /// <summary>
    /// Whole-number division makes blocks of 20 by 20 tiles: an object at x 45, y 130 is in column
    /// 2, row 6, which getMergeGroup turns into "20006". The factor of 10000 there keeps columns
    /// apart as long as there are fewer than 10000 rows.
    /// </summary>
    public int mergySizeX => MERGE_SIZE;
    public int mergySizeY => MERGE_SIZE;

    /// <summary>Objects of one block of tiles are drawn together.</summary>
    public string getMergeGroup(ObjectBase obj) => ((obj.x / mergySizeX * 10000) + (obj.y / mergySizeY)).ToString(CultureInfo.InvariantCulture);

    // ---- a location that only the configuration knows ----

    public void loadState(int locationId)
    {
        // Set ahead of initialize, because the next lookup of locationConfig needs the new id.
        id = locationId;
        idAsString = locationId.ToString(CultureInfo.InvariantCulture);
        var config = locationConfig;
        cameraZooms = config.has("camera_zooms") ? [.. config["camera_zooms"].Select((text, step) => LocationTexts.zoom(step, text.asText()))] : null;
        var fog = config.has("spawn_fog_point") ? LocationTexts.point(config.getText("spawn_fog_point")) : Point.EMPTY;
        // Regions are passed as null, which drops those read for an earlier state and leaves the
        // new ones to be read on first use.
        initialize(locationId, config.getText("name"), config.getInt("size_x"), config.getInt("size_y"), [], null, null, 200, 100, null, false, fog);
        // A missing text is only logged and loading goes on. The name in the message has just been
        // set by initialize.
        if (config.getText("default_avatar_position") == "")
            Log.e($"Location {name} with id {id} don't have default avatar position", LogTag._);
        if (config.getText("back_model_shift") == "")
            Log.e($"Location {name} with id {id} don't have back model shift", LogTag._);
        defaultPosition = LocationTexts.place(config.getText("default_avatar_position"));
        backModelShift = LocationTexts.place(config.getText("back_model_shift"));
        CAMERA_BOUNDS = [.. config["camera_bounds"].Select(text => LocationTexts.corner(text.asText()))];
        needCalories = config.getInt("need_calories");
        // The list is shared by all locations, and the check keeps a repeated load from entering
        // this one twice.
        if (config.getBool("dont_show_on_map_window") && !GameLocations.lockedLocations.Contains(this))
            GameLocations.lockedLocations.Add(this);
    }
}
