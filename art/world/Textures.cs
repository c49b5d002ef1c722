using SkiaSharp;

namespace larkmoor.art.world;

/// <summary>The few pictures that lie on the ground: under things without a shadow or a patch of soil of their own.</summary>
static class Textures
{
    const int Size = 128;

    public static IEnumerable<Asset> Assets() =>
    [
        new("gfx/3d_models/textures_embed/base_object_shadow.png", () => Picture((x, y) => new(new(.05f, .16f, .2f), .42f * Soft(x, y, .62f, 0)))),
        new("gfx/3d_models/textures_embed/dirt.png", () => Picture((x, y) => new(Dirt(x, y), 1))),
        new("gfx/3d_models/textures_embed/dirt_mask.png", () => Picture((x, y) => new(Vector3.One, Soft(x, y, .22f, .05f)))),
    ];

    /// <summary>1 in the middle of a square with round corners, 0 at its rim.</summary>
    static float Soft(float x, float y, float edge, float uneven)
    {
        float away = MathF.Pow(MathF.Pow(MathF.Abs(x * 2 - 1), 3) + MathF.Pow(MathF.Abs(y * 2 - 1), 3), 1 / 3f);
        float angle = MathF.Atan2(y - .5f, x - .5f);
        away += uneven * (MathF.Sin(angle * 5 + 1) + MathF.Sin(angle * 9));
        float way = Math.Clamp((.97f - away) / edge, 0, 1);
        return way * way * (3 - 2 * way);
    }

    /// <summary>Soft clods that go on without a seam when the picture is repeated.</summary>
    static Vector3 Dirt(float x, float y)
    {
        float Wave(int across, int along, float shift) => MathF.Sin((across * x + along * y) * MathF.Tau + shift);
        float clods = Wave(3, 1, Wave(1, 2, 0)) + Wave(-2, 3, 2 + Wave(2, -1, 1)) + .5f * Wave(5, 4, 1);
        return Vector3.Lerp(Paint.Soil.High, Paint.Dirt.Low, Math.Clamp(.5f + .2f * clods, 0, 1)) * 1.02f;
    }

    /// <summary>Asks for the colour and the opacity of every point, from 0 to 1 to the right and down.</summary>
    internal static byte[] Picture(Func<float, float, (Vector3 Color, float Alpha)> paint, int size = Size)
    {
        byte[] pixels = new byte[size * size * 4];
        for (int i = 0; i < size * size; i++)
        {
            var (color, alpha) = paint((i % size + .5f) / size, (i / size + .5f) / size);
            for (int part = 0; part < 3; part++) pixels[i * 4 + part] = (byte)(Math.Clamp(color[part], 0, 1) * 255 + .5f);
            pixels[i * 4 + 3] = (byte)(Math.Clamp(alpha, 0, 1) * 255 + .5f);
        }
        using var image = SKImage.FromPixelCopy(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul), pixels);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
