namespace larkmoor.managers.location.views.icons;

/// <summary>A place on the map of the world: what it looks like, what it still asks for, and how long it is there.</summary>
public abstract class LocationIcon : GameItemIconBase
{
    private const int PICTURE = 155;

    [Element] private readonly ITextFieldZephObject? TextLocationNameView = null;
    [Element] private readonly IZephObject? LocationTimerBackGround = null;
    [Element("LocationTimerBackGround/LocationTimerText")] private readonly ITextFieldZephObject? LocationTimerText = null;
    [Element] private readonly IZephObject? CompleteIcon = null;
    [Element] private readonly IZephObject RequiredLevelPanel = null!;
    [Element("RequiredLevelPanel/LevelText")] private readonly ITextFieldZephObject LevelText = null!;

    private ImageItem? _picture;
    private PointArrow? _pointArrow;

    public LarkmoorLocation? location { get; private set; }

    public int locationId => location?.id ?? -1;
    public bool isAvailableOnNetwork => location?.isAvailableOnNetworks == true;
    public bool isLevelEnough => location != null && GameContext.gameManager.userManager.player.level >= location.requiredLevel;
    public bool isTaskReady => location?.isTaskReady == true;
    public bool isAvailable => isLevelEnough && isTaskReady;
    public bool isLocationCloseIdExists => location?.closeLocationId >= 0;

    protected static LarkmoorLocationManager places => LarkmoorGameManager.instance.places;
    protected static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;
    protected ITextFieldZephObject? nameText => TextLocationNameView;

    public abstract IZephObject pictureAnchor { get; }

    /// <summary>The place with its name, and not the water around it.</summary>
    protected virtual IZephObject island => view;

    /// <summary>From the middle of the icon's left side to where an arrow points at its picture.</summary>
    protected abstract Vec2 arrowShift { get; }

    /// <summary>Nobody can go there, and it has no picture of its own.</summary>
    protected virtual bool isPlace => true;

    protected override void initResourcesIcon()
    {
        LocationTimerBackGround?.active = false;
        ButtonHelper.setupButton(island, decide);
    }

    public override void setup(object? data)
    {
        location = (data as LocationIconData)?.location;
        base.setup(data);
    }

    /// <summary>The arrow goes with the island when the map is dragged, until the icon is used for another one.</summary>
    public void pointOut(PointArrow arrow)
    {
        _pointArrow = arrow;
        arrow.showOnToDisplayElement(loadedView, AlignPointArrow.Left, arrowShift.x, arrowShift.y, parent: view);
    }

    public override void hideHelpArrow()
    {
        base.hideHelpArrow();
        _pointArrow?.hide();
        _pointArrow = null;
    }

    // ---- drawing ----

    public override void onRefresh()
    {
        view.active = isShown;
        if (view.active)
            draw(location!);
        base.onRefresh();
    }

    protected virtual bool isShown => isAvailableOnNetwork;

    protected virtual void draw(LarkmoorLocation place)
    {
        ImageItem.show(
            ref _picture, ResourcePaths.getItemBundleSpecificUrl(place.iconName), sizeOr(place.iconSizeX), sizeOr(place.iconSizeY), pictureAnchor, _ => { });
        if (isAvailable && isPlace)
            _picture?.deleteGreyFilter();
        else
            _picture?.applyGreyFilter();
        TextLocationNameView?.text = place.description;
        RequiredLevelPanel.active = !isLevelEnough;
        LevelText.text = $"{place.requiredLevel}";
        CompleteIcon?.active = place.isLocationClosed;
        countDown(place);
    }

    private static int sizeOr(int size) => size < 0 ? PICTURE : size;

    private void countDown(LarkmoorLocation place)
    {
        if (LocationTimerText is not { } text)
            return;
        CountDown.stop(text);
        long end = LarkmoorLocationManager.endOf(place);
        LocationTimerBackGround!.active = end > GameRoot.current.clock.milliseconds;
        if (LocationTimerBackGround.active)
            CountDown.start(text, new Moment(end), DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: () => LocationTimerBackGround.active = false);
    }

    public override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        if (LocationTimerText != null)
            CountDown.stop(LocationTimerText);
        LocationTimerBackGround?.active = false;
    }

    // ---- a click ----

    private void decide()
    {
        if (location is not { } place)
            return;
        if (place == places.currentLocation)
            GameContext.windowsManager.closeAll();
        else if (place.isLocationClosed)
            windows.showDidozoDialogWindow(GameContext.text["locationClosedMsg"]);
        else if (isAvailable && isLocationCloseIdExists && whatCloses(place) is LarkmoorLocation old && mayClose(old, place))
            places.showLocationCloseWindow(place, old);
        else
            go(place);
    }

    /// <summary>The place that has to close before this one opens.</summary>
    protected abstract Location? whatCloses(LarkmoorLocation place);

    protected abstract void go(LarkmoorLocation place);

    private static bool mayClose(Location old, Location next) =>
        !old.dontCloseThisLocation && !old.dontCloseLocationForUserId && old != next && !leavesSooner(old);

    /// <summary>It is gone by itself before its last hours would be over.</summary>
    private static bool leavesSooner(Location place) =>
        LarkmoorLocationManager.eventEnd(place) is > 0 and var end && end < GameRoot.current.clock.milliseconds + StageLength.toMilliseconds(place.timeForClose);

    protected static Location? firstUnclosed => known(places.getFirstUnclosedLocationId);

    /// <summary>Numbers below 0 stand for none, and not for the place that nobody knows yet.</summary>
    protected static Location? known(int id) => id < 0 ? null : GameLocations.getLocationById(id);

    protected static void travel(LarkmoorLocation place) =>
        windows.showWindow(LarkmoorWindowProvider.LocationWindowGoHome, new ParametersCollection { ["location"] = place });

    protected static string tell(LarkmoorLocation place) => $"{place.description}\n{place.descriptionText}";

    /// <summary>What has to be done first.</summary>
    protected static string lockReason(LarkmoorLocation place) => place.requiredLocation < 0
        ? TaskHelper.questFirst(place.getFirstUncompletedTask)
        : StringHelper.TryFormat(GameContext.text["msgBlockedLocation"], known(place.requiredLocation)?.description ?? "");

    protected static string levelReason(LarkmoorLocation place) => StringHelper.TryFormat(GameContext.text["not_enough_level"], $"{place.requiredLevel}");
}
