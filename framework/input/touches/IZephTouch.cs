namespace engine.core.input.touches;

/// <summary>One finger on the screen, in pixels.</summary>
public interface IZephTouch
{
    int fingerId { get; }
    ZephTouchPhase phase { get; }
    Vec2 position { get; }
    Vec2 deltaPosition { get; }
    float radius { get; }
}
