/*
 * Builds the models of ten workshops, each in a plain look and an alternative one, out of simple
 * solids. Models pairs a path with a function for each look, and nothing is built until that
 * function is called. A builder fills a Shapes from the ground up, with the front towards +x. Part
 * then opens a named moving piece with its pivot, and what is added next belongs to it until
 * another Part or On("body"). Clip describes movement by these part names over a time from 0 to 1,
 * and Bake comes last. So the order of calls decides what moves.
 */
using static larkmoor.art.world.BuildingKit;
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>
/// Houses in which something is made. Each has one thing that moves while it works, so large that it is seen from above the whole
/// farm; when nobody works, it stands still.
/// </summary>
static class Workshops
{
    /// <summary>
    /// The name is used for both folder and file, so "kitchen" becomes "factories/kitchen/kitchen",
    /// and two entries with the same name would share a path. The alternative looks are models of
    /// their own, made by the same builder with another argument: a flag for most, the fruit's
    /// paint for the jam house.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        .. new (string Name, Func<Shapes> Make)[]
        {
            ("kitchen", () => Kitchen(false)), ("jam_house", () => JamHouse(Berry)), ("weaving_room", () => WeavingRoom(false)), ("juice_press", () => JuicePress(false)),
            ("chandlery", () => Chandlery(false)), ("sweet_shop", () => SweetShop(false)), ("toy_workshop", () => ToyWorkshop(false)), ("hamper_house", () => HamperHouse(false)),
            ("sail_loft", () => SailLoft(false)), ("print_shop", () => PrintShop(false)),

            // What they can put on.
            ("kitchen_pot", () => Kitchen(true)), ("jam_house_plum", () => JamHouse(Plum)), ("weaving_room_jumper", () => WeavingRoom(true)), ("juice_press_orange", () => JuicePress(true)),
            ("chandlery_cake", () => Chandlery(true)), ("sweet_shop_cone", () => SweetShop(true)), ("toy_workshop_blocks", () => ToyWorkshop(true)), ("hamper_house_cloth", () => HamperHouse(true)),
            ("sail_loft_crumb", () => SailLoft(true)), ("print_shop_books", () => PrintShop(true)),
        }.Select(model => ($"factories/{model.Name}/{model.Name}", model.Make)),
    ];

    /// <summary>Four posts and a back wall, for places where everybody may look on.</summary>
    static Shapes Shed(Paint wall, float depth, float width, float high)
    {
        // Depth runs along x and width along z. A box is placed by the middle of its underside, so
        // walls that start at .08 are sunk into a slab whose top is at .12, and no gap shows.
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(depth + .2f, .17f, width + .2f), .05f);
        // The high walls stand at the back (-x) and on the +z side. The front and the -z side stay
        // open between the two bark posts, so whatever stands inside is seen from there.
        s.Box(wall, new(-depth / 2 + .08f, .08f, 0), new(.16f, high, width), .05f);
        s.Box(wall.Lit(.96f), new(0, .08f, width / 2 - .07f), new(depth, high, .14f), .05f);
        s.Box(Bark.Lit(1.15f), new(depth / 2 - .07f, .08f, -width / 2 + .07f), new(.13f, high, .13f), .04f);
        s.Box(Bark.Lit(1.15f), new(depth / 2 - .07f, .08f, width / 2 - .07f), new(.13f, high, .13f), .04f);
        return s;
    }

    static void Roof(Shapes s, Paint paint, float depth, float width, float eaves, float ridge)
    {
        // The points are pairs of distance across and height: each slope runs from its eaves, .14
        // outside the wall, up to the shared ridge. For a depth of 1.5 the shingles are 1.8 long
        // and the ridge pole 1.84, so the pole just covers their ends.
        foreach (int side in new[] { -1, 1 }) Shingles(s, paint, new(side * (width / 2 + .14f), eaves), new(0, ridge), depth + .3f, 3);
        s.Tube(paint.Lit(1.06f), .09f, .09f, [new(-depth / 2 - .17f, ridge + .02f, 0), new(depth / 2 + .17f, ridge + .02f, 0)], 8);
    }

    /// <summary>A range under an open roof; the lids dance.</summary>
    /// <param name="isPot">Its roof is the largest lid of all.</param>
    static Shapes Kitchen(bool isPot)
    {
        var s = Shed(Cream, 1.5f, 1.6f, 1.1f);
        if (isPot)
        {
            // The radius of 1.1 is what it takes to cover the corners of the shed: half of 1.5 by
            // 1.6 gives a diagonal of about 1.097. A larger shed needs a larger lid.
            s.Lathe(RoofBlue with { Shine = .8f }, new(0, 1.1f, 0), [new(0, 0), new(1.1f, 0), new(1.1f, .08f), new(.94f, .28f), new(.52f, .47f), new(0, .52f)], .04f, sides: 22);
            for (int i = 0; i < 9; i++) s.Ball(Cream, Around(i, 9) * .84f + new Vector3(0, 1.4f, 0), .085f, 8);
            s.Cylinder(Metal, new(0, 1.6f, 0), .07f, .12f, .01f, sides: 8);
            s.Ball(Ink, new(0, 1.78f, 0), .14f);
        }
        else
        {
            // Fills the triangle between the back wall and the slopes. Its tip is at 1.62, below
            // the ridge at 1.72, so that it does not poke through the shingles.
            s.Gable(Cream, new(-.66f, 1.1f, 0), [new(-.8f, 0), new(0, .52f), new(.8f, 0)], .16f);
            Roof(s, RoofRed, 1.5f, 1.6f, 1.16f, 1.72f);
        }
        Chimney(s, -.45f, .42f, 1.2f, 2.15f);
        s.Box(Brick, new(-.05f, .1f, .15f), new(.66f, .52f, .95f), .05f);
        s.Box(Ink, new(-.05f, .6f, .15f), new(.7f, .07f, 1), .03f);
        foreach (float z in new[] { -.1f, .4f }) s.Box(PumpkinOrange with { Shine = 1 }, new(.28f, .2f, z), new(.05f, .17f, .26f), .03f);
        s.Box(Plank, new(.5f, .1f, -.55f), new(.42f, .5f, .36f), .04f);
        s.Ball(Tomato with { Sway = 0 }, new(.45f, .67f, -.58f), .09f);
        s.Ball(Carrot, new(.6f, .65f, -.48f), new Vector3(.13f, .05f, .05f));
        for (int i = 0; i < 2; i++)
        {
            // Gives z = -.1 and .4, the same places as the two oven doors, so each pan stands
            // above its own door. Change both together.
            var at = new Vector3(-.03f, .66f, i * .5f - .1f);
            s.Lathe(i == 0 ? RoofBlue : Caramel, at, [new(0, 0), new(.2f, 0), new(.21f, .2f), new(0, .2f)], .03f, sides: 12);
            // The pan is already drawn and stays on the range; only the lid and its knob go into
            // this part.
            s.Part("lid" + i, at);
            s.Lathe(Metal, at + new Vector3(0, .2f, 0), [new(0, 0), new(.22f, 0), new(.16f, .07f), new(0, .09f)], .02f, sides: 12);
            s.Ball(Ink, at + new Vector3(0, .31f, 0), .045f, 8);
            // Closes the lid's part. Without it the second pan would be added to "lid0" and hop
            // along with the first lid.
            s.On("body");
        }
        // The pivot is at 1.38, above the bell's top at 1.32, so the bell swings from its hanging
        // point instead of rocking about its middle.
        s.Part("bell", new(.82f, 1.38f, -.3f));
        s.Lathe(Gold, new(.82f, 1.1f, -.3f), [new(0, 0), new(.13f, 0), new(.1f, .08f), new(.07f, .2f), new(0, .22f)], .02f, sides: 12);
        s.Clip("work", 1.2f, (pose, time) =>
        {
            // The absolute value keeps a lid from sinking into its pan and gives two hops in each
            // run. Sine and cosine alternate: at a quarter of the clip lid0 is .07 up while lid1
            // is down, and at half it is the other way round. Both end as they began, so the clip
            // can repeat without a jump.
            pose.Move("lid0", y: .07f * MathF.Abs(MathF.Sin(time * MathF.Tau)));
            pose.Move("lid1", y: .07f * MathF.Abs(MathF.Cos(time * MathF.Tau)));
        });
        // Three full swings, whose width shrinks evenly to nothing, so the bell ends at rest. The
        // first peak, at time 1/12, is about 28 * 11/12 = 25.7 degrees.
        s.Clip("click", 1, (pose, time) => pose.Turn("bell", x: 28 * MathF.Sin(time * 6 * MathF.PI) * (1 - time)));
        return s.Bake(.5f);
    }

    /// <summary>A round roof over a copper kettle, in which a spoon goes round.</summary>
    static Shapes JamHouse(Paint fruit)
    {
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.05f, 0), [new(0, 0), new(.94f, 0), new(.9f, .18f), new(0, .18f)], .05f, sides: 18);
        s.Lathe(Peach, new(-.28f, .1f, .2f), [new(.58f, 0), new(.55f, .95f), new(0, .95f)], .05f, sides: 16);
        // Sway is set to 0 where a fruit or plant paint colours something solid, here a roof, so
        // that it does not move like something growing.
        s.Lathe(fruit with { Sway = 0, Shine = .5f }, new(-.28f, 1, .2f), [new(0, 0), new(.74f, 0), new(.66f, .24f), new(.42f, .5f), new(0, .66f)], .06f, sides: 18);
        s.Lathe(Stalk with { Sway = 0 }, new(-.28f, 1.62f, .2f), [new(0, 0), new(.2f, .02f), new(.05f, .1f), new(.04f, .26f), new(0, .26f)], .02f, sides: 10);
        Door(s, new(.24f, .1f, .28f), .46f, .78f, RoofRed);
        s.Box(Plank, new(-.3f, .1f, -.62f), new(.95f, .42f, .3f), .04f);
        foreach (var (x, jam) in new[] { (-.65f, Berry), (-.42f, Gold), (-.19f, Plum), (.04f, PumpkinOrange) })
        {
            s.Cylinder(jam with { Sway = 0, Shine = .9f }, new(x, .51f, -.62f), .09f, .17f, .02f, sides: 10);
            s.Cylinder(Cream, new(x, .67f, -.62f), .095f, .05f, .015f, sides: 10);
        }
        var kettle = new Vector3(.52f, .1f, -.42f);
        // The turn of i * 120 keeps pace with the place on the ring, so the three logs lie alike
        // around the middle of the kettle.
        for (int i = 0; i < 3; i++) s.Box(Bark, kettle + Around(i, 3) * .17f, new(.1f, .12f, .34f), .03f, new(0, i * 120, 0));
        // The profile is a list of radius and height. It goes out to .36 and back in to .3 at the
        // top, which makes the rim and leaves the kettle open; the disc of jam, also of radius .3,
        // fills that opening.
        s.Lathe(Caramel with { Shine = .8f }, kettle + new Vector3(0, .1f, 0), [new(0, 0), new(.24f, .02f), new(.33f, .2f), new(.31f, .4f), new(.36f, .42f), new(.3f, .4f)], .03f, sides: 14);
        s.Cylinder(fruit with { Sway = 0 }, kettle + new Vector3(0, .38f, 0), .3f, .06f, .02f, sides: 14);
        // The pivot is on the kettle's axis while the spoon is drawn beside it, .14 away at its
        // foot. A turn about y therefore leads it round in the jam; drawn on the axis, it would
        // only spin on the spot.
        s.Part("spoon", kettle);
        s.Tube(Plank, .04f, .04f, [kettle + new Vector3(.14f, .4f, 0), kettle + new Vector3(.26f, .98f, 0)], 6);
        s.Clip("work", 2.4f, (pose, time) => pose.Turn("spoon", y: 360 * time));
        return s.Bake(.5f);
    }

    /// <summary>Wool dries on a line; behind the large window the loom goes up and down.</summary>
    /// <param name="isKnitted">A jumper for the walls, and a bobble on the roof.</param>
    static Shapes WeavingRoom(bool isKnitted)
    {
        var s = House(isKnitted ? Comb with { Shine = 0 } : Cornflower.Mix(Cream, .72f), isKnitted ? Shirt : Violet.Mix(RoofBlue, .4f), 1.35f, 1.35f, 1.02f, 1.62f, 3);
        if (isKnitted)
        {
            // The bands are 1.42 wide around a house of 1.35, so they stand out a little on every
            // side. The "with" belongs to Gold alone, not to the whole choice.
            for (int i = 0; i < 4; i++) s.Box(i % 2 == 0 ? Cream : Gold with { Shine = 0 }, new(0, .22f + i * .24f, 0), new(1.42f, .11f, 1.42f), .05f);
            s.Ball(Wool, new(0, 2.04f, 0), .27f);
            for (int i = 0; i < 8; i++) s.Ball(Wool.Lit(.95f + i % 2 * .07f), Around(i, 8) * .2f + new Vector3(0, 2.04f + i % 2 * .14f, 0), .12f, 8);
        }
        Door(s, new(.68f, .1f, .36f), .44f, .8f, Violet);
        s.Box(Cream, new(.68f, .32f, -.28f), new(.12f, .72f, .66f), .03f);
        s.Box(Ink, new(.71f, .38f, -.28f), new(.1f, .6f, .54f), 0);
        // Six threads from z = -.5 to -.06, which puts their middle at -.28, that of the window.
        // They stand just in front of the dark pane, and the loom's bar in front of them.
        for (int i = 0; i < 6; i++) s.Box(Cream, new(.77f, .4f, -.5f + i * .088f), new(.03f, .56f, .035f), 0);
        foreach (int side in new[] { -1, 1 }) s.Box(Plank, new(side * .78f, -.03f, -.86f), new(.09f, .78f, .09f), .03f);
        s.Tube(Straw, .025f, .025f, [new(-.78f, .7f, -.86f), new(0, .62f, -.86f), new(.78f, .7f, -.86f)], 5);
        foreach (var (x, wool) in new[] { (-.52f, Comb), (-.18f, Gold), (.16f, Violet), (.5f, Bush) })
            s.Box(wool with { Sway = .4f, Shine = .1f }, new(x, .26f, -.86f), new(.2f, .42f, .12f), .06f, steps: 2);
        s.Part("loom", new(.78f, .62f, -.28f));
        s.Box(Comb, new(.8f, .58f, -.28f), new(.07f, .12f, .56f), .03f);
        // The bar is drawn from .58 to .7, so with .17 either way it travels between .41 and .87
        // and stays within the threads, which reach from .4 to .96. A wider swing would leave the
        // window.
        s.Clip("work", 1.6f, (pose, time) => pose.Move("loom", y: .17f * MathF.Sin(time * MathF.Tau)));
        return s.Bake(.5f);
    }

    /// <summary>A great wooden screw: fruit above, a jug below.</summary>
    /// <param name="isOrange">Under a slice as large as a parasol.</param>
    static Shapes JuicePress(bool isOrange)
    {
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(1.7f, .17f, 1.7f), .06f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Box(Plank, new(-.1f, .08f, side * .62f), new(.24f, 1.75f, .2f), .05f);
            s.Box(Plank.Lit(.9f), new(-.1f, .08f, side * .62f), new(.6f, .2f, .24f), .05f);
        }
        s.Box(Bark.Lit(1.15f), new(-.1f, 1.62f, 0), new(.34f, .24f, 1.6f), .06f);
        // The slice brings its own tilt as one piece. The plain roof is two boards, turned
        // opposite ways by the sign of side so that both fall away from the middle.
        if (isOrange) s.Add(Slice(), new(-.1f, 1.95f, 0), tilt: -16);
        else foreach (int side in new[] { -1, 1 }) s.Box(RoofRed, new(-.1f + side * .3f, 1.98f, 0), new(.74f, .1f, 1.75f), .045f, new(0, 0, side * -26));
        s.Lathe(Plank.Lit(1.05f), new(-.1f, .28f, 0), [new(0, 0), new(.46f, 0), new(.5f, .5f), new(0, .46f)], .03f, sides: 16);
        foreach (float y in new[] { .34f, .66f }) s.Cylinder(Metal, new(-.1f, y, 0), .5f, .06f, .01f, sides: 16);
        // Plain, the even places get apples and the odd ones oranges, four and three. For the
        // orange look the condition fails at each place, and all seven are oranges.
        for (int i = 0; i < 7; i++) s.Ball(i % 2 == 0 && !isOrange ? Apple with { Sway = 0 } : PumpkinOrange, new Vector3(-.1f, .8f, 0) + Around(i, 7) * .3f, .13f, 10);
        s.Tube(Metal, .05f, .04f, [new(.32f, .4f, 0), new(.56f, .42f, 0), new(.6f, .36f, 0)], 8);
        s.Lathe(Cornflower, new(.62f, .1f, 0), [new(0, 0), new(.12f, 0), new(.14f, .14f), new(.08f, .24f), new(.1f, .28f), new(0, .26f)], .02f, sides: 12);
        s.Add(Buildings.Crate(Pear with { Sway = 0 }), new(.55f, .08f, -.6f), 20, .75f);
        // From here on all is part of the screw: spindle, threads, pressing plate and handle. The
        // tub, fruit, jug and crate must be added before this line, or they would turn too.
        s.Part("screw", new(-.1f, 1.2f, 0));
        s.Cylinder(Bark, new(-.1f, .9f, 0), .1f, .86f, .02f, sides: 10);
        for (int i = 0; i < 4; i++) s.Cylinder(Plank, new(-.1f, 1.02f + i * .15f, 0), .135f, .06f, .02f, turn: new(10, 0, 0), sides: 10);
        s.Lathe(Bark.Lit(1.1f), new(-.1f, .86f, 0), [new(0, 0), new(.36f, 0), new(.36f, .09f), new(0, .09f)], .03f, sides: 14);
        // The handle reaches .5 from the axis, and the inner faces of the uprights are at .52. A
        // longer one would cut through them as it goes round.
        s.Tube(Plank.Lit(1.1f), .055f, .055f, [new(-.1f, 1.36f, -.5f), new(-.1f, 1.36f, .5f)], 8);
        s.Clip("work", 4, (pose, time) =>
        {
            // The value |2 * time - 1| falls from 1 to 0 at half time and rises again. The screw
            // makes two turns while sinking by .12, then two turns back while rising. Turn and
            // height use the same value and so keep in step, as on a real thread; change them
            // together.
            pose.Turn("screw", y: 720 * MathF.Abs(2 * time - 1));
            pose.Move("screw", y: -.12f * (1 - MathF.Abs(2 * time - 1)));
        });
        return s.Bake(.5f);
    }

    /// <summary>Of an orange, lying flat.</summary>
    static Shapes Slice()
    {
        var s = new Shapes();
        s.Cylinder(PumpkinOrange, default, .98f, .14f, .05f, sides: 24);
        s.Cylinder(Cream, new(0, .08f, 0), .88f, .08f, .02f, sides: 24);
        // Each segment is a flattened ball, turned by the same 45 degrees by which its place
        // advances, so its long side points outward. It reaches from .14 to .82 and leaves a ring
        // of the pale disc, which ends at .88, before the rind at .98.
        for (int i = 0; i < 8; i++) s.Ball(PumpkinOrange.Lit(1.08f) with { Shine = .8f }, Around(i, 8) * .48f + new Vector3(0, .15f, 0), new Vector3(.34f, .05f, .2f), new(0, i * 45, 0), 12);
        return s;
    }

    /// <summary>A small tower with a light in every window.</summary>
    /// <param name="isCake">Iced, and with one candle.</param>
    static Shapes Chandlery(bool isCake)
    {
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.05f, 0), [new(0, 0), new(.86f, 0), new(.82f, .2f), new(0, .2f)], .05f, sides: 14);
        s.Lathe(isCake ? Rose : Violet.Mix(Cream, .7f), new(-.15f, .1f, .1f), [new(.6f, 0), new(.56f, 1.5f), new(0, 1.5f)], .05f, sides: 12);
        if (isCake)
        {
            s.Lathe(Cream, new(-.15f, 1.5f, .1f), [new(0, 0), new(.66f, 0), new(.68f, .12f), new(.5f, .24f), new(0, .28f)], .05f, sides: 18);
            // Every second drop hangs .07 lower, which gives the icing an uneven edge.
            for (int i = 0; i < 10; i++) s.Ball(Cream, Around(i, 10) * .59f + new Vector3(-.15f, 1.5f - i % 2 * .07f, .1f), new Vector3(.13f, .2f, .13f), default, 8);
            for (int i = 0; i < 6; i++) s.Ball(Cherry with { Sway = 0 }, Around(i, 6) * .44f + new Vector3(-.15f, 1.83f, .1f), .1f, 8);
            // Pieces of .18 at steps of .17 overlap by .01, so no gap shows between the colours.
            // The topmost ends at 2.43.
            for (int i = 0; i < 4; i++) s.Cylinder(i % 2 == 0 ? Cornflower : Cream, new(-.15f, 1.74f + i * .17f, .1f), .14f, .18f, .02f, sides: 12);
        }
        else s.Lathe(Plum with { Sway = 0, Shine = .35f }, new(-.15f, 1.55f, .1f), [new(0, 0), new(.78f, 0), new(.62f, .2f), new(.3f, .62f), new(0, .95f)], .05f, sides: 14);
        // One height serves both looks: the pointed roof ends at 2.5 and the candle at 2.43, and
        // the flame reaches down far enough to touch either. If one of them changes in height,
        // this must follow.
        s.Ball(Gold with { Shine = 1 }, new(-.15f, 2.54f, .1f), isCake ? new Vector3(.11f, .2f, .11f) : new Vector3(.08f, .13f, .08f));
        Door(s, new(.42f, .1f, .16f), .44f, .78f, Plum with { Sway = 0 });
        // A window is made facing +x, so the front one needs no turn and those on the -z side need
        // 90 degrees. The upper side window is .02 further in than the lower one, because the
        // tower narrows towards the top.
        foreach (var (at, turn) in new[] { (new Vector3(.4f, 1.05f, .1f), 0f), (new(-.15f, .55f, -.47f), 90f), (new(-.15f, 1.12f, -.45f), 90f) })
        {
            var window = new Shapes();
            window.Box(Cream, default, new(.1f, .4f, .34f), .04f);
            window.Box(Gold with { Shine = 1 }, new(.04f, .05f, 0), new(.07f, .3f, .24f), .02f);
            s.Add(window, at, turn);
        }
        foreach (int side in new[] { -1, 1 }) s.Box(Plank, new(.62f, .05f, -.55f + side * .36f), new(.08f, .82f, .08f), .03f);
        s.Tube(Plank, .035f, .035f, [new(.62f, .84f, -.95f), new(.62f, .84f, -.15f)], 6);
        // The wicks end at .84, the height of the rod and of this pivot. The rod is drawn before
        // and stays where it is while the candles go down.
        s.Part("candles", new(.62f, .84f, -.55f));
        for (int i = 0; i < 5; i++)
        {
            s.Cylinder(i % 2 == 0 ? Cream : Petal, new(.62f, .4f, -.83f + i * .14f), .05f, .34f, .02f, sides: 8);
            s.Tube(Ink, .012f, .012f, [new(.62f, .74f, -.83f + i * .14f), new(.62f, .84f, -.83f + i * .14f)], 4);
        }
        // Step rises from 0 to 1 between its two bounds. The candles are .26 down at .4, stay
        // there until .55, and are back at the end, where the two terms cancel out.
        s.Clip("work", 2.4f, (pose, time) => pose.Move("candles", y: -.26f * Pose.Step(time, 0, .4f) + .26f * Pose.Step(time, .55f, 1)));
        return s.Bake(.5f);
    }

    /// <summary>A striped awning, and a lollipop as high as the house.</summary>
    /// <param name="isParlour">Ice instead of lollipops.</param>
    static Shapes SweetShop(bool isParlour)
    {
        var s = new Shapes();
        var stripe = isParlour ? Cornflower : Comb;
        s.Box(Stone, new(0, -.05f, 0), new(1.64f, .18f, 1.64f), .06f);
        s.Box(isParlour ? Shirt.Mix(Cream, .62f) : Petal, new(-.12f, .1f, 0), new(1.2f, 1.15f, 1.4f), .07f);
        s.Box(Cream, new(-.12f, 1.22f, 0), new(1.34f, .16f, 1.54f), .07f, steps: 2);
        for (int i = 0; i < 6; i++) s.Ball(Cream, new(.55f, 1.24f, i * .26f - .65f), new Vector3(.08f, .11f, .13f), default, 10);
        for (int i = 0; i < 6; i++)
        {
            // Centres the six stripes on z = 0, from -.575 to .575. Each is .235 wide at a
            // distance of .23, so they overlap slightly and show no slits.
            float z = (i - 2.5f) * .23f;
            s.Box(i % 2 == 0 ? stripe : Cream, new(.68f, .86f, z), new(.5f, .07f, .235f), .03f, new(0, 0, -24));
        }
        Door(s, new(.48f, .1f, .36f), .42f, .68f, stripe);
        s.Box(Cream, new(.48f, .24f, -.28f), new(.12f, .5f, .62f), .03f);
        s.Box(Glass, new(.52f, .3f, -.28f), new(.08f, .38f, .5f), 0);
        s.Lathe(Caramel, new(.62f, .28f, -.28f), [new(0, 0), new(.15f, 0), new(.15f, .1f), new(0, .1f)], .02f, sides: 12);
        s.Lathe(Rose, new(.62f, .38f, -.28f), [new(0, 0), new(.12f, 0), new(.1f, .08f), new(0, .09f)], .02f, sides: 12);
        s.Ball(Cherry with { Sway = 0 }, new(.62f, .5f, -.28f), .045f, 8);
        // The parlour ends with its own clip and return, so the stick and lollipop below are for
        // the plain shop only. A change to the clip or the baking has to be made in both places.
        if (isParlour)
        {
            s.Part("sweet", new(-.15f, 1.4f, 0));
            s.Lathe(Caramel, new(-.15f, 1.32f, 0), [new(0, 0), new(.13f, 0), new(.36f, .56f), new(.39f, .64f), new(0, .62f)], .03f, sides: 14);
            foreach (var (at, size, taste) in new[] { (new Vector3(-.05f, 2.08f, -.13f), .27f, Rose), (new(-.28f, 2.08f, .13f), .27f, Cream), (new(-.15f, 2.38f, 0), .27f, Shirt.Mix(Cream, .5f)), (new(-.15f, 2.68f, 0), .09f, Cherry with { Sway = 0 }) })
                s.Ball(taste with { Shine = .6f }, at, size);
            s.Clip("work", 3, (pose, time) => pose.Turn("sweet", y: 360 * time));
            return s.Bake(.5f);
        }
        // Added before the part is opened, so the stick stands still while the disc turns on it.
        s.Tube(Cream, .055f, .055f, [new(-.15f, 1.3f, 0), new(-.15f, 1.85f, 0)], 8);
        s.Part("sweet", new(-.15f, 2.18f, 0));
        // The turn lays the cylinder along x, from -.24 to -.06: its middle is at the stick's
        // -.15, and its flat side looks to the front. This is why it turns about x, while the
        // upright cone turns about y.
        s.Cylinder(Comb with { Shine = .9f }, new(-.24f, 2.18f, 0), .42f, .18f, .06f, turn: new(0, 0, -90), sides: 20);
        for (int i = 0; i < 9; i++)
        {
            // A spiral: each dot is .75 radians further round and .034 further out. The ninth is
            // at 6 radians, almost a full circle, and .342 from the middle, still inside the
            // disc's .42.
            float angle = i * .75f, far = .07f + i * .034f;
            s.Ball(Cream with { Shine = .8f }, new(-.05f, 2.18f + far * MathF.Sin(angle), far * MathF.Cos(angle)), new Vector3(.03f, .055f, .055f), default, 8);
        }
        s.Clip("work", 3, (pose, time) => pose.Turn("sweet", x: 360 * time));
        return s.Bake(.5f);
    }

    /// <summary>Nothing in it is straight. On the bench a saw goes to and fro, and the kite wants to leave.</summary>
    /// <param name="isOfBlocks">Built by those whom it is for.</param>
    static Shapes ToyWorkshop(bool isOfBlocks)
    {
        var house = isOfBlocks ? Blocks() : House(Gold.Mix(Cream, .55f), Shirt, 1.15f, 1.2f, .98f, 1.55f, 3);
        var s = new Shapes();
        s.Box(Stone, new(0, -.06f, 0), new(1.64f, .16f, 1.64f), .06f);
        // The last two angles, with the turn of 4 degrees, put the whole house askew in one go.
        // Door and window are added to the outer model instead and do not lean with it, so their
        // places are not measured from the house.
        s.Add(house, new(-.18f, .05f, .16f), 4, 1, 3, 3);
        Door(s, new(.42f, .12f, .34f), .44f, .76f, Comb);
        s.Add(Window(frame: Comb), new(.4f, .5f, -.2f), 0, .8f);
        s.Box(Plank, new(.1f, .38f, -.68f), new(.95f, .08f, .34f), .03f);
        foreach (int side in new[] { -1, 1 }) s.Box(Bark, new(.1f + side * .38f, .05f, -.68f), new(.08f, .35f, .28f), .03f);
        s.Box(Straw, new(.3f, .46f, -.68f), new(.4f, .09f, .13f), .02f);
        s.Ball(Comb, new(-.22f, .55f, -.68f), .1f, 10);
        // The blade's lower edge is at .53 and the wood's top at .55, so the saw stays in its cut
        // as it slides.
        s.Part("saw", new(.26f, .62f, -.66f));
        s.Box(Metal, new(.26f, .53f, -.66f), new(.42f, .13f, .03f), .01f);
        s.Box(RoofRed, new(.5f, .53f, -.66f), new(.12f, .16f, .07f), .03f);
        // The pivot is where the string leaves the roof. String, kite and bows therefore swing
        // together from that point, the kite furthest.
        s.Part("kite", new(-.2f, 1.8f, .16f));
        s.Tube(Cream, .014f, .014f, [new(-.2f, 1.75f, .16f), new(-.14f, 2.05f, -.02f), new(-.05f, 2.3f, -.1f)], 4);
        s.Block(Comb, new(0, 2.42f, -.14f), [new(0, -.3f), new(.22f, 0), new(0, .22f), new(-.22f, 0)], .05f, .015f, new(0, 0, -70));
        for (int i = 0; i < 3; i++) s.Ball(i == 1 ? Gold : Cornflower, new(-.02f - i * .05f, 2.12f - i * .1f, .1f + i * .05f), .045f, 6);
        s.Clip("work", 1, (pose, time) =>
        {
            pose.Move("saw", x: .14f * MathF.Sin(time * MathF.Tau));
            pose.Turn("kite", x: 10 * MathF.Sin(time * MathF.Tau));
        });
        return s.Bake(.5f);
    }

    static Shapes Blocks()
    {
        Paint[] colours = [Comb, Gold, Cornflower, Bush with { Sway = 0 }];
        var s = new Shapes();
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 6; i++)
                s.Box(colours[(row * 3 + i + i / 3 * 2) % 4], new(i / 3 * .575f - .29f, .05f + row * .33f, (i % 3 - 1) * .4f), new(.58f, .34f, .41f), .05f);
        s.Gable(Comb, new(0, 1.03f, 0), [new(-.72f, 0), new(0, .66f), new(.72f, 0)], 1.3f);
        return s;
    }

    /// <summary>Its roof is the lid of a basket.</summary>
    /// <param name="isLaid">With the cloth that one takes along.</param>
    static Shapes HamperHouse(bool isLaid)
    {
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(1.64f, .16f, 1.64f), .06f);
        // Each band is .03 wider than the one below, so the basket opens upward, and .26 high at
        // steps of .24, so they overlap.
        for (int i = 0; i < 4; i++) s.Box(i % 2 == 0 ? Caramel : Straw.Lit(.94f), new(-.1f, .09f + i * .24f, .08f), new(1.22f + i * .03f, .26f, 1.3f + i * .03f), .08f, steps: 2);
        Door(s, new(.54f, .1f, .36f), .44f, .74f, RoofRed);
        s.Box(Cream, new(.56f, .42f, -.24f), new(.12f, .44f, .6f), .03f);
        s.Box(Ink, new(.6f, .47f, -.24f), new(.08f, .34f, .5f), 0);
        s.Box(Plank, new(.72f, .34f, -.24f), new(.34f, .07f, .7f), .03f);
        s.Add(Parcel(Cream, Comb), new(.7f, .41f, -.38f), 15, .8f);
        s.Add(Parcel(Straw, Cornflower), new(.55f, .06f, -.72f), 30);
        s.Add(Parcel(Peach, Bush with { Sway = 0 }), new(.12f, .06f, -.74f), -12, 1.15f);
        // The pivot lies near the back edge, so the lid opens at the front. Cloth and handle are
        // added after it and rise with the lid.
        s.Part("lid", new(-.78f, 1.12f, .08f));
        s.Box(Caramel, new(-.1f, 1.08f, .08f), new(1.5f, .2f, 1.56f), .09f, steps: 2);
        s.Box(Straw, new(-.1f, 1.24f, .08f), new(1.2f, .18f, 1.26f), .08f, steps: 2);
        if (isLaid)
        {
            s.Box(Cream, new(-.1f, 1.38f, .08f), new(1.36f, .07f, 1.42f), .03f);
            foreach (int side in new[] { -1, 1 })
            {
                s.Box(Cream, new(-.1f + side * .68f, 1.08f, .08f), new(.06f, .34f, 1.36f), .02f, new(0, 0, side * 7));
                s.Box(Cream, new(-.1f, 1.08f, .08f + side * .71f), new(1.3f, .34f, .06f), .02f, new(side * -7, 0, 0));
            }
            // Every second cell of a grid of five by five: i / 5 is the row, i % 5 the place in
            // it. Because five is odd, the rows shift against each other into a chequered pattern
            // of 13 squares; an even number would give stripes.
            for (int i = 0; i < 25; i += 2) s.Box(Comb, new(-.1f + (i / 5 - 2) * .27f, 1.41f, .08f + (i % 5 - 2) * .28f), new(.27f, .06f, .28f), .01f);
            for (int i = 0; i < 5; i += 2)
            {
                s.Box(Comb, new(.6f, 1.12f, .08f + (i - 2) * .28f), new(.06f, .26f, .26f), .01f, new(0, 0, 7));
                s.Box(Comb, new(-.1f + (i - 2) * .27f, 1.12f, -.66f), new(.26f, .26f, .06f), .01f, new(7, 0, 0));
            }
        }
        s.Tube(Bark.Lit(1.2f), .055f, .055f, [new(-.1f, 1.38f, -.28f), new(-.1f, 1.68f, -.12f), new(-.1f, 1.68f, .28f), new(-.1f, 1.38f, .44f)], 8);
        // Opens to 16 degrees in the first quarter, stays open until .6, is shut at .8 and rests
        // until the end.
        s.Clip("work", 2.6f, (pose, time) => pose.Turn("lid", z: 16 * (Pose.Step(time, 0, .25f) - Pose.Step(time, .6f, .8f))));
        return s.Bake(.5f);
    }

    static Shapes Parcel(Paint paper, Paint ribbon)
    {
        var s = new Shapes();
        s.Box(paper, default, new(.3f, .22f, .3f), .03f);
        // A little larger than the parcel at the top, bottom and two ends, so the ribbon lies on
        // the paper instead of in the same plane with it.
        s.Box(ribbon, new(0, -.005f, 0), new(.31f, .235f, .06f), .01f);
        s.Ball(ribbon, new(0, .25f, 0), new Vector3(.05f, .04f, .08f), default, 8);
        return s;
    }

    /// <summary>A long boathouse, before which a sail goes up the mast.</summary>
    /// <param name="isCrumbs">Under the flag of those who steal lunches: a loaf and two spoons.</param>
    static Shapes SailLoft(bool isCrumbs)
    {
        var s = House(isCrumbs ? Plank.Mix(Ink, .35f) : RoofBlue.Mix(Cream, .62f), isCrumbs ? Ink : BarnRed, 2.1f, 1.5f, 1, 1.75f, 3);
        s.Box(Cream, new(1.06f, .1f, 0), new(.1f, 1.02f, 1.02f), .03f);
        s.Box(Plank.Lit(.85f), new(1.09f, .1f, 0), new(.1f, .95f, .9f), .02f);
        s.Box(Cream, new(1.12f, .1f, 0), new(.1f, .95f, .06f), .02f);
        foreach (int i in new[] { -1, 0, 1 }) s.Add(Window(), new(i * .62f, .48f, -.76f), 90, .8f);
        s.Lathe(Straw, new(1.2f, 0, -.95f), [new(0, 0), new(.22f, 0), new(.22f, .13f), new(0, .13f)], .05f, sides: 14);
        s.Cylinder(Plank, new(.35f, -.03f, -1.12f), .07f, 2.6f, .02f, .05f, sides: 8);
        s.Ball(Gold, new(.35f, 2.6f, -1.12f), .07f, 8);
        s.Tube(Plank.Lit(1.05f), .04f, .04f, [new(-.35f, .42f, -1.12f), new(1.15f, .42f, -1.12f)], 6);
        // The pivot is at the boom, near the foot of the sail. Scaling the height therefore draws
        // the sail up from there, and the badge, added to the same part, stretches with it.
        s.Part("sail", new(.35f, .44f, -1.12f));
        s.Cloth(isCrumbs ? Ink : Cream, new(.35f, 2.35f, -1.14f), new(-.3f, .48f, -1.14f), new(1.1f, .48f, -1.14f), new(0, 0, -.28f));
        if (isCrumbs)
        {
            foreach (int side in new[] { -1, 1 }) s.Tube(Cream, .035f, .07f, [new(.42f - side * .24f, .58f, -1.37f), new(.42f + side * .2f, .98f, -1.43f)], 6);
            s.Ball(Caramel.Lit(1.1f), new(.42f, 1.03f, -1.42f), new Vector3(.2f, .12f, .07f));
        }
        // The height goes from .15 to full at .55, holds until .85 and is back at .15 at the end.
        // The remaining .15 leaves a furled sail on the boom rather than a cloth of no height.
        s.Clip("work", 5, (pose, time) => pose.Scale("sail", 1, .15f + .85f * (Pose.Step(time, 0, .55f) - Pose.Step(time, .85f, 1)), 1));
        return s.Bake(.5f);
    }

    /// <summary>On its roof turns the roller, and down its front comes the news.</summary>
    /// <param name="isOfBooks">Three volumes, one on the other.</param>
    static Shapes PrintShop(bool isOfBooks)
    {
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(1.7f, .17f, 1.7f), .06f);
        if (isOfBooks)
            foreach (var (volume, cover) in new[] { Shirt, RoofBlue, Violet }.Index())
            {
                // Each volume is .37 high at steps of .365, and the middle one is pushed .03
                // forward. Three of them end at 1.2, just like the plain wall, so the same roof
                // slab and roller fit both looks.
                var at = new Vector3(-.12f + volume % 2 * .03f, .1f + volume * .365f, .04f);
                s.Box(Cream, at + new Vector3(-.02f, .05f, .03f), new(1.2f, .27f, 1.36f), .02f);
                foreach (float y in new[] { 0, .29f }) s.Box(cover, at + new Vector3(0, y, 0), new(1.28f, .08f, 1.46f), .03f);
                s.Box(cover, at + new Vector3(0, 0, -.7f), new(1.28f, .37f, .1f), .04f);
                foreach (int side in new[] { -1, 1 }) s.Box(Gold, at + new Vector3(side * .4f, .03f, -.745f), new(.07f, .31f, .04f), .01f);
            }
        else s.Box(RoofRed.Mix(Cream, .7f), new(-.12f, .1f, .04f), new(1.22f, 1.1f, 1.42f), .07f);
        s.Box(BarnRed, new(-.12f, 1.17f, .04f), new(1.38f, .17f, 1.58f), .07f, steps: 2);
        Door(s, new(.48f, .1f, .42f), .44f, .76f, RoofBlue);
        foreach (int side in new[] { -1, 1 }) s.Box(Plank, new(-.12f, 1.3f, .04f + side * .64f), new(.34f, .56f, .15f), .05f);
        s.Part("roller", new(-.12f, 1.8f, .04f));
        s.Cylinder(Metal, new(-.12f, 1.8f, -.52f), .33f, 1.12f, .05f, turn: new(90, 0, 0), sides: 18);
        for (int i = 0; i < 6; i++)
            for (int letter = 0; letter < 3; letter++)
                s.Add(Letter(i + letter), new(-.12f, 1.8f, -.28f + letter * .32f), 0, 1, 0, i * 60);
        // The axle belongs to the house and must not turn with the roller, so the part is closed
        // first. The same is done after the sheet, for the hood above it.
        s.On("body");
        s.Tube(Gold, .06f, .06f, [new(-.12f, 1.8f, -.82f), new(-.12f, 1.8f, .9f)], 8);
        s.Part("sheet", new(.62f, 1, -.3f));
        s.Box(Cream with { Shine = .1f }, new(.56f, .56f, -.3f), new(.035f, .66f, .62f), .01f);
        s.Box(Ink, new(.585f, 1.07f, -.3f), new(.02f, .09f, .48f), 0);
        for (int i = 0; i < 3; i++) s.Box(Ink.Lit(1.5f), new(.585f, .95f - i * .11f, -.22f), new(.02f, .04f, .32f), 0);
        s.Ball(Comb, new(.585f, .69f, -.45f), new Vector3(.015f, .07f, .08f), default, 8);
        s.On("body");
        s.Box(RoofBlue, new(.6f, 1.12f, -.3f), new(.3f, .1f, .8f), .04f, new(0, 0, -14));
        foreach (var (z, ink) in new[] { (-.75f, Comb), (-.5f, Cornflower), (-.25f, Ink) }) s.Lathe(ink with { Sway = 0, Shine = .7f }, new(.72f, .08f, z), [new(0, 0), new(.1f, 0), new(.11f, .14f), new(.05f, .19f), new(0, .19f)], .02f, sides: 10);
        s.Clip("work", 2, (pose, time) =>
        {
            pose.Turn("roller", z: -360 * time);
            // The sheet starts .3 above the place where it is drawn, ends .12 below it at .8 and
            // then waits. It does not go back within the clip, so each run begins with a sheet at
            // the top again.
            pose.Move("sheet", y: .3f - .42f * Pose.Step(time, 0, .8f));
        });
        return s.Bake(.5f);
    }

    /// <summary>A piece of type on the roller, which is at its foot.</summary>
    static Shapes Letter(int number)
    {
        var s = new Shapes();
        // The block spans .31 to .38 from the axis, and the roller's radius is .33, so it sits in
        // the metal and stands out by .05. The number only varies colour and length: every third
        // is red, and even ones are longer.
        s.Box(number % 3 == 0 ? Comb : Ink, new(0, .31f, 0), new(.16f, .07f, number % 2 == 0 ? .22f : .13f), .02f);
        return s;
    }
}
