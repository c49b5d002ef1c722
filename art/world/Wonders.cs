/*
 * Builds the shapes of the great decorations and lists them with their paths. Each builder starts
 * with empty Shapes, adds solids from the ground up, and ends with Bake; they share no state. What
 * is added goes to the body until Part opens a moving piece, and then to that piece until the next
 * Part or On, so the order of the lines decides what moves. A Clip then moves those pieces by
 * name; the pavilion alone has none and stands still.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>Great decorations to save for: a rose pavilion, a clock of flowers, a balloon at anchor, a lighthouse for the garden, snails on a carousel.</summary>
static class Wonders
{
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models()
    {
        // The name serves as both folder and file. Only the functions are handed out here, and a
        // shape is built when its function is called.
        foreach (var (name, make) in new (string, Func<Shapes>)[]
        {
            ("pavilion", Pavilion), ("flower_clock", FlowerClock), ("anchored_balloon", Balloon), ("garden_lighthouse", Lighthouse), ("snail_carousel", Carousel),
            ("teapot_fountain", Teapot), ("great_lark", Lark),
        })
            yield return ($"decor/{name}/{name}_1", make);
    }

    static Shapes Pavilion()
    {
        var s = new Shapes();
        s.Cylinder(Stone.Lit(1.04f), new(0, -.04f, 0), .96f, .15f, .04f, sides: 16);
        for (int i = 0; i < 6; i++)
        {
            // The side after the last post leads to Around(6, 6), which is the first post again,
            // so the ring closes.
            Vector3 foot = Around(i, 6) * .82f + new Vector3(0, .1f, 0), next = Around(i + 1, 6) * .82f + new Vector3(0, .1f, 0), up = new(0, 1.25f, 0);
            s.Tube(Cream, .05f, .045f, [foot, foot + up]);
            // The side from post 0 to post 1 gets no rails and stays open as the way in.
            if (i > 0)
                foreach (float high in new[] { .2f, .42f }) s.Tube(Cream, .026f, .026f, [foot + up * high, next + up * high], 6);
            // The roses climb as they like.
            for (int j = 0; j < 7; j++)
            {
                // Each rose goes two sevenths further round the post and .13 of its height further
                // up. Seven steps of two meet all seven directions once, and i begins each post
                // elsewhere.
                var at = foot + up * (.12f + j * .13f) + Around(j * 2 + i, 7) * .075f;
                s.Leaf(Stalk, at, at + Around(j * 2 + i, 7) * .12f + new Vector3(0, .05f, 0), .07f, .02f, 2);
                s.Ball(j % 3 == 0 ? Cream : j % 3 == 1 ? Comb : Petal, at + Around(j * 2 + i, 7) * .04f, .07f, 8);
            }
        }
        // The points are radius and height, from the axis out and back to it, which closes the
        // roof. It starts at 1.33, a little below the post tops at 1.35, so no gap shows.
        s.Lathe(Cornflower, new(0, 1.33f, 0), [new(0, 0), new(1.02f, 0), new(1.04f, .07f), new(.6f, .4f), new(.24f, .6f), new(0, .68f)], .04f, sides: 12);
        s.Ball(Gold, new(0, 2.05f, 0), .075f);
        return s.Bake();
    }

    static Shapes FlowerClock()
    {
        Paint[] petals = [Comb, Gold, Violet, Petal, Cornflower, Cream];
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.04f, 0), [new(0, 0), new(.94f, 0), new(.95f, .2f), new(.84f, .24f), new(.8f, .16f), new(0, .16f)], .04f, sides: 20);
        // The copy made by with holds still; the shared Stalk paint keeps its own Sway.
        s.Cylinder(Stalk with { Sway = 0 }, new(0, .06f, 0), .8f, .1f, .03f, sides: 20);
        for (int ring = 0; ring < 2; ring++)
            for (int i = 0; i < 24; i++)
            {
                // Every second flower of the outer ring marks an hour, which makes 12 of 24. The
                // inner ring is shifted by half a step and sits in the gaps.
                bool isHour = i % 2 == 0 && ring == 0;
                var at = Around(i + ring * .5f, 24) * (.69f - ring * .17f) + new Vector3(0, .18f, 0);
                float size = isHour ? .1f : .07f;
                // The colour changes after four flowers, and the inner ring is one colour ahead:
                // flower 9 is Violet outside and Petal inside. The % 5 keeps Cream for the hours.
                s.Ball(isHour ? Cream : petals[(i / 4 + ring) % 5], at, new Vector3(size, size * .55f, size), default, 8);
                if (isHour) s.Ball(Gold, at + new Vector3(0, .05f, 0), .042f, 6);
            }
        foreach (var (name, length, wide) in new[] { ("hour", .3f, .06f), ("minute", .48f, .045f) })
        {
            s.Part(name, new(0, .3f, 0));
            // The hour hand lies along -x. The minute hand lies 60 degrees from x towards z: .5
            // and .86 are the cosine and sine, so it stays about .48 long.
            s.Tube(Gold, wide, wide * .6f, [new(0, name == "hour" ? .27f : .33f, 0), name == "hour" ? new(-length, .27f, 0) : new(length * .5f, .33f, length * .86f)], 6);
        }
        // Back to the body, or the hub would turn with the minute hand.
        s.On("body");
        s.Cylinder(Gold, new(0, .16f, 0), .07f, .22f, .03f, sides: 10);
        s.Clip("idle", 60, (pose, time) =>
        {
            pose.Turn("minute", y: 360 * time);
            // The hour hand jumps by 30 degrees, twelve times a clip: at time .5 it stands at 30 +
            // 180 = 210. At time 1 it is at 390, which is 30 again, so the loop closes.
            pose.Turn("hour", y: 30 + 360 * MathF.Floor(time * 12) / 12);
        });
        return s.Bake();
    }

    static Shapes Balloon()
    {
        var s = new Shapes();
        s.Cylinder(Bark with { Sway = 0 }, new(.62f, -.04f, .5f), .06f, .3f, .02f, sides: 8);
        // The post before this stays on the ground; everything after it floats, the rope too.
        s.Part("balloon", new(0, .1f, 0));
        s.Box(Plank, new(0, .06f, 0), new(.46f, .3f, .46f), .05f);
        s.Box(Gold, new(0, .33f, 0), new(.5f, .06f, .5f), .03f);
        var middle = new Vector3(0, 1.7f, 0);
        const float wide = .72f;
        s.Ball(Cream, middle, new Vector3(wide, wide * 1.08f, wide));
        for (int i = 0; i < 8; i++)
        {
            var way = Around(i, 8);
            // A point on the skin of the balloon, by its angle above the middle in radians: On(0)
            // is .72 out at height 1.7. It repeats the radii of the ball above, so the stripes
            // follow when wide changes.
            Vector3 On(float angle) => middle + way * (wide * MathF.Cos(angle)) + new Vector3(0, wide * 1.08f * MathF.Sin(angle), 0);
            s.Tube(i % 2 == 0 ? Comb : Cornflower, .1f, .1f, [On(-1.25f), On(-.8f), On(-.4f), On(0), On(.4f), On(.8f), On(1.25f)], 6);
            if (i % 2 == 0) s.Tube(Bark with { Sway = 0 }, .012f, .012f, [Around(i / 2 + .5f, 4) * .3f + new Vector3(0, .36f, 0), On(-.7f)], 4);
        }
        // The far end is at .24, just under the top of the post at .26, but it moves with the
        // balloon. Larger moves would pull it visibly off the post.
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
        // Brightness repeats after four stones and height after three, so both together only after
        // twelve: no two of the eleven are alike.
        for (int i = 0; i < 11; i++) s.Ball(Stone.Lit(.92f + i % 4 * .04f), Around(i, 11) * .72f + new Vector3(0, .03f, 0), new Vector3(.22f, .14f + i % 3 * .04f, .2f), new(0, i * 33, 0));
        s.Cylinder(Stone, new(0, -.04f, 0), .66f, .2f, .05f, .6f, sides: 16);
        // Each ring is as wide at its foot as the one below is at its top. They are .31 high but
        // .3 apart, and the overlap hides the seam.
        for (int i = 0; i < 5; i++) s.Cylinder(i % 2 == 0 ? Cream : Comb, new(0, .14f + i * .3f, 0), .48f - i * .045f, .31f, .015f, .48f - (i + 1) * .045f, sides: 16);
        s.Box(Plank, new(0, .14f, -.45f), new(.2f, .34f, .08f), .04f);
        s.Cylinder(Stone, new(0, 1.64f, 0), .36f, .07f, .02f, sides: 16);
        for (int i = 0; i < 8; i++) s.Tube(Cream, .015f, .015f, [Around(i, 8) * .33f + new Vector3(0, 1.7f, 0), Around(i, 8) * .33f + new Vector3(0, 1.86f, 0)], 4);
        for (int i = 0; i < 6; i++) s.Tube(Stone, .018f, .018f, [Around(i, 6) * .2f + new Vector3(0, 1.7f, 0), Around(i, 6) * .2f + new Vector3(0, 1.99f, 0)], 4);
        // The hinge is the middle of the lamp, so it grows in place when it flashes.
        s.Part("light", new(0, 1.84f, 0));
        s.Ball(Gold with { Shine = 1 }, new(0, 1.84f, 0), .155f);
        // Without this the roof would swell with the light.
        s.On("body");
        s.Lathe(Comb, new(0, 1.97f, 0), [new(0, 0), new(.27f, 0), new(.2f, .14f), new(0, .24f)], .03f, sides: 14);
        s.Ball(Gold, new(0, 2.24f, 0), .045f);
        // Three short, one long.
        s.Clip("idle", 6, (pose, time) => pose.Scale("light", 1 + .35f * (Pose.Bump(time, 0, .08f) + Pose.Bump(time, .12f, .2f) + Pose.Bump(time, .24f, .32f) + Pose.Bump(time, .4f, .7f))));
        return s.Bake();
    }

    static Shapes Carousel()
    {
        Paint[] shells = [Comb, Cornflower, Gold, Violet, PumpkinOrange];
        var s = new Shapes();
        s.Cylinder(Plank, new(0, -.04f, 0), .94f, .16f, .04f, sides: 20);
        s.Cylinder(Gold, new(0, .1f, 0), .1f, 1.5f, .03f, sides: 10);
        // The ring turns about the middle. Floor and middle pole came before it and stand still;
        // snails, poles and roof go round.
        s.Part("ring", default);
        for (int i = 0; i < 5; i++)
        {
            // 1.25 of 5 is a quarter turn, so ahead points along the way the snail rides, at a
            // right angle to its pole. With 6 snails it would have to be 1.5, and shells would
            // need a sixth paint, as i picks from it directly.
            Vector3 pole = Around(i, 5) * .62f, ahead = Around(i + 1.25f, 5), at = pole + new Vector3(0, .44f + i % 2 * .16f, 0);
            s.Tube(Cream, .022f, .022f, [pole + new Vector3(0, .12f, 0), pole + new Vector3(0, 1.5f, 0)], 6);
            s.Tube(Peach, .06f, .05f, [at - ahead * .24f, at + ahead * .1f, at + ahead * .2f + new Vector3(0, .16f, 0)]);
            s.Ball(Peach, at + ahead * .21f + new Vector3(0, .2f, 0), .075f);
            foreach (float side in new[] { -.045f, .045f }) s.Ball(Eye, at + ahead * .24f + Around(i, 5) * side + new Vector3(0, .27f, 0), .03f, 6);
            s.Ball(shells[i], at - ahead * .06f + new Vector3(0, .14f, 0), .17f);
            s.Ball(Cream, at - ahead * .06f + Around(i, 5) * .12f + new Vector3(0, .15f, 0), .075f, 8);
        }
        var roof = new Vector3(0, 1.5f, 0);
        s.Lathe(Cream, roof, [new(0, 0), new(.98f, 0), new(1, .08f), new(.5f, .34f), new(0, .6f)], .04f, sides: 16);
        for (int i = 0; i < 8; i++)
        {
            var way = Around(i, 8);
            // The three points follow the outline of the roof above, half sunk in it; change them
            // together.
            s.Tube(i % 2 == 0 ? Comb : Cornflower, .1f, .03f, [roof + way * .95f + new Vector3(0, .07f, 0), roof + way * .5f + new Vector3(0, .32f, 0), roof + way * .06f + new Vector3(0, .57f, 0)], 6);
            s.Ball(Gold, roof + Around(i + .5f, 8) * .98f, .06f, 8);
        }
        s.Ball(Gold, roof + new Vector3(0, .66f, 0), .09f);
        s.Clip("idle", 14, (pose, time) => pose.Turn("ring", y: 360 * time));
        return s.Bake();
    }

    static Shapes Teapot()
    {
        var s = new Shapes();
        s.Lathe(Cream, new(0, -.04f, 0), [new(0, 0), new(.7f, 0), new(.94f, .3f), new(.88f, .34f), new(.8f, .24f), new(0, .2f)], .04f, sides: 20);
        s.Cylinder(Glass, new(0, .08f, 0), .8f, .16f, .01f, sides: 20);
        for (int i = 0; i < 10; i++) s.Ball(Comb, Around(i, 10) * .9f + new Vector3(0, .2f, 0), .07f, 8);
        s.Cylinder(Stone, new(-.22f, .1f, 0), .26f, .5f, .04f, .2f, sides: 12);
        // The parts of the pot are placed from here, but the stand below has its own numbers. It
        // ends at .6 and the pot begins at .54, so the pot sits in it.
        var pot = new Vector3(-.22f, 1, 0);
        s.Ball(Cornflower, pot, new Vector3(.54f, .46f, .54f));
        s.Tube(Cornflower, .15f, .075f, [pot + new Vector3(.4f, -.1f, 0), pot + new Vector3(.68f, .06f, 0), pot + new Vector3(.8f, .36f, 0)]);
        s.Tube(Cornflower, .065f, .065f, [pot + new Vector3(-.4f, .24f, 0), pot + new Vector3(-.78f, .2f, 0), pot + new Vector3(-.8f, -.12f, 0), pot + new Vector3(-.44f, -.22f, 0)]);
        s.Cylinder(Cream, pot + new Vector3(0, -.04f, 0), .553f, .09f, .02f, sides: 16);
        s.Part("tea", pot + new Vector3(.8f, .38f, 0));
        // The tea starts at the mouth of the spout and ends at .22, just under the water, which
        // reaches .24.
        s.Tube(Glass.Mix(Cream, .3f), .05f, .08f, [pot + new Vector3(.8f, .38f, 0), pot + new Vector3(.9f, .3f, 0), pot + new Vector3(.92f, -.1f, 0), pot + new Vector3(.92f, -.78f, 0)]);
        s.Part("lid", pot + new Vector3(0, .42f, 0));
        s.Ball(Cream, pot + new Vector3(0, .4f, 0), new Vector3(.27f, .1f, .27f));
        s.Ball(Gold, pot + new Vector3(0, .54f, 0), .085f);
        s.Clip("idle", 3, (pose, time) =>
        {
            // Only the width across the stream changes, so its ends stay at the spout and in the
            // water.
            pose.Scale("tea", 1, 1, 1 + .12f * Pose.Wave(time, 3));
            pose.Move("lid", y: .06f * Pose.Bump(time, .5f, .6f) + .04f * Pose.Bump(time, .66f, .74f));
        });
        return s.Bake();
    }

    /// <summary>It sings for whoever gets up first.</summary>
    static Shapes Lark()
    {
        var gold = Gold with { Shine = 1 };
        var s = new Shapes();
        s.Cylinder(Stone, new(0, -.04f, 0), .9f, .16f, .04f, sides: 16);
        s.Cylinder(Stone.Lit(1.03f), new(0, .1f, 0), .66f, .16f, .04f, sides: 16);
        for (int i = 0; i < 14; i++) s.Ball(i % 3 == 0 ? Cream : i % 3 == 1 ? Comb : Violet, Around(i, 14) * .76f + new Vector3(0, .17f, 0), .085f, 8);
        s.Lathe(Cream, new(0, .24f, 0), [new(0, 0), new(.4f, 0), new(.28f, .12f), new(.25f, .4f), new(.42f, .52f), new(.42f, .6f), new(0, .6f)], .03f, sides: 14);
        var body = new Vector3(0, 1.3f, 0);
        // The hinge is the top of the stand, .24 + .6 = .84; the feet reach .02 into it.
        s.Part("lark", new(0, .84f, 0));
        s.Ball(gold, body, new Vector3(.48f, .36f, .33f), new(0, 0, 28));
        s.Tube(gold, .16f, .07f, [body + new Vector3(-.3f, -.08f, 0), body + new Vector3(-.82f, -.16f, 0)]);
        foreach (float side in new[] { -1f, 1f })
        {
            s.Ball(gold.Lit(.94f), body + new Vector3(-.13f, .1f, side * .3f), new Vector3(.4f, .21f, .09f), new(side * 14, 0, 12));
            s.Tube(gold, .04f, .04f, [body + new Vector3(.02f, -.27f, side * .11f), body + new Vector3(.05f, -.48f, side * .11f)], 6);
        }
        // The head hangs on the lark and not on the body, so it rises with the bird and can still
        // turn by itself.
        s.Part("head", body + new Vector3(.3f, .26f, 0), "lark");
        s.Ball(gold, body + new Vector3(.37f, .4f, 0), .27f);
        s.Cylinder(Comb, body + new Vector3(.59f, .43f, 0), .07f, .21f, .01f, .01f, new(0, 0, -62), 8);
        foreach (float side in new[] { -.15f, .15f }) s.Ball(Eye, body + new Vector3(.5f, .5f, side), .045f, 8);
        for (int i = 0; i < 3; i++) s.Ball(gold, body + new Vector3(.32f - i * .09f, .67f + (i == 1 ? .04f : 0), 0), new Vector3(.05f, .11f, .04f), new(0, 0, 20 * i), 6);
        s.Clip("idle", 6, (pose, time) =>
        {
            // Two short notes and a long one. They do not overlap, so the sum is never more than a
            // single note, and the head is at rest when the clip starts over.
            float sings = Pose.Bump(time, .1f, .2f) + Pose.Bump(time, .22f, .32f) + Pose.Bump(time, .34f, .6f);
            pose.Turn("head", z: 14 * sings);
            pose.Move("lark", y: .03f * sings);
        });
        return s.Bake();
    }
}
