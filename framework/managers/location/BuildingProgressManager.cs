/*
 * Keeps, by location, building and item id, which buildings have been found on an island and how
 * many of their materials lie in its store. loadState replaces all of it with the server's list,
 * while openBuilding queues a command whose handler adds a single building. StorageManager then
 * reports changed amounts through storageUpdated. The amounts needed are not kept here:
 * getRequiredToBuild works them out at each call.
 */
namespace engine.core.managers.location;

/// <summary>What the buildings of the islands still need, for whoever loads the boat at home.</summary>
public sealed class BuildingProgressManager : IGameUpdatePipeline
{
    internal static readonly CommandRow[] commands =
        [new(Command.OPEN_LOCATION_BUILDING, action => instance.processLocalOpenBuilding(action)) { changes = ["building_progress_data"] }];

    private readonly Dictionary<int, LocationBuildingsData> _locationBuildingsData = [];

    public static BuildingProgressManager instance => GameRoot.single<BuildingProgressManager>();

    /// <summary>
    /// Gives 0 while there is no current location; openBuilding, addBuilding and removeBuilding do
    /// nothing for a location of 0.
    /// </summary>
    private static int here => GameContext.gameManager.locationManager.currentLocation?.id ?? 0;

    public void loadState(GameAction action)
    {
        if (StateManager.findValue(action, "building_progress_data") is not { } places)
            return;
        _locationBuildingsData.Clear(); // the server names all that there are
        foreach (var (id, buildings) in places.members)
            of(int.Parse(id, CultureInfo.InvariantCulture)).loadState(buildings);
    }

    public List<int> buildingsForLocation(int locationID) => _locationBuildingsData.TryGetValue(locationID, out var place) ? [.. place.buildingsData.Keys] : [];

    /// <summary>Those for which the boat takes materials along.</summary>
    public List<int> buildingsInBoatWindow(int locationID) => buildingsForLocation(locationID).FindAll(id => ObjectManager.getMetaById(id).viewBuildingInBoatWnd);

    /// <summary>
    /// Null for an unknown location as well as for an unknown building, and asking creates no
    /// entry. Opening a building takes this null as the sign that it hasn't been found yet.
    /// </summary>
    public LocationBuildingRequirements? getRequirements(int locationID, int buildingID) =>
        _locationBuildingsData.GetValueOrDefault(locationID)?.getRequirements(buildingID);

    // ---- buildings come to light, and go ----

    public void openBuilding(int buildingID)
    {
        if (here != 0 && getRequirements(here, buildingID) == null)
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.OPEN_LOCATION_BUILDING, new URLVariables("location", $"{here}") { ["buildingID"] = $"{buildingID}" });
    }

    public void processLocalOpenBuilding(GameAction action)
    {
        // Checked again from the command's own text, so a second command for the same building is
        // skipped and doesn't replace the entry that is there.
        if (int.TryParse(action.urlVars["location"], out int locationID) && int.TryParse(action.urlVars["buildingID"], out int buildingID)
            && locationID != 0 && getRequirements(locationID, buildingID) == null)
        {
            addBuilding(locationID, buildingID);
            return;
        }
        action.skip();
    }

    public void addBuilding(int locationID, int buildingID)
    {
        if (locationID != 0)
            of(locationID).buildingsData[buildingID] = LocationBuildingRequirements.getInstance(buildingID);
    }

    public void removeBuilding(int locationID, int buildingID)
    {
        if (locationID != 0)
            _locationBuildingsData.GetValueOrDefault(locationID)?.buildingsData.Remove(buildingID);
    }

    /// <summary>What lies in the store of an island has been brought there.</summary>
    public void storageUpdated(int itemID, int quantity)
    {
        // Only the place where the player is gets the new amount; other islands keep the counts
        // they had.
        if (!_locationBuildingsData.TryGetValue(here, out var place))
            return;
        // The quantity is the new total, not the difference: with 5 in store and 3 added, 8
        // arrives here. Writing during the loop is possible because the inner dictionaries change,
        // not the one that is walked through.
        foreach (var building in place.buildingsData.Values.Where(building => building.itemRequirements.ContainsKey(itemID)))
            building.itemRequirements[itemID] = quantity;
    }

    private LocationBuildingsData of(int locationID) =>
        _locationBuildingsData.TryGetValue(locationID, out var known) ? known : _locationBuildingsData[locationID] = new(locationID);
}

/// <summary>The buildings of one island that the player has found.</summary>
public sealed class LocationBuildingsData(int locationID)
{
    public int locationID { get; } = locationID;
    public Dictionary<int, LocationBuildingRequirements> buildingsData { get; } = [];

    public LocationBuildingRequirements? getRequirements(int buildingID) => buildingsData.GetValueOrDefault(buildingID);

    public void loadState(Json buildings)
    {
        foreach (var (id, materials) in buildings.members)
        {
            int buildingID = int.Parse(id, CultureInfo.InvariantCulture);
            var known = buildingsData[buildingID] = new(buildingID);
            known.loadState(materials);
        }
    }
}

/// <summary>The materials of one building, and how many of each are on its island.</summary>
public sealed class LocationBuildingRequirements(int buildingItemID)
{
    /// <summary>
    /// Holds what is there, not what is needed. Its keys decide which items storageUpdated follows
    /// for this building.
    /// </summary>
    public Dictionary<int, int> itemRequirements { get; } = [];
    public int buildingItemID { get; } = buildingItemID;

    /// <summary>How many of each it takes.</summary>
    public Dictionary<int, int> getRequiredToBuild => BuildingMaterials.of(FarmFacts.instance, ObjectManager.getMetaById(buildingItemID));

    public static LocationBuildingRequirements getInstance(int buildingID)
    {
        var made = new LocationBuildingRequirements(buildingID);
        // A material of which there is none is entered as 0, so that later deliveries are counted.
        // If a building takes 10 of an item and 4 are in store, 4 is written here while
        // getRequiredToBuild still says 10.
        foreach (int id in made.getRequiredToBuild.Keys)
            made.itemRequirements[id] = (int)GameContext.gameManager.storageManager.getItemQuantity(id);
        return made;
    }

    public void loadState(Json materials)
    {
        foreach (var (id, quantity) in materials.members)
            itemRequirements[int.Parse(id, CultureInfo.InvariantCulture)] = quantity.asInt();
    }
}
