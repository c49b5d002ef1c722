/*
 * Builds seven small gifts, each lying in the same bed of hay. Models pairs a path with a
 * delegate, and nothing is modelled until that delegate is called. The call goes to InHay, which
 * starts a new Shapes, lays the hay, lets the gift's method add to it and bakes the result. The
 * gift methods therefore neither create nor bake anything, and they place their shapes in the
 * coordinates of the hay.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>What an animal leaves in its hay when it goes to see the sea: something that only it could have thought of.</summary>
static class Farewells
{
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() => new (string, Action<Shapes>)[]
    {
        ("present", Parcel), ("chicken", Nest), ("cow", Bell), ("pig", Truffle), ("duck", Boat), ("sheep", Scarf), ("goat", HalfParcel),
    }.Select(it => ($"wild_objects/farewell/farewell_{it.Item1}", (Func<Shapes>)(() => InHay(it.Item2))));

    static Shapes InHay(Action<Shapes> present)
    {
        var s = new Shapes();
        s.Ball(Straw, new(0, .02f, 0), new Vector3(.42f, .1f, .4f));
        // Each stalk ends .4 of a step further round than it starts, 16 degrees for nine of them,
        // so they lie aslant rather than like rays.
        for (int i = 0; i < 9; i++) s.Leaf(Straw.Lit(.95f + i % 3 * .05f), Around(i, 9) * .3f + new Vector3(0, .05f, 0), Around(i + .4f, 9) * .47f + new Vector3(0, .07f, 0), .07f, .03f, 2);
        present(s);
        return s.Bake(.4f);
    }

    static void Parcel(Shapes s)
    {
        s.Box(Cornflower, new(0, .06f, 0), new(.5f, .36f, .5f), .05f, new(0, 12, 0), 2);
        s.Box(Cornflower.Lit(1.08f), new(0, .37f, 0), new(.56f, .13f, .56f), .045f, new(0, 12, 0), 2);
        // The ribbons are .585 long against the lid's .56 and end at a height of .52 against its
        // .5, so the gold stands out. All four boxes need the same turn of 12 degrees to stay
        // aligned.
        s.Box(Gold, new(0, .05f, 0), new(.13f, .47f, .585f), .02f, new(0, 12, 0));
        s.Box(Gold, new(0, .05f, 0), new(.585f, .47f, .13f), .02f, new(0, 12, 0));
        Bow(s, new(0, .58f, 0), Gold);
        s.Ball(Cream, new(.03f, .6f, -.03f), new Vector3(.09f, .05f, .09f), new(10, 0, -20), 8);
        s.Ball(Gold, new(.05f, .65f, -.05f), .04f, 8);
    }

    static void Bow(Shapes s, Vector3 at, Paint paint)
    {
        foreach (int side in new[] { -1, 1 }) s.Ball(paint, at + new Vector3(.1f * side, 0, .1f * side), new Vector3(.13f, .075f, .075f), new(0, -45, 24 * side));
        s.Ball(paint.Lit(1.08f), at, .06f, 8);
    }

    static void Nest(Shapes s)
    {
        // The outline climbs the outside to the rim and comes back down inside, which makes a
        // bowl. The eggs reach down to .3 - .165 = .135 and so meet its floor at .04 + .1 = .14.
        s.Lathe(Caramel, new(0, .04f, 0), [new(.2f, 0), new(.36f, .12f), new(.4f, .26f), new(.34f, .27f), new(.27f, .14f), new(0, .1f)], .03f, sides: 14);
        foreach (var (x, z, paint) in new[] { (-.12f, .08f, Cream), (.13f, .1f, Gold), (.02f, -.13f, Peach) })
            s.Ball(paint, new(x, .3f, z), new Vector3(.125f, .165f, .125f), new(x * 90, 0, z * -90), 12);
        s.Leaf(Cream, new(.28f, .24f, -.22f), new(.4f, .6f, -.3f), .15f, .06f);
        s.Leaf(Comb, new(.2f, .24f, -.28f), new(.22f, .52f, -.42f), .12f, .06f);
    }

    static void Bell(Shapes s)
    {
        s.Lathe(Gold, new(0, .1f, 0), [new(.36f, 0), new(.33f, .06f), new(.27f, .2f), new(.23f, .38f), new(.12f, .48f), new(0, .5f)], .04f, new(0, 0, 8), 16);
        s.Ball(Bark, new(.03f, .1f, -.02f), .1f, 8);
        s.Tube(RoofRed, .05f, .05f, [new(-.2f, .52f, .2f), new(-.07f, .72f, .03f), new(.08f, .7f, -.1f), new(.16f, .5f, -.24f)], 6);
        Bow(s, new(-.03f, .62f, 0), RoofRed);
    }

    static void Truffle(Shapes s)
    {
        s.Ball(Bark.Lit(.95f), new(0, .28f, 0), new Vector3(.3f, .26f, .29f));
        // Nine bumps share five directions, but the height changes with i % 3, so none coincide:
        // bumps 0 and 5 go the same way round with -.2 and .8. Each reaches .25 + .1 = .35 from
        // the middle, beyond the body's .3.
        for (int i = 0; i < 9; i++) s.Ball(Bark.Lit(1.12f + i % 3 * .08f), new Vector3(0, .28f, 0) + Vector3.Normalize(Around(i, 5) + new Vector3(0, i % 3 * .5f - .2f, 0)) * .25f, .1f, 8);
        s.Ball(Pink, new(0, .28f, 0), new Vector3(.06f, .315f, .345f), new(0, 45, 0), 14);
        Bow(s, new(0, .62f, 0), Pink);
    }

    static void Boat(Shapes s)
    {
        s.Ball(Cornflower, new(0, .05f, 0), new Vector3(.37f, .06f, .33f));
        // The outline is given in z and y and its thickness lies along x, so the hull is .84 long
        // in z and .22 wide.
        s.Gable(RoofRed, new(0, .08f, 0), [new(-.2f, 0), new(.2f, 0), new(.42f, .24f), new(-.42f, .24f)], .22f, .02f);
        s.Tube(Plank, .025f, .025f, [new(0, .2f, 0), new(0, .82f, 0)], 5);
        s.Gable(Cream, new(0, .3f, 0), [new(-.05f, 0), new(-.05f, .5f), new(-.38f, .04f)], .05f, .015f);
        s.Leaf(RoofRed, new(0, .74f, 0), new(.02f, .84f, -.24f), .1f, .04f);
    }

    static void Scarf(Shapes s)
    {
        for (int i = 0; i < 4; i++) s.Box(i % 2 == 0 ? Petal : RoofRed, new(0, .05f + i * .1f, 0), new(.5f - i * .015f, .12f, .38f), .05f, new(0, 10 + i * 4, 0));
        s.Ball(Wool, new(.12f, .56f, -.06f), .17f);
        foreach (int side in new[] { -1, 1 }) s.Tube(Plank, .022f, .022f, [new(.12f + .16f * side, .42f, -.06f - .1f * side), new(.12f - .16f * side, .8f, -.06f + .08f * side)], 5);
    }

    /// <summary>She was hungry on the way.</summary>
    static void HalfParcel(Shapes s)
    {
        s.Box(Shirt, new(-.13f, .05f, 0), new(.28f, .4f, .54f), .04f);
        s.Box(Shirt, new(.12f, .05f, .14f), new(.26f, .4f, .26f), .05f);
        // The quarter towards +x and -z is only .13 high where the rest has .4: that is the bite.
        s.Box(Shirt.Lit(.9f), new(.1f, .05f, -.1f), new(.2f, .13f, .26f), .04f, new(0, 0, -8));
        s.Box(Gold, new(-.17f, .04f, 0), new(.1f, .43f, .57f), .02f);
        Bow(s, new(-.15f, .5f, .06f), Gold);
        foreach (var (x, z) in new[] { (.2f, -.2f), (.34f, -.02f), (.06f, -.33f) }) s.Box(Shirt.Lit(1.15f), new(x, .08f, z), new(.1f, .04f, .08f), .01f, new(8, x * 300, 12));
    }
}
