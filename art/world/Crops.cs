/*
 * Builds the garden beds, a weedy one among them, and every crop at four stages, from the table in
 * Kinds. Models hands out paths with functions that build on demand; for a crop that function
 * calls Grown, which runs the crop's method once for each place, sets the results over the soil
 * and adds the clips. A crop's method only draws into the Shapes it is given, around its own
 * origin and with y 0 at the ground, and leaves placing and baking to Grown. Ears, bells, bunches
 * and other fruits are made apart, so that they can be turned and scaled whole.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>Garden beds and what grows on them. Every crop has its own green, so that fields can be told apart long before they are ripe.</summary>
static class Crops
{
    /// <summary>How a plant looks at a stage: 1 sprouting, 2 half grown, 3 almost ripe, 4 ripe.</summary>
    delegate void Plant(Shapes s, int stage);

    /// <summary>
    /// No paint here is made from another one of this class, so their order is free: PotatoGreen
    /// starts from a green of Paint.
    /// </summary>
    static readonly Paint PotatoGreen = CarrotGreen.Lit(.85f), LavenderGreen = Of(0x3F9A66, 0xA8E088, .3f) with { Sway = .8f }, Potato = Of(0xC07E34, 0xF6CE84, .4f);
    static readonly Paint Stake = Of(0x7A4E3C, 0xC08A5C, .1f), LavenderBud = Of(0x6E86B4, 0xB4C6DC, .2f, .8f), PepperGreen = Of(0x1C7A44, 0x6CCB4E, .4f, 1), PepperGold = Of(0xEE7A12, 0xFFD23A, .8f, .6f), VineGreen = Of(0x1F7A44, 0x84CC48, .2f, 1);
    static readonly Paint WheatGold = Of(0xEE9A22, 0xFFEA7A, .35f, 1.5f), WheatStraw = Of(0xCF9A34, 0xFBDD72, .2f, 1.5f);
    static readonly Paint CabbageGreen = Of(0x2F8F5E, 0x86CF5C, .25f, .4f), CabbageHeart = Of(0x6DB548, 0xD4F08A, .3f, .4f), TeaGreen = Of(0x14603C, 0x4FA94A, .25f, .5f), TeaTips = Of(0x7CC23A, 0xDDF58A, .3f, 1);
    static readonly Paint MelonGreen = Of(0x4FA83C, 0xA6E05A, .7f), MelonStripe = Of(0x175A38, 0x2E8A48, .7f), AnanasGreen = Of(0x2A8A6E, 0x8FD67A, .3f, .8f), AnanasGold = Of(0xD9701C, 0xFFC63A, .5f, .3f);
    /// <summary>
    /// The middles of the four quarters of a bed. Kinds copies this reference while the class is
    /// set up, and static fields are filled from top to bottom, so Four has to stand above Kinds,
    /// or the crops would get null for their places. Soil, Weeds and Creeping use it too.
    /// </summary>
    static readonly Vector3[] Four = [new(-.22f, 0, -.22f), new(.22f, 0, -.22f), new(-.22f, 0, .22f), new(.22f, 0, .22f)];

    /// <summary>
    /// The name becomes folder and file name. Four gives a plant to each quarter; [default] gives a
    /// single one in the middle, for crops that fill the bed by themselves. The lambdas fit shared
    /// growth to a crop: Staked gets a function that draws a fruit at a point, Creeping one that
    /// returns a fruit to be placed. An unripe pumpkin borrows the wheat's green with Sway set to
    /// 0, and a melon looks alike, ripe or not.
    /// </summary>
    static readonly (string Name, Plant Grow, Vector3[] Places)[] Kinds =
    [
        ("wheat", Wheat, Four),
        ("carrot", Carrots, Four),
        ("corn", Corn, Four),
        ("tomato", (s, stage) => Staked(s, stage, (fruits, at, ripe) => fruits.Ball(ripe ? Tomato : Unripe, at, ripe ? .135f : .095f, ripe ? 12 : 8)), Four),
        ("strawberry", Strawberries, Four),
        ("pumpkin", (s, stage) => Creeping(s, stage, ripe => Gourd(ripe ? PumpkinOrange : WheatGreen with { Sway = 0 })), [default]),
        ("potato", Potatoes, Four),
        ("sunflower", Sunflowers, Four),
        ("lavender", Lavender, Four),
        ("pepper", Peppers, Four),
        ("grape", Grapes, [default]),
        ("cabbage", Cabbage, Four),
        ("tea", Tea, Four),
        ("melon", (s, stage) => Creeping(s, stage, _ => Melon()), [default]),
        ("pineapple", Pineapples, Four),
    ];

    public static IEnumerable<(string Path, Func<Shapes> Make)> Models()
    {
        yield return ("crops/garden_bed/garden_bed", () => Bed());
        yield return ("crops/garden_bed/garden_bed_0", () => Bed());
        yield return ("crops/garden_bed/garden_bed_1", Weeds);
        foreach (var (name, grow, places) in Kinds)
            for (int stage = 1; stage <= 4; stage++)
            {
                // The loop has one stage variable for all its rounds, and the functions run later.
                // Without this copy they would see whatever stage holds by then, 5 once the loop
                // is over. name, grow and places are new in each round of the foreach and need no
                // copy.
                int now = stage;
                // The path is put together at once: wheat gives wheat_1_1, wheat_1_2 and wheat_1_3
                // while growing, and wheat_2 when ripe.
                yield return ($"crops/{name}/{name}_{(stage < 4 ? $"1_{stage}" : "2")}", () => Grown(grow, now, places));
            }
    }

    /// <summary>One tile of soil, alike from all four sides: beds are turned at random under their plants.</summary>
    public static Shapes Bed()
    {
        var s = new Shapes { Flat = true };
        Soil(s);
        return s.Bake(.35f);
    }

    /// <summary>
    /// Draws into the caller's Shapes without baking, as Bed needs the soil alone and Grown needs
    /// it under plants. In this class the bare word Soil means this method, so the colour has to be
    /// written Paint.Soil.
    /// </summary>
    static void Soil(Shapes s)
    {
        s.Box(Paint.Soil, new(0, -.1f, 0), new(.95f, .17f, .95f), .07f);
        // Four mounds, .43 wide and .22 from the middle, leave a furrow of .01 between them and
        // end at .435, inside the block's edge at .475. Mounds 0 and 3 lie on one diagonal and
        // share a shade, 1 and 2 on the other.
        for (int i = 0; i < 4; i++) s.Box(Paint.Soil.Lit(i is 0 or 3 ? 1.06f : 1.11f), Four[i], new(.43f, .17f, .43f), .12f, steps: 2);
    }

    static Shapes Weeds()
    {
        var s = new Shapes { Flat = true };
        s.Box(Paint.Soil.Lit(.92f), new(0, -.1f, 0), new(.95f, .17f, .95f), .07f);
        // i % 3 sets both distance and shade: clods lie .2, .28 or .36 from the middle, the
        // farther the lighter, and every second one is larger by .3.
        for (int i = 0; i < 7; i++) s.Ball(Paint.Soil.Lit(.95f + i % 3 * .08f), Around(i, 7) * (.2f + i % 3 * .08f) + new Vector3(0, .07f, 0), new Vector3(.1f, .06f, .08f) * (1 + i % 2 * .3f), new(0, i * 70, 0), 8);
        for (int i = 0; i < 4; i++)
            for (int leaf = 0; leaf < 3; leaf++)
                s.Leaf(Dry, Four[i] * .8f + new Vector3(0, .05f, 0), Four[i] * .8f + Around(leaf + i * .4f, 3) * .13f + new Vector3(0, .2f, 0), .07f, .03f, 2);
        return s.Bake(.35f);
    }

    /// <summary>
    /// The soil stays in a Shapes of its own and goes in only at baking, so that the clips, which
    /// pose the part "plants", leave the ground alone.
    /// </summary>
    static Shapes Grown(Plant plant, int stage, Vector3[] places)
    {
        var soil = new Shapes();
        Soil(soil);
        var s = new Shapes { OneShadow = true };
        // The part has to be opened before the plants are added, and both clips find it by this
        // name. Its point, .14 up, is just below the .15 at which the plants stand.
        s.Part("plants", new(0, .14f, 0));
        for (int i = 0; i < places.Length; i++)
        {
            var one = new Shapes();
            plant(one, stage);
            // Turns of 20, 120, 220 and 320 degrees and slightly different sizes hide that the
            // four plants are the same. Sunflowers only go from -30 to 36, so their heads keep to
            // one side. The comparison holds because Kinds names the method itself; wrapped in a
            // lambda there, it would no longer be equal.
            s.Add(one, places[i] + new Vector3(0, .15f, 0), plant == Sunflowers ? i * 22 - 30 : i * 100 + 20, 1 - i % 3 * .05f); // they all look to the sun
        }
        s.Clip("grow", .7f, (pose, time) =>
        {
            // Width is 2 minus height, so a plant is squat when it is low and slim when it
            // overshoots. With step and bump at 0 it is .55 high and 1.45 wide; with the step done
            // and the bump at 1 it is 1.1 high and .9 wide; at rest both are 1.
            float size = .55f + .45f * Pose.Step(time, 0, .55f) + .1f * Pose.Bump(time, .35f, 1);
            pose.Scale("plants", 2 - size, size, 2 - size);
        });
        // Only ripe crops have this clip. At the end they lean by 24 degrees and keep .06 of their
        // height.
        if (stage == 4)
            s.Clip("remove", .25f, (pose, time) => // they bow to the sickle
            {
                float down = Pose.Step(time, 0, 1);
                pose.Turn("plants", z: -24 * down);
                pose.Scale("plants", 1 + .1f * Pose.Bump(time, 0, .8f), 1 - .94f * down, 1 + .1f * Pose.Bump(time, 0, .8f));
            });
        return s.Bake(.35f, under: soil);
    }

    static void Wheat(Shapes s, int stage)
    {
        // The stalks of stages 3 and 4 are lower than the blades of stage 2, because the ears come
        // on top: a ripe neck at .38 carries an ear of .4 * 1.15, which brings it to about .84.
        float height = stage switch { 1 => .2f, 2 => .42f, 3 => .36f, _ => .38f };
        if (stage < 3)
        {
            int blades = stage == 1 ? 4 : 7;
            for (int i = 0; i < blades; i++)
            {
                // The first blade stands in the middle and the others share the ring, hence blades
                // - 1. At stage 2 each outer one gets a second, lower blade that reaches farther
                // out.
                var way = i == 0 ? default : Around(i, blades - 1) * (stage == 1 ? .08f : .145f);
                s.Leaf(WheatGreen, way * .35f, way * 1.2f + new Vector3(0, height * (1 - i % 2 * .12f), 0), .12f, .01f, 2);
                if (stage == 2 && i > 0) s.Leaf(WheatGreen, way * .4f, way * 2.1f + new Vector3(0, height * .55f, 0), .07f, .06f, 2);
            }
            return;
        }

        var ear = Ear(stage == 4 ? WheatGold : Unripe);
        for (int i = 0; i < 4; i++)
        {
            var way = Around(i + .3f, 4);
            var neck = way * .14f + new Vector3(0, height * (1 - i % 2 * .2f), 0);
            s.Leaf(stage == 4 ? WheatStraw : WheatGreen, way * .05f, neck + new Vector3(0, .03f, 0), .06f, 0, 2);
            // Heavy heads nod away from each other, and show their broad side to the camera.
            s.Add(ear, neck, 45, stage == 4 ? 1.15f : .9f, (way.X + way.Z) * -9, (way.Z - way.X) * 13);
        }
        s.Leaf(stage == 4 ? WheatStraw : WheatGreen, default, new(.2f, height * .55f, -.16f), .07f, .1f, 2);
    }

    /// <summary>Grains in pairs around a stalk, and the bristles above them.</summary>
    static Shapes Ear(Paint paint)
    {
        var s = new Shapes();
        for (int row = 0; row < 3; row++)
            foreach (int side in new[] { -1, 1 })
                s.Ball(paint.Lit(1 + row * .04f), new((.05f - row * .008f) * side, .05f + row * .078f + side * .012f, 0), new Vector3(.042f, .068f, .045f), new(0, 0, -24 * side), 4);
        s.Leaf(paint, new(0, .2f, 0), new(0, .4f, 0), .06f, 0, 2);
        // The simpler shape has to fill the same room as the detailed one, or the ear would seem
        // to change size with distance. Whoever alters the grains or the bristles should look at
        // this ball too.
        return s.FromAfar(far => far.Ball(paint, new(0, .15f, 0), new Vector3(.11f, .23f, .1f), default, 4));
    }

    /// <summary>Ripe ones push out of the soil, broad at the shoulders, so that one sees what hangs below.</summary>
    static void Carrots(Shapes s, int stage)
    {
        // top is how far the root rises above the ground, before scaling. The root is .345 long
        // and starts at top - .34, so a ripe one runs from -.04 to .305 and shows nearly all of
        // itself, while at stage 3 only about .1 is seen.
        float size = stage switch { 1 => .5f, 2 => .75f, 3 => .95f, _ => 1 }, top = stage switch { 1 => 0, 2 => .05f, 3 => .1f, _ => .3f };
        if (stage > 1)
        {
            var root = new Shapes();
            root.Lathe(Carrot, new(0, top - .34f, 0), [new(.055f, 0), new(.088f, .12f), new(.118f, .23f), new(.122f, .28f), new(.095f, .325f), new(.04f, .345f), new(0, .345f)], sides: 8);
            s.Add(root, default, 0, size, 0, stage == 4 ? 10 : 0);
        }
        // The leaves start .02 below the root's top, so that no gap opens. A ripe root leans by 10
        // degrees, which moves its top aside by about .3 * sin 10°, or .05, and the crown goes
        // with it.
        var crown = new Vector3(stage == 4 ? -.05f : 0, top * size - .02f, 0);
        int fronds = stage == 1 ? 4 : 5;
        for (int i = 0; i < fronds; i++)
        {
            var way = i == 0 ? new(.02f, .4f, 0) : Around(i, fronds - 1) * .17f + new Vector3(0, .3f, 0);
            var tip = crown + way * size;
            s.Leaf(CarrotGreen, crown, tip, .075f * size, .05f);
            if (stage == 1) continue;
            // Gives the sideways direction for the two small leaves of a frond. The middle frond
            // is almost upright, and crossed with the up axis it would leave only .02 to
            // normalize, and nothing at all if it were quite upright; with the X axis it leaves
            // .4.
            var aside = Vector3.Normalize(Vector3.Cross(way, i == 0 ? Vector3.UnitX : Vector3.UnitY)) * .095f * size;
            foreach (int side in new[] { -1, 1 })
                s.Leaf(CarrotGreen.Lit(1.06f), crown + way * size * .5f + new Vector3(0, .035f, 0), crown + way * size * .86f + aside * side, .075f * size, .02f, 2);
        }
    }

    static void Corn(Shapes s, int stage)
    {
        float height = stage switch { 1 => .14f, 2 => .48f, 3 => .72f, _ => .82f };
        if (stage > 1) s.Tube(CornGreen, .045f, .03f, [new(0, 0, 0), new(0, height, 0)], 5);
        int leaves = stage switch { 1 => 3, 2 => 4, _ => 5 };
        for (int i = 0; i < leaves; i++)
        {
            // The count of 2.4 isn't whole, so the leaves wind up the stalk instead of standing
            // over one another. From stage 2 on, higher leaves reach less far: .27 for the first,
            // .19 for the fifth.
            var way = Around(i, 2.4f) * (stage == 1 ? .17f : .27f - .02f * i);
            s.Leaf(CornGreen, new(0, height * .15f * i, 0), way + new Vector3(0, height * (.25f + .2f * i) + (stage == 1 ? .08f : 0), 0), stage switch { 1 => .15f, 2 => .23f, _ => .17f }, .12f, stage == 1 ? 2 : 3);
        }
        if (stage < 3) return;
        s.Leaf(stage == 4 ? Ripe : Unripe, new(0, height - .05f, 0), new(.03f, height + .16f, 0), .1f, 0, 2);
        var cob = new Vector3(.08f, height * .5f, -.06f);
        if (stage == 4) s.Ball(Ripe, cob + new Vector3(.02f, .09f, 0), new Vector3(.115f, .215f, .115f), new(12, 0, -14), 12);
        // Until it is ripe, the husk is all one sees of the cob. Then it slips down by .05 and
        // gets shorter, but at .118 stays a little wider than the cob's .115, so that it still
        // wraps the lower end.
        s.Ball(CornGreen, cob - new Vector3(0, stage == 4 ? .05f : 0, 0), new Vector3(stage == 4 ? .118f : .095f, stage == 4 ? .11f : .15f, stage == 4 ? .118f : .095f), new(12, 0, -14), 8);
    }

    /// <summary>What climbs up a stick, whatever hangs on it in the end.</summary>
    static void Staked(Shapes s, int stage, Action<Shapes, Vector3, bool> fruit)
    {
        float height = stage switch { 1 => .13f, 2 => .3f, _ => .44f };
        s.Box(Stake, new(0, -.02f, 0), new(.05f, height + .14f, .05f), 0, new(0, 45, 0));
        if (stage > 1) s.Ball(TomatoGreen, new(0, height * .45f, 0), new Vector3(.17f, height * .5f, .17f) * (stage == 2 ? .8f : 1));
        int leaves = stage == 1 ? 3 : 5;
        for (int i = 0; i < leaves; i++)
        {
            // Past the first stage the leaves climb in steps of .14 of the height, from .25 to .81
            // of it, and a count of 3.4 turns them around the stick as they go.
            float level = stage == 1 ? .02f : height * (.25f + .14f * i);
            s.Leaf(TomatoGreen.Lit(1 + i % 2 * .1f), new(0, level, 0), Around(i, stage == 1 ? 3 : 3.4f) * (.12f + height * .36f) + new Vector3(0, level + height * .2f, 0), .1f + height * .32f, .05f, 2);
        }
        if (stage == 2)
            for (int i = 0; i < 2; i++) s.Ball(Gold, Around(i * 1.4f - .4f, 4) * .15f + new Vector3(0, .22f + i * .06f, 0), .06f, 4);
        if (stage > 2)
            for (int i = 0; i < 3; i++)
                fruit(s, Around(i * 1.35f - .55f, 4) * .21f + new Vector3(0, .12f + i % 2 * .2f, 0), stage == 4);
    }

    /// <summary>Low bushes that hide nothing: the fruits are bells as large as the plant.</summary>
    static void Peppers(Shapes s, int stage)
    {
        float size = stage switch { 1 => .55f, 2 => .8f, _ => 1 };
        int leaves = stage == 1 ? 4 : 6;
        if (stage > 1) s.Ball(PepperGreen, new(0, .13f * size, 0), new Vector3(.13f, .13f, .13f) * size, default, 8);
        for (int i = 0; i < leaves; i++)
            s.Leaf(PepperGreen.Lit(1 + i % 2 * .14f), new(0, (stage == 1 ? .01f : .17f) * size, 0), Around(i + .2f, leaves) * .2f * size + new Vector3(0, (stage == 1 ? .14f : .25f) * size, 0), .15f * size, .06f, 2);
        if (stage == 2) for (int i = 0; i < 3; i++) s.Ball(Cream with { Sway = .8f }, Around(i, 3) * .11f + new Vector3(0, .22f, 0), new Vector3(.05f, .03f, .05f), default, 4);
        if (stage < 3) return;
        var bell = Bell(stage == 4 ? PepperGold : PepperGreen.Lit(1.25f));
        // One bell serves for both fruits, turned by 60 degrees for the second. Unripe ones are
        // the same shape at .66.
        for (int i = 0; i < 2; i++) s.Add(bell, Around(i * 1.3f - .25f, 4) * .17f + new Vector3(0, .07f, 0), i * 60, stage == 4 ? 1 : .66f, 0, 10);
    }

    /// <summary>Three lobes, narrower below, and a green stalk.</summary>
    static Shapes Bell(Paint paint)
    {
        var s = new Shapes();
        for (int i = 0; i < 3; i++) s.Ball(paint, Around(i, 3) * .045f + new Vector3(0, .11f, 0), new Vector3(.09f, .13f, .09f), default, i == 0 ? 8 : 4);
        s.Tube(PepperGreen, .03f, .02f, [new(0, .2f, 0), new(.02f, .28f, 0)], 4);
        // One ball stands in for the three lobes. The stalk is left out.
        return s.FromAfar(far => far.Ball(paint, new(0, .11f, 0), new Vector3(.125f, .13f, .125f), default, 8));
    }

    /// <summary>A row on a trellis, which the vine climbs before it bears.</summary>
    static void Grapes(Shapes s, int stage)
    {
        // The row stands across the view, and its front is where the camera looks from.
        var along = new Vector3(.5f, 0, .87f);
        // At right angles to along, as .5 * .87 - .87 * .5 is 0, and both are about 1 long, so
        // distances along the row and out of it can be given as they are. Grown still turns the
        // whole row by 20 degrees.
        var front = new Vector3(.87f, 0, -.5f);
        foreach (int side in new[] { -1, 1 }) s.Box(Stake, along * .36f * side - new Vector3(0, .02f, 0), new(.06f, .66f, .06f), 0);
        foreach (float y in new[] { .3f, .54f }) s.Tube(Stake.Lit(1.15f), .018f, .018f, [along * -.38f + new Vector3(0, y, 0), along * .38f + new Vector3(0, y, 0)], 4);
        int leaves = stage switch { 1 => 4, 2 => 8, _ => 11 };
        float top = stage switch { 1 => .2f, 2 => .42f, _ => .6f };
        for (int i = 0; i < leaves; i++)
        {
            // way spreads the leaves evenly between -1 and 1. i * 7 % 5 runs 0, 2, 4, 1, 3, which
            // scatters the heights without chance: with top at .6 they lie between .27 and .6, and
            // neighbours are never level. Sprouts all stay at .08.
            float way = (i + .5f) / leaves * 2 - 1, y = stage == 1 ? .08f : top * (.45f + .55f * (i * 7 % 5) / 4f);
            s.Ball(VineGreen.Lit(1 + i % 3 * .09f), along * way * .36f + front * (i % 2 * .1f - .03f) + new Vector3(0, y, 0), new Vector3(.12f, .085f, .12f) * (stage == 1 ? .6f : 1), new(0, i * 40, 18), 8);
        }
        if (stage < 3) return;
        // Four bunches hang at -.3, -.1, .1 and .3 along the row, by turns .34 and .44 high. They
        // are .15 to the front, where the leaves' middles come no farther than .07, so the foliage
        // doesn't swallow them.
        for (int i = 0; i < 4; i++)
            s.Add(Bunch(stage == 4 ? Violet with { Sway = .3f } : Unripe), along * (i * .2f - .3f) + front * .15f + new Vector3(0, .34f + i % 2 * .1f, 0), i * 50, stage == 4 ? 1 : .68f);
    }

    /// <summary>Broad above and pointed below.</summary>
    static Shapes Bunch(Paint paint)
    {
        // The origin is at the upper grapes and the rest hangs below it, down to -.2. A ripe bunch
        // placed at .34 therefore ends .14 above the ground.
        var s = new Shapes();
        for (int i = 0; i < 3; i++) s.Ball(paint.Lit(1 + i * .07f), Around(i, 3) * .058f, .07f, 8);
        s.Ball(paint.Lit(1.1f), new(0, -.075f, 0), .066f, 8);
        s.Ball(paint, new(0, -.155f, 0), .045f, 4);
        return s.FromAfar(far => far.Ball(paint, new(0, -.05f, 0), new Vector3(.1f, .14f, .1f), default, 4));
    }

    /// <summary>All of it happens in the dark, until the ripe ones lift their leaves aside.</summary>
    static void Potatoes(Shapes s, int stage)
    {
        // The ripe plant is smaller than the one before, .72 after 1.05, and its foot moves to a
        // corner, away from the potatoes, which would otherwise lie under the leaves.
        float size = stage switch { 1 => .5f, 2 => .8f, 3 => 1.05f, _ => .72f };
        var foot = new Vector3(stage == 4 ? -.09f : 0, .02f, stage == 4 ? .09f : 0);
        for (int i = 0; i < (stage == 1 ? 4 : 6); i++)
            s.Leaf(PotatoGreen.Lit(1 + i % 2 * .1f), foot, foot + Around(i, stage == 1 ? 4 : 5.5f) * .19f * size + new Vector3(0, (.17f + i % 3 * .06f) * size, 0), .17f * size, .05f, 2);
        if (stage == 3)
            for (int i = 0; i < 3; i++)
            {
                var at = Around(i, 3) * .1f + new Vector3(0, .27f, 0);
                s.Ball(Cream with { Sway = .8f }, at, new Vector3(.06f, .03f, .06f), new(15, 0, -20), 8);
                s.Ball(Gold, at + new Vector3(.005f, .025f, 0), .022f, 4);
            }
        if (stage < 4) return;
        // big sets size, shade and height together, so that a larger potato also lies higher and
        // isn't sunk deeper. The turn comes from x: .1 gives 40 degrees, .16 gives 64.
        foreach (var (x, z, big) in new[] { (.1f, -.12f, 1.15f), (-.07f, -.16f, .85f), (.16f, .06f, .95f) })
            s.Ball(Potato.Lit(big), new(x, .075f * big, z), new Vector3(.14f, .105f, .11f) * big, new(0, 400 * x, 10), 12);
    }

    static void Sunflowers(Shapes s, int stage)
    {
        float height = stage switch { 1 => .12f, 2 => .4f, 3 => .64f, _ => .76f };
        if (stage > 1) s.Tube(CornGreen, .035f, .028f, [new(0, 0, 0), new(0, height, 0)], 5);
        for (int i = 0; i < (stage == 1 ? 3 : 4); i++)
            s.Leaf(CornGreen.Lit(1 + i % 2 * .1f), new(0, height * .2f * i, 0), Around(i, 2.6f) * (stage == 1 ? .14f : .2f) + new Vector3(0, height * (.2f + .2f * i) + .05f, 0), .17f, .06f, 2);
        if (stage < 3) return;
        var head = new Vector3(.05f, height + .04f, -.05f); // turned to where the camera looks from
        if (stage == 3)
        {
            s.Ball(CornGreen.Lit(1.15f), head + new Vector3(.02f, 0, -.02f), .08f, 10);
            return;
        }
        var flower = new Shapes();
        // Nine steps of .698 make a full circle. Equal shares of .1 in x and z add up to .14
        // across, the same as the height, so the ring is round and stands at 45 degrees to both
        // axes. The dark middle is pushed out of that plane, to the side the flower faces.
        for (int i = 0; i < 9; i++) flower.Ball(Gold, new(MathF.Cos(i * .698f) * .1f, MathF.Sin(i * .698f) * .14f, MathF.Cos(i * .698f) * .1f), new Vector3(.066f, .066f, .052f), default, 4);
        flower.Ball(Bark, new(.02f, 0, -.02f), .105f, 10);
        // The result isn't needed: the call leaves the far shape with flower itself, and it has to
        // come before flower is added to the plant. Both discs are turned by 45 degrees to lie in
        // the plane of the ring.
        flower.FromAfar(far =>
        {
            far.Ball(Gold, default, new Vector3(.05f, .2f, .2f), new(0, 45, 0), 8);
            far.Ball(Bark, new(.035f, 0, -.035f), new Vector3(.06f, .105f, .105f), new(0, 45, 0), 8);
        });
        s.Add(flower, head);
    }

    /// <summary>Nobody has sown them: they stand in the shelter of a hedge, and look over it.</summary>
    public static Shapes TallSunflowers()
    {
        var s = new Shapes { OneShadow = true };
        var one = new Shapes();
        Sunflowers(one, 4);
        // One ripe plant is drawn once and added five times, at 1.75, 1.53 or 1.31 of its size.
        // These are baked without soil, parts or clips, so they neither grow nor can be cut.
        for (int i = 0; i < 5; i++) s.Add(one, new(i % 2 * .45f - .9f + i * .42f, -.02f, i % 2 * .3f - .1f), i * 14 - 30, 1.75f - i % 3 * .22f);
        return s.Bake(.35f);
    }

    static void Lavender(Shapes s, int stage)
    {
        float height = stage switch { 1 => .17f, 2 => .28f, 3 => .38f, _ => .44f };
        int spikes = stage == 1 ? 5 : 7;
        for (int i = 0; i < spikes; i++)
        {
            var way = i == 0 ? default : Around(i, spikes - 1);
            // The middle spike is the tallest, at 1.05 of the height, and the ring leans out by
            // .46 of it. Since both follow the height, the tuft keeps its form through the stages;
            // flowers sit right on the tips.
            var tip = way * height * .46f + new Vector3(0, height * (i == 0 ? 1.05f : .88f), 0);
            s.Leaf(LavenderGreen.Lit(1 + i % 2 * .12f), way * .03f, tip, stage < 3 ? .075f : .05f, .03f, 2);
            if (stage > 2) s.Ball(stage == 4 ? Violet with { Sway = .8f } : LavenderBud, tip, new Vector3(.054f, .12f, .054f) * (stage == 4 ? 1 : .75f), default, i % 2 == 0 ? 8 : 4);
        }
        if (stage > 1) s.Ball(LavenderGreen, new(0, height * .16f, 0), new Vector3(.12f, height * .26f, .12f), default, 8);
    }

    static void Strawberries(Shapes s, int stage)
    {
        float size = stage switch { 1 => .62f, 2 => .9f, _ => 1.1f };
        int leaves = stage == 1 ? 3 : 4;
        for (int i = 0; i < leaves; i++)
        {
            var way = Around(i + .5f, leaves) * .125f * size;
            s.Ball(BerryGreen.Lit(1 + i % 2 * .08f), way + new Vector3(0, .09f * size, 0), new Vector3(.12f, .035f, .11f) * size, new(way.Z * 170, 0, way.X * 170), 8);
        }
        if (stage > 1) s.Ball(BerryGreen.Lit(1.12f), new(0, .14f * size, 0), new Vector3(.1f, .045f, .1f) * size, default, 8);
        // Flowers give way to fruit: two at stage 2, one beside two unripe berries at stage 3,
        // none when ripe.
        if (stage == 2 || stage == 3)
            for (int i = 0; i < (stage == 2 ? 2 : 1); i++)
            {
                var at = Around(i * 1.7f + .2f, 4) * .1f + new Vector3(0, .17f * size, 0);
                s.Ball(Cream with { Sway = .8f }, at, new Vector3(.062f, .025f, .062f), new(15, 0, -20), 8);
                s.Ball(Gold, at + new Vector3(.004f, .022f, 0), .027f, 4);
            }
        if (stage < 3) return;
        for (int i = 0; i < 2; i++)
        {
            var at = Around(i * 1.2f - .1f, 4) * .2f + new Vector3(0, stage == 4 ? .085f : .05f, 0);
            s.Ball(stage == 4 ? Berry : Unripe, at, new Vector3(.098f, .12f, .098f) * (stage == 4 ? 1 : .62f), new(180, 0, 0), 8);
            if (stage == 4) s.Ball(BerryGreen.Lit(1.1f), at + new Vector3(0, .09f, 0), new Vector3(.07f, .02f, .07f), new(0, 45, 0), 4);
        }
    }

    /// <summary>Leaves all over the bed, and one fruit that takes the rest of it.</summary>
    static void Creeping(Shapes s, int stage, Func<bool, Shapes> fruit)
    {
        if (stage == 1)
        {
            for (int plant = 0; plant < 4; plant++)
                for (int i = 0; i < 2; i++)
                    s.Ball(PumpkinGreen, Four[plant] + Around(i * 2 + plant, 4) * .08f + new Vector3(0, .06f, 0), new Vector3(.105f, .03f, .075f), new(0, -(i * 2 + plant) * 90, 25 - i * 50), 8);
            return;
        }
        for (int i = 0; i < 7; i++)
        {
            var way = Around(i + .5f, 7) * (.3f + i % 2 * .06f);
            float size = stage == 2 ? .85f : 1;
            s.Ball(PumpkinGreen.Lit(1 + i % 2 * .09f), way + new Vector3(0, .06f + i % 2 * .05f, 0), new Vector3(.155f, .045f, .14f) * size, new(way.Z * 70, i * 50, way.X * -70), stage == 2 ? 8 : 12);
        }
        // The leaf in the middle goes once the ripe fruit needs its room. Of the flowers, two open
        // at stage 2, three at stage 3, and one is left at stage 4.
        if (stage < 4) s.Ball(PumpkinGreen.Lit(1.1f), new(0, .13f, 0), new Vector3(.15f, .06f, .15f));
        for (int i = 0; i < (stage == 4 ? 1 : stage); i++) s.Ball(Ripe, Around(i * 1.35f + .1f, 4) * .3f + new Vector3(0, .17f, 0), new Vector3(.075f, .05f, .075f), new(20, 0, -20), 8);
        if (stage == 3) s.Add(fruit(false), new(.05f, .03f, -.05f), 0, .62f);
        if (stage == 4) s.Add(fruit(true), new(.02f, -.03f, -.02f), 0, 1.08f);
    }

    /// <summary>It lies on its side, and its stripes run from end to end.</summary>
    static Shapes Melon()
    {
        var s = new Shapes();
        s.Ball(MelonGreen, new(0, .2f, 0), new Vector3(.27f, .215f, .215f), new(0, 40, 0), 14);
        var stripes = new Shapes();
        // Each stripe is a thin disc through the whole melon, only .006 longer and .014 thicker
        // than the body, so that just its rim shows. Every disc shows on two sides: four of them,
        // 45 degrees apart, make eight stripes. They are gathered first, so that they turn about
        // the long axis before the 40 degrees that the body has too.
        for (int i = 0; i < 4; i++) stripes.Ball(MelonStripe, default, new Vector3(.276f, .229f, .045f), new(i * 45 + 20, 0, 0), 14);
        s.Add(stripes, new(0, .2f, 0), 40);
        return s.FromAfar(far => far.Ball(MelonGreen.Mix(MelonStripe, .4f), new(0, .2f, 0), new Vector3(.27f, .215f, .215f), new(0, 40, 0), 8));
    }

    /// <summary>The outer leaves lie open, the inner ones have made up their minds.</summary>
    static void Cabbage(Shapes s, int stage)
    {
        float size = stage switch { 1 => .5f, 2 => .74f, 3 => .92f, _ => 1.08f };
        int leaves = stage == 1 ? 4 : 6;
        for (int i = 0; i < leaves; i++)
        {
            var way = Around(i + .3f, leaves) * (.14f - i % 2 * .015f);
            // The tilt grows with the distance from the middle: .14 * 280 gives about 39 degrees.
            // Its signs are the reverse of those in Tea, so these leaves form a bowl where the
            // tips there form a dome.
            s.Ball(CabbageGreen.Lit(1 + i % 2 * .12f), (way + new Vector3(0, .08f + i % 2 * .03f, 0)) * size, new Vector3(.105f, .035f, .105f) * size, new(way.Z * -280, 0, way.X * 280), 8);
        }
        if (stage > 1) s.Ball(stage == 4 ? CabbageHeart : CabbageGreen.Lit(1.2f), new(0, .14f * size, 0), new Vector3(.135f, .13f, .135f) * size, default, 12);
    }

    /// <summary>Clipped round; only the young tips on top are picked.</summary>
    static void Tea(Shapes s, int stage)
    {
        float size = stage switch { 1 => .55f, 2 => .8f, _ => 1 };
        s.Ball(TeaGreen, new(0, .13f * size, 0), new Vector3(.19f, .15f, .19f) * size, default, 12);
        for (int i = 0; i < 7; i++)
        {
            var way = i == 0 ? default : Around(i, 6);
            // The same seven balls are dull leaves until stage 4, then bright, taller tips. The
            // middle one has no direction, so it lies flat and sits higher, at .28 instead of .23.
            s.Ball(stage == 4 ? TeaTips.Lit(1 - i % 2 * .08f) : TeaGreen.Lit(1.3f), (way * .115f + new Vector3(0, i == 0 ? .28f : .23f, 0)) * size, new Vector3(.07f, stage == 4 ? .055f : .035f, .07f) * size, new(way.Z * 35, 0, way.X * -35), 8);
        }
        if (stage == 3)
            for (int i = 0; i < 3; i++) s.Ball(Cream with { Sway = .5f }, Around(i + .5f, 3) * .15f + new Vector3(0, .2f, 0), new Vector3(.045f, .03f, .045f), default, 6);
    }

    static void Pineapples(Shapes s, int stage)
    {
        float size = stage switch { 1 => .5f, 2 => .8f, _ => 1 };
        int leaves = stage == 1 ? 5 : 8;
        // Every second leaf is shorter and steeper, .16 out and .23 up, against .22 and .13 for
        // the others, which makes an inner and an outer wreath.
        for (int i = 0; i < leaves; i++)
            s.Leaf(AnanasGreen.Lit(1 + i % 2 * .12f), new(0, .01f, 0), Around(i + .2f, leaves) * (.22f - i % 2 * .06f) * size + new Vector3(0, (.13f + i % 2 * .1f) * size, 0), .075f * size, .06f, 3);
        if (stage > 2) s.Add(Pineapple(stage == 4 ? AnanasGold : Unripe with { Sway = .3f }), new(0, .1f, 0), 0, stage == 4 ? 1 : .65f);
    }

    /// <summary>Whatever it is, it wears a crown.</summary>
    static Shapes Pineapple(Paint skin)
    {
        var s = new Shapes();
        s.Ball(skin, new(0, .15f, 0), new Vector3(.112f, .155f, .112f), default, 10);
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 6; i++)
                s.Ball(skin.Lit(1.12f), Around(i + row * .5f, 6) * (row == 1 ? .1f : .088f) + new Vector3(0, .08f + row * .07f, 0), new Vector3(.03f), default, 4);
        for (int i = 0; i < 5; i++) s.Leaf(AnanasGreen.Lit(1.1f), new(0, .28f, 0), (i == 0 ? default : Around(i, 4) * .085f) + new Vector3(0, i == 0 ? .46f : .39f, 0), .055f, .02f, 2);
        return s.FromAfar(far =>
        {
            far.Ball(skin, new(0, .15f, 0), new Vector3(.12f, .16f, .12f), default, 8);
            far.Leaf(AnanasGreen, new(0, .28f, 0), new(0, .45f, 0), .12f, 0, 2);
        });
    }

    /// <summary>
    /// Returned without baking, so that Creeping can scale it and add it to a plant; whoever wants
    /// it alone has to bake it. Seven lobes, .14 from the middle, overlap into one ribbed body.
    /// </summary>
    public static Shapes Gourd(Paint paint)
    {
        var s = new Shapes();
        for (int i = 0; i < 7; i++) s.Ball(paint, Around(i, 7) * .14f + new Vector3(0, .2f, 0), new Vector3(.16f, .19f, .12f), new(0, i * 360 / 7f, 0), 12);
        s.Tube(PumpkinGreen, .045f, .03f, [new(0, .34f, 0), new(.01f, .44f, .01f), new(.06f, .48f, .02f)], 6);
        return s;
    }
}
