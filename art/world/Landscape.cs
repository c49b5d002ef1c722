namespace larkmoor.art.world;

/// <summary>
/// A landscape out of a map with one letter for every five tiles, smoothed so that nobody sees the letters:
/// '~' water, 'r' shallow water over a reef, 's' sand, '.' meadow, ',' meadow with bushes and single trees, 'f' forest.
/// Its first row lies furthest along +z.
/// </summary>
sealed class Landscape
{
    public const int Cell = 5;
    const int Fine = 2; // points per tile in the table of distances

    readonly string[] rows;
    readonly Vector3[] islets;
    readonly float[,] shore;

    /// <param name="islets">Round islands too small for a letter: x, z and the radius of the beach. Grass grows on those wider than two tiles.</param>
    public Landscape(string map, int x, int z, Vector3[] islets)
    {
        this.islets = islets;
        rows = map.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (rows.Any(row => row.Length != rows[0].Length)) throw new ArgumentException($"Row {Array.FindIndex(rows, row => row.Length != rows[0].Length) + 1} of the map is not as long as the first.");
        (Left, Near) = (x, z);
        shore = Distances();
    }

    public int Left { get; }
    public int Near { get; }
    public int Right => Left + rows[0].Length * Cell;
    public int Far => Near + rows.Length * Cell;

    /// <summary>How much a place belongs to some letters, from 0 to 1.</summary>
    public float Share(float x, float z, string letters)
    {
        float across = (x - Left) / Cell - .5f, along = (Far - z) / Cell - .5f;
        int column = (int)MathF.Round(across), row = (int)MathF.Round(along);
        float share = 0;
        for (int i = -1; i <= 1; i++)
            for (int j = -1; j <= 1; j++)
                if (letters.Contains(rows[Math.Clamp(row + j, 0, rows.Length - 1)][Math.Clamp(column + i, 0, rows[0].Length - 1)])) share += Weight(across - column, i) * Weight(along - row, j);
        return share;

        static float Weight(float off, int step) => step == 0 ? .75f - off * off : .5f * (.5f + off * step) * (.5f + off * step);
    }

    /// <summary>Above 0 where there is land, below where there is water; coasts run a little unevenly.</summary>
    public float Land(float x, float z) => MathF.Max(.5f - Share(x, z, "~r") + Uneven(x, z), Islet(x, z, 0));

    /// <summary>Above 0 where grass grows.</summary>
    public float Grass(float x, float z) => MathF.Max(.5f - Share(x, z, "~rs") + Uneven(x, z), Islet(x, z, 2));

    /// <summary>Above 0, up to 1, where a reef lies close under the water.</summary>
    public float Reef(float x, float z) => Math.Clamp(Share(x, z, "r") * 1.7f - .1f + 2.5f * Uneven(x * 1.7f, z * 1.7f), 0, 1);

    float Islet(float x, float z, float rim)
    {
        float best = float.MinValue;
        foreach (var islet in islets)
            best = MathF.Max(best, islet.Z - rim - Vector2.Distance(new(x, z), new(islet.X, islet.Y)) + MathF.Min(islet.Z, 5) * 1.6f * Uneven(x * 1.4f, z * 1.4f));
        return best * .2f;
    }

    static float Uneven(float x, float z) => .045f * MathF.Sin(x * .55f + 1.3f * MathF.Sin(z * .31f)) + .04f * MathF.Sin(z * .6f + 1.7f * MathF.Sin(x * .23f));

    /// <summary>How many tiles the next land is away; 0 on land.</summary>
    public float Shore(float x, float z)
    {
        float across = Math.Clamp((x - Left) * Fine, 0, shore.GetLength(0) - 1.001f), along = Math.Clamp((z - Near) * Fine, 0, shore.GetLength(1) - 1.001f);
        int i = (int)across, j = (int)along;
        (across, along) = (across - i, along - j);
        return (shore[i, j] * (1 - across) + shore[i + 1, j] * across) * (1 - along) + (shore[i, j + 1] * (1 - across) + shore[i + 1, j + 1] * across) * along;
    }

    float[,] Distances()
    {
        int wide = (Right - Left) * Fine + 1, deep = (Far - Near) * Fine + 1;
        var squares = new float[wide, deep];
        Parallel.For(0, wide, i =>
        {
            for (int j = 0; j < deep; j++) squares[i, j] = Land(Left + i / (float)Fine, Near + j / (float)Fine) > 0 ? 0 : 1e6f;
            Spread(deep, j => squares[i, j], (j, square) => squares[i, j] = square);
        });
        Parallel.For(0, deep, j => Spread(wide, i => squares[i, j], (i, square) => squares[i, j] = square));

        for (int i = 0; i < wide; i++)
            for (int j = 0; j < deep; j++) squares[i, j] = MathF.Sqrt(squares[i, j]) / Fine;
        for (int pass = 0; pass < 4; pass++) // blurred, or the waves would show steps
        {
            var sharp = (float[,])squares.Clone();
            Parallel.For(1, wide - 1, i =>
            {
                for (int j = 1; j < deep - 1; j++) squares[i, j] = (sharp[i, j] * 2 + sharp[i - 1, j] + sharp[i + 1, j] + sharp[i, j - 1] + sharp[i, j + 1]) / 6;
            });
        }
        return squares;
    }

    /// <summary>The lowest sum of a value and the squared way to it, for every place in a line.</summary>
    static void Spread(int count, Func<int, float> get, Action<int, float> set)
    {
        int[] lowest = new int[count];
        float[] from = new float[count + 1], values = [.. Enumerable.Range(0, count).Select(get)];
        int last = 0;
        (from[0], from[1]) = (float.NegativeInfinity, float.PositiveInfinity);
        for (int i = 1; i < count; i++)
        {
            float Meeting(int other) => (values[i] + i * (float)i - values[other] - other * (float)other) / (2 * (i - other));
            while (Meeting(lowest[last]) <= from[last]) last--;
            from[last + 1] = Meeting(lowest[last]);
            lowest[++last] = i;
            from[last + 1] = float.PositiveInfinity;
        }
        for (int i = 0, at = 0; i < count; i++)
        {
            while (from[at + 1] < i) at++;
            set(i, values[lowest[at]] + (i - lowest[at]) * (float)(i - lowest[at]));
        }
    }
}
