/*
 * Passes a map position and the width and height in pixels on to MapCoordsConverter, which does
 * the arithmetic.
 */
using engine.core.world;

namespace tamvikwrapper.world;

/// <summary>Places of the map in the drawing of an isometric one.</summary>
public static class IsometricHelper
{
    public static Vec2 twoDToIso(Vec2 pt, float widthInPixels, float heightInPixels) => MapCoordsConverter.fromMapToIsometric(pt.x, pt.y, widthInPixels, heightInPixels);
    /// <summary>
    /// Only x and y go in; a caller that needs the height carries it along itself, as
    /// CameraBorderDisplay.leaned does.
    /// </summary>
    public static Vec2 twoDToIso(Vec3 pt, float widthInPixels, float heightInPixels) => MapCoordsConverter.fromMapToIsometric(pt.x, pt.y, widthInPixels, heightInPixels);
    public static Vec2 twoDToIso(int x, int y, float widthInPixels, float heightInPixels) => MapCoordsConverter.fromMapToIsometric(x, y, widthInPixels, heightInPixels);
}
