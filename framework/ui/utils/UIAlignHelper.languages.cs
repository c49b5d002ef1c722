/*
 * Shifts, swaps and resizes elements and changes text formats, either at once or only under a
 * language or network condition. A condition is read at the moment of the call, so nothing is
 * undone or redone when the language changes later. The swaps all end in swap, and the text
 * methods in change, which takes the field's format, alters it and assigns it back. Moves and
 * swaps start from the current place, so calling one twice moves the elements twice.
 */
namespace engine.core.ui.utils;

// What a view changes after it is built, in some languages only.
public static partial class UIAlignHelper
{
    private static bool inPersian => GameContext.text.isPersianLanguage;
    private static bool inJapanese => GameContext.text.isJapaneseLanguage;

    // ---- places ----

    /// <summary>Moves an object on.</summary>
    public static void swapObjectPosition(IZephObject? displayObject, float offsetX = 0, float offsetY = 0, float offsetZ = 0)
    {
        if (displayObject is null)
            return;
        // The offset is added to where the object is now: x 10 with an offset of 5 becomes 15, and
        // 20 after a second call.
        var (x, y, z) = displayObject.getPosition();
        displayObject.setPosition(x + offsetX, y + offsetY, z + offsetZ);
    }

    public static void swapObjectPositionForPersianLanguage(IZephObject? displayObject, float offsetX = 0, float offsetY = 0, float offsetZ = 0)
    {
        if (inPersian)
            swapObjectPosition(displayObject, offsetX, offsetY, offsetZ);
    }

    public static void swapObjectPositionForJapaneseLanguage(IZephObject? displayObject, float offsetX = 0, float offsetY = 0, float offsetZ = 0)
    {
        if (inJapanese)
            swapObjectPosition(displayObject, offsetX, offsetY, offsetZ);
    }

    /// <summary>Each takes the place of the other, which an offset shifts.</summary>
    public static void swapObjectsPositions(IZephObject? first, IZephObject? second, Vec2? offsetFirst = null, Vec2? offsetSecond = null)
    {
        if (first != null && second != null)
            swap(first, [second], offsetFirst, offsetSecond);
    }

    public static void swapObjectsPositionsForPersianLanguage(
        IZephObject? first, IZephObject? second, Vec2? offsetFirst = null, Vec2? offsetSecond = null)
    {
        if (inPersian)
            swapObjectsPositions(first, second, offsetFirst, offsetSecond);
    }

    /// <summary>The first goes where the list begins, and the whole list where the first was.</summary>
    public static void swapObjectsPositionsForPersianLanguage(
        IZephObject? first, List<IZephObject>? others, Vec2? offsetFirst = null, Vec2? offsetSecond = null)
    {
        // An empty list has to be stopped here, because swap reads others[0] without a check.
        if (inPersian && first != null && others is { Count: > 0 })
            swap(first, others, offsetFirst, offsetSecond);
    }

    public static void swapObjectsPositionsForMixi(IZephObject? first, IZephObject? second, Vec2? offsetFirst = null, Vec2? offsetSecond = null)
    {
        // The pattern also fails while apiManager or its platform is null, and then both elements
        // stay where they are.
        if (GameContext.apiManager is { platform: not null, isJapanMXNetwork: true })
            swapObjectsPositions(first, second, offsetFirst, offsetSecond);
    }

    /// <summary>
    /// Each offset belongs to the place that is left, not to the element that leaves it. With first
    /// at x 10, second at x 50, offsetFirst 5 and offsetSecond -3, first ends at 47 and second at
    /// 15. Only x and y change, and several others all land on the same point.
    /// </summary>
    private static void swap(IZephObject first, List<IZephObject> others, Vec2? offsetFirst, Vec2? offsetSecond)
    {
        // Kept before first is moved; read later, it would send the others to the place first has
        // just taken.
        var (firstX, firstY) = placeOf(first, offsetFirst);
        (first.x, first.y) = placeOf(others[0], offsetSecond);
        foreach (var other in others)
            (other.x, other.y) = (firstX, firstY);

        static (float, float) placeOf(IZephObject element, Vec2? offset) => (element.x + (offset?.x ?? 0), element.y + (offset?.y ?? 0));
    }

    // ---- sizes ----

    public static void changeObjectSize(IZephObject? displayObject, float height, float width)
    {
        // Height comes before width in the parameters, and as both are floats the compiler won't
        // notice arguments in the wrong order.
        displayObject?.width = width;
        displayObject?.height = height;
    }

    public static void changeObjectSizeForPersianLanguage(IZephObject? displayObject, float height, float width)
    {
        if (inPersian)
            changeObjectSize(displayObject, height, width);
    }

    public static void changeObjectSizeForJapaneseLanguage(IZephObject? displayObject, float height, float width)
    {
        if (inJapanese)
            changeObjectSize(displayObject, height, width);
    }

    // ---- texts ----

    public static void changeTextAlignForPersianLanguage(ITextFieldZephObject? textField, Align align) =>
        change(textField, inPersian, format => format.align = (int)align);

    public static void changeTextWrapModeForPersianLanguage(ITextFieldZephObject? textField, HorWrapMode horWrapMode, VerWrapMode verWrapMode) =>
        change(textField, inPersian, format => (format.horizontalWrapMode, format.verticalWrapMode) = ((int)horWrapMode, (int)verWrapMode));

    public static void changeLineSpacingForJapaneseLanguage(ITextFieldZephObject? textField, float lineSpacing) =>
        change(textField, inJapanese, format => format.lineSpacing = lineSpacing);

    /// <param name="forcedChangeMinSize">A text that is fitted into its box shrinks by one size at most.</param>
    public static void changeFontSize(ITextFieldZephObject? textField, int fontSize, bool forcedChangeMinSize = false) =>
        change(textField, true, format =>
        {
            format.size = fontSize;
            // The lower limit has to stay below the new size. For size 20, a minimum of 24 becomes
            // 19, while one of 12 stays 12 unless the change is forced, which makes it 19 too.
            if (forcedChangeMinSize || format.resizeTextMinSize >= fontSize)
                format.resizeTextMinSize = fontSize - 1;
            // The upper limit is only ever raised: for size 20, 18 becomes 20 and 30 stays 30.
            format.resizeTextMaxSize = Math.Max(format.resizeTextMaxSize, fontSize);
        });

    public static void changeFontSizeForPersianLanguage(ITextFieldZephObject? textField, int fontSize, bool forcedChangeMinSize = false)
    {
        if (inPersian)
            changeFontSize(textField, fontSize, forcedChangeMinSize);
    }

    public static void changeFontSizeForJapaneseLanguage(ITextFieldZephObject? textField, int fontSize, bool forcedChangeMinSize = false)
    {
        if (inJapanese)
            changeFontSize(textField, fontSize, forcedChangeMinSize);
    }

    private static void change(ITextFieldZephObject? textField, bool applies, Action<TextFormat> change)
    {
        // The condition comes first, so in other languages the field's format isn't even read. A
        // missing field or format ends the call quietly.
        if (!applies || textField?.textFormat is not { } format)
            return;
        change(format);
        // Changing the format's values isn't enough: the field takes them over when the format is
        // handed back to it.
        textField.textFormat = format;
    }
}
