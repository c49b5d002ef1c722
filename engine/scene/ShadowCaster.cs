using System.Numerics;

namespace tamvik;

/// <summary>
/// A shadow as triangles on the ground, around the place where its model stands: x, z, how dark it is there, and up to which height the shade reaches.
/// </summary>
public sealed record ShadowMesh(Vector4[] Corners, int[] Triangles);

/// <summary>
/// Makes soft shadows: every solid is projected along the sunlight, dark inside and fading outwards, the softer the higher it floats.
/// </summary>
public sealed class ShadowCaster
{
    static readonly Vector2 Slant = -new Vector2(Renderer.ToSun.X, Renderer.ToSun.Z) / Renderer.ToSun.Y; // how far a point one unit up throws its shadow

    readonly List<Vector4> corners = [];
    readonly List<int> triangles = [];

    ShadowCaster() { }

    /// <summary>The shadow of a shape that is turned and scaled.</summary>
    public static ShadowMesh Cast(ShadowShape shape, in Matrix4x4 turn)
    {
        var caster = new ShadowCaster();
        if (shape.Solids.Count == 0 && shape.Radius > 0) caster.Blot([default], shape.Radius * new Vector3(turn.M21, turn.M22, turn.M23).Length(), 16);
        foreach (var solid in shape.Solids) caster.Cast(solid, turn);
        return new([.. caster.corners], [.. caster.triangles]);
    }

    void Cast(Vector3[] solid, in Matrix4x4 turn)
    {
        Span<Vector3> thrown = stackalloc Vector3[solid.Length], feet = stackalloc Vector3[solid.Length];
        var box = Box.Empty;
        float height = 0;
        int standing = 0;
        for (int i = 0; i < solid.Length; i++)
        {
            var point = Vector3.Transform(solid[i], turn);
            box = box.With(point);
            height += point.Y / solid.Length;
            thrown[i] = new(new Vector2(point.X, point.Z) + Slant * point.Y, MathF.Max(point.Y, 0));
            if (point.Y < .3f) feet[standing++] = new(point.X, point.Z, 0);
        }
        int sides = box.Low.Y > .5f ? 16 : box.Size.Length() switch { < .7f => 6, < 1.3f => 8, _ => 12 };
        Blot(thrown, .08f + .12f * height, sides);
        if (box.Low.Y < .1f) Blot(feet[..standing], .22f, sides);
    }

    /// <summary>A dark patch around all points with a soft edge. The third number of each is its height.</summary>
    void Blot(ReadOnlySpan<Vector3> points, float soft, int sides)
    {
        int first = corners.Count;
        for (int i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(-i * MathF.Tau / sides);
            var edge = points[0];
            float furthest = float.MinValue;
            foreach (var point in points)
                if (point.X * cos + point.Y * sin is var far && far > furthest) (edge, furthest) = (point, far);
            corners.Add(new(edge.X, edge.Y, 1, edge.Z));
            corners.Add(new(edge.X + cos * soft, edge.Y + sin * soft, 0, edge.Z));

            int a = first + i * 2, b = first + (i + 1) % sides * 2;
            if (i > 1) triangles.AddRange([first, a - 2, a]);
            triangles.AddRange([a, a + 1, b + 1, a, b + 1, b]);
        }
    }
}
