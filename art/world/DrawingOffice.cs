/*
 * Shapes the drawing office: three levels of the finished house and the building site before it.
 * Models hands out paths with makers, and a level is built only when its maker is called. House
 * puts up the walls, lays a slanted board over them as the roof, and then adds the pencil as a
 * part of its own, which the clip "work" leads over the sheet. Descriptions finds its effect by
 * the beginning of these paths, and its sound by that and the name of the clip.
 */
using static larkmoor.art.world.BuildingKit;
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>
/// The house in which Ted finds out why. Its roof is his drawing board, and while he thinks, a pencil as long as a man writes on it.
/// It began as a door.
/// </summary>
static class DrawingOffice
{
    /// <summary>
    /// Each maker holds its own level, since level is a parameter of the lambda and not a shared
    /// loop variable. The site lies in a folder without a number, and its ending "_old" is what
    /// Descriptions takes for unfinished.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() => Enumerable.Range(1, 3)
        .Select(level => ($"factories/drawing_office_{level}/drawing_office_{level}", (Func<Shapes>)(() => House(level))))
        .Append(("factories/drawing_office/drawing_office_old", Door));

    /// <summary>Everything for a house but the house.</summary>
    static Shapes Door()
    {
        var s = new Shapes();
        s.Box(Dirt, new(0, -.05f, 0), new(2.3f, .09f, 2.2f), .04f);
        for (int i = 0; i < 4; i++)
        {
            // The end of one rope is the post of the next round, so neighbouring ropes meet at a
            // post.
            var (here, there) = (Around(i + .5f, 4) * 1.5f, Around(i + 1.5f, 4) * 1.5f);
            // The leans come from i, -4 or 4 degrees one way and -5, -2, 1, 4 the other, so the
            // posts look crooked by hand and yet come out alike at every build.
            s.Box(Plank, here with { Y = -.05f }, new(.09f, .34f, .09f), .03f, new(i % 2 * 8 - 4, 0, i * 3 - 5));
            // The middle point lies .08 lower than the ends, so the rope sags.
            s.Tube(Cream, .022f, .022f, [here + new Vector3(0, .22f, 0), (here + there) / 2 + new Vector3(0, .14f, 0), there + new Vector3(0, .22f, 0)], 4);
        }
        // The class name is needed, because the Door of this class hides the one from the kit.
        BuildingKit.Door(s, new(.55f, .02f, .35f), .66f, 1.1f, RoofBlue);
        s.Box(Plank, new(.38f, .05f, .72f), new(.1f, 1, .1f), .03f, new(0, 0, -20));
        // His plans wait in a barrow, under the only umbrella that was at hand.
        var barrow = new Vector3(-.1f, .05f, -.6f);
        s.Box(Plank.Lit(.94f), barrow + new Vector3(0, .2f, 0), new(1, .3f, .6f), .05f);
        foreach (int side in new[] { -1, 1 }) s.Cylinder(Bark, barrow + new Vector3(.28f, .2f, side * .33f - .03f), .2f, .06f, .02f, turn: new(90, 0, 0), sides: 12);
        // Four rolls to a row: i % 4 gives the place and i / 4 the row, so the second row holds
        // three. Everything is counted from barrow and moves with it.
        for (int i = 0; i < 7; i++) s.Add(Roll(i % 3 == 0 ? Cornflower.Lit(1.15f) : Cream), barrow + new Vector3(i % 4 * .24f - .38f, .38f, i / 4 * .26f - .16f), i * 50, 1, 8 * (i % 3 - 1), 10 * (i % 2) - 5);
        s.Tube(Bark, .03f, .03f, [barrow + new Vector3(.1f, .4f, 0), barrow + new Vector3(-.05f, 1.5f, .05f)], 6);
        for (int i = 0; i < 8; i++)
            s.Leaf((i % 2 == 0 ? Comb : Cream) with { Sway = 0 }, barrow + new Vector3(-.05f, 1.5f, .05f), barrow + new Vector3(-.05f, 1.2f, .05f) + Around(i, 8) * .72f, .56f, .1f);
        s.Box(Plank, new(-.75f, 0, .6f), new(.5f, .36f, .5f), .04f, new(0, 20, 0));
        for (int i = 0; i < 4; i++) s.Add(Roll(i % 2 == 0 ? Cream : Cornflower.Lit(1.15f)), new(-.86f + i % 2 * .2f, .3f, .52f + i / 2 * .18f), i * 70);
        for (int i = 0; i < 3; i++) s.Box(Cream, new(.95f - i * .3f, .04f, -.1f + i * .42f), new(.3f, .025f, .22f), .01f, new(0, i * 35, 0));
        return s.Bake(.5f);
    }

    /// <summary>
    /// Stands on its lower end, .55 long, with a band .008 thicker than the paper so that it shows.
    /// It is not baked, as its callers add it to a model that is.
    /// </summary>
    static Shapes Roll(Paint paper)
    {
        var s = new Shapes();
        s.Cylinder(paper, default, .075f, .55f, .02f, sides: 8);
        s.Cylinder(Comb, new(0, .22f, 0), .083f, .07f, .01f, sides: 8);
        return s;
    }

    static Shapes House(int level)
    {
        // The rise is .56 of the width at every level, so the roof has the same slope of about 29
        // degrees: from .95 to 1.82 at level 1, from 1.1 to 2.11 above.
        float depth = level == 1 ? 1.5f : 1.9f, width = level == 1 ? 1.55f : 1.8f, low = level == 1 ? .95f : 1.1f, high = low + width * .56f;
        var wall = level switch { 1 => Plank, 2 => Peach, _ => Cornflower.Mix(Cream, .72f) };
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(depth + .4f, .2f, width + .35f), .06f);
        s.Gable(wall, new(0, .1f, 0), [new(-width / 2, 0), new(-width / 2, low), new(width / 2, high), new(width / 2, 0)], depth);
        BuildingKit.Door(s, new(depth / 2, .1f, .28f), .52f, .84f, RoofBlue);
        if (level > 1) s.Add(Window(true), new(depth / 2, .55f, -.42f), 0, .9f);
        s.Add(Window(level > 1, level == 3), new(level == 1 ? 0 : -.42f, .5f, -width / 2), 90, .9f);
        if (level > 1) s.Add(Window(true, level == 3), new(.42f, .5f, -width / 2), 90, .9f);

        // The board, the sheet on it, and what he has drawn so far.
        var down = Vector3.Normalize(new Vector3(0, low - high, -width));
        // A quarter turn of down, so it points straight out of the slanted roof.
        var up = new Vector3(0, -down.Z, down.Y);
        // In degrees, as the boxes take their turns. The .38 is what the board juts out beyond the
        // walls, shared by both ends.
        float lean = -MathF.Atan2(high - low, width) * 180 / MathF.PI, length = new Vector2(width, high - low).Length() + .38f;
        var middle = new Vector3(0, (low + high) / 2 + .1f, 0);
        // Coordinates on the sheet: x runs along the depth of the house, along climbs the slope,
        // and .17 lifts a line clear of the sheet.
        Vector3 On(float x, float along) => middle + new Vector3(x, 0, 0) - down * along + up * .17f;
        s.Box(Plank.Lit(1.05f), middle, new(depth + .36f, .12f, length), .04f, new(lean, 0, 0));
        s.Box(RoofBlue.Lit(1.1f), middle + up * .09f, new(depth + .06f, .06f, length - .26f), .02f, new(lean, 0, 0));
        // Thirteen points for twelve steps: the last repeats the first and closes the circle.
        s.Tube(Cream, .022f, .022f, [.. Enumerable.Range(0, 13).Select(i => On(-.32f + .3f * MathF.Cos(i * MathF.Tau / 12), .12f + .3f * MathF.Sin(i * MathF.Tau / 12)))], 4);
        for (int i = 0; i < 3; i++) s.Tube(Cream, .022f, .022f, [On(.12f, .42f - i * .2f), On(.62f - i % 2 * .16f, .42f - i * .2f)], 4);
        if (level > 1) s.Tube(Cream, .022f, .022f, [On(-.7f, -.45f), On(-.35f, -.6f), On(0, -.4f), On(.35f, -.62f)], 4);

        if (level > 1) Chimney(s, -depth / 2 + .2f, width / 2 - .22f, high - .2f, high + .55f);
        if (level == 3)
        {
            // What he has when it comes to him.
            var lamp = new Vector3(depth / 2 - .2f, high + .12f, width / 2 - .25f);
            s.Tube(Metal, .05f, .05f, [lamp, lamp + new Vector3(0, .35f, 0)], 8);
            s.Part("idea", lamp + new Vector3(0, .35f, 0));
            s.Cylinder(Metal, lamp + new Vector3(0, .32f, 0), .13f, .14f, .02f, sides: 10);
            s.Ball(Gold with { Shine = 1 }, lamp + new Vector3(0, .66f, 0), new Vector3(.26f, .29f, .26f), default, 14);
        }
        s.Add(Buildings.Barrel(), new(depth / 2 + .12f, 0, width / 2 - .02f), 0, .72f);
        for (int i = 0; i < 4; i++) s.Add(Roll(i % 2 == 0 ? Cream : RoofBlue.Lit(1.2f)), new(depth / 2 + .06f + i % 2 * .13f, .36f, width / 2 - .09f + i / 2 * .13f), i * 60, .9f, 6 - i * 4, i * 5 - 7);

        s.On("body");
        var tip = On(-.35f, -.1f);
        var rise = Vector3.Normalize(new(.34f, 1, .16f));
        // The pivot is the point on the sheet, so a turn rocks the pencil on its tip.
        s.Part("pencil", tip);
        // Each piece begins .01 before the last one ends, so no gap opens between them.
        s.Tube(Ink, .015f, .06f, [tip, tip + rise * .12f], 6);
        s.Tube(Straw, .06f, .15f, [tip + rise * .11f, tip + rise * .34f], 6);
        s.Tube(Gold, .155f, .155f, [tip + rise * .33f, tip + rise * 1.3f], 6);
        s.Tube(Metal, .165f, .165f, [tip + rise * 1.29f, tip + rise * 1.4f], 8);
        s.Tube(Pink, .15f, .13f, [tip + rise * 1.39f, tip + rise * 1.56f], 8);
        // Time runs from 0 to 1. Until .38 the pencil goes forward, by .45 it has slipped .32
        // down, until .83 it comes back along the second line, and from .86 it climbs to the
        // start. All offsets are 0 at both ends, so the clip repeats without a jump.
        s.Clip("work", 4, (pose, time) =>
        {
            // Two lines, and back to the beginning of the sheet.
            float line = time < .45f ? Pose.Step(time, 0, .38f) : time < .88f ? 1 - Pose.Step(time, .45f, .83f) : 0, next = .32f * (Pose.Step(time, .38f, .45f) - Pose.Step(time, .86f, 1));
            var at = new Vector3(.78f * line, 0, 0) + down * next + up * (.05f * MathF.Abs(MathF.Sin(time * MathF.Tau * 9)));
            pose.Move("pencil", at.X, at.Y, at.Z);
            pose.Turn("pencil", z: 7 * MathF.Sin(time * MathF.Tau * 9));
            // Only level 3 has this part. It swells by up to .16 while the second line is written.
            if (level == 3) pose.Scale("idea", 1 + .16f * Pose.Bump(time, .5f, .8f));
        });
        return s.Bake(.5f);
    }
}
