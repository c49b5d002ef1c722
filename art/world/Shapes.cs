namespace larkmoor.art.world;

/// <param name="IsOpen">It has no inside that could hide anything, like leaves.</param>
public record struct Start(int Corner, int Triangle, int Part, bool IsOpen = false);

public record struct Corner(Vector3 Position, Vector3 Normal, Vector3 Color, float Shine, float Sway);

/// <summary>
/// Builds a model out of soft, rounded shapes. 1 unit = 1 tile, y is up, y = 0 is the ground, the front looks along +x.
/// Shapes that stand (Box, Block, Lathe, Cylinder) are placed by the middle of their underside,
/// the others by their centre or their ends. Turns are degrees around x, y and z.
/// </summary>
public sealed partial class Shapes
{
    public readonly List<Corner> Corners = [];
    public readonly List<int> Triangles = [];

    /// <summary>Where every single shape begins in the two lists, and its part: shade and shadows are worked out shape by shape.</summary>
    public readonly List<Start> Starts = [];

    /// <summary>For models of many small shapes, like crops: they throw one shadow together, which is much cheaper.</summary>
    public bool OneShadow;

    /// <summary>For thin plants: the radius of the round shadow at their foot.</summary>
    public float RoundShadow;

    /// <summary>For what lies on the ground: it throws no shadow.</summary>
    public bool Flat;

    /// <summary>For paths and the like: shadows fall on them as on the ground.</summary>
    public bool Shaded;

    /// <summary>The same model with about a third of the triangles, for far away and slow machines. It builds itself along with this one.</summary>
    public readonly Shapes? Simple;

    [ThreadStatic] static int finer;
    [ThreadStatic] static bool draft;

    public Shapes() : this(true) { }

    /// <summary>Builds a model with far more triangles, for pictures that show it from close by.</summary>
    public static Shapes Finely(Func<Shapes> make)
    {
        finer = 1;
        try { return make(); }
        finally { finer = 0; }
    }

    /// <summary>Builds a model without its light, which is what takes the time.</summary>
    public static Shapes Draft(Func<Shapes> make)
    {
        draft = true;
        try { return make(); }
        finally { draft = false; }
    }

    /// <summary>A simple model of one's own, where the one that builds itself would keep too many small shapes.</summary>
    public Shapes FromAfar(Action<Shapes> build)
    {
        if (Simple == null) return this;
        Simple.Corners.Clear();
        Simple.Triangles.Clear();
        Simple.Starts.Clear();
        build(Simple);
        return this;
    }

    Shapes(bool whole)
    {
        if (whole) Simple = new(false);
    }

    /// <summary>A box with rounded edges. Use 2 or 3 steps when the rounding is a large part of the shape.</summary>
    public void Box(Paint paint, Vector3 at, Vector3 size, float round = .05f, Vector3 turn = default, int steps = 1) =>
        Block(paint, at, [new(size.X / 2, size.Z / 2), new(size.X / 2, -size.Z / 2), new(-size.X / 2, -size.Z / 2), new(-size.X / 2, size.Z / 2)],
            size.Y, round, turn, steps);

    /// <summary>A house: an outline of (z, y) points, seen from the front, and its depth along x.</summary>
    public void Gable(Paint paint, Vector3 at, Vector2[] outline, float depth, float round = .05f)
    {
        var points = new List<Vector2>();
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 from = outline[i], to = outline[(i + 1) % outline.Length];
            int pieces = (int)MathF.Ceiling(Vector2.Distance(from, to) / .75f); // long walls need corners in between to hold baked shade
            for (int piece = 0; piece < pieces; piece++) points.Add(Vector2.Lerp(from, to, piece / (float)pieces));
        }
        Block(paint, at - Vector3.UnitX * depth / 2, [.. points.Select(p => new Vector2(-p.Y, p.X))], depth, round, new(0, 0, -90));
    }

    /// <summary>A convex outline of (x, z) points, pulled up to a height, all edges rounded. A top of 0.8 narrows it upwards.</summary>
    public void Block(Paint paint, Vector3 at, Vector2[] outline, float height, float round = .05f, Vector3 turn = default, int steps = 1, float top = 1)
    {
        Simple?.Block(paint, at, outline, height, steps > 1 ? round : 0, turn, 1, top);
        steps <<= finer;
        int count = outline.Length;
        float area = 0;
        for (int i = 0; i < count; i++) area += Cross(outline[i], outline[(i + 1) % count]);
        if (area > 0) outline = [.. outline.Reverse()];
        round = MathF.Min(round, height / 2);
        Vector2 Outward(int edge)
        {
            var along = outline[(edge + 1) % count] - outline[edge % count];
            return Vector2.Normalize(new(-along.Y, along.X));
        }

        int side = steps + 1;
        var middle = outline.Aggregate(Vector2.Add) / count;
        Skin(paint, at, turn, 2 * side + 2, count * side, (row, column) =>
        {
            bool upper = row > side;
            float level = upper ? height - round : round, scale = upper ? top : 1;
            if (row == 0 || row == 2 * side + 1)
                return (new(middle.X * scale, upper ? height : 0, middle.Y * scale), new(0, upper ? 1 : -1, 0));

            int corner = column / side;
            Vector2 before = Outward(corner + count - 1), after = Outward(corner);
            var heart = outline[corner] - round * (before + after) / (1 + Vector2.Dot(before, after));
            var outward = Vector2.Normalize(Vector2.Lerp(before, after, column % side / (float)steps));
            float lift = ((row - 1) % side / (float)steps - (upper ? 0 : 1)) * MathF.PI / 2;
            var normal = new Vector3(outward.X * MathF.Cos(lift), MathF.Sin(lift), outward.Y * MathF.Cos(lift));
            return (new Vector3(heart.X * scale, level, heart.Y * scale) + normal * round, normal);
        });
    }

    /// <summary>A ball or egg.</summary>
    /// <param name="sides">How many edges its outline has; by itself the more, the larger it is.</param>
    public void Ball(Paint paint, Vector3 centre, Vector3 radius, Vector3 turn = default, int sides = 0)
    {
        float size = (radius.X + radius.Y + radius.Z) / 3;
        if (sides == 0) sides = size switch { < .05f => 8, < .4f => 12, _ => 16 };
        Simple?.Ball(paint, centre, radius * (size < .14f ? 1.2f : 1.08f), turn, size < .14f ? 4 : 8); // flat sides cut inside the round ones
        var rotation = Rotation(turn);
        int steps = Math.Max(1, sides / 4) << finer, first = Begin();
        var known = new Dictionary<(int, int, int), int>();
        float Bent(int step) => MathF.Sin(step * MathF.PI / 2 / steps);

        // An eighth of a ball is a triangle: this spends far fewer triangles on the same outline than rings around poles do.
        int Corner(int x, int y, int z)
        {
            if (known.TryGetValue((x, y, z), out int index)) return index;
            var way = Vector3.Normalize(new(Bent(x) - Bent(z), Bent(y) * 1.4142f, Bent(x) + Bent(z))); // turned so that the camera sees its roundest outline
            Corners.Add(new(centre + Vector3.Transform(way * radius, rotation), Vector3.Transform(Vector3.Normalize(way / radius), rotation), default, paint.Shine, paint.Sway));
            return known[(x, y, z)] = Corners.Count - 1;
        }

        for (int eighth = 0; eighth < 8; eighth++)
        {
            int x = (eighth & 1) * 2 - 1, y = (eighth & 2) - 1, z = (eighth & 4) / 2 - 1;
            void Side((int X, int Y) a, (int X, int Y) b, (int X, int Y) c)
            {
                int At((int X, int Y) p) => Corner(p.X * x, p.Y * y, (steps - p.X - p.Y) * z);
                if (x * y * z < 0) Triangle(At(a), At(b), At(c));
                else Triangle(At(a), At(c), At(b));
            }

            for (int i = 0; i < steps; i++)
                for (int j = 0; i + j < steps; j++)
                {
                    Side((i, j), (i, j + 1), (i + 1, j));
                    if (i + j + 1 < steps) Side((i + 1, j), (i, j + 1), (i + 1, j + 1));
                }
        }
        Color(paint, first);
    }

    public void Ball(Paint paint, Vector3 centre, float radius, int sides = 0) => Ball(paint, centre, new Vector3(radius), default, sides);

    /// <summary>A round stick, limb or branch through all points, with round ends.</summary>
    public void Tube(Paint paint, float startRadius, float endRadius, Vector3[] path, int sides = 8)
    {
        Simple?.Tube(paint, startRadius, endRadius, path, Fewer(sides));
        sides <<= finer;
        float[] start = Simple == null ? [-1, 0] : [-1, -.7f, 0], end = Simple == null ? [0, 1] : [0, .7f, 1];
        var rings = new List<(Vector3 Point, float Radius, Vector3 Along, float Lean)>();
        for (int i = 0; i < path.Length; i++)
        {
            var along = Vector3.Normalize(path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]);
            float radius = float.Lerp(startRadius, endRadius, i / (path.Length - 1f));
            float[] leans = i == 0 ? start : i == path.Length - 1 ? end : [0];
            foreach (float lean in leans) rings.Add((path[i], radius, along, lean));
        }

        var across = Vector3.Normalize(Vector3.Cross(rings[0].Along, MathF.Abs(rings[0].Along.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
        Skin(paint, default, default, rings.Count, sides, (row, column) =>
        {
            var (point, radius, along, lean) = rings[row];
            across = Vector3.Normalize(across - along * Vector3.Dot(across, along));
            float angle = column * MathF.Tau / sides;
            var outward = across * MathF.Cos(angle) + Vector3.Cross(along, across) * MathF.Sin(angle);
            var normal = outward * MathF.Sqrt(1 - lean * lean) + along * lean;
            return (point + normal * radius, normal);
        });
    }

    /// <summary>A turned shape, like a pot or a tower: (radius, height) points from the bottom up. Sharp bends are rounded.</summary>
    public void Lathe(Paint paint, Vector3 at, Vector2[] profile, float round = .03f, Vector3 turn = default, int sides = 12)
    {
        Simple?.Lathe(paint, at, profile, 0, turn, Fewer(sides));
        sides <<= finer;
        var rings = new List<(Vector2 Point, Vector2 Normal)>();
        for (int i = 0; i < profile.Length; i++)
        {
            var before = profile[i] - profile[Math.Max(i - 1, 0)];
            var after = profile[Math.Min(i + 1, profile.Length - 1)] - profile[i];
            Vector2 below = new Vector2(before.Y, -before.X) / MathF.Max(before.Length(), 1e-6f);
            Vector2 above = new Vector2(after.Y, -after.X) / MathF.Max(after.Length(), 1e-6f);
            bool end = i == 0 || i == profile.Length - 1;
            if (end && profile[i].X == 0) rings.Add((profile[i], new(0, i == 0 ? -1 : 1)));
            else if (end || Vector2.Dot(below, above) > .5f) rings.Add((profile[i], Vector2.Normalize(below + above)));
            else
            {
                rings.Add((profile[i] - before * MathF.Min(.5f, round / before.Length()), below));
                rings.Add((profile[i] + after * MathF.Min(.5f, round / after.Length()), above));
            }
        }

        Skin(paint, at, turn, rings.Count, sides, (row, column) =>
        {
            var (point, normal) = rings[row];
            var outward = Around(column, sides);
            return (outward * point.X + Vector3.UnitY * point.Y, outward * normal.X + Vector3.UnitY * normal.Y);
        });
    }

    /// <summary>A cylinder, or a cone when the top is narrower.</summary>
    public void Cylinder(Paint paint, Vector3 at, float radius, float height, float round = .03f, float? top = null, Vector3 turn = default, int sides = 12) =>
        Lathe(paint, at, [new(0, 0), new(radius, 0), new(top ?? radius, height), new(0, height)], round, turn, sides);

    /// <summary>A leaf or blade of grass: pointed at both ends, thick in the middle, arching upwards.</summary>
    public void Leaf(Paint paint, Vector3 from, Vector3 to, float width, float arch = .05f, int steps = 3)
    {
        Simple?.Leaf(paint, from, to, width, arch, 2);
        int columns = Simple == null ? 2 : 4; // the simple leaf is flat
        var along = Vector3.Normalize(to - from);
        var across = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) > .99f ? Vector3.UnitX : Vector3.UnitY));
        var under = Vector3.Cross(along, across);
        Skin(paint, from, default, steps + 1, columns, (row, column) =>
        {
            float way = row / (float)steps, bulge = MathF.Sin(MathF.PI * MathF.Pow(way, .8f)) * width / 2;
            float wide = MathF.Cos(column * MathF.Tau / columns), thick = MathF.Sin(column * MathF.Tau / columns);
            var point = (to - from) * way + Vector3.UnitY * arch * MathF.Sin(MathF.PI * way);
            return (point + (across * wide + under * thick * .3f) * bulge, Vector3.Normalize(across * wide * .5f + under * thick + Vector3.UnitY * .3f));
        });
    }

    /// <summary>Cloth between two edges, filled by the wind. Both edges begin at the top.</summary>
    public void Cloth(Paint paint, Vector3 top, Vector3 left, Vector3 right, Vector3 belly)
    {
        Simple?.Cloth(paint, top, left, right, belly);
        int rows = Simple == null ? 3 : 7, across = Simple == null ? 2 : 4;
        var flat = Vector3.Normalize(Vector3.Cross(left - top, right - top));
        if (Vector3.Dot(flat, belly) < 0) flat = -flat;
        Skin(paint, default, default, rows, 2 * across + 2, (row, column) =>
        {
            bool back = column > across;
            float down = MathF.Max(row / (rows - 1f), .02f), aside = (back ? 2 * across + 1 - column : column) / (float)across;
            var point = Vector3.Lerp(Vector3.Lerp(top, left, down), Vector3.Lerp(top, right, down), aside) + belly * MathF.Sin(aside * MathF.PI) * MathF.Sin(down * 2.4f);
            var lean = Vector3.Normalize(right - left) * (belly.Length() * 3 * (aside - .5f));
            return (point + flat * (back ? -.012f : .012f), Vector3.Normalize((flat + lean) * (back ? -1 : 1)));
        });
    }

    /// <summary>Adds another model, scaled, tilted around z, rolled around x and turned around y (in degrees).</summary>
    public void Add(Shapes other, Vector3 at, float turn = 0, float scale = 1, float roll = 0, float tilt = 0)
    {
        var rotation = Rotation(new(roll, turn, tilt));
        int first = Corners.Count;
        foreach (var c in other.Corners)
            Corners.Add(c with { Position = Vector3.Transform(c.Position * scale, rotation) + at, Normal = Vector3.Transform(c.Normal, rotation) });
        foreach (var start in other.Starts) Starts.Add(new(first + start.Corner, Triangles.Count + start.Triangle, current, start.IsOpen));
        foreach (int corner in other.Triangles) Triangles.Add(first + corner);
        if (other.Simple != null) Simple?.Add(other.Simple, at, turn, scale, roll, tilt);
    }

    /// <summary>Makes one of all corners that are alike, since every corner costs time in every frame.</summary>
    public Shapes Weld()
    {
        Corner[] all = [.. Corners];
        Corners.Clear();
        var known = new Dictionary<Corner, int>();
        for (int i = 0; i < Triangles.Count; i++)
        {
            var corner = all[Triangles[i]];
            if (!known.TryGetValue(corner, out int index))
            {
                known[corner] = index = Corners.Count;
                Corners.Add(corner);
            }
            Triangles[i] = index;
        }
        return this;
    }

    /// <summary>Covers a grid of points with triangles: rows go up, columns run around it.</summary>
    void Skin(Paint paint, Vector3 at, Vector3 turn, int rows, int columns, Func<int, int, (Vector3 Point, Vector3 Normal)> surface)
    {
        var rotation = Rotation(turn);
        int first = Begin();
        var known = new Dictionary<(Vector3, Vector3), int>();
        var grid = new int[rows, columns];
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                var (point, normal) = surface(row, column);
                point = at + Vector3.Transform(point, rotation);
                normal = Vector3.Transform(normal, rotation);
                var key = (Vector3.Round(point * 4096), Vector3.Round(normal * 64));
                if (!known.TryGetValue(key, out grid[row, column]))
                {
                    known[key] = grid[row, column] = Corners.Count;
                    Corners.Add(new(point, normal, default, paint.Shine, paint.Sway));
                }
            }

        for (int row = 0; row + 1 < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                int next = (column + 1) % columns;
                Triangle(grid[row, column], grid[row, next], grid[row + 1, next]);
                Triangle(grid[row, column], grid[row + 1, next], grid[row + 1, column]);
            }

        Color(paint, first);
    }

    int Begin(bool isOpen = false)
    {
        Starts.Add(new(Corners.Count, Triangles.Count, current, isOpen));
        return Corners.Count;
    }

    /// <summary>Paints a shape from its foot to its top.</summary>
    void Color(Paint paint, int first)
    {
        float low = float.MaxValue, high = float.MinValue;
        for (int i = first; i < Corners.Count; i++)
            (low, high) = (MathF.Min(low, Corners[i].Position.Y), MathF.Max(high, Corners[i].Position.Y));
        for (int i = first; i < Corners.Count; i++)
            Corners[i] = Corners[i] with { Color = Vector3.Lerp(paint.Low, paint.High, (Corners[i].Position.Y - low) / MathF.Max(high - low, .001f)) };
    }

    void Triangle(int a, int b, int c)
    {
        Vector3 p = Corners[a].Position, normal = Vector3.Cross(Corners[b].Position - p, Corners[c].Position - p);
        if (normal.LengthSquared() > 1e-12f) Triangles.AddRange([a, b, c]);
    }

    /// <summary>Points on a flat circle of radius 1, to set things in a ring: step 0, 1, 2... of so many steps.</summary>
    public static Vector3 Around(float step, float steps) => new(MathF.Cos(step * MathF.Tau / steps), 0, -MathF.Sin(step * MathF.Tau / steps));

    static int Fewer(int sides) => Math.Max(4, (int)(sides * .7f));

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Leans around z and x first, then turns around y.</summary>
    static Quaternion Rotation(Vector3 degrees)
    {
        var turn = degrees * (MathF.PI / 180);
        return Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
    }
}
