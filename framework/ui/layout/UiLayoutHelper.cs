namespace engine.core.ui.layout;

/// <summary>Places elements by the screen and by their parents. Layout units, the origin in the parent's centre, y upwards.</summary>
public static class UiLayoutHelper
{
    private static ResolutionProvider resolution => GameContext.resolutionProvider;

    /// <summary>Pins an element to an edge, a corner or the middle of the screen.</summary>
    /// <param name="useFixedSizePaddings">The paddings stay as they are; otherwise they grow with the interface.</param>
    public static void alignElementPosition(
        IZephObject element, ElementHorizontalPosition horPos, ElementVerticalPosition verPos, float xCornerPadding = 0, float yCornerPadding = 0,
        bool useFixedSizePaddings = false)
    {
        float scale = resolution.scaleFactor;
        if (!useFixedSizePaddings)
        {
            xCornerPadding *= scale;
            yCornerPadding *= scale;
        }
        float freeX = (resolution.screenWidth * 0.5f - element.width * 0.5f * scale) / scale;
        float freeY = (resolution.screenHeight * 0.5f - element.height * 0.5f * scale) / scale;
        element.x = horPos switch
        {
            ElementHorizontalPosition.LeftCorner => xCornerPadding - freeX,
            ElementHorizontalPosition.RightCorner => freeX - xCornerPadding,
            ElementHorizontalPosition.Center => 0,
            _ => element.x,
        };
        element.y = verPos switch
        {
            ElementVerticalPosition.TopCorner => freeY - yCornerPadding,
            ElementVerticalPosition.BottomCorner => yCornerPadding - freeY,
            ElementVerticalPosition.Center => 0,
            _ => element.y,
        };
    }

    /// <summary>Between the picture and the text of a button.</summary>
    public const float BUTTON_GAP = 8;

    /// <summary>And those of a tab.</summary>
    public const float TAB_GAP = 6;

    /// <summary>Puts a picture and its text, or more, beside each other, and all together into the middle.</summary>
    public static void centreRow(float gap, params ReadOnlySpan<IZephObject> elements)
    {
        float left = 0;
        foreach (var element in elements)
            left -= widthOf(element) > 0 ? (widthOf(element) + gap) / 2 : 0;
        left += gap / 2;
        foreach (var element in elements)
        {
            if (widthOf(element) is not (> 0 and var width))
                continue;
            element.x = left + width / 2 + besideMiddle(element, width);
            left += width + gap;
        }

        static float widthOf(IZephObject element) =>
            element is ITextFieldZephObject text ? Math.Min(text.boundsMaxSize.x, text.width) : element.width * element.scaleX;

        // A text that isn't centred stands at one side of its box.
        static float besideMiddle(IZephObject element, float width) =>
            element is ITextFieldZephObject { textFormat: { } format } ? (element.width - width) / 2 * (1 - format.align % 3) : 0;
    }

    public static void stretchElementToScreenSize(IZephObject element)
    {
        stretchElementHorizontallyToScreenSize(element);
        stretchElementVerticallyToScreenSize(element);
    }

    public static void stretchElementHorizontallyToScreenSize(IZephObject element) => element.width = resolution.screenScaleWidth;

    public static void stretchElementVerticallyToScreenSize(IZephObject element) => element.height = resolution.screenScaleHeight;

    // ---- how far an element is from its parent's edge ----

    public static float calculateElementRightPadding(IZephObject? element, IZephObject? elementParent) => element is null || elementParent is null
        ? 0
        : Math.Abs(elementParent.width - (elementParent.width * 0.5f + element.x + element.width * 0.5f));

    public static float calculateElementLeftPadding(IZephObject? element, IZephObject? elementParent) => element is null || elementParent is null
        ? 0
        : Math.Abs(elementParent.width * 0.5f + element.x - element.width * 0.5f - elementParent.x);

    public static float calculateElementTopPadding(IZephObject? element, IZephObject? elementParent) => element is null || elementParent is null
        ? 0
        : Math.Abs(elementParent.height - (elementParent.height * 0.5f + element.y + element.height * 0.5f));

    public static float calculateElementBottomPadding(IZephObject? element, IZephObject? elementParent) => element is null || elementParent is null
        ? 0
        : Math.Abs(elementParent.height * 0.5f + element.y - element.height * 0.5f - elementParent.y);

    /// <summary>Moves the inner edge of an element to its parent's centre line; the outer edge stays.</summary>
    public static void stretchHorizontallyToParentCenter(IZephObject element)
    {
        if (!Extensions.isRoundEqual(element.pivotX, 0.5f) || !Extensions.isRoundEqual(element.pivotY, 0.5f))
        {
            Log.e(
                "stretchHorizontallyToParentCenter: this method is working with pivot point [0.5:0.5] only but found " +
                FormattableString.Invariant($"[{element.pivotX}:{element.pivotY}]Stretching of '{element.name}' was skipped."),
                LogTag.UI);
            return;
        }
        float gap = Math.Abs(element.x) - element.width * 0.5f;
        if (Extensions.isRoundEqual(gap * resolution.scaleFactor, 0))
            return;
        float side = Math.Sign(element.x);
        if (side == 0)
            return;
        element.width += gap;
        element.x -= side * gap * 0.5f;
    }

    /// <summary>Scales a picture evenly until it covers the screen.</summary>
    public static void scaleToScreenSize(IZephObject element)
    {
        float scale = Math.Max(resolution.screenScaleWidth / element.width, resolution.screenScaleHeight / element.height);
        (element.scaleX, element.scaleY) = (scale, scale);
    }

    // ---- what the screen's notch takes away, in pixels ----

    public static int leftSafeScreenShift => (int)(resolution.safeScreen.x * 0.5f);

    public static int rightSafeScreenShift => (int)((resolution.screenWidth - resolution.safeScreen.x - resolution.safeScreen.width) * 0.5f);
}
