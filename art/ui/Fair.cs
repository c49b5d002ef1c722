using larkmoor.art.world;
using SkiaSharp;
using static larkmoor.art.ui.Palette;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>What belongs to the shooting range: a painted target, a gun for corks, and the mark that one leaves.</summary>
static class Fair
{
    const float Across = 300;

    public static IEnumerable<Picture> Pictures() =>
    [
        new("fair_target", Across, Across, 0, brush =>
        {
            brush.Raised(Area(0, 0, Across, Across), Across / 2, Wood, 7, 3);
            for (int ring = 0; ring < 5; ring++)
            {
                float inset = 12 + ring * 28;
                brush.Sunken(Area(inset, inset, Across - 2 * inset, Across - 2 * inset), Across / 2 - inset, ring == 4 ? Gold : ring % 2 == 0 ? Red : Cream, 1.5f);
            }
        }),
        new("fair_gun", 76, 216, 0, brush =>
        {
            brush.Raised(Area(30, 0, 16, 22), 6, Gold, 2);
            brush.Raised(Area(26, 14, 24, 118), 9, Blue, 3);
            brush.Raised(Area(22, 62, 32, 14), 6, Gold, 2);
            brush.Raised(Area(16, 106, 44, 106), 18, Wood);
            brush.Raised(Area(24, 118, 28, 20), 9, Red, 3);
        }),
        new("fair_leg", 24, 60, 11, brush => brush.Raised(Area(0, 0, 24, 60), 8, Wood, 3)), // as long as the screen is high
        new("fair_mark", 30, 30, 0, brush =>
        {
            brush.Raised(Area(0, 0, 30, 30), 15, Wood, 3);
            brush.Sunken(Area(7, 6, 16, 16), 8, Gold, 1.5f);
        }),
    ];

    static readonly SKColor dusk = Rgb(0x5B4B8F), sunset = Rgb(0xF6A86B), grass = Rgb(0x8DB956), deepGrass = Rgb(0x4F7F3C);

    /// <summary>On the menu of games: the range in the evening, and who waits there for somebody who hits. The menu hangs it a little too far right, and so its right edge stays free.</summary>
    public static Asset Card()
    {
        const float Width = 360, Height = 390, Aside = 4.8f;
        var (range, bear) = (World.Find("shooting_range"), World.Find("fair_bear_1"));
        return new("kelvarn/gui/gui_items_pack17/shooting_range_card.png", () => Brush.Paint(Width, Height, 2, brush => brush.At(-Aside, 0, 1, () => brush.Inside(Box(Area(Aside, 0, Width - 2 * Aside, Height), 26), () =>
        {
            brush.Fill(Box(Area(0, 0, Width, Height)), dusk, sunset);
            brush.Fill(Oval(-90, 226, 540, 320), grass, deepGrass);
            brush.Line(Oval(-60, -160, 480, 250), 3, Wood.Edge); // the lamps hang on the lower end of it
            foreach (var (x, y, light) in new[] { (40f, 74f, Gold), (104, 91, Red), (170, 98, Gold), (238, 94, Blue), (306, 79, Gold) })
            {
                brush.Glow(x, y, 34, light.Light.Fade(.7f));
                brush.Fill(Disc(x, y, 9), light.Light, light.Face);
            }
            ParkPictures.Put(brush, range, 34, 96, 270);
            ParkPictures.Put(brush, bear, 206, 232, 118);
        }))));
    }
}
