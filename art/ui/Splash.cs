using larkmoor.art.icons;
using larkmoor.art.world;
using SkiaSharp;
using tamvik;

namespace larkmoor.art.ui;

/// <summary>What the player sees while the game loads: the farm itself, early on a summer day, with its name in the sky.</summary>
static class Splash
{
    public const int Width = 1920, Height = 1080;

    const int IllustrationWidth = 1370, IllustrationHeight = 944;

    const float Yaw = 315, Pitch = 10, FieldOfView = 30;

    static readonly SKColor skyTop = Palette.Rgb(0x4DB5F0), skyLow = Palette.Rgb(0xFFF3D0), haze = Palette.Rgb(0xCDEBC0);

    /// <summary>What stands on the farm: so far to the right, so far back.</summary>
    static readonly (string Model, float Right, float Back, float Turn, float Size)[] things =
    [
        ("farmhouse", -4.6f, 4.2f, 0, 1.15f), ("barn", 6.2f, 6.5f, 10, 1.1f), ("well", 1.3f, 9, 0, 1.1f), ("pine_2", 1.6f, 24, 0, 1.5f), ("tree_3", 3.6f, 23, 30, 1.5f),
        ("apple_tree_03", -8, 0, 0, 1.5f), ("cherry_tree_03", -7.4f, 7, 0, 1.3f), ("tree_3", 10.5f, 5, 0, 1.5f), ("tree_2", 9.2f, 9.5f, 80, 1.5f), ("birch_3", -10.5f, 5, 0, 1.5f),
        ("pine_3", -4, 19, 0, 1.6f), ("pine_2", -5.8f, 18, 0, 1.6f), ("tree_3", -12, 13, 0, 1.6f), ("tree_3", 13, 15, 0, 1.7f), ("pine_3", 8, 19, 0, 1.7f), ("tree_2", 6, 21, 0, 1.5f), ("birch_2", -9, 19, 0, 1.5f),
        ("wheat_2", 1.5f, 1.9f, 45, 1), ("wheat_2", 2.5f, 1.9f, 45, 1), ("wheat_2", 3.5f, 1.9f, 45, 1), ("wheat_2", 4.5f, 1.9f, 45, 1),
        ("pumpkin_2", 2, .85f, 45, 1), ("tomato_2", 3, .85f, 45, 1), ("carrot_2", 4, .85f, 45, 1), ("corn_2", 5, .85f, 45, 1),
        ("cow", 7.6f, 1.1f, 150, 1.15f), ("sheep", 6.3f, 2.7f, 60, 1.1f), ("chicken", -2.6f, -.9f, 60, 1.1f), ("chicken", -1.9f, -.4f, 200, 1), ("chicken_baby", -2.2f, -1.4f, 110, 1.2f), ("pig", -6.2f, -.2f, 20, 1.1f),
        ("hay_bale_1", 7.6f, 4.3f, 30, 1.2f), ("barrel_1", -2.4f, 2.9f, 0, 1.1f), ("wheelbarrow_1", -.4f, 1.6f, 160, 1.2f), ("mailbox_1", -2.1f, 1.2f, 0, 1.2f), ("flower_bed_1", -5.4f, 1.9f, 45, 1.1f), ("flower_bed_2", -4, 1.9f, 45, 1.1f),
        ("bush_2", -9.8f, -1.4f, 0, 1.2f), ("flowers_3", -8.2f, -1.8f, 0, 1.3f), ("flowers_1", 8.9f, -.9f, 0, 1.4f), ("bush_3", 9.6f, -1.7f, 0, 1.3f), ("stone_2", 8.6f, -2, 40, .8f), ("grass_3", 5.6f, -1.8f, 0, 1.1f), ("grass_2", -4.6f, -2, 0, 1.1f), ("flowers_1", -6.6f, -3.4f, 30, 1.2f), ("flowers_2", 6.9f, -3.2f, 0, 1.2f), ("flowers_3", 2.4f, -2.6f, 0, 1),
    ];

    static Dictionary<string, Func<Shapes>> Models => World.Find(things.Select(thing => thing.Model));

    public static IEnumerable<Asset> Assets() => Assets(Models);

    static IEnumerable<Asset> Assets(Dictionary<string, Func<Shapes>> models) =>
    [
        new("kelvarn/gui/gui_loader_pack8/loader_2023_august.png", () => Encode(Picture(models))),
        new("kelvarn/items/relics/supper_logo.png", () => Encode(Logo.Relics().Draw())),
        new("kelvarn/gui/gui_loader_pack1/logo.png", () => Encode(Logo.Sign().Draw())),
        // What stands behind great quests that have no picture of their own.
        new("kelvarn/items/events/events-base.png", () => Encode(Illustration(models))) { Alone = true },
    ];

    static byte[] Encode(SKImage image) => image.Encode(SKEncodedImageFormat.Webp, 90).ToArray();

    public static SKImage Picture() => Picture(Models);

    static SKImage Picture(Dictionary<string, Func<Shapes>> models)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        PaintOn(surface.Canvas, models);
        using var logo = Logo.Sign().Draw();
        surface.Canvas.DrawImage(logo, SKRect.Create(Width / 2 - 400, -20, 800, 800f * logo.Height / logo.Width), new SKSamplingOptions(SKCubicResampler.Mitchell));
        return surface.Snapshot();
    }

    /// <summary>The middle of it, without the name.</summary>
    static SKImage Illustration(Dictionary<string, Func<Shapes>> models)
    {
        using var surface = SKSurface.Create(new SKImageInfo(IllustrationWidth, IllustrationHeight));
        surface.Canvas.Translate((IllustrationWidth - Width) / 2f, IllustrationHeight - Height);
        PaintOn(surface.Canvas, models);
        return surface.Snapshot();
    }

    static void PaintOn(SKCanvas canvas, Dictionary<string, Func<Shapes>> models)
    {
        Sky(canvas);
        using (var farm = SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), Farm(models).Pixels())) canvas.DrawImage(farm, 0, 0, SKSamplingOptions.Default);
        using (var light = new SKPaint { Shader = SKShader.CreateRadialGradient(new(Width * .16f, 0), Width * .8f, [Palette.Rgb(0xFFF6C8).Fade(.26f), SKColors.Transparent], SKShaderTileMode.Clamp) }) canvas.DrawPaint(light);
    }

    static void Sky(SKCanvas canvas)
    {
        using (var sky = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, Height * .58f), [skyTop, Palette.Rgb(0xA5E0FA), skyLow], [0, .6f, 1], SKShaderTileMode.Clamp) }) canvas.DrawPaint(sky);
        foreach (var (x, y, size) in new[] { (250f, 250f, 1f), (1640, 300, 1.15f), (1180, 420, .6f), (640, 430, .5f) })
            foreach (var (dx, dy, radius) in new[] { (-95f, 22f, 44f), (-40, -8, 62), (35, -18, 70), (100, 18, 48), (0, 30, 55) })
            {
                using var cloud = new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, y - 70 * size), new(0, y + 80 * size), [Palette.White, Palette.Rgb(0xD8EEFA)], SKShaderTileMode.Clamp) };
                canvas.DrawCircle(x + dx * size, y + dy * size, radius * size, cloud);
            }
    }

    static Snapshot Farm(Dictionary<string, Func<Shapes>> models)
    {
        var target = Place(0, 0) + Vector3.UnitY * 2.35f;
        var forward = new Camera(default, Yaw, Pitch, FieldOfView, 1).Forward;
        var picture = new Snapshot(Width, Height, new(target - forward * 16, Yaw, Pitch, FieldOfView, (float)Width / Height), 2);
        picture.Ground(Meadow());
        foreach (var (name, right, back, turn, size) in things)
        {
            if (name is "wheat_2" or "pumpkin_2" or "tomato_2" or "carrot_2" or "corn_2") picture.Add(Crops.Bed(), Place(right, back), turn);
            picture.Add(Shapes.Finely(models[name]), Place(right, back), turn, size);
        }
        picture.Add(Characters.Person("female_body", "female_blond_hair", "female_striped_shirt", "female_brown_trousers", "female_red_boots", "watering_can").At("water", .45f), Place(.35f, .1f), -20, 1.35f);
        picture.Add(Characters.Person("male_body", "male_black_hair", "male_sunday_shirt", "male_garden_dungarees", "male_work_boots", "hammer").At("idle", .2f), Place(-3.4f, 1.1f), 40, 1.3f);
        return picture;
    }

    /// <summary>A place as the camera sees it: so far to the right, so far back.</summary>
    static Vector3 Place(float right, float back) => new((right - back) * .7071f, 0, (right + back) * .7071f);

    /// <summary>Rolling grass with a path to the house; the farther away, the more it fades into the air.</summary>
    static Shapes Meadow()
    {
        const int Across = 150, Deep = 130;
        var ground = new Shapes();
        for (int row = 0; row <= Deep; row++)
            for (int column = 0; column <= Across; column++)
            {
                float back = -7 + MathF.Pow(row / (float)Deep, 2) * 75, right = (column / (float)Across - .5f) * (26 + (back + 7) * 1.35f);
                float rise = MathF.Max(0, back - 22) / 20, hill = rise * (1.1f + .8f * MathF.Sin(right * .16f + 1) + .5f * MathF.Sin(right * .37f + back * .1f));
                float path = MathF.Abs(right - (-2.6f + 1.9f * MathF.Sin(back * .55f + .6f) * MathF.Min(1, (back + 7) / 9))) - .55f;
                var grass = Vector3.Lerp(Grass(Paint.GrassDark), Grass(Paint.Grass), .5f + .5f * MathF.Sin(right * .9f + MathF.Sin(back * .8f)) * MathF.Sin(back * .7f));
                if (back < 5) grass = Vector3.Lerp(Grass(Paint.Dirt), grass, Math.Clamp(path * 4 + .5f, 0, 1));
                var far = new Vector3(haze.Red, haze.Green, haze.Blue) / 255;
                ground.Corners.Add(new(Place(right, back) + Vector3.UnitY * hill, Vector3.UnitY, Vector3.Lerp(grass, far, Math.Clamp((back - 16) / 60, 0, .75f)), 0, 0));
            }
        for (int row = 0; row < Deep; row++)
            for (int column = 0; column < Across; column++)
            {
                int at = row * (Across + 1) + column, above = at + Across + 1;
                ground.Triangles.AddRange([at, above, above + 1, at, above + 1, at + 1]);
            }
        return ground;

        static Vector3 Grass(Paint paint) => paint.High;
    }
}
