using System.Runtime.CompilerServices;

namespace engine.core.utils;

/// <summary>
/// Calls those who hang on a timer or a tween so that one that fails neither silences the others nor ends the frame.
/// A failing callback is logged the first time only: many run in every frame.
/// </summary>
public static class CallbackGuard
{
    public static void call(Action? callback)
    {
        if (callback is null)
            return;
        foreach (var listener in Delegate.EnumerateInvocationList(callback))
        {
            try
            {
                listener();
            }
            catch (Exception error)
            {
                report(listener, error);
            }
        }
    }

    public static void call<T>(Action<T>? callback, T argument)
    {
        if (callback is null)
            return;
        foreach (var listener in Delegate.EnumerateInvocationList(callback))
        {
            try
            {
                listener(argument);
            }
            catch (Exception error)
            {
                report(listener, error);
            }
        }
    }

    private static void report(Delegate callback, Exception error)
    {
        if (GameRoot.single<Reported>().callbacks.TryAdd(callback, error))
            Log.e($"{callback.Method.DeclaringType?.Name}.{callback.Method.Name} failed: {error}", LogTag.TIMERS);
    }

    /// <summary>Held weakly: having failed keeps nobody alive.</summary>
    private sealed class Reported
    {
        public readonly ConditionalWeakTable<Delegate, Exception> callbacks = new();
    }
}
