/*
 * Computes a popup's centre from a point or a touch. Both ways take half the popup's size in
 * screen pixels, choose a side, and end in put, which sets position and scale. Here y grows
 * upwards, and nothing is remembered between calls.
 */
namespace engine.core.ui.controls.popuptext;

/// <summary>Where popups stand, in pixels of the screen. All places are those of a popup's centre.</summary>
internal static class PopupPlace
{
    private const float TOUCH_RADIUS = 22;
    private const float SCREEN_BORDER = 3;
    private const float VERTICAL_OFFSET = 40;

    /// <summary>The platform's own size of popups; with the rest of the interface they grow anyway.</summary>
    private static float popupScale => GameContext.apiManager?.platform?.popupScaleFactor ?? 1;

    private static ResolutionProvider screen => GameContext.resolutionProvider;

    public static void beside(PopupView popup, float x, float y, Align align)
    {
        var (halfWidth, halfHeight) = halfSize(popup);
        // Only Top and Bottom keep this extra distance; Left, Right and the corners touch the
        // point itself.
        float away = halfHeight + ScreenHelper.getScaledValue(VERTICAL_OFFSET);
        (x, y) = align switch
        {
            Align.UpperLeft => (x - halfWidth, y + halfHeight),
            Align.UpperRight => (x + halfWidth, y + halfHeight),
            Align.LowerLeft => (x - halfWidth, y - halfHeight),
            Align.LowerRight => (x + halfWidth, y - halfHeight),
            Align.Top => (x, y + away),
            Align.Left => (x - halfWidth, y),
            Align.Right => (x + halfWidth, y),
            Align.Center => (x, y),
            Align.Bottom => (x, y - away),
            _ => throw new NotImplementedException("Does not support align popup: " + align),
        };
        float border = ScreenHelper.getScaledDpiValue(SCREEN_BORDER);
        // Only a popup that crosses an edge is moved, then to the border's distance: with a half
        // width of 100, a screen 800 wide and a border of 3, a centre at 890 becomes 697. If it is
        // wider than the screen, the later test wins and its right edge stays in view.
        if (x - halfWidth < 0)
            x = halfWidth + border;
        if (x + halfWidth > screen.screenWidth)
            x = screen.screenWidth - halfWidth - border;
        if (y - halfHeight < 0)
            y = halfHeight + border;
        if (y + halfHeight > screen.screenHeight)
            y = screen.screenHeight - halfHeight - border;
        put(popup, x, y);
    }

    /// <summary>Above the finger on the side towards the screen's middle, or below where there is no room.</summary>
    public static void besideFinger(PopupView popup)
    {
        var input = GameContext.userInputProvider;
        var touch = input.touchesCount > 0 ? input.getTouches()[0] : null;
        var (startX, startY, _) = input.touchesCenterPosition;
        float shift = ScreenHelper.getScaledDpiValue(TOUCH_RADIUS);
        // A touch broader than the scaled default pushes the popup farther out, so the finger
        // doesn't cover it.
        if (touch != null)
            (startX, startY, shift) = (touch.position.x, touch.position.y, Math.Max(shift, touch.radius));
        var (halfWidth, halfHeight) = halfSize(popup);
        float x = ScreenHelper.isInLeftScreenPart(startX) ? startX + halfWidth + shift : startX - halfWidth - shift;
        float y = startY + halfHeight + shift;
        // With startY 700, half height 50, shift 22 and a screen 768 high, the top would be at
        // 822, so the centre goes to 628.
        put(popup, x, y + halfHeight > screen.screenHeight ? startY - halfHeight - shift : y);
    }

    /// <summary>
    /// Uses the same popupScale that put applies; if they differed, the edge tests would measure
    /// another size than the one shown. The popup needs its backView by now.
    /// </summary>
    private static (float width, float height) halfSize(PopupView popup) =>
        (ScreenHelper.getScaledValue(popup.backView!.width * popupScale) / 2, ScreenHelper.getScaledValue(popup.backView.height * popupScale) / 2);

    private static void put(PopupView popup, float x, float y)
    {
        popup.view.setWorldPosition(x, y, 0);
        popup.view.setScale(popupScale, popupScale, 1);
    }
}
