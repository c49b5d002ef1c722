namespace engine.core.utils;

/// <summary>Sizes on screens of any density, and where the pointer is.</summary>
public static class ScreenHelper
{
    /// <summary>The density at which a unit of the design is a pixel.</summary>
    public const float MEDIUM_SCREEN_DPI_VALUE = 160;

    public static float dpiFactor => GameContext.resolutionProvider.screenDpi / MEDIUM_SCREEN_DPI_VALUE;

    /// <summary>In screen coordinates: the middle of the touches, or the mouse.</summary>
    public static Vec3 cursorPosition
    {
        get
        {
            var input = GameContext.userInputProvider;
            return input.isTouchSupported ? input.touchesCenterPosition : input.mousePosition;
        }
    }

    public static bool isOnScreen(Vec3 position)
    {
        var (x, y, _) = position;
        return isOnScreen(x, y);
    }

    public static bool isOnScreen(Vec2 position) => isOnScreen(position.x, position.y);

    /// <summary>A size for this screen's density. Coarse screens don't make it smaller.</summary>
    public static float getDpiValue(float value) => Math.Max(value, value * dpiFactor);

    public static float getScaledValue(float value) => value * GameContext.resolutionProvider.scaleFactor;

    /// <summary>The way back: what a length on the screen is in a layout.</summary>
    public static float toUnits(float pixels) => pixels / GameContext.resolutionProvider.scaleFactor;

    public static float getScaledDpiValue(float value) => getScaledValue(getDpiValue(value));

    public static bool isInLeftScreenPart(float x) => x <= MathHelper.Ceil(GameContext.resolutionProvider.screenWidth * 0.5f);

    private static bool isOnScreen(float x, float y) =>
        x >= 0 && x <= GameContext.resolutionProvider.screenWidth && y >= 0 && y <= GameContext.resolutionProvider.screenHeight;
}
