using System.Numerics;

namespace larkmoor.art.world;

/// <summary>
/// Soft shadows on the ground, as plain triangles: every shape of a model is projected along the sunlight,
/// dark inside and fading outwards, the softer the higher it floats. Red holds the darkness.
/// </summary>
public static class Shadows
{
    static readonly Vector2 Slant = -new Vector2(Light.ToSun.X, Light.ToSun.Z) / Light.ToSun.Y; // how far a point one unit up throws its shadow

    /// <summary>The shadows of a model, to be put where the model stands, but without its turn and scale.</summary>
    public static Shapes Cast(Shapes model, float turn, float scale)
    {
        Shapes shadows = new(), placed = new();
        placed.Add(model, default, turn, scale);
        float whole = Extent(placed.Corners);
        if (whole < .5f) return shadows;

        int[] ends = model.OneShadow ? [placed.Corners.Count] : [.. placed.Starts.Skip(1).Select(start => start.Corner), placed.Corners.Count];
        int first = 0;
        var high = new List<Vector3>(); // crowns and roofs throw one shadow together
        foreach (int end in ends)
        {
            var shape = placed.Corners[first..end];
            first = end;
            float extent = Extent(shape);
            if (extent < MathF.Min(.35f, whole / 2)) continue; // too small to matter
            var points = shape.Select(corner => corner.Position with { Y = MathF.Max(0, corner.Position.Y) }).ToArray();
            if (points.Min(p => p.Y) > .5f)
            {
                high.AddRange(points);
                continue;
            }
            int sides = extent < .7f ? 6 : extent < 1.3f ? 8 : 12;
            Cast(shadows, points, sides);
            if (points.Min(p => p.Y) < .1f) Blot(shadows, points.Where(p => p.Y < .3f).Select(p => new Vector2(p.X, p.Z)), .22f, .7f, sides);
        }
        if (high.Count > 0) Cast(shadows, high, 16);
        return shadows;
    }

    static void Cast(Shapes shadows, IReadOnlyCollection<Vector3> points, int sides) =>
        Blot(shadows, points.Select(p => new Vector2(p.X, p.Z) + Slant * p.Y), .08f + .12f * points.Average(p => p.Y), 1, sides);

    /// <summary>A round shadow one unit wide, for things that move.</summary>
    public static Shapes Blob()
    {
        var shadow = new Shapes();
        Blot(shadow, [default], 1, 1, 16);
        return shadow;
    }

    static float Extent(List<Corner> corners)
    {
        Vector3 low = corners[0].Position, high = low;
        foreach (var corner in corners) (low, high) = (Vector3.Min(low, corner.Position), Vector3.Max(high, corner.Position));
        return Vector3.Distance(low, high);
    }

    /// <summary>A dark patch around all points with a soft edge.</summary>
    static void Blot(Shapes shadows, IEnumerable<Vector2> points, float soft, float dark, int sides)
    {
        int first = shadows.Corners.Count;
        var all = points.ToArray();
        for (int i = 0; i < sides; i++)
        {
            float angle = -i * MathF.Tau / sides;
            var way = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            var edge = all.MaxBy(p => Vector2.Dot(p, way));
            var outer = edge + way * soft;
            shadows.Corners.Add(new(new(edge.X, .04f, edge.Y), Vector3.UnitY, new(dark), 0, 0));
            shadows.Corners.Add(new(new(outer.X, .04f, outer.Y), Vector3.UnitY, default, 0, 0));
        }
        for (int i = 0; i < sides; i++)
        {
            int a = first + i * 2, b = first + (i + 1) % sides * 2;
            if (i > 1) shadows.Triangles.AddRange([first, a - 2, a]);
            shadows.Triangles.AddRange([a, a + 1, b + 1, a, b + 1, b]);
        }
    }
}
