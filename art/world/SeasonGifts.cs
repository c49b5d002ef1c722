/*
 * Builds eight decorations, each with parts that move when clicked, and some that also stir when
 * idle. Models pairs paths with the builder methods, and each of those starts an empty Shapes,
 * adds its pieces, names its clips and bakes last. Part opens a named group with a pivot, and the
 * pieces after it belong to that group until the next Part, so whatever must stand still is added
 * first or given a part that no clip moves. Clips find parts by the same names, and count time as
 * a share of the clip, from 0 to 1.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>What only the golden side of a season has: one for each host, and like him.</summary>
static class SeasonGifts
{
    static readonly Paint Brass = Of(0xD8842A, 0xFFE27A, .8f);
    static readonly Paint Night = Of(0x2B3A78, 0x5470C4, .4f);
    static readonly Paint Soup = Of(0xE88A3C, 0xFFC768, .7f);
    static readonly Paint Moon = Of(0xFFE9A0, 0xFFFBE0, .5f);
    /// <summary>
    /// Builders pick from these with % 5, and the washing line with side + 1, so a shorter list
    /// would run out of range and a longer one would leave the new colours unused.
    /// </summary>
    static readonly Paint[] Petals = [Petal, Gold, Violet, Comb, Cornflower];

    /// <summary>
    /// Each name serves as folder and as file, as in decor/cake_tower/cake_tower_1. Select only
    /// passes the methods on, so no model is built until its Make is called.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() => new (string Name, Func<Shapes> Make)[]
    {
        ("washing_line", WashingLine), ("great_can", GreatCan), ("post_balloon", PostBalloon), ("cake_tower", CakeTower),
        ("whistling_machine", WhistlingMachine), ("moon_kettle", MoonKettle), ("old_sleigh", OldSleigh), ("harbour_bell", HarbourBell),
    }.Select(model => ($"decor/{model.Name}/{model.Name}_1", model.Make));

    /// <summary>A long way between two posts, and the wind in everything.</summary>
    static Shapes WashingLine()
    {
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 })
        {
            s.Cylinder(Plank, new(side * .8f, -.03f, 0), .055f, 1.32f, .02f);
            s.Box(Plank.Lit(.92f), new(side * .8f, 1.16f, 0), new(.08f, .07f, .5f), .02f);
            s.Ball(Bush, new(side * .86f, .05f, .12f), new Vector3(.14f, .1f, .13f));
            // side + 1 turns -1 and 1 into 0 and 2, so the posts get a Petal and a Violet flower.
            s.Ball(Petals[side + 1], new(side * .84f, .16f, .2f), .04f, 6);
        }
        s.Tube(Cream, .012f, .012f, [new(-.8f, 1.2f, .18f), new(0, 1.11f, .18f), new(.8f, 1.2f, .18f)], 4);
        s.Tube(Cream, .012f, .012f, [new(-.8f, 1.2f, -.18f), new(0, 1.11f, -.18f), new(.8f, 1.2f, -.18f)], 4);
        // For each sheet its x, z, width, length and paint. The z has to be that of a rope, .18 or
        // -.18, and sheets on one rope must not overlap: the first reaches from -.7 to -.2, the
        // next from -.01 to .41.
        var sheets = new[] { (-.45f, .18f, .5f, .72f, Cream), (.2f, .18f, .42f, .56f, Petal), (.58f, .18f, .2f, .4f, Gold), (-.4f, -.18f, .3f, .5f, Cornflower), (.22f, -.18f, .66f, .74f, Cream) };
        foreach (var (number, (x, z, width, length, paint)) in sheets.Index())
        {
            // The pivot is at the sheet's upper edge, so that it swings from the rope and not
            // about its middle. Blow counts on these names running from sheet0 without a gap.
            s.Part($"sheet{number}", new(x, 1.13f, z));
            // Four strips make the folds, shifted to and fro by .015 and shaded in turn. Each is
            // .02 wider than its quarter, so no gap opens between them: a sheet .5 wide has strips
            // of .145, set .125 apart.
            for (int i = 0; i < 4; i++) s.Box(paint.Lit(i % 2 == 0 ? 1 : .95f) with { Sway = .6f }, new(x + (i - 1.5f) * width / 4, 1.13f - length, z + (i % 2 - .5f) * .03f), new(width / 4 + .02f, length, .03f), .012f);
            foreach (int end in new[] { -1, 1 }) s.Box(Comb, new(x + end * width * .38f, 1.1f, z), new(.03f, .09f, .05f), .01f);
        }
        s.Clip("idle", 5, (pose, time) => Blow(pose, time, 9));
        // The same wind as in idle, but its strength follows the Bump over the clip instead of
        // staying at 9 degrees.
        s.Clip("click", 2, (pose, time) => Blow(pose, time, 38 * Pose.Bump(time, 0, 1)));
        return s.Bake(.35f);

        void Blow(Pose pose, float time, float most)
        {
            for (int i = 0; i < sheets.Length; i++) pose.Turn($"sheet{i}", x: most * Pose.Wave(time, 1, i / 3f));
        }
    }

    /// <summary>One for eleven gardens. It has to be large.</summary>
    static Shapes GreatCan()
    {
        var s = new Shapes();
        for (int i = 0; i < 11; i++)
        {
            // The product squeezes the ring into an oval, .78 along x and .62 along z, to go round
            // the can.
            var at = Around(i, 11) * new Vector3(.78f, 0, .62f);
            // i % 3 gives three heights of stalk: .2, .25 and .3. Petals and heart add the same
            // step to their own heights, so a change here has to be made in all three lines or the
            // flowers leave their stalks.
            s.Tube(Stalk, .02f, .015f, [at, at + new Vector3(0, .2f + i % 3 * .05f, 0)], 5);
            for (int petal = 0; petal < 5; petal++) s.Ball(Petals[i % 5] with { Sway = 1 }, at + Around(petal, 5) * .06f + new Vector3(0, .22f + i % 3 * .05f, 0), new Vector3(.048f, .03f, .048f), default, 7);
            s.Ball(Gold with { Sway = 1 }, at + new Vector3(0, .245f + i % 3 * .05f, 0), .03f, 6);
        }
        // From here on everything tips with the can; the flowers above were added before and stay
        // in the ground.
        s.Part("can", new(-.2f, .02f, 0));
        s.Cylinder(Cornflower, new(-.1f, 0, 0), .42f, .78f, .05f, top: .36f, sides: 22);
        // The can narrows from .42 to .36, and the hoops with it: .435 - .1 * .07 = .428 below and
        // about .392 above, in both places a little outside the wall.
        foreach (float y in new[] { .1f, .62f }) s.Lathe(Cream, new(-.1f, y, 0), [new(.3f, 0), new(.435f - y * .07f, 0), new(.435f - y * .07f, .06f), new(.3f, .06f)], .012f, sides: 22);
        s.Ball(Cornflower.Lit(1.05f), new(-.02f, .78f, 0), new Vector3(.3f, .09f, .34f), default, 14);
        s.Tube(Cornflower, .085f, .06f, [new(.26f, .26f, 0), new(.52f, .52f, 0), new(.78f, .92f, 0)], 10);
        s.Lathe(Gold, new(.76f, .88f, 0), [new(.04f, 0), new(.16f, .11f), new(0, .14f)], .015f, new(0, 0, -34), 14);
        s.Tube(Cream, .038f, .038f, [new(-.48f, .22f, 0), new(-.76f, .4f, 0), new(-.72f, .78f, 0), new(-.42f, .72f, 0)], 9);
        s.Tube(Cream, .035f, .035f, [new(-.34f, .78f, 0), new(-.1f, 1.12f, 0), new(.18f, .82f, 0)], 9);
        s.Ball(Cream, new(-.1f, .4f, .39f), new Vector3(.13f, .13f, .03f), default, 10);
        // This flower stands upright on the can's side, so its ring is worked out in x and y here,
        // where Around serves for rings lying on the ground. Disc, petals and heart come forward
        // step by step, at z .39, .425 and .435, so that none hides in the one behind.
        for (int petal = 0; petal < 6; petal++) s.Ball(Comb, new(-.1f + .075f * MathF.Cos(petal * MathF.Tau / 6), .4f + .075f * MathF.Sin(petal * MathF.Tau / 6), .425f), new Vector3(.035f, .035f, .015f), default, 6);
        s.Ball(Gold, new(-.1f, .4f, .435f), new Vector3(.035f, .035f, .015f), default, 7);
        // The turn is negative because the spout points along positive x, and that side has to go
        // down.
        s.Clip("click", 3, (pose, time) => pose.Turn("can", z: -26 * Pose.Bump(time, 0, 1)));
        return s.Bake(.35f);
    }

    /// <summary>Small enough for letters, and tied down.</summary>
    static Shapes PostBalloon()
    {
        var s = new Shapes();
        s.Cylinder(Plank, new(0, -.04f, 0), .34f, .1f, .03f, sides: 14);
        s.Tube(Cream, .015f, .015f, [new(0, .05f, 0), new(.04f, .35f, 0), new(0, .62f, 0)], 5);
        // Platform and rope come before this and stay put while the basket, letters and balloon
        // move as one.
        s.Part("balloon", new(0, .5f, 0));
        // The outline runs up the outside, over the rim and down to .14 in the middle, which gives
        // the basket a floor at .6 + .14 = .74. The letters stand at just that height.
        s.Lathe(Straw, new(0, .6f, 0), [new(0, 0), new(.15f, 0), new(.19f, .2f), new(.15f, .2f), new(0, .14f)], .02f, sides: 12);
        for (int i = 0; i < 4; i++)
        {
            s.Box(i % 2 == 0 ? Cream : Petal, new(.06f * (i - 1.5f), .74f, .03f * (i % 2)), new(.13f, .09f, .015f), .006f, new(0, i * 40, 12 - 8 * i));
            s.Tube(Bark, .01f, .01f, [Around(i + .5f, 4) * .17f + new Vector3(0, .8f, 0), Around(i + .5f, 4) * .24f + new Vector3(0, 1.12f, 0)], 4);
        }
        for (int i = 0; i < 10; i++)
        {
            var paint = i % 2 == 0 ? Comb : Cream;
            var way = Around(i + .5f, 10);
            // Ten long balls make the segments. Each sits .2 out from the middle and is turned by
            // the same angle as its direction, 360 / 10 = 36 degrees a step, so its .26 axis
            // points outwards and the whole reaches .46. Another number of segments needs another
            // angle, and an even one, or two of the same colour would meet.
            s.Ball(paint, way * .2f + new Vector3(0, 1.5f, 0), new Vector3(.26f, .46f, .175f), new(0, (i + .5f) * 36, 0), 12);
        }
        s.Cylinder(Gold, new(0, 1.04f, 0), .17f, .07f, .02f, sides: 12);
        s.Ball(Gold, new(0, 1.97f, 0), .05f, 8);
        s.Clip("idle", 8, (pose, time) =>
        {
            pose.Move("balloon", y: .05f * Pose.Wave(time));
            pose.Turn("balloon", x: 4 * Pose.Wave(time, 1, .2f), z: 5 * Pose.Wave(time, 1, .5f));
        });
        s.Clip("click", 3, (pose, time) => pose.Move("balloon", y: .5f * Pose.Bump(time, 0, 1)));
        return s.Bake(.35f);
    }

    static Shapes CakeTower()
    {
        var s = new Shapes();
        s.Cylinder(Plank, new(0, -.04f, 0), .3f, .3f, .03f, sides: 14);
        s.Cylinder(Cream, new(0, .24f, 0), .72f, .06f, .025f, sides: 26);
        // Where the next tier begins; at first the top of the plate, .24 + .06.
        float y = .3f;
        foreach (var (i, (radius, sponge, icing)) in new[] { (.6f, Caramel, Petal), (.46f, Peach, Cream), (.33f, Caramel, Violet), (.2f, Peach, Petal) }.Index())
        {
            s.Cylinder(sponge, new(0, y, 0), radius, .25f, .03f, sides: 22);
            s.Cylinder(icing, new(0, y + .2f, 0), radius + .025f, .07f, .03f, sides: 22);
            // Smaller tiers get fewer drops, 14, 11, 8 and 5, to keep them from crowding. A fifth
            // tier would have 2, and a sixth none.
            int drops = 14 - 3 * i;
            for (int drop = 0; drop < drops; drop++)
            {
                s.Ball(icing, Around(drop, drops) * (radius + .01f) + new Vector3(0, y + .18f - drop % 2 * .03f, 0), new Vector3(.05f, .07f, .05f), default, 8);
                // A sweet after every other drop, halfway to the next. Adding i starts each tier
                // one colour later: on the second tier, drop 4 gives 4 / 2 + 1 = 3, which is Comb.
                if (drop % 2 == 0) s.Ball(Petals[(drop / 2 + i) % 5] with { Shine = .8f }, Around(drop + .5f, drops) * (radius - .035f) + new Vector3(0, y + .29f, 0), .035f, 7);
            }
            // The icing ends at y + .27, so a step of .26 sinks the next tier .01 into it and
            // leaves no gap. After four tiers y is .3 + 4 * .26 = 1.34, where the cherry goes.
            y += .26f;
        }
        s.Part("cherry", new(0, y, 0));
        s.Ball(Cherry with { Sway = 0 }, new(0, y + .07f, 0), .085f, 12);
        s.Tube(Stalk with { Sway = 0 }, .012f, .008f, [new(0, y + .14f, 0), new(.03f, y + .23f, 0), new(.1f, y + .27f, 0)], 5);
        // One high hop over the first .7 of the clip, then a small one of .08 in what is left.
        s.Clip("click", 1.5f, (pose, time) => pose.Move("cherry", y: .35f * Pose.Bump(time, 0, .7f) + .08f * Pose.Bump(time, .7f, 1)));
        return s.Bake(.35f);
    }

    /// <summary>Wheels that turn other wheels, and steam at the end of it.</summary>
    static Shapes WhistlingMachine()
    {
        var s = new Shapes();
        s.Box(Plank, new(0, -.03f, 0), new(1.15f, .14f, .7f), .03f);
        s.Cylinder(Brass, new(-.18f, .12f, 0), .3f, .62f, .08f, sides: 20);
        s.Ball(Brass, new(-.18f, .74f, 0), new Vector3(.3f, .18f, .3f), default, 18);
        foreach (float y in new[] { .22f, .6f }) s.Lathe(Comb, new(-.18f, y, 0), [new(.2f, 0), new(.32f, 0), new(.32f, .05f), new(.2f, .05f)], .01f, sides: 20);
        s.Cylinder(Cream, new(-.18f, .46f, .29f), .12f, .05f, .015f, turn: new(90, 0, 0), sides: 16);
        s.Tube(Metal, .05f, .05f, [new(-.18f, .88f, 0), new(-.18f, 1.12f, 0), new(-.02f, 1.22f, 0), new(.1f, 1.12f, 0)], 9);
        s.Lathe(Brass, new(-.32f, .84f, -.1f), [new(0, 0), new(.055f, 0), new(.045f, .3f), new(.1f, .42f), new(0, .4f)], .015f, sides: 12);
        s.Box(BarnRed, new(.36f, .11f, 0), new(.4f, .5f, .46f), .04f);
        // The wheels are placed to touch: from "great" to "small" is about .397, and their radii
        // add up to .39. Moving or resizing one means moving its neighbours. Each call opens a
        // part of its own, so the lever after them needs one too.
        Gear(s, "great", new(.36f, .62f, .27f), .25f, 12, Gold);
        Gear(s, "small", new(.06f, .36f, .33f), .14f, 8, Metal);
        Gear(s, "other", new(.56f, .3f, .27f), .15f, 8, Cornflower);
        s.Part("lever", new(.58f, .5f, 0));
        s.Tube(Metal, .022f, .022f, [new(.56f, .5f, 0), new(.74f, .76f, 0)], 6);
        s.Ball(Comb, new(.75f, .78f, 0), .055f, 9);
        s.Part("lid", new(.1f, 1.1f, 0));
        s.Ball(Comb, new(.1f, 1.09f, 0), new Vector3(.07f, .04f, .07f), default, 9);
        s.Clip("idle", 8, (pose, time) => Run(pose, time, 1));
        s.Clip("click", 3, (pose, time) =>
        {
            // The same run as in idle, at four times the turns and with its time passed through
            // Step; the lever is pulled only in the first .4.
            Run(pose, Pose.Step(time, 0, 1), 4);
            pose.Turn("lever", z: -50 * Pose.Bump(time, 0, .4f));
        });
        return s.Bake(.4f);
    }

    /// <summary>
    /// Drives both clips. turns is a whole number, so at time 1 the great wheel has turned 360 *
    /// turns and the others 720 * turns the other way: all are back where they began, and the clip
    /// can repeat without a jump.
    /// </summary>
    static void Run(Pose pose, float time, int turns)
    {
        pose.Turn("great", z: 360 * time * turns);
        foreach (string gear in new[] { "small", "other" }) pose.Turn(gear, z: -720 * time * turns);
        // Abs keeps the lid from sinking into the pipe: it only ever lifts, by .05 at most if the
        // wave stays within 1.
        pose.Move("lid", y: .05f * MathF.Abs(Pose.Wave(time, 6 * turns)));
    }

    /// <summary>
    /// The part's pivot is the middle of the wheel, so turning about z spins it in place. The part
    /// is still open on return, and whatever the caller adds before another Part would spin too.
    /// </summary>
    static void Gear(Shapes s, string part, Vector3 at, float radius, int teeth, Paint paint)
    {
        s.Part(part, at);
        // A cylinder stands upright by itself; the 90 degrees lay its axis along z, and starting
        // .03 behind the middle centres its thickness of .06.
        s.Cylinder(paint, at - new Vector3(0, 0, .03f), radius, .06f, .015f, turn: new(90, 0, 0), sides: 18);
        for (int i = 0; i < teeth; i++)
        {
            float angle = i * MathF.Tau / teeth;
            // The teeth are balls centred on the rim, half sunk into the wheel, spread evenly: 12
            // teeth are 30 degrees apart, 8 are 45.
            s.Ball(paint, at + new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * radius, new Vector3(.04f, .04f, .032f), default, 6);
        }
        s.Ball(Ink, at + new Vector3(0, 0, .035f), radius * .22f, 8);
    }

    static Shapes MoonKettle()
    {
        var s = new Shapes();
        for (int i = 0; i < 9; i++) s.Ball(Stone.Lit(.9f + i % 3 * .05f), Around(i, 9) * .5f + new Vector3(0, .04f, 0), new Vector3(.12f, .1f, .13f), new(0, i * 40, 0), 8);
        for (int i = 0; i < 5; i++) s.Tube(Bark, .05f, .04f, [Around(i, 5) * .36f + new Vector3(0, .03f, 0), new Vector3(0, .16f, 0)], 7);
        for (int i = 0; i < 6; i++) s.Ball(i % 2 == 0 ? Gold : Carrot, Around(i + .5f, 6) * .14f + new Vector3(0, .14f, 0), new Vector3(.07f, .13f, .07f), default, 8);
        foreach (int side in new[] { -1, 1 })
        {
            // Two legs at each end meet at x = side * .6, 1.5 high, and the pole lies just below,
            // at 1.45.
            s.Tube(Bark, .045f, .035f, [new(side * .72f, -.03f, .16f), new(side * .6f, 1.5f, 0)], 7);
            s.Tube(Bark, .045f, .035f, [new(side * .72f, -.03f, -.16f), new(side * .6f, 1.5f, 0)], 7);
        }
        s.Tube(Bark.Lit(1.1f), .04f, .04f, [new(-.74f, 1.45f, 0), new(.74f, 1.45f, 0)], 8);
        // The pivot is on the pole, so the kettle swings from where it hangs.
        s.Part("kettle", new(0, 1.45f, 0));
        s.Tube(Metal, .015f, .015f, [new(-.3f, .82f, 0), new(0, 1.42f, 0), new(.3f, .82f, 0)], 5);
        // The outline goes over the rim and back to the middle at .46, so the pot is closed inside
        // at .33 + .46 = .79. The soup reaches .74 + .07 = .81 and shows just above that.
        s.Lathe(Night, new(0, .33f, 0), [new(0, 0), new(.2f, .01f), new(.38f, .14f), new(.42f, .34f), new(.36f, .5f), new(.4f, .56f), new(.33f, .56f), new(.3f, .46f), new(0, .46f)], .03f, sides: 20);
        s.Cylinder(Soup, new(0, .74f, 0), .33f, .07f, .02f, sides: 20);
        // The with belongs to Leaf alone, as it binds tighter than the choice: carrots keep their
        // paint as it is, and the leaves lose their sway.
        for (int i = 0; i < 5; i++) s.Ball(i % 2 == 0 ? Carrot : Leaf with { Sway = 0 }, Around(i + .3f, 5) * .24f + new Vector3(0, .81f, 0), .04f, 7);
        // A part of the kettle's: the moon swings along with it, and its own bobbing comes on top.
        // "kettle" has to be there first.
        s.Part("moon", new(0, .82f, 0), "kettle");
        s.Ball(Moon, new(0, .86f, 0), new Vector3(.16f, .15f, .16f), default, 14);
        foreach (var (x, z) in new[] { (.08f, .11f), (-.06f, .13f), (.02f, -.1f) }) s.Ball(Moon.Lit(.88f), new(x, .92f, z), .035f, 7);
        s.Clip("idle", 7, (pose, time) =>
        {
            pose.Turn("kettle", z: 3 * Pose.Wave(time));
            pose.Move("moon", y: .035f * Pose.Wave(time, 2));
        });
        s.Clip("click", 2.5f, (pose, time) => pose.Move("moon", y: .4f * Pose.Bump(time, 0, 1)));
        return s.Bake(.4f);
    }

    static Shapes OldSleigh()
    {
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(Brass, .032f, .028f, [new(-.68f, .03f, side * .26f), new(.5f, .03f, side * .26f), new(.72f, .12f, side * .26f), new(.8f, .32f, side * .26f), new(.7f, .46f, side * .26f), new(.6f, .4f, side * .26f)], 8);
            foreach (float x in new[] { -.45f, 0, .4f }) s.Tube(Brass, .024f, .024f, [new(x, .04f, side * .26f), new(x, .26f, side * .2f)], 6);
            s.Block(RoofRed, new(0, .24f, side * .3f), [new(.55f, .025f), new(.55f, -.025f), new(-.6f, -.025f), new(-.6f, .025f)], .3f, .02f);
            s.Tube(Gold, .03f, .03f, [new(.56f, .56f, side * .3f), new(0, .52f, side * .3f), new(-.4f, .62f, side * .3f), new(-.62f, .86f, side * .3f)], 7);
        }
        s.Box(RoofRed.Lit(.85f), new(-.02f, .23f, 0), new(1.15f, .06f, .6f), .02f);
        s.Box(RoofRed, new(-.6f, .25f, 0), new(.06f, .6f, .6f), .03f, new(0, 0, 10));
        s.Box(RoofRed, new(.55f, .25f, 0), new(.06f, .32f, .6f), .03f, new(0, 0, -14));
        s.Ball(Wool, new(-.38f, .34f, 0), new Vector3(.19f, .1f, .27f), default, 12);
        s.Ball(Of(0xC9954A, 0xF3CF86, .1f), new(.16f, .5f, 0), new Vector3(.3f, .27f, .25f), default, 14);
        // Place, size, paper and ribbon of each present; y is the underside, so the third, at .82,
        // rests partly in the other two.
        foreach (var (x, y, z, size, paint, bow) in new[] { (.05f, .68f, .1f, .2f, Cornflower, Gold), (.26f, .66f, -.09f, .19f, Bush with { Sway = 0 }, Comb), (.14f, .82f, -.02f, .15f, Petal, Violet) })
        {
            s.Box(paint, new(x, y, z), new(size, size, size), .02f, new(0, x * 90, 6));
            // The ribbon is a thin slab through the box, .006 wider on either side and .008
            // higher. It needs the very same turn as the box, or its edges would cut in at a
            // slant. x * 90 merely gives each present an angle of its own, such as 4.5 degrees for
            // x = .05.
            s.Box(bow, new(x, y - .002f, z), new(size + .012f, size + .01f, .035f), .008f, new(0, x * 90, 6));
            foreach (int side in new[] { -1, 1 }) s.Ball(bow, new(x, y + size + .02f, z + side * .035f), new Vector3(.025f, .025f, .035f), default, 6);
        }
        s.Part("bell", new(.68f, .46f, 0));
        s.Tube(Gold, .012f, .012f, [new(.66f, .47f, -.26f), new(.68f, .4f, 0), new(.66f, .47f, .26f)], 4);
        for (int i = -1; i <= 1; i++) s.Ball(Gold, new(.68f, .38f, i * .12f), .045f, 8);
        // The factor 1 - time lets the swing die away, from 24 degrees to half of that midway and
        // to nothing at the end, so the bells come to rest without a jerk.
        s.Clip("click", 2, (pose, time) => pose.Turn("bell", x: 24 * Pose.Wave(time, 5) * (1 - time)));
        return s.Bake(.35f);
    }

    static Shapes HarbourBell()
    {
        var s = new Shapes();
        // Four planks .18 wide, set .19 apart, which leaves gaps of .01; i - 1.5 centres them
        // about z = 0.
        for (int i = 0; i < 4; i++) s.Box(Plank.Lit(.94f + i % 2 * .08f), new(0, -.03f, (i - 1.5f) * .19f), new(1.2f, .1f, .18f), .02f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Cylinder(Bark, new(side * .45f, .04f, 0), .07f, 1.35f, .02f);
            for (int i = 0; i < 4; i++) s.Lathe(Cream, new(side * .45f, .2f + i * .045f, 0), [new(.05f, 0), new(.09f, 0), new(.09f, .04f), new(.05f, .04f)], .015f, sides: 10);
            s.Tube(Bark, .035f, .035f, [new(side * .42f, 1.05f, 0), new(side * .2f, 1.33f, 0)], 6);
        }
        s.Box(Bark.Lit(1.1f), new(0, 1.34f, 0), new(1.16f, .1f, .13f), .03f);
        s.Part("bell", new(0, 1.34f, 0));
        s.Cylinder(Metal, new(0, 1.2f, 0), .035f, .15f, .01f, sides: 8);
        s.Lathe(Brass, new(0, .72f, 0), [new(.24f, .06f), new(.33f, 0), new(.34f, .05f), new(.23f, .2f), new(.19f, .4f), new(.1f, .5f), new(0, .5f)], .02f, sides: 20);
        s.Lathe(Gold, new(0, .86f, 0), [new(.18f, 0), new(.262f, 0), new(.25f, .04f), new(.18f, .04f)], .008f, sides: 20);
        // Hangs in the bell and takes part in its swing, so a turn given to the clapper adds to
        // that of the bell.
        s.Part("clapper", new(0, 1.1f, 0), "bell");
        s.Tube(Cream, .018f, .018f, [new(0, 1.05f, 0), new(0, .5f, 0)], 5);
        s.Ball(Bark, new(0, .7f, 0), .07f, 9);
        for (int i = 0; i < 3; i++) s.Ball(Comb, new(0, .48f - i * .03f, 0), new Vector3(.035f, .03f, .035f), default, 7);
        // A part without a parent, with its pivot on top of the beam, 1.34 + .1, so the gull keeps
        // still while the bell swings below.
        s.Part("gull", new(.38f, 1.44f, 0));
        s.Ball(Cream, new(.38f, 1.53f, 0), new Vector3(.13f, .08f, .08f), new(0, 0, 12), 10);
        s.Ball(Cream, new(.28f, 1.63f, 0), .06f, 9);
        s.Ball(Gold, new(.2f, 1.62f, 0), new Vector3(.045f, .016f, .018f), default, 6);
        s.Ball(Metal, new(.43f, 1.55f, 0), new Vector3(.12f, .05f, .088f), new(0, 0, 10), 8);
        foreach (int side in new[] { -1, 1 }) s.Ball(Eye, new(.255f, 1.645f, side * .045f), .011f, 5);
        s.Clip("idle", 9, (pose, time) =>
        {
            pose.Turn("bell", x: 4 * Pose.Wave(time, 2));
            pose.Turn("gull", y: 50 * Pose.Bump(time, .5f, .8f));
        });
        s.Clip("click", 3, (pose, time) =>
        {
            pose.Turn("bell", x: 30 * Pose.Wave(time, 3) * (1 - time));
            // Against the bell's turn: of 30 degrees, 22 are taken back, so the clapper itself
            // leans only 8 while the bell swings round it. Both use the same wave and fade, and
            // have to, or they would drift out of step.
            pose.Turn("clapper", x: -22 * Pose.Wave(time, 3) * (1 - time));
            pose.Move("gull", y: .3f * Pose.Bump(time, .1f, .5f));
        });
        return s.Bake(.35f);
    }
}
