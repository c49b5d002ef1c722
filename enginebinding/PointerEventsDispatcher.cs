namespace tamvikwrapper;

/// <summary>
/// Passes on what pointers do to one engine object. Made only for objects that somebody listens to. A click or press that is not
/// asked for goes to what lies around the object: a picture with a tooltip leaves its button's clicks alone.
/// </summary>
public sealed class PointerEventsDispatcher : IDisposable
{
    private readonly PointerEvents _events;
    private bool _hearsClicks, _hearsPresses;

    public PointerEventsDispatcher(PointerEvents events)
    {
        _events = events;
        _events.Enter += enter;
        _events.Leave += leave;
    }

    public event Action<PointerEvent>? onEnter;
    public event Action<PointerEvent>? onExit;
    public event Action<PointerEvent>? onClick;
    public event Action<PointerEvent>? onDown;
    public event Action<PointerEvent>? onUp;

    public void hearClicks()
    {
        if (_hearsClicks)
            return;
        _hearsClicks = true;
        _events.Click += click;
    }

    public void hearPresses()
    {
        if (_hearsPresses)
            return;
        _hearsPresses = true;
        _events.Press += press;
        _events.Release += release;
    }

    public void Dispose()
    {
        _events.Enter -= enter;
        _events.Leave -= leave;
        _events.Click -= click;
        _events.Press -= press;
        _events.Release -= release;
    }

    private void enter(PointerEvent happened) => onEnter?.Invoke(happened);
    private void leave(PointerEvent happened) => onExit?.Invoke(happened);
    private void click(PointerEvent happened) => onClick?.Invoke(happened);
    private void press(PointerEvent happened) => onDown?.Invoke(happened);
    private void release(PointerEvent happened) => onUp?.Invoke(happened);
}
