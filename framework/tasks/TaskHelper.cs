using engine.core.gameobject.core;
using engine.core.timers;

namespace engine.core.tasks;

/// <summary>Shows the player how to reach what a quest or he himself asks for.</summary>
public abstract class TaskHelper
{
    private const uint HIGHLIGHT_COLOR = 0xA4A4A4C8;

    /// <summary>Seconds for which the arrow stays when the camera has arrived.</summary>
    private const float POINTING_TIME = 2.1f;

    /// <summary>Leads to an item: to the shed, the shop, or where it is made.</summary>
    /// <param name="className">The item's name.</param>
    /// <param name="createTip">What is said of it when it can't be led to.</param>
    public abstract void handleObject(string className, string? createTip);

    /// <summary>Leads to where an item is made.</summary>
    public abstract void handleCreate(string itemName, string? createTip);

    /// <summary>Leads to an object of the map: to where it stands or can be had.</summary>
    public abstract void handleField(string className);

    // ---- on the map ----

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

    /// <summary>Seconds; the farther the object, the longer.</summary>
    public static float getCameraMoveTime(ObjectBase obj)
    {
        var (x, _, z) = GameContext.world.controller.camera.getCurrentWorldCenterPosition();
        return Math.Clamp(getDistance(new Vec2(x, z), obj.center2d.x, obj.center2d.y) * 0.05f, 0.5f, 3);
    }

    /// <summary>The camera goes there, an arrow points at the object, and nothing tall hides it meanwhile.</summary>
    public static void highlightObject(ObjectBase obj)
    {
        var world = GameContext.world;
        GameContext.windowsManager.closeAll();
        float time = getCameraMoveTime(obj);
        world.hideAllHighObjects();
        obj.stepsBack = false;
        obj.highlight(HIGHLIGHT_COLOR);
        world.controller.camera.centerCameraOnObject(obj, time, () => obj.objectUI?.showPointArrow());
        TimerHelper.setTimeout(
            () =>
            {
                world.showAllHighObjects();
                if (obj.destroyed)
                    return;
                obj.clearHighlight(HIGHLIGHT_COLOR);
                obj.objectUI?.hidePointArrow();
            },
            time + POINTING_TIME, 1);
    }
}
