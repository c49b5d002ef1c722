/*
 * Builds five decorative models out of simple solids and gives each an "idle" clip. Models pairs a
 * path with a builder, and a builder fills a fresh Shapes, opens named parts, registers the clip
 * and returns the baked result. Order matters: solids belong to the part opened last, so Part
 * comes before the solids that should move with it. Clips find parts by name, so a renamed part
 * must be renamed in the clip too. Fronts look along +x, and clip time is used as a fraction from
 * 0 to 1.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>Nobody needs them, and everybody comes to see them: a pumpkin to live in, geese who stand on each other, a choir of mushrooms, a clock with a hen, and an engine that is never late.</summary>
static class Follies
{
    /// <summary>
    /// Each name serves as folder and file, so "goose_tower" becomes
    /// decor/goose_tower/goose_tower_1. Only the methods are handed out; nothing is built until a
    /// caller invokes Make.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
        new (string Name, Func<Shapes> Make)[] { ("pumpkin_house", PumpkinHouse), ("goose_tower", GooseTower), ("mushroom_choir", Choir), ("hen_clock", HenClock), ("punctual_engine", Engine) }
            .Select(it => ($"decor/{it.Name}/{it.Name}_1", it.Make));

    /// <summary>Turns that lay a cylinder from the left to the right, and from the back to the front.</summary>
    static readonly Vector3 along = new(0, 0, -90), across = new(90, 0, 0);

    static Shapes PumpkinHouse()
    {
        var s = new Shapes();
        s.Cylinder(Straw, new(0, -.05f, 0), .9f, .09f, .03f, sides: 20);
        const int Ribs = 10;
        // Ten flattened balls overlap in a ring, each turned 36 degrees further so that its long
        // side points outwards. An even count is needed for the two shades to alternate all the
        // way round.
        for (int i = 0; i < Ribs; i++)
            s.Ball(PumpkinOrange.Lit(i % 2 == 0 ? 1 : .95f), Around(i, Ribs) * .34f + new Vector3(0, .66f, 0), new Vector3(.4f, .62f, .3f), new(0, i * 360f / Ribs, 0), 12);
        s.Ball(PumpkinGreen, new(0, 1.27f, 0), new Vector3(.34f, .08f, .34f));
        s.Tube(PumpkinGreen, .11f, .07f, [new(0, 1.25f, 0), new(-.04f, 1.48f, 0), new(-.16f, 1.6f, .02f)]);
        // The door, with a step before it, and a light in both windows.
        s.Cylinder(Stone, new(.8f, -.04f, 0), .2f, .09f, .03f, sides: 12);
        s.Ball(Cream, new(.7f, .4f, 0), new Vector3(.1f, .4f, .25f), default, 14);
        // The red door sits .04 further out than the cream ball behind it but is smaller in height
        // and width, so the cream stays visible as a frame.
        s.Ball(BarnRed, new(.74f, .36f, 0), new Vector3(.1f, .36f, .2f), default, 14);
        s.Ball(Gold, new(.83f, .36f, .1f), .03f, 8);
        foreach (int side in new[] { -1, 1 })
        {
            // The direction (.64, .77) has a length of about 1 and points 50 degrees off the
            // front, which is why the turn is 50 too. Change one and the thin side of the window
            // no longer faces outwards.
            var (way, turn) = (new Vector3(.64f, 0, side * .77f), new Vector3(0, side * -50, 0));
            s.Ball(Cream, way * .67f + new Vector3(0, .78f, 0), new Vector3(.07f, .19f, .17f), turn, 14);
            s.Ball(Gold with { Shine = 1 }, way * .7f + new Vector3(0, .78f, 0), new Vector3(.06f, .15f, .13f), turn, 14);
        }
        s.Cylinder(Brick, new(-.3f, 1.05f, .28f), .1f, .5f, .02f, sides: 10);
        s.Cylinder(Stone, new(-.3f, 1.52f, .28f), .13f, .07f, .02f, sides: 10);
        for (int i = 0; i < 3; i++)
        {
            // The pivot equals the middle of the ball, so a puff grows around itself instead of
            // drifting while it is scaled.
            s.Part($"smoke{i}", new(-.3f, 1.62f, .28f));
            s.Ball(Wool, new(-.3f, 1.62f, .28f), .11f, 10);
        }
        s.Clip("idle", 6, (pose, time) =>
        {
            // The three puffs are a third of a cycle apart, and the remainder wraps them: at time
            // .5 they stand at .5, .83 and .17. The clip therefore ends as it began.
            for (int i = 0; i < 3; i++) Puff(pose, $"smoke{i}", (time + i / 3f) % 1);
        });
        return s.Bake();
    }

    /// <summary>Rises, grows, and is gone before it begins again below.</summary>
    static void Puff(Pose pose, string smoke, float time)
    {
        pose.Move(smoke, -.2f * time, .75f * time);
        // Size fades in until .25, grows with 1 + time, and fades out between .7 and .98; halfway
        // it is 1.5. The jump back to the start happens while the puff is tiny, and the floor of
        // .01 keeps the scale above zero.
        pose.Scale(smoke, Math.Max(Pose.Step(time, 0, .25f) * (1 + time) * (1 - Pose.Step(time, .7f, .98f)), .01f));
    }

    static Shapes GooseTower()
    {
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.04f, 0), [new(0, 0), new(.72f, 0), new(.68f, .14f), new(.5f, .18f), new(.46f, .3f), new(0, .3f)], .04f, sides: 18);
        // Names the parent of the next goose. Each goose hangs on the one beneath, so a lean at
        // the bottom carries all above it and the sways add up.
        string? below = "body";
        for (int i = 0; i < 3; i++)
        {
            // The first foot is at .26, the top of the stone (-.04 + .3). The step of .56 is the
            // back of the lowest goose: (.26 + .21) * 1.2. Feet come to .26, .82 and 1.38.
            float foot = .26f + i * .56f, turn = i * 130f;
            s.Part($"goose{i}", new(0, foot, 0), below);
            s.Add(Goose(i), new(0, foot, 0), turn, 1.2f - i * .12f);
            below = $"goose{i}";
        }
        s.Clip("idle", 7, (pose, time) =>
        {
            // Wave counts are whole numbers, so the loop closes without a jerk; the shifts by i
            // keep the geese from swaying as one.
            for (int i = 0; i < 3; i++) pose.Turn($"goose{i}", x: 3 * Pose.Wave(time, 1 + i % 2, i * .3f), z: 3.5f * Pose.Wave(time, 2, i * .2f));
        });
        return s.Bake();
    }

    /// <param name="place">From below. The one on top has the best view, and a hat.</param>
    static Shapes Goose(int place)
    {
        // Returned without baking or parts of its own, because GooseTower adds it, turned and
        // scaled, to the part it has just opened and bakes the whole tower once. The feet stand
        // near y = 0, which makes the foot height there work.
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Beak, new(.06f, .02f, side * .09f), new Vector3(.1f, .03f, .06f), default, 8);
            s.Ball(Wool.Lit(.94f), new(-.05f, .3f, side * .2f), new Vector3(.21f, .12f, .05f), new(side * -8, 0, 14), 10);
            s.Ball(Eye, new(.4f, .7f, side * .07f), .024f, 8);
        }
        s.Ball(Wool, new(-.02f, .26f, 0), new Vector3(.32f, .21f, .22f), new(0, 0, 8));
        s.Ball(Wool, new(-.3f, .36f, 0), new Vector3(.12f, .06f, .09f), new(0, 0, -26), 8);
        s.Tube(Wool, .09f, .065f, [new(.2f, .32f, 0), new(.33f, .46f, 0), new(.32f, .64f, 0)]);
        s.Ball(Wool, new(.34f, .68f, 0), new Vector3(.11f, .095f, .095f), default, 10);
        s.Ball(Beak, new(.47f, .66f, 0), new Vector3(.09f, .035f, .055f), default, 8);
        s.Cylinder(place switch { 0 => Cornflower, 1 => Comb, _ => Gold }, new(.325f, .52f, 0), .085f, .05f, .02f, sides: 10);
        if (place < 2) return s;
        s.Cylinder(Ink, new(.33f, .76f, 0), .14f, .03f, .01f, sides: 12);
        s.Cylinder(Ink, new(.33f, .77f, 0), .085f, .15f, .02f, sides: 12);
        return s;
    }

    static Shapes Choir()
    {
        var s = new Shapes();
        s.Ball(Grass, new(0, -.08f, 0), new Vector3(.96f, .16f, .96f), default, 18);
        // The order is part of the tune: the index names the parts and sets when each begins, so
        // the small ones stand last.
        var singers = new (float X, float Z, float Size, Paint Cap)[] { (-.42f, 0, 1.25f, BarnRed), (-.22f, -.52f, 1, PumpkinOrange), (-.22f, .52f, 1.05f, Violet), (.28f, -.3f, .78f, Cornflower), (.28f, .34f, .7f, Gold) };
        foreach (var (i, (x, z, size, cap)) in singers.Index())
        {
            s.Part($"singer{i}", new(x, 0, z));
            s.Add(Mushroom(cap), new(x, 0, z), 0, size);
            // The offset puts the mouth on the surface of the stem, whose radius at that height is
            // about .186, and is multiplied by size because the mushroom is. It must follow any
            // change to the stem in Mushroom. As a child of the singer, the mouth leans with it.
            s.Part($"mouth{i}", new Vector3(x, 0, z) + new Vector3(.185f, .3f, 0) * size, $"singer{i}");
            s.Ball(Ink, new Vector3(x, 0, z) + new Vector3(.185f, .3f, 0) * size, new Vector3(.03f, .05f, .05f) * size, default, 10);
        }
        // The small ones begin, then all of them.
        s.Clip("idle", 8, (pose, time) =>
        {
            for (int i = 0; i < singers.Length; i++)
            {
                // Singer 4 starts at 0 and singer 0 at .36, each for .16, so the solos end at .52,
                // before the chorus from .55 to .95. Max lets the louder of the two count. The 4
                // is the last index: a sixth singer would start before time 0.
                float voice = Math.Max(Pose.Bump(time, (4 - i) * .09f, (4 - i) * .09f + .16f), Pose.Bump(time, .55f, .95f));
                // Stretching up while narrowing keeps the volume nearly the same: .96 * 1.1 * .96
                // is about 1.01.
                pose.Scale($"singer{i}", 1 - .04f * voice, 1 + .1f * voice, 1 - .04f * voice);
                pose.Scale($"mouth{i}", 1, .35f + 1.1f * voice, .7f + .4f * voice);
                pose.Turn($"singer{i}", x: 4 * Pose.Wave(time, 4));
            }
        });
        return s.Bake();
    }

    static Shapes Mushroom(Paint cap)
    {
        var s = new Shapes();
        s.Lathe(Cream, new(0, -.02f, 0), [new(0, 0), new(.21f, .02f), new(.2f, .2f), new(.16f, .55f), new(0, .58f)], .03f, sides: 14);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Eye, new(.17f, .42f, side * .065f), .026f, 8);
            s.Ball(Rose, new(.17f, .34f, side * .115f), new Vector3(.02f, .025f, .035f), default, 8);
        }
        s.Lathe(cap, new(0, .5f, 0), [new(0, .02f), new(.38f, 0), new(.4f, .07f), new(.3f, .26f), new(.13f, .36f), new(0, .38f)], .04f, sides: 18);
        // The spots lie at radius .28 and height .77, which is on the slope of the cap; a new cap
        // profile needs new numbers here.
        for (int i = 0; i < 5; i++) s.Ball(Cream, Around(i + .3f, 5) * .28f + new Vector3(0, .77f, 0), new Vector3(.06f, .04f, .06f), default, 8);
        s.Ball(Cream, new(0, .88f, 0), new Vector3(.07f, .03f, .07f), default, 8);
        return s;
    }

    static Shapes HenClock()
    {
        var s = new Shapes();
        s.Box(Stone, new(0, -.04f, 0), new(.95f, .12f, 1.05f), .04f);
        s.Box(Plank, new(0, .06f, 0), new(.56f, 1.5f, .78f), .05f);
        s.Box(Bark, new(.24f, .12f, 0), new(.12f, .62f, .5f), .03f);
        s.Gable(RoofRed, new(0, 1.46f, 0), [new(-.56f, 0), new(.56f, 0), new(0, .52f)], .8f, .04f);
        s.Cylinder(Gold, new(.25f, 1.05f, 0), .29f, .04f, .01f, turn: along, sides: 20);
        // The cream face reaches to .305 and the gold disc to .29, so the face lies in front and
        // the wider gold shows as a rim.
        s.Cylinder(Cream, new(.26f, 1.05f, 0), .25f, .045f, .01f, turn: along, sides: 20);
        for (int i = 0; i < 12; i++)
        {
            // Angle 0 is at the top, since the cosine drives the height. Every third mark is
            // larger and in another colour.
            float angle = i * MathF.Tau / 12;
            s.Ball(i % 3 == 0 ? Comb : Ink, new(.32f, 1.05f + .2f * MathF.Cos(angle), .2f * MathF.Sin(angle)), i % 3 == 0 ? .026f : .014f, 6);
        }
        s.Part("hand", new(.33f, 1.05f, 0));
        s.Box(Ink, new(.335f, 1.05f, 0), new(.02f, .18f, .03f), .01f);
        s.Part("pendulum", new(.33f, .68f, 0));
        // The rod reaches from .3 to .68, exactly up to the pivot of its part, so it swings from
        // its upper end.
        s.Box(Gold, new(.33f, .3f, 0), new(.03f, .38f, .03f), .01f);
        s.Ball(Gold, new(.34f, .28f, 0), new Vector3(.035f, .09f, .09f), default, 12);
        s.Part("hen", new(.1f, 1.55f, 0));
        s.Ball(Wool, new(.14f, 1.66f, 0), new Vector3(.17f, .13f, .13f), default, 12);
        s.Ball(Wool, new(.28f, 1.76f, 0), .085f, 10);
        s.Ball(Beak, new(.375f, 1.75f, 0), new Vector3(.05f, .025f, .03f), default, 8);
        foreach (int side in new[] { -1, 1 }) s.Ball(Eye, new(.335f, 1.785f, side * .05f), .018f, 8);
        s.Ball(Comb, new(.27f, 1.86f, 0), new Vector3(.06f, .045f, .025f), default, 8);
        // She comes out when she has laid, and the clock follows her.
        s.Clip("idle", 8, (pose, time) =>
        {
            pose.Turn("pendulum", x: 18 * Pose.Wave(time, 8));
            pose.Turn("hand", x: 360 * time);
            // 0 while she is inside, 1 from .65 to .88, with short slides between. She is modelled
            // outside, so being inside means a push back by .42, and the hops and nods are
            // multiplied by this to stop indoors.
            float isOut = Pose.Step(time, .6f, .65f) - Pose.Step(time, .88f, .93f);
            pose.Move("hen", -.42f * (1 - isOut), .02f * MathF.Abs(Pose.Wave(time, 16)) * isOut);
            pose.Turn("hen", z: -12 * isOut * MathF.Abs(Pose.Wave(time, 16)));
        });
        return s.Bake();
    }

    static Shapes Engine()
    {
        var s = new Shapes();
        s.Ball(Stone, new(0, -.1f, 0), new Vector3(1, .16f, .62f), default, 18);
        for (int i = 0; i < 6; i++) s.Box(Bark, new(i * .34f - .85f, .03f, 0), new(.14f, .06f, .86f), .02f);
        foreach (int side in new[] { -1, 1 }) s.Box(Metal, new(0, .08f, side * .3f), new(1.94f, .05f, .06f), .01f);
        s.Part("engine", new(0, .2f, 0));
        s.Box(Ink, new(-.02f, .27f, 0), new(1.46f, .12f, .5f), .03f);
        s.Tube(Shirt, .27f, .27f, [new(-.3f, .64f, 0), new(.1f, .64f, 0), new(.5f, .64f, 0)], 16);
        foreach (float x in new[] { -.1f, .2f, .5f }) s.Cylinder(Gold, new(x, .64f, 0), .285f, .045f, .01f, turn: along, sides: 18);
        s.Cylinder(Ink, new(.54f, .64f, 0), .27f, .12f, .03f, turn: along, sides: 18);
        s.Cylinder(Gold with { Shine = 1 }, new(.64f, .74f, 0), .08f, .07f, .02f, turn: along, sides: 12);
        s.Cylinder(Ink, new(.42f, .86f, 0), .08f, .32f, .02f, .12f, sides: 12);
        s.Ball(Gold, new(.06f, .93f, 0), new Vector3(.11f, .12f, .11f), default, 12);
        s.Box(BarnRed, new(-.5f, .38f, 0), new(.46f, .72f, .58f), .04f);
        foreach (int side in new[] { -1, 1 }) s.Box(Glass, new(-.5f, .78f, side * .285f), new(.26f, .22f, .03f), .02f);
        s.Box(Ink, new(-.5f, 1.1f, 0), new(.62f, .07f, .72f), .03f);
        s.Box(Comb, new(.74f, .22f, 0), new(.07f, .13f, .54f), .03f);
        foreach (var (i, x) in new[] { -.5f, -.05f, .4f }.Index())
            foreach (int side in new[] { -1, 1 })
            {
                // The pivot is the axle, so the wheel spins in place while its parent carries it
                // along. Side 1 gets "a" and side -1 "b"; the clip below lists these six names by
                // hand.
                s.Part($"wheel{i}{(side > 0 ? "a" : "b")}", new(x, .26f, side * .3f), "engine");
                // A laid cylinder starts at its position and runs towards +z, so half its length
                // is taken off on both sides alike to centre it.
                s.Cylinder(Comb, new(x, .26f, side * .3f - .035f), .18f, .07f, .02f, turn: across, sides: 16);
                s.Cylinder(Gold, new(x, .26f, side * .35f - .02f), .06f, .04f, .01f, turn: across, sides: 10);
                foreach (float angle in new[] { 0, 60, 120 }) s.Box(Gold, new(x, .245f, side * .34f), new(.28f, .03f, .02f), .01f, new(0, 0, angle));
            }
        for (int i = 0; i < 3; i++)
        {
            s.Part($"steam{i}", new(.42f, 1.24f, 0));
            s.Ball(Wool, new(.42f, 1.24f, 0), .1f, 10);
        }
        // It sets out each morning, a hand's breadth, and is back in time.
        s.Clip("idle", 8, (pose, time) =>
        {
            float way = .12f * Pose.Wave(time);
            pose.Move("engine", way);
            // Rolling without sliding: distance over radius gives radians, then degrees. At the
            // furthest point .12 / .17 is .71, or about 40 degrees, negative because the engine
            // moves towards +x.
            foreach (string wheel in new[] { "wheel0a", "wheel0b", "wheel1a", "wheel1b", "wheel2a", "wheel2b" }) pose.Turn(wheel, z: -way / .17f * 180 / MathF.PI);
            for (int i = 0; i < 3; i++)
            {
                // Doubling the time runs each puff twice per clip. Steam is not a child of the
                // engine, so it is given the engine's way separately.
                Puff(pose, $"steam{i}", (time * 2 + i / 3f) % 1);
                pose.Move($"steam{i}", way);
            }
        });
        return s.Bake();
    }
}
