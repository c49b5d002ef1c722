namespace tamvik;

/// <summary>Something that goes on by itself while the node it belongs to is in sight.</summary>
interface IMoving
{
    Node Mover { get; }

    /// <summary>False when it has come to its end.</summary>
    bool Advance(float seconds);
}

/// <summary>All clips and particles that are playing. What is hidden waits; what was destroyed is forgotten.</summary>
public static class Motion
{
    [ThreadStatic] static List<IMoving>? playing; // each thread that runs frames has a world of its own
    [ThreadStatic] static bool isUnseen;

    /// <summary>Whether the frame will be drawn. Otherwise parts may stay where they are: only the time of their clips goes on.</summary>
    internal static bool IsSeen => !isUnseen;

    /// <summary>Once in every frame, before it is drawn. Events are raised in here.</summary>
    public static void Advance(float seconds, bool isSeen = true)
    {
        if (playing == null) return;
        isUnseen = !isSeen;
        int count = playing.Count; // what begins meanwhile moves from the next frame on
        for (int i = 0; i < count; i++)
        {
            var one = playing[i];
            if (one.Mover.Destroyed || one.Mover.ActiveInTree && !Try(one, seconds)) playing[i] = Nothing.Instance;
        }
        playing.RemoveAll(static one => one is Nothing);
    }

    /// <summary>The program on this thread is over, and so is all that moved in it.</summary>
    internal static void End() => playing = null;

    internal static void Start(IMoving one)
    {
        playing ??= [];
        if (!playing.Contains(one)) playing.Add(one);
    }

    /// <summary>A listener that fails is logged, and all else moves on.</summary>
    static bool Try(IMoving one, float seconds)
    {
        try
        {
            return one.Advance(seconds);
        }
        catch (Exception error)
        {
            EngineLog.Write(error);
            return true;
        }
    }

    /// <summary>Keeps the place of one that has ended until the round is over, so that nobody is passed over.</summary>
    sealed class Nothing : IMoving
    {
        public static readonly Nothing Instance = new();
        public Node Mover { get; } = new();
        public bool Advance(float seconds) => true;
    }
}
