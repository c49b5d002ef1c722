namespace larkmoor.art.world;

/// <summary>
/// A sheet of clay with a round edge that lies wherever a field is above 0: grass, paths. It is cut out block by block.
/// Color gives the colour of a point, seen from the tile that it belongs to.
/// </summary>
sealed class Sheet(Func<float, float, float> field, float top, float thickness, Func<float, float, int, int, Vector3> color, Func<int, int, bool> byTile)
{
    const int Fine = 3; // cells per tile where a sheet is cut
    const int Large = 4; // tiles per square where nothing happens

    /// <summary>Adds all of the sheet that lies on a square block of tiles.</summary>
    public void Lay(Shapes s, int left, int near, int size)
    {
        int count = size * Fine + 1;
        var cover = new float[count, count];
        for (int i = 0; i < count; i++)
            for (int j = 0; j < count; j++) cover[i, j] = field(left + i / (float)Fine, near + j / (float)Fine);

        for (int i = 0; i < size; i += Large)
            for (int j = 0; j < size; j += Large)
                if (Whole(cover, i - 1, j - 1, Large + 2, size) && !byTile(left + i, near + j) && !byTile(left + i + Large - 1, near + j + Large - 1)) Square(s, left + i, near + j, Large);
                else
                    for (int x = i; x < i + Large; x++)
                        for (int z = j; z < j + Large; z++) Tile(s, cover, x, z, left, near);
    }

    /// <summary>Whether the sheet covers some tiles fully; what lies outside the block counts as its rim.</summary>
    static bool Whole(float[,] cover, int x, int z, int tiles, int size)
    {
        for (int i = Math.Max(x, 0) * Fine; i <= Math.Min(x + tiles, size) * Fine; i++)
            for (int j = Math.Max(z, 0) * Fine; j <= Math.Min(z + tiles, size) * Fine; j++)
                if (cover[i, j] < 0) return false;
        return true;
    }

    void Tile(Shapes s, float[,] cover, int x, int z, int left, int near)
    {
        if (Whole(cover, x, z, 1, cover.GetLength(0) / Fine))
        {
            Square(s, left + x, near + z, 1);
            return;
        }
        for (int i = 0; i < Fine; i++)
            for (int j = 0; j < Fine; j++) Cut(s, cover, x * Fine + i, z * Fine + j, left, near);
    }

    void Square(Shapes s, int x, int z, int size)
    {
        int first = s.Corners.Count;
        foreach (var (i, j) in new[] { (0, 0), (0, size), (size, size), (size, 0) }) s.Corners.Add(new(new(x + i, top, z + j), Vector3.UnitY, color(x + i, z + j, x, z), 0, 0));
        s.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    /// <summary>One cell at the edge: cut along the line where the field becomes zero.</summary>
    void Cut(Shapes s, float[,] cover, int x, int z, int left, int near)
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
        var corner = new Vector2(left, near);
        foreach (var (point, _) in outline) s.Corners.Add(new(new(left + point.X, top, near + point.Y), Vector3.UnitY, color(left + point.X, near + point.Y, left + x / Fine, near + z / Fine), 0, 0));
        for (int i = 2; i < outline.Count; i++) s.Triangles.AddRange([first, first + i - 1, first + i]);
        for (int i = 0; i < outline.Count; i++)
            if (outline[i].Leaves) Roll(s, corner + outline[i].Point, corner + outline[(i + 1) % outline.Count].Point);
    }

    /// <summary>The round edge, which falls to what lies below.</summary>
    void Roll(Shapes s, Vector2 from, Vector2 to)
    {
        const float Step = .2f;
        float round = MathF.Min(.07f, thickness);
        (float Out, float Down, float Up)[] rows = [(0, 0, 1), (.7f * round, .3f * round, .7f), (round, round, 0), (round, thickness, 0)];
        int first = s.Corners.Count;
        foreach (var (outwards, down, up) in rows)
            foreach (var p in new[] { from, to })
            {
                var away = Vector2.Normalize(new(field(p.X - Step, p.Y) - field(p.X + Step, p.Y), field(p.X, p.Y - Step) - field(p.X, p.Y + Step)));
                float flat = MathF.Sqrt(1 - up * up);
                s.Corners.Add(new(new(p.X + away.X * outwards, top - down, p.Y + away.Y * outwards), new(away.X * flat, up, away.Y * flat),
                    color(p.X, p.Y, (int)MathF.Floor(p.X), (int)MathF.Floor(p.Y)) * Vector3.Lerp(Vector3.One, new(.82f, .8f, .88f), down / thickness), 0, 0));
            }
        for (int i = first; i < first + 6; i += 2) s.Triangles.AddRange([i, i + 2, i + 3, i, i + 3, i + 1]);
    }
}
