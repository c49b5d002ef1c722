using System.Globalization;

namespace engine.core.rules;

/// <summary>A rectangle of the ground of a place: the columns from x1 up to x2, and the rows from y1 up to y2, both without the last.</summary>
/// <param name="name">A label; names repeat.</param>
/// <param name="x1">First column.</param>
/// <param name="y1">First row.</param>
/// <param name="x2">The column behind it.</param>
/// <param name="y2">The row behind it.</param>
/// <param name="passable">One may walk and build here. Fog doesn't pass what isn't.</param>
/// <param name="color">In the developers' drawings.</param>
/// <param name="height">Of the ground.</param>
public sealed record LandRow(string name, int x1, int y1, int x2, int y2, bool passable = true, uint color = LandRow.OPEN, float height = 0)
{
    public const uint OPEN = 0x00FF00;

    public bool contains(int x, int y) => x >= x1 && x < x2 && y >= y1 && y < y2;

    /// <summary>Whether one may walk and build there: the last row that covers a tile decides, and what none covers is closed.</summary>
    public static bool isOpen(LandRow[] ground, int x, int y) => Array.FindLast(ground, row => row.contains(x, y)) is { passable: true };

    /// <summary>"name,x1,y1,x2,y2,passable", for walls of fog a colour, and at the end the height, where there is one.</summary>
    public static LandRow read(string text, bool withColor)
    {
        string[] parts = text.Split(',', StringSplitOptions.TrimEntries);
        int number(int i) => int.Parse(parts[i], CultureInfo.InvariantCulture);
        int height = withColor ? 7 : 6;
        return new(
            parts[0], number(1), number(2), number(3), number(4), parts[5].Equals("true", StringComparison.OrdinalIgnoreCase),
            withColor ? uint.Parse(parts[6].Replace("0x", ""), NumberStyles.HexNumber, CultureInfo.InvariantCulture) : 0,
            parts.Length > height ? float.Parse(parts[height], CultureInfo.InvariantCulture) : 0);
    }
}
