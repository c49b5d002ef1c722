namespace larkmoor.art.world;

/// <summary>
/// How pets walk, sit, sleep and play. All stand on the same joints: the torso turns on the hips, the front legs, the head and the tail hang on
/// it, and the hind legs stay on the ground. What a kind does in its own way it says itself.
/// </summary>
/// <param name="Hips">How high the torso's joint is.</param>
/// <param name="Back">How long it is from there to the shoulders.</param>
/// <param name="Upright">How far it leans back when it sits, in degrees.</param>
/// <param name="Stride">How far its legs swing.</param>
record PetMoves(float Hips, float Back, float Upright = 34, float Stride = 28)
{
    /// <summary>What it does when nothing else is to be done, and again and again.</summary>
    public required Action<Pose, float> Plays { get; init; }
    public float PlaysFor { get; init; } = 2.4f;

    /// <summary>Instead of trotting: hopping, plodding, waddling.</summary>
    public Action<Pose, float>? Walks { get; init; }
    public Action<Pose, float>? Runs { get; init; }

    /// <summary>Instead of sitting down as a dog does, from 0 on its feet to 1.</summary>
    public Action<Pose, float>? Sits { get; init; }

    /// <summary>How it lies, from 0 on its feet to 1 asleep.</summary>
    public Action<Pose, float>? Sleeps { get; init; }
    public float WalksFor { get; init; } = .62f;
    public float RunsFor { get; init; } = .42f;

    /// <summary>How far behind the eyes.</summary>
    public const float LidsWait = .075f;

    /// <summary>How often its tail wags while it is glad.</summary>
    public int Wags { get; init; } = 6;

    float Drop => Hips * .42f;

    /// <summary>They are larger than life, so that one sees from above what they are up to.</summary>
    const float Size = 1.28f;

    public Shapes Teach(Shapes s)
    {
        s.Scale(Size);
        void Clip(string name, float seconds, Action<Pose, float> move) => s.Clip(name, seconds, (p, t) =>
        {
            move(p, t);
            foreach (var (part, (way, turn, scale)) in p.Parts) p.Parts[part] = (way * Size, turn, scale);
        });

        Clip("idle", 3, (p, t) =>
        {
            Breathe(p, t, 2);
            p.Turn("head", y: 16 * Pose.Bump(t, .1f, .5f) - 14 * Pose.Bump(t, .55f, .95f));
            p.Turn("tail", y: 14 * Pose.Wave(t, Wags));
        });
        Clip("idle_look", 2.6f, (p, t) =>
        {
            Breathe(p, t, 2);
            float up = Pose.Step(t, .05f, .15f) - Pose.Step(t, .8f, .92f);
            p.Turn("head", x: 20 * up * Pose.Step(t, .3f, .4f) - 34 * up * Pose.Step(t, .5f, .62f), z: 10 * up);
            p.Turn("tail", y: 16 * Pose.Wave(t, Wags));
        });
        Clip("specialIdle", PlaysFor, Plays);
        Clip("specialIdle1", 1.3f, Shake);
        Clip("specialIdle2", 2, (p, t) => // an ear wants scratching
        {
            Sit(p, Pose.Step(t, 0, .15f) - Pose.Step(t, .85f, 1));
            float up = Pose.Step(t, .15f, .25f) - Pose.Step(t, .75f, .85f);
            p.Turn("leg_2", x: 28 * up, z: (58 + 14 * Pose.Wave(t, 12)) * up);
            p.Turn("head", x: 22 * up, y: 14 * up);
        });
        Clip("walk", WalksFor, Walks ?? ((p, t) => Trot(p, t, Stride, .015f)));
        Clip("run", RunsFor, Runs ?? Gallop);
        Clip("search", 2.4f, (p, t) =>
        {
            float down = Pose.Step(t, 0, .12f) - Pose.Step(t, .88f, 1);
            p.Turn("torso", z: -9 * down);
            p.Turn("leg_0", z: 9 * down);
            p.Turn("leg_1", z: 9 * down);
            p.Turn("head", y: 24 * Pose.Wave(t, 2) * down, z: (-42 + 5 * Pose.Wave(t, 9)) * down);
            p.Turn("tail", y: 20 * Pose.Wave(t, Wags), z: -14 * down);
        });
        Clip("eat", 2.2f, (p, t) =>
        {
            float down = Pose.Step(t, 0, .12f) - Pose.Step(t, .88f, 1);
            p.Turn("head", z: (-46 + 9 * Pose.Wave(t, 7)) * down);
            p.Turn("torso", z: -6 * down);
            p.Turn("leg_0", z: 6 * down);
            p.Turn("leg_1", z: 6 * down);
            p.Turn("tail", y: 26 * Pose.Wave(t, Wags + 3));
        });
        Clip("sit_down", .6f, (p, t) => Sit(p, Pose.Step(t, 0, 1)));
        Clip("sit_relax", 2.6f, (p, t) =>
        {
            Sit(p, 1);
            Breathe(p, t, 2);
            p.Turn("head", y: 20 * Pose.Wave(t), x: 8 * Pose.Bump(t, .3f, .6f));
            p.Turn("tail", y: 18 * Pose.Wave(t, Wags));
        });
        Clip("lay_start", .9f, (p, t) => Sleep(p, Pose.Step(t, 0, 1)));
        Clip("lay_down", 3.4f, (p, t) =>
        {
            Sleep(p, 1);
            p.Scale("torso", 1, 1 + .035f * Pose.Wave(t), 1 + .02f * Pose.Wave(t));
            p.Turn("head", z: 3 * Pose.Bump(t, .6f, .7f));
            p.Turn("tail", y: 6 * Pose.Bump(t, .2f, .4f));
        });
        Clip("click", .7f, (p, t) =>
        {
            float up = Pose.Bump(t, .15f, .85f);
            p.Move("body", y: .14f * up);
            p.Scale("body", 1 - .05f * up, 1 + .08f * up - .1f * Pose.Bump(t, 0, .25f) - .1f * Pose.Bump(t, .75f, 1), 1 - .05f * up);
            p.Turn("head", z: 14 * up);
            p.Turn("tail", y: 34 * Pose.Wave(t, 4));
        });
        return s;
    }

    static void Breathe(Pose p, float t, int times) => p.Scale("torso", 1, 1 + .016f * Pose.Wave(t, times), 1);

    public static void Trot(Pose p, float t, float stride, float bounce)
    {
        for (int leg = 0; leg < 4; leg++) p.Turn($"leg_{leg}", z: stride * Pose.Wave(t, 1, leg is 0 or 3 ? 0 : .5f));
        p.Move("torso", y: bounce * MathF.Abs(Pose.Wave(t)));
        p.Turn("head", z: 4 * Pose.Wave(t, 2));
        p.Turn("tail", y: 18 * Pose.Wave(t, 2));
    }

    void Gallop(Pose p, float t)
    {
        float reach = Pose.Wave(t);
        foreach (var (leg, late) in new[] { (0, 0f), (1, .08f), (2, .5f), (3, .58f) }) p.Turn($"leg_{leg}", z: Stride * 1.9f * Pose.Wave(t, 1, late));
        p.Move("body", y: .06f * (1 + Pose.Wave(t, 1, .2f)));
        p.Turn("torso", z: 9 * reach);
        p.Turn("head", z: -7 * reach);
        p.Turn("tail", z: -18 + 14 * reach);
    }

    /// <summary>Both ends leave the ground together.</summary>
    public static void Hop(Pose p, float t, float high)
    {
        float up = Pose.Bump(t, .15f, .85f);
        p.Move("body", y: high * up);
        p.Turn("torso", z: 16 * Pose.Bump(t, .1f, .5f) - 14 * Pose.Bump(t, .5f, .95f));
        for (int leg = 0; leg < 4; leg++) p.Turn($"leg_{leg}", z: leg < 2 ? 46 * up : -54 * Pose.Bump(t, .1f, .6f) + 30 * Pose.Bump(t, .6f, 1));
        p.Turn("ears", z: -18 * Pose.Bump(t, .15f, .55f) + 14 * Pose.Bump(t, .6f, .95f));
    }

    static void Shake(Pose p, float t)
    {
        float much = Pose.Bump(t, 0, 1), roll = Pose.Wave(t, 7) * much;
        p.Turn("torso", x: 16 * roll);
        p.Turn("head", x: -30 * Pose.Wave(t, 7, -.1f) * much);
        p.Turn("ears", x: 22 * roll);
        p.Turn("tail", y: 30 * Pose.Wave(t, 7, .2f) * much);
    }

    public void Sit(Pose p, float down)
    {
        if (Sits != null)
        {
            Sits(p, down);
            return;
        }
        p.Turn("torso", z: Upright * down);
        p.Move("torso", y: -Drop * down);
        for (int leg = 0; leg < 4; leg++)
        {
            p.Turn($"leg_{leg}", z: (leg < 2 ? -Upright : 62) * down);
            if (leg >= 2) p.Move($"leg_{leg}", x: Back * .12f * down, y: -Drop * .85f * down);
        }
        p.Turn("head", z: -Upright * .72f * down);
        p.Turn("tail", z: -Upright * .8f * down);
    }

    void Sleep(Pose p, float down)
    {
        p.Move("lids", x: LidsWait * Pose.Step(down, .6f, 1));
        if (Sleeps != null)
        {
            Sleeps(p, down);
            return;
        }
        p.Move("torso", y: -Hips * .62f * down);
        for (int leg = 0; leg < 4; leg++)
        {
            p.Turn($"leg_{leg}", x: (leg % 2 == 0 ? -10 : 10) * down, z: (leg < 2 ? 82 : 74) * down);
            if (leg >= 2) p.Move($"leg_{leg}", y: -Hips * .5f * down);
        }
        p.Turn("head", y: 26 * down, z: -24 * down);
        p.Turn("tail", y: 74 * down, z: -16 * down);
    }
}
