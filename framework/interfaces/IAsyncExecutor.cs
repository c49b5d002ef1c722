namespace engine.core.interfaces;

/// <summary>The one way to wait for what the engine finishes later. Everything runs on the main thread.</summary>
public interface IAsyncExecutor
{
    void executeAfterDelay(float delaySec, Action? executeAction);

    void executeAsync(
        Action? action, Action? successHandler, Action? errorHandler, Func<bool> isCompletePredicate, Func<bool>? isErrorPredicate = null);
}
