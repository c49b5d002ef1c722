using System.Numerics;

namespace tamvik;

/// <summary>
/// Soft shadows on the ground, as plain triangles: every solid is projected along the sunlight,
/// dark inside and fading outwards, the softer the higher it floats. Red holds the darkness.
/// </summary>
public static class ShadowCaster
{
    static readonly Vector2 Slant = -new Vector2(Renderer.ToSun.X, Renderer.ToSun.Z) / Renderer.ToSun.Y; // how far a point one unit up throws its shadow

    static readonly MeshData round = Blot([default], 1, 16);

    public static MeshData? Cast(ShadowShape shape, Matrix4x4 turn)
    {
        if (shape.Solids.Count == 0) return shape.Radius > 0 ? MeshData.Merge([(round, Matrix4x4.CreateScale(shape.Radius * turn.Up().Length()))]) : null;

        var pieces = new List<MeshData>();
        foreach (var solid in shape.Solids)
        {
            var points = Array.ConvertAll(solid, point => Vector3.Transform(point, turn));
            var box = points.Aggregate(Box.Empty, (box, point) => box.With(point));
            int sides = box.Low.Y > .5f ? 16 : box.Size.Length() switch { < .7f => 6, < 1.3f => 8, _ => 12 };
            pieces.Add(Blot(points.Select(point => new Vector2(point.X, point.Z) + Slant * point.Y), .08f + .12f * points.Average(point => point.Y), sides));
            if (box.Low.Y < .1f) pieces.Add(Blot(points.Where(point => point.Y < .3f).Select(point => new Vector2(point.X, point.Z)), .22f, sides));
        }
        return MeshData.Merge([.. pieces.Select(piece => (piece, Matrix4x4.Identity))]);
    }

    static Vector3 Up(this in Matrix4x4 place) => new(place.M21, place.M22, place.M23);

    /// <summary>A dark patch around all points with a soft edge.</summary>
    static MeshData Blot(IEnumerable<Vector2> points, float soft, int sides)
    {
        var all = points.ToArray();
        var vertices = new Vertex[sides * 2];
        var triangles = new List<int>();
        for (int i = 0; i < sides; i++)
        {
            float angle = -i * MathF.Tau / sides;
            var way = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            var edge = all.MaxBy(point => Vector2.Dot(point, way));
            var outer = edge + way * soft;
            vertices[i * 2] = new(new(edge.X, .04f, edge.Y), Vector3.UnitY, Vector3.One);
            vertices[i * 2 + 1] = new(new(outer.X, .04f, outer.Y), Vector3.UnitY, default);

            int a = i * 2, b = (i + 1) % sides * 2;
            if (i > 1) triangles.AddRange([0, a - 2, a]);
            triangles.AddRange([a, a + 1, b + 1, a, b + 1, b]);
        }
        return new(vertices, [.. triangles]);
    }
}
