/*
 * Builds small goods for icons: Models pairs each path with a builder, and all three results pass
 * through Alone, which holds their shared bake settings.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>Goods as things of their own, for their icons.</summary>
static class Goods
{
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("goods/flour", Flour),
        ("goods/sack", () => Alone(Buildings.Sack())),
        ("goods/wool", WoolBall),
    ];

    static Shapes Alone(Shapes shapes) => shapes.Bake(.3f, false);

    static Shapes Flour()
    {
        var s = new Shapes();
        s.Box(Cream, default, new(.3f, .46f, .4f), .11f, steps: 2);
        s.Box(Cream.Lit(.96f), new(0, .41f, 0), new(.12f, .13f, .36f), .04f, steps: 2);
        s.Ball(Gold, new(.14f, .24f, 0), new Vector3(.03f, .1f, .1f));
        // Three grains climb by .04 and fan out at -25, 0 and 25 degrees, just at the face of the
        // gold ball.
        for (int i = 0; i < 3; i++) s.Ball(Caramel, new(.168f, .2f + i * .04f, (i - 1) * .035f), new Vector3(.012f, .035f, .018f), new((i - 1) * 25, 0, 0), 8);
        return Alone(s);
    }

    static Shapes WoolBall()
    {
        var s = new Shapes();
        s.Ball(Wool, new(0, .28f, 0), .27f, 16);
        // Steps of 2.4 radians keep the tufts from lining up while they climb; normalizing puts
        // each .2 from the middle, so they bulge out of the core.
        for (int i = 0; i < 9; i++) s.Ball(Wool.Lit(.97f + i % 2 * .03f), Vector3.Normalize(new(MathF.Cos(i * 2.4f), i * .22f - .7f, MathF.Sin(i * 2.4f))) * .2f + new Vector3(0, .28f, 0), .135f);
        return Alone(s);
    }
}
