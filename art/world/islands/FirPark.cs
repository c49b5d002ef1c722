/*
 * Describes a snowy park as data: a text map, points for lamps and trees, weather effects, and the
 * Terrain that brings them together. Street feeds lamps, which in turn feeds both Weather and
 * Land, so a lamp's post and its glow come from one point. Ground, terraces and the middle come
 * from ParkLand, and the climate from Frostholm. The static fields are filled in the order they
 * are written, so each must stay below those it reads.
 */
using static larkmoor.art.world.Wildlife;

namespace larkmoor.art.world;

/// <summary>The Fir Park: terraces under snow, a warm river that nobody could ever talk into freezing, and mountains behind.</summary>
static class FirPark
{
    /// <summary>
    /// Indentation up to the closing quotes is dropped, so those quotes decide where column 0 lies.
    /// A character added inside a row moves the rest of that row one column over, out of line with
    /// its neighbours.
    /// </summary>
    const string Map = """
        f,fffff,ffff,ffff,ffff,ffff,ffff,ffff,ff
        ff,fff,ffff,ffff,ffff,ffff,ffff,ffff,fff
        f,fff,ffff,ffff,ffff,ffff,ffff,ffff,ffff
        ff,f,ffff,ffff,ffff,ffff,ffff,ffff,ffff,
        f,ffffff,ffff,ffff,ffff,ffff,ffff,ffff,f
        ff,ffff,ffff,ffff,ffff,ffff,ffff,ffff,ff
        f,ffff,ffff,ffff,ffff,ffff,ffff,ffff,fff
        ff,ff,ffff,ffff,ffff,ffff,ffff,ffff,ffff
        f,ff,ffff,ffff,ffff,ffff,ffff,ffff,ffff,
        ff,fffff,ffff,ffff,ffff,ffff,ffff,f~~,ff
        f,fffff,ffff,,f,,f,,f,,f,,,,,,,,,,,~~f,f
        ff,fff,ffff,f,,f,,f,,f,,,,,,,,,,,,,~~ff,
        f,fff,ffff,ff,,,f,,f,,f,,,,,,,,,,,,~~,ff
        ff,f,ffff,fff,f,,f,,f,,f,,,,,,,,,,,~~f,f
        f,ffffff,ffff,,f,,f,,f,,,,,,,,,,,,,~~ff,
        ff,ffff,ffff,,,,f,,f,,f,,,,,,,,,,,,~~,ff
        f,ffff,ffff,f,f,,f,,f..f...........~~f,f
        ff,ff,ffff,ff,,,,,,,...............~~ff,
        f,ff,ffff,fff,,,,,,,...............~~,ff
        ff,fffff,ffff,,,,,,,...............~~f,f
        f,fffff,ffff,,,,,,,,...............~~ff,
        ff,fff,ffff,f,,,,,,,...............~~,ff
        f,fff,ffff,ff,,,,,,,......~~~~~~~....f,f
        ff,f,ffff,fff,,,,,,,...............~~ff,
        f,ffffff,ffff,,,,,,,...............~~,ff
        ff,ffff,ffff,,,,,,,,...............~~f,f
        f,ffff,ffff,f,,,,,,,...............~~ff,
        ff,ff,ffff,ff,,,,,,,...............~~,ff
        f,ff,ffff,fff,,,,,,,...............~~f,f
        ff,fffff,ffff,,,,,,,...............~~ff,
        ,ffff,ffff,ffff,ffff,ff~~~~~~~~~~~~~~fff
        ffff,ffff,ffff,ffff,fff~~~~~~~~~~~~~~fff
        fff,ffff,ffff,ffff,fff~~~~~~~~~~~~~~~fff
        ff,ffff,ffff,ffff,ffff~~~~~~~~~~~~~~~fff
        """;

    /// <summary>From lamp to lamp all along the street there hang lights.</summary>
    public static readonly Vector2[] Street = [new(93, 74), new(101, 76), new(108, 85), new(115, 89.5f), new(123, 95), new(126.5f, 101)];

    /// <summary>
    /// Six street points and two extra ones make eight lamps. The spread copies Street while the
    /// class is being initialised; if this field stood above Street, it would meet null and throw.
    /// A point added here gains both a post and a light, but does not become part of Street.
    /// </summary>
    static readonly Vector2[] lamps = [.. Street, new(102.6f, 83.4f), new(109.6f, 92)];

    /// <summary>Steam over the river, and a little snow over the street.</summary>
    public static readonly (string Effect, Vector3 At)[] Weather =
    [
        .. from lamp in lamps select ("park_lamplight", new Vector3(lamp.X, 0, lamp.Y)),
        ("steam", new(97, 0, 102.5f)), ("steam", new(106, 0, 102.5f)), ("steam", new(115, 0, 102.5f)), ("steam", new(122, 0, 102.5f)), ("snow", new(106, 0, 92)),
    ];

    /// <summary>Where nobody can build, firs stand between the terraces.</summary>
    static readonly Vector2[] slopes =
    [
        new(103.5f, 111.5f), new(104.6f, 114), new(102.8f, 117), new(104.8f, 120.4f), new(102.4f, 123), new(98.6f, 123.4f), new(94.6f, 124), new(90.8f, 123), new(86.4f, 110.6f), new(83.8f, 108), new(88.4f, 108.6f),
        new(81.6f, 106.6f), new(118, 106.2f), new(119.6f, 110), new(118.4f, 114), new(120, 118), new(118.6f, 122.4f), new(113, 128), new(108.4f, 129), new(76, 97.4f), new(74, 101), new(77, 104), new(68.4f, 99),
    ];

    /// <summary>
    /// The lists are filled once, during initialisation, so ParkLand and Frostholm must not depend
    /// on this class's fields while setting up their own. Terraces are projected into Plateaus,
    /// which keeps the two in step. Each slope point becomes a fir whose model, turn and size
    /// follow from its index: number 5 is snowpine_3, turned 250, at size 1.5. Inserting a point in
    /// the middle of slopes therefore changes the look of the firs after it, while adding one at
    /// the end does not. The garland is placed just once, at the first point of Street.
    /// </summary>
    public static readonly Terrain Land = new(Map, -40, 45, new(ParkLand.middle.x, ParkLand.middle.height, ParkLand.middle.y))
    {
        Daylight = new(.88f, .94f, 1.1f),
        Foot = 1.4f,
        Yards = [(88, 68, 134, 101), (123, 101, 134, 123)], Open = Terrain.Walkable(ParkLand.ground),
        Plateaus = [.. ParkLand.terraces.Select(row => (row.x1, row.y1, row.x2, row.y2, row.height))],
        Climate = Frostholm.Winter,
        Paths =
        [
            (2.6f, [new(96, 72), new(104, 80), new(112, 88), new(121, 95), new(128, 104), new(129, 118)]),
            (2, [new(104, 80), new(97, 88), new(94, 97)]), (2, [new(112, 88), new(108, 96), new(106, 99)]),
        ],
        Hills =
        [
            new(-28, 58, 28, 20), new(-24, 88, 28, 20), new(-30, 120, 28, 19), new(-8, 150, 26, 17), new(18, 178, 28, 22), new(48, 196, 26, 19), new(76, 204, 26, 24), new(104, 202, 24, 17), new(132, 196, 24, 20), new(30, 206, 20, 15), new(-12, 110, 20, 11), new(-14, 188, 22, 19),
        ],
        Landmarks =
        [
            .. from lamp in lamps select new Mark("lamp_1", lamp.X, lamp.Y, 0, 1.7f), new("park_garland", Street[0].X, Street[0].Y, 0, 1),
            .. slopes.Select((at, number) => new Mark($"snowpine_{number % 3 + 1}", at.X, at.Y, number * 50, 1.3f + number % 4 * .2f)),
            ("signpost_1", 107, 80.5f, 40, 1.6f), ("bench_1", 118.4f, 90, -40, 1.5f), ("snowman_1", 95, 81, 0, 1.5f), ("snowman_1", 126, 91.6f, 30, 1.3f),
            .. Terrain.Ring("snowpine_3", 60, 120, 9, 9, 1.8f), .. Terrain.Ring("snowpine_2", 112, 128, 5, 7, 1.8f), .. Terrain.Ring("snowpine_3", 94, 120.4f, 2.5f, 2, 1.5f), .. Terrain.Ring("snowpine_2", 82, 88, 2.4f, 5, 1.5f),
        ],
        Animals = [new("penguin", ["idle"], new(101, -.1f, 99.2f), 20, Scale: 1.4f), new("penguin", ["idle"], new(99.7f, -.1f, 99.4f), 90, Scale: 1.2f), new("penguin", ["walk"], new(114, -.1f, 95), 0, 1.6f, 3, 1.2f), Duck(106, 102.5f, 1.2f), Duck(106, 102.5f, 1.2f, 2)],
    };
}
