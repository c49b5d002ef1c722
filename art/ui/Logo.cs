using SkiaSharp;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>The game's name: fat letters that dance a little, cut out of light wood and painted, with a lark on top.</summary>
static class Logo
{
    const string Name = "Larkmoor";
    const float Gap = 1;

    public static Picture Sign() => new("logo", 600, 293, 0, brush =>
    {
        using var font = new SKFont(SKTypeface.FromStream(new MemoryStream(Fonts.Read("Tahoma-Bold-Ex.otf"))), 115);
        float width = Name.Sum(letter => font.MeasureText(letter.ToString()) + Gap), x = 300 - width / 2;
        var letters = new List<SKPath>();
        foreach (var (i, letter) in Name.Index())
        {
            float step = font.MeasureText(letter.ToString()), middle = x + step / 2, off = (middle - 300) / 300;
            var path = font.GetTextPath(letter.ToString());
            path.Transform(SKMatrix.CreateTranslation(-step / 2, 0).PostConcat(SKMatrix.CreateRotationDegrees(off * 7 + (i % 2 == 0 ? -2 : 2))).PostConcat(SKMatrix.CreateTranslation(middle, 216 + off * off * 26 - i % 2 * 4)));
            letters.Add(path);
            x += step + Gap;
        }
        foreach (var letter in letters) brush.Shadow(letter, 14, 8);
        foreach (var (thick, drop, colour) in new[] { (34f, 8f, Palette.Wood.Edge), (34f, 0f, Palette.Wood.Edge), (27f, 5f, Palette.Green.Foot), (27f, 0f, Palette.Green.Face), (13f, 5f, Palette.Wood.Edge), (13f, 0f, Palette.Wood.Edge) })
            foreach (var letter in letters)
            {
                var lower = new SKPath(letter);
                lower.Transform(SKMatrix.CreateTranslation(0, drop));
                brush.Line(lower, thick, colour);
            }
        foreach (var letter in letters)
        {
            brush.Fill(letter, Palette.Rgb(0xFFFDF0), Palette.Rgb(0xFFC845));
            brush.Rim(letter, Palette.Rgb(0xE8860C).Fade(.8f), -5, 4);
            brush.Rim(letter, Palette.White, 3, 2);
        }
        var perch = letters[Name.IndexOf('k')].Bounds;
        brush.At(perch.Left + 13, perch.Top - 7, 0.92f, () => Lark(brush));
    });

    /// <summary>A bell among leaves, for what was dug up and put together again.</summary>
    public static Picture Relics() => new("relics", 748, 250, 0, brush =>
    {
        foreach (int side in new[] { -1, 1 })
            for (int i = 0; i < 9; i++)
            {
                float along = i / 8f, x = 374 + side * (90 + along * 235), y = 196 - MathF.Sin(along * MathF.PI * .62f) * 96;
                foreach (int half in new[] { -1, 1 })
                {
                    float turn = half * 42 - 25; // outwards, and a little up
                    var leaf = Leaf(x, y, 46, side > 0 ? turn : 180 - turn);
                    brush.Line(leaf, 3, Palette.Gold.Edge);
                    brush.Fill(leaf, Palette.Gold.Light, Palette.Gold.Face);
                }
            }
        var bell = Oval(321, 44, 106, 110).Op(Box(Area(321, 98, 106, 74)), SKPathOp.Union).Op(Oval(292, 152, 164, 40), SKPathOp.Union);
        var clapper = Disc(374, 198, 17);
        brush.Shadow(bell, 12, 7);
        foreach (var part in new[] { clapper, bell, Disc(374, 36, 17) })
        {
            brush.Line(part, 5, Palette.Gold.Edge);
            brush.Gloss(part, 0xFFE27A, 0xE08A1C);
        }
    });

    /// <summary>It sits on the tallest letter of the sign and sings. Its feet are at (0, 0).</summary>
    public static void Lark(Brush brush)
    {
        brush.Line(Leaf(-16, -12, 50, 152), 3, Palette.Wood.Edge);
        brush.Gloss(Leaf(-16, -12, 50, 152), 0xB98150, 0x6B3F22);
        foreach (var foot in new[] { -3f, 8f }) brush.Line(Box(Area(foot, -5, 0.5f, 6)), 4, Palette.Gold.Edge);
        brush.Line(Polygon(1, new(36, -60), new(58, -68), new(38, -52)), 3, Palette.Gold.Edge);
        brush.Fill(Polygon(1, new(36, -60), new(58, -68), new(38, -52)), Palette.Gold.Light, Palette.Gold.Face);
        var body = Oval(-26, -50, 56, 46).Op(Disc(21, -55, 20), SKPathOp.Union);
        brush.Line(Leaf(14, -70, 24, -135), 3, Palette.Wood.Edge);
        brush.Gloss(Leaf(14, -70, 24, -135), 0xC98F55, 0x7D4C29);
        brush.Line(body, 3, Palette.Wood.Edge);
        brush.Gloss(body, 0xF0C48C, 0xA86A36);
        brush.Inside(body, () => brush.Gloss(Oval(-6, -36, 42, 34), 0xFFF6E0, 0xE9C08A));
        brush.Gloss(Leaf(4, -30, 42, 165), 0xC98F55, 0x7D4C29);
        brush.Fill(Disc(27, -58, 4.4f), Palette.Rgb(0x3A1D0C));
        brush.Fill(Disc(28.6f, -59.6f, 1.6f), Palette.White);
        brush.Fill(Disc(18, -48, 4.5f), Palette.Rgb(0xF49A7A).Fade(0.7f));
    }
}
