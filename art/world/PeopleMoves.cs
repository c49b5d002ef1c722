/*
 * Builds the bare joints of a person and gives a model its clips. Body sets up the joints; a
 * caller such as People.Sew hangs shapes on them and then calls WithMoves, which hands Shapes.Clip
 * a function for each clip. The helpers add to the Pose of one moment: turns and moves add up and
 * scales multiply, so several can be combined in a clip. Joint names tie it together, and a track
 * whose name matches no joint is dropped silently.
 */
namespace larkmoor.art.world;

/// <summary>
/// The body that all people share, and how it moves. Hair, clothes and tools are files of their own and hang on the same joints,
/// so each carries the same clips, as far as they move it.
/// </summary>
static class PeopleMoves
{
    /// <summary>People look along +x. Their right hand, which holds the tools, is towards -z, where the camera sees it.</summary>
    public static Shapes Body()
    {
        // Joints are given by their place in the whole model, not from their parent. A parent must
        // come before its children, as File looks it up among the parts made so far.
        var s = new Shapes();
        s.Part("hips", new(0, .31f, 0));
        s.Part("torso", new(0, .34f, 0), "hips");
        s.Part("head", new(0, .64f, 0), "torso");
        s.Part("arm_r", new(0, .575f, -.165f), "torso");
        s.Part("arm_l", new(0, .575f, .165f), "torso");
        s.Part("leg_r", new(0, .3f, -.085f), "hips");
        s.Part("leg_l", new(0, .3f, .085f), "hips");
        // leg_l is still the part that takes new shapes here, so callers choose theirs with On.
        return s;
    }

    /// <summary>
    /// Clip calls each function with a fresh Pose, 15 times a second and once more: 46 poses for
    /// the 3 seconds of idle. Whole numbers of waves end where they began, so such a clip can
    /// repeat without a jump.
    /// </summary>
    public static Shapes WithMoves(this Shapes s)
    {
        s.Clip("idle", 3, (p, t) =>
        {
            Breathe(p, t, 2);
            p.Turn("head", y: 9 * Pose.Wave(t));
            Arms(p, 3 * Pose.Wave(t, 2), 3 * Pose.Wave(t, 2), 4);
        });
        s.Clip("idle_look", 4, (p, t) =>
        {
            Breathe(p, t, 3);
            // A Step less a later Step rises, holds and falls: 38 degrees from .16 to .4, 0 at
            // half time, -38 from .6 to .85.
            p.Turn("head", y: 38 * (Pose.Step(t, .08f, .16f) - Pose.Step(t, .4f, .5f)) - 38 * (Pose.Step(t, .5f, .6f) - Pose.Step(t, .85f, .95f)));
            float shade = Pose.Step(t, .1f, .2f) - Pose.Step(t, .8f, .9f);
            Arms(p, 0, 150 * shade, 4);
            p.Turn("arm_r", x: -18 * shade);
        });
        s.Clip("specialIdle", 2.4f, Cheer);
        // Shapes.Shadow looks for the names walk and run to choose a round shadow.
        s.Clip("walk", .4f, (p, t) => Step(p, t, 32, 28, .03f, -4));
        s.Clip("run", .3f, (p, t) => Step(p, t, 56, 62, .1f, -19));

        s.Clip("work", 1.2f, (p, t) =>
        {
            Bend(p, 42 + 6 * Pose.Wave(t, 2));
            Arms(p, 75 + 28 * Pose.Wave(t, 2), 75 - 28 * Pose.Wave(t, 2), 0);
        });
        s.Clip("pick", 1.2f, (p, t) =>
        {
            Arms(p, 130 + 22 * Pose.Wave(t, 2), 130 - 22 * Pose.Wave(t, 2), 6);
            p.Turn("head", z: 18);
            p.Move("hips", y: .02f * Pose.Wave(t, 2));
        });
        s.Clip("seed", 1.1f, (p, t) =>
        {
            Bend(p, 12);
            p.Turn("torso", y: 16 * Pose.Wave(t));
            // The shift of .25 puts this wave a quarter apart from the sideways one below, so the
            // hand goes round instead of to and fro.
            Arms(p, 62, 62 + 22 * Pose.Wave(t, 1, .25f), 0);
            p.Turn("arm_r", x: -10 - 34 * Pose.Wave(t));
        });
        s.Clip("water", 1.6f, (p, t) =>
        {
            Bend(p, 14 + 5 * Pose.Wave(t));
            p.Turn("torso", y: 14 * Pose.Wave(t));
            Arms(p, 30, 74 + 5 * Pose.Wave(t, 2), 4);
        });
        s.Clip("hack", .9f, (p, t) => Strike(p, t, 165, 40));
        s.Clip("break", .9f, (p, t) => Strike(p, t, 170, 30));
        s.Clip("hammering", .6f, (p, t) => Strike(p, t, 115, 55));
        s.Clip("dig", 1.3f, (p, t) =>
        {
            // One Bump for each half: the torso bends from 22 to 42 degrees at .25, and rises to
            // 12 at .75.
            float down = Pose.Bump(t, 0, .5f), up = Pose.Bump(t, .5f, 1);
            Bend(p, 22 + 20 * down - 10 * up);
            p.Turn("torso", y: 28 * up);
            Arms(p, 58 - 16 * down + 34 * up, 48 - 16 * down + 34 * up, 0);
        });
        s.Clip("paint", 1.4f, (p, t) => Arms(p, 8, 100 + 38 * Pose.Wave(t, 2), 0));
        s.Clip("swing", 1.1f, (p, t) => Sweep(p, t, 34));
        s.Clip("groom", 1.3f, (p, t) => Sweep(p, t, 14));
        s.Clip("search", 2.2f, (p, t) =>
        {
            Bend(p, 34);
            p.Turn("torso", y: 30 * Pose.Wave(t));
            p.Turn("head", y: 20 * Pose.Wave(t, 1, -.08f));
            Arms(p, 22 + 10 * Pose.Wave(t, 2), 22 - 10 * Pose.Wave(t, 2), 8);
        });
        s.Clip("eat", 1.6f, (p, t) =>
        {
            float up = Pose.Bump(t, .1f, .9f);
            Arms(p, 4, 50 + 78 * up, 2);
            p.Turn("arm_r", y: 22 * up);
            p.Turn("head", z: -5 * Pose.Wave(t, 4) * up);
        });
        s.Clip("fishing_stand", 3, (p, t) =>
        {
            Breathe(p, t, 2);
            Arms(p, 62, 66 + 12 * Pose.Bump(t, .6f, .75f), -6);
        });

        s.Clip("like", 1.5f, Cheer);
        s.Clip("jump", 1.3f, (p, t) =>
        {
            float up = Pose.Bump(t, .2f, .8f);
            p.Move("body", y: .34f * up);
            // Ends at 360 degrees, which looks like 0, so the turn needs no way back.
            p.Turn("body", y: 360 * Pose.Step(t, .2f, .8f));
            p.Scale("hips", 1, 1 - .12f * (Pose.Bump(t, .02f, .3f) + Pose.Bump(t, .7f, .98f)), 1);
            Arms(p, 165 * up, 165 * up, 14 * up);
            Legs(p, 22 * up, -22 * up);
        });

        s.Clip("sit_down", .8f, (p, t) => Sit(p, Pose.Step(t, 0, 1)));
        s.Clip("sit_relax", 3, (p, t) =>
        {
            Sit(p, 1);
            Breathe(p, t, 2);
            Legs(p, 6 * Pose.Wave(t, 2), -6 * Pose.Wave(t, 2));
            p.Turn("head", y: 14 * Pose.Wave(t));
        });
        foreach (string name in new[] { "sit_work", "sit_work1" })
            s.Clip(name, 1.4f, (p, t) =>
            {
                Sit(p, 1);
                // Comes on top of the arms in Sit: the left one swings around 65 degrees, not 45.
                Arms(p, 45 + 18 * Pose.Wave(t, 2), 45 - 18 * Pose.Wave(t, 2), -4);
                p.Turn("head", z: -10);
            });
        s.Clip("lay_start", 1, (p, t) => Lie(p, Pose.Step(t, 0, 1)));
        foreach (string name in new[] { "lay", "lay_down" })
            s.Clip(name, 3, (p, t) =>
            {
                Lie(p, 1);
                Breathe(p, t, 1);
            });

        foreach (string name in new[] { "jump_on_raft", "jump_from_raft" })
            s.Clip(name, .75f, (p, t) =>
            {
                // Zero at both ends, so the feet leave and land at rest height. The clip only
                // lifts; it doesn't travel.
                float up = Pose.Bump(t, 0, 1);
                p.Move("body", y: .22f * up);
                Arms(p, 70 * up, 70 * up, 30 * up);
                Legs(p, 35 * up, -30 * up);
            });
        s.Clip("rawing", 1.6f, (p, t) =>
        {
            p.Turn("torso", y: 16 * Pose.Wave(t), z: -8 + 8 * Pose.Wave(t, 1, .25f));
            Arms(p, 70 + 24 * Pose.Wave(t), 58 - 24 * Pose.Wave(t), -4);
            p.Move("body", y: .015f * Pose.Wave(t));
        });
        return s;
    }

    static void Breathe(Pose p, float t, int times)
    {
        p.Scale("torso", 1, 1 + .014f * Pose.Wave(t, times), 1);
        p.Turn("head", z: 1.5f * Pose.Wave(t, times, .1f));
    }

    /// <summary>
    /// Angles count from the torso, which carries the arms: 62 with a Bend of 12 is 50 from hanging
    /// straight down. The signs of aside differ because the arms mirror each other.
    /// </summary>
    static void Arms(Pose p, float left, float right, float aside)
    {
        p.Turn("arm_l", x: -aside, z: left);
        p.Turn("arm_r", x: aside, z: right);
    }

    static void Legs(Pose p, float left, float right)
    {
        p.Turn("leg_l", z: left);
        p.Turn("leg_r", z: right);
    }

    static void Bend(Pose p, float angle)
    {
        p.Turn("torso", z: -angle);
        // The torso carries the head along, so this leaves it 65% of the bend: 27.3 degrees of 42.
        p.Turn("head", z: angle * .35f);
    }

    static void Step(Pose p, float t, float legs, float arms, float bounce, float lean)
    {
        float swing = Pose.Wave(t);
        Legs(p, legs * swing, -legs * swing);
        Arms(p, -arms * swing, arms * swing, 5);
        // Highest when the legs pass each other, lowest at full swing: .05 above and below rest in
        // run.
        p.Move("hips", y: bounce * (1 - MathF.Abs(swing)) - bounce / 2);
        p.Turn("torso", y: 7 * swing, z: lean);
        p.Turn("head", y: -6 * swing, z: -lean * .6f);
    }

    /// <summary>Both arms go up with the tool. He draws back, holds his breath for a moment, and the blow itself is short.</summary>
    static void Strike(Pose p, float t, float high, float low)
    {
        // The arms are up at .4, held until .57 and down at .67. further peaks within the hold,
        // after follows the blow: hack reaches 40 + 125 + 14 = 179 degrees at .46 and 49 at .81.
        float up = Pose.Step(t, 0, .4f) - Pose.Step(t, .57f, .67f), further = Pose.Bump(t, .3f, .62f), after = Pose.Bump(t, .67f, .95f);
        Bend(p, 26 - 34 * up - 9 * further + 6 * after);
        float arms = low + (high - low) * up + 14 * further + 9 * after;
        Arms(p, arms, arms, -5);
        p.Move("hips", y: .03f * up + .02f * further - .03f * after);
    }

    static void Sweep(Pose p, float t, float wide)
    {
        Bend(p, 12);
        p.Turn("torso", y: wide * Pose.Wave(t));
        // Fixed angles, as the turning torso alone makes the sweep.
        Arms(p, 52, 44, -6);
    }

    static void Cheer(Pose p, float t)
    {
        // One and a half waves without their sign make three hops, and up fades them at both ends.
        float up = Pose.Step(t, 0, .2f) - Pose.Step(t, .8f, 1), hop = MathF.Abs(Pose.Wave(t, 1.5f)) * up;
        p.Move("body", y: .1f * hop);
        Arms(p, (150 + 12 * Pose.Wave(t, 6)) * up, (150 - 12 * Pose.Wave(t, 6)) * up, 18 * up);
        p.Turn("head", z: 10 * up);
        Legs(p, 10 * hop, -10 * hop);
    }

    static void Sit(Pose p, float down)
    {
        // Brings the hips' joint from .31 down to .11.
        p.Move("hips", y: -.2f * down);
        Legs(p, 86 * down, 86 * down);
        Arms(p, 20 * down, 20 * down, 3);
    }

    static void Lie(Pose p, float down)
    {
        p.Turn("body", z: 86 * down);
        // The body tips back around the model's origin; this shifts it forward again, so the
        // head's joint ends near x = -.24 instead of -.64.
        p.Move("body", x: .4f * down, y: .13f * down);
        Arms(p, 165 * down, 165 * down, 20 * down);
    }
}
