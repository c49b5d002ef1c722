namespace engine.core.ui.controls.popuptext;

/// <summary>Where popups stand, in pixels of the screen. All places are those of a popup's centre.</summary>
internal static class PopupPlace
{
    private const float TOUCH_RADIUS = 22;
    private const float SCREEN_BORDER = 3;
    private const float VERTICAL_OFFSET = 40;

    /// <summary>From here on an element has more to tell than its picture.</summary>
    private const float CARD_WIDTH = 90;

    /// <summary>As far as a card reaches beyond its picture.</summary>
    private const float CARD_EDGE = 20;

    /// <summary>The platform's own size of popups; with the rest of the interface they grow anyway.</summary>
    private static float popupScale => GameContext.apiManager?.platform?.popupScaleFactor ?? 1;

    private static ResolutionProvider screen => GameContext.resolutionProvider;

    /// <param name="over">What it speaks of. Something as large as a card stays readable beside it.</param>
    public static void beside(PopupView popup, float x, float y, Align align, IZephObject? over = null)
    {
        var (halfWidth, halfHeight) = halfSize(popup);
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
        if (over != null && align is not (Align.Top or Align.Bottom or Align.Center))
        {
            x = clearOf(over, x, halfWidth + ScreenHelper.getScaledValue(CARD_EDGE));
            if (align is Align.LowerLeft or Align.LowerRight && !isCard(over))
                y = above(over, y, halfHeight + border);
        }
        putWhole(popup, x, y);
    }

    /// <summary>Where there is no room for it below, it stands on top.</summary>
    public static void under(PopupView popup, IZephObject element)
    {
        float height = 2 * halfSize(popup).height;
        var (x, bottom, _) = element.localToGlobal(new Vec3(element.width * (0.5f - element.pivotX), -element.height * element.pivotY, 0));
        putWhole(popup, x, (bottom >= height ? bottom - height : topOf(element)) + height / 2);
    }

    /// <param name="over">What it speaks of, somewhere in the panel.</param>
    public static void above(PopupView popup, IZephObject panel, IZephObject over)
    {
        float x = over.localToGlobal(new Vec3(over.width * (0.5f - over.pivotX), 0, 0)).x;
        putWhole(popup, x, topOf(panel) + halfSize(popup).height + ScreenHelper.getScaledValue(CARD_EDGE));
    }

    private static void putWhole(PopupView popup, float x, float y)
    {
        var (halfWidth, halfHeight) = halfSize(popup);
        float border = ScreenHelper.getScaledDpiValue(SCREEN_BORDER);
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

    private static (float left, float right) sides(IZephObject over) =>
        (over.localToGlobal(new Vec3(-over.width * over.pivotX, 0, 0)).x, over.localToGlobal(new Vec3(over.width * (1 - over.pivotX), 0, 0)).x);

    private static float topOf(IZephObject element) => element.localToGlobal(new Vec3(0, element.height * (1 - element.pivotY), 0)).y;

    private static bool isCard(IZephObject over) => sides(over) is var (left, right) && right - left >= ScreenHelper.getScaledValue(CARD_WIDTH);

    /// <summary>Below a small picture stands how many there are and what can be done. Where there is no room above it, all stays as it is.</summary>
    private static float above(IZephObject over, float y, float halfHeight)
    {
        float top = topOf(over);
        return top + 2 * halfHeight <= screen.screenHeight ? top + halfHeight : y;
    }

    private static float clearOf(IZephObject over, float x, float halfWidth)
    {
        var (left, right) = sides(over);
        if (!isCard(over) || x - halfWidth > right || x + halfWidth < left)
            return x;
        // The other cards stand towards the middle.
        bool hasLeft = left >= 2 * halfWidth, hasRight = right + 2 * halfWidth <= screen.screenWidth;
        return hasRight && (!hasLeft || left + right > screen.screenWidth) ? right + halfWidth : hasLeft ? left - halfWidth : x;
    }

    /// <summary>Above the finger on the side towards the screen's middle, or below where there is no room.</summary>
    public static void besideFinger(PopupView popup)
    {
        var input = GameContext.userInputProvider;
        var touch = input.touchesCount > 0 ? input.getTouches()[0] : null;
        var (startX, startY, _) = input.touchesCenterPosition;
        float shift = ScreenHelper.getScaledDpiValue(TOUCH_RADIUS);
        if (touch != null)
            (startX, startY, shift) = (touch.position.x, touch.position.y, Math.Max(shift, touch.radius));
        var (halfWidth, halfHeight) = halfSize(popup);
        float x = ScreenHelper.isInLeftScreenPart(startX) ? startX + halfWidth + shift : startX - halfWidth - shift;
        float y = startY + halfHeight + shift;
        put(popup, x, y + halfHeight > screen.screenHeight ? startY - halfHeight - shift : y);
    }

    private static (float width, float height) halfSize(PopupView popup) =>
        (ScreenHelper.getScaledValue(popup.backView!.width * popupScale) / 2, ScreenHelper.getScaledValue(popup.backView.height * popupScale) / 2);

    private static void put(PopupView popup, float x, float y)
    {
        popup.view.setWorldPosition(x, y, 0);
        popup.view.setScale(popupScale, popupScale, 1);
    }
}
