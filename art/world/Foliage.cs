namespace larkmoor.art.world;

public sealed partial class Shapes
{
    /// <summary>
    /// Leaves that lie over a ball like shingles and break its outline. Each is a lozenge of two triangles, and the simple model has none:
    /// from afar a crown is round.
    /// </summary>
    public void Leaves(Paint paint, Vector3 centre, float radius, int count, float size)
    {
        if (Simple == null) return;
        const float Turn = 2.39996f;
        Begin(isOpen: true);
        for (int i = 0; i < count; i++)
        {
            float high = .96f - 1.45f * (i + .5f) / count, wide = MathF.Sqrt(1 - high * high);
            var way = new Vector3(MathF.Cos(i * Turn) * wide, high, MathF.Sin(i * Turn) * wide);
            var down = Vector3.Normalize(way * way.Y - Vector3.UnitY);
            var aside = Vector3.Cross(way, down) * (size * .38f);
            var color = Vector3.Lerp(paint.Low, paint.High, .3f + .5f * (high + 1) / 2 + i % 3 * .13f);
            Blade(paint, centre + way * (radius * 1.005f) - down * (size * .45f), centre + way * (radius + size * .1f), aside, (down * .62f + way * .06f) * size, way, color);
        }
    }

    /// <summary>A part of a crown: leaves all over, and the shade between them.</summary>
    /// <param name="size">Of a leaf, as a part of the radius.</param>
    public void Clump(Paint paint, Vector3 centre, float radius, int count = 38, float size = .66f)
    {
        Ball(paint.Lit(.92f), centre, new Vector3(radius), default, radius < .2f ? 8 : 11);
        Leaves(paint.Lit(1.04f), centre, radius, count, radius * size);
    }

    /// <summary>Pointed ends that hang from the rim of a cone.</summary>
    public void Fringe(Paint paint, Vector3 centre, float radius, int count, float size)
    {
        if (Simple == null) return;
        Begin(isOpen: true);
        for (int i = 0; i < count; i++)
        {
            var way = Around(i + radius, count);
            var aside = Vector3.Cross(way, Vector3.UnitY) * (radius * 2.4f / count);
            var foot = centre + way * radius * .86f + Vector3.UnitY * size * .75f;
            Blade(paint, foot, centre + way * radius, aside, (way * .55f - Vector3.UnitY * .5f) * size, Vector3.Normalize(way + Vector3.UnitY * .7f), Vector3.Lerp(paint.Low, paint.High, .3f + i % 3 * .1f));
        }
    }

    /// <summary>A lozenge from its foot over its broad middle to its tip, dark where it grows out.</summary>
    void Blade(Paint paint, Vector3 foot, Vector3 middle, Vector3 aside, Vector3 tip, Vector3 normal, Vector3 color)
    {
        int first = Corners.Count;
        foreach (var (point, tint) in new[] { (foot, .86f), (middle + aside, 1), (middle + tip, 1.12f), (middle - aside, 1) })
            Corners.Add(new(point, normal, Vector3.Min(color * tint, Vector3.One), paint.Shine * .5f, paint.Sway));
        bool outward = Vector3.Dot(Vector3.Cross(aside, tip), normal) > 0;
        Triangles.AddRange(outward ? [first, first + 1, first + 2, first, first + 2, first + 3] : [first, first + 2, first + 1, first, first + 3, first + 2]);
    }
}
