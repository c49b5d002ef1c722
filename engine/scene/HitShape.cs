using System.Numerics;

namespace tamvik;

/// <summary>What a ray meets when it is sent through the world: a shape in the space of the node that has it.</summary>
public abstract class HitShape
{
    public abstract Box Bounds { get; }

    /// <summary>How far along a ray, whose way need not have length 1, the shape begins. Null when it is missed.</summary>
    internal abstract float? Meet(Vector3 start, Vector3 way);
}

/// <summary>The triangles of a mesh, from both sides. With a picture, its clear parts are holes.</summary>
public sealed class MeshShape(MeshData mesh, Texture? picture = null) : HitShape
{
    public override Box Bounds => mesh.Bounds;

    internal override float? Meet(Vector3 start, Vector3 way)
    {
        if (BoxShape.Meet(mesh.Bounds, start, way) == null) return null;
        float nearest = float.PositiveInfinity;
        var (vertices, triangles) = (mesh.Vertices, mesh.Triangles);
        for (int i = 0; i < triangles.Length; i += 3)
        {
            Vector3 a = vertices[triangles[i]].Position, ab = vertices[triangles[i + 1]].Position - a, ac = vertices[triangles[i + 2]].Position - a;
            var p = Vector3.Cross(way, ac);
            float area = Vector3.Dot(ab, p);
            if (area == 0) continue;
            var aside = start - a;
            float u = Vector3.Dot(aside, p) / area;
            if (u is < 0 or > 1) continue;
            var q = Vector3.Cross(aside, ab);
            float v = Vector3.Dot(way, q) / area;
            if (v < 0 || u + v > 1) continue;
            float far = Vector3.Dot(ac, q) / area;
            if (far >= 0 && far < nearest && !IsHole(i, u, v)) nearest = far;
        }
        return nearest < float.PositiveInfinity ? nearest : null;
    }

    bool IsHole(int triangle, float u, float v)
    {
        if (picture == null) return false;
        var (vertices, corners) = (mesh.Vertices, mesh.Triangles);
        Vector2 a = vertices[corners[triangle]].Image, b = vertices[corners[triangle + 1]].Image, c = vertices[corners[triangle + 2]].Image;
        return picture.OpacityAt(a + (b - a) * u + (c - a) * v) < .1f;
    }
}

public sealed class BoxShape(Box box) : HitShape
{
    public override Box Bounds => box;

    internal override float? Meet(Vector3 start, Vector3 way) => Meet(box, start, way);

    internal static float? Meet(Box box, Vector3 start, Vector3 way)
    {
        float enters = 0, leaves = float.PositiveInfinity;
        for (int axis = 0; axis < 3; axis++)
        {
            if (way[axis] == 0)
            {
                if (start[axis] < box.Low[axis] || start[axis] > box.High[axis]) return null;
                continue;
            }
            float one = (box.Low[axis] - start[axis]) / way[axis], other = (box.High[axis] - start[axis]) / way[axis];
            enters = MathF.Max(enters, MathF.Min(one, other));
            leaves = MathF.Min(leaves, MathF.Max(one, other));
        }
        return enters <= leaves ? enters : null;
    }
}

public sealed class BallShape(Vector3 centre, float radius) : HitShape
{
    public override Box Bounds => new(centre - new Vector3(radius), centre + new Vector3(radius));

    internal override float? Meet(Vector3 start, Vector3 way)
    {
        var aside = start - centre;
        float a = way.LengthSquared(), b = Vector3.Dot(aside, way), c = aside.LengthSquared() - radius * radius;
        if (c <= 0) return 0;
        float root = b * b - a * c;
        return root < 0 || b > 0 ? null : (-b - MathF.Sqrt(root)) / a;
    }
}
