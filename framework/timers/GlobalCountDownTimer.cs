namespace engine.core.timers;

/// <summary>The one second that all count-downs share, so that they change together. It runs while somebody listens.</summary>
public class GlobalCountDownTimer
{
    public const float TIME_TICK = 1;

    private readonly HashSet<object> _listeners = new(ReferenceEqualityComparer.Instance);

    public GlobalCountDownTimer() => GameRoot.onlyOne<GlobalCountDownTimer>("Singleton Reinitialise Error");

    public static GlobalCountDownTimer instance => GameRoot.single<GlobalCountDownTimer>();

    public GameFrameTimer timer { get; } = new(TIME_TICK, 0, "GlobalGameTimer");

    public int currentListenersCount => _listeners.Count;

    /// <summary>Joins the tick. Who has already joined is not joined again, whatever the callback.</summary>
    public void addMeOnTick(object? obj, Action<GameFrameTimer> callback)
    {
        if (obj is null || !_listeners.Add(obj))
            return;
        timer.onTick += callback;
        timer.start();
    }

    public void removeMeFromTick(object? obj, Action<GameFrameTimer> callback)
    {
        if (obj is null || !_listeners.Remove(obj))
            return;
        timer.onTick -= callback;
        if (_listeners.Count == 0)
            timer.reset();
    }
}
