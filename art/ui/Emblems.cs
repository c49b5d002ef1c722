using larkmoor.art.icons;
using SkiaSharp;
using static larkmoor.art.ui.Palette;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>
/// What emblems of clans are put together from: a frame, the shape of its opening, a ground, and a picture. The picture comes twice: whole,
/// to be cut off by the opening, and only its upper part, which stands out over the frame. Pennants name languages.
/// </summary>
static class Emblems
{
    const int Size = 160;

    static readonly (Func<float, SKPath> Shape, Tone Tone)[] frames =
    [
        (inset => Polygon(26, new(inset, inset), new(Size - inset, inset), new(Size - inset, 100 - inset / 3), new(80, Size - inset), new(inset, 100 - inset / 3)), Gold),
        (inset => Disc(80, 80, 80 - inset), Wood),
        (inset => Box(Inset(Area(0, 0, Size, Size), inset), 40 - inset / 2), Green),
        (inset => Polygon(12, new(80, inset), new(Size - inset, 42 + inset / 2), new(Size - inset, 118 - inset / 2), new(80, Size - inset), new(inset, 118 - inset / 2), new(inset, 42 + inset / 2)), Blue),
        (inset => Polygon(14, new(80, inset), new(Size - inset, 60 + inset / 3), new(Size - inset, Size - inset), new(inset, Size - inset), new(inset, 60 + inset / 3)), Red),
        (inset => Polygon(30, new(34 + inset / 2, inset), new(126 - inset / 2, inset), new(Size - inset, 80), new(126 - inset / 2, Size - inset), new(34 + inset / 2, Size - inset), new(inset, 80)), Violet),
    ];

    static readonly (uint Light, uint Dark, Action<Brush, SKColor> Pattern)[] grounds =
    [
        (0xFFF0B8, 0xF6C65A, Rays), (0xD2F2FF, 0x7CC7EE, Waves), (0xE4F7B4, 0x9BD04C, Stripes), (0xFFD9CC, 0xF2937C, Rays),
        (0xEBD8FF, 0xB68BE6, Dots), (0xFFFFFF, 0xE9DDC8, Checks), (0xC9F3E4, 0x5FC0A0, Waves), (0xFFE3EF, 0xEE8FB4, Dots),
    ];

    static readonly string[] pictures = ["🥖", "🦢", "🐌", "📯", "🎻", "🫖", "🌻", "🐮", "🍎", "⚓", "🦉", "🐝"];

    static readonly (string Language, string Word, Tone Tone)[] pennants =
        [("en", "EN", Blue), ("de", "DE", Gold), ("ru", "РУ", Red), ("es", "ES", Gold), ("fr", "FR", Blue), ("it", "IT", Green), ("lv", "LV", Red), ("ja", "JA", Violet), ("ar", "FA", Green)];

    public static IEnumerable<Asset> Assets()
    {
        for (int i = 0; i < frames.Length; i++)
        {
            int number = i;
            yield return Drawn($"emblem_border_{i}", brush => Frame(brush, number));
            yield return Drawn($"emblem_mask_{i}", brush => brush.Fill(frames[number].Shape(0), White));
        }
        for (int i = 0; i < grounds.Length; i++)
        {
            int number = i;
            yield return Drawn($"emblem_background_{i}", brush => Ground(brush, number));
        }
        foreach (var (i, sign) in pictures.Index())
        {
            yield return Drawn($"emblem_image_{i}_part_2", brush => Sign(brush, sign));
            yield return Drawn($"emblem_image_{i}", brush => brush.Inside(Box(Area(0, 0, Size, 62)), () => Sign(brush, sign)));
        }
        foreach (var (language, word, tone) in pennants) yield return Drawn($"{language}_flag", brush => Pennant(brush, word, tone));
        yield return new Icon("🌍").Asset("kelvarn/gui/unions/world_flag.png");
    }

    static Asset Drawn(string name, Action<Brush> paint) => new($"kelvarn/gui/unions/{name}.png", () => Brush.Paint(Size, Size, 2, paint, 92));

    static void Frame(Brush brush, int number)
    {
        var (shape, tone) = frames[number];
        var ring = shape(1).Op(shape(17), SKPathOp.Difference);
        brush.Fill(ring, tone.Edge);
        brush.Swelling(shape(3.5f).Op(shape(14.5f), SKPathOp.Difference), tone);
    }

    static void Ground(Brush brush, int number)
    {
        var (light, dark, pattern) = grounds[number];
        brush.Fill(Box(Area(0, 0, Size, Size)), Rgb(light), Rgb(dark));
        pattern(brush, White.Fade(.32f));
    }

    static void Rays(Brush brush, SKColor colour)
    {
        for (int turn = 0; turn < 360; turn += 45)
            brush.Fill(Polygon(0, new(80, 80), At(turn), At(turn + 22)), colour);

        static SKPoint At(float degrees) => new(80 + 140 * MathF.Sin(degrees * MathF.PI / 180), 80 - 140 * MathF.Cos(degrees * MathF.PI / 180));
    }

    static void Stripes(Brush brush, SKColor colour)
    {
        for (int x = 0; x < Size; x += 40) brush.Fill(Box(Area(x, 0, 20, Size)), colour);
    }

    static void Waves(Brush brush, SKColor colour)
    {
        for (int y = 20; y < Size; y += 34)
            for (int x = -20; x < Size; x += 40) brush.Line(Arc(x + 20, y + 8, 20, -60, 120), 7, colour);
    }

    static void Dots(Brush brush, SKColor colour)
    {
        for (int y = 0; y < 6; y++)
            for (int x = 0; x < 6; x++) brush.Fill(Disc(x * 34 + (y % 2 == 0 ? 0 : 17), y * 30 + 5, 8), colour);
    }

    static void Checks(Brush brush, SKColor colour)
    {
        for (int y = 0; y < 5; y++)
            for (int x = 0; x < 5; x++) if ((x + y) % 2 == 0) brush.Fill(Box(Area(x * 32, y * 32, 32, 32)), Wood.Light.Fade(colour.Alpha / 400f));
    }

    static void Sign(Brush brush, string sign)
    {
        using var picture = Emoji.Read(Emoji.File(sign) ?? throw new InvalidOperationException($"There is no picture of {sign}."));
        brush.Icon(picture, Area(28, 22, 104, 104));
    }

    static void Pennant(Brush brush, string word, Tone tone)
    {
        var cloth = Polygon(7, new(22, 30), new(150, 30), new(132, 79), new(150, 128), new(22, 128));
        brush.Fill(Box(Area(10, 12, 12, 142), 6), Wood.Edge);
        brush.Fill(Box(Area(12.5f, 14, 7, 138), 4), Wood.Light, Wood.Foot);
        brush.Shadow(cloth);
        brush.Line(cloth, 7, tone.Edge);
        brush.Swelling(cloth, tone);
        using var font = new SKFont(SKTypeface.FromStream(new MemoryStream(Fonts.Read("Tahoma-Bold-Ex.otf"))), 62);
        using var letters = font.GetTextPath(word, new SKPoint(0, 0));
        letters.Transform(SKMatrix.CreateTranslation(80 - letters.Bounds.MidX, 79 - letters.Bounds.MidY));
        brush.Line(letters, 8, tone.Edge);
        brush.Fill(letters, White);
    }
}
