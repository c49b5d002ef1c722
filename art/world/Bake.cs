namespace larkmoor.art.world;

public sealed partial class Shapes
{
    const int Rays = 32;
    static readonly Vector3 DeepShade = new(.56f, .4f, .56f); // never grey

    /// <summary>One of the single shapes: a ball around it, and its triangles.</summary>
    record struct Solid(Vector3 Centre, float Radius, int First, int Last, int Part, bool IsOpen);

    /// <summary>
    /// Finishes a model: paints soft shade into all corners that see little sky (near the ground, under eaves, between
    /// shapes) and drops the triangles that are hidden inside other shapes of the same part. Reach is how far away things still
    /// give shade. Under is what the model will stand on or in, when that belongs to another one.
    /// </summary>
    public Shapes Bake(float reach = .7f, bool onGround = true, Shapes? under = null)
    {
        if (draft) return this;
        var mesh = Triangles.Select(corner => Corners[corner].Position).ToArray(); // three points per triangle
        var solids = Solids(0, false).ToArray();
        if (under != null)
        {
            solids = [.. solids, .. under.Solids(mesh.Length, true)];
            mesh = [.. mesh, .. under.Triangles.Select(corner => under.Corners[corner].Position)];
        }

        var obstacles = solids.Where(solid => !solid.IsOpen).Select(solid => new Obstacle(mesh.AsSpan(solid.First, solid.Last - solid.First), solid.Centre, solid.Radius)).ToArray();
        var colors = new Vector3[Corners.Count];
        var buriedIn = new int[Corners.Count][];
        Parallel.For(0, Corners.Count, i =>
        {
            var (position, normal, color, _, _) = Corners[i];
            var near = Array.FindAll(obstacles, one => Vector3.Distance(one.Centre, position) < one.Radius + reach);
            float open = 0;
            for (int ray = 0; ray < Rays; ray++)
            {
                float height = 1 - (2 * ray + 1f) / Rays, angle = ray * 2.39996f, wide = MathF.Sqrt(1 - height * height);
                var onBall = new Vector3(wide * MathF.Cos(angle), height, wide * MathF.Sin(angle));
                Vector3 from = position + normal * .01f, way = Vector3.Normalize(normal * 1.01f + onBall);
                float free = onGround && way.Y < 0 ? Math.Clamp(-from.Y / way.Y, 0, reach) : reach;
                foreach (var one in near) free = one.FreeWay(from, way, free, reach);
                open += free / reach / Rays;
            }
            colors[i] = color * Vector3.Lerp(DeepShade, Vector3.One, open);
            buriedIn[i] = [.. Enumerable.Range(0, solids.Length).Where(solid => Contains(mesh, solids[solid], position))];
            if (onGround && position.Y <= 0) buriedIn[i] = [.. buriedIn[i], -1];
        });
        for (int i = 0; i < colors.Length; i++) Corners[i] = Corners[i] with { Color = colors[i] };

        int[] all = [.. Triangles];
        Triangles.Clear();
        for (int shape = 0; shape < Starts.Count; shape++)
        {
            var (_, _, first, last, part, _) = solids[shape];
            Starts[shape] = Starts[shape] with { Triangle = Triangles.Count };
            for (int i = first; i < last; i += 3)
                if (!buriedIn[all[i]].Intersect(buriedIn[all[i + 1]]).Intersect(buriedIn[all[i + 2]]).Any(solid => solid < 0 || solids[solid].Part is -1 || solids[solid].Part == part))
                    Triangles.AddRange(all[i..(i + 3)]);
        }
        Simple?.Bake(reach * .6f, onGround, under); // on large triangles the same shade would spread too far
        return this;
    }

    /// <summary>The single shapes, with their triangles counted from a number on.</summary>
    IEnumerable<Solid> Solids(int from, bool fixedOnes) => Starts.Select((start, i) =>
    {
        var next = i + 1 < Starts.Count ? Starts[i + 1] : new(Corners.Count, Triangles.Count, 0);
        var points = Corners[start.Corner..next.Corner].Select(corner => corner.Position).ToArray();
        var centre = points.Aggregate(Vector3.Add) / points.Length;
        return new Solid(centre, points.Max(p => Vector3.Distance(p, centre)), from + start.Triangle, from + next.Triangle, fixedOnes ? -1 : start.Part, start.IsOpen);
    });

    static bool Contains(Vector3[] mesh, Solid solid, Vector3 point)
    {
        if (solid.IsOpen || Vector3.Distance(point, solid.Centre) >= solid.Radius) return false;
        for (int i = solid.First; i < solid.Last; i += 3)
        {
            var outward = Vector3.Cross(mesh[i + 1] - mesh[i], mesh[i + 2] - mesh[i]);
            if (Vector3.Dot(outward, point - mesh[i]) > -.002f * outward.Length()) return false;
        }
        return true;
    }
}
