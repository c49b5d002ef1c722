/*
 * Models the farm's larger buildings, from the greenhouse to the shooting range, out of boxes,
 * lathed outlines, balls and tubes. Models lists a path and a delegate for each, and the geometry
 * is made only when the delegate is called. Each building method fills its own Shapes from the
 * ground up and ends with Bake. Dove and ClockFace return theirs unbaked, because they are added
 * to a building that is baked as a whole. Moving pieces go into named parts, and the clips find
 * them by the same names.
 */
using static larkmoor.art.world.BuildingKit;
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>Buildings that one saves for, and that have something for the farmer now and then.</summary>
static class Farmyard
{
    /// <summary>
    /// The first seven share one path pattern in which the name occurs three times; the last two
    /// have paths of their own. The tea house and the tea garden are one method with a flag, so a
    /// change to the shared part shows in both.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        .. new (string Name, Func<Shapes> Make)[] { ("greenhouse", Greenhouse), ("dovecote", Dovecote), ("apiary", Apiary), ("hay_loft", HayLoft), ("tea_house", () => TeaHouse(false)), ("tea_garden", () => TeaHouse(true)), ("clock_tower", ClockTower) }
            .Select(model => ($"buildings/{model.Name}/decor/{model.Name}/{model.Name}", model.Make)),
        ("buildings/snail_race/present_factory/snail_race/snail_race", SnailRace), ("buildings/shooting_range/shooting_range", ShootingRange),
    ];

    /// <summary>More glass than wall, and tomatoes that like it.</summary>
    static Shapes Greenhouse()
    {
        var pane = Glass.Mix(Cream, .55f);
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(1.78f, .16f, 1.7f), .05f);
        s.Box(Brick, new(0, .08f, 0), new(1.62f, .3f, 1.54f), .04f);
        // The outline runs in z and y, and the 1.52 is the length along x. The eaves are therefore
        // at .36 + .62 = .98 and the ridge at 1.48, and the beams below are placed by these
        // heights.
        s.Gable(pane, new(0, .36f, 0), [new(-.72f, 0), new(-.72f, .62f), new(0, 1.12f), new(.72f, .62f), new(.72f, 0)], 1.52f, .03f);
        for (int i = 0; i < 4; i++)
        {
            float x = (i - 1.5f) * .5f;
            foreach (int side in new[] { -1, 1 })
            {
                s.Box(Cream, new(x, .36f, side * .73f), new(.07f, .66f, .06f), .02f);
                // The rafters follow the panes: the roof rises .5 over .72, which is a slope of 35
                // degrees and a length of .88, so .92 covers it. The sign of side tips each one
                // towards the ridge. Change the outline and these numbers must follow.
                s.Box(Cream, new(x, 1.2f, side * .37f), new(.07f, .07f, .92f), .02f, new(side * 35, 0, 0));
            }
        }
        foreach (int side in new[] { -1, 1 })
        {
            s.Box(Cream, new(0, .98f, side * .74f), new(1.64f, .08f, .08f), .03f);
            s.Box(Cream, new(.78f, .36f, side * .34f), new(.06f, .9f, .07f), .02f);
        }
        s.Tube(Cream, .07f, .07f, [new(-.82f, 1.52f, 0), new(.82f, 1.52f, 0)], 8);
        s.Box(Cream, new(.79f, .12f, 0), new(.08f, .86f, .56f), .03f);
        s.Box(pane, new(.82f, .3f, 0), new(.06f, .6f, .4f), .02f);
        s.Ball(Gold, new(.87f, .55f, .2f), .035f);
        s.Box(Stone, new(1, -.02f, 0), new(.36f, .08f, .6f), .03f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Lathe(RoofRed, new(1, 0, side * .58f), [new(0, 0), new(.11f, 0), new(.15f, .2f), new(0, .2f)], .02f, sides: 10);
            s.Ball(Bush, new(1, .34f, side * .58f), new Vector3(.17f, .2f, .17f));
            // Setting Sway to zero makes a copy, so the shared Tomato paint stays as it is.
            for (int i = 0; i < 3; i++) s.Ball(Tomato with { Sway = 0 }, new Vector3(1, .33f + i * .06f, side * .58f) + Around(i, 3) * .15f, .06f, 8);
        }
        return s.Bake(.5f);
    }

    /// <summary>A round house on a post; the doves come and go as they like.</summary>
    static Shapes Dovecote()
    {
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.04f, 0), [new(0, 0), new(.34f, 0), new(.28f, .14f), new(0, .14f)], .03f, sides: 12);
        s.Box(Plank, new(0, .06f, 0), new(.17f, 1, .17f), .04f);
        // The braces start inside the post and end at 1.02, just within the floor that begins at
        // 1, so neither end is seen.
        for (int i = 0; i < 4; i++) s.Tube(Plank.Lit(.92f), .035f, .035f, [new(0, .72f, 0), Around(i, 4) * .3f + new Vector3(0, 1.02f, 0)], 6);
        s.Lathe(Plank, new(0, 1, 0), [new(0, 0), new(.46f, 0), new(.46f, .07f), new(0, .07f)], .025f, sides: 12);
        s.Lathe(Cream, new(0, 1.06f, 0), [new(0, 0), new(.34f, 0), new(.34f, .62f), new(0, .62f)], .03f, sides: 12);
        s.Lathe(RoofBlue, new(0, 1.62f, 0), [new(.3f, 0), new(.52f, 0), new(.34f, .24f), new(0, .62f)], .03f, sides: 12);
        s.Ball(Gold, new(0, 2.27f, 0), .06f);
        for (int i = 0; i < 6; i++)
        {
            var side = Around(i, 6);
            // The holes are dark balls set almost on the wall's radius of .34, not openings. They
            // alternate between two heights, which comes out even because six is an even number.
            s.Ball(Ink, side * .335f + new Vector3(0, i % 2 == 0 ? 1.48f : 1.26f, 0), new Vector3(.07f, .085f, .07f), default, 8);
        }
        s.Add(Dove(), new(.42f, 1.07f, .06f), 20);
        s.Add(Dove(), new(-.05f, 1.07f, -.43f), 100);
        s.Add(Dove(), new(.22f, 1.83f, .2f), -50, .9f);
        return s.Bake(.4f);
    }

    /// <summary>
    /// Built with its feet at height zero and its beak towards +x, so that a caller gives the perch
    /// as the position and turns it from there.
    /// </summary>
    static Shapes Dove()
    {
        var s = new Shapes();
        s.Ball(Cream, new(0, .09f, 0), new Vector3(.12f, .085f, .08f), new(0, 0, 14));
        s.Ball(Cream, new(.1f, .18f, 0), .055f, 8);
        s.Ball(Beak, new(.16f, .175f, 0), new Vector3(.03f, .015f, .018f), default, 8);
        s.Box(Wool, new(-.14f, .07f, 0), new(.12f, .03f, .08f), .01f, new(0, 0, -16));
        return s;
    }

    /// <summary>A roof on posts that keeps the hay dry.</summary>
    static Shapes HayLoft()
    {
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 })
            foreach (float x in new[] { -.72f, .72f }) s.Box(Bark.Lit(1.15f), new(x, -.04f, side * .74f), new(.15f, 1.2f, .15f), .04f);
        s.Box(Plank, new(0, .6f, 0), new(1.66f, .1f, 1.66f), .03f);
        foreach (int side in new[] { -1, 1 })
        {
            // Each slope goes from the eave to the ridge at z = 0, and side mirrors it. The straw
            // tube along the top covers the seam where the two meet.
            Shingles(s, Straw, new(side * .98f, 1.02f), new(0, 1.86f), 1.98f, 3);
            s.Box(Plank.Lit(.92f), new(.74f, .68f, side * .4f), new(.08f, .36f, .66f), .03f);
        }
        s.Tube(Straw.Lit(1.05f), .1f, .1f, [new(-1, 1.88f, 0), new(1, 1.88f, 0)], 8);
        for (int i = 0; i < 3; i++) s.Add(Buildings.HayBale(), new((i - 1) * .1f, .68f, (i - 1) * .5f), 90, .82f);
        s.Add(Buildings.HayBale(), new(.1f, 0, .32f), 12, .95f);
        s.Ball(Straw, new(.1f, .02f, -.42f), new Vector3(.5f, .3f, .34f));
        s.Add(Buildings.Sack(), new(.72f, 0, -.3f), 40);
        foreach (int side in new[] { -1, 1 }) s.Box(Plank, new(.98f, -.04f, .62f + side * .13f), new(.05f, .86f, .05f), .02f, new(0, 0, 14));
        // Each rung is .18 higher and .045 further in than the last, which is a lean of 14
        // degrees, the same as that of the rails. Alter one and the rungs leave the rails.
        for (int i = 0; i < 4; i++) s.Box(Plank.Lit(1.06f), new(1.02f - i * .045f, .1f + i * .18f, .62f), new(.04f, .05f, .28f), .015f);
        return s.Bake(.5f);
    }

    /// <summary>Six posts, a roof like a hat, and a pot that never gets cold.</summary>
    static Shapes TeaHouse(bool isLarge)
    {
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.04f, 0), [new(0, 0), new(.98f, 0), new(.94f, .14f), new(0, .14f)], .04f, sides: 12);
        s.Lathe(Plank, new(0, .09f, 0), [new(0, 0), new(.86f, 0), new(.86f, .07f), new(0, .07f)], .02f, sides: 12);
        for (int i = 0; i < 6; i++)
        {
            // The posts stand at the half steps, so that the whole steps fall in the middle of the
            // gaps between them, where the railings go.
            s.Box(Cream, Around(i + .5f, 6) * .76f + new Vector3(0, .12f, 0), new(.11f, 1.2f, .11f), .03f);
            if (i is 0 or 5) continue; // the way in
            // Halfway between two posts at .76 the distance from the centre is .76 * cos 30 = .66,
            // so .67 puts the railing in line with them. The gap is .76 wide and takes the .7 of
            // the rail.
            var middle = Around(i, 6) * .67f;
            // The rail is long in z, so its x side has to look outward. A positive turn about y
            // takes +x towards -z, hence the minus: a middle at +z gives -90.
            float turn = -MathF.Atan2(middle.Z, middle.X) * 180 / MathF.PI;
            s.Box(Cream, middle + new Vector3(0, .5f, 0), new(.06f, .07f, .7f), .02f, new(0, turn, 0));
            // The bars are shifted along the rail by -.2, 0 and .2 and then turned by the same
            // angle, here in radians. They stand on the floor at .16 and end at .52, just inside
            // the rail.
            for (int bar = -1; bar < 2; bar++)
                s.Box(Cream, middle + Vector3.Transform(new(0, .16f, bar * .2f), Matrix4x4.CreateRotationY(turn * MathF.PI / 180)), new(.045f, .36f, .045f), .015f);
        }
        s.Lathe(RoofRed, new(0, 1.26f, 0), [new(.6f, .02f), new(1.08f, 0), new(.98f, .12f), new(.52f, .42f), new(.2f, .82f), new(0, .92f)], .04f, sides: 12);
        // The large house is the small one with more on it. The upper storey starts at 1.66 inside
        // the lower roof and comes out of it at about 1.8, so no gap can show between them.
        if (isLarge)
        {
            // A second roof, lanterns all around, and cushions for those who find no room inside.
            s.Lathe(Cream, new(0, 1.66f, 0), [new(0, 0), new(.42f, 0), new(.42f, .34f), new(0, .34f)], .04f, sides: 12);
            s.Lathe(RoofBlue, new(0, 1.96f, 0), [new(.36f, .02f), new(.68f, 0), new(.6f, .1f), new(.3f, .34f), new(.1f, .6f), new(0, .66f)], .04f, sides: 12);
            for (int i = 0; i < 6; i++)
            {
                var at = Around(i + .5f, 6) * .96f;
                s.Tube(Ink, .012f, .012f, [at + new Vector3(0, 1.24f, 0), at + new Vector3(0, 1.1f, 0)], 4);
                s.Ball((i % 2 == 0 ? Gold : Comb) with { Shine = .9f }, at + new Vector3(0, 1, 0), new Vector3(.1f, .12f, .1f), default, 10);
            }
            foreach (var (x, z, paint) in new[] { (.72f, -.72f, Comb), (.86f, -.46f, Gold), (.46f, -.86f, Violet) }) s.Ball(paint, new(x, .05f, z), new Vector3(.15f, .07f, .15f), default, 10);
        }
        // The knob sits .06 above the tip of whichever roof is on top: 1.26 + .92 = 2.18 for the
        // small house, 1.96 + .66 = 2.62 for the large one.
        s.Ball(Gold, new(0, isLarge ? 2.68f : 2.24f, 0), .08f);
        s.Lathe(Plank.Lit(1.1f), new(-.12f, .14f, 0), [new(0, 0), new(.06f, .02f), new(.06f, .3f), new(.3f, .32f), new(.3f, .38f), new(0, .38f)], .02f, sides: 12);
        s.Ball(Cornflower, new(-.12f, .61f, 0), new Vector3(.11f, .095f, .11f));
        s.Ball(Cornflower, new(-.12f, .72f, 0), .03f, 8);
        s.Tube(Cornflower, .025f, .018f, [new(-.03f, .58f, 0), new(.05f, .66f, .01f)], 6);
        s.Cylinder(Cream, new(.04f, .52f, .16f), .04f, .06f, .01f, sides: 8);
        s.Cylinder(Cream, new(-.02f, .52f, -.18f), .04f, .06f, .01f, sides: 8);
        for (int i = 0; i < 6; i++) s.Ball(i % 2 == 0 ? Gold : Petal, Around(i + .5f, 6) * .93f + new Vector3(0, 1.2f, 0), .07f, 8);
        return s.Bake(.5f);
    }

    /// <summary>Four faces, of which two agree.</summary>
    static Shapes ClockTower()
    {
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(1.5f, .3f, 1.5f), .06f);
        s.Box(Peach, new(0, .2f, 0), new(1.16f, 2.1f, 1.16f), .05f);
        // Corner stones in five rows, the long side changing between x and z from row to row. The
        // long side reaches .49 + .15 = .64 and so stands .06 out of the wall at .58.
        foreach (int side in new[] { -1, 1 })
            foreach (int front in new[] { -1, 1 })
                for (int i = 0; i < 5; i++)
                    s.Box(Brick.Lit(i % 2 == 0 ? 1 : 1.08f), new(front * .49f, .24f + i * .42f, side * .49f), new(i % 2 == 0 ? .3f : .2f, .2f, i % 2 == 0 ? .2f : .3f), .03f);
        s.Box(Cream, new(0, 2.26f, 0), new(1.42f, .13f, 1.42f), .04f);
        s.Box(Peach.Lit(1.03f), new(0, 2.36f, 0), new(1.16f, .92f, 1.16f), .05f);
        s.Box(Cream, new(0, 3.24f, 0), new(1.44f, .12f, 1.44f), .04f);
        // The roof is two blocks with a kink. The lower narrows to .58 of its outline, .78 * .58 =
        // .45, and the upper begins there with .46 and a little lower down, which hides the joint.
        s.Block(RoofBlue, new(0, 3.34f, 0), [new(.78f, .78f), new(.78f, -.78f), new(-.78f, -.78f), new(-.78f, .78f)], .5f, .04f, top: .58f);
        s.Block(RoofBlue.Lit(1.05f), new(0, 3.8f, 0), [new(.46f, .46f), new(.46f, -.46f), new(-.46f, -.46f), new(-.46f, .46f)], .85f, .03f, top: .08f);
        s.Ball(Gold, new(0, 4.7f, 0), .09f);
        // Every side gets the same ClockFace, so the hands stand alike on all four. The height of
        // 2.82 is the middle of the upper storey, 2.36 + .92 / 2.
        for (int i = 0; i < 4; i++) s.Add(ClockFace(), Around(i, 4) * .59f + new Vector3(0, 2.82f, 0), i * 90);
        Door(s, new(.58f, .14f, 0), .5f, .84f, RoofBlue);
        s.Add(Window(true), new(.58f, 1.45f, 0), 0, .85f);
        s.Add(Window(true), new(0, 1.2f, -.58f), 90, .85f);
        return s.Bake(.5f);
    }

    /// <summary>
    /// A dial that looks towards +x and is centred on its own origin, so that a turn about y is
    /// enough to put it on any wall. The layers go outward in x, from gold to cream, marks, hands
    /// and hub; a hand with a smaller x would sink into the dial.
    /// </summary>
    static Shapes ClockFace()
    {
        var s = new Shapes();
        s.Cylinder(Gold, default, .37f, .07f, .02f, turn: new(0, 0, -90), sides: 16);
        s.Cylinder(Cream, new(.02f, 0, 0), .31f, .07f, .01f, turn: new(0, 0, -90), sides: 16);
        for (int i = 0; i < 4; i++)
        {
            float angle = i * MathF.PI / 2;
            s.Ball(Ink, new(.095f, MathF.Sin(angle) * .24f, MathF.Cos(angle) * .24f), new Vector3(.02f, .03f, .03f), default, 8);
        }
        s.Tube(Ink, .022f, .018f, [new(.1f, 0, 0), new(.1f, .2f, 0)], 6);
        s.Tube(Ink, .026f, .02f, [new(.1f, 0, 0), new(.1f, .07f, .13f)], 6);
        s.Ball(Comb, new(.11f, 0, 0), .035f, 8);
        return s;
    }

    /// <summary>Three painted hives on a bench under a roof, and who lives in them.</summary>
    static Shapes Apiary()
    {
        var s = new Shapes();
        // One coat for each hive, read by index in the loop below, so a fourth hive needs a fourth
        // coat.
        Paint[] coats = [BarnRed, Gold, Cornflower];
        foreach (int side in new[] { -1, 1 })
        {
            // The posts at +x are .22 taller than those at -x, .7 away. That is a slope of about
            // 17 degrees, the turn given to the roof, which is thus higher over the entrances.
            s.Box(Plank, new(-.35f, 0, side * .85f), new(.1f, 1.1f, .1f), .02f);
            s.Box(Plank, new(.35f, 0, side * .85f), new(.1f, 1.32f, .1f), .02f);
        }
        s.Box(Plank.Lit(1.1f), new(0, .22f, 0), new(.95f, .08f, 1.9f), .02f);
        s.Box(Straw, new(-.06f, 1.17f, 0), new(1.02f, .11f, 2.04f), .05f, new(0, 0, 17));
        for (int i = 0; i < 3; i++)
        {
            var at = new Vector3(.02f, .3f, (i - 1) * .57f);
            s.Box(coats[i], at, new(.5f, .44f, .46f), .04f);
            s.Box(Cream, at + new Vector3(0, .44f, 0), new(.58f, .07f, .54f), .025f);
            s.Box(coats[i].Lit(.85f), at + new Vector3(.01f, .2f, 0), new(.51f, .03f, .47f), .01f);
            s.Box(Ink, at + new Vector3(.25f, .05f, 0), new(.02f, .05f, .22f), .01f);
            s.Box(Plank.Lit(1.2f), at + new Vector3(.3f, .015f, 0), new(.14f, .025f, .3f), .01f);
            var bee = at + new Vector3(.48f + i % 2 * .12f, .18f + i * .12f, .12f - i * .1f);
            s.Ball(Gold, bee, new Vector3(.06f, .043f, .043f), default, 8);
            // The stripe is a thin ball slightly thicker than the body, .045 against .043, so it
            // comes through as a band.
            s.Ball(Ink, bee - new Vector3(.025f, 0, 0), new Vector3(.02f, .045f, .045f), default, 8);
            s.Ball(Cream, bee + new Vector3(0, .047f, 0), new Vector3(.026f, .015f, .06f), default, 4);
        }
        return s.Bake(.35f);
    }

    /// <summary>Old Wenzel's race. It lasts for days, and everybody is always just about to win.</summary>
    static Shapes SnailRace()
    {
        var s = new Shapes();
        s.Lathe(Plank, new(0, -.05f, 0), [new(0, 0), new(.95f, 0), new(.95f, .13f), new(0, .13f)], .04f, sides: 18);
        s.Lathe(Dirt, new(0, .05f, 0), [new(.42f, 0), new(.86f, 0), new(.86f, .06f), new(.42f, .06f)], .02f, sides: 18);
        s.Lathe(GrassLush, new(0, .05f, 0), [new(0, 0), new(.42f, 0), new(.4f, .09f), new(0, .1f)], .03f, sides: 14);
        for (int i = 0; i < 12; i++) s.Ball(i % 2 == 0 ? Comb : Cream, Around(i, 12) * .92f + new Vector3(0, .12f, 0), .065f, 8);
        // The finish, under a flag that nobody has ever had to wave in a hurry.
        for (int i = 0; i < 4; i++) s.Box(i % 2 == 0 ? Ink : Cream, new(.48f + i * .1f, .1f, 0), new(.1f, .02f, .1f), .005f);
        foreach (float x in new[] { .4f, .9f }) s.Box(Plank.Lit(1.1f), new(x, .05f, 0), new(.06f, .85f, .06f), .02f);
        s.Box(Comb, new(.65f, .78f, 0), new(.62f, .2f, .06f), .03f);
        for (int i = 0; i < 3; i++) s.Ball(Gold, new(.47f + i * .18f, .88f, -.04f), .045f, 6);
        s.Lathe(Gold with { Shine = 1 }, new(0, .14f, 0), [new(0, 0), new(.12f, 0), new(.03f, .08f), new(.03f, .2f), new(.14f, .32f), new(.13f, .44f), new(0, .42f)], .02f, sides: 12);
        // The first and third snail share the lane at .72 but start .65 of 2.4 apart, which is 97
        // degrees. The unsteady pace shifts the third by at most 11, so they do not run into each
        // other.
        foreach (var (name, shell, far, start) in new[] { ("first", Cornflower, .72f, .3f), ("second", PumpkinOrange, .55f, .55f), ("third", Violet, .72f, .95f) })
        {
            // The pivot is the centre of the course, not the snail, so turning the part carries
            // the snail round the track.
            s.Part(name, default);
            var snail = new Shapes();
            snail.Ball(Tan, new(0, .05f, 0), new Vector3(.14f, .045f, .06f), default, 10);
            snail.Ball(Tan, new(.12f, .1f, 0), new Vector3(.05f, .07f, .045f), default, 8);
            snail.Ball(shell with { Shine = .7f }, new(-.03f, .14f, 0), new Vector3(.105f, .105f, .07f), default, 12);
            snail.Ball(Cream, new(-.03f, .14f, -.065f), .03f, 6);
            foreach (int side in new[] { -1, 1 }) snail.Ball(Eye, new(.15f, .2f, side * .03f), .02f, 6);
            // The added 90 degrees lay the snail along the track; without them it would point
            // straight out from the centre.
            s.Add(snail, Around(start, 2.4f) * far + new Vector3(0, .1f, 0), start / 2.4f * 360 + 90);
        }
        // Each snail makes one whole round, and the sine terms have whole numbers of waves, so
        // time 1 looks like time 0 and the loop has no jump. The second and third vary between .62
        // and 1.38 of the mean pace. At larger factors they would begin to crawl backwards.
        s.Clip("idle", 40, (pose, time) =>
        {
            pose.Turn("first", y: -360 * time);
            pose.Turn("second", y: -360 * (time + .02f * MathF.Sin(time * MathF.Tau * 3)));
            pose.Turn("third", y: -360 * (time + .03f * MathF.Sin(time * MathF.Tau * 2)));
        });
        return s.Bake(.4f);
    }

    /// <summary>An awning, a counter, and ducks that have seen a lot of corks.</summary>
    static Shapes ShootingRange()
    {
        var s = new Shapes();
        s.Box(Plank, new(0, -.04f, 0), new(2.5f, .12f, 1.6f), .04f);
        s.Box(RoofBlue, new(0, .05f, -.66f), new(2.3f, 1.5f, .1f), .04f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Box(Plank.Lit(1.1f), new(side * 1.12f, .05f, .66f), new(.1f, 1.65f, .1f), .03f);
            s.Box(RoofBlue, new(side * 1.12f, .05f, -.1f), new(.07f, 1.1f, 1.1f), .03f);
        }
        s.Box(Cream, new(0, .05f, .6f), new(2.25f, .5f, .22f), .04f);
        s.Box(Plank, new(0, .54f, .62f), new(2.35f, .07f, .36f), .03f);
        for (int i = 0; i < 5; i++) s.Ball(i % 2 == 0 ? Comb : Gold, new(-.9f + i * .45f, .3f, .72f), new Vector3(.08f, .08f, .03f), default, 8);
        for (int i = 0; i < 10; i++)
        {
            var paint = i % 2 == 0 ? RoofRed : Cream;
            // Ten stripes of .26 placed .26 apart leave no gap. The tilt of 9 degrees lowers the
            // front edge by .85 * tan 9 = .13, which is why the scallops hang at 1.55.
            s.Box(paint, new(-1.17f + i * .26f, 1.66f, .08f), new(.26f, .07f, 1.75f), .02f, new(9, 0, 0));
            s.Ball(paint, new(-1.17f + i * .26f, 1.55f, .93f), new Vector3(.13f, .12f, .04f), default, 10);
        }
        foreach (float x in new[] { -.68f, .68f })
        {
            // The discs are turned to face +z, and each smaller one sits .02 further forward, or
            // the larger would cover it.
            s.Cylinder(Comb, new(x, 1.02f, -.6f), .27f, .05f, .01f, turn: new(90, 0, 0), sides: 18);
            s.Cylinder(Cream, new(x, 1.02f, -.58f), .18f, .05f, .01f, turn: new(90, 0, 0), sides: 16);
            s.Cylinder(Gold, new(x, 1.02f, -.56f), .09f, .05f, .01f, turn: new(90, 0, 0), sides: 12);
        }
        // The rail hides the ducks' undersides: it ends at .69 and they begin at .67, which leaves
        // .02 for the bobbing in the clip.
        s.Box(Cornflower, new(0, .55f, -.34f), new(2.1f, .14f, .08f), .03f);
        s.Part("ducks", default);
        for (int i = 0; i < 4; i++)
        {
            float x = -.72f + i * .48f;
            s.Ball(Gold, new(x, .78f, -.38f), new Vector3(.15f, .11f, .06f), default, 10);
            s.Ball(Gold, new(x + .11f, .92f, -.38f), new Vector3(.075f, .075f, .055f), default, 8);
            s.Ball(Comb, new(x + .2f, .91f, -.38f), new Vector3(.05f, .025f, .035f), default, 6);
            s.Ball(Eye, new(x + .13f, .94f, -.32f), .014f, 6);
        }
        // Back to the part that stays put; otherwise whatever lies on the counter would move along
        // with the ducks.
        s.On("body");
        s.Tube(Bark, .035f, .025f, [new(-.35f, .66f, .62f), new(.2f, .68f, .5f)], 7);
        s.Ball(Caramel, new(.78f, .75f, .6f), new Vector3(.11f, .14f, .11f), default, 10);
        s.Ball(Caramel, new(.78f, .94f, .6f), .09f, 10);
        s.Clip("idle", 8, (pose, time) => pose.Move("ducks", x: .16f * Pose.Wave(time), y: .02f * Pose.Wave(time, 4)));
        // Everything above is laid out with the counter towards +z, and this turns the whole to
        // face -z. Positions in this method are those before the turn.
        return s.Turned(180).Bake(.5f);
    }
}
