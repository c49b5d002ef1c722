/*
 * Turns a point on a map object into interface coordinates and moves elements there. Each position
 * getter picks two Side functions, one for x and one for y, and hands them to pointOf, which
 * applies them to the bounds of the object's view, projects the result through the world camera
 * and divides it by the interface scale. The align methods set that point as the element's
 * position. It is computed once per call, so an element over something that moves has to be
 * aligned again.
 */
namespace engine.core.ui.utils;

/// <summary>
/// Places elements over map objects, and arranges layouts for languages that are read from the right or need more room.
/// What is missing is passed over.
/// </summary>
public static partial class UIAlignHelper
{
    /// <summary>
    /// Stands for both x and y when there is nothing to point at: the element goes far off to
    /// (-10000, -10000) instead of keeping its old place, and offsets aren't added.
    /// </summary>
    private const float OUTSIDE = -10000;

    /// <summary>Where one coordinate of a point lies on an object, given the place, the object's bounds and its anchor.</summary>
    private delegate float Side(float place, float min, float max, float anchor);

    private static readonly Side middle = (place, _, _, _) => place;

    // An object says where its tooltip stands; otherwise it stands at the edge.
    private static readonly Side upper = (place, min, max, anchor) => place + (anchor > 0 ? min + anchor : max);
    /// <summary>
    /// An anchor counts from the opposite edge. With place 10, min -1 and max 3, an anchor of -3.5
    /// gives 10 + 3 - 3.5 = 9.5 here, and one of 0 or more gives the edge, 9. In upper, 2.5 gives
    /// 10 - 1 + 2.5 = 11.5, and 0 or less gives 13.
    /// </summary>
    private static readonly Side lower = (place, min, max, anchor) => place + (anchor < 0 ? max + anchor : min);

    public static Vec3 getObjectTopUIPos(IZephObject? elem, ObjectBase? obj, float offsetX = 0, float offsetY = 0) =>
        pointOf(elem, obj, offsetX, offsetY, middle, upper);

    public static Vec3 getObjectCenterUIPos(IZephObject? elem, ObjectBase? obj, float offsetX = 0, float offsetY = 0) =>
        pointOf(elem, obj, offsetX, offsetY, middle, middle);

    public static Vec3 getObjectBottomUIPos(IZephObject? elem, ObjectBase? obj, float offsetX = 0, float offsetY = 0) =>
        pointOf(elem, obj, offsetX, offsetY, middle, lower);

    public static Vec3 getObjectRightUIPos(IZephObject? elem, ObjectBase? obj, float offsetX = 0, float offsetY = 0) =>
        pointOf(elem, obj, offsetX, offsetY, upper, middle);

    public static Vec3 getObjectLeftUIPos(IZephObject? elem, ObjectBase? obj, float offsetX = 0, float offsetY = 0) =>
        pointOf(elem, obj, offsetX, offsetY, lower, middle);

    public static Vec3 getObjectRightBottomUIPos(IZephObject? elem, ObjectBase? obj, float offsetX = 0, float offsetY = 0) =>
        pointOf(elem, obj, offsetX, offsetY, upper, lower);

    /// <summary>
    /// Without an element the point isn't even computed; without an object the element is still
    /// moved, to OUTSIDE.
    /// </summary>
    public static void alignElementToObjectTop(IZephObject? elem, ObjectBase? obj, float offsetX = 0, float offsetY = 0) =>
        elem?.setPosition(getObjectTopUIPos(elem, obj, offsetX, offsetY));

    public static void alignElementToObjectCenter(IZephObject? elem, ObjectBase? obj, float offsetX = 0, float offsetY = 0) =>
        elem?.setPosition(getObjectCenterUIPos(elem, obj, offsetX, offsetY));

    public static void alignElementToObjectBottom(IZephObject? elem, ObjectBase? obj, float offsetX = 0, float offsetY = 0) =>
        elem?.setPosition(getObjectBottomUIPos(elem, obj, offsetX, offsetY));

    public static void alignElementToObjectRight(IZephObject? elem, ObjectBase? obj, float offsetX = 0, float offsetY = 0) =>
        elem?.setPosition(getObjectRightUIPos(elem, obj, offsetX, offsetY));

    public static void alignElementToObjectLeft(IZephObject? elem, ObjectBase? obj, float offsetX = 0, float offsetY = 0) =>
        elem?.setPosition(getObjectLeftUIPos(elem, obj, offsetX, offsetY));

    public static void alignElementToObjectRightBottom(IZephObject? elem, ObjectBase? obj, float offsetX = 0, float offsetY = 0) =>
        elem?.setPosition(getObjectRightBottomUIPos(elem, obj, offsetX, offsetY));

    private static Vec3 pointOf(IZephObject? elem, ObjectBase? obj, float offsetX, float offsetY, Side horizontal, Side vertical)
    {
        if (elem is null || obj?.model?.view is not { } view)
            return new Vec3(OUTSIDE, OUTSIDE, 0);
        var anchor = obj.getTooltipAnchor();
        var (x, y, z) = view.getWorldPosition();
        var (minX, minY, _) = view.boundsMinSize;
        var (maxX, maxY, _) = view.boundsMaxSize;
        var place = new Vec3(horizontal(x, minX, maxX, anchor.getFloat("x")), vertical(y, minY, maxY, anchor.getFloat("y")), z);
        var (screenX, screenY, _) = GameContext.world.controller.camera.worldToUiPoint(place);
        // The offset is added after the division, so it counts in interface units: 300 at scale
        // 1.5 with an offset of 10 gives 210.
        float scale = GameContext.resolutionProvider.scaleFactor;
        return new Vec3(screenX / scale + offsetX, screenY / scale + offsetY, 0);
    }
}
