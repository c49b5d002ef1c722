using engine.core.input.touches;

namespace tamvikwrapper.input;

/// <summary>
/// What the player does, summed up for one frame, which hears of one press or one release at most.
/// </summary>
public sealed class PointerState
{
    private sealed record Finger(int id)
    {
        public Vector2 at, before;
        public ZephTouchPhase phase = ZephTouchPhase.Began;
    }

    private readonly List<Finger> _fingers = [];
    private readonly List<Vector2> _path = [];
    private readonly App _app;
    private float _turned;
    private ulong _first;

    public PointerState(App app)
    {
        _app = app;
        app.Happened += take;
    }

    /// <summary>Pixels from the lower left corner.</summary>
    public Vector2 position { get; private set; }

    /// <summary>Where it has come by in this frame.</summary>
    public IReadOnlyList<Vector2> path => _path;

    /// <summary>Whole notches. Fingers on a pad turn it little by little, and a touch alone is no turn.</summary>
    public float wheel => MathF.Truncate(_turned);
    public bool isDown { get; private set; }
    public bool isHeld { get; private set; }
    public bool isUp { get; private set; }
    public bool isBack { get; private set; }
    public bool isOverInterface { get; set; }
    public int touchesCount => _fingers.Count;

    public List<IZephTouch> touches =>
        [.. _fingers.Select(finger => new TamvikZephTouch(finger.id, finger.phase, finger.at.toVec2(), (finger.at - finger.before).toVec2(), 0))];

    /// <summary>After everybody has looked at this frame.</summary>
    public void endFrame()
    {
        isDown = isUp = isBack = false;
        _turned -= wheel;
        _path.Clear();
        _fingers.RemoveAll(finger => finger.phase == ZephTouchPhase.Ended);
        foreach (var finger in _fingers)
            (finger.before, finger.phase) = (finger.at, ZephTouchPhase.Stationary);
    }

    /// <summary>
    /// The event was for something else: a press for what lies over the map, which hears only of its end, or a key for whoever
    /// writes a text.
    /// </summary>
    public void giveAway(InputKind kind)
    {
        isDown &= kind != InputKind.PointerDown;
        isBack &= kind != InputKind.KeyDown;
    }

    /// <summary>That press was for the map after all: it begins now.</summary>
    public void takeBack() => isDown = isHeld;

    private void take(InputEvent happened)
    {
        var at = happened.Position with { Y = _app.Height - happened.Position.Y };
        // Of several fingers the first one, also when it is lifted before them: a thumb at the edge means nothing on the map.
        if (happened.Kind == InputKind.PointerDown && _fingers.Count == 0)
            _first = happened.Pointer;
        bool leads = happened.Pointer == 0 || happened.Pointer == _first;
        if (leads && happened.Kind is InputKind.PointerMove or InputKind.PointerDown or InputKind.PointerUp)
            position = at;
        switch (happened.Kind)
        {
            case InputKind.PointerMove:
                if (leads)
                    _path.Add(at);
                if (fingerOf(happened) is { } moved)
                    (moved.at, moved.phase) = (at, ZephTouchPhase.Moved);
                break;
            case InputKind.PointerDown:
                if (happened.Pointer != 0)
                    _fingers.Add(new((int)happened.Pointer) { at = at, before = at });
                if (happened.Button == Button.Left && _fingers.Count <= 1)
                    isDown = isHeld = true;
                break;
            case InputKind.PointerUp:
                fingerOf(happened)?.phase = ZephTouchPhase.Ended;
                if (happened.Pointer == _first)
                    _first = 0; // the next one may come with the same number
                if (happened.Button == Button.Left && isHeld && (happened.Pointer == 0 || _fingers.TrueForAll(finger => finger.phase == ZephTouchPhase.Ended)))
                    (isHeld, isUp) = (false, true);
                break;
            case InputKind.Wheel:
                _turned += happened.Wheel.Y;
                break;
            case InputKind.KeyDown when happened is { Key: Key.Escape, Repeated: false }:
                isBack = true;
                break;
        }
    }

    private Finger? fingerOf(InputEvent happened) => happened.Pointer == 0 ? null : _fingers.Find(finger => finger.id == (int)happened.Pointer);
}
