using engine.core.gameobject.core;

namespace engine.core.tasks;

/// <summary>Shows the player how to reach what a quest or he himself asks for.</summary>
public class TaskHelper
{
    /// <summary>Of equally close ones the first.</summary>
    /// <param name="from">Where one looks from; without it, where one arrives at this location.</param>
    public static ObjectBase? getClosestObject(IEnumerable<ObjectBase> objects, Vec2? from = null)
    {
        var (x, y, _) = GameContext.gameManager.locationManager.currentLocation.defaultPosition;
        var start = from ?? new Vec2(x, y);
        return objects.MinBy(obj => getDistance(start, obj.x, obj.y));
    }

    /// <summary>Whole tiles.</summary>
    public static int getDistance(Vec2 point, float x, float y) => (int)MathF.Sqrt((point.x - x) * (point.x - x) + (point.y - y) * (point.y - y));

    /// <summary>Leads to an item: to the barn, the shop, or where it is made.</summary>
    /// <param name="className">The item's name.</param>
    /// <param name="tip">What is said of it when it can't be led to.</param>
    public virtual void handleObject(string className, string tip, string? skipTip = null)
    {
    }
}
