using engine.core.ui.utils;
using SkiaSharp;

namespace tamvikwrapper.zephobjects;

/// <summary>What a layout says of a text, in the engine's words. The two kinds of text fields read some codes differently.</summary>
public static class TextFormats
{
    private const int BOLD = 1, ITALIC = 2, UNDERLINED = 4, STRUCK = 64;

    /// <summary>Codes 0 to 8, from the upper left to the lower right corner.</summary>
    public static TextStyle styleOf(TextFormat format, TextStyle former) => common(format, former) with
    {
        Align = new(format.align % 3 / 2f, 1 - format.align / 3 / 2f),
        Wrap = format.horizontalWrapMode == 0,
        Overflow = format.verticalWrapMode == 0 ? Overflow.DropLines : Overflow.Show,
        Fade = format.gradient.isDrawn
            ? new Fade(format.gradient.endColor.toColor(), format.gradient.startColor.toColor(), format.gradient.type == 1, format.gradient.offset)
            : former.Fade,
        Outline = format.outline.isDrawn ? MathF.Max(MathF.Abs(format.outline.x), MathF.Abs(format.outline.y)) : former.Outline,
        OutlineColor = format.outline.isDrawn ? format.outline.color.toColor() : former.OutlineColor,
        Shadow = format.shadow.isDrawn ? new(format.shadow.x, format.shadow.y) : former.Shadow,
        ShadowColor = format.shadow.isDrawn ? format.shadow.color.toColor() : former.ShadowColor,
    };

    /// <summary>Codes are sums: 1 left, 2 centre, 4 right, and 256 top, 512 middle, 1024 bottom.</summary>
    public static TextStyle meshStyleOf(TextFormat format, TextStyle former) => common(format, former) with
    {
        Align = new((format.align & 1) != 0 ? 0 : (format.align & 4) != 0 ? 1 : .5f, (format.align & 256) != 0 ? 1 : (format.align & 1024) != 0 ? 0 : .5f),
        Wrap = format.horizontalWrapMode == 1,
        Overflow = format.verticalWrapMode switch { 1 => Overflow.Ellipsis, 0 => Overflow.Show, _ => Overflow.DropLines },
        Underlined = (format.style & UNDERLINED) != 0,
        Struck = (format.style & STRUCK) != 0,
        LetterSpacing = format.characterSpacing,
        WordSpacing = format.wordSpacing,
        ParagraphSpacing = format.paragraphSpacing,
    };

    private static TextStyle common(TextFormat format, TextStyle former) => former with
    {
        Size = format.size,
        Font = fontOf(format.font) ?? former.Font,
        Weight = (format.style & BOLD) != 0 ? 900 : 0,
        Italic = (format.style & ITALIC) != 0,
        Color = format.color.toColor(),
        LineSpacing = format.lineSpacing == 0 ? 1 : format.lineSpacing,
        SmallestSize = format.resizeTextForBestFit ? format.resizeTextMinSize : former.SmallestSize,
    };

    /// <summary>The name under which the engine knows a font. None while it isn't loaded: a text without its font still shows.</summary>
    private static string? fontOf(string? font)
    {
        if (string.IsNullOrEmpty(font))
            return null;
        string name = Path.GetFileName(font), url = ResourcePaths.getRootUrl(font);
        if (TamvikContext.fonts.Has(name))
            return name;
        if (!GameContext.resourceManager.hasAsset(url) || GameContext.resourceManager.getAsset(url).data is not SKTypeface typeface)
            return null;
        TamvikContext.fonts.Add(name, typeface);
        return name;
    }
}
