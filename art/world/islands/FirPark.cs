using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Wildlife;

namespace larkmoor.art.world;

/// <summary>The Fir Park: terraces under snow, a warm river that nobody could ever talk into freezing, and mountains behind.</summary>
static class FirPark
{
    const string Map = """
        fff,ffff,ffff,ffff,ffff,ffff,ffff,ff
        ff,ffff,ffff,ffff,ffff,ffff,ffff,fff
        f,ffff,ffff,ffff,ffff,ffff,ffff,ffff
        ,ffff,ffff,ffff,ffff,ffff,ffff,ffff,
        ffff,ffff,ffff,ffff,ffff,ffff,ffff,f
        fff,ffff,ffff,ffff,ffff,ffff,ffff,ff
        ff,ffff,ffff,ffff,ffff,ffff,ffff,fff
        f,ffff,ffff,ffff,ffff,ffff,ffff,ffff
        ,ffff,ffff,ffff,ffff,ffff,ffff,ffff,
        ffff,ffff,ffff,ffff,ffff,ffff,f~~,ff
        fff,ffff,,f,,f,,f,,f,,,,,,,,,,,~~f,f
        ff,ffff,f,,f,,f,,f,,,,,,,,,,,,,~~ff,
        f,ffff,ff,,,f,,f,,f,,,,,,,,,,,,~~,ff
        ,ffff,fff,f,,f,,f,,f,,,,,,,,,,,~~f,f
        ffff,ffff,,f,,f,,f,,,,,,,,,,,,,~~ff,
        fff,ffff,,,,f,,f,,f,,,,,,,,,,,,~~,ff
        ff,ffff,f,f,,f,,f..f...........~~f,f
        f,ffff,ff,,,,,,,...............~~ff,
        ,ffff,fff,,,,,,,...............~~,ff
        ffff,ffff,,,,,,,...............~~f,f
        fff,ffff,,,,,,,,...............~~ff,
        ff,ffff,f,,,,,,,...............~~,ff
        f,ffff,ff,,,,,,,......~~~~~~~....f,f
        ,ffff,fff,,,,,,,...............~~ff,
        ffff,ffff,,,,,,,...............~~,ff
        fff,ffff,,,,,,,,...............~~f,f
        ff,ffff,f,,,,,,,...............~~ff,
        f,ffff,ff,,,,,,,...............~~,ff
        ,ffff,fff,,,,,,,...............~~f,f
        ffff,ffff,,,,,,,...............~~ff,
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~fff
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~fff
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~fff
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~fff
        """;

    /// <summary>Steam over the river, and a little snow over the street.</summary>
    static readonly Vector2[] lamps = [new(93, 74), new(101, 76), new(108, 85), new(115, 89.5f), new(123, 95), new(126.5f, 101), new(99, 85), new(109.6f, 92)];

    public static readonly (string Effect, Vector3 At)[] Weather =
    [
        .. from lamp in lamps select ("park_lamplight", new Vector3(lamp.X, 0, lamp.Y)),
        ("steam", new(97, 0, 102.5f)), ("steam", new(106, 0, 102.5f)), ("steam", new(115, 0, 102.5f)), ("steam", new(122, 0, 102.5f)), ("snow", new(106, 0, 92)),
    ];

    public static readonly Terrain Land = new(Map, -20, 45, new(ParkLand.middle.x, ParkLand.middle.height, ParkLand.middle.y))
    {
        Daylight = new(.88f, .94f, 1.1f),
        Foot = 1.4f,
        Yards = [(88, 68, 134, 101), (123, 101, 134, 123)],
        Plateaus = [.. ParkLand.terraces.Select(row => (row.x1, row.y1, row.x2, row.y2, row.height))],
        Climate = Frostholm.Winter,
        Paths =
        [
            (2.6f, [new(96, 72), new(104, 80), new(112, 88), new(121, 95), new(128, 104), new(129, 118)]),
            (2, [new(104, 80), new(97, 88), new(94, 97)]), (2, [new(112, 88), new(108, 96), new(106, 99)]),
        ],
        Hills =
        [
            new(-8, 150, 26, 17), new(18, 178, 28, 22), new(48, 196, 26, 19), new(76, 204, 26, 24), new(104, 202, 24, 17), new(132, 196, 24, 20), new(30, 206, 20, 15), new(-12, 110, 20, 11), new(-14, 188, 22, 19),
        ],
        Landmarks =
        [
            .. from lamp in lamps select new Mark("lamp_1", lamp.X, lamp.Y, 0, 1.7f),
            ("signpost_1", 107, 80.5f, 40, 1.6f), ("bench_1", 118.4f, 90, -40, 1.5f), ("snowman_1", 95, 81, 0, 1.5f), ("snowman_1", 126, 91.6f, 30, 1.3f),
            .. Terrain.Ring("snowpine_3", 60, 120, 9, 9, 1.8f), .. Terrain.Ring("snowpine_2", 112, 126, 5, 7, 1.8f), .. Terrain.Ring("snowpine_3", 94, 117, 2.5f, 4, 1.5f), .. Terrain.Ring("snowpine_2", 84, 89, 2.4f, 5, 1.5f),
        ],
        Animals = [new("penguin", ["idle"], new(112, -.1f, 99.4f), 20, Scale: 1.4f), new("penguin", ["idle"], new(113.4f, -.1f, 99.8f), 90, Scale: 1.2f), new("penguin", ["walk"], new(100, -.1f, 92), 0, 2, 3, 1.2f), Duck(106, 102.5f, 1.2f), Duck(106, 102.5f, 1.2f, 2)],
    };
}
