/*
 * Keeps one marker per expedition id and places it on the map view. Each call of
 * setupAndRefreshIcons hides all markers, then sets up and places those in the list, making the
 * ones it lacks through createIcon.
 */
using larkmoor.businesslogic.traveller.models;
using larkmoor.businesslogic.traveller.views.icons;

namespace larkmoor.businesslogic.traveller.views;

/// <summary>The markers on the route. Each is made when its expedition is met first, and stays, hidden or shown.</summary>
public sealed class TravellerMapIconsContainer(IZephObject loadedView)
{
    private const float PERCENT = 100;

    private readonly Dictionary<string, TravellerMapIcon> _expeditionsIcons = [];

    public IZephObject loadedView { get; } = loadedView;

    public void setupAndRefreshIcons(List<TravellerExpeditionWindowData> items)
    {
        // Markers are never removed, so one whose expedition has dropped out of the list would
        // otherwise stay in sight.
        foreach (var icon in _expeditionsIcons.Values)
            icon.visible = false;
        foreach (var item in items)
        {
            var icon = _expeditionsIcons.GetValueOrDefault(item.id) ?? createIcon(item.expeditionItem);
            icon.setup(item);
            icon.visible = item.expeditionItem.canBeShown;
            // Percent to pixels, by the view's present size: 25 on a view 800 wide gives 200.
            var place = item.iconDisplacement;
            (icon.view.x, icon.view.y) = (place.x / PERCENT * loadedView.width, place.y / PERCENT * loadedView.height);
        }
    }

    public TravellerMapIcon createIcon(TravellerExpeditionBase expedition)
    {
        // The count is taken before the marker is stored, so the first one gets index 0.
        var icon = new TravellerMapIcon { iconIndex = _expeditionsIcons.Count };
        _expeditionsIcons[expedition.expeditionId] = icon;
        icon.attachIcon(loadedView);
        icon.loadIcon();
        return icon;
    }
}
