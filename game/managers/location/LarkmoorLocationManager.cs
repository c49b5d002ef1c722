namespace larkmoor.managers.location;

/// <summary>The places of the game, and the truck that takes the farmer from one to the other.</summary>
public class LarkmoorLocationManager : LocationManager, IReloadable
{
    private const float TRUCK_SCALE = 0.8f;
    private const float TRUCK_SPEED = 0.2f;

    public LarkmoorLocationManager()
    {
        GameRoot.onlyOne<LarkmoorLocationManager>();
        addConfiguredLocations();
    }

    public static LarkmoorLocationManager instance => GameRoot.single<LarkmoorLocationManager>();

    /// <summary>The Christmas park, where much is otherwise.</summary>
    public bool inFirLocation => currentLocation.id == LarkmoorGameLocations.FIR_TREE_LOCATION_ID;

    /// <summary>Places that the game doesn't have of its own.</summary>
    private static void addConfiguredLocations()
    {
        foreach (string key in GameContext.dynamicConfig?.LocationConfig["location"].keys ?? [])
        {
            int id = NumberHelper.IntParse(key);
            if (GameLocations.getLocationById(id) != null)
                continue;
            var place = new LarkmoorLocation();
            place.loadState(id);
            GameLocations.LOCATIONS.Add(place);
        }
    }

    /// <summary>When the event ends during which a place is there, in client time; 0 when it isn't on.</summary>
    public static long eventEnd(Location place) => place.isEventlocation
        && GameContext.gameManager.taskEventManager?.getEventByName(place.requiredEvent) is { isInEventTime: true, timer: null or { isEllapsed: false } } on ? on.getTimeFinish : 0;

    /// <summary>When a place closes after a goodbye, or else when its event ends, in client time; 0 when it stays.</summary>
    public static long endOf(Location place) => place.isLocationComplete ? place.timeForCloseLocation : eventEnd(place);

    // ---- a trip ----

    /// <summary>The player is somewhere else: ships and gifts look whether they have to do with it.</summary>
    public Action? fieldChanged { get; set; }

    public override void processLocalChangeUserField(GameAction action)
    {
        var food = QuantityList.read(action.urlVars["food_data"]);
        string? wanted = action.urlVars["view_location_id"];
        int id = wanted == null ? GameLocations.HOME.id : NumberHelper.IntParse(wanted);
        if (!TripRules.isAlwaysOpen(id))
        {
            if (GameLocations.getLocationById(id) is not LarkmoorLocation target || !(target.isOpen || GameContext.gameManager.userManager.player.isDeveloper)
                || !TripRules.isEnoughFood(FarmFacts.instance, food, target.needCalories))
            {
                action.skip();
                return;
            }
            if (target.needCalories >= 1)
                action.rewards.AddRange(food.Select(eaten => new RewardItem(ObjectManager.getMetaById(eaten.Key)!, -eaten.Value, -1)));
            startRace(target);
        }
        leaveMap(action, id);
    }

    private static void startRace(LarkmoorLocation target)
    {
        if (target.shouldStartSpeedrunOnFirstVisit && GameContext.gameManager.taskManager?.tryStartSpeedrun(target.startSpeedrunName) != true)
            Log.w($"unknow speedrun to start in task event {target.startSpeedrunName}", LogTag._);
    }

    /// <summary>What is here ends: its timers, what lies about, and the bars around it. The answer brings everything anew.</summary>
    private void leaveMap(GameAction action, int id)
    {
        GameTicker.instance.clearAndStopTicks();
        GameContext.gameManager.dropManager?.removeAllDrop();
        WorldObjectsManager.instance.reset();
        var owner = _viewLocationSceneOwnerUser ?? GameContext.gameManager.userManager.player;
        GameTicker.instance.isActive = owner.isPlayer;
        GameContext.gameManager.timeRewardManager?.goOnCounting();
        if (!owner.isPlayer)
        {
            if (owner.visitRewardAvailable)
            {
                action.events.Add(new TaskEvent("visit_friend", $"{id}", 0, 1));
                action.urlVars["with_goal_check"] = "true";
            }
            owner.visitRewardAvailable = false;
        }
        GameContext.world.forceFieldUpdate = true;
        foreach (var panel in (ReadOnlySpan<HUDPanel?>)
            [UIContext.currentLeftPanel, UIContext.currentRightPanel, UIContext.currentBottomHUD, UIContext.currentTopHUD])
            panel?.view.active = false;
        action.events.Add(new TaskEvent(action.name, $"{id}", 0, 1));
        clearFoodTable();
    }

    public override void resetCameraZooms()
    {
        var avatar = AvatarManager.instance.currentAvatar;
        GameContext.world.controller.camera.updateCameraZooms(currentLocation.initialCameraZooms, currentLocation.initialCameraZoomIndex, avatar?.getPosition());
    }

    // ---- the truck ----

    /// <summary>None until somebody needs it. The server knows nothing of it.</summary>
    public PrivateCar? car { get; private set; }

    /// <summary>There is only one.</summary>
    public void createTruck(Vec2? position = null)
    {
        if (car != null)
            return;
        car = new PrivateCar();
        car.init(WorldObjectsManager.instance.getNextFreeId());
        car.load3dModel();
        car.setPosition((int)(position?.x ?? 0), (int)(position?.y ?? 0), 0, true);
        car.setRotation(0);
        GameContext.world.addObjectViewToField(car);
        GameContext.sound?.registerObject(car);
        car.isInWorld = true;
        car.scale = TRUCK_SCALE;
        car.speed = TRUCK_SPEED;
    }

    public void destroyTruck()
    {
        if (car is not { } gone)
            return;
        car = null;
        gone.forceStop();
        GameContext.world.removeObjectViewFromField(gone);
        gone.destroy();
    }

    /// <summary>The truck drives on no other farm, and which places have closed the server tells anew.</summary>
    public void onReload()
    {
        destroyTruck();
        locationsClosed.Clear();
    }
}
