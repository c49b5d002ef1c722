using tamvik;

namespace larkmoor.art.world;

/// <summary>A part that moves on its own: its joint, and the part that carries it.</summary>
public sealed record Joint(string Name, Vector3 At, string? On);

/// <summary>Models that move: shapes belong to parts, and clips move the parts.</summary>
public sealed partial class Shapes
{
    const float Frames = 15; // a second

    public List<Joint> Joints { get; private set; } = [new("body", default, null)];
    readonly List<Clip> clips = [];
    public IEnumerable<string> ClipNames => clips.Select(clip => clip.Name);

    int current; // the part that takes new shapes

    /// <summary>All shapes from here on belong to a part that turns around its joint. They are placed as if nothing had moved yet.</summary>
    public void Part(string name, Vector3 joint, string? on = "body")
    {
        current = Joints.Count;
        Joints.Add(new(name, joint, on));
        Simple?.Part(name, joint, on);
    }

    /// <summary>All shapes from here on belong to a part that exists already.</summary>
    public void On(string part)
    {
        current = Joints.FindIndex(joint => joint.Name == part);
        Simple?.On(part);
    }

    /// <summary>Adds a model that was built on the same joints.</summary>
    public void Join(Shapes other)
    {
        int first = Starts.Count;
        Add(other, default);
        for (int i = 0; i < other.Starts.Count; i++)
            Starts[first + i] = Starts[first + i] with { Part = Joints.FindIndex(joint => joint.Name == other.Joints[other.Starts[i].Part].Name) };
    }

    /// <summary>Makes the whole model larger or smaller, or one part of it around its joint.</summary>
    public void Scale(float size, string? part = null)
    {
        int only = part == null ? -1 : Joints.FindIndex(joint => joint.Name == part);
        var joint = part == null ? default : Joints[only].At;
        for (int i = 0; i < Starts.Count; i++)
            if (part == null || Starts[i].Part == only)
                for (int corner = Starts[i].Corner; corner < (i + 1 < Starts.Count ? Starts[i + 1].Corner : Corners.Count); corner++)
                    Corners[corner] = Corners[corner] with { Position = joint + (Corners[corner].Position - joint) * size };
        if (part == null) Joints = [.. Joints.Select(one => one with { At = one.At * size })];
        Simple?.Scale(size, part);
    }

    /// <summary>Makes the whole model look another way. To be called before its clips.</summary>
    public Shapes Turned(float degrees)
    {
        var rotation = Rotation(new(0, degrees, 0));
        for (int i = 0; i < Corners.Count; i++)
            Corners[i] = Corners[i] with { Position = Vector3.Transform(Corners[i].Position, rotation), Normal = Vector3.Transform(Corners[i].Normal, rotation) };
        Joints = [.. Joints.Select(joint => joint with { At = Vector3.Transform(joint.At, rotation) })];
        Simple?.Turned(degrees);
        return this;
    }

    /// <summary>Adds a clip: move says where the parts are at each moment, from 0 at the beginning to 1 at the end.</summary>
    public void Clip(string name, float seconds, Action<Pose, float> move)
    {
        int frames = (int)MathF.Ceiling(seconds * Frames);
        var poses = Enumerable.Range(0, frames + 1).Select(frame =>
        {
            var pose = new Pose();
            move(pose, frame / (float)frames);
            return pose;
        }).ToArray();

        var clip = new Clip(name, seconds);
        foreach (string part in poses.SelectMany(pose => pose.Parts.Keys).Distinct())
            if (Joints.Exists(joint => joint.Name == part))
                clip.Tracks.Add(new(part, [.. Kept(poses, part, seconds)], Even: true));
        clips.Add(clip);
    }

    /// <summary>The moments of a part, without those that lie on the way between their neighbours.</summary>
    static IEnumerable<ClipKey> Kept(Pose[] poses, string part, float seconds)
    {
        ClipKey Key(int i)
        {
            var (move, turn, scale) = poses[i][part];
            return new(seconds * i / (poses.Length - 1), move, turn, scale);
        }
        bool Between(int from, int at, int to)
        {
            ClipKey a = Key(from), b = Key(at), c = Key(to);
            float way = (at - from) / (float)(to - from);
            return Near(b.Move, a.Move, c.Move, way, .002f) && Near(b.Turn, a.Turn, c.Turn, way, .4f) && Near(b.Scale, a.Scale, c.Scale, way, .004f);
        }

        int last = 0;
        yield return Key(0);
        for (int i = 1; i < poses.Length - 1; i++)
            if (Enumerable.Range(last + 1, i - last).Any(at => !Between(last, at, i + 1)))
            {
                last = i;
                yield return Key(i);
            }
        yield return Key(poses.Length - 1);
    }

    static bool Near(Vector3 at, Vector3 from, Vector3 to, float way, float close) => Vector3.Distance(at, Vector3.Lerp(from, to, way)) < close;

    /// <summary>A copy that stands still at a moment of a clip, from 0 at its beginning to 1 at its end.</summary>
    public Shapes At(string clip, float time)
    {
        var copy = new Shapes { OneShadow = OneShadow, RoundShadow = RoundShadow, Flat = Flat };
        copy.Add(this, default);
        var moves = clips.Find(one => one.Name == clip);
        Matrix4x4 Place(Joint joint)
        {
            var key = moves?.Tracks.Find(track => track.Part == joint.Name) is { } track ? Between(track.Keys, time * moves.Length) : new(0);
            var place = Matrix4x4.CreateTranslation(-joint.At) * Matrix4x4.CreateScale(key.Scale)
                * Matrix4x4.CreateFromQuaternion(Rotation(key.Turn)) * Matrix4x4.CreateTranslation(joint.At + key.Move);
            return joint.On == null ? place : place * Place(Joints.Find(other => other.Name == joint.On)!);
        }

        var places = Joints.Select(Place).ToArray();
        for (int i = 0; i < Starts.Count; i++)
            for (int corner = Starts[i].Corner; corner < (i + 1 < Starts.Count ? Starts[i + 1].Corner : Corners.Count); corner++)
                copy.Corners[corner] = Corners[corner] with
                {
                    Position = Vector3.Transform(Corners[corner].Position, places[Starts[i].Part]),
                    Normal = Vector3.TransformNormal(Corners[corner].Normal, places[Starts[i].Part]),
                };
        return copy;
    }

    static ClipKey Between(ClipKey[] keys, float time)
    {
        int next = Math.Clamp(Array.FindIndex(keys, key => key.Time >= time), 1, keys.Length - 1);
        ClipKey a = keys[next - 1], b = keys[next];
        float way = Math.Clamp((time - a.Time) / (b.Time - a.Time), 0, 1);
        return new(time, Vector3.Lerp(a.Move, b.Move, way), Vector3.Lerp(a.Turn, b.Turn, way), Vector3.Lerp(a.Scale, b.Scale, way));
    }

    /// <summary>The model as the game loads it.</summary>
    public ModelFile File()
    {
        bool leavesItsPlace = Joints.Exists(joint => joint.Name == Ground);
        var file = new ModelFile { Shadow = leavesItsPlace ? null : Shadow() };
        var parts = new Dictionary<string, ModelPart>();
        for (int i = 0; i < Joints.Count; i++)
        {
            var joint = Joints[i];
            if (i > 0 && !Carries(joint) && joint.Name != Ground) continue;
            var part = parts[joint.Name] = new(joint.Name) { Position = joint.At - (Joints.Find(other => other.Name == joint.On)?.At ?? default), Mesh = Mesh(i), Simple = Simple?.Mesh(i), Material = Shaded ? Terrain.Ground : new("clay") };
            if (joint.Name == Ground) part.Shadow = Shadow();
            (joint.On == null ? file.Parts : parts[joint.On].Children).Add(part);
        }
        foreach (var clip in clips)
        {
            clip.Tracks.RemoveAll(track => !parts.ContainsKey(track.Part));
            file.Clips.Add(clip);
        }
        return file;
    }

    /// <summary>Where the shadow of an animal lies that leaves its place: it doesn't rise and turn with the body.</summary>
    public const string Ground = "ground";

    /// <summary>The part of a ship's foam, which throws no shadow.</summary>
    public const string Wake = "wake";

    bool Carries(Joint joint) => Starts.Exists(start => Joints[start.Part] == joint) || Joints.Exists(other => other.On == joint.Name && Carries(other));

    ShadowShape? Shadow()
    {
        if (Flat || Corners.Count == 0) return null;
        if (RoundShadow > 0) return ShadowShape.Round(RoundShadow);
        if (clips.Exists(clip => clip.Name is "walk" or "run")) return ShadowShape.Round(.8f * Corners.Max(corner => new Vector2(corner.Position.X, corner.Position.Z).Length()));
        return ShadowShape.Of(OneShadow
            ? [Points(0, Corners.Count)]
            : Starts.Select((start, i) => start.Part == Joints.FindIndex(joint => joint.Name == Wake)
                ? [] : Points(start.Corner, i + 1 < Starts.Count ? Starts[i + 1].Corner : Corners.Count)));
    }

    Vector3[] Points(int from, int to) => [.. Corners[from..to].Select(corner => corner.Position)];

    /// <summary>The triangles of one part, around its joint.</summary>
    MeshData? Mesh(int part)
    {
        var vertices = new List<Vertex>();
        var triangles = new List<int>();
        var numbers = new Dictionary<int, int>();
        for (int i = 0; i < Starts.Count; i++)
        {
            if (Starts[i].Part != part) continue;
            int end = i + 1 < Starts.Count ? Starts[i + 1].Triangle : Triangles.Count;
            foreach (int corner in Triangles[Starts[i].Triangle..end])
            {
                if (!numbers.TryGetValue(corner, out int number))
                {
                    numbers[corner] = number = vertices.Count;
                    var (position, normal, color, shine, sway) = Corners[corner];
                    vertices.Add(new(position - Joints[part].At, normal, color, shine, sway));
                }
                triangles.Add(number);
            }
        }
        return triangles.Count == 0 ? null : new([.. vertices], [.. triangles]);
    }
}

/// <summary>Where the parts of a model are at one moment, seen from where they rest. Turns are degrees around x, y and z.</summary>
public sealed class Pose
{
    public readonly Dictionary<string, (Vector3 Move, Vector3 Turn, Vector3 Scale)> Parts = [];

    public (Vector3 Move, Vector3 Turn, Vector3 Scale) this[string part] => Parts.GetValueOrDefault(part, (default, default, Vector3.One));

    public void Turn(string part, float x = 0, float y = 0, float z = 0) => Parts[part] = this[part] with { Turn = this[part].Turn + new Vector3(x, y, z) };
    public void Move(string part, float x = 0, float y = 0, float z = 0) => Parts[part] = this[part] with { Move = this[part].Move + new Vector3(x, y, z) };
    public void Scale(string part, float x, float y, float z) => Parts[part] = this[part] with { Scale = this[part].Scale * new Vector3(x, y, z) };
    public void Scale(string part, float size) => Scale(part, size, size, size);

    /// <summary>Swings between -1 and 1, so many times in a clip, and starts at 0.</summary>
    public static float Wave(float time, float times = 1, float shift = 0) => MathF.Sin((time * times + shift) * MathF.Tau);

    /// <summary>Rises from 0 to 1 and falls again while the time passes from one moment to the other.</summary>
    public static float Bump(float time, float from, float to) => time <= from || time >= to ? 0 : .5f - .5f * MathF.Cos((time - from) / (to - from) * MathF.Tau);

    /// <summary>Passes from 0 to 1 softly between two moments, and stays there.</summary>
    public static float Step(float time, float from, float to)
    {
        float way = Math.Clamp((time - from) / (to - from), 0, 1);
        return way * way * (3 - 2 * way);
    }
}
