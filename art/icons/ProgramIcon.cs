using larkmoor.art.ui;

namespace larkmoor.art.icons;

/// <summary>The lark of the game's sign, as Windows shows it beside the program's name.</summary>
static class ProgramIcon
{
    const int Full = 256, Units = 128;

    /// <summary>From the one in a window's corner to the one on the desktop.</summary>
    static readonly int[] sizes = [16, 20, 24, 32, 40, 48, 64, Full];

    /// <summary>Several pictures in one file: a table, then each as a PNG.</summary>
    public static int Save(string file)
    {
        var pictures = sizes.Select(size => Brush.Paint(Units, Units, (float)size / Units, Draw)).ToArray();
        using var writer = new BinaryWriter(File.Create(file));
        foreach (int head in new[] { 0, 1, sizes.Length }) writer.Write((short)head);
        int place = 6 + 16 * sizes.Length;
        foreach (var (i, picture) in pictures.Index())
        {
            byte side = (byte)sizes[i]; // in which the largest is 0
            foreach (byte value in new byte[] { side, side, 0, 0, 1, 0, 32, 0 }) writer.Write(value);
            writer.Write(picture.Length);
            writer.Write(place);
            place += picture.Length;
        }
        foreach (byte[] picture in pictures) writer.Write(picture);
        return 0;
    }

    static void Draw(Brush brush)
    {
        brush.Raised(Shape.Area(2, 2, Units - 4, Units - 4), 30, Palette.Green, 8, 4);
        brush.At(69, 95, .9f, () => Logo.Lark(brush));
    }
}
