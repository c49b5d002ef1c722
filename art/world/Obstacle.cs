using System.Runtime.Intrinsics;

namespace larkmoor.art.world;

/// <summary>One of the single shapes of a model as rays meet it: a ball around it, and its triangles, of which a ray tests eight at once.</summary>
sealed class Obstacle
{
    readonly record struct Eight(
        Vector256<float> X, Vector256<float> Y, Vector256<float> Z, Vector256<float> AcrossX, Vector256<float> AcrossY, Vector256<float> AcrossZ,
        Vector256<float> UpX, Vector256<float> UpY, Vector256<float> UpZ);

    readonly Eight[] triangles;

    /// <param name="mesh">Three points for each triangle.</param>
    public Obstacle(ReadOnlySpan<Vector3> mesh, Vector3 centre, float radius)
    {
        (Centre, Radius) = (centre, radius);
        triangles = new Eight[(mesh.Length / 3 + 7) / 8];
        Span<float> values = stackalloc float[9 * 8];
        for (int group = 0; group < triangles.Length; group++)
        {
            values.Clear(); // what stays empty has no area, and no ray hits it
            for (int lane = 0; lane < 8 && (group * 8 + lane) * 3 < mesh.Length; lane++)
            {
                int at = (group * 8 + lane) * 3;
                Vector3 a = mesh[at], across = mesh[at + 1] - a, up = mesh[at + 2] - a;
                for (int i = 0; i < 3; i++) (values[i * 8 + lane], values[(i + 3) * 8 + lane], values[(i + 6) * 8 + lane]) = (a[i], across[i], up[i]);
            }
            triangles[group] = new(Lanes(values, 0), Lanes(values, 1), Lanes(values, 2), Lanes(values, 3), Lanes(values, 4), Lanes(values, 5), Lanes(values, 6), Lanes(values, 7), Lanes(values, 8));
        }
    }

    public Vector3 Centre { get; }
    public float Radius { get; }

    /// <summary>How far a ray gets before it hits the shape, at most as far as it was free.</summary>
    public float FreeWay(Vector3 from, Vector3 way, float free, float reach)
    {
        var aside = Centre - from;
        float along = Vector3.Dot(aside, way);
        if (along < -Radius || along > free + Radius || aside.LengthSquared() - along * along > Radius * Radius) return free;

        Vector256<float> wayX = Vector256.Create(way.X), wayY = Vector256.Create(way.Y), wayZ = Vector256.Create(way.Z), one = Vector256<float>.One, none = Vector256<float>.Zero;
        foreach (ref readonly var t in triangles.AsSpan())
        {
            Vector256<float> x = Vector256.Create(from.X) - t.X, y = Vector256.Create(from.Y) - t.Y, z = Vector256.Create(from.Z) - t.Z;
            Vector256<float> px = wayY * t.UpZ - wayZ * t.UpY, py = wayZ * t.UpX - wayX * t.UpZ, pz = wayX * t.UpY - wayY * t.UpX;
            var area = t.AcrossX * px + t.AcrossY * py + t.AcrossZ * pz;
            var u = (x * px + y * py + z * pz) / area;
            Vector256<float> qx = y * t.AcrossZ - z * t.AcrossY, qy = z * t.AcrossX - x * t.AcrossZ, qz = x * t.AcrossY - y * t.AcrossX;
            Vector256<float> v = (wayX * qx + wayY * qy + wayZ * qz) / area, hit = (t.UpX * qx + t.UpY * qy + t.UpZ * qz) / area;
            var met = Vector256.GreaterThanOrEqual(u, none) & Vector256.GreaterThanOrEqual(v, none) & Vector256.LessThanOrEqual(u + v, one)
                & Vector256.GreaterThanOrEqual(hit, none) & Vector256.LessThan(hit, Vector256.Create(free));
            if (met == none) continue;

            // From inside a shape it is only half dark, or walls would turn black towards their hidden ends.
            hit = Vector256.ConditionalSelect(Vector256.GreaterThan(area, none), hit, Vector256.Max(hit, Vector256.Create(reach / 2)));
            for (int lane = 0; lane < 8; lane++)
                if (BitConverter.SingleToInt32Bits(met[lane]) != 0) free = MathF.Min(free, hit[lane]);
        }
        return free;
    }

    static Vector256<float> Lanes(Span<float> values, int row) => Vector256.Create<float>(values.Slice(row * 8, 8));
}
