using larkmoor.art.icons;
using larkmoor.art.world;
using SkiaSharp;
using tamvik;

namespace larkmoor.art.ui;

/// <summary>What travelling looks like: the map of the sea, the routes on it, the way itself, and small pictures of the places.</summary>
static class Voyage
{
    const int Width = 1920, Height = 1080;
    const int PlacePicture = 400;

    static readonly SKColor seaHigh = Palette.Rgb(0x9BE3F0), seaLow = Palette.Rgb(0x53B9DC), foam = Palette.Rgb(0xF2FDFF), ink = Palette.Rgb(0x3F86A8);

    public static IEnumerable<Asset> Assets() =>
    [
        new("kelvarn/gui/gui_locations_map/sea_chart.png", () => Picture(1280, 720, Chart)),
        new("kelvarn/gui/gui_locations_map/sea_tile.png", () => Picture(64, 64, canvas => canvas.Clear(seaLow.Mix(seaHigh, .35f)))),
        new("kelvarn/gui/gui_locations_map/name_plate.png", () => Picture(560, 330, NamePlate)),
        new("kelvarn/gui/gui_locations_map/route1.png", () => Route(265, 125, new(10, 40), new(90, 130), new(170, -20), new(255, 88))),
        new("kelvarn/gui/gui_locations_map/route2.png", () => Route(220, 230, new(12, 14), new(150, 30), new(60, 190), new(206, 214))),
        new("kelvarn/gui/gui_locations_map/route3.png", () => Route(160, 230, new(10, 216), new(120, 200), new(40, 40), new(150, 14))),
        new("kelvarn/gui/gui_voyage/voyage_sea.png", () => Picture(Width, Height, Morning)),
        new("kelvarn/gui/gui_voyage/voyage_boat.png", Boat(World.Find("sail_boat"))),
        new("kelvarn/items/locations/home.png", Place(("farmhouse", -.7f, .9f, 135, 1), ("apple_tree_03", 1.5f, 1.2f, 0, 1.1f), ("cow", .9f, -.6f, 150, .9f), ("hay_bale_1", -1.6f, -.9f, 30, .9f), ("bush_2", 1.9f, -.2f, 0, 1))),
        new("kelvarn/items/locations/archeology.png", Place(Paint.GrassSunny, ("great_kettle_old", -.5f, .7f, 0, .72f), ("mammoth_tusks", 1.1f, -.9f, 0, .85f), ("reed_3", 1.95f, .5f, 0, 1.1f), ("reed_2", 1.6f, 1, 60, 1), ("clay_2", -1.5f, -1, 0, 1), ("heron", .1f, -2, 60, 1))),
        new("kelvarn/items/locations/lost_island.png", Place(Paint.Grass, ("thinker_1", -.6f, .8f, 0, 1.45f), ("thinker_3", 1.4f, 1, 0, 1.05f), ("windfall_apple", .9f, -1, 20, 1.35f), ("windfall_pear", -1.5f, -.9f, 60, 1.2f), ("flowers_2", 1.9f, -.2f, 0, 1.1f))),
        new("kelvarn/items/locations/island_lost_ships.png", Place(Paint.Sand, ("night_light", -.9f, 1, 0, .85f), ("ship_patience_old", .6f, -.7f, -35, .62f), ("anchor_1", 1.9f, .7f, 0, 1), ("driftwood_2", -1.7f, -.9f, 30, 1))),
        new("kelvarn/items/locations/snow_island.png", Place(Paint.Of(0xBFD2F2, 0xFFFFFF, 0), ("warm_house_old", -.35f, .6f, 0, .78f), ("snowpine_3", 1.5f, 1.3f, 0, 1), ("snowpine_2", -2, 1, 0, 1), ("snowman_1", 1.5f, -.6f, 0, 1), ("penguin", .3f, -1.8f, 20, 1.2f))),
        new("kelvarn/items/locations/patrick_island.png", Place(Paint.GrassLush, ("rainbow", -1.4f, 1.4f, 45, .2f), ("menhir_2", -.9f, .2f, 0, 1.3f), ("menhir_1", .5f, 1.2f, 40, 1.35f), ("clover_2", .7f, -1.1f, 0, 1.5f), ("gorse_1", 1.8f, .3f, 0, 1), ("puddle_1", -.9f, -1.5f, 0, 1.1f))),
        new("kelvarn/items/locations/nameless_island.png", Place(Paint.GrassSunny, ("beech_1", -.8f, .8f, 0, .95f), ("palm_1", 1.4f, 1.1f, 0, .95f), ("luggage_2", .5f, -1, 30, 1.5f), ("blowball_1", 1.8f, -.3f, 0, 1.2f), ("blowball_2", -1.4f, -1, 0, 1.1f))),
        new("kelvarn/items/locations/undefined_island.png", () => Picture(PlacePicture, PlacePicture, Unknown)),
    ];

    static byte[] Picture(int width, int height, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        paint(surface.Canvas);
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Webp, 92).ToArray();
    }

    // ---- the map ----

    static void Chart(SKCanvas canvas)
    {
        using (var sea = new SKPaint { Shader = SKShader.CreateRadialGradient(new(640, 330), 820, [seaHigh, seaLow], SKShaderTileMode.Clamp) }) canvas.DrawPaint(sea);
        using var line = Stroke(foam.Fade(.32f), 2.4f);
        var random = new Random(7);
        for (int i = 0; i < 130; i++)
        {
            float x = random.Next(1280), y = random.Next(720), size = 7 + random.Next(9);
            using var wave = new SKPathBuilder();
            wave.MoveTo(x, y);
            wave.QuadTo(x + size / 2, y - size * .6f, x + size, y);
            wave.QuadTo(x + size * 1.5f, y - size * .6f, x + size * 2, y);
            canvas.DrawPath(wave.Detach(), line);
        }
        using var thin = Stroke(foam.Fade(.2f), 1.5f);
        for (int i = 1; i < 6; i++) canvas.DrawLine(i * 213, 0, i * 213, 720, thin);
        for (int i = 1; i < 4; i++) canvas.DrawLine(0, i * 180, 1280, i * 180, thin);
        Compass(canvas, 1150, 560, 74);
        foreach (var (who, x, y, size) in new[] { ("🐋", 245f, 585f, 104f), ("🐙", 870, 590, 84), ("🐬", 985, 118, 62), ("🐢", 985, 655, 50) }) Swim(canvas, who, x, y, size);
    }

    /// <summary>Half of it is under water.</summary>
    static void Swim(SKCanvas canvas, string who, float x, float y, float size)
    {
        using var animal = Emoji.Read(Emoji.File(who)!);
        canvas.Save();
        canvas.ClipRect(SKRect.Create(x - size, y - size, size * 2, size * 1.22f));
        canvas.DrawImage(animal, SKRect.Create(x - size / 2, y - size / 2, size, size), new SKSamplingOptions(SKCubicResampler.Mitchell));
        canvas.Restore();
        using var ring = Stroke(foam.Fade(.75f), 3);
        canvas.DrawOval(x, y + size * .24f, size * .56f, size * .1f, ring);
        using var wide = Stroke(foam.Fade(.35f), 2);
        canvas.DrawOval(x, y + size * .26f, size * .76f, size * .16f, wide);
    }

    static void Compass(SKCanvas canvas, float x, float y, float radius)
    {
        using var ring = Stroke(foam.Fade(.6f), 3);
        canvas.DrawCircle(x, y, radius * .72f, ring);
        for (int i = 0; i < 8; i++)
        {
            float turn = i * MathF.PI / 4, length = i % 2 == 0 ? radius : radius * .55f;
            SKPoint At(float angle, float away) => new(x + MathF.Sin(angle) * away, y - MathF.Cos(angle) * away);
            foreach (int side in new[] { -1, 1 })
            {
                using var half = new SKPathBuilder();
                half.AddPoly([new(x, y), At(turn, length), At(turn + side * .39f, radius * .24f)]);
                using var fill = new SKPaint { IsAntialias = true, Color = side < 0 ? foam.Fade(.85f) : ink.Fade(.55f) };
                canvas.DrawPath(half.Detach(), fill);
            }
        }
    }

    static SKPaint Stroke(SKColor color, float width) => new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, Color = color };

    /// <summary>A dotted line as sailors draw it, from one island to the next.</summary>
    static byte[] Route(int width, int height, SKPoint from, SKPoint over, SKPoint and, SKPoint to) => Picture(width * 2, height * 2, canvas =>
    {
        canvas.Scale(2);
        using var curve = new SKPathBuilder();
        curve.MoveTo(from);
        curve.CubicTo(over, and, to);
        using var way = curve.Detach();
        using var shade = Stroke(ink.Fade(.5f), 6);
        using var dots = Stroke(foam, 5);
        shade.PathEffect = dots.PathEffect = SKPathEffect.CreateDash([2, 13], 0);
        canvas.Translate(0, 1.5f);
        canvas.DrawPath(way, shade);
        canvas.Translate(0, -1.5f);
        canvas.DrawPath(way, dots);
    });

    /// <summary>A paper streamer in the middle of the picture; the name stands on it.</summary>
    static void NamePlate(SKCanvas canvas)
    {
        canvas.Scale(2);
        var brush = new Brush(canvas);
        brush.Raised(Shape.Area(34, 64, 212, 38), 15, Palette.Parchment, 3);
    }

    // ---- the way ----

    /// <summary>A clear morning: the sun is just up, and ahead lies something blue.</summary>
    static void Morning(SKCanvas canvas)
    {
        const float Horizon = Height * .56f;
        using (var sky = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, Horizon), [Palette.Rgb(0x6EC4EE), Palette.Rgb(0xBFE9F5), Palette.Rgb(0xFFE9C2)], [0, .55f, 1], SKShaderTileMode.Clamp) }) canvas.DrawRect(0, 0, Width, Horizon, sky);
        using (var sun = new SKPaint { Shader = SKShader.CreateRadialGradient(new(1340, Horizon - 90), 620, [Palette.Rgb(0xFFF8DC).Fade(.95f), Palette.Rgb(0xFFE6A8).Fade(.35f), SKColors.Transparent], [0, .28f, 1], SKShaderTileMode.Clamp) }) canvas.DrawRect(0, 0, Width, Horizon, sun);
        using (var disc = new SKPaint { IsAntialias = true, Color = Palette.Rgb(0xFFFBEA) }) canvas.DrawCircle(1340, Horizon - 90, 58, disc);
        foreach (var (x, y, size) in new[] { (300f, 190f, 1.25f), (820, 120, .7f), (1660, 230, 1.1f), (1080, 300, .5f), (90, 400, .6f) }) Cloud(canvas, x, y, size);
        Far(canvas, 1500, Horizon, 330, 95, Palette.Rgb(0x9CCBD8));
        Far(canvas, 1690, Horizon, 220, 60, Palette.Rgb(0xAFD8E0));
        Far(canvas, 240, Horizon, 190, 38, Palette.Rgb(0xBBDFE6));

        using (var sea = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, Horizon), new(0, Height), [Palette.Rgb(0xA9E4E8), Palette.Rgb(0x4FBBD8), Palette.Rgb(0x2790BC)], [0, .35f, 1], SKShaderTileMode.Clamp) }) canvas.DrawRect(0, Horizon, Width, Height - Horizon, sea);
        var random = new Random(3);
        for (int i = 0; i < 420; i++)
        {
            float near = MathF.Pow((float)random.NextDouble(), 1.7f), y = Horizon + 6 + near * (Height - Horizon), x = random.Next(Width), length = 14 + near * 130;
            bool isGlitter = MathF.Abs(x - 1340) < 60 + near * 260;
            using var crest = Stroke((isGlitter ? Palette.Rgb(0xFFF3CF) : foam).Fade(isGlitter ? .65f : .14f + near * .16f), 1.5f + near * 5);
            using var wave = new SKPathBuilder();
            wave.MoveTo(x - length, y);
            wave.QuadTo(x, y - length * .09f, x + length, y);
            canvas.DrawPath(wave.Detach(), crest);
        }
    }

    static void Cloud(SKCanvas canvas, float x, float y, float size)
    {
        foreach (var (dx, dy, radius) in new[] { (-120f, 24f, 40f), (-62, -4, 62), (16, -26, 78), (92, 6, 56), (150, 28, 34), (10, 26, 60) })
        {
            using var puff = new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, y - 90 * size), new(0, y + 80 * size), [Palette.White, Palette.Rgb(0xFBE9DC)], SKShaderTileMode.Clamp) };
            canvas.DrawCircle(x + dx * size, y + dy * size, radius * size, puff);
        }
    }

    /// <summary>Land on the horizon, with a wisp of mist before it.</summary>
    static void Far(SKCanvas canvas, float x, float y, float width, float height, SKColor color)
    {
        using var hills = new SKPathBuilder();
        hills.MoveTo(x - width, y);
        hills.CubicTo(x - width * .7f, y - height * .4f, x - width * .5f, y - height * 1.1f, x - width * .15f, y - height * .85f);
        hills.CubicTo(x + width * .1f, y - height * .65f, x + width * .25f, y - height * 1.5f, x + width * .5f, y - height * .7f);
        hills.CubicTo(x + width * .7f, y - height * .3f, x + width * .85f, y - height * .2f, x + width, y);
        using var fill = new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, y - height), new(0, y), [color, color.Mix(Palette.Rgb(0xFFF1D8), .75f)], SKShaderTileMode.Clamp) };
        canvas.DrawPath(hills.Detach(), fill);
    }

    static Func<byte[]> Boat(Func<Shapes> boat) => () =>
    {
        const int Size = 640;
        var target = new Vector3(0, 1.15f, 0);
        var forward = new Camera(default, 315, 9, 30, 1).Forward;
        var picture = new Snapshot(Size, Size, new(target - forward * 8.2f, 315, 9, 30, 1));
        picture.AddAlone(Shapes.Finely(boat));
        return picture.Png();
    };

    // ---- places ----

    /// <summary>A handful of a place on a round piece of land.</summary>
    static Func<byte[]> Place(params (string Model, float X, float Z, float Turn, float Scale)[] things) => Place(Paint.Grass, things);

    static Func<byte[]> Place(Paint ground, params (string Model, float X, float Z, float Turn, float Scale)[] things) =>
        Place(ground, Array.ConvertAll(things, thing => (World.Find(thing.Model), thing.X, thing.Z, thing.Turn, thing.Scale)));

    static Func<byte[]> Place(Paint ground, (Func<Shapes> Model, float X, float Z, float Turn, float Scale)[] things) => () =>
    {
        var forward = new Camera(default, 315, 27, 30, 1).Forward;
        var picture = new Snapshot(PlacePicture, PlacePicture, new(new Vector3(0, .75f, 0) - forward * 12.2f, 315, 27, 30, 1));
        var land = new Shapes();
        land.Cylinder(Paint.Sand, new(0, -.34f, 0), 3, .3f, .12f, 2.75f, sides: 40);
        land.Cylinder(ground, new(0, -.16f, 0), 2.7f, .3f, .12f, 2.55f, sides: 40);
        picture.Add(land);
        foreach (var (model, x, z, turn, scale) in things) picture.Add(Shapes.Finely(model), new(x, 0, z), turn, scale);
        return picture.Png();
    };

    static void Unknown(SKCanvas canvas)
    {
        canvas.Scale(PlacePicture / 155f);
        foreach (var (x, y, radius) in new[] { (46f, 92f, 28f), (80, 76, 38), (112, 92, 28), (66, 104, 26), (96, 106, 26) })
        {
            using var puff = new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, 40), new(0, 130), [Palette.White, Palette.Rgb(0xC9E4EF)], SKShaderTileMode.Clamp) };
            canvas.DrawCircle(x, y, radius, puff);
        }
        using var font = new SKFont(SKTypeface.FromStream(new MemoryStream(Fonts.Read("Tahoma-Bold-Ex.otf"))), 54);
        using var text = new SKPaint { IsAntialias = true, Color = ink.Fade(.75f) };
        canvas.DrawText("?", 79, 108, SKTextAlign.Center, font, text);
    }
}
