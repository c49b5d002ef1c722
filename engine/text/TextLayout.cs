using System.Numerics;
using SkiaSharp;

namespace tamvik;

/// <summary>
/// A text in lines, measured and placed in its room. It never changes and can be kept.
/// All places are counted from the upper left corner of the room, y down.
/// </summary>
public sealed class TextLayout
{
    internal TextLayout(TextStyle style, Vector2 size, float scale, IReadOnlyList<TextLine> lines, Carets carets) =>
        (Style, Size, Scale, Lines, Carets) = (style, size, scale, lines, carets);

    public TextStyle Style { get; }

    /// <summary>Of the text alone, without the free room around it.</summary>
    public Vector2 Size { get; }

    /// <summary>Below 1 where the text was made smaller to fit. The lines have the measures from before.</summary>
    public float Scale { get; }
    public IReadOnlyList<TextLine> Lines { get; }
    internal Carets Carets { get; }

    /// <summary>All that is painted: letters with outline and shadow.</summary>
    internal SKRect Bounds
    {
        get
        {
            if (field.IsEmpty) field = Measure();
            return field;
        }
    }

    SKRect Measure()
    {
        var letters = SKRect.Empty;
        foreach (var line in Lines)
        {
            var bounds = Style.Underlined || Style.Struck ? new(line.X, line.Top, line.X + line.Width, line.Top + line.Height) : line.Bounds;
            letters = letters.IsEmpty ? bounds : SKRect.Union(letters, bounds);
        }
        letters.Inflate(Style.Outline, Style.Outline);
        var shadow = letters;
        shadow.Offset(Style.Shadow.X, -Style.Shadow.Y);
        return SKMatrix.CreateScale(Scale, Scale).MapRect(SKRect.Union(letters, shadow));
    }
}

/// <summary>A line shows the letters from Start to before End; they begin at X, stand on the baseline and cover the bounds.</summary>
public sealed record TextLine(string Text, int Start, int End, float X, float Width, float Top, float Height, float Baseline, SKRect Bounds, IReadOnlyList<TextRun> Runs);

/// <summary>Letters of one look; the colour is that of a tag.</summary>
public sealed record TextRun(SKTextBlob Letters, Color? Color);
