/*
 * Builds the models of the pets and of their two houses from simple solids. Models pairs a path
 * with a builder, so a shape is made when its Make is called. A pet starts with Rig, which creates
 * the named parts and their pivots; the builder then fills those parts, using Legs, Ears and
 * Collar where they fit. Moves are functions that pose the same parts by name, so a part's name
 * and parent must suit both the drawing and the moves. At the end WithHead enlarges the head,
 * PetMoves.Teach takes the shapes, and Bake finishes them. Kennel and Hutch need no rig and go
 * straight to Bake.
 */
using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>Who may sleep at the foot of the bed: two dogs, a cat and their wilder cousins, and the houses they have.</summary>
static class Pets
{
    static readonly Paint Fox = Of(0xD9541E, 0xFF9A45, .3f), Grey = Of(0x6F6A86, 0xB4AEC4, .2f), Spines = Of(0x6E4A42, 0xB98C6A, .1f), Shell = Of(0x7A5A2C, 0xC9A24A, .6f), Scales = Of(0x5E9A3E, 0xA6D36A, .3f), Smoke = Of(0x575A78, 0x9A9EBE, .3f);

    /// <summary>
    /// The list holds functions and not shapes, so reading it builds no model, and calling Make
    /// twice builds the model twice. Dog takes its coat and marks as arguments and so needs a
    /// lambda; a second dog of the same build would be one more line with other paints.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("pets/dog/dog_shaggy", () => Dog(Wool, Patch)), ("pets/dog/dog_short", Dachshund), ("pets/fox/fox", FoxCub), ("pets/raccoon/raccoon", Raccoon),
        ("pets/cat/cat", Cat), ("pets/rabbit/rabbit_lop", Rabbit), ("pets/hedgehog/hedgehog", Hedgehog), ("pets/tortoise/tortoise", Tortoise), ("pets/goose/goose", Goose),
        ("pets/kennel/kennel", Kennel), ("pets/hutch/hutch", Hutch),
    ];

    // ---- dogs and their cousins ----

    static Shapes Dog(Paint coat, Paint marks)
    {
        var s = Rig(.25f, -.15f, .15f, .31f);
        s.On("torso");
        s.Box(coat, new(0, .2f, 0), new(.46f, .24f, .26f), .115f, steps: 2);
        s.Ball(marks, new(-.08f, .385f, 0), new Vector3(.17f, .07f, .125f));
        // Five tufts from x -.15 to .15 in steps of .075, on alternating flanks. The middle one, i
        // = 2, takes the colour of the marks.
        for (int i = 0; i < 5; i++) s.Ball(i == 2 ? marks : coat, new(-.15f + i * .075f, .23f, i % 2 == 0 ? -.1f : .1f), new Vector3(.07f, .085f, .055f));
        s.Ball(coat, new(.18f, .3f, 0), new Vector3(.11f, .14f, .13f));
        Legs(s, coat, coat, .15f, -.15f, .085f, .24f, .05f);
        s.On("head");
        s.Ball(coat, new(.26f, .5f, 0), new Vector3(.15f, .145f, .155f));
        s.Ball(marks, new(.2f, .545f, .075f), new Vector3(.11f, .1f, .085f));
        s.Ball(coat.Lit(1.03f), new(.385f, .465f, 0), new Vector3(.095f, .068f, .08f));
        s.Ball(Ink, new(.468f, .495f, 0), new Vector3(.03f, .026f, .034f), default, 8);
        s.Leaf(Pink, new(.42f, .42f, -.01f), new(.47f, .36f, -.015f), .06f, .01f);
        Eyes(s, coat, new(.375f, .555f, 0), .075f, .033f);
        for (int i = -1; i < 2; i++) s.Ball(coat, new(.27f, .64f - MathF.Abs(i) * .015f, i * .06f), new Vector3(.07f, .035f, .045f), new(0, 0, -20));
        Ears(s, marks, new(.2f, .6f, 0), .14f, new(.05f, .1f, .03f), 24);
        s.On("tail");
        s.Tube(coat, .04f, .05f, [new(-.21f, .37f, 0), new(-.32f, .46f, 0), new(-.33f, .57f, 0)], 8);
        s.Ball(marks, new(-.33f, .58f, 0), new Vector3(.055f, .07f, .055f));
        s.On("torso");
        Collar(s, Comb, new(.17f, .395f, 0), .125f);
        return new PetMoves(.3f, .3f)
        {
            Plays = (p, t) => // come on, throw it
            {
                // Each pair of Steps makes a window: the first brings the bow in from .05 to .18,
                // the second takes it out from .5 to .6. The two barks begin at .62, when the bow
                // is over, so the two poses don't mix.
                float bow = Pose.Step(t, .05f, .18f) - Pose.Step(t, .5f, .6f), bark = Pose.Bump(t, .62f, .72f) + Pose.Bump(t, .76f, .86f);
                p.Turn("torso", z: -22 * bow + 7 * bark);
                // Front legs hang from the torso and tip with it. At full bow they get -22 from
                // the torso and 46 of their own, which leaves 24 degrees forward, while the hind
                // legs belong to the body and stay put.
                p.Turn("leg_0", z: 46 * bow);
                p.Turn("leg_1", z: 46 * bow);
                // The 22 cancels the torso's -22, so the dog looks straight ahead while its chest
                // is down. In a bark both turn the same way, 7 + 16 = 23 degrees.
                p.Turn("head", z: 22 * bow + 16 * bark);
                p.Move("body", y: .05f * bark);
                p.Turn("tail", y: 42 * Pose.Wave(t, 9));
            },
        }.Teach(s.WithHead(1.16f)).Bake(.3f);
    }

    /// <summary>Long enough to be in two rooms.</summary>
    static Shapes Dachshund()
    {
        var coat = Caramel;
        var s = Rig(.19f, -.2f, .2f, .22f);
        s.On("torso");
        s.Box(coat, new(0, .1f, 0), new(.6f, .2f, .21f), .095f, steps: 2);
        s.Ball(Tan.Lit(.8f), new(-.02f, .27f, 0), new Vector3(.24f, .045f, .085f));
        Legs(s, coat, Tan, .2f, -.2f, .075f, .14f, .046f);
        s.On("head");
        s.Ball(coat, new(.31f, .36f, 0), new Vector3(.12f, .115f, .12f));
        s.Ball(coat.Lit(1.05f), new(.43f, .33f, 0), new Vector3(.11f, .052f, .06f));
        s.Ball(Ink, new(.53f, .35f, 0), new Vector3(.026f, .024f, .03f), default, 8);
        Eyes(s, coat, new(.4f, .4f, 0), .06f, .029f);
        Ears(s, Tan.Lit(.78f), new(.28f, .42f, 0), .115f, new(.055f, .1f, .025f), 12);
        s.On("tail");
        s.Tube(coat, .03f, .016f, [new(-.28f, .25f, 0), new(-.39f, .31f, 0), new(-.46f, .41f, 0)], 6);
        s.On("torso");
        Collar(s, Cornflower, new(.24f, .27f, 0), .098f);
        return new PetMoves(.2f, .4f, 22, 34)
        {
            WalksFor = .42f, RunsFor = .32f, Wags = 9,
            Plays = (p, t) => // after its own tail
            {
                float round = Pose.Step(t, .05f, .9f);
                // Two whole turns, so the dog ends facing the way it began and the next move can
                // start without a jump.
                p.Turn("body", y: 720 * round);
                // Legs 0 and 3 are a diagonal pair, as are 1 and 2, and the pairs run half a wave
                // apart. The test on round keeps the paws still before the spin starts and after
                // it ends.
                for (int leg = 0; leg < 4; leg++) p.Turn($"leg_{leg}", z: 36 * Pose.Wave(t, 9, leg is 0 or 3 ? 0 : .5f) * (round is > 0 and < 1 ? 1 : 0));
                // Head and tail get opposite signs because they point opposite ways from the
                // torso; that bends both to the same side, nose towards tail.
                p.Turn("head", y: 48 * Pose.Bump(t, .02f, .95f));
                p.Turn("tail", y: -44 * Pose.Bump(t, .02f, .95f));
            },
        }.Teach(s.WithHead(1.2f)).Bake(.3f);
    }

    static Shapes FoxCub()
    {
        var s = Rig(.23f, -.14f, .14f, .28f);
        s.On("torso");
        s.Box(Fox, new(0, .18f, 0), new(.42f, .21f, .22f), .1f, steps: 2);
        s.Ball(Cream, new(.13f, .24f, 0), new Vector3(.1f, .09f, .095f));
        Legs(s, Fox, Ink, .14f, -.14f, .07f, .21f, .04f);
        s.On("head");
        s.Ball(Fox, new(.24f, .45f, 0), new Vector3(.14f, .125f, .155f));
        foreach (int side in new[] { -1, 1 }) s.Ball(Cream, new(.29f, .415f, side * .1f), new Vector3(.085f, .065f, .07f), new(0, side * -20, 0));
        // Tipped by -96 degrees, the cone points forward and 6 degrees below level. With a length
        // of .13 its tip comes to about x .47, y .42, which is where the nose goes next; move one
        // and the other must follow.
        s.Cylinder(Fox, new(.34f, .43f, 0), .062f, .13f, .015f, .016f, new(0, 0, -96), 8);
        s.Ball(Ink, new(.475f, .42f, 0), .024f, 8);
        Eyes(s, Fox, new(.345f, .49f, 0), .078f, .031f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Cylinder(Fox, new(.2f, .51f, side * .095f), .062f, .19f, .01f, .006f, new(side * 12, 0, 8), 8);
            // The dark inner ear is smaller than the outer one and set .025 further forward, so it
            // shows at the front. It has the same tilt, which keeps the two aligned.
            s.Cylinder(Ink, new(.225f, .54f, side * .1f), .038f, .13f, .01f, .004f, new(side * 12, 0, 8), 6);
        }
        s.On("tail");
        s.Ball(Fox, new(-.31f, .33f, 0), new Vector3(.15f, .085f, .085f), new(0, 0, -24));
        s.Ball(Cream, new(-.43f, .39f, 0), new Vector3(.075f, .06f, .06f), new(0, 0, -24));
        return new PetMoves(.26f, .28f, 36, 30)
        {
            Wags = 3,
            Plays = (p, t) => // there was something in the grass
            {
                // The crouch fades from .42 to .5 while the leap begins at .45, so the spring
                // grows out of the crouch without a pause between them.
                float crouch = Pose.Step(t, 0, .2f) - Pose.Step(t, .42f, .5f), leap = Pose.Bump(t, .45f, .78f);
                p.Move("torso", y: -.07f * crouch);
                // Nose up for the take-off, then nose down for the dive. The second Bump starts at
                // .6, just before the first ends at .62, to pass smoothly from one to the other.
                p.Turn("torso", z: 26 * Pose.Bump(t, .45f, .62f) - 30 * Pose.Bump(t, .6f, .85f));
                p.Move("body", x: .1f * leap, y: .26f * leap);
                // Front legs reach forward and hind legs back, which stretches the fox out in the
                // air. All of them follow leap and are back in place when it lands.
                for (int leg = 0; leg < 4; leg++) p.Turn($"leg_{leg}", z: (leg < 2 ? 44 : -50) * leap);
                p.Turn("head", y: 16 * Pose.Wave(t, 3) * crouch, z: -12 * crouch);
                p.Turn("tail", y: 26 * Pose.Wave(t, 5) * crouch, z: 20 * leap);
            },
        }.Teach(s.WithHead(1.18f)).Bake(.3f);
    }

    static Shapes Raccoon()
    {
        var s = Rig(.18f, -.13f, .13f, .25f);
        s.On("torso");
        s.Ball(Grey, new(0, .29f, 0), new Vector3(.24f, .165f, .165f));
        s.Ball(Grey.Lit(1.15f), new(.08f, .23f, 0), new Vector3(.14f, .1f, .12f));
        Legs(s, Grey, Ink, .12f, -.13f, .08f, .17f, .044f);
        s.On("head");
        s.Ball(Grey, new(.23f, .42f, 0), new Vector3(.145f, .13f, .16f));
        s.Ball(Cream, new(.325f, .38f, 0), new Vector3(.075f, .05f, .06f));
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Ink, new(.31f, .435f, side * .075f), new Vector3(.055f, .045f, .065f), new(side * -16, side * -18, 0));
            s.Ball(Cream, new(.305f, .49f, side * .075f), new Vector3(.05f, .022f, .055f), new(side * -20, 0, 0), 8);
            s.Ball(Grey, new(.19f, .545f, side * .11f), new Vector3(.03f, .05f, .05f), default, 8);
            s.Ball(Cream, new(.208f, .545f, side * .11f), new Vector3(.018f, .032f, .034f), default, 8);
        }
        s.Ball(Eye, new(.4f, .395f, 0), .026f, 8);
        // Ink is passed as the coat because it colours the lids: closed eyes should match the dark
        // mask around them, not the grey head.
        Eyes(s, Ink, new(.352f, .442f, 0), .07f, .028f);
        s.On("tail");
        // Six overlapping balls make the rings, grey and dark in turn. They step back and up, from
        // x -.23 to -.48, while the radius shrinks from .07 to .05.
        for (int i = 0; i < 6; i++) s.Ball(i % 2 == 0 ? Grey : Ink, new(-.23f - i * .05f, .27f + i * .028f, 0), new Vector3(.045f, .07f - i * .004f, .07f - i * .004f));
        return new PetMoves(.22f, .26f, 52, 26)
        {
            Wags = 2, PlaysFor = 3,
            Plays = (p, t) => // everything has to be washed
            {
                // Up from .02 to .15 and down again from .85 to .98. All the turns below are
                // multiplied by it, so the raccoon starts and ends on four paws.
                float up = Pose.Step(t, .02f, .15f) - Pose.Step(t, .85f, .98f);
                p.Turn("torso", z: 58 * up);
                p.Move("torso", y: -.03f * up);
                // The head is a child of the torso and would look at the sky at 58 degrees. Taking
                // 66 off leaves it 8 degrees below level, watching its paws.
                p.Turn("head", z: -66 * up);
                // The paws mirror each other in x, and the wave has opposite signs in the two
                // lines, so one goes forward as the other goes back. At full height this one
                // swings between -22 and 2 degrees.
                p.Turn("leg_0", x: 26 * up, z: (-10 + 12 * Pose.Wave(t, 10)) * up);
                p.Turn("leg_1", x: -26 * up, z: (-10 - 12 * Pose.Wave(t, 10)) * up);
                p.Turn("tail", z: -40 * up);
            },
        }.Teach(s.WithHead(1.14f)).Bake(.3f);
    }

    // ---- those who live in the hutch ----

    static Shapes Cat()
    {
        var s = Rig(.22f, -.14f, .14f, .27f);
        s.On("torso");
        s.Box(Smoke, new(0, .18f, 0), new(.42f, .19f, .2f), .092f, steps: 2);
        for (int i = 0; i < 3; i++) s.Ball(Smoke.Lit(.78f), new(-.12f + i * .1f, .355f, 0), new Vector3(.026f, .025f, .085f));
        s.Ball(Cream, new(.13f, .24f, 0), new Vector3(.085f, .085f, .08f));
        Legs(s, Smoke, Cream, .14f, -.14f, .065f, .2f, .038f);
        s.On("head");
        s.Ball(Smoke, new(.23f, .45f, 0), new Vector3(.13f, .125f, .15f));
        s.Ball(Cream, new(.325f, .41f, 0), new Vector3(.055f, .045f, .07f));
        s.Ball(Pink, new(.378f, .425f, 0), new Vector3(.014f, .012f, .018f), default, 8);
        foreach (int side in new[] { -1, 1 })
        {
            // The cat has its own eyes in place of Eyes, since it needs a bright iris with a
            // narrow upright pupil. The lid must still start LidsWait behind the eye, as it does
            // for the other pets.
            var eye = new Vector3(.332f, .475f, side * .066f);
            s.On("lids");
            s.Ball(Smoke.Lit(.93f), eye - new Vector3(PetMoves.LidsWait, 0, 0), new Vector3(.04f, .046f, .044f), new(0, side * -22, 0), 8);
            s.On("head");
            s.Ball(Tailor.Sunny with { Shine = 1 }, eye, new Vector3(.022f, .04f, .038f), new(0, side * -22, 0), 12);
            s.Ball(Eye, eye + new Vector3(.014f, 0, side * .002f), new Vector3(.014f, .034f, .014f), default, 8);
            s.Cylinder(Smoke, new(.2f, .51f, side * .088f), .058f, .15f, .01f, .006f, new(side * 14, 0, 4), 8);
            s.Cylinder(Pink, new(.222f, .535f, side * .092f), .036f, .1f, .01f, .004f, new(side * 14, 0, 4), 6);
            // Two whiskers a side, which fan out: they are .02 apart at the root and .035 at the
            // tip.
            foreach (int i in new[] { 0, 1 }) s.Tube(Cream, .005f, .004f, [new(.35f, .41f + i * .02f, side * .05f), new(.36f, .4f + i * .035f, side * .19f)], 4);
        }
        s.On("tail");
        s.Tube(Smoke, .034f, .028f, [new(-.2f, .32f, 0), new(-.31f, .38f, 0), new(-.33f, .52f, 0), new(-.28f, .62f, 0)], 8);
        s.Ball(Cream, new(-.272f, .635f, 0), .036f, 8);
        return new PetMoves(.26f, .28f, 46, 24)
        {
            Wags = 1, WalksFor = .8f, PlaysFor = 3.2f,
            Plays = (p, t) => // a paw, and then behind the ear
            {
                // The washing lies inside the sitting: it starts at .14, after the cat is down at
                // .12, and ends at .88, before it rises at .9. Keep that order if the times
                // change, or it will wash while standing up.
                float down = Pose.Step(t, 0, .12f) - Pose.Step(t, .9f, 1), wash = Pose.Step(t, .14f, .22f) - Pose.Step(t, .8f, .88f);
                // The moves being built have no name inside their own initializer, so a second
                // PetMoves lends its Sit, with a Plays that does nothing. Its three numbers repeat
                // the first three of the object above and have to change with them.
                new PetMoves(.26f, .28f, 46) { Plays = (_, _) => { } }.Sit(p, down);
                p.Turn("leg_0", x: -14 * wash, z: (86 + 16 * Pose.Wave(t, 6)) * wash);
                p.Turn("head", x: -18 * wash, y: -12 * wash, z: (-16 + 9 * Pose.Wave(t, 6, .2f)) * wash);
                p.Turn("tail", y: 30 * Pose.Wave(t, 2));
            },
            Sleeps = (p, down) => // a ring with a tail around it
            {
                p.Move("torso", y: -.155f * down);
                p.Turn("torso", x: 12 * down);
                for (int leg = 0; leg < 4; leg++)
                {
                    p.Turn($"leg_{leg}", z: (leg < 2 ? 78 : 66) * down);
                    // Front legs sink with the torso, but hind legs hang from the body and would
                    // stay at standing height, so they are lowered here by themselves.
                    if (leg >= 2) p.Move($"leg_{leg}", y: -.12f * down);
                }
                p.Turn("head", x: 24 * down, y: -74 * down, z: -26 * down);
                p.Turn("tail", y: -96 * down, z: -34 * down);
            },
        }.Teach(s.WithHead(1.18f)).Bake(.3f);
    }

    static Shapes Rabbit()
    {
        var coat = Wool.Mix(Tan, .22f);
        var s = Rig(.13f, -.1f, .1f, .18f);
        // Ears get a part of their own under the head, so that they follow it and can also tip
        // alone in Plays. Rig has to run first, because the parent is named here.
        s.Part("ears", new(.12f, .42f, 0), "head");
        s.On("torso");
        s.Ball(coat, new(-.03f, .2f, 0), new Vector3(.2f, .155f, .15f), new(0, 0, 10));
        s.Ball(coat, new(-.1f, .16f, 0), new Vector3(.13f, .13f, .165f));
        Legs(s, coat, Cream, .1f, -.09f, .075f, .1f, .042f);
        s.On("head");
        s.Ball(coat, new(.16f, .36f, 0), new Vector3(.125f, .118f, .125f));
        s.Ball(Cream, new(.25f, .33f, 0), new Vector3(.05f, .045f, .06f));
        s.Ball(Pink, new(.296f, .35f, 0), new Vector3(.014f, .013f, .019f), default, 8);
        Eyes(s, coat, new(.235f, .395f, 0), .075f, .03f);
        s.On("ears");
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(coat.Lit(.92f), new(.08f, .345f, side * .145f), new Vector3(.05f, .125f, .03f), new(side * -16, 0, 10));
            s.Ball(coat, new(.1f, .455f, side * .08f), new Vector3(.05f, .04f, .07f), new(side * 20, 0, 0), 8);
        }
        s.On("tail");
        s.Ball(Cream, new(-.235f, .22f, 0), .062f);
        return new PetMoves(.18f, .2f, 46, 20)
        {
            Wags = 5, WalksFor = .5f, RunsFor = .4f,
            Walks = (p, t) => PetMoves.Hop(p, t, .09f),
            Runs = (p, t) => PetMoves.Hop(p, t, .2f),
            Plays = (p, t) => // a jump for no reason, and a kick at the sky
            {
                // The jump fills .25 to .65 and the listening .7 to 1, so the ears are blown back
                // in the air and prick up only after the landing.
                float up = Pose.Bump(t, .25f, .65f), listen = Pose.Bump(t, .7f, 1);
                p.Move("body", y: .3f * up);
                // Two half turns, one in the air and one on the ground. Together they make 360
                // degrees, so the rabbit ends as it began.
                p.Turn("body", y: 180 * Pose.Step(t, .28f, .6f) + 180 * Pose.Step(t, .72f, .95f));
                p.Turn("torso", z: 20 * up, x: 16 * up);
                p.Turn("leg_2", z: -70 * up);
                p.Turn("leg_3", z: -70 * up);
                p.Turn("ears", z: -40 * up + 12 * listen);
            },
        }.Teach(s.WithHead(1.14f)).Bake(.25f);
    }

    static Shapes Hedgehog()
    {
        var s = Rig(.07f, -.08f, .08f, .12f);
        s.On("torso");
        s.Ball(Tan.Lit(1.1f), new(.02f, .11f, 0), new Vector3(.19f, .09f, .13f));
        s.Ball(Spines, new(-.03f, .16f, 0), new Vector3(.19f, .145f, .16f), default, 12);
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 7; i++)
            {
                // Seven spines fan over the back, about .44 radians apart and 1.32 to either side
                // of the middle. Odd rows are shifted by .17 to fill the gaps of their neighbours.
                // Rows run from front to back, at .08, .005, -.07 and -.145.
                float angle = (i - 3) * .44f + row % 2 * .17f, along = .08f - row * .075f;
                var way = new Vector3(-.35f, MathF.Cos(angle), MathF.Sin(angle));
                // The direction is stretched to an oval a little smaller than the body ball, so
                // that a spine grows out of it and doesn't float. The last factor draws the end
                // rows in: .87 for the first row, .97 for the second.
                var at = new Vector3(along - .03f, .16f, 0) + way * new Vector3(.1f, .12f, .135f) * (1 - MathF.Abs(row - 1.3f) * .1f);
                // The two minus signs cancel, and 57 turns radians into degrees, roughly: an angle
                // of 1.32 gives a lean of 75 degrees. The 26 lays the spines backwards.
                s.Cylinder(Spines.Lit(row % 2 == 0 ? 1.15f : .95f), at, .026f, .1f, 0, .003f, new(-angle * -57, 0, 26), 4);
            }
        Legs(s, Tan, Tan.Lit(.85f), .08f, -.09f, .07f, .05f, .03f);
        s.On("head");
        s.Ball(Tan.Lit(1.15f), new(.16f, .14f, 0), new Vector3(.1f, .085f, .09f));
        s.Cylinder(Tan.Lit(1.15f), new(.21f, .13f, 0), .05f, .1f, .01f, .018f, new(0, 0, -84), 8);
        s.Ball(Ink, new(.315f, .143f, 0), .026f, 8);
        Eyes(s, Tan.Lit(1.15f), new(.225f, .18f, 0), .052f, .024f);
        foreach (int side in new[] { -1, 1 }) s.Ball(Tan, new(.13f, .21f, side * .07f), new Vector3(.018f, .03f, .03f), default, 8);
        // Rolls up by degrees: 0 is the standing hedgehog, 1 the closed ball. Head and legs shrink
        // into the torso, to a quarter and a tenth of their size, while the torso gets rounder.
        // Plays and Sleeps share it, so a change here shows in both.
        static void Ball(Pose p, float t)
        {
            p.Scale("head", 1 - .75f * t);
            p.Move("head", x: -.09f * t);
            for (int leg = 0; leg < 4; leg++) p.Scale($"leg_{leg}", 1 - .9f * t);
            p.Scale("torso", 1 - .06f * t, 1 + .16f * t, 1 + .06f * t);
            p.Move("torso", y: .01f * t);
        }
        return new PetMoves(.1f, .16f, 16, 34)
        {
            WalksFor = .34f, RunsFor = .24f, PlaysFor = 3,
            Plays = (p, t) => // nobody home
            {
                float shut = Pose.Step(t, .08f, .18f) - Pose.Step(t, .75f, .9f);
                Ball(p, shut);
                // One full roll, from .25 to .62, well inside the time when shut is 1, so neither
                // nose nor paws are out while it turns.
                p.Turn("torso", z: -360 * Pose.Step(t, .25f, .62f));
                p.Move("body", y: .05f * Pose.Bump(t, .25f, .62f));
            },
            Sleeps = Ball,
        }.Teach(s.WithHead(1.12f)).Bake(.2f);
    }

    static Shapes Tortoise()
    {
        var s = Rig(.09f, -.12f, .12f, .14f);
        s.On("torso");
        s.Lathe(Cream.Mix(Shell, .4f), new(0, .07f, 0), [new(0, 0), new(.2f, .01f), new(.235f, .05f), new(.2f, .07f)], .02f, sides: 14);
        s.Ball(Shell, new(0, .115f, 0), new Vector3(.225f, .165f, .205f), default, 16);
        s.Ball(Shell.Lit(1.25f), new(0, .255f, 0), new Vector3(.075f, .035f, .07f), default, 8);
        for (int i = 0; i < 6; i++)
        {
            var round = Shapes.Around(i, 6);
            // The plates stand on an oval with the proportions of the shell, about two thirds of
            // its radius in both directions. Each is tipped by up to 40 degrees away from the
            // middle to follow the curve.
            s.Ball(Shell.Lit(1.22f), new(round.X * .15f, .195f, round.Z * .138f), new Vector3(.06f, .04f, .055f), new(round.Z * 40, 0, -round.X * 40), 8);
        }
        Legs(s, Scales, Scales.Lit(.85f), .14f, -.14f, .13f, .085f, .05f);
        s.On("head");
        s.Tube(Scales, .046f, .042f, [new(.18f, .13f, 0), new(.28f, .21f, 0)]);
        s.Ball(Scales, new(.31f, .245f, 0), new Vector3(.085f, .072f, .075f));
        s.Ball(Blush, new(.352f, .225f, -.05f), new Vector3(.015f, .014f, .02f), default, 8);
        Eyes(s, Scales, new(.355f, .268f, 0), .048f, .025f);
        s.On("tail");
        s.Tube(Scales, .026f, .008f, [new(-.2f, .09f, 0), new(-.3f, .06f, 0)], 6);
        // Draws everything in by degrees, 0 out and 1 hidden: the head goes back and shrinks to
        // .6, the legs to .4, the tail to .3, and the shell sinks by .055. It serves the game and
        // the sleep alike.
        static void Hide(Pose p, float t)
        {
            p.Move("head", x: -.17f * t, y: -.05f * t);
            p.Scale("head", 1 - .4f * t);
            for (int leg = 0; leg < 4; leg++) p.Scale($"leg_{leg}", 1 - .6f * t);
            p.Move("torso", y: -.055f * t);
            p.Scale("tail", 1 - .7f * t);
        }
        return new PetMoves(.12f, .24f, 6, 20)
        {
            WalksFor = 1.5f, RunsFor = .9f, PlaysFor = 4, Wags = 2,
            Plays = (p, t) => // it has thought about it, and the answer is no
            {
                // In quickly, over .08 of the move, and out slowly, over .23. It starts at .3,
                // exactly when the looking around below is finished.
                float hide = Pose.Step(t, .3f, .38f) - Pose.Step(t, .72f, .95f);
                p.Turn("head", y: 30 * Pose.Bump(t, 0, .3f), z: 14 * Pose.Bump(t, .1f, .3f));
                Hide(p, hide);
                p.Turn("torso", x: 3 * Pose.Wave(t, 8) * hide);
            },
            Sleeps = Hide,
        }.Teach(s.WithHead(1.25f)).Bake(.2f);
    }

    /// <summary>Two legs, and opinions enough for four.</summary>
    static Shapes Goose()
    {
        // Rig makes four legs, but the goose fills only 2 and 3. Those hang from the body, so they
        // stay on the ground when the torso tilts. Front and back are equal, which puts the legs
        // under the middle.
        var s = Rig(.2f, -.02f, -.02f, .2f);
        s.Part("wing_0", new(.02f, .36f, -.14f), "torso");
        s.Part("wing_1", new(.02f, .36f, .14f), "torso");
        s.On("torso");
        s.Ball(Wool, new(-.03f, .3f, 0), new Vector3(.25f, .155f, .165f), new(0, 0, 8));
        s.Ball(Wool, new(-.24f, .36f, 0), new Vector3(.1f, .05f, .075f), new(0, 0, -26), 8);
        for (int i = 2; i < 4; i++)
        {
            // Gives -1 for leg 2 and 1 for leg 3, the same sides Rig uses for them. The wing takes
            // i - 2, so wing_0 is on the side of leg_2.
            int side = i * 2 - 5;
            s.On($"leg_{i}");
            s.Tube(Beak, .022f, .022f, [new(-.02f, .2f, side * .07f), new(-.01f, .02f, side * .07f)], 5);
            s.Ball(Beak, new(.035f, .014f, side * .07f), new Vector3(.07f, .014f, .05f), default, 8);
            s.On($"wing_{i - 2}");
            s.Ball(Wool.Lit(.95f), new(-.07f, .33f, side * .155f), new Vector3(.17f, .09f, .035f), new(side * -8, 0, 14));
        }
        s.On("head");
        // The neck belongs to the head part, so it swings along whenever the head is turned.
        s.Tube(Wool, .075f, .05f, [new(.14f, .34f, 0), new(.22f, .46f, 0), new(.21f, .6f, 0)]);
        s.Ball(Wool, new(.23f, .67f, 0), new Vector3(.095f, .08f, .08f));
        s.Ball(Beak, new(.345f, .65f, 0), new Vector3(.075f, .03f, .045f));
        s.Ball(Beak, new(.3f, .685f, 0), .03f, 8);
        Eyes(s, Wool, new(.285f, .7f, 0), .055f, .022f);
        s.On("head");
        Collar(s, Cornflower, new(.215f, .52f, 0), .064f);
        return new PetMoves(.2f, .1f, 8, 26)
        {
            Wags = 4, WalksFor = .56f, RunsFor = .34f,
            Walks = Waddle, Runs = (p, t) =>
            {
                Waddle(p, t);
                Flap(p, t, 3, 58);
                p.Turn("head", z: -30);
            },
            Plays = (p, t) => // a word with everybody
            {
                float up = Pose.Step(t, .05f, .18f) - Pose.Step(t, .82f, .98f);
                p.Turn("torso", z: 16 * up);
                p.Turn("head", y: 26 * Pose.Wave(t, 1) * up, z: (10 + 14 * Pose.Wave(t, 5)) * up);
                // The width is multiplied by up, so the wings open and fold with the rest of the
                // scolding and don't snap shut at the end.
                Flap(p, t, 5, 64 * up);
            },
            Sleeps = (p, down) =>
            {
                p.Move("torso", y: -.15f * down);
                // The legs don't come down with the torso, as they hang from the body. They shrink
                // to a fifth to vanish under the lowered bird.
                p.Scale("leg_2", 1 - .8f * down);
                p.Scale("leg_3", 1 - .8f * down);
                p.Turn("head", y: 158 * down, z: -34 * down);
            },
            Sits = (p, down) =>
            {
                // The same lowering as in sleep, with the head left up. Keep the numbers of the
                // two alike, or the goose will shift in height as it dozes off.
                p.Move("torso", y: -.15f * down);
                p.Scale("leg_2", 1 - .8f * down);
                p.Scale("leg_3", 1 - .8f * down);
            },
        }.Teach(s.WithHead(1.08f)).Bake(.3f);

        // One step cycle: the feet swing against each other, the torso rocks once with them, and
        // the head bobs twice, once for each foot. Runs calls it too and adds the wings.
        static void Waddle(Pose p, float t)
        {
            p.Turn("leg_2", z: 30 * Pose.Wave(t));
            p.Turn("leg_3", z: -30 * Pose.Wave(t));
            p.Turn("torso", x: 9 * Pose.Wave(t));
            p.Move("head", x: .025f * Pose.Wave(t, 2));
        }

        static void Flap(Pose p, float t, int times, float wide)
        {
            // Moves the wave from -1..1 to 0..1 before widening it, so a wing opens and returns to
            // rest but doesn't pass through the body. With wide = 58 it runs from 0 to 58 degrees,
            // and the other wing mirrors it.
            float beat = (.5f + .5f * Pose.Wave(t, times)) * wide;
            p.Turn("wing_0", x: beat);
            p.Turn("wing_1", x: -beat);
        }
    }

    // ---- what they share ----

    /// <summary>Larger than life, as all heads here.</summary>
    static Shapes WithHead(this Shapes s, float size)
    {
        s.Scale(size, "head");
        // Lids are a part of their own and need the same factor, otherwise they would no longer
        // fit the enlarged eyes. The shapes passed in are themselves changed and returned, which
        // lets the call stand inside Teach.
        s.Scale(size, "lids");
        return s;
    }

    /// <summary>
    /// Sets up the skeleton the moves rely on. Watch the order of the arguments: back comes before
    /// front here, while Legs takes front first. Both should get matching values, or a leg will
    /// turn about a point away from its top.
    /// </summary>
    static Shapes Rig(float legs, float back, float front, float hips)
    {
        var s = new Shapes();
        s.Part("torso", new(back, hips, 0));
        s.Part("head", new(front + .04f, hips + .06f, 0), "torso");
        // Lids share the pivot of the head and hang from it, so they follow each nod and can still
        // slide on their own.
        s.Part("lids", new(front + .04f, hips + .06f, 0), "head");
        s.Part("tail", new(back - .06f, hips + .04f, 0), "torso");
        // Legs 0 and 1 are in front, 2 and 3 behind; even ones are at negative z. For the shaggy
        // dog leg_0 turns about (.15, .25, -.08) and leg_3 about (-.15, .25, .08). Front legs
        // follow the torso and hind legs the body, which is what lets a pet bow or sit up on its
        // haunches.
        for (int i = 0; i < 4; i++) s.Part($"leg_{i}", new(i < 2 ? front : back, legs, i % 2 == 0 ? -.08f : .08f), i < 2 ? "torso" : "body");
        return s;
    }

    static void Legs(Shapes s, Paint leg, Paint paw, float front, float back, float apart, float high, float thick)
    {
        for (int i = 0; i < 4; i++)
        {
            // The same numbering as in Rig, so that the leg drawn here lands on the right pivot.
            // Here apart is half the distance between left and right.
            var at = new Vector3(i < 2 ? front : back, high, i % 2 == 0 ? -apart : apart);
            s.On($"leg_{i}");
            s.Tube(leg, thick * 1.1f, thick * .9f, [at, at with { Y = thick }], 8);
            // The paw is pushed forward a little for toes. Its middle is at .62 of the thickness
            // and it reaches .72 down, so it dips just below zero and no gap shows above the
            // floor.
            s.Ball(paw, new(at.X + thick * .35f, thick * .62f, at.Z), new Vector3(thick * 1.35f, thick * .72f, thick * 1.1f), default, 8);
        }
    }

    /// <summary>With lids, which wait inside the head until it sleeps.</summary>
    static void Eyes(Shapes s, Paint coat, Vector3 at, float apart, float size)
    {
        s.On("lids");
        // A lid is larger than the eye in all three directions, so it covers the eye once it has
        // moved forward by LidsWait. Until then it is hidden in the head, which must be deep
        // enough there.
        foreach (int side in new[] { -1, 1 }) s.Ball(coat.Lit(.93f), at + new Vector3(-PetMoves.LidsWait, 0, side * apart), new Vector3(size * 1.1f, size * 1.3f, size * 1.12f), new(0, side * -20, 0), 8);
        s.On("head");
        foreach (int side in new[] { -1, 1 })
        {
            var eye = at + new Vector3(0, 0, side * apart);
            s.Ball(Eye, eye, new Vector3(size * .6f, size * 1.15f, size * .85f), new(0, side * -20, 0), 12);
            // The glint is shifted to negative z on both eyes, without side, so that both seem to
            // catch the same light.
            s.Ball(Cream, eye + new Vector3(size * .55f, size * .45f, size * -.25f), size * .3f, 4);
        }
    }

    static void Ears(Shapes s, Paint paint, Vector3 at, float apart, Vector3 size, float out_)
    {
        // The point given is near the root of the ear, and the ball is hung below it by .55 of its
        // height. For the shaggy dog, .6 - .055 puts the middle at .545. The side turns the
        // outward lean around for the other ear.
        foreach (int side in new[] { -1, 1 }) s.Ball(paint, at + new Vector3(0, -size.Y * .55f, side * apart), size, new(side * -out_, 0, 8));
    }

    static void Collar(Shapes s, Paint paint, Vector3 at, float radius)
    {
        // A flat band whose inner edge is at .8 of the radius, tipped by 42 degrees to lie across
        // a sloping neck. The tag below is placed forward and down to hang at the low side of that
        // tilt.
        s.Lathe(paint, at, [new(radius * .8f, 0), new(radius, .004f), new(radius, .032f), new(radius * .8f, .036f)], .008f, new(0, 0, -42), 12);
        s.Ball(Gold with { Shine = 1 }, at + new Vector3(radius * .82f, -radius * .5f, 0), .024f, 8);
    }

    // ---- where they live ----

    static Shapes Kennel()
    {
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(1.84f, .1f, 1.84f), .04f);
        s.Box(Plank, new(-.34f, .04f, 0), new(.98f, .62f, 1.3f), .05f);
        s.Gable(BarnRed, new(-.34f, .05f, 0), [new(-.58f, 0), new(-.58f, .58f), new(0, 1.12f), new(.58f, .58f), new(.58f, 0)], .94f, .03f);
        // The gable rises .54 over a half width of .58, a slope of 43 degrees, and the roof boards
        // take that angle. Change the profile above and this has to be worked out again.
        foreach (int side in new[] { -1, 1 }) s.Box(RoofBlue, new(-.34f, .8f, side * .35f), new(1.2f, .09f, .96f), .035f, new(side * 43, 0, 0));
        s.Tube(RoofBlue.Lit(1.08f), .075f, .075f, [new(-.94f, 1.2f, 0), new(.26f, 1.2f, 0)], 8);
        // The front wall ends at x .13: the middle at -.34 plus half of .94. The dark doorway sits
        // at that plane and is thin, so it reads as an opening.
        s.Ball(Ink, new(.135f, .36f, 0), new Vector3(.03f, .27f, .23f));
        s.Box(Ink, new(.12f, .05f, 0), new(.05f, .32f, .46f), .02f);
        s.Lathe(Cream, new(.14f, .76f, 0), [new(0, 0), new(.13f, 0), new(.13f, .03f), new(0, .03f)], .01f, new(0, 0, -90), 12);
        s.Ball(Comb, new(.185f, .76f, -.03f), .042f, 8);
        s.Ball(Comb, new(.185f, .76f, .03f), .042f, 8);
        s.Ball(Comb, new(.185f, .73f, 0), .042f, 8);
        s.Box(Plank.Lit(1.12f), new(.55f, .03f, 0), new(.64f, .05f, 1.5f), .02f);
        s.Ball(Cornflower, new(.62f, .1f, .62f), new Vector3(.2f, .06f, .16f));
        s.Box(Cream, new(.2f, .02f, -.78f), new(.22f, .05f, .05f), .02f, new(0, 24, 0));
        // Two knobs at each end of the bone. The .045 in z follows the bone's turn of 24 degrees
        // over its half length of .11.
        foreach (int end in new[] { -1, 1 }) foreach (int side in new[] { -1, 1 }) s.Ball(Cream, new(.2f + end * .11f, .06f, -.78f - end * .045f + side * .03f), .034f, 8);
        Bowls(s, Comb, new(.68f, .055f, -.5f));
        return s.Bake(.4f);
    }

    static Shapes Hutch()
    {
        var s = new Shapes();
        s.Box(GrassLush, new(0, -.05f, 0), new(1.84f, .09f, 1.84f), .04f);
        foreach (int side in new[] { -1, 1 }) foreach (float x in new[] { -.72f, .02f }) s.Box(Plank.Lit(.9f), new(x, 0, side * .62f), new(.1f, .4f, .1f), .02f);
        s.Box(Plank, new(-.35f, .26f, 0), new(.86f, .62f, 1.42f), .05f);
        s.Box(Straw, new(.06f, .36f, -.27f), new(.08f, .38f, .56f), .03f);
        for (int i = 0; i < 4; i++) s.Box(Cream, new(.105f, .35f, -.48f + i * .14f), new(.025f, .42f, .025f), .008f);
        s.Ball(Ink, new(.085f, .52f, .38f), new Vector3(.02f, .16f, .15f));
        s.Box(Moss, new(-.35f, .92f, 0), new(1.08f, .09f, 1.64f), .04f, new(0, 0, 12));
        // Each flower is .11 further along and .023 higher, close to the roof's slope of 12
        // degrees, so it stays on the surface. The remainder scatters them across: i = 0, 1, 2
        // gives -3, 2, 0, and no two of the seven share a place.
        for (int i = 0; i < 7; i++) s.Ball(i % 3 == 0 ? Petal : i % 3 == 1 ? Gold : GrassLush.Lit(.95f), new(-.7f + i * .11f, .915f + i * .023f, (i * 5 % 7 - 3) * .2f), .07f, 8);
        s.Box(Plank.Lit(1.1f), new(.36f, .11f, .38f), new(.7f, .04f, .3f), .015f, new(0, 0, -27));
        // The rungs drop .066 for each .13 forward, which is the 27 degrees of the ramp, so all
        // four lie on it.
        for (int i = 0; i < 4; i++) s.Box(Plank.Lit(.85f), new(.16f + i * .13f, .25f - i * .066f, .38f), new(.03f, .03f, .3f), .01f, new(0, 0, -27));
        s.Tube(Carrot, .045f, .012f, [new(.5f, .06f, .78f), new(.68f, .06f, .7f)], 8);
        s.Leaf(CarrotGreen with { Sway = 0 }, new(.5f, .06f, .78f), new(.38f, .12f, .83f), .07f, .03f);
        Bowls(s, Cornflower, new(.6f, .04f, -.5f));
        return s.Bake(.4f);
    }

    static readonly Paint Moss = Tailor.Moss;

    /// <summary>Four in a row, each with its food as a part of its own, which is there or eaten.</summary>
    static void Bowls(Shapes s, Paint paint, Vector3 at)
    {
        for (int i = 0; i < 4; i++)
        {
            // Two by two, for all that i runs straight through: x is -.12 or .12 from i % 2, z is
            // -.13 or .13 from i / 2. The last bowl, i = 3, stands at (.12, 0, .13) from the given
            // point.
            var bowl = at + new Vector3(i % 2 * .24f - .12f, 0, i / 2 * .26f - .13f);
            // Named again on each pass, because the pass before ended in a food part and the bowl
            // itself must stay when the food is gone.
            s.On("body");
            s.Lathe(paint.Lit(i % 2 == 0 ? 1 : 1.1f), bowl, [new(0, 0), new(.1f, 0), new(.085f, .055f), new(.065f, .055f), new(.055f, .025f), new(0, .025f)], .008f, sides: 12);
            // Numbered from 1, while i starts at 0. The pivot is the bowl's own place.
            s.Part($"dog_house_original_food{i + 1}", bowl);
            s.Ball(Tan.Lit(.9f), bowl + new Vector3(0, .04f, 0), new Vector3(.07f, .035f, .07f), default, 8);
            for (int piece = 0; piece < 3; piece++) s.Ball(Caramel, bowl + Shapes.Around(piece, 3) * .032f + new Vector3(0, .07f, 0), .024f, 4);
        }
        s.On("body");
    }
}
