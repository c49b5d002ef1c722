/*
 * Builds the small things that turn up on the farm: a shelf with changing goods, finds such as
 * shells and clover, and two that wait for a campaign to end. Models pairs each path with a method
 * that builds the thing when called. The shelves come from a table of names and actions: Shelf
 * builds the house, lets the action put its goods into separate shapes and sets these on the
 * board. The others each fill their own Shapes and bake it, and two add an "idle" clip before
 * that.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>What comes to the farm by itself or with a campaign, stays for a while and goes.</summary>
static class Surprises
{
    static readonly Paint Ice = Of(0x5FA8E8, 0xE4F8FF, .9f);
    static readonly Paint Snow = Of(0xB9CDF2, 0xFFFFFF, .3f);

    /// <summary>
    /// One entry for each row of the shelf table, with the row's name at the end of the path:
    /// "_water" gives buildings/swap_shelf_water/swap_shelf_water, and the empty name the bare
    /// shelf. Renaming a row therefore changes its path.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        .. onTheShelf.Select(thing => ($"buildings/swap_shelf{thing.Name}/swap_shelf{thing.Name}", (Func<Shapes>)(() => Shelf(thing.Put)))),
        ("wild_objects/shell/shell_1", () => Shell(Petal)), ("wild_objects/shell/shell_2", () => Shell(Gold)), ("wild_objects/amber/amber_1", Amber),
        ("wild_objects/luckyclover/luckyclover_1", Clover), ("wild_objects/snowhare/snowhare_1", SnowHare),
        ("buildings/ring_stump/ring_stump", RingStump), ("wild_objects/toadstool/toadstool_1", Toadstool),
        ("buildings/frozen_parcel/frozen_parcel", FrozenParcel), ("buildings/stubborn_pumpkin/stubborn_pumpkin", StubbornPumpkin),
    ];

    // ---- the shelf on which things become others ----

    static readonly (string Name, Action<Shapes> Put)[] onTheShelf =
    [
        ("", static _ => { }),
        ("_product_bread", static s =>
        {
            // Goods are built around the origin and from y = 0 up, at their own scale. Shelf
            // enlarges them and lifts them onto the board.
            s.Ball(Caramel, new(0, .1f, 0), new Vector3(.12f, .11f, .21f), default, 12);
            foreach (int i in new[] { -1, 0, 1 }) s.Tube(Cream, .016f, .016f, [new(-.07f, .18f, i * .09f - .03f), new(.07f, .18f, i * .09f + .03f)], 5);
        }),
        ("_product_cheese", static s =>
        {
            s.Cylinder(Gold, default, .19f, .15f, .03f, sides: 14);
            // The band is .007 wider than the cheese, just enough to show around it.
            s.Cylinder(Comb, new(0, .02f, 0), .197f, .1f, .01f, sides: 14);
        }),
        ("_product_honey", static s => Jar(s, Ripe with { Sway = 0, Shine = .8f }, Straw)),
        ("_product_apple_jam", static s => Jar(s, Apple with { Sway = 0 }, Cornflower)),
        ("_product_candle", static s =>
        {
            foreach (int i in new[] { -1, 0, 1 })
            {
                // The candles are .16, .2 and .24 high. The flame uses the same step of .04, so it
                // stays .05 above each top.
                s.Cylinder(Cream, new(0, 0, i * .11f), .04f, .2f + i * .04f, .012f, sides: 8);
                s.Ball(Gold with { Shine = 1 }, new(0, .25f + i * .04f, i * .11f), new Vector3(.022f, .045f, .022f), default, 6);
            }
        }),
        ("_water", static s =>
        {
            s.Cylinder(Cornflower, default, .13f, .22f, .02f, .16f, sides: 12);
            s.Cylinder(Glass, new(0, .2f, 0), .145f, .03f, .005f, sides: 12);
            s.Tube(Metal, .014f, .014f, [new(0, .2f, -.16f), new(0, .36f, 0), new(0, .2f, .16f)], 5);
        }),
        ("_speed_mixture", static s =>
        {
            // Each pair is a distance from the axis and a height. The line begins and ends on the
            // axis, so the bottle is closed below and above.
            s.Lathe(Violet with { Shine = .9f }, default, [new(0, 0), new(.13f, 0), new(.14f, .12f), new(.045f, .22f), new(.045f, .3f), new(0, .3f)], .02f);
            s.Cylinder(Tan, new(0, .28f, 0), .04f, .06f, .01f, sides: 8);
        }),
        ("_energy", static s =>
        {
            // Radius and height are both .16, so it just touches the board.
            s.Ball(Gold with { Shine = .9f }, new(0, .16f, 0), .16f, 14);
            s.Tube(Leaf with { Sway = 0 }, .018f, .012f, [new(0, .3f, 0), new(.03f, .38f, .02f)], 5);
            s.Leaf(Leaf with { Sway = 0 }, new(.01f, .34f, 0), new(.05f, .39f, .16f), .08f);
        }),
        ("_flower_pot_1", static s =>
        {
            s.Cylinder(Brick, default, .09f, .15f, .015f, .13f, sides: 10);
            s.Ball(Bush with { Sway = 0 }, new(0, .2f, 0), new Vector3(.13f, .09f, .13f), default, 10);
            for (int i = 0; i < 5; i++) s.Ball(i % 2 == 0 ? Petal : Gold, Around(i, 5) * .09f + new Vector3(0, .27f, 0), .045f, 6);
        }),
        ("_gold", static s => s.Lathe(Glass with { Shine = 1 }, new(0, .02f, 0), [new(0, 0), new(.17f, .17f), new(.12f, .26f), new(0, .26f)], .008f, sides: 7)),
    ];

    /// <summary>
    /// Serves honey and jam alike; only filling and cloth differ. Hem and top of the cloth lie at
    /// .18 and .27, on both sides of the jar's rim at .23, so no gap shows. The label faces +x, the
    /// open side of the shelf.
    /// </summary>
    static void Jar(Shapes s, Paint inside, Paint cloth)
    {
        s.Lathe(inside, default, [new(0, 0), new(.12f, 0), new(.14f, .06f), new(.13f, .2f), new(.1f, .23f), new(0, .23f)], .02f);
        s.Lathe(cloth, new(0, .21f, 0), [new(.13f, -.03f), new(.125f, .02f), new(.09f, .06f), new(0, .06f)], .015f);
        s.Box(Cream, new(.125f, .07f, 0), new(.02f, .08f, .11f), .006f);
    }

    /// <summary>A small house on a post, open at the front, with a lamp for who comes late.</summary>
    static Shapes Shelf(Action<Shapes> put)
    {
        var s = new Shapes();
        s.Ball(Stone, new(0, -.02f, 0), new Vector3(.24f, .1f, .24f), default, 10);
        s.Box(Bark, new(0, 0, 0), new(.16f, .5f, .16f), .03f);
        foreach (int side in new[] { -1, 1 }) s.Tube(Bark, .035f, .035f, [new(0, .3f, side * .04f), new(0, .5f, side * .26f)], 5);
        s.Box(Plank, new(0, .47f, 0), new(.52f, .07f, .82f), .02f);
        // The back wall stands at -x, so the shelf opens toward +x. Goods that have a front must
        // turn it that way.
        s.Box(RoofBlue.Lit(1.1f), new(-.21f, .52f, 0), new(.06f, .5f, .72f), .015f);
        foreach (int side in new[] { -1, 1 }) s.Box(Cream, new(0, .52f, side * .35f), new(.42f, .5f, .06f), .015f);
        // The outline runs over the top of the roof and back beneath it through (0, .24), which
        // leaves the gable hollow and the roof .12 thick at the ridge.
        s.Gable(RoofRed, new(0, .98f, 0), [new(-.5f, 0), new(-.5f, .07f), new(0, .36f), new(.5f, .07f), new(.5f, 0), new(0, .24f)], .62f, .02f);
        s.Box(Cream, new(-.14f, 1, 0), new(.1f, .2f, .4f), .01f);
        s.Ball(Gold with { Shine = 1 }, new(.2f, 1.02f, 0), .055f, 8);
        s.Leaf(Leaf, new(.1f, 0, .2f), new(.2f, .28f, .34f), .09f);
        s.Ball(Petal with { Sway = 1 }, new(.2f, .24f, -.22f), .05f, 6);
        s.Tube(Stalk, .014f, .01f, [new(.17f, 0, -.2f), new(.2f, .22f, -.22f)], 4);
        // The goods get shapes of their own so that they can be moved and scaled as a whole,
        // whatever the action puts in.
        var thing = new Shapes();
        put(thing);
        // The board begins at .47 and is .07 thick, so its top is at .54. Enlarged by 1.25, the
        // tallest candle flame ends at about .96, just under the roof at .98; anything much higher
        // would run into it.
        s.Add(thing, new(.05f, .54f, 0), 0, 1.25f);
        return s.Bake(.4f);
    }

    // ---- what waits for the end of a campaign ----

    static Shapes FrozenParcel()
    {
        var s = new Shapes();
        s.Ball(Snow, new(0, -.04f, 0), new Vector3(.47f, .13f, .47f));
        s.Box(Comb, new(0, .05f, 0), new(.5f, .46f, .5f), .03f);
        // The ribbons are a little larger than the box, or they would vanish in its walls. The
        // second is .005 higher than the first, so their tops don't lie in one plane where they
        // cross.
        s.Box(Gold, new(0, .05f, 0), new(.52f, .47f, .1f), .02f);
        s.Box(Gold, new(0, .05f, 0), new(.1f, .475f, .52f), .02f);
        foreach (int side in new[] { -1, 1 }) s.Ball(Gold, new(0, .58f, side * .1f), new Vector3(.05f, .07f, .11f), new(side * 25, 0, 0), 8);
        // The ice has only half of it: one wants to see what one waits for.
        s.Box(Ice, new(-.02f, 0, .03f), new(.66f, .28f, .66f), .07f, new(0, 4, 0));
        // Each spike leans away from the parcel, by an angle taken from its own place: x = .26
        // gives 7.8 degrees. One that is moved further out leans more by itself.
        foreach (var (x, z, high) in new[] { (.26f, -.28f, .34f), (-.3f, -.24f, .44f), (-.26f, .3f, .3f), (.33f, .24f, .22f) })
            s.Cylinder(Ice, new(x, 0, z), .1f, high, .02f, .02f, new(z * 30, 0, -x * 30), 6);
        s.Ball(Snow, new(.1f, .53f, -.16f), new Vector3(.16f, .05f, .13f), default, 8);
        // Abs turns both halves of the wave into a stretch upward, so the parcel strains against
        // the ice and doesn't sink into the snow.
        s.Clip("idle", 6, (pose, time) => pose.Scale("body", 1, 1 + .05f * MathF.Abs(Pose.Wave(time, 6)) * Pose.Bump(time, .75f, .95f), 1));
        return s.Bake(.4f);
    }

    static Shapes StubbornPumpkin()
    {
        var s = new Shapes();
        s.Ball(Straw, new(0, -.03f, 0), new Vector3(.47f, .1f, .47f));
        // The pumpkin is a part of its own, so that the clip can rock it while straw and leaves
        // stay still. The clip finds it by this name.
        s.Part("pumpkin", new(0, .05f, 0));
        s.Add(Crops.Gourd(PumpkinOrange), new(0, .05f, 0), 0, 2.1f);
        s.On("body");
        // Both ends of a leaf use the same angle, so it points straight away from the middle, from
        // .3 out to .5, and rises by .12. The .6 turns all four off the axes.
        for (int i = 0; i < 4; i++) s.Leaf(PumpkinGreen, Around(i + .6f, 4) * .3f, Around(i + .6f, 4) * .5f + new Vector3(0, .12f, 0), .2f);
        s.Clip("idle", 6, (pose, time) => pose.Turn("pumpkin", x: 5 * Pose.Wave(time, 7) * Pose.Bump(time, .7f, .95f)));
        return s.Bake(.4f);
    }

    // ---- what comes again and again ----

    /// <summary>A fan of ribs, half in the sand.</summary>
    static Shapes Shell(Paint paint)
    {
        var s = new Shapes();
        s.Ball(Sand, new(0, -.03f, 0), new Vector3(.26f, .07f, .24f), default, 10);
        for (int i = 0; i < 7; i++)
        {
            // Seven ribs spread from -1.08 to 1.08 radians, about 62 degrees to each side of +x.
            // They share one foot, and their tips sink from .13 in the middle to .07 at the edges,
            // which rounds the fan.
            float turn = (i - 3) * .36f;
            s.Tube(paint.Lit(i % 2 == 0 ? 1 : .93f), .022f, .052f, [new(-.12f, .06f, 0), new(-.12f + .27f * MathF.Cos(turn), .13f - .02f * MathF.Abs(i - 3), .27f * MathF.Sin(turn))], 6);
        }
        // Covers the place where the seven ribs meet.
        s.Ball(paint, new(-.13f, .07f, 0), new Vector3(.07f, .05f, .1f), default, 8);
        return s.Bake();
    }

    /// <summary>Somebody very small is in it, and has been for a long time.</summary>
    static Shapes Amber()
    {
        var s = new Shapes();
        s.Ball(Snow, new(0, -.03f, 0), new Vector3(.3f, .08f, .27f), default, 10);
        s.Tube(Bark, .06f, .035f, [new(-.3f, .05f, .14f), new(0, .09f, .17f), new(.27f, .06f, .05f)], 6);
        // Ripe is also used for things that grow, so its sway is set to 0 here, as with the other
        // plant colours on hard things; otherwise the amber would move in the wind.
        s.Block(Ripe with { Sway = 0, Shine = 1 }, new(-.02f, .02f, -.04f), [new(.15f, .03f), new(.06f, -.13f), new(-.1f, -.11f), new(-.15f, .05f), new(0, .15f)], .22f, .05f, new(8, 0, -12), 2, .7f);
        s.Ball(Ink, new(.07f, .18f, -.04f), new Vector3(.02f, .03f, .035f), default, 6);
        return s.Bake();
    }

    static Shapes Clover()
    {
        var s = new Shapes { RoundShadow = .3f };
        // Place, height and size of each stalk. The size also decides the number of leaves, so
        // only a row with exactly 1 gets four.
        foreach (var (x, z, high, size) in new[] { (0f, 0f, .34f, 1f), (-.2f, .16f, .2f, .7f), (.18f, .2f, .17f, .6f), (.14f, -.2f, .22f, .7f), (-.18f, -.16f, .16f, .6f) })
        {
            // The foot stands at .7 of the way out, so outer stalks lean outward while the one in
            // the middle stays upright.
            s.Tube(Stalk, .018f, .014f, [new(x * .7f, 0, z * .7f), new(x, high, z)], 5);
            // Only the tall one has four.
            int leaves = size == 1 ? 4 : 3;
            // Place and turn use the same i + .5, so each leaf points away from its stalk: at 45,
            // 135, 225 and 315 degrees for four, at 60, 180 and 300 for three.
            for (int i = 0; i < leaves; i++)
                s.Ball(Bush with { Sway = 1.4f }, new Vector3(x, high + .02f, z) + Around(i + .5f, leaves) * .105f * size, new Vector3(.1f, .03f, .085f) * size, new(0, (i + .5f) * 360 / leaves, 14), 8);
        }
        return s.Bake();
    }

    /// <summary>Who built it has left no tracks.</summary>
    static Shapes SnowHare()
    {
        var s = new Shapes();
        s.Ball(Snow, new(0, -.02f, 0), new Vector3(.36f, .08f, .3f), default, 10);
        s.Ball(Snow, new(-.04f, .15f, 0), new Vector3(.22f, .17f, .17f), default, 12);
        s.Ball(Snow, new(.16f, .27f, 0), new Vector3(.13f, .12f, .12f), default, 10);
        s.Ball(Snow, new(-.25f, .17f, 0), .065f, 8);
        // The hare looks toward +x. Ears and eyes are mirrored by side, and the ears lean back
        // from .13 to .02.
        foreach (int side in new[] { -1, 1 })
        {
            s.Leaf(Pine with { Sway = 0 }, new(.13f, .34f, side * .05f), new(.02f, .62f, side * .1f), .1f, .03f);
            s.Ball(Eye, new(.25f, .3f, side * .07f), .022f, 6);
        }
        // The head ends at x = .29, so the nose at .285 sits half in it.
        s.Ball(Berry with { Sway = 0 }, new(.285f, .25f, 0), .025f, 6);
        return s.Bake(.4f);
    }

    static Shapes Toadstool()
    {
        var s = new Shapes();
        foreach (var (x, z, high, size) in new[] { (0f, 0f, .26f, 1f), (.18f, .13f, .14f, .6f) })
        {
            // Begins .02 below the ground and ends .02 above the middle of the cap, so neither end
            // shows. Size changes the width only; the height has its own number.
            s.Cylinder(Cream, new(x, -.02f, z), .06f * size, high + .04f, .015f, .045f * size, sides: 8);
            s.Ball(RoofRed with { Shine = .7f }, new(x, high, z), new Vector3(.17f, .12f, .17f) * size, default, 12);
            // The spots sit just inside the cap, so only a flat piece of each ball looks out.
            // Their distances shrink with size as the cap does.
            for (int i = 0; i < 5; i++) s.Ball(Cream, new Vector3(x, high + .07f * size, z) + Around(i, 5) * .11f * size, .026f * size, 6);
            s.Ball(Cream, new(x, high + .115f * size, z), .03f * size, 6);
        }
        return s.Bake();
    }

    /// <summary>It has a door. Nobody has ever seen it open.</summary>
    static Shapes RingStump()
    {
        var s = new Shapes();
        s.Lathe(Bark, new(0, -.03f, 0), [new(0, 0), new(.45f, 0), new(.34f, .14f), new(.31f, .56f), new(0, .56f)], .03f, sides: 14);
        // The trunk ends at .53, this disc at .55 and the next at .565. Each rises a little above
        // the one before, so the rings are seen from above.
        s.Cylinder(Plank, new(0, .5f, 0), .29f, .05f, .015f, sides: 14);
        s.Cylinder(Tan, new(0, .515f, 0), .18f, .05f, .01f, sides: 12);
        s.Box(Comb, new(.36f, .01f, 0), new(.13f, .32f, .2f), .03f, new(0, 0, 12));
        s.Ball(Gold with { Shine = .9f }, new(.41f, .16f, -.06f), .025f, 6);
        // The window looks away from the middle: its place lies about 54 degrees around from +x,
        // and it is turned by 52. If it moves along the trunk, the turn must follow.
        s.Box(Glass, new(.19f, .3f, .26f), new(.05f, .11f, .11f), .015f, new(0, -52, 0));
        s.Cylinder(Brick, new(-.12f, .53f, .08f), .05f, .2f, .01f, sides: 8);
        s.Ball(Meadow with { Sway = 0 }, new(.08f, .55f, -.16f), new Vector3(.14f, .05f, .1f), default, 8);
        foreach (var (x, z) in new[] { (.3f, -.34f), (-.3f, .34f) }) s.Leaf(Leaf, new(x, 0, z), new(x * 1.3f, .24f, z * 1.2f), .1f);
        return s.Bake(.4f);
    }
}
