using SkiaSharp;
using static larkmoor.art.ui.Palette;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>
/// The winter park's own dress: a lit window seen from outside. Around it night-blue felt with white stitches, inside lamplight, and on
/// top of everything a little snow.
/// </summary>
static class ParkSkin
{
    static readonly Tone
        Felt = new(0x8496E6, 0x5566B8, 0x36438A, 0x222B5E),
        Lamplight = new(0xFFDFA0, 0xFFEFCB, 0xFFF6E2, 0x222B5E),
        Frost = new(0xFFFFFF, 0xF4F8FF, 0xBFD0F0, 0x8FA6D8),
        Chill = new(0xC4D6F6, 0xDCE8FC, 0xF4F8FF, 0x8FA6D8),
        Asleep = new(0xE4E8F4, 0xD0D7EA, 0xA9B4D2, 0x8792B8);

    public static IEnumerable<Picture> Pictures() =>
    [
        new("park_window", 200, 200, 64, brush =>
        {
            brush.Raised(Area(0, 0, 200, 200), 40, Felt, 7, 2.5f);
            Stitch(brush, Inset(Area(0, 0, 200, 193), 9), 31);
            brush.Sunken(Area(20, 20, 160, 153), 22, Lamplight);
            brush.Rim(Box(Area(22, 22, 156, 149), 20), Gold.Light.Fade(.5f), 0, 10);
        }),
        new("park_snow", 240, 46, 100, brush =>
        {
            // The middle is as high everywhere, so that it can be as wide as it has to.
            var snow = Together(Box(Area(14, 14, 212, 20), 10), Oval(0, 10, 70, 32), Oval(34, 2, 62, 34), Oval(170, 8, 70, 34), Oval(146, 3, 60, 32), Box(Area(70, 8, 100, 24), 6));
            brush.Shadow(snow, 3, 3);
            brush.Line(snow, 3, Frost.Edge);
            brush.Swelling(snow, Frost);
        }),
        new("park_scarf", 220, 74, 64, brush =>
        {
            foreach (var (left, lean) in new[] { (6f, 3f), (176f, -3f) })
            {
                var end = Polygon(3, new(left, 30), new(left + 38, 30), new(left + 38 - lean, 70), new(left - lean, 70));
                brush.Shadow(end);
                brush.Line(end, 4, Red.Edge);
                brush.Fill(end, Red.Face, Red.Foot);
                for (int i = 0; i < 5; i++) brush.Fill(Box(Area(left + 3 + i * 7.4f - lean, 66, 4, 10), 2), White.Fade(.9f));
            }
            brush.Raised(Area(20, 0, 180, 58), 22, Red);
            foreach (float y in new[] { 8f, 44f })
                brush.Fill(Box(Area(34, y, 152, 2.5f), 1), White.Fade(.75f));
        }),
        Sheet("park_card", Frost, null), Sheet("park_card_selected", Frost, Gold), Sheet("park_card_locked", Asleep, null),
        new("park_win_shadow", 64, 36, 1, brush => brush.Fill(Box(Area(-8, -8, 80, 52)), Rgb(0x121A3C).Fade(.62f))),
        new("park_slot", 80, 80, 24, brush => brush.Sunken(Area(0, 0, 80, 80), 20, Chill)),
        new("park_tray", 120, 100, 32, brush =>
        {
            brush.Raised(Area(0, 0, 120, 100), 26, Felt);
            Stitch(brush, Inset(Area(0, 0, 120, 95), 6), 20);
        }),
        new("park_counter", 100, 44, 22, brush =>
        {
            brush.Raised(Area(0, 0, 100, 44), 22, Felt, 4);
            brush.Sunken(Area(5, 5, 90, 30), 15, Frost with { Edge = Felt.Edge, Light = Frost.Foot }, 1.5f);
        }),
        new("park_counter_dark", 100, 44, 22, brush =>
        {
            brush.Raised(Area(0, 0, 100, 44), 22, Felt, 4);
            brush.Sunken(Area(5, 5, 90, 30), 15, new(0x222B5E, 0x2C3775, 0x3A4790, 0x1A2148), 1.5f);
        }),
        new("park_tooltip", 80, 80, 26, brush =>
        {
            brush.Raised(Area(0, 0, 80, 80), 22, Frost, 3, 2);
            Stitch(brush, Inset(Area(0, 0, 80, 77), 5), 17, Felt.Light.Fade(.55f));
        }),
        .. from state in Enum.GetValues<Skin.State>()
           select new Picture(Skin.Named("park_round", state), 80, 80, 0, brush =>
           {
               var face = Skin.Press(brush, Area(0, 0, 80, 80), 40, Felt, state);
               brush.Sunken(Area(8, face.Top + 4, 64, 64), 32, Lamplight);
           }),
    ];

    static Picture Sheet(string name, Tone tone, Tone? ring) => new(name, 80, 80, 26, brush =>
    {
        if (ring != null)
        {
            brush.Fill(Box(Area(-5, -5, 90, 90), 27), ring.Edge);
            brush.Fill(Box(Area(-3.5f, -3.5f, 87, 87), 25.5f), ring.Light, ring.Face);
        }
        brush.Raised(Area(0, 0, 80, 80), 22, tone, 5, 1.5f);
    });

    /// <summary>Short ones, and all of one length also where the picture is stretched: between the corners it is a line.</summary>
    static void Stitch(Brush brush, SKRect box, float radius, SKColor? thread = null) => brush.Line(Box(box, radius), 2, thread ?? White.Fade(.5f));
}
