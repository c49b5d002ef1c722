/*
 * Builds the models and the terrain of an island of stranded ships. Models lists asset paths with
 * their factories; the ships come in an old and a tidy version, and the lighthouse goes through
 * Steps for its building states. Ship and Anchor are first made upright in an inner Shapes and
 * then added to an outer one, which alone is baked, so a tilt leaves sand and props level. The
 * other factories fill a single Shapes. Land refers to these models and their clips by name, so
 * path, clip and terrain entry have to agree.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Restored;
using static larkmoor.art.world.Shapes;
using static larkmoor.art.world.Wildlife;

namespace larkmoor.art.world;

/// <summary>Isle of Lost Ships: evening, low tide, creaking wood. Three ships came to rest here, tidied up, and their crews went on.</summary>
static class LostShips
{
    /// <summary>
    /// Drift is also the colour of age: Ship and Lighthouse mix it into their paints for the old
    /// versions. Changing it alters those as well as the driftwood.
    /// </summary>
    static readonly Paint Drift = Of(0x8C7A86, 0xDCCBBE, .1f), Rust = Of(0x7E3B3C, 0xD98258, .3f), Weed = Of(0x2F6E58, 0x7FB36A, .3f), SeaGlass = Of(0x2A9C9A, 0xA6F2DC, 1), Lamp = Of(0xFFC24A, 0xFFF0B0, 0);

    /// <summary>
    /// SelectMany turns each ship into two entries, the _old one with tidy false and the decor one
    /// with tidy true, so one new row gives both. Sway is set to 0 on Bush because a hull should
    /// not move as leaves do.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("wild_objects/driftwood/driftwood_1", () => Driftwood(1)), ("wild_objects/driftwood/driftwood_2", () => Driftwood(2)),
        ("wild_objects/anchor/anchor_1", Anchor), ("wild_objects/shipribs/shipribs_1", ShipRibs), ("wild_objects/nets/nets_1", Nets), ("wild_objects/seaglass/seaglass_1", Glassy),
        ("goods/sea_glass", () => Glassy()),
        .. new (string Name, Paint Hull, Paint Stripe)[] { ("ship_patience", Cornflower, Cream), ("ship_helping", BarnRed, Gold), ("ship_gooseberry", Bush with { Sway = 0 }, Cream) }
            .SelectMany(ship => new (string, Func<Shapes>)[] { ($"wild_objects/ship/{ship.Name}_old", () => Ship(ship.Hull, ship.Stripe, false)), ($"decor/ship/{ship.Name}", () => Ship(ship.Hull, ship.Stripe, true)) }),
        .. Steps(("night_light", Lighthouse)),
        ("objects/seal/seal", Seal),
    ];

    /// <summary>
    /// Size 1 is a log with two branches. Anything above 1 lays a second log across it, whose
    /// middle at .3 rests on the first at .12, with weed on the crossing.
    /// </summary>
    static Shapes Driftwood(int size)
    {
        var s = new Shapes();
        s.Tube(Drift, .13f, .09f, [new(-.42f, .08f, .2f), new(0, .12f, 0), new(.42f, .22f, -.16f)], 8);
        s.Tube(Drift.Lit(.94f), .07f, .025f, [new(.1f, .16f, -.03f), new(.2f, .48f, .14f), new(.36f, .62f, .2f)], 6);
        s.Tube(Drift.Lit(1.05f), .06f, .03f, [new(-.25f, .1f, .12f), new(-.3f, .36f, -.1f)], 6);
        if (size > 1)
        {
            s.Tube(Drift.Lit(1.04f), .12f, .08f, [new(-.2f, .1f, -.42f), new(.02f, .3f, .04f), new(.12f, .42f, .42f)], 8);
            s.Ball(Weed, new(0, .34f, .02f), new Vector3(.2f, .06f, .16f), new(10, 30, 0), 10);
        }
        return s.Bake(.4f);
    }

    /// <summary>Taller than whoever finds it. Nobody has ever lifted one by accident.</summary>
    static Shapes Anchor()
    {
        var a = new Shapes();
        a.Tube(Rust, .08f, .07f, [new(0, .1f, 0), new(0, 1.1f, 0)], 8);
        a.Tube(Rust.Lit(1.05f), .06f, .06f, [new(0, .92f, -.3f), new(0, .92f, .3f)], 7);
        // Eight straight pieces form the ring. In radians .785 is about an eighth of a turn, so
        // each piece ends where the next begins and the last meets the first.
        for (int i = 0; i < 8; i++) a.Tube(Rust, .035f, .035f, [new Vector3(0, 1.24f, 0) + new Vector3(0, MathF.Sin(i * .785f), MathF.Cos(i * .785f)) * .12f, new Vector3(0, 1.24f, 0) + new Vector3(0, MathF.Sin(i * .785f + .785f), MathF.Cos(i * .785f + .785f)) * .12f], 5);
        a.Tube(Rust, .09f, .05f, [new(0, .1f, 0), new(0, .16f, .28f), new(0, .44f, .46f)], 8);
        a.Tube(Rust, .09f, .05f, [new(0, .1f, 0), new(0, .16f, -.28f), new(0, .44f, -.46f)], 8);
        // The diamond shrinks to .2 of its size at the top, which makes a pointed fluke at the end
        // of each arm.
        foreach (int side in new[] { -1, 1 }) a.Block(Rust.Lit(1.1f), new(0, .38f, side * .46f), [new(.05f, 0), new(0, .1f), new(-.05f, 0), new(0, -.1f)], .2f, .02f, top: .2f);
        var s = new Shapes();
        // Turns and tilts the finished anchor as a whole. Lowered by .12, its foot ends up inside
        // the sand. The shapes below go straight into s, so they are placed without this tilt.
        s.Add(a, new(0, -.12f, 0), 45, 1, 14, -12);
        s.Ball(Straw, new(0, -.04f, 0), new Vector3(.42f, .13f, .4f), default, 12);
        s.Ball(Carrot, new(.12f, .62f, -.14f), new Vector3(.1f, .09f, .04f), default, 8); // a starfish that has moved in
        for (int i = 0; i < 5; i++) s.Ball(Cream, new Vector3(.05f, .25f + i * .06f, -.1f) + Around(i * 2, 5) * .07f, .04f, 6);
        return s.Bake(.4f);
    }

    /// <summary>What stays of a boat when it has had time: a gate for the wind.</summary>
    static Shapes ShipRibs()
    {
        var s = new Shapes();
        for (int i = 0; i < 3; i++)
        {
            // The ribs stand at -.34, -.02 and .3 along x and lose .17 in height each time, from
            // 1.05 to .71, so the wreck falls away towards one end.
            float x = i * .32f - .34f, high = 1.05f - i * .17f;
            // A rib starts beside the keel at .1, bellies out to .38 at 45 percent of its height,
            // and then rises almost straight to .42.
            foreach (int side in new[] { -1, 1 }) s.Tube(Drift.Lit(1 - i * .04f), .075f, .05f, [new(x, -.05f, side * .1f), new(x + .03f, high * .45f, side * .38f), new(x + .1f, high, side * .42f)], 7);
        }
        s.Tube(Drift.Lit(.88f), .1f, .1f, [new(-.46f, .03f, 0), new(.46f, .03f, 0)], 8);
        // The one plank left lies at z -.37, close to the belly of the ribs at -.38, so it seems
        // fixed to that side.
        s.Box(Drift.Lit(1.08f), new(-.05f, .3f, -.37f), new(.85f, .12f, .04f), .02f, new(-18, 0, 4));
        s.Ball(Weed, new(.2f, .1f, -.2f), new Vector3(.16f, .08f, .14f), default, 8);
        return s.Bake(.4f);
    }

    /// <summary>
    /// Two flattened balls make the heap, and cords and floats are laid over it by angle, so the
    /// model comes out the same in each build.
    /// </summary>
    static Shapes Nets()
    {
        var s = new Shapes();
        var twine = Of(0x4C8C8E, 0xA9D8C4, .1f);
        s.Ball(twine, new(0, .05f, 0), new Vector3(.42f, .27f, .38f), default, 14);
        s.Ball(twine.Lit(1.08f), new(.2f, .03f, -.2f), new Vector3(.28f, .18f, .25f), default, 10);
        // Each cord climbs from the rim to .28 and comes down 1.8 of 5 steps further round, so it
        // crosses its neighbours and the heap reads as mesh.
        for (int i = 0; i < 5; i++) s.Tube(Cream.Lit(.9f), .02f, .02f, [Around(i, 5) * .4f + new Vector3(0, .06f, 0), Around(i + .4f, 5) * .22f + new Vector3(0, .28f, 0), Around(i + 1.8f, 5) * .3f + new Vector3(0, .2f, 0)], 5);
        // The remainder sets both colour and height: odd floats are gold and sit .06 higher.
        for (int i = 0; i < 5; i++) s.Ball(i % 2 == 0 ? RoofRed : Gold, Around(i + .7f, 5) * .36f + new Vector3(0, .2f + i % 2 * .06f, 0), .085f, 8);
        return s.Bake(.4f);
    }

    /// <summary>Bottles that the sea has read and returned as jewels.</summary>
    static Shapes Glassy()
    {
        var s = new Shapes();
        s.Ball(Straw, new(0, -.04f, 0), new Vector3(.4f, .1f, .38f), default, 12);
        Paint[] colors = [SeaGlass, SeaGlass.Mix(Cornflower, .6f), SeaGlass.Lit(1.1f), SeaGlass.Mix(Gold, .5f), SeaGlass.Mix(Petal, .5f)];
        // Passing Tau as the count makes the first argument of Around plain radians. Steps of 2.4,
        // close to the golden angle, and a radius growing from .1 to .31 spread the pieces in a
        // spiral. With seven pieces and five colours, the last two repeat the first two.
        // Remainders vary height and tilt: piece 3 is .15 high and tips by 39 % 30 - 15 = -6
        // degrees.
        for (int i = 0; i < 7; i++)
            s.Block(colors[i % 5], Around(i * 2.4f, MathF.Tau) * (.1f + .035f * i) + new Vector3(0, .02f, 0), [new(.09f, 0), new(.02f, .09f), new(-.08f, .04f), new(-.05f, -.08f)], .15f + i % 3 * .09f, .03f, new(i * 13 % 30 - 15, i * 50, i * 17 % 36 - 18), top: .6f);
        return s.Bake(.35f);
    }

    /// <summary>Five tiles by three. Before anybody has looked in she leans and is overgrown; afterwards the lanterns burn and the laundry hangs straight.</summary>
    static Shapes Ship(Paint hull, Paint stripe, bool tidy)
    {
        var ship = new Shapes();
        // The with binds tighter than the conditional, so only the old hull gets the low Shine; a
        // tidy one keeps its paint unchanged.
        var wood = tidy ? hull : hull.Mix(Drift, .55f) with { Shine = .1f };
        var trim = tidy ? stripe : stripe.Mix(Drift, .45f);
        // Nine points seen from above, with the bow at +x and a flat stern at -2. Hull, trim and
        // deck use the same points at different sizes, so moving one changes all three. Keep the
        // two sides mirrored.
        Vector2[] Outline(float size) => [.. new Vector2[] { new(2.25f, 0), new(1.65f, .62f), new(.5f, 1), new(-1.3f, 1), new(-2, .78f), new(-2, -.78f), new(-1.3f, -1), new(.5f, -1), new(1.65f, -.62f) }.Select(point => point * size)];
        // The outline grows by 1.2 towards the top, from .8 to .96, and so nearly meets the trim
        // at .98. The bottom starts at -.35 and ends up inside the sand.
        ship.Block(wood, new(0, -.35f, 0), Outline(.8f), 1.35f, .1f, top: 1.2f);
        ship.Block(trim, new(0, .92f, 0), Outline(.98f), .13f, .05f);
        ship.Block(Plank.Lit(tidy ? 1 : .82f), new(0, .98f, 0), Outline(.86f), .1f, .03f);
        ship.Box(wood.Lit(1.05f), new(-1.45f, 1, 0), new(.95f, .6f, 1.5f), .09f);
        ship.Box(trim, new(-1.45f, 1.57f, 0), new(1.1f, .1f, 1.65f), .04f);
        // Three portholes a side, each .05 closer to the middle than the last because the hull
        // narrows towards the bow. They stay dark until the ship is tidy.
        foreach (int side in new[] { -1, 1 })
            for (int i = 0; i < 3; i++) ship.Ball(tidy ? Lamp : Ink, new(-.6f + i * .75f, .52f, side * (.95f - i * .05f)), new Vector3(.14f, .14f, .06f), default, 10);
        ship.Ball(tidy ? Lamp : Ink, new(-.98f, 1.28f, -.35f), new Vector3(.04f, .14f, .14f), default, 8);
        // The old mast is a stump of 2.3. Its broken upper part is added further down and falls
        // from 2.25 over the side.
        ship.Tube(Bark, .11f, .08f, [new(.2f, 1, 0), new(.2f, tidy ? 3.3f : 2.3f, 0)], 8);
        if (tidy)
        {
            ship.Tube(Bark, .05f, .05f, [new(.2f, 2.9f, -1), new(.2f, 2.9f, 1)], 6);
            ship.Ball(Cream, new(.22f, 2.86f, 0), new Vector3(.12f, .12f, .95f), default, 10); // sail, furled
            ship.Tube(Cream, .015f, .015f, [new(.2f, 2.4f, 0), new(1.9f, 1.35f, 0)], 4);
            // The washing has to follow the line, which drops about .2 for each step of .33. The
            // first piece ends at 1.93 + .24 = 2.17, just under the line at 2.18. Moving an end of
            // the line means changing these numbers too.
            foreach (var (i, paint) in new[] { (0, Comb), (1, Gold), (2, Cornflower), (3, Petal) }) ship.Box(paint, new(.55f + i * .33f, 1.93f - i * .2f, 0), new(.22f, .24f, .03f), .02f);
            foreach (float x in new[] { 2.05f, -1.95f }) ship.Ball(Lamp, new(x, 1.3f, 0), .12f, 8);
        }
        else
        {
            ship.Tube(Bark, .08f, .05f, [new(.2f, 2.25f, 0), new(1.1f, 1.7f, -.55f), new(1.7f, 1.15f, -.95f)], 7);
            ship.Cloth(Cream.Lit(.88f), new(.3f, 2.15f, -.1f), new(.5f, 1.2f, -.4f), new(1.45f, 1.35f, -.8f), new(0, 0, -.15f));
            ship.Ball(Weed, new(-1.4f, 1.68f, .2f), new Vector3(.42f, .08f, .5f), default, 10);
            ship.Ball(Weed.Lit(1.1f), new(.9f, 1.12f, .35f), new Vector3(.4f, .07f, .3f), default, 10);
        }
        var s = new Shapes();
        // The whole ship is tilted here, by -11 and 5 degrees when old. Tidy, she stands upright
        // and .18 higher.
        s.Add(ship, new(0, tidy ? .2f : .02f, 0), 0, 1, tidy ? 0 : -11, tidy ? 0 : 5);
        s.Ball(Straw, new(-.1f, -.2f, 0), new Vector3(2.3f, .42f, 1.35f), default, 16);
        // The props start on the ground at z -1.45 and lean in to -1. They go into s, so they
        // don't move with the ship's own height.
        if (tidy) foreach (float x in new[] { -1.1f, .9f }) s.Tube(Drift, .08f, .08f, [new(x, 0, -1.45f), new(x + .05f, .75f, -1)], 6);
        return s.Bake(.5f);
    }

    /// <summary>Three tiles by three, and only as tall as it has to be: a night light for ships.</summary>
    static Shapes Lighthouse(Step step)
    {
        // Plinth, rings, door and window are shared. Ruin returns after its rubble and Site after
        // its scaffold; the rest is the finished lamp room with its turning beam.
        var s = new Shapes();
        bool isRuin = step == Step.Ruin;
        var white = isRuin ? Cream.Mix(Drift, .5f) : Cream;
        var red = isRuin ? RoofRed.Mix(Drift, .4f) with { Shine = .1f } : RoofRed;
        for (int i = 0; i < 6; i++) s.Ball(Stone.Lit(.9f + i % 3 * .04f), Around(i + .2f, 6) * 1.02f, new Vector3(.42f, .34f, .4f), new(0, i * 60, 0), 8);
        s.Lathe(Stone, new(0, -.05f, 0), [new(0, 0), new(1.1f, 0), new(1.02f, .4f), new(0, .42f)], .05f, sides: 16);
        // A ruin lacks the fifth ring. The height in top follows from this count, so gallery,
        // railing, lamp and roof move along when it changes.
        int built = isRuin ? 4 : 5;
        for (int i = 0; i < built; i++)
        {
            // Each ring starts with the radius at which the one beneath ended: .82 to .75, then
            // .75 to .68. Rings are .52 high but only .5 apart, so they overlap and leave no gap.
            float low = .82f - i * .07f, high = .82f - (i + 1) * .07f;
            s.Lathe(i % 2 == 0 ? white : red, new(0, .3f + i * .5f, 0), [new(0, 0), new(low, 0), new(high, .52f), new(0, .52f)], .02f, sides: 16);
        }
        BuildingKit.Door(s, new(.74f, .3f, 0), .44f, .72f, isRuin ? Bark : RoofBlue);
        s.Ball(step == Step.Done ? Lamp : Ink, new(.34f, 1.62f, -.5f), new Vector3(.13f, .16f, .13f), default, 8);
        float top = .3f + built * .5f;
        if (isRuin)
        {
            // Seven blocks on nine places leave a gap in the broken rim. i * 3 % 5 gives 0, 3, 1,
            // 4, 2, 0, 3, so the heights jump between .12 and .40. Red matches the fourth ring,
            // the highest one left.
            for (int i = 0; i < 7; i++) s.Box(red.Lit(.9f + i % 3 * .06f), Around(i, 9) * .5f + new Vector3(0, top - .1f, 0), new(.24f, .12f + i * 3 % 5 * .07f, .3f), .04f, new(0, i * 40, 0));
            s.Lathe(red, new(1.2f, .12f, -1.05f), [new(0, 0), new(.6f, 0), new(.12f, .45f), new(0, .5f)], .03f, new(20, 0, 104), 12); // its hat lies beside it
            Buildings.Overgrown(s, 1.25f);
            return s.Bake(.5f);
        }
        s.Lathe(Plank, new(0, top, 0), [new(0, 0), new(.78f, 0), new(.78f, .1f), new(0, .1f)], .03f, sides: 16);
        if (step == Step.Site)
        {
            foreach (var at in new Vector3[] { new(1.15f, 0, -1.15f), new(1.3f, 0, .75f), new(-.75f, 0, -1.3f) }) s.Tube(Straw, .06f, .055f, [at, at + new Vector3(0, 3.1f, 0)], 6);
            // Each board spans two of the poles. This one runs between (1.15, -1.15) and (1.3,
            // .75), about 1.9 apart, so a length of 2.1 leaves a little over at both ends.
            s.Box(Plank, new(1.24f, 1.7f, -.2f), new(.32f, .07f, 2.1f), .02f, new(0, -4, 0));
            s.Box(Plank.Lit(1.05f), new(.2f, 2.5f, -1.24f), new(2.1f, .07f, .32f), .02f, new(0, -4, 0));
            // A hoist on top of the tower. The end of the arm, the rope and the lamp share x .9
            // and z -.5, so the lamp hangs straight down; move all three together.
            s.Tube(Bark, .05f, .04f, [new(0, top, 0), new(0, top + 1, 0), new(.9f, top + 1.1f, -.5f)], 6);
            s.Tube(Cream, .018f, .018f, [new(.9f, top + 1.1f, -.5f), new(.9f, 1.3f, -.5f)], 4);
            s.Ball(Lamp, new(.9f, 1.25f, -.5f), .2f, 10); // up it goes
            Stacks(s, new(1.1f, 0, -1.2f), 45);
            return s.Bake(.5f);
        }
        // Each tube is one post and the rail to the next, so ten close the ring, with i + 1 = 10
        // coming round to the first. A radius of .74 keeps the feet on the gallery, which ends at
        // .78.
        for (int i = 0; i < 10; i++) s.Tube(white, .025f, .025f, [Around(i, 10) * .74f + new Vector3(0, top, 0), Around(i, 10) * .74f + new Vector3(0, top + .32f, 0), Around(i + 1, 10) * .74f + new Vector3(0, top + .32f, 0)], 4);
        // The lamp reaches from .08 to .6 above top, where the roof begins. The red bars stand at
        // .4, just outside its radius of .38.
        s.Cylinder(Lamp, new(0, top + .08f, 0), .38f, .52f, .05f, sides: 14);
        for (int i = 0; i < 6; i++) s.Box(red, Around(i, 6) * .4f + new Vector3(0, top + .05f, 0), new(.06f, .6f, .06f), .02f);
        s.Lathe(red, new(0, top + .6f, 0), [new(0, 0), new(.62f, 0), new(.4f, .26f), new(.08f, .46f), new(0, .5f)], .04f, sides: 16);
        s.Ball(Gold, new(0, top + 1.14f, 0), .09f, 8);
        // The middle of the lamp is .08 plus half of .52, which gives .34. Add fixed pieces above
        // this line, since later shapes turn with the beam.
        s.Part("beam", new(0, top + .34f, 0));
        // The angle of side * -90 lays one cone towards +x and the other towards -x, with the
        // narrow ends inside the lamp.
        foreach (int side in new[] { -1, 1 })
            s.Lathe(Lamp, new(side * .36f, top + .34f, 0), [new(0, 0), new(.1f, 0), new(.3f, 1.35f), new(0, 1.42f)], .02f, new(0, 0, side * -90), 10);
        // One full turn as time goes from 0 to 1. The two cones are alike, so light passes a given
        // spot twice in each round.
        s.Clip("idle", 9, (pose, time) => pose.Turn("beam", y: 360 * time));
        return s.Bake(.5f);
    }

    /// <summary>Looks at whoever comes as if he were late.</summary>
    static Shapes Seal()
    {
        // The seal faces +x. Trunk, tail and flippers are added before the head part opens, so
        // they stay put when the head turns.
        var s = new Shapes { RoundShadow = .4f };
        var grey = Of(0x5B6B8E, 0xB9C6DA, .5f);
        s.Ball(grey, new(-.1f, .18f, 0), new Vector3(.5f, .2f, .25f), new(0, 0, 8), 14);
        s.Ball(grey.Lit(1.05f), new(-.58f, .1f, 0), new Vector3(.2f, .06f, .2f), default, 8);
        foreach (int side in new[] { -1, 1 }) s.Ball(grey.Lit(.92f), new(.12f, .06f, side * .28f), new Vector3(.15f, .04f, .1f), new(0, side * 30, 0), 8);
        // The pivot is at the neck, behind and below the middle of the head, so a turn swings the
        // muzzle round instead of spinning the ball in place.
        s.Part("head", new(.24f, .26f, 0));
        s.Ball(grey, new(.34f, .38f, 0), new Vector3(.2f, .2f, .18f), default, 12);
        s.Ball(Cream, new(.5f, .34f, 0), new Vector3(.09f, .07f, .1f), default, 8);
        s.Ball(Eye, new(.57f, .38f, 0), new Vector3(.035f, .03f, .04f), default, 6);
        foreach (int side in new[] { -1, 1 }) s.Ball(Eye, new(.47f, .43f, side * .1f), .034f, 6);
        s.Clip("idle", 7, (pose, time) =>
        {
            // The difference of two steps makes a look that is held: 0 until .15, 30 degrees from
            // .22 to .5, and 0 again from .57. The tilt runs from .6 to .85, so the two movements
            // don't mix and the clip begins and ends at rest.
            pose.Turn("head", y: 30 * (Pose.Step(time, .15f, .22f) - Pose.Step(time, .5f, .57f)), z: 14 * Pose.Bump(time, .6f, .85f));
            // Three swells of 2 percent in height look like breathing. No Part call here opens
            // "body", so that name comes with Shapes.
            pose.Scale("body", 1, 1 + .02f * Pose.Wave(time, 3), 1);
        });
        return s.Bake(.3f);
    }

    // ---- The land ----

    const string Map = """
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~r~~~~~~~~~~~~~~
        ~~~~~~~~~~sss~~s~~~~~~~~~~~~
        ~~~~~~~sss,,,,,ss,s~~~~~~~~~
        ~~~~~~s,,,...,,..,,ss~~~~~~~
        ~~~~~ss...........,,s~~~~~~~
        ~~~~~s.............,s~~~~~~~
        ~~r~~s..............s~~~~~~~
        ~rr~~s..............ss~~~~~~
        ~~r~s,..............,s~~~~~~
        ~~~~s,..............,s~~~~~~
        ~~~~s,.............,s~~~~~~~
        ~~~ss...............,s~~~~~~
        ~~~s,................ss~~r~~
        ~~~s,................ss~rr~~
        ~~~ss...............,ss~~r~~
        ~~~~s...............ss~~~~~~
        ~~~~s...............,s~~~~~~
        ~~~~s,..............s~~~~~~~
        ~~~~ss.............ss~~~~~~~
        ~~~~~s,,...........ss~~~~~~~
        ~~~~~~s,,,,.......,s~~~~~~~~
        ~~~~~~~ssss,....,,ss~~~~~~~~
        ~~~~~~~~~~~sssssss~~~~~~~~~~
        ~~~rr~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~rr~~~~~~~~~~~~~~~~rr~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        """;

    /// <summary>
    /// Each islet has its own landmark: shipribs_1 lies exactly at (-8, 92), and wrecks lie close
    /// to the other three. Move them together, along with the gull and the seal at the islet (112,
    /// 84). Plants maps a kind of plant to model names, so a log here is driftwood_2 and a mushroom
    /// is seaglass_1. The seals ask for the clip "idle", which Seal defines. Sail is spread into
    /// the list because it yields a sequence, while Gull and Dolphin give one animal each.
    /// </summary>
    public static readonly Terrain Land = new(IslandLand.lostShips, Map, -15, -15)
    {
        IsHedged = true,
        Daylight = new(1.06f, .88f, .8f),
        Climate = new()
        {
            Hedge = "hedgerow_dry",
            Grass = Rgb(0xB9C26A), Sunny = Rgb(0xDFCB78), Lush = Rgb(0x8FAE62), Wood = Rgb(0x8EA65C), Dirt = Rgb(0xE4BE8E), Sand = Rgb(0xFCE0B8), WetSand = Rgb(0xD9AD8A), Blossoms = [Violet.High, Cream.High, Rgb(0xFFB48A)],
            Plants = new() { ["tree"] = ["pine_1"], ["birch"] = ["pine_2"], ["log"] = ["driftwood_2"], ["stump"] = ["driftwood_1"], ["palm"] = ["reed_2"], ["mushroom"] = ["seaglass_1"], ["tulip"] = ["flowers_3"], ["fern"] = ["grass_3"] },
        },
        Paths = Trails.LostShips,
        Sites = [new(98, 5, 47)],
        Islets = [new(112, 84, 4), new(110, 18, 3.6f), new(-8, 92, 3.4f), new(2, 8, 3)],
        Hills = [new(30, 102, 6, 2.2f), new(92, 62, 5, 1.6f)],
        Stains = [(46, 88, 6, Rgb(0xE7D5B4)), (50, 50, 7, Rgb(0xE7D5B4)), (22, 54, 6.5f, Rgb(0xF0D8AE)), (50, 20, 6.5f, Rgb(0xF0D8AE)), (66, 68, 5, Rgb(0xE7D5B4))],
        Landmarks =
        [
            ("landing_pier", 102, 47, 0, 1), ("barrel_1", 96.8f, 50.6f, 0, 1), ("crate_1", 97.8f, 51.2f, 30, 1), ("signpost_1", 97, 44, 40, 1.2f),
            ("wreck", 116, 86, 50, 1.5f), ("wreck", 112, 20, 200, 1.3f), ("shipribs_1", -8, 92, 30, 1.8f), ("wreck", 3, 8, 120, 1.4f), ("wreck", 122, 52, -20, 1.2f), ("wreck", 30, -6, 70, 1.3f), ("wreck", 84, 112, 160, 1.3f),
            ("buoy", 112, 40, 0, 1), ("buoy", 108, 60, 0, 1), ("sea_rock", 106, 70, 0, 1.6f), ("sea_rock", 109, 68, 60, 1.2f), ("sea_rock", 104, 30, 0, 1.5f), ("sea_rock", 14, 108, 0, 1.7f), ("sea_rock", -2, 50, 30, 1.5f),
        ],
        Animals =
        [
            new("seal", ["idle"], new(93.6f, -.12f, 57), 20, Scale: 1.3f), new("seal", ["idle"], new(95.6f, -.13f, 55.6f), 70, Scale: 1.1f), new("seal", ["idle"], new(111.6f, 0, 84), -30, Scale: 1.3f),
            Gull(98, 50, 5, 7, 3), Gull(112, 84, 5, 7, -3), Gull(110, 19, 5, 6, 3, 90), Gull(50, 106, 5, 8, 3), Gull(6, 54, 5, 8, -3, 50), Gull(50, 2, 5, 8, 3, 120), Dolphin(120, 66, 6, 0), .. Sail(126, 34, 7, 30),
        ],
    };
}
