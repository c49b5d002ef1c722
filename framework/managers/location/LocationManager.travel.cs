using engine.core.ui.managers;

namespace engine.core.managers.location;

// How the player gets from one place to another, and how a place closes behind him.
public partial class LocationManager
{
    private const string LOADER = "FarmFriendLoaderWindow";
    private const string MAP = "LocationMapWindow";

    /// <summary>Where a trip goes; none for one back to where the player himself is.</summary>
    private Location? _loadingLocation;

    /// <summary>Where the player himself is while he looks at somebody else's farm.</summary>
    private Location? _ownLocation;

    /// <summary>Whose farm was shown before the trip that is being prepared.</summary>
    private GameUser? _formerOwner;

    /// <summary>Only those that led somewhere. What opens while the last one's answer is being read was asked for before it.</summary>
    public int tripsMade { get; set; }

    private static GameUser player => GameContext.gameManager.userManager.player;

    /// <summary>Where the trip leads, in words.</summary>
    public string destination => StringHelper.TryFormat(
        GameContext.text["voyageTo"], _viewLocationSceneOwnerUser is { isPlayer: false } friend ? friend.fullName : (_loadingLocation ?? _ownLocation ?? GameLocations.HOME).description);

    // ---- starting a trip ----

    /// <summary>The player's own trip. Without a place it goes back to where the server has him. Developers needn't grow up first.</summary>
    public void viewPlayerLocation(Location? location = null)
    {
        if (location == null || player.level >= location.requiredLevel || player.isDeveloper)
            setupNewLocationLoading(location, player, location == null ? null : _foodTable, null);
    }

    public void viewFriendLocation(GameUser user) => setupNewLocationLoading(GameLocations.HOME, user, null, null);

    /// <summary>From a friend's farm.</summary>
    public void returnOnPlayerCurrentLocation()
    {
        UIContext.currentTopHUD?.animateGuiOnWindowsChanges(true);
        UIContext.currentBottomHUD?.animateGuiOnWindowsChanges(true);
        viewPlayerLocation();
    }

    /// <summary>Everything else stops, and the loading screen covers the way.</summary>
    /// <param name="location">None for the place where the player himself is.</param>
    /// <param name="user">Whose farm it is.</param>
    /// <param name="foodData">What is eaten on the way.</param>
    /// <param name="newAvatarPosition">Where he arrives, when it isn't where everybody does.</param>
    public void setupNewLocationLoading(Location? location, GameUser user, Dictionary<int, int>? foodData, Vec3? newAvatarPosition)
    {
        if (GameActionProcessor.instance.actionsQueue.countByName(Command.CHANGE_USER_FIELD) > 0)
            return; // on the way already
        if (location != null && user.farmID == GameContext.gameManager.userManager.sceneOwner?.farmID && location.name == currentLocation.name)
            return;
        GameContext.gameManager.giftManager?.sendAllWaiting(); // each place has a post of its own
        GameActionProcessor.instance.stopGameActions();
        choose(location, user);
        GameContext.windowsManager.closeForTrip();
        GameContext.windowsManager.windowProvider.showWindow(LOADER, new()
        {
            ["onWindowShowed"] = (Action<ParametersCollection?>)onLoaderFarmFriendsWndCompleted,
            ["onWindowShowedParams"] = new ParametersCollection { ["foodData"] = foodData, ["avatarPosition"] = newAvatarPosition },
        });
    }

    /// <summary>Where the next trip goes.</summary>
    public void choose(Location? location, GameUser user)
    {
        if (player.isSceneOwner && !user.isPlayer)
            _ownLocation = currentLocation;
        (_loadingLocation, _viewLocationSceneOwnerUser) = (location, user);
    }

    /// <summary>The loading screen stands: now the server is asked.</summary>
    public void onLoaderFarmFriendsWndCompleted(ParametersCollection? parameters)
    {
        var users = GameContext.gameManager.userManager;
        _formerOwner = users.sceneOwner;
        users.setupSceneOwnerInfo(_viewLocationSceneOwnerUser!.farmID);
        URLVariables? variables = null;
        var clientParams = new Dictionary<string, object>();
        if (_loadingLocation is { } target)
        {
            variables = new URLVariables("view_location_id", target.idAsString) { ["food_data"] = QuantityList.write(parameters?.Get<Dictionary<int, int>?>("foodData", null)) };
            if (parameters?.GetValueOrDefault("avatarPosition") is Vec3 arrival)
                clientParams["avatarPosition"] = arrival;
        }
        if (!GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(Command.CHANGE_USER_FIELD, variables, this, clientParams: clientParams))
            giveUpTrip();
    }

    /// <summary>Nobody travels: the player is where he was, and can go on.</summary>
    public void giveUpTrip()
    {
        takeBackOwner();
        closeLoader();
    }

    /// <summary>The farm on the screen is still the one of before.</summary>
    public void takeBackOwner()
    {
        if (_formerOwner is { } owner)
            GameContext.gameManager.userManager.setupSceneOwnerInfo(owner.farmID);
        _viewLocationSceneOwnerUser = GameContext.gameManager.userManager.sceneOwner;
    }

    /// <summary>A loading screen covers the way, or is about to.</summary>
    public static bool isUnderWay => GameContext.windowsManager.openedOrOpeningWindowNames.Contains(LOADER);

    /// <summary>Runs a step as soon as no loading screen is in its way, nor about to come.</summary>
    public static void whenAshore(Action step)
    {
        if (!isUnderWay)
        {
            step();
            return;
        }
        GameEventManager.instance.OnWindowClosed += onClosed;

        void onClosed(WindowEventArgs args, UIWindow window)
        {
            if (!window.isNamed(LOADER))
                return;
            GameEventManager.instance.OnWindowClosed -= onClosed;
            step();
        }
    }

    public static void closeLoader() => GameEventManager.instance.dispatchCloseWindow(new WindowEventArgs(LOADER));

    // ---- closing a place ----

    public void closeLocation(int locationId)
    {
        if (locationId >= 1)
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.CLOSE_LOCATION, new URLVariables("location_id", text(locationId)));
    }

    public void processLocalCloseLocation(GameAction action)
    {
        if (!int.TryParse(action.urlVars["location_id"], CultureInfo.InvariantCulture, out int id) || id < 1 || locationsClosed.ContainsKey(id)
            || GameLocations.getLocationById(id) is not { } location)
        {
            action.skip();
            return;
        }
        locationsClosed[id] = GameRoot.current.clock.milliseconds + StageLength.toMilliseconds(location.timeForClose);
    }

    /// <summary>What is there only while an event runs is back when the event begins anew.</summary>
    public void reopenLocationsOf(string eventName)
    {
        foreach (var location in GameLocations.LOCATIONS.Where(location => location.requiredEvent == eventName))
            locationsClosed.Remove(location.id);
    }

    /// <summary>A place where all is done and that is still open, or -1.</summary>
    public int getFirstUnclosedLocationId => (locationsOpened?.Keys ?? Enumerable.Empty<int>())
        .Where(id => !locationsClosed.ContainsKey(id) && GameLocations.getLocationById(id) is { lastTask: >= 1, dontCloseThisLocation: false } location
            && !GameLocations.lockedLocations.Contains(location) && FarmFacts.instance.questCompleted(location.lastTask))
        .DefaultIfEmpty(-1).First();

    // ---- windows ----

    public void showLocationCloseWindow(Location nextLocation, Location oldLocation) =>
        GameContext.windowsManager.windowProvider.showWindow("LocationCloseWindow", new() { ["nextLocation"] = nextLocation, ["oldLocation"] = oldLocation });

    public void showLocationCompleteWindow(Location nextLocation) =>
        GameContext.windowsManager.windowProvider.showWindow("LocationCompleteWindow", new() { ["location"] = nextLocation });

    /// <summary>A quest is done: perhaps it was the last one before the next place.</summary>
    public void tryShowCompleteWindow(int taskId) => tryShowCompleteWindow(_locationsShowOnMapAfterComplete.GetValueOrDefault(taskId));

    /// <summary>A talk has ended that leads on to a place.</summary>
    public void tryShowCompleteWindowByNextLocationId(int nextLocationId) =>
        tryShowCompleteWindow(nextLocationId > 0 ? GameLocations.getLocationById(nextLocationId) : null);

    private void tryShowCompleteWindow(Location? next)
    {
        if (next is not { isTaskReady: true })
            return;
        Greetings.whenHandIsFree(() =>
        {
            GameContext.windowsManager.closeAll();
            showLocationCompleteWindow(next);
        });
    }

    /// <summary>The map of the world, with an arrow at a place.</summary>
    public void showLocationOnMap(int locationId)
    {
        GameContext.windowsManager.closeAll();
        GameContext.windowsManager.windowProvider.showWindow(MAP, new() { ["show_location_id"] = locationId });
    }

    private static string text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
