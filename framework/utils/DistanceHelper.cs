namespace engine.core.utils;

/// <summary>Distances on the plane. All of them are distances themselves, not their squares.</summary>
public static class DistanceHelper
{
    public static float getSquareDist(Point first, Point second) => distance(first.x - second.x, first.y - second.y);
    public static float getSquareDist(Vec2 first, Vec2 second) => distance(first.x - second.x, first.y - second.y);

    /// <summary>By x and y.</summary>
    public static float getSquareDist(Vec3 first, Vec3 second)
    {
        var (x, y, _) = first - second;
        return distance(x, y);
    }

    /// <summary>On the ground, by x and z.</summary>
    public static float getSquareVectorDist(Vec3 first, Vec3 second)
    {
        var (x, _, z) = first - second;
        return distance(x, z);
    }

    /// <summary>In tiles.</summary>
    public static float getSquareObjectsDist(ObjectBase first, ObjectBase second) => distance(first.x - second.x, first.y - second.y);

    public static float getSquareObjectDist(Point position, ObjectBase target) => distance(position.x - target.x, position.y - target.y);
    public static float getSquareObjectDist(Vec2 position, ObjectBase target) => distance(position.x - target.x, position.y - target.y);
    public static float getSquareObjectDist(Vec3 position, ObjectBase target) => distance(position.x - target.x, position.y - target.y);

    public static bool closePositions(Point first, Point second) => first == second;

    public static bool closePositions(Vec2 first, Vec2 second) => Math.Abs(first.x - second.x) < 1 && Math.Abs(first.y - second.y) < 1;

    public static bool closePositions3D(Vec3 first, Vec3 second)
    {
        var (x, _, z) = first - second;
        return Math.Abs(x) < 1 && Math.Abs(z) < 1;
    }

    /// <summary>The nearest point; the first of several, and none of none.</summary>
    public static Point? getClosestPoint(Point target, IEnumerable<Point> points) => points.MinBy(point => getSquareDist(target, point));
    public static Vec2? getClosestPoint(Vec2 target, IEnumerable<Vec2> points) => points.MinBy(point => getSquareDist(target, point));

    /// <summary>Where an element of the interface is, seen from the layer that all its standing parts lie on.</summary>
    public static Vec3 getUiElementGlobalPosition(IZephObject element) => UIContext.staticsGui.globalToLocal(element.getWorldPosition());

    private static float distance(float x, float y) => (float)Math.Sqrt((double)x * x + (double)y * y);
}
