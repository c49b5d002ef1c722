/*
 * Builds the models of a travelling island out of simple shapes and describes its land. Models
 * pairs each path with a delegate, so a model is built only when its delegate is called, and anew
 * at each call. A builder fills a new Shapes, with the ground at height 0 and its lowest parts
 * sunk a little below so that no gap shows, and hands back what Bake returns. Ball adds to the
 * Shapes of its caller instead, and LostProperty takes in a finished Luggage. Land comes last and
 * speaks of some of these models by name.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;
using static larkmoor.art.world.Wildlife;

namespace larkmoor.art.world;

/// <summary>An island that is passing through. It has brought something from each coast where it lay, and packed the rest.</summary>
static class Passing
{
    static readonly Paint Fluff = Of(0xD8D2F2, 0xFFFFFF, .1f, 1.2f), Copper = Of(0x8A3A5C, 0xE8836A, .25f, 1), Rope = Of(0xC08A4A, 0xF6DCA0, 0);

    /// <summary>
    /// Land uses blowball_1, blowball_2 and luggage_1, the last parts of these paths, so a new name
    /// here has to be carried over there. Note that luggage_2 is a pile of three.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("wild_objects/blowball/blowball_1", () => Blowballs(1)), ("wild_objects/blowball/blowball_2", () => Blowballs(2)),
        ("wild_objects/luggage/luggage_1", () => Luggage(1)), ("wild_objects/luggage/luggage_2", () => Luggage(3)),
        ("wild_objects/beech/beech_1", Beech), ("objects/lone_door/lone_door", LoneDoor), ("decor/blowball_lamp/blowball_lamp_1", BlowballLamp),
        ("factories/lost_property/lost_property_old", () => LostProperty(false)), ("buildings/lost_property/decor/lost_property/lost_property", () => LostProperty(true)),
    ];

    /// <summary>As high as a farmer. Each of them shows another time.</summary>
    static Shapes Blowballs(int count)
    {
        var s = new Shapes { RoundShadow = .3f };
        for (int i = 0; i < count; i++)
        {
            var at = new Vector3(i * -.26f, 0, i * .3f);
            // The first is .95 high with a head of .3, the second .63 with one of .23. A fourth
            // would come out at -.01, under the ground, so count may be three at most.
            float high = .95f - i * .32f, size = .3f - i * .07f;
            var top = at + new Vector3(.04f, high, -.02f);
            // The stalk starts below the ground, leans back halfway up and ends in the centre of
            // the head, which hides its tip.
            s.Tube(Stalk, .035f, .028f, [at - new Vector3(0, .04f, 0), at + new Vector3(-.03f, high * .5f, 0), top], 6);
            Ball(s, top, size, 22);
            for (int leaf = 0; leaf < 4; leaf++) s.Leaf(Meadow, at, at + Around(leaf + .3f + i * .4f, 4) * .36f + new Vector3(0, .08f, 0), .15f, .09f, 2);
        }
        return s.Bake(.3f);
    }

    /// <summary>
    /// Adds a seed head to shapes that the caller goes on to bake. The seeds sit at .9 of size and
    /// are .21 of it thick, so the whole reaches 1.11 times size from its centre.
    /// </summary>
    static void Ball(Shapes s, Vector3 at, float size, int seeds)
    {
        s.Ball(Fluff, at, size * .72f, 10);
        for (int i = 0; i < seeds; i++)
        {
            // Spreads the seeds evenly: equal steps downwards, and a turn of 2.4 radians, about
            // the golden angle, so that they don't line up. The half step keeps up short of 1 and
            // -1; for 22 seeds it runs from .955 to -.955, and the first ring is .298 wide.
            float up = 1 - (i + .5f) * 2 / seeds, around = i * 2.4f, wide = MathF.Sqrt(1 - up * up);
            s.Ball(Fluff, at + new Vector3(MathF.Cos(around) * wide, up, MathF.Sin(around) * wide) * size * .9f, size * .21f, 4);
        }
    }

    /// <summary>Packed for good, with a label of each place.</summary>
    static Shapes Luggage(int count)
    {
        var s = new Shapes();
        (Paint Paint, Vector3 Size, float Turn)[] cases = [(BarnRed, new(.36f, .4f, .68f), 12), (Cornflower, new(.32f, .28f, .54f), -14), (Caramel, new(.28f, .2f, .4f), 24)];
        // The underside of the next case. It grows by a case's height less .01, so that they sink
        // into each other a little: -.03, .36, .63, and .82 on top of all three.
        float y = -.03f;
        foreach (var (paint, size, turn) in cases.Take(count))
        {
            s.Box(paint, new(0, y, 0), size, .06f, new(0, turn, 0));
            foreach (float side in new[] { -.3f, .3f })
            {
                float angle = turn * MathF.PI / 180;
                // Follows the length of the turned case, so the straps stay on it: for the lowest,
                // 12 degrees and .3 of .68 give about (.04, 0, .2).
                var along = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * side * size.Z;
                s.Box(Tan, along + new Vector3(0, y - .008f, 0), new(size.X + .03f, size.Y + .03f, .06f), .015f, new(0, turn, 0));
            }
            // At right angles to the straps' direction, half the width and .01 more, which is .19
            // for the lowest case. Label and lock would vanish inside the case without it.
            var front = new Vector3(MathF.Cos(turn * MathF.PI / 180), 0, -MathF.Sin(turn * MathF.PI / 180)) * (size.X / 2 + .01f);
            s.Ball(Cream, front + new Vector3(0, y + size.Y * .45f, -.04f), new Vector3(.02f, size.Y * .2f, size.Y * .24f), new(0, turn, 0), 8);
            s.Ball(Gold, front + new Vector3(0, y + size.Y * .74f, .08f), new Vector3(.025f, .045f, .045f), new(0, turn, 0), 6);
            y += size.Y - .01f;
        }
        // The handle goes on whichever case came last, as y is now its top. Both ends are sunk by
        // .02.
        s.Tube(Ink, .022f, .022f, [new(0, y - .02f, -.1f), new(0, y + .07f, -.06f), new(0, y + .07f, .06f), new(0, y - .02f, .1f)], 5);
        return s.Bake(.4f);
    }

    /// <summary>The whole island hangs on it.</summary>
    static Shapes Beech()
    {
        var s = new Shapes();
        s.Tube(Stone.Mix(Bark, .35f), .27f, .17f, [new(0, -.05f, 0), new(.04f, .6f, 0), new(0, 1.2f, 0)], 10);
        // Five roots, from inside the trunk out to .46, where their ends dip under the ground.
        for (int i = 0; i < 5; i++) s.Tube(Stone.Mix(Bark, .4f), .11f, .05f, [new Vector3(0, .12f, 0) + Around(i, 5) * .16f, Around(i + .1f, 5) * .46f - new Vector3(0, .04f, 0)], 6);
        // Three turns of rope, .075 apart and .06 high, tilted by 3, 0 and -3 degrees so that they
        // look wound by hand. Their radius of .29 must stay above the trunk's .27.
        for (int i = 0; i < 3; i++) s.Lathe(Rope, new(.02f, .3f + i * .075f, 0), [new(0, 0), new(.29f, 0), new(.29f, .06f), new(0, .06f)], .025f, new(3 - i * 3, 0, 2), 10);
        s.Tube(Rope, .035f, .035f, [new(.27f, .42f, -.06f), new(.42f, .2f, -.2f), new(.5f, .02f, -.44f)], 6);
        // Seven overlapping clumps make the crown. Those with odd numbers are lit at .94 instead
        // of 1, which keeps neighbours apart to the eye.
        foreach (var (i, (at, radius)) in new (Vector3 At, float Radius)[]
            { (new(.5f, 1.3f, -.12f), .42f), (new(-.48f, 1.36f, .14f), .45f), (new(.06f, 1.24f, -.5f), .42f), (new(0, 1.3f, .5f), .42f), (new(.24f, 1.76f, -.08f), .46f), (new(-.22f, 1.86f, .06f), .44f), (new(.02f, 2.2f, 0), .32f) }.Index())
            s.Clump(Copper.Lit(1 - i % 2 * .06f), at, radius);
        return s.Bake();
    }

    /// <summary>There is no house. Behind it is Larkmoor.</summary>
    static Shapes LoneDoor()
    {
        var s = new Shapes();
        s.Cylinder(Dirt, new(0, -.05f, 0), .62f, .08f, .02f, sides: 14);
        s.Box(Plank, new(-.03f, 0, 0), new(.16f, 1.34f, .92f), .04f);
        // Its face lies at x = .07 and that of the frame at .05, so the light covers the planks
        // instead of being buried in them.
        s.Box(Gold with { Shine = 1 }, new(.04f, .06f, .04f), new(.06f, 1.14f, .6f), .02f); // it is light behind it
        s.Box(RoofBlue, new(.2f, .05f, .4f), new(.5f, 1.16f, .08f), .03f, new(0, 22, 0));
        s.Ball(Gold, new(.4f, .62f, .24f), .05f, 8);
        s.Gable(BarnRed, new(-.03f, 1.3f, 0), [new(-.62f, 0), new(0, .34f), new(.62f, 0), new(.5f, -.06f), new(-.5f, -.06f)], .3f, .03f);
        s.Box(Comb, new(.46f, 0, -.04f), new(.34f, .04f, .5f), .015f);
        s.Tube(Bark, .03f, .03f, [new(.1f, 0, -.62f), new(.1f, .42f, -.62f)], 5);
        // The core of this head is .108 in radius and reaches down to .392, over the end of the
        // stalk at .42. Shorten the stalk and the head floats.
        Ball(s, new(.1f, .5f, -.62f), .15f, 12);
        return s.Bake(.4f);
    }

    static Shapes BlowballLamp()
    {
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.03f, 0), [new(0, 0), new(.2f, 0), new(.15f, .1f), new(0, .12f)], .03f, sides: 10);
        // The with makes a changed copy, so the flowers keep Stalk as it is while the post of the
        // lamp stands still.
        s.Tube(Stalk with { Sway = 0 }, .04f, .03f, [default, new(-.05f, .6f, 0), new(.03f, 1.15f, 0)], 7);
        s.Ball(Gold with { Shine = 1 }, new(.03f, 1.3f, 0), .17f, 12);
        for (int i = 0; i < 18; i++)
        {
            // The same spread as in Ball, which can't serve here: it paints in Fluff alone, and
            // seeds at .27 would bring a core of .216. Here the core is .17, and a gap is left for
            // the light between it and the seeds.
            float up = 1 - (i + .5f) * 2 / 18, around = i * 2.4f, wide = MathF.Sqrt(1 - up * up);
            s.Ball(Cream, new Vector3(.03f, 1.3f, 0) + new Vector3(MathF.Cos(around) * wide, up, MathF.Sin(around) * wide) * .27f, .05f, 4);
        }
        return s.Bake(.4f);
    }

    /// <summary>Two tiles by two: a door in a hill. Behind it somebody keeps in order what others have left lying about.</summary>
    static Shapes LostProperty(bool isOpen)
    {
        var s = new Shapes();
        s.Ball(GrassLush, new(-.15f, -.05f, .05f), new Vector3(.92f, 1.1f, .95f), default, 22);
        s.Ball(GrassSunny, new(-.25f, .4f, .1f), new Vector3(.64f, .72f, .62f), default, 18);
        s.Box(Stone, new(.44f, -.03f, 0), new(.46f, 1.16f, 1), .07f);
        // The dark of the doorway stands .01 out of the stone. What follows, shelves or door, has
        // to reach further along x than its .68 to be seen.
        s.Box(Ink, new(.64f, .02f, 0), new(.08f, .96f, .64f), .03f);
        if (isOpen)
        {
            for (int shelf = 0; shelf < 3; shelf++)
            {
                s.Box(Plank, new(.67f, .2f + shelf * .28f, 0), new(.1f, .04f, .6f), .01f);
                // Each shelf starts with the colour that ended the one below: 0 1 2, then 2 3 4,
                // then 4 0 1. The remainder keeps the last shelf, which counts up to 6, within the
                // five.
                for (int i = 0; i < 3; i++) s.Ball(((Paint[])[Comb, Gold, Cornflower, Cream, Petal])[(shelf * 2 + i) % 5], new(.7f, .3f + shelf * .28f, i * .18f - .18f), new Vector3(.05f, .07f, .06f), default, 6);
            }
            s.Box(BarnRed, new(.84f, .02f, .5f), new(.42f, .98f, .07f), .03f, new(0, 18, 0));
            // The same pile as luggage_2, made smaller, so changes to Luggage show here too.
            s.Add(Luggage(3), new(.78f, 0, -.68f), -20, .85f);
            s.Tube(Comb, .03f, .03f, [new(1, 0, .2f), new(.82f, .55f, .28f)], 5); // the umbrella that everybody has lost
            s.Ball(Cornflower, new(.9f, .34f, .24f), new Vector3(.06f, .22f, .06f), new(0, 0, 18), 8);
        }
        else
        {
            s.Box(BarnRed, new(.7f, .02f, 0), new(.07f, .95f, .62f), .03f);
            foreach (float high in new[] { .18f, .68f }) s.Box(Metal, new(.74f, high, 0), new(.04f, .07f, .58f), .015f);
            s.Ball(Gold, new(.77f, .5f, -.2f), new Vector3(.05f, .09f, .08f), default, 8);
            s.Ball(Ink, new(.815f, .49f, -.2f), new Vector3(.02f, .035f, .025f), default, 6);
            // Leaves hang from the hill over the shut door, their tips at .78, .9 and 1.02 in
            // turn.
            for (int i = 0; i < 7; i++) s.Leaf(Leaf, new(.4f, 1.1f, i * .13f - .4f), new(.82f, .78f + i % 3 * .12f, i * .16f - .48f), .14f, .1f, 2);
        }
        // A plate over the door: an umbrella, for those who can't read.
        s.Box(Cream, new(.7f, 1.1f, 0), new(.08f, .26f, .62f), .03f);
        s.Ball(Comb, new(.75f, 1.22f, 0), new Vector3(.025f, .08f, .13f), default, 10);
        s.Box(Ink, new(.75f, 1.13f, 0), new(.025f, .1f, .02f), .005f);
        return s.Bake(.5f);
    }

    /// <summary>
    /// Land, map and both numbers are those of Nameless.Land; what differs is set below. Places
    /// there belong together: the one path taken from LostOrchard starts at (64, 43.5) by the pier,
    /// the buoy stands on the islet at (73, 66), and the blowballs grow by the hill at (34, 80).
    /// </summary>
    public static readonly Terrain Land = new(IslandLand.namelessIsland, LostOrchard.Map, -20, -30)
    {
        IsHedged = true,
        Daylight = new(1.03f, .98f, .96f),
        Climate = new()
        {
            Grass = Rgb(0xA4D65C), Sunny = Rgb(0xD8DC66), Lush = Rgb(0x74C48A), Wood = Rgb(0x7DBB5A), Blossoms = [Gold.High, Cream.High, Gold.High],
            Plants = new() { ["tree"] = ["tree_1", "palm_1"], ["pine"] = ["pine_2", "palm_1", "cherry_tree_02"], ["birch"] = ["birch_3", "snowpine_2"], ["log"] = ["luggage_1"], ["stone"] = ["stone_1"] },
        },
        Paths = Trails.LostOrchard[..1],
        Sites = [new(65, 5.6f, 43)],
        Islets = [new(73, 66, 2.6f)],
        Hills = [new(34, 80, 9, 3), new(4, 62, 8, 2.4f)],
        Stains = [(46, 42, 5, Rgb(0xF6E3A8)), (30, 42, 8, Rgb(0xB8E4E0)), (20, 20, 6, Rgb(0xF2D6A0)), (38, 60, 5, Rgb(0xE2C8F0))],
        Landmarks =
        [
            ("landing_pier_small", 66.5f, 43.5f, 0, 1), ("signpost_1", 59, 41.2f, 60, 1.2f), ("crate_1", 58.6f, 46.6f, 25, 1), ("barrel_1", 59.6f, 47.8f, 70, 1), ("bench_1", 58.6f, 39.6f, 100, 1.1f),
            ("blowball_1", 36, 83, 0, 3), ("blowball_2", 31.6f, 84, 0, 2.6f), ("buoy", 73, 66, 0, 1.4f),
        ],
        Animals = [Butterfly(1, 58, 48, 1.5f, 5), Butterfly(2, 30, 38, 2.4f, -4), Gull(74, 60, 5, 7, 3), Gull(66, 40, 4, 6, -3, 90), Dolphin(80, 40, 5, 0), Dolphin(80, 40, 5.8f, 16)],
    };
}
