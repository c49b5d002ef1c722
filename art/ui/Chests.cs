using SkiaSharp;
using static larkmoor.art.ui.Palette;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>Chests, shut, about to open and open: plain ones, and a grand one that waits at the end. They stand in hay.</summary>
static class Chests
{
    static readonly Tone Hide = new(0xD99A5B, 0xA9683A, 0x7B4522, 0x522B12), Royal = new(0xC9A2F4, 0x8A5BD0, 0x633AA3, 0x3D2070);

    static readonly Tone Straw = new(0xFFE08A, 0xE9B64A, 0xC58A2C, 0x9A6420);

    public static IEnumerable<Picture> Pictures() => States().Append(new Picture("hay", 170, 60, 0, PaintHay));

    static IEnumerable<Picture> States() =>
        from chest in new[] { (Name: "chest", Tone: Hide), (Name: "chest_grand", Tone: Royal) }
        from state in new[] { "closed", "half", "open" }
        select new Picture($"{chest.Name}_{state}", 110, 100, 0, brush => Paint(brush, chest.Tone, state));

    static void Paint(Brush brush, Tone tone, string state)
    {
        if (state == "open") Inside(brush, tone);
        if (state == "half")
        {
            brush.Glow(55, 50, 60, Gold.Light);
            brush.Fill(Box(Area(8, 36, 94, 22), 8), Gold.Light, Gold.Face);
        }
        brush.Raised(Area(3, 48, 104, 50), 12, tone);
        Bands(brush, 52, 41);
        if (state != "open")
        {
            float y = state == "half" ? 8 : 18;
            brush.Raised(Area(0, y, 110, 38), 17, tone, 3);
            Bands(brush, y + 3, 30);
        }
        var lockPlate = Box(Area(45, 46, 20, 24), 7);
        brush.Line(lockPlate, 3, Gold.Edge);
        brush.Swelling(lockPlate, Gold);
        brush.Fill(Disc(55, 56, 3.2f), Gold.Edge);
        brush.Fill(Box(Area(53.7f, 56, 2.6f, 8), 1), Gold.Edge);
    }

    /// <summary>A flat heap of stalks; those in front are lighter.</summary>
    static void PaintHay(Brush brush)
    {
        var random = new Random(5);
        brush.Shadow(Oval(12, 22, 146, 34));
        brush.Fill(Oval(12, 18, 146, 38), Straw.Face, Straw.Foot);
        for (int i = 0; i < 150; i++)
        {
            float depth = i / 150f, side = (float)random.NextDouble() * 2 - 1;
            float x = 85 + side * 66, y = 20 + depth * 26 + Math.Abs(side) * 6 * (1 - depth);
            float turn = (side < 0 ? 180 : 0) + (float)(random.NextDouble() * 70 - 45) * (side < 0 ? -1 : 1);
            var stalk = Leaf(x, y, 16 + (float)random.NextDouble() * 12, turn);
            stalk.Transform(SKMatrix.CreateScale(1, 0.6f, x, y));
            brush.Fill(stalk, (i % 3) switch { 0 => Straw.Light, 1 => Straw.Face, _ => depth > 0.6f ? Straw.Light : Straw.Foot });
        }
    }

    static void Bands(Brush brush, float y, float height)
    {
        foreach (float x in new[] { 15f, 83f })
        {
            var band = Box(Area(x, y, 12, height), 3);
            brush.Line(band, 2, Gold.Edge);
            brush.Fill(band, Gold.Light, Gold.Face);
        }
    }

    /// <summary>The lid leans back, and what is in it shines.</summary>
    static void Inside(Brush brush, Tone tone)
    {
        brush.Raised(Area(5, 0, 100, 44), 15, tone with { Light = tone.Foot, Face = tone.Edge }, 2);
        brush.Fill(Box(Area(10, 34, 90, 24), 6), Night);
        brush.Glow(55, 38, 52, Gold.Light);
        foreach (var (x, y) in new[] { (24f, 42f), (42f, 36f), (60f, 34f), (78f, 40f), (90f, 46f), (33f, 48f), (52f, 45f), (70f, 47f) })
        {
            brush.Line(Disc(x, y, 9), 2.5f, Gold.Edge);
            brush.Swelling(Disc(x, y, 8.5f), Gold);
        }
    }
}
