using engine.core.input.touches;

namespace tamvikwrapper.input;

/// <summary>One finger as it is in this frame.</summary>
public sealed record TamvikZephTouch(int fingerId, ZephTouchPhase phase, Vec2 position, Vec2 deltaPosition, float radius) : IZephTouch;
