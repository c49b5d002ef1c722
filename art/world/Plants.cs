/*
 * Builds fruit trees, hedges and wild plants in code, out of balls, tubes, lathes and leaves.
 * Models yields pairs of a path and a function, and a shape is built only when its function is
 * called. A builder starts a new Shapes, adds pieces measured by a stage or size step, and ends
 * with Bake. Cap alone returns its shape unbaked, because Log and Mushrooms add it to their own.
 * TreeCrown and BirchCrown give the leaf balls to the green trees and also to the autumn and
 * spring layers laid over them, so a change there reaches both.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>Fruit trees, and all that grows wild or lies about.</summary>
static class Plants
{
    /// <summary>
    /// Name becomes both folder and file name in Models, so a new name moves all four stages of
    /// that fruit. The X of Size also picks the last argument of the fruit's ball in FruitTree.
    /// </summary>
    record Fruit(string Name, Paint Leaves, Paint Blossom, Paint Ripe, Vector3 Size);

    /// <summary>
    /// Must stand above Fruits: static fields are set in the order they are written, and further
    /// down this one would still hold its default value when the lemon row reads it.
    /// </summary>
    static readonly Paint Lemon = Of(0xE8A80C, 0xFFF04A, .7f, 1);

    static readonly Fruit[] Fruits =
    [
        new("apple", Leaf, Petal, Apple, new(.115f)),
        new("cherry", CherryGreen, Pink, Cherry, new(.082f)),
        new("orange", OrangeGreen, Cream, PumpkinOrange with { Shine = .6f, Sway = 1 }, new(.125f)),
        new("pear", WheatGreen with { Sway = 1 }, Cream, Pear, new(.095f, .13f, .095f)),
        new("plum", Bush, Petal, Plum, new(.08f, .105f, .08f)),
        new("lemon", OrangeGreen.Lit(1.12f), Petal, Lemon, new(.095f, .125f, .095f)),
    ];

    public static IEnumerable<(string Path, Func<Shapes> Make)> Models()
    {
        foreach (var fruit in Fruits)
            for (int stage = 1; stage <= 4; stage++)
            {
                // The for loop has one stage variable for all its rounds, and the function may run
                // long after its round. Without this copy, a tree made after the loop would be
                // asked for stage 5. fruit needs no copy, as foreach gives each round its own.
                int now = stage;
                yield return ($"fruit_trees/{fruit.Name}_tree/{fruit.Name}_tree_0{stage}", () => FruitTree(fruit, now));
            }
        yield return ("fruit_trees/seedling/seedling", Seedling);
        yield return ("fruit_trees/tree_place/tree_place", TreePlace);
        yield return ("wild_objects/seedling/seedling_place", SeedlingPlace);
        yield return ("wild_objects/chest/chest_tutor", Chest);
        yield return ("wild_objects/hedgerow/hedgerow_1", () => Hedgerow(CherryGreen));
        yield return ("wild_objects/hedgerow/hedgerow_dry", HedgeInDryGrass);
        yield return ("wild_objects/hedgerow/hedgerow_roses", HedgeRoses);
        yield return ("wild_objects/hedgerow/hedgerow_may", HedgeInMay);
        yield return ("wild_objects/hedgerow/hedgerow_hips", HedgeWithHips);
        yield return ("wild_objects/hedgerow/sunflowers_1", Crops.TallSunflowers);

        for (int size = 1; size <= 3; size++)
        {
            // Copied for the functions below, as with stage above. size itself ends at 4, for
            // which Flowers has no row and would throw.
            int now = size;
            yield return ($"wild_objects/grass/grass_{size}", () => Grass(now));
            yield return ($"wild_objects/bush/bush_{size}", () => Bushes(now));
            yield return ($"wild_objects/fern/fern_{size}", () => Fern(now));
            yield return ($"wild_objects/stone/stone_{size}", () => Stones(now));
            yield return ($"wild_objects/stump/stump_{size}", () => Stump(now));
            yield return ($"wild_objects/log/log_{size}", () => Log(now));
            yield return ($"wild_objects/tree/tree_{size}", () => Tree(now));
            // Only the leaves are made here, from the same crown that Tree uses at this size, so
            // the layer fits when both stand on one spot.
            yield return ($"wild_objects/tree/tree_{size}_autumn", () => Turned(TreeCrown(now), now switch { 1 => PumpkinOrange, 2 => Gold, _ => Brick }));
            // The third tree has no spring layer, so tree_3_spring is not in this list.
            if (size < 3) yield return ($"wild_objects/tree/tree_{size}_spring", () => Blossoming(TreeCrown(now), now == 1 ? Petal : Cream));
            yield return ($"wild_objects/birch/birch_{size}", () => Birch(now));
            yield return ($"wild_objects/birch/birch_{size}_autumn", () => Turned(BirchCrown(now), Gold));
            yield return ($"wild_objects/pine/pine_{size}", () => Pine(now));
            yield return ($"wild_objects/flowers/flowers_{size}", () => Flowers(now));
            yield return ($"wild_objects/mushrooms/mushrooms_{size}", () => Mushrooms(now));
            yield return ($"wild_objects/reed/reed_{size}", () => Reed(now));
        }
    }

    /// <summary>Stage 1 is thirsty, 2 in blossom, 3 full of fruit, 4 withered.</summary>
    static Shapes FruitTree(Fruit fruit, int stage)
    {
        var s = new Shapes();
        var bark = stage == 4 ? Bark.Lit(1.15f) : Bark;
        s.Tube(bark, .15f, .1f, [new(0, -.05f, 0), new(.02f, .35f, 0), new(0, .75f, 0)]);
        // A withered tree has bare branches instead of a crown and is finished in here; the code
        // below sees only stages 1 to 3.
        if (stage == 4)
        {
            foreach (var (from, to) in new[] { (.45f, new Vector3(.46f, .98f, -.22f)), (.55f, new(-.4f, 1.12f, .2f)), (.7f, new(.1f, 1.5f, .3f)), (.7f, new(-.08f, 1.42f, -.36f)) })
            {
                // The middle point lies .36 - from / 2 above the straight line from trunk to tip.
                // The branch at .45 therefore arches by .135, and those at .7 by only .01.
                s.Tube(bark, .075f, .03f, [new(0, from, 0), to * .5f + new Vector3(0, .36f, 0), to]);
                s.Tube(bark, .04f, .02f, [to * .6f + new Vector3(0, .3f, 0), to * .75f + new Vector3(.1f, .42f, -.12f)], 5);
                // Three leaves hang .13 below the tip, a third of a circle apart. from * 9 shifts
                // where they start, 4.05 for the branch at .45 and 4.95 for the one at .55, so
                // those two do not look alike.
                for (int leaf = 0; leaf < 3; leaf++) s.Leaf(Dry, to, to + Around(leaf + from * 9, 3) * .13f - new Vector3(0, .13f, 0), .12f, .04f, 2);
            }
            return s.Bake();
        }

        var leaves = stage == 1 ? fruit.Leaves.Mix(Dry, .3f) : fruit.Leaves;
        // The middle height 1.08 comes back below, where blossom and fruit are set on the crown;
        // change both together or they will float or sink.
        Crown(s, leaves, new(0, 1.08f, 0), stage == 1 ? .5f : .56f);
        if (stage > 1)
            for (int i = 0; i < 11; i++)
            {
                // Where the camera looks: on the sides towards +x and -z.
                float around = -.65f + 2.85f * (i * .618f % 1), high = .72f + .08f * i;
                // Half the crown's width at this height, taken from an ellipse .7 wide and .64
                // high around 1.08. At i = 0 the height is .72 and the width .58; at i = 10 they
                // are 1.52 and .51. The floor of .1 keeps the root real, and would first matter at
                // i = 13.
                float wide = .7f * MathF.Sqrt(MathF.Max(.1f, 1 - MathF.Pow((high - 1.08f) / .64f, 2)));
                var at = new Vector3(MathF.Cos(around) * wide, high, -MathF.Sin(around) * wide);
                // Fruit hangs straight, while the flat blossom is tipped by its own place: a
                // larger x or z leans it further that way, so it faces out from the trunk.
                if (stage == 3) s.Ball(fruit.Ripe, at, fruit.Size, default, fruit.Size.X < .1f ? 8 : 12);
                else s.Ball(fruit.Blossom with { Sway = 1 }, at, new Vector3(.1f, .075f, .1f), new(at.Z * 80, 0, at.X * -80), 8);
            }
        return s.Bake();
    }

    /// <summary>A round crown of a few large balls around its middle.</summary>
    static void Crown(Shapes s, Paint leaves, Vector3 middle, float size)
    {
        // Offsets and radii are both multiplied by size, so the crown keeps its form at any size.
        // The radii run .66, .72, .78, .66, .72 and the heights alternate between -.28 and -.18,
        // which keeps the ring from looking turned on a lathe.
        for (int i = 0; i < 5; i++)
            s.Clump(leaves.Lit(i % 2 == 0 ? 1 : .95f), middle + (Around(i + .3f, 5) * .62f + new Vector3(0, -.28f + .1f * (i % 2), 0)) * size, size * (.66f + .06f * (i % 3)), 30);
        // The largest and lightest ball sits on top and closes the hole in the middle of the ring.
        s.Clump(leaves.Lit(1.04f), middle + new Vector3(0, size * .35f, 0), size * .86f, 36, .55f);
    }

    static Shapes Seedling()
    {
        var s = new Shapes();
        s.Tube(Plank, .03f, .03f, [new(-.09f, -.02f, 0), new(-.09f, .62f, 0)], 6);
        s.Tube(Bark, .03f, .02f, [new(0, -.02f, 0), new(.01f, .5f, 0)], 6);
        // The tie runs round the stem and back to the stake at x = -.09, so it has to enclose
        // both; move it along if either is moved.
        s.Tube(Comb, .018f, .018f, [new(-.11f, .42f, .02f), new(.03f, .42f, .02f), new(.03f, .42f, -.02f), new(-.11f, .42f, -.02f)], 4);
        // Each leaf starts .04 higher than the last and goes 1/2.6 of a circle further. As 2.6 is
        // not whole, none of the five stands right above another.
        for (int i = 0; i < 5; i++)
            s.Leaf(Leaf, new(.01f, .34f + .04f * i, 0), Around(i, 2.6f) * .24f + new Vector3(0, .5f + .05f * i, 0), .15f, .05f);
        s.Ball(Leaf, new(.01f, .58f, 0), new Vector3(.11f, .12f, .11f));
        return s.Bake(.4f);
    }

    /// <summary>The ring of soil that every planted tree stands in.</summary>
    static Shapes TreePlace()
    {
        var s = new Shapes { Flat = true };
        // The profile begins and ends at radius 0, so that the turned soil is closed below and
        // above.
        s.Lathe(Soil, new(0, -.06f, 0), [new(0, 0), new(.44f, 0), new(.4f, .13f), new(.2f, .12f), new(0, .11f)], .05f, sides: 14);
        // The stones sit at .43, on the rim of the soil, which runs from .44 at the foot to .4 at
        // the top.
        for (int i = 0; i < 8; i++)
            s.Ball(Stone.Lit(.94f + i % 3 * .03f), Around(i + .5f, 8) * .43f + new Vector3(0, .03f, 0), new Vector3(.075f, .065f, .1f), new(0, i * 45 + 22, 0), 8);
        return s.Bake(.3f);
    }

    static Shapes SeedlingPlace()
    {
        var s = new Shapes { Flat = true };
        s.Ball(Soil, new(0, -.02f, 0), new Vector3(.3f, .12f, .3f));
        s.Leaf(Stalk, new(0, .08f, 0), new(.17f, .24f, .04f), .12f);
        s.Leaf(Stalk, new(0, .08f, 0), new(-.15f, .27f, -.04f), .12f);
        return s.Bake(.3f);
    }

    // ---- Wild plants: the size steps 1 to 3 make a meadow and a wood look grown, not set ----

    static Shapes Grass(int size)
    {
        var s = new Shapes { RoundShadow = size * .05f + .22f };
        // 7, 10 or 13 blades.
        for (int i = 0; i < 4 + size * 3; i++)
        {
            // A step of 2.4 radians with a radius that grows by the square root of i spreads the
            // feet evenly over a disc, with no rows. Blade 0 falls on the middle and stands
            // upright. Flowers and Reed use the same spiral.
            var at = Around(i * 2.4f, 6.28f) * .06f * MathF.Sqrt(i) * (1 + size * .12f);
            // The tip lies 1.9 times as far out as the foot, so the outer blades lean most. Three
            // heights take turns: .24, .29 and .34 at size 1.
            s.Leaf(Meadow.Lit(.92f + i % 3 * .06f), at, at * 1.9f + new Vector3(0, .18f + size * .06f + i % 3 * .05f, 0), .1f + size * .01f, .03f, 2);
        }
        return s.Bake(.25f);
    }

    static Shapes Fern(int size)
    {
        var s = new Shapes { RoundShadow = size * .06f + .22f };
        float wide = .2f + .07f * size;
        for (int i = 0; i < 5 + size; i++)
        {
            // One full circle is shared by 6, 7 or 8 fronds, so the gaps stay even at each size.
            var way = Around(i, 5 + size) * wide;
            // Paint.Pine has to be written out, because plain Pine means the method of that name
            // in this class.
            s.Leaf(Paint.Pine.Lit(1 + i % 2 * .12f) with { Sway = 1 }, default, way + new Vector3(0, wide * .75f, 0), .15f, .12f, 4);
        }
        // One frond in the middle rises to twice the height of the others and covers the spot
        // where they all begin.
        s.Leaf(Paint.Pine.Lit(1.15f), default, new(.03f, wide * 1.5f, 0), .14f, 0, 3);
        return s.Bake(.3f);
    }

    static Shapes Bushes(int size)
    {
        var s = new Shapes();
        // Places and radii of the leaf balls are all multiples of r, .255 to .365, so the bush is
        // reshaped by its factors and resized only here.
        float r = .2f + .055f * size;
        s.Clump(Bush, new(0, r * .7f, 0), r, 30);
        s.Clump(Bush.Lit(.96f), new(r * .5f, r * .4f, -r * .8f), r * .72f, 20, .75f);
        s.Clump(Bush.Lit(1.04f), new(r * .4f, r * .4f, r * .75f), r * .68f, 20, .75f);
        s.Ball(Bush.Lit(.92f), new(-r * .7f, r * .4f, r * .3f), new Vector3(r * .8f, r * .74f, r * .8f), default, 8);
        if (size > 1)
            for (int i = 0; i < 5; i++)
            {
                // Normalized first, so that each berry ends up 1.12 r from the same point,
                // whatever its height. Without it the higher ones, with 1.4 for y, would hang in
                // the air. The smallest bush bears none.
                var way = Vector3.Normalize(new(MathF.Cos(i * 1.1f - 1), .5f + i % 3 * .45f, -MathF.Sin(i * 1.1f - 1)));
                s.Ball(Berry, new Vector3(r * .2f, r * .55f, -r * .2f) + way * r * 1.12f, .045f, 8);
            }
        return s.Bake();
    }

    /// <summary>Five tiles of wild roses over a row of stones, along x: so somebody once marked where his land ends.</summary>
    static Shapes Hedgerow(Paint leaves)
    {
        var s = new Shapes { OneShadow = true };
        for (int i = 0; i < 8; i++)
        {
            // The fraction gives each bush a width between .38 and .45 that looks random but is
            // the same on each run. Middles go from -2.14 to 2.13, which with half a bush at
            // either end fills the five tiles. HedgeWith repeats this formula and has to follow
            // any change.
            float wide = .38f + .07f * (i * .618f * 4 % 1), x = i * .61f - 2.14f, z = .05f - i % 2 * .1f;
            s.Clump(leaves.Lit(1.06f + i % 3 * .07f) with { Sway = .3f }, new(x, wide * .42f, z), wide, 26, .62f);
            // Bushes 3 and 7 go without a rose, which leaves six. The turn of -40 tips them
            // towards -z, the side they are set on.
            if (i % 4 != 3) s.Ball(i % 3 == 0 ? Petal : Pink, new(x + .08f, wide * 1.22f, z - .26f), new Vector3(.075f, .055f, .075f), new(-40, 0, 0), 4);
            if (i % 3 == 0) s.Ball(Stone.Lit(.95f + i * .02f), new(x + .3f, .05f, -.38f), new Vector3(.2f, .14f, .13f), new(0, i * 40, 8), 8);
        }
        return s.Bake(.4f);
    }

    /// <summary>
    /// Only the leaves change; roses and stones are those of the green hedge.
    /// </summary>
    static Shapes HedgeInDryGrass() => Hedgerow(Paint.Of(0x5F6B3C, 0xA3A65C, .1f, 1));

    // What a hedgerow wears in a season, on all sides.

    static Shapes HedgeInMay() => HedgeWith([Cream, Petal, Cream, Cream, Petal], new(.13f, .09f, .13f));
    static Shapes HedgeRoses() => HedgeWith([Rose, Cream, Comb, Rose, Comb], new(.12f, .085f, .12f));
    static Shapes HedgeWithHips() => HedgeWith([Carrot, Berry with { Sway = 0 }, Gold, Carrot, Brick], new(.09f, .08f, .09f));

    /// <summary>
    /// Makes the blossoms or hips alone, without leaves, to lie over a hedge from Hedgerow. Colours
    /// are taken by i % 5, so a list of fewer than five would throw.
    /// </summary>
    static Shapes HedgeWith(Paint[] five, Vector3 size)
    {
        void Bloom(Shapes s, int every)
        {
            for (int i = 0; i < 24; i += every)
            {
                // i / 3 is a whole-number division and names one of the eight bushes, whose width
                // is worked out as in Hedgerow. i % 3 picks one of three rows, at -.8, 0 or .8
                // radians from the top, and the sine moves it by up to .25.
                float wide = .38f + .07f * (i / 3 * .618f * 4 % 1), side = (i % 3 - 1) * .8f + .25f * MathF.Sin(i * 2.1f);
                // For i = 4, on bush 1 in the middle row, wide is .413 and side .21, which puts
                // the blossom at x -1.5, y .55 and z .09.
                var at = new Vector3(i * .2f - 2.3f, wide * (.5f + .85f * MathF.Cos(side)), wide * 1.02f * MathF.Sin(side));
                // 57 turns radians into degrees, near enough, so that the flat blossom lies along
                // the curve of the hedge.
                s.Ball(five[i % 5], at, size, new(side * 57, 0, 0), 5);
            }
        }
        var s = new Shapes { Flat = true };
        Bloom(s, 1);
        // From afar each second blossom is enough. A step of 2 still visits all three rows and all
        // five colours; a step of 3 would leave a single row.
        return s.FromAfar(far => Bloom(far, 2)).Bake(.2f);
    }

    static Shapes Stones(int size)
    {
        var s = new Shapes();
        float r = .55f + .22f * size;
        Vector2[] wide = [new(.4f, .08f), new(.22f, .33f), new(-.2f, .3f), new(-.4f, 0), new(-.17f, -.32f), new(.27f, -.28f)];
        // In here size means the boulder's own share, not the step of the model, which comes in
        // through r. turn is in radians, as CreateRotation wants it, but lean is in degrees. The
        // foot lies .06 r under the ground, so that a leaning boulder shows less of its lower
        // edge.
        void Boulder(float x, float z, float size, float turn, Vector3 lean, float paint) => s.Block(Stone.Lit(paint), new Vector3(x, -.06f, z) * r,
            [.. wide.Select(p => Vector2.Transform(p, Matrix3x2.CreateRotation(turn)) * size * r)], .52f * size * r, .085f * size * r, lean, 2, .58f);
        Boulder(0, 0, 1, 0, new(-9, 0, 13), 1);
        Boulder(-.17f, .1f, .78f, 2, new(12, 0, -14), .97f);
        if (size > 1) Boulder(.25f, -.3f, .55f, 1, new(-12, 0, -8), .95f);
        if (size > 2) Boulder(-.3f, -.3f, .42f, 3, new(-10, 0, 12), 1.02f);
        // The moss lies on the second boulder, at the same x and z and with nearly the same lean,
        // and has to move along with it.
        if (size > 1) s.Ball(Meadow with { Sway = 0 }, new Vector3(-.17f, .37f, .1f) * r, new Vector3(.19f, .06f, .17f) * r, new(14, 20, -12), 12);
        return s.Bake();
    }

    /// <summary>Forgotten in the grass, and locked with more hope than care.</summary>
    static Shapes Chest()
    {
        var s = new Shapes();
        s.Box(Plank.Lit(.9f), new(0, 0, 0), new(.62f, .34f, .86f), .05f);
        // The lid is a whole cylinder along z whose lower half disappears in the box. Its radius
        // .31 is half the width of the box, so the sides run on smoothly.
        s.Cylinder(Plank, new(0, .33f, -.43f), .31f, .86f, .04f, turn: new(90, 0, 0), sides: 16);
        foreach (float z in new[] { -.33f, .33f })
        {
            s.Box(Gold.Lit(.95f), new(0, .01f, z), new(.66f, .34f, .1f), .03f);
            // A cylinder is placed by its end and a box by its middle, hence z - .05 for a band .1
            // wide. The radius is .025 more than the lid's, so the gold stays outside the wood.
            s.Cylinder(Gold.Lit(.95f), new(0, .33f, z - .05f), .335f, .1f, .02f, turn: new(90, 0, 0), sides: 16);
        }
        s.Box(Gold, new(.32f, .2f, 0), new(.09f, .22f, .2f), .03f);
        // Reaches to x = .38, which is .015 in front of the lock; flush with it, the keyhole would
        // flicker or vanish.
        s.Box(Ink, new(.36f, .27f, 0), new(.04f, .09f, .05f), .01f);
        for (int i = 0; i < 5; i++) s.Leaf(Leaf, new(.42f - i * .2f, 0, -.5f), new(.5f - i * .22f, .26f + i % 2 * .08f, -.6f), .1f, .03f, 2);
        return s.Bake(.5f);
    }

    static Shapes Stump(int size)
    {
        var s = new Shapes();
        float r = .7f + .15f * size, high = .24f + .09f * size;
        s.Lathe(Bark, new(0, -.03f, 0), [new(0, 0), new(.37f * r, 0), new(.28f * r, .12f), new(.255f * r, high), new(0, high)], .03f, sides: 14);
        // The three rings of the cut end at high - .01, high and high + .01, from the widest to
        // the narrowest. Each smaller one stands a little proud, or the larger would cover it.
        s.Cylinder(Plank, new(0, high - .07f, 0), .215f * r, .06f, .015f, sides: 14);
        s.Cylinder(Tan, new(0, high - .055f, 0), .14f * r, .055f, .01f, sides: 12);
        s.Cylinder(Plank, new(0, high - .045f, 0), .075f * r, .055f, .01f, sides: 8);
        s.Tube(Bark, .075f * r, .05f * r, [new Vector3(.1f, .1f, -.1f) * r, new Vector3(.3f, .02f, -.3f) * r], 6);
        s.Tube(Bark, .075f * r, .05f * r, [new Vector3(.1f, .1f, .1f) * r, new Vector3(.33f, .01f, .2f) * r], 6);
        // The middle stump has a fresh shoot, the largest has moss, and the smallest stays bare.
        if (size == 2) s.Leaf(Leaf, new(.2f * r, high * .6f, -.1f), new(.38f, high + .12f, -.2f), .13f, .03f);
        if (size == 3) s.Ball(Meadow with { Sway = 0 }, new(-.12f, high, -.12f), new Vector3(.13f, .05f, .12f), default, 8);
        return s.Bake();
    }

    static Shapes Log(int size)
    {
        var s = new Shapes();
        float half = .3f + .1f * size, r = .12f + .02f * size;
        // Turned by -90 about z, the cylinder lies along x, from -half to half.
        s.Cylinder(Bark, new(-half, r * .85f, 0), r, half * 2, .04f, turn: new(0, 0, -90));
        // This disc sticks out .025 beyond the bark and the next one .035, so both rings show on
        // the cut end.
        s.Cylinder(Plank, new(half - .05f, r * .85f, 0), r * .82f, .075f, .015f, turn: new(0, 0, -90));
        s.Cylinder(Tan, new(half - .04f, r * .85f, 0), r * .45f, .075f, .01f, turn: new(0, 0, -90), sides: 8);
        s.Tube(Bark, .05f, .04f, [new(-.05f, r, 0), new(-.12f, r * 2 + .1f, -.08f)], 6);
        if (size > 1) s.Ball(Meadow with { Sway = 0 }, new(.1f, r * 1.75f, -.02f), new Vector3(.17f, .05f, .11f), default, 8);
        // Cap gives an unbaked shape, which becomes part of the log and is baked with it.
        if (size > 2) s.Add(Cap(Berry, 1), new(-.25f, r * 1.7f, -.05f), 0, .8f);
        return s.Bake();
    }

    /// <summary>A young round one, a tall one and an old broad one, each in a green of its own.</summary>
    static Shapes Tree(int size)
    {
        var s = new Shapes();
        float r = TreeSize(size);
        var green = size switch { 1 => Leaf.Mix(WheatGreen with { Sway = 1 }, .45f), 2 => Leaf, _ => Leaf.Mix(CherryGreen, .6f) };
        // Only the foot, .05 under the ground, is not multiplied by r; the rest grows with the
        // crown, which TreeCrown has already scaled.
        s.Tube(Bark, .17f * r, .12f * r, [new(0, -.05f, 0), new Vector3(.02f, .4f, 0) * r, new Vector3(0, .85f, 0) * r]);
        // The old tree forks: two boughs reach out to the wide balls at either side, which would
        // otherwise hang free.
        if (size == 3) foreach (int side in new[] { -1, 1 }) s.Tube(Bark, .09f * r, .06f * r, [new Vector3(0, .45f, 0) * r, new Vector3(.38f * side, .9f, 0) * r], 6);
        foreach (var (i, (at, radius)) in TreeCrown(size).Index())
            s.Clump(green.Lit(1 - i % 2 * .05f), at, radius);
        return s.Bake();
    }

    /// <summary>
    /// Gives .86, 1 and 1.14, so the numbers written for the middle tree are its real measures.
    /// </summary>
    static float TreeSize(int size) => .72f + .14f * size;

    /// <summary>The balls of leaves of which it is made.</summary>
    static (Vector3 At, float Radius)[] TreeCrown(int size)
    {
        (Vector3 At, float Radius)[] crown = size switch
        {
            1 => [(new(.3f, .95f, .05f), .38f), (new(-.14f, .9f, .3f), .37f), (new(-.14f, .98f, -.3f), .38f), (new(0, 1.3f, 0), .46f)],
            2 => [.. Enumerable.Range(0, 5).Select(i => (Around(i, 5) * .38f + new Vector3(0, .88f + .08f * (i % 2), 0), .34f + .04f * (i % 3))), (new(.18f, 1.3f, 0), .42f), (new(-.18f, 1.4f, 0), .42f), (new(-.03f, 1.72f, .04f), .32f)],
            _ => [(new(.52f, 1.02f, -.1f), .36f), (new(-.5f, 1.12f, .1f), .4f), (new(.05f, .98f, -.46f), .36f), (new(.02f, 1.05f, .48f), .36f), (new(.26f, 1.42f, -.08f), .42f), (new(-.24f, 1.5f, .06f), .42f)],
        };
        // Both place and radius are scaled here, so whoever takes the crown must not scale it
        // again.
        return Array.ConvertAll(crown, ball => (ball.At * TreeSize(size), ball.Radius * TreeSize(size)));
    }

    /// <summary>Lies over the green crown, which it hides.</summary>
    static Shapes Turned((Vector3 At, float Radius)[] crown, Paint leaves)
    {
        var s = new Shapes { Flat = true };
        // The middles stay where they are and each ball is 7% larger than the green one below,
        // just enough to cover it.
        foreach (var (i, (at, radius)) in crown.Index()) s.Clump(leaves.Lit(1 - i % 2 * .08f) with { Sway = 1, Shine = .1f }, at, radius * 1.07f, 26, .7f);
        return s.Bake();
    }

    /// <summary>The green shows between its blossoms.</summary>
    static Shapes Blossoming((Vector3 At, float Radius)[] crown, Paint petals)
    {
        static void Bloom(Shapes s, (Vector3 At, float Radius)[] crown, Paint petals, int many)
        {
            foreach (var (at, radius) in crown)
                for (int i = 0; i < many; i++)
                {
                    // Heights go down from .9 to -.1 for 11 blossoms, and from .81 to -.01 for 4,
                    // so the underside stays bare and the root never gets a negative number. high
                    // and wide together give a point on a ball of radius 1: .4 goes with .92.
                    float high = .95f - 1.1f * (i + .5f) / many, wide = MathF.Sqrt(1 - high * high);
                    s.Ball(petals.Lit(1 - i % 3 * .04f) with { Sway = 1 }, at + new Vector3(MathF.Cos(i * 2.4f) * wide, high, MathF.Sin(i * 2.4f) * wide) * (radius * 1.02f), new Vector3(.1f, .08f, .1f), default, 5);
                }
        }
        var s = new Shapes { Flat = true };
        Bloom(s, crown, petals, 11);
        // Four blossoms a ball instead of eleven from afar: 16 instead of 44 on the small tree.
        // They cover nearly the same heights, so the crown keeps its look.
        return s.FromAfar(far => Bloom(far, crown, petals, 4)).Bake();
    }

    static Shapes Birch(int size)
    {
        var s = new Shapes();
        float r = .8f + .13f * size;
        // The brackets make the sway and shine hold for all three greens. In Pine they are missing
        // on purpose of effect: there the with belongs to the last case alone.
        var green = (size switch { 1 => WheatGreen.Mix(Leaf, .35f), 2 => WheatGreen, _ => WheatGreen.Mix(Gold, .3f) }) with { Sway = 1, Shine = .2f };
        s.Tube(Cream, .1f * r, .07f * r, [new(0, -.05f, 0), new Vector3(.05f, .7f, .02f) * r, new Vector3(0, 1.3f, 0) * r]);
        for (int i = 0; i < 4; i++) s.Ball(Patch, new Vector3(.09f + i % 2 * .01f, .2f + .17f * i, i % 2 * .05f - .06f) * r, new Vector3(.028f, .022f, .05f) * r, default, 8);
        // The small birch lacks ball 0, so its indexes are one lower. Adding 1 gives each ball the
        // same shade that it has on the larger birches.
        foreach (var (i, (at, radius)) in BirchCrown(size).Index()) s.Clump(green.Lit(1 - (i + (size == 1 ? 1 : 0)) % 2 * .05f), at, radius, 26, .68f);
        return s.Bake();
    }

    static (Vector3 At, float Radius)[] BirchCrown(int size)
    {
        // The same formula as in Birch; if only one of them changes, the crown no longer sits on
        // its trunk.
        float r = .8f + .13f * size;
        // Balls 0 to 2 form the lower ring, 3 to 5 a narrower one turned by half a step to fill
        // the gaps, and 6 the top, a little smaller and right in the middle. The small birch
        // leaves out ball 0.
        return [.. Enumerable.Range(0, 7).Skip(size == 1 ? 1 : 0).Select(i =>
            (((i == 6 ? default : Around(i + i / 3 * .5f, 3) * (i < 3 ? .2f : .16f)) + new Vector3(0, i < 3 ? 1 : i < 6 ? 1.34f : 1.68f, 0)) * r, .27f * (i == 6 ? .88f : 1) * r * 1.06f))];
    }

    static Shapes Pine(int size)
    {
        var s = new Shapes();
        float r = .72f + .16f * size;
        var green = size switch { 1 => Paint.Pine.Mix(Bush, .3f), 2 => Paint.Pine, _ => Paint.Pine.Mix(RoofBlue, .14f) with { Sway = .6f } };
        s.Cylinder(Bark, new(0, -.05f, 0), .14f * r, .5f * r, sides: 8);
        // Foot, width and height of each tier. Each reaches above the foot of the next, .27 + .72
        // = .99 against .78, so no trunk shows between them.
        foreach (var (foot, wide, high) in new[] { (.27f, .6f, .72f), (.78f, .47f, .64f), (1.22f, .33f, .68f) }.Skip(size == 1 ? 1 : 0))
        {
            // The small pine has no lowest tier, so the other two come down by .4, to .38 and .82,
            // and spread by 15% to make up for it.
            float lower = size == 1 ? foot - .4f : foot, broad = size == 1 ? wide * 1.15f : wide;
            s.Lathe(green, new(0, lower * r, 0), [new(0, .06f), new(broad * .75f * r, 0), new(broad * r, .1f * r), new(broad * .9f * r, .24f * r), new(broad * .35f * r, high * .85f * r), new(0, high * r)], .05f * r, sides: 14);
            s.Fringe(green, new(0, (lower + .08f) * r, 0), broad * r, 11, .17f * r);
        }
        return s.Bake();
    }

    static Shapes Flowers(int size)
    {
        var s = new Shapes { RoundShadow = size * .05f + .2f };
        // One row for each size, read with size - 1, so only 1 to 3 will do. The two colours of a
        // row take turns.
        Paint[][] kinds = [[Cream, Gold], [Pink, Petal], [Violet, Cornflower]];
        for (int i = 0; i < 3 + size; i++)
        {
            var at = Around(i * 2.4f, 6.28f) * .125f * MathF.Sqrt(i);
            float high = .15f + i % 3 * .05f;
            s.Leaf(Meadow, at, at * 1.5f + new Vector3(.05f, .12f, 0), .1f, .03f, 2);
            s.Tube(Meadow, .014f, .012f, [at, at + new Vector3(.01f, high, 0)], 4);
            var petals = kinds[size - 1][i % 2];
            s.Ball(petals with { Low = Vector3.Lerp(petals.Low, petals.High, .7f), Sway = 1 }, at + new Vector3(.01f, high, 0), new Vector3(.115f, .045f, .115f), new(14, 0, -24), 8); // bright, or from afar a meadow looks littered
            // The heart is gold, except on golden petals, where it could not be seen.
            s.Ball(petals == Gold ? PumpkinOrange : Gold, at + new Vector3(.03f, high + .035f, -.01f), .042f, 4);
        }
        return s.Bake(.25f);
    }

    static Shapes Mushrooms(int size)
    {
        var s = new Shapes { RoundShadow = size * .04f + .18f };
        var paint = size == 2 ? Caramel : Berry;
        // Only the large cap is dotted, and not at size 2, where the caps are brown and plain.
        s.Add(Cap(paint, size == 2 ? 0 : 1), new(.02f, 0, -.03f), 0, 1.1f + .1f * size);
        if (size > 1) s.Add(Cap(paint, 0), new(.15f, 0, .14f), 40, .75f);
        s.Add(Cap(paint, 0), new(-.13f, 0, .1f), 90, .85f);
        return s.Bake(.25f);
    }

    /// <summary>
    /// dots is no number of dots: anything above 0 gives four.
    /// </summary>
    static Shapes Cap(Paint paint, int dots)
    {
        var s = new Shapes();
        s.Tube(Cream, .055f, .045f, [new(0, -.02f, 0), new(0, .14f, 0)], 8);
        s.Lathe(paint with { Sway = 0 }, new(0, .12f, 0), [new(0, 0), new(.14f, 0), new(.15f, .03f), new(.11f, .1f), new(0, .14f)], .02f, sides: 12);
        if (dots > 0)
            for (int i = 0; i < 4; i++) s.Ball(Cream, Around(i - .6f, 4.6f) * .1f + new Vector3(0, .21f + i % 2 * .015f, 0), .024f, 4);
        return s;
    }

    static Shapes Reed(int size)
    {
        var s = new Shapes { RoundShadow = size * .04f + .2f };
        for (int i = 0; i < 3 + size * 2; i++)
        {
            var at = Around(i * 2.4f, 6.28f) * .07f * MathF.Sqrt(i);
            float high = .5f + .1f * size + i % 3 * .1f;
            s.Leaf(Stalk, at, at * 1.6f + new Vector3(.03f, high, 0), .07f, .02f, 3);
            // Only the even leaves carry a head, which makes 3, 4 or 5 of them.
            if (i % 2 == 0) s.Ball(Bark with { Sway = 1.5f }, at * 1.3f + new Vector3(0, high + .04f, 0), new Vector3(.045f, .12f, .045f), default, 8);
        }
        return s.Bake(.25f);
    }
}
