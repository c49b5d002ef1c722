using SkiaSharp;

namespace larkmoor.art.ui;

/// <summary>A plain meadow that stands in for the 3D farm behind the mock screens.</summary>
public static class Backdrop
{
    public static readonly SKColor Grass = Palette.Rgb(0x8CC84B);

    public static Picture Farm() => new("farm", 1280, 720, 0, brush =>
    {
        brush.Fill(Shape.Box(Shape.Area(-8, -8, 1296, 736)), Grass.Mix(Palette.White, 0.12f), Grass.Mix(Palette.Night, 0.1f));
        for (var y = 0; y <= 720; y += 64)
            for (var x = 0; x <= 1280; x += 128)
                brush.Fill(Shape.Polygon(1, new(x - 64, y), new(x, y - 32), new(x + 64, y), new(x, y + 32)), Palette.White.Fade(0.07f));
        brush.Glow(360, 120, 800, Palette.White.Fade(0.16f));
    });
}
