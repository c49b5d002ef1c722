using engine.core.managers.clustermanager;

namespace engine.core.managers.location;

/// <summary>Where the player is, which places he knows and which are closing, and the switch from one place to another.</summary>
public partial class LocationManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const string INFO_CURRENT_LOCATION_ATTR = "cla";
    public const string INFO_CURRENT_COMBO_ATTR = "cca";
    public const string INFO_LOCATIONS_CLOSED = "lc";
    public const string INFO_LOCATIONS_OPENED_ATTR = "opl";

    private const string SINGLE = "1";

    private Location? _currentLocation;
    private string _comboValue = SINGLE;

    /// <summary>For each quest that opens the place after a finished one, that next place.</summary>
    private readonly Dictionary<int, Location> _locationsShowOnMapAfterComplete = [];
    private List<int> _locationsForNotifications = [];

    /// <summary>Whose farm a trip shows.</summary>
    protected GameUser? _viewLocationSceneOwnerUser;

    public virtual Location currentLocation { get => _currentLocation ?? GameLocations.UNDEFINED; protected set => _currentLocation = value; }
    public GameUser? currentLocationSceneOwnerUser => _viewLocationSceneOwnerUser;
    public virtual bool inHomeLocation => currentLocation.id == GameLocations.HOME.id;
    public virtual bool inUndefinedLocation => currentLocation.id == GameLocations.UNDEFINED.id;

    /// <summary>On the player's own farm, and not on an island.</summary>
    public bool isAtHome => inHomeLocation && player is { isSceneOwner: true };
    public bool visitFriendAvailable => true;

    /// <summary>For whoever looks at the ground tile by tile.</summary>
    public bool enableGrid { get; set; }
    public bool isWinterOnCurrentLocation => inHomeLocation && GameContext.gameManager.seasonsManager.isGlobalWinter;

    /// <summary>When each closing place closes, in client time.</summary>
    public Dictionary<int, long> locationsClosed { get; } = [];

    /// <summary>The places where the player has been; none until the server has told.</summary>
    public Dictionary<int, bool>? locationsOpened { get; set; }

    public bool isLocationCompleteById(int id) => id >= 0 && locationsClosed.ContainsKey(id);

    // ---- what the server tells ----

    public virtual void loadState(GameAction action)
    {
        if (StateManager.findValue(action, "location_data") is { } value)
        {
            enter(value.getInt(INFO_CURRENT_LOCATION_ATTR));
            // Once there are any, they change only by what is played here.
            if (locationsClosed.Count == 0)
            {
                foreach (var (id, seconds) in value[INFO_LOCATIONS_CLOSED].members)
                    locationsClosed[NumberHelper.IntParse(id)] = TimeManager.instance.toClientTime(seconds.asLong());
            }
            if (value[INFO_LOCATIONS_OPENED_ATTR] is { isNull: false } opened)
            {
                locationsOpened ??= [];
                foreach (var id in opened)
                    locationsOpened.TryAdd(id.asInt(), true);
            }
            _comboValue = value.getText(INFO_CURRENT_COMBO_ATTR, SINGLE);
            showBars();
        }
        if (_locationsShowOnMapAfterComplete.Count == 0)
            findNextLocations();
    }

    private void enter(int id)
    {
        if (currentLocation.id == id)
        {
            GameContext.scene.hideSplash();
            return;
        }
        currentLocation.destroy();
        GameContext.uiContext?.updatePopupOnChangeLocation(id);
        currentLocation = GameLocations.getLocationById(id) ?? currentLocation;
        currentLocation.loadLocationModels();
        if (currentLocation.backgroundModel != null)
            GameContext.scene.hideSplash(); // a land that was seen before doesn't report again that it is there
        resetCameraZooms();
        if (currentLocation.locationBounds is { } bounds)
            GameContext.world.controller.camera.updateCameraBounds(bounds);
        GameContext.gameManager.achievementManager?.recreateAchievementData();
        Analytics.currentLocation = currentLocation.name;
    }

    private static void showBars()
    {
        if (GameContext.uiContext is not { } ui)
            return;
        ui.rearrangeGuiPanel();
        ui.updateGuiOnChangeLocation(GameContext.gameManager.userManager.sceneOwner!);
        ReadOnlySpan<HUDPanel?> panels = [UIContext.currentLeftPanel, UIContext.currentRightPanel, UIContext.currentBottomHUD, UIContext.currentTopHUD];
        foreach (var panel in panels)
            panel?.animateGuiOnWindowsChanges(false);
        foreach (var panel in panels)
            panel?.view.active = true;
    }

    private void findNextLocations()
    {
        foreach (var location in GameLocations.LOCATIONS)
        {
            if (!location.needShowCompleteWindow || GameLocations.getLocationById(location.nextLocationId) is not { } next)
                continue;
            foreach (int task in next.requiredTasks)
                _locationsShowOnMapAfterComplete[task] = next;
        }
    }

    /// <summary>Looks at the location as one arrives there.</summary>
    public virtual void resetCameraZooms()
    {
        var here = currentLocation;
        GameContext.world.controller.camera.updateCameraZooms(here.initialCameraZooms, here.initialCameraZoomIndex, null);
    }

    /// <summary>The local step of a trip.</summary>
    public virtual void processLocalChangeUserField(GameAction action) => ClusterManager.instance.needRecreateClusterData = true;

    // ---- places that the player doesn't know yet ----

    /// <summary>Places that are announced when the player can go there.</summary>
    public List<int> locationsForNotifications
    {
        get
        {
            if (_locationsForNotifications.Count == 0)
            {
                string ids = SocialNetworksHelper.forPlatform(GameContext.dynamicConfig.LocationConfig, "locations_for_notifications").asText();
                _locationsForNotifications = [.. ids.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(NumberHelper.IntParse)];
            }
            return _locationsForNotifications;
        }
    }

    /// <summary>-1 when there is none.</summary>
    public int getFirstAvailableNewLocationsId
    {
        get
        {
            int level = GameContext.gameManager.userManager.player.level;
            return locationsForNotifications
                .Where(id => GameLocations.getLocationById(id) is { isNewLocation: true, isLocationClosed: false } place && level >= place.requiredLevel)
                .DefaultIfEmpty(-1).First();
        }
    }

    public virtual bool isAvailableNewLocation => getFirstAvailableNewLocationsId > 0;

    // ---- how many chops one touch makes ----

    /// <summary>On the farm it is always one.</summary>
    public virtual string currentCombo => inHomeLocation ? SINGLE : _comboValue;

    public void changeUserCombo(string comboValue) => GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(
        Command.CHANGE_USER_COMBO, new URLVariables("comboValue", comboValue), this);

    public void processLocalChangeUserCombo(GameAction action) => _comboValue = action.urlVars["comboValue"] ?? SINGLE;
}
