using System.Numerics;

namespace tamvik;

/// <summary>A window on a larger content, which is dragged, thrown and moved with the wheel.</summary>
public class ScrollArea : Element
{
    /// <summary>Seconds that a content pulled over its end takes to spring back, and a turn of the wheel to have its full effect.</summary>
    const float SpringTime = .1f, GlideTime = .06f;

    /// <summary>Seconds that the wheel rests before a content goes to its step: fingers on a pad turn it little by little.</summary>
    const float Patience = .2f;

    /// <summary>The shortest and the longest time in which a content with steps comes to rest.</summary>
    const float ShortestHoming = .2f, LongestHoming = .9f;

    readonly List<ulong> dragging = [];
    Vector2 pulled, gliding, remainder;
    (Vector2 From, Vector2 To, float Time, float Passed)? homing;
    float untilHoming;
    bool awake, reshaped;

    public ScrollArea(string name = "") : this(name, true) { }

    ScrollArea(string name, bool withContent) : base(name)
    {
        Clips = TakesPointer = true;
        if (withContent) Add(new Element("Content") { Pivot = new(0, 1), AnchorMin = new(0, 1), AnchorMax = new(0, 1) });
        Pointer.DragStart += StartDrag;
        Pointer.Drag += Drag;
        Pointer.DragEnd += EndDrag;
        Pointer.Wheel += Turn;
    }

    /// <summary>The first child is what is moved. Its size decides how far; a smaller one rests where its pivot is.</summary>
    public Element Content => (Element)Children[0];

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Off, the player cannot move the content.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>Lets the content be pulled over its end, from where it springs back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>How much of its speed a thrown content keeps for a second; 0 stops at once.</summary>
    public float Inertia { get; set; } = .135f;

    /// <summary>Canvas units for a notch of the wheel.</summary>
    public float WheelStep { get; set; } = 60;

    /// <summary>The content comes to rest at a multiple of this or at its end, so that no card is cut in two; anywhere at 0.</summary>
    public float Step { get; set; }

    /// <summary>How far the content has gone to the left and up, from where its upper left corner is that of the area.</summary>
    public Vector2 Offset
    {
        get
        {
            Area seen = Area, content = Content.Area;
            var place = Content.PlaceInParent;
            return new(seen.Min.X - place.X - content.Min.X, place.Y + content.Max.Y - seen.Max.Y);
        }
        set
        {
            (remainder, homing) = (default, null);
            Shift(value - Offset);
        }
    }

    /// <summary>The smallest and the largest offset at which the content rests.</summary>
    public (Vector2 Least, Vector2 Most) Range
    {
        get
        {
            var over = Content.Size - Size;
            var rest = Vector2.Min(over, Vector2.Zero) * new Vector2(Content.Pivot.X, 1 - Content.Pivot.Y);
            return (rest, Vector2.Max(over, rest));
        }
    }

    /// <summary>Canvas units a second, as the offset grows.</summary>
    public Vector2 Velocity { get; private set; }

    /// <summary>The content has moved, or has another size.</summary>
    public event Action? Scrolled;

    /// <summary>Ends every movement of the content.</summary>
    public void Stop() => (Velocity, gliding, homing, untilHoming) = (default, default, null, 0);

    protected override Element Create() => new ScrollArea("", false);

    protected override void TakeFrom(Element other)
    {
        base.TakeFrom(other);
        var area = (ScrollArea)other;
        (Horizontal, Vertical, Enabled, Elastic, Inertia, WheelStep, Step) = (area.Horizontal, area.Vertical, area.Enabled, area.Elastic, area.Inertia, area.WheelStep, area.Step);
    }

    private protected override bool Follows(Deed deed, Vector2 way)
    {
        if (deed is not (Deed.Drag or Deed.Wheel)) return true;
        if (!Enabled) return false;
        var (least, most) = Range;
        bool moves = Horizontal && Vertical ? most != least : Vertical ? most.Y > least.Y : most.X > least.X;
        return moves && (deed == Deed.Wheel || Horizontal == Vertical || MathF.Abs(way.X) > MathF.Abs(way.Y) == Horizontal);
    }

    internal override void Touched() => Stop();

    internal override void ChildReshaped()
    {
        reshaped = true;
        Wake();
    }

    /// <summary>One step of the movement. False when the content is at rest.</summary>
    internal bool Move(float seconds)
    {
        if (seconds <= 0) return true;
        if (reshaped)
        {
            reshaped = false;
            Scrolled?.Invoke();
        }
        var (least, most) = Range;
        Vector2 offset = Offset, over = offset - Vector2.Clamp(offset, least, most);
        if (dragging.Count > 0)
        {
            Velocity = Vector2.Lerp(Velocity, pulled / seconds, MathF.Min(1, seconds * 10));
            pulled = default;
            return true;
        }

        if (homing is { } way) return awake = GoHome(way, seconds);

        var glide = gliding * MathF.Min(1, seconds / GlideTime);
        gliding -= glide;
        Velocity *= MathF.Pow(Inertia, seconds);
        // Over the end, the spring takes the place of the throw.
        var back = over * MathF.Min(1, seconds / SpringTime);
        var step = glide + Velocity * seconds - back;
        if (over.X != 0) Velocity = Velocity with { X = Velocity.X * MathF.Max(0, 1 - seconds / SpringTime) };
        if (over.Y != 0) Velocity = Velocity with { Y = Velocity.Y * MathF.Max(0, 1 - seconds / SpringTime) };
        var next = offset + remainder + step;
        if (!Elastic) next = Vector2.Clamp(next, Vector2.Min(least, offset), Vector2.Max(most, offset));

        bool rests = Velocity.LengthSquared() < 25 && gliding.LengthSquared() < .25f && over.LengthSquared() < .25f;
        if (rests)
        {
            next = Vector2.Clamp(next + gliding, least, most);
            (Velocity, gliding) = (default, default);
        }
        Shift(next - offset - remainder);
        if (!rests || untilHoming <= 0) return awake = !rests;
        untilHoming -= seconds;
        if (untilHoming <= 0) ChooseHome();
        return true;
    }

    /// <summary>Moves the content by whole pixels, so that texts and pictures do not tremble against each other.</summary>
    void Shift(Vector2 way)
    {
        way += remainder;
        float pixels = Canvas?.PixelsPerUnit ?? 0;
        var step = pixels > 0 ? new Vector2(MathF.Round(way.X * pixels), MathF.Round(way.Y * pixels)) / pixels : way;
        remainder = way - step;
        if (step == Vector2.Zero) return;
        Content.Position += new Vector3(-step.X, step.Y, 0);
        Scrolled?.Invoke();
    }

    void StartDrag(PointerEvent happened)
    {
        dragging.Add(happened.Pointer);
        Stop();
        Wake();
    }

    void Drag(PointerEvent happened)
    {
        if (dragging.Count == 0 || dragging[^1] != happened.Pointer) return; // the latest finger leads
        float scale = MathF.Max(MathF.Abs(World.M11), .0001f);
        var way = new Vector2(Horizontal ? -happened.Moved.X : 0, Vertical ? happened.Moved.Y : 0) / scale;
        var (least, most) = Range;
        Vector2 offset = Offset + remainder, wanted = offset + way;
        if (!Elastic) wanted = Vector2.Clamp(wanted, least, most);
        else wanted = new(Resist(offset.X, way.X, least.X, most.X, Width), Resist(offset.Y, way.Y, least.Y, most.Y, Height));
        pulled += wanted - offset;
        Shift(wanted - offset);
    }

    void EndDrag(PointerEvent happened)
    {
        dragging.Remove(happened.Pointer);
        if (Inertia <= 0) Stop();
        else if (Step > 0 && dragging.Count == 0) ChooseHome();
        Wake();
    }

    /// <summary>The step next to where the content would come to rest by itself. Its end is one, too.</summary>
    void ChooseHome()
    {
        var (least, most) = Range;
        var from = Offset + remainder;
        var end = from - Velocity / MathF.Log(Inertia);
        var to = new Vector2(Horizontal ? NearestStep(end.X, least.X, most.X) : from.X, Vertical ? NearestStep(end.Y, least.Y, most.Y) : from.Y);
        // It goes on as fast as the finger has moved it.
        float time = 3 * Vector2.Distance(from, to) / MathF.Max(Velocity.Length(), 1);
        (Velocity, homing) = (default, (from, to, Math.Clamp(time, ShortestHoming, LongestHoming), 0));
    }

    float NearestStep(float place, float least, float most)
    {
        float step = Math.Clamp(MathF.Round(place / Step) * Step, least, most);
        return MathF.Abs(most - place) < MathF.Abs(step - place) ? most : step;
    }

    bool GoHome((Vector2 From, Vector2 To, float Time, float Passed) way, float seconds)
    {
        way.Passed = MathF.Min(way.Passed + seconds, way.Time);
        float left = MathF.Pow(1 - way.Passed / way.Time, 3);
        homing = left > 0 ? way : null;
        var (least, most) = Range; // it may have become shorter on its way
        Shift(Vector2.Lerp(Vector2.Clamp(way.To, least, most), way.From, left) - Offset - remainder);
        return left > 0;
    }

    /// <summary>The further the content is over its end, the harder it is to pull.</summary>
    static float Resist(float offset, float way, float least, float most, float room)
    {
        float over = way > 0 ? offset - most : least - offset;
        return offset + (over > 0 ? way * MathF.Max(0, 1 - 2 * over / room) * .5f : way);
    }

    void Turn(PointerEvent happened)
    {
        if (!Enabled) return;
        var way = Vertical ? new Vector2(Horizontal ? happened.Wheel.X : 0, -happened.Wheel.Y) : new(happened.Wheel.X - happened.Wheel.Y, 0);
        var (least, most) = Range;
        var offset = Offset + remainder;
        (Velocity, homing) = (default, null);
        gliding = Vector2.Clamp(offset + gliding + way * WheelStep, least, most) - offset;
        untilHoming = Step > 0 ? Patience : 0;
        Wake();
    }

    void Wake()
    {
        if (awake || Canvas is not { } canvas) return;
        awake = true;
        canvas.Moving.Add(this);
    }
}
