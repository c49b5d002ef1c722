using System.Numerics;

namespace tamvik;

/// <summary>What a pointer did to a node. Positions are pixels from the lower left corner, as <see cref="Node.World"/> counts on the canvas.</summary>
public readonly record struct PointerEvent(Node Node, Vector2 Position)
{
    /// <summary>0 is the mouse, every finger has a number of its own.</summary>
    public ulong Pointer { get; init; }
    public Button Button { get; init; } = Button.Left;

    /// <summary>Since the event before.</summary>
    public Vector2 Moved { get; init; }

    /// <summary>Notches, up and right are positive.</summary>
    public Vector2 Wheel { get; init; }

    /// <summary>The position in the node's own space.</summary>
    public Vector2 Local => Matrix4x4.Invert(Node.World, out var back) ? Vector2.Transform(Position, back) : default;
}

internal enum Deed { Enter, Leave, Press, Release, Click, DragStart, Drag, DragEnd, Wheel }

/// <summary>
/// What a node wants to know of pointers. Enter and leave reach every node that the pointer crosses;
/// all others the nearest one, from the node under the pointer upwards, that listens for them.
/// </summary>
public sealed class PointerEvents
{
    public event Action<PointerEvent>? Enter;
    public event Action<PointerEvent>? Leave;
    public event Action<PointerEvent>? Press;
    public event Action<PointerEvent>? Release;

    /// <summary>Pressed and released on the same node, without a drag between.</summary>
    public event Action<PointerEvent>? Click;
    public event Action<PointerEvent>? DragStart;
    public event Action<PointerEvent>? Drag;
    public event Action<PointerEvent>? DragEnd;
    public event Action<PointerEvent>? Wheel;

    internal Action<PointerEvent>? this[Deed deed] => deed switch
    {
        Deed.Enter => Enter,
        Deed.Leave => Leave,
        Deed.Press => Press,
        Deed.Release => Release,
        Deed.Click => Click,
        Deed.DragStart => DragStart,
        Deed.Drag => Drag,
        Deed.DragEnd => DragEnd,
        _ => Wheel,
    };
}
