namespace tamvikwrapper;

/// <summary>Passes on what the wheel does over one element, for as long as somebody listens there.</summary>
public sealed class ScrollEventDispatcher : IDisposable
{
    private readonly PointerEvents _events;

    public ScrollEventDispatcher(PointerEvents events)
    {
        _events = events;
        _events.Wheel += onWheel;
    }

    public event Action<PointerEvent>? onScroll;

    public void Dispose() => _events.Wheel -= onWheel;

    private void onWheel(PointerEvent happened) => onScroll?.Invoke(happened);
}
