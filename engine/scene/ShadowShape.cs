using System.Numerics;

namespace tamvik;

/// <summary>
/// What throws a model's shadow: a few solids of few points, or a round blob under things that move.
/// The shadow itself is worked out where the model stands, since it depends on its turn.
/// </summary>
public sealed class ShadowShape
{
    float reach = float.NaN; // until somebody asks

    /// <summary>The corners of each solid; everything between them is dark.</summary>
    public List<Vector3[]> Solids { get; } = [];

    /// <summary>Of the round shadow, for models without solids.</summary>
    public float Radius { get; init; }

    /// <summary>How far from the model's place its shadow can reach, whatever its turn.</summary>
    internal float Reach => !float.IsNaN(reach) ? reach : reach = Solids.Count == 0 ? Radius : Solids.Max(solid => solid.Max(point => new Vector2(point.X, point.Z).Length() + MathF.Max(point.Y, 0) * 1.2f)) + .5f;

    public static ShadowShape Round(float radius) => new() { Radius = radius };

    /// <summary>
    /// The shadow of a model that stands, from the points of each of its shapes. Too small ones are left out,
    /// and what is high above the ground, such as crowns and roofs, throws one shadow together.
    /// </summary>
    public static ShadowShape Of(IEnumerable<IReadOnlyCollection<Vector3>> shapes)
    {
        var shadow = new ShadowShape();
        var all = shapes.Where(shape => shape.Count > 0).ToArray();
        float whole = Extent(all.SelectMany(shape => shape));
        if (whole < .5f) return shadow;

        var high = new List<Vector3>();
        foreach (var shape in all)
        {
            if (Extent(shape) < MathF.Min(.35f, whole / 2)) continue;
            var points = shape.Select(point => point with { Y = MathF.Max(0, point.Y) });
            if (shape.Min(point => point.Y) > .5f) high.AddRange(points);
            else shadow.Solids.Add(Outermost([.. points]));
        }
        if (high.Count > 0) shadow.Solids.Add(Outermost([.. high]));
        return shadow;
    }

    static float Extent(IEnumerable<Vector3> points)
    {
        var box = points.Aggregate(Box.Empty, (box, point) => box.With(point));
        return box.IsEmpty ? 0 : box.Size.Length();
    }

    /// <summary>The points that reach furthest in any of many directions: no others can change the outline.</summary>
    static Vector3[] Outermost(Vector3[] points)
    {
        const int Ways = 64;
        var outermost = new HashSet<Vector3>();
        for (int i = 0; i < Ways; i++)
        {
            float height = 1 - (2 * i + 1f) / Ways, angle = i * 2.39996f, wide = MathF.Sqrt(1 - height * height);
            var way = new Vector3(wide * MathF.Cos(angle), height, wide * MathF.Sin(angle));
            outermost.Add(points.MaxBy(point => Vector3.Dot(point, way)));
        }
        return [.. outermost];
    }
}
