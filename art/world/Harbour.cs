/*
 * Builds the models of piers, bridges, boats, a truck and a buoy out of simple solids. Models
 * pairs a path with a function, so nothing is built until a caller runs Make. A model's builder
 * fills a fresh Shapes from coordinates in its own body and calls Bake last, after parts and clips
 * are in. The ships share Hull, which sets the deck height that their fittings stand on, and what
 * floats goes through Floats for its rocking. Bows point along +x, while the truck looks along +z.
 */
using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>What belongs to the water, and what drives. Piers and boats stand on the sea, which lies .3 below the land.</summary>
static class Harbour
{
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("buildings/landing_pier/landing_pier", () => Pier(6, 2, true)),
        ("buildings/landing_pier_small/landing_pier_small", () => Pier(4, 1, false)),
        ("buildings/bridge/bridge", () => Bridge(true)),
        ("buildings/bridge/bridge_old", () => Bridge(false)),
        ("objects/boat/boat", Boat),
        ("objects/sail_boat/sail_boat", SailBoat),
        ("objects/sail_boat/wake", Wake),
        ("objects/steam_ship/steam_ship", SteamShip),
        ("objects/truck/truck", Truck),
        ("objects/buoy/buoy", Buoy),
        ("objects/wreck/wreck", Wreck),
    ];

    /// <summary>It begins on the shore and reaches into the water along +x.</summary>
    static Shapes Pier(int length, int width, bool crane)
    {
        // length must be at least 2, since the spacing of the posts divides by length / 2 in whole
        // numbers. The switch named crane adds a barrel, two crates and a lamp on a post; they lie
        // as far out as z = .58 and -.7, so they need a deck 2 wide, for one of width 1 ends at
        // .5.
        var s = new Shapes();
        // Three planks to the unit: .31 wide and .333 apart, they leave a gap of about .02. With
        // length 6 the 18 centres run from -2.83 to 2.83. i * 7 % 5 goes 0, 2, 4, 1, 3, so
        // neighbours differ in shade and the pier still comes out the same each time.
        for (int i = 0; i < length * 3; i++)
            s.Box(Plank.Lit(.94f + i * 7 % 5 * .025f), new(-length / 2f + (i + .5f) / 3, .02f, 0), new(.31f, .09f, width - .08f), .03f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Box(Bark.Lit(1.1f), new(0, -.06f, side * (width / 2f - .14f)), new(length, .1f, .12f), .03f);
            for (int i = 0; i <= length / 2; i++)
            {
                var at = new Vector3(-length / 2f + .1f + i * (length - .2f) / (length / 2), -.9f, side * (width / 2f - .02f));
                s.Cylinder(Bark, at, .1f, 1.25f, .03f, sides: 8);
                s.Cylinder(Cream, at + new Vector3(0, 1.2f, 0), .105f, .07f, .02f, sides: 8);
            }
        }
        if (!crane) return s.Bake(.4f, false);
        s.Add(Buildings.Barrel(), new(length / 2f - .5f, .1f, .55f), 0, .8f);
        s.Add(Buildings.Crate(PumpkinOrange), new(length / 2f - 1.1f, .1f, .5f), 12, .85f);
        s.Add(Buildings.Crate(), new(length / 2f - 1.7f, .1f, .58f), -8, .8f);
        s.Tube(Bark, .07f, .06f, [new(.6f, .1f, -.7f), new(.6f, 1.7f, -.7f)], 8);
        s.Tube(Gold, .028f, .028f, [new(.6f, 1.6f, -.7f), new(.6f, 1.75f, -1.1f)], 6);
        s.Ball(Gold with { Shine = 1 }, new(.6f, 1.62f, -1.1f), new Vector3(.1f, .12f, .1f));
        return s.Bake(.4f, false);
    }

    /// <summary>
    /// Crosses the river along x: nine tiles long, three wide. The old one is broken in the middle and hangs lower, so that
    /// its halves throw a shadow each: everything above half a metre throws one together.
    /// </summary>
    static Shapes Bridge(bool whole)
    {
        var s = new Shapes();
        const int Half = 14;
        // Height of the deck at x. The parabola meets zero at x = 4.47, the root of 20, and Max
        // holds it there for the ends at 4.5. Planks and rails both ask Arch, so they stay
        // together when the curve is changed.
        float Arch(float x) => .02f + (whole ? .62f : .5f) * MathF.Max(0, 1 - x * x / 20);
        for (int i = -Half; i <= Half; i++)
        {
            float x = i * .32f;
            // Of the old bridge's 29 planks the nine from -4 to 4 are gone, and i = 9 as well, as
            // 45 % 7 = 3. The negative side loses no more, because a C# remainder takes the sign
            // of i. The first planks left, at x = 1.6, lie at .02 + .5 * .872 = .456, below the
            // half metre at which the shadows would join.
            if (!whole && (Math.Abs(i) < 5 || i * 5 % 7 == 3)) continue;
            float lean = MathF.Atan2(Arch(x + .1f) - Arch(x - .1f), .2f) * 180 / MathF.PI;
            // Adding Half keeps the remainder between 0 and 4, where i alone would turn negative
            // and darken one end. lean lays the plank along the slope: about -11 degrees at x =
            // 3.2 on the whole bridge.
            s.Box(Plank.Lit((whole ? .94f : .8f) + (i + Half) * 7 % 5 * .028f), new(x, Arch(x), 0), new(.3f, .1f, 2.3f), .03f, new(0, whole ? 0 : i * 5 % 4 - 2, lean));
        }
        foreach (int side in new[] { -1, 1 })
        {
            Vector3 At(float x, float up) => new(x, Arch(x) + up, side * 1.17f);
            foreach (float part in whole ? [0f] : new[] { -1f, 1 })
            {
                float from = part <= 0 ? -4.5f : 1.9f, to = part < 0 ? -1.9f : 4.5f;
                var way = Enumerable.Range(0, 7).Select(i => from + (to - from) * i / 6).ToArray();
                s.Tube(Bark.Lit(1.1f), .1f, .1f, [.. way.Select(x => At(x, -.02f))], 8);
                s.Tube(whole ? Cream : Plank.Lit(.85f), .055f, .055f, [.. way.Select(x => At(x, whole ? .55f : .5f))], 8);
                // Posts stand on the seven points that also bend the rails, so the two meet: 1.5
                // apart on the whole bridge, .43 on a broken half. Old posts lean three degrees
                // for each unit of x, 13.5 at the ends.
                foreach (float x in way) s.Box(whole ? Cream : Plank.Lit(.85f), At(x, -.05f), new(.13f, .68f, .13f), .04f, new(0, 0, whole ? 0 : x * 3));
            }
            foreach (float x in new[] { -4.5f, 4.5f })
            {
                s.Box(Stone, new(x, -.5f, side * 1.2f), new(.62f, .95f, .6f), .08f);
                s.Box(Stone.Lit(1.03f), new(x, .4f, side * 1.2f), new(.45f, .5f, .45f), .07f);
                if (whole) s.Ball(Gold with { Shine = 1 }, new(x, 1, side * 1.2f), .15f);
            }
            foreach (float x in new[] { -1.7f, 1.7f }) s.Box(Stone.Lit(.95f), new(x, -1, side * .85f), new(.5f, 1.45f, .55f), .1f);
        }
        return s.Bake(.5f, false);
    }

    /// <summary>
    /// Lays a hull around the origin with its deck at half of high. Seats, cabins and cargo are
    /// placed on that height by hand: the steam ship's deck is at .8 * .5 = .4 and its crates stand
    /// at .42. Whoever changes high has to move them too.
    /// </summary>
    static void Hull(Shapes s, Paint paint, Paint stripe, float length, float width, float high)
    {
        Vector2[] Outline(float size) => [.. new Vector2[] { new(.5f, 0), new(.36f, .27f), new(.1f, .42f), new(-.3f, .42f), new(-.47f, .3f), new(-.47f, -.3f), new(-.3f, -.42f), new(.1f, -.42f), new(.36f, -.27f) }
            .Select(p => new Vector2(p.X * length, p.Y * width) * size)];
        // .84 widened by 1.18 comes to .99, so the stripe at 1.01 stands just proud of the hull's
        // upper edge, and the deck at .88 stays inside it.
        s.Block(paint, new(0, -high * .45f, 0), Outline(.84f), high, .06f, top: 1.18f);
        s.Block(stripe, new(0, high * .45f, 0), Outline(1.01f), .09f, .035f);
        s.Block(Plank, new(0, high * .5f, 0), Outline(.88f), .065f, .02f);
    }

    static Shapes Boat()
    {
        var s = new Shapes();
        Hull(s, Comb, Cream, 1.7f, .95f, .4f);
        foreach (float x in new[] { -.4f, .15f }) s.Box(Plank.Lit(.9f), new(x, .26f, 0), new(.18f, .06f, .62f), .02f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(Plank, .026f, .026f, [new(-.1f, .33f, side * .3f), new(-.2f, .12f, side * .85f)], 6);
            s.Ball(Gold, new(-.215f, .05f, side * .95f), new Vector3(.07f, .03f, .14f));
        }
        return Floats(s).Bake(.4f, false);
    }

    /// <summary>What a boat leaves behind it on the water.</summary>
    static Shapes Wake()
    {
        // The strokes trail down -x and spread. On either side the second begins at x = -.5,
        // before the first has ended at -.75, so three of them read as one line that thins from .2
        // to .11.
        var s = new Shapes { Flat = true };
        foreach (int side in new[] { -1, 1 })
            for (int i = 0; i < 3; i++) s.Leaf(Foam, new(.75f - i * 1.25f, .02f, side * (.25f + i * .36f)), new(-.75f - i * 1.3f, .02f, side * (.68f + i * .36f)), .2f - i * .045f, 0, 3);
        return s.Bake(.1f, false);
    }

    static Shapes SailBoat()
    {
        var s = new Shapes();
        Hull(s, Cornflower, Cream, 2, 1, .42f);
        s.Tube(Bark, .05f, .035f, [new(.1f, .2f, 0), new(.1f, 2.3f, 0)], 8);
        s.Tube(Bark, .03f, .03f, [new(.1f, .55f, 0), new(-.85f, .5f, .1f)], 6);
        s.Cloth(Cream, new(.05f, 2.2f, .01f), new(-.8f, .58f, .09f), new(.03f, .62f, .01f), new(0, 0, -.2f));
        s.Cloth(Comb, new(.15f, 1.85f, 0), new(.17f, .55f, 0), new(.9f, .4f, -.02f), new(0, 0, -.15f));
        s.Box(Comb, new(.03f, 2.28f, 0), new(.2f, .1f, .02f), .008f);
        return Floats(s).Bake(.4f, false);
    }

    /// <summary>Run aground long ago: it leans, its mast is broken, and the sea looks in.</summary>
    static Shapes Wreck()
    {
        // The ship is built upright in a Shapes of its own and left unbaked, so that the one Add
        // below can sink and lean hull, mast and sail together. It gets no clips, since it lies
        // aground.
        var ship = new Shapes();
        Hull(ship, Bark, Plank.Lit(.85f), 3.2f, 1.5f, .9f);
        ship.Box(Ink, new(.35f, .52f, 0), new(.9f, .07f, .8f), .03f);
        for (int i = 0; i < 3; i++) ship.Box(Plank.Lit(.8f + i * .06f), new(-.75f + i * .25f, .52f, .05f * i), new(.2f, .1f, 1), .03f, new(0, i * 9 - 8, 0));
        foreach (float x in new[] { -.5f, .3f }) ship.Ball(Ink, new(x, .12f, -.6f), new Vector3(.24f, .17f, .08f), default, 8);
        ship.Tube(Bark, .1f, .08f, [new(-.15f, .3f, 0), new(-.15f, 1.7f, 0)]);
        ship.Tube(Bark, .075f, .05f, [new(-.2f, 1.65f, 0), new(.75f, 1.25f, -.35f), new(1.35f, .7f, -.55f)]);
        ship.Cloth(Cream, new(.1f, 1.5f, -.1f), new(.25f, .6f, -.3f), new(1.1f, .95f, -.5f), new(0, 0, -.12f));
        var s = new Shapes();
        s.Add(ship, new(0, -.28f, 0), 0, 1, -13, 10);
        return s.Bake(.5f, false);
    }

    static Shapes SteamShip()
    {
        var s = new Shapes();
        Hull(s, BarnRed, Cream, 4, 1.7f, .8f);
        s.Box(Cream, new(-.5f, .4f, 0), new(1.7f, .62f, 1.05f), .08f);
        s.Box(Cream.Lit(.98f), new(-.15f, .98f, 0), new(.8f, .5f, .8f), .07f);
        s.Box(RoofBlue, new(-.15f, 1.43f, 0), new(1, .1f, 1), .04f);
        for (int i = 0; i < 3; i++) s.Ball(Glass, new(-.05f - i * .5f, .74f, -.53f), new Vector3(.12f, .12f, .03f));
        s.Box(Glass, new(.24f, 1.1f, 0), new(.05f, .24f, .6f), .01f);
        s.Cylinder(Gold, new(-.85f, .95f, 0), .2f, .75f, .04f);
        s.Cylinder(BarnRed, new(-.85f, 1.6f, 0), .215f, .2f, .03f);
        s.Add(Buildings.Crate(PumpkinOrange), new(.95f, .42f, -.2f), 15);
        s.Add(Buildings.Crate(Apple with { Sway = 0 }), new(.85f, .42f, .38f), -10, .9f);
        s.Add(Buildings.Sack(), new(1.35f, .42f, .12f));
        for (int i = 0; i < 4; i++) s.Lathe(Cream, new(.9f - i * .62f, .2f, -.74f), [new(.06f, 0), new(.13f, 0), new(.13f, .06f), new(.06f, .06f)], .015f, new(-90, 0, 0), 12);
        return Floats(s).Bake(.5f, false);
    }

    /// <summary>
    /// Gives a model its two clips and returns the same Shapes, so that Bake can follow. time runs
    /// from 0 to 1 through a clip and the waves are whole in number, so the end meets the start.
    /// The models that come here open no part of their own, so body carries all of them.
    /// </summary>
    static Shapes Floats(Shapes s)
    {
        s.Clip("idle", 4, (pose, time) =>
        {
            pose.Turn("body", x: 2.5f * Pose.Wave(time), z: 1.6f * Pose.Wave(time, 2));
            pose.Move("body", y: .03f * Pose.Wave(time, 1, .2f));
        });
        // The tilt about z swings around 2 degrees instead of 0, which keeps the bow raised under
        // way.
        s.Clip("move", 2, (pose, time) => pose.Turn("body", x: 2 * Pose.Wave(time), z: 2 + 1.4f * Pose.Wave(time, 2)));
        return s;
    }

    /// <summary>It looks along +z, unlike everything else: the game turns it that way.</summary>
    static Shapes Truck()
    {
        var s = new Shapes();
        var red = BarnRed with { Shine = .8f };
        // Takes z before y and length before width, and swaps them into x, y and z, because the
        // truck lies along z.
        void Box(Paint paint, float z, float y, float length, float high, float width, float round = .08f) => s.Box(paint, new(0, y, z), new(width, high, length), round, steps: 2);
        Box(Ink, 0, .28f, 2.7f, .16f, 1, .05f);
        Box(red, .95f, .36f, .9f, .5f, 1.06f, .14f);
        Box(red, .38f, .36f, .75f, 1, 1.1f, .14f);
        Box(Glass, .66f, .93f, .25f, .34f, .9f, .05f);
        // One pane serves both doors: 1.13 wide, it comes out .015 beyond either face of the cab,
        // which is 1.1 wide.
        Box(Glass, .38f, .93f, .5f, .32f, 1.13f, .05f);
        Box(Cream, .38f, 1.32f, .72f, .09f, 1.02f, .04f);
        Box(Plank, -.7f, .42f, 1.45f, .12f, 1.2f, .03f);
        foreach (int side in new[] { -1, 1 })
        {
            for (int board = 0; board < 2; board++) s.Box(Plank.Lit(1 - board * .05f), new(side * .58f, .55f + board * .2f, -.7f), new(.07f, .17f, 1.45f), .025f);
            s.Ball(Gold with { Shine = 1 }, new(side * .36f, .64f, 1.39f), new Vector3(.11f, .11f, .05f));
            foreach (float z in new[] { -.95f, .88f }) s.Box(red.Lit(.92f), new(side * .5f, .5f, z), new(.26f, .14f, .7f), .06f);
        }
        foreach (float z in new[] { 0f, -1.42f }) s.Box(Plank, new(0, .55f, z), new(1.2f, .36f, .07f), .025f);
        Box(Metal, 1.42f, .34f, .1f, .13f, 1.12f, .045f);
        Box(Metal, 1.39f, .52f, .05f, .17f, .42f, .02f);
        s.Add(Buildings.Crate(PumpkinOrange), new(-.22f, .5f, -.35f), 8, .8f);
        s.Add(Buildings.Sack(), new(.28f, .5f, -.45f), 30, .95f);
        s.Add(Buildings.HayBale(), new(0, .5f, -1.02f), 90, .75f);
        for (int i = 0; i < 4; i++)
        {
            // Wheels 0 and 1 are the front pair, 2 and 3 the rear, even numbers on -x; z repeats
            // the places of the mudguards. Part makes the shapes after it belong to the wheel and
            // turn about at, so the whole body has to be drawn before this loop.
            var at = new Vector3(i % 2 == 0 ? -.5f : .5f, .3f, i < 2 ? .88f : -.95f);
            s.Part($"wheel_{i}", at);
            float side = MathF.Sign(at.X);
            s.Cylinder(Ink, at - new Vector3(side * .1f, 0, 0), .3f, .2f, .06f, turn: new(0, 0, side * -90), sides: 14);
            s.Cylinder(Cream, at + new Vector3(side * .06f, 0, 0), .15f, .055f, .015f, turn: new(0, 0, side * -90), sides: 12);
            s.Ball(Comb, at + new Vector3(side * .12f, 0, 0), new Vector3(.03f, .05f, .05f), default, 8);
        }
        s.Clip("idle", .5f, (pose, time) => pose.Move("body", y: .008f * Pose.Wave(time, 2)));
        // One turn of a wheel in each clip. At a radius of .3 that rolls 1.88 along the ground in
        // a duration of .6, so a speed near 3.1 keeps the tyres from seeming to slide.
        s.Clip("move", .6f, (pose, time) =>
        {
            for (int i = 0; i < 4; i++) pose.Turn($"wheel_{i}", x: 360 * time);
            pose.Move("body", y: .025f * MathF.Abs(Pose.Wave(time)));
        });
        return s.Bake(.4f);
    }

    static Shapes Buoy()
    {
        var s = new Shapes();
        s.Lathe(Comb, new(0, -.25f, 0), [new(0, 0), new(.28f, .05f), new(.33f, .22f), new(.24f, .36f), new(0, .38f)], .05f, sides: 14);
        s.Lathe(Cream, new(0, .1f, 0), [new(.16f, 0), new(.1f, .45f), new(0, .45f)], .02f, sides: 10);
        s.Ball(Gold with { Shine = 1 }, new(0, .62f, 0), .1f);
        return Floats(s).Bake(.4f, false);
    }
}
