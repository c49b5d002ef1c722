using larkmoor.art.icons;
using larkmoor.art.world;
using SkiaSharp;
using tamvik;

namespace larkmoor.art.ui;

/// <summary>
/// The evening on which the great lamp burns again: the whole village from behind, the tower, the sea, and the fog on it. The game lays
/// these pictures over each other and moves them.
/// </summary>
static class LampFilm
{
    const int Width = 1600, Height = 900, FogHeight = 330, BeamLength = 1500, BeamWidth = 190, Spark = 180;

    const float Yaw = 315, Pitch = .5f, FieldOfView = 30, Horizon = 435;

    static readonly Vector3 tower = Place(6.1f, 8) + Vector3.UnitY * .95f;
    static readonly Camera camera = new(Place(0, 0) + Vector3.UnitY * 3.2f - new Camera(default, Yaw, Pitch, FieldOfView, 1).Forward * 16, Yaw, Pitch, FieldOfView, (float)Width / Height);

    /// <summary>Where the lamp stands in the picture.</summary>
    static readonly SKPoint lamp = Seen(tower + Vector3.UnitY * 3.55f * TowerSize);

    const float TowerSize = 1.5f;

    /// <summary>Who has come, where he stands, and where he looks.</summary>
    static readonly (string Name, float Right, float Back, float Turn)[] people =
    [
        ("guide", -.55f, .9f, 172), ("cousin", .3f, 1.1f, 186), ("baker", -1.75f, .5f, 150), ("tinkerer", 1.35f, .7f, 170), ("archeologist", 2.3f, 1.5f, 176), ("host", -3.1f, 1.2f, 160),
        ("traveller", 3.35f, .8f, 196), ("skipper", -4.55f, 5.4f, 190), ("rosalind", -4.2f, .3f, 150), ("ambrose", -5.4f, 1.3f, 165), ("nora", 4.5f, 1.6f, 190), ("bramble", -6.6f, .6f, 150), ("kit", .95f, -.55f, 165), ("kat", -.2f, -.6f, 185), ("wenzel", 5.6f, .7f, 200),
    ];

    static readonly (string Model, float Right, float Back, float Turn, float Size)[] things =
    [
        ("landing_pier", -4.6f, 7.4f, 225, 1.15f), ("boat", -2.1f, 8.2f, 40, 1.3f), ("sail_boat", -9.2f, 13, 60, 1.2f), ("bench_1", 4.1f, 4.6f, 30, 1.2f), ("stone_3", 8.6f, 8.6f, 40, 2.2f), ("stone_2", 3.4f, 7.6f, 0, 1.5f), ("stone_3", 9.9f, 6, 90, 2.4f),
        ("pine_3", 10.6f, 3.4f, 0, 1.7f), ("pine_2", 9.5f, 1.7f, 40, 1.5f), ("tree_3", -9.8f, 1.2f, 0, 1.6f), ("birch_3", -8.5f, 2.6f, 0, 1.4f), ("bush_2", 8.1f, .4f, 0, 1.3f), ("bush_3", -8.2f, -.6f, 0, 1.2f), ("reed_2", -7.1f, 3.7f, 0, 1.3f), ("reed_3", .9f, 3.9f, 0, 1.1f),
        ("barrel_1", -3.1f, 2.9f, 0, 1.1f), ("wheelbarrow_1", -1.3f, 2.3f, 150, 1.3f), ("goat", 2.9f, -.4f, 170, 1.1f), ("lamp_1", 3.2f, 3.4f, 0, 1.2f), ("lamp_1", -3.3f, 4.1f, 0, 1.2f),
    ];

    /// <summary>Found beforehand, so that a new model elsewhere doesn't paint them anew.</summary>
    static Dictionary<string, Func<Shapes>> Models => World.Find(things.Select(thing => thing.Model).Append("lighthouse"));

    public static IEnumerable<Asset> Assets() => Layers(Models).Select(layer => new Asset($"kelvarn/items/films/lamp_{layer.Name}.png", () => Encode(layer.Paint)) { Alone = true });

    static (string Name, Func<SKImage> Paint)[] Layers(Dictionary<string, Func<Shapes>> models) =>
        [("sea", Sea), ("shore", () => Evening(models)), ("light", () => Light(models)), ("fog", Fog), ("beam", Beam), ("answer", Answer)];

    /// <summary>All layers as files, and how they look together when the lamp burns.</summary>
    public static int Save(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var layer in Assets()) File.WriteAllBytes(Path.Combine(folder, Path.GetFileNameWithoutExtension(layer.File) + ".webp"), layer.Make());
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        foreach (var (_, paint) in Layers(Models).Take(3))
        {
            using var layer = paint();
            surface.Canvas.DrawImage(layer, 0, 0, SKSamplingOptions.Default);
        }
        using var whole = surface.Snapshot();
        File.WriteAllBytes(Path.Combine(folder, "whole.png"), whole.Encode().ToArray());
        return 0;
    }

    static byte[] Encode(Func<SKImage> paint)
    {
        using var picture = paint();
        return picture.Encode(SKEncodedImageFormat.Webp, 98).ToArray();
    }

    // ---- the shore ----

    static SKImage Shore(Dictionary<string, Func<Shapes>> models)
    {
        var picture = new Snapshot(Width, Height, camera, 2);
        picture.Ground(Land());
        picture.Add(Shapes.Finely(models["lighthouse"]), tower, 20, TowerSize);
        foreach (var (name, right, back, turn, size) in things) picture.Add(Shapes.Finely(models[name]), Place(right, back) + Vector3.UnitY * (back > 7 && right < 0 ? -.05f : Rise(right, back)), turn, size);
        foreach (var (name, right, back, turn) in people) picture.Add(Characters.Of(name), Place(right, back) + Vector3.UnitY * (name == "skipper" ? .1f : Rise(right, back)), turn, name is "kit" or "kat" ? 1.05f : 1.35f);
        return SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), picture.Pixels());
    }

    static Vector3 Place(float right, float back) => new((right - back) * .7071f, 0, (right + back) * .7071f);

    static SKPoint Seen(Vector3 at)
    {
        var point = camera.ToPicture(at, new(Width, Height));
        return new(point.X, Height - point.Y);
    }

    /// <summary>How far the land is above the water: a beach, and to the right of it the cape with the tower.</summary>
    static float Rise(float right, float back)
    {
        float cape = Smooth(2.2f, 5.2f, right), shore = float.Lerp(3.6f + .4f * MathF.Sin(right * .8f), 11, cape);
        return Math.Clamp((shore - back) * .35f, -.5f, .12f + .85f * cape * Smooth(2, 6, back));
    }

    static float Smooth(float from, float to, float value)
    {
        float way = Math.Clamp((value - from) / (to - from), 0, 1);
        return way * way * (3 - 2 * way);
    }

    static Shapes Land()
    {
        const int Across = 180, Deep = 130;
        var ground = new Shapes();
        for (int row = 0; row <= Deep; row++)
            for (int column = 0; column <= Across; column++)
            {
                float right = (column / (float)Across - .5f) * 34, back = -9 + row / (float)Deep * 22, rise = Rise(right, back);
                float lush = .5f + .5f * MathF.Sin(right * .9f + MathF.Sin(back * .8f)) * MathF.Sin(back * .7f);
                var color = Vector3.Lerp(world.Paint.Sand.High, Vector3.Lerp(world.Paint.GrassDark.High, world.Paint.Grass.High, lush), Smooth(.02f, .11f, rise));
                ground.Corners.Add(new(Place(right, back) + Vector3.UnitY * rise, Vector3.UnitY, color, 0, 0));
            }
        for (int row = 0; row < Deep; row++)
            for (int column = 0; column < Across; column++)
            {
                int at = row * (Across + 1) + column, above = at + Across + 1;
                if (ground.Corners[at].Position.Y > -.3f || ground.Corners[above + 1].Position.Y > -.3f) ground.Triangles.AddRange([at, above, above + 1, at, above + 1, at + 1]);
            }
        return ground;
    }

    // ---- the evening ----

    static SKImage Sea()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        var canvas = surface.Canvas;
        Fill(canvas, 0, Horizon, [Palette.Rgb(0x141B45), Palette.Rgb(0x35397C), Palette.Rgb(0x8A5C92), Palette.Rgb(0xF0956E), Palette.Rgb(0xFFC98C)], [0, .42f, .74f, .94f, 1]);
        var random = new Random(11);
        for (int i = 0; i < 170; i++)
        {
            float high = MathF.Pow(random.NextSingle(), 1.5f);
            using var star = new SKPaint { IsAntialias = true, Color = Palette.Rgb(0xFFF4DC).Fade((1 - high) * (.35f + .6f * random.NextSingle())) };
            canvas.DrawCircle(random.Next(Width), high * Horizon * .8f, .7f + 1.3f * random.NextSingle(), star);
        }
        Fill(canvas, Horizon, Height, [Palette.Rgb(0xE79A80), Palette.Rgb(0x7A5F96), Palette.Rgb(0x36437F), Palette.Rgb(0x1B2757)], [0, .1f, .34f, 1]);
        Ripples(canvas, Palette.Rgb(0xFFB48C), (_, near) => .07f + .16f * (1 - near));
        return surface.Snapshot();
    }

    static SKImage Evening(Dictionary<string, Func<Shapes>> models)
    {
        using var shore = Shore(models);
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        Draw(surface.Canvas, shore, .34f, .38f, .66f);
        return surface.Snapshot();
    }

    /// <summary>What the burning lamp adds: its glow, a way over the water, and the colours of whatever stands near it.</summary>
    static SKImage Light(Dictionary<string, Func<Shapes>> models)
    {
        using var shore = Shore(models);
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        var canvas = surface.Canvas;
        Ripples(canvas, Palette.Rgb(0xFFE3A0), (x, near) => .75f * MathF.Exp(-MathF.Pow((x - (lamp.X - 330 - near * 120)) / (120 + near * 320), 2)));
        using (var land = new SKPaint { BlendMode = SKBlendMode.DstOut }) canvas.DrawImage(shore, 0, 0, SKSamplingOptions.Default, land);
        Glow(canvas, lamp, 480, Palette.Rgb(0xFF9C48), .42f);
        foreach (var (x, y, radius, strength) in new[] { (lamp.X, lamp.Y + 300, 820f, .85f), (lamp.X, lamp.Y, 210, 1) })
        {
            canvas.SaveLayer();
            Draw(canvas, shore, 1.08f, .86f, .58f);
            using var reach = new SKPaint { BlendMode = SKBlendMode.DstIn, Shader = SKShader.CreateRadialGradient(new(x, y), radius, [SKColors.White.Fade(strength), SKColors.White.Fade(strength * .45f), SKColors.Transparent], [0, .45f, 1], SKShaderTileMode.Clamp) };
            canvas.DrawPaint(reach);
            canvas.Restore();
        }
        Glow(canvas, lamp, 170, Palette.Rgb(0xFFD27C), .9f);
        Glow(canvas, lamp, 62, Palette.Rgb(0xFFF6D8), 1);
        Glow(canvas, lamp, 34, SKColors.White, 1);
        return surface.Snapshot();
    }

    static void Fill(SKCanvas canvas, float top, float bottom, SKColor[] colors, float[] places)
    {
        using var paint = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colors, places, SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, top, Width, bottom - top, paint);
    }

    /// <param name="strength">Of the light on a wave: by its place, and by how near it is.</param>
    static void Ripples(SKCanvas canvas, SKColor color, Func<float, float, float> strength)
    {
        var random = new Random(3);
        for (int i = 0; i < 900; i++)
        {
            float near = MathF.Pow(random.NextSingle(), 1.8f), y = Horizon + 3 + near * 360, x = random.Next(Width), wide = 14 + near * 90;
            using var wave = new SKPaint { IsAntialias = true, Color = color.Fade(strength(x, near) * random.NextSingle()) };
            canvas.DrawOval(x, y, wide / 2, .8f + near * 1.7f, wave);
        }
    }

    static void Draw(SKCanvas canvas, SKImage shore, float red, float green, float blue)
    {
        using var light = new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix([red, 0, 0, 0, 0, 0, green, 0, 0, 0, 0, 0, blue, 0, 0, 0, 0, 0, 1, 0]) };
        canvas.DrawImage(shore, 0, 0, SKSamplingOptions.Default, light);
    }

    static void Glow(SKCanvas canvas, SKPoint at, float radius, SKColor color, float strength)
    {
        using var glow = new SKPaint { BlendMode = SKBlendMode.Screen, Shader = SKShader.CreateRadialGradient(at, radius, [color.Fade(strength), color.Fade(strength * .3f), SKColors.Transparent], [0, .35f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawCircle(at, radius, glow);
    }

    // ---- what moves ----

    /// <summary>The Hush: soft and white, as long as the horizon.</summary>
    static SKImage Fog()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, FogHeight));
        var random = new Random(5);
        for (int i = 0; i < 150; i++)
        {
            float x = random.Next(-100, Width + 100), low = random.NextSingle(), y = FogHeight * (.45f + .22f * low) - 26 * MathF.Sin(x * .006f), radius = 45 + 75 * random.NextSingle();
            using var puff = new SKPaint { Shader = SKShader.CreateRadialGradient(new(x, y), radius, [Palette.Rgb(0xD9CDE8).Mix(Palette.Rgb(0xFFD9C4), low).Fade(.34f), Palette.Rgb(0xC9BEE2).Fade(0)], SKShaderTileMode.Clamp) };
            surface.Canvas.Save();
            surface.Canvas.Scale(1.9f, .8f, x, y);
            surface.Canvas.DrawCircle(x, y, radius, puff);
            surface.Canvas.Restore();
        }
        return surface.Snapshot();
    }

    /// <summary>To the left, from the lamp in its right end.</summary>
    static SKImage Beam()
    {
        using var surface = SKSurface.Create(new SKImageInfo(BeamLength, BeamWidth));
        for (int i = 1; i <= 12; i++)
        {
            float half = BeamWidth / 2f * i / 12;
            using var outline = new SKPathBuilder();
            outline.MoveTo(BeamLength, BeamWidth / 2f);
            outline.LineTo(0, BeamWidth / 2f - half);
            outline.LineTo(0, BeamWidth / 2f + half);
            using var path = outline.Detach();
            using var ray = new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(BeamLength, 0), new(0, 0), [Palette.Rgb(0xFFF0C0).Fade(.1f), Palette.Rgb(0xFFE6A8).Fade(.05f), Palette.Rgb(0xFFE6A8).Fade(0)], [0, .5f, 1], SKShaderTileMode.Clamp) };
            surface.Canvas.DrawPath(path, ray);
        }
        return surface.Snapshot();
    }

    /// <summary>A light beyond the horizon, and what the sea makes of it.</summary>
    static SKImage Answer()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Spark, Spark));
        var middle = new SKPoint(Spark / 2f, Spark / 2f);
        Glow(surface.Canvas, middle, Spark / 2f, Palette.Rgb(0xFFD27A), .85f);
        Glow(surface.Canvas, middle, 34, Palette.Rgb(0xFFF3C8), 1);
        Glow(surface.Canvas, middle, 17, SKColors.White, 1);
        for (int i = 0; i < 9; i++)
        {
            using var wave = new SKPaint { IsAntialias = true, Color = Palette.Rgb(0xFFE6AC).Fade(.7f - i * .07f) };
            surface.Canvas.DrawOval(middle.X + (i % 2 == 0 ? 2 : -2), middle.Y + 9 + i * 7, 7 + i * .8f, 1.5f, wave);
        }
        return surface.Snapshot();
    }
}
