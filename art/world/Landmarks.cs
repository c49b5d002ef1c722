/*
 * Builds six decorative models in code out of balls, boxes, tubes, cylinders and lathed profiles,
 * each with one looping "idle" clip. Models pairs a path with a builder and runs none of them, so
 * a shape exists only once the caller invokes Make. Each builder fills its own Shapes, opens named
 * parts for whatever shall move, adds the clip that moves them by the same names, and returns the
 * result of Bake. Order matters: a shape belongs to the part opened last. Boot and Book return
 * unbaked pieces for their callers to add.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>What is put up when everything else stands: boots that somebody brought, an umbrella for all, a whale who stayed, a gate of books, a wagon that came back from weddings, and three lights.</summary>
static class Landmarks
{
    /// <summary>
    /// The order counts: Umbrella alternates between the first two, and Books walks through them
    /// all, wrapping at the end.
    /// </summary>
    static readonly Paint[] covers = [Comb, Cornflower, Gold, Violet, Shirt, PumpkinOrange];

    /// <summary>
    /// The name serves as both folder and file, so "book_gate" gives "decor/book_gate/book_gate_1".
    /// Renaming an entry therefore moves the model.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
        new (string Name, Func<Shapes> Make)[] { ("great_boots", Boots), ("village_umbrella", Umbrella), ("supper_whale", Whale), ("book_gate", Books), ("crowned_wagon", Wagon), ("three_lights", Lights) }
            .Select(it => ($"decor/{it.Name}/{it.Name}_1", it.Make));

    static Shapes Boots()
    {
        var s = new Shapes();
        s.Cylinder(Stone, new(0, -.04f, 0), .94f, .16f, .05f, sides: 18);
        s.Add(Boot(), new(-.12f, .11f, .4f), 8);
        s.Add(Boot(), new(-.02f, .11f, -.4f), -14);
        // They have been growing in them since spring.
        s.Part("flowers", new(-.2f, 1.2f, 0));
        // One bunch for each boot, both in the single part "flowers", so they rock together about
        // a point between the boots.
        foreach (float side in new[] { -.42f, .42f })
            for (int i = 0; i < 6; i++)
            {
                var foot = new Vector3(-.27f, 1.2f, side) + Around(i, 6) * .12f;
                // Leans on in the direction of its foot, and i % 3 gives three heights: tops at
                // 1.44, 1.54 and 1.64, then again from the lowest.
                var top = foot + Around(i, 6) * .13f + new Vector3(0, .24f + i % 3 * .1f, 0);
                s.Tube(Stalk with { Sway = .6f }, .025f, .02f, [foot, top], 5);
                s.Ball((i % 3 == 0 ? Gold : i % 3 == 1 ? Petal : Violet) with { Sway = .6f }, top, new Vector3(.1f, .07f, .1f), default, 8);
                s.Ball(Cream with { Sway = .6f }, top + new Vector3(0, .05f, 0), .04f, 6);
            }
        s.Clip("idle", 4, (pose, time) => pose.Turn("flowers", x: 1.5f * Pose.Wave(time), z: 2 * Pose.Wave(time, 1, .3f)));
        return s.Bake();
    }

    /// <summary>
    /// Left unbaked because Boots adds it twice, each time with another place and turn. The toe
    /// points along +x; the shaft stands at x -.2.
    /// </summary>
    static Shapes Boot()
    {
        var s = new Shapes();
        var rubber = BarnRed with { Shine = .9f };
        s.Box(Ink, new(.08f, 0, 0), new(.92f, .11f, .4f), .05f, steps: 2);
        s.Ball(rubber, new(.12f, .24f, 0), new Vector3(.43f, .2f, .21f), default, 14);
        s.Ball(rubber, new(-.05f, .34f, 0), new Vector3(.2f, .19f, .2f), default, 12);
        s.Cylinder(rubber, new(-.2f, .08f, 0), .23f, 1, .05f, .25f, sides: 16);
        s.Cylinder(Cream, new(-.2f, .98f, 0), .28f, .13f, .04f, sides: 16);
        return s;
    }

    static Shapes Umbrella()
    {
        var s = new Shapes();
        s.Cylinder(Stone, new(0, -.04f, 0), .62f, .14f, .04f, sides: 16);
        s.Tube(Plank, .06f, .05f, [new(0, .08f, 0), new(0, 2.15f, 0)], 8);
        for (int i = 0; i < 4; i++)
        {
            // Odd and even boards swap width and depth, so opposite ones match: .2 by .56 for 0
            // and 2, .56 by .2 for 1 and 3.
            s.Box(Plank.Lit(1 + i % 2 * .08f), Around(i, 4) * .42f + new Vector3(0, .3f, 0), new(i % 2 == 0 ? .2f : .56f, .07f, i % 2 == 0 ? .56f : .2f), .03f);
            s.Box(Bark, Around(i, 4) * .42f + new Vector3(0, .06f, 0), new(.12f, .26f, .12f), .03f);
        }
        // Stone, seats and pole are already added and stand still; everything from here on turns
        // with the roof.
        s.Part("roof", new(0, 1.55f, 0));
        // Keep this even, since the colours alternate: with 9, ribs 8 and 0 would be neighbours of
        // one colour. The thickness of the ribs is matched to it too, as neighbours at the rim lie
        // only about .57 apart.
        const int Ribs = 10;
        for (int i = 0; i < Ribs; i++)
        {
            var way = Around(i, Ribs);
            s.Tube(covers[i % 2], .275f, .07f, [way * .92f + new Vector3(0, 1.5f, 0), way * .72f + new Vector3(0, 1.74f, 0), way * .4f + new Vector3(0, 1.94f, 0), way * .06f + new Vector3(0, 2.02f, 0)], 6);
            s.Ball(Gold, way * 1.02f + new Vector3(0, 1.4f, 0), .045f, 8);
        }
        s.Lathe(Cream, new(0, 1.56f, 0), [new(0, .16f), new(.86f, -.06f), new(.66f, .16f), new(.36f, .36f), new(0, .44f)], .02f, sides: 20);
        s.Ball(Gold, new(0, 2.22f, 0), new Vector3(.06f, .12f, .06f));
        // One whole turn while time goes from 0 to 1, so the end meets the beginning without a
        // jump.
        s.Clip("idle", 20, (pose, time) => pose.Turn("roof", y: 360 * time));
        return s.Bake();
    }

    static Shapes Whale()
    {
        var s = new Shapes();
        // The profile runs out along the bottom, up over the rim and back in to a floor at y .12.
        // The water fills it to .2, below the rim at .26.
        s.Lathe(Stone, new(0, -.04f, 0), [new(0, 0), new(.94f, 0), new(.95f, .27f), new(.8f, .3f), new(.77f, .16f), new(0, .16f)], .05f, sides: 22);
        s.Cylinder(Glass, new(0, .1f, 0), .78f, .1f, .02f, sides: 22);
        s.Part("whale", new(0, .4f, 0));
        s.Ball(Dolphins, new(.08f, .44f, 0), new Vector3(.56f, .36f, .4f));
        s.Ball(Cream, new(.2f, .32f, 0), new Vector3(.46f, .27f, .35f));
        // Mirrored across z = 0: places along z and turns about x and y change sign with the side,
        // while a turn about z keeps its own.
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Eye, new(.46f, .5f, side * .29f), .05f, 8);
            s.Ball(Rose, new(.42f, .4f, side * .32f), new Vector3(.07f, .045f, .03f), default, 8);
            s.Ball(Dolphins.Lit(.92f), new(0, .3f, side * .42f), new Vector3(.2f, .05f, .14f), new(side * 30, side * 30, 0), 10);
            s.Ball(Dolphins.Lit(1.05f), new(-.68f, .92f, side * .16f), new Vector3(.12f, .05f, .2f), new(0, side * 35, 12), 10);
        }
        s.Tube(Dolphins, .24f, .08f, [new(-.28f, .44f, 0), new(-.52f, .56f, 0), new(-.64f, .88f, 0)], 10);
        // It has a napkin on.
        s.Ball(Comb, new(.5f, .22f, 0), new Vector3(.16f, .06f, .24f), new(0, 0, 30), 10);
        s.Part("water", new(.08f, .8f, 0));
        for (int i = 0; i < 6; i++)
        {
            var way = Around(i, 6);
            s.Tube(Glass.Lit(1.2f), .045f, .03f, [new(.08f, .78f, 0), new Vector3(.08f, 1.22f, 0) + way * .08f, new Vector3(.08f, 1.3f, 0) + way * .24f, new Vector3(.08f, 1.1f, 0) + way * .36f], 6);
        }
        s.Clip("idle", 5, (pose, time) =>
        {
            pose.Turn("whale", z: 4 * Pose.Wave(time));
            // Only the height changes, measured from the part's origin at y .8, so the jet sinks
            // back to the whale. The .15 keeps a small spout when the bump is 0.
            pose.Scale("water", 1, .15f + .85f * Pose.Bump(time, .1f, .8f), 1);
        });
        return s.Bake();
    }

    /// <summary>Two piles with one across; the topmost can't be put down.</summary>
    static Shapes Books()
    {
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 })
            for (int i = 0; i < 6; i++)
                s.Add(Book(covers[(i + (side > 0 ? 2 : 0)) % covers.Length], .62f - i % 3 * .05f, .2f + i % 2 * .05f), new(0, -.02f + i * .235f, side * .62f), i * 37 % 23 - 11);
        s.Add(Book(Shirt, 1.85f, .2f), new(0, 1.4f, 0));
        // Opened before both boxes, so pages and cover tilt together, about a line near their left
        // edge.
        s.Part("cover", new(-.2f, 1.68f, 0));
        s.Box(Cream, new(0, 1.62f, 0), new(.42f, .07f, .5f), .02f);
        s.Box(Comb, new(0, 1.69f, 0), new(.46f, .04f, .54f), .02f);
        // The first step lifts it by 24 degrees, the second takes the same amount away, so it
        // stays up from .35 to .6 and ends where it began.
        s.Clip("idle", 6, (pose, time) => pose.Turn("cover", z: 24 * (Pose.Step(time, .2f, .35f) - Pose.Step(time, .6f, .75f))));
        return s.Bake();
    }

    /// <summary>Its back is to the left.</summary>
    static Shapes Book(Paint cover, float length, float high)
    {
        var s = new Shapes();
        s.Box(Cream, new(.02f, .03f, 0), new(.52f, high - .06f, length - .05f), .01f);
        // y is the underside of a board, so the upper one ends at high + .01, level with the
        // spine.
        foreach (float y in new[] { 0, high - .035f }) s.Box(cover, new(0, y, 0), new(.58f, .045f, length), .015f);
        s.Box(cover.Lit(.94f), new(-.28f, 0, 0), new(.06f, high + .01f, length), .02f);
        return s;
    }

    static Shapes Wagon()
    {
        var s = new Shapes();
        s.Box(Plank, new(0, .36f, 0), new(1.5f, .1f, .84f), .03f);
        foreach (int side in new[] { -1, 1 })
        {
            for (int board = 0; board < 2; board++) s.Box(BarnRed.Lit(1 + board * .06f), new(0, .46f + board * .16f, side * (.43f + board * .03f)), new(1.6f, .14f, .07f), .03f, new(side * 8, 0, 0));
            // Leans outward like the side boards, but needs the opposite sign: a positive turn
            // about z tips the top towards -x, one about x tips it towards +z.
            s.Box(BarnRed, new(side * .78f, .46f, 0), new(.07f, .26f, .84f), .03f, new(0, 0, side * -8));
            foreach (float x in new[] { -.46f, .46f })
            {
                // Laid over by 90 degrees, a cylinder extends along z from its place. Each of the
                // three is set back by half its own width, whatever the side, so all centre on the
                // same wheel and the narrower ones stand out on both faces.
                s.Cylinder(Bark, new(x, .27f, side * .56f - .05f), .31f, .1f, .03f, turn: new(90, 0, 0), sides: 18);
                s.Cylinder(Gold, new(x, .27f, side * .56f - .06f), .23f, .12f, .02f, turn: new(90, 0, 0), sides: 16);
                s.Cylinder(Cream, new(x, .27f, side * .56f - .08f), .08f, .16f, .02f, turn: new(90, 0, 0), sides: 10);
            }
        }
        var ears = Ripe with { Sway = 0 };
        foreach (var (x, z, turn) in new[] { (-.46f, .14f, 14), (-.42f, -.18f, 10), (.04f, .18f, -3), (0, -.18f, 4), (.46f, .16f, -12), (.44f, -.16f, -15) })
        {
            var sheaf = new Shapes();
            sheaf.Lathe(Straw, default, [new(0, 0), new(.2f, 0), new(.13f, .24f), new(.22f, .46f), new(0, .5f)], .04f, sides: 10);
            sheaf.Lathe(Comb, new(0, .21f, 0), [new(.08f, 0), new(.155f, 0), new(.155f, .06f), new(.08f, .06f)], .015f, sides: 10);
            // Ear 0 goes to the middle; the others take six of the seven places around it.
            for (int i = 0; i < 7; i++) sheaf.Ball(ears, Around(i, 7) * (i == 0 ? 0 : .16f) + new Vector3(0, .52f, 0), new Vector3(.07f, .13f, .07f), default, 7);
            s.Add(sheaf, new(x, .44f, z), turn);
        }
        s.Tube(Plank, .06f, .05f, [new(0, .5f, 0), new(0, 1.8f, 0)], 8);
        s.Part("crown", new(0, 1.5f, 0));
        // Points should stay a multiple of 3, or the three colours would not close around the
        // ring, and of Arches, so that each arch rises at one of the points.
        const int Arches = 4, Points = 12;
        s.Lathe(Straw.Lit(1.08f), new(0, 1.32f, 0), [new(.42f, 0), new(.57f, 0), new(.6f, .2f), new(.45f, .2f)], .05f, sides: 24);
        for (int i = 0; i < Points; i++)
        {
            var way = Around(i, Points);
            s.Ball(ears, way * .54f + new Vector3(0, 1.6f, 0), new Vector3(.075f, .15f, .075f), default, 8);
            s.Ball(i % 3 == 0 ? Comb : i % 3 == 1 ? Cream : Cornflower, way * .6f + new Vector3(0, 1.42f, 0), .07f, 8);
        }
        for (int i = 0; i < Arches; i++)
        {
            var way = Around(i, Arches);
            s.Tube(Straw.Lit(1.08f), .085f, .075f, [way * .5f + new Vector3(0, 1.5f, 0), way * .54f + new Vector3(0, 1.78f, 0), way * .4f + new Vector3(0, 1.98f, 0), way * .18f + new Vector3(0, 2.05f, 0), new(0, 2.02f, 0)], 8);
        }
        s.Ball(Gold with { Shine = 1 }, new(0, 2.16f, 0), .14f, 12);
        s.Clip("idle", 18, (pose, time) => pose.Turn("crown", y: 360 * time));
        return s.Bake();
    }

    static Shapes Lights()
    {
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.04f, 0), [new(0, 0), new(.86f, 0), new(.8f, .16f), new(.4f, .2f), new(.3f, .34f), new(0, .34f)], .04f, sides: 18);
        s.Tube(Ink, .09f, .06f, [new(0, .28f, 0), new(0, 2.1f, 0)], 10);
        // The first number names the part, and the clip below looks for light0 to light2, so the
        // two must change together.
        foreach (var (i, high, lamp) in new[] { (0, 1.95f, Gold), (1, 1.6f, PumpkinOrange), (2, 1.25f, Cream.Mix(Gold, .4f)) })
        {
            var way = Around(i, 3);
            var at = way * .58f + new Vector3(0, high - .42f, 0);
            // Needed from the second lamp on: the part of the previous light is still open, and
            // this arm would swell with it.
            s.On("body");
            s.Tube(Ink, .045f, .035f, [new(0, high - .12f, 0), way * .3f + new Vector3(0, high + .08f, 0), way * .58f + new Vector3(0, high - .06f, 0)], 8);
            s.Cylinder(Ink, at + new Vector3(0, .24f, 0), .17f, .08f, .02f, .06f, sides: 10);
            s.Cylinder(Ink, at - new Vector3(0, .04f, 0), .13f, .05f, .01f, sides: 10);
            // The origin is the centre of the ball, so the light grows in place instead of
            // drifting.
            s.Part($"light{i}", at + new Vector3(0, .12f, 0));
            s.Ball(lamp with { Shine = 1 }, at + new Vector3(0, .12f, 0), new Vector3(.13f, .15f, .13f), default, 12);
        }
        // One asks, the others answer: three short, one long.
        s.Clip("idle", 9, (pose, time) =>
        {
            for (int i = 0; i < 3; i++)
            {
                // Counts thirds of the clip since this light's turn began; adding 3 keeps the
                // remainder from going negative. At time .5 it is 1.5 for light 0, .5 for light 1
                // and 2.5 for light 2, so only light 1 has its turn.
                float since = (time * 3 + 3 - i) % 3;
                // From 1 on the light rests at its normal size. The four windows don't overlap, so
                // their sum is never more than one bump at a time.
                pose.Scale($"light{i}", 1 + .3f * (since >= 1 ? 0 : Pose.Bump(since, 0, .12f) + Pose.Bump(since, .18f, .3f) + Pose.Bump(since, .36f, .48f) + Pose.Bump(since, .58f, .95f)));
            }
        });
        return s.Bake();
    }
}
