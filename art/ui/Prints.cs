using SkiaSharp;
using static larkmoor.art.ui.Palette;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>What is printed on large sheets in a tone of their own, so that they aren't bare where little stands on them. Each stands on its lower edge.</summary>
static class Prints
{
    static readonly SKColor top = Parchment.Foot.Fade(.34f), foot = Parchment.Foot.Fade(.52f);

    public static IEnumerable<Picture> Pictures() =>
    [
        Print("print_cottage", 190, 134, Cottage), Print("print_barn", 210, 150, Barn), Print("print_tree", 96, 128, Tree), Print("print_fir", 76, 136, Fir),
        Print("print_fence", 216, 50, Fence), Print("print_geese", 170, 62, Geese), Print("print_bunting", 380, 62, Bunting),
    ];

    static Picture Print(string name, float width, float height, Func<SKPath> shape) => new(name, width, height, 0, brush => brush.Fill(shape(), top, foot));

    static SKPath Without(SKPath shape, params IEnumerable<SKPath> holes) => shape.Op(Together(holes), SKPathOp.Difference);

    /// <summary>Panes with a cross between them.</summary>
    static IEnumerable<SKPath> Window(float x, float y, float size)
    {
        float pane = size / 2 - 1.5f;
        foreach (float right in new[] { 0, pane + 3 })
            foreach (float down in new[] { 0, pane + 3 }) yield return Box(Area(x + right, y + down, pane, pane), 2);
    }

    static SKPath Cottage() => Without(
        Together(
            Polygon(5, new(4, 66), new(46, 14), new(144, 14), new(186, 66)), Box(Area(20, 60, 150, 74), 3), Box(Area(122, 0, 20, 30), 3)),
        [Box(Area(20, 66, 150, 4)), .. Window(34, 82, 26), .. Window(130, 82, 26), Box(Area(78, 84, 34, 50), 14)]);

    static SKPath Barn() => Without(
        Together(Polygon(5, new(2, 62), new(40, 22), new(105, 0), new(170, 22), new(208, 62)), Box(Area(18, 56, 174, 94), 3)),
        [Box(Area(18, 62, 174, 4)), Disc(105, 36, 13), Box(Area(70, 84, 32, 66), 3), Box(Area(108, 84, 32, 66), 3), .. Window(32, 86, 24), .. Window(154, 86, 24)]);

    static SKPath Tree() => Together(Disc(48, 34, 32), Disc(26, 56, 25), Disc(70, 56, 25), Disc(48, 66, 26), Box(Area(42, 80, 12, 48), 3));

    static SKPath Fir() => Together(
        Polygon(5, new(38, 0), new(60, 42), new(16, 42)), Polygon(5, new(38, 24), new(68, 76), new(8, 76)), Polygon(5, new(38, 54), new(75, 112), new(1, 112)), Box(Area(32, 108, 12, 28), 2));

    static SKPath Fence() => Together(
        [Box(Area(0, 16, 216, 7), 3), Box(Area(0, 34, 216, 7), 3), .. Enumerable.Range(0, 9).Select(i => Polygon(3, new(5 + i * 24, 50), new(5 + i * 24, 8), new(12 + i * 24, 0), new(19 + i * 24, 8), new(19 + i * 24, 50)))]);

    /// <summary>Two walk, and the one in front looks whether they come.</summary>
    static SKPath Geese() => Together([.. Goose(0, 1), .. Goose(58, 1), .. Goose(170, -1)]);

    /// <param name="x">Where its tail ends.</param>
    /// <param name="to">1 when it looks to the right.</param>
    static IEnumerable<SKPath> Goose(float x, int to)
    {
        SKPoint At(float right, float down) => new(x + to * right, down);
        float left = to > 0 ? x : x - 40;
        yield return Oval(left + 2, 30, 36, 22);
        yield return Polygon(2, At(0, 30), At(16, 34), At(8, 44));
        yield return Polygon(3, At(28, 40), At(31, 12), At(39, 12), At(38, 42));
        yield return Disc(x + to * 36, 12, 6.5f);
        yield return Polygon(1.5f, At(40, 9), At(51, 13), At(40, 16));
        foreach (float leg in new[] { 17f, 24 }) yield return Polygon(1, At(leg, 50), At(leg + 3, 50), At(leg + 3, 62), At(leg, 62));
    }

    /// <summary>Hangs from its ends.</summary>
    static SKPath Bunting()
    {
        const int flags = 11;
        float Hang(float x) => 4 + 22 * (1 - MathF.Pow(x / 190 - 1, 2));
        var parts = new List<SKPath>();
        for (int i = 0; i < flags; i++)
        {
            float from = 8 + i * 33.5f, to = from + 28;
            parts.Add(Polygon(2, new(from, Hang(from)), new(to, Hang(to)), new((from + to) / 2, Hang((from + to) / 2) + 30)));
            parts.Add(Polygon(.5f, new(from - 6, Hang(from - 6)), new(to + 6, Hang(to + 6)), new(to + 6, Hang(to + 6) + 3), new(from - 6, Hang(from - 6) + 3)));
        }
        return Together(parts);
    }
}
