/*
 * Builds the models and the terrain of an orchard island. Models pairs asset paths with factories,
 * and nothing is built until a factory is called. A factory fills a fresh Shapes, sometimes with
 * named parts and a clip that moves them, and returns the result of Bake, so shapes have to be
 * added before that call. MotherTree draws one tree in three states and returns early for two of
 * them. Land refers to these models by the last piece of their path and to clips by name, so a
 * rename has to be made in both places.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Restored;
using static larkmoor.art.world.Shapes;
using static larkmoor.art.world.Wildlife;

namespace larkmoor.art.world;

/// <summary>The Lost Orchard: noon, bees, fruit as large as heads, and trees that have been thinking for a hundred years.</summary>
static class LostOrchard
{
    /// <summary>
    /// Comb hides the Comb that LostShips gets through the same static imports, because a member of
    /// the class wins over an imported name. Changing this one leaves the washing on the ships as
    /// it is.
    /// </summary>
    static readonly Paint Blossom = Of(0xF48FB8, 0xFFE1EC, .2f, 1), Comb = Of(0xD98324, 0xFFCF57, .45f), Thorn = Of(0x4B5A3C, 0x86A54E, .2f, .4f);

    /// <summary>
    /// The goods entry repeats the apple's size, so both apples look alike only while the two are
    /// edited together. The last Thinker argument is the mood, 0 to 2.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("wild_objects/windfall/windfall_apple", () => Windfall(Apple, new(.42f, .4f, .42f))), ("wild_objects/windfall/windfall_pear", () => Windfall(Pear, new(.36f, .46f, .36f))),
        ("wild_objects/windfall/windfall_plum", () => Windfall(Plum, new(.34f, .38f, .34f))),
        ("wild_objects/thinker/thinker_1", () => Thinker(Leaf, Apple, 0)), ("wild_objects/thinker/thinker_2", () => Thinker(WheatGreen with { Sway = 1 }, Pear, 1)), ("wild_objects/thinker/thinker_3", () => Thinker(Bush, Plum, 2)),
        ("wild_objects/bramble/bramble_1", () => Bramble(1)), ("wild_objects/bramble/bramble_2", () => Bramble(2)),
        ("wild_objects/hive/wild_hive", Hive), ("wild_objects/tag/name_tag", Tag),
        ("objects/bee/bumblebee", Bee), ("goods/windfall", () => Windfall(Apple, new(.42f, .4f, .42f))),
        .. Steps(("mother_tree", MotherTree)),
    ];

    /// <summary>Fell down last night, and the whole island heard it.</summary>
    static Shapes Windfall(Paint fruit, Vector3 size)
    {
        var s = new Shapes();
        // The same paints colour fruit that hangs on the trees, so Sway is cleared on a copy and
        // the shared paint stays as it was.
        var skin = fruit with { Sway = 0 };
        // The size holds radii. An apple of .4 gets its centre at .344 and reaches down to about
        // -.056, so it rests a little in the grass.
        var at = new Vector3(0, size.Y * .86f, 0);
        s.Ball(skin, at, size, new(0, 0, -16), 16);
        // Of the sizes in Models only the pear, .46 high, passes the .45 limit. It gets a second
        // ball as a neck, and the stalk then starts at 1.28 instead of .9 of the height. A new
        // fruit taller than .45 would grow a neck too.
        if (size.Y > .45f) s.Ball(skin, at + new Vector3(.1f, .36f, 0), new Vector3(.2f, .26f, .2f), new(0, 0, -16), 12);
        // The shift along x follows the tilt of -16 degrees, whose sine is about .28 in size, so
        // stalk and leaf come out of the leaning top.
        var top = at + new Vector3(size.Y * .24f, size.Y * (size.Y > .45f ? 1.28f : .9f), 0);
        s.Tube(Bark, .045f, .03f, [top - new Vector3(.02f, .08f, 0), top + new Vector3(.06f, .16f, .03f)], 6);
        s.Leaf(Leaf, top + new Vector3(.02f, .06f, 0), top + new Vector3(.3f, .16f, -.16f), .17f, .06f);
        // The squares of .72 and .62 add up to about .9, so the centre lies at .95 of the radius,
        // just under the skin, and the cream ball shows as a bite.
        s.Ball(Cream, at + new Vector3(size.X * .72f, -.02f, -size.Z * .62f), new Vector3(.13f, .15f, .13f), default, 10); // somebody has tried it
        s.Ball(Stalk with { Sway = 0 }, at + new Vector3(size.X * .95f, .08f, -size.Z * .82f), .06f, 8); // and still lives there
        foreach (int side in new[] { -1, 1 }) s.Ball(Eye, at + new Vector3(size.X * .95f + .04f - side * .015f, .11f, -size.Z * .82f - .03f + side * .025f), .014f, 4);
        return s.Bake();
    }

    /// <summary>A tree with a face and its own view of things. It looks to where the camera stands.</summary>
    static Shapes Thinker(Paint leaves, Paint fruit, int mood)
    {
        var s = new Shapes();
        s.Tube(Bark.Lit(1.15f), .25f, .17f, [new(0, -.05f, 0), new(.03f, .4f, -.02f), new(0, .86f, 0)], 10);
        for (int i = 0; i < 4; i++) s.Tube(Bark.Lit(1.1f), .1f, .05f, [new Vector3(0, .1f, 0) + Around(i + .2f, 4) * .14f, Around(i + .3f, 4) * .4f - new Vector3(0, .03f, 0)], 6);
        var front = Vector3.Normalize(new(1, 0, -1));
        var side = new Vector3(front.Z, 0, -front.X);
        // Turns face coordinates into model coordinates: across the face, up, and out from the
        // trunk's axis towards the corner between +x and -z. The nose, On(0, .46f, .25f), lands at
        // about (.18, .46, -.18).
        Vector3 On(float across, float high, float forward = .19f) => front * forward + side * across + new Vector3(0, high, 0);
        foreach (int eye in new[] { -1, 1 })
        {
            s.Ball(Cream, On(eye * .085f, .56f), .06f, 8);
            // Mood 1 adds the same .02 to both eyes instead of mirroring it, so the pupils glance
            // to one side together.
            s.Ball(Eye, On(eye * .085f + (mood == 1 ? .02f : 0), .555f, .24f), .03f, 6);
            // The lean moves the inner end of a brow one way and the outer end the other. Mood 0
            // puts them at .59 and .70, a frown; mood 1 at .68 and .61, a worried look; other
            // values leave them nearly level.
            float lean = mood switch { 0 => -.05f, 1 => .04f, _ => 0 };
            s.Tube(Bark.Lit(.7f), .028f, .022f, [On(eye * .03f, .64f + lean, .23f), On(eye * .15f, .65f - lean, .2f)], 5);
        }
        s.Ball(Bark.Lit(1.3f), On(0, .46f, .25f), new Vector3(.05f, .065f, .05f), default, 8);
        // The middle of the mouth stays at .36. Mood 2 lifts the corners to .38 for a smile, the
        // other moods drop them to .33.
        s.Tube(Ink, .02f, .02f, [On(-.08f, .36f - (mood == 2 ? -.02f : .03f), .2f), On(0, .36f, .225f), On(.08f, .36f - (mood == 2 ? -.02f : .03f), .2f)], 5);
        // Shapes added from here on belong to the crown and turn about this pivot near the top of
        // the trunk. Trunk and face come earlier and so keep still.
        s.Part("crown", new(0, .8f, 0));
        for (int i = 0; i < 5; i++) s.Ball(leaves.Lit(i % 2 == 0 ? 1 : .95f), new Vector3(0, 1.04f, 0) + Around(i + .3f, 5) * .36f, .36f + .03f * (i % 3));
        s.Ball(leaves.Lit(1.04f), new(0, 1.34f, 0), .47f);
        s.Leaves(leaves.Lit(1.06f), new(0, 1.34f, 0), .47f, 18, .19f);
        for (int i = 0; i < 5; i++)
        {
            // Steps of .618, cut to their fraction, scatter the fruit without a random source:
            // -.5, 1.05, .09, 1.64 and .68 radians. The range from -.5 to 2 is centred close to
            // the front, at about .79, so the fruit hangs on the side of the face.
            float around = -.5f + 2.5f * (i * .618f % 1);
            s.Ball(fruit, new Vector3(MathF.Cos(around) * .62f, .95f + .12f * i, -MathF.Sin(around) * .62f), .13f, 10);
        }
        // The wave counts are whole numbers, so the crown ends the clip as it began and the loop
        // shows no jump.
        s.Clip("idle", 6, (pose, time) => pose.Turn("crown", x: 3 * Pose.Wave(time), y: 5 * Pose.Wave(time, 1, .3f), z: 2.5f * Pose.Wave(time, 2)));
        return s.Bake();
    }

    /// <summary>
    /// Stems arch over the middle and come down on the far side. Size 1 gives 4 stems and a height
    /// of .52, size 2 gives 5 stems and .66.
    /// </summary>
    static Shapes Bramble(int size)
    {
        var s = new Shapes();
        float high = .38f + .14f * size;
        for (int i = 0; i < 3 + size; i++)
        {
            var way = Around(i, 3 + size) * (.36f + .03f * size);
            s.Tube(Thorn, .04f, .028f, [way, new Vector3(0, high, 0) + way * .3f, way * -.9f + new Vector3(0, .05f, 0)], 6);
            s.Leaf(CherryGreen, way * .3f + new Vector3(0, high, 0), way * 1.15f + new Vector3(0, high * .8f, 0), .2f, .08f, 2);
            // The far end is aimed half a step further round, so these leaves fill the gaps
            // between the stems.
            s.Leaf(CherryGreen.Lit(1.15f), way * .7f + new Vector3(0, high * .6f, 0), Around(i + .5f, 3 + size) * .55f + new Vector3(0, high * .3f, 0), .18f, .06f, 2);
            s.Ball(i % 2 == 0 ? Plum with { Sway = 0 } : Berry with { Sway = 0 }, way * .75f + new Vector3(0, high * (.5f + i % 3 * .2f), 0), .07f, 8);
        }
        s.Ball(CherryGreen.Lit(.9f), new(0, .12f, 0), new Vector3(.3f, .2f, .3f), default, 10);
        return s.Bake(.4f);
    }

    /// <summary>
    /// A bent branch carries a stack of combs, and four bees circle it as one part.
    /// </summary>
    static Shapes Hive()
    {
        var s = new Shapes();
        s.Tube(Bark, .16f, .1f, [new(-.22f, -.05f, .1f), new(-.2f, .7f, .1f), new(-.02f, 1.12f, .02f), new(.28f, 1.18f, -.1f)], 8);
        s.Leaf(Leaf, new(-.1f, 1.08f, .06f), new(-.45f, 1.3f, .1f), .2f, .06f);
        // The sine swells the middle of the hive: the radii are about .2, .26, .26 and .2. The
        // rings lie .15 apart with a half height of .1, so neighbours overlap and no gap opens.
        for (int i = 0; i < 4; i++) s.Ball(Comb.Lit(1 - i % 2 * .1f), new(.2f, .5f + i * .15f, -.08f), new Vector3(.2f + .07f * MathF.Sin(i * 1.05f), .1f, .2f + .07f * MathF.Sin(i * 1.05f)), default, 12);
        s.Ball(Ink, new(.4f, .62f, -.24f), new Vector3(.06f, .06f, .06f), default, 8);
        s.Ball(Comb with { Shine = .9f }, new(.2f, .36f, -.1f), new Vector3(.05f, .1f, .05f), default, 8);
        // The pivot has the x and z of the hive, or the swarm would circle beside it.
        s.Part("bees", new(.2f, .7f, -.08f));
        for (int i = 0; i < 4; i++)
        {
            var at = new Vector3(.2f, .6f + i * .13f, -.08f) + Around(i * 1.7f, 4) * .46f;
            s.Ball(Gold, at, new Vector3(.06f, .045f, .045f), new(0, i * 90, 0), 6);
            s.Ball(Cream, at + new Vector3(0, .05f, 0), new Vector3(.03f, .01f, .05f), default, 4);
        }
        s.Clip("idle", 5, (pose, time) =>
        {
            // As time goes from 0 to 1 the swarm makes one full turn, and the three whole waves of
            // bobbing also end where they started.
            pose.Turn("bees", y: 360 * time);
            pose.Move("bees", y: .06f * Pose.Wave(time, 3));
        });
        return s.Bake(.4f);
    }

    /// <summary>Every tree had its name. The writing is still good.</summary>
    static Shapes Tag()
    {
        var s = new Shapes { OneShadow = true };
        s.Tube(Bark, .035f, .03f, [new(0, -.05f, 0), new(.05f, .42f, 0)], 6);
        s.Box(Cream.Lit(.95f), new(.07f, .26f, 0), new(.05f, .26f, .42f), .02f, new(8, 0, -10));
        // The writing has the same tilt as the board and lies .035 further out, so it stands just
        // proud of the face. Change the angles of both together.
        for (int i = 0; i < 2; i++) s.Box(Ink, new(.105f, .37f - i * .08f, -.02f * i), new(.02f, .025f, .26f - i * .08f), .008f, new(8, 0, -10));
        for (int i = 0; i < 5; i++) s.Leaf(Meadow.Lit(.95f + i % 2 * .1f), Around(i, 5) * .1f, Around(i, 5) * .26f + new Vector3(0, .2f, 0), .1f, .04f, 2);
        s.Ball(Petal, new(.16f, .1f, -.14f), new Vector3(.06f, .04f, .06f), default, 6);
        return s.Bake(.3f);
    }

    /// <summary>
    /// The bee looks towards +x. Body, stripes and head are added first, then each wing opens a
    /// part of its own.
    /// </summary>
    static Shapes Bee()
    {
        var s = new Shapes { RoundShadow = .16f };
        s.Ball(Gold, default, new Vector3(.2f, .15f, .15f), default, 12);
        // Turning the lathe by -90 about z lays its axis along x. Starting at x - .03 centres the
        // .06 wide band on x, and its radius of .153 keeps it outside the body, which is .15 at
        // its widest.
        foreach (float x in new[] { -.08f, .06f }) s.Lathe(Ink, new(x - .03f, 0, 0), [new(.1f, 0), new(.153f, 0), new(.153f, .06f), new(.1f, .06f)], .01f, new(0, 0, -90), 12);
        s.Ball(Ink, new(.19f, .01f, 0), .1f, 8);
        foreach (int side in new[] { -1, 1 }) s.Ball(Cream, new(.25f, .04f, side * .05f), .03f, 6);
        for (int i = 0; i < 2; i++)
        {
            // Turns 0 and 1 into -1 and 1, so wing_0 lies at negative z and wing_1 at positive z.
            int side = i * 2 - 1;
            s.Part($"wing_{i}", new(0, .13f, side * .03f));
            s.Ball(Foam, new(-.02f, .2f, side * .13f), new Vector3(.08f, .02f, .13f), new(side * 24, 0, 0), 8);
        }
        s.Clip("fly", 4, (pose, time) =>
        {
            float wing = 30 * Pose.Wave(time, 40);
            // Opposite signs make the wings beat as mirror images; with equal signs both would
            // roll to the same side.
            pose.Turn("wing_0", x: wing);
            pose.Turn("wing_1", x: -wing);
            // The wave on z is the one on x shifted by .25. Without the shift she would only slide
            // to and fro along a diagonal.
            pose.Move("body", .3f * Pose.Wave(time), .2f * Pose.Wave(time, 2) + .05f * Pose.Wave(time, 9), .3f * Pose.Wave(time, 1, .25f));
        });
        return s.Bake(.3f);
    }

    /// <summary>The first apple tree of Larkmoor, four tiles wide. She was asleep, then ill, and then she laughed.</summary>
    static Shapes MotherTree(Step step)
    {
        // Trunk, roots, boughs and face are shared by the three states. Ruin and Site then add
        // their own pieces and return, so what follows the Site block belongs to Done alone.
        var s = new Shapes();
        var bark = step == Step.Done ? Bark.Lit(1.2f) : Bark.Lit(1.05f).Mix(Stone, step == Step.Ruin ? .3f : .12f);
        s.Tube(bark, .82f, .5f, [new(0, -.1f, 0), new(.08f, .75f, -.05f), new(0, 1.55f, 0)], 14);
        // Each root drifts from .25 to .5 of a step as it runs outwards, which bends it, and its
        // tip dips .06 below the ground.
        for (int i = 0; i < 6; i++) s.Tube(bark.Lit(.95f), .24f, .1f, [new Vector3(0, .28f, 0) + Around(i + .25f, 6) * .6f, Around(i + .35f, 6) * 1.15f + new Vector3(0, .08f, 0), Around(i + .5f, 6) * 1.62f - new Vector3(0, .06f, 0)], 8);
        // These tips also place the dead twigs, the leaf balls and the apples, so moving a bough
        // takes its foliage along.
        Vector3[] boughs = [new(.95f, 2.25f, -.5f), new(-.25f, 2.35f, -1.05f), new(-1.1f, 2.3f, .1f), new(-.2f, 2.4f, 1), new(.75f, 2.4f, .6f)];
        foreach (var bough in boughs) s.Tube(bark, .26f, .13f, [new(0, 1.35f, 0), bough * new Vector3(.55f, .84f, .55f), bough], 8);

        // The face, towards the camera.
        var front = Vector3.Normalize(new(1, 0, -1));
        var side = new Vector3(front.Z, 0, -front.X);
        // Works as in Thinker, with a shift of .04 and -.02 that follows the bend of the trunk.
        Vector3 On(float across, float high, float forward) => front * forward + side * across + new Vector3(.04f, high, -.02f);
        foreach (int eye in new[] { -1, 1 })
        {
            s.Ball(bark.Lit(1.2f), On(eye * .24f, 1.03f, .53f), new Vector3(.15f, .13f, .15f), default, 10);
            // Done opens the eyes. In the other states each eye is a single sagging line, a closed
            // lid.
            if (step == Step.Done)
            {
                s.Ball(Cream, On(eye * .24f, 1.02f, .62f), .1f, 10);
                s.Ball(Eye, On(eye * .22f, 1.03f, .71f), .05f, 8);
            }
            else s.Tube(Ink, .025f, .025f, [On(eye * .13f, 1.01f, .66f), On(eye * .24f, .97f, .69f), On(eye * .35f, 1.01f, .6f)], 5);
            s.Ball(Blush, On(eye * .36f, .82f, .55f), new Vector3(.08f, .05f, .08f), default, 8);
        }
        s.Ball(bark.Lit(1.25f), On(0, .84f, .68f), new Vector3(.12f, .15f, .12f), default, 10);
        s.Tube(Ink, .035f, .035f, step == Step.Done ? [On(-.26f, .66f, .6f), On(0, .54f, .7f), On(.26f, .66f, .6f)] : [On(-.12f, .59f, .66f), On(.12f, .59f, .66f)], 6);

        if (step == Step.Ruin)
        {
            foreach (var bough in boughs)
                for (int i = 0; i < 2; i++)
                {
                    // The bough's own X turns its twigs, so they point differently from bough to
                    // bough and still come out the same in each build.
                    var tip = bough * 1.22f + Around(i * 2 + bough.X, 5) * .35f;
                    s.Tube(bark, .08f, .03f, [bough, tip], 6);
                    s.Leaf(Dry, tip, tip + Around(i + bough.Z, 3) * .2f - new Vector3(0, .14f, 0), .16f, .05f, 2);
                }
            Buildings.Overgrown(s, 1.1f);
            return s.Bake(.5f);
        }
        foreach (var (i, bough) in boughs.Index())
        {
            var leaves = step == Step.Done ? (i % 2 == 0 ? Blossom : Leaf.Lit(1.06f)) : WheatGreen with { Sway = 1 };
            float size = step == Step.Done ? .86f : .5f;
            s.Ball(leaves, bough + new Vector3(0, .28f, 0), new Vector3(size, size * .84f, size), default, 12);
            s.Leaves(leaves.Lit(1.07f), bough + new Vector3(0, .28f, 0), size * .92f, 16, .26f);
        }
        if (step == Step.Site)
        {
            // Each pair is the foot of a prop and a small lean. The prop rises inwards to .6 of
            // the foot's distance: from (1.5, -.95) to (.9, -.62) in x and z, the last number
            // being -.57 with -.05 of lean.
            foreach (var (at, lean) in new[] { (new Vector3(1.5f, 0, -.95f), -.5f), (new(-.5f, 0, -1.75f), .2f), (new(1.2f, 0, 1.2f), -.3f) })
            {
                s.Tube(Straw, .07f, .06f, [at, new(at.X * .6f, 2.1f, at.Z * .6f + lean * .1f)], 7);
                s.Box(Plank, new(at.X * .6f - .02f, 2.08f, at.Z * .6f), new(.5f, .09f, .16f), .03f, new(0, at.X * 40, 0));
            }
            s.Lathe(Cream, new(0, 1.12f, 0), [new(.5f, 0), new(.66f, 0), new(.64f, .22f), new(.5f, .22f)], .03f, new(7, 0, 5), 14); // a bandage
            Stacks(s, new(1.2f, 0, -1.45f), 20);
            return s.Bake(.5f);
        }
        s.Ball(Leaf.Lit(1.05f), new(0, 3.1f, 0), new Vector3(1.05f, .86f, 1.05f), default, 14);
        s.Leaves(Blossom, new(0, 3.1f, 0), 1, 26, .26f);
        // A sixth point is added for the treetop, so its apples go through the same loop. Index 5
        // gives it the wider radius of 1.04 and equals the number of boughs, so one more bough
        // means changing that 5 as well.
        foreach (var (i, bough) in boughs.Append(new(0, 2.85f, 0)).Index())
            for (int apple = 0; apple < 3; apple++)
            {
                // The three apples are 1.05 radians apart, and .3 per bough turns the pattern.
                // Bough 0 and apple 1 give .7 and .02, which puts the apple .66 along x and -.55
                // along z from the middle of the leaf ball.
                float around = -.35f + 1.05f * apple + .3f * i, up = -.3f + .32f * ((apple + i) % 3);
                var way = Vector3.Normalize(new(MathF.Cos(around), up, -MathF.Sin(around)));
                s.Ball(Apple, bough + new Vector3(0, .28f, 0) + way * new Vector3(i == 5 ? 1.04f : .86f, .8f, i == 5 ? 1.04f : .86f), .15f, 10);
            }
        // A bench all around her, so that she never has to think alone again.
        for (int i = 0; i < 10; i++)
        {
            // Ten seats at a radius of 1.42 lie 2 * 1.42 * sin(18°), about .878, apart, so a
            // length of .88 just closes the ring. Count, radius and length depend on one another.
            s.Box(Cream, Around(i, 10) * 1.42f + new Vector3(0, .3f, 0), new(.36f, .08f, .88f), .03f, new(0, i * 36, 0));
            // Legs stand under every second joint, half a step round, hence the extra 18 degrees.
            // They rise to .32 and so reach into the seat, which begins at .3.
            if (i % 2 == 0) s.Box(Plank, Around(i + .5f, 10) * 1.42f, new(.1f, .32f, .1f), .02f, new(0, i * 36 + 18, 0));
        }
        return s.Bake(.5f);
    }

    // ---- The land ----

    public const string Map = """
        ~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~fff~~~~~~~~~~~~
        ~~~~~~~fffffff~~~~~~~~~~
        ~~~~~~fff,,,fff~~~~~~~~~
        ~~~~~ff,,,,,,,,ff~~~~~~~
        ~~~~fff,....,,,,ff~~~~~~
        ~~~~ff,......,,,,f~~~~~~
        ~~~fff,........,,fs~~~~~
        ~~~ff,.........,,,s~~~~~
        ~~~ff,..........,,s~~~~~
        ~~~~f,..........s~~~~~~~
        ~~~~,,..........s~~~r~~~
        ~~~~,,..........,s~rr~~~
        ~~~~,,.........,,s~~r~~~
        ~~~s,,.........,,~~~~~~~
        ~~~s,,,........,s~~~~~~~
        ~~~~s,.........,s~~~~~~~
        ~~~~~s,.......,,~~~~~~~~
        ~~~~~~s,......,s~~~~~~~~
        ~~~~~~~ss,,,,ss~~~~~~~~~
        ~~~~~~~~~~ss~~~~~~~~~~~~
        ~~r~~~~~~~~~~~~~~~~~~~~~
        ~rr~~~~~~~~~~~~~rr~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~
        """;

    /// <summary>
    /// Some coordinates belong together: each islet has a landmark at the same spot, such as
    /// windfall_apple at (74, 68), and the flower ring shares its centre with the hill at (34, 80).
    /// Move them as a pair. Plants maps a kind of plant to model names, so a stump here is a
    /// windfall_apple.
    /// </summary>
    public static readonly Terrain Land = new(IslandLand.lostIsland, Map, -20, -30)
    {
        IsHedged = true,
        Daylight = new(1.05f, 1.02f, .94f),
        Climate = new()
        {
            Grass = Rgb(0x9BD94A), Sunny = Rgb(0xC9E95C), Lush = Rgb(0x6CC254), Wood = Rgb(0x5CB04A), Dirt = Rgb(0xEFC79B), Blossoms = [Petal.High, Cream.High, Rgb(0xFF9CC4)],
            Plants = new()
            {
                ["tree"] = ["apple_tree_03", "cherry_tree_02", "pear_tree_03", "plum_tree_03"], ["pine"] = ["apple_tree_02", "tree_2"], ["birch"] = ["cherry_tree_03", "orange_tree_03"],
                ["stump"] = ["windfall_apple"], ["log"] = ["windfall_pear"], ["mushroom"] = ["windfall_plum"], ["stone"] = ["stone_1"], ["fern"] = ["flowers_3"], ["palm"] = ["reed_2"],
            },
        },
        Paths = Trails.LostOrchard,
        Sites = [new(65, 4, 43)],
        Islets = [new(74, 68, 3.8f), new(-12, 4, 3.4f), new(70, 2, 3)],
        Hills = [new(34, 80, 9, 3), new(4, 62, 8, 2.4f), new(62, 68, 8, 2)],
        Stains = [(30, 42, 8.5f, Rgb(0xF4D3B4)), (46, 42, 4.5f, Rgb(0xE6F09A)), (20, 20, 4.5f, Rgb(0xF6E3C0)), (38, 60, 4, Rgb(0xE6F09A))],
        Landmarks =
        [
            ("landing_pier_small", 66.5f, 43.5f, 0, 1), ("crate_1", 58.6f, 46.6f, 25, 1), ("wheelbarrow_1", 58.4f, 39.4f, 130, 1.1f), ("signpost_1", 59, 41.2f, 60, 1.2f),
            ("windfall_apple", 74, 68, 40, 2.6f), ("thinker_2", 75.8f, 69.6f, 0, 1.4f), ("windfall_pear", -12, 4, 80, 2.4f), ("thinker_1", 70, 2, 0, 1.5f), ("windfall_plum", 71.6f, .6f, 20, 1.5f),
            ("thinker_1", 36, 83, 0, 2.2f), ("thinker_3", 31.6f, 84, 0, 1.9f), ("swing_1", 40.4f, 80, 0, 1.2f), .. Terrain.Ring("flowers_2", 34, 80, 3.4f, 9, 1.2f),
        ],
        Animals =
        [
            .. new[] { (59f, 46f, 2f, 4), (30, 42, 5, 3), (20, 20, 3, -4), (44, 56, 3, 4), (36, 68, 3, -3), (48, 26, 3, 4), (12, 30, 2.5f, -4), (74, 68, 3, 4) }
                .Select((bee, i) => new Animal("bumblebee", ["fly"], new(bee.Item1, 1.25f, bee.Item2), i * 70, bee.Item3, bee.Item4, 1.5f)),
            Butterfly(1, 58, 48, 1.5f, 5), Butterfly(2, 30, 38, 2.4f, -4), Butterfly(3, 24, 24, 2, 5), Butterfly(1, 40, 60, 2, -5), Butterfly(2, 46, 18, 2, 4),
            Gull(74, 60, 5, 7, 3), Duck(73, 36, 2), Duck(73, 36, 2, 2), Duck(73, 36, 2, 3.4f), Dolphin(80, 40, 5, 0),
        ],
    };
}
