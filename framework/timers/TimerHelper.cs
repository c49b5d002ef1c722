namespace engine.core.timers;

/// <summary>Timeouts and intervals that are known by a text.</summary>
public static class TimerHelper
{
    /// <summary>Seconds before a tooltip shows.</summary>
    public const float DEFAULT_TOOLTIP_TIMEOUT = 1;

    private static Dictionary<string, GameFrameTimer> timers => GameRoot.single<Timeouts>().timers;
    private static Dictionary<string, Action?> callbacks => GameRoot.single<Timeouts>().callbacks;

    /// <param name="onTimeoutAction">What to run.</param>
    /// <param name="delaySeconds">After how much frame time, and again after as much.</param>
    /// <param name="repeatCount">How often; 0 until it is cleared.</param>
    /// <returns>The id to clear it by.</returns>
    public static string setTimeout(Action? onTimeoutAction, float delaySeconds, int repeatCount)
    {
        var timer = new GameFrameTimer(delaySeconds, repeatCount);
        timer.onTick += onTimeoutActionInner;
        timers[timer.name] = timer;
        callbacks[timer.name] = onTimeoutAction;
        timer.start();
        return timer.name;
    }

    /// <summary>Once, and at once when there is nothing to wait for.</summary>
    /// <param name="timeOutId">Gets the id to clear it by. A step that ran at once may have set another there.</param>
    public static void runAfter(float seconds, Action step, ref string? timeOutId)
    {
        if (seconds > 0)
            timeOutId = setTimeout(step, seconds, 1);
        else
            step();
    }

    /// <summary>After this it never runs again, not even in the frame at work. An id that is not known is fine.</summary>
    public static void clearTimeout(string? timeOutId)
    {
        if (timeOutId is null || !timers.Remove(timeOutId, out var timer))
            return;
        callbacks.Remove(timeOutId);
        timer.destroy();
    }

    private static void onTimeoutActionInner(GameFrameTimer timer)
    {
        if (!callbacks.TryGetValue(timer.name, out var action))
            return;
        CallbackGuard.call(action);
        if (!timer.isRunning)
            clearTimeout(timer.name);
    }

    private sealed class Timeouts
    {
        public readonly Dictionary<string, GameFrameTimer> timers = [];
        public readonly Dictionary<string, Action?> callbacks = [];
    }
}
