using larkmoor.art.world;
using SkiaSharp;
using static larkmoor.art.ui.Palette;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>What the winter park shows of itself elsewhere.</summary>
static class ParkPictures
{
    const float Width = 360, Height = 390;

    static readonly SKColor night = Rgb(0x3A4190), evening = Rgb(0xB6A5E8), snow = Rgb(0xEEF3FF), shade = Rgb(0x9FAEE6), lamplight = Rgb(0xFFD27A);

    /// <summary>On the menu of games: a house with a light in it, and snow all around. The menu hangs it a little too far right, and so its right edge stays free.</summary>
    public static Asset Card(string name)
    {
        const float Aside = 9.6f;
        // Found here, so that the picture is painted anew when one of these changes, and not with each new model.
        var (farPine, nearPine, house, snowman) = (World.Find("snowpine_3"), World.Find("snowpine_2"), World.Find("park_cocoa_house_3"), World.Find("snowman_1"));
        return new($"kelvarn/gui/gui_fir_clicker_pack6/{name}.png", () => Brush.Paint(Width, Height, 2, brush => brush.At(-Aside, 0, 1, () => brush.Inside(Box(Area(Aside, 0, Width - 2 * Aside, Height), 26), () =>
        {
            brush.Fill(Box(Area(0, 0, Width, Height)), night, evening);
            brush.Glow(286, 64, 70, snow.Fade(.5f));
            brush.Fill(Disc(286, 64, 24), White, snow);
            brush.Fill(Oval(-120, 190, 380, 300), shade, snow);
            brush.Fill(Oval(130, 170, 420, 320), shade, snow);
            Put(brush, farPine, 8, 96, 130);
            Put(brush, nearPine, 250, 120, 110);
            brush.Fill(Oval(-60, 262, 480, 260), snow, shade);
            brush.Glow(190, 285, 130, lamplight.Fade(.8f));
            Put(brush, house, 66, 96, 236);
            Put(brush, snowman, 12, 244, 96);
            foreach (var (x, y, size) in new[] { (40f, 40f, 4f), (96, 84, 3), (150, 30, 5), (214, 70, 3), (330, 130, 4), (24, 150, 3), (188, 110, 3), (318, 230, 5), (60, 216, 3), (250, 26, 3), (120, 350, 5), (290, 340, 4) })
                brush.Fill(Disc(x, y, size), White);
        }))));
    }

    internal static void Put(Brush brush, Func<Shapes> model, float x, float y, float size)
    {
        using var picture = SKImage.FromEncodedData(Portrait.Of(Shapes.Finely(model), (int)size * 2));
        brush.Icon(picture, Area(x, y, size, size));
    }
}
