/*
 * Builds the models of one island and describes the land they stand on. Models pairs each path
 * with a factory; a factory fills a new Shapes, bakes it and returns it. Menhir1 is the exception,
 * a building block that Stones and Circle add to their own Shapes before baking. Land is built
 * once from the text map, and refers to models by the last segment of their path, so renaming one
 * means changing both places.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Restored;
using static larkmoor.art.world.Shapes;
using static larkmoor.art.world.Wildlife;

namespace larkmoor.art.world;

/// <summary>Clover Isle: it has just rained, and somewhere a fiddle is being tuned. The stones here dance when nobody looks.</summary>
static class CloverIsle
{
    /// <summary>
    /// These paints are shared between models. Where a part must keep still, as on the frog, the
    /// code takes a copy with Sway set to 0 instead of altering the field.
    /// </summary>
    static readonly Paint Clover = Of(0x1F8A4E, 0x7BE07A, .3f, .8f), Lucky = Of(0x1FA35A, 0xB4FF8A, .7f, .8f), Gorse = Of(0xE8A21C, 0xFFE65A, .2f, .5f), Menhir = Of(0x7F7D9E, 0xDADCE4, .15f), Puddle = Of(0x5AA6EC, 0xBDE9FF, 1);

    /// <summary>
    /// The list holds functions, so no model is built until its Make is called. Circle needs a Step
    /// and therefore goes through Steps, not through a plain entry.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("wild_objects/clover/clover_1", () => Patch(1)), ("wild_objects/clover/clover_2", () => Patch(2)), ("wild_objects/gorse/gorse_1", Bush1),
        ("wild_objects/menhir/menhir_1", () => Stones(1)), ("wild_objects/menhir/menhir_2", () => Stones(2)), ("wild_objects/fairyring/fairyring_1", Ring), ("wild_objects/puddle/puddle_1", Frog),
        ("goods/lucky_clover", Leaf4), ("objects/rainbow/rainbow", Rainbow),
        .. Steps(("dancing_stones", Circle)),
    ];

    /// <summary>Leaves as large as hands; in the taller patch one stands out.</summary>
    static Shapes Patch(int size)
    {
        var s = new Shapes { OneShadow = true };
        // Size 1 gives four stems and size 2 gives six.
        for (int i = 0; i < 2 + size * 2; i++)
        {
            // Passing Tau as the count makes the first argument an angle in radians. Turning 2.4
            // each time while the distance grows with the square root spreads the stems evenly:
            // stem 0 is in the centre and stem 5 is .38 out.
            var at = Around(i * 2.4f, MathF.Tau) * .17f * MathF.Sqrt(i);
            // The lucky one is the centre stem of the larger patch. It is .5 high with four
            // leaves, while the others have three and cycle through heights .2, .27 and .34.
            bool isLucky = size > 1 && i == 0;
            float high = isLucky ? .5f : .2f + i % 3 * .07f;
            s.Tube(Clover.Lit(.9f), .02f, .016f, [at * .7f, at + new Vector3(0, high, 0)], 4);
            int leaves = isLucky ? 4 : 3;
            for (int leaf = 0; leaf < leaves; leaf++)
                s.Ball(isLucky ? Lucky : Clover.Lit(.94f + i % 3 * .05f), at + new Vector3(0, high, 0) + Around(leaf + i * .3f, leaves) * (isLucky ? .14f : .115f), new Vector3(isLucky ? .13f : .11f, .025f, isLucky ? .13f : .11f), default, 6);
        }
        if (size > 1) s.Ball(Cream, new(.22f, .32f, -.16f), .07f, 8);
        return s.Bake(.3f);
    }

    static Shapes Leaf4()
    {
        var s = new Shapes();
        s.Tube(Clover, .035f, .025f, [new(.05f, 0, .02f), new(0, .3f, 0), new(0, .5f, 0)], 6);
        // Each leaf is made of two balls set .22 of a quarter turn to either side of its middle.
        // The halves are about 40 degrees apart and neighbouring leaves about 50, which leaves the
        // notches between leaves. The extra .5 turns the leaves onto the diagonals.
        for (int leaf = 0; leaf < 4; leaf++)
            foreach (float half in new[] { -.22f, .22f }) s.Ball(Lucky, new Vector3(0, .52f, 0) + Around(leaf + .5f + half, 4) * .24f, new Vector3(.17f, .05f, .17f), default, 12);
        s.Ball(Gold, new(0, .57f, 0), .05f, 8);
        return s.Bake(.3f);
    }

    static Shapes Bush1()
    {
        var s = new Shapes();
        s.Ball(CherryGreen, new(0, .24f, 0), new Vector3(.38f, .34f, .36f), default, 12);
        s.Ball(CherryGreen.Lit(1.06f), new(.2f, .14f, -.22f), new Vector3(.28f, .23f, .26f), default, 10);
        for (int i = 0; i < 16; i++)
        {
            // up climbs from .1 to .88 over the sixteen blooms. It has to stay at or below 1
            // because the next line takes the root of 1 - up * up; this spacing allows eighteen
            // blooms, and a nineteenth would give NaN.
            float around = i * 2.4f, up = .1f + i * .052f;
            // Shrinking the sideways part as up grows keeps this direction at length 1, so the
            // scaling below lands each bloom .01 outside the main ball, whose radii are .38, .34
            // and .36.
            var way = new Vector3(MathF.Cos(around) * MathF.Sqrt(1 - up * up), up, -MathF.Sin(around) * MathF.Sqrt(1 - up * up));
            s.Ball(Gorse, new Vector3(0, .24f, 0) + way * new Vector3(.39f, .35f, .37f), new Vector3(.07f, .055f, .07f), default, 6);
        }
        return s.Bake(.4f);
    }

    /// <summary>
    /// Returns the stone unbaked, because callers add it to a larger model and bake the whole.
    /// Outline, height and moss all scale with size, and the moss lies at 1.08 of it, just under
    /// the top at 1.1.
    /// </summary>
    static Shapes Menhir1(float size, float lean)
    {
        var s = new Shapes();
        s.Block(Menhir, default, [.. new Vector2[] { new(.24f, .05f), new(.12f, .25f), new(-.14f, .23f), new(-.24f, 0), new(-.12f, -.24f), new(.15f, -.22f) }.Select(point => point * size)], 1.1f * size, .08f * size, new(lean, 0, lean * .7f), 2, .68f);
        s.Ball(Meadow with { Sway = 0 }, new(-.02f, 1.08f * size, .02f), new Vector3(.15f, .05f, .14f) * size, new(lean, 0, 0), 10);
        return s;
    }

    static Shapes Stones(int size)
    {
        var s = new Shapes();
        // The small negative heights sink the feet into the ground, so that a leaning stone shows
        // no gap beneath its raised edge.
        s.Add(Menhir1(size > 1 ? 1.05f : .72f, 5), new(-.04f, -.06f, .04f));
        if (size > 1) s.Add(Menhir1(.5f, -9), new(.3f, -.05f, -.28f), 70);
        // Three rings, carved with patience.
        for (int i = 0; i < 3; i++) s.Ball(Menhir.Lit(.72f - i * .02f), new Vector3(.19f, .3f + i * .17f, -.13f) * (size > 1 ? 1.05f : .8f), new Vector3(.05f, .055f, .05f), default, 6);
        for (int i = 0; i < 4; i++) s.Leaf(Meadow, Around(i + .4f, 4) * .28f, Around(i + .5f, 4) * .42f + new Vector3(0, .18f, 0), .1f, .04f, 2);
        return s.Bake();
    }

    static Shapes Ring()
    {
        var s = new Shapes { OneShadow = true };
        for (int i = 0; i < 8; i++)
        {
            var at = Around(i, 8) * .36f;
            // Evaluated from left to right, i * 5 % 4 runs 0, 1, 2, 3 and repeats, giving stems
            // .12, .155, .19 and .225 high. The cap below uses the same height to sit on its stem.
            float high = .12f + i * 5 % 4 * .035f;
            s.Cylinder(Cream, at, .04f, high, .01f, sides: 7);
            s.Ball(i % 2 == 0 ? Comb : Carrot, at + new Vector3(0, high, 0), new Vector3(.105f, .075f, .105f), default, 6);
        }
        s.Ball(Lucky, new(0, .02f, 0), new Vector3(.2f, .03f, .2f), default, 10);
        return s.Bake(.3f);
    }

    /// <summary>What is left of the rain, with its owner.</summary>
    static Shapes Frog()
    {
        var s = new Shapes { RoundShadow = .1f };
        s.Ball(Puddle, new(0, -.01f, 0), new Vector3(.45f, .035f, .38f), new(0, 20, 0), 16);
        for (int i = 0; i < 6; i++) s.Ball(Menhir.Lit(.95f + i % 2 * .06f), Around(i + .3f, 6) * .44f, new Vector3(.07f, .05f, .08f), new(0, i * 60, 0), 6);
        // Shapes added from here on belong to the frog part, which the clip moves. The puddle and
        // pebbles have to come before this call, or they would hop along.
        s.Part("frog", new(-.06f, .03f, .04f));
        s.Ball(Lucky with { Sway = 0 }, new(-.06f, .1f, .04f), new Vector3(.14f, .09f, .12f), default, 10);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Lucky with { Sway = 0 }, new(.02f, .2f, .04f + side * .065f), .05f, 8);
            s.Ball(Eye, new(.055f, .21f, .035f + side * .07f), .024f, 6);
            s.Ball(Clover with { Sway = 0 }, new(-.1f, .05f, .04f + side * .14f), new Vector3(.09f, .045f, .05f), default, 6);
        }
        s.Clip("idle", 5, (pose, time) =>
        {
            // The part name must match the one given to Part above. Only y is moved and scaled, so
            // the frog hops and breathes without sliding.
            pose.Move("frog", y: .3f * Pose.Bump(time, .6f, .7f));
            pose.Scale("frog", 1, 1 + .05f * Pose.Wave(time, 4), 1);
        });
        return s.Bake(.3f);
    }

    /// <summary>Both ends are out at sea, where nobody digs.</summary>
    static Shapes Rainbow()
    {
        var s = new Shapes { Flat = true };
        Paint[] bands = [Of(0xFF7A7A, 0xFF9C94, 0), Of(0xFFB066, 0xFFC888, 0), Of(0xFFE67A, 0xFFF0A0, 0), Of(0x98E88A, 0xB8F4A6, 0), Of(0x8CC8FF, 0xACDCFF, 0), Of(0xC4A2FF, 0xD8C0FF, 0)];
        // Inside this method the constant hides the imported Steps method.
        const int Steps = 22;
        for (int band = 0; band < bands.Length; band++)
        {
            // The radii run from 10 down to 7.9. Each step of .42 is less than the tube's full
            // thickness of .47, so neighbouring colours overlap and no sky shows between them.
            float radius = 10 - band * .42f;
            // Twenty-two segments need twenty-three points, hence the + 1. They trace a half
            // circle from positive z over the top to negative z.
            s.Tube(bands[band], .235f, .235f, [.. Enumerable.Range(0, Steps + 1).Select(i => new Vector3(0, MathF.Sin(i * MathF.PI / Steps) * radius, MathF.Cos(i * MathF.PI / Steps) * radius))], 5);
        }
        // The foam hides the cut ends; 8.9 is close to the middle of the bands, which lie between
        // 7.9 and 10.
        foreach (int side in new[] { -1, 1 })
            for (int i = 0; i < 5; i++) s.Ball(Foam, new Vector3(.2f, .3f, side * 8.9f) + Around(i, 5) * 1.1f, new Vector3(1.1f, .75f, 1.2f), default, 10);
        return s.Bake(.1f, false);
    }

    /// <summary>Four tiles by four: eight stones that know a tune.</summary>
    static Shapes Circle(Step step)
    {
        var s = new Shapes();
        s.Lathe(Meadow with { Sway = 0 }, new(0, -.08f, 0), [new(0, 0), new(1.9f, 0), new(1.75f, .14f), new(0, .17f)], .05f, sides: 20);
        for (int i = 0; i < 8; i++)
        {
            var at = Around(i + .5f, 8) * 1.42f;
            // Multiplying by 5 modulo 8 visits 0, 5, 2, 7, 4, 1, 6, 3, so the eight sizes all
            // differ, from 1.12 to 1.47, without growing steadily round the circle.
            float size = 1.12f + i * 5 % 8 * .05f;
            // All stones stand when done, all but 0 and 6 on the building site, and only 2, 3 and
            // 5 in the remaining case.
            bool stands = step == Step.Done || (step == Step.Site ? i is not (0 or 6) : i is 2 or 3 or 5);
            // The part has to be opened before the stone is added, so that stone, ribbon and face
            // move together. Only the finished circle has these parts.
            if (step == Step.Done) s.Part($"stone_{i}", at);
            // A standing stone leans by a fixed amount worked out from its index, such as 6 for
            // stone 2 and -3 for stone 3, or by 2 when done. Ruined stones lie almost flat, lifted
            // by .24 and drawn inward; those on the site are tipped halfway.
            if (stands) s.Add(Menhir1(size, step == Step.Done ? 2 : i * 7 % 16 - 8), at, i * 45);
            else if (step == Step.Ruin) s.Add(Menhir1(size * .95f, 0), at + new Vector3(0, .24f, 0) - Around(i + .5f, 8) * .2f, i * 45 + 30, 1, 0, 84);
            else s.Add(Menhir1(size, 0), at + new Vector3(0, .02f, 0), i * 45 + 20, 1, 0, 42);
            if (step == Step.Done)
            {
                s.Lathe(new[] { Comb, Cornflower, Gold, Violet }[i % 4], at + new Vector3(0, size * .3f, 0), [new(.2f, 0), new(.3f * size, 0), new(.29f * size, .1f), new(.2f, .1f)], .02f, new(2, 0, 2), 10); // a ribbon
                // The same direction serves all the stones, so the faces look one way and not
                // towards the centre. Swapping its x and z with one sign changed gives the
                // sideways direction that separates the eyes.
                var front = Vector3.Normalize(new(1, 0, -1));
                foreach (int eye in new[] { -1, 1 }) s.Ball(Eye, at + (front * .2f + new Vector3(front.Z, 0, -front.X) * eye * .08f) * size + new Vector3(0, size * .72f, 0), .034f, 6);
                s.Ball(Blush, at + front * .215f * size + new Vector3(0, size * .6f, 0), new Vector3(.05f, .025f, .05f), default, 6);
            }
        }
        if (step == Step.Ruin)
        {
            Buildings.Overgrown(s, 1.5f);
            return s.Bake(.4f);
        }
        // Both unfinished steps return early, since the clip at the end moves stone parts that
        // exist only when the circle is done.
        if (step == Step.Site)
        {
            // This repeats the position formula for stone 0, one of the two not yet standing, so
            // the three poles meet above it. It must change together with the formula in the loop.
            var fallen = Around(.5f, 8) * 1.42f;
            foreach (int i in new[] { 0, 1, 2 }) s.Tube(Straw, .06f, .05f, [fallen + Around(i, 3) * .62f, fallen + new Vector3(0, 2.3f, 0)], 6);
            s.Tube(Cream, .025f, .025f, [fallen + new Vector3(0, 2.25f, 0), fallen + new Vector3(-.1f, 1, .1f)], 5);
            Stacks(s, new(.1f, .08f, .1f), 30);
            s.Add(Buildings.Barrel(), new(-.4f, .08f, -.5f), 0, .8f);
            return s.Bake(.4f);
        }
        // Leaves the last stone's part; otherwise the stool and fiddle would dance with stone_7.
        s.On("body");
        s.Cylinder(Plank, new(0, .06f, 0), .3f, .3f, .04f, sides: 12); // a stool, and on it the fiddle
        s.Ball(Caramel, new(.02f, .42f, -.06f), new Vector3(.13f, .05f, .1f), default, 10);
        s.Ball(Caramel, new(-.1f, .42f, .07f), new Vector3(.16f, .05f, .13f), default, 10);
        s.Tube(Bark, .025f, .02f, [new(.08f, .44f, -.12f), new(.27f, .46f, -.32f)], 5);
        s.Clip("idle", 6, (pose, time) =>
        {
            for (int i = 0; i < 8; i++)
            {
                pose.Turn($"stone_{i}", y: 14 * Pose.Wave(time, 1, i / 8f), z: 5 * Pose.Wave(time, 2, i / 8f));
                // Adding i / 8 makes the stones hop in turn, and % 1 wraps the sum back into
                // range: at time .5 stone 6 gives 1.25, which becomes .25.
                pose.Move($"stone_{i}", y: .16f * Pose.Bump((time + i / 8f) % 1, .1f, .3f));
            }
        });
        return s.Bake(.4f);
    }

    // ---- The land ----

    const string Map = """
        ~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~fff~~~~~~~~~~~~~
        ~~~~~~~ffff,~~~~~~~~~~~~
        ~~~~~~ff,,,,,f~~~~~~~~~~
        ~~~~~ff,,..,,,,ff~~~~~~~
        ~~~~~f,....,...,,f~~~~~~
        ~~~~~f..........,f~~~~~~
        ~~~~f,..........,s~~~~~~
        ~~~~f,..........,s~~~~~~
        ~~~~f,..........,s~~~~~~
        ~~~~,,..........s~~~r~~~
        ~~~~,,..........s~~rr~~~
        ~~~~,...........,s~~~~~~
        ~~~~,...........,s~~~~~~
        ~~~~,...........,s~~~~~~
        ~~~~s,..........,,~~~~~~
        ~~~~s,,.........,f~~~~~~
        ~~~~~s,.........,f~~~~~~
        ~~~~~~s,........ff~~~~~~
        ~~~~~~s,,,,,,,,f~~~~~~~~
        ~~~~~~~~sss,ss~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~rr~~~~~~~~~~~~~~~~~~~
        ~~~~r~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~
        """;

    /// <summary>
    /// Plants replaces the general plant kinds with model names, several of them built above.
    /// Positions are written out separately in each list, so things that belong together must be
    /// moved together: the three Islets share their centres with a menhir, a gorse bush and another
    /// menhir in Landmarks, and two of them with circling gulls. Likewise the ring of seven stones
    /// is centred on the first hill at 84, 217.
    /// </summary>
    public static readonly Terrain Land = new(IslandLand.patrickIsland, Map, 35, 105)
    {
        IsHedged = true,
        Daylight = new(.95f, 1.02f, 1.01f),
        Climate = new()
        {
            Grass = Rgb(0x72C94C), Sunny = Rgb(0x9BDD55), Lush = Rgb(0x3FAE52), Wood = Rgb(0x3E9E4C), Dirt = Rgb(0xC99B74), Sand = Rgb(0xEBDDBA), WetSand = Rgb(0xC4AE92), Blossoms = [Cream.High, Violet.High, Cream.High],
            Plants = new() { ["tree"] = ["tree_1", "birch_1"], ["pine"] = ["birch_2"], ["birch"] = ["birch_1", "birch_3"], ["bush"] = ["gorse_1"], ["stone"] = ["menhir_1"], ["stump"] = ["puddle_1"], ["fern"] = ["clover_1"], ["grass"] = ["clover_1", "grass_1"], ["mushroom"] = ["fairyring_1"], ["palm"] = ["reed_2"], ["log"] = ["menhir_2"], ["tulip"] = ["clover_2"] },
        },
        Paths = Trails.CloverIsle,
        Sites = [new(121, 4, 176)],
        Islets = [new(134, 200, 4), new(132, 148, 3.4f), new(46, 212, 3.4f)],
        Hills = [new(84, 217, 7, 3.4f), new(72, 211, 5, 1.8f), new(119, 200, 4, 1.5f), new(60, 183, 5, 2)],
        Stains = [(86, 170, 8.5f, Rgb(0x8FE07A)), (98, 190, 4.5f, Rgb(0x5CC45E)), (98, 152, 4.5f, Rgb(0x5CC45E)), (76, 154, 4.5f, Rgb(0x8FE07A)), (83, 205, 4, Rgb(0x8FE07A))],
        Landmarks =
        [
            ("landing_pier_small", 121.5f, 176.5f, 0, 1), ("signpost_1", 116.6f, 174, 40, 1.2f), ("crate_1", 117, 179.4f, 20, 1), ("bench_1", 116.4f, 181.6f, -40, 1),
            ("rainbow", 73, 227, 45, 1.7f), ("menhir_2", 134, 200, 0, 2), ("menhir_1", 132.4f, 201.4f, 0, 1.8f), ("menhir_1", 135.8f, 201, 60, 1.7f), ("gorse_1", 132, 148, 0, 1.4f), ("menhir_2", 46, 212, 40, 2), .. Terrain.Ring("menhir_1", 84, 217, 3, 7, 1.5f),
        ],
        Animals =
        [
            Sheep(63, 170, 30), Sheep(62, 174, 120), Sheep(64, 178, -40), Sheep(61, 171, 200, "sheep_baby"), Butterfly(1, 117, 183, 1.5f, 5), Butterfly(2, 86, 170, 2.4f, -4), Butterfly(3, 100, 150, 2, 5),
            Gull(126, 182, 5, 7, 3), Gull(134, 200, 5, 6, -3), Gull(132, 148, 5, 6, 3, 60), Dolphin(142, 176, 5, 0), Duck(128, 168, 2), Duck(128, 168, 2, 2), Duck(128, 168, 2, 3.4f),
        ],
    };
}
