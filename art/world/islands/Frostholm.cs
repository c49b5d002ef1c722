/*
 * Builds the winter island: its models, shaped in code, and the terrain they stand on. Models
 * pairs each path with a function, and nothing is shaped until that function is called. A builder
 * fills an empty Shapes with solids and hands back what Bake returns; Kite, Tea and Tracks instead
 * draw into a Shapes that Kept gives them. Winter and Land refer to the models by the last part of
 * their path, such as "snowpine_2", so a rename in Models has to be carried over there by hand.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Restored;
using static larkmoor.art.world.Shapes;
using static larkmoor.art.world.Wildlife;

namespace larkmoor.art.world;

/// <summary>Frostholm: blue light, silence, and one warm window. Here winter spends the summer.</summary>
static class Frostholm
{
    static readonly Paint Snow = Of(0xA9BCEB, 0xFFFFFF, .25f), Ice = Of(0x5FA8EE, 0xDDF8FF, 1), Frozen = Of(0x2E6F8C, 0x9FDCD8, .3f, .5f), Warm = Of(0xFF9C2E, 0xFFE28A, 0);

    /// <summary>
    /// The explicit array type gives the two lambdas of each size their delegate type, which
    /// SelectMany could not infer. ice_1 and ice_block both come from Crystal(1), and both
    /// frostberry entries from Frostberry, so they change together. Kept makes each keepsake twice,
    /// true for the frozen find and false for the thawed one under decor. House needs a Step as
    /// argument and therefore goes through Steps.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        .. Enumerable.Range(1, 3).SelectMany(size => new (string, Func<Shapes>)[] { ($"wild_objects/snowpine/snowpine_{size}", () => Fir(size)), ($"wild_objects/snowdrift/snowdrift_{size}", () => Drift(size)) }),
        ("wild_objects/ice/ice_1", () => Crystal(1)), ("wild_objects/ice/ice_2", () => Crystal(2)), ("wild_objects/frostberry/frostberry_1", Frostberry), ("wild_objects/snowman/snowman_1", Snowman),
        ("wild_objects/snowrock/snowrock_1", Rock),
        ("wild_objects/kept/kept_kite", () => Kept(true, Kite)), ("wild_objects/kept/kept_tea", () => Kept(true, Tea)), ("wild_objects/kept/kept_tracks", () => Kept(true, Tracks)),
        ("decor/kept/thawed_kite", () => Kept(false, Kite)), ("decor/kept/thawed_tea", () => Kept(false, Tea)), ("decor/kept/thawed_tracks", () => Kept(false, Tracks)),
        ("goods/ice_block", () => Crystal(1)), ("goods/frostberries", Frostberry),
        .. Steps(("warm_house", House)),
        ("objects/penguin/penguin", Penguin),
    ];

    /// <summary>
    /// Height follows from size: .72 + .3 × size gives 1.02, 1.32 and 1.62 for sizes 1 to 3. The
    /// trunk stops at .4 of that, because the lowest tier begins at .26 and hides its end.
    /// </summary>
    static Shapes Fir(int size)
    {
        var s = new Shapes();
        float high = .72f + .3f * size;
        s.Tube(Bark, .1f + .02f * size, .08f, [new(0, -.05f, 0), new(0, high * .4f, 0)], 7);
        for (int i = 0; i < 3; i++)
        {
            // The tiers start at .26, .56 and .86 of high and each is .42 of it tall, so
            // neighbours overlap by .12 and leave no gap. The last ends at 1.28 × high, which
            // makes the smallest tree about 1.31 tall.
            float wide = (.52f - i * .13f) * (.72f + .14f * size), y = high * (.26f + i * .3f);
            s.Lathe(Frozen.Lit(1 + i * .04f), new(0, y, 0), [new(0, 0), new(wide, .02f), new(wide * .45f, high * .28f), new(0, high * .42f)], .05f, sides: 10);
            // Snow reaches only .84 of the tier's width, so a rim of Frozen shows beneath it. It
            // ends at .47 of high against the tier's .42 and so covers the tip.
            s.Lathe(Snow, new(0, y + high * .06f, 0), [new(wide * .66f, 0), new(wide * .84f, .02f), new(wide * .4f, high * .27f), new(0, high * .41f)], .05f, sides: 10);
        }
        return s.Bake(.45f);
    }

    /// <summary>
    /// Size adds pieces as well as bulk: two mounds for 1, a third from 2 on, a twig only for 3.
    /// The main mound gains more height than breadth: r goes from .36 to .48, r × (.7 + .2 × size)
    /// from .32 to .62.
    /// </summary>
    static Shapes Drift(int size)
    {
        var s = new Shapes();
        float r = .3f + .06f * size;
        s.Ball(Snow, new(-.05f, -.04f, .04f), new Vector3(r * 1.25f, r * (.7f + .2f * size), r * 1.15f), new(0, 20, 0), 14);
        s.Ball(Snow.Lit(.98f), new(r * .7f, -.04f, -r * .5f), new Vector3(r * .85f, r * .62f, r * .8f), default, 10);
        if (size > 1) s.Ball(Snow, new(r * .2f, -.04f, r * .8f), new Vector3(r * .8f, r * .7f, r * .6f), default, 10);
        if (size > 2) s.Tube(Bark, .035f, .02f, [new(.1f, .3f, -.1f), new(.28f, .8f, -.2f)], 5);
        return s.Bake(.35f);
    }

    /// <summary>
    /// Sets 2 + 2 × size shards, each narrower and lower than the one before. The height formula
    /// carries no further than size 3: size 4 would have ten shards, and the last would come to
    /// 1.06 × -.17 + .12, about -.06.
    /// </summary>
    static Shapes Crystal(int size)
    {
        var s = new Shapes();
        Vector2[] sides = [new(.17f, 0), new(.08f, .15f), new(-.09f, .14f), new(-.17f, 0), new(-.08f, -.15f), new(.09f, -.14f)];
        for (int i = 0; i < 2 + size * 2; i++)
        {
            // Around takes a position and the number of positions in a full circle, so with Tau
            // the position is an angle in radians. 2.4 radians is about 137 degrees, the golden
            // angle, which keeps shards from lining up. The square root puts shard 0 in the middle
            // and shard 5 at .15 × 2.24 = .34.
            var at = Around(i * 2.4f, MathF.Tau) * .15f * MathF.Sqrt(i);
            // The tilt is taken from at, so the middle shard stands upright and the others lean
            // more the farther out they are. At size 1 the heights run from .70 for shard 0 to .47
            // for shard 3.
            s.Block(Ice.Lit(1 - i % 3 * .05f), at - new Vector3(0, .06f, 0), [.. sides.Select(point => point * (1.15f - .08f * i))], (.42f + .16f * size) * (1 - .13f * i) + .12f, .03f, new(at.Z * 90, i * 30, at.X * -90), top: .55f);
        }
        s.Ball(Snow, new(0, -.03f, 0), new Vector3(.4f, .11f, .38f), default, 12);
        return s.Bake(.3f);
    }

    static Shapes Frostberry()
    {
        var s = new Shapes();
        s.Ball(Frozen, new(0, .17f, 0), new Vector3(.33f, .27f, .32f), default, 12);
        s.Leaves(Frozen.Lit(1.15f), new(0, .18f, 0), .32f, 18, .16f);
        s.Ball(Snow, new(-.04f, .36f, .04f), new Vector3(.24f, .09f, .22f), new(8, 0, -8), 10);
        for (int i = 0; i < 9; i++)
        {
            // The fraction of i × .618 scatters the berries: 0, .618, .236 and so on. They keep to
            // an arc from -.5 to 2.1 radians. Its middle, .8, points towards +X and -Z because the
            // sine is negated below; that is the side the snowman faces and Kept leaves open.
            float around = -.5f + 2.6f * (i * .618f % 1);
            s.Ball(Cornflower with { Shine = 1 }, new(MathF.Cos(around) * .34f, .1f + i % 4 * .075f, -MathF.Sin(around) * .34f), .065f, 8);
        }
        return s.Bake(.4f);
    }

    static Shapes Rock()
    {
        var s = new Shapes();
        Vector2[] wide = [new(.42f, .08f), new(.22f, .35f), new(-.2f, .32f), new(-.42f, 0), new(-.17f, -.34f), new(.28f, -.3f)];
        s.Block(Stone.Mix(Cornflower, .2f), new(0, -.06f, 0), wide, .62f, .1f, new(-9, 0, 10), 2, .56f);
        s.Block(Stone.Mix(Cornflower, .15f), new(.24f, -.06f, -.24f), [.. wide.Select(point => point * .55f)], .38f, .06f, new(6, 60, -8), 2, .6f);
        s.Ball(Snow, new(-.08f, .5f, .04f), new Vector3(.28f, .11f, .25f), new(10, 0, -10), 12);
        s.Ball(Snow, new(.25f, .3f, -.25f), new Vector3(.15f, .06f, .14f), default, 8);
        return s.Bake();
    }

    /// <summary>There are a good many of them, and every one wears a different scarf. Somebody knits in the evening.</summary>
    static Shapes Snowman()
    {
        var s = new Shapes();
        s.Ball(Snow, new(0, .24f, 0), .34f, 14);
        s.Ball(Snow, new(0, .66f, 0), .25f, 12);
        s.Ball(Snow, new(0, .98f, 0), .18f, 12);
        s.Lathe(BarnRed, new(0, .79f, 0), [new(.12f, 0), new(.215f, .01f), new(.205f, .09f), new(.12f, .09f)], .03f, new(4, 0, 4), 12);
        s.Box(BarnRed.Lit(1.08f), new(.2f, .5f, -.1f), new(.05f, .3f, .12f), .02f, new(0, 30, 8));
        var front = Vector3.Normalize(new(1, 0, -1));
        // This is front turned a quarter about Y: (.71, 0, -.71) becomes (-.71, 0, -.71). Nose,
        // eyes, arms and buttons are placed along these two and follow a change of front; the
        // scarf's hanging end and the hat have fixed coordinates and do not.
        var side = new Vector3(front.Z, 0, -front.X);
        s.Tube(Carrot, .045f, .01f, [front * .15f + new Vector3(0, .98f, 0), front * .37f + new Vector3(0, .96f, 0)], 6);
        foreach (int eye in new[] { -1, 1 })
        {
            // Going .155 forward, .07 aside and .06 above the head's centre makes a distance of
            // about .18, the head's own radius, so the eyes sit half sunk in its surface. Change
            // one of the three and another must make up for it.
            s.Ball(Eye, front * .155f + side * eye * .07f + new Vector3(0, 1.04f, 0), .024f, 6);
            s.Tube(Bark, .022f, .012f, [side * eye * .2f + new Vector3(0, .7f, 0), side * eye * .5f + new Vector3(0, .86f, 0)], 5);
        }
        for (int i = 0; i < 2; i++) s.Ball(Eye, front * (.25f - i * .02f) + new Vector3(0, .6f + i * .13f, 0), .03f, 6);
        s.Lathe(Ink, new(0, 1.1f, 0), [new(0, 0), new(.21f, 0), new(.21f, .03f), new(.13f, .04f), new(.12f, .2f), new(0, .2f)], .015f, new(5, 0, -8), 12);
        return s.Bake(.4f);
    }

    // ---- What he has kept from melting: two tiles by two ----

    static Shapes Kept(bool inIce, Action<Shapes> thing)
    {
        var s = new Shapes();
        // Each thing is drawn around the origin, so one function serves both forms: here directly
        // at full size on a stone plate, further down shrunk and moved into the ice.
        if (!inIce)
        {
            s.Lathe(Stone.Mix(Cornflower, .1f), new(0, -.05f, 0), [new(0, 0), new(.92f, 0), new(.86f, .14f), new(0, .14f)], .04f, sides: 12);
            thing(s);
            for (int i = 0; i < 5; i++) s.Ball(Ice, Around(i + .4f, 5) * .88f + new Vector3(0, .06f, 0), new Vector3(.14f, .1f, .12f), new(0, i * 70, 0), 8);
            return s.Bake(.4f);
        }
        // One cannot look through ice here, so it is broken open at the corner that one sees.
        s.Box(Ice, new(-.3f, -.05f, .28f), new(1.1f, 1.25f, 1.15f), .14f, new(0, 4, 0), 2);
        // The three pieces of ice leave the quarter towards +X and -Z empty: the first ends near x
        // = .25, this one begins near z = -.03, the next ends near x = .03. The keepsake is set at
        // (.26, -.22), so widening any of them can bury it.
        s.Box(Ice.Lit(.95f), new(.42f, -.05f, .42f), new(.6f, .8f, .9f), .12f, new(0, -6, 0), 2);
        s.Box(Ice.Lit(.97f), new(-.42f, -.05f, -.46f), new(.9f, .66f, .55f), .12f, new(0, 6, 0), 2);
        var inside = new Shapes();
        thing(inside);
        s.Add(inside, new(.26f, .06f, -.22f), 0, .72f);
        s.Ball(Snow, new(-.32f, 1.17f, .28f), new Vector3(.55f, .12f, .55f), default, 12);
        s.Ball(Snow, new(0, -.05f, 0), new Vector3(1, .14f, .96f), default, 14);
        return s.Bake(.35f);
    }

    /// <summary>The first kite that ever flew back.</summary>
    static void Kite(Shapes s)
    {
        var kite = new Shapes();
        kite.Block(Comb, default, [new(.62f, 0), new(.12f, .4f), new(-.42f, 0), new(.12f, -.4f)], .05f, .015f);
        kite.Block(Gold, new(0, .02f, 0), [new(.58f, .02f), new(.12f, .37f), new(.12f, .02f)], .05f, .01f);
        kite.Block(Gold, new(0, .02f, 0), [new(.1f, -.02f), new(-.38f, -.02f), new(.1f, -.37f)], .05f, .01f);
        // The kite was laid out flat in a Shapes of its own so that sail and patches can be tilted
        // together. Add takes the turn about Y, then the scale, then the tilts about X and Z.
        s.Add(kite, new(-.05f, .46f, .05f), -45, 1.05f, 0, 48);
        for (int i = 0; i < 4; i++) s.Ball(i % 2 == 0 ? Gold : Cornflower, new(.2f + i * .13f, .2f, -.25f - i * .09f), new Vector3(.08f, .04f, .05f), new(0, i * 40, 0), 6);
    }

    /// <summary>Tea for two. One cup is full.</summary>
    static void Tea(Shapes s)
    {
        s.Cylinder(Plank, new(0, .1f, 0), .5f, .1f, .03f, sides: 14);
        s.Lathe(Cornflower, new(-.1f, .2f, .08f), [new(0, 0), new(.16f, 0), new(.24f, .16f), new(.16f, .32f), new(.06f, .36f), new(0, .4f)], .03f, sides: 12);
        s.Tube(Cornflower, .05f, .03f, [new(.08f, .32f, -.02f), new(.24f, .46f, -.12f)], 6);
        foreach (var (x, z) in new[] { (.28f, -.2f), (.02f, -.36f) })
        {
            s.Lathe(Cream, new(x, .2f, z), [new(0, 0), new(.06f, 0), new(.1f, .12f), new(.08f, .12f), new(.05f, .03f), new(0, .03f)], .01f, sides: 10);
            // The cup's x decides which one is full: .28 passes the test and gets Rust, .02 fails
            // and gets a disc of the cup's own Cream. Moving a cup across .1 would swap that.
            s.Cylinder(x > .1f ? Rust : Cream, new(x, .26f, z), .07f, .02f, 0, sides: 8);
        }
    }

    static readonly Paint Rust = Of(0x9C5230, 0xD98A4C, .3f);

    /// <summary>A wheel's track in old snow, and beside it the prints of one goat.</summary>
    static void Tracks(Shapes s)
    {
        s.Ball(Snow, new(0, .02f, 0), new Vector3(.74f, .24f, .7f), default, 16);
        // The marks are thin darker balls laid on the snow, not cut into it, so their height must
        // follow the mound. The sine's argument runs from .2 to 2.95, just inside half a wave:
        // they start at .17, rise to about .23 and sink to .17 again.
        foreach (float z in new[] { -.22f, .2f })
            for (int i = 0; i < 6; i++) s.Ball(Snow with { Low = Rgb(0x7C93D6), High = Rgb(0x9DB2EA) }, new(.55f - i * .21f, .16f + .075f * MathF.Sin(i * .55f + .2f), z), new Vector3(.11f, .05f, .06f), default, 6);
        for (int i = 0; i < 4; i++) s.Ball(Snow with { Low = Rgb(0x5E74C4), High = Rgb(0x7F95DC) }, new(.4f - i * .24f, .235f, i % 2 * .09f - .06f), new Vector3(.045f, .03f, .03f), default, 6);
        s.Tube(Bark, .02f, .02f, [new(-.4f, .1f, -.42f), new(-.4f, .6f, -.42f)], 5);
        s.Box(Cream, new(-.38f, .42f, -.42f), new(.03f, .2f, .34f), .01f, new(0, -20, 0));
    }

    /// <summary>Four tiles by three. Snow up to the eaves, and one window in which there has always been light.</summary>
    static Shapes House(Step step)
    {
        // Walls, front window, door and chimney are drawn for each step. Ruin and Site then add
        // their own things and return early, so what stands after both returns belongs to the
        // finished house, and anything meant for all steps has to go above them.
        var s = new Shapes();
        var logs = Of(0x7E4F45, 0xC98D62, .15f);
        s.Box(Stone.Mix(Cornflower, .15f), new(-.1f, -.05f, .1f), new(3, .24f, 2.2f), .06f);
        for (int i = 0; i < 5; i++)
        {
            foreach (int side in new[] { -1, 1 }) s.Tube(logs.Lit(1 - i % 2 * .06f), .14f, .14f, [new(-1.55f, .3f + i * .25f, .1f + side * .95f), new(1.35f, .3f + i * .25f, .1f + side * .95f)], 8);
            // These logs lie .12 higher than the long ones, about half of the .25 between rows, so
            // the ends interlock at the corners. With a radius of .14 the rows overlap slightly
            // and leave no slit.
            foreach (int side in new[] { -1, 1 }) s.Tube(logs.Lit(.95f + i % 2 * .06f), .14f, .14f, [new(-.1f + side * 1.3f, .42f + i * .25f, -1.02f), new(-.1f + side * 1.3f, .42f + i * .25f, 1.22f)], 8);
        }
        s.Gable(logs.Lit(1.03f), new(-.1f, 1.35f, .1f), [new(-.98f, 0), new(0, .8f), new(.98f, 0)], 2.5f);
        // Built once, facing +X, and then added up to four times with its own place, turn and
        // scale. Each layer stands .02 or so further out, frame .06, pane .085, bars .105, so none
        // is hidden by the one behind it.
        var window = new Shapes();
        window.Box(Cream, default, new(.12f, .54f, .6f), .03f);
        window.Box(Warm, new(.04f, .06f, 0), new(.09f, .42f, .48f), 0);
        window.Box(Cream, new(.06f, .06f, 0), new(.09f, .42f, .05f), 0);
        window.Box(Cream, new(.06f, .25f, 0), new(.09f, .05f, .48f), 0);
        s.Add(window, new(1.24f, .62f, -.32f));
        if (step == Step.Done)
        {
            foreach (float x in new[] { -.95f, .6f }) s.Add(window, new(x, .62f, -.94f), 90);
            s.Add(window, new(1.16f, 1.42f, .1f), 0, .7f);
        }
        BuildingKit.Door(s, new(1.26f, .15f, .58f), .56f, .88f, step == Step.Ruin ? Bark : RoofRed);

        // The roof, and what lies on it.
        foreach (int side in new[] { -1, 1 })
        {
            // On the building site only the side towards -Z is shingled; the other stays open for
            // the rafters drawn further down, and neither gets snow.
            if (step != Step.Site || side < 0) BuildingKit.Shingles(s, step == Step.Done ? RoofBlue : RoofBlue.Mix(Stone, .4f), new(side * 1.3f, 1.35f), new(0, 2.34f), 3.1f, 3);
            if (step == Step.Site) continue;
            // A rise of 1.05 over a run of 1.24 gives about 40 degrees, and side mirrors it for
            // the other slope. The bare rafters on the site have 40 written in by hand, so a
            // steeper roof means changing both.
            float lean = MathF.Atan2(2.5f - 1.45f, 1.24f) * 180 / MathF.PI;
            s.Box(Snow, new(-.1f, 1.84f, .1f + side * .66f), new(3.2f, step == Step.Ruin ? .38f : .16f, 1.4f), .08f, new(side * lean, 0, 0), 2);
        }
        BuildingKit.Chimney(s, -.75f, .45f, 1.5f, 2.75f);
        if (step == Step.Ruin)
        {
            foreach (var (x, z, size) in new[] { (-1.2f, -1.35f, .95f), (.2f, -1.45f, .7f), (-1.8f, .3f, 1), (1.6f, 1.3f, .8f), (.9f, -1.3f, .5f) }) s.Ball(Snow, new(x, -.08f, z), new Vector3(size * .95f, size, size * .75f), new(0, x * 30, 0), 12);
            return s.Bake(.45f);
        }
        if (step == Step.Site)
        {
            for (int i = 0; i < 4; i++) s.Box(Plank.Lit(1 + i % 2 * .05f), new(-1.2f + i * .75f, 1.85f, .8f), new(.1f, .1f, 1.6f), .03f, new(40, 0, 0));
            foreach (float x in new[] { -1.2f, .9f }) s.Tube(Straw, .055f, .055f, [new(x, 0, -1.5f), new(x, 2.2f, -1.5f)], 6);
            s.Box(Plank, new(-.15f, 1.45f, -1.42f), new(2.6f, .07f, .35f), .02f);
            Stacks(s, new(1.45f, 0, -1.2f), 40);
            return s.Bake(.45f);
        }
        // The outline starts at the tip, so the extra .05 or .1 of length goes upward into the
        // eaves and the tips stay level at 1.12.
        for (int i = 0; i < 8; i++) s.Lathe(Ice, new(1.48f - i * .42f, 1.12f, -1.28f), [new(0, 0), new(.045f, .2f + i % 3 * .05f), new(0, .24f + i % 3 * .05f)], .01f, sides: 6);
        s.Box(Plank, new(1.85f, .02f, -.5f), new(.34f, .3f, .9f), .04f); // a bench under the window, for two
        s.Ball(BarnRed, new(1.85f, .34f, -.7f), new Vector3(.17f, .06f, .2f), default, 8);
        s.Ball(Cornflower, new(1.85f, .34f, -.3f), new Vector3(.17f, .06f, .2f), default, 8);
        s.Ball(Snow, new(-1.4f, -.05f, -1.3f), new Vector3(.7f, .4f, .5f), default, 12);
        return s.Bake(.45f);
    }

    static Shapes Penguin()
    {
        var s = new Shapes { RoundShadow = .2f };
        s.Ball(Ink.Mix(Cornflower, .25f), new(0, .3f, 0), new Vector3(.2f, .3f, .2f), default, 14);
        s.Ball(Cream, new(.07f, .27f, 0), new Vector3(.155f, .25f, .16f), default, 12);
        foreach (int side in new[] { -1, 1 }) s.Ball(Beak, new(.08f, .02f, side * .09f), new Vector3(.1f, .03f, .06f), default, 6);
        for (int i = 0; i < 2; i++)
        {
            // wing_0 gets side -1 and wing_1 side +1. The idle clip relies on that: it turns the
            // two by opposite signs so that both move outward together.
            int side = i * 2 - 1;
            s.Part($"wing_{i}", new(0, .44f, side * .18f));
            s.Ball(Ink.Mix(Cornflower, .25f), new(0, .3f, side * .22f), new Vector3(.07f, .17f, .04f), new(side * -14, 0, 0), 8);
        }
        s.Part("head", new(0, .55f, 0));
        s.Ball(Ink.Mix(Cornflower, .25f), new(.02f, .64f, 0), .15f, 12);
        s.Tube(Beak, .04f, .01f, [new(.14f, .63f, 0), new(.28f, .6f, 0)], 6);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Cream, new(.11f, .66f, side * .07f), .05f, 8);
            s.Ball(Eye, new(.15f, .67f, side * .08f), .02f, 4);
        }
        s.Clip("idle", 5, (pose, time) =>
        {
            // The difference of two steps is 0, rises to 1 by .26, holds until .6 and is 0 again
            // from .66. The head thus ends where it began and the clip can repeat without a jerk.
            // The wings wait until .72, after the head is back.
            pose.Turn("head", y: 40 * (Pose.Step(time, .2f, .26f) - Pose.Step(time, .6f, .66f)));
            float flap = 40 * Pose.Bump(time, .72f, .95f) * MathF.Abs(Pose.Wave(time, 12));
            pose.Turn("wing_0", x: -flap);
            pose.Turn("wing_1", x: flap);
        });
        s.Clip("walk", 1, (pose, time) => pose.Turn("body", x: 9 * Pose.Wave(time), y: 6 * Pose.Wave(time)));
        return s.Bake(.3f);
    }

    // ---- The land ----

    const string Map = """
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~ffffffffffff~~~~~~~~~~~
        ~~~~~~~~~~~~fffffffffffffff~~~~~~~~~
        ~~~~~~ffffffff,,,,,,,,,,,,fff~~~~~~~
        ~~~~fffffffff,,,,,,,,,,,,,,ff~~~~~~~
        ~~~~ff,,,,,ff,,,,,,,,,,,,,,ff~~~~~~~
        ~~~ff,,,,,,,f,,,,,,,,,,,,,,ff~~~~~~~
        ~~~ff,,,,,,,f,,,,,,,,,,,,,,ff~~~~~~~
        ~~~f,,,,,,,,,,,,,,,,,,,,,,,f~~~~~~~~
        ~~~f,,,,,,,,,,,,,,,,,,,,,,,f~~~~~~~~
        ~~~f,,,,,,,,,,,,,,,,,,,,,,,ff~~~~~~~
        ~~~f,,,,,,,,,,,,,,,,,,,,,,,f~~~~~~~~
        ~~~f,,,,,,,,,,,,,,,,,,,,,,,,s~~~~~~~
        ~~~ff,,,,,,,,,....,,,,,,,,,,s~~~~~~~
        ~~~~f,,,,,,,,.....,,,,,,,..,s~~~~~~~
        ~~~~f,,,,,,,,...............s~~~~~~~
        ~~~ff,,,,,,,,...............s~~~~~~~
        ~~~f,,,,,,f,,...............s~~~~~~~
        ~~~f,,,,,,,,,...............s~~r~~~~
        ~~~f,,,,,,,,,...............s~rr~~~~
        ~~~f,,,,,,,,,...............s~~~~~~~
        ~~~f,,,,,,,,,...............s~~~~~~~
        ~~~f,,,,,,,,,...............s~~~~~~~
        ~~~f,,,,,,f,,...............s~~~~~~~
        ~~~f,,,,,,f,,...............s~~~~~~~
        ~~~ff,,,,,f,,...............s~~~~~~~
        ~~~~ff,,,ff,,...............s~~~~~~~
        ~~~~~fffff~f,...............s~~~~~~~
        ~~~~~~~~~~~~,...............s~~~~~~~
        ~~~~~~~~~~~~s...............s~~~~~~~
        ~~~~~~~~~~~~ss,,,,,,,,,,,,,ss~~~~~~~
        ~~~~~~~~~~~~~~ssssssssssssss~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        """;

    /// <summary>Where it never thaws.</summary>
    public static readonly Climate Winter = new()
    {
        Grass = Rgb(0xE9F0FA), Sunny = Rgb(0xFBFDFF), Lush = Rgb(0xCFDDF4), Wood = Rgb(0xD3DFF3), Dirt = Rgb(0xC4D0EC), Sand = Rgb(0xDDE9F6), WetSand = Rgb(0xB3CDE8), Blossoms = [],
        Plants = new()
        {
            ["tree"] = ["snowpine_2", "snowpine_3"], ["pine"] = ["snowpine_1", "snowpine_2", "snowpine_3"], ["birch"] = ["snowpine_3"], ["bush"] = ["snowdrift_2"], ["stone"] = ["snowrock_1"], ["stump"] = ["snowdrift_1"],
            ["palm"] = ["ice_1", "snowdrift_1"], ["grass"] = [], ["fern"] = ["snowdrift_1"], ["reed"] = ["ice_2"], ["mushroom"] = ["ice_1"], ["log"] = ["snowdrift_3"], ["daisy"] = [], ["tulip"] = [], ["violet"] = ["frostberry_1"],
        },
    };

    /// <summary>
    /// Static fields are set in the order they are written, so Winter has to stay above Land, or
    /// Climate would be null here. Names of models and clips are plain strings: "penguin" with
    /// "idle" and "walk" must match Models and Penguin. Coordinates are tied together by hand too:
    /// the islet at (158, 62) carries an ice_2, a snowdrift and a penguin, and the one at (160,
    /// 108) a snowpine and a circling gull, so moving an islet means moving what stands on it.
    /// </summary>
    public static readonly Terrain Land = new(IslandLand.snowIsland, Map, -5, 20)
    {
        Daylight = new(.86f, .95f, 1.12f),
        Foot = 2.2f,
        Climate = Winter,
        Paths = Trails.Frostholm,
        Sites = [new(142, 4, 80)],
        Islets = [new(158, 62, 4), new(160, 108, 3.4f), new(150, 38, 2.8f)],
        Hills = [new(60, 176, 14, 7), new(16, 146, 11, 8), new(104, 188, 14, 15), new(12, 92, 9, 9), new(140, 168, 8, 12)],
        Stains = [(99.5f, 95.5f, 5, Rgb(0xFBF3EA)), (121, 103, 4.5f, Rgb(0xD6E4F8)), (76, 80, 4.5f, Rgb(0xD6E4F8)), (96, 114, 4.5f, Rgb(0xD6E4F8))],
        Landmarks =
        [
            ("landing_pier_small", 141.5f, 80.5f, 0, 1), ("snowman_1", 138.8f, 84, 0, 1.2f), ("lamp_1", 138.6f, 77.4f, 0, 1.2f), ("signpost_1", 138.4f, 82.6f, 40, 1.2f),
            ("ice_2", 152, 74, 0, 2.4f), ("ice_2", 156, 92, 60, 3), ("ice_1", 150, 100, 0, 2.6f), ("ice_2", 158, 62, 0, 2.2f), ("snowdrift_3", 156.6f, 63.6f, 0, 1.5f), ("snowpine_2", 160, 108, 0, 1.3f), ("ice_2", 148, 52, 40, 2.2f), ("ice_1", 50, 78, 0, 2),
            .. Terrain.Ring("snowman_1", 97, 130, 3, 7, 1.3f),
        ],
        Animals =
        [
            new("penguin", ["idle"], new(138.6f, -.1f, 88), 20, Scale: 1.3f), new("penguin", ["idle"], new(139.2f, -.1f, 89.4f), 90, Scale: 1.2f), new("penguin", ["idle"], new(138.2f, -.1f, 90.2f), -40, Scale: 1), new("penguin", ["walk"], new(138, -.1f, 94), 0, .8f, 3, 1.2f),
            new("penguin", ["idle"], new(157.4f, 0, 60.8f), 40, Scale: 1.2f), new("seal", ["idle"], new(158.8f, -.1f, 64.8f), 10, Scale: 1.3f), Gull(150, 84, 5, 7, 3), Gull(160, 108, 5, 6, -3), Dolphin(164, 84, 5, 0),
        ],
    };
}
