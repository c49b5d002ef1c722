using System.Numerics;

namespace tamvik;

/// <summary>The sizes of all active children of an element, for a width that it has or may have.</summary>
internal readonly struct Arrangement
{
    readonly Layout layout;
    readonly List<Element> children;
    readonly Vector2[] sizes;
    readonly Vector2 padding;
    readonly int columns;

    public Arrangement(Element element, Layout layout, float width)
    {
        this.layout = layout;
        padding = new(layout.Padding.Left + layout.Padding.Right, layout.Padding.Top + layout.Padding.Bottom);
        children = [.. element.Children.OfType<Element>().Where(child => child.Active)];
        sizes = new Vector2[children.Count];
        if (sizes.Length == 0)
        {
            Size = padding;
            return;
        }

        float room = width - padding.X;
        if (layout.Flow == Flow.Grid)
        {
            columns = layout.Columns > 0 ? layout.Columns : float.IsFinite(room) ? Math.Max(1, (int)((room + layout.Spacing.X + .01f) / (layout.Cell.X + layout.Spacing.X))) : sizes.Length;
            columns = Math.Min(columns, sizes.Length);
            Array.Fill(sizes, layout.Cell);
            var count = new Vector2(columns, (sizes.Length + columns - 1) / columns);
            Size = padding + count * layout.Cell + (count - Vector2.One) * layout.Spacing;
        }
        else if (layout.Flow == Flow.Row)
        {
            columns = sizes.Length;
            float gaps = layout.Spacing.X * (sizes.Length - 1), total = gaps;
            for (int i = 0; i < sizes.Length; i++) total += sizes[i].X = layout.SizesChildren ? children[i].PreferredSize.X : children[i].Width;
            float free = room - total;
            for (int i = 0; i < sizes.Length && float.IsFinite(free); i++)
            {
                if (free < 0 && layout.SizesChildren && total > gaps) sizes[i].X *= MathF.Max(0, room - gaps) / (total - gaps);
                else if (free > 0 && layout.FillsWidth) sizes[i].X += free / sizes.Length;
            }
            for (int i = 0; i < sizes.Length; i++) sizes[i].Y = HeightOf(i);
            Size = padding + new Vector2(sizes.Sum(size => size.X) + gaps, sizes.Max(size => size.Y));
        }
        else
        {
            columns = 1;
            for (int i = 0; i < sizes.Length; i++)
            {
                sizes[i].X = layout.FillsWidth && float.IsFinite(room) ? room : layout.SizesChildren ? MathF.Min(children[i].SizeWithin(room).X, room) : children[i].Width;
                sizes[i].Y = HeightOf(i);
            }
            Size = padding + new Vector2(sizes.Max(size => size.X), sizes.Sum(size => size.Y) + layout.Spacing.Y * (sizes.Length - 1));
        }
    }

    /// <summary>What the element needs around its children.</summary>
    public Vector2 Size { get; }

    /// <summary>Puts the children into an element of the given size.</summary>
    public void Place(Vector2 whole)
    {
        var free = whole - Size;
        float grows = layout.FillsHeight && layout.Flow == Flow.Column && free.Y > 0 ? free.Y / sizes.Length : 0;
        if (grows > 0) free.Y = 0;
        var start = new Vector2(layout.Padding.Left + free.X * layout.Align.X, whole.Y - layout.Padding.Top - free.Y * (1 - layout.Align.Y));
        var corner = start;
        for (int i = 0; i < sizes.Length; i++)
        {
            var (child, size) = (children[i], sizes[i]);
            size.Y += grows;
            if (layout.Flow == Flow.Row && layout.FillsHeight) size.Y = whole.Y - padding.Y;
            if (layout.Flow == Flow.Grid || layout.SizesChildren || layout.FillsWidth || layout.FillsHeight) child.Size = size;

            // Across the flow, each child has the free room of its own.
            var place = corner;
            if (layout.Flow == Flow.Row) place.Y = whole.Y - layout.Padding.Top - (whole.Y - padding.Y - size.Y) * (1 - layout.Align.Y);
            if (layout.Flow == Flow.Column) place.X = layout.Padding.Left + (whole.X - padding.X - size.X) * layout.Align.X;
            place.Y -= size.Y;
            var anchor = child.AnchorMin + (child.AnchorMax - child.AnchorMin) * child.Pivot;
            child.Position = new(place + child.Pivot * size - anchor * whole, child.Position.Z);

            corner.X += size.X + layout.Spacing.X;
            if ((i + 1) % columns == 0) corner = new(start.X, corner.Y - size.Y - layout.Spacing.Y);
        }
    }

    float HeightOf(int i) => layout.SizesChildren ? children[i].SizeWithin(sizes[i].X).Y : children[i].Height;
}
