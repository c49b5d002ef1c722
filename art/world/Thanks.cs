/*
 * Builds four gifts as ready models, each by its own method out of simple bodies laid into a new
 * Shapes and closed with Bake. Models pairs the builders with their paths and runs none of them,
 * so a model is made only when its Make is called. Hourglass differs: it adds to a Shapes that the
 * caller owns and doesn't bake it, and so GreatHourglass can set it on a plinth of its own. The
 * lowest piece of each gift starts a little below 0, so that no gap shows on the ground.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>What people give who have nothing left to pay with, or who are glad that somebody is still here.</summary>
static class Thanks
{
    /// <summary>
    /// A copy with its own shine; Gold itself stays as it is for the others who paint with it.
    /// </summary>
    static readonly Paint Gilt = Gold with { Shine = 1 };

    /// <summary>
    /// The name is used for the folder and again for the model: straw_lark becomes
    /// decor/straw_lark/straw_lark_1.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() => new (string Name, Func<Shapes> Make)[]
    {
        ("straw_lark", StrawLark), ("great_hourglass", GreatHourglass), ("golden_boots", GoldenBoots), ("guest_book", GuestBook),
    }.Select(model => ($"decor/{model.Name}/{model.Name}_1", model.Make));

    /// <summary>Two glasses and what runs from one into the other, as high as is wanted. For a roof it may lie as well.</summary>
    public static void Hourglass(Shapes s, Vector3 foot, float high)
    {
        // Widths and heights are shares of the height, so the proportions hold at any size: 1.35
        // high gives .405 here and discs with a radius of about .51.
        float wide = high * .3f;
        foreach (float at in new[] { 0, .94f }) s.Cylinder(Gilt, foot + new Vector3(0, at * high, 0), wide * 1.25f, high * .07f, .02f, sides: 16);
        // The rods run from .05 to .95 of the height. The lower disc ends at .07 and the upper one
        // begins at .94, so both ends are buried.
        for (int i = 0; i < 4; i++) s.Tube(Gilt, high * .028f, high * .028f, [foot + Around(i + .5f, 4) * wide * 1.08f + new Vector3(0, high * .05f, 0), foot + Around(i + .5f, 4) * wide * 1.08f + new Vector3(0, high * .95f, 0)], 6);
        s.Lathe(Comb with { Shine = .6f }, foot + new Vector3(0, high * .07f, 0), [new(0, 0), new(wide * .86f, 0), new(wide * .8f, high * .1f), new(wide * .3f, high * .2f), new(0, high * .25f)], .02f, sides: 14);
        // The waist lies between .48 and .52 of the height, and the top closes at .26 + .68 = .94,
        // where the upper disc begins.
        s.Lathe(Glass, foot + new Vector3(0, high * .26f, 0), [new(wide * .68f, 0), new(wide * .1f, high * .22f), new(wide * .1f, high * .26f), new(wide * .85f, high * .5f), new(wide * .85f, high * .68f), new(0, high * .68f)], .02f, sides: 14);
    }

    static Shapes GreatHourglass()
    {
        var s = new Shapes();
        s.Cylinder(Stone, new(0, -.04f, 0), .5f, .15f, .04f, sides: 14);
        for (int i = 0; i < 10; i++) s.Ball(i % 2 == 0 ? Cornflower : Cream, Around(i, 10) * .45f + new Vector3(0, .13f, 0), .065f, 8);
        // The upper disc ends at .1 + 1.01 * 1.35, about 1.46. The ball at 1.5 with a radius of
        // .08 dips into it, so it has to follow if this height changes.
        Hourglass(s, new(0, .1f, 0), 1.35f);
        s.Ball(Gilt, new(0, 1.5f, 0), .08f);
        return s.Bake(.4f);
    }

    static Shapes StrawLark()
    {
        var s = new Shapes();
        s.Lathe(Straw, new(0, -.03f, 0), [new(0, 0), new(.4f, 0), new(.3f, .34f), new(.17f, .46f), new(.3f, .62f), new(0, .62f)], .04f, sides: 14); // a sheaf
        // The band reaches from .38 to .45 and so covers the waist of the sheaf, which is
        // narrowest at .46 - .03 = .43.
        s.Lathe(Comb, new(0, .38f, 0), [new(.1f, 0), new(.21f, 0), new(.21f, .07f), new(.1f, .07f)], .015f, sides: 14);
        for (int i = 0; i < 14; i++) s.Ball(Ripe with { Sway = 0 }, Around(i, 14) * .3f + new Vector3(0, .62f + i % 2 * .05f, 0), new Vector3(.05f, .1f, .05f), default, 6);
        // The bird is measured from this point, with its head towards +x, so it can be raised or
        // moved here as a whole.
        var body = new Vector3(0, .98f, 0);
        s.Ball(Straw, body, new Vector3(.34f, .25f, .23f), new(0, 0, 24), 14);
        for (int i = -1; i < 2; i++) s.Leaf(Straw.Lit(.92f), body + new Vector3(-.2f, -.03f, i * .05f), body + new Vector3(-.68f, -.06f - MathF.Abs(i) * .05f, i * .15f), .13f, .03f, 3);
        foreach (int side in new[] { -1, 1 })
        {
            // Three feathers a side: each starts .07 lower than the one before and is a shade
            // darker, 1.05, .99, .93, which keeps them apart to the eye.
            for (int i = 0; i < 3; i++) s.Leaf(Straw.Lit(1.05f - i * .06f), body + new Vector3(.1f, .1f - i * .07f, side * .2f), body + new Vector3(-.36f, .2f - i * .1f, side * (.3f + i * .02f)), .13f, .04f, 3);
            s.Ball(Eye, body + new Vector3(.38f, .34f, side * .11f), .032f, 8);
        }
        s.Ball(Straw.Lit(1.05f), body + new Vector3(.27f, .27f, 0), .185f, 12);
        s.Cylinder(Carrot, body + new Vector3(.42f, .28f, 0), .05f, .15f, .01f, .01f, new(0, 0, -70), 8);
        for (int i = 0; i < 3; i++) s.Leaf(Ripe with { Sway = 0 }, body + new Vector3(.24f - i * .05f, .42f, 0), body + new Vector3(.2f - i * .12f, .62f - i * .04f, 0), .05f, .02f, 2);
        s.Ball(Comb, new(.2f, .43f, 0), new Vector3(.04f, .07f, .1f), default, 8);
        return s.Bake(.4f);
    }

    /// <summary>Those of the first day. In one of them somebody has moved in.</summary>
    static Shapes GoldenBoots()
    {
        var s = new Shapes();
        s.Cylinder(Stone, new(0, -.04f, 0), .44f, .16f, .04f, sides: 14);
        s.Cylinder(Plank, new(0, .1f, 0), .36f, .08f, .03f, sides: 14);
        foreach (int side in new[] { -1, 1 })
        {
            // One boot stands .06 ahead of the other, as nobody sets them down quite even.
            var heel = new Vector3(-.09f + side * .03f, .17f, side * .15f);
            s.Box(Bark, heel + new Vector3(.08f, 0, 0), new(.38f, .05f, .2f), .02f);
            s.Ball(Gilt, heel + new Vector3(.14f, .1f, 0), new Vector3(.17f, .1f, .105f), default, 12);
            // The outline goes over the rim at .5 and back inside to .42, which leaves a hollow
            // .08 deep at the top of the shaft.
            s.Lathe(Gilt, heel + new Vector3(-.01f, .04f, 0), [new(0, 0), new(.105f, 0), new(.095f, .2f), new(.12f, .44f), new(.145f, .45f), new(.145f, .5f), new(.1f, .5f), new(.09f, .42f), new(0, .42f)], .015f, sides: 14);
        }
        // The axis of the boot on the +z side, just under the floor of its hollow at .17 + .04 +
        // .42 = .63. If the boots move, this has to move with them.
        var inside = new Vector3(-.07f, .62f, .15f);
        for (int i = 0; i < 5; i++)
        {
            var top = inside + Around(i, 5) * .13f + new Vector3(0, .2f + i % 2 * .07f, 0);
            s.Tube(Stalk with { Sway = 0 }, .014f, .012f, [inside, top], 5);
            s.Ball(i % 3 == 0 ? Comb : i % 3 == 1 ? Cream : Cornflower, top, .062f, 8);
        }
        return s.Bake(.4f);
    }

    static Shapes GuestBook()
    {
        var s = new Shapes();
        s.Cylinder(Plank, new(0, -.03f, 0), .28f, .08f, .03f, sides: 14);
        s.Lathe(Plank.Lit(1.05f), new(0, .04f, 0), [new(.1f, 0), new(.06f, .12f), new(.08f, .3f), new(.055f, .52f), new(.13f, .6f), new(0, .6f)], .02f, sides: 10);
        foreach (int side in new[] { -1, 1 })
        {
            s.Box(BarnRed, new(0, .64f, side * .22f), new(.5f, .035f, .44f), .015f, new(side * 7, 0, 22));
            // The pages start where the cover ends, at .64 + .035, take the same turn, and are
            // smaller by .06 and .05, so that a red rim stays in sight.
            s.Box(Cream, new(-.01f, .675f, side * .21f), new(.44f, .055f, .39f), .02f, new(side * 7, 0, 22));
        }
        s.Leaf(Cream, new(.05f, .73f, .36f), new(-.04f, 1.1f, .46f), .11f, .03f, 3);
        return s.Bake(.4f);
    }
}
