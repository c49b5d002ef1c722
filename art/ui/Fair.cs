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
}
