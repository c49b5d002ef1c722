using engine.core.managers.location;
using engine.core.ui.windows;

namespace engine.core.ui.managers;

/// <summary>
/// The wish for a window, kept until it can be had again. By then the game may have been loaded anew, so that what it was about is
/// another object: it is looked up once more, and may be gone.
/// </summary>
public static class WayBack
{
    /// <summary>Which page was asked for. The player may have turned it since, and a window opens where he left it.</summary>
    private static readonly string[] PAGES = ["tab", "open_for_tab"];

    /// <param name="wasOpen">He has seen it, and may have turned the page.</param>
    /// <returns>None when a parameter can't be found again, such as somebody who waits for an answer.</returns>
    public static Action? to(string window, ParametersCollection? parameters, bool wasOpen = true)
    {
        var wanted = (parameters ?? [])
            .Where(entry => entry is { Key: not WindowsManager.IS_NEW_WINDOW, Value: not null } && !(wasOpen && PAGES.Contains(entry.Key)))
            .Select(static entry => (entry.Key, find: finder(entry.Value!))).ToList();
        return wanted.Exists(static entry => entry.find is null) ? null : open;

        void open()
        {
            var found = new ParametersCollection();
            foreach (var (name, find) in wanted)
            {
                if (find!() is not { } value)
                    return;
                found[name] = value;
            }
            GameContext.windowsManager.showWindow(window, found.Count > 0 ? found : null);
        }
    }

    private static Func<object?>? finder(object value)
    {
        switch (value)
        {
            case string or ValueType or Json:
                return () => value;
            case ObjectBase thing:
                int id = thing.objectDBID;
                return () => GameContext.world.objects.getById(id);
            case ItemMeta item:
                return () => ObjectManager.getMetaById(item.id);
            case Location place:
                return () => GameLocations.getLocationById(place.id);
            case TaskEventBase campaign:
                return () => GameContext.gameManager.taskEventManager?.getEventByName(campaign.eventName);
            case IShopItem offer:
                return () => OfferShowManager.instance.findAgain(offer);
            case GameUser somebody:
                return () => GameUser.getByFarmIdOrReturnNull(somebody.farmID);
            default:
                return null;
        }
    }
}
