using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>Harvests and materials as things of their own: they make the icons of items, and lie about on the farm.</summary>
static class Goods
{
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("goods/wheat_sheaf", Sheaf),
        ("goods/pumpkin_fruit", () => Alone(Crops.Gourd(PumpkinOrange))),
        ("goods/flour", Flour),
        ("goods/feed", Feed),
        ("goods/plank", Planks),
        ("goods/wood", Wood),
        ("goods/stone_block", Blocks),
        ("goods/wool", WoolBall),
        ("goods/nails", Nails),
        ("goods/rope", Rope),
        ("goods/glass", GlassPanes),
        ("goods/brick", Bricks),
    ];

    static Shapes Alone(Shapes shapes) => shapes.Bake(.3f, false);

    static Shapes Sheaf()
    {
        var s = new Shapes();
        for (int i = 0; i < 19; i++)
        {
            var way = Around(i * 2.4f, 6.28f) * .046f * MathF.Sqrt(i);
            s.Tube(Ripe.Lit(.92f + i % 3 * .04f), .022f, .02f, [way * 1.3f, way * .55f + new Vector3(0, .35f, 0), way * 1.5f + new Vector3(0, .68f, 0)], 5);
            var ear = new Shapes();
            for (int grain = 0; grain < 9; grain++)
                ear.Ball(Ripe.Lit(.97f + grain % 3 * .05f), Around(grain * 1.5f, 3) * (.05f - .004f * grain) + new Vector3(0, .034f * grain, 0), new Vector3(.043f, .062f, .043f) * (1 - grain * .035f), default, 8);
            s.Add(ear, way * 1.5f + new Vector3(0, .68f - .008f * i, 0), roll: way.Z * 160, tilt: way.X * -160);
        }
        s.Lathe(Comb, new(0, .31f, 0), [new(.1f, 0), new(.15f, .01f), new(.15f, .08f), new(.1f, .09f)], .02f, sides: 14);
        s.Ball(Comb.Lit(1.1f), new(.13f, .36f, -.07f), .05f);
        return Alone(s);
    }

    static Shapes Flour()
    {
        var s = new Shapes();
        s.Box(Cream, default, new(.3f, .46f, .4f), .11f, steps: 2);
        s.Box(Cream.Lit(.96f), new(0, .41f, 0), new(.12f, .13f, .36f), .04f, steps: 2);
        s.Ball(Gold, new(.14f, .24f, 0), new Vector3(.03f, .1f, .1f));
        for (int i = 0; i < 3; i++) s.Ball(Caramel, new(.168f, .2f + i * .04f, (i - 1) * .035f), new Vector3(.012f, .035f, .018f), new((i - 1) * 25, 0, 0), 8);
        return Alone(s);
    }

    static Shapes Feed()
    {
        var s = new Shapes();
        s.Lathe(Comb, default, [new(0, 0), new(.24f, 0), new(.31f, .24f), new(.34f, .25f), new(.34f, .31f), new(.27f, .32f), new(0, .27f)], .03f, sides: 16);
        s.Ball(Gold with { Shine = .2f }, new(0, .28f, 0), new Vector3(.27f, .13f, .27f));
        for (int i = 0; i < 16; i++)
        {
            var at = Around(i * 2.4f, 6.28f) * .058f * MathF.Sqrt(i);
            s.Ball(i % 3 == 0 ? Caramel : Ripe.Lit(1 + i % 2 * .08f), at + new Vector3(0, .42f - at.LengthSquared() * 1.6f, 0), new Vector3(.05f, .035f, .035f), new(0, i * 70, 0), 8);
        }
        return Alone(s);
    }

    static Shapes Planks()
    {
        var s = new Shapes();
        for (int i = 0; i < 4; i++) s.Box(Plank.Lit(.92f + i * 3 % 4 * .045f), new(i * .02f, i / 2 * .115f, (i % 2 - .5f) * .29f), new(.95f, .11f, .27f), .03f, new(0, i * 4 - 6, 0));
        s.Box(Plank.Lit(1.05f), new(.02f, .23f, 0), new(.95f, .11f, .27f), .03f, new(0, 28, 0));
        return Alone(s);
    }

    static Shapes Wood()
    {
        var s = new Shapes();
        foreach (var (y, z) in new[] { (.13f, -.14f), (.13f, .14f), (.36f, 0f) })
        {
            s.Cylinder(Bark, new(-.4f, y, z), .14f, .76f, .03f, turn: new(0, 0, -90), sides: 14);
            s.Cylinder(Plank, new(.34f, y, z), .115f, .045f, .012f, turn: new(0, 0, -90), sides: 14);
            s.Cylinder(Tan, new(.35f, y, z), .06f, .045f, .01f, turn: new(0, 0, -90), sides: 10);
        }
        return Alone(s);
    }

    static Shapes Blocks()
    {
        var s = new Shapes();
        foreach (var (x, y, z, turn) in new[] { (0f, 0f, -.2f, 5f), (.02f, 0, .21f, -4), (0, .25f, 0, 12) }) s.Box(Stone.Lit(.96f + y * .2f), new(x, y, z), new(.4f, .26f, .38f), .06f, new(0, turn, 0), 2);
        return Alone(s);
    }

    static Shapes WoolBall()
    {
        var s = new Shapes();
        s.Ball(Wool, new(0, .28f, 0), .27f, 16);
        for (int i = 0; i < 9; i++) s.Ball(Wool.Lit(.97f + i % 2 * .03f), Vector3.Normalize(new(MathF.Cos(i * 2.4f), i * .22f - .7f, MathF.Sin(i * 2.4f))) * .2f + new Vector3(0, .28f, 0), .135f);
        return Alone(s);
    }

    static Shapes Nails()
    {
        var s = new Shapes();
        for (int i = 0; i < 5; i++)
        {
            var foot = new Vector3(.1f * i - .2f, .03f + i % 2 * .05f, .05f * (i % 3) - .25f);
            var head = foot + new Vector3(.08f - .05f * i, .1f, .48f);
            s.Tube(Metal, .018f, .026f, [foot, head], 6);
            s.Ball(Metal.Lit(1.06f), head, new Vector3(.06f, .06f, .022f), new(-12, 0, 0));
        }
        return Alone(s);
    }

    static Shapes Rope()
    {
        var s = new Shapes();
        for (int i = 0; i < 3; i++) s.Lathe(Straw.Lit(.93f + i * .05f), new(0, i * .1f, 0), [new(.17f, 0), new(.3f, .02f), new(.31f, .06f), new(.29f, .1f), new(.17f, .12f)], .05f, new(0, i * 30, i * 2 - 2), 18);
        s.Tube(Straw, .05f, .045f, [new(.27f, .27f, 0), new(.38f, .2f, -.1f), new(.4f, .06f, -.2f), new(.32f, .04f, -.32f)], 8);
        return Alone(s);
    }

    static Shapes GlassPanes()
    {
        var s = new Shapes();
        for (int i = 0; i < 3; i++) s.Box(Glass.Lit(.92f + i * .06f), new(i * .12f - .12f, 0, i * .05f - .05f), new(.05f, .58f, .5f), .02f, new(0, 0, 9));
        foreach (float z in new[] { -.1f, .07f }) s.Tube(Cream, .012f, .012f, [new(.11f, .2f, z - .08f), new(.08f, .44f, z + .1f)], 4);
        return Alone(s);
    }

    static Shapes Bricks()
    {
        var s = new Shapes();
        foreach (var (x, y, z, turn) in new[] { (0f, 0f, -.17f, 3f), (0, 0, .17f, -5), (.01f, .17f, 0, 24) }) s.Box(Brick.Lit(.97f + y * .4f), new(x, y, z), new(.58f, .17f, .3f), .04f, new(0, turn, 0), 2);
        return Alone(s);
    }
}
