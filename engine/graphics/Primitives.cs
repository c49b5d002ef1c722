using System.Numerics;

namespace tamvik;

/// <summary>Simple meshes made on the spot. Flat ones have no normals: their pictures are shown as they are, whatever the light.</summary>
public static class Primitives
{
    /// <summary>A rectangle around the origin with a picture on it, lying on the ground or standing upright along x.</summary>
    public static MeshData Plane(float width, float height, bool upright = false) => Rectangle(new(-width / 2, -height / 2), new(width / 2, height / 2), Vector2.Zero, Vector2.One, upright);

    /// <summary>The upright square that a sprite fills, with its middle at the origin.</summary>
    public static MeshData Picture(Sprite? sprite, float size)
    {
        if (sprite == null) return Plane(size, size, upright: true);
        var all = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        return Rectangle(new(-size / 2), new(size / 2), sprite.Start / all, (sprite.Start + sprite.Size) / all, true);
    }

    /// <summary>A ribbon on the ground along some points, round at its bends.</summary>
    public static MeshData Line(ReadOnlySpan<Vector3> points, float width, Vector3 color, bool closed = false)
    {
        const int Sides = 8;
        var vertices = new List<Vertex>();
        var triangles = new List<int>();
        int pieces = closed ? points.Length : points.Length - 1;
        for (int i = 0; i < points.Length; i++)
        {
            int first = vertices.Count;
            for (int side = 0; side < Sides; side++)
            {
                var (sin, cos) = MathF.SinCos(-side * MathF.Tau / Sides);
                vertices.Add(new(points[i] + new Vector3(cos, 0, sin) * width / 2, default, color));
                if (side > 1) triangles.AddRange([first, first + side - 1, first + side]);
            }
            if (i >= pieces) continue;
            Vector3 from = points[i], to = points[(i + 1) % points.Length], along = to - from;
            if (along.X == 0 && along.Z == 0) continue;
            var aside = Vector3.Normalize(new(along.Z, 0, -along.X)) * width / 2; // to the right
            first = vertices.Count;
            foreach (var corner in (Vector3[])[from - aside, to - aside, to + aside, from + aside]) vertices.Add(new(corner, default, color));
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        return new([.. vertices], [.. triangles]);
    }

    /// <summary>An upright rod with round ends, its middle at the origin.</summary>
    public static MeshData Capsule(float radius = .5f, float height = 2)
    {
        const int Sides = 16, Rings = 10; // half of the rings at each end
        var vertices = new Vertex[Rings * Sides];
        var triangles = new List<int>();
        for (int ring = 0; ring < Rings; ring++)
            for (int side = 0; side < Sides; side++)
            {
                bool upper = ring >= Rings / 2;
                float lift = (ring - (upper ? Rings / 2 : Rings / 2 - 1)) * MathF.PI / 2 / (Rings / 2 - 1);
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
                var normal = new Vector3(cos * MathF.Cos(lift), MathF.Sin(lift), sin * MathF.Cos(lift));
                vertices[ring * Sides + side] = new(normal * radius + Vector3.UnitY * (upper ? height / 2 - radius : radius - height / 2), normal, Vector3.One, .2f);
                if (ring + 1 == Rings) continue;
                int a = ring * Sides + side, b = ring * Sides + (side + 1) % Sides;
                triangles.AddRange([a, a + Sides, b + Sides, a, b + Sides, b]);
            }
        return new(vertices, [.. triangles]);
    }

    static MeshData Rectangle(Vector2 low, Vector2 high, Vector2 pictureStart, Vector2 pictureEnd, bool upright)
    {
        Vertex Corner(float x, float y, float u, float v) => new(upright ? new(x, y, 0) : new(x, 0, y), default, Vector3.One, image: new(u, v));
        return new(
            [
                Corner(low.X, low.Y, pictureStart.X, pictureEnd.Y), Corner(high.X, low.Y, pictureEnd.X, pictureEnd.Y),
                Corner(high.X, high.Y, pictureEnd.X, pictureStart.Y), Corner(low.X, high.Y, pictureStart.X, pictureStart.Y),
            ],
            [0, 2, 1, 0, 3, 2]);
    }
}
