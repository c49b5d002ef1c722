using tamvik;

namespace tamvikwrapper;

/// <summary>Passes on what pointers do to one engine object. Made only for objects that somebody listens to.</summary>
public sealed class PointerEventsDispatcher : IDisposable
{
    private readonly PointerEvents _events;

    public PointerEventsDispatcher(PointerEvents events)
    {
        _events = events;
        _events.Enter += enter;
        _events.Leave += leave;
        _events.Click += click;
        _events.Press += press;
        _events.Release += release;
    }

    public event Action<PointerEvent>? onEnter;
    public event Action<PointerEvent>? onExit;
    public event Action<PointerEvent>? onClick;
    public event Action<PointerEvent>? onDown;
    public event Action<PointerEvent>? onUp;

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
