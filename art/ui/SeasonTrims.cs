using SkiaSharp;
using static larkmoor.art.ui.Palette;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>What grows, lies or hangs in the corners of windows in some seasons. Everything is drawn for the left side.</summary>
static class SeasonTrims
{
    const string HeartStrokes = "M12 21.5C5 16 1 12 1 7A5.6 5.6 0 0 1 12 5A5.6 5.6 0 0 1 23 7C23 12 19 16 12 21.5Z";

    static readonly Tone
        Ice = new(0xFFFFFF, 0xE3F2FF, 0xA9CBEB, 0x6E9CC8),
        Fir = new(0x7DBB72, 0x3F8A58, 0x26603F, 0x1A452D),
        Rose = new(0xFFC6D3, 0xF57A97, 0xC94A6E, 0x8E2A4C),
        Bough = new(0xB98552, 0x8E5C33, 0x6A3B1A, 0x4A2810);

    public static IEnumerable<Picture> Pictures() =>
    [
        new("season_snow", 230, 100, 0, Drift), new("season_icicles", 900, 62, 0, Icicles), new("season_flake", 40, 40, 0, Flake),
        new("season_blossom", 210, 150, 0, Blossom), new("season_ladybird", 40, 34, 0, Ladybird),
        new("season_hearts", 170, 120, 0, brush => Hearts(brush, (58, 8, 46, 22), (112, 52, 36, -14), (8, 46, 72, -8), (78, 78, 40, 10))),
        new("season_garland", 900, 84, 0, Garland),
        new("season_fir", 88, 88, 0, Holly), new("season_cap", 80, 32, 0, Cap), new("season_cap_wide", 170, 26, 0, brush => Cap(brush, 170)), new("season_ribbon_cap", 390, 30, 0, brush => Cap(brush, 390)),
        new("season_sunflower", 92, 92, 0, Sunflower), new("season_oak", 92, 92, 0, Oak), new("season_lantern", 104, 92, 0, Lantern),
        .. WinterTitles.Select(title => new Picture("winter_title_" + title.Language, 500, 64, 0, brush => Snowed(brush, title.Words, title.Font))),
    ];

    /// <summary>What stands over an offer while it snows.</summary>
    static readonly (string Language, string Words, string Font)[] WinterTitles =
    [
        ("en", "Warm things for cold days", "Tahoma-Bold-Ex.otf"), ("de", "Warmes für kalte Tage", "Tahoma-Bold-Ex.otf"), ("ru", "Тепло в холодные дни", "Tahoma-Bold-Ex.otf"),
        ("lv", "Siltums aukstām dienām", "Tahoma-Bold-Ex.otf"), ("ja", "寒い日のぬくもり", "KosugiMaru-Regular.ttf"),
    ];

    static void Solid(Brush brush, SKPath shape, Tone tone, float edge = 3)
    {
        brush.Shadow(shape, 2, 2);
        brush.Line(shape, edge, tone.Edge);
        brush.Swelling(shape, tone);
    }

    // ---- winter ----

    static void Drift(Brush brush)
    {
        foreach (float turn in new[] { -78f, -52, -26 })
            for (int i = 0; i < 5; i++)
                foreach (int side in new[] { -1, 1 })
                {
                    var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
                    var needle = Leaf(44 + cos * i * 13, 62 + sin * i * 13, 26 - i * 2, turn + side * 38);
                    brush.Line(needle, 2, Fir.Edge);
                    brush.Fill(needle, Fir.Light, Fir.Face);
                }
        foreach (var (x, y) in new[] { (66f, 40f), (82f, 46f), (70f, 54f) }) Solid(brush, Disc(x, y, 7), Red, 2);
        Solid(brush, Together(Oval(-30, 52, 130, 90), Oval(50, 62, 100, 70), Oval(120, 76, 100, 60), Box(Area(-8, 92, 200, 16))), Ice);
    }

    static void Icicles(Brush brush)
    {
        var cap = new List<SKPath> { Box(Area(6, 0, 888, 20), 10) };
        for (int i = 0; i < 26; i++)
        {
            float x = 25 + i * 34, length = 10 + i * 7 % 5 * 6;
            cap.Add(Oval(x - 18, 6, 36, 20 + i * 3 % 4 * 2));
            cap.Add(Polygon(2, new(x - 6, 20), new(x + 6, 20), new(x, 26 + length)));
        }
        Solid(brush, Together(cap), Ice, 2.5f);
    }

    /// <summary>Grows out from behind the right end of a ribbon, over what grows there at other times.</summary>
    static void Holly(Brush brush)
    {
        foreach (float turn in new[] { -48f, -2, 44 })
            for (int i = 0; i < 5; i++)
                foreach (int side in new[] { -1, 1 })
                {
                    var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
                    var needle = Leaf(18 + cos * i * 12, 44 + sin * i * 12, 27 - i * 2, turn + side * 36);
                    brush.Line(needle, 2, Fir.Edge);
                    brush.Fill(needle, Fir.Light, Fir.Face);
                }
        Solid(brush, Together(Oval(24, 14, 30, 13), Oval(42, 36, 32, 13), Oval(26, 64, 28, 12)), Ice, 2);
        foreach (var (x, y) in new[] { (24f, 34f), (36f, 42f), (24f, 50f) }) Solid(brush, Disc(x, y, 7.5f), Red, 2);
    }

    /// <summary>Fits the top of a round button.</summary>
    static void Cap(Brush brush)
    {
        var drips = Together(Box(Area(0, 0, 80, 13)), Oval(4, 4, 22, 24), Oval(22, 6, 20, 13), Oval(38, 4, 18, 20), Oval(54, 4, 22, 17));
        Solid(brush, Disc(40, 42, 39).Op(drips, SKPathOp.Intersect), Ice, 2.5f);
    }

    /// <summary>Lies along the top of something straight.</summary>
    static void Cap(Brush brush, float width)
    {
        var parts = new List<SKPath> { Box(Area(8, 4, width - 16, 9), 4.5f) };
        for (int i = 0; 14 + i * 22 < width - 26; i++) parts.Add(Oval(10 + i * 22, 2 + i * 5 % 3, 27, 12 + i * 7 % 5 * 2));
        Solid(brush, Together(parts), Ice, 2.5f);
    }

    /// <summary>Letters on which snow has fallen.</summary>
    static void Snowed(Brush brush, string words, string font)
    {
        using var look = new SKFont(SKTypeface.FromStream(new MemoryStream(Fonts.Read(font))), 36);
        using var letters = look.GetTextPath(words, new SKPoint(0, 0));
        letters.Transform(SKMatrix.CreateTranslation(250 - letters.Bounds.MidX, 34 - letters.Bounds.MidY));
        brush.Shadow(letters, 4, 3);
        brush.Line(letters, 11, Ice.Edge);
        brush.Line(letters, 6, White);
        brush.Fill(letters, Rgb(0x4A94E0), Rgb(0x1F56A8));
        float top = letters.Bounds.Top;
        var snow = Together([Box(Area(0, top - 8, 500, 6)), .. Enumerable.Range(0, 34).Select(i => Oval(i * 15 - 6, top - 8, 21, 9 + i * 7 % 5 * 1.2f))]);
        brush.Inside(snow, () =>
        {
            brush.Line(letters, 7, White);
            brush.Fill(letters, White, Ice.Face);
        });
    }

    static void Flake(Brush brush)
    {
        var arms = Enumerable.Range(0, 6).Select(i => Leaf(20, 20, 19, i * 60 + 30));
        Solid(brush, Together([Disc(20, 20, 6), .. arms]), Ice, 2);
    }

    // ---- spring ----

    static void Blossom(Brush brush)
    {
        foreach (var (twig, width) in new[] { ("M-1 25C4 17 8 16 15 15S21 14 23 12", 9f), ("M1 20C3 12 3 9 6 2", 7f), ("M9 16C11 11 12 10 14 7", 6f) })
        {
            var wood = Strokes(twig, Area(0, 0, 200, 150));
            brush.Line(wood, width + 4, Bough.Edge);
            brush.Line(wood, width, Bough.Light, Bough.Face);
        }
        foreach (var (x, y, length, turn) in new[] { (34f, 84f, 40f, -20f), (112, 94, 38, 40), (152, 90, 34, -50), (46, 40, 34, 10), (90, 100, 34, -100), (20, 100, 36, -150), (186, 76, 28, 20) })
            Solid(brush, Leaf(x, y, length, turn), Green, 2.5f);
        foreach (var (x, y, size) in new[] { (50f, 14f, 18f), (30, 58, 21), (76, 96, 23), (118, 42, 19), (130, 88, 20), (166, 92, 16), (192, 70, 17), (22, 118, 25) })
        {
            Solid(brush, Together(Flower(x, y, size), Disc(x, y, size * .6f)), Rose.Mixed(White, .45f), 2.5f);
            brush.Fill(Disc(x, y, size * .34f), Rose.Face.Fade(.55f));
            brush.Swelling(Disc(x, y, size * .2f), Gold);
        }
    }

    static void Ladybird(Brush brush)
    {
        Solid(brush, Disc(32, 18, 7), Dark, 2);
        Solid(brush, Oval(2, 3, 31, 28), Red, 2.5f);
        brush.Line(Strokes("M1 12L22 12", Area(0, 5, 36, 24)), 2, Dark.Light);
        foreach (var (x, y) in new[] { (11f, 10f), (21f, 9f), (11f, 24f), (21f, 25f) }) brush.Fill(Disc(x, y, 3), Dark.Light);
    }

    // ---- summer ----

    /// <summary>Grows out from behind the right end of a ribbon, over what grows there at other times.</summary>
    static void Sunflower(Brush brush)
    {
        foreach (float turn in new[] { -58f, 52, 4 }) Solid(brush, Leaf(20, 46, 60, turn), Green, 3);
        Solid(brush, Together([.. Enumerable.Range(0, 12).Select(i => Leaf(38, 42, 33, i * 30))]), Gold, 2.5f);
        Solid(brush, Disc(38, 42, 14), Bough, 2.5f);
        foreach (var (x, y) in new[] { (34f, 38f), (42f, 38f), (38f, 45f), (31f, 45f), (45f, 45f) }) brush.Fill(Disc(x, y, 1.8f), Bough.Edge);
    }

    // ---- autumn ----

    /// <summary>Turned leaves and two acorns, in the place of the sunflower.</summary>
    static void Oak(Brush brush)
    {
        foreach (var (turn, length, tone) in new[] { (-56f, 62f, Red.Mixed(Gold.Face, .35f)), (50, 60, Bough.Mixed(Gold.Face, .4f)), (-4, 66, Gold) })
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            var lobes = Enumerable.Range(1, 3).Select(i => Disc(16 + cos * length * .24f * i, 46 + sin * length * .24f * i, 14 - i * 1.8f));
            Solid(brush, Together([Leaf(14, 46, length, turn), .. lobes]), tone, 2.5f);
        }
        foreach (var (x, y) in new[] { (38f, 62f), (54f, 54f) })
        {
            Solid(brush, Oval(x - 8, y, 16, 21), Gold.Mixed(Bough.Face, .5f), 2);
            Solid(brush, Oval(x - 10, y - 4, 20, 11), Bough, 2);
        }
    }

    // ---- the night of lanterns ----

    /// <summary>Sits on the frame and is pleased with itself.</summary>
    static void Lantern(Brush brush)
    {
        var skin = new Tone(0xFFC469, 0xFF9630, 0xDB6415, 0x8A3A0E);
        Solid(brush, Strokes("M1 8C1 4 2 2 6 1", Area(48, 2, 62, 59)), Green, 6);
        foreach (var (x, width) in new[] { (4f, 42f), (58f, 42f), (17f, 42f), (45f, 42f), (30f, 44f) }) Solid(brush, Oval(x, 16, width, 70), skin, 2.5f);
        Solid(brush, Strokes("M1 6C2 3 5 1 8 1L9 4C6 4 4 5 3 7Z", Area(48, 3, 48, 51)), Green, 2);
        foreach (var shape in new[] { Polygon(3, new(28, 46), new(46, 46), new(38, 32)), Polygon(3, new(58, 46), new(76, 46), new(66, 32)), Strokes("M1 1C4 4 12 4 15 1C14 8 11 9 8 9S2 8 1 1Z", Area(26, 52, 78, 58)) })
        {
            brush.Line(shape, 3, skin.Edge);
            brush.Fill(shape, Gold.Light, Gold.Face);
        }
    }

    // ---- the days of hearts ----

    static void Hearts(Brush brush, params ReadOnlySpan<(float X, float Y, float Size, float Turn)> hearts)
    {
        foreach (var (x, y, size, turn) in hearts)
        {
            var heart = Strokes(HeartStrokes, Area(x, y, size, size));
            heart.Transform(SKMatrix.CreateRotationDegrees(turn, x + size / 2, y + size / 2));
            Solid(brush, heart, (int)size % 4 == 0 ? Red : Rose);
        }
    }

    /// <summary>Its middle hangs behind the title.</summary>
    static void Garland(Brush brush)
    {
        var cord = Strokes("M0 1Q2 20 4 1Q6 20 8 1L16 1Q18 20 20 1Q22 20 24 1", Area(4, 8, 892, 60));
        brush.Line(cord, 5, Wood.Edge);
        brush.Line(cord, 2.5f, Cream.Light);
        foreach (float left in new[] { 4f, 152.7f, 598.7f, 747.3f })
            Hearts(brush, (left + 57, 26, 36, -4), (left + 16, 18, 25, 12), (left + 109, 18, 25, -12));
    }
}
