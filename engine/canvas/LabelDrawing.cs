using System.Numerics;

namespace tamvik;

public partial class Label
{
    readonly List<(PaintedText Text, int X, int Y)> painted = [];
    TextLayout? lines;
    Vector2 room;
    float scale, seenScale;
    int seenFrame;

    internal override void Paint(Painter painter) => PaintText(painter, Text, Style);

    private protected void PaintText(Painter painter, string text, TextStyle style)
    {
        if (text.Length == 0 || painter.Scale < .01f) return;
        ChooseScale(painter);
        painted.Clear();
        var size = Size;
        if (!RunningNumber.CanWrite(text, style) || !painter.Texts.Numbers(style).Write(text, size, scale, painted))
        {
            if (lines == null || room != size) (lines, room) = (Typesetter.Set(text, style, size), size);
            var whole = painter.Texts.Take(lines, scale);
            painted.Add((whole, whole.X, whole.Y));
        }
        Place(painter);
    }

    /// <summary>
    /// A text is painted for the pixels that it covers. While it grows or shrinks it keeps its old painting, which is stretched,
    /// and one that pops up from nothing is painted for its likely size.
    /// </summary>
    void ChooseScale(Painter painter)
    {
        if (scale == 0) scale = MathF.Max(painter.Scale, painter.Canvas.PixelsPerUnit);
        if (MathF.Abs(painter.Scale / scale - 1) < .001f) return;
        if (painter.Scale == seenScale && painter.Frame - seenFrame >= Painter.RestingFrames)
        {
            scale = painter.Scale;
            return;
        }
        if (painter.Scale != seenScale) (seenScale, seenFrame) = (painter.Scale, painter.Frame);
        painter.LookAgain(this);
    }

    void Place(Painter painter)
    {
        var area = Area;
        var start = new Vector2(area.Min.X, area.Max.Y);
        var look = new Corner { Color = painter.Around.Tint(Color.White) };
        bool exact = painter.Upright && MathF.Abs(painter.Scale / scale - 1) < .001f;
        var corner = painter.ToPixels(start);
        corner = new(MathF.Round(corner.X), MathF.Round(corner.Y));
        foreach (var (text, x, y) in painted)
        {
            var (page, place) = (text.Page.Texture, text.Area);
            var size = new Vector2(place.Width, place.Height);
            var points = new Area(new Vector2(place.Left, place.Bottom) / page.Width, new Vector2(place.Right, place.Top) / page.Height);
            Vector2 low = new(x, -y - size.Y), high = new(x + size.X, -y);
            if (exact) painter.PixelBox(page, new(corner + low, corner + high), points, look);
            else painter.Box(page, new(start + low / scale, start + high / scale), points, look);
        }
    }
}
