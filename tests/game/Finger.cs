using engine.core.input.touches;

namespace larkmoor.tests;

/// <summary>One that lies on the screen.</summary>
public sealed record Finger(int fingerId, Vec2 position) : IZephTouch
{
    public ZephTouchPhase phase => ZephTouchPhase.Moved;
    public Vec2 deltaPosition => new(0, 0);
    public float radius => 1;
}
