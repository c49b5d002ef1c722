/*
 * Builds the models of six places that come back in three steps, and of a woodman's plot that
 * grows through four levels. Models pairs a path with a factory for each model, and nothing is
 * drawn until a factory is called. A place method starts with empty Shapes, adds what its steps
 * share, returns early once the ruin or the building site is complete, and ends with Bake. House
 * picks the walls that fit the step, and Stacks, Door, Window and the helpers of Buildings add
 * details. Where something moves, the calls follow one order: Part with a name and a pivot, then
 * the moving shapes, then Clip with a pose that uses the same name.
 */
using static larkmoor.art.world.BuildingKit;
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>
/// What the farm has lost and the player builds up again. Each place is drawn once for all of its steps, so that one recognises
/// in the ruin what it is going to be.
/// </summary>
static class Restored
{
    /// <summary>How far a place has come.</summary>
    public enum Step { Ruin, Site, Done }

    /// <summary>The three models of each place.</summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Steps(params (string Name, Func<Step, Shapes> Make)[] places) => places.SelectMany(place => new (string, Func<Shapes>)[]
    {
        ($"factories/{place.Name}/{place.Name}_old", () => place.Make(Step.Ruin)),
        ($"buildings/{place.Name}/{place.Name}_building", () => place.Make(Step.Site)),
        ($"buildings/{place.Name}/decor/{place.Name}/{place.Name}", () => place.Make(Step.Done)),
    });

    /// <summary>
    /// Six places in three steps give 18 entries, and the woodman adds four, so there are 22 in
    /// all. Level 0 of the woodman goes under the path that ends in _old, the later levels under
    /// numbered ones. The cast to Func is needed because a bare lambda inside a tuple has no type
    /// that Concat could match.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() => Steps(
        ("sawmill", Sawmill), ("root_cellar", Cellar), ("bandstand", Bandstand), ("bath_house", BathHouse), ("observatory", Observatory), ("caravan", Caravan)
    ).Append(("factories/woodman/woodman_old", () => Woodman(0))).Concat(Enumerable.Range(1, 3).Select(level => ($"factories/woodman_{level}/woodman_{level}", (Func<Shapes>)(() => Woodman(level)))));

    // ---- houses in three steps ----

    public static Shapes House(Step step, Paint wall, Paint roof, float depth, float width, float eaves, float ridge) => step switch
    {
        Step.Ruin => Crumbled(wall, depth, width, eaves),
        Step.Site => Framed(wall, depth, width, eaves, ridge),
        _ => BuildingKit.House(wall, roof, depth, width, eaves, ridge, 2),
    };

    /// <summary>Walls that fall away towards the viewer, so that one looks in.</summary>
    static Shapes Crumbled(Paint wall, float depth, float width, float eaves)
    {
        // Only three sides get walls. The side towards +x stays open, and the one towards -z gets
        // two low stubs, so that nothing hides the inside.
        var s = Floor(depth, width);
        const int pieces = 4;
        // Each round adds one piece to the wall at +z and one to the wall at -x. Both walls begin
        // at the corner they share and get lower with every piece, away from it.
        for (int i = 0; i < pieces; i++)
        {
            // Along is the middle of a piece as a share of the wall, counted from the wall's
            // centre: -.375, -.125, .125 and .375. High falls from .95 of the eaves over .71 and
            // .47 to .23. More than four pieces would bring it down to -.01 at the fifth, so the
            // slope of .24 has to change together with the number.
            float along = (i + .5f) / pieces - .5f, high = eaves * (.95f - .24f * i);
            // The extra .03 lets neighbouring pieces overlap, as their tilts of -3, -1, 1 and 3
            // degrees would otherwise open gaps between them.
            s.Box(wall.Lit(.86f + i % 2 * .05f), new(along * depth, .1f, width / 2 - .07f), new(depth / pieces + .03f, high, .16f), .05f, new(0, 0, i * 2 - 3));
            // Along is negated because this wall meets the other one at its +z end. Piece 0 is
            // thus the tallest in both walls, and they join at nearly the same height.
            s.Box(wall.Lit(.88f + i % 2 * .05f), new(-depth / 2 + .07f, .1f, -along * width), new(.16f, high * .9f, width / pieces + .03f), .05f, new(i * 2 - 2, 0, 0));
            // Only pieces 1 and 3 leave a stub, a fifth of the eaves high, so the near wall reads
            // as a broken row with a gap.
            if (i % 2 == 1) s.Box(wall.Lit(.84f), new(along * depth, .1f, -width / 2 + .07f), new(depth / pieces, eaves * .2f, .16f), .05f);
        }
        // A roof beam that has slipped, longer than the walls are high and leaning over two axes,
        // and after it a plank across the floor.
        s.Box(Bark, new(-depth * .12f, .1f, width * .05f), new(.1f, eaves * 1.15f, .1f), .03f, new(32, 0, 18));
        s.Box(Plank.Lit(.8f), new(depth * .2f, .12f, -width * .12f), new(depth * .55f, .07f, .2f), .02f, new(0, 38, 5));
        return s;
    }

    /// <summary>Walls half up, and a roof of which only the timber stands.</summary>
    static Shapes Framed(Paint wall, float depth, float width, float eaves, float ridge)
    {
        // The walls stop at .8 of the eaves at the back and at .42 in front, while the posts go
        // the full height. This leaves the timber visible above the masonry.
        var s = Floor(depth, width);
        s.Box(wall, new(-depth / 2 + .07f, .1f, 0), new(.14f, eaves * .8f, width), .04f);
        s.Box(wall, new(0, .1f, width / 2 - .07f), new(depth, eaves * .8f, .14f), .04f);
        s.Box(wall, new(0, .1f, -width / 2 + .07f), new(depth, eaves * .42f, .14f), .04f);
        // One side of the roof as run and rise: half the width plus .1 of overhang, and the height
        // from eaves to ridge. Its length is that of a rafter and its angle that of the tilt. For
        // the sawmill, with width 1.25, eaves 1.05 and ridge 1.65, this is (.725, .6), so a rafter
        // is about .94 long and leans 39.6 degrees.
        var slope = new Vector2(width / 2 + .1f, ridge - eaves);
        float lean = MathF.Atan2(slope.Y, slope.X) * 180 / MathF.PI;
        foreach (int side in new[] { -1, 1 })
        {
            foreach (int end in new[] { -1, 1 }) s.Box(Straw, new(end * (depth / 2 - .07f), .1f, side * (width / 2 - .07f)), new(.13f, eaves, .13f), .03f);
            s.Box(Straw, new(0, eaves + .02f, side * (width / 2 - .07f)), new(depth + .1f, .11f, .13f), .03f);
            // Four rafters per side at -.465, -.155, .155 and .465 of the depth. Each is placed by
            // its middle, halfway between eaves and ridge and halfway along the run, and side
            // mirrors both the place and the lean, so that the pairs meet under the ridge beam.
            for (int i = 0; i < 4; i++)
                s.Box(Plank.Lit(1 + i % 2 * .05f), new((i - 1.5f) * depth * .31f, (eaves + ridge) / 2 + .06f, side * slope.X / 2), new(.1f, .1f, slope.Length()), .03f, new(side * lean, 0, 0));
        }
        s.Box(Straw, new(0, ridge + .06f, 0), new(depth + .1f, .12f, .12f), .03f);
        return s;
    }

    static Shapes Floor(float depth, float width)
    {
        // The slab is .14 larger than the house on every side. Ruin and building site both stand
        // on it, so the outline on the ground stays the same between these two steps.
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(depth + .28f, .2f, width + .28f), .06f);
        return s;
    }

    /// <summary>What lies about where people build: planks, and stones for the next row.</summary>
    public static void Stacks(Shapes s, Vector3 at, float turn = 0)
    {
        // The planks are laid around the origin of their own Shapes first, so that turn swings the
        // whole pile around its middle and not each plank by itself.
        var stack = new Shapes();
        // The integer division i / 2 is the layer and i % 2 the side, so five planks make two
        // layers of two and a single one on top, at 0, .09 and .18. The turns of -3, 2, 0, -2 and
        // 3 degrees keep the pile from looking machine made.
        for (int i = 0; i < 5; i++) stack.Box(Plank.Lit(.96f + i % 3 * .05f), new(0, i / 2 * .09f, i % 2 * .2f - .1f), new(.8f, .085f, .18f), .02f, new(0, i * 5 % 7 - 3, 0));
        s.Add(stack, at, turn);
    }

    // ---- the places ----

    /// <summary>The blade stands out of a log in front of the house, as large as a door.</summary>
    static Shapes Sawmill(Step step)
    {
        var s = new Shapes();
        // With Sway set to 0 the roof keeps the colour of Pine but not the movement of a plant.
        // The house comes first in all three steps, and what follows stands in front of it.
        s.Add(House(step, Plank.Mix(BarnRed, .25f), Pine with { Sway = 0, Shine = .3f }, 2.1f, 1.25f, 1.05f, 1.65f), new(-.1f, 0, .5f));
        bool isRuin = step == Step.Ruin;
        if (step == Step.Done)
        {
            Door(s, new(.95f, .1f, .5f), .62f, .85f);
            s.Add(Window(true), new(-.4f, .55f, -.13f), 90, .9f);
            foreach (var (y, z) in new[] { (.14f, -1.2f), (.14f, -.95f), (.36f, -1.07f) }) s.Cylinder(Bark.Lit(1.2f), new(-1.25f, y, z), .125f, .5f, .02f, turn: new(0, 0, -90), sides: 8);
            Stacks(s, new(1.05f, 0, -1.12f), 90);
        }

        // The bench, and the log that goes through the saw.
        var centre = new Vector3(.1f, isRuin ? .3f : .8f, -.72f);
        // A ruin has neither bench nor log, and its blade sits at .3 where the finished one sits
        // at .8, as nothing is left to hold it up.
        if (!isRuin)
        {
            foreach (float x in new[] { -.65f, .75f })
                foreach (int side in new[] { -1, 1 }) s.Box(Bark.Lit(1.1f), new(x, -.03f, centre.Z + side * .22f), new(.12f, .5f, .12f), .03f);
            s.Box(Plank, new(.05f, .44f, centre.Z), new(1.75f, .11f, .6f), .03f);
        }
        if (step == Step.Done)
        {
            s.Tube(Bark.Lit(1.15f), .17f, .17f, [new(-.75f, .7f, centre.Z), new(.75f, .7f, centre.Z)], 9);
            // Flattened balls, .03 thick, cover the two cut ends of the log. They sit .01 beyond
            // the ends of the tube, so that the pale wood shows and does not sink into the bark.
            foreach (float x in new[] { -.76f, .76f }) s.Ball(Straw, new(x, .7f, centre.Z), new Vector3(.03f, .15f, .15f), default, 10);
        }
        else if (step == Step.Site) Stacks(s, new(.1f, .54f, centre.Z));
        // The building site ends before the blade is made, and so it has no moving part and no
        // clip. Only the ruin and the finished mill go on.
        if (step == Step.Site) return s.Bake(.5f);

        var iron = isRuin ? Metal.Mix(Brick, .6f) with { Shine = .15f } : Metal;
        // The blade is drawn lying flat around the origin, from -.03 to .03 in height. That puts
        // its centre of mass in the middle, and roll can stand it up without moving it away from
        // centre.
        var blade = new Shapes();
        blade.Cylinder(iron, new(0, -.03f, 0), .44f, .06f, .01f, sides: 18);
        // Twelve teeth, one every 30 degrees. The further 28 degrees set each tooth askew to the
        // rim, which makes it a saw and not a cog. At .43 they still overlap the disc of radius
        // .44.
        for (int i = 0; i < 12; i++) blade.Box(iron.Lit(.94f), Around(i, 12) * .43f + new Vector3(0, -.025f, 0), new(.14f, .05f, .13f), .01f, new(0, i * 30 + 28, 0));
        blade.Cylinder(isRuin ? iron : RoofRed, new(0, -.055f, 0), .12f, .11f, .02f, sides: 10);
        if (isRuin)
        {
            // In the ruin the blade leans at 78 degrees and belongs to no part, so it stays still.
            s.Add(blade, centre, roll: 78, tilt: 6);
            Buildings.Overgrown(s, 1);
            return s.Bake();
        }
        // The pivot has to be the very point at which the blade is added next. With any other
        // point the blade would swing in a circle instead of spinning in place.
        s.Part("blade", centre);
        s.Add(blade, centre, roll: 90);
        // As time goes from 0 to 1 the blade makes one full turn, so the last pose equals the
        // first and the loop shows no jump.
        s.Clip("idle", 3, (pose, time) => pose.Turn("blade", z: -360 * time));
        return s.Bake(.5f);
    }

    /// <summary>A hill with a round door.</summary>
    static Shapes Cellar(Step step)
    {
        var s = new Shapes();
        s.Ball(GrassLush, new(-.12f, -.04f, .05f), new Vector3(.88f, .98f, .9f), default, 16);
        s.Ball(GrassSunny, new(-.2f, .32f, .1f), new Vector3(.62f, .68f, .6f), default, 12);
        var front = new Vector3(.5f, .47f, 0);
        // Draws a round slab that faces +x. The profile gives radius and height around an upright
        // axis, and the turn of -90 degrees lays that axis along x, so from and thick measure how
        // far the slab begins before front and how deep it is.
        void Disc(Paint paint, float radius, float from, float thick, int sides = 18) =>
            s.Lathe(paint, front + new Vector3(from, 0, 0), [new(0, 0), new(radius, 0), new(radius, thick), new(0, thick)], .03f, new(0, 0, -90), sides);
        if (step == Step.Ruin)
        {
            Disc(Ink, .4f, 0, .3f);
            // Steps of .52 radians are about 30 degrees, so seven stones run over half a circle
            // from one side of the hole to the other. The turn of i * 30 - 90 follows the same
            // angle and keeps each stone pointing outwards.
            for (int i = 0; i < 7; i++)
                s.Box(Stone.Lit(.9f + i % 3 * .04f), front + new Vector3(.2f, MathF.Sin(i * .52f) * .42f - .08f, MathF.Cos(i * .52f) * .44f), new(.24f, .17f, .2f), .05f, new(i * 30 - 90, 0, 0));
            // Two planks tilted by 24 degrees either way cross each other and bar the hole.
            foreach (int side in new[] { -1, 1 }) s.Box(Plank.Lit(.8f + side * .04f), front + new Vector3(.34f, -.06f, 0), new(.06f, .13f, .92f), .02f, new(side * 24, 0, 0));
            s.Box(Stone.Lit(.9f), new(.84f, -.04f, -.6f), new(.24f, .17f, .22f), .06f, new(5, 30, 0));
            for (int i = 0; i < 7; i++) s.Leaf(Leaf, new(.3f, .82f, i * .12f - .36f), new(.85f, .5f + i % 3 * .13f, i * .16f - .48f), .13f, .12f, 2);
            return s.Bake(.5f);
        }
        // The slabs are staggered along x so that each shows in front of the last: stone ends at
        // .27, the dark one at .3, and the door at .34. The radii shrink from .52 over .41 to .39,
        // which leaves a stone frame and a thin dark gap around the door.
        Disc(Stone, .52f, -.05f, .32f);
        Disc(Ink, .41f, .2f, .1f);
        if (step == Step.Site)
        {
            foreach (int side in new[] { -1, 1 }) s.Box(Straw, new(.88f, -.03f, side * .6f), new(.09f, 1.22f, .09f), .03f);
            s.Box(Plank, new(.88f, 1.14f, 0), new(.26f, .07f, 1.42f), .02f);
            Stacks(s, new(.25f, 0, -.84f));
            return s.Bake(.5f);
        }
        Disc(RoofBlue, .39f, .2f, .14f);
        // Three boards on the door. The outer two are .1 shorter and start .05 higher, so they
        // stay centred and their corners keep within the round door.
        for (int i = -1; i < 2; i++) s.Box(RoofBlue.Lit(1.2f), front + new Vector3(.34f, -.3f + MathF.Abs(i) * .05f, i * .2f), new(.05f, .6f - MathF.Abs(i) * .1f, .13f), .02f);
        s.Ball(Gold, front + new Vector3(.4f, 0, -.22f), .06f, 8);
        s.Box(Stone, new(.95f, -.03f, 0), new(.3f, .1f, .7f), .04f);
        s.Cylinder(Brick, new(-.3f, .85f, .3f), .12f, .42f, .03f, sides: 10);
        s.Cylinder(Cream, new(-.3f, 1.22f, .3f), .17f, .08f, .02f, sides: 10);
        for (int i = 0; i < 9; i++)
        {
            // The radius cycles through .35, .47 and .59 with i % 3, as does the colour below, so
            // each colour has a ring of its own. The step of 1.7 ninths of a circle keeps flowers
            // of successive rings from lining up.
            var at = Around(i * 1.7f + .4f, 9) * (.35f + i % 3 * .12f);
            // The height falls with the square of the distance, to follow the curve of the hill:
            // about .86 at radius .35 and .66 at .59. If the hill changes its size, this has to
            // change too, or the flowers float or sink.
            s.Ball(i % 3 == 0 ? Petal : i % 3 == 1 ? Gold : Cream, at + new Vector3(-.15f, .97f - at.LengthSquared() * .9f, .05f), .055f, 6);
        }
        s.Add(Buildings.Barrel(), new(.68f, 0, -.72f), 0, .75f);
        s.Add(Buildings.Crate(Apple with { Sway = 0 }), new(.2f, 0, -.86f), 12, .62f);
        return s.Bake(.5f);
    }

    /// <summary>A round stage under a striped roof, with a drum and a horn that wait for the band.</summary>
    static Shapes Bandstand(Step step)
    {
        var s = new Shapes();
        bool isRuin = step == Step.Ruin;
        s.Lathe(Stone, new(0, -.05f, 0), [new(0, 0), new(1.28f, 0), new(1.28f, .22f), new(0, .22f)], .05f, sides: 12);
        s.Lathe(isRuin ? Plank.Lit(.78f) : Plank, new(0, .15f, 0), [new(0, 0), new(1.15f, 0), new(1.15f, .12f), new(0, .12f)], .03f, sides: 12);
        s.Box(Stone, new(1.28f, -.03f, 0), new(.34f, .13f, .8f), .04f);
        // The posts stand at half steps, between the axes, so that the stair at +x leads into a
        // gap and not against a post.
        for (int i = 0; i < 6; i++)
        {
            var foot = Around(i + .5f, 6) * 1.02f + new Vector3(0, .24f, 0);
            // In the ruin posts 1 and 2 stay nearly whole at 1.3, and the others are stumps of .2,
            // .59, .72 and .85, for i of 0, 3, 4 and 5.
            float high = !isRuin ? 1.35f : i is 1 or 2 ? 1.3f : .2f + i * .13f;
            s.Box(isRuin ? Cream.Lit(.82f) : Cream, foot, new(.12f, high, .12f), .04f, isRuin ? new(i * 3 - 8, 0, 7 - i * 3) : default);
        }
        if (isRuin)
        {
            s.Box(RoofRed.Lit(.8f), new(-.25f, .3f, .3f), new(1.1f, .1f, .7f), .04f, new(16, 28, 12));
            s.Lathe(Brick, new(.45f, .3f, -.35f), [new(0, 0), new(.25f, 0), new(.25f, .26f), new(0, .26f)], .03f, new(0, 20, 64), 12);
            Buildings.Overgrown(s, 1.05f);
            return s.Bake();
        }
        // This ring ties the posts together for both later steps. It begins at 1.56, a little
        // below the post tops at 1.59, and its width from .94 to 1.12 takes in the circle of 1.02
        // on which they stand.
        s.Lathe(Cream, new(0, 1.56f, 0), [new(.94f, 0), new(1.12f, 0), new(1.12f, .12f), new(.94f, .12f)], .03f, sides: 18);
        if (step == Step.Site)
        {
            // The rafters use the same half steps as the posts, so each rises from above a post.
            // All six end at one point, where the tip of the roof will be.
            for (int i = 0; i < 6; i++) s.Tube(Plank, .045f, .045f, [Around(i + .5f, 6) * 1.05f + new Vector3(0, 1.64f, 0), Around(i + .5f, 6) * .62f + new Vector3(0, 2.05f, 0), new(0, 2.28f, 0)], 6);
            Stacks(s, new(.1f, .27f, -.2f), 30);
            s.Add(Buildings.Barrel(), new(-.4f, .27f, .4f), 0, .7f);
            return s.Bake(.5f);
        }
        s.Lathe(RoofRed, new(0, 1.64f, 0), [new(0, 0), new(1.26f, 0), new(1.02f, .24f), new(.6f, .5f), new(.2f, .72f), new(0, .76f)], .04f, sides: 24);
        s.Lathe(Cream, new(0, 1.57f, 0), [new(1.1f, 0), new(1.3f, 0), new(1.3f, .1f), new(1.1f, .12f)], .03f, sides: 24);
        for (int i = 0; i < 12; i++)
        {
            s.Ball(Gold, Around(i, 12) * 1.24f + new Vector3(0, 1.54f, 0), .07f, 6);
            // The stripes follow the roof's profile by hand: at radius 1.17 the roof is at 1.73,
            // at .6 it is at 2.14, and the points lie on it or just above. A change to the profile
            // of the roof needs the same change here, or the stripes vanish inside it.
            if (i % 2 == 0) s.Tube(Cream, .075f, .03f, [Around(i, 12) * 1.17f + new Vector3(0, 1.73f, 0), Around(i, 12) * 1.01f + new Vector3(0, 1.9f, 0), Around(i, 12) * .6f + new Vector3(0, 2.15f, 0), Around(i, 12) * .18f + new Vector3(0, 2.37f, 0)], 6);
        }
        s.Ball(Gold, new(0, 2.48f, 0), .12f);
        var brass = Gold with { Shine = 1 };
        s.Box(Bark, new(.2f, .27f, -.5f), new(.3f, .3f, .34f), .04f);
        s.Tube(brass, .05f, .05f, [new(.05f, .75f, -.5f), new(.1f, .62f, -.5f), new(.3f, .62f, -.5f), new(.36f, .8f, -.5f)], 8);
        s.Tube(brass, .06f, .24f, [new(.34f, .78f, -.5f), new(.42f, .92f, -.58f), new(.56f, .99f, -.72f)], 12);
        s.Ball(Ink, new(.64f, 1.03f, -.8f), .17f, 10);
        // The horn and its crate are drawn before this, so they stay at rest. The drum and its
        // hoops and skin come after it and hop together.
        s.Part("drum", new(.35f, .27f, .3f));
        s.Lathe(BarnRed, new(.35f, .27f, .3f), [new(0, 0), new(.3f, 0), new(.3f, .34f), new(0, .34f)], .03f, sides: 14);
        foreach (float y in new[] { .27f, .55f }) s.Cylinder(Gold, new(.35f, y, .3f), .315f, .07f, .015f, sides: 14);
        s.Cylinder(Cream, new(.35f, .6f, .3f), .27f, .03f, .01f, sides: 14);
        // The sine runs through two periods and Max cuts off the lower halves, so the drum hops
        // twice and rests on the floor after each hop. At time .125 it is at its highest, .05
        // above the floor.
        s.Clip("idle", 2, (pose, time) => pose.Move("drum", y: .05f * MathF.Max(0, MathF.Sin(time * MathF.Tau * 2))));
        return s.Bake(.5f);
    }

    /// <summary>Four tiles by two. Tilda's wagon, in which she thought: round roof, yellow wheels, a step to sit on.</summary>
    static Shapes Caravan(Step step)
    {
        var s = new Shapes();
        bool isRuin = step == Step.Ruin;
        var wall = isRuin ? Cornflower.Mix(Stone, .55f) : Cornflower;
        var trim = isRuin ? Cream.Lit(.86f) : Cream;
        // The body is gathered apart from the wheels, so that a ruined wagon can lean as a whole
        // while the wheels stay upright on the ground.
        var wagon = new Shapes();
        wagon.Box(Plank.Lit(isRuin ? .8f : 1), new(0, .42f, 0), new(2.7f, .14f, 1.3f), .04f);
        wagon.Box(wall, new(-.15f, .54f, 0), new(2.1f, .95f, 1.2f), .06f);
        for (int i = 0; i < 4; i++) wagon.Box(trim, new(-1.05f + i * .6f, .54f, -.61f), new(.07f, .95f, .05f), .015f);
        foreach (float x in new[] { -.75f, .15f })
        {
            wagon.Box(trim, new(x, .82f, -.62f), new(.42f, .44f, .06f), .02f);
            wagon.Box(isRuin ? Ink : Gold with { Shine = .6f }, new(x, .88f, -.65f), new(.3f, .32f, .04f), 0);
            // The plank nailed across a broken window is turned by x * 20, which gives -15 degrees
            // at the first window and 3 at the second.
            if (isRuin) wagon.Box(Plank.Lit(.78f), new(x, 1.02f, -.68f), new(.56f, .1f, .04f), .015f, new(0, 0, x * 20));
            else wagon.Box(BarnRed, new(x, .75f, -.68f), new(.44f, .1f, .12f), .02f);
        }
        // The roof and its chimney exist in the ruin and in the finished wagon, but the building
        // site shows four bare hoops in their place.
        if (step != Step.Site)
        {
            var roof = isRuin ? RoofRed.Mix(Stone, .4f) : RoofRed;
            for (int i = 0; i < 6; i++)
            {
                // The angle across the roof in radians: about -1.05, -.63, -.21 and the same on
                // the other side. Cosine and sine put the boards on a flat arch, .86 wide to each
                // side but only .36 high, and the same angle in degrees tilts each board, up to 60
                // at the edges.
                float around = (i - 2.5f) * .42f;
                wagon.Box(roof.Lit(i % 2 == 0 ? 1 : 1.06f), new(-.15f, 1.36f + MathF.Cos(around) * .36f, MathF.Sin(around) * .86f), new(2.5f, .09f, .37f), .035f, new(around * 180 / MathF.PI, 0, 0));
            }
            wagon.Cylinder(Metal, new(-.85f, 1.6f, .2f), .08f, .45f, .02f, sides: 8);
            wagon.Cylinder(Ink, new(-.85f, 2.02f, .2f), .13f, .06f, .02f, sides: 8);
        }
        else for (int i = 0; i < 4; i++) wagon.Tube(Straw, .04f, .04f, [new(-1.1f + i * .63f, 1.45f, -.6f), new(-1.1f + i * .63f, 1.78f, -.25f), new(-1.1f + i * .63f, 1.78f, .25f), new(-1.1f + i * .63f, 1.45f, .6f)], 6);
        wagon.Box(isRuin ? Bark : BarnRed, new(.92f, .56f, 0), new(.08f, .82f, .5f), .03f);
        wagon.Ball(Gold, new(.98f, .95f, .16f), .045f, 8);
        s.Add(wagon, default, 0, 1, isRuin ? -4 : 0, isRuin ? -6 : 0);
        foreach (var (x, side) in new[] { (-.85f, -1), (.75f, -1), (-.85f, 1), (.75f, 1) })
        {
            // The front wheel on the near side lies flat beside the wagon in the ruin. The
            // continue skips both the standing wheel and its hub.
            if (step == Step.Ruin && x > 0 && side < 0) { s.Cylinder(Gold.Mix(Stone, .5f), new(1.25f, .02f, -.8f), .34f, .07f, .02f, sides: 12); continue; } // one has come off
            // Turning by 90 * side lets the wheel grow outwards from .62 on either side, to where
            // the hub sits at .73. Radius and height are both .34, so the wheel just touches the
            // ground.
            s.Cylinder(isRuin ? Gold.Mix(Stone, .4f) : Gold, new(x, .34f, side * .62f), .34f, .09f, .02f, turn: new(90 * side, 0, 0), sides: 14);
            s.Ball(BarnRed, new(x, .34f, side * .73f), .09f, 8);
        }
        if (isRuin) { Buildings.Overgrown(s, .8f); return s.Bake(.5f); }
        if (step == Step.Site) { Stacks(s, new(1.45f, 0, -.55f), 60); s.Add(Buildings.Barrel(), new(1.4f, 0, .4f), 0, .75f); return s.Bake(.5f); }
        // Three steps, each .17 further out and .13 lower than the one before, at .3, .17 and .04.
        for (int i = 0; i < 3; i++) s.Box(Plank.Lit(1 + i * .03f), new(1.32f + i * .17f, .3f - i * .13f, 0), new(.2f, .06f, .56f), .02f);
        // The pennants hang along a line that sags: the sine is near 1 for the two in the middle,
        // which lowers them by almost .07, and about .26 at the ends.
        for (int i = 0; i < 6; i++) s.Box(new[] { Comb, Gold, Cream }[i % 3], new(-1.2f + i * .42f, 1.36f - .07f * MathF.Sin((i + .5f) * .52f), -.8f), new(.16f, .18f, .02f), .01f, new(0, 0, i * 5 - 12));
        s.Add(Buildings.Crate(Apple with { Sway = 0 }), new(1.5f, 0, -.6f), 15, .6f);
        return s.Bake(.5f);
    }

    /// <summary>Hot water in a tub as large as a cart, and somebody who is in it already.</summary>
    static Shapes BathHouse(Step step)
    {
        var s = new Shapes();
        s.Add(House(step, Cornflower.Mix(Cream, .7f), RoofBlue, .95f, .8f, .9f, 1.32f), new(-.28f, 0, .42f));
        var tub = new Vector3(.22f, 0, -.38f);
        var water = Glass.Mix(Cream, .15f);
        // The ruin and the building site share the ring of stones, and differ in what fills it and
        // what stands around it.
        if (step != Step.Done)
        {
            // The remainder runs through 0, 1, 2, 3 and starts again, so the stones are between
            // .17 and .29 high and no two neighbours are alike.
            for (int i = 0; i < 9; i++) s.Box(Stone.Lit(.9f + i % 3 * .05f), tub + Around(i, 9) * .5f + new Vector3(0, -.04f, 0), new(.26f, .17f + i * 5 % 4 * .04f, .24f), .06f, new(0, i * 40, 0));
            s.Cylinder(step == Step.Ruin ? Bush with { Sway = 0, Shine = .6f } : water, tub, .46f, .07f, .01f, sides: 16);
            if (step == Step.Site)
            {
                // Six staves out of a ring of 14, from 108 to about 237 degrees, so that the tub
                // is visibly unfinished. Place and turn use the same i + 4.2, which keeps every
                // stave facing the middle.
                for (int i = 0; i < 6; i++) s.Box(Plank.Lit(.95f + i % 2 * .07f), tub + Around(i + 4.2f, 14) * .58f, new(.08f, .5f, .23f), .02f, new(0, (i + 4.2f) * 360 / 14, 0));
                Stacks(s, new(.55f, 0, .5f), 90);
            }
            else Buildings.Overgrown(s, .68f);
            return s.Bake(.5f);
        }
        Door(s, new(.2f, .1f, .42f), .44f, .74f, RoofRed);
        // The profile climbs the outside, crosses the rim at .5 and comes down inside to a floor
        // at .4. The water further down reaches from .36 to .42, and so hides this floor and stays
        // below the rim.
        s.Lathe(Plank, tub, [new(0, 0), new(.52f, 0), new(.6f, .5f), new(.53f, .5f), new(.5f, .4f), new(0, .4f)], .03f, sides: 18);
        // The radius grows with the height because the tub widens upwards. The hoops stand out
        // from the wall by about .03 at either height.
        foreach (float y in new[] { .1f, .36f }) s.Cylinder(Gold, tub + new Vector3(0, y, 0), .56f + y * .12f, .055f, .01f, sides: 18);
        s.Cylinder(water, tub + new Vector3(0, .36f, 0), .52f, .06f, .01f, sides: 18);
        foreach (var (x, z) in new[] { (-.2f, .22f), (.1f, .3f), (.3f, .16f), (-.32f, .02f) }) s.Ball(Cream, tub + new Vector3(x, .43f, z), .09f, 8);
        s.Box(Plank.Lit(.9f), tub + new Vector3(.62f, -.03f, 0), new(.24f, .17f, .4f), .03f);
        // The pivot is the middle of the tub and not the duck, which sits about .26 away from it.
        // Turning the part therefore makes the duck swim in a circle. Everything drawn from here
        // on swims along.
        s.Part("duck", tub);
        var duck = tub + new Vector3(.2f, .46f, -.16f);
        s.Ball(Gold, duck, new Vector3(.13f, .09f, .1f), default, 10);
        s.Ball(Gold, duck + new Vector3(.07f, .13f, 0), .085f, 10);
        s.Ball(Carrot, duck + new Vector3(.16f, .12f, 0), new Vector3(.05f, .025f, .04f), default, 6);
        foreach (int side in new[] { -1, 1 }) s.Ball(Eye, duck + new Vector3(.125f, .16f, side * .045f), .018f, 6);
        s.Clip("idle", 8, (pose, time) => pose.Turn("duck", y: 360 * time));
        return s.Bake(.5f);
    }

    /// <summary>A dome that looks for something all day and finds it at night.</summary>
    static Shapes Observatory(Step step)
    {
        var s = new Shapes();
        bool isRuin = step == Step.Ruin;
        s.Lathe(Stone, new(0, -.05f, 0), [new(0, 0), new(1.2f, 0), new(1.15f, .26f), new(0, .26f)], .06f, sides: 18);
        float high = isRuin ? .62f : 1.45f;
        // The profile goes up the outside, over the rim and down inside to a floor at .4 of the
        // height, so that a ruin without its dome is hollow when seen from above.
        s.Lathe(isRuin ? Cream.Lit(.86f) : Cream, new(0, .15f, 0), [new(1, 0), new(.96f, .5f), new(.92f, high), new(.78f, high), new(.78f, high * .4f), new(0, high * .4f)], .04f, sides: 18);
        if (isRuin)
        {
            // The remainder of i * 7 by 10 takes each value from 0 to 9 once in a mixed order: 0,
            // 7, 4, 1, 8 and so on. The blocks on the wall are thus .1 to .775 high, no two the
            // same, and the edge looks broken.
            for (int i = 0; i < 10; i++) s.Box(Cream.Lit(.82f + i % 3 * .04f), Around(i, 10) * .86f + new Vector3(0, .7f, 0), new(.22f, .1f + i * 7 % 10 * .075f, .46f), .05f, new(0, i * 36, 0));
            s.Tube(Gold.Mix(Bark, .35f) with { Shine = .2f }, .15f, .2f, [new(-.3f, .5f, .3f), new(.6f, 1.18f, -.35f)], 10);
            Buildings.Overgrown(s, 1.05f);
            return s.Bake();
        }
        Door(s, new(.95f, .12f, .1f), .56f, .9f, RoofBlue);
        s.Lathe(Gold, new(0, 1.54f, 0), [new(.8f, 0), new(1.02f, 0), new(1.02f, .12f), new(.8f, .12f)], .03f, sides: 20);
        if (step == Step.Site)
        {
            // Each tube runs from one side over the top to the opposite side, so five tubes make
            // ten ribs.
            for (int i = 0; i < 5; i++)
            {
                var side = Around(i, 10) * .93f;
                s.Tube(Metal, .04f, .04f, [side + new Vector3(0, 1.62f, 0), side * .8f + new Vector3(0, 2.2f, 0), new(0, 2.52f, 0), -side * .8f + new Vector3(0, 2.2f, 0), -side + new Vector3(0, 1.62f, 0)], 6);
            }
            Buildings.Scaffold(s, 1.15f, 1.75f);
            return s.Bake(.5f);
        }
        s.Add(Window(true), new(.28f, .7f, -.93f), 73);
        s.Add(Window(), new(-.5f, .72f, -.82f), 121, .9f);
        // The pivot is the origin, which suits a dome that turns around the upright axis of the
        // tower. Opening, telescope and stars have to come after it to turn along.
        s.Part("dome", default);
        s.Lathe(RoofBlue, new(0, 1.62f, 0), [new(.97f, 0), new(.94f, .3f), new(.8f, .6f), new(.52f, .83f), new(.2f, .95f), new(0, .97f)], .05f, sides: 20);
        // The direction in which the telescope looks, about .9 long and so just under the surface
        // of the dome. Multiples of it place the rest in one line: the tube from .8 to 1.75 breaks
        // through the dome, and the lens sits at 1.93.
        var eye = new Vector3(.62f, .5f, -.42f);
        s.Ball(Ink, new Vector3(0, 1.72f, 0) + eye, new Vector3(.34f, .4f, .3f), new(0, 34, 32), 12);
        s.Tube(Gold with { Shine = .9f }, .13f, .2f, [new Vector3(0, 1.8f, 0) + eye * .8f, new Vector3(0, 1.95f, 0) + eye * 1.75f], 12);
        s.Ball(Glass, new Vector3(0, 1.97f, 0) + eye * 1.93f, .17f, 10);
        // Each direction is brought to length 1 and then to .965, so the stars sit in the skin of
        // the dome whatever their height.
        for (int i = 0; i < 6; i++) s.Ball(Gold, new Vector3(0, 1.62f, 0) + Vector3.Normalize(Around(i * 1.4f + 1.2f, 9) + new Vector3(0, .35f + i % 3 * .35f, 0)) * .965f, .05f, 6);
        // One whole period of the sine swings the dome 38 degrees to either side and brings it
        // back to the middle, so the loop closes.
        s.Clip("idle", 16, (pose, time) => pose.Turn("dome", y: 38 * MathF.Sin(time * MathF.Tau)));
        return s.Bake(.5f);
    }

    /// <summary>A plot with a rope around it, a tent, a cabin, a house. The axe in front chops as long as its owner does.</summary>
    static Shapes Woodman(int level)
    {
        var s = new Shapes();
        // Level 0 is only the marked plot. It returns before the home, the firewood and the axe,
        // and so has no clip.
        if (level == 0)
        {
            foreach (int x in new[] { -1, 1 })
                foreach (int z in new[] { -1, 1 }) s.Box(Plank, new(x * .78f, -.05f, z * .78f), new(.09f, .5f, .09f), .03f, new(z * 5, 0, x * 6));
            for (int i = 0; i < 4; i++)
            {
                // The corners at half steps of a quarter circle and radius 1.1 lie at .778 on both
                // axes, which is where the stakes stand. The middle of each rope hangs at .24
                // between ends at .36.
                var (from, to) = (Around(i + .5f, 4) * 1.1f, Around(i + 1.5f, 4) * 1.1f);
                s.Tube(Straw, .025f, .025f, [from + new Vector3(0, .36f, 0), (from + to) / 2 + new Vector3(0, .24f, 0), to + new Vector3(0, .36f, 0)], 5);
            }
            s.Box(Bark, new(.05f, -.05f, .1f), new(.1f, .75f, .1f), .03f);
            s.Box(Plank.Lit(1.1f), new(.1f, .42f, .1f), new(.08f, .36f, .68f), .04f, new(4, 0, 0));
            s.Box(Metal, new(.16f, .5f, -.05f), new(.04f, .16f, .14f), .02f);
            s.Box(Bark, new(.16f, .56f, .13f), new(.04f, .05f, .36f), .02f);
            s.Ball(Bush, new(-.4f, .06f, -.35f), new Vector3(.22f, .18f, .2f));
            s.Cylinder(Bark.Lit(1.2f), new(.45f, -.04f, -.45f), .15f, .2f, .03f, sides: 9);
            return s.Bake(.5f);
        }

        var home = new Vector3(-.22f, 0, .22f);
        if (level == 1)
        {
            s.Box(Plank.Lit(.9f), home + new Vector3(0, -.04f, 0), new(1.25f, .1f, 1.1f), .03f);
            s.Gable(Cream, home + new Vector3(0, .04f, 0), [new(-.56f, 0), new(0, .98f), new(.56f, 0)], 1.1f);
            // The two cloths lean by 60 degrees, to match the gable under them, which rises .98
            // over a half width of .56.
            foreach (int side in new[] { -1, 1 }) s.Box(side < 0 ? Shirt.Lit(1.25f) : Shirt.Lit(1.15f), home + new Vector3(0, .5f, side * .31f), new(1.24f, .07f, 1.14f), .03f, new(side * 60, 0, 0));
            s.Gable(Ink, home + new Vector3(.05f, .04f, 0), [new(-.24f, 0), new(0, .62f), new(.24f, 0)], 1.06f);
            s.Ball(Gold, home + new Vector3(.6f, 1.05f, 0), .06f, 8);
        }
        else
        {
            // Level 2 is a smaller cabin and level 3 a larger house. The door further down is set
            // at .5 or .54, half the depth of each, and has to move with these sizes.
            var house = level == 2 ? BuildingKit.House(Plank, Shirt.Lit(1.1f), 1, .95f, .85f, 1.3f, 2) : BuildingKit.House(Plank.Lit(1.08f), RoofRed, 1.08f, 1.02f, 1.15f, 1.68f, 3);
            s.Add(house, home);
            for (int i = 0; i < 4; i++) s.Tube(Bark.Lit(1.25f), .055f, .055f, [home + new Vector3(-.5f, .25f + i * .17f, -.49f), home + new Vector3(.5f, .25f + i * .17f, -.49f)], 6);
            Door(s, home + new Vector3(level == 2 ? .5f : .54f, .1f, .1f), .42f, .7f, level == 2 ? Bark : RoofBlue);
            if (level == 3)
            {
                Chimney(s, home.X - .25f, home.Z - .22f, 1.3f, 2);
                s.Add(Window(true), home + new Vector3(-.05f, .62f, -.53f), 90, .85f);
            }
        }

        // The logs lie in a pile, each row one log shorter and shifted by half a log: two and one
        // before level 3, then three, two and one.
        foreach (var (x, y) in level < 3 ? new[] { (-.62f, .1f), (-.4f, .1f), (-.51f, .28f) } : new[] { (-.72f, .1f), (-.5f, .1f), (-.28f, .1f), (-.61f, .28f), (-.39f, .28f), (-.5f, .46f) })
            s.Cylinder(Bark.Lit(1.2f), new(x, y, -.92f), .105f, .36f, .02f, turn: new(90, 0, 0), sides: 8);
        var stump = new Vector3(.56f, 0, -.5f);
        s.Cylinder(Bark.Lit(1.15f), stump + new Vector3(0, -.04f, 0), .2f, .3f, .03f, .17f, sides: 10);
        s.Cylinder(Straw, stump + new Vector3(0, .25f, 0), .155f, .03f, .01f, sides: 10);
        // The pivot lies at the far end of the handle, .52 away from the stump, so that the head
        // swings up and down over the block. The stump is drawn before it and stays still.
        s.Part("axe", stump + new Vector3(0, .3f, .52f));
        s.Tube(Plank, .035f, .045f, [stump + new Vector3(0, .42f, -.08f), stump + new Vector3(0, .36f, .5f)], 6);
        s.Box(Metal, stump + new Vector3(0, .25f, -.06f), new(.06f, .26f, .2f), .02f);
        // The first term lifts the axe over the time from 0 to .55 and the second takes the same
        // 58 degrees back between .62 and .78. The blow is therefore much quicker than the lift,
        // and the axe ends where it began.
        s.Clip("work", 1.4f, (pose, time) => pose.Turn("axe", x: 58 * Pose.Step(time, 0, .55f) - 58 * Pose.Step(time, .62f, .78f)));
        return s.Bake(.5f);
    }
}
