using System.Numerics;
using SkiaSharp;

namespace tamvik;

public partial class Label
{
    readonly List<(PaintedText Text, int X, int Y)> painted = [];
    TextLayout? lines;
    Vector2 room;
    float scale;
    Rest rest;

    internal override void Paint(Painter painter)
    {
        if (Text.Length == 0 || painter.Scale < .01f) return;
        var size = Size;
        if (RunningNumber.CanWrite(Text, Style) && PaintNumber(painter, size)) return;
        if (lines == null || room != size) (lines, room) = (typesetter.Set(Text, Style, size), size);
        PaintLines(painter, lines, default);
    }

    bool PaintNumber(Painter painter, Vector2 size)
    {
        var area = Area;
        var margin = new Vector2(Text.Length * Style.Size); // no number is wider
        if (!painter.Sees(new(area.Min - margin, area.Max + margin))) return true;
        ChooseScale(painter);
        painted.Clear();
        if (!painter.Texts.Numbers(Style).Write(Text, size, scale, painted)) return false;
        Place(painter, default);
        return true;
    }

    /// <summary>Paints a text moved from its place in the rectangle.</summary>
    private protected void PaintLines(Painter painter, TextLayout lines, Vector2 shift)
    {
        // Texts far down a list need not be painted yet.
        var (bounds, start) = (lines.Bounds, new Vector2(Area.Min.X, Area.Max.Y) + shift);
        if (painter.Scale < .01f || !painter.Sees(new(start + new Vector2(bounds.Left, -bounds.Bottom), start + new Vector2(bounds.Right, -bounds.Top)))) return;
        ChooseScale(painter);
        painted.Clear();
        var whole = TextAtlas.AreaOf(lines, scale);
        for (int top = whole.Top; top < whole.Bottom; top += TextAtlas.PageHeight)
        {
            for (int left = whole.Left; left < whole.Right; left += TextAtlas.PageWidth)
            {
                var part = SKRectI.Intersect(whole, SKRectI.Create(left, top, TextAtlas.PageWidth, TextAtlas.PageHeight));
                if (!painter.Sees(new(start + new Vector2(part.Left, -part.Bottom) / scale, start + new Vector2(part.Right, -part.Top) / scale))) continue;
                painted.Add((painter.Texts.Take(lines, scale, part), part.Left, part.Top));
            }
        }
        Place(painter, shift);
    }

    /// <summary>
    /// A text is painted for the pixels that it covers. While it grows or shrinks it keeps its old painting, which is stretched,
    /// and one that pops up from nothing is painted for its likely size.
    /// </summary>
    void ChooseScale(Painter painter)
    {
        if (scale == 0) scale = MathF.Max(painter.Scale, painter.Canvas.PixelsPerUnit);
        if (MathF.Abs(painter.Scale / scale - 1) < .001f) return;
        if (rest.IsOver(painter, this)) scale = painter.Scale;
    }

    void Place(Painter painter, Vector2 shift)
    {
        var area = Area;
        var start = new Vector2(area.Min.X, area.Max.Y) + shift;
        var look = new Corner { Color = painter.Around.Tint(Color.White) };
        bool exact = painter.Upright && MathF.Abs(painter.Scale / scale - 1) < .001f;
        var corner = painter.ToPixels(start);
        corner = new(MathF.Round(corner.X), MathF.Round(corner.Y));
        foreach (var (text, x, y) in painted)
        {
            var (page, place) = (text.Page.Texture, text.Area);
            Vector2 size = new(place.Width, place.Height), whole = new(page.Width, page.Height);
            var points = new Area(new Vector2(place.Left, place.Bottom) / whole, new Vector2(place.Right, place.Top) / whole);
            Vector2 low = new(x, -y - size.Y), high = new(x + size.X, -y);
            if (exact) painter.PixelBox(page, new(corner + low, corner + high), points, look);
            else painter.Box(page, new(start + low / scale, start + high / scale), points, look);
        }
    }
}
