namespace engine.core.timers;

/// <summary>
/// The whole seconds left until a deadline, told once a second and down to 0. Any number of them may watch one ticker.
/// It is for showing only: the last second ends up to two before the deadline does.
/// </summary>
public sealed class DeadlineCountDown(ITickerObject ticker)
{
    private Action<long>? _callback;

    /// <summary>What was told last; -1 while it does not run.</summary>
    public long seconds { get; private set; } = -1;

    private long secondsLeft => Math.Max(0, (ticker.milliseconds - GameRoot.current.clock.milliseconds) / 1000);

    /// <summary>Tells the seconds at once and from then on. A second start replaces the callback.</summary>
    public void start(Action<long>? callback)
    {
        _callback = callback;
        seconds = secondsLeft;
        GlobalCountDownTimer.instance.addMeOnTick(this, onSecond);
        callback?.Invoke(seconds);
    }

    /// <summary>Leaves the shared second, and keeps what it has.</summary>
    public void stop() => GlobalCountDownTimer.instance.removeMeFromTick(this, onSecond);

    public void clear()
    {
        stop();
        seconds = -1;
        _callback = null;
    }

    private void onSecond(GameFrameTimer timer)
    {
        long next = Math.Max(0, seconds - 1);
        // The shared second is not in step with the deadline, so one off is right and keeps the numbers in a row.
        // More is time that passed without frames, or a deadline that was moved.
        long left = secondsLeft;
        if (Math.Abs(next - left) > 1)
            next = left;
        if (next == seconds)
            return;
        seconds = next;
        _callback?.Invoke(next);
    }
}
