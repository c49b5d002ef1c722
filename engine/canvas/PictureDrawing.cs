using System.Numerics;

namespace tamvik;

public partial class Picture
{
    const int MostTiles = 4096;

    static readonly Vector2[] sides = [new(1, 1), new(-1, 1), new(1, -1), new(-1, -1), new(1.4f, 0), new(-1.4f, 0), new(0, 1.4f), new(0, -1.4f)];

    internal override bool Confines => base.Confines || Masks;

    int level = -1;
    Rest rest;

    /// <summary>Where the sprite is shown: the rectangle, or the part of it that has the sprite's proportions.</summary>
    Area Room
    {
        get
        {
            var area = Area;
            if (!KeepsAspect || Sprite == null) return area;
            var size = Sprite.Size * MathF.Min(area.Size.X / Sprite.Size.X, area.Size.Y / Sprite.Size.Y);
            return new(area.Centre - size / 2, area.Centre + size / 2);
        }
    }

    internal override void Paint(Painter painter)
    {
        if (!Shown || Tint.A == 0 || (Fill != Fill.Whole && Amount <= 0)) return;
        var room = Room;
        if (Shadow is { } shadow) PaintShape(painter, room, shadow, new(shadow.X, shadow.Y));
        if ((Rim ?? Outline) is { } outline)
            foreach (var side in sides) PaintShape(painter, room, outline, side * new Vector2(outline.X, outline.Y) / 1.4f);
        var tint = Look == Look.Black ? Color.Black with { A = Tint.A } : Tint;
        PaintSprite(painter, room, new() { Color = painter.Around.Tint(tint), Grey = Look == Look.Grey ? 1 : 0 });
    }

    internal override Surroundings AroundChildren(Painter painter, Surroundings around)
    {
        around = base.AroundChildren(painter, around);
        if (!Masks) return around;
        var area = Area;
        around = around with { Clip = around.Clip.Meet(painter.BoundsInPixels(area)) };
        if (Sprite == null) return around;

        var borders = BordersWithin(area.Size);
        var values = new ShaderValues();
        values.Set("window", new Vector4(painter.Canvas.Pixels, 0, 0));
        values.Set("maskPlace", painter.FromPixels * Matrix4x4.CreateTranslation(new(-area.Min, 0)));
        values.Set("maskSize", new Vector4(area.Size, 0, 0));
        values.Set("maskBorders", new Vector4(borders.Left, borders.Bottom, borders.Right, borders.Top));
        values.Set("maskPoints", new Vector4(Sprite.Borders.Left, Sprite.Borders.Bottom, Sprite.Borders.Right, Sprite.Borders.Top)
            / new Vector4(Sprite.Size, Sprite.Size.X, Sprite.Size.Y));
        var points = Sprite.Points(new(0, Sprite.Size.Y), new(Sprite.Size.X, 0));
        ChooseLevel(painter, area);
        values.Set("maskLevel", level);
        values.Set("maskArea", new Vector4(points.Min, points.Max.X, points.Max.Y));
        return around with { Mask = new(Sprite.Texture, values) };
    }

    void PaintShape(Painter painter, Area room, Effect effect, Vector2 offset) =>
        PaintSprite(painter, new(room.Min + offset, room.Max + offset), new() { Color = painter.Around.Tint(effect.Color.Times(Tint.A)), Flat = 1 });

    void PaintSprite(Painter painter, Area room, Corner look)
    {
        if (Sprite == null)
        {
            PaintPart(painter, room, room, default, look);
            return;
        }
        ChooseLevel(painter, room);
        look.Level = level;
        var borders = Sprite.Borders.IsNone ? default : BordersWithin(room.Size);
        ReadOnlySpan<float> xs = [room.Min.X, room.Min.X + borders.Left, room.Max.X - borders.Right, room.Max.X];
        ReadOnlySpan<float> ys = [room.Min.Y, room.Min.Y + borders.Bottom, room.Max.Y - borders.Top, room.Max.Y];
        ReadOnlySpan<float> us = [0, Sprite.Borders.Left, Sprite.Size.X - Sprite.Borders.Right, Sprite.Size.X];
        ReadOnlySpan<float> vs = [Sprite.Size.Y, Sprite.Size.Y - Sprite.Borders.Bottom, Sprite.Borders.Top, 0];
        for (int y = 0; y < 3; y++)
            for (int x = 0; x < 3; x++)
            {
                var part = new Area(new(xs[x], ys[y]), new(xs[x + 1], ys[y + 1]));
                if (part.IsEmpty) continue;
                Vector2 low = new(us[x], vs[y]), high = new(us[x + 1], vs[y + 1]);
                if (Tiled) PaintTiles(painter, room, part, low, high, look);
                else PaintPart(painter, room, part, Sprite.Points(low, high), look);
            }
    }

    /// <summary>
    /// A single copy of the texture, rather a little too large than too small, is both sharper and cheaper than a blend of two.
    /// A picture that pulses between two sizes keeps the one that it has.
    /// </summary>
    void ChooseLevel(Painter painter, Area room)
    {
        var grain = Sprite!.Borders.IsNone && !Tiled ? Sprite.Size / room.Size : new(Sprite.PixelsPerUnit);
        float wanted = MathF.Log2(MathF.Min(grain.X, grain.Y) / painter.Scale) + .25f;
        int best = Math.Max(0, (int)wanted);
        if (best != level && (level < 0 || wanted < level - .1f || wanted > level + 1.1f || rest.IsOver(painter, this))) level = best;
    }

    /// <summary>Repeats a piece of the sprite from the lower left corner on. The corners of a sprite with borders come out as one tile.</summary>
    void PaintTiles(Painter painter, Area room, Area part, Vector2 low, Vector2 high, in Corner look)
    {
        var tile = Vector2.Abs(high - low) / Sprite!.PixelsPerUnit;
        if (tile.X <= 0 || tile.Y <= 0 || part.Size.X / tile.X * (part.Size.Y / tile.Y) > MostTiles) return;
        for (float y = part.Min.Y; y < part.Max.Y - .01f; y += tile.Y)
            for (float x = part.Min.X; x < part.Max.X - .01f; x += tile.X)
            {
                var size = Vector2.Min(tile, part.Max - new Vector2(x, y));
                PaintPart(painter, room, new(new(x, y), new Vector2(x, y) + size), Sprite.Points(low, low + (high - low) * size / tile), look);
            }
    }

    /// <summary>Paints one piece, as far as the fill lets it be seen.</summary>
    void PaintPart(Painter painter, Area room, Area part, Area points, in Corner look)
    {
        if (Mirrored)
        {
            float both = room.Min.X + room.Max.X;
            part = new(new(both - part.Max.X, part.Min.Y), new(both - part.Min.X, part.Max.Y));
            points = new(new(points.Max.X, points.Min.Y), new(points.Min.X, points.Max.Y));
        }
        if (Fill == Fill.Radial && Amount < 1)
        {
            painter.Wedge(Sprite?.Texture, part, points, look, room.Centre, Amount);
            return;
        }
        if (Fill is Fill.Horizontal or Fill.Vertical)
        {
            var filled = room.Size * (Fill == Fill.Horizontal ? new Vector2(Math.Min(Amount, 1), 1) : new(1, Math.Min(Amount, 1)));
            var seen = part.Meet(new(room.Min, room.Min + filled));
            if (seen.IsEmpty) return;
            var grain = (points.Max - points.Min) / part.Size;
            (part, points) = (seen, new(points.Min + (seen.Min - part.Min) * grain, points.Max - (part.Max - seen.Max) * grain));
        }
        painter.Box(Sprite?.Texture, part, points, look);
    }

    /// <summary>In canvas units; they shrink together where the picture is smaller than they are.</summary>
    Borders BordersWithin(Vector2 size)
    {
        var borders = Sprite!.Borders;
        float wide = (borders.Left + borders.Right) / Sprite.PixelsPerUnit, high = (borders.Top + borders.Bottom) / Sprite.PixelsPerUnit;
        float x = wide > size.X ? size.X / wide : 1, y = high > size.Y ? size.Y / high : 1;
        (x, y) = (x / Sprite.PixelsPerUnit, y / Sprite.PixelsPerUnit);
        return new(borders.Left * x, borders.Top * y, borders.Right * x, borders.Bottom * y);
    }
}
