/*
 * Shows the sea map as two scrolling rows: the fixed route of islands above and the event places
 * below. initBeforeShow notes which place is wanted and gathers the events, onRefreshWindow fills
 * both rows and scrolls to that place, and onWindowAddToScene sets an arrow on its icon.
 * _showLocationId carries the wish through these steps and is cleared once the arrow stands or the
 * window goes. The arrow lives no longer than one showing, while the route is kept for the next.
 */
using larkmoor.managers.location.views.icons;

namespace larkmoor.managers.location.views;

/// <summary>The sea and its islands, from the farm to where nobody has been yet; below, those that are there only for a while.</summary>
public sealed class LocationMapWindow : UIWindow
{
    private const string SHOW_LOCATION = "show_location_id";
    /// <summary>
    /// Stands for no wish. The checks ask for ids greater than this, so 0 still counts as a place.
    /// </summary>
    private const int NONE = -1;
    private const float ARROW_TIME = 2;
    private const float OVERLAP = 10;

    [Element] private readonly IZephObject Chart = null!;
    [Element] private readonly IZephObject Border = null!;
    [Element] private readonly IZephObject LeftFiller = null!;
    [Element] private readonly IZephObject RightFiller = null!;
    [Element] private readonly IZephObject TopFiller = null!;
    [Element] private readonly IZephObject BottomFiller = null!;
    [Element] private readonly IZephObject PermanentLocationsAnchor = null!;
    [Element] private readonly IZephObject TemporaryLocationsAnchor = null!;
    [Element] private readonly IZephObject TopLeftBackgroundView = null!;
    [Element] private readonly IZephObject TopRightBackgroundView = null!;
    [Element] private readonly IZephObject BottomLeftBackgroundView = null!;
    [Element] private readonly IZephObject BottomRightBackgroundView = null!;
    [Element] private readonly IZephObject HeaderContainerView = null!;
    [Element("HeaderContainerView/TextHeaderTitleView")] private readonly ITextFieldZephObject TextHeaderTitleView = null!;
    [Element] private readonly IZephObject CloseButton = null!;

    private InfiniteScrollablePanelBase _locationsPanel = null!;
    private InfiniteScrollablePanelBase _eventsLocationsPanel = null!;
    private List<LocationIconData> _locationsData = [];
    private List<LocationIconData> _eventsLocationsData = [];
    private PointArrow? _pointArrow;
    private string? _arrowTimeout;
    private int _showLocationId = NONE;

    public override bool needPlaySoundClose => false;

    protected override void initWindowResources()
    {
        // Hidden, but still needed: alignWindowPosition takes the size of the map from it.
        Border.active = false;
        TextHeaderTitleView.text = GameContext.text["lmw_titleText"];
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        _locationsPanel = new(
            this, typeof(LocationMapBigIcon), Orientation.Horizontal, new Table(1, 4), 1, new Vec2(0, 0), new Vec2(320, 720), fullScrollScreenByX: true);
        _locationsPanel.attachPanel(PermanentLocationsAnchor);
        _eventsLocationsPanel = new(
            this, typeof(LocationMapIcon), Orientation.Horizontal, new Table(1, 3), 1, new Vec2(0, 0), new Vec2(240, 230), centerByOrientation: true);
        _eventsLocationsPanel.attachPanel(TemporaryLocationsAnchor);
        screenFrame
            .around(TopLeftBackgroundView, TopRightBackgroundView, BottomLeftBackgroundView, BottomRightBackgroundView)
            .pin(HeaderContainerView, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner)
            .pin(TemporaryLocationsAnchor, ElementHorizontalPosition.NotChange, ElementVerticalPosition.BottomCorner, 0, 0)
            .dress();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // A missing parameter, or one that is not an int, means that no place is pointed at.
        _showLocationId = parameters?.GetValueOrDefault(SHOW_LOCATION) is int wanted ? wanted : NONE;
        _eventsLocationsData = eventPlaces(); // events begin and end
    }

    protected override void onRefreshWindow()
    {
        // The route is built on the first refresh and reused afterwards, unlike the events, which
        // are gathered anew before each showing.
        if (_locationsData.Count == 0)
            _locationsData = route();
        draw(_locationsPanel, _locationsData);
        draw(_eventsLocationsPanel, _eventsLocationsData);
        TemporaryLocationsAnchor.active = _eventsLocationsData.Count > 0; // or the sea couldn't be dragged there
        // Here find is called for its scrolling and its result is dropped; the arrow has to wait
        // until the window is in the scene.
        if (_showLocationId > NONE)
            find();

        static void draw(InfiniteScrollablePanelBase list, List<LocationIconData> places)
        {
            list.reloadPanelData(places);
            list.refreshPageContent();
        }
    }

    // ---- the places ----

    /// <summary>Home, what follows on it, and behind the last island something that nobody knows.</summary>
    private static List<LocationIconData> route()
    {
        var found = new List<LocationIconData> { new((LarkmoorLocation)GameLocations.HOME, true) };
        // Holds the places already walked through. If the chain leads back, as in home, 3, 5, 3,
        // the second 3 can't be added and the walk ends instead of going round forever.
        var seen = new HashSet<Location> { GameLocations.HOME };
        bool isTop = false;
        for (var place = GameLocations.HOME; GameLocations.getLocationById(place.nextLocationId) is { id: > 0 } next && seen.Add(next); place = next)
        {
            // A place that isn't on this network gets no icon, but the walk still goes on from it,
            // so the islands behind it are not lost.
            if (!next.isAvailableOnNetworks)
                continue;
            found.Add(new((LarkmoorLocation)next, isTop));
            // Turned over for shown places alone, so the icons keep alternating across a skipped
            // one. With two islands the row reads true, false, true, false, from home to the
            // unknown place.
            isTop = !isTop;
        }
        found.Add(new((LarkmoorLocation)GameLocations.UNDEFINED, isTop));
        return found;
    }

    /// <summary>
    /// Lower levels come first, and among equal levels the event that ends sooner.
    /// </summary>
    private static List<LocationIconData> eventPlaces() =>
    [
        .. GameLocations.LOCATIONS.OfType<LarkmoorLocation>().Where(place => place is { isEventlocation: true, canViewLocation: true })
            .OrderBy(place => place.requiredLevel).ThenBy(place => LarkmoorLocationManager.eventEnd(place))
            .Select(place => new LocationIconData(place)),
    ];

    // ---- pointing at one ----

    /// <summary>Brings it into view, and the place before it, so that one sees where the way comes from.</summary>
    private (InfiniteScrollablePanelBase list, LocationIconData place)? find()
    {
        // An id that no location has counts as no event; it is then sought on the route, where it
        // isn't found either.
        bool isEvent = GameLocations.getLocationById(_showLocationId)?.isEventlocation == true;
        var (list, places) = isEvent ? (_eventsLocationsPanel, _eventsLocationsData) : (_locationsPanel, _locationsData);
        int at = places.FindIndex(place => place.location.id == _showLocationId);
        if (at < 0)
            return null;
        // One place earlier than the one wanted: index 5 scrolls to 4, and index 0 stays at 0.
        list.scrollAtDataIndex(Math.Max(0, at - 1));
        return (list, places[at]);
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        // Scrolls once more and looks for the icon. If there is none, the wish is kept, so that a
        // later refresh still scrolls there.
        if (_showLocationId <= NONE || find() is not var (list, place) || list.findIconWithData(place) is not LocationIcon icon)
            return;
        // Cleared now that the icon is found, or each later refresh would drag the map back to
        // this place.
        _showLocationId = NONE;
        icon.pointOut(_pointArrow ??= new PointArrow(name: "LocationIconPointArrow"));
        // The arrow is merely hidden when its time is up. Closing the window may have set it to
        // null by then, hence the null check.
        TimerHelper.runAfter(ARROW_TIME, () => _pointArrow?.hide(), ref _arrowTimeout);
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        _showLocationId = NONE;
        // The timer is stopped before its arrow is destroyed, and the field is set to null so that
        // the next showing makes a new one.
        TimerHelper.clearTimeout(_arrowTimeout);
        _pointArrow?.hide();
        _pointArrow?.destroy();
        _pointArrow = null;
        _locationsPanel.resetScrollToData();
        _eventsLocationsPanel.resetScrollToData();
    }

    /// <summary>On a screen of another shape the sea goes on beyond the map.</summary>
    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        UiLayoutHelper.scaleToScreenSize(Chart);
        var screen = GameContext.resolutionProvider;
        float width = screen.screenScaleWidth, height = screen.screenScaleHeight;
        // The strip beside or above the map, plus an overlap against gaps. A screen 1600 wide and
        // a border of 1280 give 160 + 10 = 170, and LeftFiller.x becomes (170 - 1600) / 2 = -715.
        // Where the border is wider than the screen, the difference counts as 0 and 10 remain.
        float beside = Math.Max(0, width - Border.width) / 2 + OVERLAP, above = Math.Max(0, height - Border.height) / 2 + OVERLAP;
        foreach (var filler in (ReadOnlySpan<IZephObject>)[LeftFiller, RightFiller])
            (filler.width, filler.height) = (beside, height);
        // These two span the full width, as the side fillers span the full height, so the corners
        // are covered as well.
        foreach (var filler in (ReadOnlySpan<IZephObject>)[TopFiller, BottomFiller])
            (filler.width, filler.height) = (width, above);
        (LeftFiller.x, RightFiller.x) = ((beside - width) / 2, (width - beside) / 2);
        (TopFiller.y, BottomFiller.y) = ((height - above) / 2, (above - height) / 2);
    }
}
