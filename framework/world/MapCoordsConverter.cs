namespace engine.core.world;

/// <summary>Map cell (x, y) is the place (x, 0, y) in the world.</summary>
public static class MapCoordsConverter
{
    public static Vec3 fromMapToWorld(int x, int y) => new(x, 0, y);

    public static Vec3 fromMapToWorld(Point mapPoint) => fromMapToWorld(mapPoint.x, mapPoint.y);

    /// <summary>Where a place of the map lies in the drawing of an isometric one, whose tiles have this size in pixels.</summary>
    public static Vec2 fromMapToIsometric(float x, float y, float tileWidth, float tileHeight) => new(tileWidth / 200 * (x + y), tileHeight / 100 * ((x - y) * 0.5f));

    public static Point fromWorldToMap(Vec3 worldPos)
    {
        var (x, _, z) = worldPos;
        return new Point((int)MathF.Ceiling(x), (int)MathF.Ceiling(z));
    }
}
