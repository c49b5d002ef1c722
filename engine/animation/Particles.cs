using System.Numerics;

namespace tamvik;

/// <summary>
/// Plays a particle effect where the node stands, along with those of the nodes below it. The same seed gives the same flight:
/// nothing is kept for a particle, its place follows from its number and the time.
/// </summary>
public sealed class Particles : Part, IMoving
{
    static readonly Texture dot = Dot();

    readonly Texture? picture;
    Vector3 area;
    int count;
    uint seed = 1;
    Vertex[] vertices = [];
    int[] triangles = [];
    Mesh? drawn;
    double time, stoppedAt = double.PositiveInfinity; // a chimney smokes for weeks, and a smaller number would count no frames any more

    public Particles(ParticleEffect effect, Texture? picture = null, string name = "") : base(name)
    {
        (Effect, Area, Count, this.picture) = (effect, effect.Area, effect.Count, picture);
        Materials.Add(new("Quellmark/Unlit/PartilesAlphaBlended") { Name = effect.Picture, Picture = picture ?? dot });
        if (effect.AtNight) Materials[0].Set("_AtNight", 1);
    }

    public ParticleEffect Effect { get; }

    /// <summary>At first as the effect says. The effects below grow with it.</summary>
    public Vector3 Area
    {
        get => area;
        set
        {
            area = value;
            Resized();
            static float Ratio(float now, float first) => first > 0 ? now / first : 1;
            var growth = new Vector3(Ratio(value.X, Effect.Area.X), Ratio(value.Y, Effect.Area.Y), Ratio(value.Z, Effect.Area.Z));
            foreach (var child in Children)
                if (child is Particles below) below.Area = below.Effect.Area * growth;
        }
    }

    /// <inheritdoc cref="Area"/>
    public int Count
    {
        get => count;
        set
        {
            count = value;
            foreach (var child in Children)
                if (child is Particles below) below.Count = below.Effect.Count * value / Math.Max(Effect.Count, 1);
        }
    }

    /// <summary>Also that of the effects below.</summary>
    public uint Seed
    {
        get => seed;
        set
        {
            seed = value;
            foreach (var child in Children)
                if (child is Particles below) below.Seed = value;
        }
    }

    /// <summary>Any are still in the air, or will be.</summary>
    public bool IsAlive { get; private set; }

    /// <summary>Told once when the last one is gone, of this effect and of those below.</summary>
    public event Action? Ended;

    /// <summary>Wide enough for all that fly, whatever the draws.</summary>
    public override Box Bounds
    {
        get
        {
            float life = Effect.Life.High, reach = Effect.Speed.High * life + Effect.Gravity.Length() * life * life / 2 + Effect.Swing + Effect.Size.High * Effect.Sizes.Max();
            return new(-Area / 2 - new Vector3(reach), Area / 2 + new Vector3(reach));
        }
    }

    Node IMoving.Mover => this;

    internal override Matrix4x4 DrawnAt => Matrix4x4.Identity;

    /// <summary>Starts anew.</summary>
    public void Play()
    {
        (time, stoppedAt, IsAlive) = (0, double.PositiveInfinity, true);
        Resized();
        Motion.Start(this);
        foreach (var child in Children) (child as Particles)?.Play();
    }

    /// <summary>No new ones appear; those in the air fly on.</summary>
    public void Stop()
    {
        stoppedAt = Math.Min(stoppedAt, time);
        foreach (var child in Children) (child as Particles)?.Stop();
    }

    bool IMoving.Advance(float seconds)
    {
        time += seconds;
        if (time < LastEnd() || Children.Any(child => child is Particles { IsAlive: true })) return true;
        IsAlive = false;
        Ended?.Invoke();
        return IsAlive; // a listener may have started it again
    }

    protected override Node Copy()
    {
        var copy = new Particles(Effect, picture) { Area = Area, Count = Count, Seed = Seed, Rest = Rest };
        copy.Materials.Clear();
        foreach (var material in Materials) copy.Materials.Add(material.Clone());
        return copy;
    }

    protected internal override void Release() => drawn?.Dispose();

    internal override Mesh? MeshOn(Graphics graphics, in Camera camera, bool near)
    {
        if (!IsAlive || Count <= 0) return null;
        if (vertices.Length != Count * 4) Reserve(Count);
        int flying = 0;
        uint draws = seed * 747796405u + (Parent is Particles ? (uint)Index + 1 : 0) * 2246822519u; // the layers of an effect fly apart
        for (int i = 0; i < Count; i++)
            if (Draw(i, draws, camera, vertices.AsSpan(flying * 4))) flying++;
        if (flying == 0) return null;
        drawn ??= new(graphics, new MeshData([], []));
        drawn.Set<Vertex>(vertices.AsSpan(0, flying * 4), triangles.AsSpan(0, flying * 6));
        return drawn;
    }

    /// <summary>How long a loop takes until the same particle flies again.</summary>
    float Cycle => MathF.Max(MathF.Max(Effect.Duration, Effect.Life.High), .01f);

    double LastEnd() => (Effect.Loops ? stoppedAt : Math.Min(stoppedAt, Effect.Duration)) + Effect.Life.High;

    /// <summary>Writes the four corners of one particle. False while it is not in the air.</summary>
    bool Draw(int number, uint first, in Camera camera, Span<Vertex> corners)
    {
        double begin = (Effect.Loops ? Cycle : Effect.Duration) * number / Count, since = time - begin;
        if (since < 0) return false;
        uint flight = Effect.Loops ? (uint)(since / Cycle) : 0;
        begin += (double)Cycle * flight;
        var draws = new Draws(first + (uint)number * 2891336453u + flight * 277803737u);
        float life = draws.In(Effect.Life), age = (float)(time - begin), part = age / life;
        if (part >= 1 || begin > stoppedAt) return false;

        var start = new Vector3(draws.Next(), draws.Next(), draws.Next()) - new Vector3(.5f);
        var way = Direction(ref draws) * draws.In(Effect.Speed);
        float flown = Effect.Drag > 0 ? (1 - MathF.Exp(-Effect.Drag * age)) / Effect.Drag : age;
        var at = start * Area + way * flown + Effect.Gravity * (age * age / 2);
        float size = draws.In(Effect.Size) * Along(Effect.Sizes, part, static (a, b, way) => a + (b - a) * way) / 2;
        float angle = (draws.In(Effect.Turn) + draws.In(Effect.Spin) * age) * MathF.PI / 180;
        at += camera.Right * (Effect.Swing * MathF.Sin(age * 3 + draws.Next() * MathF.Tau));

        var place = World;
        var middle = Vector3.Transform(at, place);
        size *= new Vector3(place.M21, place.M22, place.M23).Length();
        Vector3 right = Effect.Lies ? Vector3.UnitX : camera.Right, up = Effect.Lies ? Vector3.UnitZ : camera.Up;
        var (sin, cos) = MathF.SinCos(angle);
        (right, up) = ((right * cos + up * sin) * size, (up * cos - right * sin) * size);

        var color = Along(Effect.Colors, part, static (a, b, way) => Color.Mix(a, b, way));
        var light = new Vector3(color.R, color.G, color.B) / 255;
        float cover = color.A / 255f, glow = Effect.Glow;
        corners[0] = new(middle - right - up, default, light, cover, glow, new(0, 1));
        corners[1] = new(middle - right + up, default, light, cover, glow, new(0, 0));
        corners[2] = new(middle + right + up, default, light, cover, glow, new(1, 0));
        corners[3] = new(middle + right - up, default, light, cover, glow, new(1, 1));
        return true;
    }

    Vector3 Direction(ref Draws draws)
    {
        var ahead = Effect.Way == default ? Vector3.UnitY : Vector3.Normalize(Effect.Way);
        var aside = Vector3.Normalize(Vector3.Cross(ahead, MathF.Abs(ahead.Y) < .9f ? Vector3.UnitY : Vector3.UnitX));
        float away = 1 - draws.Next() * (1 - MathF.Cos(Effect.Spread * MathF.PI / 180)), around = draws.Next() * MathF.Tau; // evenly over the cone
        var (sin, cos) = MathF.SinCos(around);
        return ahead * away + (aside * cos + Vector3.Cross(ahead, aside) * sin) * MathF.Sqrt(MathF.Max(1 - away * away, 0));
    }

    static T Along<T>(T[] values, float part, Func<T, T, float, T> mix)
    {
        float place = part * (values.Length - 1);
        int before = Math.Min((int)place, values.Length - 1);
        return before + 1 < values.Length ? mix(values[before], values[before + 1], place - before) : values[before];
    }

    void Reserve(int count)
    {
        vertices = new Vertex[count * 4];
        triangles = new int[count * 6];
        for (int i = 0; i < count; i++) ((ReadOnlySpan<int>)[i * 4, i * 4 + 1, i * 4 + 2, i * 4, i * 4 + 2, i * 4 + 3]).CopyTo(triangles.AsSpan(i * 6));
    }

    static Texture Dot()
    {
        const int Size = 32;
        byte[] pixels = new byte[Size * Size * 4];
        for (int i = 0; i < Size * Size; i++)
        {
            float away = new Vector2(i % Size - Size / 2 + .5f, i / Size - Size / 2 + .5f).Length() / (Size / 2);
            float left = Math.Clamp(1.3f - away * 1.4f, 0, 1);
            pixels.AsSpan(i * 4, 4).Fill((byte)(left * left * (3 - 2 * left) * 255));
        }
        return new(Size, Size, pixels) { Name = "dot", Outlives = true };
    }

    /// <summary>A quick row of numbers from 0 to 1 out of a seed.</summary>
    struct Draws(uint state)
    {
        public float In(Range range) => range.Low + (range.High - range.Low) * Next();

        public float Next()
        {
            state = state * 747796405u + 2891336453u;
            uint word = (state >> (int)((state >> 28) + 4) ^ state) * 277803737u;
            return (word >> 22 ^ word) * (1f / 4294967296f);
        }
    }
}
