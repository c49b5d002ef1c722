/*
 * Builds the airship, the camp in three steps, and three keepsakes with motion of their own. Each
 * builder fills a new Shapes in the order of its joints: Part opens one, the shapes that follow
 * belong to it, and On leads back to the body where more is to be drawn there. The clips at the
 * end move these joints by the same names, and Bake closes the model. CampAt serves all its steps,
 * and the two early ones return on the way. Many places are repeated as numbers, above all where a
 * rope meets something, and have to be changed together.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Restored;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>The traveller's airship, the camp that she calls temporary, and what she brings home from her great journeys.</summary>
static class Travels
{
    /// <summary>
    /// Folder and model are both named after it, in all three paths of the camp.
    /// </summary>
    const string Camp = "travellers_camp";

    /// <summary>
    /// The ruin lies under factories with _old at its end; the site and the finished camp lie under
    /// buildings. The keepsakes have their name three times in the path, as in
    /// buildings/kite_tree/decor/kite_tree/kite_tree.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("objects/airship/airship", Airship),
        ($"factories/{Camp}/{Camp}_old", () => CampAt(Step.Ruin)), ($"buildings/{Camp}/{Camp}_building", () => CampAt(Step.Site)), ($"buildings/{Camp}/{Camp}", () => CampAt(Step.Done)),
        .. new (string Name, Func<Shapes> Make)[] { ("lamp_orange", LampOrange), ("tame_cloud", TameCloud), ("kite_tree", KiteTree) }
            .Select(model => ($"buildings/{model.Name}/decor/{model.Name}/{model.Name}", model.Make)),
    ];

    /// <summary>Patched with whatever was at hand; one patch has the shape of a fence.</summary>
    static Shapes Airship()
    {
        // Half the length and half the thickness of the balloon, as Ball takes them: the whole is
        // 5.4 long.
        const float Long = 2.7f, Wide = 1.22f;
        // Four colours three times over. As twelve is a multiple of four, the last stripe differs
        // from the first where the circle closes.
        Paint[] stripes = [Comb, Gold, Cornflower, Cream, Comb, Gold, Cornflower, Cream, Comb, Gold, Cornflower, Cream];
        Paint rope = Bark with { Sway = 0 };
        var s = new Shapes();
        var middle = new Vector3(0, 3.2f, 0);
        // A point on the balloon. Angle leads from the tail at a negative quarter turn to the nose
        // at a positive one; turn leads around the long axis, with 0 at the top and MathF.PI
        // underneath. Over widens or narrows the round only and leaves the length alone: On(0, 0)
        // is the point 1.22 above the middle.
        Vector3 On(float turn, float angle, float over = 1) =>
            middle + new Vector3(Long * MathF.Sin(angle), Wide * over * MathF.Cos(angle) * MathF.Cos(turn), Wide * over * MathF.Cos(angle) * MathF.Sin(turn));
        s.Ball(Cream, middle, new Vector3(Long, Wide, Wide), default, 20);
        for (int i = 0; i < stripes.Length; i++)
        {
            float turn = i * MathF.Tau / stripes.Length;
            // Nine points from -1.28 to 1.28, so the stripes end before the tips, which lie at
            // about 1.57. At .93 of the thickness a tube of .2 is half sunk and stands out by
            // about .11.
            s.Tube(stripes[i], .2f, .2f, [.. Enumerable.Range(0, 9).Select(step => On(turn, step * .32f - 1.28f, .93f))], 6);
        }
        s.Ball(Gold, middle + new Vector3(Long, 0, 0), .2f);
        // Turned by -90 the hoops go around the long axis. At 1.2 from the middle the stripes
        // reach about 1.22 outwards and the hoops 1.232, so they just hold them in.
        foreach (float x in new[] { -1.2f, 1.2f })
            s.Lathe(Bark.Lit(1.3f), middle + new Vector3(x - .05f, 0, 0), [new(1, 0), new(Wide * 1.01f, 0), new(Wide * 1.01f, .1f), new(1, .1f)], .02f, new(0, 0, -90), 20);
        // A turn of -1.5 is nearly a quarter, so the patch lies on the -z side. Four pales go
        // forwards from the middle, and the rail is set at .13, halfway between the first and the
        // last.
        for (int i = 0; i < 4; i++) s.Box(Wool, On(-1.5f, i * .085f, 1.07f) - new Vector3(0, .3f, 0), new(.15f, .5f, .06f), .02f);
        s.Box(Wool, On(-1.5f, .13f, 1.08f) - new Vector3(0, .08f, 0), new(.9f, .1f, .06f), .02f);
        foreach (float turn in new[] { 0, 120, 240f })
        {
            // Each fin is drawn upright at 0 and then rolled into place as one piece. It is also
            // moved .35 outwards in the direction of the roll, which needs radians here, while Add
            // takes degrees.
            var fin = new Shapes();
            fin.Block(turn == 0 ? Comb : Cornflower, new(0, 0, 0), [new(.5f, .05f), new(.5f, -.05f), new(-.75f, -.05f), new(-.75f, .05f)], 1.05f, .04f, default, 1, .6f);
            s.Add(fin, middle + new Vector3(-Long + .35f, .35f * MathF.Cos(turn * MathF.PI / 180), .35f * MathF.Sin(turn * MathF.PI / 180)), 0, 1, 0, turn);
        }

        // The basket has been through a jungle, two weddings and a goat.
        s.Box(Plank, new(0, .1f, 0), new(1.9f, .52f, .92f), .1f, steps: 2);
        foreach (float y in new[] { .2f, .4f }) s.Box(Plank.Lit(.86f), new(0, y, 0), new(1.94f, .05f, .96f), .02f);
        s.Box(Gold, new(0, .6f, 0), new(2, .09f, 1.02f), .04f);
        s.Add(BuildingKit.House(Peach, RoofBlue, .72f, .56f, .42f, .68f, 2), new(-.35f, .6f, 0), 0, .9f);
        s.Ball(Glass, new(-.35f, .95f, -.27f), new Vector3(.12f, .12f, .03f));
        s.Add(Buildings.Crate(Gold), new(.55f, .62f, .16f), 14, .6f);
        s.Box(BarnRed, new(.45f, .62f, -.24f), new(.4f, .26f, .2f), .05f, new(0, 12, 0));
        s.Box(Cornflower, new(.47f, .87f, -.24f), new(.32f, .18f, .18f), .04f, new(0, -9, 0));
        for (int i = 0; i < 8; i++)
        {
            // Numbers 0 to 3 go along one side from -.9 to .9, and 4 to 7 along the other.
            float x = i % 4 * .6f - .9f, side = i < 4 ? -1 : 1;
            s.Ball(Straw, new(x, .32f, side * .54f), new Vector3(.11f, .15f, .1f), default, 8);
            // Only the bags at the corners have a rope. Its upper end lies half a radian from the
            // underside, on the same side as the bag, and at x of about 1.43 for a foot at .9, so
            // the ropes spread upwards.
            if (i % 4 is 0 or 3) s.Tube(rope, .022f, .022f, [new(x, .62f, side * .48f), On(MathF.PI - side * .5f, x * .62f)], 4);
        }
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(rope, .015f, .015f, [new(.98f, .66f, side * .42f), new(1.1f, .4f, side * .46f)], 4);
            s.Ball(Gold with { Shine = 1 }, new(1.1f, .3f, side * .46f), new Vector3(.1f, .13f, .1f));
        }
        // Postcards to nobody in particular.
        for (int i = 0; i < 5; i++) s.Leaf((i % 3) switch { 0 => Cream, 1 => Petal, _ => Gold } with { Sway = 1 }, new(-.85f + i * .42f, 1.95f, -.5f), new(-.85f + i * .42f, 1.7f, -.52f), .17f, 0);
        // The line sags from 2 to 1.93 and so passes close to the upper ends of the cards at 1.95.
        s.Tube(rope, .012f, .012f, [new(-1, 2, -.5f), new(0, 1.93f, -.5f), new(1, 2, -.5f)], 4);

        // Hub and blades turn about the shaft, so this point has to lie on its line, at y = .42
        // and z = 0. On is called before the shaft itself is drawn, which stays with the basket.
        s.Part("propeller", new(-1.2f, .42f, 0));
        s.Ball(Gold, new(-1.22f, .42f, 0), .1f);
        foreach (int side in new[] { -1, 1 }) s.Ball(BarnRed, new(-1.24f, .42f, side * .34f), new Vector3(.03f, .11f, .34f), new(side * 16, 0, 0));
        s.On("body");
        s.Tube(Metal, .05f, .05f, [new(-.9f, .42f, 0), new(-1.2f, .42f, 0)], 6);
        s.Clip("idle", 8, (pose, time) =>
        {
            pose.Move("body", y: .16f * Pose.Wave(time));
            pose.Turn("body", x: 1.5f * Pose.Wave(time, 2), z: 1.2f * Pose.Wave(time, 1, .3f));
            // One full turn for the clip, so its end fits its beginning. Any number of whole turns
            // would do.
            pose.Turn("propeller", x: 360 * time);
        });
        s.Clip("move", 4, (pose, time) =>
        {
            pose.Move("body", y: .12f * Pose.Wave(time));
            // A negative z lowers the nose, which points to +x: under way it hangs around two
            // degrees down.
            pose.Turn("body", x: 2 * Pose.Wave(time, 1, .2f), z: -2 + Pose.Wave(time));
            // Eight turns in a clip of half the length, so the propeller runs sixteen times as
            // fast as at rest.
            pose.Turn("propeller", x: 360 * 8 * time);
        });
        return s.Bake(.45f, false);
    }

    /// <summary>A mast to moor at, a striped tent, and suitcases that have been packed for good.</summary>
    static Shapes CampAt(Step step)
    {
        var s = new Shapes();
        bool isRuin = step == Step.Ruin;
        s.Cylinder(isRuin ? Dirt : Sand, new(0, -.05f, 0), 1.3f, .08f, .02f, sides: 20);
        var mast = new Vector3(-.75f, 0, .7f);
        for (int i = 0; i < 7; i++) s.Ball(Stone.Lit(.92f + i % 3 * .04f), mast + Around(i, 7) * .27f + new Vector3(0, .04f, 0), new Vector3(.15f, .13f, .17f), new(0, i * 51, 0), 8);
        // The mast grows with the steps. What is tied to it further down uses heights of its own
        // and doesn't follow this number.
        float high = step switch { Step.Ruin => 1.1f, Step.Site => 2.2f, _ => 3.2f };
        s.Tube(isRuin ? Bark : Plank, .1f, .07f, [mast, mast + new Vector3(isRuin ? .12f : 0, high, 0)], 8);
        // The ruin takes only the ground, the stones and the stump from above, adds its own
        // remains and returns.
        if (isRuin)
        {
            // It goes straight up, and ends there.
            s.Tube(Straw, .022f, .022f, [mast + new Vector3(.1f, .85f, 0), mast + new Vector3(.3f, 1.5f, -.1f), mast + new Vector3(.24f, 2.5f, -.08f)], 5);
            s.Box(BarnRed.Lit(.8f), new(.5f, 0, -.35f), new(.62f, .36f, .3f), .06f, new(0, 24, 6));
            for (int i = 0; i < 6; i++) s.Ball(Ink, Around(i, 6) * .24f + new Vector3(.1f, .03f, .1f), .1f, 8);
            Buildings.Overgrown(s, 1.05f);
            return s.Bake(.5f);
        }
        // The site ends here too. What follows belongs to the finished camp alone, so anything
        // that all steps share has to stand before the first of these tests.
        if (step == Step.Site)
        {
            foreach (int side in new[] { -1, 1 }) s.Tube(Plank, .045f, .045f, [mast + new Vector3(side * .5f, 0, -.3f), mast + new Vector3(0, 1.5f, 0)], 6);
            // Four poles lean together at one point, close to the middle of the later tent, so
            // that the site shows where it will stand.
            for (int i = 0; i < 4; i++) s.Tube(Plank.Lit(1.05f), .05f, .04f, [new Vector3(.35f, 0, -.3f) + Around(i + .5f, 4) * .8f, new(.35f, 1.35f, -.3f)], 6);
            Stacks(s, new(-.55f, 0, -.8f), 20);
            s.Add(Buildings.Barrel(), new(1.05f, 0, .75f), 0, .8f);
            return s.Bake(.5f);
        }
        // The mast gets thinner from .1 to .07, so the bands shrink as well, from .112 to .092,
        // and stay just outside it.
        for (int i = 0; i < 6; i++) s.Cylinder(i % 2 == 0 ? Comb : Cream, mast + new Vector3(0, .3f + i * .46f, 0), .112f - i * .004f, .22f, .01f, sides: 10);
        s.Ball(Gold with { Shine = 1 }, mast + new Vector3(0, 3.25f, 0), .12f);

        // The tent: eight stripes, and a door to somewhere else.
        var tent = new Vector3(.32f, 0, -.28f);
        s.Lathe(Cream, tent, [new(0, 0), new(.86f, 0), new(.9f, .55f), new(0, .55f)], .04f, sides: 16);
        // The roof starts at .5, below the top of the walls at .55, and reaches out to 1.06
        // against their .9: that hides the seam and makes the eaves.
        s.Lathe(Cornflower, tent + new Vector3(0, .5f, 0), [new(0, 0), new(1.06f, 0), new(1, .12f), new(.45f, .68f), new(.06f, 1.05f), new(0, 1.05f)], .04f, sides: 16);
        for (int i = 0; i < 8; i++)
        {
            var way = Around(i, 8);
            // The four points follow the outline of the roof, from the eaves to the tip at 1.55.
            // If the outline changes, these have to change too, or the stripes sink in or float.
            s.Tube(i % 2 == 0 ? Gold : Cream, .11f, .03f, [tent + way * 1.02f + new Vector3(0, .58f, 0), tent + way * .73f + new Vector3(0, .84f, 0), tent + way * .44f + new Vector3(0, 1.17f, 0), tent + way * .07f + new Vector3(0, 1.53f, 0)], 6);
            s.Ball(i % 2 == 0 ? Comb : Gold, tent + Around(i + .5f, 8) * 1.04f + new Vector3(0, .5f, 0), .06f, 6);
        }
        s.Ball(Ink, tent + new Vector3(.84f, .24f, 0), new Vector3(.09f, .34f, .24f), default, 12);
        foreach (int side in new[] { -1, 1 }) s.Leaf(Comb, tent + new Vector3(.92f, .6f, side * .1f), tent + new Vector3(.95f, .02f, side * .34f), .16f, .02f);
        s.Box(Comb, new(1.3f, -.02f, -.28f), new(.5f, .05f, .46f), .015f);
        s.Box(Gold, new(1.3f, .01f, -.28f), new(.4f, .04f, .34f), .01f);

        // From below: each case is smaller than the one under it, and its height is chosen to
        // clear that one, .22 thick: 0, .24, .46.
        foreach (var (paint, y, size, turn) in new[] { (BarnRed, 0f, .62f, 8f), (Cornflower, .24f, .52f, -12f), (Caramel, .46f, .4f, 20f) })
        {
            s.Box(paint, new(.55f, y, .9f), new(size, .22f, .36f), .05f, new(0, turn, 0));
            // A little longer and deeper than the case, by .02 and .01, so that the strap shows on
            // the outside.
            s.Box(Gold, new(.55f, y + .08f, .9f), new(size + .02f, .04f, .37f), .01f, new(0, turn, 0));
        }
        // Wherever one looks, there is somewhere else.
        s.Tube(Bark, .045f, .045f, [new(1.05f, 0, .55f), new(1.05f, 1.35f, .55f)], 6);
        for (int i = 0; i < 4; i++) s.Box(i % 2 == 0 ? Plank.Lit(1.1f) : Cream, new(1.05f, .62f + i * .19f, .55f), new(.56f, .13f, .05f), .025f, new(0, i * 70 - 40, i * 5 - 7));

        // The wind sock turns about the mast at this height. It is drawn last and no On follows,
        // so nothing else gets onto this joint.
        s.Part("sock", mast + new Vector3(0, 2.95f, 0));
        // Each ring ends as wide as the next begins, .135 for the first, and is .25 long at a step
        // of .24: together they make one cone. The turn of -94 leans it 4 degrees below level, and
        // the .02 a step follows that slope.
        for (int i = 0; i < 4; i++) s.Cylinder(i % 2 == 0 ? Comb : Cream, mast + new Vector3(.1f + i * .24f, 2.95f - i * .02f, 0), .16f - i * .025f, .25f, .02f, .135f - i * .025f, new(0, 0, -94), 10);
        s.Clip("idle", 7, (pose, time) => pose.Turn("sock", y: 26 * Pose.Wave(time) + 9 * Pose.Wave(time, 3), z: 7 * Pose.Wave(time, 2)));
        return s.Bake(.5f);
    }

    /// <summary>At dusk the oranges glow like lamps. She has compared, and won't say how it came out.</summary>
    static Shapes LampOrange()
    {
        var s = new Shapes();
        var light = PumpkinOrange with { Shine = 1 };
        s.Lathe(Stone, new(0, -.04f, 0), [new(0, 0), new(.95f, 0), new(.95f, .1f), new(0, .1f)], .03f, sides: 20);
        for (int i = 0; i < 8; i++)
        {
            var at = Around(i, 8) * .66f;
            // Eight boards around the tree, each turned by an eighth of the circle to go with its
            // place, with one metal leg under each.
            s.Box(Plank.Lit(1 + i % 2 * .05f), at + new Vector3(0, .3f, 0), new(.26f, .06f, .5f), .02f, new(0, i * 45, 0));
            s.Box(Metal, at + new Vector3(0, .05f, 0), new(.06f, .26f, .06f), .02f);
        }
        s.Tube(Bark, .2f, .13f, [new(0, 0, 0), new(.05f, .6f, .04f), new(-.02f, 1.25f, 0)]);
        foreach (var (x, y, z, size) in new[] { (0f, 1.75f, 0f, .66f), (-.5f, 1.5f, .25f, .45f), (.48f, 1.55f, -.2f, .47f), (.12f, 1.5f, .52f, .42f), (-.1f, 1.48f, -.54f, .42f), (0, 2.2f, 0, .42f) })
            s.Ball(OrangeGreen, new(x, y, z), new Vector3(size, size * .86f, size));
        // The joint lies in the middle of the crown, so that the fruit swells from there when the
        // clip scales it. The leaves are drawn before and keep still.
        s.Part("lights", new(0, 1.7f, 0));
        for (int i = 0; i < 17; i++)
        {
            // Six heights from 1.28 to 2.28. The ring is widest near 1.55 and narrows above and
            // below, as the crown does: .79 at the lowest, .55 at the highest. That keeps the
            // fruit at the outside of the leaves.
            float up = 1.28f + i % 6 * .2f, wide = .93f - MathF.Abs(up - 1.55f) * .52f;
            // Each goes on by 2.4 of 17, about 51 degrees, so neighbours in the count differ in
            // height and in direction, and no rows appear.
            s.Ball(light, Around(i * 2.4f, 17) * wide + new Vector3(0, up, 0), .115f);
        }
        s.Clip("idle", 5, (pose, time) => pose.Scale("lights", 1 + .015f * Pose.Wave(time, 2)));
        return s.Bake(.5f);
    }

    /// <summary>It followed her home. At night one hears it breathe.</summary>
    static Shapes TameCloud()
    {
        var s = new Shapes();
        Paint fleece = Of(0xC3D3F6, 0xFFFFFF, .15f);
        // The outline rises to the rim and comes back down inside, which makes a basin. Its floor
        // lies at .16 in the middle, and the water below reaches up to .24, under the rim at .32.
        s.Lathe(Stone, new(0, -.04f, 0), [new(0, 0), new(.82f, 0), new(.92f, .34f), new(.8f, .36f), new(.74f, .24f), new(0, .2f)], .04f, sides: 18);
        s.Cylinder(Glass, new(0, .1f, 0), .77f, .14f, .01f, sides: 18);
        s.Cylinder(Bark, new(.78f, -.04f, .62f), .07f, .5f, .02f, sides: 8);
        s.Ball(Gold, new(.78f, .48f, .62f), .09f);
        for (int i = 0; i < 9; i++) s.Leaf(Stalk, Around(i, 9) * .93f, Around(i, 9) * 1.06f + new Vector3(0, .24f + i % 3 * .05f, 0), .07f, .03f, 2);
        for (int i = 0; i < 5; i++) s.Ball(i % 2 == 0 ? Petal : Cornflower, Around(i * 1.8f, 9) * 1.03f + new Vector3(0, .28f, 0), .07f, 8);
        s.Part("cloud", new(0, 2, 0));
        foreach (var (x, y, z, size) in new[] { (0f, 2f, 0f, .52f), (-.52f, 1.9f, .08f, .38f), (.52f, 1.92f, -.05f, .4f), (.2f, 2.26f, .12f, .4f), (-.25f, 2.22f, -.1f, .38f), (.02f, 1.88f, .36f, .36f), (0, 1.88f, -.36f, .36f) })
            s.Ball(fleece, new(x, y, z), new Vector3(size, size * .84f, size));
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Eye, new(.87f, 2, side * .13f), new Vector3(.03f, .06f, .04f), default, 8);
            s.Ball(Blush, new(.84f, 1.87f, side * .23f), new Vector3(.03f, .04f, .06f), default, 8);
        }
        // Tied to the post beside the basin. It is drawn while the cloud is the chosen joint, and
        // so it moves with the cloud.
        s.Tube(Straw, .018f, .018f, [new(.78f, .5f, .62f), new(.6f, 1.15f, .5f), new(.3f, 1.7f, .3f)], 5);
        foreach (int half in new[] { 0, 1 })
        {
            // The twelve drops are shared between two joints, the even and the odd ones, so that
            // the halves can fall at different times.
            s.Part($"rain{half}", new(0, 1.6f, 0));
            for (int i = half; i < 12; i += 2) s.Ball(Glass, Around(i * 1.7f, 12) * (.2f + i % 4 * .13f) + new Vector3(0, 1.55f, 0), new Vector3(.028f, .085f, .028f), default, 6);
        }
        s.Clip("idle", 6, (pose, time) =>
        {
            pose.Move("cloud", y: .05f * Pose.Wave(time, 2));
            // It grows broader while it gets flatter, as something soft does when it breathes.
            pose.Scale("cloud", 1 + .025f * Pose.Wave(time, 3), 1 - .02f * Pose.Wave(time, 3), 1);
            // Six falls in a clip, each from 1.55 down by 1.32 to .23, which is the surface of the
            // water. The rest of the division by 1 sets a half back to the top, while the other is
            // midway, so the rain doesn't stop. Six is a whole number, and so the clip closes.
            for (int half = 0; half < 2; half++) pose.Move($"rain{half}", y: -1.32f * ((time * 6 + half * .5f) % 1));
        });
        return s.Bake(.5f);
    }

    /// <summary>Whoever sees one sends one back. Three have come so far.</summary>
    static Shapes KiteTree()
    {
        var s = new Shapes();
        Paint rope = Bark.Lit(1.3f) with { Sway = 0 };
        s.Cylinder(GrassLush, new(0, -.04f, 0), .8f, .09f, .03f, sides: 16);
        s.Tube(Bark.Lit(1.1f), .17f, .1f, [new(0, 0, 0), new(.06f, .7f, 0), new(-.03f, 1.5f, .03f)]);
        // The three ends are the places where the lines of the kites are tied below, written there
        // again; a branch that moves needs its kite's foot moved too.
        foreach (var end in new Vector3[] { new(.55f, 1.9f, .2f), new(-.5f, 2, .15f), new(.02f, 2.25f, -.3f) }) s.Tube(Bark.Lit(1.1f), .08f, .035f, [new(-.02f, 1.3f, .02f), end * .6f + new Vector3(0, .5f, 0), end], 6);
        for (int i = 0; i < 10; i++) s.Ball(i % 3 == 0 ? Petal : i % 3 == 1 ? Gold : Cream, Around(i, 10) * .62f + new Vector3(0, .1f, 0), .08f, 8);
        foreach (var (number, foot, kite, paint, tail) in new[] { (0, new Vector3(.55f, 1.9f, .2f), new Vector3(1.5f, 4.3f, .7f), Comb, Gold), (1, new(-.5f, 2, .15f), new(-.9f, 5.1f, .5f), Cornflower, Comb), (2, new(.02f, 2.25f, -.3f), new(.4f, 3.7f, -1.2f), Gold, Violet) })
        {
            string name = $"kite{number}";
            // The joint lies at the tip of the branch. Line, kite and tail swing about it, and the
            // knot stays where it is.
            s.Part(name, foot);
            s.Tube(rope, .014f, .014f, [foot, Vector3.Lerp(foot, kite, .5f) - new Vector3(0, .12f, 0), kite], 4);
            // A diamond with its long corner towards the tail. Both blocks take the same turn, so
            // the small one stays flat on the large one; each kite looks 30 degrees further
            // around.
            s.Block(paint, kite - new Vector3(0, .03f, 0), [new(.58f, 0), new(0, -.42f), new(-.78f, 0), new(0, .42f)], .05f, .015f, new(0, 30 * number, 52));
            s.Block(tail, kite + new Vector3(.02f, .02f, 0), [new(.2f, 0), new(0, -.15f), new(-.26f, 0), new(0, .15f)], .06f, .015f, new(0, 30 * number, 52));
            // Each ribbon starts .24 below the last and is .22 long, so they read as one tail with
            // small gaps.
            for (int i = 0; i < 4; i++) s.Leaf((i % 2 == 0 ? tail : Cream) with { Sway = 1 }, kite + new Vector3(-.42f - i * .1f, -.62f - i * .24f, 0), kite + new Vector3(-.5f - i * .1f, -.84f - i * .24f, .04f), .14f, .03f, 2);
        }
        s.Clip("idle", 12, (pose, time) =>
        {
            // The second kite swings three times where the first swings twice, and the third four
            // times, each with its own shift, so that they don't move as one. They remain whole
            // numbers, so the loop closes.
            for (int i = 0; i < 3; i++) pose.Turn($"kite{i}", x: 7 * Pose.Wave(time, 2 + i, i * .3f), y: 12 * Pose.Wave(time, 1, i * .35f), z: 5 * Pose.Wave(time, 3, i * .2f));
        });
        return s.Bake(.5f);
    }
}
