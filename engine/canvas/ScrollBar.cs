using System.Numerics;

namespace tamvik;

/// <summary>Shows which part of a scroll area is seen, and moves it. The first child becomes the handle; it lies along the longer side.</summary>
public class ScrollBar : Element
{
    public ScrollBar(string name = "") : base(name)
    {
        TakesPointer = true;
        Pointer.Press += Jump;
        Pointer.Drag += Drag;
    }

    public ScrollArea? Moves
    {
        get;
        set
        {
            if (field != null) field.Scrolled -= Show;
            field = value;
            if (field != null) field.Scrolled += Show;
            Show();
        }
    }

    /// <summary>However long the content is, the handle keeps this length.</summary>
    public float ShortestHandle { get; set; } = 40;

    /// <summary>Off when all of the content is in sight anyway.</summary>
    public bool IsNeeded { get; private set; }

    Element? Handle => Children.Count > 0 ? Children[0] as Element : null;
    bool Upright => Height > Width;

    /// <summary>Puts the handle in its place.</summary>
    public void Show()
    {
        if (Moves == null || Handle is not { } handle) return;
        var (least, most) = Moves.Range;
        float room = Upright ? Height : Width, seen = Upright ? Moves.Height : Moves.Width;
        float way = Upright ? most.Y - least.Y : most.X - least.X, gone = Upright ? Moves.Offset.Y - least.Y : Moves.Offset.X - least.X;
        IsNeeded = handle.Active = way > 0;
        if (!IsNeeded) return;

        float length = MathF.Min(room, MathF.Max(ShortestHandle, room * seen / (seen + way))), place = Math.Clamp(gone / way, 0, 1) * (room - length);
        if (Upright) handle.Height = length;
        else handle.Width = length;
        handle.Position = Upright ? new(0, (room - length) / 2 - place, 0) : new(place - (room - length) / 2, 0, 0);
    }

    protected override Element Create() => new ScrollBar();

    /// <summary>The handle comes to where the bar is pressed.</summary>
    void Jump(PointerEvent happened)
    {
        if (Handle is not { } handle || handle.Covers(happened.Position)) return;
        var place = handle.PlaceInParent;
        MoveHandle(Upright ? place.Y - happened.Local.Y : happened.Local.X - place.X);
    }

    void Drag(PointerEvent happened) =>
        MoveHandle((Upright ? -happened.Moved.Y : happened.Moved.X) / MathF.Max(MathF.Abs(World.M11), .0001f));

    void MoveHandle(float way)
    {
        if (Moves == null || Handle is not { } handle) return;
        var (least, most) = Moves.Range;
        float free = Upright ? Height - handle.Height : Width - handle.Width;
        if (free <= 0) return;
        Moves.Stop();
        var step = (most - least) * (way / free);
        Moves.Offset = Vector2.Clamp(Moves.Offset + (Upright ? new Vector2(0, step.Y) : new(step.X, 0)), least, most);
    }
}
