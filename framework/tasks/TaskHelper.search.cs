using engine.core.gameobject.support;

namespace engine.core.tasks;

// Which of many objects is meant.
public abstract partial class TaskHelper
{
    /// <summary>From where one looks for what lies under fog.</summary>
    private static readonly Vec2 FOG_VIEW = new(25, 17);

    /// <summary>Whole tiles.</summary>
    public static int getDistance(Vec2 point, float x, float y) => (int)MathF.Sqrt((point.x - x) * (point.x - x) + (point.y - y) * (point.y - y));

    /// <summary>Of equally close ones the first. Those that one can get to go before all others, and then those in a fitting state.</summary>
    /// <param name="from">Where one looks from; without it, where one arrives at this location.</param>
    public static ObjectBase? getClosestObject(IEnumerable<ObjectBase> objects, Vec2? from = null, int minState = -1, int maxState = -1)
    {
        var (x, y, _) = GameContext.gameManager.locationManager.currentLocation.defaultPosition;
        var start = from ?? new Vec2(x, y);
        return objects.OrderBy(obj => obj.isOnOpenLand ? 0 : 1).ThenBy(obj => isInState(obj, minState, maxState) ? 0 : 1).ThenBy(obj => getDistance(start, obj.x, obj.y)).FirstOrDefault();
    }

    public static PseudoFogItem? getClosestFogObject(IEnumerable<PseudoFogItem> items, Vec2? from = null) =>
        items.MinBy(item => getDistance(from ?? FOG_VIEW, item.x, item.y));

    /// <summary>A thing by its name, else the first with that tag, else the first of that class.</summary>
    public static ItemMeta? getMetaByNameOrTag(string? name) => string.IsNullOrEmpty(name)
        ? null
        : ObjectManager.getMetaByName(name) ?? ObjectManager.getFirstMetaByTaskTag(name) ?? ObjectManager.getFirstMetaByClassName(name);

    public static List<ObjectBase> getObjectsWithState(IEnumerable<ObjectBase> objects, int minState, int maxState) =>
        [.. objects.Where(obj => isInState(obj, minState, maxState))];

    public static List<ObjectBase> getObjectsWithState(IEnumerable<ItemMeta> items, int minState, int maxState) =>
        getObjectsWithState(items.SelectMany(item => GameContext.world.objects.getObjectsByItemName(item.itemName)), minState, maxState);

    public static List<ObjectBase> getObjectsInAnyState(IEnumerable<ItemMeta> items) => getObjectsWithState(items, -1, -1);

    /// <summary>What is still fog has no state; it counts only when any will do.</summary>
    public static List<PseudoFogItem> getPseudoFogItemWithState(IEnumerable<ItemMeta> items, int minState, int maxState) =>
    [
        .. items.SelectMany(item => GameContext.world.objects.getFogObjectsByItemName(item.itemName))
            .Where(item => (minState < 0 && maxState < 0) || (item.realObject is { } real && isInState(real, minState, maxState))),
    ];

    public static List<PseudoFogItem> getPseudoFogItemsInAnyState(IEnumerable<ItemMeta> items) => getPseudoFogItemWithState(items, -1, -1);

    private static bool isInState(ObjectBase obj, int minState, int maxState) =>
        (minState < 0 || obj.state >= minState) && (maxState < 0 || obj.state <= maxState);
}
