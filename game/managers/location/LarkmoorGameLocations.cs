/*
 * Creates the places built into the game and publishes them through the static lists of
 * GameLocations. The islands live together in one Islands object, and the static properties read
 * from it, so they all speak of the same instances. The init method adds the home farm and an
 * undefined place and fills LOCATIONS. It has to run before LarkmoorLocationManager is
 * constructed, since that one appends the configured places to the same list.
 */
namespace larkmoor.managers.location;

/// <summary>The places that the game has of its own. Others come with the configuration.</summary>
public class LarkmoorGameLocations : GameLocations
{
    /// <summary>
    /// LarkmoorLocationManager.inFirLocation compares with this id, and the park below is created
    /// with it.
    /// </summary>
    public const int FIR_TREE_LOCATION_ID = Conditions.CHRISTMAS_PARK;

    /// <summary>
    /// Constructing this creates all the islands at once, whichever of them is asked for first.
    /// </summary>
    private sealed class Islands
    {
        public readonly ArcheologyLocation archeology = new();
        public readonly LostIslandLocation lostIsland = new();
        public readonly IslandLostShipsLocation lostShips = new();
        public readonly FirTreeLocation firTree = new(FIR_TREE_LOCATION_ID, "fir_tree", 300, 300, [], WorldMapRegion.of(ParkLand.ground), []);
        public readonly SnowIslandLocation snowIsland = new();
        public readonly PatrickIslandLocation patrickIsland = new();
        public readonly NamelessIslandLocation namelessIsland = new();
    }

    private static Islands islands => GameRoot.single<Islands>();

    public static ArcheologyLocation ARCHEOLOGY_LOCATION => islands.archeology;
    public static LostIslandLocation LOST_ISLAND_LOCATION => islands.lostIsland;
    public static IslandLostShipsLocation ISLAND_LOST_SHIPS_LOCATION => islands.lostShips;
    public static FirTreeLocation FIR_TREE_LOCATION => islands.firTree;
    public static SnowIslandLocation SNOW_ISLAND_LOCATION => islands.snowIsland;
    public static PatrickIslandLocation PATRICK_ISLAND_LOCATION => islands.patrickIsland;
    public static NamelessIslandLocation NAMELESS_ISLAND_LOCATION => islands.namelessIsland;

    /// <summary>
    /// These go through the place at each call and keep no list of their own. The fir tree park has
    /// no fog path entry, because it is created with an empty list.
    /// </summary>
    public static List<WorldMapRegion> ArheologyRegions => ARCHEOLOGY_LOCATION.regions;
    public static List<WorldMapRegion> ArheologyFogPathWallRegions => ARCHEOLOGY_LOCATION.fogPathRegions;
    public static List<WorldMapRegion> LostIslandRegions => LOST_ISLAND_LOCATION.regions;
    public static List<WorldMapRegion> LostIslandFogPathWallRewgions => LOST_ISLAND_LOCATION.fogPathRegions;
    public static List<WorldMapRegion> IslandLostShipsRegions => ISLAND_LOST_SHIPS_LOCATION.regions;
    public static List<WorldMapRegion> IslandLostShipsFogWallRegions => ISLAND_LOST_SHIPS_LOCATION.fogPathRegions;
    public static List<WorldMapRegion> FirTreeRegions => FIR_TREE_LOCATION.regions;
    public static List<WorldMapRegion> SnowIslandRegions => SNOW_ISLAND_LOCATION.regions;
    public static List<WorldMapRegion> SnowIslandFogWallRegions => SNOW_ISLAND_LOCATION.fogPathRegions;
    public static List<WorldMapRegion> PatrickIslandRegions => PATRICK_ISLAND_LOCATION.regions;
    public static List<WorldMapRegion> PatrickIslandFogWallRegions => PATRICK_ISLAND_LOCATION.fogPathRegions;
    public static List<WorldMapRegion> NamelessIslandRegions => NAMELESS_ISLAND_LOCATION.regions;
    public static List<WorldMapRegion> NamelessIslandFogPathWallRegions => NAMELESS_ISLAND_LOCATION.fogPathRegions;

    public static void init()
    {
        UNDEFINED = new LarkmoorLocation(-1, "undefined_island", 0, 0, [], [], []);
        // The default position is map x, map y, height, so the farm's arrival point lies at height
        // 0.
        HOME = new LarkmoorLocation(0, "home", 134, 90, [], homeRegions(), []) { defaultPosition = new(HomeLand.arrival.x, HomeLand.arrival.y, 0) };
        // Assigns a new list, so places added earlier would be lost. LarkmoorLocationManager skips
        // a configured id that is already found here, so the built-in place wins.
        LOCATIONS =
        [
            UNDEFINED, HOME, ARCHEOLOGY_LOCATION, LOST_ISLAND_LOCATION, ISLAND_LOST_SHIPS_LOCATION, FIR_TREE_LOCATION, SNOW_ISLAND_LOCATION,
            PATRICK_ISLAND_LOCATION, NAMELESS_ISLAND_LOCATION,
        ];
        lockedLocations = [UNDEFINED, HOME, FIR_TREE_LOCATION];
    }

    /// <summary>The land behind the river opens with the bridge.</summary>
    private static List<WorldMapRegion> homeRegions()
    {
        var farm = HomeLand.farm;
        // Regions take two corners, not a size: land at x 10 with width 50 runs from 10 to 60. The
        // areas behind the bridge share one name and one check, which is passed as a function and
        // not evaluated here.
        return
        [
            new("game_zone_1", farm.x, farm.y, farm.x + farm.width, farm.y + farm.height),
            .. HomeLand.behindTheBridge.Select(land => new WorldDynamicMapRegion(
                "game_zone_2", land.x, land.y, land.x + land.width, land.y + land.height, false, passableCheckFunc: checkHomeLocationRegionsBehindBridge)),
        ];
    }

    /// <summary>
    /// Follows the bridge's presence at the time of the call, so the regions need no rebuilding
    /// when it is built.
    /// </summary>
    public static bool checkHomeLocationRegionsBehindBridge() => LarkmoorLocation.hasBridge;
}
