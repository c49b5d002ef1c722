/*
 * Builds eight keepsakes from balls, tubes, lathed profiles and leaves. Models names them and
 * leaves the building to the function beside each path. In the ones that move, Part is the
 * dividing line: what is drawn before it stands still, and what comes after belongs to the named
 * part that the clips turn or push. Bake closes a model. Horse and Pig return their shapes
 * unbaked, because MerryGoRound adds them to its own. Figures look along +x, and loops over side
 * mirror them across z.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>What stays on the farm when a campaign is over. None of it can be bought, so each is a little finer than what the shop has.</summary>
static class Keepsakes
{
    static readonly Paint Snow = Of(0xB9CDF2, 0xFFFFFF, .3f);
    static readonly Paint Night = Of(0x2B3A78, 0x5470C4, .4f);
    /// <summary>
    /// Those who pick from this array use % 5, so it needs at least five entries, and a sixth would
    /// not be picked until they change too. On the ribbon pole, flower and ribbon with the same i
    /// point the same way and get the same colour.
    /// </summary>
    static readonly Paint[] Ribbons = [Comb, Gold, Cornflower, Petal, Bush];

    /// <summary>
    /// A name gives both folder and file: hat_snowman becomes decor/hat_snowman/hat_snowman_1.
    /// Select works only while the result is read, and Make is not called here.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() => new (string Name, Func<Shapes> Make)[]
    {
        ("hat_snowman", Snowman), ("swallow_vane", SwallowVane), ("ribbon_pole", RibbonPole), ("straw_goat", StrawGoat), ("merry_go_round", MerryGoRound),
        ("golden_snail", GoldenSnail), ("winged_letterbox", WingedLetterbox), ("fair_bear", FairBear),
    }.Select(model => ($"decor/{model.Name}/{model.Name}_1", model.Make));

    static Shapes Snowman()
    {
        var s = new Shapes();
        s.Ball(Snow, new(0, -.01f, 0), new Vector3(.46f, .09f, .44f));
        s.Ball(Snow, new(0, .3f, 0), new Vector3(.34f, .32f, .34f), default, 16);
        s.Ball(Snow, new(.01f, .76f, 0), new Vector3(.25f, .24f, .25f), default, 16);
        s.Ball(Snow, new(.02f, 1.12f, 0), new Vector3(.19f, .18f, .19f), default, 14);
        s.Ball(Carrot, new(.25f, 1.1f, 0), new Vector3(.12f, .032f, .032f), new(0, 0, -6), 8);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Eye, new(.185f, 1.17f, side * .07f), new Vector3(.018f, .03f, .025f), default, 8);
            s.Ball(Petal, new(.175f, 1.075f, side * .105f), new Vector3(.014f, .024f, .03f), default, 6);
            s.Tube(Bark, .022f, .014f, [new(.02f, .82f, side * .22f), new(.06f, .9f, side * .42f), new(.1f, 1.02f, side * .56f)], 5);
            s.Tube(Bark, .012f, .007f, [new(.07f, .94f, side * .46f), new(.16f, .95f, side * .55f)], 4);
        }
        for (int i = 0; i < 3; i++) s.Ball(Ink, new(.25f + .06f * (i > 1 ? 1.4f : i), .85f - i * .13f, 0), .027f, 8);
        s.Lathe(Comb, new(.015f, .94f, 0), [new(.1f, 0), new(.2f, .005f), new(.21f, .05f), new(.18f, .09f), new(.1f, .09f)], .03f, sides: 14);
        s.Box(Comb, new(.2f, .72f, -.11f), new(.05f, .26f, .1f), .02f, new(0, 0, -10));
        // .002 deeper and wider than the scarf's end and turned with it, so the stripe shows on
        // the front and the sides instead of lying in the same plane.
        s.Box(Cream, new(.205f, .74f, -.11f), new(.052f, .035f, .102f), .01f, new(0, 0, -10));
        s.Lathe(Ink, new(.01f, 1.25f, 0), [new(0, 0), new(.235f, 0), new(.24f, .025f), new(.15f, .04f), new(.155f, .27f), new(0, .28f)], .02f, new(0, 0, 5), 14);
        // The band reaches a radius of .16 where the crown has .155, and shares its tilt of 5
        // degrees. Tilt the hat differently and the band has to follow.
        s.Lathe(Comb, new(.01f, 1.29f, 0), [new(.1f, 0), new(.158f, 0), new(.16f, .055f), new(.1f, .055f)], .008f, new(0, 0, 5), 14);
        s.Ball(Bush with { Sway = 0 }, new(.155f, 1.34f, -.07f), new Vector3(.02f, .035f, .05f), default, 6);
        s.Ball(Comb, new(.17f, 1.34f, -.04f), .02f, 6);
        return s.Bake(.4f);
    }

    static Shapes SwallowVane()
    {
        var s = new Shapes();
        // 360 / 7 is about 51, so a stone is turned along with its place on the ring.
        for (int i = 0; i < 7; i++) s.Ball(Stone.Lit(.93f + i % 3 * .04f), Around(i, 7) * .2f + new Vector3(0, .03f, 0), new Vector3(.11f, .1f, .13f), new(0, i * 51, 0), 8);
        s.Ball(Bush, new(.16f, .12f, -.13f), new Vector3(.1f, .08f, .1f));
        s.Ball(Petal with { Sway = 1 }, new(.2f, .2f, -.17f), .035f, 6);
        s.Ball(Gold with { Sway = 1 }, new(.12f, .21f, -.19f), .03f, 6);
        s.Lathe(Cream, new(0, -.03f, 0), [new(0, 0), new(.07f, 0), new(.05f, .3f), new(.035f, 1.1f), new(0, 1.1f)], .02f, sides: 10);
        s.Ball(Gold, new(0, 1.08f, 0), .06f);
        for (int i = 0; i < 4; i++)
        {
            s.Tube(Ink, .014f, .014f, [new(0, .98f, 0), Around(i, 4) * .25f + new Vector3(0, .98f, 0)], 4);
            s.Ball(i % 2 == 0 ? Comb : Gold, Around(i, 4) * .28f + new Vector3(0, .98f, 0), .038f, 8);
        }
        // The shapes from here on belong to the vane. Its pivot lies on the axis of the pole, so
        // the rod stays upright in its place while arrow and swallow swing about it. The four
        // compass arms were drawn before and keep their direction.
        s.Part("vane", new(0, 1.2f, 0));
        s.Tube(Ink, .016f, .016f, [new(0, 1.1f, 0), new(0, 1.3f, 0)], 5);
        s.Tube(Gold, .02f, .02f, [new(-.42f, 1.22f, 0), new(.42f, 1.22f, 0)], 6);
        s.Cylinder(Gold, new(.4f, 1.22f, 0), .075f, .15f, .01f, .005f, new(0, 0, -90), 8);
        s.Block(Comb, new(-.4f, 1.15f, 0), [new(.09f, .012f), new(.09f, -.012f), new(-.1f, -.012f), new(-.1f, .012f)], .14f, .008f);
        s.Ball(Night, new(.02f, 1.46f, 0), new Vector3(.21f, .095f, .095f), new(0, 0, 14), 12);
        s.Ball(Cream, new(.05f, 1.425f, 0), new Vector3(.17f, .075f, .08f), new(0, 0, 14), 10);
        s.Ball(Night, new(.21f, 1.53f, 0), new Vector3(.09f, .08f, .078f), default, 10);
        s.Ball(Brick, new(.25f, 1.5f, 0), new Vector3(.05f, .045f, .055f), default, 8);
        s.Ball(Ink, new(.31f, 1.53f, 0), new Vector3(.045f, .016f, .02f), default, 6);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Eye, new(.245f, 1.56f, side * .06f), .013f, 6);
            s.Leaf(Night, new(.06f, 1.5f, side * .06f), new(-.26f, 1.74f, side * .4f), .2f, .07f, 4);
            s.Leaf(Night, new(-.12f, 1.43f, side * .02f), new(-.46f, 1.45f, side * .12f), .075f, .02f, 3);
        }
        // A slow swing of 34 degrees carries a quicker one of 9, together 43 at the most. Both
        // make whole waves in one clip, so the loop closes.
        s.Clip("idle", 7, (pose, time) => pose.Turn("vane", y: 34 * Pose.Wave(time) + 9 * Pose.Wave(time, 3)));
        // Two whole turns, so the vane ends as it began.
        s.Clip("click", 2, (pose, time) => pose.Turn("vane", y: 720 * Pose.Step(time, 0, 1)));
        return s.Bake(.3f);
    }

    static Shapes RibbonPole()
    {
        var s = new Shapes();
        for (int i = 0; i < 10; i++) s.Ball(Ribbons[i % 5] with { Sway = 1 }, Around(i, 10) * .24f + new Vector3(0, .12f + i % 2 * .03f, 0), new Vector3(.055f, .04f, .055f), default, 8);
        s.Lathe(Bush with { Sway = .4f }, new(0, -.03f, 0), [new(0, 0), new(.3f, 0), new(.31f, .07f), new(.2f, .14f), new(0, .14f)], .04f, sides: 14);
        // The pieces are .22 high but .21 apart, so they sink .01 into each other and leave no
        // gap. The ninth ends at .08 + 8 * .21 + .22 = 1.98, inside the gold ball at 2.02.
        for (int i = 0; i < 9; i++) s.Cylinder(i % 2 == 0 ? Cream : Comb, new(0, .08f + i * .21f, 0), .052f - i * .002f, .22f, .01f, sides: 10);
        // The pole stays; leaves, cords, ribbons and the balls on top turn with the wreath.
        s.Part("wreath", new(0, 1.72f, 0));
        for (int i = 0; i < 12; i++)
        {
            var at = Around(i, 12) * .32f + new Vector3(0, 1.72f, 0);
            s.Ball(Leaf with { Sway = .3f }, at, new Vector3(.1f, .07f, .1f));
            // Only an even i carries a flower, so i / 2 counts them from 0 to 5, and the sixth has
            // the colour of the first again.
            if (i % 2 == 0) s.Ball(Ribbons[i / 2 % 5], at + Around(i, 12) * .06f + new Vector3(0, .05f, 0), new Vector3(.05f, .045f, .05f), default, 8);
        }
        for (int i = 0; i < 4; i++) s.Tube(Gold, .012f, .012f, [new(0, 1.95f, 0), Around(i + .5f, 4) * .31f + new Vector3(0, 1.74f, 0)], 4);
        for (int i = 0; i < 10; i++)
        {
            var way = Around(i, 10);
            // The lower ends hang at .55, .62 or .69 and stand out by .56 or .61. One goes by
            // threes and the other by twos, so the hem repeats only after six ribbons.
            s.Leaf(Ribbons[i % 5] with { Sway = 1.2f }, way * .31f + new Vector3(0, 1.7f, 0), way * (.56f + i % 2 * .05f) + new Vector3(0, .55f + i % 3 * .07f, 0), .075f, -.12f, 5);
        }
        s.Ball(Gold, new(0, 2.02f, 0), .075f);
        s.Ball(Comb, new(0, 2.13f, 0), new Vector3(.035f, .06f, .035f), default, 8);
        s.Clip("idle", 16, (pose, time) => pose.Turn("wreath", y: 360 * time));
        s.Clip("click", 3, (pose, time) => pose.Turn("wreath", y: 360 * Pose.Step(time, 0, 1)));
        return s.Bake(.3f);
    }

    static Shapes StrawGoat()
    {
        var s = new Shapes();
        s.Box(Plank, new(0, -.03f, 0), new(.95f, .09f, .5f), .03f);
        foreach (float x in new[] { -.27f, .27f })
            foreach (float z in new[] { -.13f, .13f })
            {
                // The leg is narrowest at .05 + .16 = .21. The band below starts at .2 and is .035
                // high, so it ties the straw just there.
                s.Lathe(Straw, new(x, .05f, z), [new(0, 0), new(.085f, 0), new(.05f, .16f), new(.075f, .42f), new(0, .42f)], .02f, sides: 9);
                Band(s, new(x, .2f, z), .062f);
            }
        s.Ball(Straw, new(0, .56f, 0), new Vector3(.4f, .17f, .19f), default, 14);
        // The turn of 90 degrees lays the ring's axis along x and sends its thickness towards -x;
        // starting .025 ahead therefore centres it on x. The radius is .192 in the middle and .172
        // on either side, as the belly tapers.
        foreach (float x in new[] { -.22f, 0, .22f }) s.Lathe(Comb, new(x + .025f, .56f, 0), [new(.1f, 0), new(.192f - MathF.Abs(x) * .09f, 0), new(.192f - MathF.Abs(x) * .09f, .05f), new(.1f, .05f)], .01f, new(0, 0, 90), 14);
        s.Tube(Straw, .12f, .085f, [new(.3f, .62f, 0), new(.42f, .8f, 0), new(.47f, .95f, 0)], 10);
        Band(s, new(.42f, .8f, 0), .115f);
        s.Ball(Straw, new(.55f, .98f, 0), new Vector3(.17f, .1f, .1f), new(0, 0, -22), 12);
        for (int i = 0; i < 5; i++) s.Leaf(Straw.Lit(.94f), new(.62f, .9f, 0), new Vector3(.66f + i % 2 * .02f, .66f, (i - 2) * .035f), .035f, .01f, 2);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Eye, new(.61f, 1.01f, side * .085f), new Vector3(.018f, .024f, .012f), default, 6);
            s.Leaf(Straw, new(.47f, 1.03f, side * .07f), new(.4f, 1f, side * .25f), .08f, .02f, 2);
            s.Tube(Straw.Lit(.9f), .042f, .014f, [new(.49f, 1.05f, side * .045f), new(.42f, 1.3f, side * .08f), new(.22f, 1.42f, side * .12f), new(.04f, 1.32f, side * .15f), new(.05f, 1.2f, side * .15f)], 7);
            // This point lies about three fifths of the way along the horn's first stretch. Bend
            // the horn, and the band has to be moved by hand.
            Band(s, new(.45f, 1.2f, side * .062f), .04f);
        }
        for (int i = 0; i < 4; i++) s.Leaf(Straw, new(-.37f, .62f, 0), new Vector3(-.52f, .86f + i % 2 * .05f, (i - 1.5f) * .05f), .05f, .02f, 2);
        s.Ball(Comb, new(.36f, .71f, -.12f), new Vector3(.035f, .07f, .06f), new(30, 0, 0), 8);
        s.Ball(Comb, new(.36f, .71f, .0f), new Vector3(.035f, .07f, .06f), new(-30, 0, 0), 8);
        return s.Bake(.35f);
    }

    /// <summary>In full gallop.</summary>
    static Shapes GoldenSnail()
    {
        var gold = Gold with { Shine = 1 };
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.02f, 0), [new(0, 0), new(.5f, 0), new(.48f, .1f), new(.42f, .2f), new(0, .2f)], .04f, sides: 16);
        s.Box(Comb, new(0, .17f, 0), new(.74f, .1f, .5f), .05f);
        foreach (int x in new[] { -1, 1 })
            foreach (int z in new[] { -1, 1 }) s.Ball(gold, new(x * .36f, .23f, z * .24f), .045f, 8);
        // Plinth and cushion stay behind; only what follows slides.
        s.Part("snail", new(0, .27f, 0));
        s.Ball(gold, new(.02f, .33f, 0), new Vector3(.4f, .075f, .13f), default, 14);
        s.Tube(gold, .1f, .075f, [new(.26f, .35f, 0), new(.38f, .5f, 0), new(.42f, .62f, 0)], 10);
        s.Ball(gold, new(.43f, .66f, 0), new Vector3(.1f, .085f, .09f), default, 12);
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(gold, .02f, .014f, [new(.45f, .71f, side * .04f), new(.5f, .86f, side * .09f)], 6);
            s.Ball(Eye, new(.5f, .88f, side * .09f), .032f, 8);
            // The shell reaches .2 to either side, this ball .19 + .05 = .24 and the gold one .225
            // + .035 = .26. Each smaller round stands out of the one beneath it, which draws the
            // whorl without a texture.
            s.Ball(Brick, new(-.05f, .58f, side * .19f), new Vector3(.13f, .13f, .05f), default, 12);
            s.Ball(gold, new(-.05f, .58f, side * .225f), new Vector3(.07f, .07f, .035f), default, 10);
        }
        s.Ball(gold.Lit(.95f), new(-.05f, .58f, 0), new Vector3(.27f, .27f, .2f), default, 18);
        s.Leaf(Comb with { Sway = .5f }, new(.38f, .5f, .02f), new(.06f, .92f, .1f), .12f, .08f, 4);
        // Bump rises and falls back, so the snail darts .1 ahead and is home when the clip ends.
        s.Clip("click", 3, (pose, time) => pose.Move("snail", x: .1f * Pose.Bump(time, 0, 1)));
        return s.Bake(.4f);
    }

    /// <summary>He has waited long to be won.</summary>
    static Shapes FairBear()
    {
        var s = new Shapes();
        s.Ball(Caramel, new(0, .34f, 0), new Vector3(.36f, .36f, .38f), default, 16);
        // Pushed .12 forward, the cream ball comes out at x = .39 where the body ends at .36. The
        // rest of it stays hidden, so that only a patch on the belly shows. The insides of the
        // ears work the same way.
        s.Ball(Cream, new(.12f, .32f, 0), new Vector3(.27f, .27f, .28f), default, 14);
        s.Ball(Caramel, new(.03f, .88f, 0), new Vector3(.3f, .28f, .31f), default, 16);
        s.Ball(Cream, new(.26f, .81f, 0), new Vector3(.13f, .11f, .14f), default, 12);
        s.Ball(Ink, new(.38f, .85f, 0), new Vector3(.04f, .035f, .05f), default, 8);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Caramel, new(0, 1.12f, side * .21f), new Vector3(.08f, .11f, .11f), default, 10);
            s.Ball(Pink, new(.05f, 1.12f, side * .21f), new Vector3(.05f, .07f, .07f), default, 8);
            s.Ball(Eye, new(.29f, .94f, side * .11f), new Vector3(.025f, .04f, .035f), default, 8);
            s.Ball(Caramel, new(.16f, .46f, side * .36f), new Vector3(.2f, .1f, .1f), new(0, 0, -35), 10);
            s.Ball(Caramel, new(.32f, .1f, side * .22f), new Vector3(.2f, .12f, .13f), default, 10);
            s.Ball(Cream, new(.5f, .12f, side * .22f), new Vector3(.04f, .09f, .09f), default, 8);
            s.Ball(Comb, new(.25f, .63f, side * .11f), new Vector3(.05f, .08f, .11f), default, 8);
        }
        s.Ball(Gold, new(.28f, .63f, 0), .05f, 8);
        return s.Bake(.4f);
    }

    static Shapes WingedLetterbox()
    {
        var s = new Shapes();
        for (int i = 0; i < 6; i++) s.Ball(Ribbons[i % 5] with { Sway = 1 }, Around(i, 6) * .2f + new Vector3(0, .1f, 0), new Vector3(.06f, .045f, .06f), default, 8);
        s.Ball(Bush, new(0, .03f, 0), new Vector3(.27f, .09f, .27f));
        s.Lathe(Plank, new(0, 0, 0), [new(0, 0), new(.07f, 0), new(.05f, .75f), new(0, .75f)], .02f, sides: 10);
        s.Part("box", new(0, .75f, 0));
        s.Box(BarnRed, new(0, .72f, 0), new(.62f, .26f, .4f), .05f);
        // Turned by -90 degrees the cylinder lies along x from -.31 to .31, as long as the box.
        // Its radius of .2 is half the box's depth, so it makes a rounded roof flush with the
        // walls.
        s.Cylinder(BarnRed, new(-.31f, .97f, 0), .2f, .62f, .03f, turn: new(0, 0, -90), sides: 18);
        s.Box(Cream, new(.315f, .93f, 0), new(.03f, .12f, .24f), .01f);
        s.Box(Ink, new(.325f, .99f, 0), new(.03f, .03f, .2f), .01f);
        s.Ball(Gold, new(.34f, .84f, 0), .035f, 8);
        s.Box(Cream, new(.37f, .98f, .01f), new(.14f, .015f, .16f), .005f, new(0, 8, -14));
        foreach (int side in new[] { -1, 1 })
        {
            string wing = side < 0 ? "left" : "right";
            // The wing hangs from the box, so a hop of the box carries it along. The pivot sits at
            // the side wall, z = .2 or -.2, and the four feathers that follow go to this wing
            // until the next Part.
            s.Part(wing, new(0, 1f, side * .2f), "box");
            for (int i = 0; i < 4; i++)
                s.Leaf(Cream.Lit(1 - i * .02f), new(.1f - i * .07f, 1 - i * .02f, side * .18f), new(-.02f - i * .16f, 1.42f - i * .13f, side * (.62f - i * .03f)), .17f, .05f, 4);
        }
        // Two flaps between .1 and .5, then stillness until the clip starts again. The two spans
        // only touch at .3, so the angle stays within 12 degrees.
        s.Clip("idle", 6, (pose, time) => Flap(pose, 12 * Pose.Bump(time, .1f, .3f) + 12 * Pose.Bump(time, .3f, .5f)));
        s.Clip("click", 2, (pose, time) =>
        {
            // Five strokes: the sine is zero at 0, .2, .4 and so on up to 1, and Abs folds its
            // lower halves up. The wings are therefore at rest at both ends of the clip, as they
            // are when idle begins.
            Flap(pose, 26 * MathF.Abs(MathF.Sin(time * 5 * MathF.PI)));
            pose.Move("box", y: .16f * Pose.Bump(time, 0, 1));
        });
        return s.Bake(.3f);

        // The signs are opposite because the wings mirror each other, so one number moves both
        // alike.
        static void Flap(Pose pose, float degrees)
        {
            pose.Turn("left", x: -degrees);
            pose.Turn("right", x: degrees);
        }
    }

    /// <summary>
    /// A flat disc .012 wider than radius and .035 high, used to tie the straw goat. It is filled
    /// to the middle, so it needs something around its axis that hides the inside.
    /// </summary>
    static void Band(Shapes s, Vector3 at, float radius) => s.Lathe(Comb, at, [new(0, 0), new(radius + .012f, 0), new(radius + .012f, .035f), new(0, .035f)], .006f, sides: 9);

    /// <summary>Seven horses and a pig.</summary>
    static Shapes MerryGoRound()
    {
        // Wedges has to be even, or two slices of the same colour meet where the roof closes.
        const int Places = 8, Wedges = 16;
        var s = new Shapes();
        s.Cylinder(Plank.Lit(.92f), new(0, -.04f, 0), 1.36f, .12f, .03f, sides: 28);
        for (int i = 0; i < 16; i++) s.Ball(Gold with { Shine = 1 }, Around(i, 16) * 1.35f + new Vector3(0, .04f, 0), .04f, 6);
        // The base and its lamps were drawn before and stand still; animals, poles and roof all
        // turn with the wheel.
        s.Part("wheel", default);
        s.Cylinder(Cream, new(0, .08f, 0), 1.26f, .07f, .02f, sides: 28);
        s.Lathe(RoofRed, new(0, .14f, 0), [new(0, 0), new(.34f, 0), new(.3f, .1f), new(.3f, 1.2f), new(.4f, 1.32f), new(0, 1.32f)], .03f, sides: 12);
        for (int i = 0; i < 6; i++)
        {
            s.Ball(Gold, Around(i, 6) * .3f + new Vector3(0, .85f, 0), new Vector3(.05f, .15f, .05f), default, 8);
            s.Ball(Glass, Around(i, 6) * .32f + new Vector3(0, .85f, 0), new Vector3(.03f, .1f, .05f), new(0, i * 60, 0), 8);
        }
        for (int i = 0; i < Places; i++)
        {
            var at = Around(i, Places) * .9f;
            s.Tube(Gold, .022f, .022f, [at + new Vector3(0, .12f, 0), at + new Vector3(0, 1.5f, 0)], 6);
            // The extra 90 degrees makes an animal look along the ring instead of outward. Heights
            // alternate between .52 and .67. Place 1 gets the pig, so Horse is called with 0 and 2
            // to 7. The pole uses the same at and runs through the saddle.
            s.Add(i == 1 ? Pig() : Horse(i), at + new Vector3(0, .52f + i % 2 * .15f, 0), i * 360f / Places + 90, .78f);
        }
        for (int i = 0; i < Wedges; i++)
        {
            var paint = i % 2 == 0 ? RoofRed : Cream;
            Vector3 a = Around(i, Wedges), b = Around(i + 1, Wedges), middle = Around(i + .5f, Wedges);
            // A slice whose third corner, default, lies on the axis. top: .05 draws its upper
            // outline in, so the sixteen rise from 1.52 to 2.14 as one tent. The last ends at
            // Around(16, 16), a full circle, where the first begins.
            s.Block(paint, new(0, 1.52f, 0), [new(a.X * 1.36f, a.Z * 1.36f), new(b.X * 1.36f, b.Z * 1.36f), default], .62f, .02f, top: .05f);
            s.Ball(i % 2 == 0 ? Gold : Cornflower, middle * 1.3f + new Vector3(0, 1.5f, 0), new Vector3(.05f, .12f, .25f), new(0, (i + .5f) * 360 / Wedges, 0), 10);
            s.Ball(Gold with { Shine = 1 }, a * 1.35f + new Vector3(0, 1.44f, 0), .038f, 6);
        }
        s.Ball(Gold, new(0, 2.2f, 0), .1f);
        s.Tube(Cream, .015f, .015f, [new(0, 2.25f, 0), new(0, 2.55f, 0)], 4);
        s.Box(Comb, new(.1f, 2.42f, 0), new(.2f, .12f, .02f), .008f);
        s.Clip("idle", 14, (pose, time) => pose.Turn("wheel", y: 360 * time));
        s.Clip("click", 5, (pose, time) => pose.Turn("wheel", y: 720 * Pose.Step(time, 0, 1)));
        return s.Bake(.5f);
    }

    /// <summary>It gallops for ever, each in a saddle of its own colour.</summary>
    static Shapes Horse(int number)
    {
        // number must not be negative, as it also picks the ribbon. Coats go by threes and saddles
        // by fives: 0, 3 and 6 are Caramel, 4 and 7 Cream, 2 and 5 Patch. Horses 0 and 5 share a
        // ribbon, and so do 2 and 7, but their coats differ.
        var coat = number % 3 == 0 ? Caramel : number % 3 == 1 ? Cream : Patch;
        var saddle = Ribbons[number % 5];
        var s = new Shapes();
        s.Ball(coat, default, new Vector3(.25f, .13f, .12f), default, 10);
        s.Tube(coat, .085f, .06f, [new(.16f, .05f, 0), new(.27f, .2f, 0), new(.31f, .3f, 0)], 8);
        s.Ball(coat, new(.38f, .3f, 0), new Vector3(.12f, .06f, .055f), new(0, 0, -28), 8);
        s.Ball(saddle, new(-.01f, .1f, 0), new Vector3(.12f, .06f, .125f), default, 8);
        s.Ball(Gold, new(.11f, .13f, 0), new Vector3(.03f, .045f, .05f), default, 6);
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(coat, .035f, .022f, [new(.16f, -.06f, side * .07f), new(.3f, -.12f, side * .07f), new(.27f, -.25f, side * .07f)], 5);
            s.Tube(coat, .04f, .022f, [new(-.17f, -.05f, side * .07f), new(-.25f, -.17f, side * .07f), new(-.36f, -.2f, side * .07f)], 5);
        }
        // The mane climbs .07 and moves .032 ahead with each ball, which follows the back of the
        // neck; a change to the neck's points needs one here.
        for (int i = 0; i < 4; i++) s.Ball(saddle, new(.19f + i * .032f, .14f + i * .07f, 0), new Vector3(.05f, .05f, .022f), default, 6);
        s.Leaf(saddle, new(-.23f, .06f, 0), new(-.42f, -.1f, 0), .09f, .08f, 3);
        return s;
    }

    /// <summary>
    /// Keeps to the measures of Horse, so that the same Add fits both: centred on the origin where
    /// the pole passes, looking along +x, with feet at -.24 against the horse's -.25. The saddle is
    /// Gold whatever its place, as it takes no number.
    /// </summary>
    static Shapes Pig()
    {
        var s = new Shapes();
        s.Ball(Pink, default, new Vector3(.24f, .16f, .16f), default, 12);
        s.Ball(Pink, new(.23f, .08f, 0), new Vector3(.13f, .125f, .125f), default, 10);
        s.Ball(Pink.Lit(.9f), new(.36f, .05f, 0), new Vector3(.035f, .05f, .06f), default, 8);
        s.Ball(Gold, new(-.01f, .15f, 0), new Vector3(.12f, .05f, .13f), default, 8);
        foreach (int side in new[] { -1, 1 })
        {
            s.Leaf(Pink, new(.2f, .18f, side * .06f), new(.28f, .28f, side * .12f), .09f, .02f, 2);
            s.Ball(Eye, new(.33f, .12f, side * .055f), .014f, 6);
            s.Tube(Pink, .045f, .035f, [new(.13f, -.1f, side * .08f), new(.19f, -.24f, side * .08f)], 5);
            s.Tube(Pink, .045f, .035f, [new(-.13f, -.1f, side * .08f), new(-.2f, -.24f, side * .08f)], 5);
        }
        s.Tube(Pink, .018f, .01f, [new(-.23f, .05f, 0), new(-.3f, .09f, .03f), new(-.31f, .03f, 0), new(-.36f, .07f, -.02f)], 4);
        return s;
    }
}
