using System.Numerics;
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

public enum Crop { Wheat, Carrot, Tomato, Corn }

/// <summary>All models. Each stands on y = 0 around the middle of its tiles and looks along +x.</summary>
public static class Models
{
    // ---- Buildings ----

    public static Shapes Farmhouse()
    {
        var s = new Shapes();
        s.Box(Stone, new(0, 0, 0), new(2.5f, .2f, 2.4f));
        s.Gable(Peach, new(0, .1f, 0), [new(-1.05f, 0), new(-1.05f, 1.3f), new(0, 2.25f), new(1.05f, 1.3f), new(1.05f, 0)], 2.2f);
        Shingles(s, RoofRed, new(1.36f, 1.16f), new(0, 2.44f), 2.66f, 3);
        Shingles(s, RoofRed, new(-1.36f, 1.16f), new(0, 2.44f), 2.66f, 3);
        s.Tube(RoofRed, .11f, .11f, [new(-1.31f, 2.47f, 0), new(1.31f, 2.47f, 0)], 6);
        s.Box(Stone, new(-.5f, 1.7f, -.6f), new(.38f, .94f, .38f));
        s.Box(Cream, new(-.5f, 2.65f, -.6f), new(.5f, .15f, .5f));

        s.Box(Stone, new(1.4f, 0, -.3f), new(.6f, .12f, .9f));
        s.Box(Cream, new(1.1f, .15f, -.3f), new(.14f, 1, .72f));
        s.Box(Bark, new(1.15f, .15f, -.3f), new(.12f, .9f, .54f));
        s.Ball(Gold, new(1.23f, .6f, -.12f), .045f, 6);
        s.Box(RoofRed, new(1.3f, 1.24f, -.3f), new(.6f, .1f, 1), .04f, new(0, 0, -22));
        s.Add(Window(true), new(1.1f, .65f, .52f));
        s.Add(Window(), new(1.1f, 1.45f, 0), 0, .85f);
        s.Add(Window(true), new(.52f, .65f, -1.05f), 90);
        s.Add(Window(true), new(-.52f, .65f, -1.05f), 90);
        return s.Bake(.5f);
    }

    public static Shapes Barn()
    {
        var s = new Shapes();
        s.Box(Stone, new(0, 0, 0), new(3.1f, .16f, 2.7f));
        s.Gable(BarnRed, new(0, .1f, 0),
            [new(-1.2f, 0), new(-1.2f, 1.2f), new(-.8f, 1.95f), new(0, 2.4f), new(.8f, 1.95f), new(1.2f, 1.2f), new(1.2f, 0)], 2.8f);
        foreach (int side in new[] { -1, 1 })
        {
            Shingles(s, RoofBlue, new(side * 1.42f, 1.1f), new(side * .84f, 2.1f), 3.2f, 3);
            Shingles(s, RoofBlue, new(side * .95f, 2.05f), new(0, 2.58f), 3.2f, 2);
            s.Box(Cream, new(1.42f, .1f, side * 1.14f), new(.1f, 1.2f, .16f), .03f);
            s.Box(Cream, new(1.46f, .1f, side * .62f), new(.1f, 1.12f, .12f), .03f);
            s.Box(Cream, new(1.48f, .62f, 0), new(.06f, .1f, 1.5f), .03f, new(side * 41, 0, 0));
        }
        s.Tube(RoofBlue.Lit(1.05f), .1f, .1f, [new(-1.58f, 2.62f, 0), new(1.58f, 2.62f, 0)]);
        s.Box(BarnRed.Lit(.8f), new(1.4f, .1f, 0), new(.1f, 1.1f, 1.2f));
        s.Box(Cream, new(1.46f, 1.15f, 0), new(.1f, .12f, 1.36f), .03f);
        s.Box(Cream, new(1.4f, 1.55f, 0), new(.1f, .5f, .5f));
        s.Box(Bark, new(1.44f, 1.6f, 0), new(.1f, .4f, .4f));
        s.Add(Window(), new(.7f, .6f, -1.2f), 90);
        s.Add(Window(), new(-.7f, .6f, -1.2f), 90);
        return s.Bake();
    }

    /// <summary>The tower. Its sails are a model of their own, to be turned around x at (0.95, 2.75, 0).</summary>
    public static Shapes Windmill()
    {
        var s = new Shapes();
        s.Lathe(Stone, default, [new(0, 0), new(1.05f, 0), new(1, .3f), new(0, .3f)], .06f, sides: 20);
        s.Lathe(Cream, new(0, .25f, 0), [new(.92f, 0), new(.86f, .4f), new(.8f, .95f), new(.74f, 1.5f), new(.66f, 2.15f)], sides: 20);
        s.Lathe(Plank, new(0, 1.25f, 0), [new(.7f, 0), new(1, .02f), new(1, .13f), new(.7f, .13f)], sides: 20);
        s.Lathe(RoofBlue, new(0, 2.3f, 0), [new(.6f, 0), new(.88f, 0), new(.82f, .28f), new(.62f, .66f), new(.32f, .94f), new(0, 1.05f)], .05f, sides: 20);
        s.Tube(Bark, .09f, .09f, [new(.4f, 2.75f, 0), new(.95f, 2.75f, 0)]);
        s.Box(Stone, new(1.1f, 0, 0), new(.5f, .14f, .8f));
        s.Box(Cream, new(.9f, .1f, 0), new(.2f, 1, .68f), .05f, new(0, 0, 4));
        s.Box(Bark, new(.96f, .1f, 0), new(.18f, .9f, .5f), .05f, new(0, 0, 4));
        s.Add(Window(), new(.75f, 1.65f, 0), 0, .8f);
        s.Add(Window(), new(0, 1.65f, -.75f), 90, .8f);
        return s.Bake();
    }

    public static Shapes WindmillSails()
    {
        var s = new Shapes();
        s.Ball(RoofRed, new(.05f, 0, 0), .14f, 8);
        for (int i = 0; i < 4; i++)
        {
            var sail = new Shapes();
            sail.Box(Bark, new(0, 0, 0), new(.07f, 1.55f, .08f), .03f);
            sail.Box(Cream, new(-.02f, .4f, .22f), new(.05f, 1.1f, .36f), .025f);
            for (int bar = 0; bar < 3; bar++) sail.Box(Plank, new(.02f, .5f + .4f * bar, .2f), new(.05f, .06f, .42f), .02f);
            s.Add(sail, default, roll: i * 90);
        }
        return s.Bake(.2f, false);
    }

    public static Shapes Well()
    {
        var s = new Shapes();
        s.Lathe(Stone.Lit(.9f), default, [new(0, 0), new(.4f, 0), new(.4f, .42f), new(0, .42f)], .04f);
        s.Cylinder(Glass.Lit(.8f), new(0, .05f, 0), .27f, .4f);
        for (int i = 0; i < 9; i++)
            s.Box(Stone.Lit(i % 2 == 0 ? 1 : .93f), Around(i, 9) * .36f + new Vector3(0, .34f, 0), new(.17f, .17f, .26f), .05f, new(0, i * 40, 0));
        foreach (int side in new[] { -1, 1 })
        {
            s.Box(Plank, new(0, 0, side * .42f), new(.1f, 1.1f, .1f), .03f);
            s.Box(RoofRed, new(side * .2f, .98f, 0), new(.52f, .08f, 1.12f), .04f, new(0, 0, side * -36));
        }
        s.Tube(Bark, .04f, .04f, [new(0, .85f, -.4f), new(0, .85f, .4f)], 6);
        s.Cylinder(Plank.Lit(.9f), new(0, .5f, .1f), .09f, .17f, .02f, .11f, sides: 8);
        return s.Bake();
    }

    /// <summary>One tile of fence along x. The next piece brings the next post.</summary>
    public static Shapes Fence()
    {
        var s = new Shapes();
        s.Box(Cream, new(-.5f, 0, 0), new(.13f, .52f, .13f), .04f);
        s.Box(Cream, new(0, 0, 0), new(.13f, .52f, .13f), .04f);
        s.Box(Cream.Lit(.97f), new(0, .14f, 0), new(1, .09f, .06f), .03f);
        s.Box(Cream.Lit(.97f), new(0, .33f, 0), new(1, .09f, .06f), .03f);
        return s.Bake();
    }

    public static Shapes Crate()
    {
        var s = new Shapes();
        s.Box(Plank.Lit(.8f), new(0, .02f, 0), new(.5f, .34f, .5f), .03f);
        foreach (int side in new[] { -1, 1 })
            for (int board = 0; board < 2; board++)
            {
                s.Box(Plank, new(side * .25f, .04f + board * .19f, 0), new(.06f, .16f, .58f), .025f);
                s.Box(Plank, new(0, .04f + board * .19f, side * .25f), new(.58f, .16f, .06f), .025f);
            }
        for (int i = 0; i < 5; i++)
            s.Ball(Apple, new(i % 2 * .2f - .1f, .4f, i / 2 * .16f - .16f), .1f, 8);
        return s.Bake();
    }

    public static Shapes Pier()
    {
        var s = new Shapes();
        for (int i = 0; i < 10; i++)
            s.Box(Plank.Lit(i % 3 == 0 ? .92f : 1), new(-1.35f + i * .3f, .02f, 0), new(.27f, .09f, 1.1f), .03f);
        foreach (int side in new[] { -1, 1 })
            foreach (float x in new[] { -1f, .2f, 1.4f })
                s.Cylinder(Bark, new(x, -.8f, side * .55f), .09f, 1.15f, .04f, sides: 8);
        return s.Bake();
    }

    public static Shapes Boat()
    {
        var s = new Shapes();
        Vector2[] hull = [new(.9f, 0), new(.68f, .2f), new(.35f, .33f), new(-.1f, .37f), new(-.7f, .27f), new(-.7f, -.27f), new(-.1f, -.37f), new(.35f, -.33f), new(.68f, -.2f)];
        s.Block(RoofRed, new(0, -.12f, 0), [.. hull.Select(p => p * .8f)], .34f, .05f, top: 1.27f);
        s.Block(Plank, new(0, .1f, 0), [.. hull.Select(p => p * .86f)], .15f, .02f);
        s.Tube(Cream, .05f, .05f, [.. hull.Append(hull[0]).Select(p => new Vector3(p.X, .23f, p.Y))], 6);
        s.Tube(Bark, .035f, .03f, [new(.1f, .2f, 0), new(.1f, 1.75f, 0)], 6);
        s.Block(Cream, new(.03f, .42f, .02f), [new(0, 0), new(0, 1.25f), new(-.4f, .75f), new(-.72f, 0)], .05f, .02f, new(-90, 0, 0));
        s.Block(Gold, new(.16f, .42f, .02f), [new(0, 0), new(0, 1), new(.5f, 0)], .05f, .02f, new(-90, 0, 0));
        return s.Bake(.4f);
    }

    // ---- Plants and stones ----

    public static Shapes FruitTree(bool grown)
    {
        var s = new Shapes();
        float size = grown ? 1 : .62f, fruit = grown ? .085f : .06f;
        s.Tube(Bark, .14f * size, .1f * size, [new(0, -.05f, 0), new(.03f, .3f * size, 0), new(0, .75f * size, .02f)]);
        for (int i = 0; i < 5; i++)
        {
            var way = Around(i, 5);
            var low = way * .38f + new Vector3(0, .93f + .06f * (i % 2), 0);
            var high = way * -.2f + new Vector3(0, 1.28f + .05f * (i % 3), 0);
            s.Ball(Leaf, low * size, .34f * size);
            s.Ball(Leaf, high * size, .33f * size);
            s.Ball(Apple, (low + way * .3f + new Vector3(0, .15f - .2f * (i % 2), 0)) * size, fruit, 8);
            s.Ball(Apple, (high - way * .3f + new Vector3(0, .12f - .15f * (i % 2), 0)) * size, fruit, 8);
        }
        return s.Bake();
    }

    public static Shapes WildTree()
    {
        var s = new Shapes();
        s.Tube(Bark, .17f, .12f, [new(0, -.05f, 0), new(0, .7f, 0)]);
        for (int i = 0; i < 5; i++) s.Ball(Leaf, Around(i, 5) * .36f + new Vector3(0, .84f + .07f * (i % 2), 0), .32f + .05f * (i % 3));
        for (int i = 0; i < 3; i++) s.Ball(Leaf, Around(i, 3) * .2f + new Vector3(0, 1.26f + .06f * i, 0), .4f - .04f * i);
        s.Ball(Leaf, new(-.03f, 1.66f, .04f), .3f, 12);
        return s.Bake();
    }

    public static Shapes Conifer()
    {
        var s = new Shapes();
        s.Cylinder(Bark, default, .13f, .4f, sides: 8);
        s.Lathe(Pine, new(0, .25f, 0), [new(0, .02f), new(.42f, 0), new(.58f, .12f), new(.55f, .26f), new(.3f, .55f), new(.18f, .6f)], sides: 16);
        s.Lathe(Pine, new(0, .75f, 0), [new(0, .02f), new(.32f, 0), new(.45f, .11f), new(.42f, .23f), new(.22f, .5f), new(.1f, .55f)], sides: 16);
        s.Lathe(Pine, new(0, 1.18f, 0), [new(0, .02f), new(.2f, 0), new(.32f, .1f), new(.29f, .22f), new(.1f, .62f), new(0, .7f)], sides: 14);
        return s.Bake();
    }

    public static Shapes Bushes()
    {
        var s = new Shapes();
        s.Ball(Bush, new(0, .18f, 0), new Vector3(.3f, .29f, .3f), default, 12);
        s.Ball(Bush, new(.14f, .1f, -.24f), new Vector3(.22f, .2f, .22f));
        s.Ball(Bush, new(.12f, .1f, .22f), new Vector3(.2f, .19f, .2f));
        s.Ball(Bush, new(-.2f, .1f, .1f), new Vector3(.24f, .22f, .24f));
        return s.Bake();
    }

    public static Shapes Rock()
    {
        var s = new Shapes();
        s.Block(Stone, new(0, -.05f, 0), [new(.36f, .1f), new(.2f, .33f), new(-.2f, .3f), new(-.38f, 0), new(-.15f, -.3f), new(.25f, -.28f)], .48f, .07f, new(6, 0, 8), top: .62f);
        s.Block(Stone, new(.22f, -.05f, -.26f), [new(.2f, .1f), new(0, .2f), new(-.2f, .06f), new(-.1f, -.18f), new(.14f, -.16f)], .27f, .05f, new(-8, 30, 0), top: .65f);
        return s.Bake();
    }

    public static Shapes Tuft()
    {
        var s = new Shapes();
        for (int i = 0; i < 4; i++)
            s.Leaf(Grass.Lit(.93f + .04f * i) with { Sway = 1 }, default, Around(i, 3.3f) * .14f + new Vector3(0, .14f + i % 2 * .06f, 0), .1f, .02f, 2);
        return s;
    }

    public static Shapes Flowers()
    {
        var s = new Shapes();
        Paint[] petals = [Cream, Gold, Pink];
        for (int i = 0; i < 3; i++)
        {
            var at = Around(i, 3) * .14f;
            s.Leaf(Stalk, at, at * 1.9f + new Vector3(0, .08f, 0), .08f, .03f, 2);
            s.Ball(petals[i], at + new Vector3(0, .13f, 0), new Vector3(.07f, .035f, .07f), new(10, 0, -15), 6);
            s.Ball(i == 1 ? Cream : Gold, at + new Vector3(.01f, .16f, 0), .028f, 4);
        }
        return s;
    }

    public static Shapes Pebbles()
    {
        var s = new Shapes();
        for (int i = 0; i < 3; i++)
            s.Ball(Stone, new(i * .17f - .17f, 0, i % 2 * .14f), new Vector3(.09f, .045f, .07f) * (1 - i * .2f), new(0, i * 50, 0), 8);
        return s;
    }

    public static Shapes HayBale()
    {
        var s = new Shapes();
        s.Box(Straw, new(0, 0, 0), new(.64f, .4f, .44f), .07f, steps: 2);
        foreach (float x in new[] { -.15f, .15f }) s.Box(Bark, new(x, -.01f, 0), new(.035f, .425f, .465f), .015f);
        for (int i = 0; i < 14; i++)
        {
            var at = new Vector3(i * .045f - .3f, i % 3 == 0 ? .4f : .1f + i % 5 * .06f, i % 3 == 0 ? i % 4 * .1f - .15f : -.21f);
            s.Leaf(Straw.Lit(1.05f), at, at + new Vector3(.12f - i % 2 * .2f, .05f, i % 3 == 0 ? .05f : -.05f), .035f, 0, 2);
        }
        return s.Bake(.4f);
    }

    public static Shapes Stump()
    {
        var s = new Shapes();
        s.Lathe(Bark, default, [new(0, 0), new(.36f, 0), new(.27f, .12f), new(.25f, .38f), new(0, .38f)], .03f);
        s.Cylinder(Plank, new(0, .34f, 0), .21f, .06f, .015f);
        s.Cylinder(Tan, new(0, .36f, 0), .13f, .05f, .01f);
        s.Cylinder(Plank, new(0, .37f, 0), .07f, .05f, .01f, sides: 8);
        s.Tube(Bark, .07f, .05f, [new(.1f, .16f, -.1f), new(.28f, .3f, -.28f)], 6);
        return s.Bake();
    }

    // ---- Garden beds ----

    /// <summary>One tile of soil. Stage 0 is empty, 1 sprouting, 2 half grown, 3 ripe.</summary>
    public static Shapes Bed(Crop crop, int stage)
    {
        var s = new Shapes { OneShadow = true };
        s.Box(Soil, new(0, -.1f, 0), new(.94f, .19f, .94f), .07f);
        foreach (float row in new[] { -.22f, .22f })
        {
            s.Box(Soil.Lit(1.08f), new(0, .02f, row), new(.84f, .16f, .38f), .1f, steps: 2);
            if (stage == 0) continue;
            int plants = crop is Crop.Wheat or Crop.Carrot ? 3 : 2;
            for (int i = 0; i < plants; i++)
            {
                float x = (i - (plants - 1) / 2f) * .72f / plants;
                s.Add(stage == 1 ? Sprout() : Plant(crop, stage == 3), new(x, .17f, row), i * 100 + row * 300);
            }
        }
        return s.Bake(.35f);
    }

    static Shapes Sprout()
    {
        var s = new Shapes();
        s.Leaf(Stalk, default, new(.13f, .12f, .03f), .09f);
        s.Leaf(Stalk, default, new(-.12f, .14f, -.03f), .09f);
        return s;
    }

    static Shapes Plant(Crop crop, bool ripe) => crop switch
    {
        Crop.Wheat => Wheat(ripe),
        Crop.Carrot => Carrots(ripe),
        Crop.Tomato => Tomatoes(ripe),
        _ => Corn(ripe),
    };

    static Shapes Wheat(bool ripe)
    {
        var s = new Shapes();
        float height = ripe ? .44f : .32f;
        for (int i = 0; i < 4; i++)
        {
            var way = Around(i, 3.7f) * (.05f + .025f * i);
            var tip = way * 1.4f + new Vector3(0, height - .03f * i, 0);
            s.Leaf(ripe ? Ripe : Stalk, way * .3f, tip + new Vector3(0, .12f, 0), .07f, 0, 2);
            if (ripe) s.Ball(Ripe, tip, new Vector3(.052f, .125f, .052f), new(way.Z * 200, 0, way.X * -200), 6);
        }
        return s;
    }

    static Shapes Carrots(bool ripe)
    {
        var s = new Shapes();
        float size = ripe ? 1 : .65f;
        if (ripe) s.Ball(Paint.Carrot, new(0, .01f, 0), new Vector3(.125f, .12f, .125f));
        for (int i = 0; i < 6; i++)
        {
            var way = i == 0 ? new(0, .36f, 0) : Around(i, 5) * .17f + new Vector3(0, .27f, 0);
            s.Leaf(Stalk, new(0, .08f * size, 0), way * size, .12f * size, .04f);
        }
        return s;
    }

    static Shapes Tomatoes(bool ripe)
    {
        var s = new Shapes();
        float size = ripe ? 1 : .7f;
        s.Tube(Plank, .022f, .022f, [new(0, 0, 0), new(0, .6f * size, 0)], 5);
        s.Ball(Stalk, new Vector3(0, .22f, 0) * size, new Vector3(.14f, .21f, .14f) * size, default, 6);
        for (int i = 0; i < 6; i++)
        {
            var way = Around(i, 2.6f);
            float height = .16f + .06f * i;
            s.Leaf(Stalk, new Vector3(0, height, 0) * size, (way * (.3f - .02f * i) + new Vector3(0, height, 0)) * size, .2f * size, .07f * size);
        }
        if (ripe)
            for (int i = 0; i < 3; i++)
                s.Ball(Tomato, Around(i - .5f, 4) * .16f + new Vector3(0, .11f + i % 2 * .2f, 0), .095f, 8);
        return s;
    }

    static Shapes Corn(bool ripe)
    {
        var s = new Shapes();
        float height = ripe ? .85f : .5f;
        s.Tube(Stalk, .04f, .025f, [new(0, 0, 0), new(0, height, 0)], 5);
        for (int i = 0; i < 5; i++)
        {
            var way = Around(i, 2.6f) * (ripe ? .3f : .22f);
            s.Leaf(Stalk, new(0, height * (.1f + .17f * i), 0), way + new Vector3(0, height * (.2f + .2f * i), 0), .14f, .12f);
        }
        if (!ripe) return s;
        foreach (int side in new[] { -1, 1 })
        {
            var at = new Vector3(.07f, .47f + .08f * side, .08f * side);
            s.Ball(Ripe, at + new Vector3(.02f, .08f, .02f * side), new Vector3(.065f, .16f, .065f), new(side * 14, 0, -14), 8);
            s.Ball(Stalk, at - new Vector3(0, .03f, 0), new Vector3(.08f, .1f, .08f), new(side * 14, 0, -14), 6);
        }
        s.Leaf(Ripe, new(0, height - .05f, 0), new(.03f, height + .17f, 0), .07f, 0, 2);
        return s;
    }

    // ---- Animals ----

    public static Shapes Cow()
    {
        var s = new Shapes();
        s.Box(Wool, new(-.05f, .22f, 0), new(.84f, .5f, .5f), .2f, steps: 2);
        s.Ball(Patch, new(-.22f, .62f, -.13f), new Vector3(.19f, .13f, .15f), default, 12);
        s.Ball(Patch, new(.1f, .47f, -.18f), new Vector3(.13f, .13f, .09f));
        s.Ball(Patch, new(.02f, .6f, .16f), new Vector3(.16f, .15f, .12f), default, 8);
        s.Ball(Pink, new(-.18f, .23f, 0), new Vector3(.12f, .08f, .11f), default, 8);
        foreach (int side in new[] { -1, 1 })
        {
            foreach (float x in new[] { -.3f, .2f })
            {
                s.Tube(Wool, .09f, .08f, [new(x, .32f, side * .14f), new(x, .1f, side * .14f)]);
                s.Cylinder(Patch, new(x, 0, side * .14f), .09f, .08f, .02f, sides: 8);
            }
            s.Ball(Patch, new(.38f, .8f, side * .22f), new Vector3(.05f, .05f, .1f), new(side * -15, 0, 0), 8);
            s.Tube(Cream, .035f, .02f, [new(.42f, .88f, side * .09f), new(.44f, .98f, side * .12f)], 6);
            s.Ball(Eye, new(.575f, .75f, side * .09f), new Vector3(.025f, .04f, .03f), default, 6);
            s.Ball(Comb, new(.695f, .63f, side * .05f), .02f, 4);
        }
        s.Box(Wool, new(.42f, .53f, 0), new(.33f, .36f, .34f), .14f, steps: 2);
        s.Ball(Pink, new(.58f, .6f, 0), new Vector3(.125f, .1f, .145f), default, 12);
        s.Tube(Wool, .025f, .02f, [new(-.45f, .62f, 0), new(-.54f, .5f, 0), new(-.53f, .34f, 0)], 5);
        s.Ball(Patch, new(-.53f, .3f, 0), new Vector3(.04f, .07f, .04f), default, 6);
        return s.Bake(.4f);
    }

    public static Shapes Sheep()
    {
        var s = new Shapes { OneShadow = true };
        s.Ball(Wool, new(-.04f, .4f, 0), new Vector3(.32f, .23f, .24f));
        for (int i = 0; i < 9; i++) s.Ball(Wool, Around(i, 9) * new Vector3(.24f, 0, .17f) + new Vector3(-.04f, .4f + .05f * (i % 2), 0), .14f);
        s.Ball(Wool, new(.04f, .56f, 0), .15f, 8);
        s.Ball(Wool, new(-.16f, .55f, 0), .14f, 8);
        s.Ball(Tan, new(.36f, .54f, 0), new Vector3(.13f, .14f, .11f), new(0, 0, -25));
        s.Ball(Wool, new(.3f, .67f, 0), new Vector3(.11f, .08f, .11f), default, 8);
        foreach (int side in new[] { -1, 1 })
        {
            foreach (float x in new[] { -.2f, .14f }) s.Tube(Tan, .05f, .045f, [new(x, .25f, side * .11f), new(x, .045f, side * .11f)], 6);
            s.Ball(Tan, new(.29f, .57f, side * .14f), new Vector3(.04f, .035f, .08f), new(side * 25, 0, 0), 6);
            s.Ball(Eye, new(.45f, .58f, side * .065f), .025f, 6);
        }
        return s.Bake(.4f);
    }

    public static Shapes Chicken()
    {
        var s = new Shapes();
        s.Ball(Wool, new(-.02f, .2f, 0), new Vector3(.18f, .14f, .14f));
        s.Ball(Wool, new(-.16f, .29f, 0), new Vector3(.07f, .1f, .06f), new(0, 0, 35), 8);
        s.Ball(Wool, new(.09f, .34f, 0), new Vector3(.09f, .13f, .09f));
        for (int i = 0; i < 3; i++) s.Ball(Comb, new(.13f - i * .05f, .48f - i * .015f, 0), new Vector3(.035f, .045f, .025f), default, 6);
        s.Cylinder(Beak, new(.16f, .37f, 0), .04f, .08f, .01f, .01f, new(0, 0, -90), 6);
        s.Ball(Comb, new(.18f, .31f, 0), new Vector3(.02f, .035f, .02f), default, 6);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Wool, new(-.03f, .21f, side * .12f), new Vector3(.11f, .08f, .05f), new(0, 0, 15), 8);
            s.Ball(Eye, new(.15f, .39f, side * .06f), .017f, 6);
            s.Tube(Beak, .015f, .015f, [new(0, .1f, side * .05f), new(0, .02f, side * .05f), new(.05f, .01f, side * .05f)], 5);
        }
        return s.Bake(.3f);
    }

    public static Shapes Dog()
    {
        var s = new Shapes();
        s.Box(Tan, new(-.03f, .14f, 0), new(.42f, .22f, .21f), .1f, steps: 2);
        s.Ball(Tan, new(.22f, .46f, 0), new Vector3(.14f, .13f, .14f));
        s.Ball(Cream, new(.33f, .42f, 0), new Vector3(.08f, .065f, .075f), default, 8);
        s.Ball(Eye, new(.41f, .445f, 0), .025f, 6);
        s.Lathe(Comb, new(.15f, .3f, 0), [new(.085f, 0), new(.1f, .02f), new(.085f, .05f)], .01f, new(0, 0, -30), 10);
        s.Tube(Tan, .04f, .025f, [new(-.22f, .3f, 0), new(-.31f, .38f, 0), new(-.3f, .48f, 0)], 6);
        foreach (int side in new[] { -1, 1 })
        {
            foreach (float x in new[] { -.16f, .11f }) s.Tube(side == 1 ? Tan : Tan.Lit(.95f), .05f, .045f, [new(x, .2f, side * .07f), new(x, .045f, side * .07f)], 6);
            s.Ball(Bark, new(.19f, .46f, side * .145f), new Vector3(.055f, .1f, .035f), new(side * -12, 0, 0), 8);
            s.Ball(Eye, new(.335f, .5f, side * .06f), .022f, 6);
        }
        return s.Bake(.3f);
    }

    // ---- The farmer: every part has its joint at (0, 0, 0); see Farmer.cs for how they are put together ----

    public static Shapes FarmerHead()
    {
        var s = new Shapes();
        s.Box(Skin, new(0, -.02f, 0), new(.3f, .3f, .32f), .13f, steps: 3);
        s.Ball(Skin.Lit(.95f), new(.16f, .1f, 0), .032f, 8);
        s.Tube(Bark, .01f, .01f, [new(.146f, .05f, -.035f), new(.153f, .036f, 0), new(.146f, .05f, .035f)], 4);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Skin.Lit(.95f), new(0, .12f, side * .16f), .04f, 6);
            s.Ball(Eye, new(.145f, .15f, side * .07f), new Vector3(.016f, .028f, .02f), default, 6);
        }
        s.Ball(Bark, new(-.06f, .14f, 0), new Vector3(.13f, .13f, .165f), default, 8);
        s.Lathe(Felt, new(0, .21f, 0), [new(0, 0), new(.2f, .0f), new(.29f, .02f), new(.2f, .04f), new(.16f, .06f), new(.14f, .15f), new(0, .18f)], .03f, sides: 18);
        s.Cylinder(Comb, new(0, .25f, 0), .165f, .04f, .01f);
        return s.Bake(.2f, false);
    }

    public static Shapes FarmerBody()
    {
        var s = new Shapes();
        s.Box(Shirt, new(0, .1f, 0), new(.24f, .27f, .32f), .1f, steps: 2);
        s.Box(Denim, new(0, -.06f, 0), new(.27f, .26f, .33f), .1f, steps: 2);
        s.Box(Denim, new(.1f, .14f, 0), new(.06f, .14f, .2f), .02f);
        s.Box(Denim.Lit(1.15f), new(.125f, .05f, 0), new(.04f, .09f, .15f), .015f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(Denim, .022f, .022f, [new(.125f, .26f, side * .08f), new(.08f, .36f, side * .09f), new(-.08f, .36f, side * .09f), new(-.12f, .2f, side * .06f)], 5);
            s.Ball(Gold, new(.135f, .255f, side * .075f), .018f, 6);
        }
        return s.Bake(.2f, false);
    }

    public static Shapes FarmerArm()
    {
        var s = new Shapes();
        s.Tube(Shirt, .06f, .055f, [new(0, 0, 0), new(.01f, -.15f, 0)]);
        s.Ball(Skin, new(.015f, -.22f, 0), .055f, 8);
        return s.Bake(.2f, false);
    }

    public static Shapes FarmerLeg()
    {
        var s = new Shapes();
        s.Tube(Denim, .075f, .07f, [new(0, 0, 0), new(0, -.18f, 0)]);
        s.Box(Bark, new(.025f, -.31f, 0), new(.19f, .11f, .13f), .05f);
        return s.Bake(.2f, false);
    }

    // ---- Parts used above ----

    static Shapes Window(bool flowers = false)
    {
        var s = new Shapes();
        s.Box(Cream, new(0, 0, 0), new(.12f, .54f, .5f), .03f);
        s.Box(Glass, new(.04f, .06f, 0), new(.08f, .42f, .38f), 0);
        s.Box(Cream, new(.05f, .06f, 0), new(.08f, .42f, .04f), 0);
        s.Box(Plank, new(.08f, -.08f, 0), new(.2f, .12f, .58f), .03f);
        if (!flowers) return s;
        s.Box(Bush, new(.09f, .01f, 0), new(.14f, .08f, .5f), 0);
        for (int i = 0; i < 3; i++) s.Ball(i == 1 ? Gold : Comb, new(.11f, .09f, i * .16f - .16f), .07f, 6);
        return s;
    }

    /// <summary>Rows of overlapping shingles between two (z, y) points, from the eaves up to the ridge.</summary>
    static void Shingles(Shapes s, Paint paint, Vector2 eaves, Vector2 ridge, float length, int rows)
    {
        var slope = ridge - eaves;
        float lean = MathF.Atan2(slope.Y, MathF.Abs(slope.X)) * 180 / MathF.PI - 5;
        for (int row = 0; row < rows; row++)
        {
            var middle = eaves + slope * ((row + .5f) / rows);
            s.Box(paint.Lit(row % 2 == 0 ? 1 : 1.04f), new(0, middle.Y - .04f, middle.X), new(length, .12f, slope.Length() / rows + .1f), .045f,
                new(eaves.X < 0 ? -lean : lean, 0, 0));
        }
    }
}
