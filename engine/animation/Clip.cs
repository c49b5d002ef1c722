using System.Numerics;

namespace tamvik;

/// <summary>
/// A named movement of a model's parts. All models of a kind share it, its events included.
/// </summary>
public sealed class Clip(string name, float length)
{
    public string Name { get; } = name;

    /// <summary>In seconds.</summary>
    public float Length { get; } = length;

    public float FrameRate { get; init; } = 30;
    public List<ClipTrack> Tracks { get; } = [];
    public List<ClipEvent> Events { get; private set; } = [];

    /// <summary>Adds the movement of one part: <c>clip.Move("sails", new(0), new(4, turn: new(360, 0, 0)))</c>.</summary>
    public Clip Move(string part, params ClipKey[] keys)
    {
        Tracks.Add(new(part, keys));
        return this;
    }

    /// <summary>Adds an event that is not there yet. Whoever plays the clip meanwhile, also in a game on another thread, goes on with the former ones.</summary>
    public void Tell(ClipEvent happening)
    {
        lock (Tracks)
            if (!Events.Contains(happening)) Events = [.. Events, happening];
    }
}

/// <summary>How one part moves, by its name. Between two keys it speeds up and slows down, or goes evenly on request.</summary>
public sealed record ClipTrack(string Part, ClipKey[] Keys, bool Even = false)
{
    /// <summary>Where the part is at a time. Before the first key and after the last one it rests there.</summary>
    internal ClipKey At(float time)
    {
        if (Keys.Length == 0) return new(time);
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time) next++;
        if (next == 0) return Keys[0];
        if (next == Keys.Length) return Keys[^1];
        var (from, to) = (Keys[next - 1], Keys[next]);
        float way = (time - from.Time) / (to.Time - from.Time);
        if (!Even) way *= way * (3 - 2 * way);
        return new(time, Vector3.Lerp(from.Move, to.Move, way), Vector3.Lerp(from.Turn, to.Turn, way), Vector3.Lerp(from.Scale, to.Scale, way));
    }
}

/// <summary>
/// Where a part is at a time, seen from where it rests: moved, turned around its joint (degrees, first around z and x, then around y;
/// 360 is a whole turn) and scaled.
/// </summary>
public readonly record struct ClipKey(float Time, Vector3 Move, Vector3 Turn, Vector3 Scale)
{
    public ClipKey(float time, Vector3 move = default, Vector3 turn = default, float scale = 1) : this(time, move, turn, new Vector3(scale)) { }
}

/// <summary>Something to report when the clip passes a time.</summary>
public sealed record ClipEvent(float Time, string Name, string Text = "");
