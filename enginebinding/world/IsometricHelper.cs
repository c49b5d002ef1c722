using engine.core.utils;

namespace tamvikwrapper.world;

/// <summary>Where a place of the map lies in the drawing of an isometric one.</summary>
public static class IsometricHelper
{
    public static Vec2 twoDToIso(Vec2 pt, float widthInPixels, float heightInPixels) => twoDToIso(pt.x, pt.y, widthInPixels, heightInPixels);
    public static Vec2 twoDToIso(Vec3 pt, float widthInPixels, float heightInPixels) => twoDToIso(pt.x, pt.y, widthInPixels, heightInPixels);
    public static Vec2 twoDToIso(int x, int y, float widthInPixels, float heightInPixels) => twoDToIso((float)x, y, widthInPixels, heightInPixels);

    private static Vec2 twoDToIso(float x, float y, float width, float height) => new(width / 200 * (x + y), height / 100 * ((x - y) * 0.5f));
}
