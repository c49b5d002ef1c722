using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>What the village puts up when there is money left: a roll on a pedestal, a gate for the moon, and the planets as Ambrose teaches them.</summary>
static class Monuments
{
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() => new (string Name, Func<Shapes> Make)[] { ("golden_roll", Roll), ("moon_gate", Gate), ("planets", Planets) }
        .Select(it => ($"decor/{it.Name}/{it.Name}_1", it.Make));

    static Shapes Pedestal(float width)
    {
        var s = new Shapes();
        s.Cylinder(Stone, new(0, -.04f, 0), width, .16f, .04f, sides: 16);
        s.Cylinder(Stone.Lit(1.05f), new(0, .1f, 0), width * .78f, .14f, .04f, sides: 16);
        return s;
    }

    static Shapes Roll()
    {
        var (s, gold) = (Pedestal(.84f), Gold with { Shine = 1 });
        s.Lathe(Cream, new(0, .22f, 0), [new(0, 0), new(.44f, 0), new(.32f, .14f), new(.3f, .5f), new(.5f, .64f), new(.5f, .72f), new(0, .72f)], .03f, sides: 14);
        for (int i = 0; i < 9; i++)
        {
            var at = Around(i, 9) * .56f + new Vector3(0, .24f, 0);
            s.Tube(Gold, .018f, .012f, [at, at + Around(i, 9) * .05f + new Vector3(0, .3f, 0)], 5);
            s.Ball(Gold, at + Around(i, 9) * .055f + new Vector3(0, .36f, 0), new Vector3(.045f, .1f, .045f), default, 8);
        }
        var roll = new Vector3(0, 1.2f, 0);
        s.Part("roll", roll);
        s.Ball(gold, roll, new Vector3(.52f, .3f, .38f));
        for (int i = -1; i <= 1; i++) s.Tube(Cream, .035f, .035f, [roll + new Vector3(i * .24f - .07f, .24f, -.17f), roll + new Vector3(i * .24f, .31f, 0), roll + new Vector3(i * .24f + .07f, .24f, .17f)], 6);
        s.Clip("idle", 12, (pose, time) => pose.Turn("roll", y: 360 * time));
        return s.Bake();
    }

    static Shapes Gate()
    {
        const int Steps = 26;
        var s = new Shapes();
        s.Box(Stone, new(0, -.04f, 0), new(1.7f, .18f, .8f), .05f);
        Vector3 middle = new(0, 1.05f, 0);
        Vector3 On(float step, float far) => middle + new Vector3(MathF.Sin(step * MathF.Tau / Steps), -MathF.Cos(step * MathF.Tau / Steps), 0) * far;
        for (int i = 0; i < Steps; i++)
        {
            s.Ball(Stone.Lit(.95f + i % 3 * .05f), On(i, .86f), new Vector3(.14f, .14f, .17f), new(0, 0, i * 360f / Steps), 8);
            if (i is < 4 or > Steps - 4) continue;
            foreach (float side in new[] { -.15f, .15f })
            {
                var at = On(i + side * 2, .9f) + new Vector3(0, 0, side);
                s.Leaf(Stalk, at, at + new Vector3(.06f, .08f, side * .5f), .08f, .02f, 2);
                s.Ball(i % 3 == 0 ? Cream : i % 3 == 1 ? Violet : Petal, at, .065f, 8);
            }
        }
        s.Part("moon", middle);
        s.Ball(Cream.Mix(Gold, .25f) with { Shine = 1 }, middle + new Vector3(0, .1f, 0), .3f);
        for (int i = 0; i < 3; i++) s.Ball(Gold, middle + new Vector3(-.09f + i * .1f, .03f + i % 2 * .17f, .26f), new Vector3(.05f, .05f, .03f), default, 8);
        s.Clip("idle", 9, (pose, time) =>
        {
            pose.Move("moon", y: .07f * Pose.Wave(time));
            pose.Turn("moon", y: 14 * Pose.Wave(time, 1, .25f));
        });
        return s.Bake();
    }

    static Shapes Planets()
    {
        Paint[] colours = [Comb, Cornflower, Violet, Stalk with { Sway = 0 }, PumpkinOrange];
        var s = Pedestal(.9f);
        Vector3 sun = new(0, 1.45f, 0);
        s.Lathe(Cream, new(0, .22f, 0), [new(0, 0), new(.3f, 0), new(.14f, .2f), new(.09f, 1.2f), new(0, 1.2f)], .03f, sides: 12);
        s.Ball(Gold with { Shine = 1 }, sun, .28f);
        for (int i = 0; i < 10; i++) s.Cylinder(Gold, sun + Around(i, 10) * .26f, .05f, .14f, .01f, .005f, new(0, i * 36, -90), 6);
        foreach (var (i, colour) in colours.Index())
        {
            float far = .42f + i * .13f, size = .1f + i % 3 * .03f;
            var at = sun + Around(i * 2, colours.Length) * far + new Vector3(0, -.42f + i * .17f, 0);
            s.Part($"planet{i}", sun);
            s.Tube(Gold, .018f, .014f, [new(0, at.Y, 0), at], 5);
            s.Ball(colour, at, size, 10);
            if (i == 3) s.Cylinder(Cream, at - new Vector3(0, .01f, 0), size * 1.7f, .02f, .005f, sides: 14);
        }
        s.Clip("idle", 30, (pose, time) =>
        {
            for (int i = 0; i < colours.Length; i++) pose.Turn($"planet{i}", y: 360 * time * (colours.Length - i));
        });
        return s.Bake();
    }
}
