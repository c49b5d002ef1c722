using System.Numerics;
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>Great decorations to save for: a rose pavilion, a clock of flowers, a balloon at anchor, a lighthouse for the garden.</summary>
static class Wonders
{
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models()
    {
        foreach (var (name, make) in new (string, Func<Shapes>)[] { ("pavilion", Pavilion), ("flower_clock", FlowerClock), ("anchored_balloon", Balloon), ("garden_lighthouse", Lighthouse) })
            yield return ($"decor/{name}/{name}_1", make);
    }

    static Shapes Pavilion()
    {
        var s = new Shapes();
        s.Cylinder(Stone.Lit(1.04f), new(0, -.04f, 0), .96f, .15f, .04f, sides: 16);
        for (int i = 0; i < 6; i++)
        {
            Vector3 foot = Around(i, 6) * .82f + new Vector3(0, .1f, 0), next = Around(i + 1, 6) * .82f + new Vector3(0, .1f, 0), up = new(0, 1.25f, 0);
            s.Tube(Cream, .05f, .045f, [foot, foot + up]);
            if (i > 0)
                foreach (float high in new[] { .2f, .42f }) s.Tube(Cream, .026f, .026f, [foot + up * high, next + up * high], 6);
            // The roses climb as they like.
            for (int j = 0; j < 7; j++)
            {
                var at = foot + up * (.12f + j * .13f) + Around(j * 2 + i, 7) * .075f;
                s.Leaf(Stalk, at, at + Around(j * 2 + i, 7) * .12f + new Vector3(0, .05f, 0), .07f, .02f, 2);
                s.Ball(j % 3 == 0 ? Cream : j % 3 == 1 ? Comb : Petal, at + Around(j * 2 + i, 7) * .04f, .07f, 8);
            }
        }
        s.Lathe(Cornflower, new(0, 1.33f, 0), [new(0, 0), new(1.02f, 0), new(1.04f, .07f), new(.6f, .4f), new(.24f, .6f), new(0, .68f)], .04f, sides: 12);
        s.Ball(Gold, new(0, 2.05f, 0), .075f);
        return s.Bake();
    }

    static Shapes FlowerClock()
    {
        Paint[] petals = [Comb, Gold, Violet, Petal, Cornflower, Cream];
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.04f, 0), [new(0, 0), new(.94f, 0), new(.95f, .2f), new(.84f, .24f), new(.8f, .16f), new(0, .16f)], .04f, sides: 20);
        s.Cylinder(Stalk with { Sway = 0 }, new(0, .06f, 0), .8f, .1f, .03f, sides: 20);
        for (int ring = 0; ring < 2; ring++)
            for (int i = 0; i < 24; i++)
            {
                bool isHour = i % 2 == 0 && ring == 0;
                var at = Around(i + ring * .5f, 24) * (.69f - ring * .17f) + new Vector3(0, .18f, 0);
                float size = isHour ? .1f : .07f;
                s.Ball(isHour ? Cream : petals[(i / 4 + ring) % 5], at, new Vector3(size, size * .55f, size), default, 8);
                if (isHour) s.Ball(Gold, at + new Vector3(0, .05f, 0), .042f, 6);
            }
        foreach (var (name, length, wide) in new[] { ("hour", .3f, .06f), ("minute", .48f, .045f) })
        {
            s.Part(name, new(0, .3f, 0));
            s.Tube(Gold, wide, wide * .6f, [new(0, name == "hour" ? .27f : .33f, 0), name == "hour" ? new(-length, .27f, 0) : new(length * .5f, .33f, length * .86f)], 6);
        }
        s.On("body");
        s.Cylinder(Gold, new(0, .16f, 0), .07f, .22f, .03f, sides: 10);
        s.Clip("idle", 60, (pose, time) =>
        {
            pose.Turn("minute", y: 360 * time);
            pose.Turn("hour", y: 30 + 360 * MathF.Floor(time * 12) / 12);
        });
        return s.Bake();
    }

    static Shapes Balloon()
    {
        var s = new Shapes();
        s.Cylinder(Bark with { Sway = 0 }, new(.62f, -.04f, .5f), .06f, .3f, .02f, sides: 8);
        s.Part("balloon", new(0, .1f, 0));
        s.Box(Plank, new(0, .06f, 0), new(.46f, .3f, .46f), .05f);
        s.Box(Gold, new(0, .33f, 0), new(.5f, .06f, .5f), .03f);
        var middle = new Vector3(0, 1.7f, 0);
        const float wide = .72f;
        s.Ball(Cream, middle, new Vector3(wide, wide * 1.08f, wide));
        for (int i = 0; i < 8; i++)
        {
            var way = Around(i, 8);
            Vector3 On(float angle) => middle + way * (wide * MathF.Cos(angle)) + new Vector3(0, wide * 1.08f * MathF.Sin(angle), 0);
            s.Tube(i % 2 == 0 ? Comb : Cornflower, .1f, .1f, [On(-1.25f), On(-.8f), On(-.4f), On(0), On(.4f), On(.8f), On(1.25f)], 6);
            if (i % 2 == 0) s.Tube(Bark with { Sway = 0 }, .012f, .012f, [Around(i / 2 + .5f, 4) * .3f + new Vector3(0, .36f, 0), On(-.7f)], 4);
        }
        s.Tube(Cream, .012f, .012f, [new(.2f, .2f, .2f), new(.62f, .24f, .5f)], 4);
        s.Clip("idle", 5, (pose, time) =>
        {
            pose.Move("balloon", y: .05f + .05f * Pose.Wave(time));
            pose.Turn("balloon", x: 2 * Pose.Wave(time, shift: .2f), z: 2 * Pose.Wave(time, 2));
        });
        return s.Bake();
    }

    static Shapes Lighthouse()
    {
        var s = new Shapes();
        for (int i = 0; i < 11; i++) s.Ball(Stone.Lit(.92f + i % 4 * .04f), Around(i, 11) * .72f + new Vector3(0, .03f, 0), new Vector3(.22f, .14f + i % 3 * .04f, .2f), new(0, i * 33, 0));
        s.Cylinder(Stone, new(0, -.04f, 0), .66f, .2f, .05f, .6f, sides: 16);
        for (int i = 0; i < 5; i++) s.Cylinder(i % 2 == 0 ? Cream : Comb, new(0, .14f + i * .3f, 0), .48f - i * .045f, .31f, .015f, .48f - (i + 1) * .045f, sides: 16);
        s.Box(Plank, new(0, .14f, -.45f), new(.2f, .34f, .08f), .04f);
        s.Cylinder(Stone, new(0, 1.64f, 0), .36f, .07f, .02f, sides: 16);
        for (int i = 0; i < 8; i++) s.Tube(Cream, .015f, .015f, [Around(i, 8) * .33f + new Vector3(0, 1.7f, 0), Around(i, 8) * .33f + new Vector3(0, 1.86f, 0)], 4);
        for (int i = 0; i < 6; i++) s.Tube(Stone, .018f, .018f, [Around(i, 6) * .2f + new Vector3(0, 1.7f, 0), Around(i, 6) * .2f + new Vector3(0, 1.99f, 0)], 4);
        s.Part("light", new(0, 1.84f, 0));
        s.Ball(Gold with { Shine = 1 }, new(0, 1.84f, 0), .155f);
        s.On("body");
        s.Lathe(Comb, new(0, 1.97f, 0), [new(0, 0), new(.27f, 0), new(.2f, .14f), new(0, .24f)], .03f, sides: 14);
        s.Ball(Gold, new(0, 2.24f, 0), .045f);
        // Three short, one long.
        s.Clip("idle", 6, (pose, time) => pose.Scale("light", 1 + .35f * (Pose.Bump(time, 0, .08f) + Pose.Bump(time, .12f, .2f) + Pose.Bump(time, .24f, .32f) + Pose.Bump(time, .4f, .7f))));
        return s.Bake();
    }
}
