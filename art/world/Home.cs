/*
 * Describes the home map in plain tables and hands them to one Terrain, Land. Two tables are
 * partly worked out: Yards goes through Areas, and Landmarks reads Islets to set a rock on each
 * islet whose Z is below 2. The third of those, (73, -15) with Z = .5, gives stone_2 turned 146
 * degrees at scale 2.5. Static fields are filled from top to bottom, so Islets has to stay above
 * Landmarks. The tables are tied together by repeated numbers only: whoever moves a gate, a pier
 * or a landmark must look for its place in the others.
 */
using static larkmoor.art.world.Wildlife;

namespace larkmoor.art.world;

/// <summary>The land around the home farm. The farm itself is flat lawn; around it lie a harbour bay, a river with its mouth, a lake, beaches, woods, hills, islets and a headland.</summary>
static class Home
{
    /// <summary>
    /// 53 rows of 58 characters, a picture seen from above. The places in the other tables fit
    /// cells of 5 units, counted from x = -100 at the left and y = -75 at the bottom. The row with
    /// seven s side by side is 14 above the last, so it covers y -5 to 0, and its columns 23 to 29
    /// cover x 15 to 50: there the parasol, the deck chairs and the sand castle stand. A row added
    /// at the bottom or a column at the left would shift the land against all those coordinates.
    /// </summary>
    const string Map = """
        ff,,ffffffffffffffffffff,,,,fffffffffffffffffff,,,,,ff~~~~
        fffffffffffffff,,,,fffffffffffffffffffff,fffffff,,,,ff~~~~
        fffffffffffffff,,,,,fffffffffffffffffff,,,,ffffffffffff~~~
        ffffffffffffffff,,,,fffffffffffffffffff,,,,,fffffffffff~~~
        fffffff,,,,fffffffffffffffffffffffffffff,,,,fffffffffff~~~
        fffffff,,,,,ffffffffffffffffff,,,,,fffffffffffffffffff,~~~
        fffffff,,,,fffffffffffffffffff,,,,,ffffffffffffffffff,,~~~
        ~fffff,,,,fffffffffffffffffff,,,,,ffff~fffffffffffff,,,~~~
        ~~fffff,,ffffffffffffffffffff,,,,fffff~ffffffffffff,,,~~~~
        ~~~ffffffffffffffff,,fffffff,,,ffffff~~fffffffffff,,,,~~~~
        ~~~~fffffffffffff,,,,ffffffffffffffff~ffffffffffff,,,~~~~~
        ~~~~~ffffffffff,,,,fffffffffffffffff~~f,,,fffffff,,f~~~~~~
        ~~~~~ffffffff,,,,,ffffffffffffffffff~,,,,ffffffffff~~~~~~~
        ~~~~~~ffffff,,,,,ffffffffffffffffff~~,,,fffffffffff~~~~~~~
        ~~~~~~fffff,,,,,ffffffffffffffffff,~,,,ffffffffffff~~~~~~~
        ~~~~~~fffff,,..,,ffffff,,,,,,,,,,.~~...,fffffffffff~~~~~~~
        ~~~~~~fffffff..,fffffff,..~~,,,,,.~...,,fffffffffff~~~~~~~
        ~~~~~~~ffffff,,,ffffff~~~~~~~.,,,,~...,,ffffffff,,,f~~~~~~
        ~~~~~~~~fffff,,,,,fff~~~~~~~..,,f~~,,,,,ffffffff,,,,~~~~~~
        ~~~~~~~~~fffff,,...,,,~~~~~...,fff~ff,,,ffffffff,,,,~~~~~~
        ~~~~~~~~~~ffff,,......,,,,,...,,ff~fff,.,,ffffffff,,~~~~~~
        ~~~~~~~~~~~fff,,......,,fff,,,,,ff~~ff,.,,,,,ffffff~~~~~~~
        ~~~~~~~~~~~~f,,,................,,,~f,,.,,,,,ffffff~~~~~~~
        ~~~~~~~~~~~~~,,,,,.................~,,,,f,,,ffffff~~~~~~~~
        ~~~~~~~~~~~~~~,,,,,,...............~,,,,,...,,fff~~~~~~~~~
        ~~~~~~~~~~~~~~~fff,,...............~~,f,,,,,,ffff~~~~~~~~~
        ~~~~~~~~~~~~~~~~ff.................~fff.......,,~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~,...............,f~fff.........~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~,..............,ff~fff........~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~................fff~f,,.........~~~~~~~~~~
        ~~~~~~~~~~~~~~~~................fff~,,..........~~~~~~~~~~
        ~~~~~~~~~~~~~~~.................ff,~.............~~~~~~~~~
        ~~~~~~~~~~~~~~~..,..............f,,~.............~~~,,,~~~
        ~~~~~~~~~~~~~~~..,..............,,.~.............~~~,,,~~~
        ~~~~~~~~~~~rr~~.,f,,............,..~..............~~,,.~~~
        ~~~~~~ffffrrr..,,f,,............,..~.............~~~...~~~
        ~~~~~,,fffrr~,,,,f,,,,..........,,,~..,..,,,,,...~~~~~~~~~
        ~~~~~rsssr~~~~,,,,~.............,~~~~~,.sssss,...~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~.~~sssssss..,~~~~~fs~~~~~...~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~rrr~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~rr....~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~rs.....~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~rr~~~~~~~rsss.~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~r~~~~~~~rrr~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~rrr,~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~rr....s~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~rr.sssr~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~rrr~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        """;

    /// <summary>Where the player may build: column and row of the first tile, and of the first one behind.</summary>
    static readonly (int Left, int Near, int Right, int Far)[] Yards = Areas([HomeLand.farm, .. HomeLand.behindTheBridge]);

    /// <summary>
    /// Width first, then points on the ground, whose second number is z in the models. The ways
    /// have to agree with the other tables. The first stops at x = 75 and the next starts at 83,
    /// because the bridge around 79 covers the stretch between. The street to the farm passes y =
    /// 9.5 at x = 31, in the hedge's gap from 29.3 to 32.7, and the way from the back gate uses the
    /// gap from 25.2 to 27.8. Three ways share the point (65, 27), which joins them.
    /// </summary>
    static readonly (float Width, Vector2[] Way)[] Paths =
    [
        (1.7f, [new(-19.5f, 8.8f), new(-13, 9.6f), new(-6, 7), new(12, 6.6f), new(40, 6.4f), new(62.5f, 7.5f), new(64, 18), new(65, 27), new(70, 30.5f), new(75, 30.5f)]),
        (1.7f, [new(83, 30.5f), new(88, 30.5f), new(93.5f, 30)]),
        (1.5f, [new(65, 27), new(63, 42), new(64, 60), new(62, 80), new(52, 86), new(42.5f, 91), new(40.5f, 96.4f)]),
        (1.5f, [new(93, 30), new(92.5f, 50), new(98, 64), new(108, 72), new(112, 82)]),
        (1.4f, [new(30, 6.4f), new(30, -2)]), // down to the beach
        (2.3f, [new(31, 6.8f), new(31, 9.6f)]), // to the farm's street
        (1.3f, [new(59.8f, 26.5f), new(65, 27)]), // from its back gate to the bridge
        (1.5f, [new(13.6f, -14.6f), new(23.6f, -14.2f), new(32, -14.7f), new(41.5f, -14.5f)]), // along the old quay
    ];

    /// <summary>Where the bridge and the piers will stand: the middle, and how much room they need.</summary>
    static readonly Vector3[] Sites = [new(79, 5.5f, 30.5f), new(30.5f, 4.5f, -7), new(48.5f, 3.5f, -8)];

    /// <summary>Small islands and skerries, with palms, gulls and boats around them: the sea is worth a look, too.</summary>
    static readonly Vector3[] Islets =
    [
        new(66, -28, 4.2f), new(-9, -36, 3.4f), new(-37, 39, 4), new(112, -50, 2.6f),
        .. Enumerable.Range(0, 9).Select(i => new Vector3(15.8f + i * 2.95f, -14.5f + i % 2 * .2f, i % 8 == 0 ? 4.2f : 4)), // the old quay, where the traders' ships lie
        new(18.6f, -10.4f, 2.4f), // with a bench for who likes to look at it
        new(1, -15, .5f), new(4, -12.5f, .4f), new(73, -15, .5f), new(79, -18, .4f), new(84, -22, .3f), new(116, -40, .4f), new(63, -48, .4f), new(55, -19, .3f),
        new(-35, 0, .5f), new(-39, -3, .4f), new(-34, -6, .3f), new(-35, 21, .5f), new(-39, 24, .3f), new(-46, 48, .4f), new(-50, 45, .3f), new(-27, -14, .5f), new(-31, -17, .4f),
    ];

    /// <summary>
    /// With the third number read as a radius, the hills keep clear of the farm, whose hedges run
    /// along x = -.5 and y = 80.5: the nearest, 9 around (-20, 82), gets no further than x = -11.
    /// Neighbours overlap, such as 16 around (-20, 104) and 19 around (-4, 122), which are 24
    /// apart, so they join into a ridge. The path to (112, 82) ends 19 from the middle of the hill
    /// at (118, 100), just outside its 16. A hill that is moved has to be compared with paths and
    /// landmarks by hand.
    /// </summary>
    static readonly Hill[] Hills =
    [
        new(-20, 104, 16, 5.5f), new(-4, 122, 19, 7), new(-32, 126, 20, 8), new(24, 128, 16, 5.5f), new(50, 120, 12, 4.5f), new(50, 146, 20, 8.5f),
        new(8, 152, 24, 9), new(100, 104, 13, 6), new(118, 100, 16, 8.5f), new(134, 84, 12, 5.5f), new(116, 130, 20, 9.5f), new(146, 112, 18, 8), new(-52, 122, 13, 5), new(-60, 150, 22, 8),
        new(-26, 162, 24, 10), new(124, 164, 24, 9), new(-20, 82, 9, 2.8f),
    ];

    /// <summary>Places worth finding.</summary>
    static readonly Mark[] Landmarks =
    [
        ("ruin", 117, -24, 20, 1.3f), ("palm_1", 109, -20, 0, 1.1f), ("palm_1", 122, -27, 200, 1), ("palm_1", 113, -28, 80, .9f),
        ("palm_1", 88, -42, 0, 1.2f), ("palm_1", 92, -46, 120, 1), ("palm_1", 96, -41, 230, 1.1f), ("campfire_1", 91, -42.5f, 0, 1), ("barrel_1", 98, -45, 40, 1),
        ("lighthouse", -22, 9, 0, 1.15f), ("bench_1", -18.6f, 8.4f, -40, 1), ("stone_3", -25.5f, 5.5f, 40, 1.8f), ("stone_2", -19, 4.6f, 90, 1.5f),
        ("landing_pier_small", 40.5f, 98.6f, -90, 1), ("boat", 36.8f, 100.2f, 35, 1), ("bench_1", 45, 90.6f, 60, 1),
        ("tent_1", 72.5f, 66, 0, .85f), ("campfire_1", 70.6f, 63.6f, 0, 1), ("log_2", 69.3f, 64.6f, 70, 1), ("log_1", 71.4f, 62.3f, 0, 1),
        ("signpost_1", 63.4f, 25.6f, 0, 1.2f), ("signpost_1", 91.4f, 31.6f, 60, 1.2f), ("buoy", 56, -9, 0, 1), ("buoy", 7, -19, 0, 1), ("sail_boat", 94, -14, 10, 1.3f),
        // Out at sea: wherever an islet is too small for a beach, a rock stands on it.
        .. Islets.Where(islet => islet.Z < 2).Select((islet, i) => (i % 3 == 2 ? "stone_2" : "stone_3", islet.X, islet.Y, i * 73f, islet.Z + 2)),
        ("palm_1", 65.2f, -27.2f, 0, 1.3f), ("palm_1", 67.6f, -28.6f, 130, 1.1f), ("palm_1", 65.6f, -30, 220, 1), ("stone_3", 68.6f, -26, 20, 1.5f), ("barrel_1", 64, -30.4f, 30, 1),
        ("palm_1", -9.4f, -35.2f, 40, 1.25f), ("stone_2", -7.6f, -37.6f, 70, 1.3f), ("wreck", -11, -40.4f, -35, 1.3f), ("crate_1", -10, -38, 20, 1),
        ("pine_2", -37.6f, 39.6f, 0, 1.3f), ("pine_2", -35.8f, 38.6f, 80, 1.1f), ("stone_3", -38.6f, 37.6f, 140, 1.9f), ("palm_1", 111.6f, -49.6f, 90, 1.2f), ("boat", 72, -45, 20, 1.1f),
        // On the old quay nobody has landed for a hundred years.
        ("pier_walk", 23.6f, -7.1f, 90, 1), ("palm_1", 12.6f, -13.4f, 30, 1.05f), ("palm_1", 42.8f, -13.2f, 200, 1.1f), ("palm_1", 13.4f, -15.6f, 140, .9f), ("bench_1", 25.6f, -13, 90, 1), ("bench_1", 18.5f, -9.5f, 33, 1.27f), ("bush_2", 18.7f, -10.7f, 40, .9f), ("signpost_1", 22.3f, -11.6f, 70, 1.1f),
        ("barrel_1", 27.4f, -12.5f, 0, 1), ("crate_1", 28.2f, -12.7f, 25, 1), ("buoy", 30.5f, -17.6f, 40, .8f), ("boat", 31.6f, -16.4f, 110, 1), ("stone_2", 43.2f, -16.6f, 30, .9f),
        // The first that the player sees: a beach to lie on, and a little shade above it.
        ("parasol_1", 24.5f, -.6f, 0, 1.1f), ("deck_chair_1", 23.4f, -1.4f, 60, 1), ("deck_chair_1", 25.2f, -2, 35, 1), ("sand_castle_1", 28.6f, -2.4f, 0, 1),
        ("palm_1", 19.5f, .4f, 150, 1.15f), ("palm_1", 35.5f, -1.5f, 80, 1), ("barrel_1", 36.6f, -.7f, 0, 1), ("crate_1", 37.4f, -1.3f, 20, 1), ("boat", 15.5f, -5.2f, 15, 1),
        ("signpost_1", 28.3f, 4.7f, 30, 1.2f), ("birch_2", 43.5f, 2.8f, 0, 1.1f), ("birch_1", 45, 1.9f, 90, 1), ("bush_2", 44.4f, 3.9f, 0, 1.2f), ("birch_3", 46.6f, 3.1f, 0, 1.05f),
        ("tree_2", 52.5f, 3.3f, 0, 1.2f), ("bench_1", 50.6f, 4.6f, -45, 1), ("stone_2", 40.2f, 2.5f, 40, 1.3f), ("flowers_2", 41.5f, 3.6f, 0, 1.2f), ("flowers_1", 39, 4.2f, 60, 1.2f),
        ("flowers_3", 34.5f, 3.4f, 0, 1.2f), ("flowers_1", 24.8f, 3.8f, 0, 1.2f), ("flowers_2", 20.8f, 3.9f, 200, 1.2f), ("bush_1", 17.2f, 3.6f, 0, 1.3f), ("tree_1", 9.8f, 3.2f, 0, 1.1f),
        .. Terrain.Ring("mushrooms_1", 103.5f, 77.5f, 1.9f, 9), ("stump_1", 103.5f, 77.5f, 0, 1.2f), ("beehive_1", 67.5f, 11.5f, 20, 1.2f), ("beehive_1", 69, 13, -30, 1.1f), .. Terrain.Ring("flowers_3", 68.2f, 12.2f, 2.3f, 7),
        // Out on the meadows somebody has been before: a clock that the sun winds, a swing without children, three balloons that wait for a fourth.
        .. Terrain.Ring("stone_1", -10, 58, 2.6f, 8), ("sundial_1", -10, 58, 0, 1.2f), .. Terrain.Ring("flowers_3", -10, 58, 1.5f, 5),
        ("tree_3", 86.5f, 50, 40, 1.35f), ("swing_1", 88.3f, 48, 0, 1.1f), ("picnic_table_1", 84.5f, 46.6f, 20, 1), .. Terrain.Ring("flowers_2", 86.5f, 50, 2.1f, 7),
        ("stump_1", 10, 90, 0, 1.2f), ("balloons_1", 10.5f, 89.2f, 0, 1.15f), ("log_1", 11.8f, 91, 50, 1),
        ("wheelbarrow_1", -9, 33, 130, 1.2f), ("hay_bale_1", -10.6f, 34.6f, 20, 1.1f), ("hay_bale_1", -9.4f, 35.8f, 80, 1.1f), ("scarecrow_1", -11.6f, 32.4f, -30, 1.1f), .. Terrain.Ring("grass_1", -10, 34, 2.7f, 9),
        ("hay_bale_1", 85, 14, 10, 1.2f), ("hay_bale_1", 86.3f, 15.2f, 60, 1.2f), ("chicken_statue_1", 87.4f, 12.6f, -45, 1),
        ("stone_3", 108, 85, 10, 3.2f), ("stone_3", 115, 84, 170, 3.6f), ("stone_2", 111.6f, 87, 80, 4.4f), ("stone_3", 66, 100, 60, 2.4f), ("stone_2", 78, 104, 0, 2.2f),
    ];

    /// <summary>Where the farm ends: hedgerows all around it, with a gate to the beach and one to the bridge.</summary>
    static readonly Mark[] Border =
        [.. Terrain.Hedge(-.9f, 9.5f, 29.3f, 9.5f), .. Terrain.Hedge(32.7f, 9.5f, 60.9f, 9.5f), .. Terrain.Hedge(60.5f, 9.1f, 60.5f, 25.2f), .. Terrain.Hedge(60.5f, 27.8f, 60.5f, 80.9f), .. Terrain.Hedge(60.9f, 80.5f, -.9f, 80.5f), .. Terrain.Hedge(-.5f, 80.9f, -.5f, 9.1f)];

    /// <summary>
    /// The helpers come from Wildlife; only the crab is written out, and it has the place of the
    /// sand castle, (28.6, -2.4). Sail gives a sequence and is therefore spread. Repeated centres
    /// make groups: the four ducks at (10, -8.5) differ only in their last number, and the two
    /// dolphins at (84, -29) in their last two. Others belong to a landmark and should move with
    /// it, such as the gulls at (-23, 7) by the lighthouse at (-22, 9), or the sheep near the hay
    /// around (-10, 34).
    /// </summary>
    static readonly Wildlife.Animal[] Animals =
    [
        Butterfly(1, 34.5f, 3.6f, 1.1f, 6), Butterfly(2, 35.4f, 4.2f, 1.5f, -5, 90), Butterfly(3, 41, 4, 1.3f, 5), Butterfly(1, 21, 4, 1.2f, -6), Butterfly(2, 25, 12.5f, 1.8f, 4),
        Butterfly(3, 24.2f, 13.4f, 1.3f, -6, 200), Butterfly(1, 40, 16, 2, 4), Butterfly(3, 30, 84, 2, 5),
        new("crab", ["walk"], new(28.6f, -.17f, -2.4f), 0, 1.15f, 2, 1.1f),
        Gull(19, -8, 4.2f, 5.5f, 4), Gull(22, -9, 5, 7, 3, 130), Gull(40, -14, 5.5f, 8, 3, 40), // over the beach that the player sees first
        Gull(-23, 7, 6.5f, 6, 4), Gull(-24, 9, 5, 8.5f, 3, 200), // round the lighthouse
        Gull(34, 104, 5, 7, 3), Gull(72, -8, 4.5f, 6, 4, 90), Gull(76, -11, 5.5f, 8, 3), Gull(92, -44, 5, 8, 3), Gull(114, -25, 6, 9, 3),
        Gull(74, -20, 4.5f, 5, 4), Gull(-34, -1, 4, 5, 4), Gull(2, -20, 4, 5.5f, -3, 60), Gull(-37, 39, 5.5f, 6, 3),
        .. Sail(97, -27, 5, 20), .. Sail(-37, 41, 8, 200),
        Dolphin(84, -29, 5, 0), Dolphin(84, -29, 5.8f, 16), Dolphin(64, -18, 4, 90), Dolphin(-46, 20, 5, 0), Dolphin(-46, 20, 5.8f, 16),
        Duck(10, -8.5f, 2), Duck(10, -8.5f, 2, 2), Duck(10, -8.5f, 2, 3.4f), Duck(10, -8.5f, 2, 4.8f),
        Duck(27, 98, 3), Duck(27, 98, 3, 2), Duck(27, 98, 3, 3.5f), Duck(33, 104, 1.8f),
        Sheep(-8, 27, 20), Sheep(-6.3f, 29.4f, 100), Sheep(-10, 30.5f, -60), Sheep(-7.6f, 31.6f, 190, "sheep_baby"),
        Sheep(99, 4, 40), Sheep(101.4f, 5.4f, 150), Sheep(98, 7, -30), Sheep(90, 70, 0, "goat"), Sheep(92, 71.6f, 110, "goat_baby"),
    ];

    /// <summary>
    /// Has to stay below the tables: initialisers run in the order in which they are written, and a
    /// table placed after this one would still be null here. Areas is a method and may stand
    /// anywhere. In the braces the left name belongs to Terrain and the right one to this class.
    /// The farm is the first entry of Yards, so Yards[..1] is the farm alone, and Yards[1..], what
    /// lies behind the bridge, goes to OpensLater. An area put in front of the farm would take its
    /// place in Open.
    /// </summary>
    public static readonly Terrain Land = new(Map, -100, -75, new(29.15f, -.01f, 40.63f))
    {
        Yards = Yards, Open = Yards[..1], OpensLater = [.. Yards[1..], .. Areas(HomeLand.wayOverTheBridge)], Paths = Paths, Sites = Sites, Islets = Islets, Hills = Hills, Landmarks = Landmarks, Border = Border, Animals = Animals, HasSeasons = true,
    };

    /// <summary>
    /// Turns a corner and a size into two corners. Right and Far are the first column and row
    /// outside: x = 3 with a width of 4 gives Left 3 and Right 7, so Right - Left is the width
    /// again, and two areas that touch share a number but no tile. An empty list gives an empty
    /// array. Yards and the last part of OpensLater both come through here and so count alike.
    /// </summary>
    static (int Left, int Near, int Right, int Far)[] Areas(Footprint[] areas) => [.. areas.Select(area => (area.x, area.y, area.x + area.width, area.y + area.height))];
}
