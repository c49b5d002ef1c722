using System.Numerics;

namespace tamvik;

// How the written text is shown, with caret and selection, and which part of a long one.
public partial class TextField
{
    const float BlinkTime = .53f;

    [ThreadStatic] static List<(float Left, float Right, float Top, float Height)>? places; // each thread that paints has a canvas of its own

    TextStyle? writingStyle, styleBefore;
    Vector2 scroll;
    float blink;

    /// <summary>The text with dots for a password, and with the letters that are being composed.</summary>
    string Shown
    {
        get
        {
            string text = Password ? new('•', Text.Length) : Text;
            return composed.Length > 0 ? text.Insert(Caret, composed) : text;
        }
    }

    /// <summary>Where the caret is in the shown text.</summary>
    int ShownCaret => composed.Length > 0 ? Caret + composedCaret : Caret;

    /// <summary>What is written is never made smaller and has no tags.</summary>
    TextStyle WritingStyle
    {
        get
        {
            if (styleBefore == Style && writingStyle!.Wrap == MultiLine) return writingStyle;
            styleBefore = Style;
            return writingStyle = Style with { Markup = false, SmallestSize = 0, Overflow = Overflow.Show, Wrap = MultiLine };
        }
    }

    TextLayout Written => typesetter.Set(Shown, WritingStyle, Size);

    internal void Blink(float seconds)
    {
        bool shown = blink < BlinkTime;
        blink = (blink + seconds) % (2 * BlinkTime);
        if (shown != blink < BlinkTime) Repaint();
    }

    internal override void Paint(Painter painter)
    {
        if (!Enabled)
        {
            base.Paint(painter);
            return;
        }
        var area = Area;
        var written = Written;
        Follow(written);
        painter.Confine(new(area.Min - new Vector2(CaretWidth, 0), area.Max + new Vector2(CaretWidth, 0)));
        if (Focused && HasSelection) Mark(painter, written, Math.Min(Caret, Anchor), Math.Max(Caret, Anchor), 1, SelectionColor);
        if (composed.Length > 0) Mark(painter, written, Caret, Caret + composed.Length, .08f, Style.Color);
        if (Shown.Length > 0) PaintLines(painter, written, new(-scroll.X, scroll.Y));
        else if (Placeholder.Length > 0) PaintLines(painter, typesetter.Set(Placeholder, WritingStyle with { Color = PlaceholderColor }, area.Size), default);
        if (!Focused) return;

        // Always there, so that a blinking caret leaves the rest of the canvas alone.
        var color = Style.Color with { A = blink < BlinkTime && !ReadOnly ? Style.Color.A : (byte)0 };
        painter.Box(null, CaretArea(written), default, new() { Color = painter.Around.Tint(color) });
    }

    /// <summary>Moves a text that is larger than the field so that the caret is in sight and no room is wasted.</summary>
    void Follow(TextLayout written)
    {
        var (place, height) = written.Carets.At(ShownCaret);
        Vector2 room = Size, start = new(written.Lines.Min(line => line.X), written.Lines[0].Top), end = start + written.Size;
        scroll = Vector2.Clamp(scroll, place + new Vector2(0, height) - room, place);
        scroll = Vector2.Clamp(scroll, Vector2.Min(start, Vector2.Zero), Vector2.Max(end - room, Vector2.Zero));
        if (written.Size.X <= room.X) scroll.X = 0;
        if (written.Size.Y <= room.Y) scroll.Y = 0;
    }

    Area CaretArea(TextLayout written)
    {
        var (place, height) = written.Carets.At(ShownCaret);
        return FromRoom(place.X - CaretWidth / 2, place.X + CaretWidth / 2, place.Y, height);
    }

    void Mark(Painter painter, TextLayout written, int from, int to, float part, Color color)
    {
        var marks = places ??= [];
        marks.Clear();
        written.Carets.Mark(from, to, marks);
        foreach (var (left, right, top, height) in marks)
            painter.Box(null, FromRoom(left, right, top + height * (1 - part), height * part), default, new() { Color = painter.Around.Tint(color) });
    }

    /// <summary>A rectangle of the written text, as one of the element.</summary>
    Area FromRoom(float left, float right, float top, float height)
    {
        var start = new Vector2(Area.Min.X, Area.Max.Y) + new Vector2(-scroll.X, scroll.Y);
        return new(start + new Vector2(left, -top - height), start + new Vector2(right, -top));
    }

    int PlaceAt(PointerEvent happened)
    {
        var local = happened.Local;
        return Written.Carets.Nearest(new Vector2(local.X - Area.Min.X, Area.Max.Y - local.Y) + scroll);
    }

    void PutCaret(PointerEvent happened)
    {
        if (composed.Length > 0) return;
        int place = PlaceAt(happened);
        MoveCaret(place, place);
    }

    void Select(PointerEvent happened)
    {
        if (composed.Length == 0) MoveCaret(PlaceAt(happened), Anchor);
    }

    void ShowCaret()
    {
        blink = 0;
        Repaint();
        TellPlace();
    }

    /// <summary>Suggestions of the system belong below the caret.</summary>
    void TellPlace()
    {
        if (host == null) return;
        var caret = CaretArea(Written);
        Vector2 low = Vector2.Transform(caret.Min, World), high = Vector2.Transform(caret.Max, World);
        host.Write(new(Vector2.Min(low, high), Vector2.Max(low, high)));
    }

    bool RunsLeftwards()
    {
        var carets = Written.Carets;
        int next = Caret < Text.Length ? Caret + 1 : Caret, before = next - 1;
        return before >= 0 && carets.RowOf(before) == carets.RowOf(next) && carets.At(next).Place.X < carets.At(before).Place.X;
    }

    (int Start, int End) LineEnds()
    {
        var carets = Written.Carets;
        return carets.RangeOf(carets.RowOf(Caret));
    }

    int PlaceInNextLine(int way)
    {
        var carets = Written.Carets;
        int row = carets.RowOf(Caret) + way;
        return row < 0 ? 0 : row >= carets.RowCount ? Text.Length : carets.Nearest(row, carets.At(Caret).Place.X);
    }
}
