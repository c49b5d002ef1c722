using larkmoor.art.icons;
using SkiaSharp;
using static larkmoor.art.ui.Palette;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>Washing day: a tub in the yard, and bubbles that one can tell apart by their signs, whatever colours one sees.</summary>
static class BubblesPictures
{
    const string Pack = "gui_bubbles_pack1";
    const float Size = 66;

    static readonly (string Sign, uint Light, uint Dark, uint Ink)[] bubbles =
    [
        ("heart", 0xFFA58F, 0xDE3B30, 0x8E1F1C), ("star", 0xFFEE8A, 0xF5A30F, 0x965208), ("drop", 0xA6E6FF, 0x2789D6, 0x124C80), ("clover", 0xC6F06A, 0x55A61A, 0x2B5E0E), ("moon", 0xE2B8FF, 0x8446CC, 0x45207C),
    ];

    public static IEnumerable<Asset> Assets() =>
    [
        .. new Picture[]
        {
            new("bp_gameframe_cell", 58, 58, 0, brush => brush.Fill(Disc(29, 29, 25), White.Fade(.32f), White.Fade(.16f))),
            new("bp_field_back", 120, 120, 40, Tub),
        }.Select(picture => new Asset(Address(picture.Name), picture.Encode) { Atlas = Pack, Borders = picture.Borders }),
        .. bubbles.Select((bubble, kind) => new Asset(Address("bubble_" + bubble.Sign), () => Brush.Paint(Size, Size, 2, brush => Bubble(brush, kind))) { Atlas = Pack }),
        new("kelvarn/items/bubbles/bubble_game_universal_ball.png", () => Brush.Paint(Size, Size, 2, Rainbow)),
        new(Address("bubble_changing"), () => Brush.Paint(Size, Size, 2, brush => Rings(brush, 31.5f, 1.9f))) { Atlas = Pack },
        new(Address("bubble_splash"), () => Brush.Paint(2 * Size, 2 * Size, 2, Splash)) { Atlas = Pack },
        new("kelvarn/items/cursor_icons_pack/cursor_bp_universal_ball.png", () => Brush.Paint(Size, Size, 2, Rainbow)),
        .. new[] { "bubble_pop_logo", "bubble_pop_logo_ar_DZ" }.Select(name => new Asset(Address(name), () => Brush.Paint(174, 104, 2, Logo)) { Atlas = Pack }),
        .. new[] { "bubbles", "bubbles_ar_DZ" }.Select(Card),
        WashingDay(),
    ];

    static string Address(string name) => $"kelvarn/gui/{Pack}/{name}.png";

    // ---- a bubble ----

    static void Bubble(Brush brush, int kind)
    {
        var (name, light, dark, ink) = bubbles[kind];
        var sign = name switch
        {
            "heart" => Heart(33, 34, 15),
            "star" => Star(33, 33.5f, 17),
            "drop" => Drop(33, 35, 12),
            "clover" => Clover(33, 32, 8.2f),
            _ => Moon(33, 33, 15),
        };
        var ball = Disc(33, 33, 29.5f);
        brush.Shadow(ball, 2, 2);
        brush.Fill(Disc(33, 33, 30.5f), Rgb(ink));
        brush.Gloss(ball, light, dark);
        brush.Line(sign, 5, Rgb(ink).Fade(.85f));
        brush.Fill(sign, White, Rgb(light).Mix(White, .72f));
        Shine(brush, 33, 33, 29.5f);
    }

    /// <summary>Goes with every colour, and so has all of them.</summary>
    static void Rainbow(Brush brush)
    {
        brush.Shadow(Disc(33, 33, 29.5f), 2, 2);
        brush.Fill(Disc(33, 33, 30.5f), Ink);
        brush.Fill(Disc(33, 33, 29.5f), White);
        Rings(brush, 27.5f, 4);
        brush.Rim(Disc(33, 33, 29.5f), Ink.Fade(.45f), -3, 4);
        brush.Line(Flower(33, 33, 12), 4, Ink.Fade(.8f));
        brush.Fill(Flower(33, 33, 12), White);
        Shine(brush, 33, 33, 29.5f);
    }

    /// <summary>What is left of a bubble: drops, and the light in them.</summary>
    static void Splash(Brush brush)
    {
        for (int drop = 0; drop < 12; drop++)
        {
            var (sin, cos) = MathF.SinCos(drop * MathF.Tau / 12);
            float far = drop % 2 == 0 ? 58 : 40, radius = drop % 3 == 0 ? 5.5f : 3.6f;
            var pearl = Disc(Size + sin * far, Size + cos * far, radius);
            brush.Fill(Disc(Size + sin * far * .72f, Size + cos * far * .72f, radius * .45f), White.Fade(.7f));
            brush.Fill(pearl, White, Rgb(0xBDE8FF));
            brush.Line(pearl, 1.2f, Rgb(0x4FA3D8));
        }
    }

    static void Rings(Brush brush, float radius, float width)
    {
        for (int kind = 0; kind < bubbles.Length; kind++) brush.Line(Disc(33, 33, radius - kind * width), width + .6f, Rgb(bubbles[kind].Light), Rgb(bubbles[kind].Dark));
    }

    /// <summary>The window that every bubble shows, and the light that comes back from below.</summary>
    static void Shine(Brush brush, float x, float y, float radius)
    {
        brush.Line(Arc(x, y, radius * .78f, -70, 50), radius * .15f, White.Fade(.9f));
        brush.Fill(Disc(x - radius * .14f, y - radius * .76f, radius * .075f), White.Fade(.9f));
        brush.Line(Arc(x, y, radius * .82f, 118, 50), radius * .09f, White.Fade(.45f));
    }

    static SKPath Drawn(string path, float x, float y, float size)
    {
        var drawn = SKPath.ParseSvgPathData(path);
        drawn.Transform(SKMatrix.CreateScaleTranslation(size, size, x, y));
        return drawn;
    }

    static SKPath Heart(float x, float y, float size) => Drawn("M0 .95 C-.5 .5 -1.05 .1 -1.05 -.36 C-1.05 -.74 -.78 -.95 -.52 -.95 C-.26 -.95 -.08 -.8 0 -.58 C.08 -.8 .26 -.95 .52 -.95 C.78 -.95 1.05 -.74 1.05 -.36 C1.05 .1 .5 .5 0 .95 Z", x, y, size);
    static SKPath Drop(float x, float y, float size) => Drawn("M0 -1.5 C.35 -.85 1 -.25 1 .4 A1 1 0 0 1 -1 .4 C-1 -.25 -.35 -.85 0 -1.5 Z", x, y, size);
    static SKPath Moon(float x, float y, float size) => Disc(x, y, size).Op(Disc(x + size * .5f, y - size * .25f, size * .82f), SKPathOp.Difference);

    static SKPath Clover(float x, float y, float leaf) => Disc(x, y - leaf * .85f, leaf).Op(Disc(x - leaf * .95f, y + leaf * .55f, leaf), SKPathOp.Union)
        .Op(Disc(x + leaf * .95f, y + leaf * .55f, leaf), SKPathOp.Union).Op(Polygon(1, new(x - 1.5f, y), new(x + 1.5f, y), new(x + 4.5f, y + leaf * 2.15f), new(x - .5f, y + leaf * 2.15f)), SKPathOp.Union);

    // ---- the tub ----

    /// <summary>Zinc with a rolled rim, full of water; reaches into the air around it.</summary>
    static void Tub(Brush brush)
    {
        brush.Raised(Area(-6, -6, 132, 132), 30, new(0xF4F8FA, 0xC9D6DE, 0x8FA3B0, 0x5A6C7A), 6, 2.5f);
        brush.Sunken(Area(4, 4, 112, 110), 22, new(0x4FA3C9, 0x8FD3EA, 0xC6F0FA, 0x4C6E80));
    }

    static void Logo(Brush brush)
    {
        foreach (var (kind, x, y, scale) in new[] { (1, 2f, 26f, 1.1f), (2, 100f, 30f, 1.05f), (0, 44f, 4f, 1.36f) }) brush.At(x, y, scale, () => Bubble(brush, kind));
    }

    // ---- the yard ----

    /// <summary>What hangs on the line.</summary>
    static Func<byte[]>[] Washing() => [.. new[] { "👕", "🧦", "🧣", "👗", "🧤", "🧦 #e84e3e" }.Select(recipe => new Icon(recipe).Part())];

    static Asset WashingDay()
    {
        var line = Washing();
        return new(Address("washing_day"), () => Brush.Paint(1280, 720, 1.5f, brush => Yard(brush, line), 86));
    }

    static void Yard(Brush brush, Func<byte[]>[] line)
    {
        var random = new Random(7);
        brush.Fill(Box(Area(0, 0, 1280, 720)), Rgb(0x8FD6F7), Rgb(0xE6F6EE));
        brush.Glow(1080, 70, 420, Rgb(0xFFF3B8).Fade(.85f));
        foreach (var (x, y, size) in new[] { (130f, 120f, 1f), (930f, 80f, 1.3f), (420f, 60f, .8f) })
            foreach (var (dx, dy, radius) in new[] { (0f, 0f, 34f), (38f, -14f, 42f), (82f, 2f, 32f) }) brush.Fill(Disc(x + dx * size, y + dy * size, radius * size), White.Fade(.8f), White.Fade(.35f));
        brush.Fill(Oval(-260, 400, 900, 520), Rgb(0xA9DE6A), Rgb(0x77BB3E));
        brush.Fill(Oval(560, 380, 1000, 560), Rgb(0xB8E67A), Rgb(0x7FC247));
        brush.Fill(Box(Area(0, 560, 1280, 160)), Rgb(0x92CF52), Rgb(0x5DA02B));
        for (int blade = 0; blade < 260; blade++)
        {
            float x = random.Next(1280), y = 470 + random.Next(250);
            brush.Line(Leaf(x, y, 9 + random.Next(9), -90 + random.Next(-25, 25)), 1.5f, Rgb(0x4C8F22).Fade(.35f));
        }
        foreach (float x in new[] { 44f, 1236f })
        {
            brush.Fill(Box(Area(x - 9, 150, 18, 500), 6), Wood.Light, Wood.Foot);
            brush.Fill(Box(Area(x - 40, 160, 80, 12), 6), Wood.Light, Wood.Face);
        }
        brush.Line(Drawn("M-6 0 C-2 .42 2 .42 6 0", 640, 166, 99), 4, Rgb(0xF6EBD2), Rgb(0xD9C7A1));
        float[] places = [66, 150, 238, 942, 1040, 1128];
        for (int i = 0; i < line.Length; i++)
        {
            using var picture = SKImage.FromEncodedData(line[i]());
            brush.Icon(picture, Area(places[i], 196 - MathF.Abs(places[i] - 598) * .04f, 84, 84));
        }
        for (int i = 0; i < 34; i++) Soap(brush, random.Next(1280), random.Next(720), 8 + random.Next(26));
    }

    /// <summary>A plain one: nothing but its rim, and the sky in it.</summary>
    static void Soap(Brush brush, float x, float y, float radius)
    {
        var ball = Disc(x, y, radius);
        brush.Fill(ball, White.Fade(.20f), Rgb(0xBDE8FF).Fade(.30f));
        brush.Line(ball, 1.5f, Rgb(0xFFD9F2).Fade(.8f), Rgb(0x9ADCF7).Fade(.9f));
        Shine(brush, x, y, radius);
    }

    /// <summary>On the menu of games.</summary>
    static Asset Card(string name)
    {
        var line = Washing();
        return new(Address(name), () => Brush.Paint(300, 325, 2, brush => brush.Inside(Box(Area(0, 0, 300, 325), 24), () => Tubful(brush, line))));
    }

    static void Tubful(Brush brush, Func<byte[]>[] line)
    {
        brush.At(-30, -40, .62f, () => Yard(brush, line));
        var places = new[] { (12f, 112f, 0), (82f, 112f, 0), (152f, 112f, 1), (222f, 112f, 2), (12f, 182f, 3), (82f, 182f, 0), (152f, 182f, 0), (222f, 182f, 4), (46f, 42f, 2), (186f, 42f, 1) };
        foreach (var (x, y, kind) in places) brush.At(x, y, 1.03f, () => Bubble(brush, kind));
    }
}
