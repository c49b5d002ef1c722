using larkmoor.art.ui;
using SkiaSharp;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.icons;

/// <summary>Pictures of our own that an item's recipe can name: what the icon package lacks, or draws so thin that it gets lost when small.</summary>
static class Drawings
{
    const uint WoodLight = 0xEDB26B, WoodDark = 0x9A5A2C, SteelLight = 0xF2F4FA, SteelDark = 0x8E97B8;

    /// <summary>
    /// Keys come from the pictures' own names. Two pictures of one name make ToDictionary throw,
    /// and then the whole class fails to initialise.
    /// </summary>
    public static readonly Dictionary<string, Picture> All = new[]
    {
        Skin.Coin(), Skin.RatingStar("star_gold", Palette.Gold), Skin.RatingStar("star_blue", Palette.Blue),
        Skin.SignButton("move", Palette.Blue, "move", 54), Skin.SignButton("rotate", Palette.Green, "rotate", 54),
        Large("wheat", Wheat), Large("pumpkin", Pumpkin), Large("plum", Plum), Large("sickle", Sickle), Large("shovel", Shovel), Large("watering_can", WateringCan), Large("net", Net),
        Large("bolt", Bolt), Large("stall", Stall), Large("gear", Gear), Large("tonic", Tonic),
    }.ToDictionary(picture => picture.Name);

    static Picture Large(string name, Action<Brush> paint) => new(name, 128, 128, 0, paint);

    /// <summary>
    /// The point at a distance from (x, y), where 0 degrees is straight up and positive angles lean
    /// right: Along(64, 64, 34, 90) is (98, 64).
    /// </summary>
    static SKPoint Along(float x, float y, float length, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(x + sin * length, y - cos * length);
    }

    /// <summary>A straight round stick.</summary>
    static SKPath Stick(SKPoint from, SKPoint to, float width)
    {
        float turn = MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI, length = SKPoint.Distance(from, to);
        // The box reaches half a width beyond both points, so the round ends are centred on them.
        // A stick 20 long and 10 wide covers 30.
        var stick = Box(Area(-width / 2, -width / 2, length + width, width), width / 2);
        // Turns about the origin first and moves afterwards; the other way round, the stick would
        // swing away from its starting point.
        stick.Transform(SKMatrix.CreateRotationDegrees(turn).PostConcat(SKMatrix.CreateTranslation(from.X, from.Y)));
        return stick;
    }

    static void Wheat(Brush brush)
    {
        // The upright ear comes last, so that it stands before the two that lean.
        foreach (var (lean, height) in new[] { (-27f, 58f), (27f, 58f), (0f, 64f) })
        {
            var neck = Along(64, 118, height, lean);
            brush.Line(Stick(new(64, 122), neck, 1), 6, Palette.Rgb(0x8FBF3A), Palette.Rgb(0x4F8F2A));
            for (int row = 0; row < 4; row++)
            {
                var at = Along(64, 118, height - 26 + row * 13, lean);
                // Two grains a row, mirrored about the ear's own direction: with lean 0 their
                // angles are -128 and -52, on either side of the top grain's -90.
                foreach (int side in new[] { -1, 1 }) brush.Gloss(Leaf(at.X, at.Y, 29, lean + side * 38 - 90), 0xFFE070, 0xDB8A12);
            }
            var top = Along(64, 118, height + 22, lean);
            brush.Gloss(Leaf(top.X, top.Y, 27, lean - 90), 0xFFE888, 0xE39A1A);
        }
        // Drawn last, the band hides the place where the three stalks run together.
        brush.Gloss(Box(Area(47, 101, 34, 12), 6), 0xF4705A, 0xB5302A);
    }

    static void Pumpkin(Brush brush)
    {
        brush.Gloss(Stick(new(64, 34), new(72, 16), 13), 0x9CCB4C, 0x3E7A24);
        // Ribs go from the outside in, in pairs mirrored about x = 64, and the middle one lies on
        // top. They also cover the foot of the stem.
        foreach (var (x, width) in new[] { (10f, 52f), (66f, 52f), (24f, 46f), (58f, 46f), (40f, 48f) }) brush.Gloss(Oval(x, 32, width, 84), 0xFFB347, 0xDB5A14);
        brush.Gloss(Leaf(60, 36, 40, -158), 0xA5DB55, 0x3F8A2C);
    }

    static void Plum(Brush brush)
    {
        brush.Gloss(Stick(new(66, 34), new(74, 14), 8), WoodLight, WoodDark);
        brush.Gloss(Oval(22, 28, 86, 92), 0xB58CF2, 0x56299C);
        brush.Line(Arc(40, 74, 48, 62, 62), 4, Palette.Rgb(0x56299C).Fade(0.4f));
        brush.Gloss(Leaf(70, 34, 44, -28), 0xA5DB55, 0x3F8A2C);
    }

    /// <summary>A bottle with a clock for a label: who drinks it is through with waiting.</summary>
    static void Tonic(Brush brush)
    {
        var glass = Together(Disc(64, 80, 42), Box(Area(49, 24, 30, 30), 4));
        brush.Gloss(Box(Area(50, 4, 28, 26), 7), WoodLight, WoodDark);
        brush.Gloss(glass, 0xEFE6FF, 0xA98BE0);
        // The glass serves as a clip here, so the liquid gets a level surface at y = 68 while its
        // sides and bottom follow the bottle.
        brush.Inside(glass, () => brush.Fill(Box(Area(20, 68, 88, 56)), Palette.Rgb(0xB77BF2), Palette.Rgb(0x6A2BB0)));
        brush.Gloss(Disc(64, 82, 23), 0xFFFFFF, 0xDCD4EE);
        brush.Line(Together(Stick(new(64, 82), new(64, 68), 3), Stick(new(64, 82), new(74, 86), 3)), 4, Palette.Rgb(0x4C2A80));
    }

    static void Sickle(Brush brush)
    {
        // The centres lie about 17 apart, more than the 12 between the radii, so the smaller disc
        // breaks through the edge and leaves an open crescent. Closer together, they would leave a
        // ring.
        var blade = Disc(62, 50, 48).Op(Disc(76, 60, 36), SKPathOp.Difference);
        brush.Gloss(blade, 0xCFDDF2, 0x51618F); // on cream it has to be darker than other steel
        brush.Gloss(Stick(new(76, 96), new(112, 112), 17), WoodLight, WoodDark);
        brush.Gloss(Stick(new(66, 92), new(75, 96), 19), 0xFFD45E, 0xC9821A);
    }

    static void Shovel(Brush brush)
    {
        brush.Gloss(Stick(new(100, 26), new(56, 70), 12), WoodLight, WoodDark);
        brush.Gloss(Stick(new(88, 14), new(112, 38), 14), 0xF4705A, 0xB5302A);
        // The blade comes after the shaft, whose lower end it covers.
        brush.Gloss(Polygon(12, new(46, 50), new(78, 82), new(54, 108), new(10, 118), new(20, 74)), SteelLight, SteelDark);
    }

    static void WateringCan(Brush brush)
    {
        brush.Line(Arc(78, 52, 30, -80, 190), 11, Palette.Rgb(0x2C7FC0), Palette.Rgb(0x1D5F9C));
        brush.Gloss(Polygon(3, new(46, 78), new(12, 40), new(20, 34), new(52, 62)), 0x7CCBF8, 0x2A77BC);
        brush.Gloss(Polygon(4, new(2, 44), new(24, 22), new(30, 28), new(8, 50)), 0xFFD45E, 0xC9821A);
        // The body hides the inner ends of handle and spout, so it has to follow them. The oval
        // after it spans the same 64 units as its upper edge and looks like the opening.
        brush.Gloss(Polygon(14, new(42, 50), new(106, 50), new(112, 114), new(36, 114)), 0x86DCFB, 0x2A77BC);
        brush.Gloss(Oval(42, 42, 64, 18), 0xBFEBFF, 0x3E94D4);
        foreach (var (x, y) in new[] { (6f, 62f), (16f, 74f), (3f, 84f) }) brush.Gloss(Disc(x + 4, y, 5), 0xA9E6FF, 0x3E9EE6);
    }

    static void Net(Brush brush)
    {
        brush.Gloss(Stick(new(62, 66), new(16, 112), 11), WoodLight, WoodDark);
        var bag = Oval(44, 8, 74, 74);
        brush.Fill(bag, Palette.White.Fade(.75f), Palette.Rgb(0xBFE3F5).Fade(.8f));
        brush.Inside(bag, () =>
        {
            // Slanting lines in both directions start well outside the bag and end beyond it, so
            // the mesh has no gaps at the sides; the clip cuts off the rest. The rim drawn
            // afterwards covers the cut ends.
            for (int i = -80; i < 160; i += 13) foreach (int way in new[] { -1, 1 }) brush.Line(Stick(new(81 + i, 45 - 50 * way), new(81 + i - 100, 45 + 50 * way), .5f), 1.6f, Palette.Rgb(0x8FB9CF));
        });
        brush.Line(bag, 9, Palette.Rgb(0xF4705A), Palette.Rgb(0xB5302A));
    }

    static void Bolt(Brush brush)
    {
        var bolt = Polygon(5, new(74, 4), new(22, 72), new(56, 72), new(44, 124), new(106, 48), new(70, 48), new(90, 4));
        // Lines straddle the outline, so 15 reaches 7.5 outwards and 7 reaches 3.5. What stays
        // visible is a dark edge of 4 around a light one of 3.5, and the fill covers the inner
        // halves.
        brush.Line(bolt, 15, Palette.Rgb(0x8A4313));
        brush.Line(bolt, 7, Palette.Rgb(0xFFF6C8));
        brush.Fill(bolt, Palette.Rgb(0xFFE24A), Palette.Rgb(0xFF8A1E));
    }

    /// <summary>A market stall with apples and carrots under its awning.</summary>
    static void Stall(Brush brush)
    {
        foreach (float x in new[] { 18f, 102f }) brush.Gloss(Box(Area(x, 40, 9, 80), 3), WoodLight, WoodDark);
        foreach (var (x, light, dark) in new[] { (30f, 0xFF7A5Eu, 0xC22A22u), (49f, 0xFFB347u, 0xDB6A14u), (68f, 0xFF7A5Eu, 0xC22A22u), (87f, 0xA5DB55u, 0x3F8A2Cu) }) brush.Gloss(Disc(x + 5, 78, 12), light, dark);
        // The crate begins at y = 84 and hides the lower part of the fruit, which reaches down to
        // 90.
        brush.Gloss(Box(Area(10, 84, 108, 36), 6), 0xF0B878, 0x9A5A2C);
        brush.Line(Box(Area(18, 101, 92, .5f)), 2.5f, Palette.Rgb(0x7E4520).Fade(.6f));
        for (int i = 0; i < 5; i++)
        {
            var (light, dark) = i % 2 == 0 ? (0xFF6A55u, 0xC9302Au) : (0xFFFFFFu, 0xE6D9C8u);
            // Strips are 17.6 wide at the top and 24 at the bottom, so five of them run from 20 to
            // 108 above and from 4 to 124 below, without gaps.
            float left = 4 + i * 24, top = 20 + i * 17.6f;
            brush.Gloss(Polygon(3, new(top, 10), new(top + 17.6f, 10), new(left + 24, 48), new(left, 48)), light, dark);
            brush.Gloss(Box(Area(left, 40, 24, 22), 11), light, dark);
        }
    }

    static void Gear(Brush brush)
    {
        var gear = Disc(64, 64, 42);
        // Teeth start inside the disc and, with their round ends, reach 60.5 from the centre, just
        // within the square. Union makes one outline of them, so the gloss runs over the gear
        // without seams.
        for (int i = 0; i < 8; i++) gear = gear.Op(Stick(Along(64, 64, 34, i * 45), Along(64, 64, 50, i * 45), 21), SKPathOp.Union);
        brush.Gloss(gear.Op(Disc(64, 64, 17), SKPathOp.Difference), 0x9BD3F7, 0x2F72B8);
        brush.Line(Disc(64, 64, 30), 4, Palette.Rgb(0x2F72B8).Fade(.45f));
    }
}
