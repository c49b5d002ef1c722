using System.Numerics;

namespace tamvik;

/// <summary>A shadow as triangles on the ground, around the place where its model stands: x, z and how dark it is there.</summary>
public sealed record ShadowMesh(Vector3[] Corners, int[] Triangles);

/// <summary>
/// Makes soft shadows: every solid is projected along the sunlight, dark inside and fading outwards, the softer the higher it floats.
/// </summary>
public sealed class ShadowCaster
{
    static readonly Vector2 Slant = -new Vector2(Renderer.ToSun.X, Renderer.ToSun.Z) / Renderer.ToSun.Y; // how far a point one unit up throws its shadow

    readonly List<Vector3> corners = [];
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
        Span<Vector2> thrown = stackalloc Vector2[solid.Length], feet = stackalloc Vector2[solid.Length];
        var box = Box.Empty;
        float height = 0;
        int standing = 0;
        for (int i = 0; i < solid.Length; i++)
        {
            var point = Vector3.Transform(solid[i], turn);
            box = box.With(point);
            height += point.Y / solid.Length;
            thrown[i] = new Vector2(point.X, point.Z) + Slant * point.Y;
            if (point.Y < .3f) feet[standing++] = new(point.X, point.Z);
        }
        int sides = box.Low.Y > .5f ? 16 : box.Size.Length() switch { < .7f => 6, < 1.3f => 8, _ => 12 };
        Blot(thrown, .08f + .12f * height, sides);
        if (box.Low.Y < .1f) Blot(feet[..standing], .22f, sides);
    }

    /// <summary>A dark patch around all points with a soft edge.</summary>
    void Blot(ReadOnlySpan<Vector2> points, float soft, int sides)
    {
        int first = corners.Count;
        for (int i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(-i * MathF.Tau / sides);
            var way = new Vector2(cos, sin);
            var edge = points[0];
            float furthest = Vector2.Dot(edge, way);
            foreach (var point in points)
                if (Vector2.Dot(point, way) is var far && far > furthest) (edge, furthest) = (point, far);
            corners.Add(new(edge, 1));
            corners.Add(new(edge + way * soft, 0));

            int a = first + i * 2, b = first + (i + 1) % sides * 2;
            if (i > 1) triangles.AddRange([first, a - 2, a]);
            triangles.AddRange([a, a + 1, b + 1, a, b + 1, b]);
        }
    }
}
