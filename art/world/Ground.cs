using System.Numerics;

namespace larkmoor.art.world;

/// <summary>
/// Lays the ground out as sheets of clay with round edges, from a map with one letter per tile:
/// '.' grass, '#' path, anything else water. Rows of the map run along z, letters along x; its rim must be water.
/// </summary>
public sealed class Ground
{
    /// <summary>A sheet over all tiles of some kinds. Blur is how many tiles its outline is smoothed over.</summary>
    record Sheet(string Kinds, float Blur, float Top, float Thickness, Func<int, int, Paint> Paint);

    const int Fine = 3; // cells per tile where a sheet is cut
    const int Offshore = 10; // how far the detailed part of the sea reaches beyond the map
    const float WaterLevel = -.3f;

    readonly string[] map;
    readonly float[,] shore; // distance to the nearest land, two points per tile

    public Ground(string[] map)
    {
        this.map = map;
        shore = Distances();
    }

    public Shapes Land()
    {
        var s = new Shapes();
        Beach(s);
        Lay(s, new(".#", 2.6f, 0, .35f, (x, z) => ((x + z) % 2 == 0 ? Paint.Grass : Paint.GrassDark).Lit(1 + .035f * MathF.Sin(x * .55f + 1.5f * MathF.Sin(z * .4f)))));
        Lay(s, new("#", 1.2f, .03f, .06f, (x, z) => Paint.Dirt.Lit((x + z) % 2 == 0 ? 1 : .965f)));
        return s.Weld();
    }

    /// <summary>The sea. Red holds the distance to the shore: 0 at the grass, 1 ten tiles out.</summary>
    public Shapes Water()
    {
        var s = new Shapes();
        Corner Surface(float x, float z) => new(new(x, WaterLevel, z), Vector3.UnitY, new(MathF.Min(1, Shore(new(x, z)) / 10)), 0, 0);
        Spread(s, 1000, .5f, Surface);
        int near = -Offshore, far = map.Length + Offshore;
        Square(s, near - 100, near - 100, far - near + 200, 100, Surface);
        Square(s, near - 100, far, far - near + 200, 100, Surface);
        Square(s, near - 100, near, 100, far - near, Surface);
        Square(s, far, near, 100, far - near, Surface);
        return s.Weld();
    }

    /// <summary>Sand that begins under the edge of the grass and runs down into the water.</summary>
    void Beach(Shapes s) => Spread(s, 4, 1, (x, z) =>
    {
        float shore = Shore(new(x, z));
        var color = Vector3.Lerp(Paint.Sand.High, Paint.Sand.Low, Math.Clamp(shore - .6f, 0, 1));
        return new(new(x, -.12f - .16f * shore - .02f * shore * shore, z), Vector3.UnitY, color, 0, 0);
    });

    /// <summary>Covers all that is not inland with squares, up to a distance from the shore: small ones near it, large ones further out.</summary>
    void Spread(Shapes s, float distance, float fine, Func<float, float, Corner> surface)
    {
        for (int z = -Offshore; z < map.Length + Offshore; z += 2)
            for (int x = -Offshore; x < map.Length + Offshore; x += 2)
            {
                var middle = new Vector2(x + 1, z + 1);
                float shore = Shore(middle);
                if (shore > distance || Cover(middle, ".#", 3.5f) == 1) continue;
                float size = shore < 4 ? fine : 2;
                for (float i = 0; i < 2; i += size)
                    for (float j = 0; j < 2; j += size) Square(s, x + i, z + j, size, size, surface);
            }
    }

    public static void Square(Shapes s, float x, float z, float width, float length, Func<float, float, Corner> surface)
    {
        int first = s.Corners.Count;
        s.Corners.AddRange([surface(x, z), surface(x, z + length), surface(x + width, z + length), surface(x + width, z)]);
        s.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    void Lay(Shapes s, Sheet sheet)
    {
        int size = map.Length * Fine;
        var cover = new float[size + 1, size + 1]; // 0 or more: on the sheet
        for (int z = 0; z <= size; z++)
            for (int x = 0; x <= size; x++) cover[x, z] = Cover(new Vector2(x, z) / Fine, sheet.Kinds, sheet.Blur) - .5f;

        var whole = new bool[map.Length, map.Length];
        for (int z = 0; z < size; z++)
            for (int x = 0; x < size; x++)
            {
                if (x % Fine == 0 && z % Fine == 0) whole[x / Fine, z / Fine] = true;
                whole[x / Fine, z / Fine] &= cover[x, z] >= 0 && cover[x + 1, z] >= 0 && cover[x, z + 1] >= 0 && cover[x + 1, z + 1] >= 0;
            }

        for (int z = 0; z < map.Length; z++)
            for (int x = 0; x < map.Length; x++)
                if (whole[x, z]) LayWhole(s, sheet, x, z, whole);
                else
                    for (int i = 0; i < Fine * Fine; i++) LayCut(s, sheet, x * Fine + i % Fine, z * Fine + i / Fine, cover);
    }

    /// <summary>A tile without any edge: few triangles, but more along a cut neighbour, so that no gaps open between them.</summary>
    static void LayWhole(Shapes s, Sheet sheet, int x, int z, bool[,] whole)
    {
        var color = sheet.Paint(x, z).High;
        bool[] simple = [whole[x - 1, z], whole[x, z + 1], whole[x + 1, z], whole[x, z - 1]];
        if (simple.All(side => side))
        {
            Square(s, x, z, 1, 1, (left, near) => new(new(left, sheet.Top, near), Vector3.UnitY, color, 0, 0));
            return;
        }

        int first = s.Corners.Count;
        void Add(Vector2 p) => s.Corners.Add(new(new(x + p.X, sheet.Top, z + p.Y), Vector3.UnitY, color, 0, 0));
        Add(new(.5f, .5f));
        Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0), new(0, 0)];
        for (int side = 0; side < 4; side++)
            for (int piece = 0; piece < Fine; piece += simple[side] ? Fine : 1)
                Add(Vector2.Lerp(corners[side], corners[side + 1], piece / (float)Fine));
        int rim = s.Corners.Count - first - 1;
        for (int i = 0; i < rim; i++) s.Triangles.AddRange([first, first + 1 + i, first + 1 + (i + 1) % rim]);
    }

    /// <summary>One cell of a tile at the edge: cut along the line where the cover becomes zero.</summary>
    void LayCut(Shapes s, Sheet sheet, int x, int z, float[,] cover)
    {
        (int X, int Z)[] around = [(x, z), (x, z + 1), (x + 1, z + 1), (x + 1, z)];
        var outline = new List<(Vector2 Point, bool Leaves)>();
        for (int i = 0; i < 4; i++)
        {
            var (a, b) = (around[i], around[(i + 1) % 4]);
            float from = cover[a.X, a.Z], to = cover[b.X, b.Z];
            if (from >= 0) outline.Add((new Vector2(a.X, a.Z) / Fine, false));
            if (from >= 0 != to >= 0) outline.Add((Vector2.Lerp(new(a.X, a.Z), new(b.X, b.Z), from / (from - to)) / Fine, from >= 0));
        }
        if (outline.Count < 3) return;

        int first = s.Corners.Count;
        var color = sheet.Paint(x / Fine, z / Fine).High;
        foreach (var (point, _) in outline) s.Corners.Add(new(new(point.X, sheet.Top, point.Y), Vector3.UnitY, color, 0, 0));
        for (int i = 2; i < outline.Count; i++) s.Triangles.AddRange([first, first + i - 1, first + i]);
        for (int i = 0; i < outline.Count; i++)
            if (outline[i].Leaves) RollEdge(s, sheet, outline[i].Point, outline[(i + 1) % outline.Count].Point);
    }

    void RollEdge(Shapes s, Sheet sheet, Vector2 from, Vector2 to)
    {
        const float Step = .1f;
        var paint = sheet.Paint(0, 0);
        float round = MathF.Min(.07f, sheet.Thickness);
        (float Out, float Down, float Up)[] rows = [(0, 0, 1), (.7f * round, .3f * round, .7f), (round, round, 0), (round, sheet.Thickness, 0)];
        int first = s.Corners.Count;
        foreach (var (outwards, down, up) in rows)
            foreach (var p in new[] { from, to })
            {
                float Slope(Vector2 step) => Cover(p - step, sheet.Kinds, sheet.Blur) - Cover(p + step, sheet.Kinds, sheet.Blur);
                var away = Vector2.Normalize(new(Slope(new(Step, 0)), Slope(new(0, Step))));
                float flat = MathF.Sqrt(1 - up * up);
                s.Corners.Add(new(new(p.X + away.X * outwards, sheet.Top - down, p.Y + away.Y * outwards), new(away.X * flat, up, away.Y * flat),
                    Vector3.Lerp(paint.High, paint.Low, down / sheet.Thickness), 0, 0));
            }
        for (int i = first; i < first + 6; i += 2) s.Triangles.AddRange([i, i + 2, i + 3, i, i + 3, i + 1]);
    }

    /// <summary>How much of the surroundings belongs to the given kinds; a sheet ends where it is one half.</summary>
    float Cover(Vector2 p, string kinds, float blur)
    {
        float covered = 0, all = 0;
        for (int z = (int)MathF.Floor(p.Y - blur); z <= p.Y + blur; z++)
            for (int x = (int)MathF.Floor(p.X - blur); x <= p.X + blur; x++)
            {
                float near = 1 - Vector2.DistanceSquared(p, new(x + .5f, z + .5f)) / (blur * blur);
                if (near <= 0) continue;
                all += near * near;
                if (Is(x, z, kinds)) covered += near * near;
            }
        return covered / all;
    }

    float Shore(Vector2 p)
    {
        int last = shore.GetLength(0) - 1;
        return shore[Math.Clamp((int)((p.X + Offshore) * 2), 0, last), Math.Clamp((int)((p.Y + Offshore) * 2), 0, last)];
    }

    float[,] Distances()
    {
        int size = (map.Length + 2 * Offshore) * 2 + 1;
        var land = (from z in Enumerable.Range(0, map.Length) from x in Enumerable.Range(0, map.Length) where Is(x, z, ".#") select new Vector2(x, z)).ToArray();
        var distances = new float[size, size];
        Parallel.For(0, size, x =>
        {
            for (int z = 0; z < size; z++)
            {
                var p = new Vector2(x, z) / 2 - new Vector2(Offshore);
                distances[x, z] = MathF.Sqrt(land.Min(tile => Vector2.DistanceSquared(p, Vector2.Clamp(p, tile, tile + Vector2.One))));
            }
        });

        for (int pass = 0; pass < 6; pass++) // blurred, or the waves would show the corners of the tiles
        {
            var sharp = (float[,])distances.Clone();
            for (int x = 1; x < size - 1; x++)
                for (int z = 1; z < size - 1; z++)
                    distances[x, z] = (sharp[x, z] * 2 + sharp[x - 1, z] + sharp[x + 1, z] + sharp[x, z - 1] + sharp[x, z + 1]) / 6;
        }
        for (int x = 0; x < size; x++)
            for (int z = 0; z < size; z++)
                distances[x, z] += .3f * MathF.Min(distances[x, z], 1) * MathF.Sin(x * .4f + MathF.Sin(z * .3f) * 1.5f);
        return distances;
    }

    bool Is(int x, int z, string kinds) => z >= 0 && z < map.Length && x >= 0 && x < map.Length && kinds.Contains(map[z][x]);
}
