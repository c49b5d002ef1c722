/*
 * Builds the quay in its states: whole piers, the same piers as remains, marked plots, and the
 * finished houses and chests. Deck lays boards and posts along any way on the ground, and the four
 * pier methods add their fittings to it; where a pier isn't whole they stop after the deck. Part
 * opens a joint, and what is drawn next belongs to it until On goes back to the body; the clips
 * then move the joints by name. Coffer returns its shapes unbaked, so that Chest and Adrift can
 * still add to them. The other builders end in Bake themselves.
 */
using static larkmoor.art.world.BuildingKit;
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>The old quay before the beach: piers for three ships, the house of the traders, the post where goods are swapped, and what pirates leave behind.</summary>
static class TradeQuay
{
    /// <summary>From the berth of the third ship: it lies across.</summary>
    static readonly Vector3[] Third = [new(.7f, 0, 3.7f), new(2.1f, 0, 2.55f), new(-2.6f, 0, -3.05f)];

    /// <summary>
    /// The flag chooses between the whole pier and its remains, which have paths ending in _old.
    /// The three levels of the exchange post share one plot. Nothing is built here: each entry
    /// holds a function that makes its model when called.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("buildings/trade_pier_1/trade_pier_1", () => First(true)),
        ("factories/trade_pier_1/trade_pier_1_old", () => First(false)),
        ("buildings/trade_pier_2/trade_pier_2", () => Second(true)),
        ("factories/trade_pier_2/trade_pier_2_old", () => Second(false)),
        ("buildings/trade_pier_3/trade_pier_3", () => Across(true)),
        ("factories/trade_pier_3/trade_pier_3_old", () => Across(false)),
        ("buildings/pier_walk/pier_walk", Walk),
        ("buildings/sea_traders_house/sea_traders_house", TradersHouse),
        ("factories/sea_traders_house/sea_traders_house_old", () => Plot(Cornflower)),
        ("factories/exchange_post/exchange_post_old", () => Plot(Comb)),
        .. Enumerable.Range(1, 3).Select(level => ($"buildings/exchange_post_{level}/exchange_post_{level}", (Func<Shapes>)(() => Post(level)))),
        .. Enumerable.Range(1, 3).Select(size => ($"buildings/pirate_chest_{size}/pirate_chest_{size}", (Func<Shapes>)(() => Chest(size)))),
        ("buildings/pirate_chest_adrift/pirate_chest_adrift", Adrift),
    ];

    // ---- piers ----

    /// <summary>Boards on posts along a way. Of an old one, most are gone.</summary>
    static void Deck(Shapes s, float width, bool whole, params ReadOnlySpan<Vector3> way)
    {
        // Counts on over the bends, so that the pattern of shades and gaps doesn't begin anew. On
        // the way of the third pier the first stretch takes boards 0 to 2, and the second starts
        // with 3.
        int number = 0;
        for (int i = 1; i < way.Length; i++)
        {
            var along = way[i] - way[i - 1];
            // The turn is negative because a positive one about y leads from +x towards -z. A way
            // along +x gives 0, one along +z gives -90.
            float length = along.Length(), turn = -MathF.Atan2(along.Z, along.X) * 180 / MathF.PI;
            // Level and square to the way, with length 1, so that half the width can be measured
            // along it.
            var across = Vector3.Normalize(new(-along.Z, 0, along.X));
            // Rounded down, so the boards lie at least .52 apart and, being .5 wide, don't touch:
            // a way of 9.8 gets 18 boards at .544. A stretch shorter than .52 gets none, and the
            // loop is skipped.
            int boards = (int)(length / .52f);
            for (int board = 0; board < boards; board++, number++)
            {
                // For numbers 0 to 4 this gives 0, 2, 4, 1, 3, so the boards 0 and 3 of every five
                // remain. The count goes up in the head of the loop, and so missing boards count
                // as well.
                if (!whole && number * 7 % 5 > 1) continue;
                // The half puts each board in the middle of its share of the way. The shade goes
                // through five steps from .93 to 1.042, and old boards lean by -3 to 3 degrees.
                s.Box((whole ? Plank : Plank.Mix(Stone, .3f)).Lit(.93f + number * 7 % 5 * .028f), way[i - 1] + along * ((board + .5f) / boards) + new Vector3(0, .03f, 0), new(.5f, .1f, width), .04f, new(whole ? 0 : number * 5 % 7 - 3, turn, 0));
            }
            // At least two, one for each end, which also keeps posts - 1 from being 0 below. A way
            // of 9.8 gets 4 pairs.
            int posts = Math.Max(2, (int)(length / 2.6f) + 1);
            for (int post = 0; post < posts; post++)
                foreach (int side in new[] { -1, 1 })
                {
                    // Of four pairs this leaves out three posts: the first and the last on the +
                    // side, and the third on the - side.
                    if (!whole && (post + side + 8) % 3 == 0) continue;
                    var at = way[i - 1] + along * (post / (posts - 1f)) + across * (side * width / 2);
                    // The feet stand at -1, whatever height the way has. Whole posts end at .35,
                    // inside the cream cap that reaches from .33 to .4; old ones end at four
                    // different heights between 0 and .36.
                    s.Cylinder(Bark, at with { Y = -1 }, .11f, whole ? 1.35f : 1 + (post * 5 + side + 3) % 4 * .12f, .03f, sides: 6);
                    if (whole) s.Cylinder(Cream, at with { Y = .33f }, .12f, .07f, .02f, sides: 6);
                }
        }
    }

    static void Bollard(Shapes s, Vector3 at)
    {
        s.Cylinder(Ink, at, .13f, .3f, .04f, sides: 10);
        s.Cylinder(Ink, at + new Vector3(0, .28f, 0), .19f, .1f, .04f, sides: 10);
        // The outline begins at .13, the thickness of the bollard, and not at the axis: that makes
        // a ring, the rope around it.
        s.Lathe(Straw, at + new Vector3(0, .05f, 0), [new(.13f, 0), new(.2f, .02f), new(.2f, .1f), new(.13f, .12f)], .02f, sides: 10);
    }

    static void Lamp(Shapes s, Vector3 at)
    {
        s.Tube(Bark, .07f, .05f, [at, at + new Vector3(0, 1.55f, 0)], 8);
        // The light reaches from 1.49 to 1.87, so it takes in the tip of the post below and
        // touches the roof above.
        s.Ball(Gold with { Shine = 1 }, at + new Vector3(0, 1.68f, 0), new Vector3(.16f, .19f, .16f), default, 10);
        s.Cylinder(Comb, at + new Vector3(0, 1.82f, 0), .17f, .09f, .02f, top: .05f, sides: 10);
    }

    /// <summary>Goods are carried straight aboard.</summary>
    static Shapes First(bool whole)
    {
        var s = new Shapes();
        // The remains use the same way and width as the whole pier, so they lie just where it will
        // stand. The fittings stand at .1, while the boards reach up to .13: their feet sink in a
        // little.
        Deck(s, 1.9f, whole, new(-4.9f, 0, -.1f), new(4.9f, 0, -.1f));
        if (!whole) return s.Bake(.4f, false);
        foreach (float x in new[] { -4, 0, 4f }) Bollard(s, new(x, .1f, -.75f));
        foreach (float x in new[] { -4.5f, 4.5f }) Lamp(s, new(x, .1f, .65f));
        s.Add(Buildings.Crate(PumpkinOrange), new(-2.6f, .1f, .35f), 12);
        s.Add(Buildings.Crate(), new(-2, .1f, .5f), -8, .9f);
        s.Add(Buildings.Barrel(), new(2.2f, .1f, .5f));
        s.Add(Buildings.Sack(), new(2.75f, .1f, .35f), 40);
        return s.Bake(.4f, false);
    }

    static Shapes Second(bool whole)
    {
        var s = new Shapes();
        Deck(s, 1.5f, whole, new(-.2f, 0, 3.6f), new(-.2f, 0, -2.2f));
        // The head of the pier is a second deck, whose near edge lies at -2.75 + .75 = -2. The
        // first deck runs on to -2.2, so there is no gap where they meet.
        Deck(s, 1.5f, whole, new(-3.8f, 0, -2.75f), new(3.8f, 0, -2.75f));
        if (!whole) return s.Bake(.4f, false);
        foreach (float x in new[] { -3.2f, 3.2f }) Bollard(s, new(x, .1f, -3.2f));
        Lamp(s, new(.9f, .1f, -2.2f));
        s.Tube(Bark, .09f, .07f, [new(-1.9f, .1f, -2.4f), new(-1.9f, 1.9f, -2.4f)], 8);
        // The boom crosses the post near its top. Its far end is also the upper end of the rope,
        // and the sack hangs below the same x and z; whoever moves one has to move all three.
        s.Tube(Bark, .07f, .05f, [new(-2.1f, 1.6f, -2.2f), new(-1.3f, 2.2f, -3.4f)], 8);
        s.Tube(Straw, .022f, .022f, [new(-1.3f, 2.2f, -3.4f), new(-1.3f, 1.25f, -3.4f)], 4);
        s.Add(Buildings.Sack(), new(-1.3f, .85f, -3.4f), 20, .9f);
        s.Add(Buildings.Barrel(), new(2, .1f, -2.4f), 0, .95f);
        return s.Bake(.4f, false);
    }

    static Shapes Across(bool whole)
    {
        var s = new Shapes();
        Deck(s, 1.5f, whole, Third);
        if (!whole) return s.Bake(.4f, false);
        // These places are worked out for the slanting second stretch of Third. Both bollards
        // stand about .63 to one side of its middle, where the deck ends at .75; the lamp and the
        // crates stand on the other side. They don't follow if Third changes.
        Bollard(s, new(2.3f, .1f, 1.8f));
        Bollard(s, new(-1.7f, .1f, -2.95f));
        Lamp(s, new(-2.9f, .1f, -2.6f));
        s.Add(Buildings.Crate(Apple with { Sway = 0 }), new(.05f, .1f, .8f), 45, .95f);
        s.Add(Buildings.Crate(), new(-.6f, .1f, -.2f), 30, .85f);
        return s.Bake(.4f, false);
    }

    /// <summary>From the beach to the quay.</summary>
    static Shapes Walk()
    {
        var s = new Shapes();
        Deck(s, 1.3f, true, new(-4, 0, 0), new(4, 0, 0));
        // Three ropes of 2.6 each meet at -1.3 and 1.3 and end at -3.9 and 3.9, which are the
        // places of the four posts below. Each sags from .55 to .42.
        for (int i = -1; i < 2; i++) s.Tube(Cream, .03f, .03f, [new(i * 2.6f - 1.3f, .55f, .68f), new(i * 2.6f, .42f, .7f), new(i * 2.6f + 1.3f, .55f, .68f)], 5);
        foreach (float x in new[] { -3.9f, -1.3f, 1.3f, 3.9f }) s.Box(Cream, new(x, .05f, .68f), new(.11f, .58f, .11f), .03f);
        return s.Bake(.4f, false);
    }

    // ---- houses ----

    /// <summary>Pegs, a string, and a board that says what it will be.</summary>
    static Shapes Plot(Paint paint)
    {
        var s = new Shapes();
        s.Box(Dirt, new(0, -.05f, 0), new(2.4f, .09f, 2.4f), .04f);
        for (int i = 0; i < 4; i++)
        {
            // The halves put the pegs on the corners instead of the sides. For the last one, 4.5
            // of 4 is once around and back at the first peg, and so the string closes.
            var (here, there) = (Around(i + .5f, 4) * 1.6f, Around(i + 1.5f, 4) * 1.6f);
            s.Box(Plank, here with { Y = -.05f }, new(.09f, .36f, .09f), .03f);
            s.Tube(Cream, .02f, .02f, [here + new Vector3(0, .24f, 0), (here + there) / 2 + new Vector3(0, .15f, 0), there + new Vector3(0, .24f, 0)], 4);
        }
        // Whole division stacks them: boards 0 to 2 lie side by side, and 3 and 4 lie on top of
        // the first two, higher by .12, the thickness of a board.
        for (int i = 0; i < 5; i++) s.Box(Plank.Lit(.92f + i * .04f), new(-.35f, .04f + i / 3 * .12f, i % 3 * .26f - .5f), new(1.3f, .12f, .22f), .03f);
        s.Add(Buildings.Barrel(), new(-.6f, .03f, .75f), 0, .9f);
        s.Tube(Bark, .05f, .05f, [new(.75f, 0, -.3f), new(.75f, 1.05f, -.3f)], 6);
        s.Box(paint, new(.8f, .62f, -.3f), new(.08f, .45f, .8f), .04f);
        s.Ball(Cream, new(.86f, .85f, -.3f), new Vector3(.03f, .12f, .12f), default, 10);
        return s.Bake(.5f);
    }

    /// <summary>Each people has brought a piece of home: a curved roof, a blue balcony and a chimney that smells of smoke.</summary>
    static Shapes TradersHouse()
    {
        Paint tile = Of(0x1F6E78, 0x4DB6A8, .4f), lacquer = Of(0x9E1B3C, 0xE0474A, .6f);
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(2.5f, .26f, 2.5f), .06f);
        s.Box(Cream, new(0, .15f, 0), new(2, 1.15f, 2), .08f);
        foreach (int x in new[] { -1, 1 }) foreach (int z in new[] { -1, 1 }) s.Box(lacquer, new(x * .97f, .15f, z * .97f), new(.17f, 1.2f, .17f), .04f);
        // The lower roof ends at 1.28 + .42 = 1.7 and the upper storey starts at 1.62, so the seam
        // is hidden. The upper roof sits in the same way, .04 below the top of its walls.
        s.Block(tile, new(0, 1.28f, 0), [new(1.42f, 1.42f), new(1.42f, -1.42f), new(-1.42f, -1.42f), new(-1.42f, 1.42f)], .42f, .06f, default, 1, .5f);
        s.Box(Cornflower, new(0, 1.62f, 0), new(1.15f, .62f, 1.15f), .06f);
        s.Add(Window(true), new(.58f, 1.7f, 0), 0, .8f);
        s.Add(Window(true), new(0, 1.7f, -.58f), 90, .8f);
        s.Block(tile, new(0, 2.2f, 0), [new(.95f, .95f), new(.95f, -.95f), new(-.95f, -.95f), new(-.95f, .95f)], .5f, .06f, default, 1, .16f);
        foreach (var (x, z) in new[] { (1, 1), (1, -1), (-1, 1), (-1, -1) }) s.Ball(Gold, new(x * 1.36f, 1.36f, z * 1.36f), .1f, 8);
        s.Ball(Gold with { Shine = 1 }, new(0, 2.76f, 0), .13f);
        Chimney(s, -.62f, .62f, 1.3f, 2.35f);
        // The walls stand at 1 from the middle. What isn't turned lies on the +x wall; windows
        // turned by 90 lie on the -z wall.
        Door(s, new(1, .15f, .3f), .6f, .9f, lacquer);
        s.Add(Window(true, true), new(1, .62f, -.45f));
        s.Add(Window(true, true), new(.3f, .62f, -1), 90);
        s.Add(Window(), new(-.5f, .62f, -1), 90);
        // Three flags: whoever is in the bay has his up.
        int number = 0;
        foreach (var paint in new[] { Comb, Cornflower, Of(0x146D84, 0x35A9AE, .25f) })
        {
            var at = new Vector3(1.2f, .1f, -1.22f + number * .001f) + new Vector3(-number * .75f, 0, 0);
            s.Tube(Bark, .035f, .03f, [at, at + new Vector3(0, 2 + number * .12f, 0)], 6);
            // The flag turns about this point on its pole. Cloth and emblem follow the joint, and
            // the pole, drawn before, stands still.
            s.Part($"flag_{number}", at + new Vector3(0, 1.8f + number * .12f, 0));
            s.Box(paint, at + new Vector3(.26f, 1.62f + number * .12f, 0), new(.5f, .34f, .05f), .02f);
            s.Ball(Cream, at + new Vector3(.27f, 1.79f + number * .12f, -.03f), new Vector3(.09f, .09f, .02f), default, 8);
            // Back to the body, or the next pole would swing with this flag.
            s.On("body");
            number++;
        }
        s.Clip("idle", 4, (pose, time) =>
        {
            // The names have to be those given above, for all three flags. The shift i * .3f lets
            // each flag trail the one before, so that they don't beat in step.
            for (int i = 0; i < 3; i++) pose.Turn($"flag_{i}", y: 18 * Pose.Wave(time, 2, i * .3f), z: 4 * Pose.Wave(time, 3, i * .2f));
        });
        return s.Bake(.5f);
    }

    /// <summary>A pair of scales under a striped roof. The better it goes, the more lies on the counter.</summary>
    static Shapes Post(int level)
    {
        var s = new Shapes();
        // Two colours for each level, as the stripes below take them by i % 2. Every level but 1
        // and 2 gets the last pair.
        Paint[] stripes = level switch { 1 => [Comb, Cream], 2 => [Cornflower, Cream], _ => [Violet, Gold] };
        s.Box(level == 1 ? Plank : Stone, new(0, -.05f, 0), new(2.5f, .2f, 2.5f), .05f);
        // The posts at z = 1.1 are .3 shorter than those at -.3, because the awning is tilted by
        // 16 degrees and falls towards +z.
        foreach (int x in new[] { -1, 1 }) foreach (var (z, high) in new[] { (-.3f, 1.65f), (1.1f, 1.35f) }) s.Cylinder(level == 3 ? Gold : Bark.Lit(1.1f), new(x * 1.02f, .1f, z), .08f, high, .02f, sides: 8);
        // The awning shades whoever sells. Whoever buys sees what there is.
        for (int i = 0; i < 7; i++)
        {
            // Seven strips from -1.08 to 1.08, each as wide as the step of .36, so they close
            // without a gap, and both outer ones have the same colour.
            float x = i * .36f - 1.08f;
            s.Box(stripes[i % 2] with { Sway = 0 }, new(x, 1.6f, .42f), new(.36f, .09f, 1.75f), .03f, new(16, 0, 0));
            s.Ball(stripes[i % 2] with { Sway = 0 }, new(x, 1.83f, -.44f), new Vector3(.18f, .12f, .05f), default, 8);
        }
        s.Box(Plank, new(.55f, .12f, 0), new(.55f, .72f, 1.9f), .05f);
        s.Box(Plank, new(-.1f, .12f, -.85f), new(1.4f, .72f, .5f), .05f);
        s.Box(Cream, new(.55f, .82f, 0), new(.68f, .08f, 2.05f), .03f);
        s.Box(Cream, new(-.1f, .82f, -.85f), new(1.5f, .08f, .62f), .03f);
        // The middle of the beam, which runs from z = -.3 to .5. Strings, bowls and fruit are
        // drawn before On leads back to the body, and so all of them tip together.
        s.Part("scales", new(.55f, 1.42f, .1f));
        s.Tube(Gold with { Shine = .9f }, .028f, .028f, [new(.55f, 1.42f, -.3f), new(.55f, 1.42f, .5f)], 6);
        foreach (float z in new[] { -.3f, .5f })
        {
            s.Tube(Gold, .014f, .014f, [new(.55f, 1.42f, z), new(.55f, 1.18f, z)], 4);
            s.Cylinder(Gold with { Shine = .9f }, new(.55f, 1.13f, z), .16f, .05f, .02f, sides: 12);
        }
        s.Ball(PumpkinOrange, new(.55f, 1.24f, -.3f), .09f, 8);
        s.Ball(Violet, new(.55f, 1.24f, .5f), .09f, 8);
        s.On("body");
        // The stand comes after On, so it doesn't tip with the beam. It ends at 1.46, a little
        // above the point about which the beam turns.
        s.Tube(Bark, .05f, .035f, [new(.55f, .88f, .1f), new(.55f, 1.46f, .1f)], 6);
        s.Add(Buildings.Crate(Apple with { Sway = 0 }), new(-.5f, .88f, -.85f), 8, .7f);
        s.Add(Buildings.Barrel(), new(1.08f, .1f, 1.1f), 0, .8f);
        // Each level keeps what the lower ones have and adds to it: level 3 passes this test and
        // the next ones too.
        if (level > 1) s.Add(Buildings.Crate(Gold), new(.12f, .88f, -.86f), -10, .7f);
        if (level > 1) s.Add(Buildings.Sack(), new(1.15f, .1f, -.55f), 25, .95f);
        if (level > 2)
        {
            foreach (int x in new[] { -1, 1 }) s.Ball(Gold with { Shine = 1 }, new(x * 1.02f, 1.98f, -.3f), .13f, 10);
            s.Add(Buildings.Crate(Berry with { Sway = 0 }), new(-.75f, .12f, .7f), 20);
            s.Lathe(Cornflower with { Shine = .8f }, new(.6f, .88f, .82f), [new(0, 0), new(.1f, .02f), new(.15f, .16f), new(.06f, .3f), new(.09f, .36f), new(0, .36f)], .02f, sides: 12);
        }
        // The beam lies along z, so a turn about x lifts one bowl and lowers the other.
        s.Clip("idle", 5, (pose, time) => pose.Turn("scales", x: 7 * Pose.Wave(time)));
        return s.Bake(.5f);
    }

    // ---- what pirates leave ----

    internal static Shapes Coffer(int size)
    {
        // Drawn at its plain size and returned without clips and unbaked; the caller scales, adds,
        // moves and bakes. The joint chosen at the end is the body, so whatever a caller adds next
        // doesn't move with the lid.
        var s = new Shapes();
        var wood = size switch { 1 => Plank, 2 => Bark.Lit(1.25f), _ => Of(0x4B2E5E, 0x83588F, .3f) };
        var iron = size == 3 ? Gold with { Shine = .9f } : Metal;
        s.Box(wood, default, new(.62f, .42f, .86f), .06f, steps: 2);
        // The hinge: the upper edge at the back, half of the depth .62 from the middle. The roof
        // of the chest and the two bands over it belong to the lid; the bands further down are
        // drawn after On and stay with the box.
        s.Part("lid", new(-.31f, .42f, 0));
        s.Gable(wood.Lit(1.08f), new(0, .4f, 0), [new(-.43f, 0), new(-.4f, .15f), new(-.22f, .26f), new(.22f, .26f), new(.4f, .15f), new(.43f, 0)], .64f, .04f);
        foreach (int side in new[] { -1, 1 }) s.Box(iron, new(0, .4f, side * .27f), new(.67f, .29f, .08f), .03f);
        s.On("body");
        foreach (int side in new[] { -1, 1 }) s.Box(iron, new(0, -.01f, side * .27f), new(.67f, .44f, .08f), .03f);
        s.Box(Gold with { Shine = .9f }, new(.33f, .28f, 0), new(.08f, .2f, .18f), .03f);
        s.Ball(Ink, new(.375f, .38f, 0), .03f, 6);
        return s;
    }

    /// <summary>On top lies the receipt.</summary>
    static Shapes Chest(int size)
    {
        var s = Coffer(size);
        // Scaled before the receipt is laid on, so the receipt keeps its own size and needs its
        // own height. The bands of the lid end at .69: size 1 has the factor 1.03, which makes
        // .711, and the paper lies at .715; size 3 has 1.19, .821 and .825.
        s.Scale(.95f + size * .08f);
        s.Box(Cream, new(.05f, .66f + size * .055f, .12f), new(.24f, .02f, .2f), .006f, new(0, 25, 0));
        if (size > 1) s.Ball(Gold, new(.5f, .05f, -.45f), new Vector3(.1f, .04f, .1f), default, 8);
        // Bump keeps the rattling to the time between .7 and .95 of the clip. Abs turns each swing
        // upwards, so the lid is lifted about its hinge and doesn't sink into the box.
        s.Clip("idle", 6, (pose, time) => pose.Turn("lid", z: 9 * MathF.Abs(Pose.Wave(time, 8)) * Pose.Bump(time, .7f, .95f)));
        return s.Bake(.45f);
    }

    static Shapes Adrift()
    {
        var s = Coffer(1);
        // A float on each long end of the smallest chest, which isn't scaled here.
        foreach (int side in new[] { -1, 1 }) s.Ball(Cream, new(0, .04f, side * .5f), new Vector3(.3f, .12f, .12f), default, 10);
        s.Clip("idle", 4, (pose, time) =>
        {
            pose.Turn("body", x: 7 * Pose.Wave(time), z: 5 * Pose.Wave(time, 2));
            // Rides around -.12, so that the chest lies in the water and not on it. The shift of
            // .2 keeps rise and roll from peaking together.
            pose.Move("body", y: -.12f + .05f * Pose.Wave(time, 1, .2f));
        });
        return s.Bake(.45f, false);
    }
}
