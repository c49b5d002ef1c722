using static larkmoor.art.ui.Palette;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>What lies on the maps of campaigns: the places where one stops, and the prints of boots between them.</summary>
static class MapMarks
{
    public static IEnumerable<Picture> Pictures() =>
    [
        Place("map_locked", Stone), Place("map_active", Gold), Place("map_done", Green),
        Trail("map_trail_locked", White.Fade(.6f), Night.Fade(.3f)), Trail("map_trail_active", Gold.Light, Gold.Edge), Trail("map_trail_done", Green.Light, Green.Edge),
    ];

    /// <summary>A medal in a ring of cream, which is seen on grass, snow and leaves.</summary>
    static Picture Place(string name, Tone tone) => new(name, 64, 64, 0, brush =>
    {
        brush.Shadow(Disc(32, 34, 31), 4, 4);
        brush.Fill(Disc(32, 33, 32), Wood.Edge);
        brush.Fill(Disc(32, 32, 30), Cream.Light, Cream.Foot);
        brush.Fill(Disc(32, 32, 25), tone.Edge);
        brush.Swelling(Disc(32, 32, 23.5f), tone);
    });

    /// <summary>Somebody has walked here, to the right.</summary>
    static Picture Trail(string name, SkiaSharp.SKColor sole, SkiaSharp.SKColor edge) => new(name, 92, 34, 0, brush =>
    {
        for (int step = 0; step < 4; step++)
        {
            float x = 2 + step * 23, y = step % 2 == 0 ? 3 : 20;
            foreach (var part in new[] { Oval(x + 6, y, 12, 10), Oval(x, y + 1.5f, 5.5f, 7) })
            {
                brush.Line(part, 2.5f, edge);
                brush.Fill(part, sole);
            }
        }
    });
}
