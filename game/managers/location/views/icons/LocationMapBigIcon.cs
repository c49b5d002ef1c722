/*
 * Draws one stop of the long route and answers a click on it. setup notes which row the stop is
 * in; draw runs the shared drawing of LocationIcon, then places the island and its route picture
 * by that row. The base class decides what a click means: it may ask whatCloses for an older place
 * to close first, and otherwise it calls go.
 */
namespace larkmoor.managers.location.views.icons;

/// <summary>A place of the long route. Routes join it to the next one, up and down by turns.</summary>
public sealed class LocationMapBigIcon : LocationIcon
{
    private static readonly Vec2 TOP = new(-10, 85), BOTTOM = new(15, -60), PLATE = new(280, 165), NAME = new(0, 103), ROUTE = new(160, 126);

    /// <summary>From home, from above and from below: the shift of the picture, and its size.</summary>
    private static readonly (Vec2 shift, Vec2 size)[] ROUTES = [(new(-13, -148), new(265, 125)), (new(-9, -112), new(220, 230)), (new(10, -99), new(160, 230))];

    [Element] private readonly IZephObject LocationIconAnchor = null!;
    [Element] private readonly IZephObject RouteAnchor = null!;
    [Element("LocationIconAnchor/IconAnchor")] private readonly IZephObject IconAnchor = null!;
    [Element("LocationIconAnchor/NameBackground")] private readonly IZephObject NameBackground = null!;

    private ImageItem? _plate, _route;
    private bool _isTop;

    public override IZephObject pictureAnchor => IconAnchor;
    protected override IZephObject island => LocationIconAnchor;
    protected override Vec2 arrowShift => _isTop ? new(-20, 70) : new(-20, -30);
    public bool isLocationUndefined => locationId == GameLocations.UNDEFINED.id;
    protected override bool isPlace => !isLocationUndefined;
    /// <summary>
    /// The base check has to come first: it is true only when there is a location, so the second
    /// half can read it without a null test.
    /// </summary>
    protected override bool isShown => base.isShown && location!.isRequiredEventEmptyOrInTime;

    public override void setup(object? data)
    {
        // Set before the base setup, so that a drawing started from there already knows the row.
        _isTop = data is LocationIconData { isTop: true };
        base.setup(data);
    }

    protected override void draw(LarkmoorLocation place)
    {
        base.draw(place);
        var at = _isTop ? TOP : BOTTOM;
        LocationIconAnchor.setPosition(at.x, at.y, 0);
        ImageItem.show(ref _plate, ResourcePaths.getGuiUrl(place.nameBgName), PLATE.x, PLATE.y, NameBackground, _ => { });
        nameText?.setPosition(place.nameTextOffsetX + NAME.x, place.nameTextOffsetY + NAME.y, 0);
        drawRoute(place);
        setTooltip(
            island, () => isLocationUndefined ? GameContext.text["toolTipComingSoon"] : tell(place), align: Align.UpperLeft, delay: 1);
    }

    private void drawRoute(LarkmoorLocation place)
    {
        RouteAnchor.active = !isLocationUndefined;
        if (!RouteAnchor.active)
            return;
        // HOME goes before the row. Another top place gets 1: its route stands at (160 - 9, 126 -
        // 112) = (151, 14), measures 220 by 230 and comes from route2.png.
        int number = place == GameLocations.HOME ? 0 : _isTop ? 1 : 2;
        var (shift, size) = ROUTES[number];
        RouteAnchor.setPosition(ROUTE.x + shift.x, ROUTE.y + shift.y, 0);
        ImageItem.show(ref _route, ResourcePaths.getGuiUrl($"gui_locations_map/route{number + 1}.png"), size.x, size.y, RouteAnchor, _ => { });
    }

    /// <summary>
    /// Here ?? binds tighter than the conditional, so a completed closeLocationId gives null, and
    /// decide goes straight on to go.
    /// </summary>
    protected override Location? whatCloses(LarkmoorLocation place) =>
        places.isLocationCompleteById(place.closeLocationId) ? null : known(place.requiredLocation) ?? firstUnclosed;

    protected override void go(LarkmoorLocation place)
    {
        if (!isLevelEnough)
            windows.showDidozoDialogWindow([tell(place), levelReason(place)]);
        else if (!isTaskReady)
            windows.showDidozoDialogWindow([tell(place), lockReason(place)]);
        else if (isLocationUndefined)
            GameContext.uiContext.showMessage(GameContext.text["featureWillBeLater"]);
        else
            travel(place);
    }
}
