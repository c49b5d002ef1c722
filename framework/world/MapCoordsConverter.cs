namespace engine.core.world;

/// <summary>Map cell (x, y) is the place (x, 0, y) in the world.</summary>
public static class MapCoordsConverter
{
    public static Vec3 fromMapToWorld(int x, int y) => new(x, 0, y);

    public static Vec3 fromMapToWorld(Point mapPoint) => fromMapToWorld(mapPoint.x, mapPoint.y);

    public static Point fromWorldToMap(Vec3 worldPos)
    {
        var (x, _, z) = worldPos;
        return new Point((int)MathF.Ceiling(x), (int)MathF.Ceiling(z));
    }
}
